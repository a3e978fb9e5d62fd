"""The rooms of the ring: what each tells about the man who digs so deep."""
import math

import numpy as np

from kit import Shape, furniture, furniture_living, furniture_rooms, furniture_workshop, mix, plants, props_lab, props_lair, props_station, props_street, props_yard, vehicles
from kit.dresser import Dresser, Things
from kit.furniture_rooms import _duck as duck
from kit.props_street import fruit_crate, phone_box, post_box, traffic_cone
from town import fittings

from .house import ROOMS
from .plan import WINDOWS

T = Things(furniture, furniture_living, furniture_rooms, furniture_workshop, plants, props_lab, props_lair, props_station, props_street, props_yard, vehicles)
CEILING = 3.55


def room(level, name):
    rect, z, _ = ROOMS[name]
    return Dresser(level, rect, z)


def beams(r, high, places, along="x", thick=0.26, c="cocoa", braces=True):
    """Timbers below a ceiling, with struts to the walls. Places are metres from the room's middle."""
    x0, y0, x1, y1 = r.rect
    s = Shape()
    length = (x1 - x0 if along == "x" else y1 - y0) - 0.24
    for i, at in enumerate(places):
        b = Shape().box((length, thick, thick * 1.15), (0, at, high - thick * 1.15), mix(c, "oak", 0.12 * (i % 3)), bevel=0.03)
        if braces:
            for side in (-1, 1):
                b.box((0.95, thick * 0.7, thick * 0.7), (side * (length / 2 - 0.34), at, high - 0.62), c, bevel=0.02, rot=(0, side * 45, 0))
                b.box((0.2, thick, high), (side * (length / 2 - 0.1), at, 0), c, bevel=0.02, without="du")
        s.add(b)
    r.floor((x0 + x1) / 2, (y0 + y1) / 2, s, 0 if along == "x" else 90)


def ribs(r, high, places, along="y", c="iron", glow="alarm"):
    """Steel frames all around a corridor, with a bead of light."""
    x0, y0, x1, y1 = r.rect
    for at in places:
        s = Shape()
        w = (x1 - x0 if along == "y" else y1 - y0) - 0.24
        for side in (-1, 1):
            s.box((0.2, 0.3, high - 0.4), (side * (w / 2 - 0.1), 0, 0), c, bevel=0.02, without="d").box((0.75, 0.3, 0.2), (side * (w / 2 - 0.3), 0, high - 0.55), c, bevel=0.02, rot=(0, side * 42, 0))
            s.box((0.03, 0.12, 0.9), (side * (w / 2 - 0.21), 0, 1.3), glow, bevel=0, material="Glow")
        s.box((w - 0.6, 0.3, 0.18), (0, 0, high - 0.18), c, bevel=0.02)
        r.floor((x0 + x1) / 2 if along == "y" else at, at if along == "y" else (y0 + y1) / 2, s, 0 if along == "y" else 90)


def runs(r, points, radius=0.08, c="copper"):
    r.level.add(T.pipes(np.asarray(points, float) + (0, 0, r.z), radius, c))


