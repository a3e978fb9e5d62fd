# builds: assets/models/missions/Mission_4_2.glb
"""Mission 4_2: a ladder leans on the golden apple tree, and somebody climbs it every night."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, outdoors, props_items  # noqa: E402
from kit.level import Level  # noqa: E402
from kit.shape import rotation  # noqa: E402

HALF = 1.5
LADDER, POTIONS = (-5.1, 13.6), (-3.2, 21.4, 0.3)
TOP = np.array((LADDER[0] - 0.309 * HALF, LADDER[1], 0.951 * HALF))


def half():
    s = Shape()
    for x in (-0.23, 0.23):
        s.box((0.06, 0.07, HALF), (x, 0, 0), "honey", bevel=0.012)
    for i in range(5):
        s.cylinder(0.02, 0.46, (-0.23, 0, 0.15 + 0.3 * i), "sand", 7, rot=(0, 90, 0))
    return s


def potion_table():
    s = Shape().cylinder(0.27, 0.03, (0, 0, 0.62), "walnut", 16, bevel=0.008).cylinder(0.03, 0.6, (0, 0, 0.02), "cocoa", 8).cylinder(0.17, 0.03, (0, 0, 0), "cocoa", 12)
    return s


level = Level("Mission_4_2", names="Levels/Missions/Ladder/LadderPlaces.cs")
level.marker("Start", (17.6, -5.7, 0.05), 262)
level.shape.part("PotionTable", potion_table(), POTIONS, 0, collider="box")
old, new = Shape(), Shape()
for s, kinds in ((old, (("sky", "ball"), ("butter", "ball"))), (new, (("leaf", "ball"), ("tomato", "ball")))):
    for i, (colour, sign) in enumerate(kinds):
        s.add(props_items.potion(colour, sign), (-0.1 + 0.2 * i, 0.05 * i, 0.65))
level.shape.part("OldPotions", old, POTIONS, collider="none")
level.shape.part("NewPotions", new, POTIONS, collider="none")
lean = (-18, 0, 90)
level.shape.part("Ladder", half(), (*LADDER, 0), lean, collider="box")
level.shape.part("LadderTop", half(), TOP, lean, collider="none")
level.zone("LadderZone", "Quest", (-6.3, 12.4, -0.3), (-3.7, 14.8, 2.2))
level.shape.part("StallCrate", outdoors.crate(0.5), (13.2, -6.6, 0.26), 12, collider="box")
level.marker("GreenSpot", (13.2, -6.6, 0.53), 0)
level.marker("RedSpot", (7.6, 29.31, 0.3 + 0.57), 0)
level.marker("OilSpot", (12.7, 28.6, 0.32), 15)
level.marker("SawSpot", (-12.2, 36.6, 0.42), 40)

# what the films show: somebody on his ladder, and the evening's stock below the window
level.marker("LadderTilts", TOP + (0.4, -0.5, 0), rotation((0, 50, 0)) @ rotation(lean))
level.marker("LadderDown", (LADDER[0] + 0.5, LADDER[1] - 1.4, 0.06), rotation((0, 108, 30)) @ rotation(lean))
level.around(LADDER) \
    .stand("LadderFoot", (0.35, 0, 0), (-1.5, 0, 0)) \
    .stand("LadderHigh", (-0.25, 0, 1.35), (-1.5, 0, 0)) \
    .stand("LadderFalls", (1.2, -0.3, 0.9), (-3.9, -0.3, 0)) \
    .stand("LadderLies", (1.6, -0.4, 0.05), (-3.9, -0.4, 0)) \
    .view("TreeView", (4.7, -4.2, 1.8), (-0.3, 0, 1.9), 52) \
    .view("TreeNearView", (3.1, -3.3, 1.6), (-0.2, 0, 1.8), 52) \
    .view("LadderView", (3.7, -1.7, 1.7), (0.1, 0, 1.5), 66) \
    .view("DreamsView", (3.6, -2.2, 1.7), (1.1, -0.3, 0.3), 44)
level.around(POTIONS).view("PotionsView", (-1.3, 1, 1.2), (0, 0, 0.7), 44)
level.card((-2.2, 11.4, 1.5), (-5.2, 13.6, 1.7), 60, cast=[("Neighbour", "Greed", (-4.2, 13.9, 0), -90)], when="night")
level.build_places()
