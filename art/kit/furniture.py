"""Furniture for bedrooms and living rooms.

Everything stands on the floor with its middle at the origin and looks to -y; what hangs has the middle of its
back at the origin (`hangs` below), so place it on the wall at the height you want. Widths, depths and heights
are metres; colours are palette names. Things with a `name` have doors, drawers or lights of their own: the name
must be unique in the level and starts the names of those parts and markers. Without a name they are closed and dark.

    bed(w=1.5, blanket="tomato", frame="oak", seed=0)            bunk_bed(a="sky", b="amber")
    wardrobe(name=None, w=1.4, c="oak", seed=0)                  parts: <name>DoorLeft, <name>DoorRight (hinge at origin)
    drawers(name=None, w=1.0, rows=3, c="honey")                 parts: <name>Drawer1.. (slide to -y)
    nightstand(name=None, c="oak")                               parts: <name>Drawer1
    bookcase(w=1.2, h=2.0, c="cocoa", seed=0)                    wall_shelf(w=1.0, seed=0)  hangs
    table(w=1.6, d=0.9, c="honey")   round_table(r=0.55, cloth=None)   coffee_table(c="cocoa")   desk(name=None, c="oak")
    chair(c="honey", seat="tomato", seed=0)   stool(c="honey")   armchair(c="teal")   sofa(w=2.0, c="coral")   rocking_chair()
    rug(w=2.2, d=1.5, a="wine", b="butter")   round_rug(r=0.9, a="teal", b="cream")
    floor_lamp(name=None, shade="butter")   table_lamp(name=None, shade="coral")  on a table
    ceiling_lamp(name=None, drop=0.7, shade="tomato")  origin at the ceiling   wall_lamp(name=None)  hangs
    fireplace(name=None, c="brick")   television(c="walnut")   radio(c="tomato")  on a table   gramophone()  on a table
    grandfather_clock(c="walnut")   wall_clock(c="tomato")  hangs   mirror(h=1.6, c="brass")   coat_rack()   umbrella_stand()
    picture(w=0.7, h=0.5, seed=0, frame="brass")  hangs; ten motifs by seed   curtains(w=1.6, h=2.0, c="wine")  hangs, top at h
    piano()   chest(name=None, c="cocoa")  part: <name>Lid
"""
import math

import numpy as np

from .palette import darker, mix
from .shape import Shape

BOOKS = ("tomato", "wine", "teal", "navy", "amber", "pine", "plum", "cream", "denim", "brick")


def legs(s, w, d, h, c="cocoa", r=0.035, splay=5):
    """Four turned legs that spread a little."""
    for x in (-1, 1):
        for y in (-1, 1):
            s.cylinder(r * 0.7, h, (x * w / 2, y * d / 2, 0), c, 6, top=r, rot=(y * splay, -x * splay, 0), without="du")
    return s


def knob(s, at, c="brass", r=0.024):
    return s.ball(r, at, c, 6, 4, light=0.2)


def books(w, seed=0, high=0.27, deep=0.18, lean=True):
    """A row of books on a board, the odd one tipsy."""
    s, rng, x = Shape(), np.random.default_rng(seed), -w / 2
    while x < w / 2 - 0.05:
        t, h = rng.uniform(0.028, 0.065), high * rng.uniform(0.68, 1)
        if rng.random() < 0.1:
            x += rng.uniform(0.06, 0.16)
            continue
        c = BOOKS[rng.integers(len(BOOKS))]
        tilt = -rng.uniform(6, 13) if lean and rng.random() < 0.12 else 0
        s.box((t, deep * rng.uniform(0.8, 1), h), (x + t / 2, 0, 0), c, bevel=0, without="db", rot=(0, tilt, 0), light=0.25)
        if t > 0.045:
            s.box((t + 0.002, 0.004, 0.02), (x + t / 2, -deep / 2, h * 0.7), "gold", bevel=0, without="dblr", rot=(0, tilt, 0), light=0.1)
        x += t + 0.004 + (0.05 if tilt else 0)
    return s


