"""Loose things that are carried and thrown. Each function gives one thing standing on z = 0, its front to -y;
`art/models/props.py` writes them as models of their own with the middle as origin. `ITEMS` there names them all.
"""
import math

import numpy as np

from .palette import darker, mix
from .plants import leaf, pumpkin as pumpkin_on
from .shape import Shape


# --- household ------------------------------------------------------------------------------------

def polished(s, material="Gloss"):
    """The same shape, its paint polished."""
    for p in s.patches:
        if p.material == "Paint":
            p.material = material
    return s


def apple(c="tomato", blush="butter", sides=20, material="Gloss"):
    """Round, with a dimple at both ends; one cheek has seen more of the sun."""
    s, r = Shape(), 0.064
    line = []
    for t in np.linspace(math.pi, 0, 13):
        x = math.sin(t) * (1 + 0.1 * math.cos(t))
        line.append((x * r if 0 < t < math.pi else 0, 0.058 + r * (0.9 * math.cos(t) - 0.42 * math.exp(-(x / 0.34) ** 2) * (t < 1.6) + 0.2 * math.exp(-(x / 0.3) ** 2) * (t > 1.6))))
    s.lathe(line, colour=c, sides=sides, smooth=True, material=material)
    pale, deep = np.array(mix(c, blush, 0.6)), np.array(darker(c, 0.45))
    for p in s.patches:
        x, y, z = p.verts.T / r
        cheek = np.clip(0.55 * (0.7 * x - 0.7 * y) + 0.4 * (z - 1.2), 0, 1)[:, None] ** 2
        p.colours = p.colours * (1 - cheek) + pale * cheek
        dimple = np.clip(1 - np.hypot(x, y) / 0.33, 0, 1)[:, None] * 0.8
        p.colours = p.colours * (1 - dimple) + deep * dimple
    s.tube([(0, 0, 0.085), (0.003, 0, 0.112), (0.014, 0, 0.138)], [0.0045, 0.004, 0.006], "cocoa", 6)
    return leaf(s, (0.004, 0, 0.112), 0.055, 0.03, 30, 200, "leaf", 0.6, "Paint")


def golden_apple():
    return apple("gold", "sun", 24, "Gold")


def box(c="honey", size=0.5):
    """A cardboard box with its flaps taped."""
    s = Shape().box((size, size * 0.8, size * 0.72), colour=c, bevel=0.012).box((0.06, size * 0.81, 0.004), (0, 0, size * 0.72 - 0.002), "cream", bevel=0, without="d")
    s.box((0.06, 0.004, 0.12), (0, -size * 0.4, size * 0.72 - 0.12), "cream", bevel=0, without="b").box((0.13, 0.004, 0.1), (size * 0.25, -size * 0.4, 0.06), "white", bevel=0, without="b")
    for i in range(3):
        s.box((0.09, 0.002, 0.008), (size * 0.25, -size * 0.403, 0.085 + i * 0.022), "ink", bevel=0, without="b")
    return s


def ball(a="tomato", b="cream"):
    """A beach ball: six stripes."""
    s = Shape().ball(0.2, (0, 0, 0.2), a, 26, 15, material="Gloss")
    p = s.patches[0]
    stripe = np.floor((np.arctan2(p.verts[p.faces[:, 0], 1], p.verts[p.faces[:, 0], 0]) + math.pi) / (math.tau / 6) + 0.05).astype(int) % 2
    return _by_face(s, stripe, (a, b)).cylinder(0.04, 0.012, (0, 0, 0.392), "sun", 10)


def _by_face(s, kind, colours):
    """Gives every face of the only patch one of some colours."""
    from .palette import colour
    p = s.patches[0]
    ids = np.maximum(p.faces, 0)
    v, n = p.verts[ids].reshape(-1, 3), p.normals[ids].reshape(-1, 3)
    p.colours = np.repeat(np.array([colour(colours[k]) for k in kind]), 4, 0)
    p.verts, p.normals = v, n
    p.faces = np.where(p.faces >= 0, np.arange(len(ids) * 4).reshape(-1, 4), -1)
    return s


def bottle(c="leaf", label="cream"):
    s = Shape().lathe([(0, 0), (0.04, 0), (0.044, 0.01), (0.044, 0.17), (0.036, 0.21), (0.017, 0.25), (0.015, 0.3), (0.019, 0.302), (0.019, 0.32), (0, 0.32)], colour=c, sides=12)
    return polished(s.lathe([(0.0455, 0.05), (0.0455, 0.14)], colour=label, sides=12).cylinder(0.013, 0.02, (0, 0, 0.315), "honey", 7))


