"""Garage, attic, nursery and study. Same habits as `furniture`.

    workbench(w=1.8)   tool_wall(w=1.4) hangs   barrel(c="oak")   metal_shelf(w=1.2, seed=0)   boxes(seed=0)  a pile
    stepladder(h=1.7)   ladder(h=3.2)  leans to +y   paint_cans()   tyres()   vice()  on a bench   ironing_board()   sewing_table()
    telescope(c="brass")   easel(seed=0)   mannequin()   rocking_horse()   crib(c="white")   doll_house()   toy_train()   hobby_blocks()
    trophy_case()   vending_machine(c="tomato")   filing_cabinet()   birdcage()   fish_tank()   vacuum_cleaner()   broom()   trunk_pile()
    sink() and basin() are the kitchen's and bathroom's under short names; plant() is a pot plant.
"""
import math

import numpy as np

from .furniture_rooms import sink_counter as sink, washbasin as basin  # noqa: F401
from .palette import darker, mix
from .plants import pot_plant as plant  # noqa: F401
from .shape import Shape


def vice(c="denim"):
    s = Shape().cylinder(0.06, 0.04, colour=c, sides=8, bevel=0.01).box((0.07, 0.12, 0.1), (0, 0.01, 0.04), c, bevel=0.015).box((0.12, 0.035, 0.07), (0, -0.04, 0.1), "steel", bevel=0.006)
    return s.box((0.12, 0.035, 0.09), (0, -0.12, 0.08), c, bevel=0.01).cylinder(0.012, 0.14, (0, -0.04, 0.1), "steel", 6, rot=(90, 0, 0)).tube([(-0.06, -0.175, 0.1), (0.06, -0.175, 0.1)], 0.006, "steel", 5)


def workbench(w=1.8):
    s = Shape().box((w, 0.68, 0.08), (0, 0, 0.82), "honey", bevel=0.015).box((w - 0.2, 0.5, 0.04), (0, 0, 0.22), "oak", bevel=0.01)
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.1, 0.1, 0.82), (x * (w / 2 - 0.1), y * 0.26, 0), "cocoa", bevel=0.012, without="u")
    s.add(vice(), (-w * 0.36, -0.26, 0.9)).box((0.3, 0.2, 0.16), (w * 0.3, 0.12, 0.9), "tomato", bevel=0.02).tube([(w * 0.3 - 0.1, 0.12, 1.05), (w * 0.3 - 0.08, 0.12, 1.12), (w * 0.3 + 0.08, 0.12, 1.12), (w * 0.3 + 0.1, 0.12, 1.05)], 0.01, "ink", 5)
    s.cylinder(0.014, 0.22, (-0.05, -0.1, 0.915), "honey", 6, rot=(90, 0, 20)).box((0.1, 0.035, 0.035), (-0.02, -0.1, 0.9), "iron", bevel=0.006, rot=20)
    for i in range(5):
        s.box((0.05, 0.02, 0.004), (0.2 + 0.05 * math.sin(i * 2), -0.1 + 0.07 * math.cos(i * 3), 0.9), "butter", bevel=0, rot=i * 50, light=0.2)
    for i, c in enumerate(("steel", "sea", "sun")):
        s.cylinder(0.1, 0.2, (-0.5 + i * 0.28, 0, 0.26), c, 9, bevel=0.01)
    return s.collide((w, 0.7, 0.9))


def tool_wall(w=1.4):
    """A board of tools with one missing: its outline is painted."""
    s = Shape().box((w, 0.03, 0.8), (0, -0.015, 0), "teal", bevel=0.01)
    k = w / 6
    for i in range(5):
        x, y = (i - 2) * k, -0.045
        if i == 0:
            s.cylinder(0.016, 0.34, (x, y, 0.2), "honey", 6).box((0.14, 0.04, 0.05), (x, y, 0.54), "iron", bevel=0.008)
        elif i == 1:
            s.box((0.035, 0.015, 0.36), (x, y, 0.24), "steel", bevel=0.004).box((0.08, 0.018, 0.06), (x, y, 0.57), "steel", bevel=0.012)
        elif i == 2:
            s.box((0.014, 0.004, 0.3), (x, -0.032, 0.22), "cream", bevel=0).box((0.1, 0.004, 0.05), (x, -0.032, 0.52), "cream", bevel=0)
        elif i == 3:
            s.prism([(-0.03, 0), (0.05, 0), (0.03, 0.36), (-0.02, 0.36)], 0.006, (x, y, 0.2), "steel").box((0.1, 0.025, 0.1), (x + 0.01, y, 0.55), "tomato", bevel=0.02)
        else:
            s.cylinder(0.02, 0.13, (x, y, 0.44), "sun", 7).cylinder(0.007, 0.18, (x, y, 0.27), "steel", 5)
        s.cylinder(0.008, 0.05, (x, 0, 0.66), "brass", 5, rot=(90, 0, 0))
    return s


