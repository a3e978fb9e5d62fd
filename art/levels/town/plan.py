"""The plan of the town: where rooms, doors, windows, stairs and routes are.

The model, its markers and the drawing in plan.svg all come from these numbers.
x runs east, y north; the street lies along y = 0. Rectangles are (x0, y0, x1, y1).
"""
from kit import mix
from kit.building import Opening, Room
from kit.surface import Motifs, Plain, Planks, Siding, Tiles, Wall, Wallpaper

# --- the neighbour's house ----------------------------------------------------------------------------

BASE = 0.3                                   # ground floor above the garden: a window sill can be jumped
HEIGHTS = (3.3, 3.3, 3.1)
FLOORS = (BASE, BASE + 3.3, BASE + 6.6)
ATTIC = BASE + 9.7
DECK = ATTIC + 2.75                          # flat top of the roof
HOUSE = (-8, 20, 8, 33)
STAIRS = (0.6, 22.5, 2.28, 27.3)             # three flights above each other
HATCH = (-1.7, 28.0, -0.3, 31.1)             # from the attic to the roof
CHIMNEY = (-3.5, 22.7, -2.12, 24.1)          # wide enough to drop through, into the fireplace
FLUE = (-3.35, 22.85, -2.27, 23.95)

well = dict(holes=(STAIRS,), open_top=(STAIRS,))
flue = dict(holes=(FLUE,), open_top=(FLUE,))

pale = lambda c, t=0.5: mix(c, "white", t)  # noqa: E731
panels = Planks(mix("walnut", "oak", 0.3), 0.32, 0.05)

ROOMS = [
    # ground floor
    Room("Living", (-8, 20, -2, 27), Wall(mix("coral", "cream", 0.42), Planks(mix("walnut", "cocoa", 0.5), 0.3, 0.04), motifs=Motifs("twig", mix("coral", "cream", 0.62), 0.42, 0.1)), Planks("oak"),
         open_top=(FLUE,)),
    Room("Kitchen", (-8, 27, -2, 33), Wall(pale("butter", 0.25), Tiles("white", pale("teal", 0.82), 0.2), 1.4, "teal"), Tiles("cream", "teal", 0.6)),
    Room("Hall", (-2, 20, 2.4, 33), Wall(Wallpaper(mix("pine", "mint", 0.3), mix("pine", "mint", 0.42)), Planks("oak", 0.3, 0.04)), Planks("honey"), open_top=(STAIRS,),
         holes=((0.66, 25.2, 2.28, 27.0),)),
    Room("Monitors", (2.4, 20, 8, 25.2), Wall(Tiles(mix("slate", "navy", 0.45), mix("slate", "navy", 0.52), 1.3), Plain(mix("slate", "navy", 0.75)), 0.5, "sea"), Tiles("iron", "slate", 0.7), daylight=0.6),
    Room("Laundry", (2.4, 25.2, 8, 29), Wall(pale("mint", 0.75), Tiles(pale("mint", 0.2), pale("mint", 0.35), 0.25), 1.25), Tiles("white", "mint", 0.45)),
    Room("Bathroom", (2.4, 29, 8, 33), Wall(pale("sky", 0.75), Tiles(mix("sea", "sky", 0.4), mix("sea", "sky", 0.65), 0.25), 1.75, "white"), Tiles("white", "sea", 0.4)),
    Room("Garage", (8, 26, 13.5, 32), Wall("concrete", mix("brick", "concrete", 0.35), 1.1, "sun"), Tiles("concrete", mix("concrete", "stone", 0.5), 1.4), "stone", skirting=None),
    # first floor up
    Room("Bedroom", (-8, 20, -2, 25), Wall(mix("plum", "lilac", 0.45), None, motifs=Motifs("moon", mix("butter", "lilac", 0.2), 0.8, 0.1)), Planks("cocoa"), storey=1, **flue),
    Room("Secret", (-8, 25, -2, 28.6), Wall("navy", None, motifs=Motifs("star", ("gold", "butter", "sky"), 0.5, 0.055)), Planks("walnut"), "navy", storey=1, daylight=0.5),
    Room("Study", (-8, 28.6, -2, 33), Wall(mix("moss", "sand", 0.3), panels, 1.5, "oak"), Planks("oak"), storey=1),
    Room("Landing", (-2, 20, 2.4, 33), Wall(mix("butter", "honey", 0.3), Planks("honey", 0.3, 0.04)), Planks("honey"), storey=1, **well),
    Room("Nursery", (2.4, 20, 8, 26.4), Wall(pale("sky", 0.35), pale("rose", 0.25), 0.8, motifs=Motifs("cloud", "white", 1.1, 0.13)), Planks("honey"), storey=1),
    Room("Guest", (2.4, 26.4, 8, 33), Wall(pale("butter", 0.55), None, motifs=Motifs("flower", ("coral", "sea", "sun"), 0.62, 0.075)), Planks("oak"), storey=1),
    # under the roof
    Room("Workshop", (-5, 20, 0.4, 26.4), Siding(mix("honey", "driftwood", 0.45), 0.34, 0.07, 3), Planks("driftwood"), storey=2, **flue),
    Room("Gallery", (0.4, 20, 5, 33), Wall(mix("wine", "rose", 0.12), panels, 0.8, "gold", Motifs("diamond", mix("wine", "rose", 0.26), 0.42, 0.12)), Planks("cocoa"), storey=2, **well),
    Room("Observatory", (-5, 26.4, 0.4, 33), Wall(mix("denim", "navy", 0.6), "navy", 0.7, "gold", Motifs("star", ("butter", "white", "sky"), 0.7, 0.05)), Planks("oak"), "navy", storey=2),
]


