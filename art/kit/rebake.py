"""Remembers the light that each piece of a level got, so that only what has changed since then, and what stands near it, is
baked anew."""
import hashlib
from pathlib import Path

import numpy as np

from . import bake

NEAR = 2.0             # metres around a changed thing; large ones reach farther


def light(memory, patches, uvs, charts, looks, lamps, samples):
    """What `bake.bake` returns. `memory` is a file that may be missing."""
    keys = np.array([_key(p, charts.dims[a:b]) for p, a, b in _spans(patches, range(len(charts.dims) + 1))])
    low, high = (np.array([f(p.verts, 0) for p in patches]) for f in (np.min, np.max))
    reach = np.array([NEAR + np.sqrt(p.sizes.prod(1).sum()) for p in patches])
    bulbs = {repr((m.name, np.round(at, 3).tolist(), np.round(rot, 3).tolist(), sorted(m.extras.items()))): (*at, m.extras["range"] * bake.REACH) for m, at, rot in lamps}
    way = hashlib.sha256(Path(bake.__file__).read_bytes() + repr([samples, *((t, k["sky"], k["sun"], "gain" in k) for t, k in looks.items())]).encode()).hexdigest()
    texel = np.concatenate([[0], np.cumsum(charts.counts)])
    layers = {name: np.zeros((texel[-1], 1 if name in ("open", "hidden") else 3), np.float32) for name in (*looks, "open", "hidden")}
    wanted = np.ones(len(patches), bool)
    old = np.load(memory) if memory.exists() else None
    if old is not None and str(old["way"]) == way:
        place = {k: i for i, k in enumerate(old["keys"])}
        kept = np.array([place.get(k, -1) for k in keys])
        gone = ~np.isin(old["keys"], keys)
        wanted = kept < 0
        for lo, hi, r in [*zip(low[wanted], high[wanted], reach[wanted]), *zip(old["low"][gone], old["high"][gone], old["reach"][gone])]:
            wanted |= np.all((low < hi + r) & (high > lo - r), 1)
        known = dict(zip(old["bulbs"].tolist(), old["shine"]))
        for x, y, z, r in (v for k, v in [*bulbs.items(), *known.items()] if k not in known or k not in bulbs):
            wanted |= (np.maximum(np.maximum(low - (x, y, z), (x, y, z) - high), 0) ** 2).sum(1) < r ** 2
        texels = {name: old[name] for name in layers}
        for (_, a, b), i in zip(_spans(patches, texel), kept):
            if i >= 0:
                for name, values in texels.items():
                    layers[name][a:b] = values[old["start"][i]:old["start"][i] + b - a]
    print(f"{wanted.sum()} of {len(patches)} pieces need new light", flush=True)
    if wanted.any():
        new, open_, hidden = bake.bake(patches, uvs, charts, looks, lamps, samples, wanted)
        fresh = np.concatenate([np.full(b - a, w) for (_, a, b), w in zip(_spans(patches, texel), wanted)])
        for name, values in {**new, "open": open_, "hidden": hidden}.items():
            layers[name][fresh] = values[fresh]
        memory.parent.mkdir(exist_ok=True)
        np.savez(memory, way=way, keys=keys, low=low, high=high, reach=reach, bulbs=np.array(list(bulbs)), shine=np.array(list(bulbs.values())),
                 start=np.array([a for _, a, _ in _spans(patches, texel)]), **{name: v.astype(np.float16) for name, v in layers.items()})
    return {t: layers[t] for t in looks}, layers["open"], layers["hidden"]


def _spans(patches, of_charts):
    """(patch, start, end), `of_charts` telling where each chart starts."""
    chart = 0
    for p in patches:
        yield p, of_charts[chart], of_charts[chart + len(p.sizes)]
        chart += len(p.sizes)


def _key(patch, dims):
    h = hashlib.sha256(f"{patch.material} {patch.casts}".encode())
    for a in (patch.verts.round(4), patch.colours.round(3), patch.uvs.round(4), dims):
        h.update(np.ascontiguousarray(a, np.float32).tobytes())
    return h.hexdigest()[:16]
