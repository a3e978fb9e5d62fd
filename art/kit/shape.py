"""Shapes: geometry with colours, plus the colliders, moving parts and markers that belong to a thing.

A shape is a list of patches. Each face of a patch lies in a chart, a small rectangle of the light map;
faces that share a chart have no seam between them.
"""
import math
from dataclasses import dataclass, field, replace

import numpy as np

from .palette import colour as _colour


def rotation(deg):
    """Matrix of a turn about x, then y, then z; a single number turns about z."""
    if np.ndim(deg) == 2:
        return np.asarray(deg, float)
    if np.isscalar(deg):
        deg = (0, 0, deg)
    x, y, z = (math.radians(a) for a in deg)
    cx, sx, cy, sy, cz, sz = math.cos(x), math.sin(x), math.cos(y), math.sin(y), math.cos(z), math.sin(z)
    rx = np.array([[1, 0, 0], [0, cx, -sx], [0, sx, cx]])
    ry = np.array([[cy, 0, sy], [0, 1, 0], [-sy, 0, cy]])
    rz = np.array([[cz, -sz, 0], [sz, cz, 0], [0, 0, 1]])
    return rz @ ry @ rx


def looking(way):
    """Matrix of whoever looks that way; things have their faces to the south."""
    back = -np.asarray(way, float) / np.linalg.norm(way)
    side = np.cross(back, (0, 0, 1))
    side /= np.linalg.norm(side)
    return np.array([side, back, np.cross(side, back)]).T


def upright(way):
    """Matrix of the shortest turn that lets what stands point along a way."""
    way = np.asarray(way, float) / np.linalg.norm(way)
    axis = np.cross((0, 0, 1), way)
    cross = np.array([[0, -axis[2], axis[1]], [axis[2], 0, -axis[0]], [-axis[1], axis[0], 0]])
    return np.eye(3) + cross + cross @ cross / (1 + way[2])


@dataclass
class Patch:
    verts: np.ndarray            # (n, 3)
    normals: np.ndarray          # (n, 3)
    colours: np.ndarray          # (n, 3) linear
    faces: np.ndarray            # (m, 4), -1 as the last of a triangle
    charts: np.ndarray           # (m,) chart of each face
    uvs: np.ndarray              # (m, 4, 2) place of each corner within its chart, 0..1
    sizes: np.ndarray            # (charts, 2) metres
    material: str = "Paint"
    light: float = 1.0           # light-map texels, relative to the level's density
    alpha: float = 1.0
    casts: bool = True           # throws a shadow
    sewn: bool = False           # a piece of ground that has neighbours
    picture: np.ndarray = None   # (n, 2) places in the level's pictures

    def moved(self, r, at, s):
        v = self.verts * s @ r.T + at
        n = self.normals
        if np.ndim(s):
            n = n / s
            n = n / np.maximum(np.linalg.norm(n, axis=1, keepdims=True), 1e-9)
        return replace(self, verts=v, normals=n @ r.T, sizes=self.sizes * (np.mean(s) if np.ndim(s) else s))


@dataclass
class Collider:
    """An invisible box that stops bodies: `at` is its middle."""
    size: np.ndarray
    at: np.ndarray
    rot: np.ndarray
    extras: dict = field(default_factory=dict)


@dataclass
class Part:
    """A piece that moves on its own (door, lid): its origin is its hinge."""
    name: str
    shape: "Shape"
    at: np.ndarray
    rot: np.ndarray
    extras: dict = field(default_factory=dict)


@dataclass
class Marker:
    name: str
    at: np.ndarray
    rot: np.ndarray
    scale: np.ndarray
    extras: dict = field(default_factory=dict)


