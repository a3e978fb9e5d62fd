# builds: assets/models/missions/Mission_4_4.glb
"""Mission 4_4: the neighbour sleeps in the barn on nights like this, for his back and for his reputation."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, outdoors, props_items, props_spooky as spooky, props_street  # noqa: E402
from kit.level import Level  # noqa: E402

CRYPT = (-14.7, 41.9)
FLOOR = 0.1

level = Level("Mission_4_4", names="Levels/Missions/Coffin/CoffinPlaces.cs")
level.marker("Start", (-12.5, -5.2, 0.05), 100)

crypt = Shape()
for i, (x, y, r) in enumerate(((-1.15, 1.05, 0.26), (1.2, 0.95, 0.2), (-1.3, -1.25, 0.22))):
    crypt.add(spooky.jack_o_lantern(r, i), (x, y, 0), (20, -40, 60)[i])
for i, (x, y) in enumerate(((-0.85, -0.9), (0.85, -0.95), (-0.9, 0.55), (0.85, 0.45), (0.1, 1.25))):
    crypt.add(spooky.candles(i), (x, y, 0), i * 40)
level.put("Crypt", crypt, (*CRYPT, FLOOR), collider="none")
level.put("Plinth", Shape().box((1.15, 2.3, 0.22), colour="slate", bevel=0.03).box((0.98, 2.1, 0.1), (0, 0, 0.2), "stone", bevel=0.02), (*CRYPT, FLOOR))
coffin, lid = Shape(), props_street.coffin("Coffin")
coffin.patches += lid.patches
level.put("Coffin", coffin, (*CRYPT, FLOOR + 0.24))
level.put("Lid", lid.parts[0].shape, (CRYPT[0] - 0.42, CRYPT[1], FLOOR + 0.24 + 0.44), collider="none")
level.put("LidAside", lid.parts[0].shape, (CRYPT[0] + 1.1, CRYPT[1] + 0.1, FLOOR + 0.03), (0, -118, 0), collider="none")
level.marker("CoffinGlow", (CRYPT[0], CRYPT[1] - 0.4, 1.9), lamp="point", color="#ffb45a", range=5, intensity=1.6, when="night")
level.zone("CoffinZone", "Quest", (CRYPT[0] - 1.3, CRYPT[1] - 1.6, -0.2), (CRYPT[0] + 1.3, CRYPT[1] + 1.6, 2.6))

level.put("GunCrate", outdoors.crate(0.5), (-16.3, -9.6, 0.26), 20)
level.marker("GunSpot", (-16.3, -9.6, 0.6), 60)
# it has been glowing down there since the last saucer went by
level.put("GreenCrystal", Shape().add(props_items.crystal("ok", "mint", "apple"), scale=2.2), (12.6, 39.6, -1.55), 20, collider="convex", mass=20, matter="Stone")
level.marker("CrystalGlow", (12.6, 39.6, -0.6), lamp="point", color="#7dff7a", range=5, intensity=2.4, when="night")
level.marker("CrowBarSpot", (-4.35, 29.75, 1.11), 70)
level.marker("KeySpot", (12.7, 28.6, 0.32), 15)
# well away from the start: the garden gate is its post
for i, (x, y) in enumerate(((4.5, 4.2), (17, 4.2), (15, -3.6))):
    level.marker(f"PumpkinRound{i + 1}", (x, y, 0.05))

# what the films show: a bed for a count, and how he leaves it
level.around(CRYPT) \
    .stand("CountSpot", (-1.05, 0.1, 0.1), (0, 0, 0)) \
    .view("CryptView", (3.7, -2.2, 2.2), (0.6, 0, 0.84), 60) \
    .view("CryptNearView", (2.7, -1.9, 1.7), (0.7, 0, 1.14), 60) \
    .view("LiftView", (3.2, -0.6, 1.9), (0, 0.2, 0.94), 60) \
    .fly("CoffinStands", (0, 0, FLOOR + 0.24), (0, 0, 1)) \
    .fly("CoffinFloats", (0, 0, FLOOR + 1.14), (0, 0, 1)) \
    .fly("CoffinInRoof", (0.95, 1.1, 4.8), (0, 0, 1)) \
    .stand("BarnRidge", (0.95, 1.1, 6.2), (0.95, 0, 0)) \
    .fly("CoffinOverBarn", (2.7, -0.9, 14), (0, 0, 1), 25) \
    .view("BarnView", (10.1, -6.3, 1.6), (2.3, 0.7, 7.4), 58)
level.marker("MoonSpot", (CRYPT[0] + 0.7, CRYPT[1] - 8.9, 1.7))
level.card((-12.2, 40.1, 1.7), (-14.5, 42.0, 0.8), 66, cast=[("Neighbour", "Yawn", (-15.8, 42.2, 0.1), 70)], when="night")
level.build_places()
