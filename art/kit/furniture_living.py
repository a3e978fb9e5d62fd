"""More of the living room; everything here is also reachable through `furniture`, whose docstring lists it."""
import math

import numpy as np

from .palette import darker, mix
from .shape import Shape


def _seat(w, c, cushions):
    s, dark, arm = Shape(), darker(c, 0.22), 0.2
    inner = w - 2 * arm
    for x in (-1, 1):
        for y in (-0.3, 0.3):
            s.cylinder(0.03, 0.12, (x * (w / 2 - 0.1), y, 0), "walnut", 6, top=0.04, without="du")
        s.box((arm, 0.82, 0.42), (x * (w - arm) / 2, 0, 0.1), c, bevel=0.05)
        s.cylinder(0.125, 0.86, (x * (w - arm) / 2, 0.43, 0.52), mix(c, "white", 0.08), 10, bevel=0.03, rot=(90, 0, 0))
    s.box((inner + 0.04, 0.8, 0.22), (0, 0, 0.1), dark, bevel=0.02)
    s.box((w - 0.12, 0.24, 0.66), (0, 0.34, 0.3), c, bevel=0.08, rot=(-7, 0, 0))
    for i in range(cushions):
        x, k = (i - (cushions - 1) / 2) * inner / cushions, inner / cushions - 0.015
        s.box((k, 0.62, 0.18), (x, -0.08, 0.31), mix(c, "white", 0.1), bevel=0.06)
        s.box((k, 0.18, 0.42), (x, 0.2, 0.45), mix(c, "white", 0.1), bevel=0.07, rot=(-12, 0, 0))
    s.collide((w, 0.85, 0.5)).collide((w, 0.26, 0.6), (0, 0.36, 0.7))
    for x in (-1, 1):
        s.collide((arm, 0.85, 0.16), (x * (w - arm) / 2, 0, 0.56))
    return s


def armchair(c="teal"):
    s = _seat(0.98, c, 1)
    return s.box((0.36, 0.12, 0.34), (0.08, 0.02, 0.5), "amber", bevel=0.05, rot=(-20, 12, 8))


def sofa(w=2.0, c="coral"):
    s = _seat(w, c, 2 if w < 2.2 else 3)
    for x, tint, turn in ((-w * 0.3, "teal", 14), (w * 0.3, "butter", -18)):
        s.box((0.38, 0.12, 0.36), (x, 0.0, 0.5), tint, bevel=0.055, rot=(-22, turn, turn))
    return s


def rocking_chair(c="oak"):
    s = Shape()
    for x in (-0.24, 0.24):
        a = np.linspace(-0.62, 0.62, 7)
        s.tube([(x, 0.95 * math.sin(t), 0.97 - 0.94 * math.cos(t)) for t in a], 0.024, darker(c, 0.2), 6)
        for y in (-0.2, 0.2):
            s.cylinder(0.02, 0.4, (x, y, 0.03), c, 6, without="du")
        s.tube([(x * 1.05, 0.24, 0.42), (x * 1.05, 0.4, 1.05)], 0.024, c, 6)
        s.box((0.06, 0.46, 0.03), (x * 1.08, 0.02, 0.64), c, bevel=0.01)
        s.cylinder(0.016, 0.22, (x * 1.06, -0.16, 0.43), c, 5, without="du")
    s.box((0.52, 0.48, 0.05), (0, 0, 0.41), c, bevel=0.02).box((0.44, 0.4, 0.06), (0, -0.01, 0.455), "moss", bevel=0.028)
    for i in range(5):
        s.box((0.05, 0.02, 0.5), (-0.18 + i * 0.09, 0.26, 0.48), mix(c, "honey", 0.4), bevel=0, rot=(-14, 0, 0), light=0.4)
    s.box((0.58, 0.04, 0.14), (0, 0.41, 1.0), c, bevel=0.018, rot=(-14, 0, 0))
    return s.collide((0.56, 0.6, 0.5)).collide((0.56, 0.16, 0.6), (0, 0.34, 0.8))