def barrel(c="oak"):
    s = Shape().lathe([(0, 0.02), (0.25, 0.02), (0.25, 0), (0.27, 0), (0.33, 0.4), (0.27, 0.82), (0.25, 0.82), (0.25, 0.79), (0, 0.79)], colour=c, sides=14, colours=[c, c, c, c, mix(c, "honey", 0.4), c, c, darker(c, 0.3), darker(c, 0.2)])
    for z, r in ((0.1, 0.294), (0.2, 0.312), (0.6, 0.31), (0.7, 0.293)):
        s.lathe([(r, z), (r - 0.002, z + 0.04)], colour="iron", sides=14)
    return s.collide((0.58, 0.58, 0.82))


def metal_shelf(w=1.2, seed=0):
    s, rng, h = Shape(), np.random.default_rng(seed), 1.9
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.04, 0.04, h), (x * w / 2, y * 0.2, 0), "iron", bevel=0)
    for i in range(4):
        z = 0.12 + i * 0.55
        s.box((w + 0.02, 0.46, 0.03), (0, 0, z), "steel", bevel=0.006)
        x = -w / 2 + 0.08
        while x < w / 2 - 0.2 and i < 4:
            k, c = rng.uniform(0.14, 0.32), ("honey", "tomato", "sea", "sun", "cream", "moss")[rng.integers(6)]
            if k < 0.2:
                s.cylinder(k / 2, k * 1.4, (x + k / 2, 0, z + 0.03), c, 8, bevel=0.008)
            else:
                s.box((k, 0.3, rng.uniform(0.16, 0.38) if i < 3 else 0.2), (x + k / 2, 0, z + 0.03), c, bevel=0.012, rot=rng.uniform(-6, 6))
            x += k + 0.04
    return s.collide((w + 0.04, 0.46, h))


def boxes(seed=0):
    """A pile of cardboard boxes, more or less steady."""
    from .props_items import box
    s, rng = Shape(), np.random.default_rng(seed)
    for i, (x, y, z, k) in enumerate(((-0.3, 0, 0, 0.62), (0.36, 0.05, 0, 0.55), (0.0, 0.02, 0.446, 0.5), (0.1, -0.55, 0, 0.4))):
        s.add(box(("honey", "sand", "oak")[(i + seed) % 3], k), (x, y, z), rng.uniform(-14, 14))
    return s.collide((1.2, 0.6, 0.45), (0, 0.02, 0.22)).collide((0.5, 0.45, 0.4), (0, 0.02, 0.6)).collide((0.4, 0.34, 0.3), (0.1, -0.55, 0.15))


def _rungs(s, w, h, n, c, lean):
    run = math.tan(math.radians(lean))
    for x in (-1, 1):
        s.box((0.06, 0.035, h / math.cos(math.radians(lean))), (x * w / 2, 0, 0), c, bevel=0.008, rot=(-lean, 0, 0))
    for i in range(n):
        z = h * (i + 0.7) / n
        s.box((w, 0.07, 0.03), (0, z * run, z), darker(c, 0.12), bevel=0.006)
    return s


def ladder(h=3.2):
    return _rungs(Shape(), 0.44, h, int(h / 0.3), "honey", 12).collide((0.5, 0.2, h), (0, h * 0.11, h / 2), (-12, 0, 0))


