"""Whatever watches, shoots and hunts by itself. All of them have faces, so that one sees what they are up to.

They stand on z = 0 (flying ones hang about their middle) and look to -y. White lights get their colour from the game: Eye, Eyes
and Light. What they see begins at the marker Projector.
"""
import math

import numpy as np

from .palette import mix
from .props_machines import _rotor
from .shape import Shape


def _lid(radius, half, colour):
    """A cap of a ball about its z axis: an eyelid that turns about x."""
    a = np.linspace(0, math.radians(half), 7)
    outside = [(radius * math.sin(t), radius * math.cos(t)) for t in a[::-1]]
    rim = (outside[0][0] * 0.94, outside[0][1] * 0.94)
    return Shape().lathe([rim] + outside, colour=colour, sides=18, smooth=True)


def _eyeball(radius, iris, c="white"):
    return Shape().ball(radius, (0, 0, 0), c, 14, 10, material="Glow").ball(iris, (0, -radius + iris * 0.35, 0), "ink", 10, 7, squash=1).ball(iris * 0.3, (iris * 0.4, -radius - iris * 0.5, iris * 0.45), "white", 6, 4, material="Glow")


def probe():
    """A flying eye that has been up all night. Parts: Eye, LidTop, LidLow, RotorLeft, RotorRight, Light on its aerial."""
    s = Shape().ball(0.25, (0, 0, 0), "white", 18, 12)
    s.lathe([(0.16, 0), (0.2, 0.045), (0.17, 0.075), (0.12, 0.05)], (0, -0.165, 0), "teal", 18, rot=(90, 0, 0))
    s.part("Eye", _eyeball(0.15, 0.075), (0, -0.15, 0), collider="none")
    s.part("LidTop", _lid(0.163, 62, "sea"), (0, -0.15, 0), (8, 0, 0), collider="none")
    s.part("LidLow", _lid(0.16, 50, "teal"), (0, -0.15, 0), (195, 0, 0), collider="none")
    for x, side in ((1, "Left"), (-1, "Right")):
        s.tube([(x * 0.2, 0, 0.09), (x * 0.32, 0, 0.17), (x * 0.42, 0, 0.17)], [0.045, 0.035, 0.025], "teal", 8)
        a = np.linspace(0, math.tau, 19)
        s.tube([(x * 0.58 + 0.17 * math.cos(t), 0.17 * math.sin(t), 0.17) for t in a], 0.028, "white", 7).tube([(x * 0.42, 0, 0.16), (x * 0.58, 0, 0.13)], 0.015, "steel", 5)
        s.part("Rotor" + side, _rotor(0.145), (x * 0.58, 0, 0.15), collider="none")
    # a bow tie: it takes its work seriously
    for x in (1, -1):
        s.prism([(0, -0.012), (x * 0.1, -0.05), (x * 0.1, 0.05), (0, 0.012)][::x], 0.03, (0, -0.2, -0.22), "wine")
    s.ball(0.022, (0, -0.195, -0.22), "tomato", 8, 6)
    s.tube([(0, 0.05, 0.23), (0.02, 0.08, 0.42)], 0.01, "steel", 5).part("Light", Shape().ball(0.035, (0, 0, 0), "white", 8, 6, material="Glow"), (0.02, 0.08, 0.44), collider="none")
    return s.marker("Projector", (0, -0.3, 0))


