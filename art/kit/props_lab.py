"""Laboratories, cellars and stations on red planets. Floor at z = 0, front to -y.

    lab_table(seed=0)   flask_shelf(w=1.2, seed=0) hangs   specimen_tank(name=None, c="apple", guest="eye")  guest: eye, fish, brain, apple, None
    microscope()  on a table   tesla_coil(name=None)   blackboard()   gas_bottles()   toxic_barrel(c="sun")   vat(c="ok")   furnace(name=None)
    server_rack(seed=0)   console(w=1.6, seed=0)   monitor(seed=0)  on a table   wallscreen(w=1.4, seed=0) hangs   generator(name=None)   fuse_cabinet()
    pipes(points, r=0.08, c="copper")  with flanges   valve_pipe(c="tomato") hangs   vent(w=0.6) hangs   fan(name=None) hangs, part <name>Blades   cables(w=2, seed=0) hangs
    locker(name=None, c="sea")  part <name>Door   steel_crate(c="sea", size=0.9)   cot()   hazmat_suit() hangs   shelf_of_jars(seed=0)   cage(w=1.2)   dynamite()
    and all of `props_station`: capsules, energy, dishes, rocks...
"""
import math

import numpy as np

from .palette import darker, mix
from .props_items import flask, potion
from .props_station import (alien_chest, alien_eggs, antenna_mast, crate_stack, crystals, dome_lamp, energy_pillar, fuel_cell_rack, holo_table, light,  # noqa: F401
                            mars_rock, planter, robot_arm, satellite_dish, screen, shop_terminal, sleep_capsule, solar_panel, steel_crate)
from .shape import Shape


def lab_table(seed=0):
    s = Shape().box((1.7, 0.75, 0.05), (0, 0, 0.85), "white", bevel=0.012).box((0.5, 0.65, 0.72), (-0.55, 0, 0.1), "sea", bevel=0.012)
    for x in (0.78,):
        for y in (-0.3, 0.3):
            s.box((0.05, 0.05, 0.85), (x, y, 0), "steel", bevel=0)
    for i in range(3):
        s.box((0.44, 0.02, 0.2), (-0.55, -0.33, 0.13 + i * 0.23), "mint", bevel=0.006).box((0.14, 0.03, 0.02), (-0.55, -0.35, 0.24 + i * 0.23), "steel", bevel=0)
    rng = np.random.default_rng(seed)
    for i, (c, x, y) in enumerate((("leaf", -0.5, 0.1), ("tomato", -0.3, 0.2), ("plum", 0.62, 0.15))):
        s.add(potion(c, ("ball", "drop", "star")[(i + seed) % 3]), (x, y, 0.9), rng.uniform(-30, 30))
    s.add(microscope(), (0.15, 0.05, 0.9), 20).box((0.3, 0.2, 0.008), (-0.15, -0.2, 0.9), "cream", bevel=0, rot=-12).cylinder(0.035, 0.012, (0.42, -0.12, 0.9), "sky", 9).box((0.25, 0.1, 0.05), (0.6, -0.18, 0.9), "honey", bevel=0.006)
    for i in range(4):
        s.cylinder(0.012, 0.13, (0.52 + i * 0.053, -0.18, 0.91), ("ok", "alarm", "screen", "sun")[i], 6, light=0.2)
    return s.collide((1.7, 0.75, 0.9))


def microscope():
    return Shape().box((0.16, 0.22, 0.03), colour="ink", bevel=0.01).tube([(0, 0.08, 0.02), (0, 0.11, 0.15), (0, 0.06, 0.28)], 0.022, "ink", 7).box((0.12, 0.12, 0.015), (0, -0.01, 0.1), "steel", bevel=0.004).cylinder(0.024, 0.24, (0, -0.02, 0.14), "white", 9, rot=(-14, 0, 0)).cylinder(0.03, 0.04, (0, 0.04, 0.36), "ink", 9, rot=(-14, 0, 0)).cylinder(0.025, 0.02, (0.02, 0.1, 0.16), "brass", 8, rot=(0, 90, 0))


