"""Markers, zones and loose things: what quests, tasks and characters hang on. Heights are the floors' own."""
import numpy as np

from .plan import CORRIDOR, FOUNTAIN, GREENHOUSE, HUB, LIFTS, QUARTERS, ROCKET, SHIP, UPPER


def zones(level):
    for name, outline, low, high in (("HubZone", HUB, 0, 7), ("CorridorZone", CORRIDOR, 0, 8.5), ("GreenHouseZone", GREENHOUSE, 0, 11), ("ShipZone", SHIP, 0, 14)):
        p = np.array(outline)
        level.zone(name, name, (*p.min(0), low - 0.2), (*p.max(0), high))


def hands(level):
    """What hands mean when they reach for a machine: a little larger than it is."""
    for i, x in enumerate((-20.2, -17.6, -13.4, -10.8)):
        level.marker(f"Capsule{i + 1}Touch", (x, -3.55, 0.62), 0, (1.3, 2.6, 1.24))
    level.marker("HubChestTouch", (-4.9, -4.9, 0.52), 135, (1.76, 1.08, 1.06))
    level.marker("ShopTerminalTouch", (-5.1, 5.1, 1.03), 45, (0.96, 0.66, 2.06))
    level.marker("ChargerTouch", (ROCKET[0], ROCKET[1] - 3.75, 1.12), 0, (1.6, 1.4, 2.2))
    level.marker("VineOneTouch", (-37, 14.5, 2.8)).marker("VineTwoTouch", (-29.3, 9.8, 1.5)).marker("VineThreeTouch", (-29.3, 12.2, 1.5))


def cells(level):
    """Energy cells, each with its own idea of how it wants to be found."""
    for name, at, turn in (("CellCorridor", (-6, 12.3, 0.03), 20), ("CellGallery", (43.4, 11, UPPER + 0.03), 0), ("CellPlateau", (-41.9, 11.1, UPPER + 0.05), 0),
                           ("CellHigh", (10, 12.78, 2.75), 0), ("CellBuried", (-31, 2.5, 0.24), (14, 20, 0)), ("CellVine", (-37, 14.5, 2.25), 0),
                           ("CellFountain", (FOUNTAIN[0] + 1.9, FOUNTAIN[1] - 0.7, 0.16), (0, 80, 0)), ("CellBowl", (FOUNTAIN[0] + 0.62, FOUNTAIN[1], 1.5), 0)):
        level.marker(name, at, turn)
    level.marker("SpotNippers", (-24.45, 8.15, 1.0), 40).marker("SpotShovel", (-28.4, 18.2, 0.06), 70)


def ways(level):
    for name, ((x, y), up) in LIFTS.items():
        ship, side = x > 0, 1 if y > 11 else -1
        low, high = ((x + 1.5, y - side * 1.2), (x - 1.4, y + side * 1.4)) if ship else ((x - 1.9, y), (x + 2.0, y))
        level.marker(name + "Zone", (x, y, 0)).marker(name + "Low", (*low, 0)).marker(name + "High", (*high, UPPER))
    level.marker("FountainColumn", (*FOUNTAIN, 0.5))
    level.marker("PlatformEast", (-28.6, 11, UPPER)).marker("PlatformWest", (-37.3, 11, UPPER))
    level.marker("NeighbourStart", (-30.4, 5.4, 0), 180)
    for i, at in enumerate(((-31, 5.5, 0), (-19, 11, 0), (19, 11, 0), (28, 11, 0), (24.6, 11, UPPER), (0, 11, UPPER), (-25, 11, UPPER), (-33, 16, 0))):
        level.marker(f"Round{i + 1}", at)


def build(level):
    for f in (zones, hands, cells, ways):
        f(level)
    level.marker("PlayerStart", (-20.2, -1.5, 0.05), 11)
    for name, at, turn in (("HubMiddle", (0, -3, 0), 0), ("CorridorWest", (-19, 11, 0), -90), ("CorridorEast", (19, 11, 0), 90), ("BridgeMiddle", (0, 11, UPPER), 0),
                           ("GreenhouseMiddle", (-34, 6.5, 0), 0), ("GreenhouseGallery", (-25, 11, UPPER), 90), ("ShipFloor", (27, 11, 0), 90), ("ShipGallery", (24.5, 11, UPPER), 90)):
        level.marker(name, at, turn)
