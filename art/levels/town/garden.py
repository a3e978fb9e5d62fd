"""The neighbour's garden: fence and gate, pool, barn, orchard, clothes line, grill."""
import math

import numpy as np

from kit import Shape, mix, outdoors as out, plants as green, props_items as items, props_yard as yard
from kit.building import Building
from kit.building import Opening, Room
from kit.surface import Planks, Tiles, panel

from .plan import BARN, GATE, GOLDEN_TREE, GRILL, PARASOL, POOL, YARD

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
        g.box((0.42, 0.42, 2.3), (x, 0, 0), "stone", bevel=0.05).box((0.56, 0.56, 0.14), (x, 0, 2.3), "white", bevel=0.04).add(items.golden_apple(), (x, 0, 2.42), x * 40, 3.6)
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
        panel(s, (*o, deep), (*a, 0), (0, 0, 1), w, 0.12 - deep, tile)
    panel(s, (x0, y0, deep), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, tile)
    s.collide((x1 - x0, y1 - y0, 0.3), ((x0 + x1) / 2, (y0 + y1) / 2, deep - 0.15))
    for a, b, c, d in ((x0 - 0.9, y0 - 0.9, x1 + 0.9, y0), (x0 - 0.9, y1, x1 + 0.9, y1 + 0.9), (x0 - 0.9, y0, x0, y1), (x1, y0, x1 + 0.9, y1)):
        panel(s, (a, b, 0.12), (1, 0, 0), (0, 1, 0), c - a, d - b, Tiles("cream", "sand", 0.9))
        s.collide((c - a, d - b, 2.0), ((a + c) / 2, (b + d) / 2, -0.88))
    for a, b, c, d in ((x0 - 0.95, y0 - 0.95, x1 + 0.95, y0 - 0.85), (x0 - 0.95, y1 + 0.85, x1 + 0.95, y1 + 0.95), (x0 - 0.95, y0 - 0.9, x0 - 0.85, y1 + 0.9), (x1 + 0.85, y0 - 0.9, x1 + 0.95, y1 + 0.9)):
        s.box((c - a, d - b, 0.8), ((a + c) / 2, (b + d) / 2, -0.69), "white", bevel=0.02, without="d")
    # steps out of the water at the west end
    for i in range(6):
        s.box((0.36, 2.2, 1.7 - i * 0.27 - 0.1), (x0 + 0.2 + i * 0.36, 40, deep), mix("sky", "white", 0.5), bevel=0.02, without="d")
    s.collide((2.75, 2.2, 0.2), (x0 + 1.0, 40, -0.92), (0, 38.5, 0), name="Ramp")
    water = Shape().sheet([(x0, y0, WATER), (x1, y0, WATER), (x1, y1, WATER), (x0, y1, WATER)], [(0, 1, 2, 3)], "sea", material="Water")
    water.patches[0].alpha = 0.6
    s.add(water)
    level.collider("PoolSurface", water, collider="none", area="Swim")
    for i, y in enumerate((37.8, 39.2)):
        level.add(yard.deck_chair(("tomato", "sun")[i]), (x1 + 1.7, y, 0), 85 + 12 * i)
    level.add(s, cell="Pool")
    ring = Shape().tube([(0.42 * math.cos(a), 0.42 * math.sin(a), 0) for a in np.linspace(0, math.tau, 13)[:-1]], 0.13, "tomato", sides=7, closed=True)
    level.shape.part("SwimRing", ring, (13.5, 41.3, WATER + 0.05), mass=1, collider="box", matter="Rubber")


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
    level.rooms += b.indoors() + [((x0, y0, 3.3), (x1, y1, 7), 0.8)]
    s.add(out.gable_roof(x0, y0, x1, y1, 3.5, 2.9, 0.5, "slate", "y", mix("wine", "brick", 0.55), steps=6))
    for y, inward in ((y0 + 0.14, 1), (y1 - 0.14, -1)):
        s.sheet([(x0, y, 3.4), (x1, y, 3.4), (mid, y, 6.35)], [(1, 0, 2) if inward > 0 else (0, 1, 2)], "driftwood", (0, inward, 0))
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
    def put(x, y, thing, turn=0, z=0.0):
        level.add(thing, (x, y, z), turn)
    put(-13.5, 30.5, yard.clothes_line(4.2, 2), 78)
    put(*GRILL, yard.grill(), 90)
    put(*PARASOL, yard.parasol_table("tomato"), 10)
    level.marker("Grill", (-8.2, 35.9, 0), -90)
    for i, kind in enumerate(("cabbage", "tomato", "carrot")):
        put(-4.4 + 0.15 * i, 46.9 - i * 1.7, green.vegetable_bed(3.2, 1.0, kind, i), 2 * i - 2)
    put(-1.6, 45.2, yard.scarecrow(), 15)
    put(-16.2, 13.2, yard.dog_house("tomato"), 30)
    put(-6.6, 44.2, yard.wheelbarrow("apples"), 60)
    put(-8.9, 46.9, yard.beehive(), 20)
    put(14.6, 16.2, yard.swing(), 25)
    put(5.2, 46.2, yard.hammock(), 12)
    put(-17.9, 21.4, yard.bird_bath())
    put(6.9, 15.3, yard.garden_gnome(0), -20)
    put(-3.2, 12.0, yard.garden_gnome(2), 30)
    put(-8.62, 28.9, yard.garden_tools(), 90)
    put(-9.5, 27.2, green.log_pile(), 90)
    put(17.6, 12.4, yard.bin("navy"), 5)
    put(18.6, 12.4, yard.bin("pine"), -4)
    put(-12.2, 36.6, green.stump())
    # the way up to the garage roof: water butt, box, tank
    w = Shape().cylinder(0.62, 1.0, colour="sea", sides=14, bevel=0.05).collide((1.1, 1.1, 1.0))
    put(16.6, 32.2, w)
    wood = mix("honey", "driftwood", 0.4)
    w = Shape().box((1.5, 1.4, 1.93), colour=mix(wood, "cocoa", 0.35), bevel=0, without="d")
    for z in (-0.02, 0.87, 1.76):
        w.box((1.53, 1.43, 0.18), (0, 0, z), wood, bevel=0)
    for x in (-0.71, 0.71):
        for y in (-0.66, 0.66):
            w.box((0.2, 0.2, 1.96), (x, y, 0), mix(wood, "cocoa", 0.15), bevel=0.02, without="d")
    put(15.2, 33.0, w.collide((1.62, 1.52, 1.96)))
    w = Shape().cylinder(0.78, 2.9, colour="steel", sides=14, bevel=0.08)
    for z in (0.5, 1.45, 2.4):
        w.cylinder(0.81, 0.1, (0, 0, z), "iron", sides=14, without="du")
    put(13.4, 33.2, w.collide((1.4, 1.4, 2.9)))
    # the pool's
    x0, y0, x1, y1 = POOL
    put(12.8, y1 + 0.55, yard.diving_board(), 0, 0.12)
    put(x1 + 0.05, 41.6, yard.pool_ladder(), -90, 0.12)
    put(9.9, 42.2, green.water_lilies(1), 0, WATER + 0.01)


