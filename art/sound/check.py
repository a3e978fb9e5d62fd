#!/usr/bin/env python3
"""Prints a table of every finished clip and theme; ends with 1 when a row is out of bounds."""
import json
import re
import sys
from concurrent.futures import ThreadPoolExecutor

import numpy as np

import catalogue
import measure
from render import ASSETS, HERE, load_recipes
from synth import RATE

GAME = HERE.parent.parent / "src/Game"


def names(enumeration):
    """What the game asks for by name."""
    body = re.search(r"enum \w+\s*\{(.*?)\}", next(GAME.rglob(f"{enumeration}.cs")).read_text(), re.S).group(1)
    return [n for n in re.findall(r"\w+", body) if n != "None"]


def silence(x):
    """Silent seconds at both ends, against the clip's own peak."""
    loud = np.abs(x).max(axis=1) if x.ndim == 2 else np.abs(x)
    heard = np.nonzero(loud > loud.max() * 0.001)[0]
    return heard[0] / RATE, (len(x) - 1 - heard[-1]) / RATE


def seam(x):
    """How far the wave jumps from the end to the start, against the steepest steps it takes anyway."""
    x = x.mean(axis=1) if x.ndim == 2 else x
    around = np.concatenate([x[-2000:], x[:2000]])
    return abs(x[0] - x[-1]) / (np.quantile(np.abs(np.diff(around)), 0.99) + 1e-6)


def fingerprint(x):
    """Levels in 20 bands over 24 slices: alike for sounds that sound alike."""
    x = x.mean(axis=1) if x.ndim == 2 else x
    slices = np.array_split(np.pad(x, (0, max(0, 24 * 512 - len(x)))), 24)
    edges = np.geomspace(60, 16000, 21)
    rows = []
    for s in slices:
        power, f = np.abs(np.fft.rfft(s)) ** 2 / len(s), np.fft.rfftfreq(len(s), 1 / RATE)
        rows.append([10 * np.log10(power[(f >= a) & (f < b)].mean() + 1e-7) if ((f >= a) & (f < b)).any() else -70 for a, b in zip(edges, edges[1:])])
    return np.array(rows).ravel()


def row(name, file, target, loop, music, shortest):
    if not file.exists():
        return file.stem, None, ["missing"]
    x = measure.decode(file)
    length, peak = len(x) / RATE, 20 * np.log10(np.abs(x).max() + 1e-9)
    loudness = measure.overall(x) if music else measure.strongest(x)
    lead, tail = silence(x)
    jump = seam(x) if loop else None
    faults = [text for text, wrong in (
        ("length", length < shortest or length > (200 if loop else 60)), ("peak", peak > -3), ("loudness", abs(loudness - target) > 2),
        ("starts late", lead > 0.02), ("silent end", tail > 0.1), ("seam", jump is not None and jump > 1.5)) if wrong]
    print(f"{file.stem:38}{length:8.2f}{peak:8.1f}{loudness:8.1f}{lead * 1000:7.0f}{tail * 1000:7.0f}{'' if jump is None else f'{jump:.2f}':>7}  {', '.join(faults)}")
    return name, (len(x), fingerprint(x), file.stem), faults


def main():
    load_recipes()
    print(f"{'clip':38}{'length':>8}{'peak':>8}{'loud':>8}{'lead':>7}{'tail':>7}{'seam':>7}")
    work = [(c.name, ASSETS / "sounds" / f, catalogue.LEVELS[c.level], c.loop, False, 3 if c.loop else 0.04)
            for c in catalogue.CLIPS.values() for f in c.files()]
    work += [(t, ASSETS / "music" / f"{t}.ogg", catalogue.THEMES[t].level, True, True, 60) for t in names("ThemeClips")]
    bad = [f"{n} has no recipe" for n in names("Clips") if n not in catalogue.CLIPS]
    mix = json.loads((ASSETS / "sounds" / "mix.json").read_text())
    bad += [f"{c.name} loops in its recipe or in the mix, but not in both" for c in catalogue.CLIPS.values() if c.loop != mix.get(c.name, {}).get("loop", False)]
    prints = []
    with ThreadPoolExecutor(3) as pool:
        for name, mark, faults in pool.map(lambda w: row(*w), sorted(work)):
            bad += [f"{name}: {f}" for f in faults]
            prints += [(name, *mark)] if mark else []
    for i, (name, length, a, file) in enumerate(prints):
        for other, other_length, b, other_file in prints[i + 1:]:
            # Takes of one clip should be alike, but not the same.
            if np.abs(a - b).mean() < (0.3 if other == name else 2.0) and abs(length - other_length) < 0.1 * length:
                bad.append(f"{file} and {other_file} sound the same")
    size = sum(f.stat().st_size for d in ("sounds", "music") for f in (ASSETS / d).glob("*.ogg")) / 1e6
    extra = {f.name for d in ("sounds", "music") for f in (ASSETS / d).glob("*.ogg")} - {w[1].name for w in work}
    bad += [f"{f} belongs to no recipe" for f in sorted(extra)] + ([f"{size:.0f} MB is too much"] if size > 40 else [])
    print(f"\n{len(prints)} files, {size:.1f} MB")
    print("\n".join(bad) or "all within bounds")
    sys.exit(bool(bad))


if __name__ == "__main__":
    main()
