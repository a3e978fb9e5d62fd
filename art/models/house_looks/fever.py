"""Apple fever: what became of the house when the neighbour stopped asking whether he should."""
import math

import numpy as np

from kit import Shape, colour, mix, outdoors, plants as green
from kit.surface import Planks
from levels.town.plan import DECK, FLOORS, GATE, PORCH, YARD

from . import FRONT, POSTS, VERGE, Y0, blanket, crowns, dye_leaves, fringe, lantern, lawn, on_slope, paint_walls, part, timbers

BARK, SAP, JUICE, AMBER, MOSS = "#6a4a34", "#7dff5a", "#b8ff4a", "#ffb42a", "#8f9a3c"
ROOF = DECK + 0.02


def root(s, points, thick, seed=0, end=0.35, c=BARK, sides=7):
    """A root through these places, wandering a little between them."""
    p, rng = np.asarray(points, float), np.random.default_rng(seed)
    t = np.linspace(0, len(p) - 1, (len(p) - 1) * 3 + 1)
    q = np.stack([np.interp(t, range(len(p)), p[:, k]) for k in range(3)], 1)
    q[1:-1] = (q[:-2] + 2 * q[1:-1] + q[2:]) / 4
    q[1:-1] += rng.uniform(-0.09, 0.09, (len(q) - 2, 3)) * (1, 0.3, 1)
    r = thick * np.linspace(1, end, len(q)) * (1 + 0.16 * np.sin(np.arange(len(q)) * 2.2 + seed))
    s.tube(q, r, c, sides)
    return q


def apple(r, glow=False, sides=8, rings=7):
    """A golden apple around the origin; those that glow are lamps."""
    s = Shape().ball(r, (0, 0, 0), "gold", sides, rings, material="Glow" if glow else "Gold")
    body = s.patches[0]
    x, y, z = body.verts.T / r
    dimple = np.exp(-((x * x + y * y) / 0.09))
    body.verts = np.stack([x * (1 + 0.1 * z), y * (1 + 0.1 * z), 1.03 * z - 0.42 * dimple * (z > 0) + 0.12 * dimple * (z < 0)], 1) * r
    if glow:
        up = np.clip(z * 0.5 + 0.5, 0, 1)[:, None]
        body.colours = np.array(colour("#f08418")) * (1 - up) + np.array(colour("#ffcf4a")) * up
    s.tube([(0, 0, r * 0.5), (0.05 * r, 0, r * 1.0), (0.2 * r, 0, r * 1.35)], [0.1 * r, 0.075 * r, 0.09 * r], BARK, 4 if r < 1 else 7)
    return green.leaf(s, (0.05 * r, 0, r * 0.95), r * 1.0, r * 0.55, 28, 40, "leaf", 0.8, "Paint")


def big_apple(r):
    """The one that it is all about, and who lives in it."""
    s = apple(r, False, 30, 18)
    green.leaf(s, (0.05 * r, 0, r * 0.95), r * 1.1, r * 0.6, 30, 200, "apple", 0.8, "Paint")
    # the hole in front, with its tenant
    s.add(Shape().tube([(r * 0.33 * math.cos(t), 0, r * 0.33 * math.sin(t)) for t in np.linspace(0, math.tau, 15)[:-1]], r * 0.06, "cocoa", 6, closed=True)
          .lathe([(r * 0.33, 0), (0, 0.01)], colour="ink", sides=14, rot=(90, 0, 0)), (r * 0.55, -r * 0.8, r * 0.12), (0, 0, 35))
    worm = [(0.5, -0.7, 0.1), (0.75, -1.0, 0.06), (0.98, -1.12, 0.24), (1.02, -1.14, 0.58), (0.98, -1.14, 0.86)]
    s.tube(np.array(worm) * r, [0.2 * r, 0.21 * r, 0.2 * r, 0.19 * r, 0.2 * r], "#9be04a", 10)
    head = np.array([0.98, -1.18, 0.98]) * r
    s.ball(0.27 * r, head, "#a9ee56", 13, 9)
    for i, x in enumerate((-0.12, 0.12)):
        s.ball(0.115 * r, head + np.array([x, -0.2, 0.12]) * r, "white", 9, 7, material="Gloss").ball(0.05 * r, head + np.array([x * 0.85, -0.3, 0.1]) * r, "ink", 7, 5, material="Gloss")
    s.tube([head + np.array([0.14 * math.cos(t), -0.245 + 0.03 * abs(math.cos(t)), -0.06 + 0.09 * math.sin(t)]) * r for t in np.linspace(math.pi + 0.2, math.tau - 0.2, 7)], 0.02 * r, "wine", 5)
    # a top hat: he is doing well
    s.cylinder(0.24 * r, 0.03 * r, head + (0, 0, 0.22 * r), "ink", 12).cylinder(0.15 * r, 0.26 * r, head + (0, 0, 0.23 * r), "ink", 12, top=0.17 * r).cylinder(0.158 * r, 0.06 * r, head + (0, 0, 0.25 * r), "tomato", 12, without="du")
    return s


