"""Doors and machines below an ordinary house. Floor at z = 0, front to -y; what hangs has its middle at the origin.

Whatever moves is a part of its own, named after the thing: <name>Left, <name>Joystick...
    iris_door(name, w, h, c)  parts Left Right Upper Lower LampFront LampBack      jaw_door(name, w, h)  parts Upper Lower LampFront LampBack
    secret_shelf(name)  parts Left Right      card_reader(name, c)      lever_bank(name)  parts Monitor Lamps, Lever1..3      valve_panel(name)  marker Wheel
    pipe_gate(name)      key_console(name)  parts Joystick Lights, marker Key      blueprint()      alarm_lamp(name)
    portal(name)  parts Ring Clamp1..6 Ladder Effect      portal_panel(name)  parts Button Glass MonitorLeft MonitorRight LampsCard LampsKey, markers Card Key
    lift_cabin(name)      lift_button(name)      stream(name)
"""
import math

import numpy as np

from .palette import darker, mix
from .props_station import screen
from .shape import Shape

STEEL = mix("iron", "teal", 0.18)


def _lamps(s, name, w, h, wall):
    """A bar above the door on both sides. The game colours it."""
    for side, y, turn in (("Front", -wall / 2 - 0.07, 0), ("Back", wall / 2 + 0.07, 180)):
        bar = Shape().box((w * 0.5, 0.05, 0.09), (0, 0, 0), "white", bevel=0.015, material="Glow")
        s.part(f"{name}Lamp{side}", bar, (0, y, h + 0.11), turn, collider="none")
    return s


def iris_door(name, w=1.8, h=2.4, c="sea", wall=0.24):
    """Four wedges that meet in the middle; each slides into the wall, the ceiling or the floor."""
    s, d, m = Shape(), 0.12, h / 2
    dark, pale = darker(c, 0.35), mix(c, "white", 0.3)
    k = 0.16                                                 # the middle is a lozenge, not a point
    wedges = {"Left": [(-w / 2, 0), (-k, m - k), (-k, m + k), (-w / 2, h)], "Right": [(k, m - k), (w / 2, 0), (w / 2, h), (k, m + k)],
              "Upper": [(-k, m + k), (k, m + k), (w / 2, h), (-w / 2, h)], "Lower": [(-w / 2, 0), (w / 2, 0), (k, m - k), (-k, m - k)]}
    for side, outline in wedges.items():
        o = np.array(outline)
        mid = o.mean(0)
        own = STEEL if side in ("Left", "Right") else mix(STEEL, "ink", 0.25)
        leaf = Shape().prism(o - mid, d, (0, -d / 2, 0), own, edge=darker(own, 0.3))
        inner = (o - mid) * 0.72
        for y in (-1, 1):
            leaf.prism(inner if y < 0 else inner, 0.02, (0, -d / 2 - 0.018 if y < 0 else d / 2 - 0.002, 0), dark if side in ("Left", "Right") else c, edge=pale)
            for q in (o - mid) * 0.88:
                leaf.cylinder(0.028, 0.02, (q[0], y * (d / 2 + 0.002), q[1]), "steel", 7, rot=(90 * -y * -1, 0, 0))
        s.part(name + side, leaf, (mid[0], 0, mid[1]), collider="box")
    boss = Shape().cylinder(k * 1.25, d + 0.07, (0, d / 2 + 0.035, 0), "iron", 12, rot=(90, 0, 0), bevel=0.02)
    boss.cylinder(k * 0.7, d + 0.1, (0, d / 2 + 0.05, 0), pale, 10, rot=(90, 0, 0), material="Glow")
    left = next(p for p in s.parts if p.name == name + "Left")
    left.shape.add(boss, (0 - left.at[0], 0, m - left.at[2]))
    return _lamps(s, name, w, h, wall)


