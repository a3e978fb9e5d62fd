"""The neighbour's house: three floors under a steep roof with a flat top, a chimney one can fall through."""
import math

import numpy as np

from kit import Shape, colour, mix, outdoors
from kit.building import WALL, Building, floor_boxes, stairs
from kit.openings import frame, leaf, window
from kit.surface import Bricks, Planks, Siding, panel

from .plan import ATTIC, BASE, CHIMNEY, DECK, FLOORS, FLUE, HATCH, HEIGHTS, HOUSE, OPENINGS, PORCH, ROOMS, STAIRS

X0, Y0, X1, Y1 = HOUSE
LOWER, UPPER, GABLE = mix("teal", "denim", 0.35), "cream", "cream"
EAVES = FLOORS[2]
TOP = 3.3                                     # half width of the flat top
RISE = DECK - EAVES
TIMBER = "cocoa"


def slope_frame(side):
    """Axes of a roof side: along the eaves, up the slope, out of the roof; and where it starts."""
    run = X1 - TOP
    length = math.hypot(run, RISE)
    v = np.array([-side * run, 0, RISE]) / length
    u = np.array([0, side, 0.0])
    return np.column_stack([u, v, np.cross(u, v)]), np.array([side * X1, Y0 if side > 0 else Y1, EAVES]), length


def edge(z):
    """Half width of the roof at a height."""
    return X1 - (z - EAVES) / RISE * (X1 - TOP)


def cells():
    """The house in pieces that are drawn, or not, together, as (cell, shape), and its rooms."""
    b = Building(ROOMS, OPENINGS, HEIGHTS, [Siding(LOWER, seed=4), Siding(UPPER, 0.5, 0.025), GABLE], base=BASE,
                 hidden=lambda storey, line: storey == 2)
    whole = b.build()
    trims(whole)
    wells(whole)
    roof(whole)
    dormers(whole)
    attic(whole)
    chimney(whole)
    porch(whole)
    garage(whole)
    basement(whole)
    floors = {"HouseFirst": Shape(), "HouseSecond": Shape(), "HouseThird": Shape(), "HouseOutside": Shape()}
    for p in whole.patches:
        floors[cell_of(p)].patches.append(p)
    rooms = b.indoors() + [((-5.6, Y0 + 0.1, ATTIC - 0.05), (5.6, Y1 - 0.1, DECK - 0.1), 0.7)]
    rest = floors["HouseOutside"]
    rest.colliders, rest.parts, rest.markers = whole.colliders, whole.parts, whole.markers
    return list(floors.items()), rooms


def cell_of(p):
    """Things inside belong to their floor; walls seen from the garden, roof and porch to the outside."""
    lo, hi = p.verts.min(0), p.verts.max(0)
    inner = 0.115
    if lo[0] < X0 + inner or hi[0] > X1 - inner or lo[1] < Y0 + inner or hi[1] > Y1 - inner or hi[2] > DECK - 0.3:
        return "HouseOutside"
    mid = (lo[2] + hi[2]) / 2
    return "HouseFirst" if mid < FLOORS[1] - 0.1 else "HouseSecond" if mid < FLOORS[2] - 0.1 else "HouseThird"


def beam(s, a, b, y, thick=0.2, c=TIMBER, deep=0.05, out=-1):
    """A timber on a wall that faces -y (out -1) or +y, between (x, z) points."""
    (ax, az), (bx, bz) = a, b
    length = math.hypot(bx - ax, bz - az)
    angle = -math.degrees(math.atan2(bz - az, bx - ax))
    s.add(Shape().box((length, deep, thick), (length / 2, 0, -thick / 2), c, bevel=0.015, light=0.5), (ax, y + out * deep / 2, az), (0, angle, 0))