def plants(level):
    trees = ((-15, 17.5, 6.5, "tomato"), (-16.5, 24.5, 5.6, "tomato"), (15.5, 18, 6.2, None), (17, 25, 5.4, "tomato"), (-14.5, 10.9, 5.0, "tomato"), (11.5, 11.9, 6.4, None),
             (3.5, 46.6, 6.5, None), (18, 47, 5.8, None), (-17.5, 34.5, 5.5, None), (10.5, 47.6, 5.5, "tomato"))
    for i, (x, y, h, fruit) in enumerate(trees):
        level.add(out.tree(h, seed=i + 3, fruit=fruit, crown=("leaf", "meadow", "moss", "leaf")[i % 4]), (x, y, 0))
    for i, (x, y, c) in enumerate(((-8.9, 19.2, "rose"), (-9.2, 21.5, None), (4.4, 19.2, "rose"), (7.4, 19.1, None), (9.3, 20.6, "sun"), (9.2, 24.6, None), (-18.7, 10.3, None), (18.7, 10.4, "white"),
                                   (-3.4, 10.2, "sun"), (3.4, 10.2, "sun"), (6.2, 34.2, None), (7.6, 34.6, "rose"), (18.5, 35, None), (-18.6, 49, None), (-8, 48.6, "white"), (1.8, 34.2, None))):
        level.add(out.bush(0.62 + 0.12 * (i % 3), seed=i, flowers=c), (x, y, 0))
    for i, (x, y, w, r) in enumerate(((-1.7, 15.9, 2.4, 0), (3.0, 15.9, 2.2, 0), (-8.75, 25, 2.4, 90), (5.3, 18.9, 2.0, 0))):
        level.add(out.flowers(w, 0.7, seed=i), (x, y, 0), r)
    # the tree that everybody in town talks about
    level.add(green.golden_apple_tree(3.9), (*GOLDEN_TREE, 0), cell="GoldenTree")
    level.marker("GoldenTreeLight", (-6.4, 12.4, 2.4), lamp="point", color="#ffd060", range=4, intensity=0.9, when="night")
    for i, (x, y, w, h, turn) in enumerate(((-8.14, 20.9, 1.5, 3.0, -90), (3.5, 19.86, 1.4, 3.1, 0), (-7.4, 33.14, 1.3, 2.8, 180), (8.14, 24.9, 1.3, 3.2, 90))):
        level.add(green.ivy(w, h, i), (x, y, 0), turn)
    for i, (x, y) in enumerate(((13.9, 27.0), (13.95, 30.6), (14.0, 31.3), (-8.6, 31.9), (-8.7, 32.6))):
        level.add(green.sunflower(1.7 + 0.25 * (i % 3), i), (x, y, 0), i * 40 + 60)
    for x in (-1.9, 1.9):
        level.add(green.topiary("apple" if x < 0 else "ball", 1.5), (x + 0.2, 11.0, 0))
    for i in range(14):
        x, y = (-18.8 + (i * 7.7) % 37.6, 10.0 if i % 2 else 48.9)
        level.add(green.lawn_tuft(i), (x, y, 0), i * 30, 1.9)
    lamp = out.street_lamp("GardenLamp", 3.2)
    level.add(lamp, (2.4, 13.6, 0), 200)
    level.add(out.street_lamp("PoolLamp", 3.2), (7.2, 43.6, 0), -40)


def build(level):
    fence(level)
    pool(level)
    barn(level)
    things(level)
    plants(level)
