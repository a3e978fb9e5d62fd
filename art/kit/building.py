"""Buildings from a floor plan: rooms are rectangles, walls come from their edges, openings are points on walls."""
from dataclasses import dataclass, field

import numpy as np

from . import openings
from .shape import Shape
from .surface import panel

WALL = 0.24          # thickness of every wall
SLAB = 0.25          # thickness between a ceiling and the floor above


@dataclass
class Room:
    """`rect` is (x0, y0, x1, y1) between the middles of its walls."""
    name: str
    rect: tuple
    walls: object = "cream"
    floor: object = "oak"
    ceiling: object = "white"
    storey: int = 0
    holes: tuple = ()            # rectangles left out of the floor
    open_top: tuple = ()         # rectangles left out of the ceiling
    skirting: str = "white"
    no_ceiling: bool = False
    daylight: float = 1.0        # how bright the bounced light of day is in here


@dataclass
class Opening:
    """A hole in the wall nearest to `at`; `kind` names what is put into it, see openings.py."""
    name: str
    at: tuple
    kind: str = "door"           # door, arch, window, none
    width: float = 1.1
    height: float = 2.15
    sill: float = 0.0
    storey: int = 0
    options: dict = field(default_factory=dict)


@dataclass
class Line:
    """A straight piece of wall: along x (axis 0) or y (axis 1), at `c` on the other axis, from a to b."""
    axis: int
    c: float
    a: float
    b: float
    outer: int = 0               # side that looks outdoors: -1, 1, or 0 for a wall between rooms


