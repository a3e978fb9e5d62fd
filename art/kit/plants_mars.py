"""What becomes of seeds under violet lamps and three eighths of the weight.

    giant_flower(h=4, c="coral", seed=0)   looks at a lamp   giant_mushroom(h=5, r=2.5, c="tomato", seed=0)  its hat is a floor at h
    curly_fern(h=2, seed=0)   snapper(meal="boot", seed=0)   bulb_tree(h=5, seed=0)   carpet(r=1.5, seed=0)  low growth   giant_apple(c="gold", size=1.5)
    bed(outline, h=0.35, c="white")  earth in a low wall   climber(points, seed=0)  up a post or along a pipe   giant_leaf_plant(h=2.2, seed=0)
"""
import math

import numpy as np

from .palette import darker, mix
from .plants import leaf
from .props_items import apple, boot
from .shape import Shape


def ribbon(s, points, width, c, edge=None, fold=0.25):
    """A long soft leaf through points, folded along its middle; both sides show."""
    p = np.asarray(points, float)
    d = np.gradient(p, axis=0)
    d /= np.linalg.norm(d, axis=1, keepdims=True)
    side = np.cross(d, (0, 0, 1.0))
    side /= np.maximum(np.linalg.norm(side, axis=1, keepdims=True), 1e-6)
    up = np.cross(side, d)
    n = len(p)
    w = (np.broadcast_to(np.asarray(width, float), (n,)))[:, None]
    rows = np.stack([p - side * w + up * w * fold, p, p + side * w + up * w * fold], 1).reshape(-1, 3)
    cols = np.tile(np.array([mix(edge or c, "white", 0.06), mix(c, "pine", 0.35), mix(edge or c, "white", 0.06)]), (n, 1))
    f = [(i * 3 + k, i * 3 + k + 1, i * 3 + k + 4, i * 3 + k + 3) for i in range(n - 1) for k in range(2)]
    normals = np.repeat(up, 3, 0)
    s.sheet(rows, f, normal=up.mean(0), colours=cols, normals=normals, material="Leaf", light=0.6)
    return s.sheet(rows - np.repeat(up, 3, 0) * 0.01, [q[::-1] for q in f], normal=-up.mean(0), colours=cols * 0.8, normals=-normals, material="Leaf", light=0.4)


def giant_leaf_plant(h=2.2, seed=0, c="leaf", edge="sea", count=8):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(count):
        a, r, k = i * 2.4 + rng.uniform(-0.3, 0.3), h * rng.uniform(0.5, 0.85), rng.uniform(0.75, 1.1)
        way = np.array([math.cos(a), math.sin(a), 0])
        stem = [way * r * t * 0.42 + (0, 0, h * k * math.sin(t * 1.4) * 0.78) for t in np.linspace(0, 1, 5)]
        s.tube(stem, [0.05, 0.045, 0.04, 0.035, 0.03], mix("plum", c, 0.4), 5, material="Leaf")
        blade = [stem[-1] + way * r * t * 0.8 + (0, 0, h * 0.16 * math.sin(t * 2.6) - h * 0.3 * t * t) for t in np.linspace(0, 1, 6)]
        ribbon(s, blade, np.array([0.05, 0.22, 0.3, 0.28, 0.16, 0.01]) * h * 0.6, mix(c, "pine", 0.3 * (i % 3)), edge if i % 2 else c)
    return s


def curly_fern(h=2.0, seed=0, c="sea"):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(7):
        a, k = i * 2.4, h * rng.uniform(0.6, 1.1)
        way = np.array([math.cos(a), math.sin(a), 0])
        t = np.linspace(0, 1, 16)
        curl = np.maximum(t - 0.55, 0) / 0.45 * 4.6
        r = 0.24 * k * (1 - 0.75 * np.maximum(t - 0.55, 0) / 0.45)
        x = np.where(t < 0.55, t * 0.5 * k, 0.275 * k + np.sin(curl) * r)
        z = np.where(t < 0.55, k * np.sin(t / 0.55 * 1.45) * 0.85, k * 0.845 - 0.24 * k + np.cos(curl) * r)
        s.tube([way * u + (0, 0, v) for u, v in zip(x, z)], np.linspace(0.055, 0.018, 16) * h * 0.6, mix(c, ("leaf", "lilac")[i % 2], 0.4), 5, material="Leaf")
        for j in (2, 4, 6, 8):
            for side in (-70, 70):
                leaf(s, way * x[j] + (0, 0, z[j]), 0.2 * k, 0.07 * k, 20, math.degrees(a) + side, mix(c, "leaf", 0.5), 0.5)
    return s


