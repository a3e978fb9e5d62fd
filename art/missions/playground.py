# builds: assets/models/missions/Playground.glb
"""What quests are tried out on in the yard: machines, signs, half a rocket."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, furniture, openings, props_items, props_lab, railway, props_street as street  # noqa: E402
from kit.level import Level  # noqa: E402

level = Level("Playground", names="Levels/Yard/PlaygroundPlaces.cs")


def put(name, shape, x, y, rot=0, up=0, **extras):
    """Stands a thing on the lawn, which isn't quite even."""
    ground = 0.12 * np.sin(x * 0.5) * np.sin(y * 0.43 + 1)
    level.put(name, shape, (x, y, ground + up), rot, **extras)
    return ground


# telephone, computer, and a table laid for one
put("Telephone", street.phone_box(), -4, -9, 20)
put("Computer", props_lab.console(1.1, seed=3), -7.5, -9)
ground = put("PlateTable", furniture.round_table(), -6, -14.2)
plate = Shape().add(props_items.plate("white", "tomato"), scale=1.8)
put("Plate", plate, -6, -14.2, up=0.77)
level.marker("PlateSpot", (-6, -14.2, ground + 0.86))

# a witch's kitchen, and who has to drink it
ground = put("PotionMaker", street.cauldron(), -12.5, -13.5)
put("PotionShelf", furniture.stool(), -10.9, -13.2)
level.marker("PotionOutlet", (-10.9, -13.2, ground + 0.58))
level.marker("CowPlace", (-16, -11, 0), 250)

# a house that is shut, and one that nobody wants to see from inside
front = Shape()
for x in (-0.9, 0.9):
    front.box((0.12, 0.12, 2.3), (x, 0.1, 0), "cocoa", bevel=0.015)
front.box((2.1, 0.16, 0.14), (0, 0.1, 2.3), "plum", bevel=0.02)
put("HotelGate", front, 13, -11, 180, collider="none")
sign = Shape().box((1.1, 0.05, 0.42), (0, 0, -0.21), "cream", bevel=0.012).box((0.96, 0.01, 0.28), (0, -0.03, -0.14), "tomato", bevel=0)
sign.box((0.8, 0.012, 0.07), (0, -0.035, -0.035), "white", bevel=0)
put("ClosedSign", sign, 13, -11, 180, up=1.75, mass=20, matter="Wood")
put("Poster", street.poster_board(), 17, -8.5, 270)
frame = Shape()
for x in (-1.2, 1.2):
    frame.box((0.3, 0.4, 2.4), (x, 0, 0), "slate", bevel=0.02)
frame.box((2.7, 0.4, 0.3), (0, 0, 2.4), "slate", bevel=0.02)
put("PrisonFrame", frame, 16.8, -12, 270, collider="none")
bars = Shape().box((2.04, 0.06, 0.1), colour="iron", bevel=0.01).box((2.04, 0.06, 0.1), (0, 0, 2.2), "iron", bevel=0.01)
for i in range(9):
    bars.cylinder(0.022, 2.2, (-0.96 + i * 0.24, 0, 0.05), "iron", 6)
notice = Shape().box((0.6, 0.02, 0.8), colour="butter", bevel=0).cylinder(0.16, 0.005, (0, -0.012, 0.45), "wine", 10, rot=(90, 0, 0)).box((0.4, 0.006, 0.08), (0, -0.012, 0.12), "ink", bevel=0)
bars.part("PrisonNotice", notice, (0.45, -0.06, 0.9), collider="box")
lock = Shape().box((0.2, 0.09, 0.2), colour="brass", bevel=0.02).tube([(-0.06, 0, 0.19), (-0.06, 0, 0.3), (0.06, 0, 0.3), (0.06, 0, 0.19)], 0.016, "steel", 6)
bars.part("PrisonLock", lock, (-0.5, -0.1, 1.0), collider="box")
put("PrisonGate", bars, 16.8, -12, 270, up=0.04)
level.zone("HotelZone", "Quest", (11, -14, -1), (15, -8, 3))
level.zone("PrisonZone", "Quest", (13.5, -13.5, -1), (18.5, -6, 3))
level.marker("HotelSpot", (13, -9.2, 0), 180).marker("PrisonSpot", (15.2, -8.5, 0), 90).marker("DiggingSpot", (0, 14.6, 0), 0)
level.marker("PrisonKeySpot", (12.2, -8.4, 0.08))

# kittens, something to read, and a shop window
for i, (x, y) in enumerate(((-1.2, 9.2), (-0.3, 10), (0.7, 9.4))):
    level.marker(f"Basket{i + 1}", (x, y, 0), 20 - i * 20)
