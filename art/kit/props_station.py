"""Stations on red planets: capsules, energy, dishes, rocks. Floor at z = 0, front to -y; `props_lab` passes everything on.

    sleep_capsule(name=None, c="white", guest=False)  part <name>Lid, hinge at the head end   alien_chest(name=None)  part <name>Lid   shop_terminal(name=None)
    energy_pillar(name=None, c="screen")   holo_table(name=None)   robot_arm()   satellite_dish()   antenna_mast()   solar_panel()   planter(w=1.6, seed=0)
    crystals(c="lilac", seed=0)   mars_rock(size=1.0, seed=0)   alien_eggs(seed=0)   fuel_cell_rack()   dome_lamp(name=None)  origin at the ceiling
    crate_stack(seed=0)   steel_crate(c="sea", size=0.9)   alien_plant and vine are in `plants`
"""
import math

import numpy as np

from .palette import mix
from .plants import leaf
from .props_items import battery, energy_cell
from .shape import Shape


def light(s, name, at, reach, strength, tint):
    return s.marker(name + "Light", at, lamp="point", color=tint, range=reach, intensity=strength, when="always") if name else s


def screen(s, at, w, h, seed=0, c="screen", deep=0.012, rot=0):
    """A glowing picture: wave, bars, map or text by seed. `at` is the middle of its bottom edge on the surface."""
    rng, p, y = np.random.default_rng(seed), Shape(), -deep
    p.box((w, deep, h), (0, -deep / 2, 0), "navy", bevel=0, without="b")
    kind = seed % 4
    if kind == 0:
        x = np.linspace(-w * 0.44, w * 0.44, 12)
        p.tube([(a, y - 0.003, h * (0.5 + 0.28 * math.sin(i * 1.3 + seed))) for i, a in enumerate(x)], min(w, h) * 0.018, c, 4, material="Glow")
    elif kind == 1:
        for i in range(7):
            p.box((w * 0.08, 0.004, h * rng.uniform(0.15, 0.75)), (-w * 0.36 + i * w * 0.12, y - 0.002, h * 0.1), (c, "sun", "coral")[i % 3], bevel=0, without="b", material="Glow")
    elif kind == 2:
        for r in (0.38, 0.24, 0.1):
            a = np.linspace(0, math.tau, 15)
            p.tube([(r * h * math.cos(t), y - 0.003, h / 2 + r * h * math.sin(t)) for t in a], h * 0.012, c, 4, material="Glow")
        p.box((h * 0.02, 0.004, h * 0.38), (0, y - 0.002, h / 2), "ok", bevel=0, rot=(0, 40, 0), without="b", material="Glow").cylinder(h * 0.035, 0.005, (h * 0.15, y, h * 0.68), "alarm", 7, rot=(90, 0, 0), material="Glow")
    else:
        for i in range(6):
            p.box((w * rng.uniform(0.3, 0.8), 0.004, h * 0.055), (0, y - 0.002, h * (0.82 - i * 0.13)), (c, "ok")[i % 2], bevel=0, without="b", material="Glow")
    return s.add(p, at, rot)


def steel_crate(c="sea", size=0.9):
    s, k = Shape().box((size, size, size * 0.8), colour=c, bevel=0.04), size
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((k * 0.16, k * 0.16, k * 0.84), (x * k * 0.45, y * k * 0.45, -0.005), "iron", bevel=0.03)
    s.box((k * 0.5, 0.03, k * 0.3), (0, -k / 2, k * 0.25), mix(c, "white", 0.3), bevel=0.01)
    for i in range(3):
        s.prism([(-k * 0.2 + i * k * 0.13, 0), (-k * 0.14 + i * k * 0.13, 0), (-k * 0.08 + i * k * 0.13, k * 0.07), (-k * 0.14 + i * k * 0.13, k * 0.07)], 0.01, (0, -k / 2 - 0.02, k * 0.28), "sun")
    return s.collide((size, size, size * 0.82))


