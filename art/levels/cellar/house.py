"""Walls, floors and stairs."""
from kit import Shape, mix
from kit.building import WALL, Building, stairs
from kit.surface import Bricks, Tiles, panel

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
    s, top, low = Shape(), DEEP, LOW + LOBBY_HIGH - 0.25
    for o, a, w in (((x1, y0), (-1, 0), x1 - x0), ((x0, y1), (1, 0), x1 - x0), ((x0, y0), (0, 1), y1 - y0), ((x1, y1), (0, -1), y1 - y0)):
        panel(s, (*o, low), (*a, 0), (0, 0, 1), w, top - low, "charcoal")
    for at, size in ((((x0 + x1) / 2, y0 - 0.1), (x1 - x0 + 0.4, 0.2)), (((x0 + x1) / 2, y1 + 0.1), (x1 - x0 + 0.4, 0.2)), ((x0 - 0.1, (y0 + y1) / 2), (0.2, y1 - y0)), ((x1 + 0.1, (y0 + y1) / 2), (0.2, y1 - y0))):
        s.collide((*size, top - low - 0.02), (*at, (top + low) / 2))
    level.add(s)
