"""The greenhouse. The instructions said "a little water". Nobody had told the fountain."""
import math

import numpy as np

from kit import Shape, mix, plants_mars as grown, props_items as items
from kit.surface import Plain

from . import plan
from .dresser import Hall, T
from .lamps import lamp
from .plan import FOUNTAIN, GREENHOUSE, UPPER

S, SE, E, NE, N, NW, W, SW = range(8)
FX, FY = FOUNTAIN


def sector(a, b, r0, r1, n=6):
    """A bed between two circles around the fountain, angles in degrees."""
    t = np.radians(np.linspace(a, b, n))
    return [(FX + r1 * math.cos(v), FY + r1 * math.sin(v)) for v in t] + [(FX + r0 * math.cos(v), FY + r0 * math.sin(v)) for v in t[::-1]]


def earth(a, b):
    """What is in a bed carries whoever jumps in. Others walk around it."""
    s, n = Shape(), max(2, round((b - a) / 9))
    for i in range(n):
        t = a + (b - a) * (i + 0.5) / n
        r = math.radians(t)
        s.collide((2.3, math.radians((b - a) / n) * 7.9, 0.34), (FX + 7.1 * math.cos(r), FY + 7.1 * math.sin(r), 0.17), t, area="None")
    return s


def paths():
    """Flagstones around the fountain and to the door, in earth that was tidy once."""
    s, rng = Shape(), np.random.default_rng(4)
    v, f, cols = [], [], []
    for r, n in ((3.6, 20), (4.35, 24), (5.1, 28)):
        for i in range(n):
            a, w = math.tau * (i + 0.5 * (r > 4 < 5)) / n, math.tau / n * 0.46
            c = Plain(mix("stone", ("white", "rose", "slate")[rng.integers(3)], 0.25)).c
            k = len(v)
            v += [(FX + q * math.cos(a + t * w), FY + q * math.sin(a + t * w), 0.014) for q, t in ((r - 0.33, -1), (r + 0.33, -1), (r + 0.33, 1), (r - 0.33, 1))]
            f.append((k, k + 1, k + 2, k + 3))
            cols += [c] * 4
    for i in range(7):
        for y in (-0.7, 0, 0.7):
            k, x = len(v), -28.1 + i * 0.75
            v += [(x - 0.33, FY + y - 0.32, 0.012), (x + 0.33, FY + y - 0.32, 0.012), (x + 0.33, FY + y + 0.32, 0.012), (x - 0.33, FY + y + 0.32, 0.012)]
            f.append((k, k + 1, k + 2, k + 3))
            cols += [Plain(mix("stone", ("white", "rose", "slate")[(i + int(y * 2)) % 3], 0.25)).c] * 4
    return s.sheet(v, f, normal=(0, 0, 1), colours=cols)


def grow_lamp(length=5.0):
    s = Shape().box((length, 0.34, 0.1), (0, 0, -0.1), "white", bevel=0.03).box((length - 0.2, 0.2, 0.03), (0, 0, -0.125), "lilac", bevel=0, material="Glow")
    for x in (-1, 1):
        s.tube([(x * length * 0.4, 0, 0), (x * length * 0.4, 0, 2.2)], 0.012, "steel", 4)
    return s


def hammock_apple():
    """Too heavy for its twig, too round for the basket."""
    s = Shape().add(grown.giant_apple("gold", 1.3), (0, 0, 0.12))
    for i in range(5):
        a = i * math.tau / 5
        s.box((0.12, 0.5, 0.14), (0.5 * math.cos(a), 0.5 * math.sin(a), 0), "honey", bevel=0.02, rot=math.degrees(a))
    return s


def spaceman():
    """Keeps the birds away. There are none: it works."""
    return Shape().add(T.hazmat_suit(), (0, 0.1, 1.95)).tube([(0, 0.04, 0), (0, 0.04, 1.9)], 0.045, "driftwood", 6).tube([(-0.75, 0.02, 1.25), (0.75, 0.02, 1.25)], 0.035, "driftwood", 6).ball(0.1, (0, -0.1, 2.02), "honey", 9, 5, squash=0.6)


def blossoms(c, length=0.5, seed=0):
    """A cluster that hangs, pale at its tip."""
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(7):
        t = i / 6
        s.ball(0.1 * (1 - 0.6 * t), (rng.uniform(-0.04, 0.04), rng.uniform(-0.04, 0.04), -0.06 - length * t), mix(c, "white", 0.5 * t), 6, 4, material="Leaf", light=0.3)
    return s


