"""The base on Mars: round, clean machines in thin air, and the three long cut scenes."""
from catalogue import sound
from music.motif import MOTIF, TUNE
from music.score import MINOR, Song
from synth import *


def servo(r, seconds, a, b):
    f = glide(seconds, (0, a * 0.6), (0.15, a), (0.85, b), (1, b * 0.7))
    return lay((0, low(pulse(f, width=0.35), 3500) * swell(seconds, 0.06, 0.1), 0.35), (0, sine(f * 4) * swell(seconds, 0.1, 0.1), 0.12), (0, band(noise(r, seconds), 1500, 5000) * swell(seconds, 0.05, 0.1), 0.1))


def seal(r, seconds=0.5):
    return band(noise(r, seconds), 1800, 10000) * fall(seconds, seconds, 0.01)


def tone(*notes, step=0.07, t60=0.6, gain=0.25):
    return [(step * i, note(pitch(m), t60 * 1.2, t60, 1.4, 1.5), gain) for i, m in enumerate(notes)]


def after(at, parts):
    return [(at + t, x, g) for t, x, g in parts]


@sound("CapsulOpen")
def capsule_open(r):
    return room(r, lay((0, click(r, 900, 0.05), 0.6), (0.03, seal(r, 0.9), 0.8), (0.15, servo(r, 0.9, 180, 330), 0.9), (1.05, thud(r, 95, 0.15), 0.6), *after(1.0, tone(74, 81))), 0.6, 0.22)


@sound("CapsulClose")
def capsule_close(r):
    return room(r, lay((0, servo(r, 0.9, 330, 170), 0.9), (0.9, thud(r, 75, 0.25), 0.9), (0.92, wood(r, 180, 0.1, 0.4), 0.5), (0.97, seal(r, 0.5)[::-1] * 0.7, 0.6), (1.45, click(r, 1100, 0.03), 0.6)), 0.6, 0.22)


@sound("HubBoxOpen")
def box_open(r):
    return room(r, lay((0, click(r, 1500), 0.6), *after(0.02, tone(81, 86, step=0.05, t60=0.25)), (0.08, servo(r, 0.45, 300, 460), 0.8), (0.53, wood(r, 300, 0.07, 0.6), 0.6)), 0.4, 0.2)


@sound("HubBoxClose")
def box_close(r):
    return room(r, lay((0, servo(r, 0.4, 460, 280), 0.8), (0.4, wood(r, 240, 0.1, 0.6), 0.9), (0.4, thud(r, 120, 0.1), 0.5), *after(0.44, tone(86, 81, step=0.05, t60=0.2))), 0.4, 0.2)


@sound("HubChestOpen")
def chest_open(r):
    return room(r, lay((0, metal(r, 520, 0.15), 0.6), (0.09, metal(r, 560, 0.15), 0.6), (0.15, seal(r, 0.5), 0.6), (0.2, servo(r, 0.8, 110, 190), 1), (1.0, thud(r, 85, 0.2), 0.8), *after(0.95, tone(69, 74, 78, t60=0.8))), 0.6, 0.25)


@sound("HubChestClose")
def chest_close(r):
    return room(r, lay((0, servo(r, 0.7, 190, 100), 1), (0.7, thud(r, 68, 0.3), 1.1), (0.7, metal(r, 260, 0.3), 0.5), (0.83, metal(r, 500, 0.12), 0.6), (0.91, metal(r, 460, 0.12), 0.6)), 0.6, 0.25)


@sound("TovrinInteract")
def lidded_box(r):
    return room(r, lay((0, tap(r, 0.04, 2500), 0.7), (0.02, creak(r, 0.8, glide(0.8, (0, 70), (0.5, 140), (1, 90)), (520, 1040, 1750, 2600), 0.15), 0.35), (0.1, servo(r, 0.7, 90, 130), 0.35), (0.9, wood(r, 210, 0.15), 0.9)), 0.5, 0.2)


@sound("ChargerMove")
def charger_move(r):
    return room(r, lay((0, thud(r, 90, 0.15), 0.6), (0.04, servo(r, 1.7, 75, 125), 1.1), (0.1, scrape(r, 1.6, 300, 1800, 40), 0.15), (1.75, metal(r, 340, 0.3), 0.8), (1.75, thud(r, 80, 0.2), 0.8)), 0.7, 0.22)


@sound("ChargeStation")
def charge_station(r):
    d = 1.7
    f = glide(d, (0, 147), (0.9, 587), (1, 587))
    flow = moving(pulse(f, width=0.3), f * 3, 2) * (0.6 + 0.4 * sine(glide(d, (0, 6), (1, 20)))) * swell(d, 0.1, 0.3)
    return room(r, lay((0, metal(r, 430, 0.15), 0.8), (0, thud(r, 110, 0.12), 0.6), (0.1, flow, 0.5), (0.1, sparks(r, 0.8, 50), 0.4), *after(1.55, tone(74, 78, 81, 86, t60=0.9))), 0.6, 0.22)