def jaw_door(name, w=1.8, h=2.4, c="sun", wall=0.24):
    """Two leaves with teeth that close like a mouth."""
    s, d, m, n = Shape(), 0.12, h / 2, 6
    for side, way in (("Upper", 1), ("Lower", -1)):
        leaf, t = Shape(), 0.11
        leaf.box((w, d, m - t), (0, 0, t if way > 0 else -m), STEEL, bevel=0)
        for i in range(n):
            a = -w / 2 + w * i / n + (w / n / 2 if way < 0 else 0)
            b = min(a + w / n, w / 2)
            top = a + w / n / 2
            teeth = [(a, t), (top, -t), (b, t)] if way > 0 else [(a, -t), (b, -t), (top, t)]
            leaf.prism(teeth, d, (0, -d / 2, 0), mix(STEEL, "white", 0.25))
        if way < 0:
            leaf.prism([(-w / 2, -t), (-w / 2 + w / n / 2, -t), (-w / 2, t)], d, (0, -d / 2, 0), mix(STEEL, "white", 0.25))
        z = t + 0.1 if way > 0 else -t - 0.28
        for y in (-1, 1):
            for i in range(8):
                x = -w / 2 + 0.1 + i * (w - 0.2) / 8
                leaf.box(((w - 0.2) / 8, 0.012, 0.18), (x + (w - 0.2) / 16, y * (d / 2 + 0.004), z), (c, "ink")[i % 2], bevel=0, without="du")
            for x in (-0.33, 0.33):
                leaf.box((w * 0.28, 0.025, m * 0.42), (x * w * 0.8, y * (d / 2 + 0.008), m * 0.48 if way > 0 else -m * 0.9), darker(STEEL, 0.25), bevel=0.01)
            # eyes above the mouth
            if way > 0:
                for x in (-0.3, 0.3):
                    leaf.cylinder(0.11, 0.03, (x, y * (d / 2 + 0.018) - y * 0.0, m * 0.72), "iron", 12, rot=(90 * (1 if y < 0 else -1), 0, 0))
                    leaf.ball(0.07, (x, y * (d / 2 + 0.03), m * 0.72), "sun", 9, 6, material="Glow").ball(0.032, (x + 0.012, y * (d / 2 + 0.085), m * 0.71), "ink", 7, 5)
        s.part(name + side, leaf, (0, 0, m), collider="box")
    return _lamps(s, name, w, h, wall)


def secret_shelf(name, w=2.0, h=2.45):
    """A shelf of stolen gnomes in front of a way that nobody is to know of. Its halves slide aside."""
    from .props_yard import garden_gnome
    s = Shape()
    for side, x, seed in (("Left", -1, 0), ("Right", 1, 3)):
        half, hw = Shape(), w / 2
        half.box((hw - 0.01, 0.05, h), (0, 0.15, 0), "walnut", bevel=0.01)
        for e in (-1, 1):
            half.box((0.05, 0.34, h), (e * (hw / 2 - 0.03), 0, 0), "cocoa", bevel=0.01)
        for i, z in enumerate((0.04, 0.78, 1.52, h - 0.06)):
            half.box((hw - 0.1, 0.3, 0.05), (0, 0, z), "oak", bevel=0.01)
            if i < 3:
                half.add(garden_gnome(seed + i), (-0.12 * x, -0.02, z + 0.05), 12 * x, 0.85)
                half.box((0.16, 0.02, 0.06), (0.24 * x, -0.13, z + 0.055), "cream", bevel=0, rot=(-15, 0, 0))
        half.colliders, half.parts, half.markers = [], [], []
        s.part(name + side, half, (x * hw / 2, 0, 0), collider="box")
    return s


def card_reader(name, c="denim"):
    """A thing with a slit and an eye that wants to see a card of its colour."""
    b = Shape().box((0.32, 0.09, 0.46), (0, 0, -0.23), "iron", bevel=0.03).box((0.26, 0.03, 0.4), (0, -0.05, -0.2), mix(c, "ink", 0.35), bevel=0.015)
    b.cylinder(0.085, 0.03, (0, -0.055, 0.08), "ink", 12, rot=(90, 0, 0)).ball(0.062, (0, -0.08, 0.08), c, 10, 7, material="Glow").ball(0.024, (0, -0.135, 0.08), "ink", 7, 5)
    b.box((0.2, 0.05, 0.035), (0, -0.07, -0.09), "steel", bevel=0.01).box((0.16, 0.052, 0.01), (0, -0.075, -0.077), "ink", bevel=0)
    for i in range(3):
        b.box((0.04, 0.015, 0.02), (-0.06 + i * 0.06, -0.07, -0.16), mix(c, "white", 0.3), bevel=0, material="Glow")
    for x in (-1, 1):                                         # it isn't from around here
        b.tube([(x * 0.14, 0, 0.18), (x * 0.22, -0.04, 0.26), (x * 0.17, -0.06, 0.35)], [0.025, 0.018, 0.008], c, 6)
    return Shape().part(name, b, collider="box", tag="Lock")


