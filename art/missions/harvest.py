# builds: assets/models/missions/Mission_2_3.glb
"""Mission 2_3: a loop mown through the wheat behind the town, between the windmill and the church."""
import math
import os
import sys

import numpy as np

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.dirname(HERE), os.path.join(os.path.dirname(HERE), "levels")]
from kit import Shape, course, mix, plants, props_yard as yard  # noqa: E402
from kit.level import Level  # noqa: E402
from town.plan import WHEAT_LOOP  # noqa: E402
from kit.palette import darker  # noqa: E402
from town.street import height  # noqa: E402

BED, WIDTH, CROP = 0.2, 8.4, 0.95
WHEAT = [mix("butter", "amber", t) for t in (0.3, 0.42, 0.54, 0.68)]
FIELD = (-68, 61, 56, 106)                     # a square beyond it is meadow

way = course.course(WHEAT_LOOP, 1.6)
way[:, 2] = course.smooth(np.max([height(way[:, 0] + a, way[:, 1] + b) for a in (-3, 0, 3) for b in (-3, 0, 3)], 0) + BED, 4)
side = course.right(way)


def top(x, y):
    return float(height(x, y)) + CROP + 0.12 * math.sin(x * 1.7) * math.sin(y * 1.3) + 0.1


def crop(s, x0, y0, x1, y1, step=1.6):
    """The ears from above, but for the mown loop."""
    for x in np.arange(x0, x1, step):
        for y in np.arange(y0, y1, step):
            if np.min(np.hypot(way[:, 0] - x - step / 2, way[:, 1] - y - step / 2)) > WIDTH / 2 + 1.1:
                c = WHEAT[round(y / step) % 2 + int(0.95 + 0.95 * math.sin(x * 0.13 + 1.7 * math.sin(y * 0.21)))]
                s.polygon([(x, y, top(x, y)), (x + step, y, top(x + step, y)), (x + step, y + step, top(x + step, y + step)), (x, y + step, top(x, y + step))], c)
    return s


def stalks(s, picked):
    """What stands at the edges of the loop, in two crooked rows."""
    for k in (-1, 1):
        for i in picked:
            j, inner, outer = (i + 1) % len(way), WIDTH / 2 + 0.7, WIDTH / 2 + 3.4
            face = [way[n] + side[n] * k * off + np.array([0, 0, CROP - 0.05]) for n, off in ((i, inner), (i, outer), (j, outer), (j, inner))]
            s.polygon(face if k > 0 else face[::-1], WHEAT[i // 2 % 2])
        for row in (0, 1):
            for i in picked:
                a, b = way[i] + side[i] * k * (WIDTH / 2 + row * 0.8), way[(i + 1) % len(way)] + side[(i + 1) % len(way)] * k * (WIDTH / 2 + row * 0.8)
                for n in range(3):
                    p, q = a + (b - a) * n / 3, a + (b - a) * (n + 1) / 3
                    up = np.array([0, 0, CROP + 0.15 + 0.22 * math.sin(i * 2.3 + n * 1.9 + row) + row * 0.12])
                    m, low = (p + q) / 2, np.array([0, 0, 0.35])
                    out = side[i] * k * 0.1
                    face = [p - low, q - low, q + up * 0.75 + out, m + up + out, p + up * 0.75 + out]
                    s.polygon(face if k < 0 else face[::-1], WHEAT[(i + n + row) % 4])
    return s


level = Level("Mission_2_3", names="Levels/Missions/Harvest/HarvestPlaces.cs")
level.marker("Start", (-4, -9, 0.05), 0)
course.lanes(level, way, 2.5)
PIECES = 8
for k in range(PIECES):
    picked = [i for i in range(len(way)) if i * PIECES // len(way) == k]
    here = np.isin(np.arange(len(way)), [*picked, (picked[-1] + 1) % len(way)])
    level.shape.part(f"Stubble{k + 1}", course.road(way, WIDTH + 3, mix("sand", "cocoa", 0.28), darker("honey", 0.2), pick=here, depth=0.8), collider="none", shadow=0)
    beside = stalks(Shape(), picked)
    for i in picked:
        if i % 17 == 0:
            course.set_beside(beside, yard.hay_bale(), way, i, (-1, 1)[i // 17 % 2] * (WIDTH / 2 - 0.3), i * 31)
        # what grows in every field that nobody weeds
        for n in range(2):
            for m in (-1, 1):
                at = way[i] + side[i] * m * (WIDTH / 2 + 0.35 + (i * 5 + n * 3) % 4 * 0.4) + np.array([0, 0, CROP + 0.08])
                beside.ball(0.15, at + (way[(i + 1) % len(way)] - way[i]) * n * 0.5, (("tomato", "coral"), ("tomato", "sky"))[i % 2][n], 6, 3, squash=0.7)
        if i % 6 == 3:
            beside.add(plants.sunflower(2.3 + i % 3 * 0.2, i), way[i] + side[i] * (-1, 1)[i // 6 % 2] * (WIDTH / 2 + 0.6), float(i * 50 % 360))
        if i % 31 == 20:
            course.set_beside(beside, yard.scarecrow(), way, i, (-1, 1)[i // 31 % 2] * (WIDTH / 2 + 2.2))
    if k == 0:
        beside.add(course.arch(9.2, 10.4, "leaf"), way[5], (0, 0, 90))
    level.shape.part(f"Stalks{k + 1}", beside, collider="none", shadow=0)
for i, x in enumerate(range(FIELD[0], FIELD[2], 31)):
    for j, y in enumerate(range(FIELD[1], FIELD[3], 23)):
        s = crop(Shape(), x, y, x + 31, y + 23)
        if s.patches:
            level.shape.part(f"Crop{i + 1}{'AB'[j]}", s, collider="none", shadow=0)
level.card((-27, 64.4, 2.3), (-34, 66.4, 2), 58, cast=[("props/Harvester", "", (-35.6, 67, 0.75), 90), ("Neighbour", "Gasp", (-30.6, 65.4, 0.85), 90)])
level.build_places()