def lift(r, low_end, high_end):
    d = 2.6
    f = glide(d, (0, low_end), (1, high_end))
    field = sum(sine(f * k, fm=0.6 * sine(f * k * 0.5)) / k for k in (1, 2.01, 3.02)) * (0.7 + 0.3 * sine(7, d))
    air = moving(noise(r, d), f * 4, 1.3) * 1.6
    return room(r, lay((0, field * swell(d, 0.3, 0.9), 0.4), (0, air * swell(d, 0.4, 0.9), 0.5), *[(0.25 * i, note(f[count(0.25 * i)] * 4, 0.5, 0.4, 0.6), 0.1) for i in range(8)]), 1.0, 0.3)


@sound("LiftUp")
def lift_up(r):
    return lift(r, 147, 440)


@sound("LiftDown")
def lift_down(r):
    return lift(r, 415, 123)


@sound("Platform", level="quiet", loop=True)
def platform(r):
    d = 7.0
    hum = low(saw(55, d) + saw(55.29, d) + saw(110.14, d) * 0.5, 420) * 0.5
    return lay((0, hum, 0.6), (0, band(noise(r, d, 3), 200, 1200) * (1 + wander(r, d, 2, 0.4)), 0.5), (0, motor(r, 82.0, d, 0.2, 600), 0.25))


@sound("SpaceShip")
def space_ship(r):
    d = 5.5
    burn = moving(noise(r, d, 2), glide(d, (0, 150), (0.5, 1800), (1, 700)), 0.6, "low") * line(d, (0, 0), (0.35, 0.6), (0.55, 1), (1, 0)) * 2.5
    f = glide(d, (0, 50), (0.5, 180), (1, 420))
    turbine = (sine(f * 3) * 0.4 + saw(f) * 0.5) * line(d, (0, 0.2), (0.5, 1), (1, 0))
    return room(r, lay((0, click(r, 500, 0.08), 0.7), (0.1, drive(burn, 1.8), 0.8), (0.1, low(turbine, 4000), 0.35), (2.6, boom(r, 2.2, 42), 0.7)), 1.6, 0.3, wide=True)


@sound("SparkAndStop")
def spark_and_stop(r):
    d = 1.3
    down = low(pulse(glide(d, (0, 330), (1, 32)), width=0.3), 2200) * line(d, (0, 1), (1, 0.1))
    return room(r, lay((0, tap(r, 0.03, 12000), 1), (0, sparks(r, 0.9, 170) * fall(0.9, 1), 1.2), (0.1, down, 0.4), (0.45, tap(r, 0.02, 12000), 0.7), (1.35, metal(r, 500, 0.2), 0.7), (1.35, thud(r, 85, 0.2), 0.7)), 0.5, 0.2)


@sound("TakeTablet", level="soft")
def take_tablet(r):
    return room(r, lay((0, tap(r, 0.05, 1600), 0.5), (0.02, whoosh(r, 0.22, 400, 1900), 0.3), (0.12, click(r, 1900, 0.015), 0.4), *after(0.16, tone(78, 81, 86, step=0.055, t60=0.4, gain=0.3))), 0.25, 0.15)


@sound("WakeUp")
def wake_up(r):
    d = 9.0
    pad = sum(low(saw(pitch(m) * (1 + 0.004 * sine(0.2 + 0.07 * i, d))), 900) * line(d, (0, 0), (0.2 + 0.08 * i, 1), (0.85, 1), (1, 0)) for i, m in enumerate((50, 57, 62, 66, 69)))
    heart = [(0.4 + 0.95 * i + e, thud(r, 52, 0.18), 0.8 - 0.07 * i) for i in range(6) for e in (0, 0.24)]
    breath = [(1.2 + 2.2 * i, moving(noise(r, 1.8, 2), glide(1.8, (0, 500), (0.4, 1500), (1, 450)), 1.5) * swell(1.8, 0.7, 0.8), 0.8) for i in range(3)]
    motif = [(5.2 + 0.42 * i, note(pitch(m), 2.5, 2.2, 0.8, 2), 0.35) for i, m in enumerate((69, 74, 78, 76, 73, 74))]
    return room(r, lay((0, pad, 0.14), *heart, *breath, (4.1, seal(r, 1.1), 0.5), (4.2, servo(r, 1.0, 150, 280), 0.5), *motif), 1.8, 0.35, wide=True)


