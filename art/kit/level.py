"""Puts a level together: the ground in cells for culling with its light for day and night, and a small model of all that
is marked or moves on it, which can be built anew without baking."""
import os
import sys
from pathlib import Path

import numpy as np

from . import lightmap, words
from .glb import Glb
from .shape import Shape, looking, rotation, sharpen, upright

ROOT = Path(__file__).resolve().parents[2]

# sky: colour, strength; sun: colour, strength, direction, softness; fill: light from everywhere in rooms, and outdoors;
# gain: how much brighter eyes see what falls into a room
DAY = {"sky": ((0.50, 0.68, 1.0), 0.62), "sun": ((1.0, 0.79, 0.53), 3.8, (56, 0, -42), 1.2),
       "fill": ((0.50, 0.46, 0.42), (0.15, 0.15, 0.17)), "gain": (3.6, 3.25, 2.9)}
NIGHT = {"sky": ((0.17, 0.27, 0.62), 0.24), "sun": ((0.55, 0.72, 1.0), 0.75, (42, 0, -38), 1.5),
         "fill": ((0.066, 0.074, 0.125), (0.014, 0.020, 0.042))}

GROUND_IS_OLD = 3      # what a script ends with when only its things are up to date
FAR = 1000             # metres at which all but little things are still drawn


class Around:
    """Places of a film around a thing, or around the middle of the town."""

    def __init__(self, level, at=(0, 0, 0), turn=0):
        self.level, self.at, self.turn = level, np.append(at, 0)[:3], rotation(turn)

    def view(self, name, at, to, lens=50, roll=0):
        """What a camera sees from one point towards another; `lens` is the angle from the lower to the upper edge."""
        return self._mark(name, at, looking(np.subtract(to, at)) @ rotation((0, -roll, 0)), lens=lens)

    def look(self, name, at, to):
        """Where something is that looks straight at a point."""
        return self._mark(name, at, looking(np.subtract(to, at)))

    def stand(self, name, at, to, lean=0):
        """Where somebody stands or passes, with his face towards a point; `lean` tilts him back, up to 90 degrees on his back."""
        return self._mark(name, at, looking(np.subtract(to, at) * (1, 1, 0)) @ rotation((-lean, 0, 0)))

    def fly(self, name, at, nose, turn=0):
        """Where something that flies passes, with its upper end pointing along `nose`."""
        return self._mark(name, at, upright(nose) @ rotation(turn))

    def _mark(self, name, at, rot, **extras):
        self.level.marker(name, self.at + self.turn @ np.asarray(at, float), self.turn @ rot, **extras)
        return self


