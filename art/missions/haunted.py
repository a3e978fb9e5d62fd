# builds: assets/models/missions/Mission_4_1.glb assets/models/levels/Town.dark.png
# needs: ../assets/models/levels/Town.night.png
"""Mission 4_1: the neighbour's own house goes bump in the night."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, lightmap, props_items, props_lab, props_spooky as spooky, props_street  # noqa: E402
from kit.level import ROOT, Level  # noqa: E402
from levels.town.plan import middle  # noqa: E402

F1 = 0.3
HANGER = (-1.45, 22.0)

level = Level("Mission_4_1", names="Levels/Missions/Haunted/HauntedPlaces.cs")
level.marker("Start", (-0.2, 4.0, 0.05), 180)

porch = Shape()
for i, (x, y, r) in enumerate(((-1.4, 17.5, 0.3), (1.9, 17.6, 0.24), (2.4, 18.2, 0.18))):
    porch.add(spooky.jack_o_lantern(r, i), (x, y, F1), (-15, 20, 40)[i])
level.put("Porch", porch, (0, 0, 0), collider="none")
level.zone("HauntZone", "Quest", (-7.7, 20.3, 0), (7.7, 32.7, 12))
level.zone("HallZone", "Quest", (-1.85, 20.2, F1 - 0.1), (2.25, 32.8, F1 + 2.8))
level.marker("Haunt1", (0.0, 31.6, F1), 180)
level.marker("Haunt2", (-0.9, 28.2, F1), 0)
level.marker("BrickSpot", (-2.6, 18.2, F1 + 0.1), 20).marker("BootSpot", (2.3, 16.2, 0.1), 50)
level.marker("CatSpot", (1.3, 31.0, F1), -60)

tap = props_lab.valve_pipe("tomato")
level.put("Tap", tap, (5.2, 29.3, F1 + 0.25), 180)
level.put("TapWheel", props_items.valve(), (5.2, 29.62, F1 + 1.1), (-90, 0, 0), collider="none")

level.marker("HeadSpot", (-12.2, 36.6, 0.42), 40)
level.marker("BodySpot", (-12.9, 28.6, 0.06), 80)
level.marker("LegsSpot", (-11.6, 16.2, 0.06), 10)
level.put("Hanger", Shape().box((0.6, 0.5, 1.8), (0, 0, -1.1), "cocoa", bevel=0), (HANGER[0] - 0.1, HANGER[1], F1 + 1.2), 90, hidden=1)
for name, shape, up, lean in (("LegsOn", props_items.scarecrow_legs(), 0.25, 0), ("BodyOn", props_items.scarecrow_body(), 0.85, 0), ("HeadOn", props_items.scarecrow_head(), 1.38, 8)):
    level.put(name, shape, (*HANGER, F1 + up), (0, 0, 90 + lean), collider="none")

level.put("Fuses", props_street.fuse_box(), (1.75, 19.82, F1 + 1.1))
level.put("Lever", Shape().cylinder(0.018, 0.2, colour="steel", sides=8).ball(0.04, (0, 0, 0.22), "tomato", 10, 7), (1.75, 19.6, F1 + 1.5), (35, 0, 0), collider="none")
level.zone("BedZone", "Quest", (-6.2, -12.3, -0.2), (-2.4, -9.8, 2.6))

# what the films show: a brave man on his porch, and the way that he runs
level.around((*middle("FrontDoor"), F1)) \
    .stand("PorchSpot", (0, -1.4, 0), (0, -2.4, 0)) \
    .view("PorchView", (-3.6, -9.2, 1.2), (0, -1.4, 2.6), 54) \
    .view("PorchNearView", (-1.1, -5.4, 1.4), (0, -1.4, 1.3), 54) \
    .stand("HallEnd", (0, 10, 0), (-0.4, 2.9, 0)) \
    .stand("HallMeets", (-0.4, 2.9, 0), (-1.65, 2, 0)) \
    .view("HallView", (1.5, 0.7, 1.45), (-1.1, 3, 1), 62) \
    .stand("FleesPorch", (0, -1.4, 0), (-0.2, -12, 0)) \
    .stand("FleesGate", (-0.2, -9, -0.3), (-0.2, -12, 0)) \
    .view("FleesView", (-3.8, -9.4, 1.2), (-0.5, -3.4, 1.2), 56)
level.around(middle("HomeDoor")) \
    .stand("FleesStreet", (1.3, 8.5, 0), (0, 1.2, 0)) \
    .stand("FleesToPlayer", (0, 1.2, 0.3), (0, 0, 0)) \
    .view("KnocksView", (3.1, 5.3, 1.7), (0, 1.2, 1.4), 56)
level.card((1.7, 20.7, 1.75), (-1.0, 23.2, 1.45), 66, cast=[("Neighbour", "Gasp", (-0.1, 23.4, 0.3), -40)], when="night")
level.build_places()

# the night without its lamps: what is warm goes, and the moon stays
light = lightmap.load_png(ROOT / "assets/models/levels/Town.night.png")
r, g, b = (light[..., i] for i in range(3))
cold = np.stack([np.minimum(r, b * 0.5), np.minimum(g, b * 0.7), b], -1)
lightmap.save_png(ROOT / "assets/models/levels/Town.dark.png", np.where((r > b)[..., None], cold * 0.6, cold))
