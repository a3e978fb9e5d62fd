#!/usr/bin/env python3
"""Renders the sounds and themes whose recipes changed into assets/.

    render.py              everything that changed
    render.py Door Step    only names that start so, changed or not
"""
import hashlib
import importlib
import inspect
import json
import pathlib
import subprocess
import sys
import tempfile
import zlib
from concurrent.futures import ProcessPoolExecutor

import numpy as np

import catalogue
import measure
import synth

HERE = pathlib.Path(__file__).parent
ASSETS = HERE.parent.parent / "assets"
STAMPS = HERE / "rendered.json"
PEAK = 10 ** (-4.8 / 20)  # leaves room for what the codec adds


def load_recipes():
    for file in sorted((HERE / "effects").glob("[a-z]*.py")):
        importlib.import_module(f"effects.{file.stem}")


def trimmed(x):
    """Cuts silence off both ends and rounds the last samples off."""
    loud = np.abs(x).max(axis=1) if x.ndim == 2 else np.abs(x)
    heard = np.nonzero(loud > loud.max() * 0.0015)[0]
    x = x[max(0, heard[0] - 20):heard[-1] + 1].copy()
    fade = min(len(x) // 3, synth.count(0.03))
    ramp = np.linspace(1, 0, fade) ** 2
    x[-fade:] *= ramp[:, None] if x.ndim == 2 else ramp
    x[:20] *= np.linspace(0, 1, 20)[:, None] if x.ndim == 2 else np.linspace(0, 1, 20)
    return x


def limited(x, peak):
    """Turns down only the moments that are too loud, softly."""
    from scipy.ndimage import maximum_filter1d, uniform_filter1d
    loud = np.abs(x).max(axis=1) if x.ndim == 2 else np.abs(x)
    need = np.minimum(1, peak / np.maximum(maximum_filter1d(loud, 133), 1e-9))
    gain = uniform_filter1d(need, 67)
    return x * (gain[:, None] if x.ndim == 2 else gain)


def balanced(x, loudness, peak=PEAK):
    for _ in range(4):
        x = limited(x * 10 ** ((loudness - measure.strongest(x)) / 20), peak)
    return x


def encode(x, file, quality):
    data = (np.clip(x, -1, 1) * 32767).astype("<i2")
    with tempfile.NamedTemporaryFile(suffix=".raw") as raw:
        raw.write(data.tobytes())
        raw.flush()
        subprocess.run(["oggenc", "-Q", "-r", "-B16", f"-C{x.ndim}", f"-R{synth.RATE}", "-s", str(zlib.crc32(file.name.encode()) % 9999),
                        f"-q{quality}", "-o", str(file), raw.name], check=True)


def render_clip(name):
    clip = catalogue.CLIPS[name]
    for take, file in enumerate(clip.files()):
        r = np.random.default_rng([zlib.crc32(name.encode()), take])
        x = synth.high(clip.make(r), 25)
        x = synth.looped(x, min(1.0, len(x) / synth.RATE / 4)) if clip.loop else trimmed(x)
        encode(balanced(x, catalogue.LEVELS[clip.level]), ASSETS / "sounds" / file, 4)
    return name


def digest(*texts):
    return hashlib.sha256("\0".join(texts).encode()).hexdigest()[:16]


def jobs():
    """Name, fingerprint of the recipe and all it uses, files, and the function that renders it."""
    tools = "".join((HERE / f).read_text() for f in ("synth.py", "measure.py", "render.py"))
    for clip in catalogue.CLIPS.values():
        module = inspect.getmodule(clip.make)
        helpers = "".join(inspect.getsource(f) for _, f in sorted(vars(module).items())
                          if inspect.isfunction(f) and f.__module__ == module.__name__ and f not in {c.make for c in catalogue.CLIPS.values()})
        yield clip.name, digest(tools, helpers, clip.source, repr((clip.takes, clip.level, clip.loop))), [ASSETS / "sounds" / f for f in clip.files()], render_clip


def main():
    load_recipes()
    (ASSETS / "sounds").mkdir(parents=True, exist_ok=True)
    stamps = json.loads(STAMPS.read_text()) if STAMPS.exists() else {}
    wanted = tuple(sys.argv[1:])
    todo = [j for j in jobs() if (j[0].startswith(wanted) if wanted else stamps.get(j[0]) != j[1] or not all(f.exists() for f in j[2]))]
    with ProcessPoolExecutor(3) as pool:
        for (name, mark, _, _), done in zip(todo, [pool.submit(j[3], j[0]) for j in todo]):
            done.result()
            stamps[name] = mark
            print(name, flush=True)
    STAMPS.write_text(json.dumps(dict(sorted(stamps.items())), indent=1) + "\n")
    print(f"{len(todo)} rendered")


if __name__ == "__main__":
    main()