def door(name, at, storey=0, width=1.15, height=2.2, **options):
    return Opening(name, at, "door", width, height, 0, storey, options)


def window(name, at, storey=0, width=1.4, height=1.45, sill=0.75, jump=True, **options):
    """`jump`: somebody who runs into the pane breaks it. `stand`: where one looks after it, if not right before it."""
    floor = ("First", "Second", "Third")[storey]
    return Opening(name, at, "window", width, height, sill, storey, dict(floor=floor, jump=int(jump and not options.get("bars")), **options))


OPENINGS = [
    door("FrontDoor", (0.2, 20), width=1.3, height=2.3, colour="tomato"),
    door("BackDoor", (-5.2, 33), colour="teal", style="planks"),
    Opening("LivingArch", (-2, 25.6), "arch", 1.7, 2.35),
    Opening("LivingKitchenArch", (-6.4, 27), "arch", 1.5, 2.3),
    door("KitchenDoor", (-2, 30.4), colour="white", hinge="r"),
    door("MonitorDoor", (2.4, 21.3), colour="iron", style="steel", knob="steel"),
    door("LaundryDoor", (2.4, 28.15), colour="mint"),
    door("BathroomDoor", (2.4, 31), colour="sky", hinge="r"),
    door("LaundryBathDoor", (6.6, 29), colour="white"),
    door("GarageDoor", (8, 27.4), colour="slate", style="steel"),
    Opening("GarageGate", (10.75, 26), "none", 3.2, 2.5),
    window("WindowLivingWest", (-8, 23.4), width=1.9, shutters="pine"),
    window("WindowLivingSouth1", (-6.6, 20), shutters="pine"),
    window("WindowLivingSouth2", (-3.4, 20), boards=True),
    window("WindowKitchenWest", (-8, 30.2), box="tomato"),
    window("WindowKitchenNorth", (-3.4, 33)),
    window("WindowHallNorth", (0.2, 33), width=1.1),
    window("WindowMonitorsSouth", (5.2, 20), bars=True),
    window("WindowMonitorsEast", (8, 22.6), width=1.9, bars=True),
    window("WindowBathroom", (5.2, 33), width=1.1, height=1.1, sill=1.1),
    window("WindowGarage", (13.5, 29), width=1.6, height=0.9, sill=1.2),

    door("BalconyDoor", (0.2, 20), 1, colour="pine"),
    door("BedroomBalconyDoor", (-5, 20), 1, colour="pine", hinge="r"),
    door("BedroomDoor", (-2, 21.3), 1, colour="plum"),
    Opening("SecretArch", (-6.4, 25), "arch", 1.1, 2.1, 0, 1, dict(trim="walnut")),
    door("BrownDoor", (-2, 30.6), 1, colour="cocoa"),
    door("SilverDoor", (2.4, 21.3), 1, colour="rose", hinge="r"),
    door("GuestDoor", (2.4, 30.4), 1, colour="sea"),
    window("WindowBedroomWest", (-8, 22.4), 1, shutters="plum", stand=(-6.6, 23.55)),
    window("WindowBedroomSouth", (-6.9, 20), 1, width=1.1),
    window("WindowBedroomSouth2", (-3.1, 20), 1, width=1.1),
    window("WindowStudyWest", (-8, 30.8), 1, bars=True),
    window("WindowStudyNorth", (-5, 33), 1, bars=True),
    window("WindowLandingNorth", (0.2, 33), 1, boards=True),
    window("WindowNurserySouth", (5.2, 20), 1, bars=True, box="sun"),
    window("WindowNurseryEast", (8, 23.2), 1, bars=True),
    window("WindowGuestNorth", (5.2, 33), 1),
    window("WindowGuestEast", (8, 29.6), 1, width=1.5),

    door("GoldDoor", (0.4, 21.3), 2, colour="pumpkin", style="planks"),
    Opening("ObservatoryArch", (0.4, 29.8), "arch", 1.4, 2.2, 0, 2),
    window("WindowWorkshop", (-2.3, 20), 2, bars=True, shutters="teal"),
    window("WindowGallerySouth", (2.7, 20), 2, shutters="teal"),
    window("WindowGalleryNorth", (2.7, 33), 2, shutters="teal"),
    window("WindowObservatory", (-2.3, 33), 2, width=1.9),
]

