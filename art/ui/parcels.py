# builds: assets/ui/items/AlienParcelAgatha.png assets/ui/items/AlienParcelBrancy.png assets/ui/items/AlienParcelMary.png assets/ui/items/AlienParcelMrCao.png assets/ui/items/AlienParcelNeighbor.png assets/ui/items/AlienParcelPeter.png
# needs: ../assets/ui/items/AlienParcel.png ../assets/ui/pictures/Agata.jpg ../assets/ui/pictures/Brancy.jpg ../assets/ui/pictures/MrCao.jpg
# needs: ../assets/ui/pictures/Mery.jpg ../assets/ui/pictures/Neighbour.jpg ../assets/ui/pictures/Piter.jpg
"""A parcel's picture for each of those who get one, with his face on it. Their photographs come from MissionPictures.cs."""
import os
import sys
from pathlib import Path

from PIL import Image, ImageDraw

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from items import OUT, SIZE, palette  # noqa: E402

FACES = {"Agatha": "Agata", "Brancy": "Brancy", "Mary": "Mery", "MrCao": "MrCao", "Neighbor": "Neighbour", "Peter": "Piter"}
WIDE, RIM, FINE = 0.66, 0.035, 4         # of the photograph, in parts of the picture
HEAD = (52, 68, 300, 316)                # where a photograph has it


def disc(size, colour):
    large = Image.new("L", (size * FINE,) * 2)
    ImageDraw.Draw(large).ellipse((0, 0, size * FINE - 1, size * FINE - 1), fill=255)
    flat = Image.new("RGBA", (size, size), colour)
    flat.putalpha(large.resize((size, size), Image.LANCZOS))
    return flat


parcel = Image.open(OUT / "AlienParcel.png").convert("RGBA")
for name, photograph in FACES.items():
    picture, size = parcel.copy(), round(SIZE * WIDE)
    at = (SIZE - size, SIZE - size)
    for inset, colour in ((0, (58, 34, 24)), (RIM / 2, (255, 250, 240))):
        d = round(SIZE * inset)
        picture.alpha_composite(disc(size - 2 * d, colour), (at[0] + d, at[1] + d))
    d = round(SIZE * RIM * 1.3)
    face = Image.open(OUT.parent / "pictures" / f"{photograph}.jpg").convert("RGBA").crop(HEAD).resize((size - 2 * d,) * 2, Image.LANCZOS)
    face.putalpha(disc(size - 2 * d, (0, 0, 0)).getchannel("A"))
    picture.alpha_composite(face, (at[0] + d, at[1] + d))
    small, alpha = palette(picture)
    small.save(OUT / f"AlienParcel{name}.png", optimize=True, transparency=alpha)
