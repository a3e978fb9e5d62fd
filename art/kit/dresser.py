"""Tools for furnishing rooms."""
from .building import WALL


class Things:
    """Everything that these modules of the kit can make, by name."""

    def __init__(self, *modules):
        for module in modules:
            vars(self).update({k: v for k, v in vars(module).items() if callable(v) and not k.startswith("_")})


class Dresser:
    """Puts things against the walls of one room, or anywhere on its floor."""

    def __init__(self, level, rect, z=0.0, cell=None):
        self.level, self.rect, self.z, self.cell = level, rect, z, cell

    def wall(self, side, along, thing, z=0.0, gap=0.015, turn=0):
        """Back to the wall `side` (n e s w), at a place along it."""
        x0, y0, x1, y1 = self.rect
        back = max(p.verts[:, 1].max() for p in thing.patches) + gap + WALL / 2
        x, y, a = {"n": (along, y1 - back, 0), "s": (along, y0 + back, 180), "w": (x0 + back, along, 90), "e": (x1 - back, along, -90)}[side]
        self.level.add(thing, (x, y, self.z + z), a + turn, cell=self.cell)
        return self

    def floor(self, x, y, thing, turn=0, z=0.0):
        self.level.add(thing, (x, y, self.z + z), turn, cell=self.cell)
        return self
