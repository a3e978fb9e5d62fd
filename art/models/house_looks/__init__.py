"""What the looks of the neighbour's house have in common: they are laid over the house and garden of the town.

A look is a shape of parts. What lies behind the house is a part of its own, so that it isn't drawn for the street.
"""
import math

import numpy as np

from kit import Shape, colour
from kit.building import WALL
from kit.shape import Patch, sharpen
from kit.surface import panel
from levels.town import garden, house, street
from levels.town.plan import ATTIC, BARN, DECK, FLOORS, HOUSE, OPENINGS, POOL, PORCH, YARD

X0, Y0, X1, Y1 = HOUSE
EAVES, TOP = house.EAVES, house.TOP
FRONT = Y0 - WALL / 2
SKYLIGHT = (5.6, 7.2, 4.3, 5.6)              # in the western slope: along the eaves, up the slope
POSTS = [(x, PORCH[1] + 0.18) for x in (PORCH[0] + 0.15, -2.2, 2.85)]
OPEN = (-10.4, 12.3, 9)                      # in the sun by day, far from all lamps by night
BACK = (0, 46, 9)                            # the same behind the house
FINE = 0.021                                 # roundings that nobody sees from the garden
VERGE = 0.62                                 # how far the slopes stand out over the gables


def part(look, name, shape, lit=OPEN):
    """A piece with light of its own. The game measures that at the middle of its box; a triangle without a face stretches the
    box until its middle is `lit`."""
    shape.patches = [sharpen(p, FINE) for p in shape.patches]
    if lit is not None:
        lo, hi = shape.bounds()
        lit = np.asarray(lit, float)
        lo, hi = np.minimum(lo, 2 * lit - hi), np.maximum(hi, 2 * lit - lo)
        shape.patches.append(Patch(np.array([lo, hi, lo]), np.tile((0, 0, 1.0), (3, 1)), np.ones((3, 3)), np.array([[0, 1, 2, -1]]),
                                   np.zeros(1, int), np.zeros((1, 4, 2)), np.ones((1, 2)), shape.patches[0].material))
    look.part(name, shape, collider="none", shadow=0)


def skin(s, points, c, material="Paint", keep=None, turned=False):
    """A smooth skin through a grid of points (n, m, 3). `c`: one colour, or one for every point."""
    p = np.asarray(points, float)
    normal = np.cross(np.gradient(p, axis=0), np.gradient(p, axis=1)) * (-1 if turned else 1)
    normal /= np.maximum(np.linalg.norm(normal, axis=2, keepdims=True), 1e-9)
    n, m = p.shape[:2]
    i = np.arange(n - 1)[:, None] * m + np.arange(m - 1)
    f = np.stack([i, i + m, i + m + 1, i + 1], -1)
    if keep is not None:
        f = f[keep]
    f = f.reshape(-1, 4)[:, ::-1 if turned else 1]
    cols = np.broadcast_to(colour(c) if np.ndim(c) < 3 else c, p.shape).reshape(-1, 3).copy()
    s.patches.append(Patch(p.reshape(-1, 3), normal.reshape(-1, 3), cols, f, np.zeros(len(f), int), np.zeros((len(f), 4, 2)), np.ones((1, 2)), material))
    return s


def lumps(x, y=0.0, seed=0):
    """A steady soft unevenness of about -1 to 1."""
    return 0.5 * np.sin(x * 1.7 + seed) + 0.3 * np.sin(x * 3.9 - y * 2.3 + 2 * seed) + 0.3 * np.sin(y * 2.9 + x * 0.7 + 3 * seed)


def loaf(s, a, b, wide, high, c="white", seed=0, step=0.3, sag=0.0, material="Paint"):
    """A soft round heap along a line, with round ends."""
    a, b = np.asarray(a, float), np.asarray(b, float)
    length = np.linalg.norm(b - a)
    n = max(4, round(length / step))
    t = (1 - np.cos(np.linspace(0, math.pi, n + 1))) / 2 if n < 8 else np.linspace(0, 1, n + 1)
    along = (b - a) / length
    side = np.cross((0, 0, 1), along); side /= np.linalg.norm(side)
    up = np.cross(along, side)
    x = t * length
    end = np.sqrt(np.clip(np.minimum(x, length - x) / max(wide, 0.12), 0.02, 1))
    big = (1 + 0.28 * lumps(x, seed=seed)) * end
    around = np.linspace(math.pi + 0.25, -0.25, 7)
    p = (a + x[:, None, None] * along + (np.cos(around)[:, None] * side) * (wide / 2 * end)[:, None, None]
         + (np.maximum(np.sin(around), -sag - 0.1)[:, None] * up) * (high * big)[:, None, None])
    return skin(s, p, c, material)


