# builds: assets/models/missions/Mission_1_3.glb
"""Mission 1_3: a television van waits in the street for a recording that the neighbour would rather keep."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import vehicles, props_street  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import GATE  # noqa: E402

VAN, DISC = (-7, -3), (-4.3, 29.8, 1.1)

level = Level("Mission_1_3", names="Levels/Missions/Broadcast/BroadcastPlaces.cs")
level.marker("Start", (-13.6, -0.4, 0.05), 112)
level.shape.part("TvVan", vehicles.van("sea"), (*VAN, 0), 90)
level.marker("Reporter", (-9.9, -1.2, 0), 150)
level.zone("VanZone", "Quest", (-12.2, -4.2, -0.3), (-9.9, -1.9, 2))
level.zone("BackyardZone", "Quest", (-19.6, 34.5, -0.5), (19.6, 49.6, 6))
stand = props_street.binoculars()
level.put("Binoculars", stand, (-3.4, 45.2, 0), 0)
level.marker("DiscSpot", DISC, 20)

# what the films show: the van, somebody's kitchen, and his shame
level.around(VAN) \
    .stand("ReporterSpot", (-2.9, 1.8, 0), (-2, -3, 0)) \
    .view("ReporterView", (-4.6, -2.9, 1.7), (-1.2, 1.4, 1.1), 50) \
    .view("VanView", (-5.5, -4.5, 2.6), (2, 0, 1.6), 50) \
    .view("HouseView", (-2, 3, 3.2), (6, 23, 4.6), 48) \
    .view("OnAirView", (-4.6, -2.9, 1.7), (-1.2, 1.4, 1.3), 50)
level.around(DISC).view("SpyView", (0.9, 15.2, 0.5), (0.9, 3.2, 0.7), 22).view("SpyNearView", (0.85, 2.4, 0.65), (0, 0, 0), 22)
level.around(GATE).stand("ShameSpot", (0, -0.8, 0), (-7, -12, 0)).view("ShameView", (-2.2, -4.8, 1.75), (0, -0.8, 1.5), 44)
level.card((-12.2, -5.6, 1.7), (-7.9, -2.2, 1.2), 54, cast=[("Brancy", "Greet", (-9.8, -1.8, 0), -130)])
level.build_places()
