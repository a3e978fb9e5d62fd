# builds: assets/models/missions/Mission_2_5.glb
"""Mission 2_5: the neighbour's birthday. His guests are made of clay, so the cake is all his."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, furniture, outdoors, props_items, props_street, props_yard  # noqa: E402
from kit.level import Level  # noqa: E402

TABLE = (6.8, 12.7)
TOP = 0.78
TIERS = ((0.34, 0.16, "rose"), (0.25, 0.14, "cream"), (0.16, 0.12, "rose"))


def cake():
    """Three floors of it."""
    s, z = Shape().cylinder(0.4, 0.015, colour="steel", sides=20), 0.015
    for r, h, c in TIERS:
        s.cylinder(r, h, (0, 0, z), c, 20, bevel=0.018)
        n = int(r * 56)
        for i in range(n):
            a = i * math.tau / n
            s.ball(0.03, (math.cos(a) * r, math.sin(a) * r, z + h - 0.005), "white", 6, 4, light=0.2)
            if i % 3 == 0:
                s.ball(0.022, (math.cos(a) * r * 1.02, math.sin(a) * r * 1.02, z + h * 0.45), "tomato", 6, 4)
        z += h
    return s.ball(0.035, (0, 0, z + 0.02), "tomato", 8, 5), z


def on_top(make):
    s = Shape()
    for i in range(5):
        a = i * math.tau / 5 + 0.3
        s.add(make(i), (math.cos(a) * 0.1, math.sin(a) * 0.1, 0))
    return s


def candle(i):
    return Shape().cylinder(0.011, 0.11, colour=("sea", "sun", "leaf", "tomato", "plum")[i], sides=6).lathe([(0.007, 0.115), (0.013, 0.13), (0, 0.16)], colour="amber", sides=6, material="Glow")


def balloon(c):
    s = Shape().lathe([(0, 0), (0.03, 0.02), (0.15, 0.16), (0.18, 0.28), (0.13, 0.4), (0, 0.45)], (0, 0, 1.35), c, 12, smooth=True, material="Gloss")
    return s.tube([(0, 0, 0), (0.03, 0.02, 0.5), (-0.02, 0, 1.0), (0, 0, 1.36)], 0.004, "white", 4)


level = Level("Mission_2_5", names="Levels/Missions/Birthday/BirthdayPlaces.cs")
level.marker("Start", (5.2, -5.5, 0.05), 78)
level.shape.part("PartyTable", furniture.round_table(0.62, "sky"), (*TABLE, 0.02), 0, collider="box")
body, height = cake()
body.part("Candles", on_top(candle), (0, 0, height), collider="none").part("Crackers", on_top(lambda i: props_items.firecracker()), (0, 0, height), collider="none")
level.shape.part("Cake", body, (*TABLE, TOP), 0, collider="box")
for i, angle in enumerate((20, 150, 265)):
    a = math.radians(angle)
    x, y = TABLE[0] + math.cos(a) * 1.15, TABLE[1] + math.sin(a) * 1.15
    seat = furniture.chair(("honey", "cocoa", "honey")[i], ("tomato", "sea", "sun")[i])
    level.put(f"Chair{i + 1}", seat, (x, y, 0.02), angle - 90)
    guest = props_yard.garden_gnome(i)
    level.put(f"Guest{i + 1}", guest, (x, y, 0.49), angle - 90, collider="none")
    level.shape.part(f"Balloon{i + 1}", balloon(("tomato", "sun", "sea")[i]), (x + math.cos(a) * 0.3, y + math.sin(a) * 0.3, 0), angle, collider="none")
for name, x, y, turn in (("Cao", 9.9, -6.3, 10), ("Brancy", 31.2, 9.4, 20)):
    level.shape.part(f"{name}Crate", outdoors.crate(0.5), (x, y, 0.26 + 0.05 * (y < 0)), turn, collider="box")
    level.marker(f"{name}Cracker", (x, y, 0.52 + 0.05 * (y < 0)), turn)
level.marker("GrillCracker", (-9.44, 36.4, 0.83), 60)
stand = props_street.binoculars()
level.put("Binoculars", stand, (-0.6, -5.6, 0.05), 170)

# what the films show: the party, and what becomes of it
level.around(TABLE) \
    .stand("HostSpot", (-0.05, 1.25, 0), (0, 0, 0)) \
    .view("PartyView", (-4.4, -2.8, 2), (0, 0.4, 1.15), 54) \
    .view("PartyNearView", (-1.6, -1.8, 1.55), (0, 0.4, 1.15), 54) \
    .view("StreetView", (-7.4, -17.1, 4.6), (0, 0.4, 1.15), 40) \
    .view("WishView", (-1.7, -2.4, 1.6), (0, 0.4, 1.15), 40) \
    .view("IcingView", (0.9, -0.8, 1.55), (-0.05, 1.25, 1.25), 50)
level.card((4.9, 10.4, 1.5), (6.8, 13.1, 1.15), 56, cast=[("Neighbour", "Greed", (6.75, 13.95, 0), 20)])
level.build_places()
