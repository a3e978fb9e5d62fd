"""The kit's tools for furnishing, for the rooms of this plan."""
from kit import dresser, furniture, furniture_living, furniture_rooms, furniture_workshop, plants, props_yard

from . import plan
from .plan import FLOORS, ROOMS

T = dresser.Things(furniture, furniture_living, furniture_rooms, furniture_workshop, plants, props_yard)


class Dresser(dresser.Dresser):
    def __init__(self, level, name, cell):
        room = next(r for r in ROOMS + plan.HOME_ROOMS if r.name == name)
        super().__init__(level, room.rect, FLOORS[room.storey], cell)