def lever_bank(name):
    """Three levers below a screen that shows how things stand."""
    s = Shape().box((1.7, 0.1, 1.5), (0, -0.05, -0.75), "iron", bevel=0.03).box((1.56, 0.03, 1.36), (0, -0.11, -0.68), "slate", bevel=0.015)
    for x in (-0.76, 0.76):
        for z in (-0.66, 0.66):
            s.cylinder(0.03, 0.03, (x, -0.115, z), "steel", 7, rot=(90, 0, 0))
    s.box((0.86, 0.05, 0.44), (-0.28, -0.13, 0.18), "ink", bevel=0.02).box((0.44, 0.05, 0.44), (0.48, -0.13, 0.18), "ink", bevel=0.02)
    s.part(name + "Monitor", screen(Shape(), (0, 0, -0.18), 0.78, 0.36, 1, "ok"), (-0.28, -0.155, 0.4), collider="none")
    lamps = Shape()
    for i in range(3):
        lamps.ball(0.05, (-0.13 + i * 0.13, 0, 0), "white", 9, 6, material="Glow")
    s.part(name + "Lamps", lamps, (0.48, -0.17, 0.4), collider="none")
    for i in range(3):
        x = -0.5 + i * 0.5
        s.box((0.13, 0.06, 0.56), (x, -0.13, -0.5), "ink", bevel=0.02).box((0.26, 0.02, 0.05), (x, -0.125, 0.07), "cream", bevel=0)
        h = Shape().cylinder(0.06, 0.12, (-0.06, 0, 0), "steel", 9, rot=(0, 90, 0)).tube([(0, 0, 0), (0, 0, 0.36)], 0.022, "steel", 7).ball(0.065, (0, 0, 0.4), ("tomato", "sun", "sea")[i], 10, 7, squash=1.2)
        s.part(f"Lever{i + 1}", h, (x, -0.17, -0.22), (55, 0, 0), collider="box")
    return s


def valve_panel(name, c="copper"):
    """Pipes that meet at a square stub without a wheel."""
    s = Shape().box((1.0, 0.08, 1.3), (0, -0.04, -0.65), mix("iron", "moss", 0.2), bevel=0.02)
    for x in (-0.34, 0.34):
        s.tube([(x, -0.14, -0.65), (x, -0.14, -0.2), (x * 0.6, -0.14, 0), (0, -0.14, 0)], 0.07, c, 9).tube([(x, -0.14, 0.65), (x, -0.14, 0.2), (x * 0.6, -0.14, 0)], 0.07, c, 9)
        for z in (-0.42, 0.42):
            s.tube([(x, -0.14, z - 0.04), (x, -0.14, z + 0.04)], 0.1, darker(c, 0.3), 9)
    s.cylinder(0.17, 0.12, (0, -0.1, 0), "brass", 12, rot=(90, 0, 0), bevel=0.03).box((0.05, 0.12, 0.05), (0, -0.26, -0.025), "steel", bevel=0.005)
    a = np.linspace(0.6, 5.7, 11)
    s.tube([(0.25 * math.sin(t), -0.2, 0.25 * math.cos(t)) for t in a], 0.008, "cream", 4)      # where a wheel belongs
    s.cylinder(0.11, 0.04, (0, -0.09, 0.46), "cream", 12, rot=(90, 0, 0)).box((0.012, 0.01, 0.08), (0, -0.135, 0.46), "tomato", bevel=0, rot=(0, 40, 0))
    return s.marker(name + "Wheel", (0, -0.32, 0), (90, 0, 0)).marker(name, (0, -0.3, 0), 0, (0.9, 0.4, 1.2))


