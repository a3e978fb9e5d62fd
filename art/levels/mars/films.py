"""The films on Mars: what they show, and where people and things go in them. What happens there stands in Level3/Films."""
import numpy as np

from .plan import ROCKET, UPPER

CAPSULE, NAP, CHAIRS = (-20.2, -3.55), (-30.4, 5.4), (-24.3, 8.6, UPPER)
MOONS = np.array((-0.16, -0.97, 0.2))        # where both of them stand
HIGH = 900                                   # far above the base, where nothing else is


def sleep(level):
    """Waking up and falling asleep, with somebody on the lid."""
    pillow, lid = (0, -0.6, 0.92), (0.7, 0.13, 1.86)
    level.around(CAPSULE) \
        .view("PillowView", pillow, (0, 0.35, 3.4), 62) \
        .view("PillowAsideView", pillow, (2.6, 0.35, 1.2), 62) \
        .view("SittingUpView", (0, 0.65, 1.35), (0.7, -1.45, 1.65), 62) \
        .view("BedsideView", (0, 0.05, 1.3), (0.7, 5.55, 1), 62) \
        .look("LidCrabLooksIn", lid, pillow) \
        .look("LidCrabNearer", (0.7, 0.07, 1.7), pillow) \
        .look("LidCrabAway", (3.1, 0.13, 1.96), pillow)


def crab(level):
    """The neighbour's nap in the greenhouse, and who ends it."""
    level.around(NAP) \
        .stand("NapSpot", (0, 0, 0), (0, -1, 0)) \
        .stand("NapChairFallen", (0.1, 0.9, 0.35), (0, -1, 0), lean=80) \
        .stand("NapRunsOff", (0, 0, 0), (6.9, 5.6, 0)) \
        .stand("NapDoor", (6.9, 5.6, 0), (13.8, 11.2, 0)) \
        .stand("CrabFar", (-2.6, 1.6, 0.05), (0, 0.2, 0.05)) \
        .stand("CrabBehindHim", (-0.35, 0.5, 0.05), (0, 0.2, 0.05)) \
        .view("NapView", (1.4, -4.2, 1.9), (-0.2, 0, 0.9), 45) \
        .view("NapPinchView", (0.5, 3.1, 0.4), (-0.5, 0.3, 0.45), 40) \
        .view("NapFistView", (1.4, -4.2, 1.9), (-0.2, 0, 0.9), 38) \
        .view("NapAlarmView", (1.5, -2.8, 1.6), (3, 4, 1), 50)


def home(level):
    """The last film, scene by scene."""
    ship = level.around(ROCKET)
    # over the gangway into the rocket
    ship.view("GangwayView", (-6.8, -6.1, 7.4), (-4.4, 0, 5.8), 52) \
        .view("HatchView", (-7.1, -0.5, 7.3), (-2.6, 0.05, 6.1), 42) \
        .stand("GangwayStart", (-9, 0, UPPER), (0, 0, UPPER)) \
        .stand("GangwayEnd", (-3.1, 0, UPPER), (0, 0, UPPER)) \
        .stand("GangwayLastLook", (-3.1, 0, UPPER), (-9, 0, UPPER))
    # the neighbour comes too late
    ship.view("TooLateView", (-2.4, -2.1, 1.3), (-9, -0.2, 1.15), 48) \
        .view("TooLateFistView", (-3.8, -2.4, 1.2), (-6.4, -1.4, 1.35), 42) \
        .stand("TooLateDoor", (-11.8, 0, 0), (-6.4, -1.4, 0)) \
        .stand("TooLateHalt", (-6.4, -1.4, 0), (-1, -2.8, 0)) \
        .stand("TooLateLooksUp", (-6.4, -1.4, 0), (0, 0, 0))
    # out of the hall, and past the moons
    ship.view("IgnitionView", (-8.6, -6, 0.7), (0, 0, 3.4), 62) \
        .view("LeftBehindView", (-4.6, -3.8, 2.1), (-6.7, -1, 1.2), 44) \
        .view("RoofView", (16, 29, 1.4), (0, 0, 22), 62) \
        .stand("RocketSteam", (0, 0, 0.4), (0, -1, 0.4)) \
        .stand("RoofSteam", (0, 0, 14), (0, -1, 14)) \
        .fly("RocketStands", (0, 0, 0), (0, 0, 1), -90) \
        .fly("RocketUnderRoof", (0, 0, 9), (0, 0, 1), -90) \
        .fly("RocketOverRoof", (0, 0, 4), (0, 0, 1), -90) \
        .fly("RocketHigh", (0, 0, 75), (0, 0, 1), -90)
    level.around((44, -26, 1.2)) \
        .view("MoonsView", (0, 0, 0), MOONS + (0, 0, 0.06), 50) \
        .fly("RocketComesToMoons", MOONS * 95 + (38, 0, -14), (-1, -0.2, 0.5), -90) \
        .fly("RocketLeavesMoons", MOONS * 95 + (-44, -20, 26), (-1, -0.2, 0.6), -90)
    # the earth, and a garden on it
    far, near = np.array((14, -46, 5)), np.array((1.5, -7, 2))
    level.around((0, 0, HIGH)) \
        .stand("EarthSpot", (0, 0, 0), (0, -1, 0)) \
        .view("EarthView", (22, -62, 8), (3, 0, 1), 40) \
        .view("EarthNearView", (-9, -24, 6), (1, 0, 1.4), 44) \
        .fly("RocketFarFromEarth", far, near - far, -90) \
        .fly("RocketNearEarth", near, near - far, -90)
    level.around((700, 0, HIGH)) \
        .stand("GardenSpot", (0, 0, 0), (0, -1, 0)) \
        .stand("GardenPlayer", (-3.9, -3.4, 0), (0, -12, 0)) \
        .view("GardenView", (-4.6, -13.2, 1.9), (0.4, 0, 3.1), 58) \
        .view("GardenPlayerView", (-5.4, -8, 1.5), (-3.3, -2.6, 1.3), 46) \
        .fly("RocketOverGarden", (0, 0, 70), (0, 0, 1), -90) \
        .fly("RocketInGarden", (0.4, 0, -1.4), (-0.156, -0.105, 1), -90)
    # two deck chairs, one apple
    level.around(CHAIRS) \
        .view("ChairsView", (-0.7, -3.3, 1.4), (-0.8, 0, 1.02), 52) \
        .view("ChairsBehindView", (-0.5, 4, 1.7), (-1.3, -6, 1.75), 52) \
        .stand("ChairOfNeighbour", (0, 0, 0), (-0.16, -1, 0)) \
        .stand("ChairOfCrab", (-1.6, 0, 0), (-1.76, -1, 0)) \
        .stand("CrabInChair", (-1.6, -0.05, 0.42), (-1.76, -1.05, 0)) \
        .stand("AppleIsHis", (0.02, -0.42, 0.78), (-0.14, -1.42, 0)) \
        .stand("AppleIsShared", (-0.79, -0.42, 1.02), (-0.95, -1.42, 0)) \
        .stand("AppleIsItsOwn", (-1.6, -0.42, 0.66), (-1.76, -1.42, 0))


def build(level):
    for film in (sleep, crab, home):
        film(level)
