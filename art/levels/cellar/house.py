"""Walls, floors and stairs."""
import numpy as np

from kit import Shape, mix
from kit.building import WALL, Building, stairs
from kit.openings import frame, leaf
from kit.surface import Bricks, Siding, Tiles, panel

from . import plan
from .plan import BASIN, CELLAR_HIGH, DEEP, HALL_HIGH, HIGH, LANDING, LANDING_Z, LOBBY_HIGH, LOW, PIPE_Y, PIPES_HIGH, SHAFT, UP

PARTS = [(plan.CELLAR, plan.CELLAR_OPENINGS, UP, CELLAR_HIGH), (plan.RING, plan.RING_OPENINGS, UP, HIGH), (plan.PIPES, plan.PIPES_OPENINGS, DEEP, PIPES_HIGH),
         (plan.LOBBY, [plan.RED], LOW, LOBBY_HIGH), (plan.HALL, plan.HALL_OPENINGS, LOW, HALL_HIGH)]
ROOMS = {r.name: (r.rect, z, high) for rooms, _, z, high in PARTS for r in rooms}


def build(level):
    for rooms, holes, z, high in PARTS:
        b = Building(rooms, holes, (high,), base=z, trim="walnut", hidden=lambda storey, line: True, inner_light=1.3)
        level.add(b.build())
        level.rooms += b.indoors()
        for r in rooms:                      # what is thrown stays inside
            x0, y0, x1, y1 = r.rect
            for a, c, d, e in [(x0, y0, x1, y1)] if not r.open_top else around(r.rect, r.open_top[0]):
                level.shape.collide((d - a, e - c, 0.2), ((a + d) / 2, (c + e) / 2, z + high - 0.14))
    landing(level)
    upstairs(level)
    basin(level)
    tunnel(level)
    shaft(level)


def around(rect, hole):
    (x0, y0, x1, y1), (a, b, c, d) = rect, hole
    return [(x0, y0, x1, b), (x0, d, x1, y1), (x0, b, a, d), (c, b, x1, d)]


def landing(level):
    s = Shape()
    x0, y0, x1, y1 = LANDING
    x0, y0 = x0 + WALL / 2, y0 + WALL / 2
    n = 7
    for i in range(n):
        w = (x1 - x0) / n
        s.box((w - 0.012, y1 - y0, 0.09), (x0 + w * (i + 0.5), (y0 + y1) / 2, LANDING_Z - 0.09), mix("oak", "cocoa", 0.2 + 0.4 * (i * 37 % 5) / 5), bevel=0.012)
    for x, y in ((x1 - 0.1, y0 + 0.12), (x1 - 0.1, y1 - 0.1)):
        s.box((0.17, 0.17, LANDING_Z - 0.09), (x, y, 0), "cocoa", bevel=0.02, without="du")
        s.box((0.12, 0.12, 0.92), (x, y, LANDING_Z), "cocoa", bevel=0.02, without="d")
    s.box((0.08, y1 - y0, 0.06), (x1 - 0.1, (y0 + y1) / 2, LANDING_Z + 0.86), "oak", bevel=0.02)          # low: there is something to be seen
    for i in range(7):
        s.cylinder(0.018, 0.86, (x1 - 0.1, y0 + 0.3 + i * (y1 - y0 - 0.5) / 6, LANDING_Z), "iron", 5, without="du")
    s.box((x1 - x0, 0.14, 0.2), ((x0 + x1) / 2, y1 - 0.1, LANDING_Z - 0.29), "cocoa", bevel=0.02)
    s.collide((x1 - x0, y1 - y0, 0.2), ((x0 + x1) / 2, (y0 + y1) / 2, LANDING_Z - 0.1))
    s.collide((0.1, y1 - y0, 1.1), (x1 - 0.1, (y0 + y1) / 2, LANDING_Z + 0.55))
    stairs(s, (-11.0, y1 + 4.0, 0), 180, 1.7, LANDING_Z, 4.0, "oak", "cocoa", "cocoa", "l", solid=False)
    s.box((0.12, 0.12, 0.92), (-9.95, y1 - 0.1, LANDING_Z), "cocoa", bevel=0.02, without="d")
    s.box((0.42, 0.08, 0.06), (-9.85, y1 - 0.1, LANDING_Z + 0.86), "oak", bevel=0.02)
    level.add(s)


