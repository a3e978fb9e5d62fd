# builds: assets/ui/items
"""Pictures of all things that can be carried, for belt, backpack and shop: one light, one distance, a soft shadow.

A thing is turned so that it shows what it is; flat ones face the viewer, long ones lie across.
"""
import os
import sys
import tempfile
from pathlib import Path

import numpy as np
from PIL import Image, ImageEnhance, ImageFilter

ART = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(ART), str(ART / "models")]
from kit import Shape, blend, props_items as things  # noqa: E402
from props import ITEMS, shade  # noqa: E402

OUT = ART.parent / "assets/ui/items"
SIZE, FINE = 160, 2
HIDDEN = ("Crate", "Box", "Ball", "Bottle", "Plate", "Vase", "Can", "Cup", "Pan", "Book", "Key", "Lamp", "Radio", "Teddy", "Brick", "Boot",
          "AlarmClock", "HayBale", "CowDung", "GreenCrystal", "WaterBalloon", "CryoBullet", "LightningBullet", "AlienTablet", "Phone")

GUN = (0, 0, -62)
# degrees about x, y, z before the common view; the others stand as they are, a little turned
TURNS = {
    **dict.fromkeys(("Gun", "Blaster", "Shocker", "AppleGun", "GlueGun", "GravityGun"), GUN),
    **dict.fromkeys(("GateKey", "MedKey", "SilverKey", "GoldKey", "PrisonKey", "TractorsKey"), (62, 40, 0)),
    **dict.fromkeys(("CardSilver", "CardBlue", "CardGold", "CardGreen", "CardRed", "ElectronicCard", "AssembledCard", "BrokenCard", "BrokenCard2"), (58, 14, 0)),
    **dict.fromkeys(("Puzzle", "Puzzle2", "Puzzle3", "Puzzle4", "CompactDisk", "WaterValve"), (52, 12, 0)),
    **dict.fromkeys(("Nippers", "Wrench", "Saw", "CrowBar", "Shovel"), (64, 42, 0)),
    "FishNet": (25, 35, -40), "StickyBullet": (30, 25, -50), "SecretRocket": (0, 24, 0), "Firecracker": (0, 24, 0), "Lollipop": (0, 20, -10), "Battery": (0, 18, 0),
    "IceTrap": (18, 0, 0), "ElectroTrap": (18, 0, 0), "SoundTrap": (18, 0, 0), "PaperRoll": (10, 0, 20),
}


# drawn shorter than they are, or only a thin line would be left of them
STOUT = {"Shovel": 0.55, "CrowBar": 0.6, "FishNet": 0.6, "Saw": 0.8}


def flattened(s):
    """A shape with its moving parts in place."""
    r = Shape(); r.patches += s.patches
    for p in s.parts:
        r.add(flattened(p.shape), p.at, p.rot)
    return r


def framed(name):
    """The thing as the camera shall see it, as large as the picture allows."""
    s = shade(flattened(ITEMS[name][0]()), strength=0.5)
    s = Shape().add(s, scale=(1, STOUT.get(name, 1), 1))
    lo, hi = s.bounds()
    turned = Shape().add(Shape().add(s, -(lo + hi) / 2), rot=TURNS.get(name, (0, 0, -24)))
    v = np.concatenate([p.verts for p in turned.patches]) @ VIEW.T
    lo, hi = v.min(0), v.max(0)
    scale = 1 / max(hi[0] - lo[0], hi[1] - lo[1])
    return Shape().add(turned, -VIEW.T @ ((lo + hi) / 2) * scale, scale=scale)


TILT = np.radians(20)
# rows: right, up and towards the viewer of a camera that looks down a little on the thing's front
VIEW = np.array([[1, 0, 0], [0, np.sin(TILT), np.cos(TILT)], [0, -np.cos(TILT), np.sin(TILT)]])


def with_shadow(file):
    """A soft shadow below and behind, the same for all."""
    thing = Image.open(file).convert("RGBA").resize((SIZE, SIZE), Image.LANCZOS)
    alpha = Image.new("L", thing.size)
    alpha.paste(thing.getchannel("A"), (0, round(SIZE * 0.03)))
    alpha = alpha.filter(ImageFilter.GaussianBlur(SIZE * 0.022)).point(lambda a: a * 0.42)
    shadow = Image.merge("RGBA", [Image.new("L", thing.size, c) for c in (24, 18, 40)] + [alpha])
    alpha = thing.getchannel("A")
    thing = ImageEnhance.Contrast(ImageEnhance.Color(thing).enhance(1.3)).enhance(1.06)
    thing.putalpha(alpha)
    return Image.alpha_composite(shadow, thing)


def palette(picture, count=160, rounds=12):
    """Few colours, chosen with their transparency: a third of the file."""
    px = np.asarray(picture).reshape(-1, 4).astype(np.float32)
    px[:, :3] *= px[:, 3:] / 255
    kinds, back, times = np.unique(np.round(px / 3) * 3, axis=0, return_inverse=True, return_counts=True)
    rng = np.random.default_rng(1)
    centres = kinds[rng.choice(len(kinds), min(count, len(kinds)), False, np.sqrt(times) / np.sqrt(times).sum())]
    centres[0] = 0
    for _ in range(rounds):
        near = ((kinds[:, None] - centres[None]) ** 2).sum(2).argmin(1)
        for k in range(1, len(centres)):
            mine = near == k
            if mine.any():
                centres[k] = np.average(kinds[mine], axis=0, weights=times[mine])
    near = ((kinds[:, None] - centres[None]) ** 2).sum(2).argmin(1)
    colours = centres.copy()
    colours[:, :3] *= 255 / np.maximum(colours[:, 3:], 1)
    colours = np.clip(np.round(colours), 0, 255).astype(np.uint8)
    out = Image.fromarray(near[back.reshape(-1)].astype(np.uint8).reshape(picture.size[::-1]), "P")
    out.putpalette(colours[:, :3].tobytes())
    return out, colours[:, 3].tobytes()


def main(names):
    OUT.mkdir(parents=True, exist_ok=True)
    scene = blend.empty_scene()
    scene.render.film_transparent = True
    scene.render.image_settings.color_mode = "RGBA"
    blend.sky((0.62, 0.75, 1.0), 0.75)
    blend.add_light("AREA", (-2.2, -2.6, 3.2), power=190, colour=(1, 0.9, 0.74), size=1.6, aim=(0, 0, 0))
    blend.add_light("AREA", (2.8, 1.6, 1.4), power=110, colour=(0.7, 0.8, 1), size=1.2, aim=(0, 0, 0))
    shot = Path(tempfile.mkdtemp()) / "thing.png"
    towards = VIEW[2] * 6
    for name in names:
        thing = framed(name).to_blender(name)
        blend.shoot(shot, towards, (0, 0, 0), fov=2 * np.degrees(np.arctan(0.56 / 6)), size=(SIZE * FINE, SIZE * FINE), samples=40)
        picture, alpha = palette(with_shadow(shot))
        picture.save(OUT / f"{name}.png", optimize=True, transparency=alpha)
        import bpy
        bpy.data.objects.remove(thing, do_unlink=True)


if __name__ == "__main__":
    wanted = blend.script_arguments() or [n for n in ITEMS if n not in HIDDEN]
    main(wanted)
    print(f"{len(wanted)} pictures, {sum(f.stat().st_size for f in OUT.glob('*.png')) // 1024} KB")