def trims(s):
    half = WALL / 2
    for x, side in ((X0 - half, -1), (X1 + half, 1)):
        for y in (Y0 - half, Y1 + half):
            s.box((0.22, 0.22, FLOORS[1]), (x - side * 0.06, y + (0.06 if y < 25 else -0.06), 0), "white", bevel=0.02, without="d")
            s.box((0.24, 0.24, 3.3), (x - side * 0.06, y + (0.06 if y < 25 else -0.06), FLOORS[1]), TIMBER, bevel=0.02, without="d")
    for z, c in ((FLOORS[1], TIMBER), (FLOORS[2] - 0.1, TIMBER)):
        for y in (Y0 - half - 0.04, Y1 + half + 0.04):
            s.box((X1 - X0 + 0.5, 0.12, 0.24), (0, y, z - 0.12), c, bevel=0.02)
        under = 0.5 if z > FLOORS[1] else 0.12             # the eaves hang lower than the attic's floor
        for x in (X0 - half - 0.04, X1 + half + 0.04):
            s.box((0.12, Y1 - Y0 + 0.5, 0.24), (x, (Y0 + Y1) / 2, z - under), c, bevel=0.02)
    # a stone foot
    for y in (Y0 - half - 0.03, Y1 + half + 0.03):
        for a, b in ((X0 - 0.2, -0.6), (1.0, X1 + 0.2)) if y < 25 else ((X0 - 0.2, -5.9), (-4.5, X1 + 0.2)):
            s.box((b - a, 0.1, 0.3), ((a + b) / 2, y, 0), "stone", bevel=0.03, without="d")
    s.box((0.1, Y1 - Y0, 0.3), (X0 - half - 0.03, (Y0 + Y1) / 2, 0), "stone", bevel=0.03, without="d")
    # crooked timbers between the upper windows
    lo, hi = FLOORS[1] + 0.15, FLOORS[2] - 0.2
    y = Y0 - half
    for a, b in (((-7.9, lo), (-7.0 + 0.1, lo + 0.62)), ((-4.2, lo), (-3.8, hi)), ((-2.0, lo), (-1.8, hi)), ((1.3, lo), (1.2, hi)),
                 ((1.5, hi), (3.6, lo)), ((6.3, lo), (7.6, hi)), ((-1.8, hi - 0.3), (-0.7, hi + 0.05))):
        beam(s, a, b, y)
    y = Y1 + half
    for a, b in (((-7.7, lo), (-6.2, hi)), ((-3.8, hi), (-1.6, lo)), ((-1.3, lo), (-1.2, hi)), ((1.6, lo), (3.7, hi)), ((6.4, hi), (7.7, lo))):
        beam(s, a, b, y, out=1)
    for x, side in ((X0 - half, -1), (X1 + half, 1)):
        for ya, yb in ((Y0 + 0.2, Y0 + 1.2), (Y0 + 4.4, Y0 + 6.6), (Y0 + 7.4, Y0 + 8.4), (Y0 + 11.8, Y0 + 12.9)):
            t = Shape()
            beam(t, (0, lo), (yb - ya, hi), 0)
            s.add(t, (x, ya if side > 0 else yb, 0), 90 if side > 0 else -90)


def railing(s, a, b, z, height=0.95, c="white", top=TIMBER, collide=True):
    length = math.hypot(b[0] - a[0], b[1] - a[1])
    r = Shape()
    n = max(2, round(length / 0.28))
    for i in range(n + 1):
        big = i in (0, n)
        w = 0.112 if big else 0.05            # the rail ends inside the posts
        r.box((w, w, height + 0.08 * big), (i * length / n, 0, 0), c, bevel=0.01 if big else 0, without="d", light=0.4)
    r.box((length + 0.1, 0.1, 0.07), (length / 2, 0, height - 0.02), top, bevel=0.02)
    if collide:
        r.collide((length, 0.1, height + 0.05), (length / 2, 0, height / 2))
    s.add(r, (a[0], a[1], z), math.degrees(math.atan2(b[1] - a[1], b[0] - a[0])))


def wells(s):
    """Three flights above each other and the rails around their wells."""
    x0, y0, x1, y1 = STAIRS
    mid = (x0 + x1) / 2
    for i, rise in enumerate((3.3, 3.3, 3.1)):
        stairs(s, (mid, y0, FLOORS[i]), 0, x1 - x0, rise, y1 - y0, rails="l", solid=False, riser="white")
        length, slope = math.hypot(y1 - y0, rise), math.atan2(rise, y1 - y0)
        for x in (x0 - 0.015, x1 + 0.015):                     # strings along the treads
            s.box((0.05, length - 0.1, 0.4), (x, (y0 + y1) / 2 + 0.3 * math.sin(slope), FLOORS[i] + rise / 2 + 0.14 - 0.3 * math.cos(slope)), TIMBER, bevel=0, rot=(math.degrees(slope), 0, 0))
        # the sloping underside
        s.sheet([(x0, y0 + 0.25, FLOORS[i]), (x0, y1, FLOORS[i] + rise - 0.25), (x1, y1, FLOORS[i] + rise - 0.25), (x1, y0 + 0.25, FLOORS[i])], [(0, 1, 2, 3)], "cream")
    for z in (FLOORS[1], FLOORS[2]):
        railing(s, (x0 - 0.05, y0 + 1.2), (x0 - 0.05, y1), z)
    railing(s, (x1 + 0.05, y0 + 0.7), (x1 + 0.05, y1), FLOORS[2])              # below, there is a wall
    railing(s, (x0 - 0.05, y0), (x0 - 0.05, y1), ATTIC)
    railing(s, (x1 + 0.05, y0), (x1 + 0.05, y1), ATTIC)
    railing(s, (x0, y0), (x1, y0), ATTIC)
    # the cupboard under the lowest flight, with the way down in its end
    z0 = FLOORS[0]
    s.sheet([(x0, y1, z0), (x0, y0, z0), (x0, y1, z0 + 3.05)], [(0, 1, 2)], "oak", (-1, 0, 0))
    s.sheet([(x0 + 0.015, y1 - 0.1, z0), (x0 + 0.015, y0, z0), (x0 + 0.015, y1 - 0.1, z0 + 3.05)], [(0, 2, 1)], "walnut", (1, 0, 0))
    for i in range(4):
        a = y0 + 0.9 + i * (y1 - y0 - 0.9) / 4
        b = y0 + 0.9 + (i + 1) * (y1 - y0 - 0.9) / 4
        s.collide((0.08, b - a, (a - y0) / (y1 - y0) * 3.1), (x0 + 0.05, (a + b) / 2, z0 + (a - y0) / (y1 - y0) * 1.55))
        s.box((0.05, 0.06, (a - y0) / (y1 - y0) * 3.1 - 0.05), (x0 - 0.02, a, z0), TIMBER, bevel=0.01, without="d")