def plate(c="white", rim="denim"):
    return Shape().lathe([(0, 0), (0.07, 0), (0.13, 0.022), (0.13, 0.027), (0.11, 0.021), (0.07, 0.008), (0, 0.008)], colour=c, sides=18, colours=[c, c, c, rim, rim, c, c])


def vase(c="teal", band="butter"):
    s = Shape().lathe([(0, 0), (0.06, 0), (0.065, 0.012), (0.105, 0.12), (0.1, 0.18), (0.05, 0.26), (0.045, 0.3), (0.065, 0.34), (0.055, 0.34), (0.035, 0.29), (0, 0.25)], colour=c, sides=14)
    return s.lathe([(0.104, 0.105), (0.108, 0.13), (0.105, 0.16)], colour=band, sides=14).lathe([(0.048, 0.265), (0.0475, 0.29)], colour=band, sides=14)


def can(c="tomato"):
    s = Shape().cylinder(0.038, 0.11, colour="steel", sides=12, bevel=0.004).lathe([(0.0388, 0.014), (0.0388, 0.096)], colour=c, sides=12)
    return polished(s.cylinder(0.02, 0.003, (0, -0.0375, 0.055), "cream", 9, rot=(90, 0, 0)).lathe([(0.006, 0), (0.012, 0.004)], (0, 0, 0.11), "iron", 7))


def cup(c="sun"):
    s = Shape().lathe([(0, 0), (0.034, 0), (0.042, 0.012), (0.044, 0.09), (0.038, 0.09), (0.036, 0.075), (0, 0.075)], colour=c, sides=12, colours=[c, c, c, c, c, "walnut", "walnut"])
    return polished(s.tube([(0.042, 0, 0.075), (0.072, 0, 0.07), (0.072, 0, 0.03), (0.04, 0, 0.022)], 0.007, c, 6))


def pan(c="iron"):
    return Shape().lathe([(0, 0), (0.11, 0), (0.135, 0.045), (0.127, 0.045), (0.104, 0.008), (0, 0.008)], colour=c, sides=14).tube([(0, -0.125, 0.035), (0, -0.2, 0.05), (0, -0.32, 0.05)], [0.01, 0.012, 0.015], "cocoa", 6)


def book(c="plum"):
    return Shape().box((0.16, 0.22, 0.045), colour=c, bevel=0.004).box((0.155, 0.212, 0.033), (0.006, 0, 0.006), "cream", bevel=0, without="l").box((0.08, 0.05, 0.002), (0, 0.04, 0.045), "gold", bevel=0, without="d")


def lamp():
    from .furniture_living import table_lamp
    return table_lamp()


def radio():
    from .furniture_living import radio as made
    return made()


def teddy():
    s, c = Shape(), "honey"
    s.ball(0.085, (0, 0, 0.1), c, 10, 7, squash=1.1).ball(0.07, (0, -0.005, 0.235), c, 10, 7).ball(0.03, (0, -0.06, 0.22), "butter", 7, 5).ball(0.011, (0, -0.088, 0.23), "ink", 5, 4)
    for x in (-1, 1):
        s.ball(0.028, (x * 0.055, 0, 0.29), c, 7, 5).ball(0.009, (x * 0.025, -0.063, 0.25), "ink", 5, 4)
        s.tube([(x * 0.06, -0.01, 0.16), (x * 0.13, -0.05, 0.12)], [0.03, 0.028], c, 7).ball(0.031, (x * 0.135, -0.052, 0.118), c, 7, 5)
        s.tube([(x * 0.045, -0.03, 0.05), (x * 0.075, -0.13, 0.035)], [0.036, 0.034], c, 7).ball(0.036, (x * 0.077, -0.135, 0.036), "butter", 7, 5)
    return s.box((0.09, 0.02, 0.035), (0, -0.065, 0.165), "tomato", bevel=0.008)


def brick():
    return Shape().box((0.24, 0.12, 0.09), colour="brick", bevel=0.01)


def boot():
    s = Shape().cylinder(0.06, 0.2, (0, 0.05, 0.03), "pine", 10, top=0.068, without="du").lathe([(0.07, 0.2), (0.073, 0.24), (0.055, 0.24), (0.05, 0.1)], (0, 0.05, 0), "leaf", 10)
    return s.box((0.12, 0.27, 0.09), (0, -0.02, 0.015), "pine", bevel=0.035).box((0.128, 0.28, 0.025), (0, -0.02, 0), "butter", bevel=0.01)


