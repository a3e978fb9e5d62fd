"""Kitchen and bathroom. Same habits as `furniture`: floor at z = 0, front to -y, a `name` gives moving parts.

    counter(name=None, w=0.9, c="mint", doors=2)     parts: <name>DoorLeft, <name>DoorRight   all counters are 0.9 high
    sink_counter(name=None, w=1.2, c="mint")         stove(name=None, c="cream")  part: <name>Door (hinge below)
    fridge(name=None, c="sea")  part: <name>Door     wall_cupboard(name=None, w=0.9, c="mint")  hangs, origin low back middle
    hood(c="cream") hangs     corner_bench(c="honey")     spice_rack()  hangs     pot_rail(w=0.9)  hangs
    bathtub(c="white", water=False)  toilet(c="white")  washbasin(c="white")  washing_machine()  towel_rail(c="coral") hangs
    bathroom_cabinet() hangs   shower(c="sky")   boiler()   laundry_basket()   bath_mat(c="teal")   scales()
"""
import math

import numpy as np

from .furniture import knob
from .palette import darker, mix
from .shape import Shape

TOP = 0.9


def _leaf(w, h, c, side):
    """A cupboard door whose hinge is at x = 0; it reaches to +x for side 1."""
    s = Shape().box((w, 0.03, h), (side * w / 2, 0, 0), c, bevel=0.01)
    s.box((w * 0.7, 0.012, h * 0.74), (side * w / 2, -0.018, h * 0.13), mix(c, "white", 0.25), bevel=0.006, without="b")
    return knob(s, (side * (w - 0.06), -0.04, h * 0.78))


def _doors(s, name, w, h, c, doors, y, z):
    leaf = w / doors - 0.01
    for side, label in ((1, "Left"), (-1, "Right"))[:doors]:
        door, at = _leaf(leaf, h, c, side), (-side * (w / 2 - 0.005), y, z)
        if name:
            s.part(f"{name}Door{label}", door, at, collider="box", tag="Furniture", opens=label.lower())
        else:
            s.add(door, at)


def _case(s, w, d, h, z, c, shelf=True):
    """An open box."""
    t = 0.025
    for x in (-1, 1):
        s.box((t, d, h), (x * (w - t) / 2, 0, z), c, bevel=0)
    s.box((w - 2 * t, t, h), (0, (d - t) / 2, z), darker(c, 0.35), bevel=0)
    s.box((w - 2 * t, d - t, t), (0, 0, z), darker(c, 0.25), bevel=0)
    if shelf:
        s.box((w - 2 * t, d * 0.85, t), (0, 0.03, z + h * 0.48), darker(c, 0.15), bevel=0)


def counter(name=None, w=0.9, c="mint", doors=2, top="honey"):
    s, d = Shape(), 0.6
    s.box((w, d - 0.08, 0.1), (0, 0.02, 0), "charcoal", bevel=0)
    _case(s, w, d - 0.04, TOP - 0.15, 0.1, c)
    _doors(s, name, w, TOP - 0.17, c, doors, -d / 2 + 0.005, 0.11)
    if top:
        s.box((w + 0.01, d + 0.04, 0.05), (0, 0, TOP - 0.05), top, bevel=0.012)
    if name:
        for size, at in (((w, 0.05, TOP), (0, d / 2 - 0.04, TOP / 2)), ((0.04, d, TOP), (w / 2 - 0.02, 0, TOP / 2)), ((0.04, d, TOP), (-w / 2 + 0.02, 0, TOP / 2)),
                         ((w, d, 0.08), (0, 0, TOP - 0.04)), ((w, d, 0.12), (0, 0, 0.06))):
            s.collide(size, at)
        return s
    return s.collide((w, d, TOP))