def cellar(level):
    """It could be anybody's, if it weren't for the hole."""
    r = room(level, "Cellar")
    beams(r, 5.15, (-5.15, -0.95, 4), "y", 0.28)               # no post stands before a door
    r.floor(-9.2, 6.6, T.bulb("CellarBulb1", 1.9, 9, 4.6), z=5.15).floor(-3.4, 3.0, T.bulb("CellarBulb2", 2.1, 9, 4.2), z=5.15)
    r.wall("w", 0.55, T.cage_lamp("LandingLamp", reach=5, strength=1.5), 4.35)
    for i, x in enumerate((-9.0, -7.7)):
        r.wall("n", x, T.shelf_of_jars(i))
    r.wall("n", -6.3, T.wine_rack(1)).wall("n", -4.7, T.metal_shelf(1.2, 3))
    r.wall("s", -3.9, T.tun(0.85, 1.5)).wall("s", -1.95, T.tun(0.78, 1.4, "honey"))
    r.wall("s", -8.0, T.tun(0.7, 1.3)).floor(-8.0, 2.3, T.barrel("oak")).floor(-8.7, 2.7, T.barrel("cocoa"))
    r.floor(-11.1, 0.9, T.coal(2)).floor(-10.3, 1.7, T.sack("sand"), 20)
    # the work table by the hole
    r.wall("e", 6.75, T.table(1.5, 0.75, "oak")).wall("e", 7.2, T.table_lamp("CellarDesk", "pine"), 0.77, gap=0.18)
    r.floor(-1.6, 6.9, T.stool("cocoa"))
    r.floor(-5.6, 5.4, fruit_crate("apple"), 15).floor(-4.8, 5.7, fruit_crate("apple"), -8).floor(-5.3, 5.55, fruit_crate("apple"), 40, 0.34)
    r.floor(-6.9, 4.6, T.sack("sand"), 30).floor(-7.4, 4.2, T.sack("stone"), -20)
    # pickles, pickles, and something that isn't one
    r.floor(-0.75, 1.1, T.toxic_barrel("sun")).floor(-0.7, 1.75, T.barrel("oak"))
    r.floor(-0.75, 1.1, umbrella(), 0, 0.88)
    r.wall("n", -0.5, T.mouse_door())
    hole(r)


def umbrella():
    """One paper umbrella makes a cocktail of everything."""
    s = Shape().tube([(0, 0, -0.05), (0.07, 0, 0.34)], 0.008, "honey", 5).lathe([(0.2, 0), (0, 0.1)], (0.068, 0, 0.28), "rose", 10, rot=(0, 12, 0)).lathe([(0, 0.09), (0.19, 0)], (0.068, 0, 0.275), "tomato", 10, rot=(0, 12, 0))
    return s.ball(0.06, (-0.1, 0.05, 0.03), "tomato", 8, 5)


def hole(r):
    """Where the wall gave way. Planks keep people from falling through, mostly."""
    s, rng = Shape(), np.random.default_rng(5)
    y0, y1, top = 2.4, 5.6, 3.0
    clay = mix("brick", "stone", 0.35)
    for k in range(13):                                       # the torn edge: bricks that stay where they were
        z = 0.1 + k * 0.23
        for side, y in ((-1, y0), (1, y1)):
            w = rng.uniform(0.05, 0.42) + (0.16 if k > 9 else 0)
            s.box((0.26, w, 0.21), (0, y - side * w / 2, z), mix(clay, "cocoa", 0.3 * rng.random()), bevel=0.025, rot=(0, 0, rng.uniform(-4, 4)))
    for i in range(9):
        y, h = y0 + 0.18 + i * 0.355, rng.uniform(0.08, 0.4) + 0.35 * abs(i - 4) / 4
        s.box((0.26, 0.34, h), (0, y, top - h), mix(clay, "cocoa", 0.3 * rng.random()), bevel=0.03, rot=(rng.uniform(-5, 5), 0, 0))
    for z, a in ((0.55, 4), (1.02, -3)):
        s.box((0.05, 3.5, 0.2), (-0.17, 4, z), mix("driftwood", "honey", 0.3), bevel=0.015, rot=(a, 0, 0))
    for i in range(11):
        s.box((rng.uniform(0.12, 0.3), rng.uniform(0.15, 0.36), rng.uniform(0.08, 0.18)), (-0.35 - rng.random() * 0.7, rng.uniform(2.6, 5.4), 0), mix(clay, "cocoa", 0.3 * rng.random()), bevel=0.02, rot=rng.uniform(0, 90))
    s.collide((0.12, 3.4, 3.0), (0, 4, 1.6))
    r.level.add(s)


