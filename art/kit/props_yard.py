"""Gardens, farms and streets, beyond what `outdoors` has. Floor at z = 0, front to -y.

    grill(name=None)   clothes_line(w=3.5, seed=0)   wheelbarrow(load=None)  load: "earth" or "apples"   watering_can()   garden_tools()  leans to +y
    dog_house(c="tomato")   bin(c="pine")   recycling()   swing()   seesaw()   sandbox()   slide()   hammock()  3 m   parasol_table(c="tomato")
    deck_chair(c="sea")   garden_gnome(seed=0)   bird_bath()   bird_house()   beehive()   well()   water_pump()   hose()   sprinkler()   garden_arch()
    moth()   hay_bale()   hay_stack()   trough()   milk_churn()   feed_sack()   dung()   scarecrow()   stone_wall(w=3)   farm_gate(w=3)   sack(c="sand")
    and all of `props_street`: signs, market, pool, camp fire...
"""
import math

import numpy as np

from .furniture_workshop import barrel
from .props_street import (barrel_stove, binoculars, birthday_cake, buoy, bus_stop, campfire, cauldron, coffin, diving_board, fruit_crate, fuse_box,  # noqa: F401
                           gas_meter, jetty, lantern, letter_box, manhole, market_basket, newspaper_stand, phone_box, pool_ladder, pool_ring, post_box,
                           poster_board, price_board, roadblock, rowing_boat, sign_post, tent, traffic_cone)
from .palette import darker, mix
from .shape import Shape


def _light(s, name, at, reach, strength, tint="#ffb45a"):
    return s.marker(name + "Light", at, lamp="point", color=tint, range=reach, intensity=strength, when="night") if name else s


def grill(name=None):
    """A kettle barbecue with sausages that have seen better days."""
    s = Shape()
    for i in range(3):
        a = i * math.tau / 3 + math.pi / 2
        s.tube([(math.cos(a) * 0.2, math.sin(a) * 0.2, 0.6), (math.cos(a) * 0.34, math.sin(a) * 0.34, 0.02)], 0.02, "steel", 6)
    s.lathe([(0, 0.52), (0.2, 0.55), (0.33, 0.7), (0.35, 0.82), (0.33, 0.82), (0.3, 0.72), (0, 0.7)], colour="tomato", sides=16, colours=["tomato"] * 4 + ["ink"] * 3)
    s.lathe([(0.3, 0.73), (0, 0.735)], colour="pumpkin" if name else "charcoal", sides=12, material="Glow" if name else "Paint")
    for i in range(7):
        x = -0.27 + i * 0.09
        h = math.sqrt(0.33 ** 2 - x * x)
        s.tube([(x, -h, 0.815), (x, h, 0.815)], 0.006, "iron", 4)
    for i, (x, y, t) in enumerate(((-0.12, -0.05, 20), (0.0, -0.1, 5), (0.1, 0.04, -15), (-0.05, 0.12, 70))):
        c, d = math.cos(math.radians(t)) * 0.07, math.sin(math.radians(t)) * 0.07
        s.tube([(x - c, y - d, 0.842), (x, y, 0.845), (x + c, y + d, 0.842)], [0.018, 0.023, 0.018], "brick" if i else "walnut", 7)
    s.add(Shape().lathe([(0.35, 0), (0.32, 0.1), (0.18, 0.2), (0, 0.23)], colour="tomato", sides=16).tube([(-0.06, 0, 0.22), (-0.05, 0, 0.27), (0.05, 0, 0.27), (0.06, 0, 0.22)], 0.012, "cocoa", 5), (0.0, 0.42, 0.72), (-80, 0, 0))
    s.box((0.36, 0.3, 0.03), (0.54, 0, 0.78), "honey", bevel=0.01).cylinder(0.035, 0.15, (0.5, 0.06, 0.81), "tomato", 8, top=0.03).cylinder(0.035, 0.15, (0.6, 0.05, 0.81), "sun", 8, top=0.03)
    return _light(s, name, (0, 0, 1.1), 4, 1.6, "#ff8a3c").collide((0.72, 0.72, 0.85))