def pipe_gate(name, w=2.0, h=2.1):
    """A heavy portcullis of planks and iron with a face that has seen much water."""
    s = Shape().box((w, 0.16, h), (0, 0, 0), mix("iron", "moss", 0.25), bevel=0.03)
    for y in (-1, 1):
        for i in range(4):
            s.box((w - 0.1, 0.05, 0.1), (0, y * 0.09, 0.18 + i * (h - 0.4) / 3), mix("copper", "moss", 0.3), bevel=0.015)
        for x in (-0.42, 0.42):
            s.box((0.1, 0.06, h - 0.1), (x * w, y * 0.095, 0.05), mix("copper", "moss", 0.3), bevel=0.015)
        s.cylinder(0.42, 0.05, (0, y * 0.12 + (0.025 if y < 0 else -0.025), h * 0.56), "iron", 16, rot=(90, 0, 0)).cylinder(0.32, 0.07, (0, y * 0.12 + 0.035, h * 0.56), mix("teal", "moss", 0.4), 16, rot=(90, 0, 0))
        for x in (-0.12, 0.12):
            s.ball(0.05, (x, y * 0.165, h * 0.56 + 0.08), "sun", 8, 5, material="Glow")
        s.tube([(-0.15, y * 0.17, h * 0.56 - 0.1), (0, y * 0.17, h * 0.56 - 0.05), (0.15, y * 0.17, h * 0.56 - 0.1)], 0.018, "ink", 5)
    return Shape().part(name, s, collider="box")


def key_console(name):
    """A desk that a strange key can be charged in."""
    s = Shape().box((1.7, 0.7, 0.8), colour="slate", bevel=0.04).box((1.8, 0.8, 0.07), (0, 0, 0.8), "white", bevel=0.02).box((1.7, 0.16, 0.9), (0, 0.3, 0.85), "slate", bevel=0.04)
    screen(s, (-0.45, 0.215, 1.0), 0.66, 0.5, 2).box((0.66, 0.02, 0.12), (0.45, 0.22, 1.5), "cream", bevel=0)
    s.lathe([(0.2, 0), (0.17, 0.1), (0.1, 0.12), (0.08, 0.06), (0, 0.06)], (0.0, -0.08, 0.87), "plum", 10)
    for i in range(3):
        a = i * math.tau / 3 + 0.5
        s.tube([(0.16 * math.cos(a), -0.08 + 0.16 * math.sin(a), 0.93), (0.22 * math.cos(a), -0.08 + 0.22 * math.sin(a), 1.12), (0.13 * math.cos(a), -0.08 + 0.13 * math.sin(a), 1.25)], [0.03, 0.022, 0.012], "mauve", 6)
    s.box((0.3, 0.3, 0.05), (0.58, -0.1, 0.87), "ink", bevel=0.015)
    stick = Shape().ball(0.055, (0, 0, 0), "iron", 9, 6).tube([(0, 0, 0), (0, 0, 0.24)], 0.022, "steel", 7).ball(0.06, (0, 0, 0.27), "tomato", 10, 7)
    s.part(name + "Joystick", stick, (0.58, -0.1, 0.92), (-12, 0, 0), collider="box")
    lights = Shape()
    for i in range(7):
        lights.box((0.07, 0.03, 0.07), (-0.3 + i * 0.1, 0, 0), "white", bevel=0.012, material="Glow")
    s.part(name + "Lights", lights, (0.45, 0.205, 1.12), collider="none")
    for i in range(5):
        s.box((0.05, 0.05, 0.02), (-0.72 + i * 0.09, -0.2, 0.87), ("sun", "ok", "tomato", "cream", "sea")[i], bevel=0.005)
    s.tube([(0.1, 0.3, 1.7), (0.2, 0.32, 2.2), (0.0, 0.42, 2.9), (0.1, 0.42, 3.6)], 0.05, "plum", 7).tube([(-0.1, 0.3, 1.7), (-0.3, 0.35, 2.3), (-0.2, 0.42, 3.6)], 0.035, "ink", 6)
    return s.marker(name + "Key", (0, -0.08, 0.93)).marker(name, (0, -0.1, 1.0), 0, (1.7, 0.8, 0.7)).collide((1.8, 0.8, 0.87)).collide((1.7, 0.2, 0.9), (0, 0.3, 1.3))


