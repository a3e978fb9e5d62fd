"""The lookout above the corridor. The crew calls it the beach: the sand is excellent, the sea is late."""
import math

from kit import Shape, props_items as items

from .dresser import Hall, T
from .lamps import lamp
from .plan import CORRIDOR, UPPER


def planets():
    """Hung up by somebody homesick: balls, a lamp, a bottle cap, an apple."""
    s = Shape()
    for i, (x, r, c, drop) in enumerate(((-9, 0.42, "sun", 0.75), (-7.4, 0.1, "copper", 0.6), (-6.2, 0.15, "butter", 0.9), (-4.9, 0.17, "sea", 0.7), (-3.6, 0.13, "tomato", 0.95),
                                         (-1.6, 0.34, "coral", 0.8), (0.9, 0.3, "honey", 0.7), (3.2, 0.22, "sky", 0.9), (5.0, 0.21, "denim", 0.75))):
        y = 0.35 * math.sin(i * 2.1)
        s.tube([(x, y, 0), (x, y, -drop)], 0.006, "white", 3).ball(r, (x, y, -drop - r), c, 16, 10, material="Glow" if i == 0 else "Paint")
        if i == 6:
            s.tube([(x + 0.5 * math.cos(a * math.tau / 20), y + 0.5 * math.sin(a * math.tau / 20), -drop - r + 0.14 * math.cos(a * math.tau / 20)) for a in range(20)], 0.03, "butter", 5, closed=True)
        if i == 3:
            s.ball(0.04, (x + 0.28, y, -drop - r + 0.1), "white", 7, 5)
    return s.tube([(6.3, 0.1, 0), (6.3, 0.1, -0.75)], 0.006, "white", 3).add(items.golden_apple(), (6.3, 0.1, -0.95), 0, 1.6)


def surfboard():
    s = Shape()
    p = [(0.26 * math.sin(t) * (1 - 0.12 * math.cos(t)), 0, 1.05 - 1.05 * math.cos(t)) for t in [i * math.pi / 9 for i in range(10)]]
    rim = p + [(-x, y, z) for x, y, z in p[-2:0:-1]]
    s.polygon([(x, -0.03, z) for x, _, z in rim], "sun").polygon([(x, 0.03, z) for x, _, z in rim[::-1]], "sun").tube([(x, 0, z) for x, _, z in rim], 0.035, "tomato", 6, closed=True)
    return s.box((0.07, 0.01, 1.9), (0, -0.036, 0.1), "sea", bevel=0)


def build(level):
    h = Hall(level, CORRIDOR, "Bridge", UPPER)
    h.put(0, 11, planets(), 0, 3.4)
    for x, c, a in ((-3.2, "tomato", 12), (-1.6, "sea", -8), (9.5, "sun", 5)):
        h.put(x, 12.0, T.deck_chair(c), a + 180)
    h.put(-2.4, 12.2, T.round_table(0.3), 0)
    h.put(-2.4, 12.2, items.cup("sun"), 0, 0.74)
    h.put(0.3, 11.9, Shape().cylinder(1.0, 0.06, colour="coral", sides=22, bevel=0.03).lathe([(0.35, 0.05), (0.25, 0.3), (0.2, 0.32), (0, 0.32)], (0.1, 0, 0), "coral", 10).lathe([(0.2, 0.05), (0.14, 0.24), (0, 0.24)], (-0.4, 0.2, 0), "coral", 9)
          .prism([(0, 0), (0.16, 0.05), (0, 0.1)], 0.006, (0.1, 0, 0.46), "tomato").tube([(0.1, 0, 0.3), (0.1, 0, 0.57)], 0.008, "honey", 4))
    h.put(0.9, 11.2, items.bucket(), 30)
    h.put(0.9, 11.6, items.shovel(), 120)
    h.put(2.0, 12.3, surfboard(), 12)
    h.put(2.5, 12.35, T.pool_ring("rose"), 40)
    h.put(5.6, 9.9, T.rowing_boat(), 88)
    h.put(-6.5, 9.75, T.grill(), 180)
    h.put(-8.0, 12.3, T.telescope("brass"), 160)
    h.put(13.0, 12.4, T.binoculars(), 180)
    h.put(-12.5, 9.8, T.binoculars(), 0)
    for x, y, kind, pot, n in ((-4.8, 12.5, "palm", "coral", 1), (3.6, 12.5, "palm", "sun", 2), (11.2, 9.5, "palm", "tomato", 5), (-15.5, 12.5, "monstera", "sea", 3), (-18.6, 9.5, "fern", "coral", 4), (17.5, 12.5, "cactus", "sun", 2)):
        h.put(x, y, T.pot_plant(kind, pot, n), n * 40, 0)
    h.put(-10.3, 9.75, T.bench(), 180)
    h.put(15.0, 9.75, T.bench(), 180)
    h.put(-14.5, 9.9, T.steel_crate("sea", 0.9), 8)
    h.put(18.8, 9.9, T.crate_stack(2), 180)
    for i, x in enumerate((-16, -5, 6, 17)):
        lamp(level, f"BridgeLamp{i + 1}", (x, 11, UPPER + 2.9), "#ffc89a" if i % 2 else "#c9a8ff", 3, 9)