def upstairs(level):
    """Behind the door to the town: the way that everybody came."""
    w, run, rise, high = 1.5, 2.7, 1.7, 2.5
    x1, (_, y) = -12 - WALL / 2, plan.TOWN_DOOR
    x0, y0, y1, top = x1 - run - 0.5, y - w / 2, y + w / 2, LANDING_Z + rise
    s, look = Shape(), Siding(mix("slate", "teal", 0.3), 0.4, 0.1)
    stairs(s, (x1, y, LANDING_Z), 90, w, rise, run, "concrete", mix("concrete", "slate", 0.5), rails="")
    panel(s, (x0, y0, top), (1, 0, 0), (0, 1, 0), x1 - run - x0, w, "concrete")
    for o, a, length in (((x1, y0), (-1, 0), x1 - x0), ((x0, y1), (1, 0), x1 - x0), ((x0, y0), (0, 1), w)):
        panel(s, (*o, LANDING_Z), (*a, 0), (0, 0, 1), length, rise + high, look)
    panel(s, (x1, y0, top + high), (-1, 0, 0), (0, 1, 0), x1 - x0, w, mix("slate", "cream", 0.4))
    panel(s, (x1, y0, LANDING_Z + 2.2), (0, 1, 0), (0, 0, 1), w, rise + high - 2.2, look)
    s.add(frame(1.15, 2.12, 0.1, "iron").add(leaf(1.05, 2.08, "iron", "brass", "steel"), (-0.525, 0.02, 0.015)), (x0 + 0.05, y, top), 90)
    for size, at in (((0.03, 0.04, 2.06), (x0 + 0.07, y - 0.54, top)), ((0.03, 1.06, 0.03), (x0 + 0.07, y, top))):
        s.box(size, at, "lamp", bevel=0, material="Glow")                     # somebody has left the light on
    s.collide((0.2, w, high), (x0 - 0.1, y, top + high / 2)).collide((x1 - x0, w, 0.2), ((x0 + x1) / 2, y, top + high + 0.1))
    for side in (y0 - 0.1, y1 + 0.1):
        s.collide((x1 - x0, 0.2, rise + high), ((x0 + x1) / 2, side, LANDING_Z + (rise + high) / 2))
    s.marker("UpstairsLight", (x0 + 1.0, y, top + 1.9), lamp="point", color="#ffc870", range=6, intensity=4, when="always", soft=0.25)
    level.add(s)
    level.rooms.append(((x0 - 0.1, y0 - 0.1, LANDING_Z - 0.1), (x1 + 0.02, y1 + 0.1, top + high + 0.1), 0))