def clothes_line(w=3.5, seed=0):
    s = Shape()
    for x in (-1, 1):
        s.cylinder(0.05, 2.0, (x * w / 2, 0, 0), "white", 7, without="d").box((0.06, 0.8, 0.06), (x * w / 2, 0, 1.92), "white", bevel=0.01).collide((0.12, 0.12, 2), (x * w / 2, 0, 1))
    for y in (-0.35, 0.35):
        s.tube([(-w / 2, y, 1.96), (-w / 4, y, 1.91), (0, y, 1.89), (w / 4, y, 1.91), (w / 2, y, 1.96)], 0.006, "cream", 3)
    x, i = -w / 2 + 0.3, seed
    while x < w / 2 - 0.4:
        y, c = 0.35 * (-1) ** i, ("tomato", "white", "sea", "sun", "lilac", "mint")[i % 6]
        if i % 4 == 0:                                                        # long underwear
            for k in (-0.1, 0.1):
                s.box((0.16, 0.025, 0.6), (x + 0.2 + k, y, 1.12), c, bevel=0.01, rot=(4, k * 20, 0))
            s.box((0.38, 0.03, 0.2), (x + 0.2, y, 1.69), c, bevel=0.012)
        elif i % 4 == 1:                                                      # shirt
            s.box((0.42, 0.028, 0.52), (x + 0.22, y, 1.36), c, bevel=0.012, rot=(-3, 0, 0))
            for k in (-1, 1):
                s.box((0.13, 0.025, 0.34), (x + 0.22 + k * 0.25, y, 1.5), c, bevel=0.01, rot=(0, -k * 22, 0))
        elif i % 4 == 2:                                                      # socks
            for k in range(2):
                s.box((0.08, 0.025, 0.26), (x + 0.08 + k * 0.16, y, 1.62), c, bevel=0.01).box((0.14, 0.025, 0.08), (x + 0.11 + k * 0.16, y, 1.58), c, bevel=0.01)
        else:
            s.box((0.6, 0.02, 0.75), (x + 0.3, y, 1.14), c, bevel=0.008, rot=(5, 0, 0))
        for k in (0.06, 0.3):
            s.box((0.02, 0.035, 0.06), (x + k, y, 1.87), "honey", bevel=0, light=0.2)
        x += (0.55, 0.75, 0.42, 0.75)[i % 4]
        i += 1
    return s


def wheelbarrow(load=None):
    s = Shape().box((0.52, 0.72, 0.3), (0, 0, 0.34), "leaf", bevel=0.02, taper=(1.35, 1.25), without="u").box((0.56, 0.76, 0.015), (0, 0, 0.45), "walnut" if load == "earth" else darker("leaf", 0.4), bevel=0)
    s.cylinder(0.17, 0.07, (-0.035, -0.6, 0.17), "ink", 13, rot=(0, 90, 0), bevel=0.02).cylinder(0.07, 0.08, (-0.04, -0.6, 0.17), "sun", 8, rot=(0, 90, 0))
    for x in (-1, 1):
        s.tube([(x * 0.06, -0.62, 0.17), (x * 0.22, -0.3, 0.32), (x * 0.27, 0.4, 0.38), (x * 0.28, 0.95, 0.56)], 0.02, "honey", 6).tube([(x * 0.24, 0.2, 0.36), (x * 0.25, 0.3, 0)], 0.018, "iron", 5)
    if load == "earth":
        s.ball(0.3, (0, 0, 0.5), "walnut", 9, 5, squash=0.55, lumps=0.2)
    elif load == "apples":
        for i in range(14):
            s.ball(0.085, (0.2 * math.cos(i * 2.4) * (i / 14) ** 0.5, 0.28 * math.sin(i * 2.4) * (i / 14) ** 0.5, 0.66 - 0.1 * i / 14), "gold" if i % 5 else "tomato", 7, 5)
    return s.collide((0.68, 0.9, 0.62)).collide((0.1, 0.36, 0.34), (0, -0.6, 0.17))


def watering_can():
    s = Shape().cylinder(0.11, 0.2, colour="sea", sides=11, bevel=0.012).tube([(0, -0.1, 0.04), (0, -0.2, 0.14), (0, -0.28, 0.26)], [0.025, 0.018, 0.015], "sea", 6).lathe([(0.015, 0), (0.045, 0.05), (0, 0.055)], (0, -0.27, 0.25), "sun", 9, rot=(50, 0, 0))
    return s.tube([(0, -0.06, 0.2), (0, 0.0, 0.31), (0, 0.12, 0.27), (0, 0.11, 0.08)], 0.012, "sea", 6)


