"""Things that stand in streets and gardens."""
import math

import numpy as np

from .palette import darker, mix
from .plants import hanging_apple
from .shape import Patch, Shape


def fence(points, height=1.9, post="cocoa", boards="honey", step=0.22, gap=0.02, seed=1, jumpable=True, gaps=()):
    """A crooked board fence through points on the ground. `gaps` are (distance along the first stretch, width)."""
    s, rng = Shape(), np.random.default_rng(seed)
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        length = math.hypot(bx - ax, by - ay)
        turn = math.degrees(math.atan2(by - ay, bx - ax))
        part = Shape()
        n = round(length / step)
        for i in range(n):
            h = height + rng.uniform(-0.09, 0.07)
            c = mix(boards, darker(boards, 0.35), rng.uniform(0, 0.7))
            w = length / n - gap
            x = (i + 0.5) * length / n
            lean = rng.uniform(-1.6, 1.6)
            part.prism([(-w / 2, 0), (w / 2, 0), (w / 2, h - 0.1), (0, h), (-w / 2, h - 0.1)], 0.04, (x, -0.05, 0), c, rot=(0, lean, 0), light=0.6)
        for z in (0.45, height - 0.5):
            part.box((length, 0.05, 0.12), (length / 2, 0.03, z), post, bevel=0, without="lrf", light=0.6)
        for i in range(round(length / 2.4) + 1):
            x = min(i * 2.4, length)
            part.box((0.14, 0.14, height + 0.14), (x, 0.04, 0), post, bevel=0.02, without="d", light=0.6)
        part.collide((length, 0.16, height), (length / 2, 0, height / 2))
        s.add(part, (ax, ay, 0), turn)
    return s


def picket_fence(points, height=0.95, paint="white", step=0.2, seed=3):
    """A low white garden fence that anybody can jump."""
    s, rng = Shape(), np.random.default_rng(seed)
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        length = math.hypot(bx - ax, by - ay)
        part = Shape()
        n, w = max(1, round(length / step)), step * 0.26
        for i in range(n):
            h = height + rng.uniform(-0.04, 0.04)
            part.prism([(-w, 0), (w, 0), (w, h - .08), (0, h), (-w, h - .08)], 0.03, ((i + 0.5) * length / n, -0.04, 0), paint,
                       rot=(0, rng.uniform(-3, 3), 0), light=0.5)
        for z in (0.25, height - 0.3):
            part.box((length, 0.04, 0.08), (length / 2, 0.02, z), darker(paint, 0.06), bevel=0, without="lr", light=0.5)
        part.collide((length, 0.1, height - 0.05), (length / 2, 0, height / 2))
        s.add(part, (ax, ay, 0), math.degrees(math.atan2(by - ay, bx - ax)))
    return s


def tree(height=5.0, crown="leaf", trunk="cocoa", seed=0, fruit=None, spread=1.0):
    """A round, friendly tree: a bent trunk and a cloud of leaves."""
    rng = np.random.default_rng(seed)
    s = Shape()
    lean = rng.uniform(-0.25, 0.25, 2)
    h = height * 0.55
    path = [(0, 0, -0.1), (lean[0] * 0.2, lean[1] * 0.2, h * 0.4), (lean[0], lean[1], h * 0.75), (lean[0] * 1.1, lean[1] * 1.1, h * 1.15)]
    r = height * 0.045
    s.tube(path, [r * 1.7, r * 1.05, r * 0.9, r * 0.6], trunk, sides=8)
    top = np.array([lean[0] * 1.1, lean[1] * 1.1, height * 0.72])
    low = mix(crown, "pine", 0.65)
    big = height * 0.25 * spread
    s.ball(big * 1.15, top, crown, sides=12, rings=8, squash=0.85, lumps=0.13, seed=seed, material="Leaf", low=low)
    for i in range(5):
        a = i * math.tau / 5 + rng.uniform(-0.3, 0.3)
        c = top + (math.cos(a) * big * 0.95, math.sin(a) * big * 0.95, rng.uniform(-0.5, 0.15) * big)
        round_ = big * rng.uniform(0.6, 0.8)
        s.ball(round_, c, mix(crown, "meadow", rng.uniform(0, 0.5)), sides=10, rings=6, squash=0.85, lumps=0.15,
               seed=seed * 7 + i, material="Leaf", low=low)
        if i < 2:
            s.tube([path[2], (np.array(path[2]) + c) / 2 + (0, 0, 0.1), c], [r * 0.6, r * 0.45, r * 0.3], trunk, sides=5)
        if fruit:
            for k in range(2):
                b = a + k * 0.7 - 0.2
                hanging_apple(s, c + np.array([math.cos(b) * 0.88, math.sin(b) * 0.88, -0.38 - 0.12 * k]) * round_, 0.1, fruit, b * 50)
    s.collide((r * 2.4, r * 2.4, h), (lean[0] * 0.3, lean[1] * 0.3, h / 2))
    return s