def rug(w=2.2, d=1.5, a="wine", b="butter"):
    s = Shape().box((w, d, 0.014), colour=a, bevel=0.006, without="d")
    s.box((w - 0.2, d - 0.2, 0.003), (0, 0, 0.0135), b, bevel=0, without="d").box((w - 0.3, d - 0.3, 0.003), (0, 0, 0.0155), mix(a, "ink", 0.15), bevel=0, without="d")
    n = max(1, int(w / 0.6))
    for i in range(n):
        x, k = (i - (n - 1) / 2) * (w - 0.5) / n, min(w / n, d) * 0.3
        for r, tint, z in ((k, b, 0.018), (k * 0.6, a, 0.0205)):
            s.prism([(-r, 0), (0, -r), (r, 0), (0, r)], 0.002, (x, 0, z + 0.002), tint, rot=(-90, 0, 0))
    for x in (-1, 1):
        for i in range(int(d / 0.12)):
            s.box((0.07, 0.03, 0.006), (x * (w / 2 + 0.03), -d / 2 + 0.07 + i * 0.12, 0), "cream", bevel=0, without="d", rot=(i * 37 % 16) - 8, light=0.2)
    return s


def round_rug(r=0.9, a="teal", b="cream"):
    s = Shape()
    for i, k in enumerate((1, 0.84, 0.66, 0.48, 0.26)):
        s.lathe([(r * k, 0.01 + i * 0.0025), (0, 0.01 + i * 0.0025)], colour=(a, b)[i % 2], sides=22)
    return s.lathe([(r, 0), (r, 0.01)], colour=a, sides=22)


def _light(s, name, at, reach, strength, tint="#ffc47a"):
    return s.marker(name + "Light", at, lamp="point", color=tint, range=reach, intensity=strength, when="night") if name else s


def _shade(s, at, r, h, c, lit, sides=12):
    """An open hat of cloth around a bulb."""
    x, y, z = at
    s.lathe([(r, 0), (r * 0.62, h)], at, c, sides, material="Lamp" if lit else "Paint")
    s.lathe([(r * 0.6, h - 0.005), (r * 0.97, 0.005)], at, mix(c, "white", 0.5), sides, light=0.3, material="Lamp" if lit else "Paint")
    s.lathe([(r * 1.02, -0.012), (r * 1.02, 0.012)], at, darker(c, 0.25), sides, light=0.2)
    return s.ball(r * 0.26, (x, y, z + h * 0.45), "lamp", 7, 5, material="Lamp", light=0.2)


def floor_lamp(name=None, shade="butter"):
    s = Shape().cylinder(0.17, 0.05, colour="walnut", sides=12, bevel=0.018, without="d")
    s.tube([(0, 0, 0.04), (0.02, 0, 0.6), (-0.015, 0, 1.1), (0, 0, 1.5)], [0.022, 0.016, 0.016, 0.014], "brass", 6)
    _shade(s, (0, 0, 1.42), 0.24, 0.3, shade, bool(name))
    s.tube([(0.07, 0, 1.46), (0.07, 0, 1.25)], 0.004, "cream", 3).ball(0.014, (0.07, 0, 1.24), "cream", 5, 3)
    return _light(s, name, (0, 0, 1.5), 6, 2.2).collide((0.24, 0.24, 1.7))


def table_lamp(name=None, shade="coral"):
    s = Shape().lathe([(0.075, 0), (0.08, 0.02), (0.045, 0.05), (0.085, 0.13), (0.06, 0.2), (0.02, 0.24), (0.014, 0.3)], colour="teal", sides=10, smooth=True)
    _shade(s, (0, 0, 0.27), 0.15, 0.19, shade, bool(name), 10)
    return _light(s, name, (0, 0, 0.38), 5.5, 2.3)


def ceiling_lamp(name=None, drop=0.7, shade="tomato"):
    s = Shape().cylinder(0.07, 0.04, (0, 0, -0.04), "brass", 8, without="u").tube([(0, 0, -0.03), (0, 0, -drop)], 0.008, "ink", 4)
    s.lathe([(0.26, -drop - 0.16), (0.2, -drop - 0.06), (0.07, -drop + 0.02), (0.03, -drop + 0.06)], colour=shade, sides=14, smooth=True)
    s.lathe([(0.06, -drop + 0.01), (0.19, -drop - 0.065), (0.25, -drop - 0.155)], colour="cream", sides=14, light=0.3)
    s.ball(0.075, (0, 0, -drop - 0.12), "lamp", 9, 6, material="Lamp")
    return _light(s, name, (0, 0, -drop - 0.26), 8, 3)