def alarm_clock():
    s = Shape().cylinder(0.07, 0.05, (0, 0.025, 0.095), "tomato", 14, rot=(90, 0, 0), bevel=0.01).cylinder(0.058, 0.006, (0, -0.024, 0.095), "cream", 14, rot=(90, 0, 0))
    for x in (-1, 1):
        s.ball(0.032, (x * 0.045, 0, 0.165), "gold", 8, 5, squash=0.8).cylinder(0.01, 0.04, (x * 0.04, 0, 0), "gold", 5, top=0.006, rot=(0, -x * 12, 0))
    return s.box((0.008, 0.004, 0.045), (0, -0.031, 0.095), "ink", bevel=0, rot=(0, 40, 0)).box((0.008, 0.004, 0.034), (0, -0.031, 0.095), "ink", bevel=0, rot=(0, -70, 0)).ball(0.014, (0, 0, 0.19), "iron", 6, 4)


# --- keys and cards --------------------------------------------------------------------------------

def key(c="gold", head="ring", size=1.0):
    """Lies flat; heads: ring, clover, crown, square."""
    s, k = Shape(), size * 0.16
    s.cylinder(k * 0.07, k * 0.95, (0, -k * 0.15, k * 0.1), c, 7, rot=(90, 0, 0)).cylinder(k * 0.105, k * 0.07, (0, -k * 0.2, k * 0.1), c, 8, rot=(90, 0, 0))
    for y, w in ((-0.98, 0.27), (-0.8, 0.2)):
        s.box((k * w, k * 0.1, k * 0.1), (k * w / 2, k * y, k * 0.05), c, bevel=k * 0.015)
    loops = {"ring": [(0, 0.14, 0.25)], "clover": [(-0.2, 0.0, 0.15), (0.2, 0.0, 0.15), (0, 0.27, 0.17)], "crown": [(0, 0.1, 0.2), (-0.22, 0.26, 0.1), (0.22, 0.26, 0.1), (0, 0.36, 0.1)]}
    if head == "square":
        s.box((k * 0.62, k * 0.5, k * 0.14), (0, k * 0.1, k * 0.03), c, bevel=k * 0.04).box((k * 0.24, k * 0.14, k * 0.15), (0, k * 0.17, k * 0.027), "ink", bevel=0)
        return polished(s, "Gold")
    for x, y, r in loops[head]:
        a = np.linspace(0, math.tau, 17)
        s.tube([(k * (x + r * math.cos(t)), k * (y + r * math.sin(t)), k * 0.1) for t in a], k * 0.07, c, 8)
    return polished(s, "Gold")


def card(c="steel", sign="white", half=0):
    """A key card; half 1 or 2 is one torn half."""
    s, w = Shape(), 0.1
    if half:
        s.prism([(-0.05, 0), (0.004, 0), (0.012, 0.025), (-0.006, 0.04), (0.006, 0.064), (-0.05, 0.064)], 0.005, (0, 0, 0), c, rot=(90, 0, 0 if half == 1 else 180))
        x = -0.03 if half == 1 else 0.03
        return polished(s.box((0.02, 0.02, 0.007), (x, -0.032 if half == 1 else 0.032, 0), "sun", bevel=0))
    s.box((w, 0.065, 0.006), colour=c, bevel=0.002).box((w, 0.012, 0.001), (0, 0.02, 0.006), "ink", bevel=0, without="d")
    s.box((0.018, 0.015, 0.002), (-0.03, -0.008, 0.0055), "gold", bevel=0, without="d")
    return polished(s.prism([(-0.014, -0.01), (0.014, -0.01), (0, 0.014)], 0.001, (0.025, -0.01, 0.007), sign, rot=(-90, 0, 0)))


def electronic_card():
    s = card("pine", "screen")
    for i in range(4):
        s.box((0.012, 0.012, 0.005), (-0.005 + i * 0.016, 0.004, 0.006), "ink", bevel=0, without="d").tube([(-0.005 + i * 0.016, 0.01, 0.007), (-0.005 + i * 0.016, 0.018, 0.007)], 0.0015, "gold", 3)
    return s.ball(0.005, (0.04, 0.022, 0.008), "ok", 5, 3, material="Glow")


def assembled_card():
    return card("sky", "sun").box((0.005, 0.067, 0.0075), (0.002, 0, -0.0005), "gold", bevel=0, rot=8)


