"""What the story turns on: locks, the secret room, the phone, screens. All face -y; locks hang, their middle at the origin."""
import math

import numpy as np

from kit import Shape, mix


def padlock(name, c="gold", planks=False, chain=False, **extras):
    """An iron lock on a hasp: the body falls when it opens, its shackle is <name>Ear. With `planks`, three boards
    bar the door; with `chain`, it hangs on one that falls with the shackle."""
    s = Shape()
    body = Shape().box((0.2, 0.09, 0.19), (0, 0, -0.19), c, bevel=0.025).cylinder(0.028, 0.02, (0, -0.035, -0.08), "ink", sides=8, rot=(90, 0, 0)).box((0.018, 0.02, 0.06), (0, -0.05, -0.14), "ink", bevel=0)
    ear = Shape().tube([(-0.06, 0, 0)] + [(-0.06 * math.cos(a), 0, 0.05 + 0.06 * math.sin(a)) for a in np.linspace(0, math.pi, 6)] + [(0.06, 0, 0)], 0.016, "steel", sides=6)
    if chain:
        for i in range(9):
            x = -0.36 + i * 0.09
            ear.tube([(x - 0.055, 0.0, 0.05 - 0.04 * math.cos(x * 3)), (x, 0.028 * (-1) ** i, 0.065 - 0.04 * math.cos(x * 3)), (x + 0.055, 0.0, 0.05 - 0.04 * math.cos(x * 3))], 0.017, "steel", sides=5)
    body.part(name + "Ear", ear, (0, 0, -0.01), collider="none")
    s.part(name, body, (0, 0, 0), collider="box", tag="Lock", **extras)
    if planks:
        for i, (z, a) in enumerate(((0.55, 9), (-0.42, -7), (0.1, 3))):
            board = Shape().box((1.5, 0.05, 0.2), (0, 0, -0.1), mix("driftwood", "honey", 0.2 * i), bevel=0.012)
            for x in (-0.66, 0.66):
                board.cylinder(0.022, 0.02, (x, -0.025, 0), "iron", sides=6, rot=(90, 0, 0))
            s.part(f"{name}Plank{i + 1}", board, (-0.35, 0.03, z), (0, a, 0), collider="none")
    return s


def latch(name):
    """A bolt that slides 0.12 m towards +x."""
    b = Shape().tube([(-0.13, 0, 0), (0.13, 0, 0)], 0.016, "steel", sides=7).tube([(0.06, 0, 0), (0.06, -0.05, 0)], 0.01, "steel", sides=6).ball(0.02, (0.06, -0.06, 0), "brass", sides=7, rings=5)
    return Shape().part(name, b, collider="box", tag="Lock")


def alien_lock(name, c="plum", **extras):
    """A round thing that nobody on this street could have built."""
    b = Shape().cylinder(0.24, 0.08, (0, 0.04, 0), "iron", sides=14, bevel=0.02, rot=(90, 0, 0)).cylinder(0.17, 0.05, (0, -0.03, 0), c, sides=14, bevel=0.02, rot=(90, 0, 0))
    b.ball(0.08, (0, -0.08, 0), "ok", sides=10, rings=6, squash=1, material="Glow")
    for i in range(3):
        a = i * math.tau / 3 + 0.5
        b.tube([(0.2 * math.cos(a), -0.03, 0.2 * math.sin(a)), (0.34 * math.cos(a + 0.3), -0.05, 0.34 * math.sin(a + 0.3)), (0.38 * math.cos(a + 0.8), 0.02, 0.38 * math.sin(a + 0.8))], [0.03, 0.024, 0.015], c, sides=6)
    b.box((0.2, 0.05, 0.05), (0, -0.04, -0.31), "ink", bevel=0.01)
    return Shape().part(name, b, (0, 0, 0), collider="box", tag="Lock", **extras)


