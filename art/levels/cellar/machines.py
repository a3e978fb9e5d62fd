"""Doors, locks and machines: what the story is played with. Their bodies belong to the ground, what moves is a part."""
from kit import Shape, props_cellar as m
from kit.dresser import Dresser
from kit.surface import panel
from town import fittings

from . import plan
from .house import ROOMS
from .plan import BASIN, DEEP, LOW, PIPE_Y, SHAFT, WATER


def room(level, name):
    rect, z, _ = ROOMS[name]
    return Dresser(level, rect, z)


def doors(level):
    for name, (x, y), z, w, h, c, along_y in (("BlueDoor", (-2, 8), 0, 1.8, 2.4, "denim", 0), ("LabDoor", (7, 18), 0, 1.8, 2.4, "teal", 0), ("GreenDoor", (16, 0), 0, 1.8, 2.4, "leaf", 0),
                                              ("RedDoor", plan.RED.at, LOW, 2.2, 2.6, "wine", 0)):
        level.add(m.iris_door(name, w - 0.08, h - 0.02, c), (x, y, z), 90 * along_y)
    level.add(m.jaw_door("PassageDoor", 1.72, 2.38), (14, 16, 0), 90)
    level.add(m.secret_shelf("SecretDoor"), (-7, -7.66, 0), 180)


def locks(level):
    half = 0.125
    for name, c, x, y, z, turn in (("BlueLock", "denim", -3.3, 8 - half, 0, 0), ("GreenLock", "leaf", 17.35, half, 0, 180), ("RedLock", "tomato", plan.RED.at[0] + 1.6, -half, LOW, 0)):
        level.add(m.card_reader(name, c), (x, y, z + 1.3), turn)
    level.add(fittings.code_lock("LabLock"), (8.4, 18 - half, 1.45))
    level.add(fittings.latch("BackLatch"), (-5.54, -0.07, 1.3))
    level.add(fittings.latch("LabBackLatch"), (-1.54, 18.07, 1.3), 180)


def machines(level):
    room(level, "Machines").wall("n", 3.0, m.lever_bank("LeverBank"), 1.5)
    room(level, "Lab").wall("w", 23, m.key_console("KeyConsole"))
    room(level, "Sewers").wall("w", -9.6, m.valve_panel("DrainPanel"), 1.2)
    x = BASIN[2]
    level.add(m.valve_panel("PipePanel", "teal"), (x - 0.01, PIPE_Y - 2.1, DEEP + 1.15), -90)
    level.add(m.pipe_gate("PipeGate"), (x + 0.14, PIPE_Y, DEEP), 90)


def water(level):
    """The basin's surface; it sinks by two metres."""
    x0, y0, x1, y1 = BASIN
    s = Shape()
    w, d = x1 - x0, y1 - y0
    panel(s, (-w / 2, -d / 2, 0), (1, 0, 0), (0, 1, 0), w, d, "teal", material="Water")
    level.shape.part("BasinWater", s, ((x0 + x1) / 2, (y0 + y1) / 2, WATER), collider="none", shadow=0)
    level.add(m.stream("Stream"), (-2, -22.86, 2.4), 180)


def lift(level):
    x, y = (SHAFT[0] + SHAFT[2]) / 2, (SHAFT[1] + SHAFT[3]) / 2
    level.add(m.lift_cabin("LiftCabin", 2.3), (x, y, DEEP))
    level.add(m.lift_button("LiftButtonUp", -1), (SHAFT[0] - 0.25, SHAFT[3] + 0.15, DEEP), -90)
    level.add(m.lift_button("LiftButtonLow"), (SHAFT[0] - 0.25, SHAFT[3] + 0.15, LOW), -90)


def portal(level):
    level.add(m.portal("Portal"), (12.4, 7, LOW), -90)
    level.add(m.portal_panel("PortalPanel"), (5.6, 7, LOW), -90)
    for i, (side, along) in enumerate((("n", 4), ("s", 4.5), ("e", 12.5))):
        room(level, "Hall").wall(side, along, m.alarm_lamp(f"AlarmLamp{i + 1}"), 3.2)
    level.add(m.blueprint("Schema"), (14 - 0.13, 15.0 - 0.2, 1.6), -90)


def orrery(level):
    """The sky as the neighbour hung it: his own planet is the one with the apple tree."""
    level.add(fittings.solar_system("Orrery"), (4.6, 9.3, 1.2), 0, 1.9)
    level.add(Shape().cylinder(0.03, 3.2, colour="brass", sides=6).cylinder(0.2, 0.08, (0, 0, 3.12), "brass", 10), (4.6, 9.3, 1.5))


def sounds(level):
    """What is heard by itself, and from where."""
    for name, at in (("Boiler", (2.8, -6.6, 1.5)), ("Coil", (12.6, -4, 1.5)), ("Lab", (3.4, 22.7, 1.5)), ("Stream", (-2, -21.8, 0)), ("Lobby", (9.5, -1.5, LOW + 2.8)), ("Den", (-8, 14.2, 1.2)), ("Hall", (3.2, 11.4, LOW + 1))):
        level.marker(name + "Sound", at)


def build(level):
    for step in (doors, locks, machines, water, lift, portal, orrery, sounds):
        step(level)
    for part in level.shape.parts:           # they are looked at through the hall's windows
        part.extras.setdefault("reach", 60)
