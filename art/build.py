#!/usr/bin/env python3
"""Builds the assets whose sources changed.

    art/build.py              everything that is out of date
    art/build.py Yard props   only targets whose name contains one of these words
    art/build.py -f Yard      even when nothing changed
    art/build.py -l           lists the targets
    art/build.py --check      names those that are out of date, and fails if there are any; needs no Blender
    art/build.py --light X    levels too whose ground or lamps changed. A level's first light on a machine takes a quarter
                              of an hour; after that only what changed, and what stands near it, gets new light: minutes

A target is a script in one of the folders below that starts with a line such as
    # builds: assets/models/levels/Yard.glb assets/models/levels/Yard.day.png
What it imports counts as its source; `# needs: x.png` names more files or folders, relative to art/.
Scripts run inside Blender, without a window.
What each target was last made from is remembered in art/.built, which is committed.
"""
import ast
import hashlib
import os
import re
import shutil
import subprocess
import sys
import time
from pathlib import Path

ART = Path(__file__).resolve().parent
ROOT = ART.parent
FOLDERS = ["models", "levels", "missions", "characters", "vehicles", "ui"]
MEMORY = ART / ".built"
GROUND_IS_OLD = 3
OPTIONS = {"-f", "-l", "--check", "--light"}


def header(script):
    """The `# word: values` lines at the top of a script."""
    found = {}
    for line in script.read_text().splitlines():
        m = re.match(r"#\s*(builds|needs):\s*(.+)", line)
        if m:
            found.setdefault(m[1], []).extend(m[2].split())
        elif line and not line.startswith(("#", '"""')):
            break
    return found


def found(name, folders):
    """The files that are read when a module is imported: its own, and those of the packages it lies in."""
    parts = name.split(".")
    for folder in folders:
        files = []
        for i in range(len(parts)):
            path = folder.joinpath(*parts[:i + 1])
            files += [next((p for p in (path / "__init__.py", path.with_suffix(".py")) if p.is_file()), None)]
        if files[0]:
            return {f for f in files if f}
    return set()


def imported(script):
    """The files of this folder that a script imports, directly or through others."""
    sources, open_ = set(), [script]
    while open_:
        file = open_.pop()
        if file in sources:
            continue
        sources.add(file)
        room = file.relative_to(ART).parts[:-1]
        for node in ast.walk(ast.parse(file.read_text())):
            names = []
            if isinstance(node, ast.Import):
                names = [a.name for a in node.names]
            elif isinstance(node, ast.ImportFrom):
                above = room[:len(room) - node.level + 1] if node.level else ()
                base = ".".join([*above, *([node.module] if node.module else [])])
                names = [f"{base}.{a.name}" for a in node.names]
            for name in names:
                open_ += found(name, [script.parent, ART, *(ART / f for f in FOLDERS)])
    return sources


def fingerprint(script, needs):
    h = hashlib.sha256()
    files = imported(script)
    for n in needs:
        p = ART / n
        files |= set(p.rglob("*.py")) if p.is_dir() else {p}
    for f in sorted(files):
        h.update(f.relative_to(ART).as_posix().encode() + f.read_bytes().replace(b"\r\n", b"\n"))
    return h.hexdigest()[:16]


def main():
    words = [a for a in sys.argv[1:] if not a.startswith("-")]
    options = {a for a in sys.argv[1:] if a.startswith("-")}
    if options & {"-h", "--help"}:
        print(__doc__, end="")
        return
    if options - OPTIONS:
        sys.exit(f"There is no option {' or '.join(sorted(options - OPTIONS))}. See art/build.py --help")
    force, listing, checking = "-f" in options, "-l" in options, "--check" in options
    failed, dark = [], []
    # the system's own folders first: Blender borrows the first Python it finds, and needs its numpy
    path = os.defpath + os.pathsep + os.environ.get("PATH", "")
    if "--light" in options:
        os.environ["LIGHT"] = "1"
    targets = {s.relative_to(ART).as_posix(): s for f in FOLDERS for s in sorted((ART / f).glob("*.py")) if "builds" in header(s)}
    strange = [w for w in words if not any(w.lower() in name.lower() for name in targets)]
    if strange:
        sys.exit(f"No target is called {' or '.join(strange)}. See them all: art/build.py -l")
    for name, script in sorted(targets.items()):
        if words and not any(w.lower() in name.lower() for w in words):
            continue
        head = header(script)
        outputs = [ROOT / b for b in head["builds"]]
        mark = fingerprint(script, head.get("needs", []))
        memory = MEMORY / (name.replace("/", "-").removesuffix(".py") + ".txt")
        fresh = memory.exists() and memory.read_text().strip() == mark and all(o.exists() for o in outputs)
        if listing:
            print(f"{'ok ' if fresh else 'old'} {name} -> {' '.join(head['builds'])}")
            continue
        if checking:
            if not fresh:
                failed.append(name)
                print(f"{name} is out of date: run art/build.py, and commit what it made with art/.built")
            continue
        if fresh and not force:
            continue
        if not shutil.which("blender", path=path):
            sys.exit(f"Building {name} needs Blender, and there is none here: see art/README.md")
        for o in outputs:
            o.parent.mkdir(parents=True, exist_ok=True)
        print(f"building {name}", flush=True)
        start = time.time()
        command = ["blender", "-b", "--factory-startup", "--python-exit-code", "1", "--python", str(script)]
        code = subprocess.run(command, cwd=ROOT, env={**os.environ, "PATH": path}).returncode
        if code == GROUND_IS_OLD:
            dark.append(name)
            continue
        missing = [o.name for o in outputs if not o.exists()]
        if code or missing:
            failed.append(name)
            print(f"FAILED {name}" + (f": made no {', '.join(missing)}" if missing else ""))
            continue
        MEMORY.mkdir(exist_ok=True)
        memory.write_text(mark + "\n")
        print(f"built {name} in {time.time() - start:.0f} s", flush=True)
    if dark:
        print(f"Only markers and moving things are up to date in {', '.join(dark)}. When the ground is finished, bake it with --light.")
    sys.exit(1 if failed else 0)


main()