def flask_shelf(w=1.2, seed=0):
    s, rng = Shape().box((w, 0.24, 0.03), (0, -0.12, 0), "steel", bevel=0.006), np.random.default_rng(seed)
    x = -w / 2 + 0.1
    while x < w / 2 - 0.05:
        s.add((flask() if rng.random() < 0.4 else potion(("leaf", "tomato", "sun", "plum", "sea")[rng.integers(5)], "ball")), (x, -0.12, 0.03))
        x += rng.uniform(0.15, 0.24)
    return s.tube([(-w / 2, -0.23, 0.07), (w / 2, -0.23, 0.07)], 0.006, "steel", 4).collide((w, 0.24, 0.25), (0, -0.12, 0.12))


def specimen_tank(name=None, c="apple", guest="eye"):
    """Something floats in it and looks back."""
    s = Shape().cylinder(0.48, 0.4, colour="iron", sides=14, bevel=0.03).cylinder(0.48, 0.25, (0, 0, 1.95), "iron", 14, bevel=0.03).lathe([(0.41, 0.4), (0.41, 1.95)], colour=c, sides=16, material="Glass")
    s.patches[-1].alpha = 0.32
    s.lathe([(0.4, 0.405), (0, 0.405)], colour=c, sides=12, material="Glow").box((0.3, 0.06, 0.16), (0, -0.47, 0.12), "steel", bevel=0.012).ball(0.025, (-0.08, -0.505, 0.2), "ok", 6, 4, material="Glow").ball(0.025, (0.0, -0.505, 0.2), "sun", 6, 4).ball(0.025, (0.08, -0.505, 0.2), "alarm", 6, 4)
    if guest == "eye":
        s.ball(0.2, (0, 0, 1.2), "white", 13, 9).ball(0.1, (0, -0.13, 1.21), "teal", 10, 6).ball(0.055, (0, -0.2, 1.215), "ink", 8, 5)
        for i in range(5):
            s.tube([(0.06 * math.cos(i * 1.26), 0.1, 1.2 + 0.06 * math.sin(i * 1.26)), (0.1 * math.cos(i * 1.26), 0.2, 1.05), (0.13 * math.cos(i * 1.26 + 0.5), 0.15, 0.85)], [0.025, 0.018, 0.006], "rose", 5)
    elif guest == "fish":
        s.ball(0.17, (0, 0, 1.15), "plum", 11, 7, squash=0.85).prism([(0.1, 0), (0.3, -0.14), (0.3, 0.14)], 0.02, (0, 0, 1.15), "plum")
        for x in (-0.09, 0.0):
            s.ball(0.045, (x, -0.14, 1.22), "butter", 7, 5).ball(0.02, (x, -0.18, 1.22), "ink", 5, 4)
    elif guest == "brain":
        s.ball(0.2, (0, 0, 1.2), "rose", 13, 9, squash=0.85, lumps=0.12).tube([(0, 0.05, 1.05), (0, 0.06, 0.85), (0.03, 0.05, 0.7)], [0.045, 0.03, 0.01], "rose", 6)
    elif guest == "apple":
        s.ball(0.15, (0, 0, 1.15), "gold", 12, 8, squash=0.92).tube([(0, 0, 1.27), (0.03, 0, 1.38)], 0.016, "cocoa", 5)
    for i in range(7):
        s.ball(0.02 + 0.008 * (i % 3), (0.27 * math.cos(i * 2.1), 0.27 * math.sin(i * 2.1), 0.55 + i * 0.17), "white", 5, 4, light=0.2)
    return light(s, name, (0, -0.6, 1.2), 4.5, 1.3, "#a8f060").collide((0.94, 0.94, 2.2))