def arbour(length, wide, high, seed=0):
    """A roof of laths along y that has been taken over; its posts stand on the side of -x, the wall carries the other."""
    s, rng, n = Shape(), np.random.default_rng(seed), 4
    for i in range(n):
        y = (i / (n - 1) - 0.5) * (length - 0.3)
        s.box((wide + 0.5, 0.1, 0.14), (0, y, high), "white", bevel=0.02)
        if i in (0, n - 1):
            s.box((0.13, 0.13, high), (-wide / 2, y, 0), "white", bevel=0.02, without="du").collide((0.13, 0.13, high), (-wide / 2, y, high / 2))
            s.add(grown.climber([(-wide / 2, y, 0.1), (-wide / 2 - 0.06, y, high * 0.5), (-wide / 2, y, high + 0.1)], seed + i, 0.035, "leaf", 0.4, 0.3))
    for x in np.linspace(-wide / 2, wide / 2, 6):
        s.box((0.07, length + 0.3, 0.07), (x, 0, high + 0.14), "white", bevel=0)
    for i, x in enumerate((-0.42, -0.12, 0.2)):
        y = np.linspace(-0.55, 0.55, 6) * length
        s.add(grown.climber(np.column_stack([x * wide + rng.uniform(-0.2, 0.2, 6), y, np.full(6, high + 0.24)]), seed + 5 + i, 0.04, ("leaf", "sea", "leaf")[i], 0.34, 0.42))
    for i in range(11):
        s.add(blossoms(("lilac", "rose", "coral")[i % 3], rng.uniform(0.35, 0.6), i), (rng.uniform(-0.46, 0.3) * wide, rng.uniform(-0.5, 0.5) * length, high + 0.08))
    return s


def terrace(level):
    """Where the gardener sat and looked at what he had done."""
    u = Hall(level, GREENHOUSE, "Greenhouse", UPPER)
    x0, y0, x1, y1 = plan.GREENHOUSE_GALLERY
    for i, y in enumerate((7.4, 14.6)):
        u.put((x0 + x1) / 2 + 0.1, y, arbour(3.3, 3.6, 2.85, 10 + i))
        for k, (dx, dy, drop, c) in enumerate(((0, 0, 0.5, "lamp"), (-0.75, 0.9, 0.3, "coral"), (-0.5, -1.0, 0.4, "sun"))):
            u.put(-24.9 + dx, y + dy, Shape().tube([(0, 0, 0), (0, 0, -drop)], 0.006, "ink", 3).ball(0.15, (0, 0, -drop - 0.1), c, 12, 7, squash=0.8, material="Glow"), 0, 2.85)
        lamp(level, f"TerraceLamp{i + 1}", (-24.9, y, UPPER + 2.1), "#ffcf90", 4.5, 7)
    # south: tea, a book, the best armchair in the whole base
    u.put(-24.3, 6.5, T.round_rug(1.05, "coral", "butter"))
    u.put(-23.8, 5.9, T.armchair("sun"), -55)
    u.wall(E, 4.05, T.round_table(0.34, "sea"), gap=0.05)
    u.wall(E, 4.05, items.cup("coral"), 0.74, gap=0.3)
    u.wall(E, 2.75, T.planter(1.5, 5))
    # north: a hammock, and what he listened to
    u.wall(E, -3.7, T.hammock(), gap=0.05)
    u.wall(E, -5.5, T.radio(), gap=0.2)
    for side in (-1, 1):
        u.put(-23.5, 11 + side * 1.75, T.topiary("apple", 1.45))
        u.put(-26.55, 11 + side * 2.2, T.pot_plant("monstera" if side > 0 else "palm", "coral", 4 + side), side * 40)
        u.put(-26.5, 11 + side * 5.55, grown.curly_fern(1.3, 6 + side), 0, 0.1)
    # flowers along the rim, for those below
    for i, y in enumerate((5.5, 8.45, 9.35, 12.65, 13.55, 16.5)):
        u.put(x0 - 0.02, y, T.window_box(0.84, i), -90, 0.62)
        for k in (-0.3, 0.25):
            u.put(x0 - 0.14, y + k, grown.climber([(0, 0, 0.55), (-0.05, 0.03, 0.1), (0.02, -0.04, -0.4 - 0.3 * (i % 3))], i, 0.015, ("leaf", "sea")[i % 2], 0.22, 0.2))