def code_lock(name):
    """A keypad with a little screen; the digits on it are the game's."""
    b = Shape().box((0.34, 0.08, 0.5), (0, 0, -0.25), "iron", bevel=0.025).box((0.27, 0.02, 0.1), (0, -0.045, 0.11), "pine", bevel=0.006, material="Glow")
    for i in range(12):
        b.box((0.065, 0.025, 0.055), (-0.085 + (i % 3) * 0.085, -0.045, 0.02 - (i // 3) * 0.068), "cream" if i < 9 or i == 10 else "tomato", bevel=0.008)
    b.marker(name + "Text", (0, -0.058, 0.16), 0)
    return Shape().part(name, b, (0, 0, 0), collider="box", tag="Lock")


def statue(name):
    """A dragon that holds out an empty hand; HoldPlace is where something goes."""
    c, dark = mix("mint", "teal", 0.5), mix("teal", "ink", 0.4)
    s = Shape().box((0.6, 0.6, 0.55), colour="stone", bevel=0.05, without="d").box((0.5, 0.5, 0.08), (0, 0, 0.55), "gold", bevel=0.02)
    s.ball(0.24, (0, 0.04, 0.88), c, sides=10, rings=7, squash=1.25).ball(0.2, (0, -0.06, 1.3), c, sides=10, rings=7).box((0.18, 0.2, 0.12), (0, -0.24, 1.2), c, bevel=0.05)
    for x in (-1, 1):
        s.ball(0.045, (x * 0.09, -0.2, 1.38), "gold", sides=7, rings=5).lathe([(0.04, 0), (0, 0.2)], (x * 0.1, 0.02, 1.44), dark, sides=6, rot=(15, x * 14, 0))
        s.polygon([(x * 0.14, 0.16, 0.95), (x * 0.62, 0.26, 1.5), (x * 0.5, 0.24, 0.95)][::x], dark).polygon([(x * 0.14, 0.165, 0.95), (x * 0.62, 0.265, 1.5), (x * 0.5, 0.245, 0.95)][::-x], dark)
        s.ball(0.09, (x * 0.16, -0.14, 0.68), c, sides=7, rings=5)
    s.tube([(0.18, 0, 1.0), (0.3, -0.2, 0.98), (0.22, -0.38, 1.06)], [0.07, 0.055, 0.05], c, sides=7).cylinder(0.09, 0.03, (0.22, -0.4, 1.08), c, sides=9)
    s.collide((0.6, 0.6, 1.5))
    s.marker(name + "HoldPlace", (0.22, -0.4, 1.12), 0)
    s.marker(name, (0, -0.35, 1.0), 0, (0.8, 0.5, 1.2))
    return s


def solar_system(name):
    """Sun and planets on wires; each is a part of its own."""
    s = Shape()
    planets = (("Mercury", 0.34, 0.035, "stone"), ("Venus", 0.46, 0.05, "butter"), ("Earth", 0.6, 0.055, "sea"), ("Mars", 0.74, 0.045, "brick"), ("Jupiter", 0.94, 0.11, "sand"),
               ("Saturn", 1.16, 0.09, "amber"), ("Uranus", 1.34, 0.07, "mint"), ("Neptune", 1.5, 0.07, "denim"))
    s.part(name + "Sun", Shape().ball(0.2, colour="sun", sides=12, rings=8, material="Glow"), (0, 0, 0), collider="none")
    for i, (n, r, size, c) in enumerate(planets):
        a = i * 2.2
        p = Shape().ball(size, colour=c, sides=9, rings=6)
        if n == "Saturn":
            p.lathe([(size * 1.25, 0), (size * 1.9, 0.005), (size * 1.25, 0.01)], colour="cream", sides=14, rot=(18, 0, 0))
        s.part(name + n, p, (r * math.cos(a), r * math.sin(a), 0), collider="none")
    return s


def globe(name):
    b = Shape().ball(0.24, (0, 0, 0), "sea", sides=14, rings=9)
    for i, (a, e, r) in enumerate(((0.4, 0.5, 0.13), (1.6, 0.1, 0.12), (2.9, 0.6, 0.14), (4.2, -0.3, 0.12), (5.4, 0.2, 0.1), (3.4, -0.7, 0.09))):
        d = np.array([math.cos(a) * math.cos(e), math.sin(a) * math.cos(e), math.sin(e)])
        b.ball(r, d * (0.262 - r * 0.86), ("leaf", "meadow", "sand")[i % 3], sides=8, rings=6)
    s = Shape().cylinder(0.2, 0.06, colour="walnut", sides=12, bevel=0.02).cylinder(0.035, 0.72, colour="brass", sides=7)
    s.tube([(0, 0.3 * math.cos(a), 1.0 + 0.3 * math.sin(a)) for a in np.linspace(-math.pi / 2, math.pi / 2, 8)], 0.018, "brass", sides=5)
    s.part(name, b, (0, 0, 1.0), (0, 20, 0), collider="sphere")
    return s.collide((0.4, 0.4, 0.75))


def phone(name):
    """The neighbour's bulky phone; its screen shows four digits at <name>Text."""
    b = Shape().box((0.15, 0.05, 0.32), (0, 0, -0.16), "navy", bevel=0.02).box((0.11, 0.01, 0.12), (0, -0.026, 0.01), "screen", bevel=0, material="Glow")
    for i in range(9):
        b.box((0.026, 0.012, 0.02), (-0.034 + i % 3 * 0.034, -0.026, -0.035 - i // 3 * 0.032), "cream", bevel=0)
    b.cylinder(0.012, 0.08, (0.055, 0, 0.15), "ink", sides=6)
    b.marker(name + "Text", (0, -0.034, 0.07), 0)
    return Shape().part(name, b, collider="box", mass=0.5, tag="QuestObject", matter="Metal")


def note(name, seed=0):
    """A page of the town's newspaper, lying flat."""
    b = Shape().box((0.24, 0.33, 0.008), colour="cream", bevel=0, rot=seed * 23).box((0.19, 0.05, 0.002), (0, 0, 0.0075), "charcoal", bevel=0, rot=seed * 23, without="d")
    for i in range(4):
        b.add(Shape().box((0.17, 0.012, 0.002), (0, -0.05 - i * 0.026, 0.0075), "slate", bevel=0, without="d"), rot=seed * 23)
    return Shape().part(name, b, collider="box", tag="Note")


def foam():
    """What covers a man in a bathtub that lies along x."""
    s, rng = Shape(), np.random.default_rng(4)
    for i in range(34):
        a, r = i * 2.4, math.sqrt((i + 0.5) / 34)
        s.ball(rng.uniform(0.07, 0.13), (0.66 * r * math.cos(a), 0.24 * r * math.sin(a), 0.02), "white", sides=7, rings=5)
    return s


def test_card():
    """What a television shows that has just been switched on: 0.5 by 0.38 m, its middle at the origin."""
    s = Shape()
    for i, c in enumerate(("white", "sun", "sea", "apple", "rose", "tomato", "denim")):
        s.box((0.072, 0.008, 0.27), (-0.216 + i * 0.072, 0, -0.08), c, bevel=0, without="b", material="Glow")
    return s.box((0.504, 0.008, 0.11), (0, 0, -0.19), "navy", bevel=0, without="b", material="Glow").cylinder(0.1, 0.004, (0, -0.004, 0.03), "cream", sides=14, rot=(90, 0, 0), material="Glow")


def monitor_wall(w=3.0):
    """Screens that watch the whole street."""
    s = Shape().box((w, 0.6, 0.78), colour="iron", bevel=0.03).box((w + 0.1, 0.75, 0.06), (0, -0.05, 0.78), "slate", bevel=0.02)
    glow = ("screen", "moonlight", "screen", "lamp", "moonlight", "screen", "alarm", "screen")
    k = 0
    for row, z in enumerate((1.0, 1.62)):
        n = 4 - row
        for i in range(n):
            x = (i - (n - 1) / 2) * w / 4.1
            m = Shape().box((0.68, 0.4, 0.55), (0, 0, 0), ("charcoal", "navy", "iron")[k % 3], bevel=0.04, taper=0.96).box((0.54, 0.02, 0.4), (0, -0.2, 0.08), mix(glow[k], "navy", 0.45), bevel=0.01, material="Glow")
            for j in range(3):                     # little houses and figures on the screens
                m.box((0.1 + 0.05 * ((j + k) % 2), 0.01, 0.08 + 0.07 * ((j + k) % 3)), (-0.17 + j * 0.17, -0.215, 0.1), mix(glow[k], "navy", 0.85), bevel=0, without="bdlr", material="Glow")
            s.add(m, (x, 0.08, z - 0.14), ((i * 5 + row * 3) % 7 - 3) * 1.6)
            k += 1
    for i in range(14):
        s.box((0.05, 0.05, 0.02), (-w * 0.42 + i * w * 0.064, -0.28, 0.84), ("alarm", "ok", "lamp", "cream")[i % 4], bevel=0, material="Glow", light=0.3)
    s.box((0.5, 0.2, 0.03), (0, -0.22, 0.84), "cream", bevel=0.01)
    return s.collide((w, 0.75, 0.85)).collide((w, 0.45, 1.2), (0, 0.08, 1.4))


def camera(name):
    """A security camera on an arm; it turns about <name>."""
    b = Shape().box((0.16, 0.34, 0.16), (0, -0.06, -0.08), "white", bevel=0.03).cylinder(0.05, 0.06, (0, -0.22, 0), "ink", sides=9, rot=(90, 0, 0)).ball(0.025, (0.05, -0.235, 0.05), "alarm", sides=6, rings=4, material="Glow")
    s = Shape().box((0.14, 0.04, 0.14), (0, 0, -0.07), "iron", bevel=0.01).tube([(0, 0, 0), (0, -0.16, 0), (0, -0.22, 0.08)], 0.02, "iron", sides=5)
    return s.part(name, b, (0, -0.24, 0.14), (-18, 0, 0), collider="box", tag="Camera")


def weathercock(name):
    b = Shape().prism([(-0.3, 0.0), (0.05, -0.1), (0.3, 0.12), (0.36, 0.34), (0.22, 0.3), (0.1, 0.12), (-0.1, 0.14), (-0.38, 0.36)][:3] + [(0.2, 0.2), (-0.3, 0.2)], 0.03, (0, -0.015, 0.1), "gold")
    b.ball(0.09, (0.3, 0, 0.36), "gold", sides=8, rings=5).lathe([(0.03, 0), (0, 0.12)], (0.37, 0, 0.36), "tomato", sides=5, rot=(0, 90, 0)).box((0.14, 0.02, 0.08), (0.29, 0, 0.43), "tomato", bevel=0.01)
    b.prism([(-0.55, 0.3), (-0.25, 0.15), (-0.28, 0.42), (-0.42, 0.56)], 0.03, (0, -0.015, 0), "tomato")
    s = Shape().cylinder(0.03, 0.9, colour="iron", sides=6)
    for a in (0, 90):
        s.box((0.7, 0.02, 0.02), (0, 0, 0.55), "iron", bevel=0, rot=a)
    return s.part(name, b, (0, 0, 0.92), collider="none")


def bell(name):
    """A target that rings: hangs from a post."""
    s = Shape().box((0.12, 0.12, 2.2), colour="cocoa", bevel=0.02).box((0.8, 0.1, 0.1), (0.3, 0, 2.1), "cocoa", bevel=0.02).collide((0.14, 0.14, 2.2))
    b = Shape().lathe([(0.22, -0.42), (0.18, -0.3), (0.12, -0.12), (0.07, -0.04), (0, -0.03)], colour="gold", sides=12, smooth=True).ball(0.05, (0, 0, -0.42), "iron", sides=7, rings=5)
    return s.part(name, b, (0.58, 0, 2.08), collider="box")
