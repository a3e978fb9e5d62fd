"""Plants for pots, beds and orchards; the big ones (trees, bushes, flower beds) are in `outdoors`.

    pot_plant(kind="monstera", pot="coral", seed=0)   kinds: monstera, cactus, palm, fern, snake, tulips, dead
    hanging_plant(pot="cream")  origin at the ceiling      window_box(w=0.9, seed=0)  hangs      topiary(kind="ball", h=1.5)  ball, cone, apple
    golden_apple_tree(height=3.4, seed=0)      apples(count=5, c="gold", radius=0.7, seed=0)  fallen ones     pumpkin_patch(seed=0)
    vegetable_bed(w=2.4, d=1.0, kind="cabbage", seed=0)   cabbage, carrot, tomato     sunflower(h=1.9, seed=0)     mushrooms(seed=0)
    ivy(w=1.6, h=2.2, seed=0)  hangs, grows up from z = 0       reeds(seed=0)       water_lilies(seed=0)     grass_tuft(seed=0)     hedge(w=2.0, h=1.0)
    stump()     log_pile()     alien_plant(kind=0, seed=0)  three kinds for red deserts     vine(length=2.5, seed=0)  origin at its upper end
"""
import math

import numpy as np

from .palette import darker, mix
from .shape import Shape


def leaf(s, at, length, wide, lift, turn, c="leaf", droop=0.5, material="Leaf"):
    """A bent blade from `at` outwards, seen from both sides: `lift` degrees at its foot, `turn` around z."""
    n, pitch = 3, math.radians(lift)
    mid, up = [np.zeros(2)], []
    for _ in range(n + 1):
        up.append((-math.sin(pitch), 0, math.cos(pitch)))
        mid.append(mid[-1] + np.array([math.cos(pitch), math.sin(pitch)]) * length / n)
        pitch -= droop * 2 / n
    half = wide / 2 * np.array([0.3, 1, 0.8, 0])
    v = np.array([[(m[0], -h, m[1] + h * 0.35), (m[0], 0, m[1]), (m[0], h, m[1] + h * 0.35)] for m, h in zip(mid, half)]).reshape(-1, 3)
    normals = np.repeat(up, 3, 0)
    f = [(r * 3 + i, r * 3 + 3 + i, r * 3 + 4 + i, r * 3 + 1 + i) for r in range(n) for i in range(2)]
    b = Shape().sheet(v, f, c, (0, 0, 1), material, 0.3, normals=normals)
    b.sheet(v - normals * 0.002, [q[::-1] for q in f], darker(c, 0.25), (0, 0, -1), material, 0.3, normals=-normals)
    return s.add(b, at, turn)


def _pot(s, r, h, c):
    s.lathe([(0, 0), (r * 0.68, 0), (r * 0.9, h * 0.8), (r * 1.02, h * 0.8), (r * 1.02, h), (r * 0.86, h), (r * 0.84, h * 0.86), (0, h * 0.88)], colour=c, sides=10,
            colours=[c, c, c, mix(c, "white", 0.2), mix(c, "white", 0.2), c, "walnut", "walnut"])
    return s


