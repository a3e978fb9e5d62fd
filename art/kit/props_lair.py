"""What a man keeps below his house who never throws anything away. Floor at z = 0, front to -y; what hangs has its origin at wall or ceiling.

    tun(r) a lying cask   wine_rack()   coal(seed)   pedestal(w, h)   rope(w) between two posts   gilded(thing)   ice_block(thing, w, d, h)
    bulb(name, drop)   cage_lamp(name, tint)   tube_lamp(name, length, tint)   spot_lamp(name, tint)      sockets()   boiler(name)   hamster_wheel()   gear(r)
    bath_plug()   shark(name)   mouse_door()   ticket_machine()   counter_display(number)   row_of_chairs(n)   suitcases(seed)   doormat()   wheel_clamp()
    apple_tube(name)   dummy()
"""
import math
from dataclasses import replace

import numpy as np

from .palette import colour, darker, mix
from .plants import golden_apple_tree, hanging_apple
from .props_station import light
from .shape import Shape

SEGMENTS = {"0": "abcdef", "1": "bc", "2": "abged", "3": "abgcd", "4": "fgbc", "5": "afgcd", "6": "afgecd", "7": "abc", "8": "abcdefg", "9": "abcdfg", "-": "g"}


def digits(s, text, at, h, c="alarm"):
    """Glowing figures, seven strokes each; `at` is the middle."""
    w, t = h * 0.5, h * 0.1
    for i, d in enumerate(text):
        x = at[0] + (i - (len(text) - 1) / 2) * w * 1.45
        for stroke in SEGMENTS.get(d, ""):
            dx, dz, flat = {"a": (0, h / 2, 1), "b": (w / 2, h / 4, 0), "c": (w / 2, -h / 4, 0), "d": (0, -h / 2, 1), "e": (-w / 2, -h / 4, 0), "f": (-w / 2, h / 4, 0), "g": (0, 0, 1)}[stroke]
            size = (w * 0.82, 0.01, t) if flat else (t, 0.01, h * 0.42)
            s.box(size, (x + dx, at[1] - 0.005, at[2] + dz - size[2] / 2), c, bevel=0, without="b", material="Glow", light=0.2)
    return s


# --- the store cellar ---------------------------------------------------------------------------------

def tun(r=0.85, length=1.7, c="oak"):
    """A cask that lies on its cradle, its bottom to the front."""
    s, n = Shape(), 18
    prof = [(r * 0.86, 0), (r * 0.97, length * 0.25), (r, length * 0.5), (r * 0.97, length * 0.75), (r * 0.86, length)]
    b = Shape().lathe(prof, colour=c, sides=n, smooth=True, colours=[darker(c, 0.15), c, mix(c, "honey", 0.25), c, darker(c, 0.15)])
    for z in (0.06, 0.3, 0.7, 0.94):
        k = r * (0.86 + 0.14 * math.sin(math.pi * z)) + 0.012
        b.lathe([(k, length * z - 0.04), (k + 0.006, length * z), (k, length * z + 0.04)], colour="iron", sides=n)
    b.lathe([(r * 0.8, length - 0.07), (0, length - 0.07)], colour=mix(c, "cocoa", 0.35), sides=n).lathe([(r * 0.86, length), (r * 0.8, length), (r * 0.8, length - 0.07)], colour="cocoa", sides=n)
    s.add(b, (0, length / 2, r + 0.16), (90, 0, 0))
    for y in (-0.5, 0.5):
        s.box((r * 1.9, 0.16, 0.3), (0, y * length * 0.62, 0), "cocoa", bevel=0.03)
    y = -length / 2 + 0.05
    s.tube([(0, y, r * 0.5), (0, y - 0.2, r * 0.5), (0, y - 0.22, r * 0.5 - 0.08)], 0.03, "brass", 7).box((0.1, 0.03, 0.03), (0, y - 0.12, r * 0.5 + 0.04), "brass", bevel=0.008)
    hanging_apple(s, (0, y - 0.01, r * 1.35), r * 0.17, "gold")
    return s.collide((r * 1.9, length, r * 1.9))


