"""Machines of the base on Mars. They stand on z = 0 and look to -y. Parts move; their origin is what they turn or slide about.

    hub_box(name)           parts <name>Cap (hinge at the back, lid of a three-cornered chest), <name>Button; marker <name>Stand: where something lies inside, <name>Sparks
    hub_chest(name)         part <name>Lid (hinge at the back)
    charger(name, sockets)  parts <name> (all of it slides away along y), in it <name>Cell1.. (what is plugged in), <name>Button; marker <name>Label
    launch_panel(name)      parts <name>Glass (hinge at the back), <name>Button; marker <name>Label
    gravity_lift(name, up, h=7.2)   parts <name>Ring1..4, each floats up or down the shaft; marker <name>Top
    fountain(name)          parts <name>Water (column, its foot at the bottom), <name>Basin (surface)
    fountain_levers(name)   parts <name>High, <name>Low, <name>Off: handles, axis at their feet
    platform(name)          one part, origin in the middle of its floor
    rocket(name)            one part; hatch at -y, 5 m up, part <name>Hatch slides to +x; marker <name>Flame, <name>Seat
    card_reader(name)       one part, hangs; in it <name>Lamp
    mound(name)             one part: loose earth over something
    hanging_vine(name, h, n)   parts <name>1.. <name>n from above to below, each hangs from its origin
"""
import math

import numpy as np

from .palette import darker, mix
from .plants import leaf
from .props_items import energy_cell, golden_apple, teddy
from .props_station import screen
from .shape import Shape


def light(s, name, at, c, strength, reach, **more):
    return s.marker(name, at, lamp="point", color=c, intensity=strength, range=reach, when="always", **{"soft": 0.2, **more})


def circle(r, z, n=24, start=0.0):
    return [(r * math.cos(a + start), r * math.sin(a + start), z) for a in np.linspace(0, math.tau, n, endpoint=False)]


def hub_box(name):
    """A chest with three corners, because somebody once dropped the plans. The button beside it opens it."""
    s, c = Shape(), "teal"
    s.lathe([(1.05, 0), (1.05, 0.12), (0.92, 0.2), (0.92, 0.72), (1.0, 0.78), (1.0, 0.86), (0.8, 0.86), (0.76, 0.3), (0, 0.3)], colour=c, sides=3, rot=30,
            colours=["slate", "slate", c, c, "sea", "white", "white", "navy", "navy"])
    for i in range(3):
        a = math.radians(90 + i * 120)
        s.cylinder(0.13, 0.9, (math.cos(a) * 0.93, math.sin(a) * 0.93, 0), "white", 10, bevel=0.04).ball(0.07, (math.cos(a) * 0.93, math.sin(a) * 0.93, 0.9), "screen", 9, 6, material="Glow")
    for x, z in ((-0.4, 0.34), (0, 0.3), (0.4, 0.34)):
        s.box((0.2, 0.03, 0.2), (x, -0.47, z), "sea", bevel=0.01)
    s.cylinder(0.16, 0.26, (0, 0, 0.3), "white", 12, top=0.1, bevel=0.02).box((0.3, 0.16, 0.03), (0, 0, 0.56), "sea", bevel=0.01).box((0.3, 0.03, 0.05), (0, -0.08, 0.58), "sea", bevel=0.01)
    s.marker(name + "Stand", (0, -0.02, 0.62), (-18, 0, 0)).marker(name + "Sparks", (0, -0.2, 0.9))
    # lid: a low three-sided pyramid; hinge along the back edge, y = 0.5
    lid = Shape().lathe([(1.02, 0), (1.0, 0.08), (0.45, 0.3), (0, 0.3)], (0, -0.5, 0), "sea", 3, rot=30, colours=["white", "sea", "sea", "sea"]).lathe([(0.3, 0.3), (0.24, 0.36), (0, 0.38)], (0, -0.5, 0), "screen", 14, material="Glow")
    s.part(name + "Cap", lid, (0, 0.5, 0.87), collider="none")
    post = Shape().box((0.42, 0.36, 0.85), colour="white", bevel=0.05, taper=0.85).box((0.46, 0.4, 0.1), colour="slate", bevel=0.03)
    post.box((0.42, 0.34, 0.1), (0, 0, 0.86), "sea", bevel=0.03, rot=(14, 0, 0)).collide((0.42, 0.36, 0.95))
    s.add(post, (-1.25, -0.35, 0)).tube([(-1.1, -0.2, 0.1), (-0.95, 0.0, 0.04), (-0.7, 0.1, 0.1)], 0.05, "ink", 7)
    s.part(name + "Button", Shape().cylinder(0.13, 0.07, (0, 0, 0), "tomato", 16, bevel=0.025).cylinder(0.16, 0.02, (0, 0, -0.005), "ink", 16), (-1.25, -0.37, 0.965), (14, 0, 0), collider="box")
    return light(s, name + "Light", (0, -0.1, 1.5), "#7de8d8", 1.6, 4).collide((1.5, 1.2, 0.86), (0, -0.05, 0.43))


