"""The neighbour's garden: fence and gate, pool, barn, orchard, clothes line, grill."""
import math

import numpy as np

from kit import Shape, colour, mix, outdoors as out
from kit.building import Building
from kit.building import Opening, Room
from kit.surface import Planks, Siding, Tiles, panel

from . import plan
from .plan import BARN, GATE, POOL, YARD

WATER = -0.35


def fence(level):
    x0, y0, x1, y1 = YARD
    gx = GATE[0]
    level.add(out.fence([(x0, y0), (gx - 1.5, y0)], 1.7, seed=1), cell="FenceSouth")
    level.add(out.fence([(gx + 1.5, y0), (x1, y0)], 1.7, seed=2), cell="FenceSouth")
    level.add(out.fence([(x1, y0), (x1, y1)], 1.9, seed=3), cell="FenceEast")
    level.add(out.fence([(x1, y1), (x0, y1)], 1.9, seed=4), cell="FenceNorth")
    level.add(out.fence([(x0, y1), (x0, y0)], 1.9, seed=5), cell="FenceWest")
    g = Shape()
    for x in (-1.62, 1.62):
        g.box((0.42, 0.42, 2.3), (x, 0, 0), "stone", bevel=0.05).box((0.56, 0.56, 0.14), (x, 0, 2.3), "white", bevel=0.04).ball(0.2, (x, 0, 2.6), "gold", sides=9, rings=6)
        g.collide((0.44, 0.44, 2.4), (x, 0, 1.2))
    for side, name in ((-1, "GateLeft"), (1, "GateRight")):
        leaf = Shape()
        for i in range(6):
            h = 1.65 + 0.28 * math.sin((i + 0.5) / 6 * math.pi / 2)
            leaf.prism([(-.09, 0), (.09, 0), (.09, h - .08), (0, h), (-.09, h - .08)], 0.05, (-side * (0.12 + i * 0.23), -0.03, 0.06), mix("tomato", "wine", 0.15 * (i % 3)))
        for z in (0.35, 1.35):
            leaf.box((1.36, 0.06, 0.13), (-side * 0.69, 0.05, z), "iron", bevel=0.01)
        g.part(name, leaf.shade(0.85), (side * 1.4, 0, 0), layer="DoorProcessingInteractingLayer", tag="Door", collider="box")
    level.add(g, (*GATE, 0), cell="FenceSouth")


