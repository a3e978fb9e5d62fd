"""The house has grown a face, and it isn't a morning person."""
import math

import numpy as np

from kit import Shape, colour, mix, plants as green
from kit.surface import Siding
from levels.town.plan import ATTIC, DECK, FLOORS, GATE, OPENINGS, PORCH, YARD

from . import EAVES, FRONT, X1, Y0, blanket, dye_leaves, lantern, lawn, paint_walls, part, skin, timbers, verges

VIOLET, FLAME, BONE, WEB = "#b46bff", "#ffb02e", "#f3ead2", "#dfe3f0"
SHINGLE, WALLS, CELLAR = "#3b2c52", "#77709a", "#3f4a4f"


def lit_pumpkin(r, seed=0, grin=0):
    """A pumpkin whose face glows; it looks to -y."""
    s = Shape()
    green.pumpkin(s, (0, 0, 0), r, 0, ("pumpkin", "#f07a1c", "#e8932a")[seed % 3])

    def on(x, z):                                             # in parts of the radius, from the face's middle
        return x * r, -r * (1.075 * math.sqrt(max(0.05, 1 - x * x - (z / 0.78) ** 2)) + 0.02), r * (0.72 + z)
    for k in (-1, 1):
        s.polygon([on(k * 0.36 - 0.17, 0.12), on(k * 0.36 + 0.17, 0.12), on(k * (0.36 - 0.1 * (grin == 1)), 0.44)], FLAME, "Glow")
    s.polygon([on(-0.07, 0.0), on(0.07, 0.0), on(0, 0.13)], FLAME, "Glow")
    top, low = ((0.0, -0.12, -0.06, -0.12, 0.0), (-0.14, -0.34, -0.2, -0.34, -0.14)) if grin != 2 else ((-0.22, -0.1, -0.15, -0.1, -0.22), (-0.36, -0.28, -0.36, -0.28, -0.36))
    xs = (-0.62, -0.3, 0, 0.3, 0.62)
    for i in range(4):
        s.polygon([on(xs[i], low[i]), on(xs[i + 1], low[i + 1]), on(xs[i + 1], top[i + 1]), on(xs[i], top[i])], FLAME, "Glow")
    return s


def bat(span=1.0):
    s = Shape().ball(0.1, (0, 0, 0), "ink", 7, 5, squash=1.4)
    for k in (-1, 1):
        wing = [(0, 0, 0.08), (k * 0.3, -0.05, 0.2), (k * 0.55, 0.02, 0.1), (k * 0.46, 0.02, -0.04), (k * 0.3, 0, 0.0), (k * 0.16, 0, -0.08)]
        for a, b, c in ((0, 1, 5), (1, 4, 5), (1, 3, 4), (1, 2, 3)):
            for order in ((a, b, c), (c, b, a)):
                s.polygon([wing[i] for i in order], "#2c2438", "Leaf")
        s.lathe([(0.035, 0), (0, 0.1)], (k * 0.055, 0, 0.11), "ink", 4).ball(0.024, (k * 0.04, -0.09, 0.04), FLAME, 5, 4, material="Glow")
    return Shape().add(s, scale=span)


def web(r, rays=7, spread=90.0, rings=5, thick=0.014):
    """A corner full of threads in the plane x-z, from its corner to the right and up."""
    s = Shape()
    ends = [np.array([math.cos(a), 0, math.sin(a)]) * r * (0.85 + 0.15 * (i % 2)) for i, a in enumerate(np.radians(np.linspace(0, spread, rays)))]
    for e in ends:
        s.tube([(0, 0, 0), e], thick, WEB, 3)
    for k in np.linspace(0.25, 0.95, rings):
        points = []
        for a, b in zip(ends, ends[1:]):
            points += [a * k, (a + b) / 2 * k * 0.9]
        s.tube(points + [ends[-1] * k], thick * 0.8, WEB, 3)
    return s