# --- outside ------------------------------------------------------------------------------------------

YARD = (-20, 9, 20, 50)
GATE = (0, 9)
PORCH = (-6, 17, 3, 20)                       # the balcony lies above it
POOL = (8.8, 36.8, 16.8, 43.2)         # on the grid of the ground
BARN = (-18, 39, -9.5, 47)
GRILL = (-9.4, 35.9)
PARASOL = (-1.5, 41.5)                       # and a table below it
GOLDEN_TREE = (-6.6, 13.6)
HOME = (-7, -21, 3, -12.5)
HOME_ROOMS = [
    Room("HomeLiving", (-7, -21, -1.6, -12.5), Wall(pale("mint", 0.35), pale("butter", 0.5), motifs=Motifs("dot", "white", 0.5, 0.04)), Planks("honey")),
    Room("HomeBedroom", (-1.6, -21, 3, -12.5), Wall(mix("denim", "sky", 0.45), Planks(mix("honey", "white", 0.25), 0.3, 0.04), 0.95, "white", Motifs("star", ("butter", "gold", "white"), 0.75, 0.075)), Planks("honey")),
]
HOME_OPENINGS = [
    Opening("HomeDoor", (-4.3, -12.5), "door", 1.2, 2.2, options=dict(colour="sun", leaf_tag="HomeDoor")),
    Opening("HomeBedroomDoor", (-1.6, -16), "door", 1.1, 2.15, options=dict(colour="white")),
    window("HomeWindow1", (-6, -12.5), width=1.1), window("HomeWindow2", (-2.6, -12.5), width=1.1),
    window("HomeWindow3", (0.8, -12.5), width=1.8, box="tomato"), window("HomeWindow4", (3, -17.5)), window("HomeWindow5", (-7, -17)),
]
# name: (middle of the front wall, turn, width, depth, storeys, walls, roof, door)
HOMES = {
    "Policeman": ((-32, 15), 0, 9.5, 8, 2, "denim", "navy", "white"),
    "Brancy": ((31, 15.5), 0, 9, 8, 2, "lilac", "plum", "sun"),
    "Piter": ((-21, -13), 180, 8.5, 7.5, 1, "coral", "wine", "teal"),
    "Mary": ((20, -13.5), 180, 9, 8, 2, "butter", "pine", "tomato"),
    "Agata": ((37, -13), 180, 8.5, 7.5, 1, "mint", "brick", "plum"),
}
STALL = (9.5, -9.2)



