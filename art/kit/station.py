"""Houses for thin air: halls with any convex outline, round windows, sliding doors. Insides look at each other through
doorways, a metre apart; outsides are plain hulls. Outlines run counter-clockwise; x east, y north, z up."""
import math
from dataclasses import dataclass

import numpy as np

from .palette import darker, mix
from .shape import Shape
from .surface import Plain, panel

GAP = 1.0            # from the inside of one hall to the inside of the next
SKIN = 0.36          # from the inside to the hull
DOOR = (2.0, 2.35)


class Plates(Plain):
    """Sheets of metal with narrow joints; every now and then one was replaced."""

    JOINT = 0.022

    def __init__(self, c, w=1.4, h=1.1, vary=0.035, other=None, seed=0):
        super().__init__(c)
        self.w, self.h, self.seed = w, h, seed
        self.tones = [mix(c, "white", vary), self.c, darker(c, vary * 1.5), mix(c, other or c, 0.6)]
        self.joint = darker(c, 0.4)

    def cuts(self, w, h):
        return ([v for i in range(1, int(w / self.w) + 1) for v in (i * self.w - self.JOINT, i * self.w)],
                [v for i in range(1, int(h / self.h) + 1) for v in (i * self.h - self.JOINT, i * self.h)])

    def at(self, x, y):
        i, j = math.floor(x / self.w + 1e-6), math.floor(y / self.h + 1e-6)
        if x > (i + 1) * self.w - self.JOINT or y > (j + 1) * self.h - self.JOINT:
            return self.joint
        k = (i * 7 + j * 13 + self.seed * 5) % 11
        return self.tones[3 if k == 0 else k % 3]


@dataclass
class Hole:
    """An opening in the wall nearest to `at`. `bend`: 2 is round, 6 a rectangle with soft corners, 0 a plain hole."""
    at: tuple
    w: float
    h: float
    sill: float = 0.0
    bend: float = 2.0
    frame: object = "white"
    glass: bool = True


def porthole(at, r=0.8, middle=1.75, **more):
    return Hole(at, 2 * r, 2 * r, middle - r, 2.0, **more)


def wide_window(at, w=2.8, h=1.5, sill=1.0, **more):
    return Hole(at, w, h, sill, 6.0, **more)


def doorway(at, w=DOOR[0], h=DOOR[1]):
    return Hole(at, w, h, 0, 0)


def octagon(x, y, apothem):
    r = apothem / math.cos(math.pi / 8)
    return [(x + r * math.cos(math.pi / 8 + i * math.pi / 4), y + r * math.sin(math.pi / 8 + i * math.pi / 4)) for i in range(8)]


def rectangle(x0, y0, x1, y1, cut=0.0):
    """`cut` takes its corners off."""
    if not cut:
        return [(x0, y0), (x1, y0), (x1, y1), (x0, y1)]
    return [(x0 + cut, y0), (x1 - cut, y0), (x1, y0 + cut), (x1, y1 - cut), (x1 - cut, y1), (x0 + cut, y1), (x0, y1 - cut), (x0, y0 + cut)]


def grown(outline, by):
    """The same outline, every side moved outwards."""
    p = np.asarray(outline, float)
    n, out = len(p), []
    for i in range(n):
        a, b, c = p[i - 1], p[i], p[(i + 1) % n]
        n1, n2 = (np.array([d[1], -d[0]]) / np.linalg.norm(d) for d in (b - a, c - b))
        out.append(b + by * (n1 + n2) / (1 + n1 @ n2))
    return np.array(out)


def _rim(w, h, bend, n=32):
    """Points of a soft rectangle around the middle, and of the hard one around it, at the same angles."""
    t = np.linspace(0, math.tau, n, endpoint=False) + math.pi / n
    soft = np.stack([np.sign(np.cos(t)) * np.abs(np.cos(t)) ** (2 / bend) * w / 2, np.sign(np.sin(t)) * np.abs(np.sin(t)) ** (2 / bend) * h / 2], 1)
    corner = np.array([(x, y) for x in (-1, 1) for y in (-1, 1)]) * (w / 2, h / 2)
    soft = np.concatenate([soft, corner * 2 ** (-1 / bend)])
    soft = soft[np.argsort(np.arctan2(soft[:, 1], soft[:, 0]))]
    hard = soft / np.max(np.abs(soft) / (w / 2, h / 2), axis=1, keepdims=True)
    return soft * (1 - 0.2 / np.array([w, h])), hard