def stepladder(h=1.7):
    s = Shape().add(_rungs(Shape(), 0.46, h, 5, "sun", 14), (0, -0.42, 0))
    for x in (-1, 1):
        s.box((0.05, 0.03, h * 1.03), (x * 0.21, 0.42, 0), "iron", bevel=0, rot=(14, 0, 0))
    return s.box((0.52, 0.3, 0.05), (0, 0.02, h), "tomato", bevel=0.012).box((0.4, 0.03, 0.04), (0, 0.3, 0.5), "iron", bevel=0).collide((0.5, 0.3, h), (0, 0, h / 2)).collide((0.5, 0.9, 0.5))


def paint_cans():
    s = Shape()
    for x, y, z, c in ((0, 0, 0, "tomato"), (0.24, 0.05, 0, "sun"), (0.1, 0.2, 0, "sea"), (0.12, 0.05, 0.2, "leaf")):
        s.cylinder(0.1, 0.19, (x, y, z), "steel", 11, bevel=0.006).lathe([(0.101, 0.05), (0.101, 0.14)], (x, y, z), "cream", 11).lathe([(0.102, 0.15), (0.102, 0.18)], (x, y, z), c, 11).cylinder(0.08, 0.003, (x, y, z + 0.19), c, 11)
    return s.box((0.09, 0.02, 0.09), (0.36, -0.1, 0), "white", bevel=0.004, rot=(80, 0, 30)).tube([(0.36, -0.1, 0.02), (0.44, -0.24, 0.02)], 0.012, "tomato", 6).collide((0.4, 0.4, 0.3), (0.1, 0.08, 0.15))


def tyres():
    s = Shape()
    for i in range(4):
        s.lathe([(0.17, 0), (0.28, 0), (0.32, 0.05), (0.32, 0.13), (0.28, 0.18), (0.17, 0.18), (0.17, 0)], (0.03 * math.sin(i * 2), 0.03 * math.cos(i * 2), i * 0.18), "charcoal", 14)
    return s.collide((0.6, 0.6, 0.72))


def ironing_board():
    s = Shape().prism([(-0.6, -0.16), (0.4, -0.19), (0.68, -0.09), (0.68, 0.09), (0.4, 0.19), (-0.6, 0.16)], 0.045, (0, 0, 0.86), "sea", rot=(-90, 0, 0))
    for y, a in ((-0.08, 35), (0.08, -35)):
        s.box((0.03, 0.03, 1.02), (-math.tan(math.radians(a)) * 0.41, y, 0), "white", bevel=0, rot=(0, a, 0))
    s.prism([(-0.1, -0.06), (0.05, -0.06), (0.12, 0), (0.05, 0.06), (-0.1, 0.06)], 0.05, (0.2, 0, 0.93), "steel", rot=(-90, 0, 0)).tube([(0.1, 0, 0.93), (0.1, 0, 1.0), (0.24, 0, 1.0), (0.26, 0, 0.93)], 0.015, "tomato", 6)
    return s.collide((1.25, 0.36, 0.9))


def sewing_table():
    s = Shape().box((0.9, 0.46, 0.04), (0, 0, 0.7), "oak", bevel=0.012)
    for x in (-0.36, 0.36):
        s.tube([(x, -0.18, 0), (x, -0.05, 0.3), (x, 0.05, 0.3), (x, 0.18, 0)], 0.018, "ink", 5).tube([(x, -0.16, 0.7), (x, -0.05, 0.35), (x, 0.05, 0.35), (x, 0.16, 0.7)], 0.018, "ink", 5)
    s.box((0.42, 0.16, 0.045), (0, 0, 0.74), "ink", bevel=0.012).box((0.09, 0.1, 0.24), (0.15, 0, 0.78), "ink", bevel=0.02).box((0.34, 0.09, 0.08), (0.0, 0, 0.98), "ink", bevel=0.03).box((0.06, 0.07, 0.16), (-0.14, 0, 0.85), "ink", bevel=0.015)
    s.cylinder(0.07, 0.03, (0.21, 0, 0.98), "gold", 11, rot=(0, 90, 0)).cylinder(0.02, 0.06, (0.05, 0, 1.06), "tomato", 7).cylinder(0.13, 0.02, (0, 0.05, 0.2), "ink", 12, rot=(90, 0, 0))
    return s.box((0.5, 0.3, 0.012), (-0.3, -0.05, 0.745), "rose", bevel=0, rot=8).collide((0.9, 0.46, 1.0))