def fringe(s, a, b, out, drops, c="white", thick=0.12, lip=0.1, seed=0, step=0.13, gap=0.55, material="Paint"):
    """What hangs from an edge between two points and looks towards `out`: icing, snow, slime. `drops`: shortest and longest."""
    a, b, out = (np.asarray(v, float) for v in (a, b, out))
    length, rng = np.linalg.norm(b - a), np.random.default_rng(seed)
    n = max(3, round(length / step))
    x = np.linspace(0, length, n + 1)
    hang = np.full(n + 1, drops[0] * 0.5)
    at = rng.uniform(0, gap)
    while at < length:
        w = gap * rng.uniform(0.3, 0.55)
        hang = np.maximum(hang, rng.uniform(*drops) * np.sqrt(np.clip(1 - ((x - at) / w) ** 2, 0, 1)))
        at += gap * rng.uniform(0.6, 1.25)
    rows = [(0, lip, 0), (0.75, lip * 0.9, 0), (1, 0.3 * lip, 0), (1, 0, 0.5), (0.8, 0, 0.9), (0, 0, 1)]
    p = np.stack([a + x[:, None] * (b - a) / length + out * thick * o + np.outer(up - hang * down, (0, 0, 1)) for o, up, down in rows], 1)
    across = np.cross(b - a, (0, 0, -1)) @ out > 0
    return skin(s, p, c, material, turned=not across)


def on_slope(side, u, v, n):
    """The place `u` along the eaves (from south to north), `v` up the roof and `n` out of it."""
    frame, start, _ = house.slope_frame(side)
    u = np.asarray(u, float)
    local = np.stack(np.broadcast_arrays(u if side > 0 else Y1 - Y0 - u, v, n), -1)
    return local @ frame.T + start


def blanket(side, deep, c, drops=(0.1, 0.5), seed=0, step=0.42, ruffle=0.3):
    """Covers a side of the roof down to a ragged lower edge; the skylight stays free."""
    s = Shape()
    length = house.slope_frame(side)[2]
    u = np.linspace(-VERGE, Y1 - Y0 + VERGE, round((Y1 - Y0) / step))[:, None]
    rng = np.random.default_rng(seed)
    low = -0.62 - np.abs(lumps(u * 2.2, seed=seed + side)) * (drops[1] - drops[0]) * 0.6 - drops[0] + rng.uniform(0, 0.04, u.shape)
    t = np.concatenate([[0, 0, 0.02], np.linspace(0.06, 1, 14)])[None]
    v = low + (length + 0.1 - low) * t
    rim = np.clip(np.minimum(u + VERGE, Y1 - Y0 + VERGE - u) / 0.35, 0, 1) ** 0.5
    n = 0.13 + deep * (1 + ruffle * lumps(u, v, seed)) * (0.35 + 0.65 * rim)
    n[:, 0], n[:, 1], n[:, 2] = -0.1, 0.1 + deep * 0.3, 0.12 + deep * 0.8
    keep = None
    if side < 0:
        a, b, lo, hi = Y1 - Y0 - SKYLIGHT[1], Y1 - Y0 - SKYLIGHT[0], *SKYLIGHT[2:]
        near = np.maximum(np.maximum(a - u, u - b), np.maximum(lo - v, v - hi))
        n = n * np.clip((near + 0.1) / 0.5, 0.3, 1)
        inside = near < 0.12
        keep = ~(inside[:-1, :-1] | inside[1:, :-1] | inside[:-1, 1:] | inside[1:, 1:])
    skin(s, on_slope(side, np.broadcast_to(u, v.shape), v, n), c, turned=side < 0, keep=keep)
    return s


