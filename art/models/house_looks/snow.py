"""The first snow, and somebody has been up on the ladder with four hundred coloured bulbs."""
import math

import numpy as np

from kit import Shape, mix
from levels.town import house
from levels.town.plan import ATTIC, CHIMNEY, DECK, FLOORS, GATE, OPENINGS, PORCH, YARD

from . import BACK, EAVES, FRONT, TOP, VERGE, X1, Y0, blanket, bulbs, crowns, fringe, lantern, lawn, loaf, on_slope, part, swollen, verges

SNOW, SHADE, ICE = "#ffffff", "#c4d6f0", "#cfe8fb"
PARTY = ("#ff4a3a", "#ffd34f", "#4fd36a", "#4aa8ff", "#ff7ad0")


def icicles(s, a, b, longest, seed=0, every=0.22):
    a, b = np.asarray(a, float), np.asarray(b, float)
    rng = np.random.default_rng(seed)
    for t in np.arange(0.02, 0.99, every / np.linalg.norm(b - a)):
        if rng.random() < 0.8:
            h = longest * rng.uniform(0.25, 1) ** 1.5
            s.lathe([(0.0, -h), (0.05 * min(1, h * 3), 0)], a + (b - a) * (t + rng.uniform(-0.003, 0.003)), ICE, 5, smooth=True, material="Gloss")


def roof(look):
    for side, name in ((-1, "West"), (1, "East")):
        part(look, f"RoofSnow{name}", blanket(side, 0.3, SNOW, (0.1, 0.45), 3))
    s = verges(Shape(), (0.18, 0.5), SNOW, 0.2, 5, 0.8, 0.16)
    loaf(s, (-TOP, Y0 - 0.35, DECK + 0.9), (TOP, Y0 - 0.35, DECK + 0.9), 0.26, 0.2, SNOW, 4, 0.25)
    fringe(s, (-3.5, Y0 - 0.45, DECK), (3.5, Y0 - 0.45, DECK), (0, -1, 0), (0.12, 0.3), SNOW, 0.1, 0.1, 8)
    part(look, "GableSnow", s)
    part(look, "GableSnowNorth", verges(Shape(), (0.18, 0.5), SNOW, 0.2, 9, 0.8, 0.2, out=1))
    x0, y0, x1, y1 = CHIMNEY
    s = Shape()
    for a, b in (((x0, y0), (x1, y0)), ((x0, y1), (x1, y1)), ((x0, y0), (x0, y1)), ((x1, y0), (x1, y1))):
        loaf(s, (*a, DECK + 1.04), (*b, DECK + 1.04), 0.36, 0.2, SNOW, 1)
    for side, y in ((1, 23.2), (1, 29.6), (-1, 30.6), (-1, 22.6)):                  # the dormers
        x = side * (house.edge(EAVES + 0.9) - 0.9)
        for k in (-1, 1):
            s.ball(0.95, (x, y + 0.5 * k, EAVES + 2.72), SNOW, 10, 6, squash=0.42, low=SHADE)
    part(look, "ChimneySnow", s)


def ledges(look):
    s = Shape()
    front = FRONT - 0.12
    for o in OPENINGS:
        if o.kind == "window" and abs(o.at[1] - Y0) < 0.1:
            z = FLOORS[o.storey] + o.sill
            if "box" not in o.options:
                loaf(s, (o.at[0] - o.width / 2 - 0.12, front, z), (o.at[0] + o.width / 2 + 0.12, front, z), 0.24, 0.13, SNOW, o.at[0])
            loaf(s, (o.at[0] - o.width / 2 - 0.1, front, z + o.height + 0.08), (o.at[0] + o.width / 2 + 0.1, front, z + o.height + 0.08), 0.22, 0.13, SNOW, o.at[0] + 1)
    for z in (FLOORS[2], ATTIC):
        w = X1 + 0.2 if z == FLOORS[2] else house.edge(ATTIC) - 0.3
        loaf(s, (-w, front, z), (w, front, z), 0.2, 0.16, SNOW, z, 0.35)
        icicles(s, (-w, front, z - 0.1), (w, front, z - 0.1), 0.42, round(z))
    part(look, "SillSnow", s)
    s = Shape()
    x0, y0, x1, _ = PORCH
    loaf(s, (x0, y0 + 0.1, FLOORS[1] + 0.94), (x1, y0 + 0.1, FLOORS[1] + 0.94), 0.26, 0.22, SNOW, 2)
    fringe(s, (x0 - 0.15, y0 - 0.12, FLOORS[1] - 0.04), (x1 + 0.15, y0 - 0.12, FLOORS[1] - 0.04), (0, -1, 0), (0.1, 0.3), SNOW, 0.12, 0.1, 2)
    icicles(s, (x0, y0 - 0.16, FLOORS[1] - 0.16), (x1, y0 - 0.16, FLOORS[1] - 0.16), 0.55, 5, 0.3)
    for a, b in ((x0 + 0.3, -0.9), (1.4, x1 - 0.1)):
        loaf(s, (a, y0 + 0.1, FLOORS[0] + 0.94), (b, y0 + 0.1, FLOORS[0] + 0.94), 0.24, 0.18, SNOW, a)
    part(look, "BalconySnow", s)
    s = Shape()
    loaf(s, (8.1, 25.65, FLOORS[1] + 0.05), (13.9, 25.65, FLOORS[1] + 0.05), 0.5, 0.28, SNOW, 6)
    fringe(s, (8.1, 25.62, FLOORS[1]), (13.9, 25.62, FLOORS[1]), (0, -1, 0), (0.12, 0.34), SNOW, 0.14, 0.1, 6)
    part(look, "GarageSnow", s)


