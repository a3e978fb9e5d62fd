"""What only films show."""
import math

import numpy as np

from . import outdoors as out, plants, props_street as street, props_yard as yard
from .palette import darker, mix
from .shape import Shape


def earth(r=6.0):
    """Home, from far away: a ball of sea with land, ice and the weather of a Sunday."""
    s = Shape().ball(r, (0, 0, 0), "denim", 32, 20)
    rng = np.random.default_rng(4)

    def patch(at, size, c, lift, lumps=9):
        """A round piece of skin that hugs the ball."""
        at = np.asarray(at, float) / np.linalg.norm(at)
        side = np.cross(at, (0.1, 0.2, 1)); side /= np.linalg.norm(side)
        up = np.cross(at, side)
        ring = [size * (0.75 + 0.45 * rng.random()) for _ in range(lumps * 2)]
        points = [at]
        for share in (0.5, 1.0):
            for k, w in enumerate(ring):
                a = math.tau * k / len(ring)
                points.append(at + (side * math.cos(a) + up * math.sin(a)) * w * share)
        p = np.array([q / np.linalg.norm(q) * (r + lift) for q in points])
        n = len(ring)
        faces = [(0, 1 + k, 1 + (k + 1) % n) for k in range(n)] + [(1 + k, 1 + n + k, 1 + n + (k + 1) % n, 1 + (k + 1) % n) for k in range(n)]
        s.sheet(p, faces, c, at, normals=p / (r + lift))

    for at, size, c in (((0.2, -1, 0.35), 0.5, "grass"), ((-0.7, -0.8, 0.2), 0.34, "meadow"), ((0.5, -0.8, -0.45), 0.42, "leaf"), ((-0.4, -0.8, -0.6), 0.24, "sand"),
                        ((1, 0.2, 0.2), 0.5, "grass"), ((-1, 0.3, -0.2), 0.45, "leaf"), ((0, 1, 0.1), 0.6, "meadow"), ((0, 0, 1), 0.3, "white"), ((0, 0, -1), 0.34, "white")):
        patch(at, size, c, 0.05)
    for k in range(12):
        a, z = k * 2.4, rng.uniform(-0.7, 0.7)
        patch((math.cos(a), math.sin(a), z), rng.uniform(0.12, 0.24), "white", 0.32, 6)
    return s


def home_garden():
    """Somebody's lawn on a Sunday, with a hole in it that wasn't there before. The rocket goes into its middle."""
    s, n = Shape(), 28
    ring = [(math.cos(a), math.sin(a)) for a in np.linspace(0, math.tau, n, endpoint=False)]
    s.lathe([(16, 0), (3.7, 0)], colour="grass", sides=n)
    s.lathe([(3.8, 0), (3.1, 0.28), (2.4, 0.35), (1.5, -0.5), (0, -0.5)], colour="walnut", sides=n, smooth=True)
    for k, (x, y) in enumerate(ring[::2]):
        s.ball(0.2 + 0.09 * (k % 3), (x * (3.0 + 0.3 * (k % 2)), y * (3.0 + 0.3 * (k % 2)), 0.32), ("walnut", "cocoa")[k % 2], 7, 5)
    rng = np.random.default_rng(2)
    for _ in range(60):
        a, d = rng.uniform(0, math.tau), rng.uniform(4.4, 12)
        s.add(plants.lawn_tuft(int(rng.integers(9))), (math.cos(a) * d, math.sin(a) * d, 0))
    # a house that has seen worse
    wall = Shape().box((9, 0.3, 3.4), (0, 0, 0), "butter", bevel=0.02).box((9.3, 0.4, 0.4), (0, 0, 0), "stone", bevel=0.03)
    wall.box((1.2, 0.2, 2.2), (-2.9, -0.12, 0.15), "white", bevel=0.02).box((0.96, 0.2, 2.05), (-2.9, -0.17, 0.15), "tomato", bevel=0.02).ball(0.05, (-2.55, -0.3, 1.15), "gold", 8, 5)
    for x in (-0.2, 2.7):
        wall.box((1.7, 0.2, 1.4), (x, -0.1, 1.15), "white", bevel=0.02).box((1.45, 0.2, 1.15), (x, -0.14, 1.28), "sky", bevel=0)
        wall.box((0.07, 0.22, 1.2), (x, -0.16, 1.26), "white", bevel=0).box((1.5, 0.22, 0.07), (x, -0.16, 1.82), "white", bevel=0).add(plants.window_box(1.5, 3), (x, -0.3, 0.95))
    wall.add(out.gable_roof(-4.7, -0.6, 4.7, 4, 3.4, 2.3, gable=None, solid=False))
    s.add(wall, (0.5, 9.2, 0))
    s.add(out.picket_fence([(-12, 7.5), (-4.4, 7.5)]), (0, 0, 0)).add(out.picket_fence([(5.4, 7.5), (12, 7.5)]))
    for k, (x, y) in enumerate(((-9.5, 10.5), (9.5, 10), (-12, 4), (12.4, 3.5), (-6.4, 12.5), (13, -4), (-13, -4))):
        s.add(out.tree(4.6 + 0.6 * (k % 3), seed=k), (x, y, 0))
    for k in range(10):
        a = math.radians(-60 + k * 32)
        s.add(out.hedge(8.4, 1.2, 2.4, seed=k), (math.sin(a) * 15 - math.cos(a) * 4.2, -math.cos(a) * 15 - math.sin(a) * 4.2, 0), math.degrees(a))
    s.add(yard.deck_chair("sea"), (5.6, 2.5, 0), 35).add(yard.parasol_table("tomato"), (7.6, 3.6, 0)).add(yard.garden_gnome(1), (-4.6, -1.2, 0), 60)
    s.add(yard.garden_gnome(2), (-5.0, -0.4, 0), 85).add(street.post_box("tomato"), (-5.4, 7.1, 0)).add(yard.bird_bath(), (-6.5, 3.4, 0))
    s.add(out.flowers(3.4, 0.7, count=16), (1.3, 8.3, 0)).add(yard.watering_can(), (4.2, -2.6, 0), 30)
    return s