def blueprint(name=None):
    """How to build a portal at home, in the neighbour's own hand."""
    s = Shape().box((1.1, 0.05, 0.8), (0, -0.025, -0.4), "oak", bevel=0.015).box((1.0, 0.01, 0.7), (0, -0.052, -0.35), "denim", bevel=0, without="b")
    y, a = -0.06, np.linspace(0, math.tau, 21)
    for r in (0.24, 0.19):
        s.tube([(-0.16 + r * math.cos(t), y, 0.02 + r * math.sin(t)) for t in a], 0.005, "white", 3)
    s.tube([(-0.16 + 0.02 * i * math.cos(i * 0.9), y, 0.02 + 0.02 * i * math.sin(i * 0.9)) for i in range(9)], 0.004, "screen", 3)
    for p in ([(0.16, 0.22), (0.4, 0.22)], [(0.16, 0.15), (0.34, 0.15)], [(0.16, 0.08), (0.42, 0.08)], [(-0.45, -0.3), (0.45, -0.3)], [(0.06, 0.0), (0.2, -0.1), (0.17, -0.02)]):
        s.tube([(x, y, z) for x, z in p], 0.005, "white", 3)
    # a stick figure that walks in, and one that comes out with another number of legs
    for x, legs in ((0.22, 2), (0.38, 3)):
        s.tube([(x + 0.02 * math.cos(t), y, -0.1 + 0.02 * math.sin(t)) for t in a[::4]], 0.004, "white", 3).tube([(x, y, -0.12), (x, y, -0.19)], 0.004, "white", 3)
        for i in range(legs):
            s.tube([(x, y, -0.19), (x - 0.025 + 0.05 * i / (legs - 1), y, -0.25)], 0.004, "white", 3)
    return s.marker(name, (0, -0.05, 0), 0, (1.1, 0.2, 0.8)) if name else s


def alarm_lamp(name):
    """A beacon in a cage; it hangs on a wall."""
    s = Shape().box((0.2, 0.06, 0.26), (0, -0.03, -0.13), "iron", bevel=0.015).cylinder(0.09, 0.05, (0, -0.16, -0.09), "iron", 10).tube([(0, -0.05, -0.08), (0, -0.16, -0.08)], 0.03, "iron", 6)
    glass = Shape().lathe([(0.08, 0), (0.08, 0.12), (0.045, 0.19), (0, 0.2)], colour="white", sides=12, material="Glow")
    s.part(name, glass, (0, -0.16, -0.04), collider="none")
    for i in range(4):
        a = i * math.pi / 2
        s.tube([(0.1 * math.cos(a), -0.16 + 0.1 * math.sin(a), -0.04), (0.1 * math.cos(a), -0.16 + 0.1 * math.sin(a), 0.1), (0, -0.16, 0.19)], 0.008, "steel", 4)
    return s


RING = 1.95                                  # radius of the middle of the portal's frame
CENTRE = 2.55                                # height of its middle