def _tap(s, at, c="steel", reach=0.16):
    x, y, z = at
    s.tube([(x, y, z), (x, y, z + 0.2), (x, y - reach * 0.5, z + 0.25), (x, y - reach, z + 0.19)], 0.014, c, 6)
    for side, tint in ((-1, "tomato"), (1, "denim")):
        s.cylinder(0.02, 0.05, (x + side * 0.08, y, z), c, 6, without="d").ball(0.026, (x + side * 0.08, y, z + 0.06), tint, 6, 4)
    return s


def sink_counter(name=None, w=1.2, c="mint"):
    s = counter(name, w, c, 2, top=None)
    d, k = 0.64, 0.5
    for x in (-1, 1):
        s.box(((w - k) / 2 + 0.005, d, 0.05), (x * (w + k) / 4, 0, TOP - 0.05), "honey", bevel=0.01)
    for y in (-0.265, 0.255):
        s.box((k, 0.13 if y > 0 else 0.11, 0.05), (0, y, TOP - 0.05), "honey", bevel=0)
    s.box((k, 0.42, 0.02), (0, 0, TOP - 0.2), "steel", bevel=0)
    for x in (-1, 1):
        s.box((0.015, 0.4, 0.2), (x * (k / 2 - 0.005), 0, TOP - 0.19), "white", bevel=0)
    for y in (-0.205, 0.195):
        s.box((k, 0.015, 0.2), (0, y, TOP - 0.19), "white", bevel=0)
    for i, (x, tint) in enumerate(((0.06, "cream"), (0.075, "teal"), (0.09, "cream"))):
        s.cylinder(0.1, 0.012, (-0.08, 0.02, TOP - 0.17 + i * 0.014), tint, 10, top=0.115, without="d", light=0.3)
    s.cylinder(0.032, 0.13, (w * 0.36, 0.2, TOP), "apple", 8, top=0.026).cylinder(0.01, 0.05, (w * 0.36, 0.2, TOP + 0.13), "white", 5)
    return _tap(s, (0, 0.25, TOP))


def stove(name=None, c="cream"):
    s, w, d = Shape(), 0.78, 0.62
    for x in (-1, 1):
        for y in (-1, 1):
            s.cylinder(0.03, 0.1, (x * 0.33, y * 0.25, 0), "iron", 6, top=0.045, without="du")
    for x in (-1, 1):
        s.box((0.06, d, 0.6), (x * (w / 2 - 0.03), 0, 0.09), c, bevel=0.015)
    s.box((w - 0.1, 0.05, 0.6), (0, d / 2 - 0.04, 0.09), "charcoal", bevel=0).box((w - 0.06, d - 0.02, 0.08), (0, 0, 0.09), c, bevel=0.01)
    s.box((w, d, 0.2), (0, 0, 0.67), c, bevel=0.03).box((w - 0.08, d - 0.08, 0.02), (0, 0, 0.865), "charcoal", bevel=0.008)
    s.box((w, 0.06, 0.2), (0, d / 2 - 0.03, 0.84), c, bevel=0.02)
    for x in (-1, 1):
        for y, r in ((-0.13, 0.11), (0.13, 0.085)):
            s.cylinder(r, 0.02, (x * 0.18, y, 0.88), "iron", 12, bevel=0.006).cylinder(r * 0.45, 0.022, (x * 0.18, y, 0.88), "brick", 9, without="d")
    for i in range(4):
        s.cylinder(0.032, 0.04, (-0.255 + i * 0.17, -d / 2, 0.77), "tomato", 8, rot=(90, 0, 0), bevel=0.008)
    door = Shape().box((w - 0.14, 0.04, 0.48), (0, 0, 0), c, bevel=0.015).box((w - 0.32, 0.02, 0.22), (0, -0.018, 0.13), "ink", bevel=0.008)
    door.tube([(-0.24, -0.02, 0.42), (-0.24, -0.07, 0.42), (0.24, -0.07, 0.42), (0.24, -0.02, 0.42)], 0.013, "brass", 5)
    if name:
        s.part(name + "Door", door, (0, -d / 2 + 0.02, 0.17), collider="box", tag="Furniture", opens="down")
        s.box((w - 0.16, d - 0.12, 0.012), (0, 0, 0.4), "steel", bevel=0)
        for size, at in (((w, d, 0.22), (0, 0, 0.78)), ((0.06, d, 0.9), (w / 2 - 0.03, 0, 0.45)), ((0.06, d, 0.9), (-w / 2 + 0.03, 0, 0.45)), ((w, 0.06, 0.9), (0, d / 2 - 0.03, 0.45)),
                         ((w, d, 0.17), (0, 0, 0.085))):
            s.collide(size, at)
        return s
    return s.add(door, (0, -d / 2 + 0.02, 0.17)).collide((w, d, TOP))


