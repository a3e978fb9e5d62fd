# builds: assets/models/missions/Mission_1_4.glb
"""Mission 1_4: down the street, over the barrier, around the hills and back."""
import os
import sys

import numpy as np

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.dirname(HERE), os.path.join(os.path.dirname(HERE), "levels")]
from kit import Shape, course, furniture_workshop as shop, mix, props_yard as yard  # noqa: E402
from kit.level import Level  # noqa: E402
from town.plan import KART_TRACK  # noqa: E402
from town.street import EAST, WEST, height, road  # noqa: E402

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


way = course.course(KART_TRACK, 1.5)
town = (np.abs(way[:, 0]) < 57) & (np.abs(way[:, 1]) < 4)
tarred = town | ((way[:, 0] > 50) & (np.abs(way[:, 1] - road(way[:, 0])) < 1.5))
ground = np.where(tarred, -0.1, height_under(way[:, 0], way[:, 1]) + BED)
way[:, 2] = np.where(town & (np.abs(way[:, 0]) < 50), -0.1, course.smooth(ground, 4))
bed = way.copy()
up, starts = leaps(way)
way[:, 2] += up
street = bed * np.where(town, [[1], [0], [1]], 1).T
EARTH = mix("sand", "honey", 0.35)

level = Level("Mission_1_4", names="Levels/Missions/Crabs/CrabsPlaces.cs")
level.marker("Start", (-20, 5.4, 0.05), 0)
course.lanes(level, way, 1.9)
ramp = Shape().prism([(0, 0), (RAMP, 0), (RAMP, TOP), (0, 0.03)], 6.6, colour="honey", edge="tomato")
for k in range(3):
    for y in (-1, 1):
        ramp.prism([(0.9 + k * 1.9, 0), (1.9 + k * 1.9, 0), (1.9 + k * 1.9, (1.9 + k * 1.9) / RAMP * TOP + 0.05), (0.9 + k * 1.9, (0.9 + k * 1.9) / RAMP * TOP + 0.05)], 0.7, (0, 2.95 + y * 1.9, 0), "sun")
for i, x in enumerate(starts):
    level.shape.part(f"Ramp{i + 1}", ramp, (x, -3.3, -0.1), collider="none")
    level.marker(f"Leap{i + 1}", (x + RAMP + FLIGHT / 2, 0, 0), size=12)
# in pieces, so that what is out of sight isn't drawn
PIECES = 9
for k in range(PIECES):
    part = np.arange(len(way)) * PIECES // len(way)
    here = (part == k) | (np.roll(part, 1) == k)
    level.shape.part(f"Road{k + 1}", course.road(bed, 7.4, EARTH, mix(EARTH, "meadow", 0.5), pick=~tarred & here, depth=1.2), collider="none", shadow=0) if (~tarred & here).any() else None
    beside = course.kerbs(street, 7.84, pick=(part == k) & (np.abs(bed[:, 0]) < 47) & (np.abs(bed[:, 1]) < 2)) if k in (0, PIECES - 1, 1, 2) else Shape()
    beside.add(course.posts(bed, 7.3, (part == k) & ~tarred))
    for i in np.nonzero((part == k) & ~town)[0]:
        bend = np.cross(way[i] - way[i - 6], way[(i + 6) % len(way)] - way[i])[2]
        if i % 5 == 0 and bend < -10:
            course.set_beside(beside, course.chevron(), bed, i, -5.2)
        elif i % 7 == 0:
            course.set_beside(beside, (yard.hay_bale(), shop.tyres())[i % 2], bed, i, (-1, 1)[i // 7 % 2] * 4.6, i * 40)
    if k == 0:
        beside.add(course.arch(height=6.2), (bed[5][0], 0, -0.1), 90)
    if beside.patches:
        level.shape.part(f"Beside{k + 1}", beside, collider="none")

# what the films show: the march through the street, and where the kart comes to rest
level.around((0, 0)).view("MarchView", (4, -0.3, 0.55), (10, -0.3, 0.7), 58)\
    .stand("MarchStart", (17, 2.4, -0.1), (0, 2.4, 0)).stand("RetreatStart", (-10.3, -1.9, -0.1), (0, -1.9, 0)) \
    .stand("GaspSpot", (10.5, -5.2, 0.05), (10, 0, 0))
level.around((-22, 0, -0.1)) \
    .stand("KartSpot", (0, 0, 0), (1, 0, 0)) \
    .view("RetreatView", (-4.5, -1.2, 2.6), (10, 0, 0.2), 60) \
    .view("CheerView", (3.4, 2.9, 1.2), (0.6, 0, 1.1), 52) \
    .stand("LoserSpot", (0.2, 0, 0.25), (3, -3, 0)) \
    .view("DanceView", (4.3, -4, 1.9), (0, 0, 0.7), 54)
level.card((-24.4, -1.5, 0.75), (-29.5, 0.4, 0.85), 56, cast=[
    ("props/Kart", "", (-29.2, 0.5, -0.1), 90),
    ("Player", "Sit", (-29.5, 0.5, 0), 90),
    ("props/Crab", "", (-26.6, -0.7, -0.1), 60),
    ("props/Crab", "", (-27.2, 1.7, -0.1), 110),
    ("props/Crab", "", (-28.3, -1.9, -0.1), 75)])
level.build_places()
