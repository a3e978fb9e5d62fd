# builds: assets/models/props/SkinBoxDefault.glb assets/models/props/SkinBoxHarvest.glb assets/models/props/SkinBoxWinter.glb
"""The boxes that costumes come out of, one for each collection, wide enough to stand in.

Parts Wall0 to Wall3 fold outwards about their own x, the lower edge. Part Lid lands at the marker LidRest.
"""
import math
import os
import sys
from pathlib import Path

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape  # noqa: E402
from kit.palette import darker, mix  # noqa: E402
from kit.shape import rotation  # noqa: E402

OUT = Path(__file__).resolve().parents[2] / "assets/models/props"
WIDTH, HEIGHT, THICK, RIBBON = 1.0, 0.7, 0.04, 0.17


def bow(colour):
    s = Shape().ball(0.075, (0, 0, 0.05), darker(colour, 0.15), 12, 8)
    for side in (-1, 1):
        s.add(Shape().ball(0.16, (0, 0, 0), colour, 14, 8, squash=0.55), (side * 0.19, 0, 0.11), (0, -side * 24, 0), (1.3, 0.8, 1))
    return s


def pumpkin():
    s = Shape().cylinder(0.035, 0.1, (0, 0, 0.26), "moss", 7, top=0.025, rot=(0, 12, 0))
    for i in range(8):
        s.ball(0.135, (0.1 * math.cos(i * math.tau / 8), 0.1 * math.sin(i * math.tau / 8), 0.14), "pumpkin", 10, 7, squash=1.1)
    for turn in (20, 140, 250):
        s.add(Shape().add(leaf("leaf"), (0, -0.33, 0.03), (-80, 0, 0), 1.7), rot=turn)
    return s


def snowy_bow():
    s = Shape().add(bow("tomato"), (0, 0, 0.05))
    for i, (x, y, r) in enumerate(((0, 0, 0.4), (-0.3, -0.3, 0.25), (0.3, -0.28, 0.26), (0.3, 0.3, 0.24), (-0.28, 0.3, 0.26))):
        s.ball(r, (x, y, 0), "white", 14, 8, squash=0.25, lumps=0.05, seed=i)
    return s


def leaf(colour):
    return Shape().prism([(0, -0.1), (0.055, -0.045), (0.055, 0.02), (0, 0.11), (-0.055, 0.02), (-0.055, -0.045)], 0.008, colour=colour)


def flake():
    s = Shape()
    for turn in (0, 60, 120):
        s.add(Shape().box((0.026, 0.008, 0.2), (0, 0, -0.1), "white", bevel=0.002), rot=(0, turn, 0))
    return s


# collection: paper, lining, lid, ribbon, what is printed on the paper, what sits on the lid
LOOKS = {
    "Default": ("teal", "sea", "gold", "tomato", Shape, lambda: bow("tomato")),
    "Harvest": ("pumpkin", "amber", "plum", "pine", lambda: leaf("butter"), pumpkin),
    "Winter": ("denim", "sky", mix("sky", "white", 0.5), "tomato", flake, snowy_bow),
}


def wall(paper, lining, ribbon, pattern):
    """Stands on its hinge, its outside to -y."""
    s = Shape().box((WIDTH, THICK, HEIGHT), colour=paper, bevel=0.015)
    s.box((WIDTH - 0.1, 0.01, HEIGHT - 0.1), (0, THICK / 2, 0.05), lining, bevel=0.003)
    s.box((RIBBON, THICK + 0.024, HEIGHT + 0.004), colour=ribbon, bevel=0.004)
    for x, z, turn in ((-0.33, 0.43, 25), (-0.24, 0.16, -30), (0.25, 0.44, -20), (0.33, 0.17, 35)):
        for side in (-1, 1):
            s.add(pattern(), (x, side * (THICK / 2 + 0.006) - 0.002, z), (0, turn, 0))
    return s


def box(collection):
    """Shut, standing on z = 0."""
    paper, lining, top, ribbon, pattern, crown = LOOKS[collection]
    s = Shape().box((WIDTH - THICK, WIDTH - THICK, THICK), colour=lining, bevel=0.01)
    for i in range(4):
        s.part(f"Wall{i}", wall(paper, lining, ribbon, pattern), rotation(i * 90) @ (0, (THICK - WIDTH) / 2, THICK / 2), i * 90, collider="none")
    lid = Shape().box((WIDTH + 0.09, WIDTH + 0.09, 0.2), colour=top, bevel=0.04).add(crown(), (0, 0, 0.2))
    for turn in (0, 90):
        lid.box((RIBBON, WIDTH + 0.11, 0.215), (0, 0, -0.004), ribbon, bevel=0.02, rot=turn)
    return s.part("Lid", lid, (0, 0, HEIGHT - 0.08), collider="none").marker("LidRest", (1.65, -1.05, 0), (0, 0, -55))


if __name__ == "__main__":
    for name in LOOKS:
        box(name).save(OUT / f"SkinBox{name}.glb", name=f"SkinBox{name}", dynamic=1, collider="none")
