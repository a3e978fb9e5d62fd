"""What came after the lamps had been hung: all of it takes its light from where it is."""
import math

import numpy as np

from kit import Shape, mix, props_cellar as m
from kit.props_items import crystal
from kit.props_yard import garden_gnome

from .plan import BASIN, DEEP, UP

GATE = (5.53, -8)                            # from the sewers back to the machines
STONE, STONE_RADIUS = (-11.69, -16.7), 1.3   # before the parlour's door
LIFT, LIFT_WAY = (-7.12, BASIN[3] - 0.74), 2.0


def stand(level, name, thing, at, turn=0):
    """Puts up something whose body needs no light map."""
    body = Shape()
    body.patches, thing.patches = thing.patches, []
    level.shape.part(name, body, at, turn, collider="none")
    level.add(thing, at, turn)


def gate(level):
    for leaf in m.jaw_door("SewerGate", 1.02, 2.26, "ok").parts:
        if leaf.name in ("SewerGateUpper", "SewerGateLower"):
            level.shape.part(leaf.name, leaf.shape, leaf.at + (*GATE, 0), 0, collider="box")


def rolling_stone(level):
    """A millstone with a face. Its foot runs in a slot."""
    r, grey = STONE_RADIUS, mix("stone", "moss", 0.25)
    s = Shape().cylinder(r, 0.2, (0, 0.1, 0), grey, 26, bevel=0.04, rot=(90, 0, 0))
    dark, pale = mix(grey, "ink", 0.35), mix(grey, "white", 0.25)
    s.tube([(0.98 * r * 0.86 * math.cos(a), -0.1, 0.98 * r * 0.86 * math.sin(a)) for a in np.linspace(0, math.tau, 27)], 0.035, dark, 5)
    for x in (-1, 1):                        # his eyebrows, his eyes, his opinion of visitors
        s.prism([(x * 0.08, 0.16), (x * 0.62, 0.5), (x * 0.7, 0.78), (x * 0.1, 0.36)][::x], 0.07, (0, -0.16, 0.02), pale)
        s.ball(0.1, (x * 0.33, -0.1, 0.14), dark, 9, 6, squash=0.8)
    s.ball(0.2, (0, -0.13, -0.1), pale, 11, 7, squash=0.85).prism([(-0.5, -0.5), (0.5, -0.5), (0.42, -0.42), (-0.42, -0.42)], 0.04, (0, -0.13, 0), dark)
    for x in (-0.2, 0.2):
        s.box((0.1, 0.05, 0.13), (x, -0.12, -0.52), pale, bevel=0.015)
    level.shape.part("ParlourStone", s, (*STONE, UP + r - 0.25), 90, collider="box")
    slot = Shape().box((0.24, 5.0, 0.012), (0, 0, 0), "ink", bevel=0)
    level.shape.part("ParlourSlot", slot, (STONE[0], STONE[1] - 1.15, 0), collider="none")


