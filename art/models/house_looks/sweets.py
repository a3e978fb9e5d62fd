"""The neighbour has given in to his sweet tooth."""
import math

import numpy as np

from kit import Shape
from kit.surface import Siding
from levels.town import street
from levels.town.plan import ATTIC, DECK, FLOORS, GATE, OPENINGS, PORCH, YARD

from . import BACK, FRONT, POSTS, SKYLIGHT, VERGE, Y0, Y1, blanket, dye_leaves, fringe, lantern, loaf, on_slope, paint_walls, part, timbers, verges, wound

ICING, PINK, MINT, CANE, GINGER = "#fffaf4", "#ff9cc4", "#a8ecd0", "#e8283c", "#a9602f"
DROPS = ("#ff5f7a", "#ffc93a", "#63d66e", "#56b4ff", "#c184ff", "#ff9440")


def cane(height, r=0.1, hook=0.35, c=CANE):
    """A walking stick that nobody will lean on for long."""
    path = [(0, 0, z) for z in np.linspace(0, height - hook, 4)] + [(hook - hook * math.cos(a), 0, height - hook + hook * math.sin(a)) for a in np.linspace(0.3, 3.5, 8 if hook else 0)]
    s = Shape().tube(path, r, ICING, 9, material="Gloss")
    return wound(s, path, r * 0.82, r * 0.42, c, height * 0.42 / r / 2, "Gloss")


def lollipop(height, r, c, seed=0):
    s = Shape().cylinder(0.05, height - r * 0.6, colour=ICING, sides=6, without="du")
    s.lathe([(0, -0.11), (r * 0.94, -0.11), (r, 0), (r * 0.94, 0.11), (0, 0.11)], (0, 0, height), c, 20, rot=(90, 0, 0), material="Gloss")
    for y in (-0.11, 0.11):
        s.tube([(r * 0.93 * k * math.cos(a), y, height + r * 0.93 * k * math.sin(a)) for k, a in zip(np.linspace(0.04, 1, 28), np.linspace(seed, seed + 15, 28))], r * 0.055, ICING, 4, material="Gloss")
    for k in (-1, 1):
        s.lathe([(0.02, 0), (0.15, 0.24), (0, 0.26)], (0, -0.06, height - r - 0.1), DROPS[seed % 6], 6, rot=(0, 90 * k, 0))
    return s


def gumdrop(s, at, r, c, glow=False):
    s.lathe([(r, 0), (r * 0.93, r * 0.5), (r * 0.55, r * 1.15), (0, r * 1.25)], at, c, 8, smooth=True, material="Glow" if glow else "Gloss")


def cupcake(r=0.5, c=PINK):
    s = Shape().lathe([(r * 0.62, 0), (r * 0.85, r * 0.75)], colour="cocoa", sides=16)
    for i in range(16):
        a = i * math.tau / 16
        s.box((0.05 * r * 2, 0.05, r * 0.78), (r * 0.75 * math.cos(a), r * 0.75 * math.sin(a), 0), GINGER, bevel=0, rot=(0, 0, math.degrees(a) + 90), without="du")
    for i, (k, z) in enumerate(((1.0, 0.8), (0.78, 1.08), (0.5, 1.32))):
        s.tube([(k * r * 0.62 * math.cos(a), k * r * 0.62 * math.sin(a), r * (z + 0.05 * math.sin(a))) for a in np.linspace(0, math.tau, 13)[:-1]], r * 0.3 * (1 - 0.15 * i), c, 7, closed=True)
    return s.ball(r * 0.3, (0, 0, r * 1.72), CANE, 9, 7, material="Gloss").tube([(0, 0, r * 1.95), (r * 0.15, 0, r * 2.25), (r * 0.4, 0, r * 2.4)], r * 0.03, "leaf", 4)