def portal(name):
    """A ring that stands on edge, held by six clamps, with a swirl in it that isn't there at first and stairs that come up."""
    s, a = Shape(), np.linspace(0, math.tau, 37)
    dark = mix("plum", "ink", 0.45)
    ring = lambda r, y=0.0: [(r * math.cos(t), y, CENTRE + r * math.sin(t)) for t in a]  # noqa: E731
    s.tube(ring(RING), 0.27, dark, 8).tube(ring(RING + 0.1, -0.22), 0.07, "gold", 6).tube(ring(RING + 0.1, 0.22), 0.07, "gold", 6)
    for i in range(12):
        t = math.tau * (i + 0.5) / 12
        at = (RING * math.cos(t), 0, CENTRE + RING * math.sin(t))
        s.add(Shape().box((0.3, 0.66, 0.34), (0, 0, -0.17), mix("mauve", "slate", 0.4), bevel=0.05).box((0.1, 0.7, 0.16), (0, 0, -0.08), "ok", bevel=0.02, material="Glow"), at, (0, -math.degrees(t), 0))
    # a bed of machinery that it stands in
    s.box((5.4, 1.5, 0.35), colour="iron", bevel=0.05).box((4.4, 1.2, 0.25), (0, 0, 0.35), STEEL, bevel=0.04)
    for x in (-1, 1):
        s.prism([(x * 2.9, 0), (x * 1.5, 0.0), (x * 1.9, 1.1), (x * 2.5, 2.2)][::-x], 0.7, (0, -0.35, 0.3), mix("iron", "plum", 0.2), edge="iron")
        s.tube([(x * 2.6, 0.3, 0.3), (x * 3.1, 0.4, 1.6), (x * 2.9, 0.5, 3.3), (x * 1.9, 0.3, 4.4)], 0.13, "copper", 9)
        s.tube([(x * 2.8, 0.1, 0.3), (x * 3.4, 0.2, 1.2), (x * 3.3, 0.8, 0.2)], 0.07, "ink", 7)
        s.cylinder(0.34, 1.1, (x * 2.45, 0.05, 0.35), "sun", 12, bevel=0.05).lathe([(0.345, 0.3), (0.37, 0.34), (0.345, 0.38)], (x * 2.45, 0.05, 0.5), "ink", 12).cylinder(0.22, 0.12, (x * 2.45, 0.05, 1.45), "ok", 10, material="Glow")
    for i in range(6):
        t = math.tau * (i + 0.5) / 6
        at = ((RING + 0.28) * math.cos(t), 0, CENTRE + (RING + 0.28) * math.sin(t))
        claw = Shape().box((0.5, 0.5, 0.28), (0.2, 0, -0.14), "steel", bevel=0.05).tube([(0.1, -0.34, 0), (-0.28, -0.4, 0), (-0.4, -0.2, 0)], [0.1, 0.08, 0.03], "steel", 7).tube([(0.1, 0.34, 0), (-0.28, 0.4, 0), (-0.4, 0.2, 0)], [0.1, 0.08, 0.03], "steel", 7)
        claw.ball(0.09, (0.42, -0.22, 0), "alarm", 8, 5, material="Glow")
        s.part(f"{name}Clamp{i + 1}", claw, at, (0, -math.degrees(t), 0), collider="none")
    steps = Shape()
    for i in range(4):
        steps.box((2.2, 0.36, 0.17 * (i + 1)), (0, -1.9 + i * 0.34, 0), mix("slate", "white", 0.12 * i), bevel=0.02).box((2.0, 0.03, 0.04), (0, -2.085 + i * 0.34, 0.17 * (i + 1) - 0.07), "ok", bevel=0, material="Glow")
    steps.collide((2.2, 1.6, 0.2), (0, -1.42, 0.27), (25.5, 0, 0))
    s.part(name + "Ladder", steps, (0, 0, -0.8), collider="none")
    s.part(name + "Effect", swirl(RING - 0.2), (0, 0, CENTRE), collider="none")
    s.collide((5.4, 1.5, 0.6)).collide((1.0, 1.0, 4), (2.6, 0, 2)).collide((1.0, 1.0, 4), (-2.6, 0, 2))
    return s.marker(name, (0, 0, CENTRE), 0, (3.2, 0.8, 3.4))