def window(w, h, bend=2.0, frame="white", deep=SKIN, glass=True, bolts=True):
    """Fills a rectangular hole; the room is at -y, its middle at z = 0."""
    s, (inner, outer) = Shape(), _rim(w, h, bend)
    n = len(inner)
    def stand(p, y):
        return np.column_stack([p[:, 0], np.full(len(p), y), p[:, 1]])
    ring = [(i, (i + 1) % n, n + (i + 1) % n, n + i) for i in range(n)]
    s.sheet(np.concatenate([stand(outer, 0), stand(inner, 0)]), ring, frame, (0, -1, 0), light=0.8)
    s.sheet(np.concatenate([stand(outer, deep), stand(inner, deep)]), [q[::-1] for q in ring], frame, (0, 1, 0), light=0.4)
    away = inner / np.linalg.norm(inner, axis=1, keepdims=True)
    normals = np.column_stack([-away[:, 0], np.zeros(n), -away[:, 1]])
    for k in range(12):                                   # the inside of the frame, in pieces that are nearly flat
        i = [(k * n // 12 + j) % n for j in range((k + 1) * n // 12 - k * n // 12 + 1)]
        m = len(i)
        s.sheet(np.concatenate([stand(inner[i], 0), stand(inner[i], deep)]), [(j, j + 1, m + j + 1, m + j) for j in range(m - 1)], mix("steel", "white", 0.3),
                normals[i].mean(0), normals=np.concatenate([normals[i]] * 2), light=0.8)
    s.tube(stand(inner * 1.03, -0.015), 0.055, mix("teal", "sea", 0.5), 6, closed=True)
    if bolts:
        for i in range(8):
            p = (inner[i * n // 8] + outer[i * n // 8]) / 2 if bend < 3 else inner[i * n // 8] * (1 + 0.12 / np.linalg.norm(inner[i * n // 8]))
            if np.all(np.abs(p) < np.array([w, h]) / 2 - 0.03):
                s.ball(0.028, (p[0], 0, p[1]), "steel", 6, 3)
    if glass:
        s.polygon(stand(inner, deep * 0.55), "sky", "Glass")
        s.patches[-1].alpha = 0.2
    return s


def wall_turn(a, b):
    """How a thing that looks to -y is turned to hang on the inside of the wall from a to b, whose room is on its left."""
    return math.degrees(math.atan2(b[1] - a[1], b[0] - a[0])) + 180


def walls(outline, z, h, look, holes=(), hull=None, light=1.0, solid=True, skip=(), plinth="slate", hull_top=None):
    """Upright walls with windows in them. `skip` names sides that stay open; without a `look` they only stop bodies."""
    s, p = Shape(), np.asarray(outline, float)
    hull_line, n = grown(p, SKIN), len(p)
    def side_of(hole):
        def off(i):
            a, d = p[i], p[(i + 1) % n] - p[i]
            t = np.clip((np.array(hole.at) - a) @ d / (d @ d), 0, 1)
            return np.linalg.norm(a + d * t - hole.at)
        return min(range(n), key=off)
    on = [side_of(q) for q in holes]
    for i in range(n):
        if i in skip:
            continue
        a, b = p[i], p[(i + 1) % n]
        d = (b - a) / np.linalg.norm(b - a)
        length = np.linalg.norm(b - a)
        mine = [(q, (b - np.array(q.at)) @ d) for q, k in zip(holes, on) if k == i]
        cut = [(m - q.w / 2, q.sill, m + q.w / 2, q.sill + q.h) for q, m in mine]
        if look:
            panel(s, (*b, z), (*-d, 0), (0, 0, 1), length, h, look, cut, light)
        if hull:
            c, e = hull_line[i], hull_line[(i + 1) % n]
            more = (np.linalg.norm(e - c) - length) / 2
            low = z - 0.6 if z < 1 else z - 0.4
            panel(s, (*c, low), (*d, 0), (0, 0, 1), length + 2 * more, (hull_top or z + h) - low, hull,
                  [(length - q[2] + more, q[1] + z - low, length - q[0] + more, q[3] + z - low) for q in cut], 0.35)
        turn = wall_turn(a, b)
        out = np.array([d[1], -d[0]])
        for (q, m), r in zip(mine, cut):
            if q.bend and look:
                at = b - d * m
                s.add(window(q.w, q.h, q.bend, q.frame, glass=q.glass), (*at, z + q.sill + q.h / 2), turn)
        gates = [r for r, (q, _) in zip(cut, mine) if not q.bend]
        edges = sorted({0.0, length, *(v for r in gates for v in (r[0], r[2]))})
        for u, v in zip(edges, edges[1:]):
            free = sorted((r[1], r[3]) for r in gates if r[0] < (u + v) / 2 < r[2])
            low = 0.0
            for bottom, top in [*free, (h, h)]:
                if solid and bottom - low > 0.02:
                    u2, v2 = u - 0.25 * (u == 0), v + 0.25 * (v == length)
                    s.collide((v2 - u2, GAP / 2, bottom - low), (*(b - d * (u2 + v2) / 2 + out * GAP / 4), z + (low + bottom) / 2), turn)
                low = top
            if look and plinth and not any(bottom < 0.1 for bottom, _ in free):
                s.box((v - u, 0.06, 0.2), (*(b - d * (u + v) / 2 - out * 0.03), z), plinth, bevel=0, rot=turn, without="db", light=0.6)
    return s


def cove(outline, z, size, c, light=1.0, steps=1):
    """Leans in from the top of the walls. Returns the shape and the outline that is left."""
    s, p = Shape(), np.asarray(outline, float)
    for k in range(steps):
        a0, a1 = (math.pi / 2 * t / steps for t in (k, k + 1))
        low, high = grown(p, -size * (1 - math.cos(a0))), grown(p, -size * (1 - math.cos(a1)))
        z0, z1 = z + size * math.sin(a0), z + size * math.sin(a1)
        for i in range(len(p)):
            j = (i + 1) % len(p)
            s.polygon([(*low[j], z0), (*low[i], z0), (*high[i], z1), (*high[j], z1)], c, light=light)
    return s, grown(p, -size)


def slab(outline, z, c, up=True, light=1.0):
    """A flat floor or ceiling of one colour."""
    p = [(*q, z) for q in outline]
    return Shape().polygon(p if up else p[::-1], c, light=light)


def ringed(outline, z, bands, light=1.0, joint="slate"):
    """A floor of bands around its middle: [(share of the way out, colour)], from the middle outwards."""
    s, p = Shape(), np.asarray(outline, float)
    mid, n = p.mean(0), len(p)
    v, f, cols, before = [], [], [], 0.0
    for share, c in bands:
        for a, b, tint in ((before, share - 0.006, c), (share - 0.006, share, joint)):
            for i in range(n):
                j = (i + 1) % n
                k = len(v)
                v += [(*(mid + (p[i] - mid) * a), z), (*(mid + (p[i] - mid) * b), z), (*(mid + (p[j] - mid) * b), z), (*(mid + (p[j] - mid) * a), z)]
                f.append((k, k + 1, k + 2, k + 3))
                cols += [Plain(tint).c] * 4
        before = share
    return s.sheet(v, f, normal=(0, 0, 1), colours=cols, light=light)


def dome(outline, z, rise, hole, c, rib, steps=5, light=1.0, skin=None, thick=0.13, pane=True):
    """Closes a hall from the top of its walls up to a round skylight, which takes the share `hole` of the width.
    Without a colour it is a cage of ribs."""
    s, p = Shape(), np.asarray(outline, float)
    mid, n = p.mean(0), len(p)
    last = math.acos(hole)
    rings = [(math.cos(a), z + rise * math.sin(a) / math.sin(last)) for a in np.linspace(0, last, steps + 1)]
    at = lambda i, ring, more=0.0: (*(mid + (p[i % n] - mid) * (ring[0] + more)), ring[1] + more * 2)  # noqa: E731
    for k, (low, high) in enumerate(zip(rings, rings[1:])):
        for i in range(n):
            if c:
                s.polygon([at(i + 1, low), at(i, low), at(i, high), at(i + 1, high)], c if (i + k) % 2 else darker(c, 0.05), light=light)
            if skin:
                s.polygon([at(i, low, 0.04), at(i + 1, low, 0.04), at(i + 1, high, 0.04), at(i, high, 0.04)], skin, light=0.35)
    for i in range(n):
        s.tube([at(i, r, -0.012) for r in rings], thick, rib, 6)
    top = [at(i, rings[-1]) for i in range(n)]
    s.tube(top, thick * 1.25, rib, 6, closed=True)
    if pane:
        s.polygon(top[::-1], "sky", "Glass")
        s.patches[-1].alpha = 0.2
    return s


def rail(points, z, c="sea", gaps=(), post="white", closed=False):
    """A railing at hand height. `gaps` are (x, y, width) of places to pass."""
    s, p = Shape(), [np.array(q, float) for q in points]
    for a, b in zip(p, p[1:] + p[:1] if closed else p[1:]):
        length = np.linalg.norm(b - a)
        d = (b - a) / length
        free = sorted(((np.array(g[:2]) - a) @ d, g[2]) for g in gaps if abs((np.array(g[:2]) - a) @ (-d[1], d[0])) < 0.9)
        free = [(m - w / 2, m + w / 2) for m, w in free if -w / 2 < m < length + w / 2]
        at = 0.0
        for x0, x1 in free + [(length, length)]:
            if x0 - at > 0.3:
                u, v = a + d * at, a + d * min(x0, length)
                s.tube([(*u, z + 1.0), (*v, z + 1.0)], 0.05, c, 6).tube([(*u, z + 0.5), (*v, z + 0.5)], 0.025, "steel", 5)
                for k in range(max(2, round((x0 - at) / 1.6) + 1)):
                    q = u + (v - u) * k / max(1, round((x0 - at) / 1.6)) if round((x0 - at) / 1.6) else (u, v)[k]
                    s.box((0.07, 0.07, 1.0), (*q, z), post, bevel=0, without="du", light=0.6)
                mid = (u + v) / 2
                s.collide((np.linalg.norm(v - u), 0.1, 1.05), (*mid, z + 0.52), math.degrees(math.atan2(d[1], d[0])))
            at = max(at, x1)
    return s


def gallery(outline, wide, z, top="steel", under="slate", rim="sea", gaps=(), thick=0.3):
    """A floor that runs along the walls of a hall, with a railing at its inner side."""
    s, p = Shape(), np.asarray(outline, float)
    inner, n = grown(p, -wide), len(p)
    for i in range(n):
        j = (i + 1) % n
        s.polygon([(*p[i], z), (*p[j], z), (*inner[j], z), (*inner[i], z)], top)
        s.polygon([(*p[j], z - thick), (*p[i], z - thick), (*inner[i], z - thick), (*inner[j], z - thick)], under)
        s.polygon([(*inner[i], z - thick), (*inner[j], z - thick), (*inner[j], z + 0.02), (*inner[i], z + 0.02)][::-1], rim)
        d, mid = p[j] - p[i], (p[i] + p[j] + inner[i] + inner[j]) / 4
        s.collide((np.linalg.norm(d), wide, thick), (*mid, z - thick / 2), math.degrees(math.atan2(d[1], d[0])))
    return s.add(rail(list(inner), z, gaps=gaps, closed=True))


def sliding_door(name, c="white", stripe="sea", w=DOOR[0], h=DOOR[1], glow="screen", **extras):
    """Fills the gap between two halls, its middle on the floor; halls lie at -y and +y. Parts <name>Left and <name>Right
    slide a leaf's width along x into the frame, where nobody sees them."""
    s, half = Shape(), GAP / 2
    for x in (-1, 1):
        s.box((w * 0.56, GAP - 0.06, h + 0.5), (x * (w / 2 + w * 0.28), 0, 0), mix(c, "steel", 0.35), bevel=0, without="d")
        for y in (-1, 1):
            s.box((0.2, 0.12, h + 0.2), (x * (w / 2 + 0.09), y * (half + 0.03), 0), c, bevel=0.03, without="d")
            s.box((0.035, 0.02, h - 0.5), (x * (w / 2 + 0.09), y * (half + 0.095), 0.3), glow, bevel=0, material="Glow")
    s.box((w, GAP - 0.06, 0.5), (0, 0, h), mix(c, "steel", 0.35), bevel=0)
    for y in (-1, 1):
        s.box((w + 0.5, 0.14, 0.26), (0, y * (half + 0.03), h), c, bevel=0.04)
        s.box((0.5, 0.06, 0.14), (0, y * (half + 0.11), h + 0.06), stripe, bevel=0.02)
    s.box((w, GAP + 0.1, 0.02), (0, 0, -0.004), "iron", bevel=0, without="d")
    for y in (-0.3, 0, 0.3):
        s.box((w, 0.05, 0.008), (0, y, 0.016), "sun" if y else "slate", bevel=0, without="d")
    s.collide((w, GAP + 0.4, 0.3), (0, 0, -0.15))
    for x, side in ((-1, "Left"), (1, "Right")):
        leaf = Shape().box((w / 2, 0.14, h), (0, 0, 0), c, bevel=0.012)
        for y in (-1, 1):
            leaf.box((w / 2 - 0.16, 0.03, h * 0.3), (0, y * 0.075, h * 0.1), stripe, bevel=0.012).box((w / 2 - 0.16, 0.03, 0.1), (0, y * 0.075, h * 0.46), "slate", bevel=0.01)
            leaf.add(_half_eye(x, y, stripe), (0, 0, h * 0.7))
            leaf.box((0.05, 0.02, h - 0.1), (-x * (w / 4 - 0.03), y * 0.075, 0.05), "ink", bevel=0)
        s.part(name + side, leaf, (x * w / 4, 0, 0.012), collider="box", **{"layer": "DoorProcessingInteractingLayer", "shadow": 0, **extras})          # no sun gets in between halls
    return s


def _half_eye(x, y, c):
    """Half a round pane on each leaf: shut, they make one."""
    s, a = Shape(), np.linspace(-math.pi / 2, math.pi / 2, 9)
    rim = [(x * (0.32 * math.cos(t) - 0.5) + x * 0.04, y * 0.075, 0.32 * math.sin(t)) for t in a]
    way = 1 if x * y < 0 else -1
    s.polygon([(p[0], y * 0.078, p[2]) for p in rim][::way], "screen", "Glow")
    return s.tube([(p[0], y * 0.08, p[2]) for p in rim], 0.035, c, 5)