def garden_tools():
    s = Shape()
    rake = Shape().cylinder(0.014, 1.3, (0, 0, 0.0), "honey", 6).box((0.34, 0.03, 0.03), (0, 0, 1.3), "iron", bevel=0.005)
    for i in range(7):
        rake.box((0.012, 0.09, 0.012), (-0.15 + i * 0.05, -0.05, 1.31), "iron", bevel=0)
    spade = Shape().cylinder(0.016, 0.85, (0, 0, 0.3), "honey", 6).box((0.13, 0.03, 0.03), (0, 0, 1.14), "cocoa", bevel=0.008).prism([(-0.1, 0.1), (0, 0), (0.1, 0.1), (0.1, 0.3), (-0.1, 0.3)], 0.012, (0, -0.006, 0), "steel")
    fork = Shape().cylinder(0.016, 0.85, (0, 0, 0.32), "honey", 6).box((0.13, 0.03, 0.03), (0, 0, 1.16), "tomato", bevel=0.008).box((0.18, 0.025, 0.03), (0, 0, 0.3), "iron", bevel=0.004)
    for i in range(4):
        fork.lathe([(0.0, 0), (0.01, 0.05), (0.01, 0.3)], (-0.08 + i * 0.0533, 0, 0), "iron", 4)
    for x, t, lean in ((-0.35, rake, 5), (0, spade, -3), (0.33, fork, 4)):
        s.add(t, (x, 0, 0), (-14, lean, 0))
    return s.collide((0.9, 0.3, 1.2), (0, 0.14, 0.6))


def dog_house(c="tomato"):
    s = Shape().box((0.85, 0.95, 0.62), colour="honey", bevel=0.012, without="d").prism([(-0.2, 0), (0.2, 0), (0.2, 0.3), (0.12, 0.43), (-0.12, 0.43), (-0.2, 0.3)], 0.03, (0, -0.49, 0.03), "ink")
    s.prism([(-0.42, 0), (0.42, 0), (0, 0.4)], 0.95, (0, -0.475, 0.61), "honey")
    for x, a in ((-1, -43), (1, 43)):
        s.box((0.72, 1.15, 0.05), (x * 0.24, 0, 0.8), c, bevel=0.012, rot=(0, a, 0))
    s.box((0.34, 0.02, 0.1), (0, -0.5, 0.54), "cream", bevel=0.006)
    s.lathe([(0.12, 0), (0.14, 0.07), (0.11, 0.07), (0.1, 0.03), (0, 0.03)], (0.5, -0.62, 0), "sea", 11).box((0.13, 0.03, 0.03), (0.5, -0.62, 0.06), "white", bevel=0.012, rot=25)
    return s.collide((0.9, 1.0, 1.0))


def bin(c="pine"):
    s = Shape().lathe([(0, 0), (0.24, 0), (0.29, 0.72), (0.31, 0.72), (0.31, 0.77), (0.26, 0.77)], colour=c, sides=13)
    for i in range(3):
        s.lathe([(0.262 + i * 0.012, 0.2 + i * 0.17), (0.264 + i * 0.012, 0.23 + i * 0.17)], colour=darker(c, 0.3), sides=13)
    s.add(Shape().lathe([(0.33, 0), (0.32, 0.05), (0.1, 0.1), (0, 0.1)], colour=mix(c, "white", 0.15), sides=13).tube([(-0.07, 0, 0.1), (-0.05, 0, 0.15), (0.05, 0, 0.15), (0.07, 0, 0.1)], 0.012, "ink", 5), (0.02, 0, 0.78), (4, 9, 0))
    return s.tube([(0.06, -0.2, 0.7), (0.09, -0.3, 0.86), (0.16, -0.36, 0.84)], [0.03, 0.03, 0.006], "sun", 6).collide((0.6, 0.6, 0.86))


def recycling():
    s = Shape()
    for i, c in enumerate(("sea", "sun", "leaf")):
        s.box((0.46, 0.5, 0.85), (i * 0.52 - 0.52, 0, 0.06), c, bevel=0.03, taper=1.08).box((0.53, 0.58, 0.07), (i * 0.52 - 0.52, 0, 0.9), darker(c, 0.25), bevel=0.02, rot=(4, 0, 0)).box((0.2, 0.02, 0.2), (i * 0.52 - 0.52, -0.265, 0.45), "cream", bevel=0.03)
    return s.collide((1.56, 0.56, 0.98))


def swing():
    s = Shape().tube([(-1.3, 0, 2.3), (1.3, 0, 2.3)], 0.06, "honey", 8)
    for x in (-1, 1):
        for y in (-1, 1):
            s.tube([(x * 1.2, 0, 2.3), (x * 1.45, y * 0.8, 0)], 0.05, "honey", 7).collide((0.12, 0.12, 2.2), (x * 1.32, y * 0.4, 1.1), (y * 19, 0, 0))
    for x, tilt in ((-0.5, 0), (0.55, 5)):
        for k in (-0.2, 0.2):
            s.tube([(x + k, 0, 2.28), (x + k, 0.03 * tilt, 0.52)], 0.01, "iron", 4)
        s.box((0.48, 0.2, 0.04), (x, 0.03 * tilt, 0.49), "tomato", bevel=0.012, rot=(tilt * 2, 0, 0))
    return s


