"""Things that drive, float and fly. They look to -y and stand on z = 0.

    car(c="sea")   van(c="cream", dish=True)   police_car()   truck(c="leaf")   tractor(c="tomato")   bicycle(c="teal")   scooter(c="sun")   kart(c="tomato")
    train(c="tomato")  a small locomotive   wagon(c="sun")   track(length=4)   balloon(c="coral")   motor_boat(c="white")   water_scooter(c="sun")
    harvester(c="sun")   flying_broom()   ufo(c="plum")   space_ship()   rover()   sledge()
"""
import math

import numpy as np

from .palette import darker
from .shape import Shape


def wheel(s, at, r=0.32, w=0.2, hub="cream", c="charcoal"):
    """A tyre whose axle lies along x; `at` is its middle."""
    x, y, z = at
    s.lathe([(0, -w / 2), (r * 0.55, -w / 2), (r * 0.9, -w / 2), (r, -w * 0.3), (r, w * 0.3), (r * 0.9, w / 2), (r * 0.55, w / 2), (0, w / 2)], at, c, 14, rot=(0, 90, 0))
    for side in (-1, 1):
        s.lathe([(r * 0.56, 0), (r * 0.5, 0.02), (0, 0.045)], (x + side * w / 2, y, z), hub, 10, rot=(0, side * 90, 0))
    return s