def wine_rack(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for x in (-0.62, 0.62):
        s.box((0.06, 0.4, 1.9), (x, 0, 0), "cocoa", bevel=0.01)
    for i in range(6):
        s.box((1.2, 0.38, 0.035), (0, 0, 0.1 + i * 0.34), "oak", bevel=0)
        for k in range(7):
            if rng.random() < 0.8:
                c = ("pine", "wine", "moss", "teal")[rng.integers(4)]
                s.cylinder(0.06, 0.26, (-0.5 + k * 0.167, 0.1, 0.2 + i * 0.34), c, 8, rot=(90, 0, 0)).cylinder(0.022, 0.12, (-0.5 + k * 0.167, -0.15, 0.2 + i * 0.34), c, 6, rot=(90, 0, 0)).cylinder(0.026, 0.03, (-0.5 + k * 0.167, -0.25, 0.2 + i * 0.34), ("tomato", "gold")[k % 2], 6, rot=(90, 0, 0))
    return s.collide((1.3, 0.42, 2.0))


def coal(seed=0, r=0.9):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(26):
        a, k = i * 2.4, r * math.sqrt(i / 26)
        s.ball(rng.uniform(0.1, 0.2), (math.cos(a) * k, math.sin(a) * k * 0.7, (r - k) * 0.55), ("charcoal", "ink", "black")[i % 3], 6, 4, lumps=0.2, seed=i, squash=0.8)
    return s.collide((r * 1.6, r * 1.1, r * 0.5))


# --- the gallery and the collection ---------------------------------------------------------------------

def pedestal(w=0.7, h=0.8, c="white"):
    s = Shape().box((w, w, 0.1), colour=c, bevel=0.02).box((w * 0.82, w * 0.82, h - 0.18), (0, 0, 0.1), mix(c, "stone", 0.2), bevel=0.02).box((w * 0.96, w * 0.96, 0.08), (0, 0, h - 0.08), c, bevel=0.02)
    return s.box((w * 0.4, 0.015, 0.1), (0, -w * 0.415, h * 0.6), "gold", bevel=0.004).collide((w, w, h))


def rope(w=1.4, c="wine"):
    s = Shape()
    for x in (-w / 2, w / 2):
        s.cylinder(0.14, 0.04, (x, 0, 0), "gold", 12, bevel=0.012).cylinder(0.024, 0.85, (x, 0, 0), "gold", 8).ball(0.05, (x, 0, 0.88), "gold", 9, 6)
    t = np.linspace(-1, 1, 11)
    return s.tube([(a * w / 2, 0, 0.8 - 0.2 * (1 - a * a)) for a in t], 0.026, c, 7).collide((w + 0.1, 0.12, 0.9))


def gilded(thing):
    """The same thing, but it was worth it."""
    gold = np.array(colour("gold"))
    thing.patches = [replace(p, colours=np.broadcast_to(gold, p.colours.shape) * (0.75 + 0.25 * p.colours.mean(1, keepdims=True)), material="Gold") for p in thing.patches]
    return thing


def ice_block(thing, w, d, h, seed=0):
    """Somebody stood in the turret's way, or something."""
    s, rng = Shape(), np.random.default_rng(seed)
    thing.colliders, thing.parts, thing.markers = [], [], []
    s.add(thing)
    block = Shape().box((w, d, h), colour="sky", bevel=0.1, material="Glass")
    block.bend(lambda v: v + 0.03 * np.sin(v[:, [1, 2, 0]] * 7 + seed))
    block.patches[-1].alpha = 0.45
    s.add(block)
    for i in range(6):
        x, y = rng.uniform(-0.5, 0.5, 2) * (w, d)
        s.ball(rng.uniform(0.09, 0.18), (x * 0.9, y * 0.9, h - 0.02), "white", 11, 6, squash=0.5)
    for i in range(7):
        a = i * math.tau / 7
        s.ball(0.16, (math.cos(a) * w * 0.55, math.sin(a) * d * 0.55, 0), mix("white", "sky", 0.3), 8, 4, squash=0.3)
    for x in (-1, 1):
        s.lathe([(0, -0.22), (0.035, 0)], (x * w * 0.4, -d / 2, h - 0.05), "sky", 5).lathe([(0, -0.15), (0.03, 0)], (x * w * 0.25, -d / 2 - 0.01, h - 0.05), "white", 5)
    return s.collide((w, d, h))


# --- lamps ----------------------------------------------------------------------------------------------

def bulb(name=None, drop=0.8, reach=7, strength=2.4, tint="#ffb45a"):
    s = Shape().cylinder(0.06, 0.03, (0, 0, -0.03), "ink", 8).tube([(0, 0, -0.02), (0.015, 0, -drop * 0.6), (0, 0, -drop)], 0.009, "ink", 4).cylinder(0.035, 0.09, (0, 0, -drop - 0.06), "brass", 8)
    s.ball(0.075, (0, 0, -drop - 0.13), "lamp", 10, 7, squash=1.15, material="Glow").lathe([(0.24, -drop - 0.06), (0.05, -drop + 0.02)], colour="pine", sides=14).lathe([(0.05, -drop + 0.015), (0.235, -drop - 0.065)], colour="cream", sides=14)
    return light(s, name, (0, 0, -drop - 0.34), reach, strength, tint)


def cage_lamp(name=None, tint="#ffb45a", c="lamp", reach=6, strength=1.6):
    """A ship's lamp on a wall."""
    s = Shape().box((0.2, 0.05, 0.26), (0, -0.025, -0.13), "iron", bevel=0.015).lathe([(0.075, -0.11), (0.085, 0.05), (0.05, 0.11), (0, 0.12)], (0, -0.12, 0), c, 11, material="Glow")
    s.cylinder(0.1, 0.05, (0, -0.12, -0.15), "iron", 11)
    for i in range(4):
        a = i * math.pi / 2 + 0.78
        s.tube([(0.1 * math.cos(a), -0.12 + 0.1 * math.sin(a), -0.11), (0.1 * math.cos(a), -0.12 + 0.1 * math.sin(a), 0.05), (0, -0.12, 0.14)], 0.009, "iron", 4)
    return light(s, name, (0, -0.45, 0), reach, strength, tint)


def tube_lamp(name=None, length=1.6, tint="#b8ffd8", c="screen", reach=7, strength=2.2):
    """A neon tube below the ceiling, along x."""
    s = Shape().box((length, 0.16, 0.06), (0, 0, -0.06), "steel", bevel=0.01).cylinder(0.035, length - 0.12, (-length / 2 + 0.06, 0, -0.1), c, 8, rot=(0, 90, 0), material="Glow")
    return light(s, name, (0, 0, -0.42), reach, strength, tint)


def spot_lamp(name=None, lean=25, tint="#ffe0a0", reach=6, strength=4.0, angle=62):
    """Hangs from the ceiling and shines on what is before it."""
    s = Shape().box((0.1, 0.1, 0.04), (0, 0, -0.04), "ink", bevel=0.01).tube([(0, 0, -0.03), (0, 0, -0.16)], 0.015, "ink", 5)
    head = Shape().lathe([(0, 0.14), (0.07, 0.12), (0.09, 0), (0.1, -0.14)], colour="ink", sides=12).lathe([(0.085, -0.13), (0, -0.11)][::-1], colour="lamp", sides=12, material="Glow")
    if name:
        head.marker(name + "Light", (0, 0, -0.2), lamp="spot", color=tint, range=reach, intensity=strength, angle=angle, when="always")
    return s.add(head, (0, 0, -0.24), (-lean, 0, 0))


# --- machines that only hum ------------------------------------------------------------------------------

def sockets():
    """One socket in the wall, and everything that hangs on it."""
    s, rng = Shape().box((0.16, 0.03, 0.16), (0, -0.015, 0.3), "cream", bevel=0.01), np.random.default_rng(2)
    at = np.array((0.0, -0.08, 0.32))
    for i in range(14):
        a = i * 0.9
        size = 0.26 - 0.008 * i
        s.box((size, 0.09, 0.07), at, ("cream", "white", "ink", "tomato")[i % 4], bevel=0.012, rot=(0, 0, 25 * math.sin(a)))
        for k in (-1, 0, 1):
            s.box((0.035, 0.1, 0.035), at + (k * 0.07, -0.004, 0.018), "ink", bevel=0, rot=(0, 0, 25 * math.sin(a)))
        d = np.array((math.sin(a) * 0.09, -0.05 - 0.03 * math.cos(a), 0))
        end = at + (math.sin(a * 1.7) * 0.9, -0.35 - 0.25 * rng.random(), -at[2] + 0.02)
        s.tube([at, at + d * 2 + (0, -0.08, -0.05), (at + end) / 2 + (0, -0.1, -0.12 - at[2] * 0.2), end], 0.012, ("ink", "tomato", "sun", "sea")[i % 4], 4)
        at = at + (0.02 * math.sin(a * 2), -0.004, 0.075)
    return s.tube([at + (0, 0, 0.02), at + (0.03, -0.02, 0.12), at + (-0.02, 0, 0.2)], [0.014, 0.009, 0.002], "screen", 4, material="Glow")


def boiler(name=None, h=3.1, c="copper"):
    """Taller than a man, and it sweats."""
    r, s = 0.95, Shape()
    s.lathe([(r * 0.9, 0), (r, 0.15), (r, h - 0.5), (r * 0.75, h - 0.14), (r * 0.3, h), (0, h)], colour=c, sides=20, smooth=False)
    for z in (0.3, 1.25, 2.2):
        s.lathe([(r + 0.005, z), (r + 0.04, z + 0.04), (r + 0.005, z + 0.08)], colour=darker(c, 0.35), sides=20)
        for i in range(14):
            a = i * math.tau / 14
            s.ball(0.028, (math.cos(a) * (r + 0.03), math.sin(a) * (r + 0.03), z + 0.04), "brass", 5, 3, light=0.1)
    s.cylinder(0.34, 0.1, (0, -r + 0.04, 0.78), "iron", 16, rot=(90, 0, 0), bevel=0.02).cylinder(0.25, 0.12, (0, -r + 0.04, 0.78), "pumpkin", 14, rot=(90, 0, 0), material="Glow")
    for i in range(4):
        s.box((0.03, 0.03, 0.5), (-0.15 + i * 0.1, -r - 0.09, 0.53), "iron", bevel=0)
    # two dials and a drop make a worried face
    for x in (-0.27, 0.27):
        s.cylinder(0.17, 0.08, (x, -r * 0.97 + 0.05, 1.78), "brass", 14, rot=(90, 0, 0)).cylinder(0.14, 0.09, (x, -r * 0.97 + 0.05, 1.78), "cream", 14, rot=(90, 0, 0)).box((0.016, 0.01, 0.11), (x, -r * 0.97 - 0.05, 1.78), "tomato", bevel=0, rot=(0, 30 if x < 0 else -30, 0))
    s.lathe([(0.05, 0), (0.035, 0.06), (0, 0.14)], (0.5, -0.83, 1.5), "sky", 7, material="Gloss")
    s.tube([(0.3, 0.2, h - 0.1), (0.3, 0.2, h + 0.6)], 0.13, "iron", 9).tube([(-r, 0, 1.0), (-r - 0.3, 0, 1.0), (-r - 0.3, 0, h + 0.6)], 0.08, "iron", 8)
    return light(s, name, (0, -r - 0.5, 0.85), 6, 2.4, "#ff8a3c").collide((r * 1.85, r * 1.85, h))


def gear(r=0.8, c="iron", teeth=12):
    """Flat against a wall, its middle at the origin."""
    s = Shape().lathe([(r * 0.3, 0), (r * 0.3, 0.12), (r * 0.84, 0.12), (r * 0.84, 0)], colour=c, sides=teeth * 2, rot=(90, 0, 0))
    for i in range(teeth):
        a = i * math.tau / teeth
        s.add(Shape().box((r * 0.2, 0.12, r * 0.24), (r * 0.92, -0.06, -r * 0.12), c, bevel=0.015), rot=(0, math.degrees(a), 0))
    for i in range(3):
        s.add(Shape().box((r * 0.5, 0.14, r * 0.16), (r * 0.5, -0.07, -r * 0.08), darker(c, 0.3), bevel=0.01), rot=(0, i * 120, 0))
    return s.cylinder(r * 0.2, 0.2, (0, 0, 0), "brass", 12, rot=(90, 0, 0), bevel=0.02)


def hamster_wheel():
    """The laboratory's reserve power, asleep on its shift."""
    s, a = Shape().box((1.3, 0.7, 0.1), colour="iron", bevel=0.02), np.linspace(0, math.tau, 25)
    for y in (-0.2, 0.2):
        s.tube([(0.55 * math.cos(t), y, 0.72 + 0.55 * math.sin(t)) for t in a], 0.025, "tomato", 6)
    for t in a[:-1]:
        s.tube([(0.55 * math.cos(t), -0.2, 0.72 + 0.55 * math.sin(t)), (0.55 * math.cos(t), 0.2, 0.72 + 0.55 * math.sin(t))], 0.01, "steel", 4)
    for x in (-1, 1):
        s.tube([(x * 0.4, 0.26, 0.08), (0, 0.26, 0.72)], 0.03, "steel", 6)
    s.cylinder(0.05, 0.14, (0, 0.3, 0.72), "brass", 9, rot=(90, 0, 0))
    # the engine lies on its back
    s.ball(0.14, (0.0, 0, 0.31), "honey", 11, 7, squash=0.8, low="amber").ball(0.08, (0.0, 0, 0.37), "cream", 9, 5, squash=0.7).ball(0.085, (0.17, 0, 0.33), "honey", 10, 7)
    for k in (-1, 1):
        s.ball(0.03, (0.2, k * 0.06, 0.39), "rose", 6, 4).tube([(0.06 * k, -0.05, 0.4), (0.07 * k, -0.07, 0.47)], 0.016, "rose", 5).tube([(0.235, k * 0.03, 0.35), (0.245, k * 0.05, 0.345)], 0.007, "ink", 4)
    s.ball(0.018, (0.265, 0, 0.32), "rose", 6, 4)
    s.tube([(0, 0.36, 0.72), (0.3, 0.45, 0.5), (0.75, 0.4, 0.05), (1.0, 0.3, 0.02)], 0.02, "ink", 5)
    return s.collide((1.3, 0.7, 1.3))


def apple_tube(name=None):
    """The heart of the laboratory: a tree that grows in light alone."""
    s = Shape().lathe([(1.75, 0), (1.75, 0.18), (1.55, 0.3), (1.5, 0.62), (1.42, 0.62)], colour=mix("slate", "teal", 0.3), sides=24).lathe([(1.43, 0.56), (0, 0.62)], colour="walnut", sides=20)
    s.lathe([(1.42, 0.6), (1.42, 2.85)], colour="apple", sides=24, material="Glass")
    s.patches[-1].alpha = 0.25
    s.lathe([(1.42, 2.85), (1.55, 2.85), (1.6, 3.1), (1.3, 3.35), (0.6, 3.55)], colour=mix("slate", "teal", 0.3), sides=24).lathe([(1.36, 2.87), (0, 2.95)][::-1], colour="apple", sides=20, material="Glow")
    for i in range(8):
        a = i * math.tau / 8
        s.tube([(1.47 * math.cos(a), 1.47 * math.sin(a), 0.6), (1.47 * math.cos(a), 1.47 * math.sin(a), 2.9)], 0.035, "brass", 6)
        s.box((0.16, 0.08, 0.1), (1.74 * math.cos(a + 0.39), 1.74 * math.sin(a + 0.39), 0.05), "ok", bevel=0.01, rot=math.degrees(a + 0.39) + 90, material="Glow")
    for i in range(3):
        a = i * 2.1 + 0.5
        s.tube([(1.6 * math.cos(a), 1.6 * math.sin(a), 0.4), (2.2 * math.cos(a), 2.2 * math.sin(a), 0.12), (2.9 * math.cos(a + 0.2), 2.9 * math.sin(a + 0.2), 0.07)], 0.07, "ink", 7)
    s.add(golden_apple_tree(2.15, 3), (0, 0, 0.58), 40, 0.92)
    s.colliders = []
    return light(s, name, (0, 0, 2.6), 8, 2.6, "#b6ff6a").collide((2.7, 2.7, 3.4)).collide((2.7, 2.7, 3.4), (0, 0, 1.7), 45)


# --- the sewers and beyond ---------------------------------------------------------------------------------

def bath_plug(r=0.75):
    """Somebody has thought about how to empty a cellar."""
    s = Shape().lathe([(r * 1.3, 0.0), (r * 1.25, 0.08), (r, 0.08)], colour="steel", sides=20).lathe([(r, 0), (r * 0.96, 0.26), (r * 0.8, 0.34), (0, 0.34)], colour="ink", sides=20)
    a = np.linspace(0, math.tau, 15)
    s.tube([(0.17 * math.cos(t), 0, 0.46 + 0.17 * math.sin(t)) for t in a], 0.035, "steel", 6)
    return s.collide((r * 2, r * 2, 0.34))


def shark(name):
    """A fin that comes closer. Below the surface it is a plank with wheels."""
    b = Shape().prism([(-0.42, 0.0), (0.42, 0.0), (0.3, 0.18), (0.3, 0.62), (0.05, 0.42)], 0.05, (0, -0.025, 0), mix("slate", "denim", 0.4)).box((1.0, 0.3, 0.05), (0, 0, -0.05), "honey", bevel=0.012)
    for x in (-0.35, 0.35):
        for y in (-0.12, 0.12):
            b.cylinder(0.05, 0.04, (x, y + 0.02, -0.08), "tomato", 9, rot=(90, 0, 0))
    b.tube([(0.5, 0, -0.02), (0.75, 0.05, -0.02), (0.95, -0.05, -0.03)], 0.01, "cream", 4)
    return Shape().part(name, b, collider="none")


def mouse_door():
    """Somebody else lives here, too, and has the better address."""
    s, a = Shape(), np.linspace(0, math.pi, 9)
    s.prism([(0.1, 0), *[(0.1 * math.cos(t), 0.17 + 0.1 * math.sin(t)) for t in a], (-0.1, 0)], 0.02, (0, -0.02, 0), "tomato").ball(0.012, (0.06, -0.03, 0.13), "gold", 6, 4)
    s.tube([(0.12, -0.015, 0), *[(0.12 * math.cos(t), -0.015, 0.17 + 0.12 * math.sin(t)) for t in a], (-0.12, -0.015, 0)], 0.015, "white", 5)
    s.box((0.2, 0.1, 0.01), (0, -0.08, 0), "leaf", bevel=0).box((0.05, 0.04, 0.07), (0.22, -0.03, 0.1), "denim", bevel=0.008).cylinder(0.006, 0.1, (0.22, -0.03, 0), "ink", 4)
    s.ball(0.022, (-0.17, -0.04, 0.26), "lamp", 7, 5, material="Glow").cylinder(0.03, 0.015, (-0.17, -0.04, 0.28), "ink", 7)
    s.cylinder(0.04, 0.05, (-0.2, -0.06, 0), "coral", 8, top=0.05).ball(0.045, (-0.2, -0.06, 0.085), "leaf", 7, 5, material="Leaf")
    return light(s, "Mouse", (-0.17, -0.12, 0.24), 1.2, 0.12, "#ffc47a")


# --- the waiting room ----------------------------------------------------------------------------------------

def ticket_machine():
    """Please take a number."""
    s = Shape().cylinder(0.2, 0.04, colour="iron", sides=12, bevel=0.01).cylinder(0.04, 1.0, colour="steel", sides=8).box((0.34, 0.22, 0.4), (0, 0, 1.0), "tomato", bevel=0.06).box((0.16, 0.02, 0.03), (0, -0.115, 1.08), "ink", bevel=0)
    p = [(0, -0.12, 1.09), (0, -0.19, 1.06), (0.01, -0.2, 0.7), (-0.02, -0.22, 0.3), (0.02, -0.3, 0.03), (0.1, -0.7, 0.015), (0.3, -1.0, 0.015)]
    for a, b in zip(p, p[1:]):
        s.polygon([(a[0] - 0.05, a[1], a[2]), (b[0] - 0.05, b[1], b[2]), (b[0] + 0.05, b[1], b[2]), (a[0] + 0.05, a[1], a[2])], "white")
        s.polygon([(a[0] + 0.05, a[1], a[2]), (b[0] + 0.05, b[1], b[2]), (b[0] - 0.05, b[1], b[2]), (a[0] - 0.05, a[1], a[2])], "white")
    return digits(s, "9998", (0, -0.115, 1.28), 0.09, "ink").collide((0.34, 0.3, 1.4))


def counter_display(number="3"):
    """Whose turn it is. Hangs from the ceiling."""
    s = Shape()
    for x in (-0.4, 0.4):
        s.tube([(x, 0, 0), (x, 0, -0.4)], 0.012, "steel", 5)
    s.box((1.1, 0.14, 0.5), (0, 0, -0.9), "ink", bevel=0.03)
    digits(s, number, (0, -0.075, -0.65), 0.32)
    back = digits(Shape(), number, (0, -0.075, -0.65), 0.32)
    return s.add(back, rot=180)


def row_of_chairs(n=4, c="pumpkin"):
    s = Shape().box((n * 0.62, 0.08, 0.06), (0, 0, 0.34), "steel", bevel=0.01)
    for x in (-1, 1):
        s.box((0.06, 0.5, 0.05), (x * (n * 0.31 - 0.25), 0, 0), "steel", bevel=0.01).box((0.06, 0.06, 0.36), (x * (n * 0.31 - 0.25), 0, 0), "steel", bevel=0.01)
    for i in range(n):
        x = (i - (n - 1) / 2) * 0.62
        own = mix(c, "white", 0.06 * (i % 2))
        s.box((0.52, 0.5, 0.07), (x, 0, 0.4), own, bevel=0.03).box((0.52, 0.07, 0.5), (x, 0.26, 0.46), own, bevel=0.03, rot=(-10, 0, 0))
    return s.collide((n * 0.62, 0.55, 0.47)).collide((n * 0.62, 0.1, 0.95), (0, 0.28, 0.48))


def suitcases(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    z = 0.0
    for i, (w, d, h) in enumerate(((0.8, 0.5, 0.24), (0.62, 0.42, 0.2), (0.45, 0.32, 0.16))):
        c = ("cocoa", "teal", "wine", "sun", "moss")[(i + seed) % 5]
        k = Shape().box((w, d, h), colour=c, bevel=0.035).box((0.2, 0.03, 0.05), (0, -d / 2 - 0.015, h * 0.45), "ink", bevel=0.01)
        for x in (-0.32, 0.32):
            k.box((0.05, d + 0.012, h + 0.012), (w * x, 0, -0.003), darker(c, 0.35), bevel=0.01)
        k.cylinder(0.06, 0.006, (w * 0.12, -d / 2 + 0.002, h * 0.5), "butter", 9, rot=(90, 0, 0)).prism([(-0.04, 0), (0.04, 0), (0, 0.07)], 0.004, (-w * 0.2, -d / 2 - 0.004, h * 0.3), "tomato")
        s.add(k, (rng.uniform(-0.05, 0.05), 0, z), rng.uniform(-12, 12))
        z += h
    return s.collide((0.8, 0.5, 0.6))


def doormat(c="moss"):
    """Wipe your feet before you leave this world."""
    s = Shape().box((1.1, 0.66, 0.025), colour=c, bevel=0.008).box((1.0, 0.56, 0.004), (0, 0, 0.025), darker(c, 0.25), bevel=0)
    for i, (x, y, toes) in enumerate(((-0.24, -0.02, 5), (-0.08, 0.04, 5), (0.2, -0.03, 3))):        # the last one belongs to somebody else
        s.ball(0.065, (x, y, 0.03), "butter", 8, 4, squash=0.12).ball(0.05, (x, y - 0.11, 0.03), "butter", 8, 4, squash=0.14)
        for k in range(toes):
            s.ball(0.02 if toes == 5 else 0.03, (x + (k - (toes - 1) / 2) * (0.028 if toes == 5 else 0.05), y + 0.1, 0.03), "butter", 5, 3, squash=0.3)
    return s


def wheel_clamp():
    """Even there one may not park everywhere."""
    s = Shape().cylinder(0.27, 0.1, (0, 0.05, 0.27), "sun", 14, rot=(90, 0, 0), bevel=0.02).cylinder(0.09, 0.14, (0, 0.07, 0.27), "ink", 10, rot=(90, 0, 0)).tube([(0.1, 0, 0.35), (0.4, 0, 0.3), (0.42, 0, 0.05)], 0.04, "sun", 7)
    return s.box((0.16, 0.006, 0.22), (0.2, -0.08, 0.42), "white", bevel=0, rot=(0, 9, 0)).box((0.12, 0.008, 0.03), (0.2, -0.083, 0.56), "tomato", bevel=0, rot=(0, 9, 0))


def dummy(c="sea"):
    """A traveller of straw who has waited longest. Sits on a chair's height, hat and all."""
    s = Shape().box((0.42, 0.26, 0.55), (0, 0.08, 0.46), c, bevel=0.08).ball(0.15, (0, 0.04, 1.17), "sand", 11, 8).lathe([(0.27, 0), (0.26, 0.025), (0.14, 0.03), (0.13, 0.15), (0, 0.17)], (0, 0.04, 1.26), "cocoa", 13)
    for x in (-1, 1):
        s.tube([(x * 0.12, 0, 0.5), (x * 0.13, -0.4, 0.5), (x * 0.13, -0.42, 0.08)], [0.085, 0.075, 0.06], "denim", 7).box((0.12, 0.24, 0.09), (x * 0.13, -0.47, 0), "walnut", bevel=0.03)
        s.tube([(x * 0.22, 0.06, 0.92), (x * 0.3, -0.12, 0.72), (x * 0.17, -0.36, 0.78)], [0.06, 0.055, 0.045], c, 7).ball(0.022, (x * 0.055, -0.1, 1.19), "ink", 6, 4)
        for i in range(3):
            s.tube([(x * 0.17, -0.36, 0.78), (x * (0.14 + 0.03 * i), -0.45, 0.76 + 0.03 * i)], 0.008, "amber", 3)
    s.box((0.5, 0.012, 0.36), (0, -0.42, 0.7), "cream", bevel=0, rot=(-14, 0, 0))
    for i in range(5):
        s.box((0.2, 0.004, 0.018), (-0.12 if i % 2 else 0.12, -0.434 - 0.01 * i * 0.3, 0.76 + i * 0.05), "slate", bevel=0, rot=(-14, 0, 0))
    return s
