"""Things and places that hum by themselves: all of these loop."""
from catalogue import sound
from synth import *


@sound("ProbeAlarm", level="normal", loop=True)
def probe_alarm(r):
    f = np.tile(glide(0.5, (0, 700), (1, 1150)), 8)
    return moving(pulse(f, width=0.3), f * 2, 1.2) * np.tile(line(0.5, (0, 0), (0.05, 1), (0.8, 0.9), (0.95, 0), (1, 0)), 8)


@sound("ProbeHover", level="quiet", loop=True)
def probe_hover(r):
    d = 5.0
    f = 196 + wander(r, d, 1.5, 9)
    return lay((0, sine(f, fm=1.2 * sine(f * 0.5)) * (0.75 + 0.25 * sine(6, d)), 0.5), (0, band(noise(r, d), 500, 2500), 0.25), (0, sine(f * 3.01), 0.08))


@sound("PortalHum", level="quiet", loop=True)
def portal_hum(r):
    d = 9.0
    chord = sum(moving(saw(f * (1 + 0.004 * sine(0.33 * i + 0.22, d))), 500 + 300 * sine(0.11 * (i + 1), d), 1.2) for i, f in enumerate((73.4, 110, 146.8, 220)))
    return lay((0, chord * (0.75 + 0.25 * sine(3, d)), 0.5), (0, moving(noise(r, d), 1200 + wander(r, d, 0.8, 800), 2), 0.4))


@sound("PortalSparkle", level="quiet", loop=True)
def portal_sparkle(r):
    d = 8.0
    chimes = [(r.uniform(0, d), note(pitch(int(m)), 1.0, 0.8, 1.2, 1.41), r.uniform(0.1, 0.4)) for m in r.choice([81, 86, 88, 90, 93, 98], 40)]
    return lay((0, sparks(r, d, 12, 3500), 0.5), (0, band(noise(r, d), 4000, 9000), 0.04), *chimes)[:count(d)]


@sound("NLO")
def ufo(r):
    # The saucer wobbles in, thinks, and is gone.
    d = 2.8
    f = glide(d, (0, 180), (0.3, 520), (0.75, 440), (0.85, 600), (1, 2400)) * 2 ** (0.3 * sine(glide(d, (0, 5), (0.75, 8), (1, 16))))
    return room(r, lay((0, sine(f, fm=0.9 * sine(f * 2)) * swell(d, 0.5, 0.15), 0.6), (0, low(saw(f / 4), 700) * swell(d, 0.5, 0.2), 0.3),
                       (2.2, whoosh(r, 0.7, 400, 5000, 0.8), 0.6)), 0.9, 0.28)


@sound("UfoHum", level="soft", loop=True)
def ufo_hum(r):
    d = 8.0
    f = 233 * 2 ** (0.35 * sine(0.75, d))
    return lay((0, sine(f, fm=0.9 * sine(f * 2)), 0.35), (0, low(saw(58.3, d) + saw(58.7, d), 500) * (0.7 + 0.3 * sine(4.5, d)), 0.5))


@sound("SolarSystem", level="quiet", loop=True)
def solar_system(r):
    # Nine turning bodies: slow bells over the creak of the brass work.
    d = 12.0
    bells = [(at, note(pitch(m), 3, 2.6, 0.7, 3.01), 0.22) for i, m in enumerate((62, 66, 69, 73, 74, 78, 81, 85, 86))
             for at in np.arange(0.35 * i, d, 2.4 + 0.55 * i)]
    return lay((0, creak(r, d, 16 + wander(r, d, 1, 4), (900, 1700, 2700, 4100)), 0.04), (0, low(noise(r, d, 3), 400), 0.3), *bells)[:count(d)]


@sound("Elevator")
def elevator(r):
    d = 5.0
    run = motor(r, glide(d, (0, 35), (0.1, 72), (0.9, 72), (1, 30)), rough=0.25, body=420) * swell(d, 0.2, 0.3)
    joints = [(0.5 + 0.62 * i, metal(r, 480, 0.1), 0.12) for i in range(7)]
    return room(r, lay((0, thud(r, 65, 0.3), 0.8), (0.05, run, 0.7), (0.05, scrape(r, d, 150, 900, 12), 0.15), *joints, (d, thud(r, 58, 0.35), 1), (d, metal(r, 240, 0.4), 0.4), (d + 0.25, note(pitch(81), 1.2, 1.0, 1, 3), 0.35)), 0.9, 0.25)