def giant_flower(h=4.0, c="coral", seed=0, heart="sun", shades=False):
    """Turns its face to the lamps. One of them has had too much and wears glasses."""
    s, rng = Shape(), np.random.default_rng(seed)
    lean = rng.uniform(-0.3, 0.3, 2)
    stem = [(0, 0, 0), (lean[0] * 0.3, lean[1] * 0.3, h * 0.35), (lean[0], lean[1], h * 0.7), (lean[0] * 0.8, lean[1] * 0.8 - 0.1, h)]
    s.tube(stem, [0.17, 0.13, 0.11, 0.1], mix("leaf", "sea", 0.4), 8, material="Leaf")
    for i in range(4):
        a = i * 2.2 + seed
        base = np.array(stem[1 + i // 2])
        way = np.array([math.cos(a), math.sin(a), 0])
        ribbon(s, [base + way * t * h * 0.32 + (0, 0, math.sin(t * 2.4) * h * 0.11) for t in np.linspace(0, 1, 5)], np.array([0.04, 0.22, 0.27, 0.17, 0.01]) * h * 0.3, "leaf", "sea")
    r, head = h * 0.2, Shape()
    for i in range(11):
        a = i * math.tau / 11
        way = np.array([math.cos(a), math.sin(a), 0])
        ribbon(head, [way * (r * 0.55 + t * r * 1.5) + (0, 0, 0.1 * r + math.sin(t * 2.2) * r * 0.28 - 0.1 * t * r) for t in np.linspace(0, 1, 5)],
               np.array([0.16, 0.3, 0.36, 0.28, 0.05]) * r, (c, mix(c, "white", 0.25))[i % 2], mix(c, "white", 0.3))
    head.ball(r * 0.8, (0, 0, 0), heart, 16, 9, squash=0.45, low="cocoa")
    for i in range(24):
        q = r * 0.72 * math.sqrt(i / 24)
        head.ball(r * 0.07, (q * math.cos(i * 2.4), q * math.sin(i * 2.4), r * 0.35 * math.sqrt(max(0, 1 - (q / r / 0.8) ** 2))), "walnut", 5, 3, light=0.2)
    if shades:
        for x in (-1, 1):
            head.cylinder(r * 0.27, r * 0.08, (x * r * 0.34, r * 0.1, r * 0.38), "ink", 14, material="Gloss")
        head.box((r * 0.2, r * 0.06, r * 0.06), (0, r * 0.12, r * 0.42), "ink", bevel=0.01)
        head.tube([(r * 0.3 * math.cos(a), -r * 0.15 - r * 0.16 * math.sin(a), r * 0.42) for a in np.linspace(0, math.pi, 7)], r * 0.035, "wine", 5)
    return s.add(head, stem[-1], (62, 0, rng.uniform(-20, 20))).collide((0.4, 0.4, h * 0.8), (lean[0] * 0.3, lean[1] * 0.3, h * 0.4))


def giant_mushroom(h=5.0, r=2.5, c="tomato", seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    s.lathe([(r * 0.42, 0), (r * 0.3, h * 0.12), (r * 0.2, h * 0.45), (r * 0.24, h - 0.75), (r * 0.5, h - 0.62)], colour="cream", sides=16, smooth=True, colours=["sand", "cream", "cream", "cream", "rose"])
    s.lathe([(r * 0.34, h - 1.15), (r * 0.44, h - 1.35), (r * 0.3, h - 1.0)], colour="butter", sides=16)
    s.lathe([(r * 0.5, h - 0.62), (r * 0.98, h - 0.55)], colour="rose", sides=24)
    s.lathe([(r * 0.98, h - 0.55), (r * 1.04, h - 0.4), (r * 0.98, h - 0.14), (r * 0.82, h - 0.01), (r * 0.6, h), (0, h)], colour=c, sides=24)
    for i in range(10):
        a, q = i * 2.4, r * (0.25 + 0.66 * math.sqrt((i + 0.5) / 10))
        s.add(Shape().polygon([(0.22 * k * math.cos(t), 0.22 * k * math.sin(t), 0) for k in (rng.uniform(0.7, 1.7),) for t in np.linspace(0, math.tau, 11)[:-1]], "white"),
              (q * 0.82 * math.cos(a), q * 0.82 * math.sin(a), h + 0.012))
    for i in range(24):
        a = i * math.tau / 24
        s.polygon([(r * 0.5 * math.cos(a), r * 0.5 * math.sin(a), h - 0.63), (r * 0.96 * math.cos(a), r * 0.96 * math.sin(a), h - 0.56), (r * 0.72 * math.cos(a), r * 0.72 * math.sin(a), h - 0.76)], "coral", light=0.2)
    n = 8
    s.collide((r * 1.75, r * 1.75, 0.4), (0, 0, h - 0.2)).collide((r * 1.75, r * 1.75, 0.4), (0, 0, h - 0.2), 45)
    return s.collide((r * 0.5, r * 0.5, h), (0, 0, h / 2))


def snapper(meal="boot", seed=0, h=1.9):
    """Eats what it is given, and some of the staff."""
    s, rng = Shape(), np.random.default_rng(seed)
    stem = [(0, 0, 0), (0.2, 0.1, h * 0.35), (0.05, 0.05, h * 0.65), (0, -0.25, h * 0.8)]
    s.tube(stem, [0.13, 0.1, 0.1, 0.12], "leaf", 8, material="Leaf")
    for i in range(6):
        a = i * 1.05 + 0.3
        way = np.array([math.cos(a), math.sin(a), 0])
        ribbon(s, [way * t * h * 0.5 + (0, 0, math.sin(t * 2.5) * h * 0.2) for t in np.linspace(0, 1, 5)], np.array([0.05, 0.16, 0.2, 0.13, 0.01]) * h * 0.6, "leaf", "apple")
    head = Shape()
    for up in (1, -1):
        jaw = Shape().lathe([(0, 0), (0.3, 0.06), (0.46, 0.2), (0.5, 0.38)][::-1], colour="plum", sides=14, smooth=True, colours=["rose", "plum", "plum", "mauve"]) if up > 0 else None
        k = Shape()
        k.ball(0.5, (0, 0, 0), "plum" if up > 0 else "mauve", 16, 8, squash=0.62)
        k.bend(lambda v: np.column_stack([v[:, :2], np.maximum(v[:, 2], 0)]))
        k.lathe([(0.5, 0.0), (0, 0.0)][::-1], colour="rose", sides=16, rot=(180, 0, 0))
        for i in range(9):
            a = -math.pi * (0.05 + 0.9 * i / 8)
            k.lathe([(0.045, 0), (0, -0.17)][::-1], (0.45 * math.cos(a), 0.45 * math.sin(a), 0.01), "white", 6)
        for i in range(4):
            k.ball(0.05, (0.26 * math.cos(i * 1.6 + 0.5), 0.26 * math.sin(i * 1.6 + 0.5), 0.25), "sun", 6, 4)
        head.add(k, (0, 0.05, 0.05 * up), (26 if up > 0 else 180 - 14, 0, 0 if up > 0 else 180))
    if meal == "boot":
        head.add(boot(), (0.08, -0.5, 0.0), (0, 70, 40), 1.3)
    elif meal == "tie":
        head.prism([(-0.05, 0), (0.05, 0), (0.09, -0.55), (0, -0.66), (-0.09, -0.55)][::-1], 0.02, (0, -0.3, -0.3), "tomato")
    return s.add(head, (0, -0.3, h * 0.88), seed * 20 % 50 - 25).collide((0.6, 0.6, h))


def bulb_tree(h=5.0, seed=0, fruit="screen"):
    """A tree that thought of lamps first."""
    s, rng = Shape(), np.random.default_rng(seed)
    trunk = [(0, 0, 0), (0.25, 0.1, h * 0.3), (-0.05, 0.2, h * 0.55), (0.1, 0, h * 0.75)]
    s.tube(trunk, [0.36, 0.24, 0.2, 0.16], "plum", 9, material="Leaf")
    for i in range(4):
        a = i * 1.6
        s.tube([(0, 0, 0.35), (math.cos(a) * 0.4, math.sin(a) * 0.4, 0.14), (math.cos(a) * 0.95, math.sin(a) * 0.95, -0.02)], [0.2, 0.13, 0.04], "plum", 6, material="Leaf")
    for i in range(7):
        a, k = i * 2.4, rng.uniform(0.7, 1.1)
        base = np.array(trunk[2 + i % 2])
        way = np.array([math.cos(a), math.sin(a), 0])
        end = base + way * h * 0.3 * k + (0, 0, h * 0.2 * k)
        s.tube([base, base + way * h * 0.15 * k + (0, 0, h * 0.17 * k), end], [0.12, 0.08, 0.04], "plum", 6, material="Leaf")
        s.ball(h * 0.14 * k, end + (0, 0, 0.1), ("sea", "teal", "leaf")[i % 3], 11, 7, squash=0.75, lumps=0.14, seed=seed + i, material="Leaf", low="navy")
        for j in range(2):
            q = end + np.array([math.cos(a + 2 * j) * 0.3, math.sin(a + 2 * j) * 0.3, -h * 0.12])
            s.tube([end, q], 0.012, "plum", 4).ball(0.13, q, fruit, 10, 7, squash=1.25, material="Glow")
    return s.collide((0.55, 0.55, h * 0.7))


def carpet(r=1.5, seed=0, tints=("leaf", "sea", "grass", "lilac")):
    """Low growth that nobody planted."""
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(int(12 * r)):
        a, q, k = rng.uniform(0, math.tau), r * math.sqrt(rng.random()), rng.uniform(0.2, 0.42)
        x, y = q * math.cos(a), q * math.sin(a)
        for j in range(3):
            leaf(s, (x, y, 0), k, k * 0.34, rng.uniform(30, 70), j * 120 + i * 31, tints[(i + j) % len(tints)], 0.6)
        if i % 5 == 0:
            s.ball(0.07, (x, y, k * 0.8), ("coral", "sun", "white")[i % 3], 7, 5, squash=0.8, material="Leaf", light=0.3)
    return s


def giant_apple(c="gold", size=1.5):
    return Shape().add(apple(c, "sun" if c == "gold" else "butter", 22, "Gold" if c == "gold" else "Gloss"), scale=size / 0.13).collide((size * 0.7,) * 3)


def bed(points, h=0.35, c="white", soil="walnut", wide=0.14):
    """Earth within a low wall; `points` run counter-clockwise."""
    s, p = Shape(), [np.array(q, float) for q in points]
    s.polygon([(*q, h - 0.08) for q in p], mix(soil, "cocoa", 0.4))
    for a, b in zip(p, p[1:] + p[:1]):
        d, mid = b - a, (a + b) / 2
        turn = math.degrees(math.atan2(d[1], d[0]))
        s.box((np.linalg.norm(d) + wide * 0.7, wide, h), (*mid, 0), c, bevel=0.04, rot=turn, without="d")
        s.collide((np.linalg.norm(d), wide, h), (*mid, h / 2), turn)
    return s


def climber(points, seed=0, r=0.05, c="leaf", every=0.28, size=0.32):
    s, rng, p = Shape(), np.random.default_rng(seed), np.asarray(points, float)
    lengths = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(p, axis=0), axis=1))])
    at = np.arange(0, lengths[-1], every / 2)
    line = np.stack([np.interp(at, lengths, p[:, k]) for k in range(3)], 1) + rng.uniform(-0.06, 0.06, (len(at), 3))
    s.tube(line[::2], r, mix("plum", c, 0.3), 5, material="Leaf")
    for i, q in enumerate(line):
        leaf(s, q, size * rng.uniform(0.6, 1.2), size * 0.42, rng.uniform(-20, 40), rng.uniform(0, 360), (c, "sea", "leaf", "pine")[i % 4], 0.8)
        if i % 9 == 4:
            s.ball(0.08, q, ("coral", "lilac", "sun")[i % 3], 7, 5, material="Leaf", light=0.3)
    return s