class Building:
    def __init__(self, rooms, holes=(), heights=(3.1,), outside="butter", trim="white", base=0.3, interior=True, inner_light=1.6,
                 name="", hidden=lambda storey, line: False):
        self.rooms, self.openings, self.heights = rooms, list(holes), heights
        self.outside, self.trim, self.base, self.interior, self.inner_light = outside, trim, base, interior, inner_light
        self.name = name
        self.hidden = hidden                 # outer walls that nobody sees
        self.shape = Shape()

    def indoors(self):
        """(low corner, high corner, daylight) of every room, for Level.rooms."""
        found = []
        for t, share in ((WALL / 2 - 0.01, 1), (0.01 - WALL / 2, 0.8)):          # frames in the walls get most of it
            found += [((r.rect[0] + t, r.rect[1] + t, self.floor_z(r.storey) - 0.06),
                       (r.rect[2] - t, r.rect[3] - t, self.floor_z(r.storey) + self.heights[r.storey]), r.daylight * share) for r in self.rooms]
        return found

    def floor_z(self, storey):
        return self.base + sum(self.heights[:storey])

    def build(self):
        for storey in sorted({r.storey for r in self.rooms}):
            rooms = [r for r in self.rooms if r.storey == storey]
            z, h = self.floor_z(storey), self.heights[storey]
            lines = wall_lines(rooms)
            holes = [(o, nearest(lines, o.at)) for o in self.openings if o.storey == storey]
            for line in lines:
                self._solid(line, z, h, [o for o, l in holes if same(l, line)])
            self._outside(rooms, lines, storey, z, h, holes)
            if self.interior:
                for r in rooms:
                    self._room(r, z, h, holes)
            for o, line in holes:
                self._fill(o, line, z)
        return self.shape

    # colliders, with the openings left free
    def _solid(self, line, z, h, holes):
        def box(a, b, z0, z1):
            if b - a > 0.01 and z1 - z0 > 0.01:
                size = [b - a, WALL] if line.axis == 0 else [WALL, b - a]
                mid = [(a + b) / 2, line.c] if line.axis == 0 else [line.c, (a + b) / 2]
                self.shape.collide((*size, z1 - z0), (*mid, (z0 + z1) / 2))
        at = line.a - WALL / 2
        for o in sorted(holes, key=lambda o: o.at[line.axis]):
            m = o.at[line.axis]
            box(at, m - o.width / 2, z, z + h)
            box(m - o.width / 2, m + o.width / 2, z, z + o.sill)
            box(m - o.width / 2, m + o.width / 2, z + o.sill + o.height, z + h)
            at = m + o.width / 2
        box(at, line.b + WALL / 2, z, z + h)

    def _outside(self, rooms, lines, storey, z, h, holes):
        z0 = 0 if storey == 0 else z
        top = z + h
        look = self.outside[storey] if isinstance(self.outside, (list, tuple)) else self.outside
        for l in lines:
            if not l.outer or self.hidden(storey, l):
                continue
            s, half = l.outer, WALL / 2
            # reaches around convex corners, stops short of concave ones
            a = l.a - half * _turn(rooms, l, l.a, -1)
            b = l.b + half * _turn(rooms, l, l.b, 1)
            across = np.zeros(3); across[l.axis] = 1
            n = np.zeros(3); n[1 - l.axis] = s
            if np.cross(across, (0, 0, 1)) @ n < 0:
                across = -across
            start = a if across[l.axis] > 0 else b
            o = np.zeros(3); o[l.axis] = start; o[1 - l.axis] = l.c + s * half; o[2] = z0
            cut = []
            for op, line in holes:
                if same(line, l):
                    m = abs(op.at[l.axis] - start)
                    cut.append((m - op.width / 2, op.sill + z - z0, m + op.width / 2, op.sill + op.height + z - z0))
            panel(self.shape, o, across, (0, 0, 1), b - a, top - z0, look, cut, offset=(0, z0))

    def _room(self, r, z, h, holes):
        half = WALL / 2
        x0, y0, x1, y1 = r.rect
        w, d, light = x1 - x0, y1 - y0, self.inner_light
        ceil = h - (SLAB if not r.no_ceiling else 0)
        sides = [((x1 - half, y0 + half), (-1, 0), w, 0, y0), ((x0 + half, y1 - half), (1, 0), w, 0, y1),
                 ((x0 + half, y0 + half), (0, 1), d, 1, x0), ((x1 - half, y1 - half), (0, -1), d, 1, x1)]
        for (ox, oy), (ax, ay), length, axis, c in sides:
            cut = []
            start = (ox, oy)[axis]
            for o, line in holes:
                if line.axis == axis and abs(line.c - c) < 0.01:
                    m = (o.at[axis] - start) * (ax + ay)
                    if -o.width / 2 < m < length - WALL + o.width / 2:
                        cut.append((m - o.width / 2, o.sill, m + o.width / 2, o.sill + o.height))
            inner = length - WALL
            panel(self.shape, (ox, oy, z), (ax, ay, 0), (0, 0, 1), inner, ceil, r.walls, cut, light)
            if r.skirting:
                at = 0
                for a, b in sorted((q[0] - 0.1, q[2] + 0.1) for q in cut if q[1] < 0.1) + [(inner, inner)]:
                    if a - at > 0.05:
                        m = np.array([ox, oy]) + np.array([ax, ay]) * (at + a) / 2
                        n = np.array([ay, -ax]) * 0.02
                        size = (a - at, 0.04, 0.14) if axis == 0 else (0.04, a - at, 0.14)
                        back = {(0, True): "b", (0, False): "f", (1, True): "r", (1, False): "l"}[axis, n[1 - axis] < 0]
                        self.shape.box(size, (*(m + n), z), r.skirting, bevel=0, without="d" + back, light=0.6)
                    at = max(at, b)
        if r.daylight:
            # for moving things; the fixed ones have it in their light map
            self.shape.marker(f"{self.name}{r.name}Daylight", ((x0 + x1) / 2, (y0 + y1) / 2, z + ceil * 0.6), lamp="point", color="#ffeccc",
                              range=max(w, d), intensity=round(r.daylight * (1.2 + 0.055 * w * d), 2), when="day", bake=0)
        gaps = [(a - x0, b - y0, c - x0, e - y0) for a, b, c, e in r.holes]
        panel(self.shape, (x0, y0, z), (1, 0, 0), (0, 1, 0), w, d, r.floor, gaps, light)
        floor_boxes(self.shape, r.rect, r.holes, z)
        if not r.no_ceiling:
            gaps = [(x1 - c, b - y0, x1 - a, e - y0) for a, b, c, e in r.open_top]
            panel(self.shape, (x1, y0, z + ceil), (-1, 0, 0), (0, 1, 0), w, d, r.ceiling, gaps, light)
            for a, b, c, e in r.open_top:                                   # sides of the slab
                for o, ax, length in (((a, b), (1, 0), c - a), ((c, e), (-1, 0), c - a), ((c, b), (0, 1), e - b), ((a, e), (0, -1), e - b)):
                    panel(self.shape, (o[0], o[1], z + h), (*ax, 0), (0, 0, -1), length, SLAB, "white")

    def _fill(self, o, line, z):
        """Puts frame, door or pane into a hole. They are made facing -y."""
        turn = 0 if line.axis == 0 else 90
        if line.axis == 0 and line.outer > 0:
            turn = 180
        if line.axis == 1 and line.outer < 0:
            turn = -90
        at = [0, 0, z + o.sill]
        at[line.axis], at[1 - line.axis] = o.at[line.axis], line.c
        made = openings.make(o, WALL, self.trim, bool(line.outer), self.interior)
        if made:
            self.shape.add(made, at, turn)