def wall_lamp(name=None):
    s = Shape().cylinder(0.06, 0.025, (0, 0, 0), "brass", 8, rot=(90, 0, 0)).tube([(0, -0.02, 0), (0, -0.12, -0.04), (0, -0.17, 0.03)], 0.012, "brass", 5)
    _shade(s, (0, -0.17, 0.05), 0.09, 0.12, "butter", bool(name), 9)
    return _light(s, name, (0, -0.2, 0.12), 6, 2.4)


def fireplace(name=None, c="brick"):
    s, rng = Shape(), np.random.default_rng(3)
    for x in (-1, 1):
        for i in range(5):
            s.box((0.3 + 0.02 * (i % 2), 0.46, 0.185), (x * 0.6, 0, 0.06 + i * 0.19), mix(c, "walnut", rng.uniform(0, 0.45)), bevel=0.018, without="b")
    s.box((1.0, 0.05, 1.0), (0, 0.2, 0.05), "ink", bevel=0, without="blrd").box((1.5, 0.46, 0.25), (0, 0, 0.96), mix(c, "walnut", 0.15), bevel=0.02, without="b")
    for i, x in enumerate((-0.22, 0, 0.22)):
        s.prism([(-0.1, 0), (0.1, 0), (0.13, 0.24), (-0.13, 0.24)], 0.05, (x, -0.25, 0.965), mix(c, "sand", 0.3 + 0.15 * (i == 1)))
    s.box((1.8, 0.6, 0.09), (0, -0.03, 1.21), "cocoa", bevel=0.025).box((1.75, 0.8, 0.06), (0, -0.1, 0), "slate", bevel=0.02, without="d")
    s.box((1.2, 0.4, 1.4), (0, 0.03, 1.3), mix(c, "cream", 0.12), bevel=0.02, taper=(0.7, 1), without="bd")
    for i, (x, turn) in enumerate(((-0.1, 12), (0.1, -16), (0, 80))):
        s.cylinder(0.055, 0.5, (x - 0.24 * math.cos(math.radians(turn)), -0.02 - 0.24 * math.sin(math.radians(turn)), 0.12 + 0.07 * (i == 2)), "walnut", 7, rot=(0, 90, turn))
    if name:
        for x, h, tint in ((-0.14, 0.3, "pumpkin"), (0, 0.42, "amber"), (0.13, 0.27, "tomato"), (0.04, 0.25, "butter")):
            s.lathe([(0.03, 0), (0.075, h * 0.25), (0.045, h * 0.6), (0, h)], (x, -0.03 - (tint == "butter") * 0.05, 0.17), tint, 7, smooth=True, material="Glow")
        s.marker(name + "Light", (0, -0.3, 0.45), lamp="point", color="#ff9248", range=6, intensity=2.6, when="night")
    s.cylinder(0.05, 0.02, (-0.6, -0.05, 1.3), "brass", 8).cylinder(0.022, 0.15, (-0.6, -0.05, 1.32), "cream", 7, without="d")
    s.cylinder(0.05, 0.02, (0.6, -0.05, 1.3), "brass", 8).cylinder(0.022, 0.1, (0.6, -0.05, 1.32), "cream", 7, without="d")
    for x in (-0.62, 0.62):
        s.collide((0.34, 0.5, 1.2), (x, 0, 0.6))
    return s.collide((1.7, 0.55, 0.35), (0, 0, 1.12)).collide((1.2, 0.4, 1.4), (0, 0.03, 2.0)).collide((1.0, 0.1, 1), (0, 0.2, 0.5))