def sleep_capsule(name=None, c="white", guest=False):
    """Lies along y, head at +y; the lid turns up around the head end."""
    s = Shape().box((1.1, 2.4, 0.35), colour="slate", bevel=0.06).box((1.2, 2.5, 0.22), (0, 0, 0.3), c, bevel=0.08).box((0.84, 2.05, 0.14), (0, 0, 0.45), "teal", bevel=0.05).box((0.6, 0.36, 0.12), (0, 0.76, 0.56), "cream", bevel=0.05)
    for x in (-1, 1):
        s.box((0.14, 2.4, 0.28), (x * 0.53, 0, 0.45), c, bevel=0.05).box((0.03, 1.7, 0.05), (x * 0.605, 0, 0.4), "screen", bevel=0, material="Glow")
    s.box((1.1, 0.24, 0.55), (0, 1.16, 0.35), c, bevel=0.08).box((0.5, 0.06, 0.16), (0, -1.24, 0.4), "ink", bevel=0.015).box((0.4, 0.02, 0.08), (0, -1.275, 0.44), "ok", bevel=0, material="Glow")
    if guest:
        s.ball(0.15, (0, 0.72, 0.78), "mint", 10, 7).box((0.5, 1.2, 0.24), (0, -0.1, 0.55), "sea", bevel=0.1)
        for x in (-1, 1):
            s.ball(0.035, (x * 0.06, 0.62, 0.88), "ink", 7, 4)
    lid, n = Shape(), 9
    a = np.linspace(0, math.pi, n)
    v = np.array([(0.52 * math.cos(t), y, 0.42 * math.sin(t)) for y in (-2.2, -1.1, 0) for t in a])
    v[:n, 2] *= 0.75
    normals = np.array([(math.cos(t), 0, math.sin(t)) for _ in range(3) for t in a])
    f = [(r * n + i, (r + 1) * n + i, (r + 1) * n + i + 1, r * n + i + 1) for r in range(2) for i in range(n - 1)]
    lid.sheet(v, [q[::-1] for q in f], "sky", (0, 0, 1), "Glass", normals=normals)
    lid.patches[-1].alpha = 0.3
    for row in (0, 2):
        lid.tube(v[row * n:(row + 1) * n], 0.035, c, 6)
    for x in (0, n - 1):
        lid.tube(v[[x, n + x, 2 * n + x]], 0.03, c, 6)
    lid.tube(v[[n // 2, n + n // 2, 2 * n + n // 2]], 0.025, c, 6)
    at = (0, 1.08, 0.72)
    s.part(name + "Lid", lid, at, collider="none") if name else s.add(lid, at)
    return light(s, name, (0, 0, 0.9), 2.5, 0.7, "#8ef0d0").collide((1.2, 2.5, 0.55))


def alien_chest(name=None):
    s = Shape().lathe([(0.62, 0), (0.7, 0.08), (0.66, 0.45), (0.6, 0.5)], colour="plum", sides=6, rot=30).lathe([(0.56, 0.5), (0.5, 0.12), (0, 0.12)], colour="navy", sides=6, rot=30)
    for i in range(6):
        a = i * math.tau / 6 + math.radians(30)
        s.tube([(math.cos(a) * 0.7, math.sin(a) * 0.7, 0.05), (math.cos(a) * 0.67, math.sin(a) * 0.67, 0.48)], 0.04, "mauve", 6)
    lid = Shape().lathe([(0.68, 0), (0.66, 0.08), (0.35, 0.24), (0, 0.28)], (0, -0.58, 0), "mauve", 6, rot=30).ball(0.1, (0, -0.58, 0.27), "screen", 9, 6, material="Glow").box((0.2, 0.06, 0.14), (0, -1.21, -0.08), "gold", bevel=0.02)
    s.part(name + "Lid", lid, (0, 0.58, 0.5), collider="box") if name else s.add(lid, (0, 0.58, 0.5))
    return s.collide((1.2, 1.2, 0.5))


def shop_terminal(name=None):
    s = Shape().box((0.7, 0.5, 1.0), colour="tomato", bevel=0.04).box((0.8, 0.3, 0.85), (0, 0.08, 0.95), "tomato", bevel=0.06, rot=(-10, 0, 0)).box((0.9, 0.14, 0.22), (0, 0.0, 1.8), "gold", bevel=0.03)
    screen(s, (0, -0.075, 1.08), 0.6, 0.5, 3, rot=(-10, 0, 0))
    for i in range(8):
        s.box((0.06, 0.05, 0.015), (-0.2 + i % 4 * 0.13, -0.2 + i // 4 * 0.08, 1.0), ("cream", "sun")[i % 2], bevel=0.004)
    s.box((0.4, 0.06, 0.2), (0, -0.24, 0.3), "ink", bevel=0.015).ball(0.1, (0, -0.07, 1.93), "gold", 10, 6, material="Glow").tube([(0.3, 0.1, 1.95), (0.36, 0.1, 2.3)], 0.012, "steel", 4).ball(0.035, (0.36, 0.1, 2.31), "alarm", 6, 4, material="Glow")
    return light(s, name, (0, -0.5, 1.5), 4, 1.2, "#ffd060").collide((0.8, 0.5, 1.95))


def energy_pillar(name=None, c="screen"):
    s = Shape().lathe([(0.5, 0), (0.5, 0.2), (0.3, 0.4), (0.26, 0.5)], colour="slate", sides=12).cylinder(0.2, 1.7, (0, 0, 0.45), c, 12, material="Glow", without="du").lathe([(0.26, 2.1), (0.3, 2.2), (0.45, 2.4), (0.45, 2.6)], colour="slate", sides=12)
    for i in range(4):
        a = i * math.tau / 4 + 0.4
        s.tube([(math.cos(a) * 0.32, math.sin(a) * 0.32, 0.35), (math.cos(a) * 0.27, math.sin(a) * 0.27, 1.3), (math.cos(a) * 0.32, math.sin(a) * 0.32, 2.25)], 0.035, "iron", 6)
    return light(s, name, (0, 0, 1.3), 6, 1.8, "#7de8d8").collide((0.85, 0.85, 2.6))


def holo_table(name=None):
    s = Shape().lathe([(0.55, 0), (0.45, 0.1), (0.3, 0.5), (0.8, 0.8), (0.85, 0.9), (0.72, 0.9), (0.7, 0.86)], colour="white", sides=16, smooth=False).lathe([(0.71, 0.87), (0, 0.87)], colour="teal", sides=14).lathe([(0.72, 0.905), (0.66, 0.905)], colour="screen", sides=16, material="Glow")
    s.ball(0.3, (0, 0, 1.45), "screen", 11, 7, material="Glass")
    s.patches[-1].alpha = 0.4
    a = np.linspace(0, math.tau, 19)
    for r, tilt in ((0.42, 0.3), (0.5, -0.25)):
        s.tube([(r * math.cos(t), r * math.sin(t), 1.45 + tilt * r * math.cos(t)) for t in a], 0.008, "screen", 4, material="Glow")
    s.ball(0.05, (0.42, 0, 1.58), "sun", 7, 5, material="Glow")
    return light(s, name, (0, 0, 1.4), 5, 1.3, "#7de8d8").collide((1.5, 1.5, 0.9))


def robot_arm():
    s = Shape().cylinder(0.34, 0.2, colour="iron", sides=14, bevel=0.03).cylinder(0.2, 0.3, (0, 0, 0.2), "pumpkin", 12, bevel=0.03)
    a, b, c = np.array((0, 0, 0.6)), np.array((0, 0.35, 1.5)), np.array((0, -0.55, 1.75))
    s.tube([a, b], [0.13, 0.1], "pumpkin", 9).tube([b, c], [0.09, 0.07], "pumpkin", 9).ball(0.16, a, "iron", 10, 6).ball(0.14, b, "iron", 10, 6).ball(0.1, c, "iron", 9, 5).tube([c, c + (0, -0.12, -0.2)], 0.05, "steel", 7)
    for x in (-1, 1):
        s.tube([c + (0, -0.12, -0.2), c + (x * 0.12, -0.16, -0.3), c + (x * 0.05, -0.2, -0.45)], [0.03, 0.028, 0.012], "steel", 6)
    return s.tube([a + (0.14, 0, 0), b + (0.16, 0.1, 0), c + (0.1, 0, 0.05)], 0.018, "ink", 5).collide((0.6, 0.7, 1.6))


def satellite_dish():
    s = Shape().box((1.0, 1.0, 0.2), colour="stone", bevel=0.04).cylinder(0.12, 1.5, (0, 0, 0.2), "steel", 9)
    d = Shape().lathe([(0, 0), (0.6, 0.1), (1.1, 0.4), (1.15, 0.45), (1.08, 0.44), (0.58, 0.16), (0, 0.06)], colour="white", sides=18)
    for i in range(3):
        a = i * math.tau / 3
        d.tube([(math.cos(a) * 0.8, math.sin(a) * 0.8, 0.28), (0, 0, 0.95)], 0.02, "iron", 5)
    return s.add(d.ball(0.09, (0, 0, 0.97), "tomato", 8, 5), (0, 0, 1.75), (50, 0, 0)).collide((0.9, 0.9, 1.7))


def antenna_mast():
    s = Shape()
    for i in range(3):
        a = i * math.tau / 3
        s.tube([(math.cos(a) * 0.5, math.sin(a) * 0.5, 0), (math.cos(a) * 0.08, math.sin(a) * 0.08, 4.5)], 0.03, "steel", 5)
        for k in range(5):
            r0, r1 = 0.5 - 0.42 * k / 5, 0.5 - 0.42 * (k + 1) / 5
            s.tube([(math.cos(a) * r0, math.sin(a) * r0, k * 0.9), (math.cos(a + 2.094) * r1, math.sin(a + 2.094) * r1, (k + 1) * 0.9)], 0.014, "tomato" if k % 2 else "white", 4)
    return s.cylinder(0.03, 1.2, (0, 0, 4.4), "steel", 6).ball(0.08, (0, 0, 5.6), "alarm", 8, 5, material="Glow").lathe([(0.3, 0), (0, 0.12)], (0.15, 0, 3.9), "white", 11, rot=(0, 90, 0)).collide((0.7, 0.7, 4))


def solar_panel():
    s = Shape().cylinder(0.06, 0.9, colour="steel", sides=7).box((0.5, 0.5, 0.06), colour="iron", bevel=0.015)
    p = Shape().box((2.0, 1.1, 0.05), (0, 0, 0), "white", bevel=0.01)
    for i in range(8):
        p.box((0.44, 0.48, 0.012), ((i % 4 - 1.5) * 0.48, (i // 4 - 0.5) * 0.52, 0.046), ("navy", "denim")[(i + i // 4) % 2], bevel=0.003, light=0.4)
    return s.add(p, (0, 0, 0.92), (32, 0, 0)).collide((0.3, 0.3, 0.9)).collide((2.0, 0.95, 0.1), (0, 0, 0.95), (32, 0, 0))


def planter(w=1.6, seed=0):
    """Greenhouse in a box: rows of leaves under a strip of violet light."""
    s, rng = Shape().box((w, 0.6, 0.55), colour="white", bevel=0.04).box((w - 0.1, 0.5, 0.03), (0, 0, 0.53), "walnut", bevel=0), np.random.default_rng(seed)
    for x in (-1, 1):
        s.box((0.05, 0.05, 0.8), (x * (w / 2 - 0.05), 0.25, 0.5), "steel", bevel=0.008)
    s.box((w, 0.16, 0.07), (0, 0.2, 1.3), "steel", bevel=0.015).box((w - 0.1, 0.1, 0.02), (0, 0.2, 1.285), "lilac", bevel=0, material="Glow")
    for i in range(int(w / 0.3)):
        x, kind = -w / 2 + 0.2 + i * 0.3, rng.integers(3)
        for k in range(5):
            leaf(s, (x, 0, 0.55), rng.uniform(0.2, 0.34), 0.1, rng.uniform(45, 78), k * 72 + i * 20, ("leaf", "sea", "mauve")[kind], 0.7)
        if kind:
            s.ball(0.05, (x, 0, 0.68), ("tomato", "sun")[kind - 1], 7, 4)
    return s.collide((w, 0.6, 0.6))


def crystals(c="lilac", seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(7):
        a, k = i * 2.4, 0.35 * math.sqrt(i / 7)
        h, r, lean = rng.uniform(0.4, 1.3) * (1 - k), rng.uniform(0.07, 0.15), 42 * k
        s.lathe([(r * 0.8, -0.05), (r, h * 0.75), (0, h)], (math.cos(a) * k, math.sin(a) * k, 0), mix(c, ("white", "plum")[i % 2], 0.3 * rng.random()), 6, rot=(-math.sin(a) * lean, math.cos(a) * lean, 0), material="Glow" if i % 3 == 0 else "Paint")
    return s.collide((0.6, 0.6, 0.8))


def mars_rock(size=1.0, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(3):
        r = size * (0.55, 0.36, 0.26)[i]
        s.ball(r, (rng.uniform(-0.4, 0.4) * size * (i > 0), rng.uniform(-0.3, 0.3) * size * (i > 0), r * 0.35), mix("brick", "copper", rng.random()), 8, 5, squash=0.75, lumps=0.22, seed=seed * 3 + i, low=mix("brick", "walnut", 0.6))
    return s.collide((size * 0.95, size * 0.9, size * 0.55))


def alien_eggs(seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(5):
        a, k = i * 2.4, 0.3 * math.sqrt(i)
        h = rng.uniform(0.3, 0.5)
        s.ball(h * 0.42, (math.cos(a) * k * 0.8, math.sin(a) * k * 0.8, h * 0.45), ("sea", "mint", "lilac")[i % 3], 10, 7, squash=1.35)
        for j in range(4):
            t = j * 1.6 + i
            s.ball(0.03, (math.cos(a) * k * 0.8 + math.cos(t) * h * 0.36, math.sin(a) * k * 0.8 + math.sin(t) * h * 0.36, h * (0.35 + 0.1 * j)), "plum", 5, 3, light=0.2)
    return s.collide((0.9, 0.9, 0.4))


def fuel_cell_rack():
    s = Shape().box((1.2, 0.45, 0.12), colour="iron", bevel=0.02).box((1.2, 0.1, 1.1), (0, 0.17, 0), "slate", bevel=0.02)
    for i in range(8):
        x, z = (i % 4 - 1.5) * 0.28, 0.14 + i // 4 * 0.5
        if i not in (2, 5):
            s.add(energy_cell(), (x, -0.02, z))
        s.box((0.22, 0.3, 0.03), (x, 0, z - 0.03), "steel", bevel=0.006)
    return s.collide((1.2, 0.45, 1.1))


def dome_lamp(name=None):
    s = Shape().cylinder(0.24, 0.05, (0, 0, -0.05), "steel", 13, bevel=0.012).lathe([(0.2, -0.05), (0.15, -0.13), (0, -0.16)][::-1], colour="lamp", sides=12, smooth=True, material="Glow")
    return light(s, name, (0, 0, -0.4), 7, 2, "#fff0c8")


def crate_stack(seed=0):
    s = Shape().add(steel_crate("sea", 0.9), (-0.5, 0, 0), 4).add(steel_crate("pumpkin", 0.8), (0.48, 0.05, 0), -8).add(steel_crate("white", 0.7), (-0.1, 0.02, 0.74), 12)
    return s.add(battery(), (0.5, -0.1, 0.66))
