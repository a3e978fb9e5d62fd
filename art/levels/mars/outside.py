"""The plain around the base: dunes, table mountains, and what was left lying about."""
import math

import numpy as np

from kit import Shape, mix, outdoors as out

from .dresser import T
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
            piece = out.ground(i * 45, j * 45, i * 45 + 45, j * 45 + 45, 3, height, paint, 0.3)
            piece.patches[0].sewn = True
            level.add(piece)
    far, near = 560, 84
    for x0, y0, x1, y1 in ((-far, near, far, far), (-far, -far, far, -near), (-far, -near, -near, near), (near, -near, far, near)):
        level.add(out.ground(x0, y0, x1, y1, 14, lambda x, y: height(x, y) - 0.5 * (np.maximum(np.abs(x), np.abs(y)) < 92), paint, 0.03), cell="Far")


def flag():
    """Whoever comes first may choose the fruit."""
    s = Shape().cylinder(0.05, 4.6, colour="white", sides=8).ball(0.1, (0, 0, 4.65), "gold", 9, 6)
    n = 9
    x, z = np.linspace(0, 2.0, n), np.array([3.2, 4.5])
    wave = 0.16 * np.sin(x * 3.4) * (x / 2)
    v = np.array([(a, w, h - 0.12 * a) for h in z for a, w in zip(x, wave)])
    f = [(i, i + 1, n + i + 1, n + i) for i in range(n - 1)]
    s.sheet(v, f, "sea", (0, -1, 0)).sheet(v + (0, 0.03, 0), [q[::-1] for q in f], "sea", (0, 1, 0))
    for side in (-1, 1):
        s.add(Shape().ball(0.34, (0, 0, 0), "gold", 14, 8).bend(lambda p: p * (1, 0.25, 1)), (1.0, 0.02 + side * 0.05, 3.75))
    return s.box((0.05, 0.1, 0.2), (1.0, 0.02, 4.05), "cocoa", bevel=0)


def dust_man():
    """Three balls, two stones, one carrot. It will last for a million years."""
    s = Shape().ball(0.75, (0, 0, 0.55), "copper", 14, 9, lumps=0.03).ball(0.52, (0, 0, 1.5), "coral", 13, 8, lumps=0.03).ball(0.36, (0, 0, 2.2), "copper", 12, 8, lumps=0.03)
    for x in (-0.13, 0.13):
        s.ball(0.045, (x, -0.33, 2.3), "ink", 6, 4)
    s.lathe([(0.06, 0), (0, 0.4)], (0, -0.33, 2.18), "pumpkin", 8, rot=(95, 0, 0)).cylinder(0.34, 0.04, (0, 0, 2.5), "ink", 14).cylinder(0.22, 0.36, (0, 0, 2.5), "ink", 14, top=0.24).tube([(0.3 * math.cos(a), 0.3 * math.sin(a), 1.92) for a in np.linspace(0, math.tau, 14)], 0.08, "tomato", 6)
    for x, h in ((-1, 0.5), (1, 0.75)):
        s.tube([(x * 0.45, 0, 1.6), (x * 1.1, -0.1, 1.6 + h)], [0.04, 0.02], "walnut", 5)
    return s


def prints(points, gap=0.55):
    """A long walk of something with six feet."""
    s, p = Shape(), np.asarray(points, float)
    far = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(p, axis=0), axis=1))])
    for k, t in enumerate(np.arange(0, far[-1], gap)):
        x, y = np.interp(t, far, p[:, 0]), np.interp(t, far, p[:, 1])
        for side in (-1, 1):
            q = (x + side * 0.45 * ((k % 2) * 0.3 + 0.8), y + side * 0.3)
            s.polygon([(q[0] + 0.11 * math.cos(a), q[1] + 0.07 * math.sin(a), float(height(*q)) + 0.06) for a in np.linspace(0, math.tau, 7)[:-1]], mix("brick", "walnut", 0.45), light=0.2)
    return s