def television(c="walnut", stand=True):
    """A bulging old set on legs, its aerial askew. The marker of its screen is left to the level."""
    s, z = Shape(), 0.5 if stand else 0.0
    if stand:
        s.box((0.95, 0.5, 0.04), (0, 0, 0.44), "oak", bevel=0.012)
        for x in (-1, 1):
            for y in (-1, 1):
                s.cylinder(0.018, 0.45, (x * 0.42, y * 0.2, 0), "brass", 5, top=0.03, rot=(y * 8, -x * 8, 0), without="du")
    s.box((0.86, 0.42, 0.6), (0, 0, z - 0.02), c, bevel=0.05)
    s.box((0.5, 0.2, 0.4), (0, 0.26, z + 0.06), darker(c, 0.4), bevel=0.05, taper=0.8)
    s.box((0.6, 0.03, 0.48), (-0.09, -0.2, z + 0.04), "cream", bevel=0.014)
    s.box((0.52, 0.035, 0.4), (-0.09, -0.212, z + 0.08), "screen", bevel=0.016, material="Glow")
    for i in range(2):
        s.cylinder(0.035, 0.025, (0.32, -0.205, z + 0.42 - i * 0.12), "cream", 8, rot=(90, 0, 0))
    for i in range(4):
        s.box((0.1, 0.012, 0.012), (0.32, -0.212, z + 0.08 + i * 0.03), "ink", bevel=0, without="b", light=0.2)
    s.tube([(0, 0.05, z + 0.57), (-0.2, 0.05, z + 0.95)], 0.007, "steel", 4).tube([(0, 0.05, z + 0.57), (0.28, 0.02, z + 0.86)], 0.007, "steel", 4)
    s.ball(0.02, (-0.2, 0.05, z + 0.95), "tomato", 5, 4).ball(0.02, (0.28, 0.02, z + 0.86), "tomato", 5, 4).ball(0.05, (0, 0.05, z + 0.57), c, 7, 4)
    return s.collide((0.9, 0.5, z + 0.58))


def radio(c="tomato"):
    s = Shape().box((0.4, 0.16, 0.25), (0, 0, 0.015), c, bevel=0.035).box((0.2, 0.02, 0.17), (-0.07, -0.078, 0.05), "cream", bevel=0.008)
    for i in range(5):
        s.box((0.17, 0.008, 0.012), (-0.07, -0.09, 0.065 + i * 0.03), darker(c, 0.5), bevel=0, without="b", light=0.2)
    for z in (0.09, 0.19):
        s.cylinder(0.028, 0.02, (0.12, -0.08, z), "gold", 8, rot=(90, 0, 0))
    return s.tube([(0.16, 0.04, 0.25), (0.27, 0.04, 0.55)], 0.005, "steel", 4)


def gramophone():
    s = Shape().box((0.36, 0.36, 0.16), colour="walnut", bevel=0.02).cylinder(0.15, 0.015, (0, 0, 0.165), "ink", 14).cylinder(0.05, 0.004, (0, 0, 0.18), "tomato", 8)
    s.tube([(0.13, 0.13, 0.16), (0.14, 0.15, 0.34), (0.06, 0.08, 0.44)], [0.018, 0.02, 0.03], "brass", 7)
    s.lathe([(0.03, 0), (0.05, 0.12), (0.12, 0.24), (0.23, 0.3)], (0.06, 0.08, 0.43), "gold", 10, rot=(58, 0, -30), smooth=True)
    s.lathe([(0.225, 0.297), (0.11, 0.235), (0.03, 0.1), (0, 0.08)], (0.06, 0.08, 0.43), "copper", 10, rot=(58, 0, -30), smooth=True)
    return s.tube([(0.18, -0.05, 0.09), (0.24, -0.05, 0.09), (0.24, -0.05, 0.03)], 0.008, "brass", 5)


def grandfather_clock(c="walnut"):
    s = Shape().box((0.56, 0.36, 0.5), colour=c, bevel=0.02).box((0.4, 0.28, 1.0), (0, 0, 0.48), mix(c, "oak", 0.3), bevel=0.015)
    s.box((0.54, 0.36, 0.55), (0, 0, 1.45), c, bevel=0.03).prism([(-0.3, 0), (0.3, 0), (0.18, 0.12), (0, 0.2), (-0.18, 0.12)], 0.34, (0, -0.19, 1.99), darker(c, 0.2))
    s.box((0.26, 0.02, 0.78), (0, -0.145, 0.58), "ink", bevel=0.006).tube([(0, -0.16, 1.3), (0.05, -0.16, 0.78)], 0.007, "brass", 4)
    s.cylinder(0.065, 0.02, (0.055, -0.155, 0.75), "gold", 10, rot=(90, 0, 0), bevel=0.005)
    _dial(s, (0, -0.185, 1.73), 0.2)
    for x in (-0.22, 0.22):
        s.ball(0.045, (x, -0.1, 2.05), "brass", 6, 4)
    return s.collide((0.56, 0.38, 2.15))


