"""Painted surfaces: wallpaper, siding, planks, tiles. Pattern is colour on faces, no textures."""
import math

import numpy as np

from .palette import colour, mix
from .shape import Patch


def _noise(i, j=0, seed=0):
    """A steady number in -1..1 for a place in a grid."""
    x = math.sin(i * 127.1 + j * 311.7 + seed * 74.7) * 43758.5453
    return (x - math.floor(x)) * 2 - 1


def _tone(c, t):
    return tuple(min(1, max(0, v * (1 + t))) for v in colour(c))


class Plain:
    """One colour. Subclasses name their cut lines and the colour at a place, both in metres."""

    def __init__(self, c):
        self.c = colour(c)

    def cuts(self, w, h):
        return [], []

    def at(self, x, y):
        return self.c


def _steps(length, step):
    n = max(1, round(length / step))
    return [length * i / n for i in range(1, n)]


class Siding(Plain):
    """Horizontal boards, each a little different, with a shadow below its edge."""

    LINE = 0.022

    def __init__(self, c, step=0.3, vary=0.06, seed=0):
        super().__init__(c)
        self.step, self.vary, self.seed = step, vary, seed

    def cuts(self, w, h):
        return [], [v for i in range(1, int(h / self.step) + 1) for v in (i * self.step - self.LINE, i * self.step)]

    def at(self, x, y):
        board = math.floor(y / self.step + 1e-6)
        edge = y > (board + 1) * self.step - self.LINE
        return _tone(self.c, self.vary * _noise(board, seed=self.seed) - 0.24 * edge)


class Planks(Plain):
    """Floor boards that run along y (or x), with narrow gaps."""

    GAP = 0.014

    def __init__(self, c, width=0.28, vary=0.09, along="y", seed=0):
        super().__init__(c)
        self.width, self.vary, self.along, self.seed = width, vary, along, seed

    def cuts(self, w, h):
        c = [v for i in range(1, int((w if self.along == "y" else h) / self.width) + 1) for v in (i * self.width - self.GAP, i * self.width)]
        return (c, []) if self.along == "y" else ([], c)

    def at(self, x, y):
        across = x if self.along == "y" else y
        board = math.floor(across / self.width + 1e-6)
        gap = across > (board + 1) * self.width - self.GAP
        return _tone(self.c, self.vary * _noise(board, seed=self.seed) - 0.2 * gap)


class Bricks(Plain):
    """Courses of bricks in pale mortar."""

    def __init__(self, c, width=0.4, height=0.17, vary=0.12, seed=0):
        super().__init__(c)
        self.width, self.height, self.vary, self.seed = width, height, vary, seed
        self.mortar = mix(c, "stone", 0.55)

    def cuts(self, w, h):
        half, joint = self.width / 2, 0.02
        return ([v for i in range(1, int(w / half) + 1) for v in (i * half - joint, i * half)],
                [v for i in range(1, int(h / self.height) + 1) for v in (i * self.height - joint, i * self.height)])

    def at(self, x, y):
        row = math.floor(y / self.height + 1e-6)
        x += self.width / 2 * (row % 2)
        brick = math.floor(x / self.width + 1e-6)
        if y > (row + 1) * self.height - 0.02 or x > (brick + 1) * self.width - 0.02:
            return self.mortar
        return _tone(self.c, self.vary * _noise(brick, row, self.seed))


class Tiles(Plain):
    """A chequered floor."""

    def __init__(self, a, b, size=0.5):
        self.a, self.b, self.size = colour(a), colour(b), size

    def cuts(self, w, h):
        return ([i * self.size for i in range(1, int(w / self.size) + 1)], [i * self.size for i in range(1, int(h / self.size) + 1)])

    def at(self, x, y):
        return self.a if (math.floor(x / self.size + 1e-6) + math.floor(y / self.size + 1e-6)) % 2 else self.b


