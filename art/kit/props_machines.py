"""Machines that watch, shoot and carry. They stand on z = 0 (flying ones hang about their middle) and look to -y.
Parts are nodes of their own: what turns, turns about its origin. `art/models/props.py` writes them as models.
"""
import math

import numpy as np

from .palette import mix
from .shape import Shape


def _rotor(r=0.16, c="steel"):
    s = Shape().cylinder(0.025, 0.03, (0, 0, 0), "ink", 7)
    for i in range(3):
        s.add(Shape().box((0.05, r, 0.008), (0, r / 2, 0.015), c, bevel=0, rot=(0, 14, 0)), rot=i * 120)
    return s


def probe():
    """A flying eye with ears. Parts: Eye, RotorLeft, RotorRight; marker Projector under it."""
    s = Shape().ball(0.26, (0, 0, 0), "white", 16, 11).lathe([(0.265, -0.03), (0.275, 0), (0.265, 0.03)], colour="teal", sides=16).lathe([(0.16, 0), (0.18, 0.03), (0.13, 0.05)], (0, -0.2, 0.02), "ink", 14, rot=(90, 0, 0))
    eye = Shape().ball(0.13, (0, 0, 0), "screen", 12, 8, material="Glow").ball(0.055, (0, -0.095, 0), "ink", 9, 6)
    s.part("Eye", eye, (0, -0.17, 0.02), collider="none")
    for x, side in ((1, "Left"), (-1, "Right")):
        s.tube([(x * 0.22, 0, 0.08), (x * 0.42, 0, 0.14)], [0.04, 0.03], "teal", 7)
        a = np.linspace(0, math.tau, 15)
        s.tube([(x * 0.58 + 0.17 * math.cos(t), 0.17 * math.sin(t), 0.15) for t in a], 0.025, "white", 6).tube([(x * 0.42, 0, 0.14), (x * 0.58, 0, 0.12)], 0.015, "steel", 5)
        s.part("Rotor" + side, _rotor(0.145), (x * 0.58, 0, 0.14), collider="none")
    s.tube([(0, 0.05, 0.25), (0.02, 0.08, 0.42)], 0.01, "steel", 5).ball(0.03, (0.02, 0.08, 0.43), "sun", 7, 5, material="Glow").lathe([(0.07, -0.24), (0.1, -0.31), (0.08, -0.31), (0, -0.27)], colour="ink", sides=11)
    return s.marker("Projector", (0, 0, -0.32))


def pumpkin_drone():
    """The same idea, cheaper: a pumpkin with a grin and two rotors."""
    p = Shape().ball(0.3, (0, 0, 0), "pumpkin", 16, 8, squash=0.85)
    p.bend(lambda v: np.column_stack([v[:, :2] * (1 + 0.06 * np.cos(8 * np.arctan2(v[:, 1], v[:, 0])))[:, None], v[:, 2]]))
    for x in (-1, 1):
        p.prism([(-0.05, 0), (0.05, 0), (x * -0.02, 0.08)], 0.06, (x * 0.1, -0.305, 0.03), "butter", material="Glow")
    p.prism([(-0.13, 0.02), (-0.07, -0.045), (0.07, -0.045), (0.13, 0.02), (0.05, -0.01), (-0.05, -0.01)], 0.06, (0, -0.315, -0.06), "butter", material="Glow")
    p.tube([(0, 0, 0.22), (0.03, 0, 0.36)], [0.04, 0.03], "moss", 6)
    for x, side in ((1, "Left"), (-1, "Right")):
        p.tube([(x * 0.26, 0, 0.05), (x * 0.45, 0, 0.12)], 0.02, "ink", 5).part("Rotor" + side, _rotor(0.17, "ink"), (x * 0.46, 0, 0.14), collider="none")
    return p


def cargo_drone():
    """Four rotors and a claw. Parts: Rotor1..4; marker Cargo where the load hangs."""
    s = Shape().box((0.55, 0.55, 0.2), (0, 0, -0.05), "sun", bevel=0.06).box((0.3, 0.06, 0.1), (0, -0.28, 0), "ink", bevel=0.02)
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        x, y = math.cos(a), math.sin(a)
        s.tube([(x * 0.3, y * 0.3, 0.06), (x * 0.6, y * 0.6, 0.14)], 0.03, "iron", 6).cylinder(0.05, 0.08, (x * 0.6, y * 0.6, 0.1), "ink", 8).part(f"Rotor{i + 1}", _rotor(0.24), (x * 0.6, y * 0.6, 0.19), collider="none")
    for x in (-1, 1):
        s.tube([(x * 0.1, 0, -0.05), (x * 0.24, 0, -0.2), (x * 0.12, 0, -0.38)], [0.025, 0.025, 0.012], "steel", 6).ball(0.03, (x * 0.1, -0.315, 0.05), "screen", 7, 5, material="Glow")
    return s.marker("Cargo", (0, 0, -0.32))