def fence(look):
    for name, a, b in (("West", YARD[0], GATE[0] - 1.6), ("East", GATE[0] + 1.6, YARD[2])):
        s, rng, x = Shape(), np.random.default_rng(len(name)), a
        while x < b - 0.4:                                   # here and there somebody has made a snowball
            end = min(b, x + rng.uniform(1.2, 4.5))
            loaf(s, (x, YARD[1] - 0.02, 1.58), (end, YARD[1] - 0.02, 1.58), 0.26, 0.3, SNOW, x, 0.22)
            x = end + 0.12
        for x in np.arange(a + 0.8, b, 1.7):                 # drifts at its foot
            s.ball(rng.uniform(0.6, 1.1), (x, YARD[1] - 0.1, 0), SNOW, 9, 4, squash=0.3, low=SHADE)
        part(look, f"FenceSnow{name}", s)
    s = Shape()
    for x in (-1.62, 1.62):
        s.ball(0.3, (x, GATE[1], 2.86), SNOW, 10, 6, squash=0.6, low=SHADE)
        loaf(s, (x - 0.3, GATE[1], 2.42), (x + 0.3, GATE[1], 2.42), 0.6, 0.12, SNOW, x)
    part(look, "GateSnow", s)


def plants(look):
    """Snow lies on every leaf that looks up."""
    front, back = Shape(), Shape()
    for balls in crowns(0.4):
        for p in balls:
            up = np.clip((p.normals[:, 2:3] - 0.3) / 0.25, 0, 1)
            q = swollen(p, 0.15 * up - 0.05, SNOW, SHADE)
            seen = (up[p.faces[:, :3]] > 0).any((1, 2))
            q.faces, q.charts, q.uvs = q.faces[seen], q.charts[seen], q.uvs[seen]
            if seen.any():
                (front if p.verts[:, 1].mean() < 27 else back).patches.append(q)
    part(look, "TreeSnow", front)
    part(look, "TreeSnowBack", back, BACK)
    part(look, "LawnSnow", lawn(SNOW, SHADE))


def wreath(look):
    """Around the highest window."""
    s = Shape()
    ring = [(1.25 * math.cos(a), 0, 1.12 * math.sin(a)) for a in np.linspace(0, math.tau, 23)[:-1]]
    for i, (x, _, z) in enumerate(ring):
        s.ball(0.24, (x, 0, z), mix("pine", "leaf", 0.4 * (i % 3)), 8, 5, lumps=0.25, seed=i, material="Leaf")
        if i % 2:
            s.ball(0.085, (x, -0.22, z), PARTY[i % 5], 7, 5, material="Glow")
    for k in (-1, 1):
        s.ball(0.3, (0.3 * k, -0.22, -1.16), "tomato", 9, 6, squash=0.65, material="Gloss").box((0.2, 0.04, 0.8), (0.16 * k, -0.24, -1.9), "tomato", bevel=0.01, rot=(0, 16 * k, 0))
    s.ball(0.13, (0, -0.32, -1.16), "wine", 8, 6, material="Gloss")
    part(look, "Wreath", Shape().add(s, (0, FRONT - 0.16, ATTIC + 1.32)))


def visitor(look):
    """Somebody took the wrong chimney."""
    s = Shape()
    for k, a in ((-1, -14), (1, 22)):
        leg = Shape().cylinder(0.15, 0.75, colour="tomato", sides=9).cylinder(0.19, 0.14, (0, 0, 0.72), SNOW, 9, bevel=0.05)
        leg.cylinder(0.14, 0.3, (0, 0, 0.86), "ink", 9, material="Gloss").ball(0.17, (0, -0.12, 1.2), "ink", 9, 6, squash=0.75, material="Gloss")
        s.add(leg, (0.17 * k, 0, 0), (10 * k, a, 0))
    part(look, "Visitor", Shape().add(s, (4.05, 30.95, DECK + 3.5), 0, 1.25))