def telescope(c="brass", lift=0.0):
    """Points up and to -y; one looks into it at a height of 0.92 m, or `lift` above."""
    s = Shape()
    for i in range(3):
        a = i * math.tau / 3 + math.pi / 2
        s.tube([(0, 0, 1.05 + lift), (math.cos(a) * 0.42, math.sin(a) * 0.42, 0)], [0.03, 0.02], "cocoa", 6)
    tube = Shape().lathe([(0, 0), (0.045, 0), (0.045, 0.1), (0.06, 0.12), (0.06, 0.5), (0.08, 0.52), (0.08, 1.0), (0.095, 1.0), (0.095, 1.08), (0.075, 1.08), (0.07, 1.0), (0, 1.0)], colour=c, sides=14,
                         colours=["ink", "ink", c, c, "navy", c, "navy", c, c, c, c, "sky"])
    s.ball(0.07, (0, 0, 1.07 + lift), "iron", 8, 5).add(tube, (0, 0.4, 0.92 + lift), (58, 0, 0))
    return s.collide((0.6, 0.6, 1.1)).collide((0.2, 1.0, 0.4), (0, -0.05, 1.25 + lift))


def easel(seed=0):
    from .furniture_living import picture
    s = Shape()
    for x in (-1, 1):
        s.box((0.04, 0.03, 1.65), (x * 0.28, -0.1, 0), "honey", bevel=0.006, rot=(-8, -x * 8, 0))
    s.box((0.04, 0.03, 1.6), (0, 0.5, 0), "honey", bevel=0.006, rot=(18, 0, 0)).box((0.7, 0.09, 0.03), (0, -0.05, 0.72), "oak", bevel=0.006)
    return s.add(picture(0.62, 0.76, seed, "cream"), (0, -0.005, 1.13), (-8, 0, 0)).collide((0.7, 0.6, 1.5))


def mannequin():
    s = Shape().lathe([(0.05, 0.72), (0.16, 0.74), (0.17, 0.9), (0.12, 1.06), (0.17, 1.28), (0.18, 1.4), (0.07, 1.5), (0.05, 1.58), (0, 1.59)], colour="sand", sides=12, smooth=True).ball(0.04, (0, 0, 1.62), "cocoa", 7, 5)
    s.bend(lambda v: v * (1.15, 0.8, 1))
    s.cylinder(0.018, 0.75, colour="cocoa", sides=6)
    for i in range(3):
        a = i * math.tau / 3
        s.tube([(0, 0, 0.14), (math.cos(a) * 0.25, math.sin(a) * 0.25, 0.015)], 0.018, "cocoa", 5)
    return s.tube([(-0.12, -0.13, 1.42), (0.02, -0.16, 1.1), (0.05, -0.17, 0.82)], 0.01, "sun", 4).collide((0.4, 0.4, 1.65))


def rocking_horse():
    s = Shape().box((0.18, 0.5, 0.2), (0, 0.02, 0.42), "white", bevel=0.07).box((0.11, 0.15, 0.36), (0, -0.2, 0.52), "white", bevel=0.045, rot=(22, 0, 0)).box((0.12, 0.28, 0.14), (0, -0.38, 0.8), "white", bevel=0.05, rot=(-18, 0, 0))
    for x in (-1, 1):
        for y, a in ((-0.2, 18), (0.22, -18)):
            s.box((0.05, 0.06, 0.42), (x * 0.1, y * 1.6, 0.05), "white", bevel=0.015, rot=(-a, -x * 6, 0))
        s.tube([(x * 0.14, 0.75 * math.sin(t), 0.9 - 0.88 * math.cos(t)) for t in np.linspace(-0.75, 0.75, 7)], 0.022, "tomato", 6)
        s.ball(0.014, (x * 0.055, -0.46, 0.9), "ink", 5, 3).prism([(-0.015, 0), (0.015, 0), (0, 0.06)], 0.02, (x * 0.035, -0.26, 0.92), "white")
    for i in range(5):
        s.ball(0.05, (0, -0.2 + i * 0.035, 0.93 - i * 0.075), "sun", 6, 4)
    s.tube([(0, 0.27, 0.56), (0, 0.36, 0.52), (0, 0.4, 0.34)], [0.035, 0.04, 0.012], "sun", 6).box((0.21, 0.2, 0.03), (0, 0.02, 0.61), "teal", bevel=0.01)
    return s.cylinder(0.014, 0.3, (-0.15, -0.27, 0.78), "tomato", 6, rot=(0, 90, 0)).collide((0.34, 1.0, 0.75))


