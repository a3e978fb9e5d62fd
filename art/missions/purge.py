# builds: assets/models/missions/Mission_3_2.glb
"""Mission 3_2: a soup, a chain to pull, and a vending machine that has everything but water."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, furniture_workshop, props_lab  # noqa: E402
from kit.level import Level  # noqa: E402
from levels.town.plan import middle  # noqa: E402

FLOOR = 0.3
MACHINE, SOUP, BOWL = (-16.4, 5.95), (-4.35, 29.85, 1.08), (3.5, 32.4)


def soup():
    s = Shape().lathe([(0, 0), (0.17, 0), (0.2, 0.03), (0.2, 0.2), (0.215, 0.21), (0.195, 0.21), (0.185, 0.17)], colour="tomato", sides=18, smooth=False, material="Gloss")
    s.cylinder(0.186, 0.01, (0, 0, 0.155), "pumpkin", 18)
    for x, y, c in ((0.06, 0.05, "leaf"), (-0.08, 0.02, "sun"), (0.01, -0.09, "leaf"), (-0.03, 0.1, "tomato"), (0.11, -0.04, "sun")):
        s.ball(0.022, (x, y, 0.166), c, 7, 4, squash=0.6)
    for x in (-1, 1):
        s.box((0.07, 0.1, 0.025), (x * 0.225, 0, 0.15), "ink", bevel=0.008)
    return s.cylinder(0.011, 0.3, (0.08, 0.04, 0.12), "honey", 6, rot=(0, 35, 0))


def flush():
    """A tank on the wall, and a chain that has been asking for it. The wall is behind it, to +y."""
    s = Shape().box((0.52, 0.22, 0.34), (0, -0.12, 0.75), "white", bevel=0.03).box((0.56, 0.25, 0.05), (0, -0.12, 1.08), "honey", bevel=0.012)
    s.cylinder(0.028, 0.78, (-0.12, -0.1, 0), "copper", 8)
    s.tube([(0.2, -0.2, 0.78), (0.2, -0.22, 0.3)], 0.009, "brass", 5)
    return s.lathe([(0, 0), (0.04, 0.02), (0.05, 0.07), (0.02, 0.13), (0, 0.13)], (0.2, -0.22, 0.19), "tomato", 10, material="Gloss")


level = Level("Mission_3_2", names="Levels/Missions/Purge/PurgePlaces.cs")
level.marker("Start", (-10, 4.0, 0.05), 172)
level.zone("KitchenWindowZone", "Quest", (-11.6, 28.2, -0.3), (-8.2, 32.2, 2.4))
machine = furniture_workshop.vending_machine("sea")
level.put("Automat", machine, (*MACHINE, 0.05), 0)
level.shape.part("AutomatPipes", props_lab.pipes([(0, 0, 0.15), (0.35, 0, 0.15), (0.35, 0, 0.9), (0.1, 0, 0.9)], 0.05, "copper"), (MACHINE[0] + 0.45, MACHINE[1] + 0.1, 0.05), 0, collider="none")
level.marker("Tray", (MACHINE[0] - 0.1, MACHINE[1] - 0.78, 0.06), 20)
chain = flush()
level.shape.part("FlushChain", chain, (3.5, 32.84, FLOOR + 0.95), 0, collider="box")
level.marker("Geyser", (*BOWL, FLOOR + 0.45))
level.shape.part("Soup", soup(), SOUP, 25, collider="box")

# what the films show: a hungry man, and the way that his dinner takes
level.around(SOUP) \
    .stand("EaterSpot", (-0.15, 1.1, -0.78), (0, 0, 0)) \
    .view("KitchenView", (1.95, -1.85, 0.87), (0, 0.4, 0.57), 60) \
    .view("KitchenNearView", (1.25, -1.35, 0.72), (0, 0.4, 0.54), 60) \
    .view("SpoonView", (1.15, -1.15, 0.67), (-0.05, 0.5, 0.32), 58)
level.around(MACHINE).view("AutomatView", (2, -3.35, 1.5), (0, -0.05, 1), 48)
level.around((*BOWL, FLOOR)) \
    .stand("BathDoor", (-0.4, -1.4, 0), (0, -1.1, 0)) \
    .stand("BathSpot", (0, -1.1, 0), (0, 0, 0)) \
    .view("BathView", (2.2, -2.1, 1.5), (-0.1, -0.3, 0.85), 62)
level.around(middle("BackDoor")) \
    .stand("BushesDoor", (0, 1, 0.1), (-2.4, 4.2, 0)) \
    .stand("BushesBend", (-2.4, 4.2, 0), (-10, 4.4, 0)) \
    .stand("BushesSpot", (-10, 4.4, 0), (-10, 2.4, 0)) \
    .view("BushesView", (-5, -0.4, 1.7), (-5.6, 5, 0.9), 60)
level.card((-3.3, 28.6, 1.75), (-4.4, 30.2, 1.3), 60, cast=[("Neighbour", "Grabbed", (-4.5, 30.95, 0.32), 20)])
level.build_places()