def alien_probe():
    """A child among probes: one big eye on a neck too thin for it, a propeller on its cap, boots that it doesn't need. Parts: Eye, Rotor, Light."""
    skin, s = mix("plum", "rose", 0.45), Shape()
    s.ball(0.12, (0, 0, -0.06), skin, 16, 11, squash=1.15).ball(0.085, (0, -0.05, -0.075), mix(skin, "cream", 0.6), 12, 8, squash=1.1)
    s.tube([(0, 0, 0.04), (0, -0.02, 0.11), (0, -0.03, 0.16)], [0.04, 0.025, 0.03], skin, 8)
    s.ball(0.1, (0, -0.01, 0.23), skin, 16, 11).part("Eye", _eyeball(0.092, 0.052), (0, -0.035, 0.23), collider="none")
    # the cap, a size too large
    s.lathe([(0.108, 0.26), (0.112, 0.28), (0.085, 0.335), (0, 0.36)], colour="sun", sides=14, smooth=True)
    for i in range(3):
        a = i * math.tau / 3
        s.tube([(0.11 * math.cos(a), 0.11 * math.sin(a), 0.282), (0.07 * math.cos(a), 0.07 * math.sin(a), 0.345), (0, 0, 0.362)], 0.008, "tomato", 5)
    s.cylinder(0.008, 0.05, (0, 0, 0.35), "steel", 6).part("Rotor", _rotor(0.15), (0, 0, 0.405), collider="none")
    for x in (1, -1):
        s.tube([(x * 0.1, 0, -0.03), (x * 0.17, -0.03, -0.07), (x * 0.19, -0.09, -0.04)], [0.022, 0.018, 0.018], skin, 7).ball(0.032, (x * 0.19, -0.1, -0.035), "butter", 8, 6)
        s.tube([(x * 0.05, 0, -0.15), (x * 0.06, 0.01, -0.24)], 0.018, skin, 7).ball(0.042, (x * 0.06, -0.015, -0.255), "tomato", 10, 7, squash=0.75)
    return s.part("Light", Shape().ball(0.022, (0, 0, 0), "white", 8, 6, material="Glow"), (0, -0.155, -0.07), collider="none")


def cargo_drone():
    """A porter with a claw and a worried look. Parts: Eyes, Brows, Rotor1..4, Light; marker Cargo where the load hangs."""
    s = Shape().box((0.56, 0.5, 0.26), (0, 0, -0.08), "amber", bevel=0.08).box((0.46, 0.05, 0.17), (0, -0.25, -0.03), "ink", bevel=0.02)
    s.box((0.57, 0.12, 0.05), (0, 0.02, 0.05), "ink", bevel=0.02)
    eyes = Shape()
    for x in (1, -1):
        eyes.add(_eyeball(0.062, 0.03), (x * 0.11, 0, 0))
    s.part("Eyes", eyes, (0, -0.25, 0.065), collider="none")
    brows = Shape().box((0.13, 0.03, 0.025), (0.11, 0, 0), "walnut", bevel=0.01, rot=(0, 16, 0)).box((0.13, 0.03, 0.025), (-0.11, 0, 0), "walnut", bevel=0.01, rot=(0, -16, 0))
    s.part("Brows", brows, (0, -0.29, 0.145), collider="none")
    s.tube([(-0.05, -0.285, -0.012), (0, -0.285, 0.005), (0.05, -0.285, -0.012)], 0.008, "white", 5)
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        x, y = math.cos(a), math.sin(a)
        s.tube([(x * 0.3, y * 0.3, 0.08), (x * 0.56, y * 0.56, 0.16)], 0.03, "iron", 7).cylinder(0.05, 0.08, (x * 0.56, y * 0.56, 0.12), "ink", 9).part(f"Rotor{i + 1}", _rotor(0.2), (x * 0.56, y * 0.56, 0.21), collider="none")
    for x in (-1, 1):
        s.tube([(x * 0.12, 0, -0.06), (x * 0.3, 0, -0.24), (x * 0.17, 0, -0.5)], [0.03, 0.028, 0.014], "steel", 7)
    s.part("Light", Shape().ball(0.04, (0, 0, 0), "white", 8, 6, material="Glow"), (0, 0.05, 0.2), collider="none")
    return s.marker("Projector", (0, -0.28, 0.04)).marker("Cargo", (0, 0, -0.36))