def crib(c="white"):
    s = Shape().box((0.7, 1.15, 0.05), (0, 0, 0.34), c, bevel=0.01).box((0.64, 1.08, 0.12), (0, 0, 0.39), "sky", bevel=0.04)
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.06, 0.06, 0.95), (x * 0.35, y * 0.58, 0), c, bevel=0.012).ball(0.04, (x * 0.35, y * 0.58, 0.98), "sun", 7, 4)
        s.box((0.035, 1.12, 0.045), (x * 0.35, 0, 0.86), c, bevel=0.01)
        for i in range(8):
            s.box((0.018, 0.018, 0.5), (x * 0.35, -0.46 + i * 0.131, 0.37), c, bevel=0, without="du", light=0.3)
    for y in (-1, 1):
        s.box((0.66, 0.03, 0.56), (0, y * 0.58, 0.36), c, bevel=0.012)
    return s.collide((0.74, 1.2, 0.95))


def doll_house():
    s = Shape().box((0.7, 0.34, 0.03), colour="honey", bevel=0.006).box((0.66, 0.015, 0.6), (0, 0.15, 0.03), "rose", bevel=0)
    for x in (-0.33, 0, 0.33):
        s.box((0.018, 0.3, 0.6), (x, 0, 0.03), "cream", bevel=0)
    s.box((0.66, 0.3, 0.016), (0, 0, 0.32), "honey", bevel=0).box((0.68, 0.32, 0.016), (0, 0, 0.62), "honey", bevel=0)
    for x, a in ((-1, -38), (1, 38)):
        s.box((0.5, 0.38, 0.025), (x * 0.19, 0, 0.72), "tomato", bevel=0.006, rot=(0, a, 0))
    for x, z, c in ((-0.17, 0.03, "teal"), (0.15, 0.03, "sun"), (-0.16, 0.336, "plum"), (0.17, 0.336, "sea")):
        s.box((0.13, 0.1, 0.07), (x, 0.05, z), c, bevel=0.01).box((0.05, 0.05, 0.06), (x + 0.1, -0.02, z), "honey", bevel=0.005)
    return s.box((0.05, 0.05, 0.16), (0.17, 0.05, 0.78), "brick", bevel=0.005).collide((0.72, 0.36, 0.85))


def toy_train():
    """A little engine and two trucks."""
    s = Shape()
    for i, c in enumerate(("tomato", "sun", "teal")):
        y = i * 0.23 - 0.23
        s.box((0.1, 0.18, 0.03), (0, y, 0.035), "ink", bevel=0.006)
        for x in (-1, 1):
            for k in (-0.055, 0.055):
                s.cylinder(0.032, 0.014, (x * 0.045 + (0.007 if x < 0 else -0.007), y + k, 0.034), "gold", 9, rot=(0, x * 90, 0))
        if i:
            s.box((0.1, 0.17, 0.07), (0, y, 0.062), c, bevel=0.008)
            for k in range(3):
                s.ball(0.03, (0.01 * (-1) ** k, y + (k - 1) * 0.05, 0.14), ("gold", "apple")[i - 1], 6, 4)
        else:
            s.cylinder(0.042, 0.11, (0, y + 0.02, 0.11), c, 10, rot=(90, 0, 0), bevel=0.006).box((0.1, 0.07, 0.12), (0, y + 0.055, 0.062), c, bevel=0.01).box((0.12, 0.09, 0.015), (0, y + 0.055, 0.18), "navy", bevel=0.004)
            s.cylinder(0.012, 0.06, (0, y - 0.05, 0.14), "ink", 7, top=0.022)
    return s