def seesaw():
    s = Shape().prism([(-0.2, 0), (0.2, 0), (0.06, 0.42), (-0.06, 0.42)], 0.36, (0, -0.18, 0), "sea").box((2.6, 0.26, 0.06), (0, 0, 0.42), "tomato", bevel=0.015, rot=(0, 11, 0))
    for x in (-1, 1):
        z = 0.48 - x * 0.2
        s.tube([(x * 0.85, -0.15, z), (x * 0.85, -0.15, z + 0.25), (x * 0.85, 0.15, z + 0.25), (x * 0.85, 0.15, z)], 0.016, "steel", 5)
    return s.collide((2.5, 0.26, 0.12), (0, 0, 0.46), (0, 11, 0))


def sandbox():
    s = Shape().box((1.7, 1.7, 0.12), colour="butter", bevel=0, without="d")
    for a in range(4):
        s.add(Shape().box((1.8, 0.16, 0.24), (0.08, -0.9, 0), "coral", bevel=0.03), rot=a * 90)
    s.lathe([(0.2, 0), (0.15, 0.2), (0.1, 0.2), (0.1, 0.3), (0, 0.3)], (0.35, 0.3, 0.11), "sand", 10).lathe([(0.07, 0), (0.1, 0.17), (0.085, 0.17), (0, 0.05)], (-0.4, -0.3, 0.12), "tomato", 9).ball(0.25, (-0.35, 0.45, 0.08), "sand", 9, 5, squash=0.5)
    return s.tube([(0.1, -0.4, 0.14), (0.3, -0.5, 0.15)], 0.015, "sea", 5).box((0.09, 0.12, 0.015), (0.04, -0.37, 0.12), "sea", bevel=0, rot=65).collide((1.9, 1.9, 0.13))


def slide():
    s = Shape().box((0.6, 2.3, 0.04), (0, -0.75, 0.72), "sun", bevel=0.01, rot=(35, 0, 0))
    for x in (-1, 1):
        s.box((0.05, 2.3, 0.16), (x * 0.3, -0.75, 0.72), "tomato", bevel=0.015, rot=(35, 0, 0)).box((0.07, 0.07, 2.1), (x * 0.3, 0.25, 0), "sea", bevel=0.012).box((0.07, 0.07, 1.4), (x * 0.3, 0.75, 0), "sea", bevel=0.012)
    s.box((0.65, 0.6, 0.06), (0, 0.5, 1.38), "honey", bevel=0.012)
    for i in range(4):
        s.box((0.55, 0.05, 0.05), (0, 0.78, 0.25 + i * 0.3), "honey", bevel=0.01)
    return s.collide((0.65, 0.65, 1.45), (0, 0.5, 0.72)).collide((0.65, 2.35, 0.12), (0, -0.75, 0.72), (35, 0, 0))


def hammock():
    s, n = Shape(), 9
    for x in (-1, 1):
        s.tube([(x * 1.1, 0, 0.05), (x * 1.5, 0, 1.3)], 0.045, "cocoa", 7).box((0.1, 1.0, 0.06), (x * 1.1, 0, 0), "cocoa", bevel=0.015)
    t = np.linspace(-1, 1, n)
    for i in range(5):
        y = (i - 2) * 0.17
        v = np.array([(1.2 * a, y + k * 0.086 * (1 - 0.6 * abs(a) ** 3), 0.55 + 0.6 * a * a + 0.35 * (y * (1 - a * a)) ** 2 * 4) for k in (-1, 1) for a in t])
        f = [(j, j + 1, n + j + 1, n + j) for j in range(n - 1)]
        s.sheet(v, f, ("tomato", "sun")[i % 2], (0, 0, 1)).sheet(v - (0, 0, 0.004), [q[::-1] for q in f], ("tomato", "sun")[i % 2], (0, 0, -1))
    for x in (-1, 1):
        for y in (-0.25, 0, 0.25):
            s.tube([(x * 1.2, y * 0.6, 1.15), (x * 1.48, 0, 1.27)], 0.006, "cream", 3)
    return s.collide((2.3, 0.8, 0.3), (0, 0, 0.65))


