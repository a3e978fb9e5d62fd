# builds: assets/models/missions/Mission_3_5.glb
"""Mission 3_5: the neighbour has asked the whole town for silence, in writing."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, props_items, props_lab  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import FLOORS, middle  # noqa: E402

LAWN = (5.0, 13.0)
VALVE = (13.2, 9.6)
NOZZLE = (7.4, 12.4, 1.25)
AIM = (-0.99, 0, 0.12)


def hose():
    """From the valve over the lawn and up a tripod; it ends at the nozzle's mouth, around which it is built."""
    s, ground = Shape(), 0.03 - NOZZLE[2]
    for a in (0, 2.1, 4.2):
        s.tube([(0.3, 0, -0.09), (0.3 + 0.38 * math.sin(a), 0.38 * math.cos(a), ground - 0.05)], 0.02, "honey", 6)
    s.ball(0.06, (0.3, 0, -0.08), "tomato", 8, 5)
    s.tube([[-far * c for c in AIM] for far in (0, 0.03, 0.2, 0.22, 0.38)], [0.04, 0.028, 0.04, 0.055, 0.05], "sun", 8)
    x, y = VALVE[0] - NOZZLE[0], VALVE[1] + 0.2 - NOZZLE[1]
    way = [(0.36, 0, -0.045), (0.55, 0, -0.12), (0.7, -0.03, -0.4), (0.76, -0.1, ground + 0.25), (0.95, -0.3, ground), (1.5, -0.6, ground), (1.7, -1.3, ground),
           (2.5, -1.9, ground), (3.6, -2.3, ground), (4.6, -2.1, ground), (x - 0.5, y, ground), (x - 0.25, y, ground + 0.3), (x, y, ground + 0.4)]
    for _ in range(2):
        way = way[:1] + [[p + (q - p) * t for p, q in zip(a, b)] for a, b in zip(way, way[1:]) for t in (0.25, 0.75)] + way[-1:]
    return s.tube(way, 0.032, "pumpkin", 6)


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
level.put("GardenValve", valve, (*VALVE, 0), 180, collider="none")
level.put("GardenHose", hose(), NOZZLE, collider="none")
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
    .view("ShowerView", (8.4, -10.1, 1.7), (5.3, -7.6, 1.2), 58)
level.around(NOZZLE).fly("Hose", (0, 0, 0), AIM)
level.card((8.2, 10.4, 1.4), (4.8, 13.6, 1.1), 60, cast=[("Neighbour", "Angry", (4.2, 14.2, 0), 140)], when="night")
level.build_places()