def roof(s):
    shingle = mix("brick", "tomato", 0.35)
    sky_light = (5.6, 7.2, 4.3, 5.6)          # on the west side: along the eaves, up the slope
    rows = 10
    for side in (-1, 1):
        frame, start, length = slope_frame(side)
        width = Y1 - Y0
        r = Shape()
        h = (length + 0.55) / rows
        gap = sky_light if side < 0 else None
        for i in range(rows):
            y = -0.55 + h * i
            parts = [(-0.55, width + 0.55)]
            if gap and y + h > gap[2] - 0.1 and y < gap[3] + 0.1:
                parts = [(-0.55, gap[0] - 0.05), (gap[1] + 0.05, width + 0.55)]
                for low, high in ((y, min(y + h + 0.1, gap[2] - 0.05)), (max(y, gap[3] + 0.05), y + h + 0.1)):
                    if high - low > 0.06:               # what of the row lies below or above the skylight
                        r.box((gap[1] - gap[0] + 0.085, high - low, 0.09), ((gap[0] + gap[1]) / 2, (low + high) / 2 - 0.05, 0.02), mix(shingle, "walnut", 0.1), bevel=0.02, rot=(3, 0, 0), without="d", light=0.7)
            for a, b in parts:
                n = max(1, round((b - a) / 1.55))
                for k in range(n):
                    w = (b - a) / n
                    tone = mix(shingle, "walnut" if (i * 7 + k * 5) % 3 else "coral", 0.06 + 0.16 * ((i * 13 + k * 29) % 7) / 7)
                    rest = 0.3 if i == rows - 1 else 0          # the deck's edge covers the last row
                    r.box((w - 0.015, h + 0.1 - rest, 0.09), (a + w * (k + 0.5), y + (h - rest) / 2, 0.02 + 0.015 * ((i + k) % 2)), tone, bevel=0.02, rot=(3, 0, 0), without="d", light=0.7)
        holes = [(gap[0], gap[2], gap[1], gap[3])] if gap else []
        # underside, seen in the attic and under the eaves
        panel(r, (width + 0.5, -0.5, -0.12), (-1, 0, 0), (0, 1, 0), width + 1, length + 0.5, Planks("driftwood", 0.5, along="x"),
              [(width + 0.5 - q[2], q[1] + 0.5, width + 0.5 - q[0], q[3] + 0.5) for q in holes], 0.8)
        for a in (-0.55, width + 0.55):
            r.box((0.14, length + 0.6, 0.34), (a, length / 2 - 0.28, -0.2), "white", bevel=0.03)
        r.box((width + 1.2, 0.12, 0.2), (width / 2, -0.58, -0.12), "white", bevel=0.03)
        top = length - 0.18                    # or its edge would catch who drops down the chimney
        if gap:
            a, b, c, d = gap
            frame_box = Shape()
            for x in (a - 0.06, b + 0.06):
                frame_box.box((0.14, d - c + 0.26, 0.36), (x, (c + d) / 2, -0.16), "white", bevel=0.02)
            for y in (c - 0.06, d + 0.06):
                frame_box.box((b - a + 0.26, 0.14, 0.36), ((a + b) / 2, y, -0.16), "white", bevel=0.02)
            r.add(frame_box)
            pane = Shape().box((b - a, d - c, 0.02), colour="sky", bevel=0, material="Glass", without="lrfb")
            pane.patches[-1].alpha = 0.25
            pane.box((0.05, d - c, 0.05), colour="white", bevel=0, material="Glass")
            r.part("WindowRoof", pane, ((a + b) / 2, (c + d) / 2, 0.05), tag="Glass", collider="box", floor="Roof", jump=1, bars=0)
            solid = [(-0.5, a, -0.4, top), (b, width + 0.5, -0.4, top), (a, b, -0.4, c), (a, b, d, top)]
        else:
            solid = [(-0.5, width + 0.5, -0.4, top)]
        for xa, xb, ya, yb in solid:
            r.collide((xb - xa, yb - ya, 0.25), ((xa + xb) / 2, (ya + yb) / 2, -0.06))
        s.add(r, start, frame)
    # the flat top: a place to stand, with a rail towards the street
    hx0, hy0, hx1, hy1 = HATCH
    w = TOP + 0.1
    cut = [(HATCH[0] + w, HATCH[1] - Y0 + 0.3, HATCH[2] + w, HATCH[3] - Y0 + 0.3), (FLUE[0] + w, FLUE[1] - Y0 + 0.3, FLUE[2] + w, FLUE[3] - Y0 + 0.3)]
    panel(s, (-w, Y0 - 0.3, DECK), (1, 0, 0), (0, 1, 0), 2 * w, Y1 - Y0 + 0.6, Planks("driftwood", 0.3, 0.12), cut)
    floor_boxes(s, (-w, Y0 - 0.3, w, Y1 + 0.3), (HATCH, FLUE), DECK)
    for x in (-w, w):
        s.box((0.34, Y1 - Y0 + 0.8, 0.14), (x + math.copysign(0.09, x), (Y0 + Y1) / 2, DECK - 0.1), "white", bevel=0.03)
        s.box((0.1, Y1 - Y0 + 0.8, 0.34), (x + math.copysign(0.2, x), (Y0 + Y1) / 2, DECK - 0.34), "white", bevel=0.02)
    for y in (Y0 - 0.35, Y1 + 0.35):
        s.box((2 * w + 0.1, 0.16, 0.26), (0, y, DECK - 0.2), "white", bevel=0.03)
        railing(s, (-w, y), (w, y), DECK, top="iron")
    railing(s, (w, Y0 - 0.3), (w, Y0 + 6), DECK, top="iron")
    for a, b in (((hx0, hy0), (hx0, hy1)), ((hx1, hy0), (hx1, hy1)), ((hx0, hy1), (hx1, hy1))):
        railing(s, a, b, DECK, top="iron")