def bed(w=1.5, blanket="tomato", frame="oak", seed=0):
    s, length = Shape(), 2.05
    s.box((w + 0.1, length, 0.16), (0, 0, 0.2), frame, bevel=0.03)
    legs(s, w - 0.1, length - 0.2, 0.22, darker(frame, 0.3), 0.06, 0)
    n = 5
    for y, h, z in ((length / 2, 1.0, 0.12), (-length / 2, 0.55, 0.12)):
        arc = [(w / 2 + 0.08) * math.cos(a) for a in np.linspace(0, math.pi, n * 2)]
        top = [h * (0.8 + 0.2 * math.sin(a)) for a in np.linspace(0, math.pi, n * 2)]
        s.prism([(-w / 2 - 0.08, 0), (w / 2 + 0.08, 0), *zip(arc, top)], 0.08, (0, y - 0.04, z), frame, edge=mix(frame, "cream", 0.25))
        for x in (-1, 1):
            s.cylinder(0.05, h * 0.86 + z, (x * (w / 2 + 0.1), y, 0), darker(frame, 0.2), 8, bevel=0.01)
            s.ball(0.07, (x * (w / 2 + 0.1), y, h * 0.86 + z + 0.05), darker(frame, 0.2), 8, 5)
    s.box((w, length - 0.12, 0.2), (0, 0, 0.35), "white", bevel=0.07)
    s.box((w + 0.08, length * 0.64, 0.17), (0, -length * 0.16, 0.41), blanket, bevel=0.06, taper=0.96)
    s.box((w + 0.1, 0.24, 0.07), (0, length * 0.12, 0.55), mix(blanket, "white", 0.65), bevel=0.03)
    for i in range(3):
        s.box((w * 0.96, 0.07, 0.006), (0, -length * 0.38 + i * 0.36, 0.58), mix(blanket, "butter", 0.6), bevel=0, without="d", light=0.4)
    for i, x in enumerate((0,) if w < 1.2 else (-w / 4, w / 4)):
        s.box((min(w * 0.46, 0.68), 0.4, 0.16), (x, length * 0.35, 0.52), "cream", bevel=0.07, rot=(18, 0, (seed * 7 + i * 9) % 13 - 6))
    s.collide((w + 0.15, length, 0.58))
    s.collide((w + 0.15, 0.12, 1.05), (0, length / 2, 0.6))
    return s


def bunk_bed(a="sky", b="amber"):
    s, w, length = Shape(), 0.95, 2.0
    for z, c in ((0.25, a), (1.35, b)):
        s.box((w, length, 0.14), (0, 0, z), "honey", bevel=0.02)
        s.box((w - 0.08, length - 0.1, 0.14), (0, 0, z + 0.12), "white", bevel=0.05)
        s.box((w - 0.04, length * 0.65, 0.12), (0, -0.3, z + 0.18), c, bevel=0.05)
        s.box((0.6, 0.34, 0.13), (0, 0.72, z + 0.25), "cream", bevel=0.06, rot=(14, 0, 4))
        s.collide((w, length, 0.2), (0, 0, z + 0.17))
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.09, 0.09, 1.85), (x * w / 2, y * length / 2, 0), "oak", bevel=0.015, without="d")
    for x in (-1, 1):
        s.box((0.03, length, 0.1), (x * w / 2, 0, 1.7), "oak", bevel=0.01)
    for i in range(5):
        s.cylinder(0.02, 0.42, (-w / 2 - 0.06, -0.93 + 0.0, 0.3 + i * 0.27), "honey", 6, rot=(-90, 0, 0))
    for y in (-0.93, -0.51):
        s.box((0.05, 0.05, 1.75), (-w / 2 - 0.06, y, 0), "oak", bevel=0, without="d")
    s.collide((0.12, 0.5, 1.75), (-w / 2 - 0.06, -0.72, 0.87))
    return s


def _door(w, h, c, side):
    """A panelled leaf whose hinge edge is at x = 0; it reaches to +x for side 1."""
    s, x = Shape(), side * w / 2
    s.box((w, 0.035, h), (x, 0, 0), c, bevel=0.01)
    for z, k in ((0.08, 0.36), (0.52, 0.4)):
        s.box((w * 0.66, 0.014, h * k), (x, -0.02, h * z), mix(c, "cream", 0.22), bevel=0.006, without="b")
    return knob(s, (side * (w - 0.06), -0.045, h * 0.48))