def bird(r, base):
    n = int(r.integers(2, 7))
    chirps = []
    for i in range(n):
        d = r.uniform(0.05, 0.12)
        f = base * r.uniform(0.85, 1.25)
        chirps.append((i * r.uniform(0.1, 0.15), sine(glide(d, (0, f), (0.4, f * r.uniform(1.1, 1.5)), (1, f * r.uniform(0.7, 1)))) * swell(d, 0.02, 0.04), 1))
    return lay(*chirps)


@sound("AmbientDay", level="bed", loop=True)
def ambient_day(r):
    d = 34.0
    leaves = np.stack([band(noise(r, d, 3), 300, 5000) * (0.5 + np.abs(wander(r, d, 0.5, 0.8))) for _ in range(2)], 1)
    birds = [(r.uniform(0, d - 2), pan(room(r, bird(r, r.choice([2300, 3100, 4100])), 1.0, 0.4), r.uniform(-0.9, 0.9)), r.uniform(0.04, 0.2)) for _ in range(26)]
    return lay((0, leaves, 0.5), *birds)[:count(d)]


def cricket(r, seconds, hz, pace):
    """Chirps of a few strokes each, never quite on time; now and then it listens."""
    y, at = np.zeros(count(seconds) + count(1)), r.uniform(0, 1)
    while at < seconds:
        tune = hz * r.uniform(0.992, 1.008)
        for _ in range(r.integers(2, 5)):
            d = r.uniform(0.022, 0.032)
            stroke = sine(glide(d, (0, tune * 1.01), (1, tune * 0.985))) * swell(d, d * 0.55, d * 0.4) * r.uniform(0.5, 1)
            i = count(at)
            y[i:i + len(stroke)] += stroke[:len(y) - i]
            at += d + r.uniform(0.008, 0.014)
        at += pace * r.uniform(0.55, 1.7) if r.random() < 0.88 else r.uniform(1.5, 5)
    return y[:count(seconds)] * (0.55 + wander(r, seconds, 0.15, 0.45))


@sound("AmbientNight", level="bed", loop=True)
def ambient_night(r):
    d = 34.0
    wind = np.stack([moving(noise(r, d, 3), 350 + wander(r, d, 0.4, 180), 1.2) for _ in range(2)], 1)
    crickets = sum(pan(cricket(r, d, f, pace), side) * g
                   for f, pace, side, g in ((4150, 0.5, -0.7, 0.05), (4480, 0.75, 0.6, 0.04), (3890, 0.6, 0.1, 0.025), (4700, 0.9, -0.2, 0.018), (4300, 0.4, 0.9, 0.015)))
    hoot = lambda: room(r, lay(*[(t, sine(glide(l, (0, 340), (1, 325))) * swell(l, 0.08, 0.12), 1) for t, l in ((0, 0.25), (0.45, 0.2), (0.75, 0.6))]), 1.8, 0.6, 1500)
    return lay((0, wind, 1.0), (0, low(crickets, 9000), 1), (9, pan(hoot(), -0.5), 0.12), (23, pan(hoot(), 0.7), 0.07))[:count(d)]


@sound("AmbientBasement", level="bed", loop=True)
def ambient_basement(r):
    d = 32.0
    air = np.stack([band(noise(r, d, 3), 120, 1400) * (1 + wander(r, d, 0.3, 0.4)) + low(saw(98 + 0.3 * k, d), 500) * 0.12 for k in range(2)], 1)
    drips = [(r.uniform(0, d - 3), pan(room(r, sine(glide(0.06, (0, 900 * k), (1, 1500 * k))) * fall(0.06, 0.06), 2.2, 0.8), r.uniform(-1, 1)), r.uniform(0.1, 0.3)) for k in r.uniform(0.7, 1.5, 14)]
    groans = [(at, pan(room(r, creak(r, 2.5, 14, (90, 190, 420, 800)), 2.5, 0.8, 1500), s), 0.12) for at, s in ((6, 0.6), (19, -0.6))]
    return lay((0, air, 1), *drips, *groans)[:count(d)]


@sound("AmbientMars", level="bed", loop=True)
def ambient_mars(r):
    d = 32.0
    wind = np.stack([moving(noise(r, d, 2), 420 + wander(r, d, 0.3, 250), 3.5) * (0.6 + np.abs(wander(r, d, 0.4, 0.7))) for _ in range(2)], 1)
    dust = np.stack([high(noise(r, d), 5000) * np.abs(wander(r, d, 0.6)) ** 2 for _ in range(2)], 1)
    return lay((0, wind, 1.4), (0, dust, 0.1), (0, low(saw(73.4, d), 250), 0.1))[:count(d)]
