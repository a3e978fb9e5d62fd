# builds: assets/models/houses
"""Looks of the neighbour's house: models that fit the town when they stand at the world's origin.

    blender -b --python art/models/houses.py -- HOUSE_SNOW    only this one
"""
import os
import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path[:0] = [str(HERE), str(HERE.parent)]
from house_looks import fever, haunted, snow, sweets  # noqa: E402

OUT = HERE.parents[1] / "assets/models/houses"
LOOKS = {"HOUSE_SNOW": snow, "HOUSE_HAUNTED": haunted, "HOUSE_SWEETS": sweets, "HOUSE_VERNAK": fever}
MOST_TRIANGLES, MOST_BYTES = 60_000, 1_500_000

OUT.mkdir(parents=True, exist_ok=True)
for name, look in LOOKS.items():
    if "--" in sys.argv and name not in sys.argv:
        continue
    shape, path = look.build(), OUT / f"{name}.glb"
    shape.save(path, name=name)
    triangles, size = shape.triangles(), os.path.getsize(path)
    print(f"{name}: {triangles} triangles, {size // 1000} kB, {len(shape.parts)} parts")
    if triangles > MOST_TRIANGLES or size > MOST_BYTES:
        sys.exit(f"{name} is too heavy")