def parasol_table(c="tomato"):
    s = Shape().cylinder(0.55, 0.04, (0, 0, 0.7), "white", 16, bevel=0.012).cylinder(0.025, 2.3, colour="honey", sides=7).cylinder(0.24, 0.07, colour="stone", sides=10, bevel=0.02)
    n = 8
    for i in range(n):
        a, b = i * math.tau / n, (i + 1) * math.tau / n
        p, q, tint = (math.cos(a) * 1.25, math.sin(a) * 1.25, 1.95), (math.cos(b) * 1.25, math.sin(b) * 1.25, 1.95), (c, "cream")[i % 2]
        s.polygon([p, q, (0, 0, 2.4)], tint).polygon([q, p, (0, 0, 2.385)], darker(tint, 0.2))
        drop = [np.array(p) - (0, 0, 0.12), np.array(q) - (0, 0, 0.12)]
        s.polygon([drop[0], drop[1], q, p], tint).polygon([p, q, drop[1], drop[0]], darker(tint, 0.2))
    s.ball(0.05, (0, 0, 2.42), "gold", 7, 5)
    for i, (x, y, k) in enumerate(((0.2, -0.15, "sun"), (-0.2, 0.1, "rose"))):
        s.cylinder(0.035, 0.13, (x, y, 0.74), k, 8, top=0.045).tube([(x, y, 0.8), (x + 0.03, y, 0.95)], 0.005, "white", 4)
    return s.collide((0.9, 0.9, 0.1), (0, 0, 0.7)).collide((0.3, 0.3, 2.4))


def deck_chair(c="sea"):
    s, n = Shape(), 6
    for x in (-1, 1):
        s.tube([(x * 0.3, -0.55, 0.35), (x * 0.3, 0.55, 0.95)], 0.02, "honey", 5).tube([(x * 0.27, 0.5, 0.02), (x * 0.27, -0.5, 0.38)], 0.02, "honey", 5).tube([(x * 0.3, -0.5, 0), (x * 0.3, 0.2, 0.75)], 0.018, "honey", 5)
    t = np.linspace(0, 1, n)
    for i in range(5):
        x = -0.26 + i * 0.104
        v = np.array([(x + k * 0.104, -0.5 + a * 1.05, 0.37 + 0.57 * a - 0.24 * math.sin(math.pi * a)) for k in (0, 1) for a in t])
        f = [(n + j, n + j + 1, j + 1, j) for j in range(n - 1)]
        s.sheet(v, f, (c, "white")[i % 2], (0, 0, 1)).sheet(v - (0, 0, 0.004), [q[::-1] for q in f], (c, "white")[i % 2], (0, 0, -1))
    return s.collide((0.62, 1.1, 0.45))


def garden_gnome(seed=0):
    c = ("tomato", "leaf", "denim", "sun")[seed % 4]
    s = Shape().lathe([(0, 0), (0.12, 0), (0.14, 0.1), (0.09, 0.24), (0, 0.26)], colour=("denim", "wine", "moss", "plum")[seed % 4], sides=11, smooth=True).ball(0.085, (0, 0, 0.31), "rose", 10, 6)
    s.lathe([(0.095, 0.34), (0.05, 0.47), (0, 0.6)], colour=c, sides=10).lathe([(0.075, 0.3), (0.06, 0.2), (0, 0.13)][::-1], (0, -0.035, 0), "white", 9).ball(0.022, (0, -0.09, 0.32), "coral", 7, 4)
    for x in (-1, 1):
        s.ball(0.01, (x * 0.032, -0.078, 0.345), "ink", 5, 3).ball(0.045, (x * 0.06, -0.08, 0.03), "walnut", 7, 4, squash=0.8).tube([(x * 0.1, 0, 0.21), (x * 0.14, -0.06, 0.15)], 0.028, ("denim", "wine", "moss", "plum")[seed % 4], 6)
    return s.cylinder(0.008, 0.35, (0.15, -0.07, 0), "honey", 5).prism([(-0.03, 0), (0.03, 0), (0.03, 0.07), (-0.03, 0.07)], 0.008, (0.15, -0.075, 0.0), "iron").collide((0.28, 0.28, 0.55))


def bird_bath():
    s = Shape().lathe([(0.2, 0), (0.18, 0.06), (0.07, 0.12), (0.06, 0.6), (0.14, 0.7), (0.34, 0.78), (0.36, 0.84), (0.32, 0.84), (0.26, 0.79), (0, 0.78)], colour="stone", sides=14).lathe([(0.31, 0.82), (0, 0.82)], colour="sky", sides=14)
    return s.ball(0.05, (0.24, 0.1, 0.89), "denim", 8, 5).ball(0.035, (0.21, 0.08, 0.95), "denim", 7, 5).lathe([(0.01, 0), (0, 0.03)], (0.18, 0.065, 0.95), "sun", 5, rot=(90, 0, -65)).collide((0.5, 0.5, 0.85))