def wardrobe(name=None, w=1.4, c="oak", seed=0):
    s, h, d, t = Shape(), 2.05, 0.62, 0.04
    dark = darker(c, 0.35)
    s.box((w + 0.1, d + 0.08, 0.12), (0, 0, 0.06), dark, bevel=0.02)
    s.box((w - 2 * t, t, h), (0, d / 2 - t, 0.15), mix(c, "ink", 0.4), bevel=0)
    for x in (-1, 1):
        s.box((t, d, h), (x * (w / 2 - t / 2), 0, 0.15), c, bevel=0.008)
        s.ball(0.07, (x * (w / 2 - 0.08), -d / 2 + 0.08, 0.05), dark, 6, 4)
        s.ball(0.07, (x * (w / 2 - 0.08), d / 2 - 0.08, 0.05), dark, 6, 4)
    s.box((w + 0.12, d + 0.1, 0.1), (0, -0.01, h + 0.13), dark, bevel=0.03)
    s.prism([(-w * 0.4, 0), (w * 0.4, 0), (w * 0.22, 0.12), (0, 0.17), (-w * 0.22, 0.12)], 0.06, (0, -d / 2 - 0.03, h + 0.22), c)
    leaf = w / 2 - t / 2 - 0.004
    for side, label in ((1, "Left"), (-1, "Right")):
        door, at = _door(leaf, h - 0.03, c, side), (-side * (w / 2 - t / 2), -d / 2 - 0.015, 0.16)
        if name:
            s.part(f"{name}Door{label}", door, at, collider="box", tag="Furniture", opens=label.lower())
        else:
            s.add(door, at)
    if name:
        s.cylinder(0.015, w - t * 2, (-w / 2 + t, 0, h - 0.15), "brass", 6, rot=(0, 90, 0), without="du")
        rng = np.random.default_rng(seed)
        for i in range(4):
            x = -w * 0.4 + i * 0.085
            s.box((0.07, 0.38, 0.75 + 0.15 * rng.random()), (x, 0, h - 1.05), BOOKS[rng.integers(10)], bevel=0.02, taper=(0.5, 0.75), light=0.4)
        for size, at in (((w, 0.05, h), (0, d / 2 - 0.02, h / 2 + 0.15)), ((0.05, d, h), (-w / 2 + 0.02, 0, h / 2 + 0.15)),
                         ((0.05, d, h), (w / 2 - 0.02, 0, h / 2 + 0.15)), ((w, d, 0.16), (0, 0, h + 0.2)),
                         ((w - 0.1, d - 0.2, h - 0.7), (0, 0.08, h / 2 + 0.5))):         # the clothes leave room for things, not for people
            s.collide(size, at)
        s.collide((w, d, 0.16), (0, 0, 0.1), area="None")
    else:
        s.collide((w, d, h + 0.28))
    return s


def _drawer(w, d, h, c, knobs=2):
    """A drawer; its front is at y = 0, the box behind it."""
    s, inside = Shape(), mix(c, "cream", 0.35)
    s.box((w, 0.03, h), (0, 0, 0), c, bevel=0.01)
    s.box((w * 0.9, d, 0.015), (0, d / 2 + 0.01, 0.02), inside, bevel=0, light=0.4)
    for x in (-1, 1):
        s.box((0.015, d, h * 0.7), (x * w * 0.45, d / 2 + 0.01, 0.02), inside, bevel=0, light=0.4)
    s.box((w * 0.9, 0.015, h * 0.7), (0, d, 0.02), inside, bevel=0, light=0.4)
    for i in range(knobs):
        knob(s, ((i - (knobs - 1) / 2) * w * 0.5, -0.035, h / 2))
    return s


def cabinet(name, w, d, h, rows, c, top=None, lift=0.1, knobs=2):
    """A case of drawers, the lowest wide open to dust."""
    s, t, dark = Shape(), 0.03, darker(c, 0.3)
    for x in (-1, 1):
        s.box((t, d, h - lift), (x * (w - t) / 2, 0, lift), c, bevel=0.006)
    s.box((w - t, t, h - lift), (0, (d - t) / 2, lift), dark, bevel=0, light=0.3)
    s.box((w - t, d - 0.02, t), (0, 0, lift), dark, bevel=0)
    s.box((w + 0.07, d + 0.06, 0.045), (0, 0, h - 0.02), top or darker(c, 0.2), bevel=0.015)
    legs(s, w - 0.12, d - 0.1, lift + 0.01, dark, 0.04, 4)
    step = (h - lift - 0.05) / rows
    for i in range(rows):
        z = lift + 0.03 + i * step
        drawer, at = _drawer(w - t * 2 - 0.012, d - 0.1, step - 0.015, mix(c, "cream", 0.12 + 0.06 * (i % 2)), knobs), (0, -d / 2 + 0.008, z)
        if name:
            s.part(f"{name}Drawer{i + 1}", drawer, at, collider="box", tag="Furniture", opens="slide")
        else:
            s.add(drawer, at)
    return s.collide((w, d, h) if not name else (w, d * 0.96, h), (0, 0 if not name else d * 0.02 + 0.01, h / 2))


def drawers(name=None, w=1.0, rows=3, c="honey"):
    return cabinet(name, w, 0.48, 0.28 + rows * 0.24, rows, c)


