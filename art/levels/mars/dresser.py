"""Tools for furnishing halls of any outline."""
import numpy as np

from kit import furniture, furniture_living, furniture_rooms, furniture_workshop, outdoors, plants, props_items, props_lab, props_station, props_street, props_yard, vehicles
from kit.dresser import Things
from kit.station import wall_turn

T = Things(furniture, furniture_living, furniture_rooms, furniture_workshop, outdoors, plants, props_items, props_lab, props_station, props_street, props_yard, vehicles)


class Hall:
    """Puts things along the walls of one hall, or anywhere on its floor."""

    def __init__(self, level, outline, cell, z=0.0):
        self.level, self.p, self.cell, self.z = level, np.asarray(outline, float), cell, z

    def wall(self, side, along, thing, z=0.0, gap=0.02, turn=0):
        """Back to a side of the outline, `along` metres from its middle, seen from inside to the right."""
        a, b = self.p[side], self.p[(side + 1) % len(self.p)]
        d = (b - a) / np.linalg.norm(b - a)
        back = max(p.verts[:, 1].max() for p in thing.patches) + gap
        at = (a + b) / 2 - d * along + np.array([-d[1], d[0]]) * back
        return self.put(*at, thing, wall_turn(a, b) + turn, z)

    def put(self, x, y, thing, turn=0, z=0.0):
        self.level.add(thing, (x, y, self.z + z), turn, cell=self.cell)
        return self


def pillars(outline, z, h, c, glow, every=0.0, wide=0.42, deep=0.3, light=0.8, skip=lambda x, y: False):
    """Posts in the corners, each with a strip of light; `every` so many metres more of them along the walls."""
    from kit import Shape
    s, p = Shape(), np.asarray(outline, float)
    n = len(p)
    for i in range(n):
        a, b, before = p[i], p[(i + 1) % n], p[i - 1]
        out = (a - before) / np.linalg.norm(a - before) + (a - b) / np.linalg.norm(a - b)
        spots = [(a, np.degrees(np.arctan2(out[1], out[0])) - 90)]
        length = np.linalg.norm(b - a)
        k = round(length / every) if every else 1
        spots += [(a + (b - a) * j / k, wall_turn(a, b)) for j in range(1, k)]
        for at, turn in spots:
            if skip(*at):
                continue
            post = Shape().box((wide, deep, h), (0, 0, 0), c, bevel=0.05, without="d", light=light).box((wide + 0.1, deep + 0.08, 0.3), (0, 0, 0), "slate", bevel=0.03, without="d", light=light)
            post.box((0.07, 0.02, h - 0.9), (0, -deep / 2 - 0.004, 0.5), glow, bevel=0, material="Glow")
            s.add(post, (*at, z), turn)
    return s