def _dial(s, at, r):
    x, y, z = at
    s.cylinder(r * 1.1, 0.02, (x, y + 0.005, z), "brass", 16, rot=(90, 0, 0)).cylinder(r, 0.022, (x, y, z), "cream", 16, rot=(90, 0, 0), without="d")
    for i in range(12):
        a = i * math.tau / 12
        k = 0.03 if i % 3 else 0.05
        s.box((0.012, 0.004, k), (x + math.sin(a) * (r - 0.055), y - 0.024, z + math.cos(a) * (r - 0.055)), "ink", bevel=0, rot=(0, i * 30, 0), without="b", light=0.1)
    for turn, k in ((-62, 0.55), (54, 0.78)):
        s.box((0.016, 0.006, r * k), (x, y - 0.026, z), "ink", bevel=0, rot=(0, turn, 0), without="b", light=0.1)
    return s.ball(0.016, (x, y - 0.028, z), "brass", 5, 4, light=0.1)


def wall_clock(c="tomato"):
    s = Shape().cylinder(0.2, 0.06, (0, 0, 0), c, 16, rot=(90, 0, 0), bevel=0.015)
    return _dial(s, (0, -0.052, 0), 0.155)


def mirror(h=1.6, c="brass"):
    """A tall looking-glass on a stand. It shows a painted sky."""
    s, w = Shape(), h * 0.36
    s.box((w + 0.1, 0.05, h), (0, 0, 0.12), c, bevel=0.03, rot=(-7, 0, 0)).box((w, 0.02, h - 0.12), (0, -0.024, 0.18), mix("sky", "white", 0.35), bevel=0.008, rot=(-7, 0, 0))
    for x, k in ((-0.1, 0.5), (0.08, 0.35)):
        s.box((0.035, 0.004, h * k), (x, -0.002, h * 0.38), "white", bevel=0, rot=(-7, 26, 0), without="b", light=0.3)
    for x in (-1, 1):
        s.tube([(x * (w / 2 + 0.08), -0.22, 0.015), (x * (w / 2 + 0.08), 0.03, 0.12), (x * (w / 2 + 0.08), 0.22, 0.015)], 0.022, darker(c, 0.2), 5)
        s.cylinder(0.02, h * 0.62, (x * (w / 2 + 0.08), 0.03, 0.1), darker(c, 0.2), 6, without="d").ball(0.035, (x * (w / 2 + 0.08), 0.03, h * 0.62 + 0.12), c, 6, 4)
    return s.collide((w + 0.2, 0.3, h + 0.1))


def coat_rack():
    s = Shape().cylinder(0.03, 1.75, colour="oak", sides=7, top=0.024)
    for i in range(4):
        a = i * math.tau / 4 + 0.4
        c, d = math.cos(a), math.sin(a)
        s.tube([(0, 0, 0.22), (c * 0.17, d * 0.17, 0.09), (c * 0.25, d * 0.25, 0.012)], [0.022, 0.02, 0.016], "cocoa", 5)
        s.tube([(0, 0, 1.55), (c * 0.13, d * 0.13, 1.6), (c * 0.17, d * 0.17, 1.72)], 0.014, "cocoa", 5)
    s.lathe([(0, 0), (0.17, 0), (0.18, 0.015), (0.1, 0.03), (0.095, 0.12), (0, 0.14)], (0.02, 0.01, 1.72), "moss", 10, rot=(12, 9, 0))
    s.box((0.34, 0.16, 0.95), (0.14, -0.06, 0.62), "mauve", bevel=0.06, taper=(0.45, 0.7), rot=(0, 0, 20))
    s.box((0.1, 0.07, 0.85), (-0.16, 0.04, 0.75), "sun", bevel=0.02, taper=0.8, rot=(0, 0, 30))
    return s.collide((0.4, 0.4, 1.8))