def alien_key():
    s = Shape().lathe([(0, 0), (0.05, 0.02), (0.028, 0.07), (0, 0.1)], colour="plum", sides=6).lathe([(0.02, 0.09), (0.05, 0.16), (0, 0.24)], colour="screen", sides=6, material="Glow")
    for i in range(3):
        a = i * math.tau / 3
        s.tube([(math.cos(a) * 0.035, math.sin(a) * 0.035, 0.05), (math.cos(a) * 0.075, math.sin(a) * 0.075, 0.12), (math.cos(a) * 0.05, math.sin(a) * 0.05, 0.21)], [0.012, 0.009, 0.004], "lilac", 5)
    return s


def puzzle(kind=0):
    """One quarter of a picture tile."""
    c = ("tomato", "teal", "sun", "plum")[kind]
    s = Shape().box((0.14, 0.14, 0.025), colour=c, bevel=0.006)
    s.cylinder(0.024, 0.025, (0.088, 0, 0), c, 10, bevel=0.004).cylinder(0.024, 0.025, (0, 0.088, 0), c, 10, bevel=0.004)
    a = kind * 90
    return s.add(Shape().prism([(0, 0), (0.07, 0), (0.049, 0.049), (0, 0.07)], 0.003, (0, 0, 0), "cream", rot=(-90, 0, 0)), (0, 0, 0.028), a)


# --- tools -----------------------------------------------------------------------------------------

def nippers():
    s = Shape()
    for x in (-1, 1):
        s.tube([(x * 0.05, 0.17, 0.018), (x * 0.045, 0.09, 0.018), (x * 0.012, 0.0, 0.018)], [0.014, 0.015, 0.012], "tomato", 7)
        s.prism([(0, -0.01), (x * 0.03, 0), (x * 0.024, 0.045), (0, 0.075)][::x], 0.02, (0, 0, 0.028), "steel", rot=(90, 0, 0))
    return s.cylinder(0.016, 0.032, (0, 0, 0.004), "iron", 8, bevel=0.004)


def wrench(c="steel"):
    s = Shape().box((0.03, 0.2, 0.018), (0, 0.02, 0), c, bevel=0.006)
    for x in (-1, 1):
        s.box((0.02, 0.055, 0.022), (x * 0.025, -0.1, 0), c, bevel=0.005, rot=x * 12)
    return s.box((0.06, 0.03, 0.022), (0, -0.075, 0), c, bevel=0.006).box((0.032, 0.1, 0.02), (0, 0.08, -0.001), "tomato", bevel=0.006)


def saw():
    s = Shape().prism([(-0.04, 0), (0.05, 0), (0.03, 0.4), (-0.025, 0.4)], 0.004, (0, -0.02, 0.014), "steel", rot=(90, 0, 0))
    for i in range(13):
        s.prism([(0, 0), (0.014, 0.014), (0, 0.028)], 0.004, (0.0485 - i * 0.0015, -0.025 - i * 0.029, 0.014), "steel", rot=(90, 0, 0))
    return s.tube([(-0.03, 0.0, 0.014), (-0.035, 0.1, 0.014), (0.045, 0.11, 0.014), (0.05, 0.0, 0.014)], 0.016, "cocoa", 7, closed=True)


def crow_bar():
    return Shape().tube([(0.05, -0.33, 0.02), (0.0, -0.35, 0.02), (-0.03, -0.31, 0.02), (0, -0.25, 0.02), (0, 0.25, 0.02), (0.025, 0.32, 0.02)], [0.007, 0.014, 0.015, 0.014, 0.014, 0.009], "tomato", 7)


def shovel():
    s = Shape().cylinder(0.016, 0.75, (0, 0.45, 0.03), "honey", 7, rot=(90, 0, 0)).box((0.14, 0.03, 0.03), (0, 0.45, 0.016), "cocoa", bevel=0.01)
    return s.prism([(-0.1, 0), (0.1, 0), (0.1, 0.16), (0, 0.27), (-0.1, 0.16)], 0.012, (0, -0.27, 0.035), "iron", rot=(90, 0, 0)).box((0.03, 0.12, 0.03), (0, -0.3, 0.018), "iron", bevel=0.008)


def valve():
    s, a = Shape(), np.linspace(0, math.tau, 17)
    s.tube([(0.12 * math.cos(t), 0.12 * math.sin(t), 0.03) for t in a], 0.017, "tomato", 7).cylinder(0.035, 0.06, colour="brass", sides=9, bevel=0.008)
    for i in range(4):
        s.tube([(0, 0, 0.035), (0.115 * math.cos(i * math.pi / 2), 0.115 * math.sin(i * math.pi / 2), 0.03)], 0.011, "tomato", 6)
    return polished(s)


