"""What can be used, where it stands."""
import numpy as np

from kit import props_mars as mars, props_station as station
from kit.level import FAR
from kit.station import GAP

from . import lamps
from .plan import DOORS, FOUNTAIN, LIFTS, ROCKET, UPPER


def hub(level):
    level.add(mars.hub_box("HubBox"), (5.6, 0, 0), -90, cell="Hub")
    level.add(mars.hub_chest("HubChest"), (-4.9, -4.9, 0), 135, cell="Hub")
    level.add(station.shop_terminal("ShopTerminal"), (-5.1, 5.1, 0), 45, cell="Hub")


def quarters(level):
    """One works, one is broken, and the others are taken."""
    for i, (x, c, guest) in enumerate(((-20.2, "white", False), (-17.6, "white", True), (-13.4, "white", False), (-10.8, "white", True))):
        level.add(station.sleep_capsule(f"Capsule{i + 1}", c, guest), (x, -3.55, 0), 180, cell="Quarters")


def ship(level):
    rocket = mars.rocket("Rocket")
    level.add(rocket, (*ROCKET, 0), -90, cell="Ship")
    for i, (x, y, z, c) in enumerate(((-6.5, -5, 6, "#ffe9c8"), (6.5, 5, 7, "#cfe6ff"), (-5, 7, 9, "#ffe2d0"))):   # it stands over a dark pit, and yet is the star of the hall
        lamps.lamp(level, f"RocketShine{i + 1}", (ROCKET[0] + x, ROCKET[1] + y, z), c, 26, 16, bake=0)
    level.add(mars.charger("Charger"), (ROCKET[0], ROCKET[1] - 3.6, 0), 0, cell="Ship")
    level.add(mars.launch_panel("Launch"), (ROCKET[0], ROCKET[1] + 10, UPPER), 0, cell="Ship")


def greenhouse(level):
    level.add(mars.fountain("Fountain"), (*FOUNTAIN, 0), cell="Greenhouse")
    level.add(mars.fountain_levers("FountainLever"), (FOUNTAIN[0] + 4.6, FOUNTAIN[1] + 1.5, 0), 90, cell="Greenhouse")
    level.add(mars.mound("Mound"), (-31, 2.5, 0), 30, cell="Greenhouse")
    level.add(mars.platform("Platform"), (-28.6, 11, UPPER), cell="Greenhouse")
    level.add(mars.hanging_vine("VineOne", 4.2, 7, 1), (-37, 14.5, 6.8), cell="Greenhouse")
    for name, y, seed in (("VineTwo", 9.8, 2), ("VineThree", 12.2, 3)):
        level.add(mars.hanging_vine(name, UPPER - 0.4, 7, seed, "wine"), (-29.3, y, UPPER - 0.3), cell="Greenhouse")


def lifts(level):
    for name, ((x, y), up) in LIFTS.items():
        level.add(mars.gravity_lift(name, up), (x, y, 0), 0 if up else 180, cell="Ship" if x > 0 else "Greenhouse")


def readers(level):
    """On both sides of the doors that want the card."""
    for door in ("HubDoor", "QuartersBackDoor"):
        (x, y, z), _ = DOORS[door]
        level.add(mars.card_reader(door + "ReaderIn"), (x + 1.55, y - GAP / 2, z + 1.25), cell="Doors")
        level.add(mars.card_reader(door + "ReaderOut"), (x - 1.55, y + GAP / 2, z + 1.25), 180, cell="Doors")


def show_from_afar(shape):
    """The halls are large: whatever is taller than a child is missed at their other end, and a vine of many short links. A film looks on from the plain."""
    for part in shape.parts:
        corners = [p.verts for p in part.shape.patches]
        if part.name.startswith("Vine") or (corners and np.linalg.norm(np.ptp(np.concatenate(corners), axis=0)) > 1.5):
            part.extras.setdefault("reach", FAR if part.name.startswith("Rocket") else 24)
        show_from_afar(part.shape)


def build(level):
    for f in (hub, quarters, ship, greenhouse, lifts, readers):
        f(level)
