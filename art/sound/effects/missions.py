"""The missions: water, vehicles, magic, contests."""
from catalogue import sound
from synth import *


def splash(r, seconds=0.8, size=1.0):
    spray = moving(noise(r, seconds), glide(seconds, (0, 900 / size), (0.15, 3800), (1, 1500)), 0.7) * fall(seconds, seconds, 0.01) * 1.6
    return lay((0, thud(r, 110 / size, 0.15), 0.6), (0, spray, 0.9), (0.05, bubbles(r, seconds, 90, 300 / size, 1500, 0.06) * fall(seconds, seconds * 1.2), 1.2))


def stream(r, seconds, lo, hi, force, drops):
    """Running water: a bed of noise that breathes, and what dances on it."""
    bed = band(noise(r, seconds, 3), lo, hi) * (1 + wander(r, seconds, 3, 0.25))
    return lay((0, bed, force), (0, bubbles(r, seconds, drops, lo * 1.2, min(hi, 2600), 0.045), 1))


@sound("WaterNormal", level="soft", loop=True)
def water_normal(r):
    return stream(r, 7, 250, 5000, 1.2, 110)


@sound("WaterFast", level="normal", loop=True)
def water_fast(r):
    return lay((0, stream(r, 7, 180, 8000, 2.6, 70), 1), (0, low(noise(r, 7, 4), 220), 1.5))


@sound("FallWater", level="soft", loop=True)
def fall_water(r):
    return lay((0, stream(r, 6, 700, 9000, 1.5, 60), 1), (0, bubbles(r, 6, 30, 200, 700, 0.09), 1))


@sound("BathWaterNoise", level="soft", loop=True)
def bath_water(r):
    tub = stream(r, 6, 300, 3200, 1.1, 90)
    return lay((0, tub, 1), (0, band(tub, 380, 460), 1.2), (0, band(tub, 820, 930), 0.8))


@sound("WaterNoise")
def water_noise(r):
    d = 3.5
    pipe = creak(r, 0.5, glide(0.5, (0, 180), (1, 90)), (330, 700, 1300, 2100))
    return room(r, lay((0, pipe, 0.3), (0.15, splash(r, 0.5), 0.5), (0.2, stream(r, d, 400, 7000, 1.4, 80) * swell(d, 0.25, 0.9), 0.8)), 0.4, 0.2)


@sound("WaterBall", takes=3)
def water_ball(r):
    return room(r, lay((0, tap(r, 0.02, 4000), 0.8), (0, sine(glide(0.12, (0, 500), (1, 170))) * fall(0.12, 0.12), 0.6), (0.01, splash(r), 1)), 0.3, 0.12)


@sound("WaterLine", takes=2)
def water_line(r):
    jet = moving(noise(r, 0.7), glide(0.7, (0, 1200), (0.2, 4200), (1, 2200)), 1.2) * line(0.7, (0, 0), (0.06, 1), (0.5, 0.7), (1, 0)) * 1.7
    return room(r, lay((0, tap(r, 0.03, 2000), 0.7), (0, jet, 1), (0.1, bubbles(r, 0.6, 70, 600, 2200, 0.03), 0.8)), 0.25, 0.12)


@sound("CatchingFish", level="soft", loop=True)
def catching_fish(r):
    reel = np.cumsum(1 / (14 + 5 * np.sin(np.arange(110) * 0.45)))
    clicks = [(t, click(r, r.uniform(2300, 2700), 0.015), 0.35) for t in reel if t < 7.9]
    tail = [(at, splash(r, 0.6), 0.35) for at in (1.3, 1.7, 4.2, 6.0, 6.3)]
    tension = creak(r, 8, 26 + wander(r, 8, 1.5, 12), (420, 900, 1500, 2300)) * 0.2
    return lay((0, stream(r, 8, 250, 2500, 0.5, 40), 0.8), (0, tension, 1), *clicks, *tail)[:count(8)]


@sound("CatchFishSuccess")
def catch_fish(r):
    flaps = [(0.75 + 0.11 * i, lay((0, tap(r, 0.03, 1800), 0.8), (0, wood(r, 170, 0.06, 0.4), 0.5)), 0.7 - 0.08 * i) for i in range(6)]
    return room(r, lay((0, splash(r, 1.0, 1.4), 1), (0.15, whoosh(r, 0.5, 400, 1500), 0.3), *flaps, *[(0.8 + 0.1 * i, note(pitch(m), 0.9, 0.8, 1.2, 3), 0.35) for i, m in enumerate((74, 78, 81, 86))]), 0.5, 0.2)