def fridge(name=None, c="sea"):
    """A round-shouldered fridge. The freezer above stays shut, the big door opens."""
    s, w, d, h = Shape(), 0.76, 0.66, 1.75
    t = 0.07
    for x in (-1, 1):
        s.box((t, d - 0.08, 1.17), (x * (w - t) / 2, 0.04, 0.1), c, bevel=0.02)
    s.box((w - t, 0.06, 1.15), (0, d / 2 - 0.03, 0.1), "white", bevel=0).box((w - 0.04, d - 0.08, 0.1), (0, 0.04, 0.09), c, bevel=0.02)
    s.box((w, d - 0.08, 0.52), (0, 0.04, h - 0.5), c, bevel=0.07).box((w - 0.04, d - 0.1, 0.12), (0, 0.04, h - 0.57), c, bevel=0)
    for x in (-1, 1):
        s.cylinder(0.035, 0.1, (x * 0.28, -0.18, 0), "steel", 6, without="du").cylinder(0.035, 0.1, (x * 0.28, 0.24, 0), "steel", 6, without="du")
    s.box((w - 0.01, 0.07, 0.42), (0, -d / 2 + 0.04, h - 0.44), mix(c, "white", 0.08), bevel=0.035)
    s.tube([(0.27, -d / 2, h - 0.34), (0.27, -d / 2 - 0.05, h - 0.31), (0.27, -d / 2 - 0.05, h - 0.16), (0.27, -d / 2, h - 0.13)], 0.014, "white", 5)
    s.box((0.16, 0.02, 0.05), (-0.2, -d / 2 + 0.0, h - 0.16), "gold", bevel=0.008)
    door = Shape().box((w - 0.01, 0.08, 1.12), (w / 2, 0, 0), mix(c, "white", 0.08), bevel=0.035)
    door.tube([(w - 0.1, -0.03, 0.74), (w - 0.1, -0.085, 0.78), (w - 0.1, -0.085, 0.98), (w - 0.1, -0.03, 1.02)], 0.015, "white", 5)
    for x, z, tint, turn in ((0.2, 0.78, "sun", 8), (0.34, 0.66, "tomato", -12), (0.24, 0.56, "leaf", 4)):
        door.box((0.09, 0.008, 0.09), (x, -0.043, z), tint, bevel=0, rot=(0, turn, 0), without="b", light=0.2)
    at = (-w / 2 + 0.005, -d / 2 + 0.04, 0.11)
    if not name:
        return s.add(door, at).collide((w, d, h))
    for i in range(2):
        s.box((w - 2 * t, d - 0.2, 0.015), (0, 0.05, 0.5 + i * 0.36), "sky", bevel=0)
    for x, z, r, tint in ((-0.18, 0.19, 0.06, "tomato"), (-0.02, 0.19, 0.055, "apple"), (0.14, 0.19, 0.07, "pumpkin"), (0.1, 0.515, 0.05, "gold")):
        s.ball(r, (x, 0.02, z + r), tint, 8, 5)
    s.cylinder(0.045, 0.2, (-0.16, 0.05, 0.515), "white", 8, top=0.03).box((0.2, 0.16, 0.1), (-0.05, 0.06, 0.875), "butter", bevel=0.02).cylinder(0.05, 0.14, (0.18, 0.05, 0.875), "coral", 8)
    s.part(name + "Door", door, at, collider="box", tag="Furniture", opens="left")
    for size, p in (((w, 0.08, h), (0, d / 2 - 0.04, h / 2)), ((t, d - 0.1, h), ((w - t) / 2, 0.05, h / 2)), ((t, d - 0.1, h), ((t - w) / 2, 0.05, h / 2)),
                    ((w, d, 0.2), (0, 0, 0.1)), ((w, d, 0.52), (0, 0, h - 0.24))):
        s.collide(size, p)
    return s