def nightstand(name=None, c="oak"):
    s = cabinet(name, 0.48, 0.42, 0.56, 1, c, lift=0.3, knobs=1)
    s.box((0.44, 0.38, 0.025), (0, 0, 0.12), darker(c, 0.2), bevel=0.006)
    return s.add(books(0.2, 4, 0.14, lean=False), (-0.05, 0, 0.145))


def bookcase(w=1.2, h=2.0, c="cocoa", seed=0):
    s, d, t, rng = Shape(), 0.32, 0.045, np.random.default_rng(seed)
    for x in (-1, 1):
        s.box((t, d, h), (x * (w - t) / 2, 0, 0), c, bevel=0.01)
    s.box((w - t, 0.02, h - 0.05), (0, d / 2 - 0.015, 0.03), darker(c, 0.45), bevel=0, without="bd")
    n = max(2, round(h / 0.4))
    for i in range(n + 1):
        z = 0.07 + i * (h - 0.12) / n
        s.box((w - t, d - 0.02, 0.035), (0, 0, z), mix(c, "honey", 0.25), bevel=0.006)
        if i == n:
            continue
        free, y = w - 2 * t - 0.02, -0.02
        if rng.random() < 0.3:
            thing = Shape().lathe([(0.03, 0), (0.07, 0.05), (0.06, 0.13), (0.025, 0.17), (0.04, 0.2)], colour=BOOKS[i], sides=8, light=0.3)
            s.add(thing, (free / 2 - 0.09, y, z + 0.035))
            free -= 0.24
            s.add(books(free, seed * 9 + i, min(0.27, h / n - 0.07)), (-0.12, y, z + 0.035))
        else:
            s.add(books(free, seed * 9 + i, min(0.27, h / n - 0.07)), (0, y, z + 0.035))
    s.box((w + 0.08, d + 0.06, 0.06), (0, 0, h), c, bevel=0.02)
    return s.collide((w, d, h + 0.05))


def wall_shelf(w=1.0, seed=0):
    s = Shape()
    s.box((w, 0.24, 0.035), (0, -0.12, 0), "honey", bevel=0.01)
    for x in (-1, 1):
        s.prism([(-0.015, -0.16), (0.015, -0.16), (0.015, 0), (-0.015, 0)], 0.18, (x * w * 0.36, -0.18, 0), "cocoa")
    s.add(books(w * 0.62, seed + 20, 0.24), (-w * 0.13, -0.12, 0.035))
    s.cylinder(0.05, 0.09, (w * 0.36, -0.12, 0.035), "coral", 8, top=0.065, without="d")
    s.ball(0.085, (w * 0.36, -0.12, 0.19), "leaf", 7, 5, lumps=0.3, seed=seed)
    return s.collide((w, 0.24, 0.3), (0, -0.12, 0.1))


def table(w=1.6, d=0.9, c="honey"):
    s, h = Shape(), 0.76
    for i in range(4):
        s.box((w, d / 4 - 0.004, 0.05), (0, -d * 0.375 + i * d / 4, h - 0.05), mix(c, "oak", (i * 3 % 4) / 5), bevel=0.012)
    s.box((w - 0.2, d - 0.18, 0.09), (0, 0, h - 0.14), darker(c, 0.35), bevel=0.01, without="u")
    legs(s, w - 0.2, d - 0.18, h - 0.08, darker(c, 0.2), 0.052, 4)
    return s.collide((w, d, 0.12), (0, 0, h - 0.06)).collide((w * 0.86, d * 0.1, h), (0, 0, h / 2))


def round_table(r=0.55, cloth=None):
    s, h = Shape(), 0.74
    s.cylinder(r, 0.045, (0, 0, h - 0.045), "honey", 18, bevel=0.015)
    s.lathe([(0.1, 0.1), (0.05, 0.2), (0.075, 0.36), (0.045, 0.5), (0.12, h - 0.04)], colour="cocoa", sides=9, smooth=True)
    for i in range(3):
        a = i * math.tau / 3 + 0.5
        s.tube([(0, 0, 0.16), (math.cos(a) * 0.18, math.sin(a) * 0.18, 0.14), (math.cos(a) * 0.36, math.sin(a) * 0.36, 0.025)], [0.05, 0.04, 0.03], "cocoa", 6)
    if cloth:
        s.cylinder(r + 0.02, 0.012, (0, 0, h), cloth, 18, without="d")
        n = 36
        a = np.arange(n + 1) * math.tau / n
        drop = np.where(np.arange(n + 1) % 4 == 0, 0.24, np.where(np.arange(n + 1) % 2 == 0, 0.15, 0.2))
        ring = np.column_stack([np.cos(a), np.sin(a)])
        wavy = r + 0.03 + 0.018 * np.cos(np.arange(n + 1) * math.pi / 2)
        v = np.concatenate([np.column_stack([ring * (r + 0.02), np.full(n + 1, h + 0.012)]), np.column_stack([ring * wavy[:, None], h - drop])])
        s.sheet(v, [(i, n + 1 + i, n + 2 + i, i + 1) for i in range(n)], mix(cloth, "white", 0.1), (0, 0, 1),
                normals=np.column_stack([np.tile(ring, (2, 1)), np.full(2 * n + 2, 0.25)]))
    return s.collide((r * 1.8, r * 1.8, 0.1), (0, 0, h - 0.05)).collide((0.3, 0.3, h))