def tesla_coil(name=None):
    s = Shape().box((0.8, 0.8, 0.25), colour="cocoa", bevel=0.03).cylinder(0.14, 1.1, (0, 0, 0.25), "copper", 12)
    for i in range(12):
        s.lathe([(0.141, 0.3 + i * 0.083), (0.16, 0.335 + i * 0.083), (0.141, 0.37 + i * 0.083)], colour="amber", sides=12, light=0.3)
    a = np.linspace(0, math.tau, 17)
    s.tube([(0.28 * math.cos(t), 0.28 * math.sin(t), 1.5) for t in a], 0.1, "steel", 9).cylinder(0.24, 0.05, (0, 0, 1.47), "steel", 12)
    if name:
        for k in range(3):
            t = k * 2.1 + 0.4
            s.tube([((0.36 + 0.14 * i) * math.cos(t + 0.16 * (-1) ** i), (0.36 + 0.14 * i) * math.sin(t + 0.16 * (-1) ** i), 1.5 - 0.1 * i * (k - 1)) for i in range(5)], [0.016, 0.013, 0.011, 0.008, 0.004], "screen", 4, material="Glow")
    return light(s, name, (0, 0, 1.8), 5, 1.6, "#7de8ff").collide((0.8, 0.8, 1.6))


def blackboard():
    s = Shape()
    for x in (-0.85, 0.85):
        s.box((0.07, 0.07, 1.85), (x, 0, 0), "oak", bevel=0.012).box((0.07, 0.6, 0.06), (x, 0, 0), "oak", bevel=0.012)
    s.box((1.66, 0.05, 1.05), (0, 0, 0.72), "oak", bevel=0.015).box((1.52, 0.052, 0.91), (0, -0.003, 0.79), "pine", bevel=0).box((1.5, 0.1, 0.025), (0, -0.05, 0.72), "oak", bevel=0)
    y, a = -0.034, np.linspace(0, math.tau, 11)
    s.tube([(-0.42 + 0.17 * math.cos(t), y, 1.28 + 0.15 * math.sin(t)) for t in a], 0.006, "gold", 3).tube([(-0.42, y, 1.43), (-0.38, y, 1.5)], 0.006, "cream", 3)
    s.tube([(-0.18, y, 1.28), (0.02, y, 1.28), (-0.04, y, 1.33)], 0.006, "cream", 3).tube([(0.12, y, 1.15), (0.2, y, 1.4), (0.28, y, 1.15), (0.12, y, 1.15)], 0.006, "screen", 3).tube([(0.34, y, 1.28), (0.44, y, 1.28)], 0.006, "cream", 3).tube([(0.39, y, 1.33), (0.39, y, 1.23)], 0.006, "cream", 3)
    s.tube([(0.5 + 0.02 * i, y, 1.28 + 0.08 * math.sin(i * 1.1)) for i in range(10)], 0.006, "rose", 3)
    for i in range(4):
        s.box((0.35 + 0.13 * (i % 2), 0.004, 0.012), (-0.4, y, 1.02 - i * 0.05), "cream", bevel=0, without="b", light=0.2)
    return s.collide((1.75, 0.3, 1.85))


def gas_bottles():
    s = Shape()
    for x, c, h in ((-0.2, "tomato", 1.2), (0.12, "leaf", 1.05), (-0.03, "sun", 1.1)):
        y = 0.2 if c == "sun" else -0.05
        s.lathe([(0, 0), (0.14, 0), (0.15, 0.03), (0.15, h - 0.15), (0.09, h - 0.03), (0.04, h), (0, h)], (x, y, 0), c, 11).cylinder(0.03, 0.08, (x, y, h - 0.01), "brass", 6).cylinder(0.05, 0.025, (x, y, h + 0.06), "ink", 8)
    return s.box((0.7, 0.03, 0.06), (-0.04, -0.2, 0.65), "iron", bevel=0).collide((0.7, 0.55, 1.2))


def toxic_barrel(c="sun"):
    s = Shape().lathe([(0, 0), (0.29, 0), (0.3, 0.03), (0.3, 0.28), (0.315, 0.3), (0.3, 0.32), (0.3, 0.56), (0.315, 0.58), (0.3, 0.6), (0.3, 0.86), (0.29, 0.88), (0.27, 0.88), (0.27, 0.85), (0, 0.85)], colour=c, sides=14)
    for k in range(3):
        a = k * math.tau / 3 + math.pi / 2
        s.prism([(0.03 * math.cos(a - 0.5), 0.03 * math.sin(a - 0.5)), (0.09 * math.cos(a - 0.45), 0.09 * math.sin(a - 0.45)), (0.1 * math.cos(a), 0.1 * math.sin(a)), (0.09 * math.cos(a + 0.45), 0.09 * math.sin(a + 0.45)), (0.03 * math.cos(a + 0.5), 0.03 * math.sin(a + 0.5))], 0.02, (0, -0.305, 0.45), "ink")
    return s.tube([(0.1, -0.28, 0.86), (0.13, -0.31, 0.7), (0.12, -0.31, 0.62)], [0.035, 0.03, 0.02], "ok", 6, material="Glow").collide((0.58, 0.58, 0.88))


