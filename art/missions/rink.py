# builds: assets/models/missions/Mission_1_5.glb
"""Mission 1_5: the neighbour's kitchen becomes an ice rink."""
import math
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, mix, props_street  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import middle  # noqa: E402

FLOOR = 0.3
KITCHEN = (-4.9, 30.7)


def puddle(colour, material, seed, size):
    """A flat blot."""
    rng = np.random.default_rng(seed)
    r = size * (0.82 + 0.18 * np.sin(np.arange(18) * 1.7 + seed) + rng.uniform(-0.04, 0.04, 18))
    a = np.arange(18) * math.tau / 18
    s = Shape()
    ring = [(r[i] * math.cos(a[i]) * 1.15, r[i] * math.sin(a[i]), 0) for i in range(18)]
    for i in range(18):
        s.polygon([(0, 0, 0.012), ring[i], ring[(i + 1) % 18]], colour, material=material)
    return s


def sprinkler():
    """A red pipe along the ceiling, from the wall of the hall to a brass rose. Built around where the water comes out."""
    wall = -2.05 - KITCHEN[0]
    s = Shape().tube([(wall, 0, 0.21), (0.08, 0, 0.21), (0.02, 0, 0.19), (0, 0, 0.13)], 0.035, "tomato", 8)
    for x in (0.35, 1.45, wall - 0.3):
        s.box((0.05, 0.1, 0.13), (x, 0, 0.165), "steel", bevel=0.01)
    s.lathe([(0, 0), (0.15, 0), (0.16, 0.025), (0.13, 0.05), (0.05, 0.1), (0.05, 0.15), (0, 0.15)], colour="brass", sides=14)
    for x, y in [(0, 0)] + [(0.095 * math.cos(a), 0.095 * math.sin(a)) for a in np.arange(8) * math.tau / 8]:
        s.cylinder(0.016, 0.01, (x, y, -0.006), "ink", 6)
    return s


level = Level("Mission_1_5", names="Levels/Missions/Rink/RinkPlaces.cs")
level.marker("Start", (9.5, 4.0, 0.05), 172)
level.marker("NippersSpot", (12.9, 28.2, FLOOR + 0.1), 30)
box = props_street.fuse_box().box((0.5, 0.02, 0.1), (0, -0.175, 0.64), "tomato", bevel=0.006)
level.shape.part("FireBox", box, (-1.87, 28.3, FLOOR + 1.1), 90, collider="box")
level.put("Sprinkler", sprinkler(), (*KITCHEN, FLOOR + 2.76), collider="none")
level.around((-7.3, 27.75, FLOOR + 0.75)).fly("FridgeMist", (0, 0, 0), (1, 0.25, 0))
level.shape.part("Puddle", puddle("sky", "Water", 3, 1.9), (*KITCHEN, FLOOR + 0.012), collider="none")
level.shape.part("Ice", puddle(mix("sky", "white", 0.6), "Gloss", 3, 1.9), (*KITCHEN, FLOOR + 0.016), collider="none")
level.zone("IceZone", "Quest", (KITCHEN[0] - 1.6, KITCHEN[1] - 1.4, FLOOR - 0.1), (KITCHEN[0] + 1.6, KITCHEN[1] + 1.4, FLOOR + 2))
level.zone("AwayZone", "Quest", (-24, -8, -0.5), (24, 7.6, 4))

# what the films show: the stove, the thing on the ceiling, and a way over the ice
level.around((-6.84, 31.62, FLOOR)).stand("StoveSpot", (0, 0, 0), (-1, 0, 0)).view("StoveView", (4.24, -2.42, 1.5), (0, 0, 1.2), 55)
level.around((*KITCHEN, FLOOR)).view("CeilingView", (2.1, -0.9, 1.6), (0.2, 0, 2.72), 36)
level.around((*middle("KitchenDoor"), FLOOR)) \
    .stand("SkaterDoor", (1.2, -0.1, 0), (-0.95, 0.2, 0)) \
    .stand("SkaterSlips", (-0.95, 0.2, 0), (-3.1, 1.15, 0)) \
    .stand("SkaterFalls", (-1.85, 0.6, 0.01), (-3.1, 1.15, 0), lean=82) \
    .stand("SkaterEnds", (-3.1, 0.8, 0.02), (-0.9, 0.6, 0), lean=86) \
    .view("SkaterView", (-4.7, -2.2, 2), (-1.8, 0.6, 0.5), 66)
level.card((-6.7, 28.2, 2.1), (-4.8, 30.9, 0.95), 62, cast=[("Neighbour", "Grabbed", (-5.5, 31.2, 0.32), -40)])
level.build_places()