def galleries(level):
    """Art, or at least frames; and the windows that the whole corridor was built for."""
    w, n = room(level, "GalleryWest"), room(level, "GalleryNorth")
    w.floor(-2, 12.6, carpet(1.5, 8.6)).floor(-2, 16.9, Shape().box((1.5, 0.9, 0.014), colour="wine", bevel=0))
    n.floor(6.4, 16.1, carpet(1.5, 13.0), 90)
    for i, y in enumerate((9.0, 13.6, 16.2)):
        w.wall("w", y, T.portrait((0, 3, 6)[i], (1.0, 1.25, 0.9)[i]), 1.95)
    for y in (10.1, 14.9):
        w.wall("w", y, T.wall_lamp(f"GalleryLamp{int(y)}"), 2.1)
    for i, (x, h) in enumerate(((0.9, 0.9), (5.0, 1.2), (10.3, 1.25), (12.7, 0.8))):
        n.wall("n", x, T.portrait((1, 7, 4, 9)[i], h), 1.95)
    n.wall("n", 0.2, T.wall_lamp("GalleryLampCorner"), 2.1).wall("n", 11.6, T.wall_lamp("GalleryLampEast"), 2.1).wall("n", 5.95, T.wall_lamp("GalleryLampMiddle"), 2.1)
    # the jewel of the collection
    n.wall("n", 2.9, T.pedestal(1.0, 0.35, "white")).wall("n", 2.9, T.gilded(T.toilet()), 0.35, gap=0.12).floor(2.9, 16.45, T.rope(1.5))
    n.floor(2.9, 16.2, T.spot_lamp("JewelLamp", 30, strength=12, angle=50), 180, CEILING)
    n.floor(7.0, 14.75, T.binoculars(), 0).floor(4.75, 14.5, T.pot_plant("palm", "gold")).floor(9.25, 14.5, T.pot_plant("palm", "gold", 1))
    w.floor(-0.55, 13.4, T.pot_plant("snake", "gold")).floor(-0.6, 8.5, T.pot_plant("fern", "gold", 2))
    w.wall("s", -3.5, Shape().add(T.pedestal(0.5, 0.9, "white")).add(bust(), (0, 0, 0.9)))
    panes(level)
    for r, along in ((w, "y"), (n, "x")):
        x0, y0, x1, y1 = r.rect
        s = Shape()
        length = (y1 - y0 if along == "y" else x1 - x0)
        for i in range(int(length / 2.4) + 1):                # coffers
            s.box((0.16, 3.72, 0.14), (-length / 2 + 0.2 + i * (length - 0.4) / int(length / 2.4), 0, CEILING - 0.14), "cocoa", bevel=0.02)
        r.floor((x0 + x1) / 2, (y0 + y1) / 2, s, 90 if along == "y" else 0)


def panes(level):
    """Thick glass: what happens in the hall is to stay there."""
    for o in WINDOWS:
        s = Shape()
        for x, w in ((-1.45, 0.22), (-1.05, 0.08), (-0.25, 0.3), (0.25, 0.1), (0.95, 0.24)):        # so clean that only gleams show
            foot = [(x, 0, 0), (x + w, 0, 0), (x + w + 0.45, 0, o.height), (x + 0.45, 0, o.height)]
            s.polygon(foot, "screen", "Glass").polygon(foot[::-1], "screen", "Glass")
        for x in (-0.6, 0.6):
            s.box((0.06, 0.08, o.height), (x, 0, 0), "brass", bevel=0)
        s.collide((o.width, 0.14, o.height))
        level.add(s, (*o.at, o.sill), 90 if o.at[0] == 0 else 0)


def carpet(w, d):
    s = Shape().box((w, d, 0.014), colour="tomato", bevel=0).box((w - 0.12, d - 0.1, 0.004), (0, 0, 0.014), "gold", bevel=0).box((w - 0.2, d - 0.18, 0.004), (0, 0, 0.018), "wine", bevel=0)
    return s


