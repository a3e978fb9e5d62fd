# builds: assets/models/missions/Mission_3_4.glb
"""Mission 3_4: the neighbour has invited himself to a barbecue, and nobody else."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, outdoors, props_street  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import GRILL, POOL  # noqa: E402


def sauce():
    """So hot that it wears a warning."""
    s = Shape().lathe([(0, 0), (0.055, 0), (0.06, 0.02), (0.06, 0.17), (0.025, 0.24), (0.022, 0.27), (0.014, 0.32), (0, 0.33)], colour="tomato", sides=12, material="Gloss")
    s.lathe([(0.0625, 0.05), (0.0625, 0.15)], colour="cream", sides=12)
    return s.prism([(-0.02, 0), (0.02, 0), (0.027, 0.03), (0.005, 0.075), (-0.004, 0.045), (-0.024, 0.055)], 0.003, (0, -0.062, 0.06), "pumpkin")


level = Level("Mission_3_4", names="Levels/Missions/Barbecue/BarbecuePlaces.cs")
level.marker("Start", (21.5, 5.4, 0.05), 130)
level.shape.part("FluidCrate", outdoors.crate(0.5), (31.2, 9.4, 0.26), 20, collider="box")
level.marker("FluidSpot", (31.2, 9.4, 0.52), 25)
tap = props_street.gas_meter()
level.put("GasTap", tap, (6.4, 19.7, 0), 0)
level.marker("TapFront", (6.4, 18.4, 0), 0)
level.marker("WrenchSpot", (6.4, 27.6, 0.33), 40)
level.shape.part("Sauce", sauce(), (GRILL[0], GRILL[1] + 0.55, 0.81), 90, collider="box")

# what the films show, and where he goes in them
level.around(GRILL) \
    .stand("CookSpot", (0.65, 0, 0), (0, 0, 0)) \
    .view("GrillView", (-2.7, -1.7, 1.6), (0.4, 0, 1.15), 50) \
    .view("SauceView", (0.9, 1.6, 1.25), (-0.02, 0.55, 0.95), 34) \
    .view("BlastView", (3.6, -2.3, 1.7), (0.3, 0, 1.25), 52) \
    .stand("GrillTop", (0, 0, 0.85), (0, -1, 0))
level.around((POOL[0], 40)) \
    .stand("LawnRun", (-7.4, -0.6, 0), (-0.6, 0, 0)) \
    .stand("PoolEdge", (-0.6, 0, 0.1), (1, 0, 0)) \
    .stand("PoolSwim", (1.8, 0, -1.3), (0.8, -0.8, 0)) \
    .view("LawnView", (-2.4, -4.6, 1.8), (-2.2, 0, 0.7), 58) \
    .view("PoolView", (-0.9, -1.6, 1.2), (1.8, 0, 0.2), 44)
level.card((-10.9, 37.6, 1.5), (-9.0, 36.0, 1.15), 58, cast=[("Neighbour", "Grill", (-8.75, 35.9, 0), -90)])
level.build_places()