class Wallpaper(Plain):
    """Stripes, hardly darker than what is between them."""

    def __init__(self, c, stripe=None, width=0.16, every=0.5):
        super().__init__(c)
        self.stripe = colour(stripe) if stripe else mix(c, "white", 0.12)
        self.width, self.every = width, every

    def cuts(self, w, h):
        return [v for i in range(int(w / self.every) + 1) for v in (i * self.every, i * self.every + self.width)], []

    def at(self, x, y):
        return self.stripe if x % self.every < self.width - 1e-6 else self.c


class Motifs:
    """Little figures in staggered rows: what a paper is printed with."""

    def __init__(self, kind, colours, step=0.6, size=0.07, seed=0):
        self.figure, self.colours = FIGURES[kind], [colour(c) for c in ([colours] if isinstance(colours, str) or not isinstance(colours[0], (str, tuple)) else colours)]
        self.step, self.size, self.seed = step, size, seed

    def place(self, w, low, h):
        """(x, y, size, turn, colour) of each."""
        rows, columns = max(1, round((h - low) / (self.step * 0.8))), max(1, round(w / self.step))
        for r in range(rows):
            for c in range(columns):
                x, y = (c + 0.25 + 0.5 * (r % 2)) * w / columns, low + (r + 0.5) * (h - low) / rows
                k = _noise(r, c, self.seed)
                yield x, y, self.size * (1 + 0.18 * k), 0.25 * k, self.colours[(r * 2 + c) % len(self.colours)]


def _star():
    r = [1.0, 0.45] * 5
    p = [(-q * math.sin(i * math.pi / 5), q * math.cos(i * math.pi / 5)) for i, q in enumerate(r)]
    return [[(0, 0), p[i - 1], p[i], p[(i + 1) % 10]] for i in range(0, 10, 2)]


def _disc(x=0.0, y=0.0, r=1.0):
    p = [(x + r * math.cos(i * math.pi / 4), y + r * math.sin(i * math.pi / 4)) for i in range(8)]
    return [[p[0], p[1], p[2], p[3]], [p[0], p[3], p[4], p[7]], [p[4], p[5], p[6], p[7]]]


def _moon():
    outer = [(math.cos(a), math.sin(a)) for a in np.linspace(0.9, 2 * math.pi - 0.9, 6)]
    inner = [(0.62 + 0.78 * math.cos(a) - 0.32, 0.78 * math.sin(a)) for a in np.linspace(1.55, 2 * math.pi - 1.55, 6)]
    return [[inner[i], outer[i], outer[i + 1], inner[i + 1]] for i in range(5)]


def _leaf(a, r=1.0):
    c, s = math.cos(a), math.sin(a)
    return [(x * c - y * s, x * s + y * c) for x, y in ((0.12, 0), (0.55 * r, -0.26), (r, 0), (0.55 * r, 0.26))]


FIGURES = {
    "star": _star(), "dot": _disc(), "moon": _moon(),
    "cloud": [*_disc(-0.8, 0, 0.55), *_disc(0, 0.2, 0.8), *_disc(0.85, 0, 0.6)],
    "flower": [_leaf(i * math.tau / 5) for i in range(5)],
    "twig": [_leaf(math.pi / 2), _leaf(0.5, 0.8), _leaf(math.pi - 0.5, 0.8)],
    "diamond": [[(0, -1), (0.6, 0), (0, 1), (-0.6, 0)]],
}


class Wall(Plain):
    """A wall in two parts with a rail between them; the upper one may be printed."""

    def __init__(self, upper, low=None, height=0.95, rail="white", motifs=None):
        self.upper = upper if isinstance(upper, Plain) else Plain(upper)
        self.low = low if low is None or isinstance(low, Plain) else Plain(low)
        self.height, self.rail, self.motifs = height if low else 0, colour(rail), motifs
        self.c = self.upper.at(0, 0)

    def cuts(self, w, h):
        x, y = self.upper.cuts(w, h - self.height)
        y = [v + self.height for v in y]
        if self.low:
            x2, y2 = self.low.cuts(w, self.height)
            x, y = [*x, *x2], [*y, *(v for v in y2 if v < self.height - 0.05), self.height - 0.05, self.height]
        return x, y

    def at(self, x, y):
        if y > self.height:
            return self.upper.at(x, y - self.height)
        return self.rail if y > self.height - 0.05 else self.low.at(x, y)