class Level:
    def __init__(self, name, cell=24, size=2048, density=7, day=DAY, night=NIGHT, fine=0.0, names=None, pictures=None):
        self.name, self.cell, self.size, self.density = name, cell, size, density
        self.fine = fine                      # roundings finer than this become plain edges
        self.pictures = pictures              # what hangs in its frames, one .jpg
        self.names = names                    # the C# file that tells the game's code what is marked here
        self.times = {"day": day, "night": night}
        self.shape = Shape()
        self.cells = []                       # cell of each patch
        self.labels = {}                      # extras of a cell's node; one with a tag can be hidden by the game
        self.walkable = []                    # (name, patches, extras): colliders that follow the ground
        self.rooms = []                       # (low corner, high corner, how much daylight gets in)

    def add(self, shape, at=(0, 0, 0), rot=0, scale=1, cell=None):
        """Adds a thing; without a named cell it falls into the square of ground where it stands."""
        n = len(self.shape.patches)
        self.shape.add(shape, at, rot, scale)
        self.shape.patches[n:] = [sharpen(p, self.fine) for p in self.shape.patches[n:]]
        for p in self.shape.patches[n:]:
            c = (p.verts.min(0) + p.verts.max(0)) / 2
            self.cells.append(cell or f"Cell_{int(c[0] // self.cell)}_{int(c[1] // self.cell)}")
        return self

    def collider(self, name, shape, **extras):
        """An invisible mesh collider."""
        self.walkable.append((name, shape.patches, extras))
        return self

    def marker(self, name, at, rot=0, size=(1, 1, 1), **extras):
        self.shape.marker(name, at, rot, size, **extras)
        return self

    def around(self, at, turn=0):
        """For the marks of a film, given in metres from a thing: where it goes, they go."""
        return Around(self, at, turn)

    def zone(self, name, tag, lo, hi, **extras):
        """A trigger volume between two corners."""
        lo, hi = np.asarray(lo, float), np.asarray(hi, float)
        return self.marker(name, (lo + hi) / 2, 0, hi - lo, zone=tag, **extras)

    def put(self, name, shape, at, rot=0, **extras):
        """A thing that is touched as a whole: a box, if nothing else is said."""
        shape.colliders = []
        self.shape.part(name, shape, at, rot, **({"collider": "box"} | extras))
        return self

    def card(self, at, to, lens, cast=(), when="day"):
        """The picture on a mission's card, from one point towards another, and who is in it: (model, clip, place, turn, size)."""
        self.marker("CardView", at, looking(np.subtract(to, at)), lens=lens, when=when)
        for i, (who, clip, place, turn, *size) in enumerate(cast):
            self.marker(f"Card{i + 1}", place, turn, *size, who=who, clip=clip)
        return self

    def lamps(self):
        found = []

        def search(s, at, rot):
            for m in s.markers:
                if "lamp" in m.extras:
                    found.append((m, rot @ m.at + at, rot @ m.rot))
            for p in s.parts:
                search(p.shape, rot @ p.at + at, rot @ p.rot)
        search(self.shape, np.zeros(3), np.eye(3))
        return found

    def build(self, fast=False):
        """Writes the things, and if they are asked for or don't exist yet, the ground and its light maps."""
        self._check()
        out = ROOT / "assets/models/levels"
        patches = self.shape.patches
        self._calm(self.shape)
        self.write_things(out / f"{self.name}.things.glb")
        print(f"{self.name}: {len(self.shape.colliders)} boxes, {len(self.shape.parts)} moving parts, {len(self.shape.markers)} markers")
        if not os.environ.get("LIGHT") and (out / f"{self.name}.glb").exists():
            if not self._same_ground():
                print(f"{self.name}: its ground or lamps have changed since the light was baked")
                sys.exit(GROUND_IS_OLD)
            return self
        game, bake, charts = lightmap.pack(patches, self.size, self.density)
        self.light = self._light(patches, bake, charts, fast)
        lightmap.sew([*self.light.values()], patches, game)
        for time in self.times:
            lightmap.save_png(out / f"{self.name}.{time}.png", self.light[time])
        self.write_ground(out / f"{self.name}.glb", game)
        self.game = game
        self._memory().parent.mkdir(exist_ok=True)
        np.savetxt(self._memory(), self._weights(), "%.4f")
        print(f"{self.name}: {self.shape.triangles()} triangles, {len(set(self.cells))} cells")
        return self

    def build_places(self):
        """Writes nothing but what is marked or moves: to be laid over a level that stands."""
        self._check()
        path = ROOT / f"assets/models/missions/{self.name}.glb"
        path.parent.mkdir(exist_ok=True)
        self._calm(self.shape)
        self.write_things(path)
        print(f"{self.name}: {len(self.shape.parts)} things, {len(self.shape.markers)} markers")
        return self

    def _check(self):
        double = words.doubles(self.shape)
        if double:
            raise ValueError(f"{self.name}: names used twice: {double}")
        words.check(self.name, self.shape)
        if self.names:
            words.constants(self.shape, ROOT / "src/Game" / self.names, f"What {self.name}'s model has by name.")

    def _memory(self):
        return ROOT / f"art/.built/light-{self.name}.txt"

    def _same_ground(self):
        """Compares with what the light was last baked for, but for the last digits, in which machines differ."""
        if not self._memory().exists():
            return False
        old, new = np.loadtxt(self._memory(), ndmin=2), self._weights()
        return old.shape == new.shape and np.allclose(old, new, rtol=0, atol=0.001)

    def _weights(self):
        """Numbers that change with every vertex, colour and lamp."""
        def weigh(a):
            a = np.asarray(a, float).reshape(len(a), -1)
            return (a * (1 + np.sin(np.arange(a.size).reshape(a.shape) * 12.9898))).sum()
        order, rows = sorted(set(self.cells)), {}
        for cell, p in zip(self.cells, self.shape.patches):
            rows[cell] = rows.get(cell, 0) + np.array([len(p.faces), weigh(p.verts), weigh(p.colours), p.light + p.alpha])
        lamps = [(weigh(at), weigh(rot), m.extras["intensity"], m.extras["range"]) for m, at, rot in self.lamps() if m.extras.get("bake", 1)]
        return np.array([rows[c] for c in order] + lamps)

    def _calm(self, shape, inside=False):
        """Marks moving parts in rooms: sun and moon don't reach them, so they throw no shadow, and furniture isn't missed from afar."""
        for p in shape.parts:
            indoors = inside or any(np.all(p.at > lo) and np.all(p.at < hi) for lo, hi, _ in self.rooms)
            if indoors and "mass" not in p.extras:
                p.extras = {**p.extras, "shadow": 0}
                if "Door" not in p.extras.get("tag", "") and p.extras.get("tag") != "Glass" and not p.name.startswith("Window"):
                    p.extras.setdefault("reach", 13)
            self._calm(p.shape, indoors)

    def write_things(self, path):
        g = Glb()
        g.belongings(self.shape)
        g.save(path)

    def write_ground(self, path, uvs):
        """The model for light maps whose places are `uvs`."""
        patches = self.shape.patches
        g = Glb(self.pictures)
        for cell in sorted(set(self.cells)):
            reach = {i: self._reach(patches[i], cell) for i, c in enumerate(self.cells) if c == cell}
            for far in sorted(set(reach.values()), reverse=True):
                pick = [i for i, r in reach.items() if r == far]
                name, extras = (f"{cell}Near{far}", {"reach": far}) if far < FAR else (cell, {})
                g.node(name, g.mesh(name, [patches[i] for i in pick], [uvs[i] for i in pick]), collider="none", **extras, **self.labels.get(cell, {}))
        for name, ps, extras in self.walkable:
            g.node(name, g.mesh(name, ps), **{"collider": "mesh", "hidden": 1, **extras})
        g.save(path)

    def _reach(self, patch, cell):
        """Metres from which on a little thing would be a few pixels."""
        size = np.linalg.norm(np.ptp(patch.verts, axis=0))
        if patch.material in ("Glow", "Lamp") or size > 0.32:
            return FAR
        return 15 if cell in self.labels or size < 0.13 else 32

    def _light(self, patches, uvs, charts, fast):
        from . import rebake
        lamps = [lamp for lamp in self.lamps() if lamp[0].extras.get("bake", 1)]
        light, open_, hidden = rebake.light(ROOT / f"art/.cache/{self.name}.npz", patches, uvs, charts, self.times, lamps, 24 if fast else 48)
        return self._finish(patches, charts, {t: charts.image(l) for t, l in light.items()}, charts.image(open_), charts.image(hidden[:, 0], 1))

    def _finish(self, patches, charts, light, open_, hidden):
        """Takes out the grain and adds what comes from everywhere."""
        owners = charts.owners()
        seen = lightmap.seen(hidden, owners)
        inside = self._indoors(patches, owners)[..., None]
        # where little light comes in, there is more grain
        light = {t: np.where(inside >= 0, lightmap.smooth(l, seen, owners, rounds=6), lightmap.smooth(l, seen, owners, rounds=2)) for t, l in light.items()}
        open_ = lightmap.smooth(np.repeat(open_, 3, 2), seen, owners)[..., :1]
        lightmap.spread([open_, *light.values()], owners)
        lightmap.revive([open_, *light.values()], seen, patches, owners)
        open_ = 0.12 + 0.88 * open_                            # nothing is pitch-black
        for time, l in light.items():
            look = self.times[time]
            room, free = (np.array(c) for c in look["fill"])
            gain = 1 + (inside > 0) * (np.array(look.get("gain", 1)) - 1)
            light[time] = l * gain + open_ * np.where(inside > 0, inside * room, free)
        return light

    def _indoors(self, patches, owners):
        """For each texel, how much daylight its room gets; -1 outdoors."""
        value = []
        for p in patches:
            low, high = p.verts.min(0), p.verts.max(0)
            c = (low + high) / 2 + p.normals.mean(0) * 0.05
            # the ground around a barn has its middle in there, too
            value += [next((f for lo, hi, f in self.rooms if np.all(c > lo) and np.all(c < hi) and np.all(high - low < np.subtract(hi, lo) + 1.5)), -1.0)] * len(p.sizes)
        return np.array(value + [-1.0], np.float32)[owners]
