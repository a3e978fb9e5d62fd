# builds: assets/models/missions/Mission_2_1.glb
"""Mission 2_1: a cow stands in the middle of the road, and won't leave before it has had its breakfast."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import outdoors, props_street, props_yard  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import POOL, middle  # noqa: E402

ROAD, COW = -0.1, (2.4, -1)

level = Level("Mission_2_1", names="Levels/Missions/Hay/HayPlaces.cs")
level.marker("Start", (-4.6, -4.7, 0.05), 130)
level.marker("CowPlace", (*COW, ROAD), 250)
level.zone("CowZone", "Quest", (0.2, -3.4, -0.4), (4.8, 1.0, 2.2))
for name, x, y, turn in (("BaleOfPiter", -22.9, -8.7, 20), ("BaleOfMary", 18.0, -8.9, -25), ("BaleOfBrancy", 32.9, 9.1, 35)):
    bale = props_yard.hay_bale()
    level.put(name, bale, (x, y, 0.08), turn, mass=6, matter="Cloth")
dung = props_yard.dung()
# Nobody lifts that with bare hands.
level.put("CowDung", dung, (4.0, -1.7, ROAD + 0.05), 0, mass=20, collider="convex", matter="Fruit")
for i, (x, y) in enumerate(((-0.9, 1.6), (-1.3, -2.6), (5.9, 0.9))):
    level.shape.part(f"Cone{i + 1}", props_street.traffic_cone(), (x, y, ROAD), i * 40)
level.shape.part("GunCrate", outdoors.crate(0.5), (5.4, 42.4, 0.26), 12, collider="box")
level.marker("GunSpot", (5.4, 42.4, 0.52), 100)
level.zone("BackDoorZone", "Quest", (-6.4, 33.2, -0.2), (-4.0, 35.4, 2.2))

# what the films show: a cow in the way, and how he meets what she left
level.around(COW).view("JamView", (-7.9, -3.6, 2.1), (0, 0, 0.8), 52).view("JamNearView", (-2.7, -1.8, 1.2), (0, 0, 1), 52)
level.around((-22.9, -8.7)).view("BaleView", (2.3, 2.7, 1.5), (0, 0, 0.3), 50)
level.around(middle("BackDoor")) \
    .stand("SlipDoor", (0, 0.3, 0.3), (0, 2.1, 0)) \
    .stand("SlipStep", (0, 2.1, 0.02), (0, 3.1, 0)) \
    .stand("SlipBend", (1.8, 5, 0.02), (0.8, 5, 0)) \
    .view("SlipView", (-2.5, 4.6, 1.25), (0.1, 1.2, 0.95), 56)
level.around((POOL[0], 40)) \
    .stand("SlipPath", (-6.8, -0.4, 0.02), (-6.8, -1.4, 0)) \
    .stand("SlipEdge", (-0.6, 0, 0.1), (-1.6, 0, 0)) \
    .stand("SlipWater", (2.4, 0, -1.3), (1.4, -0.6, 0)) \
    .view("SlideView", (-5.4, -4.8, 1.9), (-6.8, -0.4, 0.92), 62) \
    .view("SplashView", (1.4, 4.6, 1.9), (3.8, -1.6, 0.3), 56) \
    .stand("CowWatches", (5.8, -4.6, 0.05), (2.4, 0, 0))
level.card((-0.6, -3.4, 1.45), (2.6, -0.8, 0.95), 58, cast=[("Cow", "", (2.4, -1.0, -0.1), -130), ("Neighbour", "Angry", (1.7, 2.3, -0.1), -30)])
level.build_places()
