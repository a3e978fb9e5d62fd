# builds: assets/models/missions/Mission_1_2.glb
"""Mission 1_2: a parcel service from far away has landed before the player's home, and its postman has walked off."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import outdoors, props_street, vehicles  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import FLOORS, middle  # noqa: E402

ROAD = -0.1
SAUCER = (-12.2, -1.2)

level = Level("Mission_1_2", names="Levels/Missions/Parcels/ParcelsPlaces.cs")
level.marker("Start", (-7.2, -2.6, 0.0), 285)
level.shape.part("Saucer", vehicles.ufo("plum"), (*SAUCER, ROAD), 20)


def outbox(name, x, y, z, turn):
    """A crate with a parcel on it."""
    level.shape.part(f"{name}Crate", outdoors.crate(0.5), (x, y, z + 0.26), turn, collider="box")
    level.marker(f"{name}Spot", (x, y, z + 0.52), turn + 15)


outbox("ForBrancy", -9.7, -3.0, ROAD, 10)
outbox("ForMrCao", -9.5, -0.6, ROAD, -20)
outbox("FromPiter", -20.7, -8.6, 0, 15)
outbox("FromAgata", 34.0, -8.6, 0, -10)
outbox("FromBrancy", 31.2, 9.4, 0, 20)
for i, (x, y) in enumerate(((-14.6, -2.9), (-14.8, 0.6))):
    level.shape.part(f"Cone{i + 1}", props_street.traffic_cone(), (x, y, ROAD), i * 30)
level.zone("BrancyZone", "Quest", (27.7, 7.6, -0.3), (30.3, 9.6, 2.2))
level.zone("MrCaoZone", "Quest", (8.2, -7.6, -0.3), (10.8, -5.6, 2.2))
level.zone("DoormatZone", "Quest", (-1.1, 17.5, 0.1), (1.5, 19.7, 2.2))

# what the films show: a saucer that has lost its way, and what it has lost
level.around(SAUCER) \
    .view("LandingView", (7.8, -4, 1.5), (0.5, 0, 1.7), 62) \
    .view("ParcelsView", (4.6, -1.7, 1.35), (2.4, -0.6, 0.45), 44) \
    .fly("SaucerInSky", (-9, 3, 13), (-0.2, 0.1, 1), 220)
level.around((*middle("FrontDoor"), FLOORS[0])) \
    .stand("DoorSpot", (0, -0.6, 0), (0, -1.6, 0)) \
    .stand("DoorSteps", (0.2, -3.6, -0.3), (3.4, -8.6, 0)) \
    .view("UnpackView", (0.3, -4.7, 1.65), (-0.05, -1.5, 0.62), 54) \
    .stand("CaughtSpot", (3.4, -8.6, -0.3), (7.4, -9.6, 0)) \
    .view("CaughtView", (6.2, -10.8, 1.5), (2, -6.8, 0.6), 58)
for i in range(3):
    # each parcel by the door, and the way of the cat in it
    x, y = -0.9 + i * 0.85, -1.8 - i % 2 * 0.35
    level.around((*middle("FrontDoor"), FLOORS[0])) \
        .stand(f"Parcel{i + 1}", (x, y, 0.01), (x + 0.2 * i, y - 1, 0)) \
        .stand(f"CatBorn{i + 1}", (x, y, 0.01), (0, -0.6, 0)) \
        .stand(f"CatLeaves{i + 1}", (x, -3.8, -0.3), (3.4, -8.6, 0)) \
        .stand(f"CatHunts{i + 1}", (1.9 + i * 0.9, -7.1 - i % 2 * 0.7, -0.3), (3.4, -8.6, 0))
level.card((-8.0, -4.6, 1.5), (-11.2, -1.2, 0.95), 60, cast=[("Neighbour", "Wonder", (-10.3, -2.0, 0), -35), ("AlienCat", "", (-9.55, -3.2, 0.42), 20)])
level.build_places()
