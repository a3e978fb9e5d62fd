"""Streets, markets, pools and strange occasions. Floor at z = 0, front to -y; `props_yard` passes everything on.

    sign_post(labels=2)   poster_board()   phone_box()   newspaper_stand()   traffic_cone()   roadblock()   manhole()   bus_stop()   post_box(c="tomato")   letter_box(c="coral")
    fruit_crate(kind="apple")   market_basket(seed=0)   price_board()   lantern(name=None)   barrel_stove()   binoculars()   gas_meter()
    fuse_box(name=None)  part: <name>Door   coffin(name=None)  part: <name>Lid   cauldron()   birthday_cake()   tent(c="amber")   campfire(name=None)
    diving_board()   pool_ladder()   pool_ring(c="rose")   rowing_boat()   jetty(length=4)   buoy()
"""
import math

import numpy as np

from .furniture_workshop import barrel
from .palette import darker, mix
from .shape import Shape


def _light(s, name, at, reach, strength, tint="#ffb45a"):
    return s.marker(name + "Light", at, lamp="point", color=tint, range=reach, intensity=strength, when="night") if name else s


def sign_post(labels=2):
    s = Shape().cylinder(0.05, 2.2, colour="cocoa", sides=7, bevel=0.01)
    for i in range(labels):
        z, c, a = 1.85 - i * 0.3, ("tomato", "sea", "leaf", "sun")[i % 4], (8, 158, 60, -40)[i % 4]
        b = Shape().prism([(-0.1, 0), (0.6, 0), (0.75, 0.11), (0.6, 0.22), (-0.1, 0.22)], 0.04, (0, -0.07, 0), c).box((0.45, 0.005, 0.035), (0.25, -0.073, 0.09), "cream", bevel=0, without="b")
        s.add(b, (0, 0, z), a)
    return s.collide((0.12, 0.12, 2.2))


def poster_board():
    s = Shape()
    for x in (-0.75, 0.75):
        s.box((0.09, 0.09, 1.9), (x, 0, 0), "cocoa", bevel=0.015)
    s.box((1.6, 0.06, 1.05), (0, 0, 0.75), "honey", bevel=0.015).box((1.75, 0.22, 0.06), (0, 0, 1.88), "tomato", bevel=0.015)
    for i, (x, z, w, h, c) in enumerate(((-0.5, 0.95, 0.42, 0.6, "sun"), (0.02, 1.05, 0.45, 0.5, "cream"), (0.5, 0.9, 0.36, 0.5, "sea"), (0.05, 0.82, 0.3, 0.2, "rose"))):
        s.box((w, 0.008, h), (x, -0.034, z), c, bevel=0, rot=(0, (3, -2, 5, -4)[i], 0), without="b").box((w * 0.7, 0.004, 0.03), (x, -0.04, z + h * 0.72), "ink", bevel=0, without="b").cylinder(w * 0.2, 0.004, (x, -0.038, z + h * 0.38), ("tomato", "plum", "white", "wine")[i], 9, rot=(90, 0, 0))
    return s.collide((1.65, 0.2, 1.9))


def phone_box():
    s = Shape().box((0.95, 0.95, 0.1), colour="stone", bevel=0.02).box((0.95, 0.95, 0.25), (0, 0, 2.15), "tomato", bevel=0.05).box((0.8, 0.8, 0.1), (0, 0, 2.4), "tomato", bevel=0.04)
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.1, 0.1, 2.1), (x * 0.41, y * 0.41, 0.08), "tomato", bevel=0.015)
    for a in (0, 90, -90):
        p = Shape()
        for i in range(5):
            p.box((0.74, 0.03, 0.035), (0, 0.41, 0.35 + i * 0.42), "tomato", bevel=0)
        for x in (-0.13, 0.13):
            p.box((0.03, 0.03, 1.8), (x, 0.41, 0.35), "tomato", bevel=0)
        s.add(p, rot=a)
    s.box((0.72, 0.02, 0.14), (0, -0.475, 2.2), "cream", bevel=0.005).box((0.3, 0.12, 0.42), (0, 0.32, 1.15), "ink", bevel=0.02).tube([(-0.1, 0.22, 1.25), (-0.12, 0.2, 1.38), (-0.1, 0.22, 1.5)], 0.022, "ink", 6).cylinder(0.05, 0.02, (0.06, 0.26, 1.4), "steel", 9, rot=(90, 0, 0))
    for size, at in (((0.95, 0.08, 2.4), (0, 0.43, 1.2)), ((0.08, 0.95, 2.4), (0.43, 0, 1.2)), ((0.08, 0.95, 2.4), (-0.43, 0, 1.2)), ((0.95, 0.95, 0.1), (0, 0, 0.05))):
        s.collide(size, at)
    return s