def pot_plant(kind="monstera", pot="coral", seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    r, h = {"monstera": (0.19, 0.32), "palm": (0.2, 0.34), "cactus": (0.12, 0.17), "tulips": (0.11, 0.16)}.get(kind, (0.15, 0.24))
    _pot(s, r, h, pot)
    if kind == "cactus":
        s.lathe([(0.05, 0), (0.085, 0.06), (0.08, 0.26), (0.05, 0.33), (0, 0.35)], (0, 0, h - 0.02), "leaf", 9, smooth=True)
        for side, z, k in ((-1, 0.12, 0.13), (1, 0.17, 0.1)):
            s.tube([(0, 0, h + z), (side * 0.13, 0, h + z + 0.01), (side * 0.14, 0, h + z + k)], [0.035, 0.035, 0.03], "leaf", 7).ball(0.031, (side * 0.14, 0, h + z + k), "leaf", 7, 4)
        s.ball(0.035, (0.01, 0, h + 0.35), "rose", 6, 4, lumps=0.3)
    elif kind == "tulips":
        for i in range(6):
            a, k = i * 1.05, 0.05 * (i > 0)
            top = (math.cos(a) * k * 1.7, math.sin(a) * k * 1.7, h + rng.uniform(0.17, 0.27))
            s.tube([(math.cos(a) * k, math.sin(a) * k, h - 0.02), top], 0.007, "leaf", 4, material="Leaf")
            s.lathe([(0.008, -0.03), (0.034, 0), (0.03, 0.05), (0.012, 0.035)], top, ("tomato", "sun", "rose")[i % 3], 6, material="Leaf")
            leaf(s, (math.cos(a) * k, math.sin(a) * k, h - 0.02), 0.2, 0.035, 70, i * 61, "leaf")
    elif kind == "snake":
        for i in range(9):
            a = i * 2.4
            leaf(s, (math.cos(a) * 0.05, math.sin(a) * 0.05, h - 0.03), rng.uniform(0.4, 0.62), 0.07, rng.uniform(76, 86), i * 137, mix("pine", "apple", 0.3 * (i % 3)), 0.08)
    elif kind == "dead":
        for i in range(5):
            leaf(s, (0, 0, h + 0.12), 0.3, 0.05, 25, i * 73, "driftwood", 1.8)
        s.tube([(0, 0, h - 0.03), (0.03, 0, h + 0.15)], 0.014, "cocoa", 5)
    elif kind == "palm":
        s.tube([(0, 0, h - 0.03), (0.03, 0.01, h + 0.3), (0, 0, h + 0.62)], [0.045, 0.035, 0.03], "oak", 7)
        for i in range(11):
            leaf(s, (0, 0, h + 0.6), rng.uniform(0.55, 0.75), 0.12, rng.uniform(25, 65), i * 137.5, mix("leaf", "meadow", rng.uniform(0, 0.5)), 0.85)
    else:
        count, wide = (13, 0.24) if kind == "monstera" else (20, 0.07)
        for i in range(count):
            lift, reach = rng.uniform(38, 80), rng.uniform(0.3, 0.55)
            if kind == "monstera":
                a, b = math.radians(i * 137.5), math.radians(lift)
                top = np.array([math.cos(a) * math.cos(b), math.sin(a) * math.cos(b), math.sin(b)]) * reach + (0, 0, h)
                s.tube([(0, 0, h - 0.03), top], 0.009, "leaf", 4, material="Leaf")
                leaf(s, top, 0.3, wide, 8, i * 137.5, mix("leaf", "pine", rng.uniform(0, 0.6)), 0.5)
            else:
                leaf(s, (0, 0, h - 0.03), reach, wide, lift, i * 137.5, mix("leaf", "apple", rng.uniform(0, 0.6)), 1.0)
    return s.collide((r * 1.8, r * 1.8, h + 0.3))


def hanging_plant(pot="cream"):
    s, z = Shape(), -0.85
    _pot(Shape(), 0.1, 0.1, pot)
    s.add(_pot(Shape(), 0.16, 0.16, pot), (0, 0, z))
    for i in range(3):
        a = i * math.tau / 3
        s.tube([(math.cos(a) * 0.15, math.sin(a) * 0.15, z + 0.15), (0, 0, -0.25)], 0.005, "honey", 3)
    s.tube([(0, 0, -0.25), (0, 0, 0)], 0.006, "honey", 3)
    for i in range(16):
        leaf(s, (0, 0, z + 0.13), 0.38 + 0.1 * (i % 3), 0.07, 40, i * 137.5, mix("leaf", "apple", 0.2 * (i % 4)), 1.9)
    return s


def window_box(w=0.9, seed=0):
    s, rng = Shape().box((w, 0.22, 0.19), (0, -0.12, 0), "teal", bevel=0.02, taper=1.06), np.random.default_rng(seed)
    for i in range(int(w / 0.1)):
        x = -w / 2 + 0.07 + i * 0.1
        s.ball(0.07, (x, -0.12, 0.21), "leaf", 6, 4, lumps=0.25, seed=i, material="Leaf", light=0.3)
        s.ball(0.045, (x + 0.02, -0.16 + 0.05 * (i % 2), 0.28 + rng.uniform(0, 0.06)), ("tomato", "rose", "sun", "white")[i % 4], 6, 4, squash=0.7, material="Leaf", light=0.3)
    return s


def topiary(kind="ball", h=1.5):
    s = _pot(Shape(), 0.26, 0.34, "stone").cylinder(0.035, h - 0.6, (0, 0, 0.3), "cocoa", 6, without="du")
    if kind == "cone":
        s.lathe([(0.1, 0), (0.34, 0.06), (0.05, 1.05), (0, 1.08)], (0, 0, 0.38), "leaf", 11, material="Leaf")
    else:
        r = 0.36
        s.ball(r, (0, 0, h - r), "leaf", 13, 9, lumps=0.05, material="Leaf", low="pine")
        if kind == "apple":
            leaf(s, (0, 0, h - 0.02), 0.22, 0.12, 50, 30, "apple").tube([(0, 0, h - 0.05), (0.03, 0, h + 0.1)], 0.018, "cocoa", 5)
    return s.collide((0.5, 0.5, h))


def hanging_apple(s, at, r=0.08, c="gold", turn=0.0):
    """An apple with a dimple, stem and leaf, around `at`."""
    s.ball(r, (0, 0, 0), c, 10, 7, light=0.3, material="Gold" if c == "gold" else "Gloss")
    p = s.patches[-1]
    x, y, z = p.verts.T / r
    away = np.hypot(x, y)
    p.verts[:, :2] *= (1 + 0.1 * z)[:, None]
    p.verts[:, 2] = r * (0.92 * z - 0.4 * np.exp(-(away / 0.3) ** 2) * (z > 0))
    p.colours = p.colours * (1 - 0.6 * np.exp(-(away / 0.3) ** 2) * (z > 0))[:, None]
    p.verts = p.verts + np.asarray(at, float)
    at = np.asarray(at, float) + (0, 0, r * 0.5)
    s.tube([at, at + (0.05 * r, 0, 0.8 * r)], r * 0.07, "cocoa", 4, light=0.2)
    return leaf(s, at + (0, 0, 0.4 * r), r * 0.9, r * 0.5, 25, turn, "leaf", 0.7, "Paint")


def apples(count=5, c="gold", radius=0.7, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for _ in range(count):
        a, r = rng.uniform(0, math.tau), radius * math.sqrt(rng.random())
        hanging_apple(s, (math.cos(a) * r, math.sin(a) * r, 0.065), 0.07, c, math.degrees(a))
    return s


def golden_apple_tree(height=3.4, seed=0):
    """The neighbour's pride: a small gnarled tree that glitters."""
    from .outdoors import tree
    s, rng = tree(height, "moss", "cocoa", seed, None, 1.1), np.random.default_rng(seed + 5)
    crowns = [(p.verts.mean(0), np.ptp(p.verts, 0).max() / 2, p.verts) for p in s.patches if p.material == "Leaf"]
    hung = []
    for _ in range(400):
        i = rng.integers(len(crowns))
        at = crowns[i][2][rng.integers(len(crowns[i][2]))]
        buried = any(np.linalg.norm(at - c) < r * 0.95 for j, (c, r, _) in enumerate(crowns) if j != i)
        if len(hung) < 16 and not buried and at[2] < height * 0.85 and all(np.linalg.norm(at - h) > 0.35 for h in hung):
            hung.append(at)
            hanging_apple(s, at - (0, 0, 0.05), 0.1, "gold", len(hung) * 80)
    return s


def vegetable_bed(w=2.4, d=1.0, kind="cabbage", seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    s.box((w, d, 0.14), colour="walnut", bevel=0.04, without="d")
    for y in (-1, 1):
        s.box((w + 0.1, 0.06, 0.17), (0, y * d / 2, 0), "driftwood", bevel=0.01, without="d")
    for x in (-1, 1):
        s.box((0.06, d, 0.17), (x * w / 2, 0, 0), "driftwood", bevel=0.01, without="d")
    step = {"cabbage": 0.42, "tomato": 0.55}.get(kind, 0.28)
    for i in range(int((w - 0.2) / step)):
        for y in (-d / 4, d / 4):
            x = -w / 2 + 0.1 + (i + 0.5) * step + rng.uniform(-0.03, 0.03)
            if kind == "cabbage":
                s.ball(0.11, (x, y, 0.23), "mint", 8, 5, lumps=0.1, seed=i, material="Leaf")
                for k in range(4):
                    leaf(s, (x, y, 0.14), 0.25, 0.22, 48, k * 90 + i * 20, "leaf", 0.2)
            elif kind == "carrot":
                s.lathe([(0.03, -0.03), (0.035, 0.03), (0.01, 0.045)], (x, y, 0.14), "pumpkin", 6)
                for k in range(3):
                    leaf(s, (x, y, 0.17), 0.22, 0.05, 68, k * 120 + i * 30, "grass", 0.6)
            else:
                s.cylinder(0.014, 0.95, (x, y, 0.1), "honey", 4, without="d").ball(0.14, (x, y, 0.45), "leaf", 6, 4, squash=1.7, lumps=0.25, seed=i, material="Leaf")
                for k in range(4):
                    s.ball(0.045, (x + 0.13 * math.cos(k * 1.9), y + 0.13 * math.sin(k * 1.9), 0.3 + k * 0.12), "tomato", 6, 4, light=0.2)
    return s.collide((w, d, 0.16))


def pumpkin(s, at, r, seed=0, c="pumpkin", fine=1):
    p = Shape().ball(r, (0, 0, r * 0.72), c, 16 * fine, 5 + 2 * fine, squash=0.75)
    p.bend(lambda v: np.column_stack([v[:, :2] * (1 + 0.07 * np.cos(8 * np.arctan2(v[:, 1], v[:, 0])))[:, None], v[:, 2]]))
    return s.add(p.tube([(0, 0, r * 1.38), (r * 0.12, 0, r * 1.7)], [r * 0.13, r * 0.08], "moss", 5), at, seed * 40)


def pumpkin_patch(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    s.tube([(-0.7, 0.1, 0.03), (-0.2, -0.1, 0.03), (0.25, 0.15, 0.03), (0.75, -0.05, 0.03)], 0.022, "leaf", 5, material="Leaf")
    for i, (x, y, r) in enumerate(((-0.5, 0.25, 0.26), (0.15, -0.25, 0.2), (0.6, 0.28, 0.3))):
        pumpkin(s, (x, y, 0), r, i)
    for i in range(9):
        leaf(s, (-0.7 + i * 0.17, 0.1 * (-1) ** i, 0.03), 0.28, 0.22, 35, rng.uniform(0, 360), "leaf", 0.4)
    return s.collide((0.5, 0.5, 0.36), (-0.5, 0.25, 0.18)).collide((0.55, 0.55, 0.42), (0.6, 0.28, 0.2))


def sunflower(h=1.9, seed=0):
    s = Shape().tube([(0, 0, 0), (0.04, 0, h * 0.5), (0, -0.04, h)], 0.022, "leaf", 5, material="Leaf")
    for i in range(4):
        leaf(s, (0.02, 0, h * (0.25 + 0.14 * i)), 0.34, 0.19, 35, i * 155 + seed * 40, "leaf", 0.7)
    head = Shape().cylinder(0.1, 0.05, colour="cocoa", sides=10, bevel=0.02, material="Leaf")
    for i in range(14):
        leaf(head, (math.cos(i * 0.449) * 0.08, math.sin(i * 0.449) * 0.08, 0.02), 0.15, 0.06, 12, math.degrees(i * 0.449), ("sun", "amber")[i % 2], 0.2)
    return s.add(head, (0, -0.05, h), (72, 0, seed * 25 % 50 - 25))


def mushrooms(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(4):
        x, y, k = rng.uniform(-0.16, 0.16), rng.uniform(-0.16, 0.16), rng.uniform(0.5, 1.1)
        s.cylinder(0.03 * k, 0.12 * k, (x, y, 0), "cream", 6, top=0.02 * k, without="du")
        s.lathe([(0.02 * k, 0.1 * k), (0.085 * k, 0.1 * k), (0.07 * k, 0.15 * k), (0, 0.18 * k)], (x, y, 0), "tomato", 9, smooth=False)
        for j in range(4):
            s.ball(0.012 * k, (x + math.cos(j * 1.6) * 0.05 * k, y + math.sin(j * 1.6) * 0.05 * k, 0.16 * k), "white", 4, 3, light=0.1)
    return s


def ivy(w=1.6, h=2.2, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(4):
        x = (i - 1.5) * w / 4
        pts = [(x + 0.12 * math.sin(k * 1.7 + i), -0.02, k * h * (0.6 + 0.4 * rng.random()) / 4) for k in range(5)]
        s.tube(pts, 0.012, "cocoa", 4)
        for k in range(16):
            p = np.array(pts[k // 4]) * (1 - k % 4 / 4) + np.array(pts[k // 4 + 1]) * (k % 4 / 4)
            leaf(s, p + (rng.uniform(-0.1, 0.1), -0.03, 0), 0.15, 0.13, rng.uniform(-10, 30), rng.uniform(-150, -30), mix("leaf", "pine", rng.uniform(0, 0.7)), 0.9)
    return s


def reeds(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(12):
        x, y = rng.uniform(-0.3, 0.3), rng.uniform(-0.2, 0.2)
        leaf(s, (x, y, -0.1), rng.uniform(0.7, 1.2), 0.04, 82, rng.uniform(0, 360), mix("grass", "moss", rng.random()), 0.35)
        if i % 3 == 0:
            s.cylinder(0.009, 1.2, (x, y, -0.1), "moss", 4, without="du", material="Leaf").cylinder(0.028, 0.2, (x, y, 0.98), "cocoa", 6, bevel=0.012, material="Leaf")
    return s


def water_lilies(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(6):
        x, y, r = rng.uniform(-0.7, 0.7), rng.uniform(-0.6, 0.6), rng.uniform(0.14, 0.24)
        s.add(Shape().polygon([(0, 0, 0.01)] + [(math.cos(a) * r, math.sin(a) * r, 0.01) for a in np.linspace(0.25, 6.03, 12)], mix("leaf", "meadow", rng.random())), (x, y, 0.003 * i), i * 77)
        if i % 3 == 0:
            for k in range(8):
                leaf(s, (x, y, 0.02), 0.13, 0.05, 50 - 20 * (k % 2), k * 45, ("rose", "white")[k % 2], -0.3)
            s.ball(0.025, (x, y, 0.05), "sun", 5, 3)
    return s


def grass_tuft(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(9):
        leaf(s, (rng.uniform(-0.06, 0.06), rng.uniform(-0.06, 0.06), -0.01), rng.uniform(0.16, 0.3), 0.03, rng.uniform(60, 85), i * 137, mix("grass", "meadow", rng.random()), 0.5)
    return s


def lawn_tuft(seed=0):
    """A few blades, lit like the lawn they grow from; some carry a flower."""
    s, rng = Shape(), np.random.default_rng(seed)
    v, f, c = [(-0.07, -0.07, 0.02), (0.07, -0.07, 0.02), (0.07, 0.07, 0.02), (-0.07, 0.07, 0.02)], [(0, 1, 2, 3)], [mix("grass", "meadow", 0.5)] * 4
    for i in range(5):
        a, h, w = i * 2.4 + rng.uniform(0, 1), rng.uniform(0.1, 0.24), 0.022
        side, lean = np.array([math.cos(a), math.sin(a), 0]), np.array([-math.sin(a), math.cos(a), 0])
        foot, tip = lean * rng.uniform(0.01, 0.07), lean * h * 0.5 + (0, 0, h)
        for k in (-1, 1):
            v += [foot - side * w, foot + side * w + lean * 0.012 * k, tip][::k]
            f.append((len(v) - 3, len(v) - 2, len(v) - 1))
            c += [mix("grass", "pine", 0.25), mix("grass", "pine", 0.25), mix("meadow", "butter", 0.12)][::k]
    if seed % 4 == 0:
        petal, heart = (("white", "sun"), ("butter", "pumpkin"), ("rose", "butter"))[seed // 4 % 3]
        for a in np.arange(6) * math.tau / 6:
            out, side = np.array([math.cos(a), math.sin(a), 0]), np.array([-math.sin(a), math.cos(a), 0])
            f.append(tuple(len(v) + k for k in range(4)))
            v += [(0, 0, 0.215), out * 0.035 - side * 0.016 + (0, 0, 0.225), out * 0.058 + (0, 0, 0.218), out * 0.035 + side * 0.016 + (0, 0, 0.225)]
            c += [mix(petal, "coral", 0.25)] + [mix(petal, "white", 0.2)] * 3
        for k in (-1, 1):                                  # its stem, from both sides
            f.append(tuple(len(v) + j for j in range(3)))
            v += [(-0.008, -0.008, 0.0), (0.008, 0.008, 0.0), (0, 0, 0.218)][::k]
            c += [mix("grass", "pine", 0.25)] * 3
        f.append(tuple(len(v) + k for k in range(4)))
        v += [(0.016 * x, 0.016 * y, 0.228) for x, y in ((1, 0), (0, 1), (-1, 0), (0, -1))]
        c += [mix(heart, heart, 0)] * 4
    s.sheet(v, f, normal=(0, 0, 1), colours=c, light=0.2, material="Leaf")
    p = s.patches[0]                                       # the turf at its foot catches the light for all of it
    p.uvs[0], p.uvs[1:], p.sizes[0] = [(0, 0), (1, 0), (1, 1), (0, 1)], 0.5, 0.14
    return s


def hedge(w=2.0, h=1.0):
    s = Shape().box((w, 0.55, h), colour="leaf", bevel=0.1, material="Leaf", without="d")
    for i in range(int(w * 3)):
        s.ball(0.2, (-w / 2 + 0.2 + i * (w - 0.4) / max(1, int(w * 3) - 1), 0.12 * (-1) ** i, h - 0.08), mix("leaf", "meadow", 0.2 * (i % 3)), 7, 5, lumps=0.2, seed=i, material="Leaf")
    return s.collide((w, 0.55, h))


def stump():
    s = Shape().lathe([(0.4, 0), (0.29, 0.1), (0.26, 0.38)], colour="cocoa", sides=10).lathe([(0.26, 0.38), (0.17, 0.385), (0.09, 0.39), (0, 0.39)], colour="honey", sides=10, colours=["oak", "honey", "oak", "honey"])
    for i in range(4):
        a = i * 1.6 + 0.3
        s.tube([(math.cos(a) * 0.22, math.sin(a) * 0.22, 0.12), (math.cos(a) * 0.5, math.sin(a) * 0.5, 0.0)], [0.1, 0.03], "cocoa", 6)
    return s.collide((0.5, 0.5, 0.39))


def log_pile():
    s, rng = Shape(), np.random.default_rng(1)
    for row, n in enumerate((5, 4, 3)):
        for i in range(n):
            r = rng.uniform(0.095, 0.115)
            x, z = (i - (n - 1) / 2) * 0.23, 0.11 + row * 0.19
            s.lathe([(0, 0), (r * 0.6, 0), (r, 0), (r, 0.8), (0, 0.8)], (x, 0.4 + rng.uniform(-0.04, 0.04), z), "cocoa", 7, rot=(90, 0, 0), colours=["honey", "honey", "cocoa", "cocoa", "honey"])
    return s.collide((1.15, 0.8, 0.6))


def vine(length=2.5, seed=0):
    s, rng, n = Shape(), np.random.default_rng(seed), 7
    pts = [(0.08 * math.sin(i * 1.3 + seed), 0.08 * math.cos(i * 1.7), -i * length / (n - 1)) for i in range(n)]
    s.tube(pts, [0.04] * (n - 1) + [0.012], "plum", 6, material="Leaf")
    for i in range(14):
        p = np.array(pts[i // 3 + 1 if i // 3 + 1 < n else n - 1]) + rng.uniform(-0.02, 0.02, 3)
        leaf(s, p, 0.26, 0.1, 20, i * 137, ("sea", "teal", "lilac")[i % 3], 1.1)
    return s


def alien_plant(kind=0, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    if kind == 0:                                            # lantern stalks
        for i in range(4):
            a, h = i * 1.7, rng.uniform(0.7, 1.4)
            c, d = math.cos(a), math.sin(a)
            s.tube([(c * 0.08, d * 0.08, 0), (c * 0.13, d * 0.13, h * 0.7), (c * 0.32, d * 0.32, h), (c * 0.42, d * 0.42, h * 0.86)], [0.05, 0.035, 0.025, 0.015], "plum", 6, material="Leaf")
            s.ball(0.1, (c * 0.43, d * 0.43, h * 0.8), "screen", 8, 6, squash=1.2, material="Glow").lathe([(0.06, 0.06), (0.11, -0.01)], (c * 0.43, d * 0.43, h * 0.84), "plum", 8)
    elif kind == 1:                                          # a mouth on a bulb
        s.lathe([(0.12, 0), (0.3, 0.15), (0.34, 0.4), (0.2, 0.65), (0.13, 0.78), (0.1, 0.6), (0, 0.5)], colour="mauve", sides=12, smooth=True, material="Leaf")
        for i in range(7):
            leaf(s, (0.13 * math.cos(i * 0.9), 0.13 * math.sin(i * 0.9), 0.76), 0.3, 0.13, 70, math.degrees(i * 0.9), ("coral", "rose")[i % 2], 1.3)
            s.ball(0.045, (0.32 * math.cos(i * 0.9 + 0.4), 0.32 * math.sin(i * 0.9 + 0.4), 0.3 + 0.06 * (i % 2)), "butter", 6, 4)
    else:                                                    # a fan of coral
        for i in range(7):
            a = (i - 3) * 0.32
            s.tube([(0, 0, 0), (math.sin(a) * 0.3, 0.05 * (-1) ** i, math.cos(a) * 0.45), (math.sin(a) * 0.75, 0, math.cos(a) * 0.95)], [0.07, 0.05, 0.035], mix("sea", "lilac", i / 6), 6, material="Leaf")
            s.ball(0.07, (math.sin(a) * 0.75, 0, math.cos(a) * 0.95), "sun", 7, 5, material="Leaf")
    return s.collide((0.4, 0.4, 0.9))