def ground_drone():
    """A barrel-chested guard on three balls. Parts: Head, Gun; marker Muzzle within Gun."""
    s = Shape().lathe([(0.3, 0.28), (0.42, 0.4), (0.36, 0.8), (0.2, 0.98)], colour="white", sides=15, smooth=True).lathe([(0.425, 0.42), (0.42, 0.5)], colour="wine", sides=15)
    for i in range(3):
        a = i * math.tau / 3 + math.pi / 6
        s.tube([(math.cos(a) * 0.25, math.sin(a) * 0.25, 0.38), (math.cos(a) * 0.42, math.sin(a) * 0.42, 0.26)], 0.06, "iron", 7).ball(0.14, (math.cos(a) * 0.44, math.sin(a) * 0.44, 0.14), "ink", 11, 7)
    head = Shape().lathe([(0.2, 0), (0.25, 0.05), (0.24, 0.2), (0.14, 0.32), (0, 0.35)], colour="white", sides=14, smooth=False).box((0.36, 0.08, 0.1), (0, -0.2, 0.09), "ink", bevel=0.03).ball(0.045, (0, -0.235, 0.14), "alarm", 9, 6, material="Glow")
    head.tube([(0.1, 0, 0.3), (0.14, 0.02, 0.5)], 0.01, "steel", 5).ball(0.025, (0.14, 0.02, 0.51), "alarm", 6, 4, material="Glow")
    s.part("Head", head, (0, 0, 0.98), collider="none")
    gun = Shape().ball(0.1, (0, 0, 0), "iron", 9, 6).lathe([(0, 0), (0.065, 0), (0.06, 0.25), (0.08, 0.3), (0.08, 0.34), (0.045, 0.34), (0, 0.28)], (0, -0.05, 0), "steel", 11, rot=(90, 0, 0), colours=["steel", "steel", "steel", "sky", "sky", "sky", "ink"]).marker("Muzzle", (0, -0.42, 0))
    s.part("Gun", gun, (-0.42, 0, 0.72), collider="none").tube([(-0.3, 0, 0.72), (-0.42, 0, 0.72)], 0.05, "iron", 7)
    s.tube([(0.32, 0, 0.72), (0.46, 0, 0.62), (0.48, -0.15, 0.5)], [0.05, 0.045, 0.03], "iron", 7).ball(0.06, (0.48, -0.17, 0.48), "steel", 8, 5)
    return s.collide((0.8, 0.8, 1.3))


def turret():
    """Part Head turns about z, its part Barrel tilts; marker Muzzle at the end of it."""
    s = Shape().cylinder(0.5, 0.12, colour="iron", sides=14, bevel=0.03).lathe([(0.4, 0.1), (0.22, 0.3), (0.2, 0.75)], colour="slate", sides=12)
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        s.tube([(math.cos(a) * 0.45, math.sin(a) * 0.45, 0.1), (math.cos(a) * 0.2, math.sin(a) * 0.2, 0.55)], 0.04, "iron", 6)
    head = Shape().ball(0.3, (0, 0, 0.16), "white", 15, 9, squash=0.85).lathe([(0.3, 0.12), (0.31, 0.16), (0.3, 0.2)], colour="denim", sides=15).ball(0.055, (0.13, -0.24, 0.28), "screen", 9, 6, material="Glow").box((0.2, 0.2, 0.22), (0, 0.26, 0.05), "sky", bevel=0.04, material="Glow")
    barrel = Shape().cylinder(0.075, 0.5, (0, -0.15, 0), "steel", 11, rot=(90, 0, 0))
    for y in (-0.3, -0.42, -0.54):
        barrel.lathe([(0.08, 0), (0.105, 0.03), (0.08, 0.06)], (0, y, 0), "sky", 11, rot=(90, 0, 0))
    barrel.lathe([(0.075, 0), (0.12, 0.1), (0.09, 0.1), (0, 0.02)], (0, -0.62, 0), "denim", 11, rot=(90, 0, 0)).marker("Muzzle", (0, -0.75, 0))
    return s.part("Head", head.part("Barrel", barrel, (0, 0, 0.15), collider="none"), (0, 0, 0.75), collider="none").collide((0.9, 0.9, 0.75))


