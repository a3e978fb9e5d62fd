"""A little railway: rails through given points, a locomotive whose wheels turn, and a wagon full of water balloons."""
import math

import numpy as np

from .palette import mix
from .props_race import water_balloon
from .shape import Shape

GAUGE = 0.4            # from the middle to a rail
WOOD = ("cocoa", mix("cocoa", "walnut", 0.5), mix("cocoa", "oak", 0.35))


def closed_way(points, pieces=24):
    """The curve that the game lays through the same points (ClosedWay): places at even distances, about 0.25 m apart."""
    p = np.asarray(points, float)
    fine = []
    for i in range(len(p)):
        before, a, b, after = p[i - 1], p[i], p[(i + 1) % len(p)], p[(i + 2) % len(p)]
        for t in np.arange(pieces) / pieces:
            fine.append(0.5 * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * t ** 2 + (3 * (a - b) + after - before) * t ** 3))
    fine = np.array(fine + fine[:1])
    along = np.r_[0, np.cumsum(np.linalg.norm(np.diff(fine, axis=0), axis=1))]
    even = np.linspace(0, along[-1], round(along[-1] / 0.25) + 1)
    return np.column_stack([np.interp(even, along, fine[:, k]) for k in range(3)])


def rails(level, points, pieces=24):
    """Lays them in pieces of their own, as each has its own light. Above every point lies a marker Rail1, Rail2 ... on which wheels roll."""
    way = closed_way(points)[:-1]
    n = len(way)
    ahead = np.roll(way, -1, 0) - np.roll(way, 1, 0)
    ahead /= np.linalg.norm(ahead, axis=1, keepdims=True)
    side = np.column_stack([ahead[:, 1], -ahead[:, 0], np.zeros(n)])
    ends = np.linspace(0, n, pieces + 1).astype(int)
    for k, (a, b) in enumerate(zip(ends, ends[1:])):
        s, mid = Shape(), way[(a + b) // 2]
        for i in range(a, b):
            if i % 2 == 0:
                turn = math.degrees(math.atan2(ahead[i, 1], ahead[i, 0])) + (i * 37 % 7 - 3) * 0.9
                s.box((0.2, 1.2, 0.07), way[i] - mid - (0, 0, 0.07), WOOD[i // 2 % 3], bevel=0, without="d", rot=turn)
        i = np.arange(a, b + 1) % n
        for x in (-GAUGE, GAUGE):
            line = way[i] + side[i] * x - mid
            for h, w, c in ((0.0, 0.045, mix("steel", "ink", 0.45)), (0.075, 0.028, "steel")):
                left, right = line - side[i] * w + (0, 0, h), line + side[i] * w + (0, 0, h)
                m = len(i)
                v = np.concatenate([left, right])
                if h:
                    s.sheet(v, [(j, m + j, m + j + 1, j + 1) for j in range(m - 1)], c, (0, 0, 1))
                else:
                    for edge, out in ((left, -1), (right, 1)):
                        v = np.concatenate([edge, edge + (0, 0, 0.075) + side[i] * -out * 0.017])
                        quads = [(j, j + 1, m + j + 1, m + j)[::-out] for j in range(m - 1)]
                        s.sheet(v, quads, c, normals=np.concatenate([side[i] * out] * 2))
        level.shape.part(f"Rails{k + 1}", s, mid, 0, collider="none", shadow=0)
    for k, p in enumerate(points):
        level.marker(f"Rail{k + 1}", np.add(p, (0, 0, 0.075)))


def axle(r, c="tomato"):
    """Two wheels with spokes, so that one sees them turn."""
    s = Shape().cylinder(0.05, 0.9, (-0.45, 0, 0), "iron", 7, rot=(0, 90, 0))
    for x in (-0.4, 0.4):
        s.lathe([(r * 0.8, -0.05), (r, -0.05), (r, 0.05), (r * 0.8, 0.05), (r * 0.8, -0.05)], (x, 0, 0), "gold", 16, rot=(0, 90, 0))
        s.cylinder(r * 0.26, 0.12, (x - 0.06, 0, 0), "gold", 9, rot=(0, 90, 0), bevel=0.015)
        for k in range(6):
            s.box((0.05, 0.06, r * 0.82), (x, 0, 0), c, bevel=0, rot=(k * 60, 0, 0))
    return s


def locomotive(c="tomato"):
    """Open above, with a tall chimney. It looks to -y; its origin lies between the rails."""
    s = Shape().box((1.1, 2.9, 0.14), (0, 0, 0.46), "ink", bevel=0.02).cylinder(0.48, 1.75, (0, 0.42, 1.06), c, 18, rot=(90, 0, 0), bevel=0.05)
    s.box((1.14, 2.94, 0.05), (0, 0, 0.56), "wine", bevel=0.01)
    for y in (0.15, -0.45, -1.05):
        s.lathe([(0.49, 0), (0.5, 0.005), (0.5, 0.055), (0.49, 0.06)], (0, y, 1.06), "gold", 18, rot=(90, 0, 0))
    s.lathe([(0.5, 0), (0.46, 0.09), (0.2, 0.13), (0, 0.13)], (0, -1.32, 1.06), "ink", 16, rot=(90, 0, 0))
    s.lathe([(0.15, 0), (0.12, 0.1), (0.12, 0.26), (0.26, 0.5), (0.26, 0.58), (0.17, 0.58), (0.12, 0.32)], (0, -0.95, 1.46), "ink", 14)
    s.lathe([(0.265, 0.49), (0.275, 0.52), (0.265, 0.55)], (0, -0.95, 1.46), "gold", 14)
    s.lathe([(0.22, 0), (0.23, 0.12), (0.16, 0.26), (0, 0.31)], (0, -0.25, 1.46), "gold", 14, smooth=True, material="Gold")
    s.lathe([(0.09, 0.0), (0.03, 0.05), (0.03, 0.16), (0.1, 0.3), (0.1, 0.32), (0, 0.32)], (0, 0.2, 1.5), "gold", 10, material="Gold")      # its bell
    # the cab: a back to lean on, two sides that sweep down, a shovel for coal
    s.box((1.12, 0.07, 0.95), (0, 0.5, 0.58), c, bevel=0.02)
    for x in (-1, 1):
        s.prism([(0.5, 0.0), (1.42, 0.0), (1.42, 0.78), (1.2, 0.78), (0.5, 1.15)], 0.06, (x * 0.56 + 0.03, 0, 0.58), c, rot=(0, 0, 90), edge="gold")
        s.cylinder(0.14, 0.02, (x * 0.26, 0.545, 1.28), "sky", 12, rot=(90, 0, 0)).lathe([(0.13, 0), (0.17, 0.02), (0.13, 0.04)], (x * 0.26, 0.555, 1.28), "gold", 12, rot=(90, 0, 0))
        s.box((0.05, 1.15, 0.05), (x * 0.53, -0.75, 1.02), "gold", bevel=0.01)
        s.cylinder(0.09, 0.05, (x * 0.42, -1.46, 0.6), "gold", 10, rot=(90, 0, 0))
        s.box((0.2, 0.42, 0.22), (x * 0.5, -1.12, 0.3), "ink", bevel=0.03).box((0.24, 0.3, 0.03), (x * 0.62, 0.75, 0.28), "ink", bevel=0.01)
    for i in range(7):
        s.box((0.06, 0.5, 0.05), (-0.45 + i * 0.15, -1.62 + 0.025 * abs(i - 3) ** 1.5, 0.1), "gold", bevel=0.01, rot=(38, 0, (i - 3) * -9))
    s.cylinder(0.17, 0.16, (0, -1.4, 1.62), "gold", 14, rot=(90, 0, 0), bevel=0.02).cylinder(0.135, 0.02, (0, -1.56, 1.62), "butter", 14, rot=(90, 0, 0), material="Glow")
    for k, (y, r) in enumerate(((-0.98, 0.25), (-0.22, 0.36), (0.74, 0.36))):
        s.part(f"Axle{k + 1}", axle(r), (0, y, r), 0, collider="none")
    for side, x in (("Left", 0.5), ("Right", -0.5)):
        rod = Shape().box((0.04, 1.1, 0.07), (0, 0.26, -0.035), "steel", bevel=0.012).cylinder(0.06, 0.06, (-0.03, -0.22, 0), "gold", 8, rot=(0, 90, 0)).cylinder(0.06, 0.06, (-0.03, 0.74, 0), "gold", 8, rot=(0, 90, 0))
        s.part(f"Rod{side}", rod, (x, 0, 0.36), 0, collider="none")
    s.marker("Chimney", (0, -0.95, 2.06))
    return s


def tub(seed=0):
    """Water balloons, heaped up in a wooden tub."""
    s, rng = Shape(), np.random.default_rng(seed)
    s.lathe([(0.27, 0), (0.34, 0.42), (0.31, 0.42), (0.29, 0.3), (0, 0.3)], colour="honey", sides=12)
    for z, r in ((0.07, 0.285), (0.33, 0.327)):
        s.lathe([(r, z), (r + 0.012, z + 0.02), (r + 0.004, z + 0.05)], colour="tomato", sides=12)
    spots = [(0, 0, 0.53)] + [(0.17 * math.cos(a), 0.17 * math.sin(a), 0.43) for a in np.arange(5) * math.tau / 5 + 0.3]
    for i, at in enumerate(spots):
        s.add(water_balloon(("sea", "coral", "sun", "leaf", "lilac", "tomato")[(i + seed) % 6]), at, (rng.uniform(-45, 45), rng.uniform(-45, 45), rng.uniform(0, 360)), 1.05)
    return s


def thrower(c="sun"):
    """An open wagon for one who throws, with low sides and flags. It looks to -y."""
    s = Shape().box((1.15, 2.1, 0.14), (0, 0, 0.46), "ink", bevel=0.02).box((1.1, 2.0, 0.04), (0, 0, 0.58), "honey", bevel=0.005)
    for i in range(7):
        s.box((1.08, 0.012, 0.005), (0, -0.85 + i * 0.28, 0.62), "cocoa", bevel=0)
    for x in (-1, 1):
        s.box((0.06, 2.1, 0.42), (x * 0.56, 0, 0.58), c, bevel=0.02).box((0.1, 2.16, 0.06), (x * 0.56, 0, 1.0), "white", bevel=0.018)
        for y in (-0.7, 0, 0.7):
            s.box((0.02, 0.08, 0.42), (x * 0.595, y, 0.58), "white", bevel=0)
        s.ball(0.07, (x * 0.56, -1.04, 1.09), "tomato", 9, 6).ball(0.07, (x * 0.56, 1.04, 1.09), "tomato", 9, 6)
    for y in (-1, 1):
        s.box((1.12, 0.06, 0.42), (0, y * 1.03, 0.58), c, bevel=0.02).box((1.16, 0.1, 0.06), (0, y * 1.03, 1.0), "white", bevel=0.018)
    s.box((0.12, 0.7, 0.08), (0, -1.35, 0.46), "iron", bevel=0.02)
    for k, y in enumerate((-0.66, 0.66)):
        s.part(f"Axle{k + 4}", axle(0.27, "sea"), (0, y, 0.27), 0, collider="none")
    return s


def platform(width=6.0, depth=1.9):
    """A stage of planks with a sign and flags: hardly a station. Trains stop before its -y side."""
    s = Shape()
    for i in range(round(width / 0.3)):
        s.box((0.285, depth, 0.06), (-width / 2 + 0.15 + i * 0.3, 0, 0.3), WOOD[i * 5 % 3] if i % 4 else "oak", bevel=0.01, rot=(i * 37 % 5 - 2) * 0.3)
    s.box((width, depth - 0.15, 0.3), (0, 0.02, 0), mix("cocoa", "ink", 0.35), bevel=0, without="ud")
    s.box((width, 0.12, 0.08), (0, -depth / 2 + 0.04, 0.295), "butter", bevel=0.01)
    for x in (-width / 2 + 0.2, width / 2 - 0.2):
        s.cylinder(0.06, 2.9, (x, depth / 2 - 0.15, 0), "tomato", 8, bevel=0.01).ball(0.11, (x, depth / 2 - 0.15, 2.95), "gold", 10, 6)
    a, b = np.array((-width / 2 + 0.2, depth / 2 - 0.15, 2.8)), np.array((width / 2 - 0.2, depth / 2 - 0.15, 2.8))
    line = [a + (b - a) * t - (0, 0, 0.35 * math.sin(math.pi * t)) for t in np.linspace(0, 1, 15)]
    s.tube(line, 0.012, "white", 4)
    for i, (p, q) in enumerate(zip(line, line[1:])):
        low = (p + q) / 2 - (0, 0, 0.3)
        for corners, off in (((p, q, low), 0.006), ((q, p, low), -0.006)):
            s.polygon([c - (0, off, 0) for c in corners], ("tomato", "sun", "sea", "white", "leaf")[i % 5])
    board = Shape().box((1.9, 0.07, 0.62), colour="navy", bevel=0.03).box((1.76, 0.02, 0.48), (0, -0.035, 0.07), "cream", bevel=0.01)
    for i, c in enumerate(("sea", "coral", "sun")):                       # what travels here needs no letters
        board.add(water_balloon(c), (-0.5 + i * 0.5, -0.07, 0.3), (0, (i - 1) * 14, 0), 1.35)
    s.add(board, (0, depth / 2 - 0.12, 1.45))
    for x in (-0.8, 0.8):
        s.cylinder(0.04, 1.5, (x, depth / 2 - 0.08, 0), "cocoa", 7)
    return s.collide((width, depth, 0.36))


def water_tower():
    """Where locomotives drink, and where the balloons come from."""
    s = Shape()
    for x in (-0.55, 0.55):
        for y in (-0.55, 0.55):
            s.box((0.12, 0.12, 2.6), (x, y, 0), "cocoa", bevel=0.02)
    for z in (0.7, 1.7):
        s.box((1.3, 0.07, 0.09), (0, -0.55, z), "oak", bevel=0.01, rot=(0, 28 if z < 1 else -28, 0)).box((0.07, 1.3, 0.09), (0.55, 0, z), "oak", bevel=0.01)
    s.cylinder(0.95, 0.1, (0, 0, 2.55), "cocoa", 14, bevel=0.02).cylinder(0.85, 1.25, (0, 0, 2.65), "tomato", 16, bevel=0.03, top=0.9)
    for z, r in ((2.8, 0.87), (3.3, 0.888), (3.75, 0.902)):
        s.lathe([(r, z), (r + 0.015, z + 0.03), (r + 0.004, z + 0.07)], colour="gold", sides=16)
    s.lathe([(1.05, 3.9), (0.5, 4.35), (0, 4.6)], colour="navy", sides=16).lathe([(0, 3.88), (1.05, 3.9)], colour="navy", sides=16).ball(0.1, (0, 0, 4.66), "gold", 8, 6)
    s.tube([(0, -0.85, 2.8), (0, -1.35, 2.8), (0, -1.6, 2.7), (0, -1.65, 2.45)], [0.07, 0.07, 0.08, 0.1], "iron", 8)
    return s.collide((1.4, 1.4, 4))
