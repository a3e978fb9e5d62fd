# builds: assets/models/missions/Mission_3_1.glb
"""Mission 3_1: a pond with teeth in it, a tree house with a bucket in it, and a pool with nobody in it yet."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, mix, openings, outdoors, props_items  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import POOL  # noqa: E402
from levels.town import fittings  # noqa: E402

POND = (30.5, 41.4)
FLOOR, WALL = 1.1, 2.0
WIDE, DEEP, PORCH = 2.3, 2.1, 0.9
DOOR, STEPS = 0.95, 5


def planks(s, width, height, at, turn, seed):
    """A wall of boards that somebody has found, one beside the other."""
    n = round(width / 0.23)
    wall = Shape()
    for i in range(n):
        k = (i * 5 + seed * 3) % 7
        wall.box((width / n - 0.012, 0.05, height - 0.05 * (k % 3)), (-width / 2 + (i + 0.5) * width / n, 0, 0), mix("driftwood", "honey", k / 8), bevel=0.008)
    s.add(wall, at, turn)
    r = math.radians(turn)
    s.collide((width, 0.08, height), (at[0], at[1], at[2] + height / 2), (0, 0, turn) if r else 0)


def tree_house():
    """Its front looks to -y."""
    s, front = Shape(), -DEEP / 2
    for x in (-1, 1):
        for y in (front - PORCH + 0.1, front, DEEP / 2 - 0.1):
            s.box((0.12, 0.12, FLOOR - 0.08), (x * (WIDE / 2 - 0.1), y, 0), "cocoa", bevel=0.015)
        s.tube([(x * (WIDE / 2 - 0.08), front - PORCH + 0.08, FLOOR), (x * (WIDE / 2 - 0.08), front - PORCH + 0.08, FLOOR + 0.75), (x * (WIDE / 2 - 0.08), front, FLOOR + 0.8)], 0.022, "cream", 5)
    whole = DEEP + PORCH
    for i in range(13):
        s.box((WIDE, whole / 13 - 0.012, 0.08), (0, front - PORCH + (i + 0.5) * whole / 13, FLOOR - 0.08), mix("honey", "cocoa", (i * 5 % 7) / 12), bevel=0.008)
    s.collide((WIDE, whole, 0.1), (0, front - PORCH + whole / 2, FLOOR - 0.05))
    planks(s, WIDE, WALL, (0, DEEP / 2, FLOOR), 0, 1)
    for x in (-1, 1):
        planks(s, DEEP, WALL, (x * WIDE / 2, 0, FLOOR), 90, 2 + x)
        side = (WIDE - DOOR) / 2
        planks(s, side, WALL, (x * (DOOR + side) / 2, front, FLOOR), 0, 4 + x)
        roof = Shape()
        for i in range(6):
            roof.box((1.5, (DEEP + 0.7) / 6 - 0.01, 0.05), (0, -(DEEP + 0.7) / 2 + (i + 0.5) * (DEEP + 0.7) / 6, 0), mix("tomato", "wine", (i * 3 % 5) / 6), bevel=0.01)
        s.add(roof, (x * 0.66, -0.1, FLOOR + WALL + 0.24), (0, x * 24, 0))
    s.collide((WIDE + 0.3, DEEP + 0.5, 0.1), (0, 0, FLOOR + WALL + 0.15))
    # a skull that is meant to frighten, and does so with a smile
    s.box((0.9, 0.03, 0.34), (0, front - 0.05, FLOOR + WALL - 0.02), "ink", bevel=0.01, rot=(0, -3, 0))
    s.ball(0.09, (0, front - 0.08, FLOOR + WALL + 0.08), "cream", 9, 6, squash=0.9)
    for x in (-1, 1):
        s.ball(0.022, (x * 0.035, front - 0.155, FLOOR + WALL + 0.17), "ink", 5, 4)
        s.box((0.3, 0.02, 0.03), (0.0, front - 0.08, FLOOR + WALL + 0.06), "cream", bevel=0.005, rot=(0, x * 20, 0))
    rise, run = FLOOR / STEPS, 0.3
    for i in range(STEPS):
        s.box((1.0, run - 0.02, 0.05), (0, front - PORCH - (i + 0.5) * run, FLOOR - (i + 1) * rise + 0.12), "honey", bevel=0.01)
    for x in (-0.5, 0.5):
        s.tube([(x, front - PORCH, FLOOR - 0.1), (x, front - PORCH - STEPS * run, 0.0)], 0.04, "cocoa", 5)
    length, tilt = math.hypot(FLOOR, STEPS * run), math.degrees(math.atan2(FLOOR, STEPS * run))
    s.collide((1.05, length, 0.1), (0, front - PORCH - STEPS * run / 2 + 0.03, FLOOR / 2 - 0.04), (tilt, 0, 0))
    # its furniture
    s.box((0.5, 0.4, 0.35), (-0.75, 0.6, FLOOR), "sea", bevel=0.02).add(props_items.radio(), (-0.75, 0.6, FLOOR + 0.35), 20, 0.8)
    s.add(props_items.teddy(), (0.8, 0.7, FLOOR), 25, 1.1)
    door = openings.leaf(DOOR - 0.04, WALL - 0.14, "teal", style="planks")
    s.part("TreeHouseDoor", door, (-(DOOR - 0.04) / 2, front, FLOOR + 0.01), layer="DoorProcessingInteractingLayer", tag="Door", collider="box")
    return s.add(fittings.padlock("TreeHouseLock", "tomato"), (0.26, front - 0.1, FLOOR + 1.08))


def piranha():
    """Swims to -y. Small, red-bellied and in a bad mood."""
    s = Shape().add(Shape().ball(0.15, (0, 0, 0), "denim", 14, 10, low="tomato"), scale=(0.62, 1.3, 1))
    # a jaw that reaches farther than the rest, and what is in it
    s.box((0.085, 0.05, 0.035), (0, -0.17, -0.035), "ink", bevel=0.008)
    s.add(Shape().ball(0.07, (0, 0, 0), "tomato", 10, 6), (0, -0.15, -0.075), 0, (0.85, 0.95, 0.6))
    for i in range(5):
        x = -0.044 + i * 0.018
        s.prism([(0, 0), (0.016, 0), (0.008, 0.035)], 0.01, (x, -0.208 + 0.25 * abs(x + 0.008), -0.045), "white")
        s.prism([(0, 0.03), (0.008, 0), (0.016, 0.03)], 0.01, (x, -0.2 + 0.25 * abs(x + 0.008), -0.018), "white")
    for side in (1, -1):
        s.ball(0.036, (side * 0.054, -0.115, 0.045), "white", 9, 6).ball(0.018, (side * 0.076, -0.137, 0.045), "ink", 6, 4)
        s.box((0.016, 0.075, 0.022), (side * 0.07, -0.125, 0.068), "navy", bevel=0.004, rot=(24, 0, side * 25))
        s.prism([(0, 0), (0.1, -0.06), (0.1, 0.03)], 0.012, (side * 0.085, 0.0, -0.03), "tomato", rot=(0, 0, 90 - side * 28))
    # the fin that everybody knows
    s.prism([(-0.08, 0), (0.1, 0), (0.14, 0.13), (0.06, 0.12)], 0.014, (0.007, 0, 0.115), "tomato", rot=90)
    s.prism([(0, 0), (0.11, 0.01), (0.17, 0.14)], 0.014, (0.007, 0.17, 0), "tomato", rot=90)
    return s.prism([(0, 0), (0.17, -0.14), (0.11, 0.01)], 0.014, (0.007, 0.17, 0), "tomato", rot=90)


level = Level("Mission_3_1", names="Levels/Missions/Piranha/PiranhaPlaces.cs")
level.marker("Start", (21.2, 5.6, 0.05), 190)
level.marker("NetSpot", (18.5, 37.8, 0.62), 85)
house = tree_house()
level.shape.part("TreeHouse", house, (25.6, 33.1, 0), 180)
level.marker("BucketSpot", (25.7, 32.9, FLOOR + 0.02), 30)
level.marker("KeySpot", (30.05, 39.6, 0.41), 40)
level.shape.part("Piranha", Shape().add(piranha(), scale=1.5), (*POND, -0.42), 0, collider="none")
# what a hand with a net reaches from the jetty's end
level.shape.part("FishingSpot", Shape().box((1.5, 1.3, 1.2), bevel=0), (30.5, 40.9, -0.4), collider="box", hidden=1, layer="Water")
level.zone("PondShore", "Quest", (20.6, 31, -2), (44, 54, 4))
level.zone("SwimZone", "Quest", (8.8, 36.8, -1.8), (16.8, 43.2, 0.6))
level.marker("ChaseStart", (11.5, 23.6, 0), 90)
plank = Shape().box((0.9, 1.35, 0.06), (0, 0, 0), "honey", bevel=0.01)
for y in (-0.4, 0, 0.4):
    plank.box((0.9, 0.05, 0.03), (0, y, 0.06), "cocoa", bevel=0.005)
level.shape.part("JettyPlank", plank, (30.5, 35.42, 0.13), (19, 0, 0), collider="box")
# whoever wants to go from the pond to the pool without a gate
level.shape.part("FenceStep", outdoors.crate(0.6), (21.98, 40.8, 0.3), 3, collider="box")
level.shape.part("FenceCrate", outdoors.crate(1.05), (21.1, 40.9, 0.53), -4, collider="box")
level.marker("FenceTop", (18.6, 40.9, 0))

# what the films show: his pool with him in it, and a pond with something else in it
level.around((POOL[0], 40)) \
    .stand("BatherEdge", (-0.6, 1.4, 0.12), (2.2, 1, 0)) \
    .stand("BatherDives", (2.2, 1, -1.3), (5.2, -0.4, 0)) \
    .stand("BatherFloats", (5.2, -0.4, -1.3), (6.2, -0.4, 0)) \
    .view("BatherView", (1.8, -4.6, 2), (1.4, 1, 0.5), 55) \
    .view("CompanyView", (-1.4, -4.4, 2.1), (3.4, 0, -0.3), 60) \
    .stand("FishLurks", (0.4, -2.4, -0.36), (3.2, -2, 0)) \
    .stand("FishTurns", (3.6, -2.2, -0.36), (5.2, -0.4, 0)) \
    .look("FishBites", (4.95, -0.7, -0.42), (5.2, -0.4, -0.32)) \
    .stand("FoamSpot", (5.2, -0.4, -0.32), (5.2, -1, 0)) \
    .view("BiteView", (1.6, -2.8, 0.7), (5.2, -0.4, -0.32), 50) \
    .stand("BatherRises", (1, -0.2, -1.2), (-0.9, -0.4, 0)) \
    .stand("BatherLands", (-0.9, -0.4, 0.12), (-4.4, -1.2, 0)) \
    .stand("BatherRuns", (-4.4, -1.2, 0), (-6.8, 0, 0)) \
    .stand("BatherStops", (-6.6, -0.2, 0), (-5.2, -5, 0)) \
    .view("BatherRunsView", (-5.2, -5.4, 1.5), (-3.6, -0.6, 0.8), 56)
level.around(POND).view("PondView", (-1.3, -2.7, 0.9), (0, -0.1, 0.3), 46)
level.card((28.7, 40.6, 0.9), (30.3, 41.0, 0.95), 64, cast=[("Player", "Gasp", (30.9, 39.6, 0.4), 190)])
level.build_places()
