# builds: assets/models/missions/Common.glb
"""What stands in the town in every mission."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit.level import Level  # noqa: E402
from kit.shape import Shape  # noqa: E402

WIDTH, DEPTH, TILT = 0.36, 0.48, 24

level = Level("Common", names="Levels/Missions/CommonPlaces.cs")
desk = Shape().cylinder(0.22, 0.06, colour="cocoa", sides=9, bevel=0.015).cylinder(0.06, 1.0, (0, 0, 0.04), "honey", 8)
top = Shape().box((2 * WIDTH + 0.12, DEPTH + 0.1, 0.04), colour="honey", bevel=0.012).box((2 * WIDTH + 0.12, 0.03, 0.08), (0, -DEPTH / 2 - 0.05, 0), "honey", bevel=0.01)
top.box((WIDTH + 0.03, DEPTH + 0.03, 0.012), (WIDTH / 2, 0, 0.04), "tomato", bevel=0.004).box((WIDTH, DEPTH, 0.05), (WIDTH / 2, 0, 0.05), "cream", bevel=0.006)
for i, (x, y, c) in enumerate(((0.08, 0.14, "tomato"), (0.17, 0.0, "sun"), (0.28, 0.1, "sea"), (0.26, -0.13, "leaf"))):
    top.cylinder(0.028, 0.003, (x, y, 0.1), c, 9)
    if i:
        top.box((0.09, 0.01, 0.002), (x - 0.06, y + 0.05, 0.1), "ink", bevel=0, rot=(0, 0, -40 if i % 2 else 35))
desk.add(top, (0, 0, 1.03), (TILT, 0, 0))
cover = Shape().box((WIDTH + 0.03, DEPTH + 0.03, 0.012), (WIDTH / 2 + 0.01, 0, 0), "tomato", bevel=0.004)
cover.ball(0.09, (WIDTH / 2, 0.05, 0.012), "sea", 12, 6, squash=0.12).box((0.2, 0.03, 0.006), (WIDTH / 2, -0.13, 0.012), "sun", bevel=0.002)

AT = (1.4, -6.2, 0.05)
level.shape.part("TripBook", desk, AT, 180, collider="box")
hinge = Shape().part("TripBookCover", cover, (0, 0, 0.104), 0)
tilted = Shape().add(hinge, (0, 0, 1.03), (TILT, 0, 0))
level.shape.add(tilted, AT, 180)
level.build_places()
