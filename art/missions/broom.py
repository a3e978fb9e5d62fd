# builds: assets/models/missions/Mission_4_3.glb
"""Mission 4_3: over the roofs by night, around the windmill and past the church."""
import os
import sys

import numpy as np

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.dirname(HERE), os.path.join(os.path.dirname(HERE), "levels")]
from kit import Shape, course, mix, vehicles  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import DECK  # noqa: E402

WAY = [(-14, -2, 9), (4, -4.5, 8.6), (22, -2.5, 9), (37, 7, 11), (43, 22, 12), (41, 37, 9), (39, 52, 9), (43, 68, 13), (47, 83, 17), (41, 98, 20), (24, 104, 21), (4, 102, 19),
       (-14, 96, 18), (-31, 97, 17), (-44, 88, 16), (-47, 72, 13), (-39, 57, 11), (-26, 46, 12.5), (-14, 37, 17), (-5, 28, 19), (-8, 16, 16), (-20, 8, 11.5)]


def lantern(c):
    s = Shape().lathe([(0.1, 0), (0.3, 0.1), (0.36, 0.4), (0.3, 0.72), (0.12, 0.8)], colour=c, sides=9, smooth=True, material="Glow")
    return s.lathe([(0.13, 0.8), (0.08, 0.9), (0, 0.92)], colour="ink", sides=7).lathe([(0, -0.02), (0.11, 0)], colour="ink", sides=7)


def cloud(seed):
    """A wisp that has come down to see who flies there."""
    r, s = np.random.default_rng(seed), Shape()
    for k in range(4):
        size = (1.5, 1.15, 0.9, 0.65)[k] * r.uniform(0.85, 1.15)
        s.ball(size, ((0, 1.35, -1.25, 2.2)[k], r.uniform(-0.4, 0.4), (0.35, 0.1, 0, -0.1)[k]), mix("white", "sky", 0.25 + 0.1 * (k % 2)), 10, 6, squash=0.62)
    return s


way = course.course(WAY, 2)
level = Level("Mission_4_3", names="Levels/Missions/Broom/BroomPlaces.cs")
level.marker("Start", (-4, -9, 0.05), 0)
course.lanes(level, way, 3.2)
side = course.right(way)
PIECES = 8
for k in range(PIECES):
    sky = Shape()
    for i in range(len(way)):
        if i * PIECES // len(way) != k:
            continue
        if i % 5 == 2:
            # between the lanterns, low enough to see the rings over them
            out = (-1, 1)[i // 5 % 2]
            ahead = way[(i + 1) % len(way)] - way[i - 1]
            sky.add(cloud(i), way[i] + side[i] * out * (6.8 + i * 3 % 4) - np.array([0, 0, 0.8 + i * 2 % 5 * 0.7]), float(np.degrees(np.arctan2(ahead[1], ahead[0]))))
        if i % 2 == 0:
            out = (-1, 1)[i // 2 % 2]
            sky.add(lantern(("amber", "rose", "butter", "coral")[i // 2 % 4]), way[i] + side[i] * out * (5.2 + i * 7 % 4) + np.array([0, 0, -1.6 + i * 5 % 7 * 0.55]))
    level.shape.part(f"Lanterns{k + 1}", sky, collider="none", shadow=0)
level.shape.part("Balloon", vehicles.balloon("plum"), (16, 84, 18), 20, collider="none", shadow=0)
level.shape.part("Balloon2", vehicles.balloon("teal"), (-58, 60, 13), 80, collider="none", shadow=0)

# what the films show: the flight over the roofs, and the one where it ends
level.around((0, 0)).view("RoofsView", (-30, 66, 22), (2, 20, 8), 50).view("RoofsNearView", (-20, 50, 18), (-14, -2, 9), 50)
level.around((0.6, 21.3, DECK + 0.03)) \
    .stand("RoofSpot", (0, 0, 0), (-2.1, 2.7, 0)) \
    .stand("BroomLeans", (-0.9, -0.6, 0), (-0.9, -1.6, 0)) \
    .stand("RoofRings", (1.7, 0.2, 0.1), (1.7, -1, 0)) \
    .view("RoofView", (-2.1, 2.7, 1.6), (0.3, 0, 0.8), 56) \
    .stand("LandedSpot", (0.4, -0.3, 0), (-2.1, 2.7, 0)) \
    .stand("WokenSpot", (1.7, 0.3, 0), (0, 0, 0)) \
    .view("ChimneyView", (-2.1, 2.7, 1.6), (0.4, 0, 0.8), 58)
level.card((14.5, -8.4, 9.6), (9, -4.2, 10.1), 54, when="night", cast=[
    ("props/FlyingBroom", "", (9.6, -4.6, 9.4), 55),
    ("Player", "Sit", (9.6, -4.6, 9.45), 55),
    ("props/GoldenRing", "", (5.6, -1.2, 10.6), 40)])
level.build_places()
