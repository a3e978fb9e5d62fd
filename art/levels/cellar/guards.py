"""What watches, shoots and gasses down here, and where."""
from kit import Shape

from .plan import DEEP, LANDING_Z, LOW, PIPE_Y

# Where probes look after things, room by room: two places each at least.
ROUNDS = {
    "ProbeGallery": ((-2, 10, 0), (-2, 16, 0), (8, 16, 0), (12.5, 16, 0)),
    "ProbeWarehouse": ((-3, 3, 0), (-8, 5.5, 0)),
    "ProbeLaboratory": ((9, 21, 0), (0, 24, 0), (5, 21, 0)),
    "ProbeSewage": ((-4, -9.5, 0), (6, -9.5, 0), (-4, -21.8, 0)),
    "ProbePortal": ((3, 4, LOW), (6.2, 10.2, LOW), (10.8, 10.4, LOW)),
}


def build(level):
    for name, places in ROUNDS.items():
        for i, at in enumerate(places):
            level.marker(f"{name}{i + 1}", at)
    # on its freezer beside the green door, from where it looks over what it has frozen already
    freezer = Shape().box((1.0, 0.95, 0.82), (0, 0, 0), "white", bevel=0.05).box((1.04, 0.99, 0.1), (0, 0, 0.82), "sky", bevel=0.04)
    freezer.box((0.3, 0.05, 0.05), (0, 0.5, 0.72), "steel", bevel=0.015).box((1.01, 0.96, 0.1), (0, 0, 0.1), "denim", bevel=0)
    level.shape.part("TurretFreezer", freezer, (14.75, 1.05, 0), collider="box")
    level.marker("TurretSpot", (14.75, 1.05, 0.92), 180)
    level.marker("TurretSwitchSpot", (20.2, 8.5, 0), -90)
    level.marker("FieldZone", (8, -4, 1.35), 90, (2.3, 0.3, 2.7), zone="ElectricField")
    level.marker("FieldBoxSpot", (10, -7.82, 1.45), 180)
    level.marker("FieldButtonSpot", (8.18, -6.6, 1.4), 90)
    level.marker("FogSpot", (-8.6, -9.5, 0), 180)
    # at the door to the town he minds his manners
    level.zone("StairsHaven", "StopChasing", (-12, 0, LANDING_Z - 0.6), (-9.5, 2.5, LANDING_Z + 2.4))
    # one breath from the tunnel to clean air
    level.zone("GasZone", "Toxic", (8.2, PIPE_Y - 1.9, DEEP), (11.4, PIPE_Y + 1.9, DEEP + 2.6))
    # nobody gets caught between the ice in the passage and its walls
    for x, y, deep in ((15.1, 13.3, 0.9), (16.9, 10.6, 1.9), (15.2, 9.1, 0.9), (17.2, 5.2, 1.3), (14.95, 4.1, 0.9)):
        wall = 14.0 if x < 16 else 18.0
        level.shape.collide((abs(wall - x), deep, 1.5), ((wall + x) / 2, y, 0.75))