def basin(level):
    x0, y0, x1, y1 = BASIN
    deep, s = UP - DEEP, Shape()
    look = Bricks(mix("pine", "slate", 0.45), 0.7, 0.3)
    pipe = (PIPE_Y - y0 - 1.0, 0, PIPE_Y - y0 + 1.0, 2.1)
    panel(s, (x0, y0, DEEP), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, Tiles(mix("moss", "slate", 0.45), mix("moss", "slate", 0.6), 1.2), light=1.2)
    for o, a, w, holes in (((x1, y0), (-1, 0), x1 - x0, ()), ((x0, y1), (1, 0), x1 - x0, ()), ((x0, y0), (0, 1), y1 - y0, ()), ((x1, y1), (0, -1), y1 - y0, (pipe[:],))):
        cut = [(y1 - y0 - c, b, y1 - y0 - a_, d) for a_, b, c, d in holes]
        panel(s, (*o, DEEP), (*a, 0), (0, 0, 1), w, deep, look, cut, 1.2)
    s.collide((x1 - x0, y1 - y0, 0.25), ((x0 + x1) / 2, (y0 + y1) / 2, DEEP - 0.125))
    h = deep - 0.02
    for at, size in (((x0 - 0.25, (y0 + y1) / 2), (0.5, y1 - y0)), (((x0 + x1) / 2, y0 - 0.25), (x1 - x0 + 1, 0.5)), (((x0 + x1) / 2, y1 + 0.25), (x1 - x0 + 1, 0.5)),
                     ((x1 + 0.25, (y0 + PIPE_Y - 1) / 2), (0.5, PIPE_Y - 1 - y0)), ((x1 + 0.25, (y1 + PIPE_Y + 1) / 2), (0.5, y1 - PIPE_Y - 1))):
        s.collide((*size, h), (*at, DEEP + h / 2))
    s.collide((0.5, 2.0, deep - 2.1), (x1 + 0.25, PIPE_Y, DEEP + 2.1 + (deep - 2.1) / 2 - 0.01))
    stairs(s, (x0 + 0.85, y1 - 4.0, DEEP), 0, 1.6, deep, 4.0, mix("stone", "moss", 0.3), mix("slate", "moss", 0.4), "iron", "")
    level.add(s)


def tunnel(level):
    """From the basin under the walkway to the east."""
    a, b, s = BASIN[2], 8 + WALL / 2, Shape()
    look = Tiles(mix("iron", "moss", 0.3), mix("iron", "moss", 0.45), 0.8)
    y0, y1, h = PIPE_Y - 1, PIPE_Y + 1, 2.1
    panel(s, (a, y0, DEEP), (1, 0, 0), (0, 1, 0), b - a, 2, look)
    panel(s, (b, y0, DEEP + h), (-1, 0, 0), (0, 1, 0), b - a, 2, look)
    panel(s, (b, y0, DEEP), (-1, 0, 0), (0, 0, 1), b - a, h, look)
    panel(s, (a, y1, DEEP), (1, 0, 0), (0, 0, 1), b - a, h, look)
    m = (a + b) / 2
    s.collide((b - a, 2.4, 0.25), (m, PIPE_Y, DEEP - 0.125)).collide((b - a, 2.4, 0.1), (m, PIPE_Y, DEEP + h + 0.05))
    s.collide((b - a, 0.2, h), (m, y0 - 0.1, DEEP + h / 2)).collide((b - a, 0.2, h), (m, y1 + 0.1, DEEP + h / 2))
    level.add(s)


def shaft(level):
    x0, y0, x1, y1 = SHAFT
    s, top, low = Shape(), DEEP, LOW + LOBBY_HIGH               # from where the lobby's ceiling ends
    for o, a, w in (((x1, y0), (-1, 0), x1 - x0), ((x0, y1), (1, 0), x1 - x0), ((x0, y0), (0, 1), y1 - y0), ((x1, y1), (0, -1), y1 - y0)):
        panel(s, (*o, low), (*a, 0), (0, 0, 1), w, top - low, Bricks(mix("stone", "teal", 0.3), 0.5, 0.25))
        panel(s, (*np.add(o, (a[1] * 0.01, -a[0] * 0.01)), low + 0.1), (*a, 0), (0, 0, 1), w, 0.07, "lamp", material="Glow")
    for at, size in ((((x0 + x1) / 2, y0 - 0.1), (x1 - x0 + 0.4, 0.2)), (((x0 + x1) / 2, y1 + 0.1), (x1 - x0 + 0.4, 0.2)), ((x0 - 0.1, (y0 + y1) / 2), (0.2, y1 - y0)), ((x1 + 0.1, (y0 + y1) / 2), (0.2, y1 - y0))):
        s.collide((*size, top - low - 0.02), (*at, (top + low) / 2))
    s.marker("ShaftLight", ((x0 + x1) / 2, (y0 + y1) / 2, (top + low) / 2), lamp="point", color="#ffd79a", range=5, intensity=2.2, when="always", soft=0.3)
    level.add(s)