def wall_cupboard(name=None, w=0.9, c="mint"):
    s, d, h, inner = Shape(), 0.34, 0.65, Shape()
    _case(inner, w, d - 0.02, h, 0, c)
    inner.box((w, d - 0.02, 0.025), (0, 0, h - 0.025), c, bevel=0)
    for i in range(4):
        inner.cylinder(0.035, 0.09, (-w * 0.3 + i * w * 0.2, 0.03, 0.025 + (i % 2) * h * 0.48), ("tomato", "cream", "teal", "amber")[i], 7, without="d", light=0.3)
    _doors(inner, name, w, h - 0.01, c, 2, -d / 2 + 0.005, 0.005)
    s.add(inner, (0, -d / 2, 0)).box((w + 0.05, d + 0.03, 0.04), (0, -d / 2, h), darker(c, 0.2), bevel=0.012)
    if name:
        return s.collide((w, 0.04, h), (0, -0.02, h / 2)).collide((w, d, 0.04), (0, -d / 2, 0.02)).collide((w, d, 0.04), (0, -d / 2, h))
    return s.collide((w, d, h), (0, -d / 2, h / 2))


def hood(c="cream"):
    s = Shape().box((0.8, 0.5, 0.08), (0, -0.25, 0), "copper", bevel=0.02)
    s.lathe([(0.5, 0), (0.22, 0.35), (0.2, 1.0)], (0, -0.2, 0.08), c, 4, rot=45)
    return s.collide((0.8, 0.5, 0.4), (0, -0.25, 0.2))


def corner_bench(c="honey"):
    """A bench for two sides of a table; the corner is at +x, +y."""
    s = Shape()
    for x, y, w, d in ((0, 0.62, 1.7, 0.44), (0.63, -0.2, 0.44, 1.2)):
        s.box((w, d, 0.4), (x, y, 0), c, bevel=0.015).box((w - 0.04, d - 0.03, 0.07), (x, y, 0.4), "teal", bevel=0.03).collide((w, d, 0.46), (x, y, 0.23))
    s.box((1.7, 0.05, 0.5), (0, 0.83, 0.42), c, bevel=0.02).box((0.05, 1.64, 0.5), (0.84, 0.02, 0.42), c, bevel=0.02)
    return s.collide((1.7, 0.06, 0.95), (0, 0.83, 0.47)).collide((0.06, 1.64, 0.95), (0.84, 0.02, 0.47))


def spice_rack():
    s = Shape().box((0.6, 0.02, 0.2), (0, -0.01, 0), "oak", bevel=0.006).box((0.6, 0.09, 0.02), (0, -0.05, 0), "oak", bevel=0.006).box((0.6, 0.012, 0.03), (0, -0.09, 0.035), "oak", bevel=0)
    for i, c in enumerate(("tomato", "sun", "leaf", "walnut", "pumpkin", "cream")):
        s.cylinder(0.032, 0.08, (-0.24 + i * 0.096, -0.05, 0.02), c, 7, without="d", light=0.3).cylinder(0.034, 0.02, (-0.24 + i * 0.096, -0.05, 0.1), "steel", 7, light=0.2)
    return s


