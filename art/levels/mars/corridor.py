"""The corridor: forty-four metres, eleven windows, one cleaning robot."""
import math

import numpy as np

from kit import Shape, plants_mars as grown

from .dresser import Hall, T
from .lamps import lamp
from .plan import CORRIDOR, DOORS

S, E, N, W = range(4)


def arch(y0, y1, c="white", glow="screen", door=False):
    """A rib around the whole tube. Over a door in the south wall it ends on a bracket."""
    s, wide, r, top = Shape(), y1 - y0, 0.9, 2.75
    half = wide / 2 - 0.02
    vault = [(0, -half + r * (1 - math.cos(a)), top + r * math.sin(a)) for a in np.linspace(0, math.pi / 2, 5)]
    s.tube([(0, -half, top if door else 0), *vault[door:], *((0, -y, z) for _, y, z in vault[::-1]), (0, half, 0)], 0.15, c, 8)
    if door:
        s.box((0.4, 0.2, 0.14), (0, 0.08 - half, top - 0.06), "slate", bevel=0.04)
    for y in (1,) if door else (-1, 1):
        s.box((0.4, 0.2, 0.42), (0, y * (half - 0.08), 0), "slate", bevel=0.04, without="d").box((0.06, 0.03, 1.7), (0, y * (half - 0.155), 0.6), glow, bevel=0, material="Glow")
    return s


def cleaning_robot():
    """Has been trying to pass the cone since spring."""
    s = Shape().lathe([(0.3, 0.02), (0.33, 0.06), (0.3, 0.14), (0.16, 0.18), (0, 0.19)], colour="white", sides=20, colours=["ink", "sea", "white", "white", "white"]).ball(0.05, (0, -0.2, 0.17), "alarm", 8, 5, material="Glow")
    return Shape().part("CleaningRobot", s.cylinder(0.07, 0.03, (0, 0.05, 0.18), "sea", 12), collider="box")


def build(level):
    h = Hall(level, CORRIDOR, "Corridor")
    y = 11
    doors = [x for (x, south, _), _ in DOORS.values() if south == 8.5]
    for x in range(-20, 21, 4):
        h.put(x, y, arch(9, 13, "white" if x < 12 else "sun", "ok" if x < -10 else "screen" if x < 12 else "lamp", any(abs(x - d) < 1.6 for d in doors)))
    for k in (-1, 1):                                       # light along the floor, pipes along the top
        h.put(0, y + k * 1.72, Shape().box((43.6, 0.09, 0.03), (0, 0, 0), "slate", bevel=0, without="d").box((43.6, 0.035, 0.012), (0, 0, 0.03), "screen", bevel=0, without="d", material="Glow"))
        h.put(0, y + k * 1.25, T.pipes([(x, 0, 3.3) for x in (-21.9, -10, 2, 12, 21.9)], 0.07, ("copper", "sea")[k > 0]))
    # between the doors: cover for quick people, and reasons to linger
    h.wall(S, 10.0, T.vending_machine("tomato"))
    h.wall(S, 9.0, T.bin("sea"))
    h.wall(S, 6.4, T.bench(), gap=0.1)
    h.wall(S, 3.6, T.crate_stack(1), gap=0.05)
    h.wall(S, -3.4, T.shelf_of_jars(3))
    h.wall(S, -5.6, T.bench(), gap=0.1)
    h.wall(S, -8.6, T.steel_crate("pumpkin", 1.0), gap=0.1, turn=4)
    h.wall(S, -9.7, T.steel_crate("sea", 0.9), gap=0.1, turn=-6)
    h.wall(S, -9.2, T.steel_crate("white", 0.7), 0.8, gap=0.15, turn=12)
    h.wall(S, -12.8, T.fuse_cabinet())
    h.wall(S, -15.4, T.metal_shelf(1.6, 3))
    h.wall(S, -18.6, T.tool_wall(1.6), 1.5)
    h.wall(S, -18.6, T.toxic_barrel("sun"))
    h.wall(S, -19.3, T.toxic_barrel("tomato"))
    for x, n in ((4.9, 1), (-7.2, 4), (12.9, 6)):
        h.wall(S, x, T.portrait(n, 0.85, "gold"), 2.3)
    h.put(6.0, 12.25, T.steel_crate("teal", 1.0), 5)
    h.put(-8.2, 12.3, T.steel_crate("white", 0.95), -7)
    h.put(14.0, 12.3, T.gas_bottles(), 180)
    # a shelf where only the tall ones of the crew put things
    h.wall(N, 10, Shape().box((0.7, 0.34, 0.05), (0, -0.17, 0), "honey", bevel=0.01).box((0.05, 0.26, 0.05), (-0.25, -0.13, -0.06), "steel", bevel=0).box((0.05, 0.26, 0.05), (0.25, -0.13, -0.06), "steel", bevel=0), 2.68)
    h.put(-2.0, 12.4, T.garden_gnome(1), 180)
    h.put(2.1, 11.4, T.traffic_cone(), 20)
    h.put(1.6, 11.45, cleaning_robot(), 80)
    h.put(10.0, 12.45, T.binoculars(), 180)
    # the greenhouse comes to meet whoever comes
    green = [(-21.8, 12.75, 0.2), (-21.0, 12.8, 1.4), (-20, 12.7, 2.7), (-18, 12.4, 3.2), (-15.5, 12.2, 3.35), (-12.5, 12.2, 3.3), (-10.4, 12.25, 3.0)]
    h.put(0, 0, grown.climber(green, 1, 0.07))
    h.put(0, 0, grown.climber([(-21.8, 9.3, 0.1), (-21.2, 9.25, 1.8), (-19.5, 9.3, 3.0), (-17.5, 9.7, 3.3), (-14.5, 9.8, 3.3)], 2, 0.07))
    for x, yy, r, seed in ((-20.6, 12.2, 0.8, 1), (-19.6, 9.7, 0.6, 2), (-17.2, 12.4, 0.5, 3)):
        h.put(x, yy, grown.carpet(r, seed))
    h.put(-20.9, 9.9, grown.curly_fern(1.4, 2), 0)
    h.put(-18.0, 12.3, T.pot_plant("monstera", "coral", 2))
    for i, x in enumerate((-18, -10, -2, 6, 14, 20)):
        lamp(level, f"CorridorLamp{i + 1}", (x, y, 3.2), ("#b8ffb0", "#a8e4ff", "#a8e4ff", "#a8e4ff", "#ffcf90", "#ffb070")[i], 3.4, 8)
