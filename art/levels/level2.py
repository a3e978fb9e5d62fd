# builds: assets/models/levels/Level2.glb assets/models/levels/Level2.things.glb assets/models/levels/Level2.night.png
"""Level2: what lies below the neighbour's house."""
import os
import sys
from pathlib import Path

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from kit.level import Level  # noqa: E402
from cellar import curios, guards, hideouts, house, lower, machines, story, upper  # noqa: E402

# No sky gets down here: what the lamps leave out is a green dusk.
DUSK = {"sky": ((0, 0, 0), 0), "sun": ((0, 0, 0), 0, (0, 0, 0), 1), "fill": ((0.048, 0.084, 0.084), (0.048, 0.084, 0.084))}

level = Level("Level2", cell=10, size=int(os.environ.get("SIZE", 1536)), density=9.5, fine=0.0155, night=DUSK, names="Levels/Level2/Level2Places.cs",
              pictures=Path(__file__).parent / "town/portraits.jpg")
del level.times["day"]
house.build(level)
machines.build(level)
upper.build(level)
lower.build(level)
story.build(level)
guards.build(level)
hideouts.build(level)
curios.build(level)
level.build(bool(os.environ.get("FAST")))
