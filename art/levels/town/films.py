"""The films of the story in the town: what they show, and where somebody goes in them. What happens there stands in Level1."""
from .plan import FLOORS, GATE, GOLDEN_TREE, middle

F1, F2, _ = FLOORS


def opening(level):
    """He picks an apple, and takes it inside."""
    level.around(GOLDEN_TREE) \
        .stand("OpeningPicks", (1.7, -1.9, 0), (0.2, -1.2, 0)) \
        .stand("OpeningLeaves", (1.7, -1.9, 0), (6.3, 4.8, 0)) \
        .view("OpeningTreeView", (-1.7, -6.2, 2.5), (1.3, -1.7, 1.4), 50) \
        .view("OpeningFaceView", (-0.15, -2.7, 1.62), (1.5, -1.85, 1.46), 47)
    level.around(middle("FrontDoor")) \
        .stand("OpeningPorch", (-0.5, -1.6, F1), (-0.5, 0, 0)) \
        .view("OpeningSkyView", (1.8, -37, 11), (-2.2, 0, 4), 50) \
        .view("OpeningHouseView", (-2.8, -12.8, 2.5), (-1.8, -2, 1.5), 50)


def window(level):
    """In his armchair before the screens, below the sill, at the pane, and out of his door."""
    level.around(middle("WindowMonitorsEast")) \
        .stand("WindowChair", (-2.6, 0.8, F1), (-2.4, 1.8, 0)) \
        .stand("WindowDucks", (-1.7, 0, F1 - 1.3), (0, 0, 0)) \
        .stand("WindowStares", (-1.7, 0, F1), (0, 0, 0)) \
        .view("WindowRoomView", (-0.2, -0.2, 1.85), (-2.8, 1, 1.4), 55) \
        .view("WindowFaceView", (-0.25, -0.12, 1.85), (-1.7, 0, 1.88), 46)
    level.around(middle("FrontDoor")) \
        .stand("WindowDoor", (0, -0.8, F1), (0.4, -3.6, 0)) \
        .stand("WindowSteps", (0.4, -3.6, 0), (6.2, -5.4, 0)) \
        .stand("WindowPath", (6.2, -5.4, 0), (12, -7.2, 0)) \
        .stand("WindowCorner", (7.4, -3, 1.5), (7.4, -4, 0)) \
        .view("WindowGardenView", (6.1, -6.8, 0.8), (0.4, -1.4, 1.5), 50)


def home(level):
    """The player's own door, and who has seen which one it was."""
    level.around(middle("HomeDoor")).view("HomeFarView", (4.8, 9.5, 1.7), (0, 0, 1.4), 50).view("HomeNearView", (3.3, 6.9, 1.7), (0, 0, 1.4), 50)
    level.around(GATE).stand("HomeSpy", (-0.8, -0.1, 0), (-4.3, -21.5, 0)).view("HomeSpyView", (-0.2, -2.8, 1.75), (-0.7, -0.1, 1.6), 45)


def night(level):
    """Somebody on his balcony, and somebody in his bed."""
    level.around((*middle("BalconyDoor"), F2)) \
        .stand("NightBalcony", (0.4, -2, 0), (-4.2, -32, 0)) \
        .view("NightStreetView", (-9.2, -18, -1.2), (0.3, 0, 1.4), 46) \
        .view("NightStreetNearView", (-4.7, -13, -0.9), (0.3, -1, 1.3), 46) \
        .view("NightSpyView", (-1.1, -4.6, 0.9), (0.35, -2, 1.6), 42)
    level.around(middle("HomeWindow3")) \
        .view("NightPillowView", (1.55, -7.2, 0.98), (-0.4, -5.9, 2.6), 60, roll=38) \
        .stand("NightCeiling", (0.35, -6.55, 1.9), (0, 0, 0)) \
        .view("NightAwakeView", (1.1, -6.9, 1.35), (0, 0, 1.7), 60)


def cellar(level):
    """Down the stairs behind the door with the code, and back to whoever finds it open."""
    level.around((1.5, 27.5, F1)) \
        .stand("CellarHall", (0, 2.9, 0), (0, 0.5, 0)) \
        .stand("CellarDoor", (0, 0.5, 0), (0, -3.9, 0)) \
        .stand("CellarHum", (0, -3.9, -2.2), (0, -4.9, 0)) \
        .view("CellarTopView", (0, -0.1, 1.3), (0, -3.9, -2.2), 60) \
        .view("CellarDeepView", (0, -1, 0.45), (0, -3.9, -2.2), 60) \
        .view("CellarBackView", (-0.15, -2.6, -0.8), (0, 0.5, 1.2), 50)


def build(level):
    for film in (opening, window, home, night, cellar):
        film(level)