def pool(level):
    x0, y0, x1, y1 = POOL
    s, deep = Shape(), -1.7
    tile = Tiles("sky", mix("sky", "white", 0.4), 0.6)
    for o, a, w in (((x0, y0), (0, 1), y1 - y0), ((x1, y1), (0, -1), y1 - y0), ((x1, y0), (-1, 0), x1 - x0), ((x0, y1), (1, 0), x1 - x0)):
        panel(s, (*o, deep), (*a, 0), (0, 0, 1), w, -deep, tile)
    panel(s, (x0, y0, deep), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, tile)
    s.collide((x1 - x0, y1 - y0, 0.3), ((x0 + x1) / 2, (y0 + y1) / 2, deep - 0.15))
    for a, b, c, d in ((x0 - 0.9, y0 - 0.9, x1 + 0.9, y0), (x0 - 0.9, y1, x1 + 0.9, y1 + 0.9), (x0 - 0.9, y0, x0, y1), (x1, y0, x1 + 0.9, y1)):
        panel(s, (a, b, 0.12), (1, 0, 0), (0, 1, 0), c - a, d - b, Tiles("cream", "sand", 0.9))
        s.collide((c - a, d - b, 2.0), ((a + c) / 2, (b + d) / 2, -0.88))
    for a, b, c, d in ((x0 - 0.95, y0 - 0.95, x1 + 0.95, y0 - 0.85), (x0 - 0.95, y1 + 0.85, x1 + 0.95, y1 + 0.95), (x0 - 0.95, y0, x0 - 0.85, y1), (x1 + 0.85, y0, x1 + 0.95, y1)):
        s.box((c - a, d - b, 0.4), ((a + c) / 2, (b + d) / 2, -0.29), "white", bevel=0.02, without="d")
    # steps out of the water at the west end
    for i in range(6):
        s.box((0.36, 2.2, 1.7 - i * 0.27 - 0.1), (x0 + 0.2 + i * 0.36, 40, deep), mix("sky", "white", 0.5), bevel=0.02, without="d")
    s.collide((2.75, 2.2, 0.2), (x0 + 1.0, 40, -0.92), (0, 38.5, 0), name="Ramp")
    water = Shape().sheet([(x0, y0, WATER), (x1, y0, WATER), (x1, y1, WATER), (x0, y1, WATER)], [(0, 1, 2, 3)], "sea", material="Water")
    water.patches[0].alpha = 0.6
    s.add(water)
    level.collider("PoolSurface", water, collider="none", area="Swim")
    for i, y in enumerate((38.2, 41.6)):            # sun loungers
        b = Shape().box((0.75, 1.5, 0.1), (0, 0, 0.34), ("tomato", "sun")[i], bevel=0.04).box((0.75, 0.75, 0.1), (0, 0.98, 0.36), ("tomato", "sun")[i], bevel=0.04, rot=(40, 0, 0))
        for x in (-0.3, 0.3):
            b.box((0.06, 1.6, 0.06), (x, 0.1, 0.28), "white", bevel=0.01).box((0.06, 0.06, 0.3), (x, -0.6, 0), "white", bevel=0).box((0.06, 0.06, 0.3), (x, 0.7, 0), "white", bevel=0)
        level.add(b.collide((0.8, 2, 0.45)), (x1 + 1.75, y, 0), 90 + 12 * i)
    p = Shape().cylinder(0.04, 2.4, colour="white", sides=7)
    for i in range(8):
        a, b = i * math.tau / 8, (i + 1) * math.tau / 8
        p.polygon([(0, 0, 2.6), (1.35 * math.cos(a), 1.35 * math.sin(a), 2.1), (1.35 * math.cos(b), 1.35 * math.sin(b), 2.1)], "white" if i % 2 else "tomato")
        p.polygon([(0, 0, 2.59), (1.35 * math.cos(b), 1.35 * math.sin(b), 2.09), (1.35 * math.cos(a), 1.35 * math.sin(a), 2.09)], "cream")
    level.add(p.collide((0.2, 0.2, 2)), (x1 + 1.7, 39.9, 0))
    level.add(s, cell="Pool")
    ring = Shape().tube([(0.42 * math.cos(a), 0.42 * math.sin(a), 0) for a in np.linspace(0, math.tau, 13)[:-1]], 0.13, "tomato", sides=7, closed=True)
    level.shape.part("SwimRing", ring, (13.5, 41.3, WATER + 0.05), mass=1, collider="box")


