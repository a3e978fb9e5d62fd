# builds: assets/models/levels/Town.glb assets/models/levels/Town.things.glb assets/models/levels/Town.day.png assets/models/levels/Town.night.png
"""The town, the player's home, the neighbour's house and garden."""
import os
import sys
from pathlib import Path

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from kit.level import Level  # noqa: E402
from town import dressing, films, garden, house, story, street  # noqa: E402

level = Level("Town", cell=28, size=int(os.environ.get("SIZE", 2048)), density=9, fine=0.0155,
              names="Levels/Town/TownPlaces.cs", pictures=Path(__file__).parent / "town/portraits.jpg")
street.build(level)
garden.build(level)
cells, rooms = house.cells()
level.rooms += rooms
for cell, shape in cells:
    level.add(shape, cell=cell)
dressing.build(level)
level.labels = {f"Furniture{floor}": {"tag": "RoomFurniture"} for floor in ("First", "Second", "Third")}
story.build(level)
films.build(level)
level.build(bool(os.environ.get("FAST")))

if os.environ.get("VIEWS"):
    from kit import views
    from town import pictures
    wanted = os.environ.get("ONLY", "").split()
    views.shoot(level, {k: v for k, v in pictures.VIEWS.items() if not wanted or any(w in k for w in wanted)}, os.environ["VIEWS"],
                tuple(os.environ.get("TIMES", "day night").split()))
