# builds: assets/models/missions/Mission_3_5.glb
"""Mission 3_5: the neighbour has asked the whole town for silence, in writing."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, props_items, props_lab  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import FLOORS, middle  # noqa: E402

LAWN = (5.0, 13.0)

level = Level("Mission_3_5", names="Levels/Missions/Fireworks/FireworksPlaces.cs")
level.marker("Start", (7.5, 4.0, 0.05), 198)
level.zone("SnoreZone", "Quest", (-4.5, 10, -0.3), (6, 17, 3))
level.zone("BrancyYardZone", "Quest", (26, 7.6, -0.3), (36, 13.5, 3))
level.marker("BoxSpot", (33.9, 10.6, 0.05), 25)
level.marker("LighterSpot", (-9.44, 36.4, 0.83), 60)          # on the shelf of the grill
level.zone("LawnZone", "Quest", (LAWN[0] - 1.3, LAWN[1] - 1.3, -0.3), (LAWN[0] + 1.3, LAWN[1] + 1.3, 2.2))
box = Shape().add(props_items.fireworks_box())
level.put("Battery", box, (*LAWN, 0.02), 15)
level.marker("Sky", (2.0, 17.0, 15))
level.marker("ChaseStart", (-0.8, 23.0, 0.3), 180)
valve = props_lab.valve_pipe("sky")
level.put("GardenValve", valve, (13.2, 9.6, 0), 180, collider="none")
level.zone("ValveZone", "Quest", (11.7, 9.1, -0.3), (14.7, 11.4, 2.4))

# what the films show: a bedroom in a quiet street, and later a garden
level.around((*middle("WindowBedroomWest"), FLOORS[1])) \
    .stand("BedSpot", (1.25, 0, 0.58), (6, 0, 0)) \
    .view("BedView", (4.9, -1.2, 2), (1.2, 0, 0.9), 50)
level.around(middle("FrontDoor")) \
    .view("NightView", (-12.2, -15.5, 3.2), (-2.2, 0, 4.4), 50) \
    .view("NightNearView", (-2, -11.8, 3.6), (-4.2, 0, 4.8), 50) \
    .view("SkyView", (-3.2, -16.8, 1.5), (0.8, -3, 10), 70) \
    .stand("ComesOut", (0, -3.8, 0), (5, -7.6, 0)) \
    .stand("ShowerSpot", (5, -7.6, 0), (11.8, -8.8, 0)) \
    .fly("Hose", (7.2, -7.6, 1.25), (-0.99, 0, 0.12)) \
    .view("ShowerView", (8.4, -10.1, 1.7), (5.3, -7.6, 1.2), 58)
level.card((8.2, 10.4, 1.4), (4.8, 13.6, 1.1), 60, cast=[("Neighbour", "Angry", (4.2, 14.2, 0), 140)], when="night")
level.build_places()
