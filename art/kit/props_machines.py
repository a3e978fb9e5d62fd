"""Machines and animals that move. They stand on z = 0 (flying ones hang about their middle) and look to -y.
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


def pumpkin_drone():
    """The same idea, cheaper: a pumpkin with two rotors. Its Eyes, a whole grin, tell what it thinks."""
    p = Shape().ball(0.3, (0, 0, 0), "pumpkin", 16, 8, squash=0.85)
    p.bend(lambda v: np.column_stack([v[:, :2] * (1 + 0.06 * np.cos(8 * np.arctan2(v[:, 1], v[:, 0])))[:, None], v[:, 2]]))
    grin = Shape()
    for x in (-1, 1):
        grin.prism([(-0.05, 0), (0.05, 0), (x * -0.02, 0.08)], 0.06, (x * 0.1, -0.305, 0.03), "white", material="Glow")
    grin.prism([(-0.13, 0.02), (-0.07, -0.045), (0.07, -0.045), (0.13, 0.02), (0.05, -0.01), (-0.05, -0.01)], 0.06, (0, -0.315, -0.06), "white", material="Glow")
    p.part("Eyes", grin, collider="none")
    p.tube([(0, 0, 0.22), (0.03, 0, 0.36)], [0.04, 0.03], "moss", 6)
    for x, side in ((1, "Left"), (-1, "Right")):
        p.tube([(x * 0.26, 0, 0.05), (x * 0.45, 0, 0.12)], 0.02, "ink", 5).part("Rotor" + side, _rotor(0.17, "ink"), (x * 0.46, 0, 0.14), collider="none")
    return p.marker("Projector", (0, -0.32, 0))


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