def dormers(s):
    """Little gables in the slopes: somebody seems to be awake behind every one of them."""
    for side, y, tint in ((1, 23.2, "lamp"), (1, 29.6, "lamp"), (-1, 30.6, "pumpkin"), (-1, 22.6, "lamp")):
        d = Shape()
        panel(d, (-0.85, 0, 0), (1, 0, 0), (0, 0, 1), 1.7, 1.5, Siding(UPPER, 0.3, 0.03))
        for x, a in ((-0.85, (0, -1, 0)), (0.85, (0, 1, 0))):
            o = (x, 1.9, 0) if x < 0 else (x, 0, 0)
            panel(d, o, a, (0, 0, 1), 1.9, 1.5, Siding(UPPER, 0.3, 0.03))
        d.add(window("", 0.9, 1.0, 0.1, "white", live=False, glow=tint), (0, 0, 0.3))
        d.add(outdoors.gable_roof(-0.85, -0.05, 0.85, 1.9, 1.5, 0.75, 0.22, mix("brick", "walnut", 0.25), "y", UPPER, 0.1, 4, False, gable_wall=0.0))
        z = EAVES + 0.9
        s.add(d, (side * (edge(z) - 0.1), y, z), 90 if side > 0 else -90)
        s.collide((1.6, 1.7, 1.6), (side * (edge(z) - 0.8), y, z + 0.8))
    # a second chimney, too thin and far from straight
    brick = Bricks(mix("brick", "stone", 0.15), seed=3)
    c = Shape()
    for o, a in (((-0.4, -0.4), (1, 0)), ((0.4, -0.4), (0, 1)), ((0.4, 0.4), (-1, 0)), ((-0.4, 0.4), (0, -1))):
        panel(c, (*o, 0), (*a, 0), (0, 0, 1), 0.8, 4.6, brick)
    c.box((1.05, 1.05, 0.2), (0, 0, 4.6), "stone", bevel=0.04).box((0.8, 0.8, 0.12), (0, 0, 4.8), "stone", bevel=0.03)
    for x in (-0.2, 0.2):
        c.cylinder(0.15, 0.45, (x, 0, 4.9), "brick", sides=9, top=0.12)
    c.bend(lambda v: v + np.stack([0.14 * np.sin(v[:, 2] * 0.9) + 0.03 * v[:, 2], 0 * v[:, 0], 0 * v[:, 0]], 1))
    s.marker("ChimneySmoke", (3.85, 31.0, DECK + 3.8))
    s.add(c, (3.7, 31.0, DECK - 1.6)).collide((0.9, 0.9, 5), (3.75, 31.0, DECK + 0.9))