def bucket(inside=None):
    """inside: None, "water" or "piranha"."""
    s = Shape().lathe([(0, 0.006), (0.1, 0.006), (0.135, 0.25), (0.145, 0.255), (0.145, 0.265), (0.128, 0.265), (0.095, 0.02), (0, 0.02)], colour="steel", sides=14)
    s.lathe([(0.112, 0.075), (0.117, 0.095)], colour="iron", sides=14).lathe([(0.132, 0.205), (0.136, 0.225)], colour="iron", sides=14)
    s.tube([(-0.14, 0, 0.25), (-0.13, -0.09, 0.24), (0, -0.155, 0.2), (0.13, -0.09, 0.24), (0.14, 0, 0.25)], 0.006, "iron", 5).cylinder(0.012, 0.07, (-0.035, -0.153, 0.2), "honey", 6, rot=(0, 90, 0))
    if inside:
        s.lathe([(0.122, 0.21), (0, 0.212)], colour="sea", sides=14)
    if inside == "piranha":
        s.ball(0.055, (0.01, 0, 0.235), "brick", 9, 6, squash=0.9).prism([(0, 0), (0.04, 0), (0.02, 0.05)], 0.008, (-0.01, 0.03, 0.275), "tomato", rot=(0, 0, 20))
        for x in (-1, 1):
            s.ball(0.014, (x * 0.028 + 0.01, -0.042, 0.255), "white", 6, 4).ball(0.007, (x * 0.028 + 0.01, -0.054, 0.256), "ink", 5, 3)
        for i in range(4):
            s.prism([(0, 0), (0.012, 0), (0.006, 0.018)], 0.004, (-0.017 + i * 0.014, -0.056, 0.215), "white")
    return s


def fish_net():
    s, a = Shape().cylinder(0.013, 0.6, (0, 0.55, 0.14), "honey", 6, rot=(90, 0, 0)), np.linspace(0, math.tau, 13)
    s.tube([(0.13 * math.cos(t), -0.18 + 0.13 * math.sin(t), 0.14) for t in a], 0.008, "iron", 5)
    for i in range(8):
        t = i * math.tau / 8
        s.tube([(0.13 * math.cos(t), -0.18 + 0.13 * math.sin(t), 0.14), (0.1 * math.cos(t), -0.18 + 0.1 * math.sin(t), 0.05), (0, -0.18, 0.008)], 0.0035, "cream", 3)
    for r, z in ((0.12, 0.1), (0.1, 0.05)):
        s.tube([(r * math.cos(t), -0.18 + r * math.sin(t), z) for t in a], 0.003, "cream", 3)
    return s


def lighter():
    s = Shape().box((0.034, 0.014, 0.05), colour="brass", bevel=0.004).box((0.034, 0.014, 0.02), (-0.018, 0, 0.053), "brass", bevel=0.004, rot=(0, -60, 0))
    return polished(s.box((0.016, 0.01, 0.016), (0, 0, 0.05), "iron", bevel=0).lathe([(0.004, 0), (0.008, 0.012), (0, 0.034)], (0, 0, 0.066), "amber", 6, smooth=True, material="Glow"))


def tin(c="sky", cap="tomato", sign="white", h=0.2):
    """A flat can with a spout: lighter fluid, oil."""
    s = Shape().box((0.12, 0.06, h), colour=c, bevel=0.012).lathe([(0.018, 0), (0.01, 0.05), (0, 0.055)], (0.03, 0, h), cap, 7)
    return s.prism([(-0.03, 0), (0.03, 0), (0.04, 0.04), (0, 0.09), (-0.04, 0.04)], 0.002, (0, -0.0315, 0.05), sign)


def fuel_tank():
    s = Shape().box((0.3, 0.15, 0.34), colour="tomato", bevel=0.03).cylinder(0.03, 0.05, (0.09, 0, 0.33), "ink", 8, rot=(0, 20, 0))
    for a in (45, -45):
        s.box((0.03, 0.158, 0.26), (math.sin(math.radians(-a)) * 0.13, 0, 0.075), darker("tomato", 0.25), bevel=0.004, rot=(0, a, 0))
    return polished(s.tube([(-0.11, 0, 0.33), (-0.1, 0, 0.38), (0.0, 0, 0.38), (0.02, 0, 0.33)], 0.013, "tomato", 6))


def energy_cell():
    s = Shape()
    for z in (0, 0.2):
        s.cylinder(0.07, 0.05, (0, 0, z), "iron", 10, bevel=0.01)
    s.cylinder(0.05, 0.16, (0, 0, 0.045), "screen", 10, material="Glow", without="du")
    for i in range(3):
        s.cylinder(0.009, 0.16, (0.062 * math.cos(i * 2.1), 0.062 * math.sin(i * 2.1), 0.045), "steel", 5, without="du")
    return s.cylinder(0.03, 0.02, (0, 0, 0.25), "gold", 8)