def vat(c="ok"):
    s = Shape().lathe([(0.8, 0.1), (0.95, 0.2), (0.95, 1.05), (1.0, 1.08), (1.0, 1.15), (0.88, 1.15), (0.88, 0.9)], colour="steel", sides=20).lathe([(0.89, 0.95), (0, 0.96)], colour=c, sides=18, material="Glow")
    for z in (0.4, 0.8):
        s.lathe([(0.955, z), (0.965, z + 0.03), (0.955, z + 0.06)], colour="iron", sides=20)
    for i in range(4):
        a = i * math.tau / 4 + 0.5
        s.box((0.16, 0.16, 0.2), (math.cos(a) * 0.75, math.sin(a) * 0.75, 0), "iron", bevel=0.02)
    for i in range(6):
        s.ball(0.06 + 0.03 * (i % 3), (0.6 * math.cos(i * 2.3) * (0.4 + i * 0.1), 0.6 * math.sin(i * 2.3) * (0.4 + i * 0.1), 0.96), mix(c, "white", 0.35), 8, 5, material="Glow")
    s.tube([(0.5, 0.3, 1.0), (0.5, 0.3, 1.6), (1.2, 0.3, 1.6), (1.2, 0.3, 0)], 0.07, "copper", 8)
    return s.collide((1.9, 1.9, 1.15))


def furnace(name=None):
    s = Shape().box((1.1, 0.9, 1.3), colour="iron", bevel=0.05).box((0.62, 0.05, 0.46), (0, -0.45, 0.3), "charcoal", bevel=0.015).box((0.5, 0.06, 0.3), (0, -0.455, 0.38), "pumpkin", bevel=0.01, material="Glow" if name else "Paint")
    for i in range(5):
        s.box((0.03, 0.08, 0.32), (-0.2 + i * 0.1, -0.46, 0.37), "charcoal", bevel=0)
    s.cylinder(0.16, 1.1, (0.2, 0.15, 1.3), "iron", 10).lathe([(0.18, 0), (0.18, 0.08)], (0.2, 0.15, 1.55), "brass", 10).cylinder(0.1, 0.04, (-0.3, -0.45, 1.02), "cream", 10, rot=(90, 0, 0)).box((0.012, 0.01, 0.07), (-0.3, -0.495, 1.02), "tomato", bevel=0, rot=(0, 50, 0))
    for x in (-0.48, 0.48):
        for z in (0.1, 0.65, 1.2):
            s.ball(0.025, (x, -0.455, z), "steel", 6, 4)
    return light(s, name, (0, -0.8, 0.6), 5, 2, "#ff8a3c").collide((1.1, 0.9, 1.3))


def server_rack(seed=0):
    s, rng = Shape().box((0.7, 0.8, 2.0), colour="charcoal", bevel=0.025), np.random.default_rng(seed)
    for i in range(9):
        z = 0.12 + i * 0.2
        s.box((0.6, 0.03, 0.17), (0, -0.4, z), ("iron", "slate")[i % 2], bevel=0.006)
        for k in range(4):
            if rng.random() < 0.75:
                s.box((0.03, 0.012, 0.03), (-0.24 + k * 0.06, -0.418, z + 0.07), ("ok", "screen", "sun", "alarm")[rng.integers(4)], bevel=0, material="Glow", without="b", light=0.1)
        s.box((0.22, 0.01, 0.02), (0.15, -0.417, z + 0.08), "ink", bevel=0, without="b", light=0.2)
    return s.collide((0.7, 0.82, 2.0))