def swirl(r):
    """Arms of light that wind inwards; it turns about y."""
    s = Shape()
    for layer, (y, tint, arms) in enumerate(((0.05, "pine", 1), (0.0, "ok", 5), (-0.05, "screen", 4))):
        if arms == 1:
            s.lathe([(0, 0), (r, 0.001)], (0, y, 0), tint, 28, rot=(90, 0, 0), material="Glow").lathe([(0, 0), (r, 0.001)], (0, y, 0), tint, 28, rot=(-90, 0, 0), material="Glow")
            continue
        for k in range(arms):
            t = np.linspace(0, 1, 14)
            turn = k * math.tau / arms + layer * 0.6
            mid = [(r * (1 - 0.94 * q) * math.cos(turn + q * 4.2), r * (1 - 0.94 * q) * math.sin(turn + q * 4.2)) for q in t]
            s.tube([(x, y, z) for x, z in mid], [0.02 + 0.16 * math.sin(math.pi * min(1, q * 1.15)) * (1 - 0.6 * q) for q in t], mix(tint, "white", 0.25 * (k % 2)), 5, material="Glow")
    return s.ball(0.2, (0, 0, 0), "white", 10, 6, squash=0.6, material="Glow")


def portal_panel(name):
    """The console of a man who likes big red buttons."""
    s = Shape().box((2.4, 0.9, 0.85), colour="slate", bevel=0.05).box((2.5, 1.0, 0.08), (0, 0, 0.83), "white", bevel=0.02)
    s.box((2.3, 0.2, 0.35), (0, 0.36, 0.88), "slate", bevel=0.04)
    for x, side in ((-1, "Left"), (1, "Right")):
        s.tube([(x * 0.72, 0.36, 1.1), (x * 0.76, 0.36, 1.45)], 0.05, "iron", 7).box((0.86, 0.12, 0.62), (x * 0.76, 0.36, 1.4), "ink", bevel=0.04)
        s.part(f"{name}Monitor{side}", screen(Shape(), (0, 0, -0.24), 0.76, 0.5, 0 if x < 0 else 2), (x * 0.76, 0.3, 1.71), collider="none")
    # left a slot for a card, right a socket for a key, in the middle what everybody wants to press
    s.box((0.42, 0.36, 0.06), (-0.8, -0.12, 0.9), "wine", bevel=0.02).box((0.03, 0.24, 0.02), (-0.8, -0.12, 0.95), "ink", bevel=0)
    s.lathe([(0.19, 0), (0.16, 0.08), (0.09, 0.08), (0.07, 0.03), (0, 0.03)], (0.8, -0.12, 0.9), "plum", 12)
    s.cylinder(0.3, 0.07, (0, -0.1, 0.9), "sun", 16, bevel=0.02)
    for i in range(12):
        t = i * math.tau / 12
        s.box((0.06, 0.09, 0.01), (0.26 * math.cos(t), -0.1 + 0.26 * math.sin(t), 0.965), "ink", bevel=0, rot=math.degrees(t))
    s.part(name + "Button", Shape().cylinder(0.19, 0.16, (0, 0, -0.03), mix("alarm", "ink", 0.45), 16, bevel=0.05, material="Glow").ball(0.17, (0, 0, 0.1), mix("alarm", "ink", 0.3), 14, 6, squash=0.4, material="Glow"), (0, -0.1, 0.98), collider="box")
    cover, a = Shape(), np.linspace(0, math.pi, 9)
    v = np.array([(0.3 * math.cos(t), y, 0.3 * math.sin(t)) for y in (-0.6, 0) for t in a])
    cover.sheet(v, [(9 + i, i, i + 1, 10 + i)[::-1] for i in range(8)], "sky", (0, 0, 1), "Glass", normals=np.array([(math.cos(t), 0, math.sin(t)) for _ in (0, 1) for t in a]))
    cover.patches[-1].alpha = 0.35
    cover.tube(v[:9], 0.018, "steel", 5).tube(v[9:], 0.018, "steel", 5)
    s.part(name + "Glass", cover, (0, 0.2, 0.97), collider="none")
    for x, which in ((-0.8, "Card"), (0.8, "Key")):
        lamps = Shape()
        for i in range(4):
            lamps.ball(0.035, (-0.15 + i * 0.1, 0, 0), "white", 8, 5, material="Glow")
        s.part(f"{name}Lamps{which}", lamps, (x, 0.24, 1.0), collider="none")
        s.marker(f"{name}{which}", (x, -0.12, 0.98), 0, (0.6, 0.5, 0.4))
    for i in range(9):
        s.box((0.06, 0.06, 0.03), (-0.45 + i * 0.11, -0.42, 0.9), ("sun", "ok", "cream", "sea", "coral")[i * 2 % 5], bevel=0.008)
    return s.collide((2.5, 1.0, 0.9)).collide((2.4, 0.25, 1.2), (0, 0.36, 1.4))


