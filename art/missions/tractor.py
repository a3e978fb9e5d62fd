# builds: assets/models/missions/Mission_2_2.glb
"""Mission 2_2: a tractor that longs for the open road."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import vehicles  # noqa: E402
from kit.level import Level  # noqa: E402

level = Level("Mission_2_2", names="Levels/Missions/Tractor/TractorPlaces.cs")
level.marker("Start", (4.6, -4.4, 0.05), 196)
tractor = vehicles.tractor("tomato")
level.put("Tractor", tractor, (11.2, 21.6, 0), 0)
level.marker("KeySpot", (-7.55, 20.9, 4.3), 60)
level.marker("FuelSpot", (12.7, 28.6, 0.32), 15)
level.build_places()