def spider(r=0.45):
    s = Shape().ball(r, (0, -r * 0.8, 0), "#2a2036", 12, 8, squash=1.2).ball(r * 0.55, (0, -r * 0.95, -r * 1.35), "#3a2d4c", 10, 7)
    for k in (-1, 1):
        s.ball(r * 0.2, (k * r * 0.24, -r * 1.4, -r * 1.35), BONE, 8, 6, material="Gloss").ball(r * 0.09, (k * r * 0.2, -r * 1.58, -r * 1.4), "ink", 6, 5)
        for i in range(4):
            a = math.radians(60 - i * 38)
            knee = np.array([k * math.cos(a) * r * 1.9, -r * 1.25, math.sin(a) * r * 1.9 - r * 0.7])
            foot = np.array([k * math.cos(a * 1.15) * r * 3.1, -0.02, math.sin(a * 1.15) * r * 3.0 - r * 0.9])
            s.tube([(k * r * 0.35, -r * 0.8, -r * 0.85), knee, foot], [r * 0.1, r * 0.085, r * 0.04], "#2a2036", 5)
    return s


def ghost(h=1.7, wave=True):
    c = "#b9cdf2"
    a = np.linspace(0, math.tau, 19)[:, None]
    z = np.array([0, 0.12, 0.4, 0.62, 0.8, 0.93, 1.0])[None]
    r = np.array([0.42, 0.36, 0.3, 0.27, 0.25, 0.17, 0.0])[None] * (1 + 0.13 * np.cos(5 * a) * (1 - z) ** 2)
    s = skin(Shape(), np.stack([r * np.cos(a), r * np.sin(a), z + 0 * a + 0.05 * np.cos(5 * a) * (z < 0.01)], -1), c, "Glow")
    for p in s.patches:
        p.colours = p.colours * 0.42
    for k in (-1, 1):
        s.ball(0.045, (k * 0.1, -0.225, 0.8), "ink", 7, 5, squash=1.5)
        s.tube([(k * 0.24, -0.02, 0.62), (k * 0.4, -0.1, 0.68 if k < 0 else 0.82), (k * 0.46, -0.12, 0.6 if k < 0 else 1.0)], [0.08, 0.07, 0.035], [v * 0.42 for v in colour(c)], 6, material="Glow")
    s.ball(0.05, (0, -0.25, 0.67), "ink", 7, 5, squash=1.3)
    return Shape().add(s, scale=h)


def face(look):
    paint_walls(look, Siding(WALLS, 0.4, 0.14, 3), Siding(WALLS, 0.4, 0.14, 5), Siding(CELLAR, 0.3, 0.14, 4))
    part(look, "DarkTimbers", timbers("#4b3c63"))
    s = Shape()
    for o in OPENINGS:
        if o.storey == 2 and abs(o.at[1] - Y0) < 0.1 and o.kind == "window":        # its eyes
            x, z = o.at[0], FLOORS[2] + o.sill + o.height / 2
            k = -1 if x < 0 else 1
            ring = [(x + 1.18 * math.cos(a), FRONT - 0.16, z + 1.0 * math.sin(a)) for a in np.linspace(0, math.tau, 25)[:-1]]
            s.tube(ring, 0.12, FLAME, 6, closed=True, material="Glow")
            s.box((3.1, 0.3, 0.52), (x + 0.05 * k, FRONT - 0.24, z + 0.98), "#1d1428", bevel=0.1, rot=(0, -19 * k, 0))
    x0, y0, x1, _ = PORCH                                     # its teeth; the porch is the mouth
    rng = np.random.default_rng(3)
    for x in np.arange(x0 + 0.25, x1, 0.46):
        h = rng.uniform(0.28, 0.48) + 0.34 * (abs(abs(x + 1.5) - 2.9) < 0.24)
        s.lathe([(0, -h), (0.11, -h * 0.5), (0.19, 0)], (x, y0 - 0.06, FLOORS[1] - 0.2), BONE, 7, smooth=True, material="Gloss")
    for x in np.arange(x0 + 0.3, x1, 0.5):
        if not -1.1 < x < 1.5:
            s.lathe([(0.15, 0), (0.08, 0.2), (0, 0.36)], (x, y0 - 0.12, 0.02), BONE, 7, smooth=True, material="Gloss")
    part(look, "Face", s)
    # the tongue is a runner to the front door
    y = np.array([19.7, 18.4, 17.15, 16.85, 16.45, 16.1, 15.2, 14.3, 13.9])[:, None]
    z = np.array([0.335, 0.335, 0.335, 0.3, 0.19, 0.05, 0.045, 0.045, 0.03])[:, None]
    t = np.linspace(-1, 1, 7)[None]
    w = 0.62 * np.sqrt(np.clip(1 - ((14.8 - y) / 1.0).clip(0, 1) ** 2, 0.02, 1))
    middle = (np.abs(t) < 0.1) + 0 * y
    p = np.stack([0.2 + w * t, y + 0 * t, z + 0.035 * np.abs(t) - 0.02], -1)
    part(look, "Tongue", skin(Shape(), p, np.array(colour("#d8405f")) * (1 - 0.35 * middle[..., None])))