def idol(level):
    """It has his eyebrows, too, and holds out both hands."""
    grey = mix("stone", "moss", 0.35)
    dark, pale = mix(grey, "ink", 0.3), mix(grey, "white", 0.22)
    s = Shape().box((0.86, 0.72, 0.14), colour=dark, bevel=0.03).box((0.74, 0.6, 0.34), (0, 0, 0.14), grey, bevel=0.03)
    s.ball(0.34, (0, 0.04, 0.78), grey, 14, 9, squash=1.0).ball(0.24, (0, -0.14, 0.72), pale, 12, 8, squash=0.95)
    for x in (-1, 1):
        s.ball(0.15, (x * 0.24, -0.12, 0.58), grey, 10, 7, squash=0.8).ball(0.09, (x * 0.26, -0.27, 0.52), pale, 8, 5, squash=0.6)        # squatting
        s.tube([(x * 0.3, 0.0, 0.95), (x * 0.4, -0.2, 0.85), (x * 0.14, -0.42, 0.92)], [0.09, 0.075, 0.06], grey, 8)
        s.tube([(x * 0.16, 0.0, 1.42), (x * 0.3, 0.05, 1.6), (x * 0.24, 0.02, 1.78)], [0.06, 0.045, 0.01], pale, 7)                         # horns
        s.prism([(x * 0.05, 0), (x * 0.33, 0.2), (x * 0.36, 0.3), (x * 0.06, 0.1)][::x], 0.09, (0, -0.3, 1.27), pale)                        # eyebrows
        s.prism([(x * 0.14, 0), (x * 0.62, 0.28), (x * 0.58, 0.62), (x * 0.34, 0.5), (x * 0.2, 0.6)][::x], 0.05, (0, 0.2, 0.72), dark)      # wings
        s.box((0.035, 0.04, 0.08), (x * 0.07, -0.29, 1.0), pale, bevel=0.01)
    s.ball(0.29, (0, 0.0, 1.22), grey, 14, 10, squash=0.95).ball(0.1, (0, -0.3, 1.17), pale, 9, 6).box((0.3, 0.05, 0.035), (0, -0.26, 1.04), dark, bevel=0.01)
    s.lathe([(0, 0), (0.13, 0.0), (0.17, 0.07), (0.14, 0.06), (0, 0.03)], (0, -0.46, 0.93), dark, 12)
    eyes = Shape()
    for x in (-1, 1):
        eyes.ball(0.045, (x * 0.13, -0.265, 1.26), "white", 8, 6, material="Glow")
    s.collide((0.86, 0.8, 1.7), (0, -0.04, 0.85)).marker("PazuzuHand", (0, -0.46, 0.99), 0).part("PazuzuEyes", eyes, collider="none").part("PazuzuCrystal", crystal(), (0, -0.46, 0.96), collider="none")
    at, turn = (-11.46, -14.5, 0), 90
    body = Shape()
    body.patches, s.patches = s.patches, []
    level.shape.part("Pazuzu", body, at, turn, collider="box")
    level.add(s, at, turn)
    level.marker("CrystalSpot", (2.75, -18.6, DEEP + 0.12), 30)         # among others like it, under water at first
    level.marker("ParlourSpot", (-14.4, -16.75, 0.87), 120)


def goods_lift(level):
    """Beside the steps, for what can't climb them. Somebody is always on his way."""
    w, x, y = 1.16, *LIFT
    s = Shape().box((w, w, 0.1), (0, 0, -0.1), "iron", bevel=0.015)
    for i in range(6):
        s.box((w / 6 - 0.02, w - 0.06, 0.02), (-w / 2 + w * (i + 0.5) / 6, 0, -0.012), mix("driftwood", "oak", 0.2 * (i % 3)), bevel=0)
    for i in range(8):
        s.box((w / 8, 0.012, 0.085), (-w / 2 + w * (i + 0.5) / 8, -w / 2 - 0.004, -0.092), ("sun", "ink")[i % 2], bevel=0)
    s.add(garden_gnome(3), (-0.33, 0.3, 0.008), -30, 0.8).collide((w, w, 0.1), (0, 0, -0.042)).collide((0.34, 0.34, 0.75), (-0.33, 0.3, 0.38))
    level.shape.part("GoodsLift", s, (x, y, UP), collider="none")
    frame, back = Shape(), w / 2 + 0.07
    for side in (-1, 1):
        frame.box((0.09, 0.09, 2.35 - DEEP), (side * (w / 2 + 0.05), back, DEEP), "sun", bevel=0.015)
    frame.box((w + 0.4, 0.12, 0.12), (0, back, 2.3), "sun", bevel=0.02).box((0.1, 0.75, 0.1), (0, back - 0.3, 2.42), "iron", bevel=0.015)
    frame.cylinder(0.15, 0.06, (0.03, 0, 2.36), "iron", 14, rot=(0, 90, 0), bevel=0.01).cylinder(0.05, 0.12, (0.06, 0, 2.36), "steel", 8, rot=(0, 90, 0))
    frame.box((w, w, 0.24), (0, 0, DEEP), "charcoal", bevel=0.02)
    for size, at in (((w, 0.36, 0.2), (0, -w / 2 - 0.2, DEEP)), ((0.34, w * 0.9, 0.2), (w / 2 + 0.19, -0.2, DEEP))):        # steps
        frame.box(size, at, "iron", bevel=0.02).collide(size, (*at[:2], DEEP + 0.1))
    frame.collide((w, w, 0.24), (0, 0, DEEP + 0.12))
    for side in (-1, 1):
        frame.collide((0.09, 0.09, 2.35), (side * (w / 2 + 0.05), back, 1.17))
    stand(level, "GoodsFrame", frame, (x, y, 0))
    stand(level, "GoodsPostUp", m.lift_button("GoodsButtonUp", -1), (x + 0.95, BASIN[3] + 0.3, UP), 180)
    stand(level, "GoodsPostLow", m.lift_button("GoodsButtonLow"), (x + 0.95, BASIN[3] - 0.3, DEEP))


