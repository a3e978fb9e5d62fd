"""Markers, zones and loose things: what quests, tasks and characters hang on. Heights are the floors' own."""
import numpy as np

from .plan import CORRIDOR, GREENHOUSE, HUB, QUARTERS, SHIP, UPPER


def zones(level):
    for name, outline, low, high in (("HubZone", HUB, 0, 7), ("CorridorZone", CORRIDOR, 0, 8.5), ("GreenHouseZone", GREENHOUSE, 0, 11), ("ShipZone", SHIP, 0, 14)):
        p = np.array(outline)
        level.zone(name, name, (*p.min(0), low - 0.2), (*p.max(0), high))


def build(level):
    zones(level)
    level.marker("PlayerStart", (-15.5, 2, 0.05), 180)
    for name, at, turn in (("HubMiddle", (0, -3, 0), 0), ("CorridorWest", (-19, 11, 0), -90), ("CorridorEast", (19, 11, 0), 90), ("BridgeMiddle", (0, 11, UPPER), 0),
                           ("GreenhouseMiddle", (-34, 6.5, 0), 0), ("GreenhouseGallery", (-25, 11, UPPER), 90), ("ShipFloor", (27, 11, 0), 90), ("ShipGallery", (24.5, 11, UPPER), 90)):
        level.marker(name, at, turn)
