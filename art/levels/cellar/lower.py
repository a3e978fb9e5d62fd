"""Sewers, the room behind the pipe, the waiting room and the portal's hall."""
import math

import numpy as np

from kit import Shape, mix
from kit.furniture_rooms import _duck as duck
from kit.surface import panel

from .plan import BASIN, DEEP, HALL_HIGH, LOW, PIPE_Y, WATER
from .upper import T, beams, ribs, room, runs


def sewers(level):
    """The beach. It rises, it falls, there is a shark."""
    r = room(level, "Sewers")
    ribs(r, 3.55, (-8.5, -3.5, 1.5, 6.5), "x", mix("slate", "moss", 0.4), "ok")
    x0, y0, x1, y1 = BASIN
    edge = Shape()
    for a, b in (((x0 + 1.7, y1), (x1, y1)), ((x1, y1), (x1, y0)), ((x1, y0), (x0, y0)), ((x0, y0), (x0, y1))):
        d = np.subtract(b, a)
        m = np.add(a, b) / 2
        edge.box((abs(d[0]) + 0.3 if d[0] else 0.3, abs(d[1]) + 0.3 if d[1] else 0.3, 0.06), (*m, 0), mix("stone", "moss", 0.2), bevel=0.02)
    level.add(edge)
    r.floor(6.7, -12.0, T.deck_chair("tomato"), -80).floor(6.7, -14.7, T.deck_chair("sun"), -100).floor(7.0, -13.35, T.parasol_table("tomato"), 0)
    r.floor(7.45, -10.9, T.pot_plant("palm", "sun")).floor(7.4, -16.2, T.pot_plant("palm", "coral", 2)).floor(6.2, -16.6, T.pool_ring("rose"), 20, 0.0)
    r.floor(6.7, -19.5, T.rowing_boat(), 5).floor(6.6, -21.9, T.crate_stack(3), 0)
    r.wall("s", -8.6, T.toxic_barrel("ok")).wall("s", -9.3, T.toxic_barrel("sun")).wall("s", -10.6, T.alien_eggs(2))
    r.wall("w", -14.0, T.cage_lamp("SewerLamp1", "#7dffb0", "ok", 8, 2.4), 2.3).wall("w", -20.0, T.cage_lamp("SewerLamp2", "#7dffb0", "ok", 8, 2.4), 2.3)
    r.wall("n", 0.4, T.cage_lamp("SewerLamp3", "#7dffb0", "ok", 9, 2.6), 2.4).wall("e", -15.4, T.cage_lamp("SewerLamp4", "#ffb45a", "lamp", 8, 4.2), 2.4).wall("e", -11.4, T.cage_lamp("SewerLamp6", "#ffb45a", "lamp", 7, 3.4), 2.4)
    r.wall("s", 1.5, T.cage_lamp("SewerLamp5", "#7dffb0", "ok", 9, 2.6), 2.4)
    # on the ground of it all
    for x, y, thing, turn in ((0.2, -16.2, T.bath_plug(), 0), (-3.5, -18.2, T.bathtub("white"), 30), (2.6, -12.6, T.chest(None), 200), (-5.4, -13.4, T.bicycle("tomato"), 75), (3.4, -19.2, T.crystals("sea", 2), 0)):
        level.add(thing, (x, y, DEEP), turn)
    level.marker("BasinLight", (-2, -15.7, DEEP + 0.9), lamp="point", color="#48ffc8", range=9, intensity=1.8, when="always")
    level.marker("DrainLight", (-10.9, -9.6, 2.3), lamp="point", color="#ffb45a", range=4.5, intensity=1.8, when="always")          # he has to see what he turns
    r.floor(BASIN[2] - 0.0, PIPE_Y - 2.1, T.cage_lamp("PipePanelLamp", "#ffb45a", "lamp", 6, 2.2), -90, DEEP + 2.1)
    surface = next(p for p in level.shape.parts if p.name == "BasinWater").shape
    surface.add(T.shark("SharkFin"), (1.6, 1.4, -0.03), 25)
    for i, (x, y) in enumerate(((-3.0, 2.2), (-3.5, 2.5), (-3.95, 2.9), (-4.35, 3.35))):
        surface.part(f"Duck{i + 1}", Shape().add(duck(), scale=3.4 if i == 0 else 2.0), (x, y, 0), 130, collider="none", shadow=0)
    for x, c in ((-11.4, "copper"), (7.5, "iron")):
        runs(r, [(x, -8.3, 3.1), (x, -22.7, 3.1)], 0.14, c)


