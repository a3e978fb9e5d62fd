"""The town around the neighbour's garden: ground, street, homes, the shopkeeper's stall, hills."""
import math

import numpy as np

from kit import Shape, colour, course, mix, outdoors as out, plants as green, props_items as items, props_yard as yard, vehicles
from kit.building import Building
from kit.openings import frame, leaf, window
from kit.surface import Siding, Tiles, panel

from . import plan
from .plan import HOME, HOMES, HOUSE, POOL, STALL, YARD

EAST, WEST, SOUTH, NORTH = 50, -50, -33, 58        # where the player can go
SKY = 30                                           # nobody leaps over the edge, from whatever roof
KERB = 4.0
ROAD_TURNS = 56
TAR = mix("asphalt", "concrete", 0.5)
WATER = -0.42                                     # of the pond


def ease(a, b, x):
    t = np.clip((x - a) / (b - a), 0, 1)
    return t * t * (3 - 2 * t)


def _box_distance(x, y, r):
    return np.hypot(np.maximum(np.maximum(r[0] - x, x - r[2]), 0), np.maximum(np.maximum(r[1] - y, y - r[3]), 0))


def road(x):
    """Where the middle of the road lies: beyond the town it turns away behind a hill."""
    out_ = np.maximum(np.abs(np.asarray(x, float)) - ROAD_TURNS, 0)
    return -np.sign(x) * 0.011 * out_ ** 2


def height(x, y):
    x, y = np.asarray(x, float), np.asarray(y, float)
    away = _box_distance(x, y, (WEST, SOUTH + 3, EAST, NORTH - 3))
    hills = (np.sin(x * 0.04 + 1) * np.cos(y * 0.045) + 1.25) * 9 * ease(2, 85, away)
    off = np.abs(y - road(x))
    beyond = ease(ROAD_TURNS, ROAD_TURNS + 4, np.abs(x))
    hills = hills + 11 * np.exp(-((np.abs(x) - 112) / 20) ** 2 - (y / 30) ** 2)
    valley = ease(6 + 3 * beyond, 14 + 6 * beyond, off)      # the street leaves between the hills
    bed = 0.35 * np.maximum(beyond * (1 - ease(8, 12, off)), (np.abs(x) > ROAD_TURNS - 0.1) & (off < 4.1))
    lawn = 0.09 * np.sin(x * 0.6) * np.sin(y * 0.5 + 1) * (_box_distance(x, y, (HOUSE[0] - 5, HOUSE[1] - 4, HOUSE[2] + 7, HOUSE[3] + 3)) > 0.6) * (y > 11) * (np.abs(x) < 19)
    d = np.hypot(x - 34, (y - 45) / 0.8) + 0.5 * np.sin(3 * np.arctan2(y - 45, x - 34))
    return hills * valley + lawn - bed - 1.5 * (1 - ease(5.5, 9.5, d))


PATHS = [((0, 6), (0.1, 12), (0.2, 17), 1.0), ((0.2, 14), (6, 15.5), (10.7, 21), (10.7, 24.5), 0.8), ((-5.2, 33), (-5, 37), (2, 39.5), (8, 40), 0.8),
         ((-5, 37), (-10, 38.5), (-13, 39), 0.7), ((-5.2, 35), (-11, 34), (-12, 22), (-9, 14), (0, 13), 0.55), ((-4.3, -12), (-4.3, -6.4), 0.8),
         ((-32, 14.5), (-32, 6), 0.8), ((31, 15), (31, 6), 0.8), ((-21, -13), (-21, -6), 0.8), ((20, -13), (20, -6), 0.8), ((37, -13), (37, -6), 0.8)]


