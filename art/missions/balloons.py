# builds: assets/models/missions/Mission_1_1.glb
"""Mission 1_1: somebody has laid rails along the street, and filled a wagon with water balloons."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, railway  # noqa: E402
from kit.level import Level  # noqa: E402

HEIGHT = -0.02          # of the sleepers' upper sides over the tar
TRACK = 1.25            # from the middle of the street
END, BEND = 45.9, 2.75

level = Level("Mission_1_1", names="Levels/Missions/Balloons/BalloonsPlaces.cs")


def turn(way):
    """Around the end of the street and back."""
    return [(way * (END + BEND * math.cos(a)), way * BEND * math.sin(a), HEIGHT) for a in (math.radians(d) for d in (-105, -70, -35, 0, 35, 70, 105))]


def straight(way):
    return [(way * x, -way * TRACK - way * 0.1 * math.sin(x * 0.5), HEIGHT) for x in range(-40, 41, 8)]


railway.rails(level, straight(1) + turn(1) + straight(-1) + turn(-1))

place = Shape().add(railway.platform())
level.put("Platform", place, (0.6, -3.25, -0.1), 180, collider="none")
level.shape.collide((6, 1.9, 0.36), (0.6, -3.25, 0.08))
tower = railway.water_tower()
level.put("WaterTower", tower, (-43.8, 5.2, 0.05), 0)
level.marker("Start", (-1.9, -3.55, 0.28), 138)
level.marker("TrainStart", (-1.6, -TRACK, HEIGHT))
level.marker("BrancyStop", (27.5, -TRACK, HEIGHT))

level.shape.part("Locomotive", railway.locomotive(), (2, -TRACK, HEIGHT + 0.075), 90, collider="none")
wagon = railway.thrower()
level.shape.part("Wagon", wagon, (-1.6, -TRACK, HEIGHT + 0.075), 90, collider="none")
for name, seed, x in (("TubAhead", 0, -0.9), ("TubBehind", 3, -2.3)):
    level.shape.part(name, railway.tub(seed), (x, -TRACK, HEIGHT + 0.825), 0, collider="none")

# whoever is on the street today
level.marker("BrancyPlace", (35.6, 5.0, 0.05), -25)
level.marker("MaryPlace", (21.0, -5.5, 0.05), 180)
level.marker("AgataPlace", (37.4, -5.5, 0.05), 170)
level.marker("PiterPlace", (-23.2, -5.4, 0.05), 190)
for i, (x, y) in enumerate(((-5.5, 6.6), (4.5, 6.6))):
    level.marker(f"GatePost{i + 1}", (x, y, 0.05))
for i, (x, y) in enumerate(((-36, 5.3), (-25, 5.3))):
    level.marker(f"PoliceBeat{i + 1}", (x, y, 0.05))

# what the films show: a train that comes, and one that leaves
level.around((-1.6, -TRACK)) \
    .stand("WaitingSpot", (2, -2.15, 0.26), (-7.4, 0, 0)) \
    .stand("TrainComes", (-19.4, 0, 0), (0, 0, 0)) \
    .view("WheelsView", (9, -1.65, 0.5), (-4.4, 0.65, 1.6), 50) \
    .view("WheelsHighView", (8.2, -1.85, 0.9), (-3.4, 0.45, 1.7), 50) \
    .view("TrainView", (-8.9, 4.85, 4.4), (0.6, -0.35, 1), 52) \
    .view("TrainNearView", (-3.8, 3.85, 2.7), (1.6, -1.05, 1.2), 52) \
    .stand("EscapeStart", (-17.4, 0, 0), (0, 0, 0)) \
    .view("EscapeView", (-4.4, -3.95, 1.5), (-17.4, 0.05, 1.4), 56) \
    .view("EscapePassingView", (-3.9, -3.95, 1.6), (2.6, 0.05, 1.3), 56) \
    .view("EscapeBehindView", (22.1, 1.15, 1.9), (9.6, 0.05, 1.5), 50) \
    .view("RevengeView", (6, -2.15, 2.6), (0, 0.6, 1.4), 52) \
    .view("RevengeNearView", (4.2, -1.75, 2.3), (0, 0.3, 1.6), 52) \
    .stand("RevengeBrancy", (-2.6, 3.05, -0.1), (0, 0, 0)) \
    .stand("RevengeNeighbour", (0.2, 3.65, -0.1), (0, 0, 0)) \
    .stand("RevengeMery", (2.9, 3.15, -0.1), (0, 0, 0))
level.card((5.9, -3.5, 1.15), (1.4, -0.75, 1.5), 56, cast=[("Player", "Happy", (-1.6, -1.25, 0.66), 70), ("Neighbour", "Drenched", (2.9, 1.9, -0.1), 25)])
level.build_places()