def bird_house():
    s = Shape().cylinder(0.03, 1.5, colour="cocoa", sides=6).box((0.24, 0.24, 0.26), (0, 0, 1.5), "sun", bevel=0.01).cylinder(0.045, 0.02, (0, -0.115, 1.64), "ink", 9, rot=(90, 0, 0)).cylinder(0.008, 0.07, (0, -0.11, 1.56), "cocoa", 5, rot=(90, 0, 0))
    for x, a in ((-1, -38), (1, 38)):
        s.box((0.22, 0.34, 0.025), (x * 0.075, 0, 1.81), "tomato", bevel=0.006, rot=(0, a, 0))
    return s.prism([(-0.12, 0), (0.12, 0), (0, 0.09)], 0.24, (0, -0.12, 1.755), "sun")


def beehive():
    s = Shape()
    for x in (-1, 1):
        for y in (-1, 1):
            s.box((0.06, 0.06, 0.25), (x * 0.2, y * 0.2, 0), "cocoa", bevel=0)
    for i, c in enumerate(("white", "butter", "sky")):
        s.box((0.52, 0.52, 0.24), (0.01 * (-1) ** i, 0, 0.24 + i * 0.25), c, bevel=0.012).box((0.12, 0.02, 0.03), (0, -0.265, 0.38 + i * 0.25), darker(c, 0.3), bevel=0.005)
    s.box((0.62, 0.62, 0.07), (0, 0, 0.99), "steel", bevel=0.015).box((0.3, 0.03, 0.025), (0, -0.265, 0.26), "ink", bevel=0)
    for i in range(4):
        s.ball(0.02, (-0.2 + i * 0.13, -0.36 - 0.06 * (i % 2), 0.4 + 0.16 * i), "sun" if i % 2 else "amber", 6, 4, light=0.2)
    return s.collide((0.55, 0.55, 1.05))


def well():
    s, rng = Shape(), np.random.default_rng(2)
    for row in range(4):
        for i in range(10):
            a = (i + row % 2 / 2) * math.tau / 10
            s.box((0.4, 0.22, 0.2), (math.cos(a) * 0.62, math.sin(a) * 0.62, row * 0.2), mix("stone", "slate", rng.random() * 0.8), bevel=0.04, rot=math.degrees(a) + 90)
    s.lathe([(0.55, 0.5), (0, 0.5)], colour="navy", sides=12)
    for x in (-1, 1):
        s.box((0.1, 0.1, 1.9), (x * 0.68, 0, 0), "cocoa", bevel=0.012).prism([(-0.55, 0), (0.55, 0), (0, 0.5)], 0.06, (x * 0.7 + 0.03, 0, 1.86), "honey", rot=(0, 0, 90))
    s.cylinder(0.05, 1.36, (-0.68, 0, 1.45), "honey", 8, rot=(0, 90, 0)).tube([(0.72, 0, 1.45), (0.85, 0, 1.45), (0.85, 0, 1.25), (0.95, 0, 1.25)], 0.016, "iron", 5).tube([(0, 0, 1.45), (0, 0, 0.98)], 0.01, "cream", 4)
    s.lathe([(0, 0), (0.1, 0), (0.13, 0.2), (0.115, 0.2), (0, 0.03)], (0, 0, 0.78), "cocoa", 10)
    for y, a in ((-1, 44), (1, -44)):
        s.box((1.75, 0.78, 0.06), (0, y * 0.28, 2.08), "tomato", bevel=0.015, rot=(a, 0, 0))
    return s.collide((1.5, 1.5, 0.85)).collide((0.12, 0.12, 1.9), (0.68, 0, 0.95)).collide((0.12, 0.12, 1.9), (-0.68, 0, 0.95))


def water_pump():
    s = Shape().box((0.4, 0.4, 0.08), colour="stone", bevel=0.02).lathe([(0.1, 0.08), (0.075, 0.14), (0.075, 0.8), (0.1, 0.84), (0.1, 0.9), (0.03, 1.0), (0, 1.02)], colour="leaf", sides=10)
    return s.tube([(0, -0.07, 0.65), (0, -0.2, 0.67), (0, -0.26, 0.58)], [0.035, 0.03, 0.035], "leaf", 7).tube([(0, 0.02, 0.98), (0, 0.12, 1.05), (0, 0.38, 0.85), (0, 0.44, 0.55)], 0.018, "iron", 6).ball(0.035, (0, 0.44, 0.53), "tomato", 7, 5).collide((0.36, 0.4, 1.0))