def console(w=1.6, seed=0):
    s, rng = Shape(), np.random.default_rng(seed)
    s.box((w, 0.5, 0.75), (0, 0.1, 0), "slate", bevel=0.02).box((w + 0.04, 0.62, 0.06), (0, -0.06, 0.74), "white", bevel=0.015, rot=(14, 0, 0)).box((w, 0.16, 0.75), (0, 0.27, 0.72), "slate", bevel=0.03, rot=(-8, 0, 0))
    n = max(1, int(w / 0.55))
    for i in range(n):
        screen(s, ((i - (n - 1) / 2) * w / n, 0.175, 0.88), w / n - 0.1, 0.46, seed + i, rot=(-8, 0, 0))
    p = Shape()
    for i in range(int(w / 0.13)):
        x = -w / 2 + 0.12 + i * 0.13
        k = rng.integers(4)
        if k == 0:
            p.cylinder(0.028, 0.035, (x, -0.12, 0), "tomato", 8, bevel=0.008, light=0.3)
        elif k == 1:
            p.box((0.03, 0.1, 0.012), (x, -0.1, 0), "ink", bevel=0, without="d", light=0.2).box((0.045, 0.025, 0.03), (x, -0.12 + 0.04 * rng.random(), 0.005), "steel", bevel=0.005, light=0.2)
        else:
            for r in range(2):
                p.box((0.04, 0.04, 0.014), (x, -0.14 + r * 0.07, 0), ("sun", "sea", "cream", "ok")[rng.integers(4)], bevel=0.004, light=0.2)
    return s.add(p, (0, -0.06, 0.8), (14, 0, 0)).collide((w, 0.75, 0.85)).collide((w, 0.2, 0.7), (0, 0.27, 1.1))


def monitor(seed=0):
    s = Shape().cylinder(0.12, 0.025, colour="ink", sides=10, bevel=0.006).cylinder(0.03, 0.12, colour="ink", sides=7).box((0.56, 0.1, 0.42), (0, 0.03, 0.11), "cream", bevel=0.03).box((0.4, 0.16, 0.3), (0, 0.12, 0.15), "sand", bevel=0.04)
    return screen(s, (0, -0.02, 0.16), 0.46, 0.32, seed).collide((0.56, 0.24, 0.53))


def wallscreen(w=1.4, seed=0):
    s = Shape().box((w, 0.08, w * 0.58), (0, -0.04, 0), "ink", bevel=0.02)
    return screen(s, (0, -0.08, w * 0.04), w * 0.92, w * 0.5, seed)


def generator(name=None):
    s = Shape().box((1.7, 0.8, 0.14), colour="charcoal", bevel=0.02).cylinder(0.38, 0.95, (-0.6, 0, 0.56), "sun", 14, rot=(0, 90, 0), bevel=0.03).box((0.5, 0.66, 0.72), (0.52, 0, 0.14), "slate", bevel=0.03)
    for i in range(5):
        s.lathe([(0.385, 0), (0.41, 0.02), (0.385, 0.04)], (-0.52 + i * 0.17, 0, 0.56), "amber", 14, rot=(0, 90, 0), light=0.4)
    s.cylinder(0.055, 0.45, (0.6, 0.15, 0.85), "iron", 8).lathe([(0.07, 0), (0.09, 0.06)], (0.6, 0.15, 1.28), "iron", 8)
    for i, c in enumerate(("ok", "sun", "alarm")):
        s.ball(0.03, (0.38 + i * 0.1, -0.34, 0.68), c, 7, 4, material="Glow" if name or i == 0 else "Paint")
    return light(s.box((0.3, 0.02, 0.16), (0.52, -0.335, 0.4), "cream", bevel=0.004), name, (0.5, -0.6, 0.9), 3, 0.8, "#ffd060").collide((1.7, 0.8, 0.95))


