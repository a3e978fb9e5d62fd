# builds: assets/models/missions/Mission_3_3.glb
"""Mission 3_3: the street is a canal today. It leaves the town over both barriers, and behind the gardens it widens into a pond."""
import os
import sys

import numpy as np

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.dirname(HERE), os.path.join(os.path.dirname(HERE), "levels")]
from kit import Shape, course, mix, outdoors, plants, props_yard as yard  # noqa: E402
from kit.level import Level  # noqa: E402
from town.plan import CANAL  # noqa: E402
from town.street import EAST, WEST, height  # noqa: E402

# between the houses and most trees of the hills
LEVEL = 0.24                                   # of the water over the street
RAMP, TOP, FLIGHT = 6.5, 1.2, 11.0
STREET = 6.7                                   # half as wide, between the sandbags

way = course.course(CANAL, 1.5)
x, y = way[:, 0], way[:, 1]
town = (np.abs(x) < 53) & (np.abs(y) < 4)
pond = np.clip(1 - np.abs(x) / 34, 0, 1) * (y > 40)
pond = pond * pond * (3 - 2 * pond)
width = np.where(town, 2 * STREET, 8.2 + 14 * pond)


def under(k):
    """The highest ground below the canal there."""
    reach = width[k] / 2 + 1.5
    return max(height(x[k] + a, y[k] + b) for a in np.linspace(-reach, reach, 5) for b in np.linspace(-reach, reach, 5))


ground = np.array([LEVEL if town[k] else float(under(k)) + 0.35 for k in range(len(way))])
way[:, 2] = np.where(town & (np.abs(x) < 48), LEVEL, course.smooth(ground, 9))
bed = way.copy()

up, starts = np.zeros(len(way)), []
for gate in (WEST - 0.5, EAST + 0.5):
    d = np.where(np.abs(y) < 4, x - gate, 1e9) + 2.6
    up += np.where((d > -RAMP) & (d <= 0), TOP * (1 + d / RAMP), 0)
    t = np.clip(d / FLIGHT, 0, 1)
    up += np.where(d > 0, (TOP + 3.2 * t) * (1 - t), 0)
    starts.append(gate - 2.6 - RAMP)
way[:, 2] += up

WATER, DEEP, WOOD, GRASS = mix("sea", "sky", 0.35), mix("teal", "navy", 0.25), "honey", mix("grass", "moss", 0.4)
side = course.right(way)


def ribbon(s, a, b, left, right, drop, colour, material="Paint", alpha=1.0):
    """A level strip from one point to another."""
    corners = [bed[a] + side[a] * left[a], bed[a] + side[a] * right[a], bed[b] + side[b] * right[b], bed[b] + side[b] * left[b]]
    s.polygon([c - (0, 0, drop) for c in corners], colour, material=material)
    s.patches[-1].alpha = alpha


def wall(s, a, b, at, k, low, high, colour):
    """A board along one edge, seen from both sides."""
    p, q = bed[a] + side[a] * at[a], bed[b] + side[b] * at[b]
    quad = [p - (0, 0, low), q - (0, 0, low), q + (0, 0, high), p + (0, 0, high)]
    s.polygon(quad[::k], colour).polygon([c + side[a] * 0.14 * k for c in quad][::-k], colour)
    top = [p + (0, 0, high), q + (0, 0, high), q + side[b] * 0.14 * k + (0, 0, high), p + side[a] * 0.14 * k + (0, 0, high)]
    s.polygon(top[::-k], "butter")
    foot = [p + side[a] * 0.14 * k - (0, 0, low - 0.1), q + side[b] * 0.14 * k - (0, 0, low - 0.1), q + side[b] * 3.2 * k - (0, 0, 3.4), p + side[a] * 3.2 * k - (0, 0, 3.4)]
    s.polygon(foot[::k], GRASS)


level = Level("Mission_3_3", names="Levels/Missions/Scooters/ScootersPlaces.cs")
level.marker("Start", (-20, 9.0, 0.05), 0)
course.lanes(level, way, 2.1)
ramp = Shape().prism([(0, 0), (RAMP, 0), (RAMP, TOP), (0, 0.03)], 7.2, colour=WOOD, edge="tomato")
for k in range(3):
    for row in (-1, 0, 1):
        ramp.prism([(0.9 + k * 1.9, 0), (1.7 + k * 1.9, 0), (1.7 + k * 1.9, (1.7 + k * 1.9) / RAMP * TOP + 0.05), (0.9 + k * 1.9, (0.9 + k * 1.9) / RAMP * TOP + 0.05)], 0.7, (0, 3.25 + row * 2.1, 0), "sky")