@sound("SleepCinematic")
def sleep(r):
    d = 8.0
    motif = [(0.3 + 0.5 * i * (1 + 0.09 * i), note(pitch(m - 12), 3, 2.6, 0.6, 3), 0.4 - 0.03 * i) for i, m in enumerate((81, 86, 90, 88, 85, 86))]
    frost = [(3 + r.uniform(0, 4), ring(r, 0.7, [r.uniform(2800, 6000)], [0.6]), r.uniform(0.03, 0.09)) for _ in range(24)]
    cold = moving(noise(r, d), glide(d, (0, 2500), (1, 350)), 1.2) * line(d, (0, 0), (0.4, 0.3), (0.7, 1), (1, 0))
    drone = low(saw(glide(d, (0, 110), (0.6, 73.4), (1, 36.7))), 350) * swell(d, 1.5, 1.5)
    return room(r, lay((0, capsule_close(r), 0.6), *motif, *frost, (0, cold, 0.4), (0, drone, 0.35), *[(4.0 + 1.25 * i, thud(r, 50, 0.2), 0.7 - 0.15 * i) for i in range(4)]), 2.0, 0.35, wide=True)


@sound("FinalCinematic", level="normal")
def final(r):
    """The last film, bar by bar: a fuse burns, somebody comes running, lift-off, the long way home, a lawn, and two who share."""
    s = Song("Finale", 120, 25)
    fuse = "Dm Dm Gm A7"
    s.part(45, 0.9, -0.3, 0.25).comp(0, fuse, "b.x.5.x.", 3, 70, 0.4).comp(4, "Dm A7", "b5b5b5b5", 3, 86, 0.4)
    s.part(13, 0.5, 0.35, 0.25).tune(4, "1:.25 2 3 4 5 4 3 2 | 1:.25 3 5 3 7, 2 4 2 | 1:.5 5 3 5 | 1':.5 7 6 5", 82, 74, MINOR)
    s.part(58, 0.6, 0.1, 0.2).comp(4, "Dm A7", "b.5.b.5.", 2, 92, 0.6)
    s.part(47, 0.9, 0, 0.3).comp(3, "A7", "bbbbbbbb", 2, 84, 0.9).comp(6, "D D G A7 D Bm G,A7 D", "b...5.5.", 2, 96, 0.9)
    chords = "D D G A7 D Bm G,A7 D"
    s.part(48, 0.9, 0, 0.4).comp(6, chords, "x_______", 4, 88).comp(14, "Bm7 G", "x_______", 4, 58)
    s.part(52, 0.5, 0.2, 0.5).comp(6, chords, "x_______", 5, 80)
    s.part(61, 1.1, -0.1, 0.35).tune(6, TUNE, 104, 62)
    s.part(56, 0.8, 0.25, 0.35).tune(10, " ".join(TUNE.split("|")[4:]), 100, 74)
    s.part(32, 0.6, 0, 0.1).comp(6, chords, "b.b.5.5.", 2, 86, 0.9)
    s.part("drums", 0.8, 0, 0.25).beat(4, 2, 70, s="5.55.555", k="8...8...").beat(6, 8, 92, k="8...8.8.", s="..7...75", c="9......./........", h="4545454545454545")
    s.part(78, 0.5, 0.3, 0.3).tune(15, "5':.5 4' 3' 2' 1' 7 6 5", 78, 74)                    # down it comes
    s.part(71, 0.8, -0.2, 0.3).tune(17, "-:1 5,:.5 5, 1:1 3 | 2:.5 3 2 1 7,:1 5,", 72, 74)      # a Sunday
    s.part(45, 0.5, 0.2, 0.2).comp(17, "D A7", "b.x.5.x.", 3, 58, 0.4)
    s.part(10, 0.9, 0.15, 0.45).tune(19, MOTIF + " 3:2 1:2 | " + MOTIF + " 1:4", 70, 74, stretch=1)
    s.part(46, 0.6, -0.25, 0.4).comp(19, "D G D A7 D", "1_3_4_3_", 4, 58, 1.4)
    s.part(48, 0.5, 0, 0.5).comp(21, "G A7 D", "x_______", 4, 56)
    music = s.render()
    return room(r, lay((0, music[:, 0], 0.5), (0, music[:, 1], 0.5), (11.6, space_ship(r)[:, 0], 0.3)), 1.2, 0.12, wide=True)


def beeps(r, seconds, many, notes, loud=(0.02, 0.07)):
    """Machines that talk to themselves."""
    parts = []
    for _ in range(many):
        at, m, n = r.uniform(0, seconds - 1.2), int(r.choice(notes)), int(r.integers(1, 5))
        parts += [(at + 0.09 * i, pan(room(r, low(pulse(pitch(m + int(r.choice([0, 0, 5, 7]))), 0.06, 0.4), 3500) * swell(0.06, 0.004, 0.02), 0.7, 0.35), r.uniform(-0.8, 0.8)), r.uniform(*loud)) for i in range(n)]
    return parts