def path_distance(x, y):
    best = np.full_like(x, 99.0)
    for *pts, w in PATHS:
        for (ax, ay), (bx, by) in zip(pts, pts[1:]):
            dx, dy = bx - ax, by - ay
            t = np.clip(((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy), 0, 1)
            best = np.minimum(best, np.hypot(x - ax - t * dx, y - ay - t * dy) - w)
    return best + 0.12 * np.sin(x * 3.1) * np.sin(y * 2.7)


def paint(x, y):
    t = (np.sin(x * 1.1) * np.cos(y * 0.9) + np.sin(x * 0.27 + y * 0.35)) * 0.25 + 0.5
    c = np.outer(1 - t, colour("grass")) + np.outer(t, colour("meadow"))
    far = ease(20, 120, _box_distance(x, y, (WEST, SOUTH, EAST, NORTH)))[:, None]
    c = c * (1 - far * 0.5) + np.array(mix("teal", "sky", 0.35)) * far * 0.5
    k = (1 - ease(-0.15, 0.25, path_distance(x, y)))[:, None]
    return c * (1 - k) + np.array(colour("sand")) * k


def attention(x, y):
    """How fine the light on the ground is: finest before the two doors that every player walks through."""
    if _box_distance(x, y, (-11, -14, 8, -5)) < 0.5 or _box_distance(x, y, (-9, 8, 12, 17)) < 0.5:
        return 4
    return 1.5 if _box_distance(x, y, YARD) < 1 or _box_distance(x, y, (-14, -24, 14, -4)) < 1 else 0.75


def ground(level):
    """Lawns with one collider for each square, and light for each small piece of it."""
    for i, x0 in enumerate(range(WEST - 6, EAST + 6, 28)):
        for y0, y1, rows in ((SOUTH - 3, -KERB, 5), (KERB, 32, 5), (32, 60, 5)):
            n = f"{i}{'SMN'[(y0 > 0) + (y0 > 30)]}"
            whole = out.ground(x0, y0, x0 + 28, y1, 0.8, height, paint)
            cut(whole, UNDER_FLOORS + [POOL])
            level.collider(f"Ground{n}", whole)
            for k in range(5 * rows):
                a, b, d = x0 + k % 5 * 5.6, y0 + k // 5 * (y1 - y0) / rows, (y1 - y0) / rows
                g = out.ground(a, b, a + 5.6, b + d, 0.8, height, paint, attention(a + 2.8, b + d / 2))
                cut(g, UNDER_FLOORS + [POOL])
                if len(g.patches[0].faces):
                    level.add(g, cell=f"Ground{n}")
    r = Shape()
    end = ROAD_TURNS
    for x in range(-end, end, 16):
        panel(r, (x, -KERB, -0.1), (1, 0, 0), (0, 1, 0), 16, 2 * KERB, TAR)
    for x in range(-54, end, 4):
        panel(r, (x, -0.09, -0.088), (1, 0, 0), (0, 1, 0), 2.2, 0.18, "butter", light=0.3)
    for y in (-KERB + 0.16, KERB - 0.46):
        panel(r, (-end, y, -0.09), (1, 0, 0), (0, 1, 0), 2 * end, 0.3, mix(TAR, "ink", 0.25), light=0.3)
    for way in (-1, 1):
        away(r, way)
    r.collide((240, 2 * KERB, 0.4), (0, 0, -0.3))
    for y in (-KERB, KERB):
        for x in range(-56, 56, 4):
            r.box((4, 0.28, 0.18), (x + 2, y, -0.12), mix("stone", "white", 0.25 + 0.1 * (x // 4 % 2)), bevel=0.03, without="lrd", light=0.5)
        s = 1 if y > 0 else -1
        for x in range(-56, 56, 8):
            panel(r, (x, y + 0.1 if s > 0 else y - 2.3, 0.05), (1, 0, 0), (0, 1, 0), 8, 2.2, Tiles(mix("stone", "cream", 0.35), mix("stone", "cream", 0.5), 1.0), light=3.5 if -16 <= x < 16 else 1.5)
        r.box((112, 0.1, 0.1), (0, y + s * 2.34, -0.04), "stone", bevel=0, without="lrd")
        r.collide((112, 2.45, 0.3), (0, y + s * 1.1, -0.1))
    level.add(r, cell="Street")
    for x0, x1, y0, y1, step in ((-150, -ROAD_TURNS, SOUTH - 3, 60, 3.5), (ROAD_TURNS, 150, SOUTH - 3, 60, 3.5), (-150, 150, -150, SOUTH - 3, 7), (-150, 150, 60, 170, 7)):
        level.add(out.ground(x0, y0, x1, y1, step, height, paint, light=0.07), cell="Horizon")


UNDER_FLOORS = [(x0 + 0.9, y0 + 0.9, x1 - 0.9, y1 - 0.9) for x0, y0, x1, y1 in (HOUSE, HOME, (8, 26, 13.5, 32))]


def away(s, way):
    """The road beyond the town, with its line in the middle."""
    x = np.linspace(ROAD_TURNS, 126, 29) * way
    middle = np.column_stack([x, road(x)])
    ahead = np.gradient(middle, axis=0)
    side = np.column_stack([-ahead[:, 1], ahead[:, 0]]) / np.linalg.norm(ahead, axis=1, keepdims=True) * way
    for half, z, c in ((KERB, -0.1, TAR), (0.09, -0.06, "butter")):
        v = np.concatenate([np.column_stack([middle - side * half, np.full(len(x), z)]), np.column_stack([middle + side * half, np.full(len(x), z)])])
        n = len(x)
        s.sheet(v, [(i, i + 1, n + i + 1, n + i)[::way] for i in range(n - 1) if half > 1 or i % 2], c, (0, 0, 1), light=0.15)


def cut(g, holes):
    """Takes the ground away under floors and where the pool is."""
    p = g.patches[0]
    c = p.verts[p.faces].mean(1)
    keep = ~np.any([(c[:, 0] > x0) & (c[:, 0] < x1) & (c[:, 1] > y0) & (c[:, 1] < y1) for x0, y0, x1, y1 in holes], 0)
    p.faces, p.charts, p.uvs = p.faces[keep], p.charts[keep], p.uvs[keep]


def home(name, width, depth, storeys, walls, roof, door, seed):
    """A neighbour's home, to be looked at: windows that glow at night and a door that stays shut. Faces -y."""
    s, rng = Shape(), np.random.default_rng(seed)
    h = 2.9 * storeys + 0.3
    w2, d2 = width / 2, depth / 2
    look = Siding(walls, 0.32, 0.07, seed)
    for o, a, w in (((-w2, -d2), (1, 0), width), ((w2, -d2), (0, 1), depth), ((w2, d2), (-1, 0), width), ((-w2, d2), (0, -1), depth)):
        panel(s, (*o, 0), (*a, 0), (0, 0, 1), w, h, look)
    s.collide((width, depth, h))
    for x in (-w2, w2):
        for y in (-d2, d2):
            s.box((0.22, 0.22, h), (x, y, 0), "white", bevel=0.02, without="du")
    s.box((width + 0.16, depth + 0.16, 0.3), (0, 0, 0), "stone", bevel=0.03, without="d")
    rise = 2.6 + 0.5 * (seed % 3)
    s.add(out.gable_roof(-w2, -d2, w2, d2, h, rise, 0.5, roof, "y" if seed % 2 else "x", mix(walls, "white", 0.3), steps=6, solid=False))
    side = 1 if seed % 2 else -1
    door_x = side * width * 0.22
    s.add(frame(1.15, 2.15, 0.1), (door_x, -d2, 0.3))
    s.add(leaf(1.1, 2.12, door), (door_x - 0.55, -d2 - 0.03, 0.3))
    s.box((1.9, 1.2, 0.3), (door_x, -d2 - 0.6, 0), "stone", bevel=0.04, without="d").collide((1.9, 1.2, 0.3), (door_x, -d2 - 0.6, 0.15))
    s.box((2.1, 1.25, 0.12), (door_x, -d2 - 0.6, 2.85), roof, bevel=0.04, rot=(8, 0, 0))
    for x in (-0.85, 0.85):
        s.box((0.12, 0.12, 2.5), (door_x + x, -d2 - 1.05, 0.3), "white", bevel=0.015, without="du")
    n = 0
    for storey in range(storeys):
        z = 0.3 + 0.85 + 2.9 * storey
        spots = [(x, -d2, 0) for x in (-width * 0.28, 0.02 * width, width * 0.3) if storey or abs(x - door_x) > 1.4]
        spots += [(w2, y, 90) for y in (-depth * 0.2, depth * 0.25)] + [(-w2, y, -90) for y in (-depth * 0.2, depth * 0.25)] + [(x, d2, 180) for x in (-width * 0.25, width * 0.25)]
        for x, y, turn in spots:
            n += 1
            lit = rng.random() < 0.55
            s.add(window("", 1.25, 1.35, 0.12, "white", live=False, glow="lamp" if lit else "navy",
                         shutters=mix(door, "ink", 0.1) if turn == 0 else None, box=("tomato", "sun", "rose")[n % 3] if turn == 0 and storey == 0 else None), (x, y, z), turn)
    cx = -side * width * 0.28
    s.box((0.75, 0.75, h + rise + 0.4), (cx, d2 * 0.3, 0), mix("brick", "stone", 0.3), bevel=0.04, without="d", rot=(0, 1.5, 0))
    s.box((0.95, 0.95, 0.18), (cx + 0.2, d2 * 0.3, h + rise + 0.35), "stone", bevel=0.04)
    s.marker(f"{name}Porch", (door_x, -d2 - 0.8, 2.5), lamp="point", color="#ffbe62", range=6, intensity=1.8, when="night")
    s.marker(f"{name}Door", (door_x, -d2 - 0.7, 0.3))
    return s


def homes(level):
    for i, (name, ((x, y), turn, w, d, storeys, walls, roof, door)) in enumerate(HOMES.items()):
        back = -1 if turn else 1
        level.add(home(name, w, d, storeys, walls, roof, door, i + 1), (x, y + back * d / 2, 0), turn, cell=f"Home{name}")
        if name == "Policeman":
            lamp = Shape().box((0.34, 0.34, 0.4), colour="sky", bevel=0.04, material="Lamp").box((0.42, 0.42, 0.08), (0, 0, 0.4), "navy", bevel=0.02).cylinder(0.05, 2.3, (0, 0, -2.3), "navy", sides=7)
            level.add(lamp, (x + 2.9, y - 2.2, 2.3))
            level.marker("PoliceLamp", (x + 2.9, y - 2.2, 2.0), lamp="point", color="#6ea8ff", range=7, intensity=2.4, when="night")
            star = Shape().cylinder(0.62, 0.08, colour="navy", sides=16, rot=(90, 0, 0), bevel=0.02)
            for k in range(5):
                a = math.pi / 2 + k * math.tau / 5
                star.polygon([(0.14 * math.cos(a - 0.7), -0.09, 0.14 * math.sin(a - 0.7)), (0.48 * math.cos(a), -0.09, 0.48 * math.sin(a)), (0.14 * math.cos(a + 0.7), -0.09, 0.14 * math.sin(a + 0.7)), (0, -0.09, 0)], "gold")
            level.add(star, (x, y - 0.06, 3.25))
        r = w / 2 + 3.2
        y0, y1 = (7.2, y + d + 7) if back > 0 else (-7.2, y - d - 6)
        pts = [(x - 0.9, y0), (x - r, y0), (x - r, y1), (x + r, y1), (x + r, y0), (x + 0.9, y0)]
        level.add(out.picket_fence(pts if back > 0 else pts[::-1], paint="white" if i % 2 else "cream", step=0.36), cell=f"Home{name}")
        for k, (dx, dy) in enumerate(((-r + 1.2, 3), (r - 1.4, 2.4), (r - 1.5, 8), (-r + 1.5, 10))):
            level.add(out.bush(0.7 + 0.15 * (k % 2), seed=i * 5 + k, flowers=("rose", "sun", "white", None)[(i + k) % 4]), (x + dx, y - back * 7 + back * dy + back * 1.5, 0), cell=f"Home{name}")
        level.add(out.flowers(2.2, 0.7, seed=i), (x - w * 0.25, y - back * 0.75, 0), cell=f"Home{name}")
        level.add(out.tree(5.5 + i % 3, seed=20 + i, crown=("leaf", "moss", "meadow")[i % 3], fruit="tomato" if i % 2 else None), (x + r - 2, y + back * (d + 2), 0), cell=f"Home{name}")


def player_home(level):
    b = Building(plan.HOME_ROOMS, plan.HOME_OPENINGS, (2.95,), Siding("coral", 0.32, 0.06, 9), base=0.3, name="")
    s = b.build()
    level.rooms += b.indoors()
    x0, y0, x1, y1 = HOME
    s.add(out.gable_roof(x0, y0, x1, y1, 3.25, 2.7, 0.55, "wine", "x", mix("coral", "white", 0.35), steps=7))
    for x in (x0 - 0.12, x1 + 0.12):
        for y in (y0 - 0.12, y1 + 0.12):
            s.box((0.22, 0.22, 3.25), (x, y, 0), "white", bevel=0.02, without="du")
    s.box((3.0, 1.9, 0.3), (-4.3, y1 + 1.05, 0), "honey", bevel=0.03, without="d").collide((3.0, 1.9, 0.3), (-4.3, y1 + 1.05, 0.15))
    s.box((1.8, 0.5, 0.15), (-4.3, y1 + 2.2, 0), "stone", bevel=0.03, without="d").collide((1.8, 0.5, 0.15), (-4.3, y1 + 2.2, 0.08))
    s.box((3.4, 2.1, 0.12), (-4.3, y1 + 1.1, 2.95), "wine", bevel=0.04, rot=(-7, 0, 0))
    for x in (-1.35, 1.35):
        s.box((0.14, 0.14, 2.6), (-4.3 + x, y1 + 1.85, 0.3), "white", bevel=0.02, without="du").collide((0.14, 0.14, 2.6), (-4.3 + x, y1 + 1.85, 1.6))
    s.marker("HomePorchLight", (-4.3, y1 + 1.0, 2.55), lamp="point", color="#ffc86e", range=7, intensity=2.5, when="night")
    s.marker("HomeLamp", (0.9, -18.2, 1.9), lamp="point", color="#ffa862", range=5, intensity=0.6, soft=0.4, when="night")
    s.marker("HomeLivingLamp", (-4.3, -17, 2.4), lamp="point", color="#ffca7a", range=7, intensity=1.6, soft=0.2, when="night")
    level.add(s, cell="PlayerHome")
    level.add(out.picket_fence([(-5.4, -7.2), (-9, -7.2), (-9, -23), (5.5, -23), (5.5, -7.2), (-3.2, -7.2)], paint="white", step=0.32), cell="PlayerHome")


def awning(w, deep, front, back, stripes=9):
    """Striped cloth that sags between its poles and ends in a scalloped hem; its front looks to -y."""
    s, n = Shape(), stripes * 2
    x = np.linspace(-w / 2, w / 2, n + 1)
    rows = np.linspace(0, 1, 5)
    for k in range(stripes):
        c = "white" if k % 2 else "tomato"
        xs = x[2 * k:2 * k + 3]
        v = [(u, -deep / 2 + deep * t, front + (back - front) * t - 0.11 * math.sin(math.pi * t)) for t in rows for u in xs]
        quads = [(r * 3 + i, r * 3 + i + 1, r * 3 + i + 4, r * 3 + i + 3) for r in range(4) for i in range(2)]
        s.sheet(v, quads, c, (0, -0.15, 1)).sheet([(a, b, z - 0.012) for a, b, z in v], [q[::-1] for q in quads], mix(c, "cream", 0.4), (0, 0.1, -1))
        half, mid = w / stripes / 2, xs[1]
        hem = [(mid - half, front), (mid - half, front - 0.14)] + [(mid - half * math.cos(t), front - 0.14 - 0.13 * math.sin(t)) for t in np.linspace(0.4, math.pi - 0.4, 5)] + [(mid + half, front - 0.14), (mid + half, front)]
        for side in (1, -1):
            s.polygon([(u, -deep / 2 - 0.004 * side, z) for u, z in hem[::side]], c)
    return s


def stall(level):
    """The shopkeeper's stall: sign, striped awning, lanterns, and wares that one would like to have."""
    s = Shape()
    s.box((3.7, 0.8, 1.0), (0, -0.9, 0), mix("tomato", "wine", 0.25), bevel=0.04).box((4.0, 1.0, 0.09), (0, -0.95, 1.0), "honey", bevel=0.03)
    s.collide((4.0, 0.9, 1.1), (0, -0.92, 0.55))
    for i in range(5):                              # panels with an apple in the middle one
        s.box((0.66, 0.03, 0.74), (-1.44 + i * 0.72, -1.305, 0.13), mix("tomato", "coral", 0.25), bevel=0.012)
    s.add(items.apple("gold", "sun", 12, "Gold"), (0, -1.33, 0.3), (0, 0, 0), (4, 0.7, 4))
    for x in (-1.95, 1.95):
        for y, h in ((-1.5, 2.5), (1.25, 2.95)):
            s.box((0.13, 0.13, h), (x, y, 0), "cocoa", bevel=0.02).collide((0.16, 0.16, 2.5), (x, y, 1.25))
        s.box((0.08, 2.75, 0.1), (x, -0.12, 2.58), "cocoa", bevel=0.01, rot=(9, 0, 0))
    s.add(awning(4.4, 3.5, 2.52, 3.02), (0, -0.2, 0))
    s.box((3.8, 0.08, 2.5), (0, 1.25, 0.1), mix("honey", "cream", 0.45), bevel=0.02).collide((3.9, 0.14, 2.6), (0, 1.25, 1.3))
    for x in (-1.95, 1.95):
        s.box((0.07, 1.5, 1.0), (x, 0.5, 0), mix("tomato", "wine", 0.25), bevel=0.02).collide((0.1, 2.5, 1.1), (x, 0, 0.55))
    # shelves: bottles, boxes and tools
    for z in (0.95, 1.48, 2.0):
        s.box((3.6, 0.32, 0.045), (0, 1.05, z), "cocoa", bevel=0.01)
    ware = [(lambda: items.potion("rose", "heart"), 1.0), (lambda: items.potion("sea", "drop"), 1.0), (lambda: items.potion("plum", "star"), 1.0), (items.skin_box, 0.55), (items.battery, 1.5),
            (items.paper_roll, 1.0), (lambda: items.tin("sky", "tomato", "amber"), 1.2), (items.alarm_clock, 1.0), (items.teddy, 0.8), (items.radio, 0.7), (items.parcel, 0.7), (lambda: items.potion("leaf", "ball"), 1.0)]
    for k, z in enumerate((0.995, 1.525, 2.045)):
        for i in range(6):
            make, size = ware[(i * 5 + k * 7) % len(ware)]
            thing = Shape().add(make(), scale=size * 1.45)
            for p in thing.patches:
                p.light *= 0.35
            lo, hi = thing.bounds()
            s.add(thing, (-1.5 + i * 0.6 - (lo[0] + hi[0]) / 2, 1.02 - (lo[1] + hi[1]) / 2, z - lo[2]))
    # the counter: golden apples in a pyramid, apples by the crate, scales, a bell
    at = [(x, y, 0) for x in (-1, 0, 1) for y in (-0.5, 0.5)] + [(x, 0, 1) for x in (-0.5, 0.5)] + [(0, 0, 2)]
    s.box((0.62, 0.42, 0.03), (-1.2, -0.98, 1.09), "wine", bevel=0.01)
    for i, (x, y, z) in enumerate(at):
        s.add(items.apple("gold", "sun", 10, "Gold"), (-1.2 + x * 0.18, -0.98 + y * 0.18, 1.12 + z * 0.135), i * 70, 1.35)
    s.add(yard.fruit_crate("apple"), (0.95, -0.98, 1.09), 0, 0.62)
    s.box((0.3, 0.22, 0.1), (1.6, -0.9, 1.09), "teal", bevel=0.03).cylinder(0.03, 0.12, (1.6, -0.9, 1.19), "brass", 8).cylinder(0.17, 0.025, (1.6, -0.9, 1.3), "brass", 14, bevel=0.008)
    s.cylinder(0.09, 0.015, (1.6, -1.015, 1.13), "cream", 10, rot=(90, 0, 0))
    s.ball(0.055, (0.5, -1.25, 1.09), "gold", 10, 6, material="Gold")
    for x in (-1.5, 1.5):                           # lanterns
        s.lathe([(0.05, -0.16), (0.15, -0.08), (0.17, 0), (0.15, 0.08), (0.05, 0.16)], (x, -1.7, 2.02), "tomato", 10, smooth=True, material="Lamp")
        s.cylinder(0.06, 0.04, (x, -1.7, 2.17), "gold", 8).cylinder(0.06, 0.04, (x, -1.7, 1.83), "gold", 8).cylinder(0.008, 0.22, (x, -1.7, 2.2), "ink", 4)
    # the sign stands on two posts of its own
    for x in (-0.95, 0.95):
        s.box((0.09, 0.09, 1.1), (x, -1.5, 2.45), "cocoa", bevel=0.012)
    sign = Shape().box((2.56, 0.06, 0.5), (0, 0, 0.06), "cream", bevel=0)
    for z in (0, 0.53):
        sign.box((2.7, 0.13, 0.09), (0, 0, z), "wine", bevel=0.02)
    for x in (-1.305, 1.305):
        sign.box((0.09, 0.125, 0.5), (x, 0, 0.06), "wine", bevel=0.02, without="ud")
    sign.add(items.apple("gold", "sun", 14, "Gold"), (0, -0.08, 0.08), 0, (3.4, 1.2, 3.4))
    for x in (-1, 1):
        sign.add(items.apple("tomato", "butter", 10), (x * 0.62, -0.07, 0.13), 0, (2.2, 0.8, 2.2)).add(items.apple("tomato", "butter", 10), (x * 1.0, -0.07, 0.15), 0, (1.7, 0.8, 1.7))
    s.add(sign, (0, -1.58, 3.0), (-5, 0, 0))
    s.marker("StallLight", (0, -0.6, 2.25), lamp="point", color="#ff9a4a", range=7, intensity=3.2, soft=0.2, when="night")
    s.marker("StallDaylight", (0, -0.9, 2.1), lamp="point", color="#ffe9c8", range=4.5, intensity=1.7, soft=0.3, when="day")
    s.box((1.1, 0.75, 0.25), (0, 0.15, 0.05), "honey", bevel=0.02).collide((1.1, 0.75, 0.25), (0, 0.15, 0.175))      # he is a small man
    s.marker("MrCao", (0, 0.1, 0.3), 0)
    level.add(s, (*STALL, 0), 180, cell="Stall")
    level.add(Shape().box((7, 5, 0.06), (0, 0, 0), mix("stone", "cream", 0.4), bevel=0.02, without="d"), (STALL[0], STALL[1] + 0.2, 0), cell="Stall")


def furniture(level):
    for i, x in enumerate((-40, -14, 15, 42)):
        level.add(out.street_lamp(f"StreetLampN{i + 1}"), (x, 6.1, 0.05), -90)
    for i, x in enumerate((-28, 3, 28)):
        level.add(out.street_lamp(f"StreetLampS{i + 1}"), (x, -6.1, 0.05), 90)
    level.add(out.bench(), (-12, -6.9, 0.05), 180)
    level.add(out.bench(), (17, 7.0, 0.05), 0)
    def put(x, y, thing, turn=0, z=0.05):
        level.add(thing, (x, y, z), turn)
    for x, y in ((-9.5, 6.0), (26, 6.0), (-14, -6.0)):
        put(x, y, yard.bin("pine"))
    h = Shape()                                 # hydrant
    h.cylinder(0.15, 0.55, colour="tomato", sides=9, bevel=0.02).ball(0.15, (0, 0, 0.56), "tomato", sides=9, rings=5).cylinder(0.07, 0.5, (0, 0.25, 0.38), "tomato", sides=7, rot=(90, 0, 0))
    put(9.8, 5.1, h.collide((0.35, 0.45, 0.7)))
    put(14.0, -6.0, yard.phone_box(), 180)
    put(-16.4, -6.1, yard.post_box(), 180)
    put(-12, 5.9, yard.bus_stop())
    put(6.2, -6.1, yard.newspaper_stand(), 180)
    put(24.5, -6.2, yard.sign_post(2), 20)
    # whoever races through the street asks them away
    level.put("StreetCar", vehicles.car("butter"), (-18, -2.9, -0.1), 90)
    level.put("StreetVan", vehicles.van("sea"), (22, 2.9, -0.1), -90)
    put(-25.4, 11.2, vehicles.police_car(), 8, 0)
    put(26.4, -17, vehicles.car("coral"), 178, 0)
    put(13.4, 7.7, vehicles.bicycle("tomato"), 75, 0)
    put(-15.3, -14, yard.swing(), 90, 0)
    put(28.6, 11.5, yard.bird_bath(), 0, 0)
    put(43, -15, yard.slide(), 150, 0)
    put(44.6, -11.5, yard.sandbox(), 0, 0)
    put(-3.0, 1.2, yard.manhole(), 0, -0.09)
    put(18, -1.6, yard.manhole(), 30, -0.09)
    put(STALL[0] + 2.9, STALL[1] + 1.2, yard.fruit_crate("apple"), 160, 0.06)
    put(STALL[0] - 2.8, STALL[1] + 1.0, yard.price_board(), 170, 0.06)
    # high enough for witches, and for whoever looks over a driver's shoulder
    poles = [(3.7, -6.1, 6.2), (15.6, 6.1, 6.2), (-14.6, 6.1, 6.2)]
    for x, y, z in poles:
        level.add(Shape().cylinder(0.06, z, colour="white", sides=7).ball(0.11, (0, 0, z + 0.05), "sun", 8, 6).collide((0.16, 0.16, z), (0, 0, z / 2)), (x, y, 0.05))
    bunting(level, poles[0], poles[1], 14)
    bunting(level, poles[0], poles[2], 18)
    for i, (x, y) in enumerate(((-21.5, 8.0), (24.4, 8.2), (44, 9), (-44, -8.5), (-11.2, -9.0), (29, -8.8))):
        put(x, y, out.tree(5.2 + 0.5 * (i % 3), seed=40 + i, crown=("leaf", "meadow", "moss")[i % 3]), 0, 0)
    for i, (x, y, c) in enumerate(((-3.95, -7.0, "coral"), (19, -7.0, "butter"), (-20, -7.0, "denim"), (36, -7.0, "mint"), (-31, 7.0, "navy"), (32, 7.0, "lilac"))):
        level.add(yard.letter_box(c, i == 0), (x + 1.2, y, 0), 180 if y < 0 else 0)


def bunting(level, a, b, flags):
    """A line of little flags across the street."""
    a, b, s = np.array(a, float), np.array(b, float), Shape()
    pts = [a + (b - a) * t - (0, 0, 0.9 * math.sin(math.pi * t)) for t in np.linspace(0, 1, flags + 1)]
    s.tube(pts, 0.012, "white", sides=3, light=0.2)
    # too thin for the light map: they leave no shadow
    for i, (p, q) in enumerate(zip(pts, pts[1:])):
        m, c = (p + q) / 2, ("tomato", "sun", "sea", "white", "leaf")[i % 5]
        l, r = p + (q - p) * 0.2, p + (q - p) * 0.8
        s.polygon([l, r, m - (0, 0, 0.42)], c, light=0.2).polygon([r, l, m - (0, 0, 0.42)], c, light=0.2)
    for p in s.patches:
        p.casts = False
    level.add(s, cell="Street")


def countryside(level):
    """Behind the gardens: a farm in the north-west, a pond with a jetty in the north-east."""
    def put(x, y, thing, turn=0, z=0.0):
        level.add(thing, (x, y, z), turn, cell="Farm" if x < 0 else "Pond")
    put(-31, 47, vehicles.tractor(), 130)
    put(-41, 50, yard.hay_stack())
    put(-37.5, 52.5, yard.hay_stack(), 40)
    put(-43.5, 43, yard.trough(), 20)
    put(-27, 52, yard.scarecrow(), 160)
    put(-24.6, 37, yard.water_pump(), 90)
    for i, (x, y) in enumerate(((-29, 42), (-34, 39.5), (-40, 45.5), (-28, 50.5))):
        put(x, y, yard.hay_bale(), i * 50)
    for i in range(4):
        put(-46 + i * 3.05, 38.6, yard.farm_gate(3) if i == 1 else yard.stone_wall(3))
    put(30.5, 38.0, yard.jetty(4), 180)
    put(36, 44.5, yard.rowing_boat(), 50, WATER - 0.02)
    put(24.5, 45, yard.tent("amber"), -60)
    put(26.8, 42.4, yard.campfire())
    for i in range(6):
        a = i * 1.05 + 0.4
        put(34 + 8.3 * math.cos(a), 45 + 6.6 * math.sin(a), green.reeds(i), i * 40, -0.1)
    put(31.5, 47.6, green.water_lilies(2), 0, WATER + 0.01)
    put(38.2, 47.2, green.water_lilies(3), 60, WATER + 0.01)
    water = Shape().lathe([(9.6, 0), (0, 0)], colour="sea", sides=24, material="Water").bend(lambda v: v * (1, 0.82, 1))
    water.patches[0].alpha, water.patches[0].light = 0.7, 0.15       # or the shore would darken it in steps
    put(34, 45, water, 0, WATER)
    surface = Shape().add(Shape().lathe([(8.2, 0), (0, 0)], sides=16).bend(lambda v: v * (1, 0.8, 1)), (34, 45, WATER))
    level.collider("PondSurface", surface, collider="none", area="Swim")
    level.zone("PondZone", "Pool", (26, 39, -2), (42, 51, WATER))
    for i, (x, y, h) in enumerate(((-46, 55, 7), (-24, 56, 6), (-48, 33, 6), (46, 54, 7), (24, 55.5, 6.5), (47, 40, 6), (23.5, 33, 5.5), (44.5, 31.5, 5.5))):
        put(x, y, out.tree(h, seed=60 + i, crown=("leaf", "moss")[i % 2]))


def tufts(level):
    """Grass that the mower missed, in little groups, wherever there is lawn."""
    rng = np.random.default_rng(11)
    built = [HOUSE, HOME, POOL, plan.BARN, plan.PORCH, (8, 24, 17.5, 34), (-7, 42, -1, 48)]
    for i in range(250):
        x, y = rng.uniform(WEST + 2, EAST - 2), rng.uniform(SOUTH + 2, NORTH - 2)
        if i < 160:
            x, y = rng.uniform(-19, 19), rng.uniform(10, 49)
        for k in range(3):
            p = np.array([x + rng.normal() * 0.5]), np.array([y + rng.normal() * 0.5])
            if abs(p[1][0]) < 7.2 or path_distance(*p)[0] < 0.3 or min(_box_distance(*p, r)[0] for r in built) < 1.2 or np.hypot(p[0][0] - 34, p[1][0] - 45) < 10:
                continue
            level.add(green.lawn_tuft(i * 3 + k), (p[0][0], p[1][0], height(*p)[0] - 0.01), rng.uniform(0, 360), rng.uniform(0.8, 1.4))


def edges(level):
    """Where the town ends: hedges, trees, a closed road, and what one sees beyond."""
    s = Shape()
    hedge = mix("leaf", "pine", 0.45)
    for x0, y0, x1, y1 in ((WEST - 1.2, KERB + 3.2, WEST, NORTH), (WEST - 1.2, SOUTH, WEST, -KERB - 3.2), (EAST, KERB + 3.2, EAST + 1.2, NORTH), (EAST, SOUTH, EAST + 1.2, -KERB - 3.2),
                           (WEST, NORTH, EAST, NORTH + 1.2), (WEST, SOUTH - 1.2, EAST, SOUTH)):
        w, d = x1 - x0, y1 - y0
        s.add(out.hedge(max(w, d) + 1.2, 1.3, 2.2, hedge, seed=x0 + y0), ((x0 + x1) / 2, (y0 + y1) / 2, -0.2), 0 if w > d else 90)
        s.collide((w, d, SKY), ((x0 + x1) / 2, (y0 + y1) / 2, SKY / 2), area="None")
    for x in (WEST - 0.5, EAST + 0.5):
        for i in range(3):
            b = Shape().box((2.5, 0.1, 0.32), (0, 0, 0.75), "white", bevel=0.02)
            for k in range(4):
                b.prism([(-1.1 + k * 0.62, 0.75), (-0.85 + k * 0.62, 0.75), (-0.6 + k * 0.62, 1.07), (-0.85 + k * 0.62, 1.07)], 0.12, (0, -0.06, 0), "tomato")
            for q in (-0.9, 0.9):
                b.box((0.1, 0.5, 0.08), (q, 0, 0), "iron", bevel=0.01).box((0.08, 0.08, 0.85), (q, 0, 0), "iron", bevel=0)
            s.add(b, (x, -3.9 + i * 3.9, -0.08), 90 + 6 * (i - 1))
        s.collide((0.6, 16, SKY), (x, 0, SKY / 2), area="None")
    level.add(s, cell="Edges")
    rng = np.random.default_rng(5)
    far = Shape()
    tracks = np.concatenate([course.course(way, 3)[:, :2] for way in plan.TRACKS])
    for i in range(64):
        a, r = i * 2.399, 62 + (i * 37 % 60)
        x, y = r * 1.05 * math.cos(a), 12 + r * 0.95 * math.sin(a)
        if abs(y) < 7 or _box_distance(np.array(x), np.array(y), (WEST, SOUTH, EAST, NORTH)) < 4:
            continue
        z, tall = float(height(np.array([x]), np.array([y]))[0]), 6 + rng.uniform(0, 4)
        if np.hypot(*(tracks - (x, y)).T).min() > 8:       # whoever races sees over his shoulder, and wide curves
            far.add(simple_tree(tall, i), (x, y, z - 0.2))
    for x, y, c, r in ((-75, 40, "cream", "brick"), (-66, 58, "butter", "wine"), (70, 62, "cream", "pine"), (84, 30, "rose", "navy"), (-50, -70, "mint", "brick"), (40, -75, "cream", "tomato"), (72, -48, "butter", "plum")):
        z = float(height(np.array([x]), np.array([y]))[0])
        h = Shape().box((7, 6, 4), (0, 0, -0.5), c, bevel=0, without="du").add(out.gable_roof(-3.5, -3, 3.5, 3, 3.5, 2.6, 0.5, r, steps=2, gable=c, solid=False))
        for q in (-2, 0, 2):
            h.box((0.9, 0.05, 1.1), (q, -3.04, 1.3), "lamp", bevel=0, material="Window").box((0.9, 0.05, 1.1), (q, 3.04, 1.3), "lamp", bevel=0, material="Window")
        far.add(h, (x, y, z), (x * 7) % 60 - 30)
    # a church and a windmill give directions
    z = float(height(np.array([-25.0]), np.array([108.0]))[0])
    ch = Shape().box((6, 6, 13), colour="cream", bevel=0, without="d").lathe([(4.6, 0), (0, 9)], (0, 0, 13), "slate", sides=4, rot=45).box((9, 14, 7), (0, 9, 0), "cream", bevel=0, without="d")
    ch.add(out.gable_roof(-4.5, 2, 4.5, 16, 7, 4, 0.4, "slate", "y", "cream", steps=2, solid=False)).cylinder(1.3, 0.1, (0, -3.02, 9.5), "white", sides=14, rot=(90, 0, 0))
    ch.box((1.4, 0.05, 2.2), (0, -3.05, 5.5), "lamp", bevel=0, material="Window")
    far.add(ch, (-25, 108, z))
    z = float(height(np.array([60.0]), np.array([95.0]))[0])
    mill = Shape().lathe([(3.4, 0), (2.2, 9), (0, 11)], colour="white", sides=9, colours=["cream", "white", "brick"])
    for k in range(4):
        mill.add(Shape().box((1.2, 0.12, 6), (0.5, 0, 0.4), "honey", bevel=0), (0, -2.7, 8.4), (0, k * 90 + 25, 0))
    far.add(mill, (60, 95, z), 15)
    for p in far.patches:
        p.light = 0.1
    level.add(far, cell="Horizon")


def simple_tree(h, seed):
    """A tree for the distance."""
    s = Shape()
    if seed % 3:
        s.cylinder(h * 0.05, h * 0.45, colour="cocoa", sides=5, without="du")
        s.ball(h * 0.3, (0, 0, h * 0.65), mix("leaf", "teal", 0.2), sides=7, rings=5, lumps=0.15, seed=seed, material="Leaf", low="pine")
        s.ball(h * 0.2, (h * 0.2, 0, h * 0.5), mix("leaf", "meadow", 0.3), sides=6, rings=4, lumps=0.15, seed=seed, material="Leaf", low="pine")
    else:
        s.lathe([(h * 0.24, h * 0.1), (h * 0.1, h * 0.6), (0, h)], colour="pine", sides=7, material="Leaf", colours=["pine", mix("pine", "leaf", 0.4), mix("pine", "leaf", 0.6)])
    return s


def build(level):
    ground(level)
    homes(level)
    player_home(level)
    stall(level)
    furniture(level)
    tufts(level)
    edges(level)
    countryside(level)
