"""Guns and traps. Guns lie in the hand: muzzle to -y, grip at the origin's height; `muzzle` marks where shots leave."""
import math

import numpy as np

from .palette import mix
from .shape import Shape


def _grip(s, c="cocoa", y=0.05):
    s.box((0.038, 0.05, 0.12), (0, y, 0), c, bevel=0.012, rot=(14, 0, 0))
    return s.tube([(0, y - 0.03, 0.115), (0, y - 0.065, 0.09), (0, y - 0.05, 0.055), (0, y - 0.01, 0.05)], 0.006, "iron", 5)


def _lamp(s, i, at, r=0.01, c="white", material="Glow"):
    """One of the lights that show what is left; the game switches them."""
    return s.part(f"Lamp{i + 1}", Shape().ball(r, (0, 0, 0), c, 7, 5, material=material), at, collider="none")


def _rings(s, ys, r, z, c, thick=0.01):
    for y in ys:
        s.cylinder(r, thick, (0, y, z), c, 12, rot=(90, 0, 0))
    return s


def blaster():
    """Cold and round: four lamps show what is left."""
    s = _grip(Shape(), "navy").box((0.07, 0.2, 0.075), (0, -0.02, 0.11), "sky", bevel=0.024)
    s.lathe([(0, 0), (0.032, 0), (0.028, 0.1), (0.042, 0.14), (0.042, 0.15), (0.022, 0.15), (0.018, 0.1)], (0, -0.1, 0.15), "white", 12, rot=(90, 0, 0))
    _rings(s, (-0.12, -0.15, -0.18), 0.037, 0.15, "denim", 0.012)
    for i in range(4):
        _lamp(s, i, (0.034, 0.06 - i * 0.034, 0.168), 0.0125, "screen")
    s.part("Core", Shape().ball(0.036, (0, 0, 0), "screen", 9, 6, material="Glow"), (0, 0.03, 0.2), collider="none").lathe([(0.036, 0), (0.036, 0.01)], (0, 0.03, 0.192), "navy", 10)
    return s.marker("muzzle", (0, -0.26, 0.15))


def shocker():
    s = _grip(Shape(), "ink").box((0.075, 0.17, 0.08), (0, 0, 0.11), "sun", bevel=0.018).box((0.08, 0.03, 0.085), (0, 0.05, 0.108), "ink", bevel=0.01)
    for x in (-1, 1):
        s.tube([(x * 0.022, -0.08, 0.15), (x * 0.045, -0.15, 0.15), (x * 0.02, -0.22, 0.15)], [0.009, 0.009, 0.006], "copper", 6).ball(0.013, (x * 0.018, -0.225, 0.15), "steel", 7, 5)
    s.tube([(-0.02, -0.2, 0.15), (-0.006, -0.21, 0.16), (0.004, -0.2, 0.142), (0.02, -0.205, 0.15)], 0.004, "screen", 4, material="Glow")
    for i in range(5):
        s.lathe([(0.018, 0), (0.024, 0.007), (0.018, 0.014)], (0, -0.03 + i * 0.017, 0.205), "copper", 9, rot=(90, 0, 0))
    s.lathe([(0.024, 0), (0.026, 0.008), (0.018, 0.01)], (0, 0.082, 0.15), "ink", 12, rot=(-90, 0, 0))
    return _lamp(s, 0, (0, 0.088, 0.15), 0.0175).marker("muzzle", (0, -0.24, 0.15))


def sticky_gun():
    s = _grip(Shape(), "plum").box((0.06, 0.2, 0.07), (0, -0.01, 0.11), "leaf", bevel=0.02).ball(0.055, (0, 0.02, 0.215), "apple", 11, 7).cylinder(0.026, 0.025, (0, 0.02, 0.165), "plum", 9)
    s.lathe([(0.02, 0), (0.02, 0.1), (0.045, 0.16), (0.038, 0.16), (0.012, 0.1)], (0, -0.1, 0.145), "plum", 11, rot=(90, 0, 0))
    for i in range(3):
        s.ball(0.01, (0.025 * math.cos(i * 2 + 1), -0.255, 0.145 + 0.03 * math.sin(i * 2 + 1)), "apple", 6, 4)
    for i in range(5):
        a = math.radians(36 + 25 * i)
        _lamp(s, i, (0.058 * math.cos(a), 0.02 + 0.058 * math.sin(a), 0.2), 0.0115, "tomato", "Paint")
    return s.marker("muzzle", (0, -0.26, 0.145))