@sound("AmbientHub", level="bed", loop=True)
def ambient_hub(r):
    d = 30.0
    air = np.stack([band(noise(r, d, 3), 150, 1800) * (1 + wander(r, d, 0.2, 0.15)) for _ in range(2)], 1)
    chord = sum(sine(f * (1 + 0.002 * k), d) * (0.7 + 0.3 * sine(0.1 * (k + 1), d)) for k, f in enumerate((73.4, 110.0, 146.8, 220.0)))
    return lay((0, air, 0.7), (0, low(chord, 600), 0.1), *beeps(r, d, 16, (74, 78, 81, 86)))[:count(d)]


@sound("AmbientCrew", level="bed", loop=True)
def ambient_crew(r):
    # A fridge, a clock, the wind behind the wall, and somebody in capsule two.
    d = 28.0
    fridge = np.stack([low(saw(49, d) + saw(98.3, d) * 0.4, 260) * 0.35 + low(noise(r, d, 3), 300) for _ in range(2)], 1)
    wind = np.stack([low(moving(noise(r, d, 2), 300 + wander(r, d, 0.3, 120), 3), 700) * (0.5 + np.abs(wander(r, d, 0.3, 0.6))) for _ in range(2)], 1)
    ticks = [(i * 1.0, pan(click(r, 2300 if i % 2 else 1900, 0.012), 0.5), 0.05) for i in range(28)]
    snores = []
    for i in range(5):
        f = glide(1.5, (0, 62), (0.6, 74), (1, 58))
        rough = low(pulse(f, width=0.2) * (0.6 + 0.4 * sine(23, 1.5)), 520) * swell(1.5, 0.5, 0.5)
        whistle = sine(glide(1.1, (0, 900), (1, 620))) * swell(1.1, 0.3, 0.6)
        snores += [(1.0 + i * 5.4, pan(room(r, rough, 0.7, 0.4, 900), -0.6), 0.3), (3.2 + i * 5.4, pan(room(r, whistle, 0.7, 0.4), -0.6), 0.035)]
    return lay((0, fridge, 0.6), (0, wind, 0.6), *ticks, *snores)[:count(d)]


@sound("AmbientGreenhouse", level="bed", loop=True)
def ambient_greenhouse(r):
    # Drops, leaves that stretch, and small things that nobody has named.
    d = 32.0
    air = np.stack([band(noise(r, d, 3), 300, 3500) * (0.6 + np.abs(wander(r, d, 0.4, 0.6))) for _ in range(2)], 1)
    drips = [(r.uniform(0, d - 2), pan(room(r, sine(glide(0.07, (0, 1100 * k), (1, 1900 * k))) * fall(0.07, 0.07), 1.3, 0.6), r.uniform(-1, 1)), r.uniform(0.04, 0.14)) for k in r.uniform(0.6, 1.6, 26)]
    creaks = [(at, pan(room(r, creak(r, 1.8, glide(1.8, (0, 18), (1, 34)), (210, 430, 900, 1500)), 1.0, 0.4), s), 0.05) for at, s in ((4, -0.7), (13, 0.6), (22, -0.2), (27, 0.9))]
    calls = []
    for _ in range(14):
        at, base = r.uniform(0, d - 2), r.uniform(700, 2400)
        for i in range(int(r.integers(2, 6))):
            l = r.uniform(0.07, 0.16)
            calls.append((at + i * 0.19, pan(room(r, sine(glide(l, (0, base), (0.5, base * 1.5), (1, base * 0.9)), fm=0.8 * sine(base * 0.5, l)) * swell(l, 0.03, 0.05), 1.1, 0.4), r.uniform(-0.9, 0.9)), r.uniform(0.02, 0.06)))
    return lay((0, air, 0.6), (0, low(saw(98, d), 220), 0.05), *drips, *creaks, *calls)[:count(d)]


@sound("AmbientSilo", level="bed", loop=True)
def ambient_silo(r):
    # A large hall of metal, with a rocket in it that can't keep still.
    d = 32.0
    air = np.stack([band(noise(r, d, 3), 60, 700) * (1 + wander(r, d, 0.2, 0.3)) + low(saw(55 + 0.2 * k, d), 240) * 0.15 for k in range(2)], 1)
    pings = [(r.uniform(0, d - 3), pan(room(r, metal(r, r.uniform(500, 1400), 0.25), 2.6, 0.9), r.uniform(-1, 1)), r.uniform(0.03, 0.1)) for _ in range(12)]
    steam = [(at, pan(room(r, band(noise(r, 1.6), 2500, 9000) * line(1.6, (0, 0), (0.05, 1), (0.5, 0.6), (1, 0)), 2.0, 0.5), s), 0.07) for at, s in ((5, 0.5), (16.5, -0.6), (25, 0.1))]
    return lay((0, air, 1), *pings, *steam, *beeps(r, d, 5, (62, 69), (0.02, 0.05)))[:count(d)]