def newspaper_stand():
    s = Shape().box((0.5, 0.4, 0.85), (0, 0, 0.12), "sun", bevel=0.025).box((0.42, 0.03, 0.38), (0, -0.195, 0.5), "ink", bevel=0.01).box((0.36, 0.02, 0.3), (0, -0.207, 0.53), "cream", bevel=0)
    for i in range(4):
        s.box((0.3 if i else 0.32, 0.004, 0.045 if not i else 0.012), (0, -0.219, 0.75 - i * 0.04), "ink", bevel=0, without="b", light=0.2)
    return s.cylinder(0.03, 0.14, (0, 0, 0), "iron", 6).box((0.36, 0.3, 0.03), colour="iron", bevel=0.008).collide((0.5, 0.42, 0.97))


def traffic_cone():
    return Shape().box((0.34, 0.34, 0.03), colour="ink", bevel=0.01).lathe([(0.13, 0.03), (0.1, 0.2), (0.075, 0.33), (0.03, 0.58), (0, 0.58)], colour="pumpkin", sides=11).lathe([(0.103, 0.2), (0.078, 0.33)], colour="white", sides=11).collide((0.28, 0.28, 0.55))


def roadblock():
    s = Shape()
    for x in (-0.7, 0.7):
        s.box((0.06, 0.5, 0.05), (x, 0, 0), "iron", bevel=0.01).box((0.06, 0.05, 0.95), (x, 0, 0), "iron", bevel=0.01).ball(0.06, (x, 0, 1.02), "amber", 8, 5, material="Glow")
    for z in (0.4, 0.72):
        s.box((1.6, 0.04, 0.2), (0, -0.045, z), "white", bevel=0.01)
        for i in range(4):
            s.prism([(-0.7 + i * 0.4, 0), (-0.52 + i * 0.4, 0), (-0.38 + i * 0.4, 0.2), (-0.56 + i * 0.4, 0.2)], 0.005, (0, -0.069, z), "tomato")
    return s.collide((1.6, 0.3, 0.95))