def hub_chest(name):
    """A strongbox for other people's things."""
    s = Shape().box((1.7, 1.0, 0.14), colour="slate", bevel=0.04).box((1.6, 0.9, 0.62), (0, 0, 0.1), "plum", bevel=0.06)
    for x in (-0.62, 0, 0.62):
        s.box((0.14, 0.96, 0.66), (x, 0, 0.09), "gold", bevel=0.03)
    s.box((1.42, 0.74, 0.02), (0, 0, 0.72), "ink", bevel=0).cylinder(0.17, 0.06, (0, -0.47, 0.45), "gold", 16, rot=(90, 0, 0), bevel=0.02).ball(0.07, (0, -0.53, 0.45), "alarm", 9, 6, material="Glow")
    n = 8
    a = np.linspace(0, math.pi, n + 1)
    lid = Shape()
    for k in range(n):
        p, q = ((0.46 * math.cos(t), 0.3 * math.sin(t)) for t in (a[k], a[k + 1]))
        lid.polygon([(-0.8, -0.45 - p[0], p[1]), (-0.8, -0.45 - q[0], q[1]), (0.8, -0.45 - q[0], q[1]), (0.8, -0.45 - p[0], p[1])][::-1], ("plum", mix("plum", "mauve", 0.4))[k % 2])
    for x in (-0.8, 0.8):
        lid.polygon([(x, -0.45 - 0.46 * math.cos(t), 0.3 * math.sin(t)) for t in (a if x > 0 else a[::-1])], "plum")
    for x in (-0.62, 0, 0.62):
        lid.tube([(x, -0.45 - 0.47 * math.cos(t), 0.31 * math.sin(t)) for t in a], 0.05, "gold", 6)
    lid.box((0.3, 0.08, 0.2), (0, -0.93, -0.12), "gold", bevel=0.02)
    return s.part(name + "Lid", lid, (0, 0.45, 0.74), collider="box").collide((1.7, 1.0, 0.74))