def roof(look):
    for side, name in ((-1, "West"), (1, "East")):
        part(look, f"RoofDark{name}", blanket(side, 0.05, SHINGLE, (0.05, 0.3), 7, ruffle=0.5))
    s = verges(Shape(), (0.34, 0.75), "#2c2140", 0.14, 3, 0.5, 0.12)
    part(look, "GableMoss", s)
    s, rng = Shape(), np.random.default_rng(11)
    for i in range(15):
        a = i * 2.4
        at = (a % 19 - 9.5, 17 - rng.uniform(0, 4), 10.5 + rng.uniform(0, 5.5))
        if abs(at[0]) < 5 and at[2] < 13.6:
            at = (at[0], at[1], 13.6 + rng.uniform(0, 2.4))
        s.add(bat(rng.uniform(1.3, 2.3)), at, (rng.uniform(-15, 15), rng.uniform(-25, 25), rng.uniform(-40, 40)))
    part(look, "Bats", s)
    s = Shape().add(ghost(2.0), (-1.5, Y0 + 0.3, DECK + 0.15), -12).add(ghost(1.25), (1.9, Y0 + 0.2, DECK + 0.25), 14).add(ghost(1.5), (4.05, 30.9, DECK + 3.3), 10)
    part(look, "Ghosts", s)


def creepers(look):
    s = Shape()
    s.add(web(2.7, 7, 52), (-7.75, FRONT - 0.1, EAVES + 0.12))
    s.add(web(2.3, 7, 90), (X1 + 0.05, FRONT - 0.09, EAVES - 0.2), (0, 180, 0))
    s.add(web(1.5, 6, 90), (PORCH[0] + 0.25, PORCH[1] + 0.15, FLOORS[1] - 0.25), (0, 90, 0))
    s.add(web(1.5, 6, 90), (PORCH[2] - 0.15, PORCH[1] + 0.15, FLOORS[1] - 0.25), (0, 180, 0))
    s.add(spider(0.42), (6.75, FRONT - 0.12, EAVES - 1.0), (0, 25, 0))
    s.tube([(-0.0, FRONT - 0.5, DECK - 0.1), (0.0, FRONT - 0.5, ATTIC - 0.1)], 0.014, WEB, 3).add(spider(0.3), (0, FRONT - 0.3, ATTIC - 0.35))
    for o in OPENINGS:                                        # boards where nobody gets in anyway
        if o.kind == "window" and o.options.get("bars") and abs(o.at[1] - Y0) < 0.1 and o.storey < 2:
            for i, (k, a) in enumerate(((0.2, 14), (0.55, -19), (0.85, 7))):
                s.add(Shape().box((o.width + 0.75, 0.06, 0.24), (0, 0, -0.12), mix("driftwood", "ink", 0.35 + 0.1 * i), bevel=0.015), (o.at[0], FRONT - 0.2 - 0.03 * i, FLOORS[o.storey] + o.sill + o.height * k), (0, a, 0))
    part(look, "Creepers", s)