def parlour(level):
    """Here he tried the gravity gun. Nobody has dared to turn it off since."""
    r = room(level, "Parlour")
    above = Shape().add(T.round_rug(1.2, "teal", "cream"), (0, 0, 0)).add(T.table(1.0, 0.7, "oak"), (0.1, 0.15, 0)).add(T.armchair("tomato"), (-1.0, 0.2, 0), 80).add(T.stool("oak"), (0.9, -0.4, 0))
    above.add(T.table_lamp("ParlourLamp", "pumpkin"), (0.35, 0.2, 0.76)).add(T.pot_plant("palm", "coral"), (1.2, 1.15, 0)).add(T.doormat(), (1.2, -0.2, 0), 90)
    for lamp in above.markers:               # it isn't to be seen through the wall
        lamp.extras = {**lamp.extras, "range": 3.0}
    r.floor(-13.75, -16.75, Shape().add(above, (0, 0, 0), (180, 0, 0)), 0, 3.55)
    r.floor(-14.9, -15.6, Shape().add(T.bulb("ParlourBulb", 0.7, 2.8, 3.0), (0, 0, 0), (180, 0, 0)))
    r.wall("w", -16.75, Shape().add(T.portrait(5, 0.8), (0, 0, 0), (0, 180, 0)), 1.75)
    r.floor(-14.4, -16.75, T.pedestal(0.55, 0.85, "white"))


