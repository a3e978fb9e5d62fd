"""Guards what is written on nodes: only words that art/README.md explains, and no name twice."""
import re
from collections import Counter
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
README = ROOT / "art/README.md"


def known(chapter):
    """The words in the first column of a chapter's table."""
    text = README.read_text().split(f"## {chapter}\n", 1)[1].split("\n## ", 1)[0]
    rows = [line.split("|")[1] for line in text.splitlines() if line.startswith("| `")]
    return {word for row in rows for word in re.findall(r"`([^`]+)`", row)}


def nodes(shape):
    """(name, words) of every marker and moving part, and of those nested in them."""
    for p in shape.parts:
        yield p.name, p.extras
        yield from nodes(p.shape)
    for m in shape.markers:
        yield m.name, m.extras


def check(where, shape):
    everything = [*nodes(shape), *(("a box", {k: v for k, v in c.extras.items() if k != "name"}) for c in shape.colliders)]
    words, values = known("Words"), {"tag": known("Tags"), "zone": known("Zones"), "matter": known("Matter")}
    wrong = [f"'{name}' has the unknown word '{k}'" for name, extras in everything for k in extras if k not in words]
    wrong += [f"'{name}' has the unknown {k} '{extras[k]}'" for name, extras in everything for k in values if extras.get(k, "") not in values[k] | {""}]
    wrong += [f"'{name}' has a mass, but no matter" for name, extras in everything if "mass" in extras and "matter" not in extras]
    names = {name for name, _ in everything}
    wrong += [f"'{name}' leads to '{extras['link']}', which isn't there" for name, extras in everything if "link" in extras and extras["link"] not in names]
    if wrong:
        raise ValueError(f"{where}:\n  " + "\n  ".join(wrong))


def doubles(shape):
    return sorted(name for name, times in Counter(name for name, _ in nodes(shape)).items() if times > 1)


def constants(shape, path, what):
    """Writes the names that code may ask for; lamps, cards and the ends of jumps look after themselves."""
    ends = {extras["link"] for _, extras in nodes(shape) if "link" in extras}
    names = sorted(name for name, extras in nodes(shape) if name not in ends | {"CardView"} and not {"lamp", "link", "who"} & extras.keys())
    room = ".".join(path.parent.relative_to(ROOT / "src/Game").parts)
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text("\n".join([
        f"namespace GoldenApples.{room};", "", f"/// <summary>{what} Written by art/build.py.</summary>", f"public static class {path.stem}", "{",
        *(f"    public const string {n} = nameof({n});" for n in names), "}", ""]), newline="\n")
