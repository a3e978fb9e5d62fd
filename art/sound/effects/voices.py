"""People and animals. Nobody says a word, everybody is understood."""
from catalogue import sound
from synth import *


def says(name, text, hz, tune, takes=3, pace=0.14, throat=1.0, rasp=0.15, breath=0.05, tension=1.0, at="normal"):
    @sound(name, takes=takes, level=at)
    def speak(r):
        shift = r.uniform(-1.2, 1.2)
        letters = text if r.random() < 0.5 or "-" not in text else "-".join(text.split("-")[::-1])
        return room(r, mumble(r, letters, hz * 2 ** (shift / 12), pace * r.uniform(0.92, 1.08), throat, rasp, breath, tune, tension), 0.3, 0.1)


# The neighbour: a bear in a waistcoat, all chest and gravel.
says("NeighborAngryRuk", "grAmu-bRugOg-hA", 92, [0, 3, 5, 1, -4], pace=0.15, throat=0.84, rasp=0.45)
says("NeighborNotice", "hmM-yU", 88, [0, 1, 5, 7], pace=0.17, throat=0.84, rasp=0.3)
says("NeighborMumble", "mumo-bRamu-umu", 78, [0, 2, -1, 1, -3], takes=5, pace=0.16, throat=0.84, rasp=0.3, at="soft")
says("NeighborCatch", "hA-hA-grAaa", 98, [0, 2, 4, 0, -6], takes=2, pace=0.17, throat=0.84, rasp=0.4)
says("NeighborLost", "hUu-mof-bamu", 82, [3, -1, 0, -4], pace=0.18, throat=0.84, rasp=0.25, at="soft")
# The shopkeeper: quick, bright, a song in every sentence.
says("MrCaoGreeting", "yAo-hi-hIyo", 185, [0, 5, 2, 7, 9], pace=0.13, throat=1.08, rasp=0.05)
says("MrCaoAngry", "yA-ya-yabAy-tAo", 205, [7, 2, 7, 3, -2], pace=0.095, throat=1.08, rasp=0.2)
# Townsfolk.
says("BrancyAngry", "hEy-bodobOdo-ha", 128, [2, 5, 1, -3], pace=0.13, throat=0.93, rasp=0.25, tension=1.3)
says("AgathaAngry", "uyuyU-titatE-mf", 250, [5, 9, 4, 6, -2], pace=0.11, throat=1.14, rasp=0.3, breath=0.12)
says("MaryAngry", "O-nonO-yimayA", 285, [0, 6, 3, 8, 2], pace=0.12, throat=1.18, rasp=0.06)
says("PiterAngry", "ekEk-ibibEy", 168, [0, 4, 8, 3], pace=0.1, throat=1.05, rasp=0.2, breath=0.1)
says("PolicemanAngry", "hOp-hop-tatutarA", 112, [4, 4, 0, 0, 5], pace=0.125, throat=0.9, rasp=0.2, tension=1.4)


@sound("CatMeow", takes=3)
def meow(r):
    d = r.uniform(0.75, 0.95)
    f = glide(d, (0, 480), (0.3, 790), (0.6, 720), (1, 420)) * (1 + 0.012 * sine(6.5, d)) * r.uniform(0.94, 1.06)
    mouth = glide(d, (0, 700), (0.35, 2100), (0.7, 1500), (1, 750))
    alien = sine(f * 1.5, fm=sine(f * 0.75)) * 0.12
    return room(r, level(moving(saw(f), mouth, 3) + moving(saw(f), mouth * 2.1, 5) * 0.4 + alien) * swell(d, 0.08, 0.3), 0.4, 0.15)


@sound("CowMoo", takes=3)
def moo(r):
    d = r.uniform(1.5, 2.0)
    f = glide(d, (0, 96), (0.18, 142), (0.7, 150), (1, 104)) * (1 + 0.008 * sine(5.5, d)) * r.uniform(0.94, 1.06)
    # The mouth opens late: m, then oo.
    mouth = glide(d, (0, 230), (0.25, 330), (0.6, 720), (1, 300))
    throat = low(saw(f), 900) * 0.5 + moving(saw(f), mouth, 3) + moving(saw(f), mouth * 2.6, 5) * 0.3
    return room(r, level(throat + band(noise(r, d, 4), 200, 900) * 0.1) * swell(d, 0.12, 0.3), 0.5, 0.18)


@sound("CatPurr", level="soft")
def purr(r):
    d = 3.2
    flutter = 0.5 + 0.5 * sine(24 * (1 + wander(r, d, 5, 0.05)))
    breathing = 0.65 + 0.35 * sine(0.62, d)
    return room(r, (band(noise(r, d, 3), 80, 900) * 2 + low(saw(24.0, d), 500) * 0.4) * flutter ** 2 * breathing * swell(d, 0.3, 0.6), 0.2, 0.1)


@sound("CatStun")
def cat_stun(r):
    spit = band(noise(r, 0.5), 2500, 8000) * fall(0.5, 0.6, 0.02)
    yowl = moving(saw(glide(0.5, (0, 700), (0.3, 1250), (1, 500)) * (1 + wander(r, 0.5, 60, 0.04))), glide(0.5, (0, 1500), (0.5, 3000), (1, 1200)), 3) * swell(0.5, 0.02, 0.2)
    return room(r, lay((0, yowl, 0.7), (0.3, spit, 1)), 0.4, 0.15)


@sound("Crab", level="normal")
def crab(r):
    # Scuttling, a nip, a roar, and a hurried retreat.
    parts = []
    for begin, end, rate in ((0, 2.6, 15), (3.2, 4.3, 20), (6.2, 9.2, 24)):
        for at in np.arange(begin, end, 1 / rate):
            parts.append((at + r.uniform(0, 0.02), click(r, r.uniform(1300, 2600), 0.02), r.uniform(0.15, 0.4)))
    snip = lambda: lay((0, metal(r, 1700, 0.08), 0.6), (0.05, wood(r, 640, 0.05), 0.9))
    parts += [(2.75, snip(), 0.6), (3.0, snip(), 0.7), (4.45, snip(), 1)]
    parts += [(4.65, mumble(r, "AaaAUuuu-aU", 130, 0.17, 0.84, 0.45, 0.1, [0, 12, 10, 4, 6, -3]), 0.9)]
    bass = (50, 0, 53, 52, 0, 49, 50, 0)
    parts += [(0.5 * i, low(pulse(pitch(bass[i % 8] - 12), 0.3), 700) * fall(0.3, 0.4), 0.35) for i in range(19) if bass[i % 8]]
    return room(r, lay(*parts, (9.4, thud(r, 60, 0.4), 0.7)), 0.6, 0.2, wide=True)
