"""A quick picture of kit things, side by side:
    blender -b --python-exit-code 1 --python art/look.py -- out.png furniture.wardrobe plants.tree "furniture.bed(colour='plum')"
"""
import importlib
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from kit import Shape, blend  # noqa: E402

out, *things = blend.script_arguments()
blend.empty_scene()
row, x = Shape(), 0.0


def flatten(s):
    """A shape with its moving parts in place."""
    r = Shape(); r.patches += s.patches
    for p in s.parts:
        r.add(flatten(p.shape), p.at, p.rot)
    return r


for t in things:
    module, call = t.split(".", 1)
    m = importlib.import_module("kit." + module)
    s = eval(call if "(" in call else call + "()", vars(m))
    print(f"{t}: {s.triangles()} triangles")
    s = flatten(s)
    lo, hi = s.bounds()
    row.add(s, (x - lo[0], 0, 0)); x += hi[0] - lo[0] + 0.4
lo, hi = row.bounds()
mid, span = (lo + hi) / 2, max(hi[0] - lo[0], (hi[2] - lo[2]) * 1.6, 1)
row.sheet([(-90, -90, 0), (90, -90, 0), (90, 90, 0), (-90, 90, 0)], [(0, 1, 2, 3)], colour="cream")
row.to_blender("Row")
blend.sky((0.55, 0.7, 1.0), 0.7)
blend.add_light("SUN", rot=(45, 12, 35), power=3.2, colour=(1, 0.86, 0.66), size=4)
blend.shoot(os.path.abspath(out), (mid[0] - span * 0.25, lo[1] - span * 1.15, mid[2] + span * 0.35), mid, fov=55, samples=48)