def gable_wall(s, y, out, z0, z1, holes, look, inset=0.0):
    """A boarded wall under the slopes, at `y`, facing `out`; holes are (x0, z0, x1, z1) in the world."""
    boards = look.cuts(0, z1 - z0)[1] if hasattr(look, "cuts") else []
    zs = sorted({z0, z1, *(z0 + b for b in boards), *(h for q in holes for h in (q[1], q[3]))})
    v, c = [], []
    for a, b in zip(zs, zs[1:]):
        if b - a < 1e-4:
            continue
        ea, eb = edge(a) - inset, edge(b) - inset
        left = [(-ea, -eb)] + [(q[2], q[2]) for q in sorted(holes) if q[1] < (a + b) / 2 < q[3]]
        right = [(q[0], q[0]) for q in sorted(holes) if q[1] < (a + b) / 2 < q[3]] + [(ea, eb)]
        for (la, lb), (ra, rb) in zip(left, right):
            quad = [(la, y, a), (ra, y, a), (rb, y, b), (lb, y, b)]
            v += quad if out < 0 else quad[::-1]
            c += [look.at(0, (a + b) / 2 - z0) if hasattr(look, "at") else colour(look)] * 4
    s.sheet(v, [(i, i + 1, i + 2, i + 3) for i in range(0, len(v), 4)], normal=(0, out, 0), colours=c)


def attic(s):
    up = [o for o in OPENINGS if o.storey == 2 and o.kind == "window"]
    half = WALL / 2
    for y, out in ((Y0, -1), (Y1, 1)):
        holes = [(o.at[0] - o.width / 2, FLOORS[2] + o.sill, o.at[0] + o.width / 2, FLOORS[2] + o.sill + o.height) for o in up if abs(o.at[1] - y) < 0.1]
        peep = (-0.8, ATTIC + 0.7, 0.8, ATTIC + 1.95)
        gable_wall(s, y + out * half, out, EAVES, DECK - 0.05, holes + [peep], Siding(UPPER, 0.4, 0.03, seed=2))
        gable_wall(s, y - out * half, -out, ATTIC, DECK - 0.1, [peep], Siding("driftwood", 0.35, 0.08), 0.1)
        name = "WindowAtticSouth" if out < 0 else "WindowAtticNorth"
        s.add(window(name, 1.6, 1.25, WALL, "white", floor="Third", jump=1), (0, y, ATTIC + 0.7), 0 if out < 0 else 180)
        for a, b in (((-5.0, EAVES + 0.1), (-5.2, ATTIC - 0.1)), ((5.1, EAVES + 0.1), (4.9, ATTIC - 0.1)), ((-0.2, EAVES + 0.1), (0.0, ATTIC + 0.4)),
                     ((-7.6, EAVES + 0.1), (-5.3, EAVES + 1.6)), ((7.6, EAVES + 0.1), (5.3, EAVES + 1.6))):
            beam(s, a, b, y + out * half, out=out)
        s.box((2 * edge(ATTIC) - 0.1, 0.14, 0.24), (0, y + out * (half + 0.03), ATTIC - 0.12), TIMBER, bevel=0.02)
        for x0, x1, z0, z1 in ((-5.4, -0.8, 0, 2.7), (0.8, 5.4, 0, 2.7), (-0.8, 0.8, 0, 0.7), (-0.8, 0.8, 1.95, 2.7)):
            s.collide((x1 - x0, WALL, z1 - z0), ((x0 + x1) / 2, y, ATTIC + (z0 + z1) / 2))
        for x in (-6.6, 6.6):
            s.collide((2.8, WALL, 3), (x, y, EAVES + 1.5))
    w = edge(ATTIC)
    gaps = [STAIRS, FLUE]
    panel(s, (-w, Y0, ATTIC), (1, 0, 0), (0, 1, 0), 2 * w, Y1 - Y0, Planks("driftwood", 0.32, 0.14, seed=5), [(a + w, b - Y0, c + w, d - Y0) for a, b, c, d in gaps], 1.4)
    floor_boxes(s, (-w, Y0, w, Y1), gaps, ATTIC)
    for side in (-1, 1):                       # where the roof leaves no room to crouch
        s.collide((1.0, Y1 - Y0, 1.3), (side * (edge(ATTIC + 1.1) + 0.5), (Y0 + Y1) / 2, ATTIC + 0.65))
    hw = TOP + 0.1
    panel(s, (hw, Y0, DECK - 0.2), (-1, 0, 0), (0, 1, 0), 2 * hw, Y1 - Y0, Planks("driftwood", 0.4), [(hw - c, b - Y0, hw - a, d - Y0) for a, b, c, d in (HATCH, FLUE)], 1)
    for y in (21.5, 24.6, 27.8, 31.6):        # rafters
        s.box((2 * hw, 0.16, 0.2), (0, y, DECK - 0.42), "cocoa", bevel=0.02)
        for side in (-1, 1):
            t = Shape()
            beam(t, (0, 0), (-side * (w - hw - 0.1), DECK - ATTIC - 0.3), 0, 0.18, "cocoa", 0.14)
            s.add(t, (side * (w - 0.22), y, ATTIC))
    s.marker("AtticDaylight", (0, 26, ATTIC + 1.9), lamp="point", color="#ffe2b8", range=9, intensity=2.6, when="day", bake=0)
    hx0, hy0, hx1, hy1 = HATCH
    stairs(s, ((hx0 + hx1) / 2, hy1, ATTIC), 180, hx1 - hx0 - 0.1, DECK - ATTIC, hy1 - hy0, rails="", solid=False, riser="oak")


