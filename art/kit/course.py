"""Race tracks: closed lanes side by side, and what lies under them.

    way = course(points)               a smooth closed way through (x, y) or (x, y, z), walked in even steps
    lanes(level, way, spacing=2.2)     marks Lane1, Lane2 and Lane3, from left to right
    road(way, width=7, colour="sand")  a ribbon with edges that reach into the ground
"""
import numpy as np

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
    low = np.array([0, 0, depth])
    for i in range(n):
        j = (i + 1) % n
        if pick is not None and not (pick[i] and pick[j]):
            continue
        (l0, r0), (l1, r1) = ((way[k] - side[k] * width / 2, way[k] + side[k] * width / 2) for k in (i, j))
        s.polygon([l0, r0, r1, l1], colour)
        for a, b, way_out in ((l1, l0, -1), (r0, r1, 1)):
            out = side[i] * way_out * 0.7
            s.polygon([a, b, b + out - low, a + out - low][::-1], edge)
    return s
