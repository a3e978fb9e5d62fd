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
import sys
import zlib
from concurrent.futures import ProcessPoolExecutor

import numpy as np

import catalogue
import measure
import synth
from finish import balanced, encode, trimmed

HERE = pathlib.Path(__file__).parent
ASSETS = HERE.parent.parent / "assets"
STAMPS = HERE / "rendered.json"


def load_recipes():
    for file in sorted((HERE / "effects").glob("[a-z]*.py")):
        importlib.import_module(f"effects.{file.stem}")
    for name in ("house", "away"):
        importlib.import_module(f"music.{name}")


def render_clip(name):
    clip = catalogue.CLIPS[name]
    for take, file in enumerate(clip.files()):
        r = np.random.default_rng([zlib.crc32(name.encode()), take])
        x = clip.make(r)
        x = synth.high(np.concatenate([x, x]), 25)[len(x):] if clip.seamless else synth.high(x, 25)
        x = synth.looped(x, min(1.0, len(x) / synth.RATE / 4)) if clip.loop and not clip.seamless else x if clip.loop else trimmed(x)
        encode(balanced(x, catalogue.LEVELS[clip.level]), ASSETS / "sounds" / file, 4)
    return name


def render_theme(name):
    x = synth.high(np.tile(catalogue.THEMES[name].make().render(), (2, 1)), 25)
    # The second round: its filters are warm, so it starts as it ends.
    x = x[len(x) // 2:]
    x *= 10 ** ((catalogue.THEMES[name].level - measure.overall(x)) / 20)
    encode(x, ASSETS / "music" / f"{name}.ogg", 3)
    return name


def digest(*texts):
    return hashlib.sha256("\0".join(texts).encode()).hexdigest()[:16]


def jobs():
    """Name, fingerprint of the recipe and all it uses, files, and the function that renders it."""
    tools = "".join((HERE / f).read_text() for f in ("synth.py", "measure.py", "finish.py"))
    for clip in catalogue.CLIPS.values():
        yield clip.name, digest(tools, helpers_of(clip.make), clip.source, repr((clip.takes, clip.level, clip.loop))), [ASSETS / "sounds" / f for f in clip.files()], render_clip


    score = tools + "".join((HERE / "music" / f).read_text() for f in ("score.py", "motif.py"))
    for piece in catalogue.THEMES.values():
        yield piece.name, digest(score, helpers_of(piece.make), piece.source), [ASSETS / "music" / f"{piece.name}.ogg"], render_theme


def helpers_of(recipe):
    """The functions of the same file that aren't recipes themselves."""
    recipes = {c.make for c in (*catalogue.CLIPS.values(), *catalogue.THEMES.values())}
    module = inspect.getmodule(recipe)
    return "".join(inspect.getsource(f) for _, f in sorted(vars(module).items())
                   if inspect.isfunction(f) and f.__module__ == module.__name__ and f not in recipes)


def main():
    load_recipes()
    for folder in ("sounds", "music"):
        (ASSETS / folder).mkdir(parents=True, exist_ok=True)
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