def apple_gun():
    """A funnel, a spring and bad intentions. `apple` marks where the loaded one sits."""
    s = _grip(Shape(), "cocoa").box((0.07, 0.24, 0.06), (0, -0.01, 0.11), "honey", bevel=0.016)
    s.lathe([(0.03, 0), (0.04, 0.02), (0.04, 0.22), (0.052, 0.26), (0.046, 0.26), (0.033, 0.21)], (0, -0.04, 0.19), "brass", 12, rot=(90, 0, 0))
    _rings(s, (-0.06, -0.21), 0.045, 0.19, "copper", 0.014)
    s.lathe([(0.03, 0), (0.07, 0.07), (0.075, 0.07), (0.035, -0.005)], (0, 0.0, 0.225), "copper", 12)
    s.tube([(0.05, 0.08, 0.14), (0.085, 0.09, 0.15), (0.085, 0.12, 0.19)], 0.007, "iron", 5).ball(0.015, (0.085, 0.12, 0.195), "tomato", 7, 5)
    for i, (x, z) in enumerate([(-0.018, 0.02), (0.018, 0.02), (0, 0), (-0.018, -0.02), (0.018, -0.02)]):
        _lamp(s, i, (x, 0.111, 0.14 + z), 0.0095, "tomato", "Paint")
    return s.marker("muzzle", (0, -0.32, 0.19)).marker("apple", (0, 0, 0.29))


def glue_gun():
    s = _grip(Shape(), "tomato").box((0.06, 0.22, 0.08), (0, -0.01, 0.105), "tomato", bevel=0.022)
    s.part("Stick", Shape().cylinder(0.018, 0.14, (0, 0, 0), "cream", 9, rot=(90, 0, 0)), (0, 0.2, 0.15), collider="none")
    s.lathe([(0.026, 0), (0.022, 0.05), (0.008, 0.09), (0, 0.09)], (0, -0.12, 0.145), "steel", 10, rot=(90, 0, 0)).ball(0.01, (0, -0.213, 0.14), "cream", 6, 4)
    return s.box((0.062, 0.1, 0.02), (0, 0, 0.14), "white", bevel=0.004).marker("muzzle", (0, -0.22, 0.145))


def gravity_gun():
    s = _grip(Shape(), "ink").box((0.09, 0.24, 0.09), (0, 0.0, 0.11), "white", bevel=0.03).box((0.095, 0.08, 0.05), (0, 0.04, 0.13), "plum", bevel=0.014)
    s.part("Core", Shape().ball(0.045, (0, 0, 0), "lilac", 10, 7, material="Glow"), (0, -0.15, 0.155), collider="none")
    for i in range(3):
        a = math.pi / 2 + i * math.tau / 3
        c, d = math.cos(a), math.sin(a)
        s.tube([(c * 0.035, -0.1, 0.155 + d * 0.035), (c * 0.09, -0.16, 0.155 + d * 0.09), (c * 0.075, -0.25, 0.155 + d * 0.075), (c * 0.035, -0.28, 0.155 + d * 0.035)], [0.014, 0.013, 0.01, 0.005], "iron", 6)
    return s.tube([(0.04, 0.1, 0.15), (0.08, 0.06, 0.18), (0.05, -0.06, 0.19)], 0.008, "screen", 5, material="Glow").marker("muzzle", (0, -0.28, 0.155))


def sticky_bullet():
    """A suction dart."""
    s = Shape().lathe([(0.026, 0), (0.024, 0.006), (0.01, 0.022), (0, 0.022)], (0, -0.045, 0.026), "tomato", 11, rot=(-90, 0, 0)).cylinder(0.008, 0.1, (0, 0.07, 0.026), "apple", 7, rot=(90, 0, 0))
    for a in (0, 90):
        s.box((0.036, 0.025, 0.002), (0, 0.06, 0.025), "sun", bevel=0, rot=(0, a, 0))
    return s