def overgrow(h):
    """Whatever was a path, a rack or a plan of the beds."""
    rng, outline = np.random.default_rng(11), np.array(GREENHOUSE, float)
    mid = outline.mean(0)
    for i in range(520):
        q = mid + rng.uniform(-10.6, 10.6, 2)
        off = math.hypot(q[0] - FX, q[1] - FY)
        if off < 5.6 or (6.0 < off < 8.3 and q[0] < -31) or abs(q[0] - mid[0]) + abs(q[1] - mid[1]) > 16 or (q[0] > -29 and abs(q[1] - FY) < 1.2):
            continue
        h.put(*q, Shape().add(T.lawn_tuft(i % 12), scale=rng.uniform(1.2, 2.4)), rng.uniform(0, 360), -0.02)
    for x, y, r, seed in ((-25.2, 5.4, 0.9, 31), (-25.4, 16.3, 1.0, 32), (-29.6, 20.4, 1.2, 33), (-38.6, 20.6, 1.1, 34), (-30.4, 1.5, 1.0, 35), (-39.8, 1.8, 1.1, 36), (-43.9, 8.0, 1.0, 37)):
        h.put(x, y, grown.carpet(r, seed, ("leaf", "sea", "grass", "moss")))
    for x, y, thing, turn in ((-27.2, 18.0, grown.giant_leaf_plant(2.7, 11), 0), (-24.6, 4.6, grown.giant_leaf_plant(2.4, 12, "leaf", "mint"), 0), (-43.2, 6.2, grown.curly_fern(2.6, 8), 0),
                              (-43.6, 14.6, grown.giant_leaf_plant(2.6, 13, "teal", "sea"), 0), (-30.6, 1.4, grown.snapper("nothing", 5, 1.6), 160), (-38.4, 20.2, grown.giant_flower(3.2, "rose", 8), 200)):
        h.put(x, y, thing, turn)
    for y, seed in ((6.4, 1), (9.3, 2), (12.8, 3), (15.4, 4)):
        h.put(-23.05, y, T.ivy(1.9, 3.2, seed), -90)
    # roots that have found the way out
    for pts in ([(-31.9, 18.5, 0.1), (-29.4, 16.8, 0.08), (-27.6, 16.4, 0.1), (-25.4, 14.6, 0.05), (-23.6, 12.6, 0.1)], [(-30.2, 5.2, 0.1), (-28.9, 6.0, 0.06), (-27.4, 9.0, 0.08), (-25.0, 9.2, 0.05), (-23.5, 9.6, 0.2)]):
        soft = np.array(pts)
        for _ in range(2):                                   # corners cut twice are bends
            soft = np.concatenate([soft[:1], np.stack([soft[:-1] * 0.75 + soft[1:] * 0.25, soft[:-1] * 0.25 + soft[1:] * 0.75], 1).reshape(-1, 3), soft[-1:]])
        h.put(0, 0, Shape().tube(soft, np.linspace(0.2, 0.04, len(soft)), mix("plum", "cocoa", 0.4), 7, material="Leaf"))


