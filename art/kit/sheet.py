"""Paper for the plans of levels."""
from html import escape

from .palette import colour


class Sheet:
    """Metres to the page: x right, y up."""

    def __init__(self, x, y, scale, low, high):
        self.x, self.y, self.k, self.low, self.high = x, y, scale, low, high
        self.out = []

    def at(self, p):
        return self.x + (p[0] - self.low[0]) * self.k, self.y + (self.high[1] - p[1]) * self.k

    def rect(self, r, fill, stroke="#3a3843", width=1.5, extra=""):
        x, y = self.at((r[0], r[3]))
        self.out.append(f'<rect x="{x:.1f}" y="{y:.1f}" width="{(r[2] - r[0]) * self.k:.1f}" height="{(r[3] - r[1]) * self.k:.1f}" fill="{fill}" stroke="{stroke}" stroke-width="{width}" {extra}/>')

    def line(self, points, stroke, width=2, extra=""):
        p = " ".join("{:.1f},{:.1f}".format(*self.at(q)) for q in points)
        self.out.append(f'<polyline points="{p}" fill="none" stroke="{stroke}" stroke-width="{width}" {extra}/>')

    def text(self, p, words, size=11, fill="#24222e", extra='text-anchor="middle"'):
        x, y = self.at(p)
        self.out.append(f'<text x="{x:.1f}" y="{y:.1f}" font-size="{size}" fill="{fill}" {extra}>{escape(words)}</text>')


def tint(look):
    """A pale page colour for a room's walls."""
    c = look.at(0.1, 0.1) if hasattr(look, "at") and not hasattr(look, "c") else getattr(look, "c", None) or colour(look)
    return "#" + "".join(f"{round((0.45 + 0.55 * v ** (1 / 2.2)) * 255):02x}" for v in c)