def pot_rail(w=0.9):
    """Pans and ladles on a rail, the rail at the origin's height."""
    s = Shape().tube([(-w / 2, 0, 0), (-w / 2, -0.07, 0), (w / 2, -0.07, 0), (w / 2, 0, 0)], 0.01, "brass", 5)
    for i in range(4):
        x, r = (i - 1.5) * w / 4.2, 0.1 - 0.015 * i
        s.tube([(x, -0.075, 0.01), (x, -0.075, -0.2)], 0.009, "walnut", 5)
        s.lathe([(0, 0), (r, 0), (r * 1.12, 0.05), (r * 1.02, 0.05), (r * 0.9, 0.012), (0, 0.012)], (x, -0.05, -0.2 - r), ("copper", "iron", "copper", "tomato")[i], 11, rot=(90, 0, 0))
    return s


def _oval(s, profile, at, c, stretch, sides=16):
    """A lathe pulled long in y."""
    part = Shape().lathe(profile, colour=c, sides=sides, smooth=False)
    return s.add(part, at, scale=(1, stretch, 1))


def bathtub(c="white", water=False):
    """A tub on lion's paws, long in y, taps at the back."""
    s = Shape()
    _oval(s, [(0.22, 0.14), (0.36, 0.24), (0.4, 0.58), (0.44, 0.61), (0.44, 0.64), (0.385, 0.64), (0.355, 0.58), (0.32, 0.26), (0.2, 0.2), (0, 0.2)], (0, 0, 0), c, 2.0)
    for x in (-1, 1):
        for y in (-1, 1):
            s.lathe([(0.02, 0), (0.055, 0.01), (0.05, 0.06), (0.03, 0.1), (0.06, 0.24)], (x * 0.24, y * 0.5, 0), "gold", 7)
    if water:
        _oval(s, [(0.36, 0.5), (0, 0.5)], (0, 0, 0), "sky", 2.0)
        s.add(_duck(), (0.08, -0.25, 0.5), 30)
        for i in range(9):
            s.ball(0.05 + 0.03 * (i % 3), (0.2 * math.sin(i * 2.1), 0.35 + 0.2 * math.cos(i * 1.3), 0.51), "white", 6, 4)
    _tap(s, (0, 0.8, 0.62), "brass", 0.14)
    return s.collide((0.84, 0.06, 0.64), (0, 0.86, 0.32)).collide((0.84, 0.06, 0.64), (0, -0.86, 0.32)).collide((0.06, 1.7, 0.64), (0.4, 0, 0.32)) \
        .collide((0.06, 1.7, 0.64), (-0.4, 0, 0.32)).collide((0.8, 1.7, 0.22), (0, 0, 0.11))


def _duck():
    s = Shape().ball(0.065, (0, 0, 0.03), "sun", 9, 6, squash=0.75).ball(0.042, (0, -0.045, 0.1), "sun", 8, 6)
    s.box((0.035, 0.04, 0.014), (0, -0.09, 0.088), "pumpkin", bevel=0.005).ball(0.025, (0, 0.06, 0.06), "sun", 6, 4)
    for x in (-1, 1):
        s.ball(0.008, (x * 0.022, -0.08, 0.112), "ink", 4, 3)
    return s