def hull(rows, c, n_round=0.3, side_colours=None):
    """A body from cross-sections (y, half width, low z, high z): a soft box that changes along its length."""
    s, a = Shape(), np.linspace(0, math.tau, 17)[:-1] + math.tau / 32
    p = 2 / (n_round * 10 + 0.6)
    ring = np.stack([np.sign(np.cos(a)) * np.abs(np.cos(a)) ** p, np.sign(np.sin(a)) * np.abs(np.sin(a)) ** p], 1)
    n, v = len(ring), []
    for y, w, lo, hi in rows:
        v.append(np.column_stack([ring[:, 0] * w, np.full(n, y), (lo + hi) / 2 + ring[:, 1] * (hi - lo) / 2]))
    v = np.array(v)
    along, around = np.gradient(v, axis=0), np.roll(v, -1, 1) - np.roll(v, 1, 1)
    normals = np.cross(around, along)
    normals /= np.maximum(np.linalg.norm(normals, axis=2, keepdims=True), 1e-9)
    if (normals[len(rows) // 2, 0] @ (v[len(rows) // 2, 0] - v[len(rows) // 2].mean(0))) < 0:
        normals = -normals
    m = len(rows)
    quads = np.array([(r * n + i, r * n + (i + 1) % n, (r + 1) * n + (i + 1) % n, (r + 1) * n + i) for r in range(m - 1) for i in range(n)])
    flat, nn = v.reshape(-1, 3), normals.reshape(-1, 3)
    face = np.cross(flat[quads[0][1]] - flat[quads[0][0]], flat[quads[0][2]] - flat[quads[0][0]])
    if face @ nn[quads[0][0]] < 0:
        quads = quads[:, ::-1]
    quarter = n // 4
    for k in range(4):                                   # four charts, so that each lies nearly flat
        pick = [q for q in quads if min(q % n if q.max() % n - q.min() % n < 2 else [n - 1]) // quarter == k]
        if pick:
            centre = (k + 0.5) * math.tau / 4
            used, place = np.unique(np.array(pick), return_inverse=True)
            s.sheet(flat[used], place.reshape(-1, 4), c, (math.cos(centre), 0, math.sin(centre)), normals=nn[used])
    s.polygon(v[0] if np.cross(v[0][1] - v[0][0], v[0][2] - v[0][0])[1] < 0 else v[0][::-1], c)
    s.polygon(v[-1] if np.cross(v[-1][1] - v[-1][0], v[-1][2] - v[-1][0])[1] > 0 else v[-1][::-1], c)
    return s


def _lamps(s, y, x, z, r=0.09, back=None):
    for side in (-1, 1):
        s.cylinder(r, 0.05, (side * x, y, z), "butter", 10, rot=(90, 0, 0), bevel=0.015, material="Glow")
        s.lathe([(r + 0.015, 0), (r + 0.015, 0.04)], (side * x, y, z), "steel", 10, rot=(90, 0, 0))
        if back:
            s.box((0.14, 0.03, 0.1), (side * x, back, z - 0.05), "tomato", bevel=0.01)


def car(c="sea", roof="cream", stripe=None):
    """A small round car from happier days."""
    s = Shape().add(hull([(-1.78, 0.5, 0.36, 0.62), (-1.7, 0.7, 0.28, 0.78), (-1.2, 0.79, 0.24, 0.94), (-0.5, 0.81, 0.24, 1.0), (0.7, 0.81, 0.24, 1.0), (1.35, 0.78, 0.26, 0.95), (1.75, 0.66, 0.32, 0.78), (1.82, 0.5, 0.38, 0.66)], c))
    s.add(hull([(-0.78, 0.56, 0.9, 1.0), (-0.42, 0.66, 0.9, 1.44), (0.05, 0.69, 0.9, 1.53), (0.62, 0.67, 0.9, 1.48), (1.1, 0.58, 0.9, 1.0)], "sky")).add(hull([(-0.48, 0.6, 1.36, 1.47), (0.05, 0.7, 1.38, 1.56), (0.68, 0.62, 1.36, 1.5)], roof))
    for x in (-1, 1):
        for y, t in ((-0.58, -42), (0.1, 0), (0.84, 46)):
            s.box((0.05, 0.07, 0.6), (x * 0.655, y, 0.94), roof, bevel=0.01, rot=(t * 0.75, -x * 4, 0))
        for y in (-1.1, 1.1):
            wheel(s, (x * 0.72, y, 0.32), 0.32, 0.2)
            s.tube([(x * 0.76, y + 0.42 * math.cos(t), 0.32 + 0.42 * math.sin(t)) for t in np.linspace(0.1, math.pi - 0.1, 7)], 0.045, darker(c, 0.12), 6)
        s.box((0.03, 0.12, 0.03), (x * 0.81, 0.42, 0.82), "steel", bevel=0.008).ball(0.06, (x * 0.83, -0.55, 1.02), c, 7, 5)
    _lamps(s, -1.72, 0.5, 0.64, 0.11, 1.77)
    for y, sign in ((-1.84, -1), (1.86, 1)):
        s.tube([(-0.74, y - sign * 0.14, 0.4), (-0.55, y, 0.4), (0.55, y, 0.4), (0.74, y - sign * 0.14, 0.4)], 0.045, "steel", 7).box((0.36, 0.02, 0.1), (0, y + sign * 0.045, 0.4), "cream", bevel=0.005)
    if stripe:
        s.box((1.64, 1.5, 0.1), (0, 0.1, 0.62), stripe, bevel=0.0, without="ud")
    return s.collide((1.6, 3.6, 1.0), (0, 0, 0.55)).collide((1.3, 1.5, 0.5), (0, 0.15, 1.25))


def police_car():
    s = car("white", "navy", "navy").box((0.9, 0.2, 0.05), (0, 0.05, 1.55), "ink", bevel=0.01)
    for x, c in ((-0.28, "#4a8cff"), (0.28, "alarm")):
        s.cylinder(0.11, 0.12, (x, 0.05, 1.59), c, 10, bevel=0.03, material="Glow")
    return s.prism([(-0.12, 0), (0.12, 0), (0.16, 0.16), (0, 0.26), (-0.16, 0.16)], 0.02, (0.835, 0.1, 0.5), "gold", rot=(0, 0, 90))


def van(c="cream", dish=True):
    """A broadcasting van; without the dish, a delivery van."""
    s = Shape().add(hull([(-2.05, 0.7, 0.4, 0.9), (-1.95, 0.84, 0.3, 1.12), (-1.55, 0.88, 0.28, 1.3), (-1.05, 0.9, 0.28, 2.0), (-0.6, 0.92, 0.28, 2.1), (1.9, 0.92, 0.28, 2.1), (2.05, 0.84, 0.34, 2.02)], c))
    s.box((1.86, 2.6, 0.22), (0, 0.7, 0.95), "tomato", bevel=0, without="ud")
    s.add(hull([(-1.62, 0.7, 1.26, 1.4), (-1.2, 0.84, 1.26, 1.92), (-1.04, 0.85, 1.28, 1.97)], "sky"))
    for x in (-1, 1):
        s.box((0.03, 0.62, 0.5), (x * 0.905, -0.68, 1.3), "sky", bevel=0.01).box((0.03, 0.12, 0.03), (x * 0.92, -0.4, 1.0), "steel", bevel=0.008).box((0.05, 0.06, 0.24), (x * 1.0, -1.25, 1.3), "ink", bevel=0.015)
        for y in (-1.35, 1.25):
            wheel(s, (x * 0.78, y, 0.36), 0.36, 0.24)
    _lamps(s, -2.03, 0.54, 0.7, 0.12, 2.05)
    s.tube([(-0.85, -1.98, 0.42), (-0.6, -2.14, 0.42), (0.6, -2.14, 0.42), (0.85, -1.98, 0.42)], 0.055, "steel", 7).box((0.02, 0.02, 1.55), (0, 2.06, 0.4), "ink", bevel=0)
    if dish:
        s.cylinder(0.3, 0.08, (0, 0.8, 2.08), "steel", 12, bevel=0.02).cylinder(0.06, 0.35, (0, 0.8, 2.1), "steel", 7)
        d = Shape().lathe([(0, 0), (0.3, 0.05), (0.55, 0.2), (0.56, 0.22), (0.53, 0.21), (0.28, 0.08), (0, 0.03)], colour="white", sides=14).tube([(0.35, 0, 0.1), (0, 0, 0.45), (-0.35, 0, 0.1)], 0.012, "iron", 4).ball(0.05, (0, 0, 0.45), "tomato", 7, 5)
        s.add(d, (0, 0.8, 2.5), (48, 0, 20))
    return s.collide((1.84, 4.1, 2.1), (0, 0, 1.05))


def truck(c="leaf"):
    s = Shape().add(hull([(-2.2, 0.78, 0.4, 1.0), (-2.1, 0.9, 0.32, 1.25), (-1.7, 0.92, 0.3, 1.95), (-0.95, 0.92, 0.3, 2.02), (-0.85, 0.85, 0.35, 1.95)], c)).add(hull([(-2.1, 0.76, 1.2, 1.36), (-1.86, 0.84, 1.2, 1.84), (-1.66, 0.86, 1.24, 1.88)], "sky"))
    s.box((1.0, 3.1, 0.16), (0, 0.75, 0.42), "iron", bevel=0.02).box((1.9, 3.0, 0.1), (0, 0.8, 0.78), "oak", bevel=0.015)
    for y, w in ((-0.72, 1.9), (2.28, 1.9)):
        s.box((w, 0.06, 0.5), (0, y, 0.86), "honey", bevel=0.012)
    for x in (-1, 1):
        s.box((0.06, 3.0, 0.5), (x * 0.93, 0.8, 0.86), "honey", bevel=0.012).box((0.03, 0.55, 0.5), (x * 0.91, -1.35, 1.28), "sky", bevel=0.01)
        for y in (-1.5, 1.55):
            wheel(s, (x * 0.76, y, 0.42), 0.42, 0.26)
    _lamps(s, -2.16, 0.58, 0.74, 0.12, 2.3)
    return s.collide((1.9, 1.4, 2.0), (0, -1.5, 1.0)).collide((1.9, 3.1, 1.3), (0, 0.8, 0.65))


def tractor(c="tomato"):
    s = Shape().add(hull([(-1.55, 0.3, 0.62, 1.15), (-1.45, 0.36, 0.58, 1.22), (-0.3, 0.38, 0.56, 1.28), (-0.2, 0.34, 0.58, 1.24)], c)).box((0.66, 0.9, 0.5), (0, 0.25, 0.5), darker(c, 0.25), bevel=0.05)
    for i in range(5):
        s.box((0.5, 0.02, 0.04), (0, -1.56, 0.7 + i * 0.09), "ink", bevel=0)
    s.box((0.5, 0.5, 0.1), (0, 0.5, 1.0), "ink", bevel=0.04).box((0.5, 0.1, 0.4), (0, 0.76, 1.05), "ink", bevel=0.04, rot=(-8, 0, 0)).cylinder(0.045, 0.75, (0.2, -0.9, 1.2), "iron", 8).lathe([(0.05, 0), (0.07, 0.06)], (0.2, -0.9, 1.93), "iron", 8)
    a = np.linspace(0, math.tau, 13)
    s.tube([(0.19 * math.cos(t), 0.13 - 0.08 * math.sin(t), 1.42 + 0.17 * math.sin(t)) for t in a], 0.02, "ink", 6).tube([(0, 0.13, 1.42), (0, -0.2, 1.15)], 0.025, "ink", 6)
    for x in (-1, 1):
        wheel(s, (x * 0.72, 0.55, 0.74), 0.74, 0.36, "sun")
        for i in range(14):
            t = i * math.tau / 14
            s.box((0.36, 0.1, 0.07), (x * 0.72, 0.55 + math.cos(t) * 0.73, 0.74 + math.sin(t) * 0.73 - 0.035), "charcoal", bevel=0.01, rot=(math.degrees(t) + 90, 0, 0), light=0.3)
        wheel(s, (x * 0.52, -1.15, 0.4), 0.4, 0.24, "sun")
        s.tube([(x * 0.74, 0.55 + 0.86 * math.cos(t), 0.74 + 0.86 * math.sin(t)) for t in np.linspace(0.5, math.pi - 0.3, 7)], 0.1, c, 6)
        s.tube([(x * 0.4, 0.9, 1.2), (x * 0.42, 0.9, 2.3)], 0.03, "ink", 5).tube([(x * 0.36, -0.1, 1.2), (x * 0.42, -0.05, 2.3)], 0.03, "ink", 5)
    s.box((1.15, 1.3, 0.09), (0, 0.42, 2.28), c, bevel=0.03)
    _lamps(s, -1.5, 0.24, 1.08, 0.07)
    return s.collide((0.9, 2.4, 1.2), (0, -0.4, 0.7)).collide((1.8, 1.5, 1.5), (0, 0.55, 0.75))


def harvester(c="sun"):
    """Eats whatever stands in the field. Parts: Drum, Wheel1..4, the small ones behind last."""
    s = Shape().add(hull([(-1.1, 0.82, 0.75, 1.75), (-0.9, 0.98, 0.62, 2.05), (0.9, 1.0, 0.62, 2.1), (2.0, 0.92, 0.8, 1.85), (2.3, 0.7, 1.0, 1.6)], c))
    s.add(hull([(-1.75, 0.62, 1.35, 1.6), (-1.6, 0.72, 1.3, 2.5), (-0.75, 0.72, 1.3, 2.6), (-0.65, 0.66, 1.35, 2.5)], "sky")).box((1.6, 1.15, 0.1), (0, -1.15, 2.58), "tomato", bevel=0.04)
    for x in (-1, 1):
        s.box((0.07, 0.07, 1.2), (x * 0.68, -1.66, 1.38), "tomato", bevel=0.01).box((0.07, 0.07, 1.2), (x * 0.7, -0.72, 1.38), "tomato", bevel=0.01)
        s.box((0.1, 1.3, 0.5), (x * 1.32, -2.35, 0.25), c, bevel=0.04).tube([(x * 0.5, -1.0, 1.0), (x * 0.6, -2.0, 0.6)], 0.08, "iron", 6)
    s.box((2.6, 0.5, 0.12), (0, -1.95, 0.2), "iron", bevel=0.02).box((2.6, 0.08, 0.6), (0, -1.75, 0.25), "iron", bevel=0.02)
    s.tube([(0.55, 0.6, 2.0), (0.6, 0.8, 2.9), (1.6, 1.3, 3.1), (2.0, 1.5, 2.9)], 0.13, "tomato", 8).cylinder(0.06, 0.8, (-0.6, 1.2, 2.05), "iron", 8)
    drum = Shape().cylinder(0.08, 2.4, (-1.2, 0, 0), "iron", 8, rot=(0, 90, 0))
    for i in range(6):
        t = i * math.tau / 6
        y, z = 0.42 * math.cos(t), 0.42 * math.sin(t)
        drum.box((2.4, 0.07, 0.1), (0, y, z - 0.05), "tomato", bevel=0.01, rot=(math.degrees(t), 0, 0))
        for x in (-1.1, 0, 1.1):
            drum.tube([(x, 0, 0), (x, y, z)], 0.025, "iron", 4)
    s.part("Drum", drum, (0, -2.45, 0.62), collider="none")
    for i, x in enumerate((-1, 1)):
        s.part(f"Wheel{i + 1}", wheel(Shape(), (0, 0, 0), 0.66, 0.42, "tomato"), (x * 1.02, -0.75, 0.66), collider="none")
        s.part(f"Wheel{i + 3}", wheel(Shape(), (0, 0, 0), 0.4, 0.28, "tomato"), (x * 0.9, 1.6, 0.4), collider="none")
    _lamps(s, -1.16, 0.62, 1.15, 0.1, 2.3)
    # whoever drives it sees nothing but its back
    s.box((0.86, 0.06, 0.42), (0, 2.3, 1.12), "ink", bevel=0.02)
    for i in range(4):
        s.box((0.8, 0.05, 0.04), (0, 2.34, 1.17 + i * 0.1), "iron", bevel=0)
    for i in range(8):
        s.box((0.2, 0.1, 0.16), (-0.7 + i * 0.2, 2.3, 0.86), ("tomato", "cream")[i % 2], bevel=0)
    for x in (-1, 1):
        s.box((0.16, 0.08, 0.2), (x * 0.56, 2.3, 1.3), "tomato", bevel=0.02, material="Glow")
        s.box((0.05, 0.9, 0.34), (x * 0.985, 0.75, 1.2), "tomato", bevel=0.02)
    return s.collide((2.0, 3.6, 2.4), (0, 0.2, 1.2))


def bicycle(c="teal"):
    """Stands by itself, as bicycles do in games."""
    s, a = Shape(), np.linspace(0, math.tau, 19)
    for y in (-0.52, 0.52):
        s.tube([(0, y + 0.33 * math.cos(t), 0.35 + 0.33 * math.sin(t)) for t in a], 0.025, "charcoal", 6)
        for i in range(6):
            t = i * math.pi / 6
            s.tube([(0, y - 0.32 * math.cos(t), 0.35 - 0.32 * math.sin(t)), (0, y + 0.32 * math.cos(t), 0.35 + 0.32 * math.sin(t))], 0.004, "steel", 3)
    for p in ([(0, 0.52, 0.35), (0, 0.12, 0.32), (0, 0.24, 0.82), (0, 0.52, 0.35)], [(0, 0.12, 0.32), (0, -0.36, 0.78), (0, 0.22, 0.76)], [(0, -0.52, 0.35), (0, -0.36, 0.78), (0, -0.33, 0.98)]):
        s.tube(p, 0.021, c, 7)
    s.tube([(-0.24, -0.16, 0.99), (-0.14, -0.28, 1.0), (0, -0.33, 0.98), (0.14, -0.28, 1.0), (0.24, -0.16, 0.99)], 0.016, "steel", 6).box((0.15, 0.26, 0.05), (0, 0.26, 0.84), "cocoa", bevel=0.02).box((0.34, 0.24, 0.2), (0, -0.55, 0.8), "honey", bevel=0.03)
    s.cylinder(0.08, 0.02, (-0.01, 0.12, 0.32), "steel", 10, rot=(0, 90, 0)).ball(0.045, (0, -0.68, 0.76), "butter", 7, 5, material="Glow")
    for x, z in ((-1, 0.2), (1, 0.44)):
        s.box((0.1, 0.05, 0.025), (x * 0.1, 0.12, z), "ink", bevel=0.005)
    return s.collide((0.3, 1.7, 1.0))


def scooter(c="sun"):
    s = Shape().add(hull([(0.1, 0.12, 0.3, 0.5), (0.3, 0.22, 0.25, 0.72), (0.75, 0.2, 0.3, 0.72), (0.95, 0.1, 0.4, 0.62)], c)).box((0.36, 0.6, 0.06), (0, -0.1, 0.24), c, bevel=0.02).box((0.42, 0.08, 0.7), (0, -0.42, 0.26), c, bevel=0.035, rot=(12, 0, 0)).box((0.28, 0.66, 0.1), (0, 0.5, 0.72), "cocoa", bevel=0.04)
    wheel(s, (0, -0.62, 0.2), 0.2, 0.11), wheel(s, (0, 0.6, 0.2), 0.2, 0.11)
    s.tube([(0, -0.62, 0.2), (0, -0.5, 0.6), (0, -0.4, 1.0)], 0.03, "steel", 6).tube([(-0.3, -0.33, 1.02), (0, -0.4, 1.02), (0.3, -0.33, 1.02)], 0.02, "ink", 6).ball(0.08, (0, -0.5, 0.97), c, 8, 5).cylinder(0.06, 0.03, (0, -0.55, 0.97), "butter", 9, rot=(90, 0, 0), material="Glow")
    return s.collide((0.5, 1.6, 0.9))


def kart(c="tomato"):
    """For races: a soap box with ambitions. Parts: Wheel1..4, the front ones first."""
    s = Shape().add(hull([(-0.95, 0.12, 0.2, 0.34), (-0.8, 0.26, 0.16, 0.44), (-0.1, 0.34, 0.14, 0.5), (0.6, 0.36, 0.14, 0.52), (0.78, 0.28, 0.2, 0.46)], c)).box((0.44, 0.4, 0.06), (0, 0.25, 0.5), "ink", bevel=0.02).box((0.44, 0.08, 0.4), (0, 0.48, 0.48), "sun", bevel=0.03, rot=(-12, 0, 0))
    for i, x in enumerate((-1, 1)):
        s.part(f"Wheel{i + 1}", wheel(Shape(), (0, 0, 0), 0.2, 0.16, "sun"), (x * 0.5, -0.55, 0.2), collider="none")
        s.part(f"Wheel{i + 3}", wheel(Shape(), (0, 0, 0), 0.26, 0.22, "sun"), (x * 0.54, 0.55, 0.26), collider="none")
        s.tube([(x * 0.2, 0.75, 0.4), (x * 0.22, 1.0, 0.5)], [0.04, 0.055], "steel", 7)
    a = np.linspace(0, math.tau, 11)
    s.tube([(0.13 * math.cos(t), -0.08 - 0.06 * math.sin(t), 0.68 + 0.1 * math.sin(t)) for t in a], 0.016, "ink", 5).tube([(0, -0.08, 0.68), (0, -0.35, 0.5)], 0.016, "ink", 5)
    return s.cylinder(0.13, 0.012, (0, -0.52, 0.485), "cream", 11, rot=(-8, 0, 0)).collide((1.2, 1.7, 0.6))


def train(c="tomato"):
    """A little locomotive with a big chimney. Rails are 0.8 m apart."""
    s = Shape().box((1.1, 2.9, 0.14), (0, 0, 0.42), "ink", bevel=0.02).cylinder(0.48, 1.7, (0, 0.3, 1.02), c, 16, rot=(90, 0, 0), bevel=0.05)
    for y in (-0.05, -0.6, -1.15):
        s.lathe([(0.49, 0), (0.49, 0.06)], (0, y, 1.02), "gold", 16, rot=(90, 0, 0))
    s.cylinder(0.42, 0.05, (0, -1.38, 1.02), "ink", 14, rot=(90, 0, 0), bevel=0.02).lathe([(0.13, 0), (0.13, 0.35), (0.24, 0.6), (0.24, 0.68), (0.16, 0.68)], (0, -0.95, 1.42), "ink", 12).ball(0.2, (0, -0.3, 1.5), "gold", 10, 6).cylinder(0.05, 0.2, (0, 0.05, 1.45), "gold", 8)
    s.box((1.15, 0.06, 1.0), (0, 0.32, 0.55), c, bevel=0.02)
    for x in (-1, 1):
        s.box((0.06, 1.0, 0.55), (x * 0.55, 0.85, 0.55), c, bevel=0.02).box((0.07, 0.07, 0.9), (x * 0.54, 0.36, 1.3), c, bevel=0.01).box((0.07, 0.07, 1.4), (x * 0.54, 1.34, 0.55), c, bevel=0.01)
        for y, r in ((-1.0, 0.26), (-0.2, 0.36), (0.75, 0.36)):
            s.cylinder(r, 0.1, (x * 0.4 - (0.05 if x < 0 else 0.05), y, r), "gold", 14, rot=(0, 90, 0), bevel=0.015).cylinder(r * 0.75, 0.112, (x * 0.4 - 0.056, y, r), "tomato", 12, rot=(0, 90, 0))
        s.box((0.04, 1.15, 0.07), (x * 0.49, 0.27, 0.3), "steel", bevel=0.01)
    s.box((1.35, 1.3, 0.1), (0, 0.85, 2.15), "ink", bevel=0.04)
    for i in range(5):
        s.box((0.07, 0.5, 0.05), (-0.4 + i * 0.2, -1.55, 0.12), "gold", bevel=0.01, rot=(35, 0, (i - 2) * -12))
    return s.cylinder(0.14, 0.12, (0, -1.42, 1.5), "butter", 11, rot=(90, 0, 0), bevel=0.02, material="Glow").collide((1.2, 3.0, 2.1), (0, 0, 1.05))


def wagon(c="sun"):
    s = Shape().box((1.1, 2.2, 0.14), (0, 0, 0.42), "ink", bevel=0.02)
    for x in (-1, 1):
        s.box((0.06, 2.1, 0.5), (x * 0.54, 0, 0.56), c, bevel=0.02).box((0.08, 2.1, 0.06), (x * 0.54, 0, 1.05), "white", bevel=0.015)
        for y in (-0.7, 0.7):
            s.cylinder(0.26, 0.1, (x * 0.4 - 0.05, y, 0.26), "gold", 12, rot=(0, 90, 0), bevel=0.015)
    for y in (-1, 1):
        s.box((1.1, 0.06, 0.5), (0, y * 1.03, 0.56), c, bevel=0.02)
    for y in (-0.5, 0.5):
        s.box((0.95, 0.4, 0.1), (0, y, 0.8), "cocoa", bevel=0.03)
    return s.collide((1.15, 2.2, 1.05))


def track(length=4.0):
    s, n = Shape(), max(1, round(length / 0.5))
    for i in range(n):
        s.box((1.2, 0.2, 0.07), (0, -length / 2 + (i + 0.5) * length / n, 0), "cocoa", bevel=0.01, without="d", rot=(i * 37 % 5 - 2) * 0.7)
    for x in (-0.4, 0.4):
        s.box((0.06, length, 0.09), (x, 0, 0.07), "steel", bevel=0.012, without="d")
    return s


def balloon(c="coral"):
    s, n = Shape(), 12
    prof = [(0.42, 2.0), (0.75, 2.5), (1.55, 3.6), (1.75, 4.5), (1.3, 5.5), (0.55, 6.0), (0, 6.08)]
    s.lathe(prof, colour=c, sides=n, smooth=True)
    for r, z in ((1.6, 3.7), (1.77, 4.4)):
        s.lathe([(r, z), (r + 0.02, z + 0.35)], colour="butter", sides=n)
    for i in range(6):
        a = i * math.tau / 6
        s.ball(0.14, (math.cos(a) * 1.72, math.sin(a) * 1.72, 4.95), "gold", 7, 5)
    s.box((1.1, 1.1, 0.75), (0, 0, 0), "honey", bevel=0.07, without="u").box((1.0, 1.0, 0.02), (0, 0, 0.15), "oak", bevel=0).box((0.35, 0.35, 0.15), (0, 0, 1.65), "steel", bevel=0.03)
    for x in (-1, 1):
        for y in (-1, 1):
            s.tube([(x * 0.5, y * 0.5, 0.72), (x * 0.3, y * 0.3, 2.05)], 0.014, "cocoa", 4).ball(0.12, (x * 0.6, y * 0.3, 0.5), "sand", 7, 5, squash=1.3)
        s.box((1.16, 0.09, 0.08), (0, x * 0.53, 0.72), "tomato", bevel=0.03).box((0.09, 1.16, 0.08), (x * 0.53, 0, 0.72), "tomato", bevel=0.03)
    return s.collide((1.1, 1.1, 0.2), (0, 0, 0.1))


def motor_boat(c="white"):
    s = Shape().add(hull([(-2.1, 0.05, 0.45, 0.62), (-1.6, 0.45, 0.2, 0.72), (-0.8, 0.78, 0.05, 0.74), (0.6, 0.85, 0.0, 0.7), (1.5, 0.8, 0.0, 0.7)], c)).box((1.5, 1.5, 0.04), (0, 0.65, 0.69), "honey", bevel=0.01)
    s.box((1.3, 0.08, 0.42), (0, -0.35, 0.68), "sky", bevel=0.02, rot=(-28, 0, 0))
    for x in (-0.38, 0.38):
        s.box((0.5, 0.5, 0.16), (x, 0.35, 0.7), "tomato", bevel=0.05).box((0.5, 0.12, 0.4), (x, 0.6, 0.78), "tomato", bevel=0.05, rot=(-8, 0, 0))
    return s.box((0.36, 0.3, 0.5), (0, 1.6, 0.5), "ink", bevel=0.06).box((0.08, 0.14, 0.6), (0, 1.66, -0.1), "steel", bevel=0.02).tube([(-0.86, 0.9, 0.5), (-0.8, -0.75, 0.55), (0, -2.1, 0.6), (0.8, -0.75, 0.55), (0.86, 0.9, 0.5)], 0.045, "tomato", 6).collide((1.6, 3.4, 0.75))


def water_scooter(c="sun"):
    s = Shape().add(hull([(-1.25, 0.06, 0.3, 0.45), (-0.9, 0.3, 0.1, 0.58), (-0.2, 0.42, 0.02, 0.62), (0.8, 0.42, 0.02, 0.5), (1.1, 0.36, 0.08, 0.42)], c)).add(hull([(-0.45, 0.16, 0.5, 0.8), (-0.2, 0.2, 0.5, 0.92), (0.1, 0.18, 0.45, 0.78), (0.8, 0.2, 0.42, 0.74), (0.95, 0.14, 0.42, 0.66)], "ink"))
    return s.tube([(-0.36, -0.22, 1.0), (0, -0.32, 0.98), (0.36, -0.22, 1.0)], 0.025, "ink", 6).tube([(0, -0.32, 0.98), (0, -0.36, 0.8)], 0.03, "ink", 6).box((0.86, 0.9, 0.05), (0, 0.2, 0.3), "tomato", bevel=0.01).collide((0.85, 2.2, 0.7))


def flying_broom():
    s = Shape().tube([(0, -1.0, 0.35), (0, -0.3, 0.28), (0, 0.4, 0.32)], 0.025, "cocoa", 7).lathe([(0.04, 0), (0.13, 0.15), (0.17, 0.45), (0.1, 0.7)], (0, 0.35, 0.32), "butter", 10, rot=(-90, 0, 0))
    s.lathe([(0.075, 0.06), (0.1, 0.11)], (0, 0.35, 0.32), "tomato", 9, rot=(-90, 0, 0)).box((0.14, 0.3, 0.06), (0, 0.05, 0.32), "plum", bevel=0.025)
    for x in (-1, 1):
        s.tube([(0, 0.15, 0.3), (x * 0.15, 0.15, 0.08)], 0.012, "gold", 5).box((0.1, 0.07, 0.02), (x * 0.16, 0.14, 0.06), "gold", bevel=0.005)
    return s.ball(0.04, (0, -1.02, 0.36), "gold", 7, 5)


def ufo(c="plum"):
    s = Shape().lathe([(0, 0.2), (0.8, 0.2), (1.6, 0.55), (1.85, 0.72), (1.6, 0.88), (0.9, 1.08), (0.82, 1.15)], colour=c, sides=20, smooth=False).lathe([(0.8, 1.1), (0.72, 1.55), (0.4, 1.85), (0, 1.95)], colour="screen", sides=16, smooth=True, material="Glass")
    s.patches[-1].alpha = 0.45
    for p in s.patches:
        if p.material == "Glass":
            p.alpha = 0.45
    for i in range(10):
        a = i * math.tau / 10
        s.ball(0.09, (math.cos(a) * 1.72, math.sin(a) * 1.72, 0.74), ("screen", "sun")[i % 2], 8, 5, material="Glow")
    s.lathe([(0.7, 0.19), (0, 0.16)], colour="screen", sides=14, material="Glow").box((0.5, 0.5, 0.4), (0, 0.1, 1.0), "mauve", bevel=0.08)
    for i in range(3):
        a = i * math.tau / 3 + math.pi / 2
        s.tube([(math.cos(a) * 0.95, math.sin(a) * 0.95, 0.35), (math.cos(a) * 1.25, math.sin(a) * 1.25, 0.0)], 0.05, "steel", 6).cylinder(0.14, 0.04, (math.cos(a) * 1.25, math.sin(a) * 1.25, 0), "steel", 9)
    return s.collide((2.6, 2.6, 1.1), (0, 0, 0.65))


def space_ship():
    """Big, round and pointing home. About 8 m high."""
    s = Shape().lathe([(0.7, 0.9), (1.25, 1.4), (1.65, 3.2), (1.55, 5.2), (1.0, 6.9), (0.45, 7.7)], colour="white", sides=20, smooth=True).lathe([(0.46, 7.68), (0.2, 8.15), (0, 8.3)], colour="tomato", sides=14, smooth=True)
    s.lathe([(1.56, 2.2), (1.64, 2.6)], colour="tomato", sides=20).lathe([(1.58, 5.35), (1.46, 5.7)], colour="tomato", sides=20).lathe([(0.55, 0.35), (0.72, 0.95)], colour="iron", sides=14).lathe([(0.5, 0.36), (0, 0.5)], colour="amber", sides=12, material="Glow")
    for i in range(4):
        fin = Shape().prism([(1.2, 1.5), (2.3, 0.0), (2.6, 0.0), (2.5, 1.3), (1.58, 3.2)], 0.16, (0, -0.08, 0), "tomato").cylinder(0.2, 0.08, (2.45, 0, 0), "iron", 10)
        s.add(fin, rot=i * 90 + 45)
    for z, r in ((4.5, 0.42), (5.9, 0.26)):
        y = -1.62 if z < 5 else -1.3
        s.cylinder(r, 0.14, (0, y + 0.07, z), "gold", 14, rot=(90, 0, 0), bevel=0.03).cylinder(r * 0.75, 0.16, (0, y + 0.07, z), "sky", 12, rot=(90, 0, 0), material="Glow")
    s.box((0.95, 0.2, 1.6), (0, -1.55, 1.7), "steel", bevel=0.05).box((0.75, 0.22, 1.4), (0, -1.56, 1.78), "ink", bevel=0.03)
    for i in range(5):
        s.box((0.9, 0.3, 0.07), (0, -1.75 - i * 0.26, 1.6 - i * 0.33), "steel", bevel=0.015)
    return s.collide((2.4, 2.4, 8), (0, 0, 4)).collide((0.9, 2.1, 0.15), (0, -2.35, 0.85), (51.5, 0, 0))


def rover():
    """Six wheels and a long neck, for red dust."""
    s = Shape().box((1.1, 1.7, 0.35), (0, 0, 0.55), "white", bevel=0.05).box((1.25, 1.3, 0.05), (0, 0.3, 0.98), "navy", bevel=0.01)
    for i in range(9):
        s.box((0.36, 0.38, 0.012), ((i % 3 - 1) * 0.4, 0.3 + (i // 3 - 1) * 0.42, 1.025), "denim", bevel=0.004, light=0.4)
    for x in (-1, 1):
        for y in (-0.75, 0, 0.75):
            wheel(s, (x * 0.75, y, 0.26), 0.26, 0.2, "gold", "iron")
        s.tube([(x * 0.62, -0.75, 0.3), (x * 0.6, -0.3, 0.62), (x * 0.62, 0.35, 0.5), (x * 0.62, 0.75, 0.3)], 0.035, "steel", 6)
        s.cylinder(0.07, 0.1, (x * 0.1, -0.66, 1.62), "ink", 9, rot=(90, 0, 0)).cylinder(0.045, 0.11, (x * 0.1, -0.66, 1.62), "screen", 8, rot=(90, 0, 0), material="Glow")
    return s.tube([(0, -0.6, 0.85), (0, -0.62, 1.55)], 0.045, "steel", 7).box((0.42, 0.2, 0.2), (0, -0.6, 1.52), "white", bevel=0.03).tube([(0.4, 0.7, 0.95), (0.45, 0.75, 1.7)], 0.012, "iron", 4).ball(0.04, (0.45, 0.75, 1.72), "alarm", 6, 4, material="Glow").collide((1.6, 2.0, 1.0))


def sledge():
    s = Shape()
    for i in range(4):
        s.box((0.11, 1.2, 0.025), (-0.18 + i * 0.12, 0, 0.22), "honey", bevel=0.008)
    for x in (-1, 1):
        s.tube([(x * 0.2, 0.6, 0.03), (x * 0.2, -0.5, 0.03), (x * 0.2, -0.75, 0.12), (x * 0.2, -0.72, 0.26)], 0.022, "tomato", 6)
        for y in (-0.35, 0.35):
            s.cylinder(0.018, 0.19, (x * 0.2, y, 0.03), "cocoa", 5)
    return s.tube([(0.18, -0.72, 0.25), (0, -1.05, 0.12), (-0.18, -0.72, 0.25)], 0.008, "cream", 4).collide((0.5, 1.3, 0.25))
