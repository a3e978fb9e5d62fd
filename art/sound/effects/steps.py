"""Feet on the ground, light and heavy, and what breaks under them."""
from catalogue import sound
from synth import *


def grass(r, weight=1.0):
    """The heel presses into the turf, then the sole brushes through the blades."""
    heel = lay((0, thud(r, r.uniform(92, 108) / weight, 0.07), 0.9 * weight), (0, low(noise(r, 0.09), 420 / weight) * fall(0.09, 0.07, 0.004), 2.0 * weight), (0, band(noise(r, 0.04), 900, 3200) * fall(0.04, 0.04, 0.002), 0.9))
    blades = band(noise(r, 0.15), 1400, 7500) * (0.4 + np.abs(wander(r, 0.15, 160))) * line(0.15, (0, 0), (0.3, 1), (0.6, 0.4), (1, 0))
    return lay((0, heel, 1), (r.uniform(0.045, 0.065), blades, 0.85))


def boards(r, weight=1.0):
    heel = lay((0, wood(r, r.uniform(150, 185) / weight, 0.13, 0.9), 1), (0, tap(r, 0.018, 2600), 0.35), (0, thud(r, 95 / weight, 0.08), 0.35 * weight))
    toe = wood(r, r.uniform(230, 280) / weight, 0.07, 0.9)
    strain = creak(r, 0.2, r.uniform(60, 130), roughness=0.4)
    return lay((0, heel, 1), (r.uniform(0.06, 0.08), toe, 0.4), (0.05, strain, r.choice([0, 0.04, 0.09]) * weight))


def stone(r, weight=1.0):
    grit = high(sparks(r, 0.1, 250, 1200), 1000) * fall(0.1, 0.12)
    return lay((0, thud(r, 125 / weight, 0.05), 0.3 * weight), (0, click(r, r.uniform(620, 760) / weight, 0.03), 0.8), (0, tap(r, 0.02, 4500), 0.5), (0.02, grit, 0.5), (r.uniform(0.055, 0.08), click(r, 950 / weight, 0.015), 0.3))


def plate(r, weight=1.0):
    sheet = metal(r, r.uniform(310, 350) / weight, 0.35, hard=1.2)
    return lay((0, sheet, 1), (0, thud(r, 105 / weight, 0.09), 0.35 * weight), (0.07, metal(r, 560 / weight, 0.16, hard=0.6), 0.35))


def steps(surface, ground):
    # The place gives the tail; a step itself is dry and short.
    @sound(f"Step{surface}", takes=5, level="quiet")
    def light(r):
        return room(r, speed(ground(r), r.uniform(0.95, 1.06)), 0.18, 0.12)

    @sound(f"HeavyStep{surface}", takes=5, level="soft")
    def heavy(r):
        leather = creak(r, 0.12, r.uniform(150, 220), (600, 1100, 1700, 2400))
        return room(r, lay((0, speed(ground(r, 1.5), r.uniform(0.92, 1.0)), 1), (0, thud(r, 62, 0.16), 0.5), (0.1, leather, 0.05)), 0.35, 0.25, 2500)


for _surface, _ground in (("Grass", grass), ("Wood", boards), ("Stone", stone), ("Metal", plate)):
    steps(_surface, _ground)


@sound("Jump", takes=3, level="quiet")
def jump(r):
    return lay((0, whoosh(r, 0.22, 250, 1300), 0.5), (0, grass(r, 0.9), 0.4), (0.02, mumble(r, "hp", 240, 0.09, 1.12, 0.05, 0.3), 0.25))


@sound("Landing", takes=3, level="soft")
def landing(r):
    return lay((0, thud(r, 80, 0.16), 0.6), (0, stone(r), 0.7), (0.045, boards(r), 0.6), (0.04, whoosh(r, 0.2, 300, 900), 0.15))


@sound("GlassBreak", takes=3)
def glass_break(r):
    crash = high(noise(r, 0.25), 2500) * fall(0.25, 0.2) * 2.5
    shards = [(0.02 + r.exponential(0.18), ring(r, 0.35, [f, f * 1.7, f * 2.6], [0.3, 0.15, 0.08]), r.uniform(0.1, 0.45))
              for f in r.uniform(1900, 6500, 42)]
    return room(r, lay((0, wood(r, 320, 0.05), 0.6), (0, crash, 0.8), *shards), 0.5, 0.2, 8000)
