"""The plan of what lies below the neighbour's house.

x runs east, y north, z up; rectangles are (x0, y0, x1, y1) between the middles of walls. The upper floor is a ring around
the portal hall, which is two storeys deep: its windows show early where the way ends.
"""
from kit import mix
from kit.building import Opening, Room
from kit.surface import Bricks, Motifs, Plain, Planks, Siding, Tiles, Wall, Wallpaper

UP, DEEP, LOW = 0.0, -2.4, -7.0              # ring and sewers; bottom of the basin and the room behind it; the lowest floor
HIGH = 3.8                                   # of the ring's rooms
CELLAR_HIGH, PIPES_HIGH, LOBBY_HIGH, HALL_HIGH = 5.4, 3.6, 3.6, 12.0
LANDING = (-12, 0, -9.6, 2.4)                # where the town's stairs end
LANDING_Z = 2.4
TOWN_DOOR = (-12, 1.2)
BASIN = (-9.5, -20.5, 5, -11)
PIPE_Y = -15.5                               # of the tunnel from the basin to the east
SHAFT = (14.8, -13.2, 17.2, -10.8)           # the lift's
WATER = -0.35                                # how high the basin is full

green = mix("pine", "ink", 0.35)
rust = mix("brick", "cocoa", 0.5)
night = mix("slate", "navy", 0.6)

CELLAR = [Room("Cellar", (-12, 0, 0, 8), Wall(Bricks(mix("brick", "stone", 0.35), 0.55, 0.24), Bricks(mix("stone", "slate", 0.4), 0.8, 0.35), 1.05, "cocoa"),
               Tiles(mix("stone", "sand", 0.3), mix("stone", "cocoa", 0.25), 0.9), Planks("cocoa", 0.5), skirting=None, daylight=0)]
RING = [
    Room("GalleryWest", (-4, 8, 0, 18), Wall(Wallpaper(mix("wine", "plum", 0.4), mix("wine", "plum", 0.25)), Planks("walnut", 0.34, 0.05), 1.0, "gold"), Planks("cocoa", 0.3), "walnut", daylight=0),
    Room("GalleryNorth", (0, 14, 14, 18), Wall(Wallpaper(mix("wine", "plum", 0.4), mix("wine", "plum", 0.25)), Planks("walnut", 0.34, 0.05), 1.0, "gold"), Planks("cocoa", 0.3, along="x"), "walnut", daylight=0),
    Room("Den", (-12, 8, -4, 15), Wall(mix("teal", "pine", 0.4), Planks("oak", 0.3, 0.05), 0.9, "amber", Motifs("diamond", mix("teal", "mint", 0.35), 0.55, 0.1)), Planks("honey"), "cream", daylight=0),
    Room("Lab", (-4, 18, 12, 27), Wall(mix("mint", "white", 0.3), Tiles(mix("mint", "teal", 0.25), mix("mint", "teal", 0.35), 0.3), 1.5, "teal"), Tiles("white", mix("mint", "teal", 0.2), 0.8), mix("mint", "slate", 0.4), daylight=0),
    Room("Passage", (14, 0, 18, 18), Wall(Tiles(mix("denim", "sky", 0.45), mix("denim", "sky", 0.3), 1.2), Plain(mix("denim", "navy", 0.45)), 0.9, "sun"), Tiles(mix("sky", "white", 0.35), mix("sky", "denim", 0.3), 1.0),
         mix("denim", "navy", 0.35), skirting=None, daylight=0),
    Room("Niche", (18, 7, 20.6, 10), Wall(mix("coral", "butter", 0.35), Planks("oak", 0.3, 0.05), 1.0, "white", Motifs("dot", "butter", 0.4, 0.04)), Planks("honey", 0.3), "cream", skirting=None, daylight=0),
    Room("Junction", (8, -8, 18, 0), Wall(Tiles("concrete", mix("concrete", "slate", 0.25), 1.25), Plain(mix("navy", "slate", 0.3)), 1.1, "sun"), Tiles("slate", mix("slate", "iron", 0.4), 1.25), "slate", skirting=None, daylight=0),
    Room("Machines", (-2, -8, 8, 0), Wall(Siding(mix("iron", "teal", 0.25), 0.6, 0.04), Plain(rust), 1.0, "copper"), Tiles("iron", mix("iron", "cocoa", 0.3), 0.7), "charcoal", skirting=None, daylight=0),
    Room("Stash", (-12, -8, -2, 0), Wall(mix("plum", "navy", 0.4), Planks("walnut", 0.4, 0.05), 1.1, "gold", Motifs("star", mix("gold", "plum", 0.35), 0.7, 0.08)), Planks("oak", 0.35), mix("plum", "ink", 0.5), daylight=0),
    Room("Sewers", (-12, -23, 8, -8), Wall(Bricks(mix("moss", "slate", 0.5), 0.7, 0.3), Bricks(mix("pine", "slate", 0.5), 0.7, 0.3), 0.9, "moss"), Tiles(mix("stone", "moss", 0.4), mix("stone", "moss", 0.55), 1.0), green, holes=(BASIN,), skirting=None, daylight=0),
    # upside down: panels and floorboards are above
    Room("Parlour", (-15.5, -18.5, -12, -15), Wall(Planks("walnut", 0.34, 0.05), Wallpaper("butter", mix("butter", "rose", 0.5), 0.3, 0.5), 2.5, "cream"), "cream", Planks("honey"), skirting=None, daylight=0),
]
PIPES = [Room("Pipes", (8, -21, 18, -10), Wall(Bricks(mix("brick", "coral", 0.35), 0.6, 0.25), Plain(mix("teal", "pine", 0.35)), 0.9, "copper"), Tiles(mix("sand", "stone", 0.5), mix("stone", "teal", 0.35), 0.9), Planks(mix("cocoa", "oak", 0.4), 0.5), holes=(SHAFT,), skirting=None, daylight=0)]
LOBBY = [Room("Lobby", (8, -14, 18, 0), Wall(Wallpaper("butter", mix("butter", "pumpkin", 0.45), 0.4, 0.8), Planks("teal", 0.4, 0.04), 1.0, "white"), Tiles("cream", "teal", 0.7), "cream", open_top=(SHAFT,), daylight=0)]
HALL = [Room("Hall", (0, 0, 14, 14), Wall(Tiles(night, mix(night, "ink", 0.25), 2.0), Tiles(mix(night, "teal", 0.25), mix(night, "ink", 0.35), 2.0), 7.0, "teal"), Tiles(mix("slate", "ink", 0.4), mix("slate", "navy", 0.6), 1.75), "ink", skirting=None, daylight=0)]