def charger(name, sockets=10):
    """Feeds energy cells to whatever hangs at its hose. All of it rides on rails."""
    s, c = Shape(), "white"
    for x in (-0.45, 0.45):
        s.box((0.1, 5.0, 0.05), (x, -1.6, 0), "steel", bevel=0.01).box((0.2, 5.0, 0.02), (x, -1.6, 0), "charcoal", bevel=0)
    for y in np.arange(-3.9, 0.8, 0.6):
        s.box((1.3, 0.14, 0.025), (0, y, 0), "walnut", bevel=0)
    m = Shape().box((1.5, 1.1, 0.34), (0, 0, 0.12), "slate", bevel=0.06)
    for x in (-0.45, 0.45):
        for y in (-0.35, 0.35):
            m.cylinder(0.12, 0.1, (x - 0.05, y, 0.14), "iron", 12, rot=(0, 90, 0))
    m.box((1.3, 0.8, 1.5), (0, 0.08, 0.44), c, bevel=0.12).box((1.1, 0.1, 0.72), (0, -0.33, 1.05), "teal", bevel=0.04)
    m.lathe([(0.45, 1.94), (0.4, 2.1), (0.2, 2.22), (0, 2.24)], (0, 0.1, 0), "sea", 16, smooth=True).ball(0.1, (0, 0.1, 2.28), "sun", 10, 6, material="Glow")
    across = (sockets + 1) // 2
    for i in range(sockets):
        x, z = (i % across - (across - 1) / 2) * 0.2, 1.42 - i // across * 0.33
        m.box((0.15, 0.06, 0.28), (x, -0.38, z - 0.02), "ink", bevel=0.012)
        m.part(f"{name}Cell{i + 1}", Shape().add(energy_cell(), scale=0.9), (x, -0.43, z - 0.01), collider="none")
    m.box((0.86, 0.05, 0.3), (0, -0.36, 0.7), "navy", bevel=0.015).marker(name + "Label", (-0.12, -0.395, 0.85))
    m.part(name + "Button", Shape().cylinder(0.085, 0.06, (0, 0, 0), "sun", 14, rot=(90, 0, 0), bevel=0.02), (0.5, -0.34, 0.85), collider="box")
    for x in (-1, 1):
        m.tube([(x * 0.6, 0.2, 1.6), (x * 0.78, 0.25, 1.2), (x * 0.74, 0.2, 0.6)], 0.05, "copper", 8)
    hose = [(0, 0.4, 1.5), (0, 0.75, 1.75), (0, 1.05, 1.6), (0, 1.3, 1.55)]
    m.tube(hose, 0.11, "ink", 10).tube([hose[1], (0, 0.9, 1.72)], 0.135, "sun", 10).cylinder(0.2, 0.16, (0, 1.44, 1.55), "gold", 14, rot=(90, 0, 0), bevel=0.03)
    m.collide((1.5, 1.1, 2.1))
    s.part(name, m, (0, 0, 0.05))
    return light(s, name + "Light", (0, -1.2, 2.0), "#8ef0d0", 3, 6)


def launch_panel(name):
    """The most important button of the story, under glass. Beside it the second most important one: coffee."""
    s = Shape().box((2.2, 0.9, 0.12), colour="slate", bevel=0.04).box((1.9, 0.6, 0.85), (0, 0.05, 0.1), "white", bevel=0.06)
    desk = Shape().box((2.1, 0.95, 0.12), (0, 0, 0), "white", bevel=0.05).box((1.95, 0.8, 0.02), (0, 0, 0.11), mix("slate", "denim", 0.5), bevel=0)
    desk.box((0.62, 0.62, 0.04), (0, 0, 0.115), "sun", bevel=0.01)
    for k in range(4):
        desk.prism([(-0.3 + k * 0.16, -0.31), (-0.22 + k * 0.16, -0.31), (-0.14 + k * 0.16, -0.24), (-0.22 + k * 0.16, -0.24)], 0.004, (0, 0, 0.162), "ink", rot=(-90, 0, 0))
    desk.cylinder(0.2, 0.05, (0, 0, 0.15), "ink", 20, bevel=0.012)
    desk.part(name + "Button", Shape().cylinder(0.155, 0.1, (0, 0, 0), "tomato", 22, bevel=0.035), (0, 0, 0.18), collider="box")
    dome = Shape().box((0.5, 0.5, 0.26), (0, -0.27, 0), "sky", bevel=0.05, material="Glass", without="d")
    dome.patches[-1].alpha = 0.3
    for x in (-0.25, 0.25):
        dome.box((0.03, 0.54, 0.04), (x, -0.27, 0), "steel", bevel=0.008)
    dome.box((0.54, 0.03, 0.04), (0, -0.53, 0), "steel", bevel=0.008)
    desk.part(name + "Glass", dome, (0, 0.27, 0.155), collider="box")
    for i in range(8):
        x, y = -0.83 + i % 4 * 0.12, -0.14 + i // 4 * 0.16
        desk.box((0.08, 0.08, 0.04), (x, y, 0.12), ("tomato", "sun", "screen", "white", "sea", "pumpkin", "ok", "lilac")[i], bevel=0.01, material="Glow" if i % 3 == 2 else "Paint")
    for i in range(3):
        desk.box((0.03, 0.28, 0.02), (0.5 + i * 0.1, 0.1, 0.12), "ink", bevel=0).box((0.07, 0.05, 0.05), (0.5 + i * 0.1, 0.02 + 0.07 * i, 0.125), "white", bevel=0.012)
    desk.cylinder(0.05, 0.04, (0.78, -0.24, 0.12), "cocoa", 12, bevel=0.01).cylinder(0.045, 0.09, (0.86, -0.08, 0.12), "white", 12, top=0.055).cylinder(0.04, 0.01, (0.86, -0.08, 0.2), "walnut", 10)
    s.add(desk, (0, -0.05, 0.95), (16, 0, 0))
    s.box((1.9, 0.12, 0.72), (0, 0.42, 1.12), "white", bevel=0.05)
    screen(s, (-0.5, 0.355, 1.2), 0.74, 0.52, 2)
    s.box((0.74, 0.03, 0.52), (0.48, 0.355, 1.2), "navy", bevel=0.01).marker(name + "Label", (0.48, 0.33, 1.46))
    return light(s, name + "Light", (0, -0.4, 1.9), "#ffb070", 1.8, 4).collide((2.1, 0.95, 1.1)).collide((1.9, 0.14, 0.8), (0, 0.42, 1.5))