def manhole():
    s = Shape().cylinder(0.38, 0.02, colour="iron", sides=16, bevel=0.008).cylinder(0.32, 0.006, (0, 0, 0.018), "charcoal", 14, without="d")
    for i in range(9):
        s.box((0.09, 0.09, 0.008), ((i % 3 - 1) * 0.15, (i // 3 - 1) * 0.15, 0.022), "iron", bevel=0, without="d", light=0.3)
    return s


def post_box(c="tomato"):
    s = Shape().cylinder(0.26, 0.1, colour="ink", sides=14, bevel=0.02).cylinder(0.22, 1.15, (0, 0, 0.08), c, 14).lathe([(0.25, 1.2), (0.26, 1.26), (0.18, 1.36), (0, 1.4)], colour=c, sides=14, smooth=False)
    return s.box((0.2, 0.05, 0.035), (0, -0.2, 1.06), "ink", bevel=0.008).box((0.15, 0.02, 0.2), (0, -0.215, 0.72), "cream", bevel=0.005).collide((0.46, 0.46, 1.36))


def letter_box(c="coral", guest=False):
    """A tin tunnel on a post. Today there is something in it. `guest`: a bird that has nothing to do with it."""
    r, low, deep, a = 0.145, 0.11, 0.5, np.linspace(0, math.pi, 11)
    s = Shape().box((0.09, 0.09, 1.0), colour="cocoa", bevel=0.012, without="d").box((0.07, 0.34, 0.07), (0, 0.1, 0.82), "cocoa", bevel=0.01, rot=(38, 0, 0)).box((0.24, 0.46, 0.035), (0, 0, 0.99), "walnut", bevel=0.01)
    s.box((2 * r, deep, low), (0, 0, 1.02), c, bevel=0, without="u")
    arch = np.column_stack([np.cos(a), 0 * a, np.sin(a)])
    rows = np.concatenate([arch * r + (0, y, 1.02 + low) for y in (-deep / 2, deep / 2)])
    s.sheet(rows, [(i, 11 + i, 12 + i, i + 1) for i in range(10)], c, (0, 0, 1), normals=np.concatenate([arch] * 2))
    for y, wide, tint in ((-deep / 2 - 0.02, 1.09, mix(c, "white", 0.3)), (deep / 2, 1.04, darker(c, 0.12))):
        s.prism([(-r * wide, 1.012), (r * wide, 1.012), *(arch[:, [0, 2]] * r * wide + (0, 1.02 + low))], 0.022, (0, y, 0), tint)
    s.ball(0.02, (0, -deep / 2 - 0.035, 1.2), "brass", 7, 5).box((0.17, 0.2, 0.008), (0.02, -deep / 2 - 0.05, 1.05), "white", bevel=0, rot=(-12, 0, 9))
    s.box((0.012, 0.025, 0.25), (r + 0.012, 0.06, 1.1), "sun", bevel=0).box((0.014, 0.11, 0.075), (r + 0.012, 0.1, 1.275), "sun", bevel=0)
    if guest:
        top = 1.02 + low + r
        s.ball(0.058, (0, 0.1, top + 0.062), "sky", 10, 7, squash=0.92).ball(0.042, (0, 0.055, top + 0.128), "sky", 9, 6).ball(0.034, (0, 0.072, top + 0.056), "coral", 8, 5).lathe([(0.013, 0), (0, 0.035)], (0, 0.018, top + 0.126), "pumpkin", 5, rot=(95, 0, 0))
        s.box((0.045, 0.09, 0.012), (0, 0.175, top + 0.075), "denim", bevel=0.004, rot=(20, 0, 0))
        for x in (-1, 1):
            s.ball(0.008, (x * 0.022, 0.02, top + 0.138), "ink", 5, 3)
    return s


def bus_stop():
    s = Shape().cylinder(0.035, 2.4, colour="steel", sides=7).cylinder(0.25, 0.05, (0, 0.025, 2.4), "sun", 14, rot=(90, 0, 0), bevel=0.01).box((0.26, 0.012, 0.12), (0, -0.03, 2.35), "leaf", bevel=0.02)
    for x in (-0.08, 0.08):
        s.cylinder(0.03, 0.015, (x, -0.03, 2.34), "ink", 8, rot=(90, 0, 0))
    return s.box((0.3, 0.04, 0.4), (0, -0.03, 1.35), "cream", bevel=0.01).collide((0.12, 0.12, 2.4))


def fruit_crate(kind="apple"):
    s = Shape().box((0.62, 0.42, 0.02), colour="oak", bevel=0)
    for i in range(2):
        for y in (-1, 1):
            s.box((0.64, 0.018, 0.09), (0, y * 0.21, 0.015 + i * 0.105), "honey", bevel=0.004)
        for x in (-1, 1):
            s.box((0.018, 0.42, 0.09), (x * 0.31, 0, 0.015 + i * 0.105), "honey", bevel=0.004)
    s.box((0.58, 0.38, 0.02), (0, 0, 0.13), {"apple": "wine", "gold": "amber", "pear": "moss", "orange": "brick"}.get(kind, "leaf"), bevel=0)
    for i in range(15):
        x, y = (i % 5 - 2) * 0.115, (i // 5 - 1) * 0.125
        c = {"apple": ("tomato", "apple"), "gold": ("gold", "amber"), "pear": ("apple", "meadow"), "orange": ("pumpkin", "amber")}.get(kind, ("leaf", "mint"))[(i * 7) % 3 > 1]
        s.ball(0.06, (x, y, 0.2 + 0.012 * (i % 2)), c, 7, 4, squash=1.15 if kind == "pear" else 0.95, light=0.3)
    return s.collide((0.64, 0.44, 0.25))


def market_basket(seed=0):
    s = Shape().lathe([(0, 0), (0.17, 0), (0.24, 0.19), (0.26, 0.2), (0.26, 0.23), (0.22, 0.22), (0, 0.16)], colour="honey", sides=12, colours=["oak", "oak", "honey", "honey", "honey", "cocoa", "cocoa"])
    for i in range(7):
        a = i * 2.4
        k = 0.14 * (i / 7) ** 0.5
        if (i + seed) % 3 == 0:
            s.tube([(math.cos(a) * k - 0.1, math.sin(a) * k, 0.24), (math.cos(a) * k + 0.15, math.sin(a) * k, 0.3)], [0.035, 0.028], "amber", 7)
        else:
            s.ball(0.07, (math.cos(a) * k * 1.2, math.sin(a) * k * 1.2, 0.25), ("tomato", "leaf", "plum", "sun")[(i + seed) % 4], 8, 5)
    a = np.linspace(0, math.pi, 8)
    return s.tube([(0.24 * math.cos(t), 0, 0.2 + 0.26 * math.sin(t)) for t in a], 0.014, "honey", 5).collide((0.5, 0.5, 0.3))


def price_board():
    s = Shape()
    for y, a in ((-0.16, -12), (0.16, 12)):
        s.box((0.5, 0.03, 0.85), (0, y, 0), "honey", bevel=0.01, rot=(a, 0, 0))
    b = Shape().box((0.42, 0.006, 0.66), (0, -0.018, 0.1), "charcoal", bevel=0).cylinder(0.07, 0.004, (-0.08, -0.02, 0.58), "gold", 10, rot=(90, 0, 0))
    for i in range(4):
        b.box((0.3 - 0.05 * (i % 2), 0.004, 0.018), (0, -0.022, 0.2 + i * 0.07), "cream", bevel=0, without="b", light=0.2)
    return s.add(b, (0, -0.16, 0), (-12, 0, 0)).collide((0.5, 0.4, 0.84))


def lantern(name=None):
    s = Shape().box((0.16, 0.16, 0.03), colour="ink", bevel=0.008).box((0.11, 0.11, 0.17), (0, 0, 0.03), "lamp", bevel=0.01, material="Glow" if name else "Paint").lathe([(0.125, 0.2), (0.04, 0.27), (0, 0.28)], colour="ink", sides=4, rot=45)
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.014, 0.014, 0.18), (x * 0.062, y * 0.062, 0.025), "ink", bevel=0)
    return _light(s.tube([(-0.04, 0, 0.27), (-0.04, 0, 0.34), (0.04, 0, 0.34), (0.04, 0, 0.27)], 0.006, "ink", 4), name, (0, 0, 0.2), 5, 1.6)


def barrel_stove():
    return barrel("tomato").lathe([(0.22, 0.8), (0, 0.81)], colour="pumpkin", sides=10, material="Glow")


def binoculars():
    """On a stand, as at every good viewpoint. Looks to -y."""
    s = Shape().cylinder(0.16, 0.05, colour="iron", sides=10, bevel=0.01).cylinder(0.04, 1.15, colour="sea", sides=8).box((0.1, 0.1, 0.1), (0, 0, 1.13), "iron", bevel=0.02)
    for x in (-1, 1):
        s.lathe([(0, 0), (0.04, 0), (0.045, 0.1), (0.065, 0.14), (0.065, 0.34), (0.05, 0.34), (0, 0.32)], (x * 0.07, 0.16, 1.3), "sea", 11, rot=(90, 0, 0), colours=["ink", "ink", "sea", "sea", "sea", "steel", "sky"])
    return s.box((0.12, 0.14, 0.06), (0, 0, 1.26), "sun", bevel=0.015).collide((0.26, 0.26, 1.4))


def gas_meter():
    s = Shape().tube([(-0.15, 0, 0), (-0.15, 0, 0.75), (0.15, 0, 0.75), (0.15, 0, 0)], 0.035, "sun", 8).cylinder(0.13, 0.1, (0, -0.02, 0.5), "cream", 12, rot=(90, 0, 0), bevel=0.02).box((0.012, 0.008, 0.08), (0, -0.125, 0.5), "tomato", bevel=0, rot=(0, 35, 0))
    return s.cylinder(0.09, 0.025, (0, -0.03, 0.78), "tomato", 9, bevel=0.006).cylinder(0.018, 0.09, (0, -0.0, 0.74), "iron", 6).collide((0.4, 0.24, 0.85))


def fuse_box(name=None):
    """Hangs; origin low in the middle of its back."""
    s = Shape().box((0.46, 0.03, 0.62), (0, -0.015, 0), "steel", bevel=0.008)
    for x in (-1, 1):
        s.box((0.02, 0.14, 0.62), (x * 0.22, -0.08, 0), "steel", bevel=0)
    s.box((0.42, 0.135, 0.02), (0, -0.08, 0.001), "steel", bevel=0).box((0.42, 0.135, 0.02), (0, -0.08, 0.599), "steel", bevel=0)
    for i in range(8):
        s.box((0.06, 0.05, 0.09), (-0.13 + i % 4 * 0.085, -0.05, 0.34 - i // 4 * 0.17), ("ink", "tomato", "ink", "sun")[i % 4], bevel=0.008)
    for i, c in enumerate(("tomato", "sun", "denim", "leaf")):
        s.tube([(-0.13 + i * 0.085, -0.05, 0.17), (-0.1 + i * 0.05, -0.09, 0.1), (-0.05 + i * 0.03, -0.05, 0.02)], 0.008, c, 4)
    door = Shape().box((0.46, 0.02, 0.62), (0.23, 0, 0), "sun", bevel=0.006).prism([(0.21, 0.2), (0.29, 0.34), (0.24, 0.34), (0.27, 0.46), (0.17, 0.29), (0.23, 0.29)], 0.004, (0, -0.014, 0), "ink")
    return s.part(name + "Door", door, (-0.23, -0.16, 0), collider="box", tag="Furniture", opens="left") if name else s.add(door, (-0.23, -0.16, 0))


def coffin(name=None):
    outline = [(-0.22, -0.95), (0.22, -0.95), (0.4, 0.45), (0.26, 0.95), (-0.26, 0.95), (-0.4, 0.45)]
    inner = [(x * 0.88, z * 0.95) for x, z in outline]
    s = Shape().prism(outline, 0.06, (0, 0, 0.06), "walnut", rot=(-90, 0, 0))
    for i in range(6):
        (ax, ay), (bx, by) = outline[i], outline[(i + 1) % 6]
        s.box((math.hypot(bx - ax, by - ay) + 0.02, 0.05, 0.38), ((ax + bx) / 2 * 0.95, (ay + by) / 2 * 0.97, 0.06), "walnut", bevel=0.01, rot=math.degrees(math.atan2(by - ay, bx - ax)))
    s.prism(inner, 0.03, (0, 0, 0.13), "wine", rot=(-90, 0, 0)).box((0.4, 0.26, 0.1), (0, 0.72, 0.12), "rose", bevel=0.04)
    lid = Shape().prism([(x * 1.05, z * 1.03) for x, z in outline], 0.06, (0.42, 0, 0.06), "cocoa", rot=(-90, 0, 0)).cylinder(0.13, 0.02, (0.42, 0.35, 0.055), "gold", 12).cylinder(0.11, 0.022, (0.47, 0.38, 0.055), "cocoa", 12)
    return (s.part(name + "Lid", lid, (-0.42, 0, 0.44), collider="box") if name else s.add(lid, (-0.42, 0, 0.44))).collide((0.8, 1.9, 0.45))


def cauldron():
    s = Shape().lathe([(0, 0.12), (0.28, 0.15), (0.42, 0.35), (0.4, 0.58), (0.34, 0.66), (0.4, 0.72), (0.4, 0.76), (0.32, 0.76), (0.3, 0.66)], colour="charcoal", sides=15, smooth=False).lathe([(0.32, 0.67), (0, 0.68)], colour="ok", sides=14, material="Glow")
    for i in range(3):
        a = i * 2.1 + 0.5
        s.cylinder(0.035, 0.22, (math.cos(a) * 0.26, math.sin(a) * 0.26, 0), "charcoal", 6, top=0.05).ball(0.06 - 0.012 * i, (math.cos(a) * 0.15, math.sin(a) * 0.15, 0.68), "apple", 8, 5, material="Glow")
    for i in range(5):
        s.cylinder(0.05, 0.55, (math.cos(i * 1.25) * 0.52, math.sin(i * 1.25) * 0.52, 0.05), "cocoa", 6, rot=(0, -90, math.degrees(i * 1.25)))
    return s.tube([(0.1, 0.1, 0.66), (0.3, 0.3, 1.15)], 0.022, "honey", 6).collide((0.82, 0.82, 0.76))


def birthday_cake():
    s = Shape().cylinder(0.3, 0.015, colour="steel", sides=16)
    for r, h, z, c in ((0.25, 0.13, 0.015, "rose"), (0.17, 0.11, 0.145, "cream")):
        s.cylinder(r, h, (0, 0, z), c, 16, bevel=0.015)
        for i in range(int(r * 60)):
            a = i * math.tau / int(r * 60)
            s.ball(0.024, (math.cos(a) * r, math.sin(a) * r, z + h - 0.005), "white", 5, 4, light=0.2)
    for i in range(5):
        a = i * math.tau / 5
        s.cylinder(0.01, 0.1, (math.cos(a) * 0.1, math.sin(a) * 0.1, 0.255), ("tomato", "sun", "sea", "leaf", "plum")[i], 5).lathe([(0.006, 0), (0.011, 0.012), (0, 0.035)], (math.cos(a) * 0.1, math.sin(a) * 0.1, 0.355), "amber", 5, material="Glow")
    return s.ball(0.03, (0, 0, 0.275), "tomato", 7, 5)


def tent(c="amber"):
    s = Shape().prism([(-1.0, 0), (1.0, 0), (0, 1.35)], 0.01, (0, 1.0, 0), darker(c, 0.2))
    for x in (-1, 1):
        a = [(x * 1.0, -1.0, 0), (x * 1.0, 1.0, 0), (0, 1.0, 1.35), (0, -1.0, 1.35)]
        s.polygon(a if x > 0 else a[::-1], c).polygon((a if x < 0 else a[::-1]), darker(c, 0.3))
        s.polygon([(x * 1.0, -1.0, 0), (x * 0.35, -1.1, 0), (0, -1.0, 1.35)][::-x], mix(c, "cream", 0.3)).polygon([(x * 1.0, -1.0, 0), (x * 0.35, -1.1, 0), (0, -1.0, 1.35)][::x], darker(c, 0.2))
        s.tube([(0, x * 1.0, 1.35), (0, x * 1.7, 0)], 0.008, "cream", 3)
    return s.cylinder(0.025, 1.42, (0, -1.0, 0), "honey", 6).cylinder(0.025, 1.42, (0, 1.0, 0), "honey", 6).box((1.5, 0.7, 0.06), (0, 0.3, 0), "denim", bevel=0.025).collide((0.1, 2.0, 1.3), (0.55, 0, 0.65), (0, -36, 0)).collide((0.1, 2.0, 1.3), (-0.55, 0, 0.65), (0, 36, 0))


def campfire(name=None):
    s = Shape()
    for i in range(9):
        a = i * math.tau / 9
        s.ball(0.1, (math.cos(a) * 0.42, math.sin(a) * 0.42, 0.05), ("stone", "slate")[i % 2], 7, 4, squash=0.8, lumps=0.15, seed=i)
    for i in range(5):
        a = i * math.tau / 5
        s.tube([(math.cos(a) * 0.32, math.sin(a) * 0.32, 0.04), (math.cos(a + 0.3) * -0.03, math.sin(a + 0.3) * -0.03, 0.36)], 0.04, "cocoa", 6)
    if name:
        for i, (h, c) in enumerate(((0.65, "pumpkin"), (0.45, "amber"), (0.4, "tomato"), (0.3, "butter"))):
            s.lathe([(0.04, 0), (0.13 - 0.02 * i, h * 0.25), (0.07, h * 0.6), (0, h)], (0.08 * math.cos(i * 2), 0.08 * math.sin(i * 2), 0.06), c, 7, smooth=True, material="Glow")
    return _light(s, name, (0, 0, 0.7), 7, 3, "#ff8a3c").collide((0.6, 0.6, 0.35))


def diving_board():
    s = Shape().box((0.7, 0.6, 0.5), (0, 0.7, 0), "white", bevel=0.03).box((0.5, 2.4, 0.06), (0, 0, 0.52), "sea", bevel=0.02)
    for x in (-1, 1):
        s.tube([(x * 0.32, 1.0, 0), (x * 0.32, 1.0, 1.1), (x * 0.32, 0.4, 1.1), (x * 0.32, 0.4, 0.5)], 0.022, "steel", 6)
    return s.collide((0.7, 0.6, 0.5), (0, 0.7, 0.25)).collide((0.5, 2.4, 0.08), (0, 0, 0.54))


def pool_ladder():
    """Hangs over an edge at y = 0; the water is at -y."""
    s = Shape()
    for x in (-0.24, 0.24):
        s.tube([(x, 0.3, 0), (x, 0.28, 0.7), (x, -0.05, 0.7), (x, -0.12, 0.4), (x, -0.12, -1.0)], 0.022, "steel", 6)
    for i in range(3):
        s.box((0.46, 0.07, 0.03), (0, -0.12, -0.3 - i * 0.3), "steel", bevel=0.008)
    return s


def pool_ring(c="rose"):
    s = Shape()
    for i in range(8):
        a = np.linspace(i * math.tau / 8, (i + 1) * math.tau / 8, 4)
        s.tube([(0.36 * math.cos(t), 0.36 * math.sin(t), 0.12) for t in a], 0.12, (c, "white")[i % 2], 9)
    return s.collide((0.9, 0.9, 0.22))


def rowing_boat():
    s, n = Shape(), 9
    t = np.linspace(-1, 1, n)
    wide = 0.62 * (1 - np.abs(t) ** 2.6) + 0.02
    rim = 0.48 + 0.16 * t ** 2
    for side in (-1, 1):
        outer = np.array([(side * w * k, y * 1.5 * (0.9 + 0.1 * k), z * k + 0.02) for k, z in ((0, 0), (0.55, 0.06), (0.85, 0.5), (1, 1)) for y, w, z in zip(t, wide, rim)])
        f = [(r * n + i, r * n + i + 1, (r + 1) * n + i + 1, (r + 1) * n + i) for r in range(3) for i in range(n - 1)]
        f = f if side > 0 else [q[::-1] for q in f]
        s.sheet(outer, f, "tomato", (side, 0, -0.4)).sheet(outer * (0.94, 0.97, 1) + (0, 0, 0.03), [q[::-1] for q in f], "honey", (-side, 0, 0.4))
        s.tube([(side * w, y * 1.5, z + 0.03) for y, w, z in zip(t, wide, rim)], 0.028, "white", 5)
        s.tube([(side * 0.45, -0.1, 0.55), (side * 1.1, 0.5, 0.4)], 0.018, "honey", 5).box((0.12, 0.4, 0.02), (side * 1.2, 0.6, 0.36), "white", bevel=0.006, rot=side * -48)
    s.box((0.4, 1.3, 0.02), (0, 0, 0.085), "oak", bevel=0)
    for y in (-0.5, 0.35):
        s.box((1.1, 0.24, 0.04), (0, y, 0.34), "honey", bevel=0.01)
    return s.collide((1.1, 2.6, 0.4))


def jetty(length=4.0):
    s, n = Shape(), int(length / 0.3)
    for i in range(n):
        s.box((1.3, length / n - 0.02, 0.06), (0, -length / 2 + (i + 0.5) * length / n, 0.34), mix("driftwood", "honey", (i * 5 % 7) / 9), bevel=0.01, rot=(i * 37 % 5 - 2) * 0.5)
    for i in range(int(length / 1.9) + 1):
        for x in (-0.6, 0.6):
            s.cylinder(0.08, 1.9, (x, -length / 2 + 0.2 + i * (length - 0.4) / int(length / 1.9), -1.2), "cocoa", 7, bevel=0.01)
    return s.collide((1.3, length, 0.12), (0, 0, 0.34))


def buoy():
    return Shape().lathe([(0, -0.15), (0.2, -0.1), (0.26, 0.1), (0.12, 0.4), (0.05, 0.62), (0, 0.62)], colour="tomato", sides=12).lathe([(0.215, 0.2), (0.155, 0.33)], colour="white", sides=12).ball(0.06, (0, 0, 0.68), "sun", 7, 5, material="Glow")
