# builds: assets/models/levels/Level3.glb assets/models/levels/Level3.things.glb assets/models/levels/Level3.day.png
"""Level3: the base on Mars."""
import os
import sys
from pathlib import Path

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from kit.level import Level  # noqa: E402
from mars import bridge, corridor, films, greenhouse, guards, halls, hub, lamps, machines, outside, quarters, ship, story  # noqa: E402

level = Level("Level3", cell=28, size=int(os.environ.get("SIZE", 2048)), density=9, day=lamps.DUSK, fine=0.0155,
              names="Levels/Level3/Level3Places.cs", pictures=Path(__file__).parent / "town/portraits.jpg")
level.times = {"day": lamps.DUSK}
for part in (outside, halls, machines, hub, quarters, corridor, bridge, greenhouse, ship, story, guards, films):
    part.build(level)
machines.show_from_afar(level.shape)
level.build(bool(os.environ.get("FAST")))