def ground_drone():
    """A night watchman on three balls, with a cap and a moustache that was a brush. Parts: Head with Eye and Light; Gun with marker Muzzle; Wheel1..3."""
    s = Shape().lathe([(0.28, 0.28), (0.42, 0.4), (0.4, 0.62), (0.33, 0.82), (0.2, 0.98)], colour="white", sides=18, smooth=True).lathe([(0.425, 0.42), (0.43, 0.45), (0.42, 0.5)], colour="walnut", sides=18)
    s.box((0.1, 0.03, 0.08), (0, -0.42, 0.42), "gold", bevel=0.015)
    for z in (0.6, 0.72, 0.84):
        s.ball(0.022, (0, -0.405 + (z - 0.6) * 0.33, z), "gold", 7, 5)
    for i in range(3):
        a = i * math.tau / 3 - math.pi / 2
        x, y = math.cos(a), math.sin(a)
        s.tube([(x * 0.25, y * 0.25, 0.4), (x * 0.42, y * 0.42, 0.26)], 0.06, "iron", 8)
        s.part(f"Wheel{i + 1}", Shape().ball(0.14, (0, 0, 0), "ink", 12, 8).ball(0.05, (0, 0, 0.1), "steel", 7, 5), (x * 0.44, y * 0.44, 0.14), collider="none")
    head = Shape().lathe([(0.18, 0), (0.24, 0.05), (0.25, 0.14), (0.23, 0.24), (0.14, 0.32), (0, 0.35)], colour="white", sides=16, smooth=True).box((0.36, 0.1, 0.1), (0, -0.19, 0.13), "ink", bevel=0.04)
    head.part("Eye", Shape().box((0.17, 0.03, 0.055), (0, 0, -0.03), "white", bevel=0.012, material="Glow"), (0, -0.245, 0.165), collider="none")
    for x in (1, -1):
        head.tube([(0, -0.26, 0.105), (x * 0.08, -0.27, 0.1), (x * 0.15, -0.24, 0.07), (x * 0.19, -0.22, 0.095)], [0.028, 0.032, 0.024, 0.006], "walnut", 7)
    # the cap
    head.lathe([(0.235, 0.25), (0.24, 0.3), (0.27, 0.37), (0.22, 0.42), (0, 0.43)], colour="denim", sides=16).lathe([(0.245, 0.25), (0.25, 0.28), (0.245, 0.31)], colour="ink", sides=16)
    head.add(Shape().cylinder(0.2, 0.02, (0, 0, 0), "ink", 16), (0, -0.13, 0.27), (10, 0, 0), (1, 0.9, 1))
    head.part("Light", Shape().ball(0.05, (0, 0, 0), "white", 9, 6, material="Glow"), (0, -0.245, 0.36), collider="none")
    head.marker("Projector", (0, -0.27, 0.18))
    s.part("Head", head, (0, 0, 0.98), collider="none")
    gun = Shape().ball(0.1, (0, 0, 0), "iron", 10, 7).lathe([(0, 0), (0.065, 0), (0.06, 0.25), (0.085, 0.3), (0.085, 0.36), (0.05, 0.36), (0, 0.3)], (0, -0.05, 0), "steel", 12, rot=(90, 0, 0), colours=["steel", "steel", "steel", "sky", "sky", "sky", "ink"])
    s.part("Gun", gun.marker("Muzzle", (0, -0.45, 0)), (-0.42, 0, 0.72), collider="none").tube([(-0.3, 0, 0.72), (-0.42, 0, 0.72)], 0.05, "iron", 8)
    return s.tube([(0.32, 0, 0.72), (0.48, 0.02, 0.6), (0.42, -0.1, 0.5)], [0.05, 0.045, 0.03], "iron", 8).ball(0.06, (0.41, -0.13, 0.5), "white", 9, 6)