def roof(look):
    for side, name in ((-1, "West"), (1, "East")):
        s = blanket(side, 0.22, PINK, (0.15, 0.7), 7, ruffle=0.18)
        rng = np.random.default_rng(side + 5)
        for _ in range(80):                                  # hundreds and thousands, well, a hundred
            u, v = rng.uniform(0, Y1 - Y0), rng.uniform(0, 7)
            if not (side < 0 and SKYLIGHT[0] - 0.6 < Y1 - Y0 - u < SKYLIGHT[1] + 0.6 and SKYLIGHT[2] - 0.6 < v < SKYLIGHT[3] + 0.6):
                s.box((0.1, 0.1, 0.42), on_slope(side, u, v, 0.38), DROPS[rng.integers(6)], bevel=0, rot=(rng.uniform(0, 180), 90, rng.uniform(0, 180)))
        part(look, f"RoofIcing{name}", s)
    s = verges(Shape(), (0.3, 0.85), ICING, 0.17, 3, 0.7, 0.12)
    fringe(s, (-3.5, Y0 - 0.45, DECK + 0.05), (3.5, Y0 - 0.45, DECK + 0.05), (0, -1, 0), (0.2, 0.5), ICING, 0.13, 0.1, 8)
    part(look, "GableIcing", s)
    part(look, "GableIcingNorth", verges(Shape(), (0.3, 0.8), ICING, 0.17, 5, 0.7, 0.2, out=1), BACK)
    s = Shape()
    for side in (-1, 1):
        a, b = on_slope(side, -VERGE - 0.22, -0.5, 0.16), on_slope(side, -VERGE - 0.22, 7.3, 0.16)
        for i, t in enumerate(np.linspace(0, 1, 15)):
            s.ball(0.15, a + (b - a) * t, DROPS[i % 6], 8, 6, material="Glow")
    part(look, "GableDrops", s)
    s = Shape().add(cupcake(0.85), (4.0, 30.95, DECK + 3.45))
    for x, c, k in ((-2.95, MINT, 1), (2.95, PINK, 4)):
        s.add(lollipop(2.5, 0.75, DROPS[k], k), (x, Y0 + 0.15, DECK))
    part(look, "RoofSweets", s)


def front(look):
    paint_walls(look, Siding(GINGER, 0.5, 0.04), Siding(GINGER, 0.5, 0.04), Siding("#f2a7b8", 0.4, 0.03))
    part(look, "Piping", timbers(ICING))
    s = Shape()
    ring = [(1.3 * math.cos(a), 0, 1.16 * math.sin(a)) for a in np.linspace(0, math.tau, 25)[:-1]]
    s.tube(ring, 0.31, "#d99a55", 10, closed=True)             # a doughnut with a view
    s.tube([(x, -0.1, z) for x, _, z in ring], [0.27 + 0.035 * math.sin(i * 2.1) for i in range(24)], "#8a4a2c", 9, closed=True, material="Gloss")
    rng = np.random.default_rng(2)
    for i in range(46):
        a, k = i * 0.61, rng.uniform(-0.13, 0.13)
        s.box((0.045, 0.045, 0.17), ((1.3 + k) * math.cos(a), -0.36 + abs(k) * 0.5, (1.16 + k) * math.sin(a)), DROPS[i % 6], bevel=0, rot=(0, rng.uniform(0, 180), 0))
    part(look, "Doughnut", Shape().add(s, (0, FRONT - 0.1, ATTIC + 1.32)))
    s = Shape()
    for o in OPENINGS:
        if o.kind != "window" or abs(o.at[1] - Y0) > 0.1:
            continue
        z = FLOORS[o.storey] + o.sill
        fringe(s, (o.at[0] - o.width / 2 - 0.16, FRONT - 0.06, z + o.height + 0.12), (o.at[0] + o.width / 2 + 0.16, FRONT - 0.06, z + o.height + 0.12), (0, -1, 0), (0.08, 0.24), ICING, 0.1, 0.1, round(o.at[0] * 3) + 99, 0.09, 0.3)
        if o.width > 1.2 and o.storey:                        # wafers for shutters
            for k in (-1, 1):
                x = o.at[0] + k * (o.width * 0.73 + 0.04)
                s.box((o.width * 0.44, 0.07, o.height + 0.06), (x, FRONT - 0.08, z - 0.03), "#e9b668", bevel=0.02, rot=(0, 0, -3 * k))
                for i in range(1, 4):
                    s.box((0.03, 0.03, o.height), (x + (i / 4 - 0.5) * o.width * 0.44, FRONT - 0.12, z), "#b97c38", bevel=0, rot=(0, 0, -3 * k), without="dub")
                for i in range(1, 7):
                    s.box((o.width * 0.42, 0.03, 0.03), (x, FRONT - 0.12, z + i * o.height / 7), "#b97c38", bevel=0, rot=(0, 0, -3 * k), without="lrb")
    part(look, "Wafers", s)