def toilet(c="white"):
    s = Shape()
    _oval(s, [(0.13, 0), (0.15, 0.03), (0.11, 0.16), (0.18, 0.34), (0.2, 0.38), (0.15, 0.38), (0.09, 0.25), (0, 0.25)], (0, -0.08, 0), c, 1.2, 12)
    _oval(s, [(0.125, 0.385), (0.205, 0.385), (0.205, 0.405), (0.125, 0.405)], (0, -0.08, 0), "honey", 1.2, 12)
    lid = Shape().cylinder(0.2, 0.025, (0, 0, 0), "honey", 12, bevel=0.008)
    s.add(lid, (0, 0.17, 0.62), (82, 0, 0), (1, 1.15, 1))
    s.box((0.2, 0.22, 0.3), (0, 0.16, 0), c, bevel=0.03).box((0.44, 0.18, 0.36), (0, 0.28, 0.42), c, bevel=0.035).box((0.47, 0.21, 0.04), (0, 0.28, 0.77), c, bevel=0.015)
    s.tube([(0.17, 0.18, 0.71), (0.17, 0.15, 0.71), (0.1, 0.15, 0.7)], 0.01, "brass", 5)
    return s.collide((0.42, 0.75, 0.42)).collide((0.46, 0.2, 0.8), (0, 0.28, 0.4))


def washbasin(c="white"):
    s = Shape().lathe([(0.12, 0), (0.1, 0.04), (0.07, 0.3), (0.1, 0.62), (0, 0.62)], (0, 0.06, 0), c, 10)
    s.lathe([(0.1, 0.6), (0.26, 0.74), (0.29, 0.82), (0.29, 0.84), (0.25, 0.84), (0.21, 0.75), (0, 0.72)], colour=c, sides=14)
    s.box((0.5, 0.16, 0.06), (0, 0.21, 0.78), c, bevel=0.02).box((0.09, 0.06, 0.03), (-0.17, 0.2, 0.84), "rose", bevel=0.012)
    return _tap(s, (0, 0.2, 0.84), reach=0.13).collide((0.56, 0.56, 0.84))


def washing_machine():
    s = Shape().box((0.62, 0.6, 0.86), colour="white", bevel=0.03).cylinder(0.22, 0.03, (0, -0.3, 0.4), "steel", 16, rot=(90, 0, 0), bevel=0.01)
    s.cylinder(0.17, 0.036, (0, -0.3, 0.4), "denim", 14, rot=(90, 0, 0), bevel=0.01).ball(0.09, (0.03, -0.31, 0.34), "tomato", 7, 5, squash=0.8)
    s.cylinder(0.045, 0.03, (0.2, -0.3, 0.74), "teal", 9, rot=(90, 0, 0), bevel=0.008).box((0.2, 0.012, 0.09), (-0.17, -0.3, 0.7), "cream", bevel=0.005)
    for i in range(3):
        s.ball(0.012, (0.02 + i * 0.035, -0.302, 0.74), ("ok", "alarm", "sun")[i], 5, 3, material="Glow" if i == 0 else "Paint")
    return s.collide((0.62, 0.62, 0.86))


def towel_rail(c="coral"):
    s = Shape().tube([(-0.32, 0, 0), (-0.32, -0.07, 0), (0.32, -0.07, 0), (0.32, 0, 0)], 0.012, "brass", 6)
    for x, w, tint, drop in ((-0.12, 0.3, c, 0.5), (0.17, 0.2, "cream", 0.36)):
        s.box((w, 0.05, drop), (x, -0.07, 0.02 - drop), tint, bevel=0.015).box((w + 0.003, 0.054, 0.035), (x, -0.07, 0.09 - drop), mix(tint, "teal", 0.6), bevel=0, without="ud")
    return s


def bathroom_cabinet():
    s = Shape().box((0.6, 0.15, 0.7), (0, -0.08, 0), "white", bevel=0.02).box((0.5, 0.02, 0.58), (0, -0.16, 0.06), mix("sky", "white", 0.4), bevel=0.008)
    for x, k in ((-0.08, 0.3), (0.04, 0.2)):
        s.box((0.03, 0.004, k), (x, -0.171, 0.2), "white", bevel=0, rot=(0, 28, 0), without="b", light=0.2)
    return s.box((0.7, 0.14, 0.025), (0, -0.08, -0.04), "honey", bevel=0.008).cylinder(0.035, 0.1, (-0.24, -0.09, -0.015), "teal", 7).tube([(-0.24, -0.09, 0.02), (-0.22, -0.09, 0.17)], 0.007, "tomato", 4)


