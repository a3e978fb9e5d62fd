"""Race tracks: closed lanes side by side, and what lies under them.

    way = course(points)               a smooth closed way through (x, y) or (x, y, z), walked in even steps
    lanes(level, way, spacing=2.2)     marks Lane1, Lane2 and Lane3, from left to right
    road(way, width=7, colour="sand")  a ribbon with edges that reach into the ground, and furrows across that tell how fast one is
"""
import numpy as np

from .palette import mix
from .shape import Shape

STEP = 2.0


def course(points, step=STEP):
    p = np.array([(*q, 0.0)[:3] for q in points], float)
    n, t = len(p), np.linspace(0, 1, 24, endpoint=False)[:, None]
    a, b, c, d = (np.roll(p, k, 0) for k in (1, 0, -1, -2))
    fine = np.concatenate([0.5 * (2 * b[i] + (c[i] - a[i]) * t + (2 * a[i] - 5 * b[i] + 4 * c[i] - d[i]) * t ** 2 + (3 * (b[i] - c[i]) + d[i] - a[i]) * t ** 3) for i in range(n)])
    fine = np.concatenate([fine, fine[:1]])
    along = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(fine, axis=0), axis=1))])
    places = np.linspace(0, along[-1], round(along[-1] / step), endpoint=False)
    return np.stack([np.interp(places, along, fine[:, k]) for k in range(3)], 1)


def smooth(values, reach):
    """Evens out numbers along a closed way, over so many steps to each side."""
    w = np.hanning(2 * reach + 3)[1:-1]
    return sum(k * np.roll(values, i - reach, 0) for i, k in enumerate(w / w.sum()))


def right(way):
    """The level direction to the right of each point."""
    ahead = np.roll(way, -1, 0) - np.roll(way, 1, 0)
    side = np.stack([ahead[:, 1], -ahead[:, 0], np.zeros(len(way))], 1)
    return side / np.linalg.norm(side, axis=1, keepdims=True)


def lanes(level, way, spacing=2.2, count=3):
    for i in range(count):
        lane = way + right(way) * spacing * (i - (count - 1) / 2)
        # the game's axes: x, up, and south
        level.marker(f"Lane{i + 1}", lane[0], points=" ".join(f"{x:.2f} {z:.2f} {-y:.2f}" for x, y, z in lane))


def road(way, width=7.0, colour="sand", edge="cocoa", pick=None, depth=0.8):
    """Only the pieces from one picked point to the next are made."""
    s, side, n = Shape(), right(way), len(way)
    furrow = mix(colour, edge, 0.22)
    low = np.array([0, 0, depth])
    for i in range(n):
        j = (i + 1) % n
        if pick is not None and not (pick[i] and pick[j]):
            continue
        (l0, r0), (l1, r1) = ((way[k] - side[k] * width / 2, way[k] + side[k] * width / 2) for k in (i, j))
        s.polygon([l0, r0, r1, l1], furrow if i % 3 == 0 else colour)
        for a, b, way_out in ((l1, l0, -1), (r0, r1, 1)):
            out = side[i] * way_out * 0.7
            s.polygon([a, b, b + out - low, a + out - low][::-1], edge)
    return s


def _frame(way, i):
    """Where a point is, and how far a thing there is turned to look along the way."""
    ahead = way[(i + 1) % len(way)] - way[i - 1]
    return way[i], float(np.degrees(np.arctan2(ahead[0], -ahead[1])))


def kerbs(way, width, step=1.9, height=0.3, pick=None):
    """Red and white blocks along both edges."""
    s, side = Shape(), right(way)
    for i in range(len(way)):
        if pick is None or pick[i]:
            at, turn = _frame(way, i)
            for k in (-1, 1):
                s.box((0.28, step * 0.94, height + 0.3), at + side[i] * k * width / 2 - np.array([0, 0, 0.3]), ("tomato", "cream")[i % 2], bevel=0.05, rot=(0, 0, turn), without="d")
    return s


def posts(way, width, pick, every=3):
    """Along both edges, to rush by."""
    s, side = Shape(), right(way)
    for i in np.nonzero(pick)[0]:
        if i % every == 0:
            at, turn = _frame(way, i)
            for k in (-1, 1):
                for low, high, c in ((-0.5, 0.62, "cream"), (0.62, 0.86, "tomato")):
                    s.box((0.15, 0.15, high - low), at + side[i] * k * width / 2 + np.array([0, 0, low]), c, bevel=0, rot=(0, 0, turn), without="d")
    return s


def buoys(way, widths, pick, every=4):
    """Floating along both edges of a canal, red on one side and green on the other."""
    s, side = Shape(), right(way)
    for i in np.nonzero(pick)[0]:
        if i % every == 0:
            for k, c in ((-1, "tomato"), (1, "leaf")):
                at = way[i] + side[i] * k * (widths[i] / 2 - 0.55)
                s.lathe([(0, -0.3), (0.27, -0.22), (0.33, 0), (0.24, 0.26), (0.1, 0.62)], at, c, sides=8, smooth=True)
                s.lathe([(0.1, 0.62), (0.13, 0.7), (0.09, 0.8), (0, 0.84)], at, "cream", sides=6, smooth=True)
    return s


def arch(width=8.0, height=4.6, c="tomato"):
    """A chequered gate to start and finish under, across x."""
    s = Shape()
    for x in (-1, 1):
        s.box((0.34, 0.34, height), (x * width / 2, 0, 0), "cream", bevel=0.05)
        for k in range(4):
            s.box((0.37, 0.37, height / 9), (x * width / 2, 0, height * (2 * k + 1) / 9), c, bevel=0.04)
        s.ball(0.3, (x * width / 2, 0, height + 0.25), "sun", 10, 7)
    for i in range(round(width / 0.5)):
        for k in range(3):
            s.box((0.5, 0.12, 0.42), (-width / 2 + 0.25 + i * 0.5, 0, height - 1.26 + k * 0.42), ("ink", "white")[(i + k) % 2], bevel=0)
    return s


def chevron():
    """Tells in time that the way turns right."""
    s = Shape().box((1.5, 0.08, 0.8), (0, 0, 0.55), "sun", bevel=0.03)
    for x in (-0.35, 0.15):
        for k in (1, -1):
            s.prism([(x, 0.95), (x + 0.2, 0.95), (x, 0.95 + k * 0.3), (x - 0.2, 0.95 + k * 0.3)][::k], 0.05, (0, -0.06, 0), "ink")
    for x in (-0.5, 0.5):
        s.box((0.08, 0.08, 0.6), (x, 0, 0), "iron", bevel=0)
    return s


def set_beside(s, thing, way, i, off, turn=0):
    """Adds a thing so many metres to the right of a point, looking back at whoever comes."""
    at, ahead = _frame(way, i % len(way))
    s.add(thing, at + right(way)[i % len(way)] * off, (0, 0, ahead + 180 + turn))
    return s