def middle(name):
    """Where a door or window is."""
    return next(o.at for o in OPENINGS + HOME_OPENINGS if o.name == name)


# --- routes: how the player gets in, where the neighbour walks -----------------------------------------

WAYS_IN = {
    "front door": [(0, 9), (0.2, 15), (0.2, 20)],
    "broken window": [(0, 9), (-10, 17), (-10, 23.4), (-8, 23.4)],
    "back door": [(0, 9), (-12, 22), (-12, 35), (-5.2, 35), (-5.2, 33)],
    "stepladder to the balcony": [(0, 9), (-11, 14), (-10.4, 18.5), (-6, 18.5), (-5, 20)],
    "crates to the garage roof": [(0, 9), (12, 18), (16, 30), (13.5, 31), (8, 29.6)],
    "down the chimney": [(-1, 29.5), (-2.8, 23.4)],
}
PATROL = [("Living", (-5, 24.4), 0), ("Kitchen", (-6.4, 30.3), 0), ("BackGarden", (-5.2, 36), None), ("Pool", (6.5, 38), None),
          ("Drive", (10.7, 23), None), ("FrontGarden", (4, 13.5), None), ("Porch", (0.2, 18.4), None), ("Hall", (-0.8, 22), 0),
          ("Landing", (-0.7, 29), 1), ("Bedroom", (-5, 22.4), 1), ("Gallery", (3.4, 28.5), 2)]
CITY_PATROL = [(-8, 5.3), (-30, 5.3), (-30, -5.3), (8, -5.3), (31, -5.3), (31, 5.3)]
POLICE_PATROL = [(-27, 5.4), (-12, 5.4), (14, 5.4), (33, 5.4), (33, -5.4), (0, -5.4), (-24, -5.4)]

# where the races of the missions run, beyond the town as well: nothing tall may stand there
KART_TRACK = [(-36, 0), (-18, 0.9), (0, 0.2), (22, -0.9), (40, 0), (54, 0), (66, -1), (78, -5.3), (88, -12), (91, -21), (84, -29), (71, -34.5), (57, -41), (47, -52), (36, -60), (22, -64),
              (6, -66), (-10, -65), (-19, -62), (-25, -57), (-32, -49), (-42, -43), (-55, -36), (-65, -26), (-69, -15), (-67, -5), (-58, -0.8), (-50, 0)]
CANAL = [(-36, 0), (-18, -0.8), (0, 0.2), (22, 0.9), (40, 0), (54, 0), (66, 2), (74.2, 9.9), (76.1, 18.5), (73.9, 28.6), (67.4, 43.8), (60.8, 55), (46.3, 66.5), (25.9, 70.2), (2.5, 74.1),
         (-11.8, 76), (-26.3, 72.8), (-45.7, 67.7), (-53.6, 60), (-60, 46.4), (-61.1, 32.3), (-66.9, 20.8), (-67, 9), (-61, 1.5), (-50, 0)]
WHEAT_LOOP = [(-44, 67), (-26, 65.5), (-8, 69), (10, 67), (28, 66), (43, 69), (49, 77), (44, 86), (31, 91), (16, 88), (2, 91), (-11, 95), (-24, 90), (-36, 83), (-48, 84), (-56, 76)]
TRACKS = (KART_TRACK, CANAL, WHEAT_LOOP)