def umbrella_stand():
    s = Shape().lathe([(0, 0), (0.11, 0), (0.13, 0.42), (0.145, 0.45), (0.12, 0.45), (0.1, 0.05), (0, 0.05)], colour="sea", sides=10)
    for x, y, c, lean in ((-0.03, 0.02, "tomato", -7), (0.04, -0.02, "navy", 9)):
        s.lathe([(0.01, 0.08), (0.045, 0.55), (0.012, 0.62), (0.012, 0.72)], (x, y, 0), c, 7, rot=(0, lean, 0))
        k = math.radians(lean)
        top = np.array([x + math.sin(k) * 0.72, y, math.cos(k) * 0.72])
        s.tube([top, top + (0, 0, 0.05), top + (0.035, 0, 0.08), top + (0.07, 0, 0.05)], 0.012, "walnut", 5)
    return s.collide((0.26, 0.26, 0.6))


def piano():
    s, c = Shape(), "walnut"
    s.box((1.45, 0.34, 1.2), (0, 0.14, 0), c, bevel=0.02).box((1.5, 0.4, 0.05), (0, 0.13, 1.2), darker(c, 0.25), bevel=0.015)
    s.box((1.45, 0.34, 0.12), (0, -0.18, 0.62), c, bevel=0.015)
    for x in (-0.66, 0.66):
        s.box((0.1, 0.3, 0.16), (x, -0.19, 0.7), c, bevel=0.02).cylinder(0.035, 0.62, (x, -0.28, 0), c, 7, top=0.055, without="du")
    for i in range(22):
        x = -0.588 + i * 0.056
        s.box((0.052, 0.17, 0.022), (x, -0.25, 0.74), "white", bevel=0, without="dlrb", light=0.25)
        if i % 7 not in (2, 6):
            s.box((0.028, 0.1, 0.03), (x + 0.028, -0.21, 0.755), "ink", bevel=0, without="db", light=0.2)
    s.box((1.15, 0.02, 0.4), (0, -0.035, 0.76), darker(c, 0.3), bevel=0.006).box((0.42, 0.015, 0.28), (0, -0.06, 0.83), "cream", bevel=0, rot=(-9, 0, 0), light=0.4)
    for i in range(4):
        s.box((0.36, 0.004, 0.008), (0, -0.078 + i * 0.008, 0.88 + i * 0.05), "ink", bevel=0, without="b", light=0.1)
    for i in range(3):
        s.box((0.05, 0.12, 0.02), (-0.1 + i * 0.1, -0.09, 0.05), "gold", bevel=0.006)
    return s.collide((1.5, 0.4, 1.25), (0, 0.13, 0.62)).collide((1.45, 0.4, 0.2), (0, -0.18, 0.7))


def chest(name=None, c="cocoa"):
    s, w, d, h = Shape(), 0.95, 0.55, 0.42
    for y in (-1, 1):
        s.box((w, 0.04, h), (0, y * (d / 2 - 0.02), 0.02), c, bevel=0.01)
    for x in (-1, 1):
        s.box((0.04, d - 0.06, h), (x * (w / 2 - 0.02), 0, 0.02), c, bevel=0.01)
        s.box((0.07, d + 0.03, h + 0.01), (x * w * 0.34, 0, 0.015), "iron", bevel=0.01, without="u") if not name else \
            s.box((0.07, 0.02, h), (x * w * 0.34, -d / 2 - 0.008, 0.02), "iron", bevel=0.006)
    s.box((w - 0.06, d - 0.06, 0.03), (0, 0, 0.03), darker(c, 0.4), bevel=0)
    lid, n = Shape(), 7
    a = np.linspace(0, math.pi, n)
    arc = [(-math.cos(t) * d / 2, 0.05 + math.sin(t) * 0.2) for t in a]
    outline = [(-d / 2, 0)] + [(d / 2, 0)] + arc[::-1]
    lid.prism(outline, w + 0.02, (-w / 2 - 0.01, -d / 2, 0), c, rot=(0, 0, -90), edge=mix(c, "honey", 0.35))
    for x in (-1, 1):
        lid.prism([(p * 1.025, q * 1.05) for p, q in outline], 0.07, (x * w * 0.34 - 0.035, -d / 2, 0), "iron", rot=(0, 0, -90))
    lid.box((0.13, 0.03, 0.15), (0, -d - 0.005, -0.07), "gold", bevel=0.012).box((0.02, 0.01, 0.05), (0, -d - 0.022, -0.03), "ink", bevel=0)
    if name:
        s.part(name + "Lid", lid, (0, d / 2, h + 0.03), collider="box", tag="Furniture", opens="lid")
        for size, at in (((w, 0.05, h), (0, d / 2 - 0.02, h / 2)), ((w, 0.05, h), (0, -d / 2 + 0.02, h / 2)), ((0.05, d, h), (w / 2 - 0.02, 0, h / 2)),
                         ((0.05, d, h), (-w / 2 + 0.02, 0, h / 2)), ((w, d, 0.06), (0, 0, 0.03))):
            s.collide(size, at)
    else:
        s.add(lid, (0, d / 2, h + 0.03)).collide((w, d, h + 0.25))
    return s