def lanterns(look):
    s = Shape()
    x0, y0, x1, _ = PORCH
    for i, x in enumerate((-4.6, -3.0, 1.75)):
        s.tube([(x, y0 - 0.05, FLOORS[1] + 0.5), (x, y0 - 0.42, FLOORS[1] + 0.45), (x, y0 - 0.42, FLOORS[1] + 0.2)], 0.018, "ink", 4)
        s.lathe([(0, -0.4), (0.15, -0.3), (0.2, -0.12), (0.13, 0.05)], (x, y0 - 0.42, FLOORS[1] + 0.15), VIOLET, 8, smooth=True, material="Glow").lathe([(0.2, 0.03), (0, 0.16)], (x, y0 - 0.42, FLOORS[1] + 0.15), "ink", 8)
    for i, x in enumerate((x0 + 0.4, -1.6, x1 - 0.35)):
        s.add(lit_pumpkin(0.3, i, i), (x, y0 + 0.08, FLOORS[1] + 0.96), (-12, 0, 14 * (1 - i)))
    for x, g in ((-1.25, 1), (1.75, 0)):
        s.add(lit_pumpkin(0.36, g, g), (x, y0 - 0.45, 0.0), -10 * x)
    part(look, "PorchLanterns", s)
    s = Shape()
    for x in (-1.62, 1.62):
        s.add(lit_pumpkin(0.5, 1, 0 if x < 0 else 1), (x, GATE[1], 2.42), 8 if x < 0 else -8)
    part(look, "GatePumpkins", s)
    s = Shape()
    for i, x in enumerate((-18.2, -13.4, -5.6, 4.8, 9.6, 14.4, 18.9)):
        if i % 2:
            s.add(lit_pumpkin(0.34, i, i % 3), (x, YARD[1], 1.66), 14 - 9 * (i % 4))
        else:
            s.tube([(x, YARD[1], 1.6), (x, YARD[1], 2.5), (x, YARD[1] - 0.3, 2.62), (x, YARD[1] - 0.42, 2.5)], 0.03, "ink", 5)
            s.lathe([(0, -0.45), (0.16, -0.34), (0.21, -0.12), (0.14, 0.05)], (x, YARD[1] - 0.42, 2.4), VIOLET, 8, smooth=True, material="Glow").lathe([(0.21, 0.03), (0, 0.18)], (x, YARD[1] - 0.42, 2.4), "ink", 8)
            lantern(look, f"VioletLight{i}", (x, YARD[1] - 0.5, 2.3), VIOLET, 6, 1.6)
    for x, k in ((-19.4, 0), (-9.5, 0), (7.4, 0), (2.0, 0)):
        s.add(web(0.95, 6, 80), (x, YARD[1] - 0.1, 0.55 + k))
    part(look, "FenceLanterns", s)
    lantern(look, "MouthLight", (-1.5, 17.6, 2.6), "#ff9a3a", 6, 2.0)


def graves(look):
    dye_leaves(look, "OldLeaves", (("#c9672a", "#6b2f2a"), ("#8a4f7d", "#43284f"), ("#b58a2e", "#5e3a28")), 0.05)
    part(look, "OldLawn", lawn("#6c7a46", "#4b4a58", 0.03, 0.85))
    # whoever lies in the flower bed has found a golden apple, too
    arm, skin_ = Shape(), "#8fb56a"
    arm.tube([(0, 0, -0.1), (0.03, 0, 0.35), (0, -0.02, 0.72)], [0.14, 0.12, 0.1], skin_, 8).tube([(0, 0, -0.05), (0.02, 0, 0.3)], [0.2, 0.175], VIOLET, 8)
    arm.ball(0.16, (0, -0.02, 0.82), skin_, 9, 6, squash=0.9)
    for i in range(5):
        a = math.radians(-150 + i * 62)
        d = np.array([math.cos(a), math.sin(a), 0])
        arm.tube([d * 0.1 + (0, 0, 0.86), d * 0.25 + (0, 0, 1.0), d * 0.25 + (0, 0, 1.16), d * 0.17 + (0, 0, 1.27)], [0.05, 0.048, 0.042, 0.03], skin_, 6)
    green.hanging_apple(arm, (0, 0, 1.14), 0.21, "gold", 40)
    s = Shape().add(arm, (3.3, 15.85, 0.08), (8, -10, 25), 1.15)
    for i, (x, y, a) in enumerate(((-4.4, 15.4, 10), (5.0, 13.4, -14), (7.6, 12.9, 6))):
        s.box((0.7, 0.16, 0.72), (x, y, -0.05), "slate", bevel=0.04, rot=(-6, a / 2, a)).cylinder(0.35, 0.16, (x, y + 0.08, 0.66), "slate", 14, rot=(90, 0, a))
        s.ball(0.55, (x, y - 0.75, -0.02), "walnut", 10, 4, squash=0.22)
    s.add(lit_pumpkin(0.55, 2, 0), (-6.9, 11.6, 0), 20).add(lit_pumpkin(0.4, 1, 2), (6.1, 12.5, 0), -15)
    part(look, "Graves", s)


def build():
    look = Shape()
    face(look)
    roof(look)
    creepers(look)
    lanterns(look)
    graves(look)
    return look