def hose():
    s = Shape()
    for i in range(3):
        r = 0.24 - 0.012 * i
        s.tube([(r * math.cos(t), r * math.sin(t), 0.025 + i * 0.04) for t in np.linspace(0, math.tau, 15)], 0.02, "leaf", 6)
    return s.tube([(0.22, 0, 0.1), (0.4, -0.2, 0.03), (0.5, -0.5, 0.02), (0.35, -0.75, 0.02)], 0.02, "leaf", 6).cylinder(0.03, 0.1, (0.35, -0.73, 0.03), "sun", 7, top=0.018, rot=(90, 0, -35))


def sprinkler():
    return Shape().cylinder(0.13, 0.025, colour="sun", sides=10, bevel=0.008).cylinder(0.025, 0.14, colour="sun", sides=7).tube([(-0.14, 0, 0.17), (0, 0, 0.15), (0.14, 0, 0.17)], 0.014, "tomato", 6).tube([(0, 0.1, 0.015), (0.1, 0.4, 0.015), (-0.1, 0.8, 0.015)], 0.016, "leaf", 5)


def garden_arch():
    s = Shape()
    for y in (-0.25, 0.25):
        a = np.linspace(0, math.pi, 9)
        s.tube([(0.75, y, 0)] + [(0.75 * math.cos(t), y, 1.6 + 0.75 * math.sin(t)) for t in a] + [(-0.75, y, 0)], 0.03, "white", 6)
    for i in range(9):
        t = math.pi * i / 8
        s.tube([(0.75 * math.cos(t), -0.25, 1.6 + 0.75 * math.sin(t)), (0.75 * math.cos(t), 0.25, 1.6 + 0.75 * math.sin(t))], 0.018, "white", 4)
    for i in range(22):
        t = i * 0.17
        if i < 11:
            at = (0.78 * (1 if i % 2 else -1), 0.2 * math.sin(i), 0.15 + i * 0.15)
        else:
            at = (0.78 * math.cos((i - 11) * 0.3), 0.2 * math.sin(i), 1.6 + 0.78 * math.sin((i - 11) * 0.3))
        s.ball(0.14, at, "leaf", 6, 4, lumps=0.25, seed=i, material="Leaf")
        if i % 2:
            s.ball(0.06, np.array(at) + (0, -0.13, 0.02), ("rose", "tomato")[i % 4 // 2], 6, 4, material="Leaf")
    return s.collide((0.12, 0.6, 1.7), (0.75, 0, 0.85)).collide((0.12, 0.6, 1.7), (-0.75, 0, 0.85))


def hay_bale():
    s = Shape().box((1.0, 0.5, 0.45), colour="butter", bevel=0.035)
    for x in (-0.25, 0.25):
        s.box((0.025, 0.51, 0.46), (x, 0, -0.005), "tomato", bevel=0.004)
    for i in range(14):
        s.box((0.012, 0.012, 0.12), (math.sin(i * 5.3) * 0.47, math.cos(i * 3.1) * 0.22, 0.4), "sun", bevel=0, rot=(math.sin(i) * 60, math.cos(i * 2) * 60, 0), light=0.2)
    return s.collide((1.0, 0.5, 0.45))


def hay_stack():
    s = Shape().ball(1.1, (0, 0, 0.55), "butter", 13, 8, squash=1.15, lumps=0.08, seed=3, low="amber").cylinder(0.04, 0.7, (0, 0, 1.6), "cocoa", 6)
    fork = Shape().cylinder(0.018, 1.1, (0, 0, 0.2), "honey", 6)
    for i in range(3):
        fork.cylinder(0.008, 0.22, ((i - 1) * 0.05, 0, 0), "iron", 4)
    return s.add(fork, (-0.7, -0.6, 1.0), (25, -30, 0)).collide((1.7, 1.7, 1.4))


def trough():
    s = Shape().box((1.4, 0.5, 0.05), (0, 0, 0.15), "oak", bevel=0.01)
    for y in (-1, 1):
        s.box((1.4, 0.05, 0.35), (0, y * 0.25, 0.15), "oak", bevel=0.012, rot=(-y * 10, 0, 0))
    for x in (-1, 1):
        s.box((0.05, 0.52, 0.35), (x * 0.69, 0, 0.15), "cocoa", bevel=0.012).box((0.08, 0.6, 0.16), (x * 0.5, 0, 0), "cocoa", bevel=0.012)
    return s.box((1.3, 0.5, 0.01), (0, 0, 0.42), "sky", bevel=0).collide((1.4, 0.62, 0.5))


def milk_churn():
    return Shape().lathe([(0, 0), (0.16, 0), (0.17, 0.02), (0.17, 0.42), (0.1, 0.54), (0.1, 0.62), (0.13, 0.63), (0.13, 0.68), (0, 0.69)], colour="steel", sides=13).tube([(0.1, 0, 0.58), (0.2, 0, 0.54), (0.17, 0, 0.4)], 0.012, "iron", 5).tube([(-0.1, 0, 0.58), (-0.2, 0, 0.54), (-0.17, 0, 0.4)], 0.012, "iron", 5).collide((0.36, 0.36, 0.68))


def sack(c="sand"):
    s = Shape().lathe([(0, 0), (0.18, 0.01), (0.23, 0.12), (0.2, 0.34), (0.08, 0.46), (0.06, 0.48), (0.13, 0.56), (0.08, 0.55), (0, 0.5)], colour=c, sides=11, smooth=True).bend(lambda v: v * (1.1, 0.85, 1))
    return s.lathe([(0.068, 0.462), (0.068, 0.49)], colour="cocoa", sides=9).collide((0.44, 0.36, 0.5))


def feed_sack():
    return sack("butter").cylinder(0.07, 0.03, (0, -0.17, 0.17), "tomato", 9, rot=(98, 0, 0))


def dung():
    """Nobody's favourite cargo."""
    return Shape().lathe([(0.19, 0), (0.2, 0.04), (0.15, 0.08), (0.155, 0.11), (0.1, 0.15), (0.1, 0.175), (0.04, 0.21), (0.01, 0.25), (0, 0.25)], colour="walnut", sides=12, smooth=True).ball(0.012, (0.15, 0.1, 0.25), "ink", 5, 3).ball(0.012, (-0.1, -0.15, 0.3), "ink", 5, 3)


def scarecrow():
    from .props_items import scarecrow_body, scarecrow_head, scarecrow_legs
    s = Shape().cylinder(0.035, 1.95, colour="cocoa", sides=6).add(scarecrow_legs(), (0, -0.05, 0.25)).add(scarecrow_body(), (0, -0.05, 0.85)).add(scarecrow_head(), (0, -0.05, 1.38), (0, 0, 8))
    return s.ball(0.06, (0.38, -0.05, 1.35), "ink", 8, 5).ball(0.045, (0.38, -0.09, 1.43), "ink", 7, 5).lathe([(0.014, 0), (0, 0.05)], (0.38, -0.13, 1.43), "sun", 5, rot=(90, 0, 0)).collide((0.4, 0.3, 1.9))


def stone_wall(w=3.0):
    s, rng = Shape(), np.random.default_rng(int(w * 10))
    for row in range(4):
        x = -w / 2
        while x < w / 2 - 0.1:
            k = min(rng.uniform(0.25, 0.5), w / 2 - x)
            s.box((k - 0.015, 0.34, 0.21), (x + k / 2, rng.uniform(-0.02, 0.02), row * 0.2), mix("stone", ("slate", "sand")[row % 2], rng.random() * 0.6), bevel=0.035, without="d")
            x += k
    return s.collide((w, 0.36, 0.82))


def farm_gate(w=3.0):
    s = Shape()
    for x in (-1, 1):
        s.box((0.16, 0.16, 1.35), (x * w / 2, 0, 0), "cocoa", bevel=0.02)
    for i in range(4):
        s.box((w - 0.25, 0.05, 0.11), (0, 0, 0.25 + i * 0.25), "honey", bevel=0.012)
    return s.box((math.hypot(w - 0.4, 0.75), 0.04, 0.1), (0, 0.04, 0.6), "honey", bevel=0.01, rot=(0, math.degrees(math.atan2(0.75, w - 0.4)), 0)).collide((w, 0.16, 1.2))


def moth():
    """Wings flap about their root."""
    s = Shape().tube([(0, 0.035, 0), (0, 0, 0.004), (0, -0.03, 0)], [0.006, 0.011, 0.009], "sand", 7).ball(0.011, (0, -0.038, -0.008), "cream", 7, 5)
    for x, name in ((1, "WingLeft"), (-1, "WingRight")):
        wing = Shape()
        for outline, c in (([(0, -0.022), (0.055, -0.034), (0.062, -0.012), (0.012, 0.012)], "cream"), ([(0.004, 0.004), (0.05, -0.002), (0.04, 0.032), (0.004, 0.02)], "sand")):
            corners = [(x * a, b, 0.003) for a, b in outline]
            for order in (corners, corners[::-1]):
                wing.polygon(order, c)
        s.part(name, wing, (x * 0.004, 0, 0.006), collider="none")
        s.tube([(x * 0.004, -0.045, 0.005), (x * 0.016, -0.062, 0.014)], 0.0015, "cocoa", 3)
    return s