def hole(name, at, width, height, sill=0.0, kind="arch", **options):
    return Opening(name, at, kind, width, height, sill, 0, options)


STEEL = dict(trim="iron")
BLUE = hole("BlueDoor", (-2, 8), 1.8, 2.4, **STEEL)
BACK = hole("BackDoor", (-6, 0), 1.15, 2.2, kind="door", colour="iron", style="steel", knob="steel")
WINDOWS = [hole(f"GalleryWindow{i + 1}", at, 3.6, 2.5, 0.55, trim="brass") for i, at in enumerate(((0, 11), (2.5, 14), (7, 14), (11.5, 14)))]
BROKEN = hole("BrokenWall", (0, 4), 3.2, 2.9, 0.1, "none")
RED = hole("RedDoor", (9.5, 0), 2.2, 2.6, **STEEL)

RING_OPENINGS = [
    BLUE, BACK, *WINDOWS,
    hole("GalleryArch", (0, 16), 2.8, 2.9, trim="walnut"),
    hole("DenDoor", (-4, 11.5), 1.15, 2.2, kind="door", colour="teal", style="planks"),
    hole("LabDoor", (7, 18), 1.8, 2.4, **STEEL),
    hole("LabBackDoor", (-2, 18), 1.15, 2.2, kind="door", colour="white"),
    hole("PassageDoor", (14, 16), 1.8, 2.4, **STEEL),
    hole("NicheArch", (18, 8.5), 2.0, 2.5, **STEEL),
    hole("GreenDoor", (16, 0), 1.8, 2.4, **STEEL),
    hole("FieldWay", (8, -4), 2.4, 2.7, trim="sun"),
    hole("StashArch", (-2, -4), 2.4, 2.8, trim="walnut"),
    hole("SecretDoor", (-7, -8), 1.8, 2.4, kind="none"),
    hole("SewerGate", (5.53, -8), 1.1, 2.3, **STEEL),
    hole("ParlourDoor", (-12, -16.7), 1.5, 2.1, trim="stone"),
]


def same_hole(o, up=0.0):
    """The other side of an opening whose frame is there already, seen from a floor that lies `up` metres lower."""
    return Opening(o.name, o.at, "none", o.width, o.height, o.sill + up)


CELLAR_OPENINGS = [same_hole(BLUE), same_hole(BACK), BROKEN, hole("TownDoor", TOWN_DOOR, 1.15, 2.2, LANDING_Z, "door", colour="walnut", style="planks")]
PIPES_OPENINGS = [hole("PipeWay", (8, PIPE_Y), 2.0, 2.1, kind="none")]
HALL_OPENINGS = [same_hole(RED), *(same_hole(w, UP - LOW) for w in [*WINDOWS, BROKEN])]