def turret():
    """It makes ice all day, hence the hat and the scarf. Part Head turns about z; in it Barrel, its nose, tilts; Lids, Eyes; marker Muzzle."""
    s = Shape().cylinder(0.5, 0.1, colour="iron", sides=18, bevel=0.03).lathe([(0.42, 0.1), (0.25, 0.26), (0.21, 0.72)], colour="denim", sides=16)
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        s.tube([(math.cos(a) * 0.45, math.sin(a) * 0.45, 0.08), (math.cos(a) * 0.2, math.sin(a) * 0.2, 0.55)], 0.035, "steel", 7)
    for x, y, r in ((0.3, -0.28, 20), (-0.34, -0.2, 50), (0.1, 0.4, 10)):
        s.box((0.13, 0.13, 0.12), (x, y, 0.09), mix("sky", "white", 0.5), bevel=0.02, rot=r)
    head = Shape().ball(0.33, (0, 0, 0.2), "white", 18, 12, squash=0.9)
    # the scarf, and its loose end
    head.lathe([(0.24, -0.08), (0.33, -0.04), (0.34, 0.02), (0.26, 0.05)], colour="tomato", sides=16, smooth=True)
    tail = Shape().box((0.11, 0.05, 0.34), (0, 0, 0), "tomato", bevel=0.02)
    for i in range(3):
        tail.box((0.116, 0.056, 0.035), (0, 0, 0.03 + i * 0.09), "butter", bevel=0.01)
    head.add(tail, (0.15, -0.29, -0.33), (6, 8, 0))
    # the bobble hat
    head.lathe([(0.3, 0.31), (0.325, 0.34), (0.315, 0.4), (0.27, 0.42)], colour="butter", sides=18, smooth=True).lathe([(0.285, 0.4), (0.24, 0.53), (0.12, 0.62), (0, 0.64)], colour="tomato", sides=18, smooth=True).ball(0.085, (0, 0, 0.68), "butter", 10, 7, lumps=0.12)
    eyes, lids = Shape(), Shape()
    for x in (1, -1):
        eyes.add(_eyeball(0.072, 0.034), (x * 0.115, 0, 0))
        lids.add(_lid(0.08, 78, mix("white", "sky", 0.5)), (x * 0.115, 0, 0), (0, x * 12, 0))
    head.part("Eyes", eyes, (0, -0.265, 0.27), collider="none").part("Lids", lids, (0, -0.265, 0.27), (-25, 0, 0), collider="none")
    barrel = Shape().cylinder(0.075, 0.42, (0, -0.1, 0), "steel", 13, rot=(90, 0, 0))
    for y in (-0.24, -0.34, -0.44):
        barrel.lathe([(0.078, 0), (0.105, 0.025), (0.078, 0.05)], (0, y, 0), "sky", 13, rot=(90, 0, 0))
    barrel.lathe([(0.075, 0), (0.125, 0.1), (0.095, 0.1), (0, 0.02)], (0, -0.5, 0), "denim", 13, rot=(90, 0, 0)).part("Light", Shape().ball(0.06, (0, 0, 0), "white", 9, 6, material="Glow"), (0, -0.55, 0), collider="none").marker("Muzzle", (0, -0.66, 0))
    return s.part("Head", head.part("Barrel", barrel, (0, -0.18, 0.13), collider="none"), (0, 0, 0.74), collider="none").collide((0.9, 0.9, 0.74))


def _panel(w, h, c):
    """Hangs on a wall at its origin."""
    s = Shape().box((w, 0.12, h), (0, -0.06, -h / 2), c, bevel=0.03)
    for x in (1, -1):
        for z in (1, -1):
            s.ball(0.012, (x * (w / 2 - 0.04), -0.12, z * (h / 2 - 0.04)), "steel", 6, 4)
    return s


def turret_switch():
    """Puts a turret to sleep. Its screen shows how it is: part Awake or Asleep. Part Button goes up and down on its desk, part Light."""
    s = Shape().box((0.62, 0.42, 0.8), (0, 0, 0), "denim", bevel=0.04).add(Shape().box((0.66, 0.46, 0.06), (0, 0, 0), "iron", bevel=0.02), (0, -0.02, 0.78), (14, 0, 0))
    s.box((0.6, 0.1, 0.46), (0, 0.2, 0.86), "white", bevel=0.04).box((0.5, 0.02, 0.34), (0, 0.15, 0.92), "ink", bevel=0.01)
    awake, asleep = Shape(), Shape()
    for x in (1, -1):
        awake.ball(0.045, (x * 0.1, 0, 0.05), "screen", 10, 7, material="Glow", squash=1.3).ball(0.018, (x * 0.1, -0.042, 0.05), "ink", 7, 5)
        asleep.tube([(x * 0.1 - 0.05, 0, 0.05), (x * 0.1, 0, 0.025), (x * 0.1 + 0.05, 0, 0.05)], 0.012, "sun", 6, material="Glow")
    awake.tube([(-0.07, 0, -0.07), (0, 0, -0.085), (0.07, 0, -0.07)], 0.011, "screen", 6, material="Glow")
    asleep.ball(0.025, (0, 0, -0.07), "sun", 9, 6, material="Glow")
    for i, w in enumerate((0.03, 0.042, 0.055)):
        x, z = 0.12 + i * 0.04, 0.05 + i * 0.04
        for side in (0, w):
            asleep.box((w, 0.01, 0.009), (x, 0, z + side), "sun", bevel=0, material="Glow")
        asleep.box((w * 1.3, 0.01, 0.009), (x, 0, z + w / 2), "sun", bevel=0, rot=(0, -45, 0), material="Glow")
    s.part("Awake", awake, (0, 0.135, 1.09), collider="none").part("Asleep", asleep, (0, 0.135, 1.09), collider="none")
    s.lathe([(0.12, 0), (0.13, 0.03), (0.1, 0.05)], (0.06, -0.04, 0.82), "sun", 14, rot=(14, 0, 0))
    s.part("Button", Shape().cylinder(0.085, 0.11, colour="tomato", sides=14, bevel=0.025), (0.06, -0.045, 0.83), (14, 0, 0), collider="none")
    s.part("Light", Shape().ball(0.04, (0, 0, 0), "white", 9, 6, material="Glow"), (-0.2, -0.06, 0.86), collider="none")
    return s.collide((0.64, 0.46, 1.3))