def panel(shape, origin, across, up, w, h, look, holes=(), light=1.0, material="Paint", offset=(0, 0)):
    """A rectangle from `origin` along two unit vectors; its front is across x up. Holes are (x0, y0, x1, y1).
    `offset` moves the pattern, so that neighbouring panels continue it."""
    look = look if isinstance(look, Plain) else Plain(look)
    ox, oy = offset
    cx, cy = look.cuts(w + ox, h + oy)
    holes = [(max(a, 0), max(b, 0), min(c, w), min(d, h)) for a, b, c, d in holes if c > 0 and a < w and d > 0 and b < h]
    xs = _sorted([0, w] + [x - ox for x in cx] + [v for q in holes for v in (q[0], q[2])], w)
    ys = _sorted([0, h] + [y - oy for y in cy] + [v for q in holes for v in (q[1], q[3])], h)
    across, up, origin = (np.asarray(v, float) for v in (across, up, origin))
    quads, cols = [], []
    for y0, y1 in zip(ys, ys[1:]):
        run = None                                          # neighbours of one colour join
        for x0, x1 in zip(xs, xs[1:]):
            mx, my = (x0 + x1) / 2, (y0 + y1) / 2
            if any(a < mx < c and b < my < d for a, b, c, d in holes):
                run = None
                continue
            c = look.at(mx + ox, my + oy)
            if run is not None and cols[run] == c:
                quads[run][2] = x1
            else:
                quads.append([x0, y0, x1, y1]); cols.append(c); run = len(quads) - 1
    if not quads:
        return shape
    q = np.array(quads)
    corner = np.stack([q[:, [0, 1]], q[:, [2, 1]], q[:, [2, 3]], q[:, [0, 3]]], 1)          # (m, 4, 2)
    v = origin + corner[..., :1] * across + corner[..., 1:] * up
    n = np.cross(across, up)
    m = len(q)
    shape.patches.append(Patch(v.reshape(-1, 3), np.tile(n, (m * 4, 1)), np.repeat(np.array(cols), 4, 0),
                               np.arange(m * 4).reshape(m, 4), np.zeros(m, int), corner / (w, h), np.array([[w, h]], float), material, light))
    if getattr(look, "motifs", None):
        _print(shape, look.motifs, origin + 0.004 * n, across, up, w, look.height, h, holes)
    return shape


def _print(shape, motifs, origin, across, up, w, low, h, holes):
    """Figures just before a wall, all in one piece."""
    flat, cols = [], []
    for x, y, size, turn, c in motifs.place(w, low, h):
        reach = size * 1.5 + 0.1
        if x < reach or x > w - reach or any(a - reach < x < e + reach and b - reach < y < d + reach for a, b, e, d in holes):
            continue
        r = np.array([[math.cos(turn), -math.sin(turn)], [math.sin(turn), math.cos(turn)]]) * size
        for q in motifs.figure:
            flat.append(np.array(q) @ r.T + (x, y)); cols.append(c)
    if not flat:
        return
    p, m = np.array(flat), len(flat)
    v = origin + p[..., :1] * across + p[..., 1:] * up
    shape.patches.append(Patch(v.reshape(-1, 3), np.tile(np.cross(across, up), (m * 4, 1)), np.repeat(np.array(cols), 4, 0), np.arange(m * 4).reshape(m, 4),
                               np.zeros(m, int), p / (w, h), np.array([[w, h]], float), light=0.8, casts=False))


def _sorted(values, end):
    out = []
    for v in sorted(v for v in values if -1e-6 <= v <= end + 1e-6):
        if not out or v - out[-1] > 1e-4:
            out.append(v)
    return out
