# builds: assets/models/levels/Studio.glb assets/models/levels/Studio.things.glb assets/models/levels/Studio.day.png
"""Where the commercials are filmed: four small sets in a row, open to the camera, far away from every real place."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, furniture as fur, furniture_living as liv, furniture_rooms as rooms, outdoors as out, plants  # noqa: E402
from kit.level import DAY, Level  # noqa: E402
from kit.palette import mix  # noqa: E402
from kit.surface import Planks, Tiles, Wallpaper, panel  # noqa: E402

FAR = 1000                               # sideways from the middle of the world
STEP = 14                                # from set to set
W, D, H = 5.6, 3.6, 3.1

# A soft key light from the camera's right, and warm light all around.
LIGHT = {"sky": ((1.0, 0.93, 0.85), 0.85), "sun": ((1.0, 0.86, 0.66), 2.4, (48, 0, 52), 6), "fill": ((0, 0, 0), (0.08, 0.07, 0.07))}

level = Level("Studio", cell=STEP, size=1024, density=34, day=LIGHT)
level.times = {"day": LIGHT}


def room(floor, wall, back="charcoal"):
    """Three walls of painted board on a floor, with the props that hold them showing at the edges."""
    s = Shape()
    panel(s, (-W / 2 - 1.5, -D / 2 - 2.5, 0), (1, 0, 0), (0, 1, 0), W + 3, D + 2.5, floor)
    panel(s, (-W / 2, D / 2, 0), (1, 0, 0), (0, 0, 1), W, H, wall)
    for x, way in ((-W / 2, 1), (W / 2, -1)):
        start = (x, -D / 2 + 0.6, 0) if way > 0 else (x, D / 2, 0)
        panel(s, start, (0, way, 0), (0, 0, 1), D - 0.6, H, wall)
        s.box((0.09, 0.09, H + 0.05), (x, -D / 2 + 0.56, 0), "honey", bevel=0.01)
    s.box((W, 0.05, 0.16), (0, D / 2 - 0.03, 0), "white", bevel=0.01)
    return s


def stand(i, s):
    level.add(s, (FAR + i * STEP, 0, 0), cell=f"Set{i}")
    level.marker(f"Set{i}", (FAR + i * STEP, 0, 0))


# A living room that is worth a burglary.
den = room(Planks("oak"), Wallpaper("teal", mix("teal", "white", 0.18), 0.35, 0.7))
den.add(liv.round_rug(1.25, "wine", "butter"), (0, -0.3, 0.0))
den.add(liv.armchair("coral"), (0, 0.75, 0), 0)
den.add(fur.bookcase(1.2, 2.0, "cocoa", 3), (-1.95, 1.5, 0))
den.add(liv.picture(0.9, 0.65, 8), (0, 1.78, 2.5)).add(liv.picture(0.5, 0.4, 4), (1.0, 1.78, 2.3))
den.add(fur.round_table(0.42, "butter"), (1.55, 0.3, 0)).add(fur.round_table(0.42, "butter"), (-1.45, 0.15, 0))
den.add(plants.pot_plant("monstera", "sun", 2), (2.25, 1.3, 0))
stand(0, den)

# The bank: marble for those who don't look closely.
bank = room(Tiles("cream", "sand"), Wallpaper("wine", mix("wine", "tomato", 0.35), 0.35, 0.7))
for x in (-2.35, 2.35):
    bank.cylinder(0.3, 0.2, (x, 1.2, 0), "white", 14, 0.03).cylinder(0.21, 2.5, (x, 1.2, 0.2), "cream", 14, top=0.18).cylinder(0.3, 0.2, (x, 1.2, 2.7), "white", 14, 0.03)
bank.box((4.2, 0.12, 0.5), (0, 1.5, 2.45), "walnut", bevel=0.04).ball(0.24, (0, 1.4, 2.7), "gold", 14, 9)
bank.box((2.7, 0.7, 0.95), (0, -0.25, 0), "oak", bevel=0.03).box((2.9, 0.86, 0.09), (0, -0.25, 0.95), "walnut", bevel=0.03)
for i in range(4):
    bank.box((0.5, 0.03, 0.62), (-0.96 + i * 0.64, -0.61, 0.17), "honey", bevel=0.012)
    bank.ball(0.06, (-0.96 + i * 0.64, -0.63, 0.48), "gold", 9, 6)
stand(1, bank)

# A park, painted on a board.
park = Shape()
grass = out.ground(-W / 2 - 2, -D / 2 - 2.5, W / 2 + 2, D / 2 + 1.2, 0.5, lambda x, y: 0 * x,
                   lambda x, y: np.outer(0.5 + 0.5 * np.sin(x * 2.3) * np.cos(y * 1.9), np.array(mix("meadow", "grass", 0.2))) * 0.5 + np.array(mix("grass", "meadow", 0.5)) * 0.6)
park.add(grass)
park.box((W + 5, 0.05, 4.6), (0, D / 2 + 1.2, 0), "sky", bevel=0)


def board(x, y, r, c, squash=0.5, lift=0.0):
    """A round hill or cloud, sawn from plywood."""
    t = np.linspace(0, np.pi, 22)
    park.prism([(x + np.cos(a) * r, lift + np.sin(a) * r * squash) for a in t], 0.04, (0, y, 0), c)


board(-1.9, D / 2 + 0.9, 2.6, "leaf", 0.62)
board(2.0, D / 2 + 0.75, 3.0, "meadow", 0.42)
board(-0.2, D / 2 + 0.55, 1.9, "grass", 0.4)
park.prism([(2.0 + np.cos(a) * 0.5, 3.1 + np.sin(a) * 0.5) for a in np.linspace(0, 2 * np.pi, 24, endpoint=False)], 0.04, (0, D / 2 + 1.05, 0), "sun")
for x, z in ((-2.2, 3.1), (0.35, 3.45)):
    for dx, r in ((-0.42, 0.26), (0, 0.42), (0.45, 0.3)):
        board(x + dx, D / 2 + 0.98 - 0.06 * (dx == 0), r, "white", 1.0, z)
    park.tube([(x, D / 2 + 1.0, z + 0.3), (x, D / 2 + 1.0, 4.6)], 0.008, "charcoal", 4)
park.add(out.bench(), (0, 0.75, 0), 0).add(out.bush(0.7, flowers="rose", seed=1), (-2.35, 0.8, 0)).add(out.bush(0.55, flowers="sun", seed=4), (2.5, 0.5, 0))
park.add(out.flowers(1.2, 0.4, seed=5), (1.9, -0.5, 0)).add(plants.sunflower(1.7, 2), (1.9, 1.25, 0))
stand(2, park)

# A stage with a curtain, for products that speak for themselves.
show = Shape()
panel(show, (-W / 2 - 1.5, -D / 2 - 2.5, 0), (1, 0, 0), (0, 1, 0), W + 3, D + 2.5, Planks("honey"))
n = 90
x = np.linspace(-W / 2 - 0.6, W / 2 + 0.6, n)
fold = 0.11 * np.sin(x * 11) + 0.03 * np.sin(x * 4.3)
slope = np.gradient(fold, x)
v = np.concatenate([np.column_stack([x, D / 2 + fold, np.full(n, z)]) for z in (0.02, H + 0.5)])
normals = np.column_stack([slope, -np.ones(n), np.zeros(n)])
normals /= np.linalg.norm(normals, axis=1, keepdims=True)
show.sheet(v, [(i, i + 1, n + i + 1, n + i) for i in range(n - 1)], "plum", (0, -1, 0), normals=np.concatenate([normals, normals]))
show.cylinder(0.85, 0.14, (0, 0.1, 0), "tomato", 28, 0.03).cylinder(0.72, 0.05, (0, 0.1, 0.14), "butter", 28, 0.02)
for i in range(9):
    show.ball(0.07, (-2.6 + i * 0.65, -D / 2 + 0.25, 0.07), "lamp", 9, 6, material="Glow")
stand(3, show)

level.shape.colliders.clear()         # nobody walks here
level.build(bool(os.environ.get("FAST")))
if os.environ.get("VIEWS"):
    from kit import views
    views.shoot(level, {f"set{i}": ((FAR + i * STEP, -5.2, 1.7), (FAR + i * STEP, 0.6, 1.25), 48) for i in range(4)}, os.environ["VIEWS"], times=("day",))