def field_post():
    """One side of an electric field: a stack of insulators that has its hair on end. Part Light."""
    s = Shape().cylinder(0.16, 0.12, colour="iron", sides=14, bevel=0.03).cylinder(0.05, 2.1, (0, 0, 0.1), "copper", 10)
    for i in range(7):
        s.lathe([(0.06, 0), (0.12, 0.03), (0.12, 0.06), (0.06, 0.1)], (0, 0, 0.22 + i * 0.27), "white" if i % 2 else "brick", 14)
    s.ball(0.11, (0, 0, 2.25), "copper", 14, 9)
    for i in range(7):
        a = i * math.tau / 7
        s.tube([(0, 0, 2.33), (0.06 * math.cos(a), 0.06 * math.sin(a), 2.42), (0.1 * math.cos(a), 0.1 * math.sin(a), 2.46 + 0.03 * (i % 2))], [0.01, 0.008, 0.003], "copper", 5)
    return s.part("Light", Shape().ball(0.045, (0, 0, 0), "white", 9, 6, material="Glow"), (0, -0.14, 0.1), collider="none").collide((0.3, 0.3, 2.4))


def field_box():
    """The fuse box of an electric field, a face of two sockets. Parts: Cable to be cut, Cut for what is left of it, Light."""
    s = _panel(0.62, 0.78, "sun")
    for i in range(5):
        s.box((0.07, 0.012, 0.03), (-0.24 + i * 0.12, -0.125, -0.35), "ink", bevel=0, rot=(0, 35, 0))
    for x in (1, -1):
        s.lathe([(0.085, 0), (0.085, 0.025), (0.065, 0.025), (0.06, 0.005), (0, 0.005)], (x * 0.14, -0.115, 0.16), "white", 14, rot=(90, 0, 0))
        s.ball(0.014, (x * 0.14 - 0.025, -0.125, 0.16), "ink", 6, 4).ball(0.014, (x * 0.14 + 0.025, -0.125, 0.16), "ink", 6, 4)
        s.cylinder(0.04, 0.05, (x * 0.2, -0.11, -0.1), "ink", 10, rot=(90, 0, 0))
    a = np.linspace(0, math.pi, 9)
    loop = [(0.2 * math.cos(t), -0.16 - 0.05 * math.sin(t), -0.1 - 0.12 * math.sin(t)) for t in a]
    s.part("Cable", Shape().tube(loop, 0.03, "tomato", 8), collider="none")
    cut = Shape().tube(loop[:4], 0.03, "tomato", 8).tube(loop[5:], 0.03, "tomato", 8)
    for x in (1, -1):
        cut.tube([(x * 0.06, -0.2, -0.21), (x * 0.03, -0.21, -0.25)], [0.012, 0.004], "copper", 5)
    s.part("Cut", cut, collider="none")
    return s.part("Light", Shape().ball(0.035, (0, 0, 0), "white", 9, 6, material="Glow"), (0, -0.13, 0.3), collider="none").collide((0.66, 0.26, 0.82), (0, -0.1, 0))


