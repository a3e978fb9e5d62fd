"""Floors, walls and roofs of the base, and the doors between its halls."""
import numpy as np

from kit import Shape, mix, station as st
from kit.station import Hole, Plates, doorway, porthole, wide_window
from kit.surface import Planks, Tiles, Wall, panel

from . import plan
from .plan import CORRIDOR, DOORS, GREENHOUSE, HUB, QUARTERS, SHIP, UPPER

HULL = Plates(mix("white", "sand", 0.35), 2.6, 1.7, 0.03, "rose")


def gates(*names):
    return [doorway(DOORS[n][0][:2]) for n in names]


def inside(level, outline, z, h, daylight, walls):
    """A hall from floor to roof. Nobody leaps over its walls, which end at `walls`, or through its roof."""
    p = np.array(outline)
    low, high = p.min(0), p.max(0)
    level.rooms.append(((*(low - 0.3), z - 0.1), (*(high + 0.3), z + h), daylight))
    level.add(st.walls(outline, z + walls, h - walls, None))
    level.shape.collide((*(high - low), 0.3), (*(low + high) / 2, z + h + 0.15), area="None")


def floor(level, name, outline, z=0.0):
    level.collider(name, st.slab(outline, z, "stone"))


def hub(level):
    s = st.walls(HUB, 0, 3.8, Wall(Plates(mix("white", "sky", 0.3), 1.66, 1.27, 0.03, "sea"), Plates(mix("teal", "slate", 0.35), 1.66, 1.2, 0.04), 1.2, "sun"), [
        *gates("HubDoor", "QuartersDoor"), porthole((0, -8), 1.65, 2.0), porthole((-5.7, -5.7), 0.8, 1.9), porthole((5.7, -5.7), 0.8, 1.9)], HULL)
    s.add(st.ringed(HUB, 0, [(0.25, mix("teal", "navy", 0.4)), (0.5, mix("slate", "teal", 0.3)), (0.54, "sun"), (0.8, mix("slate", "teal", 0.45)), (1.0, mix("slate", "navy", 0.3))]))
    s.add(st.dome(HUB, 3.8, 3.6, 0.42, mix("denim", "sea", 0.35), "white", skin=mix("white", "sand", 0.35)))
    level.add(s, cell="Hub")
    floor(level, "HubFloor", HUB)
    inside(level, HUB, 0, 7.6, 0.5, 3.8)


def quarters(level):
    (x0, y0), (x1, y1) = QUARTERS[0], QUARTERS[2]
    s = st.walls(QUARTERS, 0, 2.6, Wall(Plates(mix("cream", "white", 0.45), 1.3, 1.3, 0.03, "butter"), Plates(mix("coral", "brick", 0.3), 1.3, 1.3, 0.04), 1.05, "white"), [
        *gates("QuartersDoor", "QuartersBackDoor"), *(porthole((x, y0), 0.75, 1.7) for x in (-19.5, -15.5, -11.5)), porthole((x0, -2.5), 0.75, 1.7)], HULL, hull_top=3.9)
    lean, top = st.cove(QUARTERS, 2.6, 0.8, mix("cream", "white", 0.5), steps=3)
    s.add(lean).add(st.slab(top, 3.4, mix("cream", "white", 0.6), up=False))
    panel(s, (x0, y0, 0), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, Planks(mix("cocoa", "slate", 0.35), 0.4, 0.06))
    s.add(st.slab(st.grown(QUARTERS, st.SKIN), 3.9, HULL.c, light=0.35))
    level.add(s, cell="Quarters")
    floor(level, "QuartersFloor", QUARTERS)
    inside(level, QUARTERS, 0, 3.5, 0.5, 2.6)


def corridor(level):
    (x0, y0), (x1, y1) = CORRIDOR[0], CORRIDOR[2]
    s = st.walls(CORRIDOR, 0, 2.75, Plates(mix("slate", "sky", 0.45), 2.2, 1.375, 0.03, "pumpkin"), [
        *gates("HubDoor", "QuartersBackDoor", "GreenhouseDoor", "ShipDoor"), *(porthole((x, y1), 0.95, 1.7) for x in range(-18, 19, 4))], HULL, hull_top=UPPER - 0.4)
    lean, top = st.cove(CORRIDOR, 2.75, 0.9, mix("slate", "white", 0.5), steps=3)
    s.add(lean).add(st.slab(top, 3.65, mix("slate", "white", 0.6), up=False))
    panel(s, (x0, y0, 0), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, Tiles(mix("slate", "white", 0.3), mix("slate", "white", 0.18), 2.0))
    level.add(s, cell="Corridor")
    floor(level, "CorridorFloor", CORRIDOR)
    inside(level, CORRIDOR, 0, 3.8, 0.5, 2.75)