def floor_boxes(shape, rect, holes, z, thick=SLAB):
    """Floor colliders around rectangular gaps."""
    x0, y0, x1, y1 = rect
    ys = sorted({y0, y1, *(min(max(v, y0), y1) for h in holes for v in (h[1], h[3]))})
    for a, b in zip(ys, ys[1:]):
        at = x0
        for h in sorted(h for h in holes if h[1] < (a + b) / 2 < h[3]) + [(x1, 0, x1, 0)]:
            if h[0] - at > 0.01:
                shape.collide((h[0] - at, b - a, thick), ((at + h[0]) / 2, (a + b) / 2, z - thick / 2))
            at = max(at, h[2])


def same(l, m):
    return l.axis == m.axis and abs(l.c - m.c) < 0.01 and l.a <= m.a + 0.01 and l.b >= m.b - 0.01 or (
        l.axis == m.axis and abs(l.c - m.c) < 0.01 and m.a <= l.a + 0.01 and m.b >= l.b - 0.01)


def nearest(lines, at):
    def off(l):
        along, other = at[l.axis], at[1 - l.axis]
        return abs(other - l.c) + max(l.a - along, along - l.b, 0) * 10
    return min(lines, key=off)


def _inside(rooms, x, y):
    return any(r.rect[0] < x < r.rect[2] and r.rect[1] < y < r.rect[3] for r in rooms)


def _turn(rooms, l, end, way):
    """1 where the outline turns away from this outer face (convex corner), -1 where it turns towards the viewer."""
    p = [0, 0]; p[l.axis] = end + way * 0.05; p[1 - l.axis] = l.c + l.outer * 0.05
    q = list(p); q[1 - l.axis] = l.c - l.outer * 0.05
    if _inside(rooms, *p):
        return -1
    return 0 if _inside(rooms, *q) else 1


def wall_lines(rooms):
    """Edges of all rooms without doubles; pieces between rooms and pieces to the outdoors apart."""
    lines = []
    for axis in (0, 1):
        cs = sorted({round(r.rect[k], 3) for r in rooms for k in ((1, 3) if axis == 0 else (0, 2))})
        for c in cs:
            ends = sorted({round(r.rect[k], 3) for r in rooms for k in ((0, 2) if axis == 0 else (1, 3))})
            run = None
            for a, b in zip(ends, ends[1:]):
                m = (a + b) / 2
                lo, hi = ((m, c - 0.05), (m, c + 0.05)) if axis == 0 else ((c - 0.05, m), (c + 0.05, m))
                on_edge = any((r.rect[0] <= m <= r.rect[2] if axis == 0 else r.rect[1] <= m <= r.rect[3]) and
                              c in (round(r.rect[1 - axis], 3), round(r.rect[3 - axis], 3)) for r in rooms)
                i, j = _inside(rooms, *lo), _inside(rooms, *hi)
                if not on_edge or not (i or j):
                    run = None
                    continue
                outer = 0 if i and j else (1 if i else -1)
                if run and run.outer == outer and abs(run.b - a) < 1e-6:
                    run.b = b
                else:
                    run = Line(axis, c, a, b, outer); lines.append(run)
    return lines


def stairs(shape, at, rot, width, rise, run, colour="oak", riser="white", rail="cocoa", rails="lr", solid=True):
    """A straight flight that climbs towards +y from `at` (middle of its foot). Its collider is a smooth ramp."""
    s = Shape()
    n = max(2, round(rise / 0.19))
    dz, dy = rise / n, run / n
    for i in range(n):
        s.box((width, dy + 0.03, 0.05), (0, dy * (i + 0.5) - 0.015, dz * (i + 1) - 0.05), colour, bevel=0.015)
        if solid:
            s.box((width - 0.06, dy, dz * (i + 1) - 0.05), (0, dy * (i + 0.5), 0), riser, bevel=0, without="bd")
        else:
            s.box((width - 0.06, 0.03, dz - 0.05), (0, dy * i + 0.03, dz * i), riser, bevel=0, without="ud")
    length = float(np.hypot(rise, run))
    slope = float(np.degrees(np.arctan2(rise, run)))
    normal = np.array([0, -rise / length, run / length])
    mid = np.array([0, run / 2 , rise / 2]) - normal * 0.1
    s.collide((width, length + 0.02, 0.2), mid, (slope, 0, 0), name="Ramp")
    for side in rails:
        x = (width / 2 - 0.04) * (-1 if side == "l" else 1)
        for i in range(0, n, 2):
            s.box((0.045, 0.045, 0.9), (x, dy * (i + 0.5), dz * (i + 1)), riser, bevel=0, without="ud", light=0.5)
        s.box((0.08, length + 0.1, 0.07), (x, run / 2 + normal[1] * 0.04, rise / 2 + dz * 0.6 + 0.9), rail, bevel=0.02, rot=(slope, 0, 0))
        s.collide((0.08, length - 0.7, 1.0), (x, run / 2, rise / 2 + 0.55), (slope, 0, 0))
    shape.add(s, at, rot)
    return shape