@sound("RadioTransmitter", level="soft", loop=True)
def radio(r):
    d = 8.0
    whistle = sine(900 + wander(r, d, 1.2, 500)) * (0.4 + np.abs(wander(r, d, 0.8, 0.5)))
    static = band(noise(r, d), 600, 4500) * (0.3 + np.abs(wander(r, d, 5, 0.9)))
    code = "".join(r.choice(list("..-- "), 44))
    morse, at = [], 0.1
    for c in code:
        long = {".": 0.06, "-": 0.18, " ": 0.1}[c]
        if c != " " and at + long < d:
            morse.append((at, sine(740, long) * swell(long, 0.005, 0.01), 0.3))
        at += long + 0.07
    return lay((0, static, 0.9), (0, whistle, 0.12), *morse)[:count(d)]


@sound("HackTransmitterSuccess")
def hack_success(r):
    data = [(0.035 * i, low(pulse(pitch(int(r.choice([74, 78, 81, 86, 90]))), 0.03), 6000) * swell(0.03, 0.002, 0.01), 0.25) for i in range(16)]
    return room(r, lay(*data, (0.58, click(r, 1000, 0.04), 0.8), *[(0.6 + 0.09 * i, low(pulse(pitch(m), 0.5, 0.25), 4500) * fall(0.5, 0.6), 0.35) for i, m in enumerate((69, 74, 81))]), 0.5, 0.2)


@sound("CarEngine", level="quiet", loop=True)
def car_engine(r):
    d = 6.0
    f = 62 + wander(r, d, 1.2, 5)
    putter = 0.65 + 0.35 * np.maximum(0, sine(f / 2))
    return lay((0, motor(r, f, rough=0.5, body=700) * putter, 1), (0, band(noise(r, d, 2), 300, 3000) * putter, 0.3))


@sound("WaterScooter", level="quiet", loop=True)
def water_scooter(r):
    d = 6.0
    f = 118 + wander(r, d, 1.5, 12)
    return lay((0, motor(r, f, rough=0.35, body=1300) * (0.8 + 0.2 * sine(f / 3)), 0.7), (0, stream(r, d, 500, 7000, 1.2, 60), 0.6))


def around(seconds, *parts):
    """Mixes (start, sound, gain) parts on a ring: what runs over the end goes on at the start."""
    n, y = count(seconds), np.zeros(count(seconds))
    for at, x, g in parts:
        np.add.at(y, (round(at * RATE) + np.arange(len(x))) % n, x * g)
    return y


@sound("TrainWhistle", takes=2)
def train_whistle(r):
    # Three pipes that are not quite together, the second call longer than the first.
    def call(d):
        pipes = [sine(glide(d, (0, f * 0.94), (0.06, f), (d - 0.12, f), (d, f * 0.9))) * g for f, g in ((622, 1), (784, 0.8), (932, 0.6), (1244, 0.25))]
        steam = band(noise(r, d), 900, 5200) * 0.35
        return (sum(pipes) + steam) * swell(d, 0.04, 0.12)
    return room(r, lay((0, call(0.28), 0.8), (0.4, call(0.95), 1)), 0.6, 0.25)


@sound("Train", level="quiet", loop=True, seamless=True)
def train(r):
    # Two axles over each joint; the chuffs fall on the beat. Eight joints are one turn of the loop.
    parts = [(0, looped(band(noise(r, 7, 3), 90, 700), 1), 0.9), (0, looped(creak(r, 7, 18 + wander(r, 7, 1, 6), (700, 1300, 2100, 3300)), 1), 0.05)]
    for i in range(8):
        for e in (0, 0.17):
            parts.append((0.75 * i + e, lay((0, metal(r, 300, 0.12, BAR), 0.6), (0, thud(r, 85, 0.1), 1)), 0.7))
        for e in (0, 0.375):
            parts.append((0.75 * i + e, band(noise(r, 0.3), 400, 3000) * fall(0.3, 0.35, 0.02), 0.8 if e == 0 else 0.5))
    # The file begins between two joints: a hit on its first sample would click.
    return np.roll(around(6, *parts), -count(0.71))


