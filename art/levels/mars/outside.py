"""The plain around the base: dunes, table mountains, and what was left lying about."""
import numpy as np

from kit import mix, outdoors as out
from kit.palette import colour

from .plan import GROUND


def smooth(a, b, x):
    t = np.clip((x - a) / (b - a), 0, 1)
    return t * t * (3 - 2 * t)


def height(x, y):
    x, y = np.asarray(x, float), np.asarray(y, float)
    far = np.hypot(np.maximum(np.abs(x) - 50, 0), np.maximum(np.abs(y - 8) - 22, 0))
    dunes = (1.3 * np.sin(x * 0.055 + np.sin(y * 0.04)) * np.sin(y * 0.07 + 1.2) + 0.35 * np.sin(x * 0.21 + y * 0.13)) * smooth(4, 40, far)
    lump = np.sin(x * 0.011 + 1.7) + np.sin(y * 0.013 - x * 0.006 + 0.4) + 0.5 * np.sin(x * 0.027 - y * 0.021)
    mesa = 34 * smooth(0.55, 0.8, lump) + 22 * smooth(1.25, 1.4, lump)
    open_ = 0.28 + 0.72 * smooth(-0.5, 0.3, (y - 8) / (far + 30))        # a free view to the south, where the moons are
    return GROUND + dunes + mesa * open_ * smooth(70, 150, far) + 0.02 * far * smooth(60, 300, far)


def paint(x, y):
    z = height(x, y) - GROUND
    e = 1.0
    steep = np.hypot(height(x + e, y) - height(x - e, y), height(x, y + e) - height(x, y - e)) / (2 * e)
    sand, rock, pale = (np.array(c) for c in (mix("copper", "coral", 0.35), mix("brick", "walnut", 0.35), mix("coral", "sand", 0.5)))
    bands = (0.5 + 0.5 * np.sin(z * 0.9))[:, None]
    s = smooth(0.25, 0.7, steep)[:, None]
    c = sand * (0.92 + 0.1 * np.sin(x * 0.3 + y * 0.17))[:, None] * (1 - s) + (rock * (1 - bands * 0.5) + pale * bands * 0.5) * s
    return c


def plain(level):
    for i in range(-2, 2):
        for j in range(-2, 2):
            level.add(out.ground(i * 45, j * 45, i * 45 + 45, j * 45 + 45, 3, height, paint, 0.14))
    far, near = 560, 84
    for x0, y0, x1, y1 in ((-far, near, far, far), (-far, -far, far, -near), (-far, -near, -near, near), (near, -near, far, near)):
        level.add(out.ground(x0, y0, x1, y1, 14, lambda x, y: height(x, y) - 0.5 * (np.maximum(np.abs(x), np.abs(y)) < 92), paint, 0.03), cell="Far")


def build(level):
    plain(level)