def barn(level):
    x0, y0, x1, y1 = BARN
    mid = (x0 + x1) / 2
    b = Building([Room("Barn", BARN, Planks("driftwood", 0.35, 0.12), Planks("sand", 0.6, 0.1), skirting=None, no_ceiling=True)],
                 [Opening("BarnDoor", (mid + 1, y0), "door", 1.9, 2.6, options=dict(colour="wine", style="planks")),
                  Opening("BarnGap", (x1, y1 - 1.6), "none", 1.1, 1.2),
                  Opening("WindowBarn", (x0 + 1.7, y0), "window", 1.2, 1.1, 1.1, options=dict(floor="First", jump=1)),
                  Opening("WindowBarnEast", (x1, y0 + 2.4), "window", 1.2, 1.1, 1.1, options=dict(floor="First", jump=1))],
                 (3.4,), Planks(mix("wine", "brick", 0.55), 0.3, 0.1), base=0.1, name="")
    s = b.build()
    level.rooms += b.indoors()
    s.add(out.gable_roof(x0, y0, x1, y1, 3.5, 2.9, 0.5, "slate", "y", mix("wine", "brick", 0.55), steps=6))
    for x in (x0 - 0.12, x1 + 0.12):
        for y in (y0 - 0.12, y1 + 0.12):
            s.box((0.24, 0.24, 3.5), (x, y, 0), "white", bevel=0.02, without="du")
    s.box((1.5, 0.12, 1.5), (mid, y0 - 0.16, 4.0), "white", bevel=0.02).box((1.25, 0.14, 1.25), (mid, y0 - 0.17, 4.12), "walnut", bevel=0.02)
    for i, (x, y, z, a) in enumerate(((x0 + 1.2, y1 - 1.1, 0, 3), (x0 + 2.7, y1 - 1.2, 0, -4), (x0 + 1.9, y1 - 1.1, 0.72, 2), (x0 + 1.1, y1 - 2.4, 0, 88))):
        h = Shape().box((1.35, 0.8, 0.7), colour=mix("sun", "sand", 0.3 + 0.1 * (i % 2)), bevel=0.08)
        for k in (-0.35, 0.35):
            h.box((0.04, 0.83, 0.73), (k, 0, -0.01), "cocoa", bevel=0)
        s.add(h.collide((1.35, 0.8, 0.7)), (x, y, 0.1 + z), a)
    for i in range(4):
        s.box((0.05, 0.05, 1.5), (x0 + 0.22, y0 + 3 + i * 0.4, 0.6), "honey", bevel=0.01, rot=(0, 3, 0))
        s.box((0.05, 0.3, 0.22), (x0 + 0.22, y0 + 3 + i * 0.4, 0.5 if i % 2 else 0.6), "iron", bevel=0.01)
    s.marker("BarnLamp", (mid, (y0 + y1) / 2, 3.0), lamp="point", color="#ffb050", range=7, intensity=2.2, soft=0.15, when="night")
    level.add(s, cell="Barn")