def hung(s, at, r, glow, rope=0.5):
    """An apple on a stalk; `at` is where that begins."""
    s.tube([at, (at[0], at[1], at[2] - rope)], 0.025 + r * 0.04, BARK, 5)
    s.add(apple(r, glow), (at[0], at[1], at[2] - rope - r * 0.55), (0, 0, at[0] * 60))


def facade(look):
    paint_walls(look, Planks("#c9b45c", 0.45, 0.12, "x", 3), Planks("#b9ad55", 0.45, 0.12, "x", 5), Planks("#5f7a3c", 0.3, 0.12, "x", 4))
    f = FRONT - 0.1
    s = Shape()
    ways = [
        [(4.1, f - 1.1, -0.2), (3.7, f - 0.3, 0.8), (3.5, f, 2.4), (3.35, f, 3.8), (2.3, f, 5.2), (1.3, f, 6.9), (0.3, f, 8.2), (0.2, f, 9.6), (1.35, f, 10.7), (1.5, f - 0.1, 12.3), (1.3, f - 0.35, 13.9), (1.1, f + 1.0, 13.6)],
        [(-8.7, f - 0.1, -0.2), (-8.2, f, 1.0), (-7.85, f, 3.0), (-7.9, f, 5.2), (-7.3, f, 7.0), (-5.9, f, 8.0), (-4.7, f, 9.3), (-3.1, f, 10.2), (-1.7, f, 11.0), (-1.5, f - 0.1, 12.4), (-1.2, f - 0.35, 13.9), (-0.4, f + 1.0, 13.6)],
        [(8.4, f - 1.3, -0.2), (7.9, f - 0.4, 1.0), (7.7, f, 3.0), (7.85, f, 5.0), (7.2, f, 6.9), (5.7, f, 8.2), (4.8, f, 9.2), (3.5, f, 10.4), (2.6, f, 11.4), (2.3, f - 0.3, 13.9), (1.6, f + 1.0, 13.7)],
    ]
    for i, way in enumerate(ways):
        q = root(s, way, 0.34, i, 0.62, sides=8)
        rng = np.random.default_rng(i + 3)
        for k in range(7, len(q) - 7, 4):                    # twigs with leaves and apples
            d = np.array([rng.choice((-1, 1)) * rng.uniform(0.45, 0.75), -0.22, rng.uniform(0.0, 0.4)])
            tip = q[k] + d
            s.tube([q[k], q[k] + d * (0.6, 1, 0.8), tip], [0.07, 0.05, 0.03], BARK, 5)
            for turn in (rng.uniform(0, 180), rng.uniform(180, 360)):
                green.leaf(s, tip, 0.5, 0.26, 25, turn, ("leaf", "apple")[k % 2], 0.8, "Paint")
            hung(s, tuple(tip), 0.2 if k % 2 else 0.15, k % 2 == 1, 0.12)
    part(look, "Roots", s)
    for i, (x, z) in enumerate(((2.3, 5.2), (-5.9, 8.0), (5.7, 8.2))):
        lantern(look, f"AppleLight{i}", (x, f - 1, z), AMBER, 6, 1.5)
    part(look, "MossyTimbers", timbers("#4f5a2a", 0.02))