def verges(s, drops, c, thick=0.14, seed=0, gap=0.55, step=0.13, y=Y0 - VERGE, out=-1):
    """Hangs over the sloping rims of a gable."""
    for side in (-1, 1):
        u = -VERGE if out < 0 else Y1 - Y0 + VERGE
        a, b = on_slope(side, u, -0.6, 0.12), on_slope(side, u, 7.45, 0.12)
        fringe(s, a, b, (0, out, 0), drops, c, thick, 0.24, seed + side, step, gap)
    return s


def paint_walls(look, gable, upper, lower):
    """Lays surfaces of the kit over the outer walls; what stands out of them stays as it is."""
    for name, shape in _walls(gable, upper, lower):
        part(look, name, shape, BACK if "North" in name else OPEN)


def _walls(gable, upper, lower):
    lift = WALL / 2 + 0.016
    for name, y, out in (("South", Y0, -1), ("North", Y1, 1)):
        s = Shape()
        holes = [(o.at[0] - o.width / 2, FLOORS[2] + o.sill, o.at[0] + o.width / 2, FLOORS[2] + o.sill + o.height)
                 for o in OPENINGS if o.storey == 2 and o.kind == "window" and abs(o.at[1] - y) < 0.1]
        house.gable_wall(s, y + out * lift, out, EAVES, DECK - 0.3, holes + [(-0.8, ATTIC + 0.7, 0.8, ATTIC + 1.95)], gable)
        yield f"Gable{name}", s
    for storey, look in ((1, upper), (0, lower)):
        z0, z1 = (FLOORS[1], EAVES) if storey else (0.3, FLOORS[1])
        for name, axis, c, out, a, b in (("South", 0, Y0, -1, X0, X1), ("North", 0, Y1, 1, X0, X1), ("West", 1, X0, -1, Y0, Y1), ("East", 1, X1, 1, Y0, Y1)):
            if name == "East" and not storey:
                b = 25.8                                   # the garage
            s, along, start = Shape(), np.zeros(3), np.zeros(3)
            forward = (axis == 0) == (out < 0)
            along[axis] = 1 if forward else -1
            start[axis], start[1 - axis], start[2] = (a if forward else b), c + out * lift, z0
            holes = []
            for o in OPENINGS:
                if o.storey == storey and abs(o.at[1 - axis] - c) < 0.1:
                    m = abs(o.at[axis] - start[axis])
                    z = FLOORS[storey] + o.sill - z0
                    holes.append((m - o.width / 2, z, m + o.width / 2, z + o.height))
            panel(s, start, along, (0, 0, 1), b - a, z1 - z0, look, holes)
            yield f"{('Lower', 'Upper')[storey]}{name}", s


class Plants:
    """Listens to the garden being planted."""

    def __init__(self):
        self.found = []
        garden.plants(self)

    def add(self, shape, at, turn=0, scale=1, cell=None):
        if cell != "GoldenTree":                           # nobody touches that one
            self.found.append(Shape().add(shape, at, turn, scale))

    def marker(self, *_, **__):
        pass


def crowns(least=0.5):
    """The leaves of every tree and bush of the garden that are big enough, each plant a list of patches."""
    for plant in Plants().found:
        balls = [p for p in plant.patches if p.material == "Leaf" and np.ptp(p.verts, 0).min() > least]
        if balls:
            yield balls


def swollen(patch, by, c, low, material="Leaf"):
    """A patch of leaves, a little bigger and of other colours above and below."""
    up = np.clip(patch.normals[:, 2:3] * 0.6 + 0.5, 0, 1)
    cols = np.array(colour(low)) * (1 - up) + np.array(colour(c)) * up
    return Patch(patch.verts + patch.normals * by, patch.normals, cols, patch.faces, patch.charts, patch.uvs, patch.sizes, material)


def dye_leaves(look, name, colours, by):
    """Trees and bushes in other colours, (above, below) for each kind."""
    front, back = Shape(), Shape()
    for i, balls in enumerate(crowns()):
        for p in balls:
            (front if p.verts[:, 1].mean() < 27 else back).patches.append(swollen(p, by, *colours[i % len(colours)]))
    part(look, name, front)
    part(look, name + "Back", back, BACK)