def things(level):
    # clothes line
    c = Shape()
    for x in (-2.4, 2.4):
        c.box((0.11, 0.11, 2.1), (x, 0, 0), "cocoa", bevel=0.02).box((0.09, 0.8, 0.09), (x, 0, 2.0), "cocoa", bevel=0.02).collide((0.15, 0.15, 2.1), (x, 0, 1.05))
    for y in (-0.3, 0.3):
        c.tube([(-2.4, y, 2.05), (0, y, 1.93), (2.4, y, 2.05)], 0.012, "white", sides=3, light=0.3)
    for x, y, w, h, k in ((-1.7, -0.3, 0.8, 1.1, "tomato"), (-0.6, -0.3, 0.9, 1.2, "white"), (0.6, -0.3, 0.6, 0.8, "sun"), (1.5, -0.3, 0.7, 1.0, "sea"), (-1.2, 0.3, 1.4, 1.35, "cream"), (0.9, 0.3, 1.2, 1.2, "lilac")):
        c.box((w, 0.03, h), (x, y, 1.96 - h), k, bevel=0.01, rot=(0, 2 if x > 0 else -2, 0))
    level.add(c, (-13.5, 30.5, 0), 78)
    # grill
    g = Shape().lathe([(0.05, 0.62), (0.34, 0.74), (0.4, 0.95), (0.38, 0.95), (0.0, 0.85)], colour="charcoal", sides=12)
    for i in range(3):
        a = i * 2.1
        g.tube([(0.1 * math.cos(a), 0.1 * math.sin(a), 0.7), (0.38 * math.cos(a), 0.38 * math.sin(a), 0)], 0.025, "iron", sides=5)
    for i in range(4):
        g.box((0.6, 0.015, 0.015), (0, -0.2 + i * 0.13, 0.95), "steel", bevel=0)
    for x, y, k in ((-0.12, 0.05, "brick"), (0.12, -0.08, "brick"), (0.05, 0.18, "coral")):
        g.cylinder(0.035, 0.2, (x, y, 0.99), k, sides=6, rot=(90, 0, 30))
    level.add(g.collide((0.7, 0.7, 1.0)), (-9.2, 35.8, 0))
    level.marker("Grill", (-8.3, 35.8, 0), 90)
    # garden table
    t = Shape().cylinder(0.75, 0.06, (0, 0, 0.72), "white", sides=14, bevel=0.02).cylinder(0.06, 0.72, colour="white", sides=7).collide((1.2, 1.2, 0.8))
    for i in range(3):
        a = i * 2.1 + 0.5
        t.cylinder(0.22, 0.06, (1.15 * math.cos(a), 1.15 * math.sin(a), 0.44), "sea", sides=10, bevel=0.02).cylinder(0.05, 0.44, (1.15 * math.cos(a), 1.15 * math.sin(a), 0), "white", sides=6)
    level.add(t, (-1.5, 41.5, 0))
    # vegetables and their scarecrow
    for i in range(3):
        bed = Shape().box((4.2, 0.9, 0.16), colour="walnut", bevel=0.05, without="d")
        for k in range(8):
            x = -1.8 + k * 0.52
            if i == 0:
                bed.ball(0.2, (x, 0, 0.24), "apple", sides=7, rings=4, lumps=0.15, seed=k, material="Leaf")
            elif i == 1:
                bed.ball(0.16 + 0.05 * (k % 2), (x, 0, 0.25), "pumpkin", sides=8, rings=5, squash=0.8)
            else:
                bed.lathe([(0.09, 0.1), (0, 0.5)], (x, 0, 0.1), "leaf", sides=5, material="Leaf").ball(0.07, (x, 0, 0.18), "tomato", sides=6, rings=4)
        level.add(bed, (-4.2, 46.5 - i * 1.5, 0), 2 * i - 2)
    sc = Shape().box((0.09, 0.09, 1.9), colour="cocoa", bevel=0.01).box((1.5, 0.08, 0.08), (0, 0, 1.25), "cocoa", bevel=0.01, rot=(0, 4, 0))
    sc.box((0.62, 0.26, 0.75), (0, 0, 0.7), "denim", bevel=0.06, taper=1.1).box((0.45, 0.2, 0.2), (-0.5, 0, 1.18), "denim", bevel=0.05).box((0.45, 0.2, 0.2), (0.5, 0, 1.18), "denim", bevel=0.05)
    sc.ball(0.22, (0, 0, 1.72), "sand", sides=9, rings=6).lathe([(0.4, 0), (0.38, 0.03), (0.2, 0.06), (0.12, 0.32), (0, 0.34)], (0, 0, 1.84), "walnut", sides=9)
    level.add(sc.collide((0.3, 0.3, 1.8)), (-0.8, 45, 0), 15)
    # dog house without a dog
    d = Shape().box((1.1, 1.2, 0.8), colour="tomato", bevel=0.03).add(out.gable_roof(-0.55, -0.6, 0.55, 0.6, 0.8, 0.45, 0.14, "pine", "y", "tomato", 0.06, 3, False, gable_wall=0.01))
    d.box((0.5, 0.04, 0.6), (0, -0.6, 0.05), "ink", bevel=0.01)
    level.add(d.collide((1.1, 1.2, 1.2)), (-16.2, 13.2, 0), 30)
    # the way up to the garage roof: tank, boxes, water butt
    w = Shape().cylinder(0.62, 1.0, colour="sea", sides=14, bevel=0.05).collide((1.1, 1.1, 1.0))
    level.add(w, (16.6, 32.2, 0))
    w = Shape().box((1.6, 1.5, 1.95), colour=mix("oak", "driftwood", 0.4), bevel=0.04)
    for z in (0.3, 0.95, 1.6):
        w.box((1.66, 1.56, 0.12), (0, 0, z), "cocoa", bevel=0.02)
    level.add(w.collide((1.62, 1.52, 1.96)), (15.2, 33.0, 0))
    w = Shape().cylinder(0.78, 2.9, colour="steel", sides=14, bevel=0.08)
    for z in (0.5, 1.45, 2.4):
        w.cylinder(0.81, 0.1, (0, 0, z), "iron", sides=14, without="du")
    level.add(w.collide((1.4, 1.4, 2.9)), (13.4, 33.2, 0))
    # lawn mower, wheelbarrow, wood pile
    m = Shape().box((0.6, 0.85, 0.25), (0, 0, 0.12), "tomato", bevel=0.06).box((0.35, 0.4, 0.2), (0, -0.05, 0.36), "charcoal", bevel=0.05)
    for x in (-0.33, 0.33):
        for y in (-0.32, 0.32):
            m.cylinder(0.13, 0.07, (x - 0.035, y, 0.13), "ink", sides=9, rot=(0, 90, 0))
    m.tube([(-0.22, 0.38, 0.3), (-0.22, 1.1, 0.95), (0.22, 1.1, 0.95), (0.22, 0.38, 0.3)], 0.02, "iron", sides=5)
    level.add(m.collide((0.7, 1.2, 0.5)), (14.5, 16, 0), 40)
    p = Shape()
    for r in range(4):
        for i in range(7 - r % 2):
            p.cylinder(0.13, 1.0, (-0.85 + i * 0.28 + 0.14 * (r % 2), 0.5, 0.13 + r * 0.24), mix("cocoa", "oak", ((i * 3 + r) % 4) / 5), sides=7, rot=(90, 0, 0))
    level.add(p.collide((2.1, 1.0, 0.95)), (-9.5, 27.6, 0), 90)
    for x, y, c, tag in ((17.5, 12.5, "navy", ""), (18.6, 12.5, "pine", "")):
        b = Shape().box((0.7, 0.75, 1.05), colour=c, bevel=0.05, taper=1.1).box((0.84, 0.9, 0.1), (0, 0, 1.05), mix(c, "ink", 0.3), bevel=0.04)
        level.add(b.collide((0.75, 0.8, 1.1)), (x, y, 0), 5)