@sound("TractorStart")
def tractor(r):
    crank = [(0.13 * i, lay((0, thud(r, 70, 0.1), 0.8), (0, motor(r, 48.0, 0.1, 0.6, 300) * swell(0.1, 0.01, 0.05), 0.6)), 0.7) for i in range(8)]
    d = 2.8
    f = glide(d, (0, 24), (0.2, 46), (0.5, 34), (1, 33))
    run = motor(r, f, rough=0.6, body=260) * (0.35 + 0.65 * np.maximum(0, sine(f / 2)) ** 2) * swell(d, 0.05, 0.8)
    return room(r, lay((0, click(r, 900), 0.5), *crank, (1.05, boom(r, 0.5, 70), 0.6), (1.15, run, 1.3)), 0.5, 0.18)


@sound("ChargeFuel")
def charge_fuel(r):
    glugs = [(0.25 + 0.27 * i + r.uniform(0, 0.04), sine(glide(0.18, (0, 150 + 14 * i), (1, 380 + 30 * i))) * swell(0.18, 0.03, 0.08), 0.7) for i in range(8)]
    return room(r, lay((0, metal(r, 420, 0.25), 0.7), (0.15, stream(r, 2.3, 200, 1800, 0.7, 60) * swell(2.3, 0.1, 0.2), 0.7), *glugs, (2.55, metal(r, 520, 0.2), 0.7)), 0.4, 0.2)


@sound("BroomFly", takes=3)
def broom(r):
    d = 1.1
    twigs = band(noise(r, d), 2500, 7000) * np.abs(wander(r, d, 55)) * swell(d, 0.2, 0.5)
    dust = [(0.2 + 0.6 * r.uniform(), note(pitch(int(m)), 0.5, 0.4, 0.5, 3), 0.08) for m in r.choice([86, 90, 93, 98], 7)]
    return room(r, lay((0, whoosh(r, d, 200, 1700, 0.35), 0.8), (0, twigs, 0.5), *dust), 0.6, 0.2)


@sound("CrushCrabs", takes=3)
def crush_crabs(r):
    shells = [(r.exponential(0.04), lay((0, click(r, r.uniform(900, 2600), 0.02), 1), (0, tap(r, 0.015, 7000), 0.7)), r.uniform(0.3, 1)) for _ in range(12)]
    return room(r, lay((0, thud(r, 105, 0.1), 0.6), *shells, (0.05, bubbles(r, 0.25, 60, 500, 1500, 0.03), 0.6), (0.05, mumble(r, "Ik", 640, 0.1, 1.5, 0.3), 0.2)), 0.25, 0.12)


@sound("HitObstacle", takes=2)
def hit_obstacle(r):
    bits = [(0.04 + r.exponential(0.13), wood(r, r.uniform(260, 700), 0.07), r.uniform(0.1, 0.4)) for _ in range(9)]
    return room(r, lay((0, thud(r, 65, 0.25), 1.1), (0, metal(r, 210, 0.4), 0.6), (0, tap(r, 0.05, 5000), 0.9), *bits), 0.4, 0.18)


@sound("SpeedUp")
def speed_up(r):
    f = glide(0.9, (0, 147), (1, 880))
    return room(r, lay((0, moving(saw(f) + saw(f * 1.01), f * 3, 1.5) * swell(0.9, 0.04, 0.3), 0.4), (0, whoosh(r, 1.0, 300, 4500, 0.7), 0.8), *[(0.08 * i, note(pitch(m), 0.4, 0.3), 0.25) for i, m in enumerate((74, 78, 81, 86, 90))]), 0.4, 0.18)


@sound("SlowDown")
def slow_down(r):
    f = glide(0.9, (0, 500), (1, 62)) * (1 + 0.05 * sine(9, 0.9))
    return room(r, lay((0, moving(saw(f), f * 3, 1.5) * swell(0.9, 0.02, 0.3), 0.5), (0, bubbles(r, 0.9, 40, 150, 500, 0.1), 0.9), (0, whoosh(r, 0.9, 1800, 300, 0.8), 0.25)), 0.4, 0.18)


@sound("DropBomb")
def drop_bomb(r):
    f = glide(0.75, (0, 1500), (1, 480))
    return room(r, lay((0, click(r, 800, 0.04), 0.7), (0.04, sine(f * (1 + 0.01 * sine(14, 0.75))) * swell(0.75, 0.04, 0.1), 0.4), (0.8, thud(r, 90, 0.15), 0.9), (0.8, metal(r, 330, 0.25, BAR), 0.4), (0.85, sparks(r, 0.4, 70, 3000), 0.5)), 0.3, 0.15)


@sound("ExplosiveBomb", takes=2, level="strong")
def explosive(r):
    return room(r, boom(r, 2.0), 1.2, 0.25)


