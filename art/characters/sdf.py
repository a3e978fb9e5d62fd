"""Soft shapes: solids described by a distance function, blended like clay and turned into a mesh.

A shape is any function from points (N, 3) to signed distances (N,), negative inside.
"""
import numpy as np


def v(*c):
    return np.array(c, dtype=float)


def unit(a):
    a = np.asarray(a, dtype=float)
    return a / np.linalg.norm(a)


def turned(shape, degrees_xyz, about):
    """The shape turned about a point; angles in degrees about X, then Y, then Z."""
    x, y, z = np.radians(degrees_xyz)
    rx = np.array([[1, 0, 0], [0, np.cos(x), -np.sin(x)], [0, np.sin(x), np.cos(x)]])
    ry = np.array([[np.cos(y), 0, np.sin(y)], [0, 1, 0], [-np.sin(y), 0, np.cos(y)]])
    rz = np.array([[np.cos(z), -np.sin(z), 0], [np.sin(z), np.cos(z), 0], [0, 0, 1]])
    m, c = rz @ ry @ rx, np.asarray(about, float)
    return lambda p: shape((p - c) @ m + c)


def mirrored(shape):
    return lambda p: shape(p * v(-1, 1, 1))


def both(shape):
    """The shape and its mirror image across x = 0."""
    return lambda p: np.minimum(shape(p), shape(p * v(-1, 1, 1)))


def ball(c, r):
    """An ellipsoid; r is one radius or three."""
    c, r = np.asarray(c, float), np.ones(3) * r

    def f(p):
        q = (p - c) / r
        k0 = np.linalg.norm(q, axis=1)
        k1 = np.linalg.norm(q / r, axis=1)
        return k0 * (k0 - 1) / np.maximum(k1, 1e-6)
    return f


def cone(a, b, ra, rb=None):
    """A limb: from a to b, radius ra at a and rb at b, round at both ends."""
    a, b, rb = np.asarray(a, float), np.asarray(b, float), ra if rb is None else rb
    ab = b - a
    n = ab @ ab

    def f(p):
        t = np.clip((p - a) @ ab / n, 0, 1)
        return np.linalg.norm(p - a - t[:, None] * ab, axis=1) - (ra + (rb - ra) * t)
    return f


def path(points, radii):
    """A chain of limbs through points."""
    legs = [cone(points[i], points[i + 1], radii[i], radii[i + 1]) for i in range(len(points) - 1)]
    return lambda p: np.min([leg(p) for leg in legs], axis=0)


def box(c, half, soft=0.01):
    c, h = np.asarray(c, float), np.asarray(half, float) - soft

    def f(p):
        q = np.abs(p - c) - h
        return np.linalg.norm(np.maximum(q, 0), axis=1) + np.minimum(q.max(axis=1), 0) - soft
    return f


def half_space(point, normal):
    """Everything behind the plane."""
    point, normal = np.asarray(point, float), unit(normal)
    return lambda p: (p - point) @ normal


def ring(c, radius, thick, squash=(1, 1, 1)):
    """A torus lying flat; squash stretches it per axis."""
    c, s = np.asarray(c, float), np.asarray(squash, float)

    def f(p):
        q = (p - c) / s
        return np.hypot(np.hypot(q[:, 0], q[:, 2]) - radius, q[:, 1]) - thick
    return f


def grown(shape, by):
    return lambda p: shape(p) - by


def smooth_min(a, b, k):
    h = np.maximum(k - np.abs(a - b), 0) / k
    return np.minimum(a, b) - h * h * k * 0.25


def blend(k, *shapes):
    """The union, with seams rounded over a width k."""
    def f(p):
        d = shapes[0](p)
        for s in shapes[1:]:
            d = smooth_min(d, s(p), k)
        return d
    return f


def within(k, *shapes):
    """The intersection, edges rounded over a width k."""
    def f(p):
        d = -shapes[0](p)
        for s in shapes[1:]:
            d = smooth_min(d, -s(p), k)
        return -d
    return f


def cut(k, shape, *tools):
    """The shape with the tools taken away, edges rounded over a width k."""
    return within(k, shape, *[(lambda p, t=t: -t(p)) for t in tools])


def gradient(shape, p, e=1e-4):
    g = np.empty_like(p)
    for i in range(3):
        d = np.zeros(3)
        d[i] = e
        g[:, i] = shape(p + d) - shape(p - d)
    return g / (2 * e)


def _bounds(shape, lo, hi):
    """Shrinks a generous box to where the shape is."""
    n = 52
    axes = [np.linspace(lo[i], hi[i], n) for i in range(3)]
    p = np.stack(np.meshgrid(*axes, indexing="ij"), -1).reshape(-1, 3)
    step = (np.asarray(hi, float) - lo) / (n - 1)
    near = p[shape(p) < np.linalg.norm(step)]
    if len(near) == 0:
        raise ValueError("the shape lies outside its box")
    return near.min(0) - step, near.max(0) + step


