"""The game's colours. Few strong ones to a room; wood and cream hold them together."""

COLOURS = {
    # paper, plaster, stone
    "white": "#fff8ea", "cream": "#f7e3b8", "sand": "#e6c88e", "stone": "#b9ab98", "slate": "#7d8194",
    "concrete": "#a9a6a0", "asphalt": "#6b6766", "charcoal": "#3a3843", "ink": "#24222e",
    # wood
    "honey": "#d9a562", "oak": "#b5814c", "cocoa": "#7d5238", "walnut": "#5c3d2e", "driftwood": "#a58a70",
    # reds to yellows
    "brick": "#b9553c", "tomato": "#d9432f", "wine": "#8a2a3c", "coral": "#f07f5e", "rose": "#ee9c9c",
    "pumpkin": "#ee8a2a", "amber": "#f6b13c", "sun": "#ffd34f", "butter": "#ffe79a", "gold": "#f2b632",
    # greens
    "grass": "#7fae3f", "meadow": "#9cc04c", "leaf": "#4f9440", "moss": "#6d7f3a", "pine": "#2f6b4a",
    "mint": "#a9d8b0", "apple": "#c7d33f",
    # blues and violets
    "teal": "#2c8a8a", "sea": "#4fb3b8", "sky": "#8cc8e8", "denim": "#4a6fa5", "navy": "#2b3c68",
    "plum": "#6b3f6e", "lilac": "#b79ad0", "mauve": "#8d6a93",
    # metals, plain (everything is paint in this world)
    "steel": "#9aa3ad", "iron": "#565c68", "brass": "#c99a45", "copper": "#c0703f",
    # light
    "lamp": "#ffd88a", "moonlight": "#9fc0ff", "screen": "#8ef0d0", "alarm": "#ff4a3a", "ok": "#7dff7a",
    "black": "#16141c",
}


def _linear(c):
    return c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4


def colour(name):
    """Linear (r, g, b) of a palette name, "#rrggbb", or three numbers that are linear already."""
    if not isinstance(name, str):
        return tuple(name[:3])
    text = COLOURS.get(name, name)
    if not text.startswith("#"):
        raise KeyError(f"no colour {name!r} in the palette")
    return tuple(_linear(int(text[i:i + 2], 16) / 255) for i in (1, 3, 5))


def mix(a, b, t):
    """A colour between two others: t = 0 is the first."""
    a, b = colour(a), colour(b)
    return tuple(x + (y - x) * t for x, y in zip(a, b))


def darker(name, t=0.2):
    return tuple(x * (1 - t) for x in colour(name))