def build(level):
    h = Hall(level, GREENHOUSE, "Greenhouse")
    h.put(0, 0, paths())
    white = mix("white", "mint", 0.3)
    # beds in a ring, with ways between them
    beds = {"north": (62, 118), "west": (157, 203), "south": (242, 298), "northwest": (129, 146), "southwest": (214, 231)}
    for a, b in beds.values():
        h.put(0, 0, grown.bed(sector(a, b, 5.9, 8.3), 0.4, white).add(earth(a, b)))
    def at(angle, r):
        t = math.radians(angle)
        return FX + r * math.cos(t), FY + r * math.sin(t)
    z = 0.32
    def plant(angle, r, thing, turn=0, low=z):
        h.put(*at(angle, r), thing, turn, low)
    plant(70, 7.2, grown.giant_flower(4.4, "coral", 1), 20)
    plant(84, 6.6, grown.giant_leaf_plant(2.0, 1))
    plant(97, 7.4, grown.giant_flower(5.3, "sun", 2, "pumpkin", shades=True), -160)
    plant(110, 6.8, grown.curly_fern(2.4, 1))
    plant(135, 7.1, grown.bulb_tree(5.6, 1))
    plant(160, 6.7, grown.giant_leaf_plant(2.3, 4, "teal", "mint"))
    plant(200, 6.8, grown.curly_fern(2.0, 4, "leaf"))
    plant(225, 7.1, grown.bulb_tree(4.8, 3, "coral"))
    plant(250, 6.8, grown.snapper("boot", 1, 2.1), -60)
    plant(262, 7.5, grown.giant_flower(3.9, "lilac", 4, "butter"), -150)
    plant(276, 6.7, grown.giant_leaf_plant(1.9, 7, "leaf", "apple"))
    plant(290, 7.2, grown.snapper("tie", 3, 1.8), 30)
    for angle, r, seed in ((78, 7.6, 1), (104, 6.4, 2), (156, 7.7, 3), (205, 7.7, 4), (247, 7.7, 5), (284, 7.8, 6), (270, 6.3, 7), (90, 7.9, 8)):
        plant(angle, r, grown.carpet(0.75, seed))
    # the plateau: a mushroom that somebody furnished
    h.put(*plan.PLATEAU, grown.giant_mushroom(UPPER, 2.4, "tomato", 2))
    px, py = plan.PLATEAU
    h.put(px - 1.1, py + 0.8, T.deck_chair("sun"), 60, UPPER)
    h.put(px - 1.0, py - 0.9, T.radio(), 100, UPPER)
    h.put(px - 1.5, py - 0.2, T.pot_plant("cactus", "white", 5), 0, UPPER)
    for x, y, hh, r, c, seed in ((px + 1.9, py + 4.3, 2.1, 1.0, "plum", 3), (px + 1.6, py - 4.6, 1.5, 0.8, "coral", 4), (px + 2.6, py + 5.4, 1.1, 0.55, "sun", 5)):
        h.put(x, y, grown.giant_mushroom(hh + 0.8, r, c, seed), 0, -0.4)
    # along the glass
    for side, along in ((S, -3.6), (S, 0), (S, 3.6), (N, -3.6), (N, 3.6)):
        h.wall(side, along, T.planter(2.2, side + int(abs(along))), gap=0.25)
    h.wall(N, 0.2, T.shelf_of_jars(7), gap=0.3)
    h.wall(SW, 2.2, T.garden_tools(), gap=0.1)
    h.wall(SW, 0.6, T.feed_sack(), gap=0.3)
    h.wall(SW, -0.3, T.feed_sack(), gap=0.35, turn=30)
    h.wall(SW, -1.9, T.water_pump(), gap=0.35)
    h.put(-42.7, 17.6, T.beehive(), 120)
    h.put(-27.0, 3.4, hammock_apple(), 0)
    h.put(-25.6, 18.7, spaceman(), 40)
    h.put(-27.0, 19.6, T.wheelbarrow("apples"), 150)
    h.put(-24.2, 8.2, T.workbench(), -90)
    h.put(-24.3, 8.6, T.pot_plant("tulips", "coral", 3), 0, 0.9)
    h.put(-24.3, 7.7, T.pot_plant("dead", "white", 1), 0, 0.9)
    h.put(-24.0, 13.9, T.barrel("sea"), 0)
    h.put(-24.4, 14.8, T.watering_can(), 60)
    h.put(-24.2, 15.6, T.watering_can(), -30)
    h.put(-38.9, 3.0, T.garden_gnome(0), 200)
    h.put(-31.2, 18.7, T.garden_gnome(2), 20)
    h.put(-34.6, 4.6, T.bench(), 180)
    h.put(-31.9, 1.6, T.hose(), 20)
    h.put(FX - 0.6, FY + 2.0, T.water_lilies(2), 0, 0.5)
    h.put(FX - 1.5, FY - 1.3, T.water_lilies(5), 0, 0.5)
    h.put(FX + 1.9, FY - 1.0, items.boot(), 70, 0.42)
    # what climbs
    corner = [np.array(q) for q in GREENHOUSE]
    for i, seed in ((0, 1), (3, 2), (4, 3), (5, 4), (6, 5), (7, 6)):
        q = corner[i] + (np.array(FOUNTAIN) - corner[i]) * 0.025
        top = corner[i] + (np.array(FOUNTAIN) - corner[i]) * 0.12
        h.put(0, 0, grown.climber([(*q, 0), (*q, 3.2), (*q, 6.3), (*top, 8.0)], seed, 0.08, ("leaf", "sea", "pine")[i % 3], 0.42, 0.5))
        h.put(*(corner[i] + (np.array(FOUNTAIN) - corner[i]) * 0.08), grown.carpet(1.1, seed + 20))
    for y, seed in ((5.3, 8), (16.7, 9)):
        h.put(0, 0, grown.climber([(-26.7, y, 0), (-26.7, y, 4.4), (-26.9, y - (y - 11) * 0.3, 4.75), (-26.95, 11 + (y - 11) * 0.35, 4.7)], seed, 0.07, "leaf", 0.36, 0.45))
    for i, (x, y, d) in enumerate(((-37, 14.5, 2.6), (-31.4, 7.2, 2.2), (-36.4, 6.6, 3.0), (-32.2, 15.6, 2.4), (-40.5, 12.5, 2.0))):
        h.put(x, y, T.vine(d, i), i * 40, 9.4)
    overgrow(h)
    terrace(level)
    for i, (x, y) in enumerate(((-34, 4.6), (-34, 17.4), (-40.2, 11))):
        h.put(x, y, grow_lamp(), 0 if i < 2 else 90, 6.6 + 1.9 * (i == 2))
        lamp(level, f"GrowLamp{i + 1}", (x, y, 6.2 + 1.9 * (i == 2)), "#b878ff", 26, 12, soft=0.6)
    lamp(level, "GreenhouseDoorLamp", (-25.3, 11, 3.9), "#ffe0a8", 6, 9)
    lamp(level, "MushroomLamp", (px + 0.4, py, 3.3), "#ff9a70", 3, 6)