def hobby_blocks():
    s = Shape()
    for i, (x, y, z, c) in enumerate(((0, 0, 0, "tomato"), (0.14, 0.02, 0, "sun"), (0.06, 0.01, 0.1, "sea"), (-0.16, -0.1, 0, "leaf"), (0.2, -0.18, 0, "plum"))):
        s.box((0.1, 0.1, 0.1), (x, y, z), c, bevel=0.012, rot=i * 23).box((0.05, 0.003, 0.05), (x, y, z + 0.1), "cream", bevel=0, rot=(90, 0, i * 23))
    return s.prism([(-0.05, 0), (0.05, 0), (0, 0.08)], 0.1, (0.06, -0.04, 0.2), "pumpkin")


def trophy_case():
    s = Shape().box((0.9, 0.34, 0.5), colour="walnut", bevel=0.015).box((0.9, 0.03, 1.15), (0, 0.155, 0.5), "wine", bevel=0).box((0.96, 0.4, 0.06), (0, 0, 1.62), "walnut", bevel=0.015)
    for x in (-1, 1):
        s.box((0.04, 0.34, 1.15), (x * 0.43, 0, 0.48), "walnut", bevel=0.006)
    for row, z in enumerate((0.5, 0.88, 1.26)):
        s.box((0.84, 0.3, 0.02), (0, 0, z), "honey", bevel=0)
        for i in range(3):
            s.lathe([(0.045, 0), (0.045, 0.03), (0.012, 0.05), (0.012, 0.1), (0.055, 0.15), (0.06, 0.21), (0.045, 0.21), (0, 0.16)], ((i - 1) * 0.26, 0, z + 0.02), ("gold", "steel", "copper")[(i + row) % 3], 9)
    return s.collide((0.92, 0.36, 1.68))


