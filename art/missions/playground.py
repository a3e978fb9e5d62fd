# builds: assets/models/missions/Playground.glb
# needs: kit
"""What quests are tried out on in the yard: machines, signs, half a rocket."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, furniture, props_items, props_lab, props_street as street  # noqa: E402
from kit.level import Level  # noqa: E402

level = Level("Playground", names="Levels/Yard/PlaygroundPlaces.cs")


def put(name, shape, x, y, rot=0, up=0, **extras):
    """Stands a thing on the lawn, which isn't quite even."""
    shape.colliders = []
    ground = 0.12 * np.sin(x * 0.5) * np.sin(y * 0.43 + 1)
    level.shape.part(name, shape, (x, y, ground + up), rot, **({"collider": "box"} | extras))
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
put("HotelGate", front, 13, -11, collider="none")
sign = Shape().box((1.1, 0.05, 0.42), (0, 0, -0.21), "cream", bevel=0.012).box((0.96, 0.01, 0.28), (0, -0.03, -0.14), "tomato", bevel=0)
sign.box((0.8, 0.012, 0.07), (0, -0.035, -0.035), "white", bevel=0)
put("ClosedSign", sign, 13, -11, up=1.75, mass=2, matter="Wood")
put("Poster", street.poster_board(), 17, -8.5, 270)
frame = Shape()
for x in (-1.2, 1.2):
    frame.box((0.3, 0.4, 2.4), (x, 0, 0), "slate", bevel=0.02)
frame.box((2.7, 0.4, 0.3), (0, 0, 2.4), "slate", bevel=0.02)
put("PrisonFrame", frame, 16.8, -12, 270, collider="none")
bars = Shape().box((2.04, 0.06, 0.1), colour="iron", bevel=0.01).box((2.04, 0.06, 0.1), (0, 0, 2.2), "iron", bevel=0.01)
for i in range(9):
    bars.cylinder(0.022, 2.2, (-0.96 + i * 0.24, 0, 0.05), "iron", 6)
put("PrisonGate", bars, 16.8, -12, 270, up=0.04)
notice = Shape().box((0.6, 0.02, 0.8), colour="butter", bevel=0).cylinder(0.16, 0.005, (0, -0.012, 0.45), "wine", 10, rot=(90, 0, 0)).box((0.4, 0.006, 0.08), (0, -0.012, 0.12), "ink", bevel=0)
put("PrisonNotice", notice, 16.8 - 0.06, -12, 270, up=0.9)

# half a rocket
stage = Shape().lathe([(0, 0.1), (0.14, 0.1), (0.2, 0.3), (0.2, 0.95), (0.1, 1.05), (0, 1.05)], colour="white", sides=14, colours=["iron", "iron", "tomato", "white", "steel", "steel"], smooth=False)
for i in range(4):
    stage.add(Shape().prism([(0.17, 0.15), (0.42, 0), (0.42, 0.2), (0.19, 0.5)], 0.03, (0, -0.015, 0), "tomato"), rot=i * 90 + 45)
ground = put("RocketHalf", stage, 2.5, 10.5)
level.marker("RocketTop", (2.5, 10.5, ground + 1.2))
level.build_places()
