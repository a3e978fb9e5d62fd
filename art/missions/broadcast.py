# builds: assets/models/missions/Mission_1_3.glb
"""Mission 1_3: a television van waits in the street for a recording that the neighbour would rather keep."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import vehicles, props_street  # noqa: E402
from kit.level import Level  # noqa: E402

level = Level("Mission_1_3", names="Levels/Missions/Broadcast/BroadcastPlaces.cs")
level.marker("Start", (-13.6, -0.4, 0.05), 112)
level.shape.part("TvVan", vehicles.van("sea"), (-7.0, -3.0, 0), 90)
level.marker("Reporter", (-9.9, -1.2, 0), 150)
level.zone("VanZone", "Quest", (-12.2, -4.2, -0.3), (-9.9, -1.9, 2))
level.zone("BackyardZone", "Quest", (-19.6, 34.5, -0.5), (19.6, 49.6, 6))
stand = props_street.binoculars()
level.put("Binoculars", stand, (-3.4, 45.2, 0), 0)
level.marker("DiscSpot", (-4.3, 29.8, 1.1), 20)
level.build_places()