def plumbing(look):
    """Juice runs from the cellar up to the roof."""
    s = Shape()
    for side in (-1, 1):
        a, b = on_slope(side, -VERGE - 0.2, -0.5, 0.2), on_slope(side, -VERGE - 0.2, 7.3, 0.2)
        x = side * 8.75
        line = [(x, FRONT, 0.0), (x, FRONT, 3.0), (x, FRONT, a[2] - 0.6), a, (a + b) / 2, b, (side * 2.4, b[1], DECK + 0.55), (side * 1.2 + 0.6, Y0 + 0.7, DECK + 0.6)]
        s.tube(line, 0.1, SAP, 8, material="Glow")
        for p, q in zip(line, line[1:]):
            p, q = np.asarray(p, float), np.asarray(q, float)
            n = max(1, round(np.linalg.norm(q - p) / 1.1))
            for k in range(n):
                m, d = p + (q - p) * (k + 0.5) / n, (q - p) / np.linalg.norm(q - p) * 0.09
                s.tube([m - d, m + d], 0.16, "copper", 8, material="Gloss")
        s.cylinder(0.34, 0.9, (x, FRONT, 0), "copper", 12, bevel=0.06, material="Gloss").cylinder(0.2, 0.06, (x, FRONT - 0.33, 0.5), "cream", 10, rot=(90, 0, 0)).box((0.03, 0.03, 0.16), (x, FRONT - 0.4, 0.5), "tomato", bevel=0, rot=(0, 40 * side, 0))
    part(look, "JuicePipes", s)
    # the cellar's windows, low in the porch and in the stone foot
    s = Shape()
    for i, (x, y) in enumerate(((-4.9, PORCH[1] - 0.06), (-3.0, PORCH[1] - 0.06), (2.2, PORCH[1] - 0.06), (4.9, FRONT - 0.1), (6.5, FRONT - 0.1))):
        w = 0.95 if y < 18 else 0.85
        s.box((w + 0.16, 0.1, 0.36), (x, y, 0), "iron", bevel=0.02).box((w, 0.06, 0.27), (x, y - 0.04, 0.04), SAP, bevel=0, material="Glow")
        for k in (-0.3, 0, 0.3):
            s.box((0.035, 0.04, 0.28), (x + k * w, y - 0.08, 0.035), "ink", bevel=0)
        for k in range(3):                                   # it leaks
            s.ball(0.16 - 0.03 * k, (x + 0.3 * (k - 1), y - 0.28 - 0.12 * (k % 2), 0.0), JUICE, 8, 4, squash=0.2, material="Glow")
        if i % 2 == 0:
            lantern(look, f"CellarLight{i}", (x, y - 0.7, 0.5), SAP, 5, 1.7, "always")
    part(look, "Cellar", s)


def roof(look):
    for side, name in ((-1, "West"), (1, "East")):
        part(look, f"RoofMoss{name}", blanket(side, 0.1, MOSS, (0.05, 0.55), 7, ruffle=0.6))
        s = Shape()
        for i, (u, v, h) in enumerate(((1.5, 3.4, 4.0), (6.6, 5.0, 3.0)) if side > 0 else ((1.7, 3.8, 3.4), (12.2, 5.2, 3.0))):
            at = on_slope(side, u, v, -0.3)
            s.add(grown_tree(h, i + 2 * (side > 0)), at, i * 70)
            for k in range(9):                               # the shingles have given way
                a = k * math.tau / 9
                s.box((0.62, 0.08, 0.5), on_slope(side, u + 0.62 * math.cos(a), v + 0.62 * math.sin(a), 0.2), mix("brick", "coral", 0.1 * (k % 4)), bevel=0.02, rot=(40 * math.sin(a * 3) + 30, side * 40, math.degrees(a)))
        part(look, f"RoofTrees{name}", s)
    s = Shape().add(big_apple(1.75), (0.6, Y0 + 1.75, ROOF + 2.35))
    for i in range(6):
        a = i * math.tau / 6 + 0.3
        root(s, [(0.6 + 0.4 * math.cos(a), Y0 + 1.75 + 0.4 * math.sin(a), ROOF + 1.1), (0.6 + 1.2 * math.cos(a), Y0 + 1.75 + 1.0 * math.sin(a), ROOF + 0.45), (0.6 + 1.6 * math.cos(a + 0.3), Y0 + 1.75 + 1.2 * math.sin(a + 0.3), ROOF)], 0.24, i, 0.3)
    part(look, "BigApple", s)
    look.collide((2.5, 2.5, 3.8), (0.6, Y0 + 1.75, ROOF + 1.9))
    lantern(look, "BigAppleLight", (0.6, Y0 - 1.5, ROOF + 2), AMBER, 8, 2.2)