def bust():
    """Himself, in marble, with sunglasses."""
    s = Shape().box((0.34, 0.22, 0.12), colour="white", bevel=0.03).ball(0.17, (0, 0, 0.2), "white", 11, 7, squash=0.8).ball(0.15, (0, 0, 0.46), "white", 12, 9, squash=1.15).ball(0.05, (0, -0.15, 0.43), "white", 8, 6)
    for x in (-1, 1):
        s.box((0.11, 0.03, 0.07), (x * 0.065, -0.145, 0.48), "ink", bevel=0.012, material="Gloss").tube([(x * 0.11, -0.13, 0.52), (x * 0.15, 0.02, 0.52)], 0.008, "ink", 4)
    return s.box((0.2, 0.05, 0.035), (0, -0.145, 0.375), "white", bevel=0.015)


def den(level):
    """Where he sits when he says that he is working."""
    r = room(level, "Den")
    r.wall("w", 11.5, T.sofa(2.2, "pumpkin")).floor(-9.3, 11.5, T.round_rug(1.5, "wine", "butter")).floor(-9.7, 11.5, T.coffee_table(), 90)
    r.wall("n", -8.0, fittings.monitor_wall(3.2)).floor(-8.0, 13.2, T.armchair("teal"), 0)
    r.wall("w", 9.3, T.floor_lamp("DenLamp", "pumpkin")).wall("w", 13.8, T.table(1.4, 1.0, "tomato"))
    r.wall("s", -10.4, T.locker("DenLocker", "sea")).wall("s", -9.75, T.locker(None, "sea")).wall("s", -7.6, T.cot(), turn=90)
    r.floor(-5.2, 14.25, T.pedestal(0.6, 0.9, "honey")).wall("e", 13.2, T.fridge(None, "tomato")).wall("e", 9.3, T.vending_machine())
    r.floor(-8, 11.5, T.ceiling_lamp("DenCeiling", 0.6, "teal"), 0, CEILING)
    # one costume for every day of the week, all the same
    line = Shape().tube([(-3.4, 0, 0), (0, 0, -0.12), (3.4, 0, 0)], 0.012, "cream", 4)
    for i in range(6):
        x = -2.6 + i * 1.0
        z = -0.12 * (1 - (x / 3.4) ** 2)
        line.box((0.42, 0.03, 0.36), (x, 0, z - 0.4), "denim", bevel=0.02).box((0.17, 0.03, 0.42), (x - 0.12, 0, z - 0.8), "denim", bevel=0.02).box((0.17, 0.03, 0.42), (x + 0.12, 0, z - 0.8), "denim", bevel=0.02).box((0.14, 0.035, 0.12), (x, 0, z - 0.33), "amber", bevel=0)
    r.floor(-8, 8.75, line, 0, 3.3)
    r.floor(-9.75, 11.3, pizza(), 20, 0.41).floor(-9.6, 12.0, pizza(), -30, 0.41).floor(-8.9, 10.2, pizza(), 50)


def pizza():
    s = Shape().box((0.36, 0.36, 0.035), colour="sand", bevel=0.006).box((0.36, 0.03, 0.34), (0, 0.2, 0.02), "sand", bevel=0.006, rot=(-20, 0, 0)).cylinder(0.15, 0.012, (0, 0, 0.036), "amber", 14)
    for i in range(5):
        s.cylinder(0.025, 0.006, (0.09 * math.cos(i * 1.3), 0.09 * math.sin(i * 1.3), 0.047), "tomato", 7)
    return s