def fuse_cabinet():
    s = Shape().box((0.9, 0.3, 1.7), colour="steel", bevel=0.02)
    for x in (-1, 1):
        s.box((0.41, 0.025, 1.55), (x * 0.215, -0.15, 0.08), mix("steel", "white", 0.15), bevel=0.008).box((0.02, 0.03, 0.16), (x * 0.05, -0.175, 0.85), "ink", bevel=0.005)
        for i in range(4):
            s.box((0.2, 0.01, 0.015), (x * 0.215, -0.166, 0.25 + i * 0.04), "ink", bevel=0, without="b")
    return s.prism([(-0.12, 0), (0.12, 0), (0, 0.2)], 0.01, (-0.215, -0.172, 1.2), "sun").prism([(-0.02, 0.03), (0.025, 0.09), (0, 0.09), (0.01, 0.15), (-0.03, 0.075), (0, 0.075)], 0.005, (-0.215, -0.178, 1.2), "ink").collide((0.9, 0.32, 1.7))


def pipes(points, r=0.08, c="copper"):
    """A pipe with collars where it starts, bends and ends."""
    s, p = Shape(), np.asarray(points, float)
    s.tube(p, r, c, 8)
    for i, at in enumerate(p):
        d = (p[min(i + 1, len(p) - 1)] - p[max(i - 1, 0)])
        d = d / np.linalg.norm(d) * r * 0.35
        s.tube([at - d, at + d], r * 1.35, darker(c, 0.25), 8)
    return s


def valve_pipe(c="tomato"):
    """A pipe that comes out of the wall above, passes a hand wheel and goes back in below."""
    s = pipes([(0, 0, 0.75), (0, -0.2, 0.75), (0, -0.2, -0.55), (0, 0, -0.55)], 0.065, "steel").cylinder(0.09, 0.08, (0, -0.2, 0.1), "iron", 9, rot=(90, 0, 0))
    a = np.linspace(0, math.tau, 15)
    s.tube([(0.15 * math.cos(t), -0.33, 0.1 + 0.15 * math.sin(t)) for t in a], 0.02, c, 7).cylinder(0.018, 0.12, (0, -0.22, 0.1), "iron", 6, rot=(90, 0, 0))
    for i in range(2):
        d = (0.145 * math.cos(i * math.pi / 2 + 0.4), 0, 0.145 * math.sin(i * math.pi / 2 + 0.4))
        s.tube([(-d[0], -0.33, 0.1 - d[2]), (d[0], -0.33, 0.1 + d[2])], 0.013, c, 6)
    return s


def vent(w=0.6):
    s = Shape().box((w, 0.04, w * 0.6), (0, -0.02, 0), "steel", bevel=0.01).box((w * 0.86, 0.01, w * 0.46), (0, -0.041, w * 0.07), "ink", bevel=0)
    for i in range(5):
        s.box((w * 0.86, 0.04, 0.012), (0, -0.05, w * (0.1 + i * 0.09)), "iron", bevel=0, rot=(35, 0, 0))
    return s


def fan(name=None):
    s = Shape().lathe([(0.5, 0), (0.5, 0.14), (0.44, 0.14), (0.44, 0)], (0, 0, 0), "iron", 16, rot=(90, 0, 0)).lathe([(0.44, 0.01), (0, 0.01)], (0, 0, 0), "ink", 14, rot=(90, 0, 0))
    blades = Shape().cylinder(0.07, 0.06, (0, 0, 0), "steel", 9, rot=(90, 0, 0))
    for i in range(4):
        blades.add(Shape().box((0.14, 0.012, 0.33), (0, -0.03, 0.06), "steel", bevel=0, rot=(0, 0, 28)), rot=(0, i * 90, 0))
    s.part(name + "Blades", blades, (0, -0.05, 0), collider="none") if name else s.add(blades, (0, -0.05, 0))
    for x in (-0.2, 0, 0.2):
        s.box((0.015, 0.015, 2 * math.sqrt(0.46 ** 2 - x * x)), (x, -0.14, -math.sqrt(0.46 ** 2 - x * x)), "iron", bevel=0)
    return s