def chimney(s):
    x0, y0, x1, y1 = CHIMNEY
    fx0, fy0, fx1, fy1 = FLUE
    z0, z1 = FLOORS[0], DECK + 1.0
    dark = "charcoal"
    mouth = 1.25                               # fireplace opening, towards the living room
    w, d = x1 - x0, y1 - y0
    cuts = Bricks(mix("brick", "stone", 0.1), seed=8)
    levels = [*FLOORS, ATTIC, DECK, z1]
    for low, high in zip(levels, levels[1:]):              # each room lights its own piece
        hole = [(0.15, 0, d - 0.15, mouth)] if low == z0 else []
        for at, along, length in (((x0, y1), (0, -1, 0), d), ((x1, y0), (0, 1, 0), d), ((x0, y0), (1, 0, 0), w), ((x1, y1), (-1, 0, 0), w)):
            panel(s, (*at, low), along, (0, 0, 1), length, high - low, cuts, hole if at == (x0, y1) else [], offset=(0, low - z0))
    soot, thick = Siding(dark, 0.4, 0.2), 0.012            # it covers the edges of all floors
    panel(s, (fx0 + thick, fy0, z0), (0, 1, 0), (0, 0, 1), fy1 - fy0, z1 - z0, soot, [(0, 0, fy1 - fy0, mouth)])
    panel(s, (fx1 - thick, fy1, z0), (0, -1, 0), (0, 0, 1), fy1 - fy0, z1 - z0, soot)
    panel(s, (fx1, fy0 + thick, z0), (-1, 0, 0), (0, 0, 1), fx1 - fx0, z1 - z0, soot)
    panel(s, (fx0, fy1 - thick, z0), (1, 0, 0), (0, 0, 1), fx1 - fx0, z1 - z0, soot)
    for a, b, c, e in ((x0, y0, x1, fy0), (x0, fy1, x1, y1), (fx1, fy0, x1, fy1)):
        s.collide((c - a, e - b, z1 - z0), ((a + c) / 2, (b + e) / 2, (z0 + z1) / 2))
    s.collide((fx0 - x0, fy1 - fy0, z1 - z0 - mouth), ((x0 + fx0) / 2, (fy0 + fy1) / 2, (z0 + mouth + z1) / 2))
    # rim above the roof, a little askew
    mx, my = (x0 + x1) / 2, (y0 + y1) / 2
    for i, (dx, dy, sx, sy) in enumerate(((0, -d / 2, w + 0.3, 0.24), (0, d / 2, w + 0.3, 0.24), (-w / 2, 0, 0.24, d), (w / 2, 0, 0.24, d))):
        s.box((sx, sy, 0.2), (mx + dx, my + dy, z1 - 0.14), "stone", bevel=0.03)
    # the hearth
    s.box((0.34, d + 0.5, 0.16), (x0 - 0.12, my, z0 + mouth + 0.06), "cocoa", bevel=0.03)
    for y in (y0 - 0.06, y1 + 0.06):
        s.box((0.24, 0.24, mouth + 0.08), (x0 - 0.08, y, z0), "stone", bevel=0.03, without="d")
    s.box((0.7, d + 0.3, 0.05), (x0 - 0.36, my, z0), "slate", bevel=0.015, without="d")
    for i, a in enumerate((20, 70, 130)):
        s.cylinder(0.07, 0.6, (fx0 + 0.5 - 0.3 * math.sin(math.radians(a)) * 0, my - 0.3, z0 + 0.08 + i * 0.03), "cocoa", sides=6, rot=(-90, 0, a / 9))
    for i in range(7):
        s.ball(0.06 + 0.015 * (i % 3), (fx0 + 0.3 + 0.09 * i, my - 0.2 + 0.4 * ((i * 3) % 7) / 7, z0 + 0.09), ("pumpkin", "amber", "tomato")[i % 3], sides=6, rings=4, material="Glow")
    s.marker("FirePlace", ((fx0 + fx1) / 2, my, z0 + 0.1))
    s.marker("FireLight", (x0 - 0.25, my, z0 + 0.55), lamp="point", color="#ff8a38", range=6, intensity=3.2, soft=0.25, when="night")


