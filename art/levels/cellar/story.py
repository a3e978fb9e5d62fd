"""Markers, zones and the things that quests, machines and characters hang on."""
from kit import Shape
from kit.furniture import cabinet
from kit.surface import panel
from town import fittings

from .plan import BASIN, DEEP, LANDING_Z, LOW, PIPE_Y, SHAFT, WATER

# From room to room, as the neighbour looks after them.
ROUTES = {
    "Entry": ((-8, 5, 0), (-2, 12, 0), (-10.3, 10.2, 0), (-2, 16, 0), (7, 15.9, 0)),
    "Lab": ((2, 16, 0), (7.7, 21.7, 0), (-0.7, 22.4, 0), (-2, 16, 0), (6.9, 16.1, 0)),
    "Rear": ((16, 12, 0), (13, -5, 0), (5.2, -1.9, 0), (-8, -5, 0), (-4, -9.3, 0), (6, -9.3, 0), (3, -4, 0), (16, 5, 0)),
}
# Where he is busy for a while, and which way he faces.
ERRANDS = {"Sofa": ((-11.35, 11.5, 0), 90), "Binoculars": ((7, 15.3, 0), 0), "Flasks": ((7.8, 22.4, 0), 90), "Tub": ((6.3, -1.35, 0.2), 180)}


def people(level):
    level.marker("PlayerStart", (-10.9, 1.2, LANDING_Z), 106)
    # down the stairs, through the store, to what hums behind it
    portal = (12.4, 7, -4.45)
    level.around((0, 0)).view("OpeningStairsView", (-9.4, 1.6, 3.9), (-4, 4.5, 1), 58).view("OpeningStoreView", (-2.6, 4.2, 2.1), portal, 58) \
        .view("OpeningHoleView", (1.2, 4.4, 0.4), portal, 58).view("OpeningPortalView", (4.5, 5.2, -4.6), portal, 58)
    level.marker("PortalReturn", (9.3, 7, LOW), -90)
    level.marker("NeighbourStart", (-10.9, 1.2, LANDING_Z), 90)          # he comes down the same stairs
    for route, places in ROUTES.items():
        for i, at in enumerate(places):
            level.marker(f"{route}Patrol{i + 1}", at)
    for name, (at, turn) in ERRANDS.items():
        level.marker("Errand" + name, at, turn)
    level.shape.part("ErrandTubThing", fittings.foam(), (6.3, -1.35, 0.5), 90, collider="none")
    for i, at in enumerate(((6.6, 25.6, 0), (11.4, -6.9, 0), (-10.6, -12.6, 0))):
        level.marker(f"BasementTrap{i + 1}", at)


def finds(level):
    level.marker("BlueCardSpot", (-0.55, 6.45, 0.85), 20)
    level.marker("NippersSpot", (-11.55, 13.8, 1.0), 60)
    level.marker("GoldCardSpot", (-5.2, 14.25, 1.0))
    level.marker("GreenCardSpot", (8.7, 26.45, 0.85), -15)
    level.marker("ValveSpot", (0, -7, 1.0))
    level.marker("AlienKeySpot", (-7, -4, 0.95))
    level.marker("RedCardSpot", (10, -19.5, -1.55), 30)
    level.marker("WallCode", (-12 + 0.14, 11.5, 1.9), 90)


def locked_drawer(level):
    """Beside his screens stands a cabinet whose top drawer he minds. It came later than the lamps: it takes its light from where it is."""
    at, case = (-10.25, 14.64, 0), cabinet("DenStand", 0.5, 0.46, 0.86, 3, "denim", knobs=1)
    fronts = Shape().collide((0.5, 0.42, 0.86), (0, 0.03, 0.43))
    fronts.parts, case.parts, case.colliders = case.parts, [], []
    top = fronts.parts[-1]
    del top.extras["tag"], top.extras["opens"]
    fronts.part("DenStand", case, collider="none")
    fronts.add(fittings.padlock("DenStandLock", "brass"), (0, -0.28, top.at[2] + 0.17), scale=0.75)
    level.add(fronts, at)
    level.marker("DenStandSpot", (at[0], at[1] - 0.09, top.at[2] + 0.12), 90)


def zones(level):
    level.zone("GalleryZone", "Quest", (-3.8, 8.8, -0.2), (-0.2, 17.8, 3))
    level.zone("SewersZone", "Quest", (-11.8, -11, -0.2), (7.8, -8.4, 3))
    level.zone("PortalZone", "Quest", (12.1, 5.9, LOW + 0.6), (12.9, 8.1, LOW + 3.4))
    level.marker("StreamZone", (-2, -22.2, 1.0), 0, (0.6, 0.6, 2.8))
    x0, y0, x1, y1 = BASIN
    level.zone("BasinZone", "Pool", (x0, y0, DEEP), (x1 + 3, y1, WATER))


def ways(level):
    """The basin's surface while it is full, and the lift, for those who can't press its buttons."""
    x0, y0, x1, y1 = BASIN
    middle, size = ((x0 + x1) / 2, (y0 + y1) / 2), (x1 - x0, y1 - y0)
    level.marker("BasinDeep", (*middle, (DEEP + WATER) / 2 - 0.3), 0, (*size, WATER - DEEP - 0.4))          # shut while it is full
    dry = x0 + 1.9                                                     # the stairs lead up beside it
    level.marker("BasinTop", ((dry + x1) / 2, middle[1], WATER - 0.1), 0, (x1 - dry, size[1], 0.2))         # once it is empty
    level.marker("PipeWay", (x1 + 0.4, PIPE_Y, DEEP + 1), 0, (0.6, 2.4, 2.4))
    surface = panel(Shape(), (dry, y0, WATER - 0.1), (1, 0, 0), (0, 1, 0), x1 - dry, y1 - y0, "teal")
    level.collider("BasinSurface", surface, collider="none", area="Swim")
    for i, (x, y, dx, dy) in enumerate(((4, y1, 0, 1), (-2, y1, 0, 1), (2, y0, 0, -1))):
        level.marker(f"BasinEdge{i + 1}", (x + dx * 0.6, y + dy * 0.6, 0.05), link=f"BasinWater{i + 1}", linkArea="Swim", bothWays=1)
        level.marker(f"BasinWater{i + 1}", (x - dx * 0.8, y - dy * 0.8, WATER - 0.1))
    x, y = SHAFT[0] - 0.6, (SHAFT[1] + SHAFT[3]) / 2
    level.marker("LiftStopUp", (x, y, DEEP), link="LiftStopLow", linkArea="Lift", bothWays=1)
    level.marker("LiftStopLow", (x, y, LOW))
    button = Shape().box((0.2, 0.07, 0.3), (0, -0.035, -0.15), "sun", bevel=0.02).cylinder(0.06, 0.03, (0, -0.07, 0), "ok", 12, rot=(90, 0, 0), bevel=0.008, material="Glow")
    level.shape.part("LiftCabinButton", button, ((SHAFT[0] + SHAFT[2]) / 2 - 0.75, SHAFT[3] - 0.1, DEEP + 1.25), collider="box")


def build(level):
    for step in (people, finds, locked_drawer, zones, ways):
        step(level)