def cables(w=2.0, seed=0):
    """Sagging cables between two wall boxes."""
    s, rng = Shape(), np.random.default_rng(seed)
    for x in (-1, 1):
        s.box((0.18, 0.1, 0.26), (x * w / 2, -0.05, -0.13), "slate", bevel=0.015)
    for i, c in enumerate(("ink", "tomato", "sun", "ink")):
        sag, z = rng.uniform(0.1, 0.45), 0.07 - i * 0.045
        s.tube([(w * t / 2, -0.05 - 0.012 * i, z - sag * (1 - t * t)) for t in np.linspace(-1, 1, 8)], 0.014, c, 4)
    return s


def locker(name=None, c="sea"):
    s, w, d, h = Shape(), 0.55, 0.55, 1.9
    for x in (-1, 1):
        s.box((0.025, d, h), (x * (w / 2 - 0.012), 0, 0), c, bevel=0)
    s.box((w - 0.05, 0.02, h), (0, d / 2 - 0.01, 0), darker(c, 0.35), bevel=0)
    for z in (0.03, 0.98 if not name else h - 0.4, h - 0.025):
        s.box((w - 0.05, d - 0.03, 0.025), (0, 0, z), darker(c, 0.15), bevel=0)
    door = Shape().box((w - 0.01, 0.03, h - 0.02), (w / 2, 0, 0), c, bevel=0.01).box((0.03, 0.04, 0.16), (w - 0.09, -0.02, 0.9), "steel", bevel=0.008).box((0.14, 0.006, 0.07), (w / 2, -0.017, 1.42), "cream", bevel=0, without="b")
    for i in range(4):
        door.box((0.26, 0.012, 0.02), (w / 2, -0.016, 1.62 + i * 0.045), darker(c, 0.5), bevel=0, without="b")
    if not name:
        return s.add(door, (-w / 2 + 0.005, -d / 2, 0.01)).collide((w, d, h))
    s.part(name + "Door", door, (-w / 2 + 0.005, -d / 2, 0.01), collider="box")
    for size, at in (((w, 0.04, h), (0, d / 2 - 0.02, h / 2)), ((0.04, d, h), (w / 2 - 0.02, 0, h / 2)), ((0.04, d, h), (-w / 2 + 0.02, 0, h / 2)), ((w, d, 0.06), (0, 0, 0.03)), ((w, d, 0.05), (0, 0, h - 0.02))):
        s.collide(size, at)
    return s


def cot():
    s = Shape().box((0.8, 1.95, 0.05), (0, 0, 0.36), "steel", bevel=0.01).box((0.76, 1.9, 0.1), (0, 0, 0.41), "cream", bevel=0.04).box((0.8, 1.2, 0.06), (0, -0.3, 0.47), "moss", bevel=0.025).box((0.5, 0.3, 0.1), (0, 0.74, 0.49), "white", bevel=0.045, rot=5)
    for y in (-1, 1):
        s.tube([(-0.38, y * 0.95, 0), (-0.38, y * 0.95, 0.8), (0.38, y * 0.95, 0.8), (0.38, y * 0.95, 0)], 0.02, "steel", 6)
    return s.collide((0.82, 1.95, 0.52))