def porch(s):
    x0, y0, x1, y1 = PORCH
    w, d, z = x1 - x0, y1 - y0, BASE
    panel(s, (x0, y0, z + 0.012), (1, 0, 0), (0, 1, 0), w, d, Planks("honey", 0.26, 0.12))
    s.box((w, 0.1, z), ((x0 + x1) / 2, y0, 0), "white", bevel=0.01, without="db")
    for x in (x0, x1):
        s.box((0.1, d, z), (x, (y0 + y1) / 2, 0), "white", bevel=0.01, without="d")
    s.collide((w, d, 0.3), ((x0 + x1) / 2, (y0 + y1) / 2, z - 0.15))
    s.box((2.2, 0.5, 0.16), (0.2, y0 - 0.25, 0), "stone", bevel=0.03, without="d").collide((2.2, 0.5, 0.16), (0.2, y0 - 0.25, 0.08))
    # balcony
    top = FLOORS[1]
    s.box((w + 0.3, d + 0.2, 0.2), ((x0 + x1) / 2, (y0 + y1) / 2 - 0.05, top - 0.22), "white", bevel=0.03)
    panel(s, (x0, y0, top), (1, 0, 0), (0, 1, 0), w, d, Planks("honey", 0.26, 0.12, seed=2))
    s.collide((w + 0.2, d, 0.22), ((x0 + x1) / 2, (y0 + y1) / 2, top - 0.11))
    for x in (x0 + 0.15, -2.2, 2.85):
        s.lathe([(0.17, 0), (0.17, 0.3), (0.1, 0.42), (0.125, 1.5), (0.1, top - z - 0.55), (0.17, top - z - 0.42), (0.17, top - z - 0.2)], (x, y0 + 0.18, z), "white", sides=10)
        s.collide((0.3, 0.3, top - z), (x, y0 + 0.18, (top + z) / 2))
    for a, b in (((x0 + 0.3, y0 + 0.1), (-0.9, y0 + 0.1)), ((1.4, y0 + 0.1), (x1 - 0.1, y0 + 0.1)), ((x1 - 0.1, y0 + 0.1), (x1 - 0.1, y1 - 0.3))):
        railing(s, a, b, z)
    for a, b in (((x0 + 0.1, y0 + 0.1), (x1 - 0.1, y0 + 0.1)), ((x1 - 0.1, y0 + 0.1), (x1 - 0.1, y1 - 0.2)), ((x0 + 0.1, y0 + 0.1), (x0 + 0.1, y0 + 0.95))):
        railing(s, a, b, top)
    # the stepladder that somebody left at its west end
    ladder = Shape()
    stairs(ladder, (0, 0, 0), 0, 1.0, top, 4.3, colour="driftwood", riser="driftwood", rail="driftwood", rails="", solid=False)
    for x in (-0.5, 0.5):
        ladder.box((0.08, math.hypot(4.3, top) + 0.1, 0.2), (x, 2.15, top / 2 - 0.16), "cocoa", bevel=0.02, rot=(math.degrees(math.atan2(top, 4.3)), 0, 0))
    s.add(ladder, (x0 - 4.25, 18.7, 0), -90)
    s.box((0.5, 0.26, 0.5), (0.2 + 1.3, y1 - 0.35, z), "brick", bevel=0.04, taper=1.2)
    # light over the front door
    s.ball(0.13, (1.15, y1 - 0.3, z + 2.35), "lamp", sides=8, rings=6, material="Lamp").box((0.3, 0.3, 0.05), (1.15, y1 - 0.28, z + 2.5), "iron", bevel=0.01)
    s.marker("PorchLight", (1.15, y1 - 0.55, z + 2.25), lamp="point", color="#ffc05c", range=8, intensity=3.0, when="night")