class Shape:
    def __init__(self):
        self.patches, self.colliders, self.parts, self.markers = [], [], [], []

    # --- putting together -------------------------------------------------------------------------

    def add(self, other, at=(0, 0, 0), rot=0, scale=1):
        """Puts a copy of another shape into this one, with everything that belongs to it."""
        r, at = rotation(rot), np.asarray(at, float)
        s = np.asarray(scale, float) if np.ndim(scale) else float(scale)
        self.patches += [p.moved(r, at, s) for p in other.patches]
        self.colliders += [Collider(c.size * np.abs(s), c.at * s @ r.T + at, r @ c.rot, c.extras) for c in other.colliders]
        self.parts += [Part(p.name, p.shape if np.all(s == 1) else Shape().add(p.shape, scale=s),
                            p.at * s @ r.T + at, r @ p.rot, p.extras) for p in other.parts]
        self.markers += [Marker(m.name, m.at * s @ r.T + at, r @ m.rot, m.scale * s, m.extras) for m in other.markers]
        return self

    def collide(self, size, at=None, rot=0, **extras):
        """A box collider; without `at` it stands on the floor."""
        at = (0, 0, size[2] / 2) if at is None else at
        self.colliders.append(Collider(np.asarray(size, float), np.asarray(at, float), rotation(rot), extras))
        return self

    def part(self, name, shape, at=(0, 0, 0), rot=0, **extras):
        """A moving piece. Extras become the node's: collider, mass, tag, layer."""
        self.parts.append(Part(name, shape, np.asarray(at, float), rotation(rot), extras))
        return self

    def marker(self, name, at=(0, 0, 0), rot=0, size=(1, 1, 1), **extras):
        self.markers.append(Marker(name, np.asarray(at, float), rotation(rot), np.asarray(size, float) * np.ones(3), extras))
        return self

    # --- finishing touches ------------------------------------------------------------------------

    def bend(self, f):
        """Moves every vertex through f(array of points) -> points: crooked things, swollen things."""
        for p in self.patches:
            p.verts = np.asarray(f(p.verts.copy()), float)
        return self

    def shade(self, low=0.72, height=None):
        """Darkens towards the floor, as things do where light doesn't reach: for moving things only."""
        top = height or max((p.verts[:, 2].max() for p in self.patches), default=1)
        for p in self.patches:
            t = np.clip(p.verts[:, 2:3] / max(top, 1e-6), 0, 1)
            p.colours = p.colours * (low + (1 - low) * np.sqrt(t))
        return self

    def bounds(self):
        v = np.concatenate([p.verts for p in self.patches])
        return v.min(0), v.max(0)

    def triangles(self):
        return sum(int(np.where(p.faces[:, 3] < 0, 1, 2).sum()) for p in self.patches) + sum(p.shape.triangles() for p in self.parts)

    # --- primitives -------------------------------------------------------------------------------

    def box(self, size, at=(0, 0, 0), colour="honey", bevel=0.02, rot=0, taper=1.0, material="Paint", without="", light=1.0):
        """A box standing at `at` (middle of its bottom). `taper` scales the top.
        `without` leaves out hidden sides, by letters: l r (x), f b (y), d u (z)."""
        size = np.asarray(size, float)
        bevel = min(bevel, size.min() * 0.45)
        v, n, f, ch, uv = _BOX_ROUND if bevel > 0 else _BOX_PLAIN
        if without:
            gone = {"lrfbdu".index(c) for c in without}
            keep = ~np.isin(ch, list(gone))
            f, ch, uv = f[keep], ch[keep], uv[keep]
        half = size / 2
        p = v * half - np.where(np.abs(n) > 0.5, 0, np.sign(v) * bevel)
        if taper != 1.0:
            k = 1 + (np.asarray(taper) - 1) * (p[:, 2:3] / size[2] + 0.5)
            p[:, :2] = p[:, :2] * k
        x, y, z = size
        sizes = np.array([[y, z], [y, z], [x, z], [x, z], [x, y], [x, y]])
        r = rotation(rot)
        # standing on its bottom: turned about the foot
        p = p + (0, 0, half[2])
        self.patches.append(Patch(p @ r.T + np.asarray(at, float), n @ r.T, _flat(colour, len(p)), f, ch, uv, sizes, material, light))
        return self

    def lathe(self, profile, at=(0, 0, 0), colour="honey", sides=12, rot=0, smooth=False, material="Paint", light=1.0, colours=None):
        """Turns a line of (radius, height) around the z axis. Corners stay sharp unless `smooth`."""
        prof = np.asarray(profile, float)
        r, at = rotation(rot), np.asarray(at, float)
        ang = np.linspace(0, 2 * math.pi, sides + 1)
        ring = np.stack([np.cos(ang), np.sin(ang)], 1)
        seg = np.diff(prof, axis=0)
        nrm = np.stack([seg[:, 1], -seg[:, 0]], 1)
        nrm /= np.maximum(np.linalg.norm(nrm, axis=1, keepdims=True), 1e-9)
        cols = [_colour(c) for c in colours] if colours else None
        for i in range(len(seg)):
            if np.allclose(seg[i], 0):
                continue
            ns = []
            for j, other in ((i, i - 1), (i + 1, i + 1)):
                m = nrm[i].copy()
                if smooth and 0 <= other < len(seg) and not np.allclose(seg[other], 0):
                    m = m + nrm[other]
                elif smooth and prof[j, 0] < 1e-6:
                    m = np.array([0, np.sign(m[1]) or 1])
                ns.append(m / np.linalg.norm(m))
            v, n, f, uv = [], [], [], []
            for (rad, z), m in ((prof[i], ns[0]), (prof[i + 1], ns[1])):
                v.append(np.column_stack([ring * rad, np.full(sides + 1, z)]))
                n.append(np.column_stack([ring * m[0], np.full(sides + 1, m[1])]))
            flat = abs(seg[i, 1]) < 1e-6                       # a disc or ring: one chart seen from above
            big = max(prof[i, 0], prof[i + 1, 0])
            v, n = np.concatenate(v), np.concatenate(n)
            k = sides + 1
            for a in range(sides):
                q = [a, a + 1, k + a + 1, k + a]
                if prof[i, 0] < 1e-6:
                    q = [a, k + a + 1, k + a, -1]
                elif prof[i + 1, 0] < 1e-6:
                    q = [a, a + 1, k + a, -1]
                f.append(q)
                if flat:
                    uv.append([v[c, :2] / (2 * big) + 0.5 if c >= 0 else (0, 0) for c in q])
                else:
                    uv.append([((c % k) / sides, c // k) if c >= 0 else (0, 0) for c in q])
            f = np.array(f)
            size = (2 * big, 2 * big) if flat else (math.pi * 2 * big * 0.6, np.linalg.norm(seg[i]))
            c = np.concatenate([_flat(cols[i], k), _flat(cols[i + 1], k)]) if cols else _flat(colour, 2 * k)
            self.patches.append(Patch(v @ r.T + at, n @ r.T, c, f, np.zeros(len(f), int), np.array(uv, float),
                                      np.array([size]), material, light))
        return self

    def cylinder(self, radius, height, at=(0, 0, 0), colour="honey", sides=12, bevel=0.0, top=None, rot=0,
                 material="Paint", without="", light=1.0):
        """A post or disc standing at `at`; `top` is another radius for its upper end; `without` "d" or "u" leaves out a cap."""
        t = radius if top is None else top
        b = min(bevel, height * 0.45, radius * 0.6)
        prof = [(radius, 0), (t, height)]
        if b > 0:
            prof = [(max(radius - b, 0), 0), (radius, b), (t, height - b), (max(t - b, 0), height)]
        if "d" not in without and prof[0][0] > 0:
            prof.insert(0, (0, 0))
        if "u" not in without and prof[-1][0] > 0:
            prof.append((0, height))
        return self.lathe(prof, at, colour, sides, rot, material=material, light=light)

    def ball(self, radius, at=(0, 0, 0), colour="leaf", sides=10, rings=6, squash=1.0, lumps=0.0, seed=0,
             material="Paint", low=None, light=1.0):
        """A ball around `at`. `lumps` makes it uneven; `low` is another colour for its underside."""
        rng = np.random.default_rng(seed)
        s = Shape()
        a = np.linspace(-math.pi / 2, math.pi / 2, rings + 1)
        under, over = _colour(low or colour), _colour(colour)
        cols = [tuple(u + (o - u) * (0.5 + 0.5 * math.sin(t)) for u, o in zip(under, over)) for t in a]
        s.lathe([(max(math.cos(t), 0) if 0 < i < rings else 0, math.sin(t)) for i, t in enumerate(a)], colour=colour,
                sides=sides, smooth=True, material=material, light=light, colours=cols)
        # one chart for the whole ball
        v = np.concatenate([p.verts for p in s.patches]); n = np.concatenate([p.normals for p in s.patches])
        c = np.concatenate([p.colours for p in s.patches])
        off, fs, uvs = 0, [], []
        for i, p in enumerate(s.patches):
            fs.append(np.where(p.faces >= 0, p.faces + off, -1)); off += len(p.verts)
            u = p.uvs.copy(); u[:, :, 1] = (u[:, :, 1] + i) / rings; uvs.append(u)
        f = np.concatenate(fs)
        if lumps:
            k = rng.normal(size=(5, 3)) * 1.8
            w = 1 + lumps * np.sin(v @ k.T + rng.uniform(0, 6, 5)).mean(1, keepdims=True) * 2
            v = v * w
        v = v * radius * np.array([1, 1, squash])
        self.patches.append(Patch(v + np.asarray(at, float), n, c, f, np.zeros(len(f), int), np.concatenate(uvs),
                                  np.array([[radius * 4, radius * 2.5]]), material, light))
        return self

    def tube(self, points, radius, colour="iron", sides=6, closed=False, material="Paint", light=1.0):
        """A pipe or cable through points; `radius` may be a list, one for each point."""
        pts = np.asarray(points, float)
        n = len(pts)
        rad = np.broadcast_to(np.asarray(radius, float), (n,))
        d = np.gradient(pts, axis=0) if not closed else np.roll(pts, -1, 0) - np.roll(pts, 1, 0)
        d /= np.linalg.norm(d, axis=1, keepdims=True)
        up = np.array([0, 0, 1.0]) if abs(d[0, 2]) < 0.9 else np.array([1.0, 0, 0])
        rings, norms = [], []
        for i in range(n):
            side = np.cross(up, d[i]); side /= np.linalg.norm(side)
            up = np.cross(d[i], side)
            a = np.linspace(0, 2 * math.pi, sides + 1)[:, None]
            ring = np.cos(a) * side + np.sin(a) * up
            norms.append(ring); rings.append(pts[i] + ring * rad[i])
        if closed:
            rings.append(rings[0]); norms.append(norms[0])
        m, k = len(rings), sides + 1
        idx = [(i * k + a, i * k + a + 1, (i + 1) * k + a + 1, (i + 1) * k + a) for i in range(m - 1) for a in range(sides)]
        f = np.array(idx)
        uv = np.stack([(f % k) / sides, (f // k) / (m - 1)], 2)
        length = np.linalg.norm(np.diff(pts, axis=0), axis=1).sum()
        v = np.concatenate(rings)
        self.patches.append(Patch(v, np.concatenate(norms), _flat(colour, len(v)), f, np.zeros(len(f), int), uv,
                                  np.array([[max(rad) * 4, length]]), material, light))
        if not closed:
            for i, s in ((0, -1), (n - 1, 1)):
                if rad[i] > 0.015:
                    self.polygon(rings[i][:-1][::s], colour, material=material, light=light)
        return self

    def polygon(self, points, colour="honey", material="Paint", light=1.0, colours=None):
        """A flat convex face, counter-clockwise seen from its front."""
        p = np.asarray(points, float)
        n = sum(np.cross(p[i] - p[0], p[i + 1] - p[0]) for i in range(1, len(p) - 1))
        n /= np.linalg.norm(n)
        f = [[0, i, i + 1, -1] for i in range(1, len(p) - 1)] if len(p) != 4 else [[0, 1, 2, 3]]
        return self.sheet(p, f, colour, n, material, light, colours)

    def sheet(self, verts, faces, colour="honey", normal=None, material="Paint", light=1.0, colours=None, normals=None):
        """Faces that lie (nearly) in one plane and share one chart: walls with holes, floors, hilly ground."""
        v = np.asarray(verts, float)
        f = np.array([list(q) + [-1] * (4 - len(q)) for q in faces])
        if normal is None:
            a, b, c = v[f[:, 0]], v[f[:, 1]], v[f[:, 2]]
            normal = np.cross(b - a, c - a).sum(0)
        normal = np.asarray(normal, float) / np.linalg.norm(normal)
        t = np.array([0, 0, 1.0]) if abs(normal[2]) < 0.8 else np.array([0, 1.0, 0])
        x = np.cross(t, normal); x /= np.linalg.norm(x)
        y = np.cross(normal, x)
        uv = np.stack([v @ x, v @ y], 1)
        lo, hi = uv.min(0), uv.max(0)
        size = np.maximum(hi - lo, 1e-4)
        uv = (uv - lo) / size
        n = np.broadcast_to(normal, v.shape).copy() if normals is None else np.asarray(normals, float)
        c = _flat(colour, len(v)) if colours is None else np.asarray(colours, float)
        self.patches.append(Patch(v, n, c, f, np.zeros(len(f), int), uv[np.maximum(f, 0)], size[None], material, light))
        return self

    def prism(self, outline, depth, at=(0, 0, 0), colour="honey", rot=0, material="Paint", light=1.0, edge=None):
        """A convex outline of (x, z), counter-clockwise seen from the front, pushed back along +y by `depth`."""
        r, at = rotation(rot), np.asarray(at, float)
        o = np.asarray(outline, float)
        front = np.column_stack([o[:, 0], np.zeros(len(o)), o[:, 1]]) @ r.T + at
        back = np.column_stack([o[:, 0], np.full(len(o), depth), o[:, 1]]) @ r.T + at
        self.polygon(front, colour, material, light)
        self.polygon(back[::-1], colour, material, light)
        for i in range(len(o)):
            j = (i + 1) % len(o)
            self.polygon([front[j], front[i], back[i], back[j]], edge or colour, material, light)
        return self

    # --- results ----------------------------------------------------------------------------------

    def save(self, path, **options):
        """Writes a .glb: one fixed mesh, then the moving parts, colliders and markers as nodes."""
        from . import glb
        glb.save_model(self, path, **options)

    def to_blender(self, name, collection=None):
        """Makes a Blender object with colours and normals (parts and markers are left out)."""
        from . import blend
        return blend.make_object(self, name, collection)


def _flat(colour, n):
    return np.broadcast_to(np.asarray(_colour(colour), float), (n, 3)).copy()


def _box_template(rounded):
    """24 corners, three to each corner of the cube; sides in the order l r f b d u."""
    axes = [(0, -1), (0, 1), (1, -1), (1, 1), (2, -1), (2, 1)]
    v, n, f, ch, uv = [], [], [], [], []
    index = {}
    place = {}
    for side, (ax, sg) in enumerate(axes):
        u, w = [(1, 2), (0, 2), (0, 1)][ax]
        ring = [(-1, -1), (1, -1), (1, 1), (-1, 1)]
        flip = (sg < 0) != (ax == 1)
        for a, b in ring:
            p = [0, 0, 0]; p[ax] = sg; p[u] = a; p[w] = b
            index[side, tuple(p)] = len(v)
            place[len(v)] = ((a + 1) / 2, (b + 1) / 2)
            m = [0, 0, 0]; m[ax] = sg
            v.append(p); n.append(m)
        q = list(range(len(v) - 4, len(v)))
        if flip:
            q = q[::-1]
        f.append(q); ch.append(side); uv.append([place[i] for i in q])
    if rounded:
        def side_of(ax, sg): return axes.index((ax, sg))
        def outward(ids):
            p = np.array([v[i] for i in ids], float) + np.array([n[i] for i in ids]) * 0.5
            nn = np.cross(p[1] - p[0], p[2] - p[0])
            return ids if nn @ p.mean(0) > 0 else ids[::-1]
        for a1 in range(3):
            for a2 in range(a1 + 1, 3):
                free = 3 - a1 - a2
                for s1 in (-1, 1):
                    for s2 in (-1, 1):
                        ps = []
                        for e in (-1, 1):
                            p = [0, 0, 0]; p[a1] = s1; p[a2] = s2; p[free] = e
                            ps.append(tuple(p))
                        A, B = side_of(a1, s1), side_of(a2, s2)
                        host = max(A, B)
                        ids = outward([index[A, ps[0]], index[A, ps[1]], index[B, ps[1]], index[B, ps[0]]])
                        f.append(ids); ch.append(host)
                        uv.append([place[index[host, tuple(v[i])]] for i in ids])
        for x in (-1, 1):
            for y in (-1, 1):
                for z in (-1, 1):
                    p = (x, y, z)
                    ids = outward([index[side_of(0, x), p], index[side_of(1, y), p], index[side_of(2, z), p]])
                    host = side_of(2, z)
                    f.append(ids + [-1]); ch.append(host)
                    uv.append([place[index[host, p]]] * 4)
    return (np.array(v, float), np.array(n, float), np.array(f), np.array(ch), np.array(uv, float))


_BOX_PLAIN = _box_template(False)
_BOX_ROUND = _box_template(True)
_CORNERS = np.array([[i for i, p in enumerate(_BOX_ROUND[0]) if tuple(p) == c] for c in sorted({tuple(p) for p in _BOX_ROUND[0]})])


def sharpen(patch, least):
    """The same patch, but a box whose rounding is finer than `least` metres gets plain corners: a quarter of the triangles."""
    if len(patch.verts) != 24 or not 6 < len(patch.faces) <= 26 or len(patch.sizes) != 6:
        return patch
    v, n = patch.verts[_CORNERS], patch.normals[_CORNERS]                      # (8, 3, 3): a corner's vertex on each of its sides
    corner = v[:, 0] + sum(((v[:, k] - v[:, 0]) * n[:, k]).sum(1, keepdims=True) * n[:, k] for k in (1, 2))
    if np.linalg.norm(corner[0] - v[0, 0]) > least * 1.5:
        return patch
    verts = patch.verts.copy()
    verts[_CORNERS.ravel()] = np.repeat(corner, 3, 0)
    flat = np.array([np.ptp(patch.uvs[i][:, 0]) * np.ptp(patch.uvs[i][:, 1]) > 0.5 and f[3] >= 0 for i, f in enumerate(patch.faces)])
    return replace(patch, verts=verts, faces=patch.faces[flat], charts=patch.charts[flat], uvs=patch.uvs[flat])