def wheel_tracks(points):
    s, p = Shape(), np.asarray(points, float)
    d = np.gradient(p, axis=0)
    side = np.column_stack([-d[:, 1], d[:, 0]]) / np.linalg.norm(d, axis=1, keepdims=True)
    for k in (-0.75, 0.75):
        rows = np.concatenate([p + side * (k - 0.14), p + side * (k + 0.14)])
        v = np.column_stack([rows, height(rows[:, 0], rows[:, 1]) + 0.07])
        n = len(p)
        s.sheet(v, [(i, i + 1, n + i + 1, n + i) for i in range(n - 1)], mix("brick", "walnut", 0.35), (0, 0, 1), light=0.3)
    return s


def things(level):
    rng = np.random.default_rng(7)

    def put(x, y, thing, turn=0, scale=1, low=0.0):
        thing.colliders.clear()                              # nobody gets out here
        level.add(thing, (x, y, float(height(x, y)) - low), turn, scale)
    # south, before the hub's window: the welcome
    put(3.4, -16, flag(), 10)
    put(-3.4, -15.5, dust_man(), 170)
    put(0.8, -21, T.sign_post(3), 160)
    put(-9, -24, T.satellite_dish(), 200, 2.2)
    put(8, -27, T.antenna_mast(), 0, 1.5)
    put(-15.5, -12.5, T.clothes_line(4.2, 1), 15)
    put(-20.5, -11, T.dog_house("sea"), 150)
    put(5.6, -13.5, T.garden_gnome(1), 160)
    # north, before the corridor: a front garden, raked every morning
    put(0, 18.2, T.picket_fence([(-7, 0), (-1, 0)]), 0)
    put(0, 18.2, T.picket_fence([(1, 0), (7, 0)]), 0)
    for x in (-7, 7):
        put(x, 18.2, T.picket_fence([(0, 0), (0, 6)]), 0)
    put(-1.7, 17.7, T.post_box("tomato"), 180)
    put(3.5, 21, T.grill(), 150)
    put(-3.8, 21.4, T.parasol_table("sun"), 20)
    put(5.6, 22.6, T.garden_gnome(0), 200)
    put(-5.9, 19.4, T.bird_bath(), 0)
    put(0.3, 24.3, T.scarecrow(), 180)
    put(14.5, 20, T.car("sea", "cream"), 70)
    put(17.7, 21.2, T.traffic_cone(), 0)
    put(-13, 23, T.rover(), -50)
    put(-24, 34, T.ufo("plum"), 30, 1.6, 0.8)
    put(-20, 31, T.roadblock(), 30)
    put(9, 36, T.tent("amber"), 200, 1.4)
    for i in range(6):
        put(-12 + i * 4.3, 30 + 0.6 * (i % 2), T.solar_panel(), 180, 1.5)
    for shape in (wheel_tracks([(70, 52), (48, 44), (30, 36), (14, 27.5), (2, 26.6), (-7, 25), (-12.2, 23.6)]), prints([(-2, -17), (-8, -20), (-12, -30), (-6, -44), (4, -58), (10, -80)]),
                  prints([(-6, 17), (-16, 20), (-22, 28), (-40, 40), (-70, 52)])):
        level.add(shape)
    # west and east of the glass
    put(-53, 16, T.crystals("lilac", 1), 0, 2.4)
    put(-54.5, 13.5, T.crystals("sea", 2), 30, 1.6)
    put(-51, 4, T.alien_plant(2, 3), 0, 2.0)
    put(-50.5, 22, T.alien_eggs(1), 0, 1.8)
    put(-57, 7, T.alien_plant(0, 1), 0, 2.2)
    # stones everywhere, small ones near, large ones far
    for i in range(110):
        a, r = rng.uniform(0, math.tau), rng.uniform(0, 1) ** 0.7
        x, y = math.cos(a) * (55 + 60 * r), 8 + math.sin(a) * (26 + 70 * r)
        if abs(x) < 20 and 14 < y < 34 or abs(x) < 6 and y < 0:
            continue
        put(x, y, T.mars_rock(rng.uniform(0.5, 1.1) * (1 + 2.6 * r), i), rng.uniform(0, 360), 1, 0.1)


def build(level):
    plain(level)
    things(level)