def pine(height=6.0, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    s.cylinder(height * 0.035, height * 0.25, colour="cocoa", sides=7, without="du")
    for i in range(4):
        z, r = height * (0.16 + i * 0.2), height * (0.22 - i * 0.045)
        s.lathe([(r * 0.5, z + 0.12), (r, z), (r * 0.18, z + height * 0.27)], colour="pine", sides=9, smooth=False, material="Leaf",
                colours=[mix("pine", "ink", 0.4), "pine", mix("pine", "leaf", 0.6)], rot=rng.uniform(0, 40))
    s.collide((0.4, 0.4, 2.5))
    return s


def bush(size=0.8, c="leaf", flowers=None, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(3):
        a = i * 2.1 + seed
        r = size * rng.uniform(0.42, 0.6)
        s.ball(r, (math.cos(a) * size * 0.35, math.sin(a) * size * 0.35, r * 0.6), mix(c, "meadow", rng.uniform(0, 0.4)), sides=9, rings=5,
               squash=0.8, lumps=0.15, seed=seed + i, material="Leaf", low=mix(c, "pine", 0.7))
    if flowers:
        for i in range(7):
            a, e = rng.uniform(0, math.tau), rng.uniform(0.2, 1.2)
            d = np.array([math.cos(a) * math.cos(e), math.sin(a) * math.cos(e), math.sin(e)])
            s.ball(0.06, d * size * 0.72 + (0, 0, size * 0.2), flowers, sides=5, rings=3, light=0.3)
    return s


def hedge(length, thick=1.2, height=2.1, c="leaf", seed=0, step=0.9, piece=9):
    """A long hedge along x, cut by somebody with a good eye and a bad ladder. Its ends are round."""
    profile = np.array([(-0.46, 0), (-0.5, 0.3), (-0.47, 0.68), (-0.33, 0.93), (0, 1.02), (0.33, 0.93), (0.47, 0.68), (0.5, 0.3), (0.46, 0)])
    n = max(4, round(length / step))
    x = np.linspace(-length / 2, length / 2, n + 1)[:, None]
    end = np.sqrt(np.clip((length / 2 - np.abs(x)) / 0.9, 0.03, 1))
    k = np.arange(len(profile))
    bulge = 1 + 0.07 * np.sin(x * 2.1 + k * 1.3 + seed) + 0.06 * np.sin(x * 0.83 - k * 0.9 + 2 * seed)
    y = profile[:, 0] * thick * bulge * end
    z = profile[:, 1] * height * (1 + 0.05 * np.sin(x * 0.6 + seed) + 0.04 * np.sin(x * 2.7 + k)) * (0.4 + 0.6 * end)
    v = np.stack([np.broadcast_to(x, y.shape), y, z], -1)
    along, around = np.gradient(v, axis=0), np.gradient(v, axis=1)
    normal = np.cross(along, around)
    normal /= np.maximum(np.linalg.norm(normal, axis=2, keepdims=True), 1e-9)
    t = np.clip(z / height, 0, 1)[..., None] * 0.75 + 0.12 * np.sin(x * 1.7 + k * 2.2 + seed)[..., None]
    colours = np.array(mix(c, "pine", 0.6)) * (1 - t) + np.array(mix(c, "meadow", 0.35)) * t
    s, m = Shape(), len(profile)
    for a in range(0, n, max(1, round(piece / step))):
        b = min(a + round(piece / step), n)
        i = np.arange(b - a)[:, None] * m + np.arange(m - 1)
        f = np.stack([i, i + m, i + m + 1, i + 1], -1).reshape(-1, 4)
        uv = np.stack([f // m / (b - a), f % m / (m - 1)], -1)
        s.patches.append(Patch(v[a:b + 1].reshape(-1, 3), normal[a:b + 1].reshape(-1, 3), colours[a:b + 1].reshape(-1, 3), f, np.zeros(len(f), int),
                               uv, np.array([[(b - a) * step, 2 * height + thick]]), "Leaf", 0.8))
    return s


def flowers(w, d, colours=("tomato", "sun", "white"), count=11, seed=0):
    """A bed of simple flowers."""
    s, rng = Shape(), np.random.default_rng(seed)
    s.box((w, d, 0.1), colour="walnut", bevel=0.04, without="d")
    for i in range(count):
        x, y, h = rng.uniform(-w / 2 + 0.1, w / 2 - 0.1), rng.uniform(-d / 2 + 0.1, d / 2 - 0.1), rng.uniform(0.2, 0.42)
        s.cylinder(0.012, h, (x, y, 0.08), "leaf", sides=3, without="du", material="Leaf", light=0.3)
        s.ball(0.065, (x, y, h + 0.1), colours[i % len(colours)], sides=5, rings=3, squash=0.6, material="Leaf", light=0.3)
        s.ball(0.1, (x, y, 0.1), "leaf", sides=4, rings=3, material="Leaf", light=0.3)
    return s


def street_lamp(name, height=4.2):
    """A bent old lamp with a round hat. Its marker is the light."""
    s = Shape()
    s.cylinder(0.17, 0.35, colour="iron", sides=8, top=0.12, bevel=0.02, without="d")
    s.tube([(0, 0, 0.3), (0.03, 0, height * 0.5), (0, 0, height * 0.85), (0.12, 0, height * 0.96), (0.42, 0, height), (0.7, 0, height * 0.965)],
           [0.07, 0.06, 0.055, 0.05, 0.045, 0.04], "iron", sides=7)
    s.lathe([(0.3, 0), (0.26, 0.1), (0.07, 0.2), (0, 0.22)], (0.72, 0, height * 0.92), "pine", sides=10)
    s.ball(0.16, (0.72, 0, height * 0.91), "lamp", sides=10, rings=6, material="Lamp")
    s.collide((0.3, 0.3, height * 0.9))
    s.marker(name, (0.72, 0, height * 0.86), lamp="point", color="#ffc56b", range=11, intensity=7.0, when="night")
    return s


def bench():
    s = Shape()
    for x in (-0.65, 0.65):
        s.box((0.08, 0.42, 0.44), (x, 0, 0), "iron", bevel=0.02)
        s.box((0.06, 0.06, 0.5), (x, 0.2, 0.4), "iron", bevel=0, rot=(-10, 0, 0))
    for i in range(3):
        s.box((1.6, 0.13, 0.05), (0, -0.14 + i * 0.15, 0.44), "honey", bevel=0.015)
    for i in range(2):
        s.box((1.6, 0.04, 0.14), (0, 0.24 + i * 0.03, 0.6 + i * 0.19), "honey", bevel=0.015)
    s.collide((1.6, 0.5, 0.48))
    s.collide((1.6, 0.1, 0.5), (0, 0.25, 0.7))
    return s


def crate(size=0.7, c="honey"):
    """A wooden box; as a moving part it wants its middle as origin, so it is centred."""
    s, t = Shape(), size * 0.13
    h = size / 2
    s.box((size - t * 0.6,) * 3, (0, 0, -h + t * 0.3), mix(c, "cocoa", 0.45), bevel=0)
    for a in (-1, 1):
        for b in (-1, 1):
            e = h - t / 2
            s.box((size, t, t), (0, a * e, b * e - t / 2), c, bevel=0.012)
            s.box((t, size, t), (a * e, 0, b * e - t / 2), c, bevel=0.012)
            s.box((t, t, size), (a * e, b * e, -h), c, bevel=0.012)
    for side in range(4):
        s.add(Shape().box((t * 0.8, 0.03, size * 1.12), (0, -h + t * 0.35, -size * 0.56), c, bevel=0).bend(
            lambda v: np.column_stack([v[:, 0] + v[:, 2] * 0.72, v[:, 1], v[:, 2] * 0.72])), rot=side * 90)
    lowest = -h
    for p in s.patches:
        p.colours = p.colours * (0.82 + 0.18 * np.clip((p.verts[:, 2:3] - lowest) / size, 0, 1))
    return s


def gable_roof(x0, y0, x1, y1, z, rise, over=0.45, c="brick", along="x", gable="butter", thick=0.14, steps=7, solid=True, trim="white", gable_wall=0.12):
    """Two slopes with rows of shingles. The ridge runs along x or y; the gables are boarded."""
    if along == "y":
        s = gable_roof(-(y1 - y0) / 2, -(x1 - x0) / 2, (y1 - y0) / 2, (x1 - x0) / 2, 0, rise, over, c, "x", gable, thick, steps, solid, trim, gable_wall)
        return Shape().add(s, ((x0 + x1) / 2, (y0 + y1) / 2, z), 90)
    s = Shape()
    half, length = (y1 - y0) / 2, x1 - x0
    ym, xm = (y0 + y1) / 2, (x0 + x1) / 2
    slope = math.atan2(rise, half)
    run = half / math.cos(slope) + over
    for side in (-1, 1):
        p = Shape()
        row = run / steps
        for i in range(steps):
            tone = mix(c, "walnut" if i % 2 else "white", 0.10 if i % 2 else 0.04)
            p.box((length + over * 2 + 0.02 * (i % 2), row + 0.05, thick * 0.6), (0, -run + row * (i + 0.5) - 0.02, thick * 0.25 + 0.02 * (i % 2)), tone,
                  bevel=0.02, rot=(2.2, 0, 0), without="d")
        p.box((length + over * 2 - 0.1, run, thick * 0.5), (0, -run / 2, -thick * 0.25), mix("white", "sand", 0.5), bevel=0)
        for x in (-1, 1):
            p.box((0.1, run + 0.05, 0.22), (x * (length / 2 + over), -run / 2, -0.1), trim, bevel=0.02)
        if solid:
            p.collide((length + over * 2, run, 0.2), (0, -run / 2, thick * 0.5 - 0.03), area="Roof")
        a = math.degrees(slope)
        r = (a, 0, 0) if side < 0 else (a, 0, 180)
        if side > 0:
            s.add(Shape().add(p, rot=(a, 0, 0)), (xm, ym, z + rise), 180)
        else:
            s.add(p, (xm, ym, z + rise), (a, 0, 0))
    s.box((length + over * 2 + 0.06, 0.24, 0.14), (xm, ym, z + rise + thick * 0.4), mix(c, "walnut", 0.3), bevel=0.04)
    if gable:
        for x, turn in ((x0 - gable_wall, -90), (x1 + gable_wall, 90)):
            w = half + gable_wall
            tri = Shape().sheet([(-w, 0, 0), (w, 0, 0), (0, 0, rise)], [(0, 1, 2)], gable, (0, -1, 0))
            s.add(tri, (x, ym, z), turn)
    return s


def ground(x0, y0, x1, y1, step, height, paint, light=1.0):
    """Hilly ground: `height(x, y)` and `paint(x, y)` take arrays. One piece, one chart."""
    nx, ny = max(1, round((x1 - x0) / step)), max(1, round((y1 - y0) / step))
    x, y = np.meshgrid(np.linspace(x0, x1, nx + 1), np.linspace(y0, y1, ny + 1))
    x, y = x.ravel(), y.ravel()
    z = height(x, y)
    e = 0.05
    n = np.stack([height(x - e, y) - height(x + e, y), height(x, y - e) - height(x, y + e), np.full_like(x, 2 * e)], 1)
    n /= np.linalg.norm(n, axis=1, keepdims=True)
    i = np.arange(ny)[:, None] * (nx + 1) + np.arange(nx)
    f = np.stack([i, i + 1, i + nx + 2, i + nx + 1], -1).reshape(-1, 4)
    uv = np.stack([(x - x0) / (x1 - x0), (y - y0) / (y1 - y0)], 1)
    s = Shape()
    s.patches.append(Patch(np.stack([x, y, z], 1), n, paint(x, y), f, np.zeros(len(f), int), uv[f], np.array([[x1 - x0, y1 - y0]], float), light=light, sewn=light >= 0.5))
    return s