def lab(level):
    """A tree in a tube, and everything that was tried before."""
    r = room(level, "Lab")
    r.floor(3.4, 22.7, T.apple_tube("AppleTube"))
    for i, (x, guest, c) in enumerate(((-2.2, "eye", "apple"), (-0.7, "fish", "screen"), (0.8, "brain", "apple"), (2.3, None, "screen"), (3.8, "apple", "apple"))):
        tank = T.specimen_tank(f"Tank{i}" if i % 2 == 0 else None, c, guest)
        if guest is None:
            tank.add(duck(), (0, 0, 1.0), 20, 3.2)             # the control group
        r.wall("n", x, tank)
    r.wall("n", 6.0, T.server_rack(1)).wall("n", 6.75, T.server_rack(2)).wall("n", 9.0, T.desk(None, "white"), gap=0.12).wall("n", 9.4, T.monitor(2), 0.78, gap=0.1).wall("n", 10.9, T.flask_shelf(1.2, 2), 1.5).wall("n", 10.9, T.lab_table(4))
    r.wall("e", 24.6, T.vat()).wall("e", 22.2, T.planter(1.8, 1)).wall("e", 20.1, T.planter(1.8, 4)).wall("e", 22.2, T.vent(0.7), 2.5)
    r.floor(8.6, 22.4, T.lab_table(1), 90).wall("s", 4.6, T.hamster_wheel())
    r.floor(-1.7, 20.7, T.lab_table(2), 12).floor(7.6, 24.9, T.blackboard(), -28).floor(5.5, 24.7, T.robot_arm(), -50)
    r.floor(4.98, 24.27, T.watering_can(), -50, 1.08)
    r.wall("w", 20.3, T.gas_bottles()).wall("w", 25.7, T.fuel_cell_rack()).wall("s", 0.4, T.locker(None, "white")).wall("s", 1.0, T.locker(None, "mint")).wall("s", 2.6, T.hazmat_suit(), 2.0).wall("s", 3.3, T.hazmat_suit(), 2.0)
    r.wall("s", 10.4, T.console(2.2, 3))
    for i, (x, y) in enumerate(((-1.2, 22.7), (8.4, 25.0), (8.4, 20.2))):
        r.floor(x, y, T.tube_lamp(f"LabTube{i + 1}", 2.2), 0, CEILING)
    for y, c in ((19.0, "mint"), (19.35, "copper"), (26.2, "mint")):
        runs(r, [(-3.8, y, 3.3), (11.8, y, 3.3)], 0.09, c)
    runs(r, [(3.4, 22.7, 3.5), (3.4, 19.0, 3.3)], 0.16, "steel")


def passage(level):
    """What stands about here stood still once too long."""
    r = room(level, "Passage")
    ribs(r, CEILING, (2.7, 5.6, 11.2, 14.0, 17.3))
    for x, y, thing, w, d, h, turn in ((15.1, 13.3, T.garden_gnome(2), 1.0, 0.9, 1.5, 10), (16.9, 10.6, T.scooter("tomato"), 1.0, 1.9, 1.45, 80), (15.2, 9.1, post_box(), 0.95, 0.9, 1.6, -15), (17.2, 5.2, T.deck_chair("sun"), 1.1, 1.3, 1.4, 170), (14.95, 4.1, T.pot_plant("palm", "coral"), 0.9, 0.9, 1.5, 0)):
        if thing.bounds()[1][2] < 1:
            thing = Shape().add(thing, scale=1.25 / thing.bounds()[1][2] if thing.bounds()[1][2] < 0.8 else 1.15)
        r.floor(x, y, T.ice_block(thing, w, d, h, int(y)), turn)
    for i, y in enumerate((15.7, 9.7, 3.2)):
        r.wall("e" if i != 1 else "w", y, T.cage_lamp(f"PassageLamp{i + 1}", "#ff5a3c", "alarm", 8, 4.5), 2.5)
    for x in (14.35, 17.65):
        runs(r, [(x, 0.3, 3.2), (x, 17.7, 3.2)], 0.07, "steel")
    r.floor(16, 8.2, frost(3.2, 12))
    for i, (x, y) in enumerate(((16, 12.2), (16, 4.6))):       # the cold has a light of its own
        level.marker(f"FrostLight{i + 1}", (x, y, 0.9), lamp="point", color="#7fd0ff", range=6, intensity=3.6, when="always")
    r.floor(16, 9, icicles(11, 15.8))
    for i, (x, y, k) in enumerate(((14.35, 11.6, 1.0), (17.7, 12.6, 1.2), (14.4, 7.3, 1.1), (17.65, 3.4, 1.0), (17.7, 16.6, 0.9), (14.4, 17.3, 0.8))):
        r.floor(x, y, drift(k, i), i * 50)
    r.floor(17.2, 14.6, snowman(), 60)
    niche = room(level, "Niche")
    niche.floor(18.64, 7.6, T.rocking_chair("oak"), 200).floor(19.5, 9.5, T.barrel_stove(), 0).floor(19.4, 8.5, T.dome_lamp("NicheLamp"), 0, CEILING)
    niche.floor(19.25, 8.5, T.round_rug(0.75, "tomato", "cream")).wall("n", 18.75, T.picture(0.6, 0.45, 3), 2.0).wall("s", 19.9, T.wall_shelf(0.8, 4), 1.6).wall("s", 20.05, T.crate_stack(2), turn=4)
    level.marker("StoveLight", (19.5, 9.2, 1.2), lamp="point", color="#ff9a4a", range=5, intensity=2.4, when="always")