def poof(r, notes, dark):
    cloud = moving(noise(r, 0.8, 2), glide(0.8, (0, 1800 * dark), (1, 350 * dark)), 0.8) * fall(0.8, 0.9, 0.02) * 2.2
    sparkle = [(0.04 + 0.06 * i, note(pitch(m), 0.8, 0.7, 1.5, 2.5), 0.22) for i, m in enumerate(notes)]
    return room(r, lay((0, thud(r, 95 * dark, 0.2), 0.9), (0, cloud, 0.9), *sparkle), 0.8, 0.25)


@sound("GreenPoof", takes=2)
def green_poof(r):
    return poof(r, (74, 78, 83, 86, 90), 1.2)


@sound("PurplePoof", takes=2)
def purple_poof(r):
    return poof(r, (81, 77, 74, 68, 65), 0.75)


@sound("BaloonHit", takes=3)
def balloon(r):
    squeal = sine(glide(0.35, (0, 900), (0.3, 1500), (1, 500)) * (1 + wander(r, 0.35, 70, 0.06))) * swell(0.35, 0.02, 0.2)
    return room(r, lay((0, tap(r, 0.035, 9000), 1.2), (0, thud(r, 170, 0.05), 0.6), (0.03, splash(r, 0.6), 0.7), (0.03, squeal, 0.12)), 0.25, 0.12)


@sound("GoldenRing", takes=2)
def golden_ring(r):
    return room(r, lay((0, whoosh(r, 0.2, 600, 3500), 0.3), (0.05, ring(r, 1.0, [1175, 1763, 2960, 4150], [0.9, 0.7, 0.4, 0.2]), 1), (0.12, ring(r, 0.9, [1760, 2637, 4400], [0.8, 0.5, 0.2]), 0.8)), 0.5, 0.2, 9000)


@sound("GreenSphere")
def green_sphere(r):
    pop = sine(glide(0.12, (0, 300), (1, 900))) * swell(0.12, 0.01, 0.05)
    return room(r, lay((0, pop, 0.7), *[(0.08 + 0.065 * i, note(pitch(m), 0.6, 0.5, 0.8, 1), 0.4) for i, m in enumerate((69, 74, 81))]), 0.4, 0.2)


@sound("RedSphere")
def red_sphere(r):
    pop = sine(glide(0.14, (0, 700), (1, 190))) * swell(0.14, 0.01, 0.05)
    return room(r, lay((0, pop, 0.8), *[(0.1 + 0.1 * i, low(pulse(pitch(m), 0.35, 0.3), 1800) * fall(0.35, 0.4), 0.45) for i, m in enumerate((65, 64, 56))], (0.3, thud(r, 80, 0.15), 0.4)), 0.4, 0.2)


@sound("SawTheWood")
def saw_wood(r):
    strokes = []
    for i in range(6):
        push = i % 2 == 0
        d = 0.3 if push else 0.24
        teeth = band(noise(r, d), 700 if push else 1100, 5500) * (0.35 + 0.65 * np.abs(sine(75 if push else 95, d))) * line(d, (0, 0), (0.2, 1), (0.8, 0.8), (1, 0))
        strokes += [(0.33 * i, teeth, 1.4), (0.33 * i, creak(r, d, 95, (230, 480, 950, 1500)), 0.25)]
    return room(r, lay(*strokes, (2.05, wood(r, 210, 0.15), 0.9), (2.35, thud(r, 85, 0.2), 0.9), (2.47, wood(r, 170, 0.12), 0.5)), 0.35, 0.18)


@sound("OilSpill")
def oil(r):
    return room(r, lay((0, metal(r, 260, 0.5), 0.6), (0.15, bubbles(r, 1.7, 32, 110, 420, 0.16) * swell(1.7, 0.1, 0.6), 1.6), (0.15, band(noise(r, 1.7, 3), 120, 900) * swell(1.7, 0.2, 0.8), 0.8), (1.2, tap(r, 0.08, 900), 0.7)), 0.4, 0.2, 2500)


@sound("ThrowInBoiler")
def boiler(r):
    roar = moving(noise(r, 1.6, 2), glide(1.6, (0, 300), (0.25, 1500), (1, 250)), 0.7) * line(1.6, (0, 0), (0.2, 1), (1, 0)) * 2.6
    return room(r, lay((0, whoosh(r, 0.25, 300, 1500), 0.4), (0.25, metal(r, 190, 0.6), 0.8), (0.25, thud(r, 75, 0.25), 0.9), (0.32, roar, 0.9), (0.4, sparks(r, 1.4, 45, 800), 0.6)), 0.8, 0.25, 3000)