def coffee_table(c="cocoa"):
    s = Shape()
    s.box((1.1, 0.6, 0.05), (0, 0, 0.38), c, bevel=0.02)
    s.box((0.9, 0.44, 0.025), (0, 0, 0.16), mix(c, "honey", 0.4), bevel=0.008)
    legs(s, 0.92, 0.44, 0.38, darker(c, 0.2), 0.04, 6)
    s.box((0.26, 0.2, 0.025), (-0.25, 0.05, 0.43), "teal", rot=14, bevel=0.004, light=0.3)
    s.box((0.24, 0.18, 0.02), (-0.24, 0.05, 0.455), "amber", rot=-8, bevel=0.004, light=0.3)
    return s.collide((1.1, 0.6, 0.43))


def desk(name=None, c="oak"):
    s = Shape()
    s.box((1.4, 0.68, 0.05), (0, 0, 0.72), c, bevel=0.015)
    s.add(cabinet(name, 0.42, 0.58, 0.72, 3, c, lift=0.05, knobs=1), (0.45, 0, 0))
    for y in (-0.27, 0.27):
        s.cylinder(0.03, 0.72, (-0.62, y, 0), darker(c, 0.25), 6, top=0.04, without="du")
    s.box((1.0, 0.025, 0.4), (-0.15, 0.3, 0.32), darker(c, 0.2), bevel=0)
    s.box((0.3, 0.22, 0.012), (-0.25, -0.1, 0.77), "white", rot=9, bevel=0, light=0.3)
    s.cylinder(0.035, 0.1, (0.1, 0.18, 0.77), "tomato", 7, without="d")
    for i, pen in enumerate(("sun", "navy", "leaf")):
        s.cylinder(0.007, 0.16, (0.09 + i * 0.012, 0.18, 0.79), pen, 4, rot=(i * 9 - 8, i * 12 - 9, 0), without="d", light=0.2)
    return s.collide((1.4, 0.68, 0.1), (0, 0, 0.72)).collide((0.06, 0.6, 0.7), (-0.62, 0, 0.35))


def chair(c="honey", seat="tomato", seed=0):
    s, lean = Shape(), 8 + seed % 3 * 2
    s.box((0.44, 0.42, 0.045), (0, 0, 0.43), c, bevel=0.018, taper=0.94)
    if seat:
        s.box((0.38, 0.36, 0.05), (0, 0, 0.465), seat, bevel=0.022)
    legs(s, 0.36, 0.34, 0.44, darker(c, 0.15), 0.03, 6)
    for x in (-1, 1):
        s.cylinder(0.022, 0.56, (x * 0.18, 0.18, 0.45), darker(c, 0.1), 6, rot=(-lean, x * 3, 0), without="d")
    for i, z in enumerate((0.64, 0.84)):
        s.box((0.42 + i * 0.03, 0.03, 0.1 + i * 0.03), (0, 0.185 + (z - 0.45) * math.tan(math.radians(lean)), z), c, bevel=0.012, rot=(-lean, 0, (seed * 5 % 7 - 3) * 0.6))
    return s.collide((0.42, 0.42, 0.48)).collide((0.42, 0.08, 0.52), (0, 0.22, 0.72))


def stool(c="honey"):
    s = Shape().cylinder(0.19, 0.055, (0, 0, 0.47), c, 12, bevel=0.018)
    for i in range(3):
        a = math.tau * i / 3 + 0.4
        s.tube([(math.cos(a) * 0.1, math.sin(a) * 0.1, 0.48), (math.cos(a) * 0.2, math.sin(a) * 0.2, 0)], [0.03, 0.022], darker(c, 0.25), 6)
    return s.collide((0.34, 0.34, 0.52))


from .furniture_living import (armchair, ceiling_lamp, chest, coat_rack, curtains, fireplace, floor_lamp,  # noqa: E402,F401
                               gramophone, grandfather_clock, mirror, piano, picture, radio, rocking_chair, round_rug, rug,
                               portrait, sofa, table_lamp, television, umbrella_stand, wall_clock, wall_lamp)
