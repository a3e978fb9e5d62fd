"""Finds every chart a place in the light map.

A chart of w x h texels stretches from the middle of its first texel to the middle of its last, so
charts need no gap between them. For baking it covers its texels whole.
"""
from dataclasses import dataclass

import numpy as np

NOWHERE = -9e9


@dataclass
class Charts:
    """Where charts lie in a square image: corner and size in texels. Texels are counted chart by chart, row by row."""
    place: np.ndarray
    dims: np.ndarray
    size: int

    @property
    def counts(self):
        return self.dims.prod(1)

    def pixels(self):
        """Each texel's place in the flat image."""
        chart = np.repeat(np.arange(len(self.dims)), self.counts)
        i = np.arange(len(chart)) - np.repeat(np.cumsum(self.counts) - self.counts, self.counts)
        (x, y), w = self.place[chart].T, self.dims[chart, 0]
        return (y + i // w) * self.size + x + i % w

    def image(self, texels, empty=0):
        flat = np.full((self.size ** 2, *texels.shape[1:]), empty, texels.dtype)
        flat[self.pixels()] = texels
        return flat.reshape(self.size, self.size, *texels.shape[1:])

    def owners(self):
        """The chart at each place of the image, or -1."""
        return self.image(np.repeat(np.arange(len(self.dims), dtype=np.int32), self.counts), -1)

    def some(self, pick):
        """These charts alone, in the smallest image that holds them: baking costs as much as the image is large."""
        dims = self.dims[pick]
        size = int(max(dims.max(), np.sqrt(dims.prod(1).sum()))) + 1
        while (place := _shelves(dims, size)) is None:
            size = int(size * 1.03) + 1
        return Charts(place, dims, size)


def pack(patches, size, density):
    """Returns (uv for the game, uv for baking in texels, charts); both uv lists have (faces, 4, 2) a patch."""
    for attempt in range(20):
        scale = density * 0.93 ** attempt
        wh = [np.clip(np.round(p.sizes * scale * p.light) + 1, 2, size // 2).astype(int) for p in patches]
        flat = np.concatenate(wh)
        flip = flat[:, 1] > flat[:, 0]
        dims = np.where(flip[:, None], flat[:, ::-1], flat)
        place = _shelves(dims, size)
        if place is not None:
            break
    else:
        raise ValueError("the light map is too small")
    game, bake, start = [], [], 0
    for p, t in zip(patches, wh):
        k = start + p.charts[:, None]
        uv = np.where(flip[k][..., None], p.uvs[..., ::-1], p.uvs)
        d, at = dims[k], place[k]
        game.append((at + 0.5 + uv * (d - 1)) / size)
        flat = np.ptp(uv, axis=1).min(1) < 1e-6              # narrow roundings share the edge of a chart: nothing to bake there
        bake.append(np.where(flat[:, None, None], NOWHERE, at + uv * d))
        start += len(t)
    charts = Charts(place, dims, size)
    print(f"light map: {len(dims)} charts, {charts.counts.sum() / size ** 2:.0%} used, {scale:.1f} texels/m")
    return game, bake, charts


def _shelves(dims, size):
    order = np.lexsort((-dims[:, 0], -dims[:, 1]))
    place = np.zeros_like(dims)
    x = y = shelf = 0
    for k in order:
        w, h = dims[k]
        if x + w > size:
            x, y = 0, y + shelf
            shelf = 0
        if shelf == 0:
            shelf = h
        if y + h > size:
            return None
        place[k] = x, y
        x += w
    return place


def seen(hidden, owners):
    """Texels to be trusted: those that are mostly free, or else the freest of their chart."""
    used = owners >= 0
    least = np.ones(owners.max() + 1, np.float32)
    np.minimum.at(least, owners[used], hidden[used])
    return used & (hidden < np.clip(least[owners] + 0.1, 0.5, 0.92))


def smooth(light, alpha, owners, rounds=2, strength=0.35):
    """Takes the grain out of a baked image, chart by chart; fills texels that no face covers."""
    ok = (alpha > 0.5) & (owners >= 0)
    out = np.where(ok[..., None], light, 0).astype(np.float32)
    for _ in range(12):                                    # holes within charts
        total, weight = np.zeros_like(out), np.zeros(out.shape[:2], np.float32)
        for dy, dx in ((0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (-1, -1), (1, -1), (-1, 1)):
            m = np.roll(ok, (dy, dx), (0, 1)) & (np.roll(owners, (dy, dx), (0, 1)) == owners)
            total += np.roll(out, (dy, dx), (0, 1)) * m[..., None]; weight += m
        fill = ~ok & (weight > 0)
        out[fill] = total[fill] / weight[fill][:, None]
        ok |= fill
    owners = np.where(ok, owners, -1)                      # what is left is for `spread`
    mean = out.mean(2)                                     # sparks: single texels far brighter than all around them
    around = np.zeros_like(mean)
    for dy, dx in ((0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (-1, -1), (1, -1), (-1, 1), (0, 2), (0, -2), (2, 0), (-2, 0)):
        same = np.roll(owners, (dy, dx), (0, 1)) == owners
        around = np.maximum(around, np.where(same, np.minimum(np.roll(mean, (dy, dx), (0, 1)), mean), 0))
    spark = (mean > around * 1.25 + 0.004) & (around > 0)
    out[spark] *= (around[spark] / mean[spark])[:, None]
    for r in range(rounds):
        step = 1 + r
        mean = np.sqrt(np.maximum(out.mean(2), 1e-5))
        if r < rounds // 3:
            mean = _soften(mean, owners)                    # or each dark grain would take itself for an edge
        total, weight = out.copy(), np.ones(out.shape[:2], np.float32)
        for dy in (-step, 0, step):
            for dx in (-step, 0, step):
                if dx or dy:
                    other = np.roll(mean, (dy, dx), (0, 1))
                    near = np.exp(-((other - mean) / (strength * (mean + 0.08))) ** 2)
                    w = near * (np.roll(owners, (dy, dx), (0, 1)) == owners) * (0.6 if dx and dy else 0.8)
                    total += np.roll(out, (dy, dx), (0, 1)) * w[..., None]; weight += w
        out = total / weight[..., None]
    return out


def _soften(values, owners):
    """The mean of each texel and its neighbours in the same chart."""
    total, weight = values.copy(), np.ones_like(values)
    for dy in (-1, 0, 1):
        for dx in (-1, 0, 1):
            if dx or dy:
                same = np.roll(owners, (dy, dx), (0, 1)) == owners
                total += np.roll(values, (dy, dx), (0, 1)) * same; weight += same
    return total / weight


def spread(layers, owners, rounds=80):
    """Places far from all that was lit in their chart, such as figures on a wall behind a wardrobe, take the nearest light there."""
    from_ = np.where((owners >= 0) & (np.max([l.max(2) for l in layers], 0) > 0), np.arange(owners.size).reshape(owners.shape), -1)
    for _ in range(rounds):
        empty = np.flatnonzero((from_ < 0) & (owners >= 0))
        y, x = np.divmod(empty, owners.shape[1])
        before = from_.copy()
        for dy, dx in ((0, 1), (0, -1), (1, 0), (-1, 0)):
            v, u = np.clip(y + dy, 0, owners.shape[0] - 1), np.clip(x + dx, 0, owners.shape[1] - 1)
            good = (before[v, u] >= 0) & (owners[v, u] == owners[y, x]) & (from_[y, x] < 0)
            from_[y[good], x[good]] = before[v, u][good]
        if (from_ == before).all():
            break
    taken = np.flatnonzero((from_ >= 0) & (from_ != np.arange(owners.size).reshape(owners.shape)))
    for l in layers:
        flat = l.reshape(-1, l.shape[2])
        flat[taken] = flat[from_.ravel()[taken]]


def revive(layers, seen, patches, owners):
    """Charts that nobody can see got no light, but it shows at their rounded edges. They take that of the thing's other
    sides, or else what the nearest face with their direction has."""
    centre, normal, thing = [], [], []
    for i, p in enumerate(patches):
        for c in range(len(p.sizes)):
            corners = p.faces[p.charts == c].ravel()
            corners = corners[corners >= 0]
            centre.append(p.verts[corners].mean(0) if len(corners) else (0, 0, -999))
            normal.append(p.normals[corners].mean(0) if len(corners) else (0, 0, 0))
            thing.append(i)
    centre, normal, thing = np.array(centre), np.array(normal), np.array(thing)
    used = owners >= 0
    flat = owners[used]
    count = np.maximum(np.bincount(flat, minlength=len(centre)), 1)
    sums = [np.stack([np.bincount(flat, l[used][:, k], len(centre)) / count for k in range(l.shape[2])], 1) for l in layers]
    alive = np.bincount(owners[used & seen], minlength=len(centre)) > 0
    live = np.flatnonzero(alive)
    for c in np.flatnonzero(~alive):
        sides = np.flatnonzero(alive & (thing == thing[c]))
        if not len(sides):
            off = np.linalg.norm(centre[live] - centre[c], axis=1) + 3 * (1 - normal[live] @ normal[c])
            sides = live[[off.argmin()]] if off.min() < 1.5 else []
        if len(sides):
            for s in sums:
                s[c] = s[sides].mean(0)
    gone = used & ~alive[owners]
    for l, s in zip(layers, sums):
        l[gone] = s[owners[gone]]


def sew(layers, patches, uvs):
    """Neighbouring pieces of ground get the same light where they meet; a finer one follows the line of a coarser one."""
    size, rims = layers[0].shape[0], []
    for p, u in zip(patches, uvs):
        if not p.sewn:
            continue
        used = p.faces >= 0
        at = u[used] * size - 0.5
        fit = np.linalg.lstsq(np.column_stack([at, np.ones(len(at))]), p.verts[p.faces[used]], rcond=None)[0]
        (x0, y0), (x1, y1) = at.min(0).round().astype(int), at.max(0).round().astype(int)
        for x, y in ((np.arange(x0, x1 + 1), y0), (np.arange(x0, x1 + 1), y1), (x0, np.arange(y0, y1 + 1)), (x1, np.arange(y0, y1 + 1))):
            x, y = np.broadcast_arrays(x, y)
            place = np.column_stack([x, y, np.ones(len(x))]) @ fit[:, :2]
            along = int(np.ptp(place[:, 1]) > np.ptp(place[:, 0]))
            order = place[:, along].argsort()
            rims.append((along, place[0, 1 - along], place[order, along], x[order], y[order], place[order]))
    if not rims:
        return
    x, y, place = (np.concatenate([r[k] for r in rims]) for k in (3, 4, 5))
    _, same = np.unique(np.round(place * 50), axis=0, return_inverse=True)
    same = same.reshape(-1)
    count = np.bincount(same)
    for l in layers:
        for c in range(l.shape[2]):
            l[y, x, c] = (np.bincount(same, l[y, x, c]) / count)[same]
    for along, line, at, x, y, _ in rims:
        for along2, line2, at2, x2, y2, _ in rims:
            inside = (at >= at2[0] - 0.01) & (at <= at2[-1] + 0.01)
            if along == along2 and abs(line - line2) < 0.01 and np.diff(at2).mean() > np.diff(at).mean() * 1.05 and inside.sum() > 1:
                for l in layers:
                    for c in range(l.shape[2]):
                        l[y[inside], x[inside], c] = np.interp(at[inside], at2, l[y2, x2, c])


def save_png(path, light):
    """Linear light 0..4 as texel squared times 4. Rows go up, as texture places do in the baked image."""
    from PIL import Image
    t = np.sqrt(np.clip(light, 0, 4) / 4)
    Image.fromarray(np.round(t * 255).astype(np.uint8)).save(path, optimize=True)


def load_png(path):
    from PIL import Image
    return (np.asarray(Image.open(path).convert("RGB"), np.float32) / 255) ** 2 * 4