def shot(c="screen"):
    """What flies out of a blaster or shocker."""
    s = Shape().ball(0.04, (0, 0, 0), c, 8, 6, material="Glow")
    for i in range(3):
        a = i * math.tau / 3
        s.lathe([(0.014, 0), (0, 0.09)], (math.cos(a) * 0.022, 0.02, math.sin(a) * 0.022), mix(c, "white", 0.5), 5, rot=(-90, 0, 0), material="Glow")
    return s


def glue_blob():
    return Shape().ball(0.055, (0, 0, 0), "cream", 9, 6, lumps=0.12, seed=2, material="Gloss").ball(0.03, (0, 0.05, 0.005), "white", 7, 4, material="Gloss")


def glue_splat():
    """Lies on what it hit, its flat side down."""
    s, rng = Shape().ball(0.13, (0, 0, 0), "cream", 12, 5, squash=0.28, lumps=0.2, seed=4, material="Gloss"), np.random.default_rng(5)
    for i in range(7):
        a, far = i * 0.9 + rng.uniform(0, 0.4), rng.uniform(0.13, 0.21)
        s.ball(rng.uniform(0.02, 0.05), (math.cos(a) * far, math.sin(a) * far, 0), "cream", 7, 4, squash=0.4, material="Gloss")
    return s


def _trap(c, light, locator):
    """A base whose lamps tell that it is charged, and the piece that moves when it hunts."""
    s = Shape().cylinder(0.19, 0.035, colour="charcoal", sides=14, bevel=0.01).cylinder(0.15, 0.04, (0, 0, 0.03), c, 14, bevel=0.012)
    for i in range(3):
        a = i * math.tau / 3
        _lamp(s, i, (math.cos(a) * 0.165, math.sin(a) * 0.165, 0.04), 0.016, light).box((0.04, 0.07, 0.02), (math.cos(a + 1) * 0.2, math.sin(a + 1) * 0.2, 0), "iron", bevel=0.005, rot=math.degrees(a + 1))
    return s.part("Locator", locator, (0, 0, 0.065), collider="none")


def ice_trap():
    s, rng = Shape(), np.random.default_rng(3)
    for i in range(6):
        a, lean = i * 1.05, 28 if i else 0
        s.lathe([(0.02, 0), (0.026, 0.02), (0, rng.uniform(0.07, 0.12))], (math.cos(a) * 0.05, math.sin(a) * 0.05, 0), "white", 5, rot=(-math.sin(a) * lean, math.cos(a) * lean, 0))
    return _trap("sky", "screen", s)


def electro_trap():
    s = Shape().lathe([(0.03, 0), (0.018, 0.05), (0.018, 0.1), (0, 0.1)], (0, 0, 0), "copper", 10).ball(0.032, (0, 0, 0.12), "steel", 9, 6)
    for z in (0.025, 0.05, 0.075):
        s.lathe([(0.02, 0), (0.034, 0.006), (0.02, 0.012)], (0, 0, z), "copper", 10)
    return _trap("sun", "alarm", s.tube([(0.03, 0, 0.12), (0.07, 0.01, 0.105), (0.06, -0.01, 0.055), (0.1, 0, 0.01)], 0.004, "screen", 4, material="Glow"))


def sound_trap():
    s = Shape()
    for i in range(3):
        s.add(Shape().lathe([(0.015, 0), (0.025, 0.03), (0.055, 0.06), (0.045, 0.055), (0, 0.02)], colour="cream", sides=10), (math.cos(i * 2.1) * 0.03, math.sin(i * 2.1) * 0.03, 0.03), (0, 62, math.degrees(i * 2.1)))
    return _trap("coral", "ok", s.cylinder(0.035, 0.05, (0, 0, 0), "ink", 9, bevel=0.01).ball(0.03, (0, 0, 0.06), "alarm", 8, 5, material="Glow"))
