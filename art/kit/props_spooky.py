"""What stands about on nights when nobody should: pumpkins with a grin, candles, stones with a name on them."""
import math

import numpy as np

from .palette import mix
from .plants import mushrooms, pumpkin
from .shape import Shape


def jack_o_lantern(r=0.3, seed=0):
    """A pumpkin that is up to something. It grins south."""
    s = pumpkin(Shape(), (0, 0, 0), r, seed, fine=2)
    face = Shape()
    for x in (-1, 1):
        face.prism([(x * 0.14 - 0.09, 0), (x * 0.14 + 0.09, 0), (x * (0.14 if seed % 2 else 0.22), 0.15)], 0.1, colour="amber", at=(x * 0.16, -1.02, 0.86), material="Glow")
    mouth = [(-0.52, 0.16), (-0.3, 0), (-0.16, 0.06), (0, -0.05), (0.16, 0.06), (0.3, 0), (0.52, 0.16), (0.26, 0.16), (0.16, 0.24), (0.05, 0.14), (-0.16, 0.14), (-0.26, 0.24)]
    return s.add(face.prism(mouth, 0.1, (0, -1.0, 0.42), "amber", material="Glow"), scale=r)


def candles(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(4):
        a, h = i * 1.8 + seed, rng.uniform(0.08, 0.26)
        at = (0.09 * math.cos(a) * (i > 0), 0.09 * math.sin(a) * (i > 0), 0)
        s.lathe([(0.055, 0), (0.036, 0.02), (0.032, h), (0, h)], at, "cream", 8).lathe([(0.006, 0), (0.014, 0.018), (0, 0.055)], (at[0], at[1], h + 0.012), "amber", 6, smooth=True, material="Glow")
    return s


def fairy_ring(radius=2.2, count=11, seed=0):
    """Where mushrooms stand in a circle, somebody dances. Or cooks."""
    s = Shape()
    for i in range(count):
        a = i * math.tau / count + 0.3
        s.add(mushrooms(seed + i), (radius * math.cos(a), radius * math.sin(a), 0), i * 50, 1.3 + 0.5 * (i % 3))
    return s


def flagstones(radius=1.7, seed=0):
    """A round floor of old stones, and moss between them."""
    s, rng = Shape(), np.random.default_rng(seed)
    s.lathe([(radius, 0), (radius * 0.98, 0.02), (0, 0.025)], colour="moss", sides=22)
    for ring, count in ((0.3, 4), (0.62, 9), (0.9, 14)):
        for i in range(count):
            a, wide = (i + ring) * math.tau / count, ring * radius * math.tau / count
            s.box((wide * 0.86, radius * 0.26, 0.05), (ring * radius * math.cos(a) * 0.96, ring * radius * math.sin(a) * 0.96, 0.005), mix("slate", "stone", rng.random() * 0.7), bevel=0.02, rot=math.degrees(a) + 90)
    return s


def lectern():
    """A cookbook that bites."""
    s = Shape().cylinder(0.15, 0.04, colour="cocoa", sides=10).cylinder(0.04, 0.95, colour="walnut", sides=8, bevel=0.01)
    top = Shape().box((0.5, 0.36, 0.03), colour="walnut", bevel=0.01)
    for x in (-1, 1):
        top.box((0.21, 0.29, 0.035), (x * 0.108, 0, 0.03), "cream", bevel=0.01, rot=(0, x * -5, 0))
        for i in range(4):
            top.box((0.14, 0.012, 0.004), (x * 0.108, 0.08 - i * 0.05, 0.068), "plum" if i else "tomato", bevel=0, rot=(0, x * -5, 0))
    return s.add(top, (0, 0, 0.95), (32, 0, 0))