def battery():
    return Shape().cylinder(0.03, 0.105, colour="ink", sides=12, bevel=0.004).lathe([(0.0305, 0.07), (0.0305, 0.1)], colour="gold", sides=12).cylinder(0.011, 0.012, (0, 0, 0.105), "steel", 8) \
        .prism([(-0.004, 0), (0.01, 0.022), (0.002, 0.022), (0.006, 0.042), (-0.011, 0.018), (-0.002, 0.018)], 0.002, (0, -0.0315, 0.018), "sun")


def crystal(a="#c07df0", b="#f07db8", c="#6fc0f5"):
    s = Shape()
    for radius, height, at, rot, tint in ((0.045, 0.2, (0, 0, 0), 0, a), (0.024, 0.12, (0.03, 0.01, 0), (0, 28, 10), b), (0.02, 0.09, (-0.028, -0.01, 0), (10, -30, 0), c)):
        s.lathe([(0, 0), (radius * 0.8, height * 0.12), (radius, height * 0.65), (0, height)], at, tint, 6, rot=rot, material="Gold", colours=[darker(tint, 0.45), darker(tint, 0.3), tint, mix(tint, "white", 0.5)])
    return s


def paper_roll():
    s = Shape().lathe([(0.02, 0), (0.055, 0), (0.055, 0.1), (0.02, 0.1), (0.02, 0)], colour="white", sides=16, colours=["honey", "white", "white", "honey", "cocoa"])
    return s.box((0.003, 0.09, 0.1), (0.0545, -0.04, 0), "white", bevel=0, rot=-9)


def disk():
    return polished(Shape().lathe([(0.012, 0), (0.06, 0), (0.06, 0.003), (0.022, 0.003), (0.012, 0.003), (0.012, 0)], colour="steel", sides=20, colours=["steel", "sky", "lilac", "mint", "steel", "steel"]))


def lollipop():
    s = Shape().cylinder(0.006, 0.16, colour="white", sides=5).cylinder(0.055, 0.02, (0, 0.01, 0.2), "rose", 16, rot=(90, 0, 0), bevel=0.006)
    a = np.linspace(0, 4.5 * math.pi, 28)
    return polished(s.tube([(0.0035 * t * math.cos(t), -0.012, 0.2 + 0.0035 * t * math.sin(t)) for t in a], 0.0045, "tomato", 4))


def pumpkin():
    return polished(pumpkin_on(Shape(), (0, 0, 0), 0.17, fine=3))


def parcel():
    s = Shape().box((0.28, 0.2, 0.16), colour="mauve", bevel=0.012).box((0.03, 0.205, 0.165), (0, 0, -0.0025), "screen", bevel=0, without="d").box((0.285, 0.03, 0.165), (0, 0, -0.0025), "screen", bevel=0, without="d")
    for x in (-1, 1):
        s.add(Shape().ball(0.03, (0, 0, 0), "screen", 7, 4, squash=0.5), (x * 0.035, 0, 0.175), (0, x * 25, 0), (1.4, 0.8, 1))
    return s.box((0.075, 0.003, 0.06), (-0.08, -0.101, 0.05), "white", bevel=0).box((0.075, 0.003, 0.06), (0.08, -0.101, 0.05), "white", bevel=0)


def skin_box():
    s = Shape().box((0.26, 0.26, 0.2), colour="teal", bevel=0.02).box((0.28, 0.28, 0.06), (0, 0, 0.19), "gold", bevel=0.015)
    for a in (0, 90):
        s.box((0.045, 0.285, 0.255), (0, 0, -0.001), "tomato", bevel=0.003, rot=a)
    for x in (-1, 1):
        s.add(Shape().ball(0.045, (0, 0, 0), "tomato", 8, 5, squash=0.55), (x * 0.05, 0, 0.275), (0, x * 28, 0), (1.3, 0.8, 1))
    return s


# --- potions and fun ------------------------------------------------------------------------------

def _flask(profile, brew, brim, sides=16):
    """Blown glass, filled with a brew up to the brim's place in the profile."""
    tints = [darker(brew, 0.25) if i < 2 else brew if i <= brim else mix("sky", "white", 0.35) for i in range(len(profile))]
    s = polished(Shape().lathe(profile, sides=sides, smooth=True, colours=tints))
    top, r = profile[-1][1], profile[-2][0]
    return s.lathe([(r * 0.7, top - 0.012), (r * 1.15, top - 0.006), (r * 1.15, top + 0.004), (r * 0.6, top + 0.004)], colour="white", sides=12).cylinder(r * 0.72, 0.03, (0, 0, top - 0.004), "honey", 9, bevel=0.004)