def flasks(level):
    """A shelf over the table that he is so often busy at."""
    n, step = 5, 0.4
    w, high = n * step + 0.06, 1.3
    s = Shape().box((w, 0.42, 0.05), (0, 0, high - 0.05), "steel", bevel=0.012)
    for x in (-w / 2 + 0.04, w / 2 - 0.04):
        s.box((0.05, 0.34, high - 0.05), (x, 0, 0), "iron", bevel=0.01).box((0.08, 0.5, 0.05), (x, 0, 0), "iron", bevel=0.01)
    glass = Shape()
    for i in range(n):
        x, c = (i - (n - 1) / 2) * step, ("apple", "screen")[i % 2]
        s.cylinder(0.18, 0.07, (x, 0, high), "iron", 14, bevel=0.015).cylinder(0.15, 0.006, (x, 0, high + 0.07), c, 12, material="Glow")
        s.cylinder(0.18, 0.05, (x, 0, high + 0.68), "iron", 14, bevel=0.012).ball(0.018, (x, -0.18, high + 0.035), "ok", 6, 4, material="Glow")
        s.tube([(x, 0, high + 0.73), (x, 0.02, high + 0.82), (x + step / 2, 0.1, high + 0.84)], 0.016, "copper", 5)
        glass.lathe([(0.165, 0.07), (0.165, 0.68)], (x, 0, high), c, 16, material="Glass")
        s.marker(f"Flask{i + 1}", (x, 0, high + 0.08))
    for p in glass.patches:
        p.alpha = 0.22
    s.tube([(-w / 2, 0.1, high + 0.84), (w / 2, 0.1, high + 0.84)], 0.022, "copper", 6)
    s.add(glass).collide((w, 0.42, 0.75), (0, 0, high + 0.37))
    stand(level, "FlaskShelf", s, (8.78, 22.45, 0), -90)


def towels(level):
    """Behind the bathtub, where nobody could reach what had fallen."""
    s = Shape().box((0.68, 0.72, 0.46), colour="honey", bevel=0.02).box((0.7, 0.74, 0.05), (0, 0, 0.44), "oak", bevel=0.012)
    for i, (x, y, n) in enumerate(((-0.16, 0.14, 3), (0.17, 0.12, 2), (-0.02, -0.2, 1))):
        for k in range(n):
            s.box((0.29, 0.26, 0.06), (x, y, 0.49 + 0.06 * k), ("white", "sea", "rose", "sun")[(i + k) % 4], bevel=0.02, rot=4 * i - 3 * k)
    level.shape.part("TubTowels", s, (7.53, -0.49, 0), -90, collider="box")


def build(level):
    for step in (towels, gate, rolling_stone, idol, goods_lift, flasks):
        step(level)