def icicles(rows, length):
    """Along both pipes below the ceiling, and wherever a frame holds them."""
    s, rng = Shape(), np.random.default_rng(8)
    for i in range(rows * 9):
        x, y = (-1, 1)[i % 2] * 1.65, (i / (rows * 9) - 0.5) * length
        deep = rng.uniform(0.1, 0.5)
        s.lathe([(0, -deep), (0.035 + 0.03 * deep, 0)], (x + rng.uniform(-0.05, 0.05), y + rng.uniform(-0.07, 0.07), 3.16), mix("sky", "white", rng.uniform(0.3, 0.8)), 5)
    return s


def drift(size, seed):
    s, rng = Shape(), np.random.default_rng(seed)
    for i in range(6):
        s.ball(size * rng.uniform(0.2, 0.42), (rng.uniform(-0.25, 0.25) * size, rng.uniform(-0.6, 0.6) * size, -0.03), mix("white", "sky", 0.25 * rng.random()), 10, 5, squash=0.55)
    return s


def snowman():
    """On guard since the first test. He has his chief's moustache."""
    s = Shape().ball(0.42, (0, 0, 0.34), "white", 14, 9).ball(0.31, (0, 0, 0.92), "white", 13, 8).ball(0.23, (0, 0, 1.36), "white", 12, 8).lathe([(0.035, 0), (0, 0.26)], (0, -0.2, 1.36), "pumpkin", 7, rot=(95, 0, 0))
    for x in (-1, 1):
        s.ball(0.03, (x * 0.08, -0.2, 1.44), "ink", 6, 4).tube([(0, -0.23, 1.3), (x * 0.08, -0.25, 1.27), (x * 0.16, -0.2, 1.3)], [0.03, 0.035, 0.008], "white", 6)
        s.tube([(x * 0.26, 0, 1.0), (x * 0.55, -0.06, 1.12 + 0.1 * x)], [0.022, 0.014], "cocoa", 5)
    for i in range(3):
        s.ball(0.03, (0, -0.3 - 0.02 * (i == 0), 0.82 + i * 0.1), "ink", 6, 4)
    s.tube([(0.22 * math.cos(a), 0.22 * math.sin(a), 1.18) for a in np.linspace(0, math.tau, 13)[:-1]], 0.055, "tomato", 6, closed=True).box((0.1, 0.05, 0.34), (0.14, -0.22, 0.84), "tomato", bevel=0.02, rot=(0, 8, 0))
    return s.lathe([(0.2, 1.49), (0.22, 1.53), (0.17, 1.58), (0.13, 1.72), (0, 1.76)], colour="sun", sides=12, smooth=True).collide((0.7, 0.7, 1.6))