def field_button():
    """Lets a field rest for a moment. Parts: Button, Light."""
    s = _panel(0.3, 0.42, "sun").lathe([(0.1, 0), (0.1, 0.02), (0.08, 0.03)], (0, -0.11, -0.04), "ink", 14, rot=(90, 0, 0))
    s.part("Button", Shape().cylinder(0.07, 0.07, colour="tomato", sides=14, bevel=0.02, rot=(90, 0, 0)), (0, -0.11, -0.04), collider="none")
    return s.part("Light", Shape().ball(0.03, (0, 0, 0), "white", 9, 6, material="Glow"), (0, -0.125, 0.13), collider="none").collide((0.34, 0.24, 0.46), (0, -0.1, 0))


def door_works(w=1.05, h=2.17):
    """
    What keeps a steel door shut: wheels and the bolts that they pull in, on both of its faces. Made for a leaf with its hinge at
    the origin. Parts: MainWheel, UpperWheel, DownWheel, and rods named by the edge that they reach.
    """
    s, t, m = Shape(), 0.045, w / 2

    def wheel(name, z, r, c, spokes):
        part = Shape()
        for y in (-1, 1):
            ring = [(r * math.cos(a), y * (t + 0.07), r * math.sin(a)) for a in np.linspace(0, math.tau, 19)[:-1]]
            part.tube(ring, 0.022, c, 7, closed=True)
            for i in range(spokes):
                a = math.tau * i / spokes
                part.tube([(0, y * (t + 0.06), 0), (r * 1.16 * math.cos(a), y * (t + 0.075), r * 1.16 * math.sin(a))], [0.02, 0.014], c, 6)
                part.ball(0.026, (r * 1.18 * math.cos(a), y * (t + 0.075), r * 1.18 * math.sin(a)), "brass", 7, 5)
            part.ball(0.05, (0, y * (t + 0.07), 0), "brass", 9, 6)
        s.part(name, part, (m, 0, z), collider="none", reach=13, shadow=0)

    def rod(name, start, end):
        part = Shape()
        for y in (-1, 1):
            part.tube([(start[0], y * (t + 0.015), start[1]), (end[0], y * (t + 0.015), end[1])], 0.026, "copper", 8)
        s.part(name, part, collider="none", reach=13, shadow=0)

    wheel("MainWheel", 1.06, 0.2, "tomato", 5)
    wheel("UpperWheel", 1.62, 0.11, "sun", 4)
    wheel("DownWheel", 0.5, 0.11, "sun", 4)
    rod("MainStick", (m, 1.72), (m, h - 0.02))
    rod("DownStick_1", (m - 0.08, 0.4), (m - 0.08, 0.02))
    rod("DownStick_2", (m + 0.08, 0.4), (m + 0.08, 0.02))
    rod("LeftStick_1", (m - 0.1, 1.62), (0.02, 1.62))
    rod("LeftStick_2", (m - 0.1, 0.5), (0.02, 0.5))
    rod("RightStick", (m + 0.16, 0.92), (w - 0.02, 0.92))
    return s


def fog():
    """Something that lives in the dark and doesn't like company. Parts: Puff1..6, Eyes, Mouth."""
    s = Shape()
    for i, (x, y, z, r) in enumerate([(0, 0, 0, 0.62), (0.5, 0.1, -0.12, 0.42), (-0.48, 0.05, -0.08, 0.44), (0.22, 0.2, 0.42, 0.4), (-0.22, 0.16, 0.38, 0.36), (0.05, 0.4, -0.2, 0.46)]):
        s.part(f"Puff{i + 1}", Shape().ball(r, (0, 0, 0), mix("mint", "slate", 0.55), 14, 9, lumps=0.05, seed=i, low=mix("pine", "slate", 0.6)), (x, y, z), collider="none")
    eyes = Shape()
    for x in (1, -1):
        eyes.ball(0.1, (x * 0.2, 0, 0), "white", 11, 7, squash=1.35, material="Glow").ball(0.045, (x * 0.19, -0.085, -0.01), "ink", 8, 6)
    s.part("Eyes", eyes, (0, -0.6, 0.14), collider="none")
    return s.part("Mouth", Shape().ball(0.11, (0, 0, 0), "ink", 12, 8, squash=0.7), (0, -0.58, -0.16), collider="none")