def hazmat_suit():
    """Empty, one hopes. The hook is at the origin."""
    y, flat = -0.14, (1, 0.66, 1)
    s = Shape().tube([(0, 0, 0), (0, -0.1, 0.01), (0, y, -0.04)], 0.01, "steel", 5)
    s.add(Shape().lathe([(0, -1.06), (0.17, -1.05), (0.225, -0.9), (0.195, -0.72), (0.23, -0.5), (0.19, -0.38), (0.085, -0.32)], colour="sun", sides=14, smooth=True), (0, y, 0), scale=flat)
    s.add(Shape().lathe([(0.208, -0.76), (0.204, -0.7)], colour="ink", sides=14), (0, y, 0), scale=flat).box((0.022, 0.012, 0.32), (0, y - 0.147, -0.7), "ink", bevel=0, rot=(4, 0, 0))
    s.ball(0.155, (0, y, -0.2), "sun", 12, 8, squash=1.08)
    s.add(Shape().cylinder(0.115, 0.05, colour="ink", sides=14, rot=(90, 0, 0), bevel=0.015).cylinder(0.094, 0.012, (0, -0.045, 0), "denim", 14, rot=(90, 0, 0), material="Gloss"), (0, y - 0.1, -0.185), scale=(1, 1, 0.8))
    s.add(Shape().cylinder(0.04, 0.07, colour="slate", sides=10, rot=(90, 0, 0), bevel=0.012), (0, y - 0.1, -0.31), (20, 0, 0))
    for x in (-1, 1):
        s.tube([(x * 0.16, y, -0.4), (x * 0.25, y, -0.48), (x * 0.31, y - 0.01, -0.68), (x * 0.325, y - 0.03, -0.88)], [0.06, 0.075, 0.07, 0.062], "sun", 9)
        s.tube([(x * 0.325, y - 0.03, -0.86), (x * 0.327, y - 0.035, -0.94), (x * 0.325, y - 0.045, -1.03)], [0.07, 0.05, 0.036], "ink", 8)
        s.tube([(x * 0.315, y - 0.05, -0.92), (x * 0.28, y - 0.085, -0.98)], [0.026, 0.018], "ink", 6)
        s.tube([(x * 0.1, y, -0.96), (x * 0.125, y, -1.25), (x * 0.125, y - 0.01, -1.56)], [0.115, 0.1, 0.085], "sun", 10)
        s.tube([(x * 0.125, y - 0.01, -1.44), (x * 0.125, y - 0.01, -1.6)], [0.1, 0.085], "ink", 10).box((0.15, 0.27, 0.11), (x * 0.125, y - 0.05, -1.68), "ink", bevel=0.045)
    return s


def shelf_of_jars(seed=0):
    """Pickles, presumably."""
    s, rng = Shape(), np.random.default_rng(seed)
    for x in (-0.6, 0.6):
        s.box((0.05, 0.34, 1.8), (x, 0, 0), "cocoa", bevel=0.008)
    for row in range(4):
        z = 0.12 + row * 0.44
        s.box((1.2, 0.32, 0.04), (0, 0, z), "oak", bevel=0.008)
        for i in range(7):
            if rng.random() < 0.85:
                c, h = ("apple", "tomato", "amber", "plum", "leaf", "butter")[rng.integers(6)], rng.uniform(0.14, 0.22)
                s.cylinder(0.065, h, (-0.48 + i * 0.16, rng.uniform(-0.04, 0.04), z + 0.04), c, 8, light=0.3, without="d").cylinder(0.055, 0.03, (-0.48 + i * 0.16, 0, z + 0.04 + h), ("steel", "tomato")[i % 2], 7, light=0.2, without="d")
    return s.collide((1.25, 0.34, 1.8))


def cage(w=1.2):
    s = Shape().box((w, w, 0.08), colour="iron", bevel=0.015).box((w, w, 0.08), (0, 0, 1.5), "iron", bevel=0.015).box((w * 0.7, w * 0.5, 0.06), (0, 0.1, 0.08), "butter", bevel=0.02)
    n = 7
    for a in range(4):
        p = Shape()
        for i in range(n):
            if a == 0 and i in (3,):
                continue
            p.cylinder(0.016, 1.44, (-w / 2 + 0.04 + i * (w - 0.08) / (n - 1), -w / 2 + 0.04, 0.07), "steel", 5, without="du")
        s.add(p, rot=a * 90)
    return s.tube([(0.02, -w / 2 + 0.04, 0.08), (0.12, -w / 2 - 0.05, 0.6), (0.14, -w / 2 - 0.06, 1.0), (0.02, -w / 2 + 0.04, 1.5)], 0.016, "steel", 5).collide((w, w, 1.58))


def dynamite():
    s = Shape()
    for i in range(5):
        a = i * math.tau / 5
        s.cylinder(0.04, 0.3, (math.cos(a) * 0.065, math.sin(a) * 0.065, 0), "tomato", 8)
    return s.lathe([(0.11, 0.12), (0.11, 0.17)], colour="ink", sides=10).box((0.12, 0.05, 0.1), (0, -0.12, 0.1), "cream", bevel=0.01).tube([(0, 0, 0.3), (0.03, 0, 0.4), (0.1, 0.02, 0.42)], 0.008, "cream", 4)