def lawn(c, low, thick=0.045, step=0.62, seed=0):
    """Covers the garden and the strip before its fence thinly; paths and all that is built stay free."""
    x, y = np.meshgrid(np.arange(YARD[0] + 0.2, YARD[2], step), np.concatenate([np.arange(6.4, YARD[1] - 0.1, 0.5), np.arange(YARD[1] + 0.1, YARD[3], step)]), indexing="ij")
    free = street.path_distance(x, y)
    pool = (POOL[0] - 1, POOL[1] - 1, POOL[2] + 1, POOL[3] + 1)
    for a, b, c1, d in (HOUSE, PORCH, BARN, pool, (8, 25.8, 13.8, 32.2)):
        free = np.minimum(free, np.maximum(np.maximum(a - x, x - c1), np.maximum(b - y, y - d)))
    free = free + 0.25 * lumps(x, y, seed) - 0.1
    bare = np.clip((free + 0.3) / 0.6, 0, 1)
    z = street.height(x, y) - 0.12 + (0.12 + thick) * bare + 0.012 * lumps(2 * x, 2 * y, seed)
    dark = np.zeros_like(x)
    for balls in crowns(1.2):                              # it is darker below trees
        mid = np.mean([p.verts.mean(0) for p in balls], 0)
        dark = np.maximum(dark, np.exp(-((x - mid[0]) ** 2 + (y - mid[1]) ** 2) / 5))
    soft = np.clip((free + 0.25) / 1.1, 0, 1)[..., None] ** 0.7
    grass = street.paint(x.ravel(), y.ravel()).reshape(*x.shape, 3)
    t = (0.75 * dark + 0.16 * (1 + lumps(x * 0.7, y * 0.7, seed)))[..., None].clip(0, 1)
    return skin(Shape(), np.stack([x, y, z], -1), grass * (1 - soft) + soft * (np.array(colour(c)) * (1 - t) + np.array(colour(low)) * t), keep=(bare[:-1, :-1] + bare[1:, 1:] + bare[1:, :-1] + bare[:-1, 1:]) > 0)


def timbers(c, by=0.03):
    """The crooked timbers of the walls in another colour, a little thicker."""
    bare, s = Shape(), Shape()
    house.trims(bare)
    house.attic(bare)
    for p in bare.patches:
        outside = (np.abs(p.verts[:, 1] - (Y0 + Y1) / 2).max() > (Y1 - Y0) / 2 + WALL / 2) or np.abs(p.verts[:, 0]).max() > X1 + WALL / 2
        if outside and p.verts[:, 2].min() > FLOORS[1] - 0.2 and np.allclose(p.colours[0], colour(house.TIMBER)):
            s.patches.append(Patch(p.verts + p.normals * by, p.normals, np.tile(colour(c), (len(p.verts), 1)), p.faces, p.charts, p.uvs, p.sizes))
    return s


def wound(s, path, r, thick, c, turns, material="Paint", start=0.0):
    """A ribbon around a pipe that lies in a plane x-z."""
    p = np.asarray(path, float)
    far = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(p, axis=0), axis=1))])
    t = np.linspace(0, far[-1], round(turns * 10) + 1)
    at = np.stack([np.interp(t, far, p[:, k]) for k in range(3)], 1)
    d = np.gradient(at, axis=0)
    d /= np.linalg.norm(d, axis=1, keepdims=True)
    side = np.stack([d[:, 2], 0 * t, -d[:, 0]], 1)
    a = (t / far[-1] * turns * math.tau + start)[:, None]
    return s.tube(at + (side * np.cos(a) + (0, 1, 0) * np.sin(a)) * r, thick, c, 5, material=material)


def bulbs(s, a, b, colours, sag=0.25, every=0.45, size=0.07, seed=0):
    """A string of coloured lights between two points."""
    a, b = np.asarray(a, float), np.asarray(b, float)
    n = max(2, round(np.linalg.norm(b - a) / every))
    t = np.linspace(0, 1, n + 1)
    p = a + t[:, None] * (b - a) - np.outer(4 * sag * t * (1 - t), (0, 0, 1))
    s.tube(p, 0.014, "ink", 3)
    for i, at in enumerate(p[:-1] + (p[1:] - p[:-1]) / 2):
        s.ball(size, at - (0, 0, size), colours[(i + seed) % len(colours)], 6, 5, squash=1.25, material="Glow")
    return s


def lantern(look, name, at, tint, reach=5, strength=1.6, when="night"):
    look.marker(name, at, lamp="point", color=tint, range=reach, intensity=strength, when=when)