for i, at in enumerate(starts):
    level.shape.part(f"Ramp{i + 1}", ramp, (at, -3.6, LEVEL), collider="none")
    level.marker(f"Leap{i + 1}", (at + RAMP + FLIGHT / 2, 0, 0), size=12)

PIECES, n = 12, len(way)
half = width / 2
for k in range(PIECES):
    pick = np.nonzero(np.arange(n) * PIECES // n == k)[0]
    water, banks = Shape(), Shape()
    for a in pick:
        b = (a + 1) % n
        ribbon(water, a, b, -half, half, 0, WATER, "Water", 0.78)
        ribbon(banks, a, b, -half, half, 0.3, DEEP)
        for way_out in (-1, 1):
            if not town[a]:
                wall(banks, a, b, half * way_out, way_out, 0.5, 0.42, WOOD if a % 4 else "oak")
            elif abs(x[a]) < 50:
                # sandbags keep the gardens dry
                for layer in range(2):
                    banks.box((1.42, 0.5, 0.26), bed[a] + side[a] * half[a] * way_out + (layer * 0.6, 0, -0.28 + layer * 0.24), ("sand", mix("sand", "cocoa", 0.18))[(a + layer) % 2], bevel=0.08, rot=a * 37 % 7 - 3.0)
        if pond[a] > 0.35 and a % 6 == 0:
            thing = (plants.reeds(int(a)), plants.water_lilies(int(a) % 5 + 1))[a // 6 % 2]
            banks.add(thing, bed[a] + side[a] * (half[a] * 0.78) * (-1, 1)[a // 6 % 2] + (0, 0, 0.02), float(a * 40 % 360))
        elif not town[a] and a % 17 == 0:
            banks.add(outdoors.tree(5 + a % 3, seed=int(a), crown=("leaf", "moss")[a % 2]), bed[a] + side[a] * (half[a] + 4.5) * (-1, 1)[a % 2] - (0, 0, 2.6))
    banks.add(course.buoys(bed, np.minimum(width, 11), np.isin(np.arange(n), pick) & ~town))
    if k == 0:
        banks.add(course.arch(11.5, 6.8, "teal"), (bed[5][0], 0, -0.1), 90)
    if pond[pick].max() > 0.9 and k % 2:
        at = pick[np.argmax(pond[pick])]
        banks.add(yard.rowing_boat(), bed[at] + side[at] * 8, 40)
    # its light is that over the roofs: pieces in the shade of a house would show
    mid = bed[pick[len(pick) // 2]] + (0, 0, 8)
    for name, s in (("Water", water), ("Banks", banks)):
        moved = Shape().add(s, -mid)
        level.shape.part(f"{name}{k + 1}", moved, mid, collider="none", shadow=0)

# what the films show: the canal, and who is the better captain
level.around((0, 0, LEVEL)).view("CanalView", (14, 0.6, 3.2), (-20, 0, 0.4), 56).view("CanalNearView", (-9, -2.4, 2.4), (-24, 2, 0.8), 56)
level.around((-2, -0.4, LEVEL)) \
    .stand("WreckSpot", (0, 0, 0), (-1, -0.4, 0)) \
    .look("WreckSinks", (0, 0, -1.5), (-1, -0.4, -0.9)) \
    .view("WreckView", (-5.2, -3.6, 1.7), (0.5, 0.4, 0.6), 54) \
    .stand("WinnerComes", (-12, 2, 0), (0, 2, 0)) \
    .stand("WinnerGoes", (26, 2, 0), (30, 2, 0))
level.around((-24, -0.2, LEVEL)) \
    .stand("FirstSpot", (0, 0, 0), (1, -0.25, 0)) \
    .stand("SecondSpot", (-5.5, 1.7, 0), (-4.5, 1.8, 0)) \
    .view("FirstView", (5.5, -3.2, 2.2), (-1, 0, 0.9), 52) \
    .view("FirstNearView", (3.4, -2, 1.5), (-0.6, 0.2, 1), 52)
level.card((1.5, -3.2, 1.5), (-4.6, 0.3, 1.15), 56, cast=[
    ("props/WaterScooter", "", (-3.0, -1.2, 0.1), 62),
    ("Player", "Sit", (-3.2, -1.3, 0.42), 62),
    ("props/WaterScooter", "", (-6.4, 2.2, 0.1), 75),
    ("Neighbour", "Sit", (-6.6, 2.1, 0.42), 75)])
level.build_places()