def garage(s):
    x0, y0, x1, y1 = next(r.rect for r in ROOMS if r.name == "Garage")
    top = FLOORS[1]
    panel(s, (x0 + 0.12, y0 - 0.3, top + 0.02), (1, 0, 0), (0, 1, 0), x1 - x0 + 0.2, y1 - y0 + 0.6, Planks("slate", 0.9, 0.1))
    s.collide((x1 - x0 + 0.2, y1 - y0 + 0.6, 0.2), ((x0 + x1) / 2 + 0.2, (y0 + y1) / 2, top - 0.08))
    for y in (y0 - 0.3, y1 + 0.3):
        s.box((x1 - x0 + 0.4, 0.12, 0.3), ((x0 + x1) / 2 + 0.25, y, top - 0.22), "white", bevel=0.02)
    s.box((0.12, y1 - y0 + 0.7, 0.3), (x1 + 0.35, (y0 + y1) / 2, top - 0.22), "white", bevel=0.02)
    # roll-up gate, half open: low enough to make one crouch
    gate = Shape()
    for i in range(6):
        gate.box((3.2, 0.07, 0.215), (0, 0, i * 0.22), mix("white", "slate", 0.15 + 0.1 * (i % 2)), bevel=0.01)
    s.part("GarageGate", gate.shade(0.9), (10.75, y0, BASE + 1.18), collider="box", tag="Gate", opens="up")
    for x in (-1.66, 1.66):
        s.box((0.16, WALL + 0.1, 2.55), (10.75 + x, y0, BASE), "white", bevel=0.02, without="d")
    s.box((3.6, WALL + 0.12, 0.2), (10.75, y0, BASE + 2.48), "white", bevel=0.02)
    ramp = [(9.0, y0 - 1.7, -0.05), (12.5, y0 - 1.7, -0.05), (12.5, y0 - 0.1, BASE), (9.0, y0 - 0.1, BASE)]
    s.sheet(ramp, [(0, 1, 2, 3)], "concrete").box((3.3, 0.32, 0.03), (10.75, y0, BASE - 0.015), "stone", bevel=0)
    for a, b in (ramp[1:3], (ramp[3], ramp[0])):
        s.polygon([a, (a[0], max(a[1], b[1]), -0.1), b], "stone")
    # white corners and a stone foot, as the house has them
    half = WALL / 2
    for y, side in ((y0 - half, 1), (y1 + half, -1)):
        s.box((0.2, 0.2, top - 0.1), (x1 + half - 0.05, y + side * 0.05, 0), "white", bevel=0.02, without="du")
    for a, b, y in ((x0 + 0.15, 9.05, y0 - half), (12.45, x1, y0 - half), (x0 + 0.15, x1, y1 + half)):
        s.box((b - a, 0.12, 0.3), ((a + b) / 2, y, 0), "stone", bevel=0.03, without="d")
    s.box((0.12, y1 - y0, 0.3), (x1 + half, (y0 + y1) / 2, 0), "stone", bevel=0.03, without="d")
    s.collide((3.5, 1.83, 0.2), (10.75, y0 - 0.82, BASE / 2 - 0.1), (9.5, 0, 0))


def basement(s):
    """Behind the door under the stairs: steps into a green glow."""
    x0, y0, x1, y1 = 0.66, 25.2, 2.28, 27.0
    z = FLOORS[0]
    for i in range(7):
        s.box((x1 - x0, 0.27, 0.1), ((x0 + x1) / 2, y1 - 0.13 - i * 0.26, z - 0.28 * (i + 1)), "concrete", bevel=0.01)
    low = z - 2.4
    for o, a, w in (((x0, y0, low), (0, 1, 0), y1 - y0), ((x1, y1, low), (0, -1, 0), y1 - y0), ((x1, y0, low), (-1, 0, 0), x1 - x0), ((x0, y1, low), (1, 0, 0), x1 - x0)):
        panel(s, o, a, (0, 0, 1), w, 2.4, Siding("slate", 0.4, 0.1))
    panel(s, (x0, y0, low), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, "charcoal")
    s.collide((x1 - x0, y1 - y0, 0.2), ((x0 + x1) / 2, (y0 + y1) / 2, z - 1.0))
    s.marker("BasementGlow", ((x0 + x1) / 2, y0 + 0.5, low + 1.3), lamp="point", color="#6dff9a", range=5, intensity=4, when="always")
    mid = (0.6 + 2.28) / 2
    d = frame(1.2, 2.12, 0.16, "iron")
    inner = 1.1
    d.part("BasementDoor", leaf(inner, 2.08, "iron", "brass", "steel"), (-inner / 2, 0, 0.015), layer="DoorProcessingInteractingLayer", tag="Door")
    s.add(d, (mid, 27.3, z), 180)
    panel(s, (2.28, 27.38, z), (-1, 0, 0), (0, 0, 1), 1.68, 3.05, "oak", [(0.24, 0, 1.44, 2.12)])
    panel(s, (0.6, 27.22, z), (1, 0, 0), (0, 0, 1), 1.68, 3.05, "charcoal", [(0.24, 0, 1.44, 2.12)])
    s.box((0.1, 0.16, 3.05), (0.62, 27.31, z), TIMBER, bevel=0.01, without="du")
    s.collide((0.24, 0.16, 3.0), (0.72, 27.3, z + 1.5)).collide((0.24, 0.16, 3.0), (2.16, 27.3, z + 1.5)).collide((1.2, 0.16, 0.9), (mid, 27.3, z + 2.57))