def frost(w, d):
    s, rng = Shape(), np.random.default_rng(1)
    for i in range(26):
        s.cylinder(rng.uniform(0.15, 0.55), 0.006 + 0.001 * (i % 5), (rng.uniform(-w / 2, w / 2), rng.uniform(-d / 2, d / 2), 0), mix("sky", "white", 0.4 * rng.random()), 9, without="d")
    return s


def junction(level):
    """All the current of the street ends here, and then in one socket."""
    r = room(level, "Junction")
    r.floor(11.7, -1.7, T.tesla_coil("Coil1")).floor(11.7, -6.2, T.tesla_coil("Coil2"))
    r.wall("e", -2.1, T.generator("JunctionGenerator")).wall("e", -4.6, T.generator(None)).wall("e", -6.8, T.fuse_cabinet())
    r.wall("s", 14.6, T.fuse_cabinet()).wall("s", 15.6, T.fuse_cabinet()).wall("s", 8.75 + 3.9, T.sockets())
    r.wall("n", 9.4, T.server_rack(5)).wall("n", 10.2, T.server_rack(6)).wall("n", 12.2, T.cables(2.4, 2), 2.5).wall("s", 13.6, T.cables(2.8, 4), 2.7)
    # socks dry quickly above a transformer
    line = Shape().tube([(-2.2, 0, 0.05), (0, 0, -0.08), (2.2, 0, 0.05)], 0.014, "copper", 5)
    for i in range(9):
        x, c = -1.7 + i * 0.42, ("tomato", "sun", "white", "sea", "rose")[i % 5]
        line.box((0.1, 0.035, 0.26), (x, 0, -0.32), c, bevel=0.015).box((0.17, 0.035, 0.09), (x + 0.035, 0, -0.36), c, bevel=0.015)
    r.floor(11.7, -3.95, line, 90, 2.55)
    r.floor(10.2, -4, T.tube_lamp("JunctionTube", 2.0, "#9fc0ff", "moonlight", 8, 2.2), 90, CEILING)
    r.floor(15.6, -1.6, T.traffic_cone()).floor(8.8, -1.6, traffic_cone()).floor(8.75, -6.0, traffic_cone())
    for z in (2.95, 3.2):
        runs(r, [(8.3, -7.7, z), (17.8, -7.7, z)], 0.07, "tomato" if z < 3 else "iron")


def machines(level):
    """Large things that hum. Nobody knows any more what the third one is for."""
    r = room(level, "Machines")
    r.floor(1.6, -6.75, T.boiler("Boiler1"), 180).floor(4.0, -6.75, T.boiler("Boiler2", 2.8, "brick"), 180)
    r.wall("s", 6.7, T.furnace("Furnace")).floor(0, -7, T.barrel("cocoa")).floor(-0.75, -7.2, T.barrel("oak"))
    for x, z, size, teeth, c in ((-1.1, 2.5, 0.62, 10, "copper"), (0.1, 2.75, 0.52, 9, "iron"), (5.6, 2.55, 0.85, 14, "copper"), (6.95, 2.0, 0.55, 9, "iron")):
        r.wall("n", x, T.gear(size, c, teeth), z)
    # what to do with so much hot water
    r.floor(6.3, -1.35, T.bathtub("white", True), 90).floor(4.95, -0.75, T.stool("oak")).floor(7.5, -2.2, T.pot_plant("palm", "sun"))
    r.floor(3, -4, T.bulb("MachinesBulb", 0.5, 9, 6.5, "#ffc47a"), 0, CEILING)
    runs(r, [(1.9, -6.5, 3.3), (1.9, -3.2, 3.3), (7.8, -3.2, 3.3)], 0.13, "copper")
    runs(r, [(4.3, -6.5, 3.15), (4.3, -1.3, 3.15), (6.3, -0.5, 3.15), (6.3, -0.5, 0.95)], 0.09, "tomato")
    runs(r, [(-1.8, -2.4, 3.3), (7.8, -2.4, 3.3)], 0.07, "steel")
    r.wall("e", -1.4, T.cage_lamp("TubLamp", "#ffc47a", "lamp", 5, 1.8), 2.1).wall("s", -1.2, T.cage_lamp("ValveLamp", "#ffc47a", "lamp", 5, 2.0), 2.1)
    r.wall("w", -1.3, T.workbench(1.8)).wall("w", -1.3, T.tool_wall(1.4), 1.25).wall("w", -6.9, T.gas_bottles())