def simplify(p, triangles, keep):
    """Fewer triangles where the surface is flat."""
    import bpy
    # edges of equal worth would fall in an order of chance; a hair's breadth decides for them
    p = p + np.random.default_rng(1).normal(size=p.shape) * 2e-5
    data = bpy.data.meshes.new("soft")
    data.from_pydata(p.tolist(), [], triangles.tolist())
    holder = bpy.data.objects.new("soft", data)
    bpy.context.scene.collection.objects.link(holder)
    holder.modifiers.new("fewer", "DECIMATE").ratio = keep
    done = holder.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
    done.calc_loop_triangles()
    p = np.array([vertex.co for vertex in done.vertices], dtype=float)
    triangles = np.array([t.vertices for t in done.loop_triangles])
    bpy.data.objects.remove(holder)
    bpy.data.meshes.remove(data)
    return p, triangles


def lighter(p, triangles, keep):
    """Fewer triangles between the same points, for whoever is looked at from across a room."""
    used, triangles = np.unique(triangles, return_inverse=True)
    triangles = triangles.reshape(-1, 3)
    q, few = simplify(p[used], triangles, keep)
    near = np.array([((p[used] - at) ** 2).sum(1).argmin() for at in q])
    few = near[few]
    few = few[(few[:, 0] != few[:, 1]) & (few[:, 1] != few[:, 2]) & (few[:, 0] != few[:, 2])]
    return used[few if len(few) else triangles]


def normals(shape, p, cell):
    g = gradient(shape, p, cell * 0.2)
    return g / np.maximum(np.linalg.norm(g, axis=1, keepdims=True), 1e-9)


def mesh(shape, cell, keep=1.0, lo=(-1.2, -1.2, -1.3), hi=(1.2, 2.5, 1.4)):
    """Points, normals and triangles of the surface, with cells of the given size (surface nets)."""
    lo, hi = _bounds(shape, np.asarray(lo, float), np.asarray(hi, float))
    n = np.ceil((hi - lo) / cell).astype(int) + 2
    axes = [lo[i] + cell * np.arange(n[i]) for i in range(3)]
    grid = np.stack(np.meshgrid(*axes, indexing="ij"), -1)
    f = shape(grid.reshape(-1, 3)).reshape(n)
    total, count = np.zeros((*(n - 1), 3)), np.zeros(n - 1)
    corner = lambda o: f[o[0]:n[0] - 1 + o[0], o[1]:n[1] - 1 + o[1], o[2]:n[2] - 1 + o[2]]
    for axis in range(3):
        u, w = [i for i in range(3) if i != axis]
        for i in (0, 1):
            for j in (0, 1):
                a = [0, 0, 0]
                a[u], a[w] = i, j
                b = list(a)
                b[axis] = 1
                fa, fb = corner(a), corner(b)
                hit = (fa < 0) != (fb < 0)
                t = np.where(hit, fa / np.where(hit, fa - fb, 1), 0)
                at = np.zeros((*(n - 1), 3))
                at[..., u], at[..., w], at[..., axis] = i, j, t
                total += at * hit[..., None]
                count += hit
    live = count > 0
    index = np.full(n - 1, -1)
    index[live] = np.arange(live.sum())
    p = lo + cell * (np.argwhere(live) + total[live] / count[live][:, None])
    quads = []
    for axis in range(3):
        u, w = (axis + 1) % 3, (axis + 2) % 3
        a = np.moveaxis(f, (axis, u, w), (0, 1, 2))
        ix = np.moveaxis(index, (axis, u, w), (0, 1, 2))
        s0, s1 = a[:-1, 1:-1, 1:-1] < 0, a[1:, 1:-1, 1:-1] < 0
        for flip, hit in ((False, s0 & ~s1), (True, ~s0 & s1)):
            i, j, k = np.nonzero(hit)
            q = np.stack([ix[i, j, k], ix[i, j + 1, k], ix[i, j + 1, k + 1], ix[i, j, k + 1]], 1)
            quads.append(q[:, ::-1] if flip else q)
    quads = np.concatenate(quads)
    for _ in range(4):
        g = gradient(shape, p)
        step = (shape(p) / np.maximum((g * g).sum(1), 0.2))[:, None] * g
        size = np.linalg.norm(step, axis=1, keepdims=True)
        p = p - step * np.minimum(1, 0.4 * cell / np.maximum(size, 1e-9))
    a, b, c, d = (p[quads[:, i]] for i in range(4))
    short = (np.linalg.norm(a - c, axis=1) <= np.linalg.norm(b - d, axis=1))[:, None]
    one = np.where(short, quads[:, [0, 1, 2]], quads[:, [0, 1, 3]])
    two = np.where(short, quads[:, [0, 2, 3]], quads[:, [1, 2, 3]])
    triangles = np.concatenate([one, two])
    if keep < 1:
        p, triangles = simplify(p, triangles, keep)
    return p, normals(shape, p, cell), triangles


def openness(shape, p, normals, reach=0.16):
    """How much sky a surface point sees, 0 to 1: cheap ambient occlusion out of the distances."""
    dark = np.zeros(len(p))
    for i, share in enumerate((0.5, 0.3, 0.2)):
        h = reach * (i + 1) / 3
        dark += share * np.clip(1 - shape(p + normals * h) / h, 0, 1)
    return 1 - dark
