"""The list of all sounds: every function marked with @sound adds one clip."""
import inspect
from dataclasses import dataclass
from typing import Callable

# Loudness of the strongest 200 ms, in dB (K-weighted).
LEVELS = {"strong": -13.0, "normal": -17.0, "soft": -22.0, "quiet": -27.0, "bed": -33.0}
# Loudness of a theme as a whole: some 12 dB under close effects.
MUSIC_LEVEL = -29.0


@dataclass(frozen=True)
class Clip:
    name: str
    make: Callable
    takes: int
    level: str
    loop: bool
    source: str
    seamless: bool = False

    def files(self):
        return [f"{self.name}.ogg"] if self.takes == 1 else [f"{self.name}.{i + 1}.ogg" for i in range(self.takes)]


CLIPS: dict[str, Clip] = {}


def sound(name, takes=1, level="normal", loop=False, seamless=False):
    """Registers the function `make(r)` as the recipe of a clip; `takes` variants are rendered.
    seamless: the recipe itself sees to it that a loop's end runs into its start."""
    def mark(make):
        if name in CLIPS:
            raise ValueError(f"two recipes for {name}")
        CLIPS[name] = Clip(name, make, takes, level, loop, inspect.getsource(make), seamless)
        return make
    return mark


@dataclass(frozen=True)
class Theme:
    name: str
    make: Callable
    level: float
    source: str


THEMES: dict[str, Theme] = {}


def theme(name, louder=0.0):
    """Registers the function that writes the score of a theme; `louder` in dB than the others."""
    def mark(make):
        THEMES[name] = Theme(name, make, MUSIC_LEVEL + louder, inspect.getsource(make))
        return make
    return mark
