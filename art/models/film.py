# builds: assets/models/props/Earth.glb assets/models/props/HomeGarden.glb assets/models/props/DeckChair.glb
"""Sets and things that only films show."""
import os
import sys
from pathlib import Path

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import props_film as film, props_yard as yard  # noqa: E402

OUT = Path(__file__).resolve().parents[2] / "assets/models/props"

for name, make in (("Earth", film.earth), ("HomeGarden", film.home_garden), ("DeckChair", yard.deck_chair)):
    shape = make()
    shape.save(OUT / f"{name}.glb", name=name, dynamic=1, collider="none")
    print(f"{name}: {shape.triangles()} triangles")
