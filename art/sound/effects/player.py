"""In the water, and what the player drops, throws and bumps into."""
from catalogue import sound
from effects.missions import splash
from synth import *


@sound("StepWater", takes=5, level="quiet")
def step_water(r):
    out = (r.uniform(0.1, 0.14), bubbles(r, 0.22, 60, 500, 1900, 0.04), 0.7)
    return lay((0, splash(r, 0.3, r.uniform(0.6, 0.8)), 1), out)


@sound("Splash", takes=3, level="soft")
def plunge(r):
    return room(r, lay((0, thud(r, 75, 0.25), 0.8), (0, splash(r, 0.9, 1.5), 1), (0.2, bubbles(r, 0.8, 70, 250, 1100, 0.08) * fall(0.8, 0.9), 0.9)), 0.3, 0.12)


@sound("SwimStroke", takes=4, level="quiet")
def stroke(r):
    pull = band(noise(r, 0.5), 300, 2400) * swell(0.5, 0.45, 0.5)
    return lay((0, pull, 0.6), (0.12, bubbles(r, 0.45, 55, 350, 1400, 0.06), 1))


@sound("KnockWood", takes=4, level="soft")
def knock_wood(r):
    return room(r, lay((0, wood(r, r.uniform(150, 200), 0.2), 1), (r.uniform(0.05, 0.08), wood(r, r.uniform(190, 260), 0.12), 0.5), (0, thud(r, 90, 0.1), 0.5)), 0.25, 0.12)


@sound("KnockCarton", takes=4, level="soft")
def knock_carton(r):
    flap = band(noise(r, 0.09), 300, 2200) * fall(0.09, 0.09, 0.002)
    return lay((0, thud(r, r.uniform(120, 150), 0.12), 1), (0, flap, 0.7), (0.04, low(noise(r, 0.12), 500) * fall(0.12, 0.1), 0.8))


@sound("KnockGlass", takes=4, level="soft")
def knock_glass(r):
    f = r.uniform(1500, 2100)
    return room(r, lay((0, ring(r, 0.4, [f, f * 2.32, f * 4.1], [0.28, 0.14, 0.06]), 0.8), (0, tap(r, 0.015, 5000), 0.4)), 0.25, 0.12)


@sound("KnockMetal", takes=4, level="soft")
def knock_metal(r):
    return room(r, lay((0, metal(r, r.uniform(480, 640), 0.4), 1), (0.06, metal(r, r.uniform(700, 860), 0.2), 0.35)), 0.25, 0.12)


@sound("KnockBall", takes=4, level="soft")
def knock_ball(r):
    d = 0.16
    skin = sine(glide(d, (0, r.uniform(210, 240)), (1, 150))) * fall(d, d, 0.002)
    return lay((0, skin, 1), (0, tap(r, 0.02, 1800), 0.35), (0, low(noise(r, d), 700) * fall(d, 0.06), 0.5))
