# builds: assets/models/missions/Mission_2_1.glb
"""Mission 2_1: a cow stands in the middle of the road, and won't leave before it has had its breakfast."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import outdoors, props_street, props_yard  # noqa: E402
from kit.level import Level  # noqa: E402

ROAD = -0.1

level = Level("Mission_2_1", names="Levels/Missions/Hay/HayPlaces.cs")
level.marker("Start", (-4.6, -4.7, 0.05), 130)
level.marker("CowPlace", (2.4, -1.0, ROAD), 250)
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
level.build_places()
