# builds: assets/ui/items/SkinBoxHarvest.png assets/ui/items/SkinBoxWinter.png
"""Pictures of the seasons' boxes, taken as those of all other things are."""
import sys
from functools import partial
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parent))
import items  # noqa: E402
from skin_boxes import box  # noqa: E402

BOXES = {f"SkinBox{season}": (partial(box, season),) for season in ("Harvest", "Winter")}

items.ITEMS.update(BOXES)
items.main(BOXES)