def curtains(w=1.6, h=2.0, c="wine"):
    """Two drawn-back curtains on a rod; the rod is at h, the folds end near the floor."""
    s = Shape().tube([(-w / 2 - 0.16, -0.08, h), (w / 2 + 0.16, -0.08, h)], 0.018, "brass", 6)
    n, fold = 12, 0.035
    for side in (-1, 1):
        s.ball(0.04, (side * (w / 2 + 0.17), -0.08, h), "brass", 7, 5)
        v, normals = [], []
        for z, wide, mid in ((h - 0.01, 0.8, 0.62), (h * 0.66, 0.6, 0.74), (h * 0.42, 0.24, 0.96), (h * 0.32, 0.36, 0.92), (0.03, 0.54, 0.84)):
            t = np.linspace(-0.5, 0.5, n * 2 + 1)
            x = side * w / 2 * mid + t * wide * w / 2
            v.append(np.column_stack([x, -0.08 + fold * np.cos(t * n * 2 * math.pi / 1.5), np.full_like(x, z)]))
            slope = fold * np.sin(t * n * 2 * math.pi / 1.5) * 22
            normals.append(np.column_stack([-slope, -np.ones_like(x), np.zeros_like(x)]))
        m = n * 2 + 1
        v, normals = np.concatenate(v), np.concatenate(normals)
        normals /= np.linalg.norm(normals, axis=1, keepdims=True)
        f = [(r * m + i, (r + 1) * m + i, (r + 1) * m + i + 1, r * m + i + 1) for r in range(4) for i in range(m - 1)]
        s.sheet(v, f, c, (0, -1, 0), normals=normals)
        s.cylinder(w * 0.075, 0.07, (side * w / 2 * 0.96, -0.08, h * 0.4), "gold", 8)
    return s


MOTIFS = ("hills", "apple", "ship", "moon", "cat", "flowers", "fish", "house", "ancestor", "abstract")


def portrait(n, h=0.8, frame="brass", columns=5, rows=2):
    """One of the level's pictures, in a heavy frame. Hangs."""
    w, x, y = h * 0.8, n % columns, n // columns
    s = Shape().box((w + 0.12, 0.04, h + 0.12), (0, -0.02, -h / 2 - 0.06), frame, bevel=0.018).box((w + 0.03, 0.02, h + 0.03), (0, -0.036, -h / 2 - 0.015), darker(frame, 0.35), bevel=0.006)
    s.polygon([(-w / 2, -0.048, -h / 2), (w / 2, -0.048, -h / 2), (w / 2, -0.048, h / 2), (-w / 2, -0.048, h / 2)], "white", "Picture")
    s.patches[-1].picture = np.array([(x, y + 1), (x + 1, y + 1), (x + 1, y), (x, y)]) / (columns, rows)
    return s