def shower(c="sky"):
    s = Shape().box((0.95, 0.95, 0.12), colour="white", bevel=0.03).box((0.75, 0.75, 0.02), (0, 0, 0.11), "stone", bevel=0)
    s.tube([(0.3, 0.44, 0.9), (0.3, 0.44, 2.0), (0.22, 0.3, 2.1), (0.1, 0.16, 2.02)], 0.015, "brass", 6).lathe([(0.02, 0.06), (0.09, 0), (0, 0)], (0.1, 0.16, 1.95), "brass", 10)
    s.tube([(-0.47, 0.45, 2.0), (-0.47, -0.47, 2.0), (0.47, -0.47, 2.0), (0.47, 0.45, 2.0)], 0.014, "brass", 5)
    n = 13
    for i in range(n):
        s.box((0.05, 0.035, 1.8), (-0.45 + i * 0.04, -0.47 + 0.03 * (i % 2), 0.17), (c, "white")[i // 2 % 2], bevel=0.012, without="d", light=0.4)
    return s.collide((0.95, 0.95, 0.12)).collide((0.5, 0.08, 1.9), (-0.22, -0.46, 1.0))


def boiler():
    s = Shape().lathe([(0, 0.3), (0.24, 0.3), (0.28, 0.4), (0.28, 1.45), (0.22, 1.58), (0, 1.62)], colour="copper", sides=14)
    for i in range(3):
        s.lathe([(0.29, 0.45 + i * 0.45), (0.29, 0.5 + i * 0.45)], colour="brass", sides=14)
        a = i * math.tau / 3
        s.cylinder(0.03, 0.34, (0.18 * math.cos(a), 0.18 * math.sin(a), 0), "iron", 6, without="du")
    s.tube([(0, 0, 1.6), (0, 0, 1.9), (0, 0.25, 2.0), (0, 0.3, 2.6)], 0.05, "iron", 7).cylinder(0.08, 0.03, (0, -0.27, 1.15), "cream", 10, rot=(90, 0, 0)).box((0.008, 0.01, 0.05), (0, -0.302, 1.15), "tomato", bevel=0, rot=(0, 35, 0))
    s.tube([(0.26, 0, 0.5), (0.36, 0, 0.45), (0.36, 0, 0)], 0.025, "copper", 6)
    return s.collide((0.55, 0.55, 1.65))


def laundry_basket():
    s, rng = Shape(), np.random.default_rng(2)
    s.lathe([(0, 0.01), (0.17, 0.01), (0.21, 0.45), (0.225, 0.47), (0.2, 0.47), (0.16, 0.1)], colour="honey", sides=10)
    for i in range(3):
        s.lathe([(0.182 + i * 0.011, 0.1 + i * 0.12), (0.187 + i * 0.011, 0.14 + i * 0.12)], colour="oak", sides=10)
    for i, c in enumerate(("coral", "sky", "white", "plum")):
        s.ball(0.11, (rng.uniform(-0.08, 0.08), rng.uniform(-0.08, 0.08), 0.42 + i * 0.02), c, 7, 5, squash=0.7, lumps=0.25, seed=i)
    return s.collide((0.4, 0.4, 0.5))


def bath_mat(c="teal"):
    return Shape().box((0.75, 0.5, 0.025), colour=c, bevel=0.012, without="d").box((0.6, 0.36, 0.004), (0, 0, 0.024), "cream", bevel=0, without="d").box((0.52, 0.28, 0.004), (0, 0, 0.027), c, bevel=0, without="d")


def scales():
    return Shape().box((0.32, 0.3, 0.05), colour="rose", bevel=0.015).cylinder(0.06, 0.012, (0, 0.08, 0.05), "cream", 10).box((0.006, 0.05, 0.004), (0, 0.08, 0.063), "tomato", bevel=0, rot=25)
