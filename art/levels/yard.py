# builds: assets/models/levels/Yard.glb assets/models/levels/Yard.things.glb assets/models/levels/Yard.day.png assets/models/levels/Yard.night.png
"""The yard: a small garden where engine and game are tried out."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, colour, mix, outdoors as out  # noqa: E402
from kit.building import Building, Opening, Room, stairs  # noqa: E402
from kit.level import Level  # noqa: E402
from kit.surface import Planks, Siding  # noqa: E402

POND = (-9.5, 6.5, 4.2)                  # x, y, radius


def smoothstep(a, b, x):
    t = np.clip((x - a) / (b - a), 0, 1)
    return t * t * (3 - 2 * t)


def height(x, y):
    r = np.hypot(x, y)
    hills = (np.sin(x * 0.045 + 1) * np.cos(y * 0.05) + 1.2) * 7 * smoothstep(24, 90, r)
    bumps = 0.12 * np.sin(x * 0.5) * np.sin(y * 0.43 + 1) * smoothstep(3, 7, np.hypot(x - 9, y - 8)) * smoothstep(5, 8, np.hypot(x - 8, y + 7))
    d = np.hypot((x - POND[0]) * 0.9, y - POND[1]) + 0.35 * np.sin(3 * np.arctan2(y - POND[1], x - POND[0]))
    return hills + bumps - 1.35 * (1 - smoothstep(POND[2] - 2.6, POND[2] + 0.3, d))


def paint(x, y):
    t = (np.sin(x * 1.7) * np.cos(y * 1.3) + np.sin(x * 0.31 + y * 0.43)) * 0.25 + 0.5
    c = np.outer(1 - t, colour("grass")) + np.outer(t, colour("meadow"))
    path = 1 - smoothstep(0.8, 1.25, np.abs(x - 2.2 * np.sin(y * 0.22) - 0.5))
    path = np.maximum(path * (np.abs(y) < 17), 1 - smoothstep(1.0, 1.5, np.abs(y - 2.2) + 3 * (x < 0.5) + 3 * (x > 9)))
    shore = 1 - smoothstep(POND[2] - 0.3, POND[2] + 0.7, np.hypot((x - POND[0]) * 0.9, y - POND[1]))
    k = np.maximum(path, shore)[:, None]
    return c * (1 - k) + np.array(colour("sand")) * k


level = Level("Yard", cell=20, size=1024, density=7)
lawn = out.ground(-20, -20, 20, 20, 0.5, height, paint)
level.add(lawn, cell="Lawn")
level.collider("Ground", lawn)
for x0, y0, x1, y1 in ((-140, -140, 140, -20), (-140, 20, 140, 140), (-140, -20, -20, 20), (20, -20, 140, 20)):
    level.add(out.ground(x0, y0, x1, y1, 8, height, paint, light=0.1), cell="Horizon")

# shed
shed = Building([Room("Shed", (-2.4, -2, 2.4, 2), walls=Planks(mix("honey", "cream", 0.5), along="y"), floor=Planks("driftwood"), skirting=None, no_ceiling=True)],
                [Opening("ShedDoorLeaf", (0.6, -2), "door", 1.1, 2.1, options=dict(colour="tomato", style="planks")),
                 Opening("ShedWindow", (-1.3, -2), "window", 1.0, 0.9, 1.0, options=dict(box="rose")),
                 Opening("ShedWindowBack", (0, 2), "window", 1.1, 0.9, 1.0)],
                heights=(2.7,), outside=Siding("teal", seed=3), base=0.12, name="Yard")
level.rooms += [(np.add(a, (9, 8, 0)), np.add(b, (9, 8, 0)), f) for a, b, f in shed.indoors()]
shed = shed.build()
shed.add(out.gable_roof(-2.4, -2, 2.4, 2, 2.8, 1.3, c="pumpkin", gable=mix("teal", "white", 0.2)))
shed.box((4.4, 0.5, 0.06), (0, 1.6, 1.12), "honey").box((0.35, 0.35, 0.3), (-1.5, 1.6, 1.18), "coral").cylinder(0.12, 0.3, (-0.6, 1.6, 1.18), "sun", bevel=0.02)
shed.box((1.1, 0.9, 0.12), (0.6, -2.6, 0), "stone", bevel=0.03).collide((1.1, 0.9, 0.12), (0.6, -2.6, 0.06))
shed.marker("ShedLamp", (0, 0, 2.5), lamp="point", color="#ffb860", range=6, intensity=2.2, when="night")
level.add(shed, (9, 8, 0))
level.marker("ShedDoor", (9.6, 4.6, 0), 0)

# deck with steps on one side and a ramp on the other
deck = Shape()
for i in range(14):
    deck.box((0.27, 4, 0.08), (-1.89 + i * 0.29, 0, 1.12), mix("honey", "oak", (i * 5 % 7) / 7), bevel=0.012)
for x in (-1.8, 1.8):
    for y in (-1.8, 1.8):
        deck.box((0.2, 0.2, 1.12), (x, y, 0), "cocoa", without="du")
        deck.box((0.12, 0.12, 1.0), (x, y, 1.2), "white")
deck.box((3.8, 0.1, 0.1), (0, 1.85, 2.1), "white").collide((4, 0.1, 1), (0, 1.85, 1.7))
deck.box((4, 4, 0.1), (0, 0, 1.02), "cocoa", bevel=0, without="u").collide((4, 4, 0.18), (0, 0, 1.11))
stairs(deck, (0, -4.1, 0), 0, 1.8, 1.2, 2.1, rails="lr")
for i in range(16):
    deck.box((0.28, 1.5, 0.06), (2.1 + i * 0.29, 0, 1.11 - i * 0.0763), mix("driftwood", "honey", (i * 3 % 5) / 6), rot=(0, 14.7, 0), bevel=0.01)
deck.collide((4.85, 1.5, 0.2), (4.32, 0, 0.47), (0, 14.6, 0), name="Ramp")
level.add(deck, (5.5, -8, 0))
level.marker("StepsTop", (5.5, -8.5, 1.2), 180)

# pond, trees, lamp, fence
level.add(Shape().lathe([(5.6, 0), (0, 0)], colour="sea", sides=20, material="Water").bend(lambda v: v * (1.05, 1, 1)), (POND[0], POND[1], -0.32), cell="Lawn")
water = Shape().lathe([(3.9, 0), (0, 0)], sides=12)
level.collider("PondSurface", Shape().add(water, (POND[0], POND[1], -0.32)), collider="none", area="Swim")
level.marker("PondEdge", (-5.2, 4.2, 0), 60)
for i in range(11):
    a = i * 0.61 + 0.5
    level.add(Shape().ball(0.3 + 0.12 * (i % 3), colour=mix("stone", "slate", (i * 3 % 5) / 6), sides=7, rings=4, squash=0.6, lumps=0.2, seed=i),
              (POND[0] + 4.7 * np.cos(a), POND[1] + 4.4 * np.sin(a), 0))
for i, (x, y, h, fruit) in enumerate(((-12, -9, 6.5, "tomato"), (14, -3, 5.2, None), (-3.5, 13.5, 5.6, None), (-16, 15, 6, None), (16.5, 15.5, 6.5, None), (13, -15.5, 5.5, "tomato"))):
    level.add(out.tree(h, seed=i + 2, fruit=fruit, crown=("leaf", "meadow", "leaf", "moss")[i % 4]), (x, y, height(np.array([x]), np.array([y]))[0]))
for i, (x, y) in enumerate(((12.6, 6), (12.4, 9.5), (5.7, 9.2), (-17, -4), (-7, -16), (17, 4), (3, 16.5))):
    level.add(out.bush(0.75 + 0.2 * (i % 2), seed=i, flowers=("rose", "sun", None)[i % 3]), (x, y, 0))
level.add(out.street_lamp("Lamp", 4), (-1.6, 0.8, 0), 0)
level.add(out.bench(), (-3.6, 1.4, 0), 20)
level.add(out.flowers(2.6, 0.8, seed=4), (7.4, 5.3, 0))
level.add(out.fence([(-19, -19), (19, -19), (19, 19), (-19, 19), (-19, -19)], 1.9))
for i in range(26):
    a, r = i * 2.4, 27 + (i * 37 % 50)
    x, y = r * np.cos(a), r * np.sin(a)
    level.add(out.tree(8, seed=i % 3, crown="leaf") if i % 2 else out.pine(9, i), (x, y, height(np.array([x]), np.array([y]))[0]), i * 50, cell="Horizon")

for i, (x, y, z) in enumerate(((-1, -6, 0), (-2.1, -6.3, 0), (-1.5, -6.1, 0.72), (1.4, -3, 0))):
    level.shape.part(f"Box{i + 1}", out.crate(0.7), (x, y, z + 0.42), i * 17, mass=12, collider="box", matter="Wood")
level.shape.part("Ball", Shape().ball(0.22, colour="tomato", sides=12, rings=8), (2.6, -1, 0.4), mass=1, collider="sphere", matter="Rubber")

level.marker("PlayerStart", (0, -14, 0.05), 180)
for i, (x, y) in enumerate(((0, -11), (8, -2), (10, 3.4), (-1, 6), (-4, 10), (-6, -4))):
    level.marker(f"Walk{i + 1}", (x, y, 0))
level.zone("YardZone", "Yard", (-19, -19, -2), (19, 19, 6))
level.zone("PondZone", "Pool", (POND[0] - 4, POND[1] - 4, -1.5), (POND[0] + 4, POND[1] + 4, -0.3))

fast = bool(os.environ.get("FAST"))
level.build(fast)
if os.environ.get("VIEWS"):
    from kit import views
    views.shoot(level, {"start": ((0, -14, 1.5), (2, 0, 1.6)), "pond": ((-4, 0, 1.5), (-9, 8, 0)), "deck": ((5.5, -8, 2.7), (4, 6, 1)),
                        "shed": ((8, 3, 1.5), (9.5, 8, 1.3)), "inside": ((7.5, 9.4, 1.6), (10, 6, 1.2))}, os.environ["VIEWS"])