def bridge(level):
    (x0, y0), (x1, y1) = CORRIDOR[0], CORRIDOR[2]
    windows = [wide_window((x, y), 3.1, 1.5, 0.75) for y in (y0, y1) for x in np.arange(-18, 19, 4)]
    s = st.walls(CORRIDOR, UPPER, 2.6, Plates(mix("lilac", "white", 0.35), 2, 1.3, 0.03, "plum"), [*windows, *gates("GreenhouseUpperDoor", "ShipUpperDoor")], HULL)
    lean, top = st.cove(CORRIDOR, UPPER + 2.6, 0.9, mix("lilac", "white", 0.6), steps=3)
    s.add(lean)
    for x in np.arange(x0, x1 + 0.1, 4):
        s.box((0.3, y1 - y0 - 1.7, 0.24), (x, (y0 + y1) / 2, UPPER + 3.4), "white", bevel=0.03)
    panel(s, (x0, y0, UPPER), (1, 0, 0), (0, 1, 0), x1 - x0, y1 - y0, Planks(mix("lilac", "slate", 0.4), 0.8, 0.04, "x"))
    s.collide((x1 - x0, y1 - y0, 0.3), ((x0 + x1) / 2, (y0 + y1) / 2, UPPER - 0.15))
    level.add(s, cell="Bridge")
    inside(level, CORRIDOR, UPPER, 3.8, 0.6, 2.6)


def meadow():
    """Earth where feet go, moss and grass where they don't."""
    p, rng = np.array(GREENHOUSE, float), np.random.default_rng(3)
    mid, rim = p.mean(0), []
    for i in range(8):
        rim += [p[i] + (p[(i + 1) % 8] - p[i]) * t / 6 for t in range(6)]
    n, rings = len(rim), 22
    v = np.concatenate([[(*(mid + (q - mid) * k / rings), 0) for q in rim] for k in range(rings + 1)])
    x, y = v[:, 0], v[:, 1]
    grass = 0.5 + 0.3 * np.sin(x * 0.9 + np.sin(y * 0.7)) + 0.3 * np.sin(y * 1.1 - x * 0.4) + rng.uniform(-0.15, 0.15, len(v))
    feet = np.exp(-((y - 11) / 1.3) ** 2) * (x > -30) + np.exp(-((np.hypot(x + 34, y - 11) - 5.3) / 0.5) ** 2)
    t = np.clip(grass - feet, 0, 1)[:, None]
    earth, moss, fresh = (np.array(c) for c in (mix("walnut", "copper", 0.3), mix("moss", "leaf", 0.4), mix("grass", "sea", 0.15)))
    c = np.where(t < 0.5, earth + (moss - earth) * t * 2, moss + (fresh - moss) * (t * 2 - 1))
    f = [(k * n + i, (k + 1) * n + i, (k + 1) * n + (i + 1) % n, k * n + (i + 1) % n) for k in range(rings) for i in range(n)]
    return Shape().sheet(v, f, normal=(0, 0, 1), colours=c)