def potion(c="leaf", sign="ball"):
    """A bulb of glowing brew; sign: ball, heart, drop, star."""
    s = _flask([(0, 0), (0.036, 0.001), (0.056, 0.018), (0.066, 0.05), (0.06, 0.08), (0.042, 0.102), (0.022, 0.118), (0.018, 0.14), (0.018, 0.17), (0, 0.17)], c, 5)
    s.tube([(0.022 * math.cos(t), 0.022 * math.sin(t), 0.125) for t in np.linspace(0, math.tau, 13)], 0.004, "honey", 5)
    outlines = {"heart": [(0, -0.018), (0.018, 0.004), (0.012, 0.016), (0, 0.01), (-0.012, 0.016), (-0.018, 0.004)], "drop": [(-0.012, -0.008), (0, -0.015), (0.012, -0.008), (0, 0.018)],
                "star": [(-0.014, -0.014), (0.014, -0.014), (0.018, 0.006), (0, 0.019), (-0.018, 0.006)], "ball": [(0.014 * math.cos(t), 0.014 * math.sin(t)) for t in np.arange(12) * math.tau / 12]}
    s.prism([(x * 1.5, z * 1.5) for x, z in outlines[sign]], 0.006, (0, -0.0685, 0.052), "white", rot=(-4, 0, 0))
    for i, (a, z, r) in enumerate(((0.9, 0.062, 0.006), (-0.7, 0.078, 0.0045), (2.4, 0.055, 0.006), (3.6, 0.075, 0.005))):
        s.ball(r, (0.0595 * math.cos(a), 0.0595 * math.sin(a), z), mix(c, "white", 0.6), 6, 4)
    return s


def flask():
    return _flask([(0, 0), (0.058, 0.001), (0.064, 0.012), (0.05, 0.045), (0.034, 0.08), (0.021, 0.115), (0.018, 0.14), (0.018, 0.175), (0, 0.175)], "amber", 3)


def firecracker():
    s = Shape().cylinder(0.018, 0.12, colour="tomato", sides=9).tube([(0, 0, 0.118), (0.006, 0, 0.14), (0.02, 0, 0.15)], 0.003, "cream", 4).ball(0.007, (0.02, 0, 0.151), "sun", 5, 3, material="Glow")
    for z in (0.012, 0.092):
        s.lathe([(0.0188, z), (0.0188, z + 0.016)], colour="gold", sides=9)
    return polished(s)


def rocket(c="tomato"):
    s = Shape().lathe([(0, 0.04), (0.03, 0.04), (0.04, 0.07), (0.055, 0.16), (0.048, 0.27), (0.025, 0.34), (0, 0.37)], colour="white", sides=12, colours=["iron", "iron", "white", "white", "white", c, c], smooth=False)
    for i in range(3):
        s.add(Shape().prism([(0.035, 0.06), (0.1, 0.0), (0.1, 0.07), (0.045, 0.17)], 0.012, (0, -0.006, 0), c), rot=i * 120 + 30)
    return polished(s.cylinder(0.022, 0.012, (0, -0.05, 0.2), "sky", 9, rot=(90, 0, 0)).lathe([(0.026, 0), (0.03, 0.04)], colour="iron", sides=9))


def fireworks_box():
    s = Shape().box((0.3, 0.22, 0.16), colour="navy", bevel=0.01)
    for i, c in enumerate(("tomato", "sun", "leaf", "rose", "sky")):
        s.cylinder(0.022, 0.14, (-0.11 + i * 0.055, 0.03 * (-1) ** i, 0.13), c, 7, rot=(0, (i - 2) * 4, 0)).lathe([(0.028, 0), (0, 0.05)], (-0.11 + i * 0.055 + (i - 2) * 0.0095, 0.03 * (-1) ** i, 0.265), "cream", 7)
    for k in range(6):
        s.box((0.012, 0.004, 0.06), (0, -0.111, 0.08), "sun", bevel=0, rot=(0, k * 60, 0))
    return s


