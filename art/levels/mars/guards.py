"""Who looks after the base: watchmen on their rounds, and porters that carry energy cells about."""
from .plan import UPPER

ROUNDS = {
    "WatchShip": ((27, 4.5, 0), (26, 17.5, 0), (34, 19.5, 0), (42, 16, 0), (42, 6, 0)),
    "WatchGreenhouse": ((-31, 18.5, 0), (-41, 17, 0), (-42, 5, 0), (-34, 3, 0)),
    "PorterCorridor": ((16, 11, 0), (4, 11, 0), (-14, 11, 0)),
    "PorterGreenhouse": ((-40, 8, 0), (-37, 18, 0), (-29, 16, 0)),
    "PorterBridge": ((-17, 11, UPPER), (2, 11, UPPER), (17, 11, UPPER)),
    "PorterShip": ((28, 16, 0), (40, 15, 0), (41, 7, 0), (30, 5, 0)),
}


def build(level):
    for name, places in ROUNDS.items():
        for i, at in enumerate(places):
            level.marker(f"{name}{i + 1}", at)