def picture(w=0.7, h=0.5, seed=0, frame="brass"):
    s, rng, motif = Shape(), np.random.default_rng(seed), MOTIFS[seed % 10]
    s.box((w, 0.035, h), (0, -0.0175, -h / 2), frame, bevel=0.014)
    back = {"moon": "navy", "fish": "sea", "cat": "butter", "ancestor": "moss", "apple": "cream", "flowers": "lilac"}.get(motif, "sky")
    iw, ih, y = w - 0.1, h - 0.1, -0.037
    s.box((iw, 0.006, ih), (0, y + 0.003, -ih / 2), back, bevel=0, without="b")

    def flat(outline, c, at=(0, 0), z=1):
        s.polygon([(at[0] + px * iw / 2, y - 0.0015 * z - 0.001, at[1] + pz * ih / 2) for px, pz in outline], c, "Paint", 0.5)

    def disc(r, c, at=(0, 0), z=1, stretch=1.0, n=12):
        k = ih / iw
        flat([(math.cos(t) * r * k * stretch + at[0], math.sin(t) * r + at[1]) for t in np.arange(n) * math.tau / n], c, z=z)

    if motif in ("hills", "house", "ship", "moon"):
        flat([(-1, -1), (1, -1), (1, -0.3), (0.4, 0.05), (-0.3, -0.25), (-1, 0.1)], "sea" if motif == "ship" else "pine" if motif == "moon" else "grass")
        disc(0.22, "butter" if motif == "moon" else "sun", (0.55, 0.55))
    if motif == "hills":
        flat([(-1, -1), (1, -1), (1, -0.75), (0, -0.4), (-1, -0.6)], "leaf", z=2)
    elif motif == "house":
        flat([(-0.35, -0.5), (0.15, -0.5), (0.15, 0.1), (-0.35, 0.1)], "cream", z=2)
        flat([(-0.45, 0.08), (0.25, 0.08), (-0.1, 0.5)], "tomato", z=3)
    elif motif == "ship":
        flat([(-0.4, -0.35), (0.2, -0.35), (0.35, -0.1), (-0.5, -0.1)], "brick", z=2)
        flat([(-0.1, -0.05), (0.28, -0.05), (-0.1, 0.62)], "white", z=2)
    elif motif == "apple":
        disc(0.55, "gold", (0, -0.12), 1, 1.1)
        disc(0.16, "butter", (-0.12, 0.1), 2)
        flat([(0, 0.35), (0.1, 0.4), (0.32, 0.75), (0.06, 0.62)], "leaf", z=2)
    elif motif == "cat":
        disc(0.5, "ink", (0, -0.25)), disc(0.13, "apple", (-0.13, -0.12), 2), disc(0.13, "apple", (0.13, -0.12), 2)
        flat([(-0.32, -0.05), (-0.1, 0.18), (-0.3, 0.5)], "ink"), flat([(0.1, 0.18), (0.32, -0.05), (0.3, 0.5)], "ink")
    elif motif == "fish":
        disc(0.36, "pumpkin", (0.08, 0), 1, 1.5), flat([(-0.25, 0), (-0.62, -0.4), (-0.62, 0.4)][::-1], "coral", z=2), disc(0.07, "white", (0.32, 0.08), 2)
    elif motif == "ancestor":
        flat([(-0.62, -1), (0.62, -1), (0.5, -0.5), (0.2, -0.3), (-0.2, -0.3), (-0.5, -0.5)], "wine")
        disc(0.42, "rose", (0, 0.05), 2, 0.85)
        for side in (-1, 1):
            flat([(0, 0.12), (side * 0.12, 0.14), (side * 0.36, 0.68), (side * 0.1, 0.36)][::side], "white", z=3)
            disc(0.05, "ink", (side * 0.08, 0.05), 3)
    elif motif == "flowers":
        for i in range(5):
            disc(0.17, ("tomato", "sun", "white", "coral", "amber")[i], (-0.5 + i * 0.25, 0.2 + 0.2 * (i % 2)), 2, n=7)
        flat([(-0.25, -0.9), (0.25, -0.9), (0.36, -0.1), (-0.36, -0.1)], "teal", z=1)
    elif motif == "abstract":
        for i in range(5):
            disc(rng.uniform(0.12, 0.4), ("tomato", "sun", "ink", "teal", "white")[i], rng.uniform(-0.5, 0.5, 2), i + 1, n=int(rng.integers(3, 9)))
    return s