def stash(level):
    """The town's lost property office, if the town knew."""
    r = room(level, "Stash")
    r.floor(-7, -4, T.round_rug(1.7, "wine", "gold")).floor(-7, -4, T.pedestal(0.9, 0.85, "white")).floor(-7, -4, vitrine(), 0, 0.85)
    r.floor(-7, -2.9, T.spot_lamp("KeyLamp", 22, "#d8b0ff", 7, 18, 55), 0, CEILING)
    exhibits = (("w", -1.6, T.bicycle("teal"), 0.25, 90), ("w", -4.0, phone_box(), 0.12, 0), ("w", -6.3, T.garden_gnome(1), 0.9, 0), ("e", -1.4, post_box(), 0.35, 0), ("e", -6.7, T.bird_bath(), 0.3, 0))
    for side, along, thing, high, turn in exhibits:
        lo, hi = thing.bounds()
        w = max(hi[0] - lo[0], hi[1] - lo[1], 0.6) if turn == 0 else hi[1] - lo[1]
        stand = Shape().box((max(w, 0.7) + 0.2, 1.0, high), colour="white", bevel=0.02).box((0.3, 0.012, 0.09), (0, -0.505, high * 0.4), "gold", bevel=0).collide((max(w, 0.7) + 0.2, 1.0, high))
        r.wall(side, along, Shape().add(stand).add(thing, (0, 0, high), turn))
    r.wall("s", -10.6, cones()).wall("s", -3.6, T.trophy_case()).wall("n", -10.3, T.rocking_horse()).wall("n", -3.6, T.dog_house()).wall("n", -8.4, T.doll_house())
    for x, y in ((-10.2, -4.6), (-3.7, -5.4), (-9.0, -1.9), (-4.2, -1.9)):
        r.floor(x, y, T.spot_lamp(f"StashSpot{int(-x)}", 12, reach=7, strength=14, angle=100), 0, CEILING)
    level.marker("StashGlow", (-7, -4, 2.3), lamp="point", color="#ffb86a", range=8, intensity=3.4, when="always", soft=0.4)      # gold shines, also on walls
    r.floor(-4.7, -3.0, T.rope(1.4), 60).floor(-9.2, -5.4, T.rope(1.4), 40)


def vitrine():
    s = Shape().box((0.7, 0.7, 0.04), colour="wine", bevel=0.01)
    for x in (-0.34, 0.34):
        for y in (-0.34, 0.34):
            s.box((0.03, 0.03, 0.75), (x, y, 0), "gold", bevel=0)
    return s.box((0.74, 0.74, 0.05), (0, 0, 0.75), "gold", bevel=0.01)


def cones():
    """Sorted by size. The last one is a party hat."""
    s = Shape().box((1.9, 0.5, 0.3), colour="white", bevel=0.02).collide((1.9, 0.5, 0.9))
    for i in range(5):
        s.add(traffic_cone(), (-0.72 + i * 0.36, 0, 0.3), 0, 0.85 - i * 0.14)
    return s


def build(level):
    for furnish in (cellar, galleries, den, lab, passage, junction, machines, stash):
        furnish(level)