def pipes(level):
    """He has had the lift repaired by himself."""
    r = room(level, "Pipes")
    for x, y, z, c in ((8.4, -20.7, 2.9, "copper"), (8.4, -20.3, 2.6, "tomato"), (8.4, -19.9, 3.05, "iron")):
        runs(r, [(x, y, z), (17.7, y, z), (17.7, -10.4, z)], 0.13, c)
    r.floor(10, -19.5, T.steel_crate("tomato", 0.95), 12).wall("s", 11.8, T.workbench(1.9)).wall("s", 11.8, T.tool_wall(1.4), 1.2).wall("s", 13.7, T.metal_shelf(1.3, 7)).wall("s", 15.6, T.generator(None))
    r.wall("e", -18.6, T.boiler("PipesBoiler", 2.4, "brick")).wall("e", -15.4, organ()).floor(15.8, -15.4, T.stool("tomato"))
    r.floor(15.0, -15.4, T.spot_lamp("OrganLamp", 38, "#ffdca0", 8, 16, 80), 90, 3.35)
    r.floor(9.9, -14.7, puddle(0.85, 1)).floor(9.4, -16.6, puddle(0.6, 2)).wall("w", -13.4, T.toxic_barrel("ok")).wall("w", -17.7, T.toxic_barrel("sun"))
    level.marker("PuddleLight", (9.9, -15.2, DEEP + 0.7), lamp="point", color="#8dff7a", range=5, intensity=1.6, when="always")
    r.wall("n", 10.6, T.cot(), turn=90).wall("n", 12.6, T.locker(None, "pumpkin"))
    r.floor(12.2, -13.2, T.bulb("PipesBulb", 0.45, 11, 8.5, "#ffc47a"), 0, 3.35).floor(12.9, -18.2, T.bulb("WorkBulb", 0.45, 9, 7, "#ffc47a"), 0, 3.35).wall("n", 14.0, T.cage_lamp("LiftLamp", "#ffd060", "lamp", 7, 3.2), 2.2)
    r.floor(9.3, -12.2, T.stepladder(1.7), 30).floor(13.7, -14.6, T.traffic_cone()).floor(13.6, -10.5, T.traffic_cone())
    s = Shape()                                                # stripes around the lift
    for i in range(16):
        s.box((0.16, 0.3, 0.006), (14.62 - i // 8 * 0.16, -13.05 + i % 8 * 0.3, 0), ("sun", "ink")[(i + i // 8) % 2], bevel=0)
    r.floor(0, 0, s)


def organ():
    """He plays on Sundays. Upstairs it comes out of the taps."""
    s, n = Shape().box((3.1, 0.62, 0.75), (0, -0.31, 0), "walnut", bevel=0.03).box((3.2, 0.7, 0.07), (0, -0.33, 0.75), "gold", bevel=0.02), 13
    for i in range(n):
        k = abs(i - n // 2) / (n // 2)
        x, r, h = (i - n // 2) * 0.235, 0.1 - 0.035 * (i % 2), 1.15 + 0.95 * k - 0.25 * (i % 2)
        c = ("copper", "brass", "copper", "tomato", "brass", "teal")[i % 6]
        s.lathe([(0.02, 0), (r, 0.2), (r, h), (r * 1.25, h + 0.02), (r * 1.25, h + 0.08), (r * 0.8, h + 0.08), (r * 0.8, h)], (x, -0.3 + 0.12 * (i % 2), 0.8), c, 12, material="Gloss")
        s.box((r * 1.1, 0.03, 0.09), (x, -0.3 + 0.12 * (i % 2) - r, 1.06), "ink", bevel=0.01)
    s.box((1.5, 0.42, 0.08), (0, -0.78, 0.68), "walnut", bevel=0.015)
    for z, y in ((0.76, -0.86), (0.83, -0.72)):                  # two rows of keys, a few of them taps
        s.box((1.34, 0.13, 0.03), (0, y, z), "white", bevel=0.006)
        for i in range(12):
            if i % 7 not in (2, 6):
                s.box((0.04, 0.08, 0.02), (-0.6 + i * 0.108, y + 0.025, z + 0.03), "ink", bevel=0)
    for x in (-0.95, 0.95):
        s.cylinder(0.02, 0.09, (x, -0.62, 0.5), "brass", 7, rot=(90, 0, 0)).lathe([(0.085, 0), (0.085, 0.025), (0, 0.03)], (x, -0.7, 0.5), "tomato", 8, rot=(90, 0, 0))
    s.box((0.44, 0.02, 0.3), (0, -0.62, 0.92), "cream", bevel=0.005, rot=(-14, 0, 0))
    return s.collide((3.1, 0.66, 2.6), (0, -0.33, 1.3)).collide((1.5, 0.45, 0.8), (0, -0.8, 0.4))


def puddle(size, seed):
    """Whatever drips here is better left alone."""
    rng, a = np.random.default_rng(seed), np.linspace(0, math.tau, 15)[:-1]
    k = size * (1 + rng.uniform(-0.14, 0.14, 14))
    s = Shape().polygon([(q * 1.12 * math.cos(t), q * 1.12 * math.sin(t), 0.006) for q, t in zip(k, a)], mix("ok", "pine", 0.6), light=0.5)
    return s.polygon([(q * math.cos(t), q * math.sin(t), 0.012) for q, t in zip(k, a)], mix("ok", "apple", 0.3), "Glow", light=0.3)


def lobby(level):
    """Departures. Please take a number."""
    r = room(level, "Lobby")
    for y in (-4.5, -6.9):
        r.floor(11.0, y, T.row_of_chairs(4, "pumpkin"), 180 if y > -6 else 0)
    r.floor(10.7, -6.95, T.dummy("moss"), 0).floor(12.6, -6.7, T.suitcases(1), 20)
    r.floor(12.0, -1.4, T.ticket_machine(), 0).floor(9.5, -1.5, T.counter_display("3"), 0, 3.35)
    r.wall("w", -3.2, T.vending_machine("teal")).wall("w", -4.6, T.pot_plant("monstera", "coral")).wall("w", -6.2, T.picture(1.2, 0.8, 2), 2.3).wall("w", -9.5, T.picture(1.2, 0.8, 3), 2.3)
    r.wall("e", -3.0, T.alien_plant(0, 1)).wall("e", -5.2, T.picture(1.2, 0.8, 0), 2.3).wall("e", -7.2, T.washbasin("white")).wall("e", -7.2, T.mirror(0.8), 1.2)
    r.wall("n", 13.4, T.filing_cabinet()).wall("n", 14.7, T.umbrella_stand()).wall("n", 16.4, T.alien_plant(1, 3)).wall("n", 13.9, T.wall_clock("tomato"), 2.3).wall("n", 14.7, T.wall_clock("sea"), 2.3).wall("n", 15.5, T.wall_clock("sun"), 2.3)
    r.wall("s", 10.4, T.fish_tank()).wall("s", 12.2, T.suitcases(3))
    r.floor(11.2, -5.7, T.coffee_table(), 0).floor(11, -5.7, T.round_rug(1.5, "teal", "white"))
    for i, (x, y) in enumerate(((11, -3.2), (11, -9.6), (15.9, -6.0))):
        r.floor(x, y, T.dome_lamp(f"LobbyLamp{i + 1}"), 0, 3.35)


def hall(level):
    """What all of this was dug for."""
    r = room(level, "Hall")
    top = HALL_HIGH - 0.25
    steel = mix("slate", "ink", 0.35)
    for x, y, turn in ((0.12, 1.2, 90), (0.12, 13.0, 90), (13.88, 2.0, -90), (13.88, 12.0, -90), (4.75, 13.88, 0), (9.25, 13.88, 0), (3.4, 0.12, 180), (6.7, 0.12, 180)):
        s = Shape().prism([(-0.35, 0), (0.35, 0), (0.22, top), (-0.22, top)], 0.55, (0, -0.55, 0), steel).prism([(-0.5, 0), (0.5, 0), (0.35, 1.9), (-0.35, 1.9)], 0.85, (0, -0.85, 0), steel)
        s.box((0.12, 0.02, 4.2), (0, -0.57, 2.6), "ok", bevel=0, material="Glow").collide((0.9, 0.85, 4), (0, -0.42, 2))
        level.add(s, (x, y, LOW), turn)
    floor = Shape()                                            # light runs to the ring in the floor
    for y in (5.6, 8.4):
        floor.box((8.2, 0.1, 0.012), (6.3, y, 0), "ok", bevel=0, material="Glow")
    floor.box((0.1, 2.9, 0.012), (2.2, 7, 0), "ok", bevel=0, material="Glow")
    r.floor(0, 0, floor)
    r.floor(9.6, 7, T.doormat(), -90).floor(9.5, 5.0, T.umbrella_stand()).floor(9.6, 9.3, T.suitcases(2), -70)
    r.floor(3.4, 11.2, T.ufo("plum"), 30).floor(4.9, 10.5, T.wheel_clamp(), 20)
    r.wall("s", 1.6, T.console(2.0, 1)).wall("w", 3.2, T.server_rack(3)).wall("w", 4.0, T.server_rack(4)).wall("w", 4.8, T.server_rack(8)).wall("w", 8.4, T.console(2.4, 5))
    r.floor(12.3, 2.3, T.energy_pillar("Pillar1", "teal")).floor(12.3, 11.8, T.energy_pillar("Pillar2", "teal")).floor(8.9, 12.2, T.robot_arm(), 160).floor(7.2, 12.4, T.crate_stack(1), 180)
    r.floor(5.0, 2.0, T.crate_stack(2), 10).floor(3.0, 1.4, T.gas_bottles(), 180)
    for i, (x, y, z, power, reach) in enumerate(((10.6, 7, 2.6, 7.0, 14), (9.4, 7, 8.6, 6.0, 15), (2.6, 3.2, 4.0, 2.4, 9), (3.6, 9.0, 4.2, 4.5, 9))):
        level.marker(f"HallLight{i + 1}", (x, y, LOW + z), lamp="point", color="#5dffa0" if i < 2 else "#58d8ff", range=reach, intensity=power, when="always", soft=0.5)
    for y, c in ((5.2, "ink"), (7.0, "plum"), (8.8, "ink")):      # veins that feed it
        level.add(Shape().tube([(13.3, 7 + (y - 7) * 0.5, LOW + 4.6), (13.2, y, LOW + 7.2), (12.2, y + 0.3, LOW + 9.4), (11.0, y, LOW + top)], 0.16, c, 9))
    runs(r, [(0.5, 0.5, 9.4), (13.5, 0.5, 9.4), (13.5, 13.5, 9.4)], 0.16, "copper")


def build(level):
    for furnish in (sewers, parlour, pipes, lobby, hall):
        furnish(level)