def greenhouse(level):
    low, high = 1.3, 6.4
    doors = gates("GreenhouseDoor")
    east = 2                                                       # the side towards the corridor is a wall
    s = st.walls(GREENHOUSE, 0, low, Plates(mix("white", "mint", 0.35), 1.5, 1.3), [], HULL, skip=(east,))
    s.add(st.walls(GREENHOUSE, 0, high, None, doors + [Hole((-23, 11), *st.DOOR, UPPER, 0)]))
    s.add(st.walls(GREENHOUSE, 0, high, Wall(Plates(mix("mint", "sea", 0.25), 1.5, 1.3, 0.04, "leaf"), Plates(mix("leaf", "teal", 0.45), 1.5, 1.2, 0.04), 1.2, "sun"),
                   doors + [Hole((-23, 11), *st.DOOR, UPPER, 0)], HULL, solid=False, skip=[i for i in range(8) if i != east]))
    p = np.array(GREENHOUSE, float)
    for i in range(8):
        a, b = p[i], p[(i + 1) % 8]
        s.tube([(*a, 0), (*a, high)], 0.16, "white", 7)
        if i == east:
            continue
        s.box((np.linalg.norm(b - a), 0.5, 0.12), (*(a + b) / 2, low), "white", bevel=0.03, rot=st.wall_turn(a, b))
        s.tube([(*a, 3.9), (*b, 3.9)], 0.06, "white", 6).tube([(*a, high), (*b, high)], 0.15, "white", 6)
        for k in (1, 2):
            q = a + (b - a) * k / 3
            s.tube([(*q, low), (*q, high)], 0.08, "white", 6)
    s.add(st.dome(GREENHOUSE, high, 5, 0.3, None, "white", pane=False))
    s.add(meadow())
    level.add(s, cell="Greenhouse")
    floor(level, "GreenhouseFloor", GREENHOUSE)
    inside(level, GREENHOUSE, 0, 11, 0.55, high)
    x0, y0, x1, y1 = plan.GREENHOUSE_GALLERY
    w, d, mid = x1 - x0, y1 - y0, ((x0 + x1) / 2, (y0 + y1) / 2)
    g = Shape().box((w, d, 0.3), (*mid, UPPER - 0.3), mix("white", "mint", 0.4), bevel=0, without="ud").collide((w, d, 0.3), (*mid, UPPER - 0.15))
    panel(g, (x0, y0, UPPER), (1, 0, 0), (0, 1, 0), w, d, Planks(mix("honey", "coral", 0.2), 0.4, 0.08, "x"))
    panel(g, (x1, y0, UPPER - 0.3), (-1, 0, 0), (0, 1, 0), w, d, Planks(mix("honey", "sand", 0.4), 0.5, 0.06))
    for y in np.arange(y0 + 0.3, y1, (d - 0.6) / 6):
        g.box((w - 0.2, 0.16, 0.2), (mid[0], y, UPPER - 0.5), mix("leaf", "teal", 0.45), bevel=0.02, without="u")
    gaps = [(*at, 2.2) for name, (at, _) in plan.LIFTS.items() if "Greenhouse" in name] + [(x0, 11, 2.4)]
    g.add(st.rail([(x1, y1), (x0, y1), (x0, y0), (x1, y0)], UPPER, "leaf", gaps=[(x0, y, w) for _, y, w in gaps]))
    for y in (y0 + 0.3, y1 - 0.3):
        g.tube([(x0 + 0.3, y, 0), (x0 + 0.3, y, UPPER - 0.3)], 0.14, "white", 8).collide((0.3, 0.3, UPPER - 0.3), (x0 + 0.3, y, UPPER / 2 - 0.15))
    level.add(g, cell="Greenhouse")


def ship(level):
    h = 10.5
    upper = Hole((23, 11), *st.DOOR, UPPER, 0)
    s = st.walls(SHIP, 0, h, Plates(mix("slate", "denim", 0.35), 2.28, 1.5, 0.03, "tomato"), [*gates("ShipDoor"), upper, porthole((45, 11), 1.7, 7.4), porthole((34, 22), 1.7, 7.4), porthole((34, 0), 1.7, 7.4)], HULL)
    s.add(st.ringed(SHIP, 0, [(0.36, "charcoal"), (0.4, "sun"), (0.72, mix("slate", "stone", 0.5)), (0.75, "tomato"), (1.0, mix("slate", "stone", 0.35))]))
    s.add(st.dome(SHIP, h, 3.4, 0.56, mix("slate", "denim", 0.25), "white", pane=False, skin=HULL.c))
    from_door = st.grown(SHIP, -plan.SHIP_GALLERY)[:, 0].min()
    gaps = [(*at, 2.0) for name, (at, _) in plan.LIFTS.items() if "Ship" in name]
    s.add(st.gallery(SHIP, plan.SHIP_GALLERY, UPPER, mix("steel", "white", 0.2), gaps=[(from_door, 11, 1.5)] + [(x - 0.85, y + (0.85 if y > 11 else -0.85), w) for x, y, w in gaps]))
    level.add(s, cell="Ship")
    floor(level, "ShipFloor", SHIP)
    inside(level, SHIP, 0, 14, 0.5, h)


def doors(level):
    look = {"HubDoor": ("white", "sun"), "QuartersDoor": ("white", "coral"), "QuartersBackDoor": ("white", "coral"), "GreenhouseDoor": ("white", "leaf"),
            "ShipDoor": ("white", "tomato"), "GreenhouseUpperDoor": ("white", "leaf"), "ShipUpperDoor": ("white", "tomato")}
    for name, (at, turn) in DOORS.items():
        level.add(st.sliding_door(name, *look[name]), at, turn, cell="Doors")


def airs(level):
    """How far the sound of each hall reaches."""
    for name, outline, high in (("Hub", HUB, 7.6), ("Quarters", QUARTERS, 3.6), ("Greenhouse", GREENHOUSE, 11.5), ("Ship", SHIP, 14)):
        p = np.array(outline)
        low, top = np.array([*(p.min(0) - 0.5), -0.5]), np.array([*(p.max(0) + 0.5), high])
        level.marker(name + "Air", (low + top) / 2, 0, top - low)


def build(level):
    for f in (hub, quarters, corridor, bridge, greenhouse, ship, doors, airs):
        f(level)