def gravity_lift(name, up=True, h=7.2, r=1.1):
    s, c, glow = Shape(), ("sea", "lilac")[not up], ("screen", mix("lilac", "white", 0.3))[not up]
    s.lathe([(r + 0.32, 0), (r + 0.26, 0.07), (r, 0.1), (r - 0.05, 0.05), (0, 0.05)], colour="white", sides=28, colours=["slate", "white", "white", "navy", "navy"])
    s.lathe([(r - 0.04, 0.062), (r - 0.14, 0.062)], colour=glow, sides=28, material="Glow")
    for k in range(3):                                     # arrows along the way
        y = (k - 1) * 0.42 * (1 if up else -1)
        way = 1 if up else -1
        p = [(-0.34, y - 0.14 * way), (0, y + 0.14 * way), (0.34, y - 0.14 * way), (0.34, y - 0.02 * way), (0, y + 0.26 * way), (-0.34, y - 0.02 * way)]
        for q in ([p[0], p[1], p[4], p[5]], [p[1], p[2], p[3], p[4]]):
            s.polygon([(*v, 0.066) for v in (q if up else q[::-1])], glow, "Glow", light=0.3)
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        x, y = math.cos(a) * (r + 0.2), math.sin(a) * (r + 0.2)
        s.tube([(x, y, 0.05), (x, y, 0.9)], [0.1, 0.05], "white", 8).ball(0.085, (x, y, 0.95), glow, 9, 6, material="Glow")
    for i in range(4):
        ring = Shape().tube(circle(r + 0.06, 0, 26), 0.035, c, 6, closed=True).tube(circle(r + 0.01, 0, 26), 0.02, glow, 4, closed=True, material="Glow")
        s.part(f"{name}Ring{i + 1}", ring, (0, 0, 0.6 + i * (h - 0.6) / 4), collider="none")
    s.marker(name + "Top", (0, 0, h))
    return light(s, name + "Light", (0, 0, 1.6), "#7de8d8" if up else "#c8a0ff", 3.5, 6)