def plants(level):
    trees = ((-15, 17.5, 6.5, "tomato"), (-16.5, 24.5, 5.6, "tomato"), (15.5, 18, 6.2, None), (17, 25, 5.4, "tomato"), (-7, 12, 5.2, "tomato"), (9.5, 12.3, 6.8, None),
             (3.5, 46.6, 6.5, None), (18, 47, 5.8, None), (-17.5, 34.5, 5.5, None), (10.5, 47.6, 5.5, "tomato"))
    for i, (x, y, h, fruit) in enumerate(trees):
        level.add(out.tree(h, seed=i + 3, fruit=fruit, crown=("leaf", "meadow", "moss", "leaf")[i % 4]), (x, y, 0))
    for i, (x, y, c) in enumerate(((-8.9, 19.2, "rose"), (-9.2, 21.5, None), (4.4, 19.2, "rose"), (7.4, 19.1, None), (9.3, 20.6, "sun"), (9.2, 24.6, None), (-18.7, 10.3, None), (18.7, 10.4, "white"),
                                   (-3.4, 10.2, "sun"), (3.4, 10.2, "sun"), (6.2, 34.2, None), (7.6, 34.6, "rose"), (18.5, 35, None), (-18.6, 49, None), (-8, 48.6, "white"), (1.8, 34.2, None))):
        level.add(out.bush(0.62 + 0.12 * (i % 3), seed=i, flowers=c), (x, y, 0))
    for i, (x, y, w, r) in enumerate(((-1.7, 15.9, 2.4, 0), (3.0, 15.9, 2.2, 0), (-8.75, 25, 2.4, 90), (5.3, 18.9, 2.0, 0))):
        level.add(out.flowers(w, 0.7, seed=i), (x, y, 0), r)
    lamp = out.street_lamp("GardenLamp", 3.2)
    level.add(lamp, (2.4, 13.6, 0), 200)
    level.add(out.street_lamp("PoolLamp", 3.2), (7.2, 43.6, 0), -40)


def build(level):
    fence(level)
    pool(level)
    barn(level)
    things(level)
    plants(level)
