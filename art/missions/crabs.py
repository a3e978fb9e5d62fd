# builds: assets/models/missions/Mission_1_4.glb
# needs: kit levels/town/street.py
"""Mission 1_4: down the street, over the barrier, around the hills and back."""
import os
import sys

import numpy as np

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.dirname(HERE), os.path.join(os.path.dirname(HERE), "levels")]
from kit import Shape, course  # noqa: E402
from kit.level import Level  # noqa: E402
from town.street import EAST, WEST, height  # noqa: E402

WAY = [(-36, 0), (-18, 0.7), (0, 0.2), (22, -0.7), (40, 0), (54, 0), (66, -1), (78, -5.3), (88, -12), (91, -21), (85, -30), (72, -36.5), (58, -43), (48, -53), (36, -60), (22, -64),
       (6, -66), (-10, -65), (-19, -62), (-25, -57), (-32, -49), (-42, -43), (-55, -36), (-65, -26), (-69, -15), (-67, -5), (-58, -0.8), (-50, 0)]
BED = 0.22                                     # of the track above the ground
RAMP, TOP, FLIGHT = 6.5, 1.25, 11.0            # before and over the barriers at both ends of the street


def height_under(x, y):
    """The ground beyond the town is coarse: highest of what is around."""
    return np.max([height(x + a, y + b) for a in (-3, 0, 3) for b in (-3, 0, 3)], 0)


def leaps(way):
    """How high the barriers make everybody jump, and where the ramps begin."""
    up, starts = np.zeros(len(way)), []
    for x in (WEST - 0.5, EAST + 0.5):
        d = way[:, 0] - x
        d = np.where(np.abs(way[:, 1]) < 4, d, 1e9) + 2.6       # from the ramp's upper end
        up += np.where((d > -RAMP) & (d <= 0), TOP * (1 + d / RAMP), 0)
        t = np.clip(d / FLIGHT, 0, 1)
        up += np.where(d > 0, (TOP + 3.2 * t) * (1 - t), 0)
        starts.append(x - 2.6 - RAMP)
    return up, starts


way = course.course(WAY, 1.5)
town = (np.abs(way[:, 0]) < 57) & (np.abs(way[:, 1]) < 4)
ground = np.where(town, -0.1, height_under(way[:, 0], way[:, 1]) + BED)
way[:, 2] = np.where(town & (np.abs(way[:, 0]) < 50), -0.1, course.smooth(ground, 4))
bed = way.copy()
up, starts = leaps(way)
way[:, 2] += up

level = Level("Mission_1_4", names="Levels/Missions/Crabs/CrabsPlaces.cs")
level.marker("Start", (-20, 5.4, 0.05), 0)
course.lanes(level, way)
level.shape.part("Track", course.road(bed, 7.4, pick=~town), collider="none")
ramp = Shape().prism([(0, 0), (RAMP, 0), (RAMP, TOP), (0, 0.03)], 7.2, colour="honey", edge="tomato")
for i, x in enumerate(starts):
    level.shape.part(f"Ramp{i + 1}", ramp, (x, -3.6, -0.1), collider="none")
level.build_places()
