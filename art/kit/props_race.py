"""What lies, floats and flies on race tracks. Each hangs about its middle or stands on z = 0, about 1 m large."""
import math

import numpy as np

from .palette import mix
from .shape import Shape


def _ring(s, r, thick, c, material="Paint", n=20, at=(0, 0, 0)):
    a = np.linspace(0, math.tau, n + 1)
    return s.tube([(at[0] + r * math.cos(t), at[1], at[2] + r * math.sin(t)) for t in a], thick, c, 8, material=material)


def golden_ring():
    """To fly through, along y."""
    s = _ring(Shape(), 0.9, 0.09, "gold")
    for i in range(8):
        a = i * math.tau / 8
        s.ball(0.06, (0.9 * math.cos(a), -0.09, 0.9 * math.sin(a)), "butter", 7, 5, material="Glow")
    return s


def sphere(c):
    """A prize in a shell."""
    s = Shape().ball(0.3, (0, 0, 0), c, 14, 9, material="Glow")
    for rot in ((0, 0, 0), (0, 0, 90), (90, 0, 0)):
        s.add(_ring(Shape(), 0.33, 0.025, "white", n=16), rot=rot)
    return s


def speed_booster(c="ok"):
    """Arrows on the ground that point to -y."""
    s = Shape().box((1.6, 2.0, 0.05), colour="charcoal", bevel=0.02)
    for i in range(3):
        arrow = Shape()
        for x in (-1, 1):
            arrow.prism([(x * 0.55, 0), (0, 0.45), (0, 0.2), (x * 0.55, -0.25)][::x], 0.02, colour=c, rot=(90, 0, 0), material="Glow")
        s.add(arrow, (0, 0.7 - i * 0.55, 0.05))
    return s


def speed_debuffer():
    """A puddle of something brown."""
    s = Shape()
    for i in range(7):
        a, r = i * 0.9, 0.3 + 0.12 * (i % 3)
        s.lathe([(r, 0.0), (r * 0.9, 0.035), (0, 0.045)], (0.5 * math.cos(a), 0.55 * math.sin(a), 0.001 * i), mix("walnut", "cocoa", 0.15 * (i % 3)), 11)
    return s.ball(0.09, (0.2, -0.1, 0.05), "cocoa", 7, 5).ball(0.06, (-0.3, 0.25, 0.05), "cocoa", 7, 5)


def obstacle():
    """Two crates and a warning, to be told from sand and straw at a distance."""
    from .outdoors import crate
    s = Shape().add(crate(0.8), (-0.35, 0, 0.4), 8).add(crate(0.6), (0.5, 0.05, 0.3), -15)
    for y in (-0.47, 0.47):
        for i in range(6):
            s.box((0.25, 0.05, 0.34), (-0.625 + i * 0.25, y, 0.82), ("tomato", "white")[i % 2], bevel=0.01)
        for x in (-0.55, 0.55):
            s.box((0.07, 0.05, 1.0), (x, y * 0.92, 0), "tomato", bevel=0.01)
    return s.ball(0.11, (-0.55, 0, 1.12), "sun", 9, 6, material="Glow").ball(0.11, (0.55, 0, 1.12), "sun", 9, 6, material="Glow")


def sky_balloon(c="tomato"):
    s = Shape().lathe([(0, -0.48), (0.05, -0.46), (0.24, -0.2), (0.36, 0.1), (0.3, 0.36), (0.14, 0.48), (0, 0.5)], colour=c, sides=14, smooth=True).lathe([(0.05, -0.53), (0.0, -0.46)], colour=c, sides=7)
    return s.tube([(0, 0, -0.52), (0.04, 0, -0.75), (-0.03, 0, -1.0), (0.02, 0, -1.2)], 0.007, "cream", 4).ball(0.05, (-0.13, -0.26, 0.25), "white", 7, 5)


def bomb():
    return Shape().ball(0.28, (0, 0, 0), "ink", 14, 9).cylinder(0.08, 0.09, (0, 0, 0.25), "iron", 9).tube([(0, 0, 0.33), (0.05, 0, 0.44), (0.14, 0, 0.47)], 0.014, "cream", 5).ball(0.045, (0.15, 0, 0.475), "amber", 7, 5, material="Glow").ball(0.045, (-0.1, -0.2, 0.14), "slate", 7, 5)


def water_balloon(c="sea"):
    return Shape().lathe([(0, -0.13), (0.09, -0.11), (0.14, 0), (0.1, 0.1), (0.03, 0.16), (0.02, 0.18)], colour=c, sides=12, smooth=True).lathe([(0.02, 0.175), (0.04, 0.2), (0, 0.2)], colour=c, sides=7).ball(0.022, (-0.05, -0.115, 0.045), "white", 6, 4)


def booster(inside, c):
    """A prize in a bubble between two brackets."""
    s = Shape().ball(0.42, (0, 0, 0), c, 14, 9, material="Glass")
    s.patches[-1].alpha = 0.3
    s.add(inside, scale=0.8)
    for z in (-1, 1):
        s.lathe([(0.2, z * 0.4), (0.14, z * 0.46), (0, z * 0.47)][::z], colour="gold", sides=11)
    return s