def crab():
    """A rather large crab. Parts: ClawLeft, ClawRight, Leg1..6."""
    s = Shape().ball(0.34, (0, 0, 0.3), "tomato", 15, 9, squash=0.55, low="butter")
    for i in range(5):
        s.ball(0.035, (0.2 * math.cos(i * 1.3), 0.05 + 0.16 * math.sin(i * 1.3), 0.46), "coral", 6, 4)
    for x, side in ((1, "Left"), (-1, "Right")):
        s.tube([(x * 0.09, -0.24, 0.4), (x * 0.1, -0.27, 0.55)], 0.018, "tomato", 6).ball(0.055, (x * 0.1, -0.28, 0.59), "white", 9, 6).ball(0.026, (x * 0.095, -0.325, 0.595), "ink", 7, 5)
        claw = Shape().tube([(0, 0, 0), (x * 0.16, -0.08, 0.04), (x * 0.16, -0.22, 0.08)], [0.045, 0.05, 0.05], "tomato", 7).ball(0.11, (x * 0.15, -0.3, 0.09), "tomato", 10, 6, squash=0.75)
        for k, turn in ((1, 0.6), (-1, 1.0)):
            claw.tube([(x * 0.15 + k * 0.06, -0.35, 0.09), (x * 0.15 + k * 0.1, -0.44, 0.09), (x * 0.15 + k * 0.015, -0.52, 0.09)], [0.05 * turn, 0.04 * turn, 0.008], "tomato", 6)
        s.part("Claw" + side, claw, (x * 0.26, -0.16, 0.28), collider="none")
        for i in range(3):
            leg = Shape().tube([(0, 0, 0), (x * 0.2, 0, 0.09), (x * 0.32, 0, -0.24)], [0.035, 0.028, 0.008], "brick", 6)
            s.part(f"Leg{i + 1 + (3 if x < 0 else 0)}", leg, (x * 0.27, -0.02 + i * 0.12, 0.25), (0, 0, x * (i - 1) * 18), collider="none")
    return s.tube([(-0.07, -0.325, 0.28), (0, -0.34, 0.265), (0.07, -0.325, 0.28)], 0.008, "wine", 4)


def camera_sight():
    """What a security camera sees of the ground, one metre to each side, and its eye's light; the game colours both."""
    s = Shape().part("Eye", Shape().ball(0.035, (0, 0, 0), "white", 9, 6, material="Glow"), collider="none")
    ring = Shape()
    corners = [(math.cos(i * math.tau / 32), math.sin(i * math.tau / 32)) for i in range(32)]
    for i, (x, y) in enumerate(corners):
        u, v = corners[(i + 1) % 32]
        ring.polygon([(x * 0.93, y * 0.93, 0), (x, y, 0), (u, v, 0), (u * 0.93, v * 0.93, 0)], "white", "Glow")
    return s.part("Sight", ring, collider="none")


def security_camera():
    """Hangs on a wall at its origin. Part Head turns; marker Lens."""
    s = Shape().cylinder(0.08, 0.04, (0, 0, 0), "white", 10, rot=(90, 0, 0)).tube([(0, -0.02, 0), (0, -0.16, 0), (0, -0.2, -0.07)], 0.025, "steel", 6)
    head = Shape().box((0.15, 0.34, 0.14), (0, -0.08, -0.15), "white", bevel=0.025).box((0.19, 0.3, 0.02), (0, -0.12, -0.01), mix("white", "teal", 0.6), bevel=0.006).cylinder(0.055, 0.06, (0, -0.24, -0.08), "ink", 11, rot=(90, 0, 0)).cylinder(0.035, 0.065, (0, -0.24, -0.08), "screen", 9, rot=(90, 0, 0), material="Glow").ball(0.014, (0.045, -0.25, -0.035), "alarm", 6, 4, material="Glow")
    return s.part("Head", head.marker("Lens", (0, -0.32, -0.08)), (0, -0.2, -0.07), collider="none")