def transmitter():
    s = Shape().box((0.1, 0.04, 0.17), colour="moss", bevel=0.012).box((0.07, 0.008, 0.045), (0, -0.02, 0.1), "ok", bevel=0.003, material="Glow").tube([(0.03, 0, 0.165), (0.03, 0, 0.3)], 0.004, "steel", 4).ball(0.012, (0.03, 0, 0.3), "alarm", 6, 4, material="Glow")
    for i in range(6):
        s.box((0.016, 0.008, 0.014), (-0.022 + i % 3 * 0.022, -0.02, 0.03 + i // 3 * 0.026), "cream", bevel=0.003)
    return s


def scarecrow_head():
    s = Shape().ball(0.13, (0, 0, 0.14), "sand", 11, 8, lumps=0.06).lathe([(0.1, 0.23), (0.2, 0.225), (0.205, 0.237), (0.12, 0.25), (0.095, 0.36), (0, 0.39)], colour="honey", sides=12).lathe([(0.124, 0.25), (0.119, 0.275)], colour="tomato", sides=12)
    for x in (-1, 1):
        for a in (45, -45):
            s.box((0.045, 0.006, 0.011), (x * 0.045, -0.124, 0.15), "ink", bevel=0, rot=(0, a, 0))
    for i in range(6):
        s.box((0.006, 0.006, 0.03), ((i - 2.5) * 0.018, -0.122 + abs(i - 2.5) * 0.003, 0.065), "ink", bevel=0)
    return s.lathe([(0.03, 0), (0, 0.06)], (0, -0.12, 0.12), "pumpkin", 6, rot=(90, 0, 0))


def _straw(s, at, rot, r=0.05):
    b = Shape()
    for i in range(7):
        a = i * 0.9
        b.box((0.012, 0.012, 0.11), (math.cos(a) * r * 0.6, math.sin(a) * r * 0.6, -0.02), "butter", bevel=0, rot=(math.sin(a) * -18, math.cos(a) * 18, 0))
    return s.add(b, at, rot)


def scarecrow_body():
    s = Shape().box((0.34, 0.16, 0.42), (0, 0, 0.05), "tomato", bevel=0.05, taper=0.9).box((0.9, 0.09, 0.1), (0, 0, 0.34), "tomato", bevel=0.035)
    for x in (-1, 1):
        _straw(s, (x * 0.44, 0, 0.39), (0, x * 90, 0))
    for x, z, c in ((-0.08, 0.14, "sun"), (0.07, 0.26, "denim")):
        s.box((0.08, 0.01, 0.08), (x, -0.08, z), c, bevel=0.002, rot=(0, 12, 0))
    return _straw(s, (0, 0, 0.45), 0, 0.05)


def scarecrow_legs():
    s = Shape().box((0.32, 0.16, 0.12), (0, 0, 0.5), "denim", bevel=0.03)
    for x in (-1, 1):
        s.box((0.14, 0.14, 0.46), (x * 0.09, 0, 0.08), "denim", bevel=0.03, rot=(0, x * 4, 0))
        _straw(s, (x * 0.08, 0, 0.1), (180, 0, 0))
    return s.box((0.08, 0.01, 0.08), (0.1, -0.075, 0.25), "sun", bevel=0.002, rot=(0, 10, 0)).box((0.33, 0.17, 0.035), (0, 0, 0.575), "walnut", bevel=0.006)


def tablet():
    """An alien tablet, made for bigger hands, screen to -y. The game draws over the screen once somebody holds it."""
    s = Shape().box((0.4, 0.024, 0.272), colour="plum", bevel=0.012)
    for x in (-1, 1):                      # grips, and a pair of feelers with their own opinion about reception
        s.box((0.03, 0.034, 0.15), (x * 0.192, 0, 0.061), "lilac", bevel=0.012)
        s.cylinder(0.004, 0.05, (x * 0.1, 0, 0.266), "plum", 6, rot=(0, x * 16, 0)).ball(0.011, (x * 0.1145, 0, 0.318), "ok", 8, 6, material="Glow")
    s.box((0.344, 0.006, 0.214), (0, -0.012, 0.034), "navy", bevel=0.002)
    for width, x, z in ((0.2, -0.04, 0.2), (0.13, -0.075, 0.165)):
        s.box((width, 0.003, 0.018), (x, -0.0155, z), "screen", bevel=0, material="Glow")
    s.cylinder(0.036, 0.003, (0.09, -0.0125, 0.095), "ok", 12, rot=(90, 0, 0), material="Glow")
    for x, tint in ((-0.03, "tomato"), (0, "honey"), (0.03, "ok")):
        s.ball(0.006, (x, -0.0125, 0.0165), tint, 6, 4)
    return polished(s)


def phone():
    s = Shape().box((0.085, 0.012, 0.17), colour="ink", bevel=0.005).box((0.073, 0.004, 0.14), (0, -0.006, 0.016), "denim", bevel=0.001)
    return polished(s.box((0.055, 0.002, 0.02), (0, -0.0085, 0.1), "white", bevel=0, material="Glow"))