def snowman():
    s = Shape().ball(0.62, (0, 0, 0.5), SNOW, 14, 9, low=SHADE, lumps=0.03).ball(0.45, (0, 0, 1.28), SNOW, 13, 8, low=SHADE, lumps=0.03).ball(0.33, (0, 0, 1.88), SNOW, 12, 8, low=SHADE)
    for i in range(3):
        s.ball(0.045, (0, -0.44 + 0.03 * abs(i - 1), 1.1 + i * 0.17), "ink", 6, 4)
    for x in (-0.11, 0.11):
        s.ball(0.045, (x, -0.31, 1.97), "ink", 7, 5, material="Gloss")
    for i in range(6):                                        # he has seen things
        a = math.radians(-150 + i * 24)
        s.ball(0.02, (0.15 * math.cos(a), -0.325, 1.86 + 0.1 * math.sin(a)), "ink", 5, 3)
    s.lathe([(0.055, 0), (0, 0.42)], (0, -0.3, 1.9), "pumpkin", 7, rot=(84, 0, 8))
    s.tube([(0.34 * math.cos(a), 0.34 * math.sin(a), 1.62 + 0.02 * math.sin(3 * a)) for a in np.linspace(0, math.tau, 13)[:-1]], 0.09, "tomato", 7, closed=True)
    s.box((0.17, 0.05, 0.5), (0.2, -0.37, 1.12), "tomato", bevel=0.02, rot=(8, 6, 0)).box((0.18, 0.06, 0.08), (0.2, -0.375, 1.14), "sun", bevel=0.02, rot=(8, 6, 0))
    # his hat is the neighbour's saucepan
    s.cylinder(0.27, 0.3, (0.03, 0, 2.12), "steel", 12, bevel=0.02, rot=(0, 9, 0), material="Gloss").tube([(0.3, 0, 2.3), (0.75, 0.02, 2.28)], 0.035, "ink", 6)
    for side, hand in ((-1, ((0.15, 0.22), (-0.02, 0.26), (0.22, 0.08))), (1, ((0.18, 0.16), (0.02, 0.24), (0.24, 0)))):
        end = np.array([side * 0.98, -0.12, 1.72 if side < 0 else 1.5])
        s.tube([(side * 0.36, 0, 1.35), (side * 0.7, -0.06, 1.48), end], [0.04, 0.032, 0.022], "cocoa", 5)
        for dx, dz in hand:
            s.tube([end, end + (side * dx, -0.02, dz)], 0.014, "cocoa", 4)
    return s.collide((0.95, 0.95, 2.1))


def lights(look):
    s = Shape()
    for side in (-1, 1):
        a, b = on_slope(side, -VERGE - 0.16, -0.6, -0.28), on_slope(side, -VERGE - 0.16, 7.4, -0.28)
        bulbs(s, a, b, PARTY, 0, 0.5, 0.085)
    w = X1 + 0.2
    for i in range(4):
        bulbs(s, (-w + i * w / 2, FRONT - 0.2, FLOORS[2] - 0.05), (-w + (i + 1) * w / 2, FRONT - 0.2, FLOORS[2] - 0.05), PARTY, 0.28, seed=i)
    part(look, "GableBulbs", s)
    s = Shape()
    x0, y0, x1, _ = PORCH
    for a, b in ((x0, -3.0), (-3.0, 0.0), (0.0, x1)):
        bulbs(s, (a, y0 - 0.2, FLOORS[1] + 0.85), (b, y0 - 0.2, FLOORS[1] + 0.85), PARTY, 0.3, seed=round(a))
    part(look, "BalconyBulbs", s)
    s = Shape()
    for x in np.arange(YARD[0], -2.5, 3.6):
        bulbs(s, (x, YARD[1] - 0.12, 1.62), (x + 3.6, YARD[1] - 0.12, 1.62), PARTY, 0.3, 0.5, seed=round(x))
    for x in np.arange(1.8, YARD[2] - 3, 3.6):
        bulbs(s, (x, YARD[1] - 0.12, 1.62), (x + 3.6, YARD[1] - 0.12, 1.62), PARTY, 0.3, 0.5, seed=round(x))
    part(look, "FenceBulbs", s)
    lantern(look, "BulbLightWest", (-5, 16.2, 4.2), "#ff9a7a", 8, 2.2)
    lantern(look, "BulbLightEast", (5, 18.2, 6.2), "#8ac0ff", 8, 2.2)


def build():
    look = Shape()
    roof(look)
    ledges(look)
    fence(look)
    plants(look)
    look.part("Snowman", snowman(), (5.6, 11.5, 0), 12, collider="none")
    lights(look)
    wreath(look)
    visitor(look)
    return look