def card_reader(name):
    """Wants a card, and to be looked in the eye."""
    r = Shape().box((0.27, 0.1, 0.44), (0, -0.05, -0.22), "white", bevel=0.035).box((0.2, 0.03, 0.2), (0, -0.1, -0.17), "ink", bevel=0.012).box((0.17, 0.02, 0.018), (0, -0.118, -0.08), "sun", bevel=0, material="Glow")
    for i in range(3):
        r.prism([(-0.02, 0), (0.02, 0), (0, -0.025)][::-1], 0.004, (0, -0.119, -0.105 - i * 0.025), "sun")
    r.part(name + "Lamp", Shape().cylinder(0.055, 0.03, (0, 0, 0), "white", 16, rot=(90, 0, 0), bevel=0.012, material="Glow"), (0, -0.1, 0.12), collider="none")
    return Shape().part(name, r.tube([(0, -0.03, 0.22), (0.02, -0.02, 0.5), (0, 0, 0.7)], 0.018, "ink", 5), collider="box")


def mound(name):
    s, rng = Shape(), np.random.default_rng(2)
    s.ball(0.5, (0, 0, 0), "copper", 14, 8, squash=0.66, lumps=0.1, seed=3, low="brick").ball(0.26, (0.4, 0.14, 0), "brick", 9, 6, squash=0.7, lumps=0.15, seed=5).ball(0.2, (-0.38, -0.2, 0), "copper", 9, 6, squash=0.7, lumps=0.15, seed=6)
    for i in range(9):
        a = rng.uniform(0, math.tau)
        s.ball(rng.uniform(0.03, 0.07), (0.6 * math.cos(a), 0.6 * math.sin(a), 0.02), ("copper", "brick")[i % 2], 6, 4, lumps=0.2, seed=i)
    return Shape().part(name, s, collider="none")


def fountain(name, r=2.7):
    s = Shape()
    s.lathe([(r + 0.35, 0), (r + 0.35, 0.12), (r + 0.1, 0.2), (r + 0.15, 0.52), (r + 0.28, 0.6), (r + 0.2, 0.68), (r, 0.66), (r - 0.08, 0.12), (0, 0.12)], colour="white", sides=32,
            colours=["slate", "slate", "white", "sea", "sea", "white", "white", mix("sea", "sky", 0.4), mix("sea", "teal", 0.5)])
    s.lathe([(0.7, 0.12), (0.5, 0.4), (0.34, 1.0), (0.3, 1.2), (0.9, 1.42), (0.96, 1.5), (0.85, 1.5), (0.2, 1.32), (0, 1.32)], colour="white", sides=20, smooth=True)
    for i in range(6):
        a = i * math.tau / 6
        s.ball(0.1, (math.cos(a) * (r + 0.2), math.sin(a) * (r + 0.2), 0.72), "gold", 10, 6)
    water = Shape().lathe([(r - 0.02, 0), (r * 0.5, 0), (0, 0)], colour="sea", sides=28, material="Water")
    s.part(name + "Basin", water, (0, 0, 0.5), collider="none")
    jet = Shape().lathe([(0.2, 1.0), (0.1, 1.9), (0.13, 2.7), (0.26, 2.95), (0.12, 3.1), (0, 3.12)], colour=mix("sky", "white", 0.3), sides=14, smooth=True, material="Gloss")
    for i in range(14):                                      # streams that leave the plume and fall into the basin
        a, t = i * math.tau / 14, np.linspace(0, 1, 9)
        far, z = 0.08 + 1.62 * t, 2.75 + 1.15 * t - 3.9 * t * t
        jet.tube([(q * math.cos(a), q * math.sin(a), max(h, 0)) for q, h in zip(far, z)], np.linspace(0.1, 0.045, 9), mix("sky", "white", 0.3 * (i % 2)), 6, material="Gloss")
    s.part(name + "Water", jet, (0, 0, 0.5), collider="none")
    n = 12                                                   # its rim is an obstacle, its inside can be waded into
    for i in range(n):
        a = (i + 0.5) * math.tau / n
        s.collide((2 * (r + 0.3) * math.tan(math.pi / n), 0.24, 0.62), ((r + 0.18) * math.cos(a), (r + 0.18) * math.sin(a), 0.31), math.degrees(a) + 90)
    return light(s.collide((0.7, 0.7, 1.4)), name + "Light", (0, 0, 3.2), "#9fe8ff", 5, 8)


