# builds: assets/models/missions/Mission_2_4.glb
"""Mission 2_4: four friends do the neighbour's chores, and none of them knows why."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, outdoors, props_items  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import PARASOL  # noqa: E402


def basket():
    """Socks, all of them grey, none of them a pair."""
    s = Shape().lathe([(0, 0.01), (0.2, 0.01), (0.27, 0.28), (0.29, 0.3), (0.25, 0.29), (0.18, 0.04), (0, 0.04)], colour="honey", sides=12)
    for i in range(7):
        a = i * 2.4
        s.box((0.16, 0.08, 0.05), (0.1 * math.cos(a), 0.1 * math.sin(a), 0.2 + 0.02 * (i % 3)), ("stone", "steel", "slate")[i % 3], bevel=0.02, rot=(8 * (i % 3), 10, i * 50))
    return s


def apples_for_nothing():
    s = outdoors.crate(0.6)
    s.colliders = []
    for i in range(9):
        s.add(props_items.apple("gold", "sun", 10, "Gold"), (-0.17 + i % 3 * 0.17, -0.17 + i // 3 * 0.17, 0.28 + 0.03 * (i % 2)), i * 40, 1.4)
    sign = Shape().box((0.5, 0.03, 0.26), (0, 0, 0), "cream", bevel=0.01)
    for x in (-0.12, 0.0, 0.12):
        sign.ball(0.04, (x, -0.02, 0.13), "tomato", 8, 5)
    sign.box((0.44, 0.012, 0.025), (0, -0.035, 0.115), "ink", bevel=0, rot=(0, -14, 0))
    return s.add(sign, (0, -0.33, -0.16))


PITER, MARY, CAO = (-10.5, 35.9), (-4.7, 42.2), (-2.2, 19.3, 0.3)

level = Level("Mission_2_4", names="Levels/Missions/Zombies/ZombiesPlaces.cs")
level.marker("Start", (9.0, -4.4, 0.05), 208)
level.marker("BrancyPlace", (-12.3, 30.4, 0), -80)
level.shape.part("SockBasket", basket(), (-12.2, 31.6, 0), collider="box")
level.marker("PiterPlace", (*PITER, 0), 90)
level.marker("MaryPlace", (*MARY, 0), 180)
level.marker("MrCaoPlace", CAO, 0)
level.shape.part("FreeApples", apples_for_nothing(), (-3.1, 19.45, 0.6), 0, collider="box")

# what the films show: three who work for him, and one who works for them
level.around(PITER).stand("GrillSpot", (2.2, 0, 0), (1, 0, 0)).view("GrillView", (3.1, 2.7, 1.8), (1, 0, 1.25), 52)
level.around(MARY).view("BedsView", (2.5, 2.8, 1.8), (0.1, 0, 1.4), 46)
level.around(CAO).stand("AppleSpot", (1, -0.6, 0), (0.1, -1.1, 0)).view("PorchView", (-2.5, -1.8, 1.7), (0.3, -0.3, 1.1), 50)
service = level.around(PARASOL)
service.stand("ServiceComes", (4.9, -2.9, 0), (1.8, -0.9, 0)) \
    .stand("ServiceSpot", (1.8, -0.9, 0), (0, 0, 0)) \
    .view("ServiceView", (4.1, 3.1, 1.9), (0.8, -0.4, 1.25), 46) \
    .view("ServiceNearView", (0.3, -1.9, 1.6), (1.8, -0.9, 1.75), 52)
for i in range(4):
    a = 2.1 + i * 0.95
    service.stand(f"Friend{i + 1}", (1.7 * math.cos(a), -1.7 * math.sin(a), 0), (1.8, -0.9, 0))
level.card((-7.6, 37.7, 1.7), (-9.6, 35.9, 1.45), 60, cast=[
    ("Piter", "Zombie", (-10.4, 36, 0), 80),
    ("props/ZombieTransmitter", "", (-10.4, 36, 2.14), 80, 2),
    ("Neighbour", "Happy", (-9.1, 34.7, 0), 190)])
level.build_places()