def lift_cabin(name, w=2.2):
    """A cage on a plate: rails on three sides, open to -x. It is a good deal older than its button."""
    s, h = Shape().box((w, w, 0.14), (0, 0, -0.14), "iron", bevel=0.02), 2.35
    for i in range(6):
        s.box((w - 0.1, 0.03, 0.012), (0, -w / 2 + 0.25 + i * (w - 0.5) / 5, 0), "steel", bevel=0, without="d")
    r = w / 2 - 0.05
    for x in (-r, r):
        for y in (-r, r):
            s.box((0.07, 0.07, h), (x, y, 0), "sun", bevel=0.012)
    for z in (0.5, 1.0):
        s.tube([(-r, -r, z), (r, -r, z), (r, r, z), (-r, r, z)], 0.028, "sun", 6)
    s.box((w, w, 0.09), (0, 0, h), "iron", bevel=0.02).cylinder(0.2, 0.05, (0, 0, h - 0.05), "lamp", 12, material="Glow").tube([(0, 0, h + 0.09), (0, 0, h + 0.5)], 0.05, "steel", 6)
    s.box((0.5, 0.02, 0.34), (0.2, r - 0.03, 1.3), "cream", bevel=0.006)
    for i in range(4):
        s.box((0.36 - 0.06 * (i % 2), 0.01, 0.025), (0.2, r - 0.045, 1.57 - i * 0.065), "tomato" if i == 0 else "ink", bevel=0)
    s.collide((w, w, 0.14), (0, 0, -0.07)).collide((0.06, w, 1.1), (r, 0, 0.55)).collide((w, 0.06, 1.1), (0, r, 0.55)).collide((w, 0.06, 1.1), (0, -r, 0.55)).collide((w, w, 0.09), (0, 0, h + 0.04))
    return Shape().part(name, s, collider="none")


def lift_button(name, way=1):
    """A post with one big arrow."""
    s = Shape().cylinder(0.12, 0.05, colour="iron", sides=10, bevel=0.01).cylinder(0.035, 0.95, colour="steel", sides=7).box((0.24, 0.16, 0.3), (0, 0, 0.9), "sun", bevel=0.03, rot=(12, 0, 0))
    b = Shape().cylinder(0.075, 0.04, (0, 0, 0), "ok", 12, rot=(90, 0, 0), bevel=0.01, material="Glow").prism([(-0.045, -0.025 * way), (0.045, -0.025 * way), (0, 0.045 * way)][::way], 0.01, (0, -0.05, 0), "ink")
    return s.part(name, b, (0, -0.085, 1.07), (12, 0, 0), collider="box").collide((0.24, 0.2, 1.2))


def stream(name, h=2.6):
    """Water that falls out of a pipe in the wall."""
    s = Shape().lathe([(0.34, 0), (0.34, 0.5), (0.28, 0.5), (0.28, 0)], (0, 0, 0), mix("copper", "moss", 0.4), 14, rot=(90, 0, 0)).lathe([(0.4, 0.38), (0.4, 0.48), (0.34, 0.48)], (0, 0, 0), mix("iron", "moss", 0.3), 14, rot=(90, 0, 0))
    w, a = Shape(), np.linspace(0, 1, 9)
    path = [(0, -0.3 - 0.45 * math.sqrt(t), -0.08 - t * t * h * 0.3 - t * h * 0.7) for t in a]
    w.tube(path, [0.2 + 0.04 * math.sin(i * 2) for i in range(9)], "sea", 9, material="Water")
    for k in range(5):
        w.tube([(x + 0.17 * math.cos(k * 1.3 + i * 0.2), y + 0.17 * math.sin(k * 1.3 + i * 0.2), z) for i, (x, y, z) in enumerate(path)], 0.02, "white", 4, material="Water")
    return s.part(name, w, (0, 0, 0), collider="none")