def fountain_levers(name):
    """A board with three levers: a geyser, a trickle, a tap turned off."""
    s = Shape().box((2.0, 0.5, 0.1), colour="slate", bevel=0.03).box((1.8, 0.36, 0.85), (0, 0.04, 0.08), "white", bevel=0.05).box((1.9, 0.46, 0.08), (0, 0, 0.92), "sea", bevel=0.02, rot=(10, 0, 0))
    for x, drops, side in ((-0.58, 3, "High"), (0, 1, "Low"), (0.58, 0, "Off")):
        s.box((0.46, 0.03, 0.5), (x, -0.14, 0.3), mix("sea", "white", 0.55), bevel=0.012)
        for k in range(drops):
            s.ball(0.05, (x + (k - (drops - 1) / 2) * 0.13, -0.17, 0.5 + 0.08 * (k == 1)), "denim", 8, 6, squash=1.5)
        if not drops:
            s.box((0.3, 0.02, 0.05), (x, -0.17, 0.52), "tomato", bevel=0.008, rot=(0, 45, 0)).box((0.3, 0.02, 0.05), (x, -0.172, 0.52), "tomato", bevel=0.008, rot=(0, -45, 0))
        s.box((0.1, 0.34, 0.02), (x, -0.02, 1.0), "ink", bevel=0, rot=(10, 0, 0))
        s.part(name + side, Shape().tube([(0, 0, 0), (0, 0, 0.38)], 0.028, "steel", 7).ball(0.075, (0, 0, 0.42), ("tomato", "sun", "charcoal")[(drops == 1) + 2 * (drops == 0)], 12, 8), (x, 0, 0.98), collider="box")
    return s.collide((1.9, 0.5, 1.0))


def platform(name, r=1.5):
    """Floats, as long as nobody asks why."""
    p = Shape().lathe([(0.3, -0.5), (r * 0.8, -0.32), (r, -0.16), (r, -0.04), (r - 0.08, 0), (0, 0)], colour="white", sides=8, rot=22.5, colours=["slate", "slate", "white", "sea", "white", mix("white", "mint", 0.4)])
    p.lathe([(0, -0.52), (0.3, -0.5)], colour="screen", sides=16, material="Glow").tube(circle(r * 0.72, -0.36, 20), 0.04, "screen", 5, closed=True, material="Glow")
    for k in range(8):
        a = k * math.pi / 4
        p.ball(0.05, (math.cos(a) * r * 0.96, math.sin(a) * r * 0.96, -0.1), "sun", 7, 5, material="Glow")
    p.polygon([(0.34 * math.cos(a), 0.34 * math.sin(a), 0.006) for a in np.linspace(0, math.tau, 16, endpoint=False)], "sun").collide((r * 1.9, r * 1.9, 0.3), (0, 0, -0.15))
    return Shape().part(name, p)


def hanging_vine(name, h=4.0, n=6, seed=0, c="plum"):
    """A thick living rope of links, each hanging from the one above."""
    s, rng, step = Shape(), np.random.default_rng(seed), h / n
    for i in range(n):
        k = Shape()
        lean = rng.uniform(-0.09, 0.09, 2)
        k.tube([(0, 0, 0.05), (*lean, -step * 0.5), (0, 0, -step - 0.03)], [0.13, 0.1, 0.12], mix(c, "pine", 0.25 * (i % 2)), 8, material="Leaf").ball(0.15, (0, 0, 0), darker(c, 0.15), 9, 6, squash=0.8, material="Leaf")
        for j in range(5):
            t = (j + 0.5) / 5
            leaf(k, (lean[0] * t, lean[1] * t, -step * t), rng.uniform(0.35, 0.6), 0.2, rng.uniform(0, 30), j * 137 + i * 50, ("sea", "leaf", "teal", "lilac")[(i + j) % 4], 1.1)
        if i % 2:
            k.ball(0.09, (0.16, 0, -step * 0.6), "coral", 9, 6, material="Glow")
        s.part(f"{name}{i + 1}", k, (0, 0, -i * step), collider="box")
    return s


