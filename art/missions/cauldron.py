# builds: assets/models/missions/Mission_4_5.glb
"""Mission 4_5: behind the pool, in a ring of mushrooms, the neighbour cooks something that makes beautiful."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, props_spooky as spooky, props_street, props_yard  # noqa: E402
from kit.level import Level  # noqa: E402

POT = (14.2, 46.6)
WELL = (3.6, 42.0)

level = Level("Mission_4_5", names="Levels/Missions/Cauldron/CauldronPlaces.cs")
level.marker("Start", (12.6, -5.4, 0.05), 140)

kitchen = Shape().add(spooky.flagstones(1.6)).add(spooky.fairy_ring(2.15))
for i, (x, y, r) in enumerate(((-1.75, 1.2, 0.3), (-1.2, 1.75, 0.2), (1.7, 1.0, 0.34), (1.5, -1.3, 0.22), (-1.9, -0.7, 0.24))):
    kitchen.add(spooky.jack_o_lantern(r, i), (x, y, 0.01), (35, 10, -30, -50, 50)[i])
for i, (x, y) in enumerate(((-0.9, 1.25), (1.05, 1.2), (1.45, -0.2), (-1.4, 0.2))):
    kitchen.add(spooky.candles(i), (x, y, 0.05), i * 40)
level.put("WitchKitchen", kitchen, (*POT, 0.01), collider="none")
level.put("Cookbook", spooky.lectern(), (POT[0] + 0.95, POT[1] + 0.75, 0.04), -35)
level.put("Cauldron", Shape().add(props_street.cauldron(), scale=1.2), (*POT, 0.04), 20)
level.marker("Steam", (*POT, 0.9))
level.marker("PotGlow", (POT[0], POT[1] - 0.3, 1.5), lamp="point", color="#8cff6a", range=6, intensity=2.4, when="night")
level.zone("PotZone", "Quest", (POT[0] - 1.6, POT[1] - 1.6, -0.2), (POT[0] + 1.6, POT[1] + 1.6, 2.6))

# by these one knows him, whatever he looks like otherwise
whiskers = Shape()
for x in (-1, 1):
    whiskers.tube([(x * 0.04, -1.07, 1.34), (x * 0.13, -1.08, 1.39), (x * 0.22, -1.03, 1.5)], [0.028, 0.036, 0.006], "white", 7)
    whiskers.tube([(x * 0.01, -1.22, 1.16), (x * 0.1, -1.23, 1.13), (x * 0.2, -1.17, 1.04)], [0.034, 0.036, 0.006], "ink", 7)
level.put("Whiskers", whiskers, (*POT, 0), collider="none")

level.put("Well", props_yard.well(), (*WELL, 0), 25)
level.put("BucketCrate", props_yard.milk_churn(), (17.4, -8.9, 0), 0)
level.marker("BucketSpot", (16.9, -9.1, 0.02), 30)
level.marker("CowPlace", (-6.2, 40.6, 0), 60)
level.put("Dung", Shape().add(props_yard.dung(), scale=1.25), (-4.6, 39.3, 0.06), 0, collider="convex", mass=20, matter="Fruit")
level.marker("GunSpot", (-10.8, 43.2, 1.0), 90)
level.marker("PotionSpot", (-4.35, 29.75, 1.13), 20)
level.marker("LollipopSpot", (7.6, 29.31, 0.88), 40)
level.marker("PumpkinSpot", (-2.6, 44.3, 0.02), 20)
for i, (x, y) in enumerate(((-26, -3.6), (-24, 4.2), (-12, 4.2))):
    level.marker(f"PumpkinRound{i + 1}", (x, y, 0.05))

# what the films show: a cook, his soup, and what it makes of him
level.around(POT) \
    .stand("CookSpot", (0.1, 1, 0), (0, 0, 0)) \
    .view("CookView", (-4, -2, 2.3), (0, 0, 1.35), 52) \
    .view("CookNearView", (-1.8, -1.1, 1.5), (0.1, 0.4, 1.35), 52) \
    .view("TasteView", (-1.9, -1.4, 1.55), (0.1, 0.8, 1.1), 52) \
    .stand("BewitchedSpot", (-0.6, 1.4, 0), (-2, -1.6, 0)) \
    .view("BewitchedView", (-1.9, -1.4, 1.5), (-1.05, 0.5, 1.2), 32) \
    .stand("AdmirerFar", (-5.6, 1, 0), (0.1, 1, 0)) \
    .stand("AdmirerNear", (-3, 1.3, 0), (-0.6, 1.4, 0)) \
    .view("AdmirerView", (-2.9, -2.2, 1.5), (-1.1, 0.8, 0.85), 60)
level.card((11.7, 45.0, 1.6), (14.2, 46.9, 1.0), 58, cast=[("Neighbour", "Greed", (14.3, 47.7, 0), -10)], when="night")
level.build_places()
