# builds: assets/models/missions/Mission_2_2.glb
"""Mission 2_2: a tractor that longs for the open road."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import vehicles  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import FLOORS, GATE  # noqa: E402

PARKED = (11.2, 21.6, 0)

level = Level("Mission_2_2", names="Levels/Missions/Tractor/TractorPlaces.cs")
level.marker("Start", (20.6, 5.4, 0.05), 205)
tractor = vehicles.tractor("tomato")
level.put("Tractor", tractor, PARKED, 0)
level.marker("KeySpot", (-7.55, 20.9, 4.3), 60)
level.marker("FuelSpot", (12.7, 28.6, 0.32), 15)

# how it begins: a window where somebody sleeps, and a yard where somebody doesn't
level.around((-8, 22.4, FLOORS[1])).view("BedroomView", (-3.5, -4.4, 2.6), (0.5, 0, 1.6), 46)
level.around(PARKED).view("YardView", (-7.7, -12.1, 4), (0, 0, 1), 50).view("YardNearView", (-3.8, -4.6, 1.5), (0, 0, 1), 50)

# how it ends: through the gate, and away
level.around(PARKED).view("RideView", (-8, -11.7, 1.7), (-1.5, 0, 1), 55).stand("RideStart", (0, 0, 0), (-0.5, -3, 0))
level.around(GATE) \
    .stand("RideCurve", (6, 5, 0), (0.2, 0, 0)) \
    .stand("RideGate", (0.2, 0, 0), (0.6, -7.5, 0)) \
    .stand("RideStreet", (0.6, -7.5, 0), (2.6, -8.5, 0)) \
    .stand("RideAway", (24, -10.5, 0), (25, -10.5, 0)) \
    .view("StreetView", (-5.6, -13.6, 1.8), (1.5, -4, 1.3), 52) \
    .stand("SlippersStart", (0.2, 8, 0), (0.2, 0, 0)) \
    .stand("SlippersEnd", (0.3, -2.5, 0), (0.6, -7.5, 0))
level.card((9.0, 17.4, 1.6), (11.6, 21.8, 1.0), 54, when="night")
level.build_places()