def rocket(name):
    """The way home, packed for a long weekend."""
    s, c, red = Shape(), "white", "tomato"
    profile = [(0.8, 0.9), (1.5, 1.5), (2.0, 3.4), (2.05, 5.4), (1.8, 7.3), (1.25, 8.9), (0.62, 10.0)]
    body = Shape().lathe(profile, colour=c, sides=26, smooth=True)
    s.add(body).lathe([(0.64, 9.97), (0.34, 10.5), (0, 10.75)], colour=red, sides=18, smooth=True).ball(0.12, (0, 0, 10.8), "gold", 9, 6, material="Gold")
    def width(z):
        return np.interp(z, [p[1] for p in profile], [p[0] for p in profile])
    for z0, z1, tint in ((2.5, 2.95, red), (3.02, 3.14, "sun"), (7.2, 7.6, red), (7.66, 7.76, "sun")):
        s.lathe([(width(z0) + 0.035, z0), (width(z1) + 0.035, z1)], colour=tint, sides=26)
    for z in (4.1, 6.35):                                  # rows of rivets
        for i in range(26):
            a = i * math.tau / 26
            s.ball(0.035, (math.cos(a) * (width(z) + 0.01), math.sin(a) * (width(z) + 0.01), z), "steel", 5, 3, light=0.2)
    s.lathe([(1.15, 0.15), (0.95, 0.6), (0.8, 0.95)], colour="iron", sides=18).lathe([(0.8, 0.5), (1.1, 0.16)], colour="ink", sides=18).lathe([(0.82, 0.55), (0, 0.7)][::-1], colour="amber", sides=14, material="Glow")
    for i in range(4):
        fin = Shape().prism([(1.5, 1.6), (2.95, 0.05), (3.4, 0.05), (3.25, 1.7), (1.95, 3.9)], 0.2, (0, -0.1, 0), red, edge=darker(red, 0.25)).box((0.75, 0.3, 0.1), (3.15, 0, 0), "charcoal", bevel=0.03)
        fin.prism([(2.1, 1.75), (2.9, 0.85), (3.05, 1.55), (2.1, 2.9)], 0.22, (0, -0.11, 0), "coral")
        s.add(fin, rot=i * 90 + 45)
        s.collide((1.7, 0.3, 2.6), (math.cos(math.radians(i * 90 + 45)) * 2.5, math.sin(math.radians(i * 90 + 45)) * 2.5, 1.3), i * 90 + 45)
    # the hatch, five metres up, and its light
    y = -width(5.9)
    s.box((1.5, 0.5, 2.3), (0, y + 0.12, 4.86), "gold", bevel=0.08).box((1.2, 0.52, 2.02), (0, y + 0.1, 5.0), "ink", bevel=0.05).box((1.3, 0.36, 0.1), (0, y - 0.2, 4.88), "iron", bevel=0.02)
    s.box((0.9, 0.05, 0.9), (0, y - 0.14, 5.5), mix("navy", "teal", 0.4), bevel=0).box((0.5, 0.06, 0.62), (0, y - 0.145, 5.2), "wine", bevel=0.06)     # a seat in the dark
    door = Shape().box((1.22, 0.09, 2.04), (0, 0, 0), red, bevel=0.04).cylinder(0.3, 0.06, (0, -0.03, 1.4), "gold", 18, rot=(90, 0, 0), bevel=0.015).cylinder(0.22, 0.08, (0, -0.03, 1.4), "sky", 16, rot=(90, 0, 0), material="Glow").box((0.09, 0.1, 0.3), (-0.42, -0.08, 0.8), "steel", bevel=0.02)
    s.part(name + "Hatch", door, (0, y - 0.2, 4.98), collider="box")
    # windows all around
    for a, z, r in ((0.0, 5.9, 0.42), (math.pi / 2, 5.9, 0.42), (math.pi, 5.9, 0.42), (-math.pi / 2, 8.2, 0.34), (math.pi / 2, 8.2, 0.34)):
        w = width(z)
        eye = Shape().cylinder(r + 0.1, 0.16, (0, 0.04, 0), "gold", 18, rot=(90, 0, 0), bevel=0.035).cylinder(r, 0.18, (0, 0.04, 0), "sky", 16, rot=(90, 0, 0), material="Glow")
        if a == math.pi:                                   # somebody sits in there already
            eye.add(teddy(), (0, -0.17, -0.3), 0, 1.5)
        s.add(eye, (math.cos(a) * w, math.sin(a) * w, z), math.degrees(a) + 90)
    # a golden apple for a badge
    s.add(golden_apple(), (math.cos(-1.05) * (width(3.9) + 0.03), math.sin(-1.05) * (width(3.9) + 0.03), 3.6), 0, 6)
    # luggage: a ring of rope, cases, a rubber ring, a lamp, all tied to the nose
    zr = 8.75
    s.tube(circle(width(zr) + 0.14, zr, 24), 0.05, "honey", 6, closed=True).tube(circle(width(zr + 0.5) + 0.2, zr + 0.5, 24), 0.04, "honey", 6, closed=True)
    for i, (tint, size) in enumerate((("cocoa", (0.85, 0.34, 0.6)), ("teal", (0.6, 0.3, 0.5)), ("sun", (0.7, 0.32, 0.45)), ("plum", (0.55, 0.3, 0.66)), ("coral", (0.8, 0.3, 0.5)))):
        a = i * math.tau / 5 + 0.25
        w = width(zr) + 0.3
        bag = Shape().box(size, (0, 0, 0), tint, bevel=0.06).box((size[0] * 0.16, size[1] + 0.03, size[2] + 0.02), (-size[0] * 0.28, 0, 0), darker(tint, 0.4), bevel=0.01).box((size[0] * 0.16, size[1] + 0.03, size[2] + 0.02), (size[0] * 0.28, 0, 0), darker(tint, 0.4), bevel=0.01)
        bag.tube([(-0.12, -0.02, size[2]), (-0.1, -0.02, size[2] + 0.1), (0.1, -0.02, size[2] + 0.1), (0.12, -0.02, size[2])], 0.02, "ink", 5)
        s.add(bag, (math.cos(a) * w, math.sin(a) * w, zr - 0.05), math.degrees(a) + 90)
    # a wing mirror, a number plate, and tin cans on strings
    s.tube([(1.95, -0.7, 6.6), (2.5, -1.1, 6.8)], 0.04, "steel", 6).box((0.5, 0.12, 0.34), (2.62, -1.2, 6.66), red, bevel=0.05, rot=(0, 0, 25)).box((0.4, 0.02, 0.25), (2.65, -1.265, 6.71), "sky", bevel=0, rot=(0, 0, 25), material="Gloss")
    for i in range(5):
        a = -0.9 + i * 0.25
        x, q = math.cos(a) * 1.05, math.sin(a) * 1.05
        s.tube([(x, q, 0.7), (x * 1.5, q * 1.5, 0.25), (x * 2.0, q * 2.0, 0.1)], 0.012, "cream", 3).cylinder(0.09, 0.2, (x * 2.05, q * 2.05, 0.01), ("tomato", "sun", "sea", "steel", "ok")[i], 9, rot=(0, 0, i * 40))
    s.marker(name + "Flame", (0, 0, 0.2), (180, 0, 0)).marker(name + "Seat", (0, -0.4, 5.1))
    s.collide((3.2, 3.2, 9), (0, 0, 5.2)).collide((2.4, 2.4, 8), (0, 0, 5), 45)
    return Shape().part(name, s)