def porch(look):
    x0, y0, x1, _ = PORCH
    s = Shape()
    for x, y in POSTS:
        s.add(cane(FLOORS[1] - FLOORS[0] - 0.2, 0.2, 0), (x, y, FLOORS[0]))
    fringe(s, (x0 - 0.15, y0 - 0.14, FLOORS[1] - 0.02), (x1 + 0.15, y0 - 0.14, FLOORS[1] - 0.02), (0, -1, 0), (0.2, 0.55), ICING, 0.15, 0.1, 4)
    loaf(s, (x0, y0 + 0.1, FLOORS[1] + 0.94), (x1, y0 + 0.1, FLOORS[1] + 0.94), 0.24, 0.13, PINK, 2)
    for i, x in enumerate(np.arange(x0 + 0.3, x1, 0.72)):
        gumdrop(s, (x, y0 + 0.1, FLOORS[1] + 1.02), 0.17, DROPS[i % 6], i % 2 == 0)
    part(look, "PorchCandy", s)
    s = Shape()
    fringe(s, (8.1, 25.6, FLOORS[1] + 0.03), (13.9, 25.6, FLOORS[1] + 0.03), (0, -1, 0), (0.2, 0.5), ICING, 0.15, 0.1, 6)
    part(look, "GarageIcing", s)
    lantern(look, "SweetLightWest", (-4.5, 16, 4.4), "#ff9ad0", 8, 2.0)
    lantern(look, "SweetLightEast", (5.5, 17.5, 6), "#ffd08a", 8, 2.0)


def garden(look):
    dye_leaves(look, "Candyfloss", (("#ffb3d6", "#d97fb4"), ("#c9b3ff", "#977fd0"), ("#a9dcff", "#74acd9")), 0.09)
    s = Shape()
    for i, (x, y, h, r) in enumerate(((-12.0, 10.5, 3.5, 0.85), (-5.0, 10.4, 3.0, 0.65), (5.2, 10.5, 3.3, 0.8), (7.6, 10.6, 2.7, 0.6), (13.9, 10.5, 3.6, 0.9), (-18.2, 15.5, 3.4, 0.8))):
        s.add(lollipop(h, r, DROPS[i], i), (x, y, 0), (i * 37) % 40 - 20)
    part(look, "Lollipops", s)
    s, i = Shape(), 0
    for path in (street.PATHS[0], street.PATHS[1]):
        *points, w = path
        for (ax, ay), (bx, by) in zip(points, points[1:]):
            length = math.hypot(bx - ax, by - ay)
            for t in np.arange(0.3, length, 0.55):
                for k in (-1, 1):
                    x, y = ax + (bx - ax) * t / length - k * (by - ay) / length * (w + 0.22), ay + (by - ay) * t / length + k * (bx - ax) / length * (w + 0.22)
                    i += 1
                    if street.path_distance(np.array([x]), np.array([y]))[0] > 0 and y < 24 and abs(y - YARD[1]) > 0.3 and not (PORCH[0] < x < PORCH[2] and y > PORCH[1] - 0.7):
                        gumdrop(s, (x, y, float(street.height(x, y)) - 0.01), 0.15, DROPS[i % 6], i % 5 == 0)
    part(look, "PathDrops", s)


def fence(look):
    for name, a, b in (("West", YARD[0], GATE[0] - 1.6), ("East", GATE[0] + 1.6, YARD[2])):
        s = Shape()
        fringe(s, (a, YARD[1] - 0.07, 1.66), (b, YARD[1] - 0.07, 1.66), (0, -1, 0), (0.2, 0.6), PINK if name == "West" else ICING, 0.09, 0.14, len(name), 0.14)
        loaf(s, (a, YARD[1] - 0.02, 1.64), (b, YARD[1] - 0.02, 1.64), 0.24, 0.17, PINK if name == "West" else ICING, 3, 0.4)
        for i, x in enumerate(np.arange(a + 0.5, b, 1.2)):
            gumdrop(s, (x, YARD[1], 1.74), 0.2, DROPS[i % 6], i % 3 == 0)
        part(look, f"FenceIcing{name}", s)
    s = Shape()
    for x in (-1.62, 1.62):
        s.box((0.46, 0.46, 2.3), (x, GATE[1], 0), ICING, bevel=0.04, without="du")
        corners = [(-0.24, -0.24), (0.24, -0.24), (0.24, 0.24), (-0.24, 0.24)]
        s.tube([(x + corners[i % 4][0], GATE[1] + corners[i % 4][1], 0.06 + i * 0.105) for i in range(21)], 0.06, CANE, 5, material="Gloss")
        s.add(cupcake(0.46, PINK if x < 0 else MINT), (x, GATE[1], 2.42))
    part(look, "GateCupcakes", s)


def build():
    look = Shape()
    roof(look)
    front(look)
    porch(look)
    garden(look)
    fence(look)
    return look