level.zone("KittensZone", "Quest", (-3, 7.5, -1), (2.2, 11.5, 3))
put("Note13", Shape().box((0.34, 0.02, 0.46), colour="cream", bevel=0).box((0.26, 0.004, 0.05), (0, -0.012, 0.36), "ink", bevel=0).box((0.26, 0.004, 0.2), (0, -0.012, 0.08), "stone", bevel=0), 15.5, 8.93, up=1.15, tag="Note")
put("NotePost", Shape().box((0.1, 0.1, 1.75), colour="cocoa", bevel=0.015), 15.5, 9)
level.marker("NoteSpot", (15.2, 7.2, 0), 160)
level.zone("NoteZone", "Quest", (13.5, 5.5, -1), (18, 10, 3))
case = Shape().box((1.5, 0.9, 0.8), (0, 0.4, 0), "plum", bevel=0.02).box((1.5, 0.08, 1.1), (0, 0.83, 0.8), "lilac", bevel=0.01).box((1.6, 1.0, 0.1), (0, 0.4, 1.9), "cocoa", bevel=0.02)
for x in (-0.72, 0.72):
    case.box((0.07, 0.9, 1.1), (x, 0.4, 0.8), "lilac", bevel=0.01)
ground = put("Showcase", case, 6.5, 14, collider="none")
window = openings.window("ShowcaseWindow", 1.36, 1.08, 0.1, floor="First")
level.put("ShowcaseFrame", window, (6.5, 14, ground + 0.82), collider="none")
level.marker("ShowcaseSpot", (6.5, 14.35, ground + 0.86), 90)
level.zone("ShowcaseZone", "Quest", (4, 11, -1), (9, 14, 3))

# a shopkeeper without a shop, and five boxes
level.marker("KeeperPlace", (-13, -1, 0), 20)
level.zone("KeeperZone", "Quest", (-15.5, -4, -1), (-10, 1.5, 3))
level.zone("BoxesZone", "Quest", (-11.5, -5.5, -1), (-8.5, -2.5, 3))
for i in range(5):
    level.shape.part(f"Parcel{i + 1}", props_items.box(), (-8.6 + i * 0.75, 0.4 + 0.3 * (i % 2), 0.25), i * 25, mass=2, collider="box", tag="Box", matter="Carton")

# what is hidden for a treasure hunt, and the policeman's beat
for i, (x, y) in enumerate(((4.4, 9), (4.6, 11.8), (0.2, 12), (-1.5, 8))):
    level.marker(f"PuzzleSpot{i + 1}", (x, y, 0.08), i * 40)
level.marker("ShovelSpot", (2.5, -5, 0.12), 30).marker("WeaponSpot", (2.2, -1.6, 0.15), 70).marker("CardSpot", (-5.5, -2, 0.1))
level.marker("SecondCardSpot", (-3, -4.4, 0.15), 40).marker("RocketSpot", (0.2, 4, 0.3), 10)
level.marker("Beat1", (-5, -1.5, 0), 180).marker("Beat2", (-5, -4.5, 0), 0)
level.zone("DiggingZone", "Quest", (-1.5, 13.5, -1), (1.5, 16, 3))

# half a rocket
stage = Shape().lathe([(0, 0.1), (0.14, 0.1), (0.2, 0.3), (0.2, 0.95), (0.1, 1.05), (0, 1.05)], colour="white", sides=14, colours=["iron", "iron", "tomato", "white", "steel", "steel"], smooth=False)
for i in range(4):
    stage.add(Shape().prism([(0.17, 0.15), (0.42, 0), (0.42, 0.2), (0.19, 0.5)], 0.03, (0, -0.015, 0), "tomato"), rot=i * 90 + 45)
ground = put("RocketHalf", stage, 2.5, 10.5)
level.marker("RocketTop", (2.5, 10.5, ground + 1.2))
# chores
level.zone("RollZone", "Quest", (-0.8, 11.2, -1), (0.8, 12.8, 3))
level.zone("BackZone", "Quest", (-0.9, -0.9, 0), (0.9, 0.9, 1.8))
level.zone("ShedZone", "Quest", (7, 6.4, 0), (11, 9.6, 3))
level.marker("NeighborSpot", (13, 0.5, 0), 90).marker("NeighborTurn", (15, -5, 0), 90)
# a wagon on rails, for whoever has to get away from somebody
track = [(1 + 12 * np.cos(a), -7 + 6 * np.sin(a)) for a in np.arange(16) * np.pi / 8]
track[-4:] = (1, -13.1), (5.6, -13.2), (9.8, -11.7), (12.6, -9.6)      # around the deck, its steps and its ramp
track[0] = 13.7, -7
railway.rails(level, [(x, y, 0.14) for x, y in track], pieces=8)
level.shape.part("BossWagon", railway.thrower(), (1, -13.1, 0.215), 90, collider="none")
level.shape.part("BossTub", railway.tub(2), (0.3, -13.1, 0.97), 0, collider="none")
level.build_places()