def vending_machine(c="tomato"):
    s = Shape().box((0.95, 0.78, 1.85), colour=c, bevel=0.05).box((0.62, 0.03, 1.2), (-0.11, -0.385, 0.5), "ink", bevel=0.012)
    for row in range(4):
        s.box((0.58, 0.03, 0.015), (-0.11, -0.4, 0.56 + row * 0.28), "steel", bevel=0)
        for i in range(5):
            s.cylinder(0.04, 0.15, (-0.35 + i * 0.12, -0.395, 0.575 + row * 0.28), ("sun", "leaf", "sea", "pumpkin", "rose")[(i + row * 2) % 5], 7, light=0.3)
    s.box((0.78, 0.03, 0.13), (0, -0.39, 1.69), "butter", bevel=0.01, material="Glow").box((0.5, 0.03, 0.17), (-0.11, -0.385, 0.2), "ink", bevel=0.01).box((0.13, 0.03, 0.2), (0.33, -0.385, 1.2), "screen", bevel=0.006, material="Glow")
    for i in range(6):
        s.box((0.032, 0.02, 0.032), (0.295 + i % 2 * 0.06, -0.395, 0.98 + i // 2 * 0.055), "cream", bevel=0.005, light=0.2)
    return s.collide((0.95, 0.8, 1.85))


def filing_cabinet():
    s = Shape().box((0.48, 0.58, 1.25), colour="slate", bevel=0.015)
    for i in range(4):
        s.box((0.43, 0.02, 0.27), (0, -0.29, 0.05 + i * 0.3), mix("slate", "white", 0.12), bevel=0.006).box((0.14, 0.03, 0.02), (0, -0.31, 0.2 + i * 0.3), "steel", bevel=0.005).box((0.1, 0.01, 0.05), (0, -0.3, 0.245 + i * 0.3), "cream", bevel=0)
    return s.collide((0.48, 0.6, 1.25))


def birdcage():
    s = Shape().cylinder(0.2, 0.05, (0, 0, 1.1), "brass", 12, bevel=0.01).cylinder(0.02, 1.1, colour="brass", sides=6).cylinder(0.18, 0.04, colour="brass", sides=10, bevel=0.01)
    for i in range(12):
        a = i * math.tau / 12
        c, d = math.cos(a), math.sin(a)
        s.tube([(c * 0.19, d * 0.19, 1.14), (c * 0.19, d * 0.19, 1.42), (c * 0.12, d * 0.12, 1.55), (0, 0, 1.6)], 0.005, "brass", 3)
    s.tube([(-0.17, 0, 1.28), (0.17, 0, 1.28)], 0.008, "honey", 5).ball(0.05, (0, 0, 1.33), "sun", 8, 5, squash=1.2).ball(0.036, (0, -0.02, 1.4), "sun", 7, 5).lathe([(0.012, 0), (0, 0.03)], (0, -0.05, 1.4), "pumpkin", 5, rot=(90, 0, 0))
    return s.box((0.02, 0.1, 0.012), (0, 0.07, 1.3), "amber", bevel=0, rot=(30, 0, 0)).collide((0.4, 0.4, 1.6))


def fish_tank():
    s = Shape().box((0.8, 0.36, 0.72), colour="cocoa", bevel=0.015).box((0.78, 0.34, 0.05), (0, 0, 0.72), "ink", bevel=0.01).box((0.74, 0.3, 0.05), (0, 0, 0.77), "sand", bevel=0.01).box((0.76, 0.32, 0.42), (0, 0, 0.77), "sky", bevel=0, material="Glass").box((0.8, 0.36, 0.06), (0, 0, 1.19), "ink", bevel=0.01)
    for p in s.patches:
        if p.material == "Glass":
            p.alpha = 0.3
    for x, y, z, c, a in ((-0.2, 0, 1.0, "pumpkin", 0), (0.1, -0.05, 0.93, "sun", 20), (0.22, 0.05, 1.08, "tomato", 190)):
        f = Shape().ball(0.04, (0, 0, 0), c, 7, 5, squash=0.8).prism([(0.03, 0), (0.075, -0.03), (0.075, 0.03)], 0.008, (0, -0.004, 0), c)
        s.add(f, (x, y, z), a)
    for i in range(4):
        s.tube([(-0.3 + i * 0.05, 0.08, 0.8), (-0.28 + i * 0.05, 0.08, 0.9), (-0.31 + i * 0.05, 0.08, 1.0 + 0.03 * i)], 0.01, "leaf", 4)
    return s.collide((0.8, 0.36, 1.25))


def vacuum_cleaner():
    s = Shape().ball(0.19, (0, 0.1, 0.2), "tomato", 12, 7, squash=0.85).box((0.3, 0.12, 0.04), (0, -0.4, 0), "ink", bevel=0.015)
    return s.tube([(0, -0.06, 0.28), (0, -0.2, 0.55), (0.05, -0.25, 0.9), (0, -0.3, 0.75), (0, -0.4, 0.04)], 0.022, "steel", 7).cylinder(0.08, 0.03, (0.17, 0.12, 0.09), "ink", 9, rot=(0, 90, 0)).cylinder(0.08, 0.03, (-0.2, 0.12, 0.09), "ink", 9, rot=(0, 90, 0)).collide((0.4, 0.7, 0.4))


def broom():
    """Leans to +y."""
    s = Shape().cylinder(0.014, 1.15, (0, 0, 0.28), "honey", 6)
    s.lathe([(0.13, 0), (0.1, 0.14), (0.03, 0.3)], colour="butter", sides=9).lathe([(0.105, 0.12), (0.095, 0.16)], colour="tomato", sides=9)
    return Shape().add(s.bend(lambda v: v * (1, 0.5, 1)), rot=(-12, 0, 0))


def trunk_pile():
    s = Shape()
    for i, (w, h, c, turn) in enumerate(((0.85, 0.26, "walnut", 3), (0.72, 0.22, "teal", -8), (0.5, 0.18, "wine", 11))):
        z = sum((0.27, 0.23)[:i])
        s.box((w, w * 0.6, h), (0, 0, z), c, bevel=0.025, rot=turn)
        b = Shape()
        for x in (-0.3, 0.3):
            b.box((0.045, w * 0.61, h + 0.004), (x * w, 0, 0), "honey", bevel=0.006)
        b.box((0.12, 0.03, 0.03), (0, -w * 0.31, h * 0.5), "gold", bevel=0.008)
        s.add(b, (0, 0, z), turn)
    return s.collide((0.85, 0.52, 0.66))
