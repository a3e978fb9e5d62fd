"""What can be heard of the neighbour's day through a wall, and of the law."""
from catalogue import sound
from effects.voices import says
from synth import *

says("NeighborWonder", "hmMm", 84, [-1, 0, 3, 8], pace=0.2, throat=0.84, rasp=0.2, at="soft")
says("NeighborStairs", "hAa-umf", 82, [4, 1, -5], takes=2, pace=0.26, throat=0.84, rasp=0.4, breath=0.35)
says("NeighborChuckle", "hU-hu-hu-hUhu", 96, [2, 0, 1, -1, -3], takes=2, pace=0.11, throat=0.84, rasp=0.35, breath=0.2, at="soft")
says("NeighborStunned", "Ouu-wOabuu", 92, [6, 3, 5, 0, 2, -4], takes=2, pace=0.19, throat=0.84, rasp=0.25)


@sound("NeighborSnore", takes=2, level="soft")
def snore(r):
    d = 1.5
    flutter = 0.35 + 0.65 * np.maximum(0, sine(glide(d, (0, 26), (1, 34)))) ** 1.5
    gasp = moving(low(noise(r, d, 2), 1600) * 2 + saw(glide(d, (0, 52), (1, 64))) * 0.5, glide(d, (0, 260), (1, 480)), 1.6) * flutter * swell(d, 0.5, 0.12)
    out = 1.4
    whistle = sine(glide(out, (0, 900), (0.3, 1150), (1, 760)) * (1 + wander(r, out, 9, 0.015))) * swell(out, 0.35, 0.6)
    breath = band(noise(r, out), 500, 2600) * swell(out, 0.2, 0.9)
    return room(r, lay((0, gasp, 1.2), (d + 0.25, whistle, 0.06), (d + 0.2, breath, 0.22)), 0.3, 0.12)


@sound("NeighborYawn", level="soft")
def yawn(r):
    return room(r, mumble(r, "hAAaaoouum", 92, 0.2, 0.84, 0.2, 0.35, [2, 9, 7, 0, -7]), 0.35, 0.15)


@sound("BathSong", takes=2, level="soft")
def bath_song(r):
    # The game's own tune, sung by somebody who is sure that nobody listens.
    notes = [(0, 7, 12, 11, 7, 9, 7), (0, 5, 9, 7, 4, 5, 0)][int(r.integers(0, 2))]
    words = ("lA", "lA", "dUu", "da", "lA", "pom", "pOOm")
    at, parts = 0.0, []
    for word, n in zip(words, notes):
        x = mumble(r, word, 98 * 2 ** (n / 12), r.uniform(0.17, 0.21), 0.84, 0.12, 0.06)
        parts.append((at, x, 1))
        at += len(x) / RATE - 0.06
    return room(r, lay(*parts), 1.3, 0.5, 3500)


@sound("GrillSizzle", level="quiet", loop=True)
def sizzle(r):
    d = 8.0
    fat = high(sparks(r, d, 190, 2500), 2500) * (0.6 + np.abs(wander(r, d, 1.2, 0.6)))
    return lay((0, fat, 1), (0, band(noise(r, d), 3500, 9000) * (0.4 + np.abs(wander(r, d, 0.9, 0.5))), 0.3), (0, low(noise(r, d, 3), 300), 0.4))


@sound("PotBubble", level="quiet", loop=True)
def pot(r):
    d = 8.0
    spoon = [(at + r.uniform(0, 0.1), ring(r, 0.3, [1250, 2140, 3300], [0.12, 0.08, 0.05]), r.uniform(0.05, 0.12)) for at in np.arange(0.4, 7.4, 1.0)]
    return lay((0, bubbles(r, d, 26, 180, 700, 0.09), 1.2), (0, band(noise(r, d, 2), 300, 2200) * 0.4, 0.4), *spoon)[:count(d)]


@sound("TvMurmur", level="quiet", loop=True)
def tv(r):
    """A show that one can follow only by its laughs."""
    d, parts, at = 14.0, [], 0.3
    while at < 11.5:
        text = "-".join("".join(r.choice(list("mabOdEnuliA")) for _ in range(int(r.integers(3, 7)))) for _ in range(2))
        x = mumble(r, text, r.choice([120, 195]), 0.1, r.choice([0.95, 1.1]), 0.15, 0.05, [2, 0, 3, -2])
        parts.append((at, x, 0.7))
        at += len(x) / RATE + r.uniform(0.15, 0.5)
    crowd = sum(band(noise(r, 1.6), f, f * 2.2) * (0.5 + 0.5 * sine(r.uniform(4.5, 6.5), 1.6)) for f in (420, 700, 1100)) * swell(1.6, 0.2, 0.9)
    jingle = [(12.6 + 0.13 * i, note(pitch(m), 0.4, 0.3), 0.5) for i, m in enumerate((74, 78, 81, 86))]
    x = lay(*parts, (5.2, crowd, 0.6), (11.2, crowd, 0.8), *jingle, (0, np.zeros(count(d)), 1))[:count(d)]
    return band(x, 350, 2600) + band(x, 800, 1300)


@sound("PoliceWhistle", takes=2)
def whistle(r):
    def blow(d):
        pea = np.maximum(0, sine(glide(d, (0, 30), (0.2, 44), (1, 38)))) ** 0.7
        f = glide(d, (0, 2100), (0.15, 2750), (1, 2600)) * (1 + 0.03 * pea)
        return (sine(f) * 0.7 + sine(f * 1.04) * 0.35 + band(noise(r, d), 2200, 4200) * 0.25) * (0.3 + 0.7 * pea) * swell(d, 0.02, 0.06)
    return room(r, lay((0, blow(0.22), 1), (0.32, blow(r.uniform(0.6, 0.8)), 1)), 0.9, 0.25, 7000)