def grown_tree(height, seed):
    s = outdoors.tree(height, "#a8b83a", BARK, seed + 20, None, 1.15)
    s.colliders.clear()
    balls = [p for p in s.patches if p.material == "Leaf"]
    for i, p in enumerate(balls[1:]):
        low = p.verts[np.argmin(p.verts[:, 2] + 0.4 * np.abs(p.verts[:, 0]))]
        hung(s, tuple(low + (0, 0, 0.2)), 0.2, i % 2 == 0, 0.2)
    return s


def porch(look):
    x0, y0, x1, _ = PORCH
    s = Shape()
    for i, (x, y) in enumerate(POSTS):                        # trunks for posts
        root(s, [(x, y, FLOORS[0]), (x, y, 1.4), (x, y, 2.4), (x, y - 0.1, FLOORS[1] + 0.1)], 0.24, i, 0.9, sides=8)
    fringe(s, (x0 - 0.15, y0 - 0.14, FLOORS[1]), (x1 + 0.15, y0 - 0.14, FLOORS[1]), (0, -1, 0), (0.2, 0.5), MOSS, 0.12, 0.08, 4)
    for i, x in enumerate(np.linspace(x0 + 0.9, x1 - 0.7, 6)):
        if abs(x - 0.2) > 0.7:
            hung(s, (x, y0 - 0.3, FLOORS[1] - 0.05), 0.27, i % 2 == 0, 0.22 + 0.12 * (i % 2))
    root(s, [(x0 - 0.1, y0, FLOORS[1] + 0.95), (-3.6, y0 - 0.02, FLOORS[1] + 1.0), (-1.0, y0, FLOORS[1] + 0.97), (1.4, y0, FLOORS[1] + 1.02), (x1, y0, FLOORS[1] + 0.95)], 0.12, 4, 0.7)
    part(look, "PorchApples", s)
    lantern(look, "PorchAppleLight", (-2.5, y0 - 0.8, 3.0), AMBER, 6, 1.8)


def orchard(look):
    dye_leaves(look, "GoldenCrowns", (("#d6c93e", "#6f8a2e"), ("#b4cc3c", "#4f7a34"), ("#e3b83a", "#8a7a2a")), 0.06)
    s = Shape()                                               # fruit as big as heads
    for balls in crowns(1.2):
        if len(balls) > 4 and balls[0].verts[:, 1].mean() < 27:
            for k, p in enumerate(balls[1:3]):
                low = p.verts[np.argmin(p.verts[:, 2] + 0.5 * p.verts[:, 1])]
                hung(s, tuple(low + (0, 0, 0.15)), 0.34, k % 2 == 0, 0.25)
    part(look, "GiantFruit", s)
    part(look, "GoldenLawn", lawn("#b3ad3c", "#6f7d32", 0.03, 0.85))


def fence(look):
    s = Shape()
    for x in (-1.62, 1.62):
        s.add(apple(0.52, True, 14, 10), (x, GATE[1], 2.9), x * 30)
        root(s, [(x + 0.5 * np.sign(x), GATE[1] - 0.3, 0), (x + 0.2 * np.sign(x), GATE[1] - 0.3, 0.7), (x - 0.1, GATE[1] - 0.28, 1.5), (x + 0.15, GATE[1] - 0.27, 2.3)], 0.1, round(x) + 5, 0.5)
    part(look, "GateApples", s)
    lantern(look, "GateAppleLight", (0, GATE[1] - 1.2, 2.9), AMBER, 7, 2.0)
    for name, a, b in (("West", YARD[0], GATE[0] - 1.9), ("East", GATE[0] + 1.9, YARD[2])):
        s = Shape()
        n = 9
        for k in range(2):
            q = root(s, [(a + (b - a) * i / n, YARD[1] - 0.13, 1.0 + 0.5 * math.sin(i * 1.9 + 2 * k) - 0.15 * k) for i in range(n + 1)], 0.1, k + len(name), 0.8, ("#5d7a30", BARK)[k], 6)
            for i in range(1, len(q), 2):
                green.leaf(s, q[i] - (0, 0.08, 0), 0.42, 0.24, 30, -90 + 50 * math.sin(i * 2.0), ("leaf", "apple")[i % 2], 0.8, "Paint")
        for i, x in enumerate(np.arange(a + 1.2, b, 2.4)):
            s.add(apple(0.25, i % 2 == 0), (x, YARD[1], 1.9), x * 50)
        part(look, f"FenceApples{name}", s)


def build():
    look = Shape()
    facade(look)
    plumbing(look)
    roof(look)
    porch(look)
    orchard(look)
    fence(look)
    return look
