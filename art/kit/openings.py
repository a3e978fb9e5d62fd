"""What goes into holes in walls: frames, doors, windows. All face -y, their foot at z = 0."""
from .palette import darker, mix
from .shape import Shape

FRAME = 0.1


def make(o, wall, trim, outdoors, interior=True):
    if o.kind == "door":
        return doorway(o.name, o.width, o.height, wall, trim, **o.options)
    if o.kind == "arch":
        return frame(o.width, o.height, wall, o.options.get("trim", trim))
    if o.kind == "window":
        return window(o.name, o.width, o.height, wall, trim, live=interior, **o.options)
    return None


def frame(w, h, wall, trim="white", sill=False, bevel=0.02):
    """Lines a hole and stands out a little on both sides."""
    s, d = Shape(), wall + 0.08
    t = FRAME
    for x in (-1, 1):
        s.box((t, d, h), (x * (w / 2 + t / 2 - 0.04), 0, 0), trim, bevel=bevel * 0.75, without="d")
    s.box((w + 2 * t + 0.04, d + 0.03, t + 0.03), (0, 0, h - 0.04), trim, bevel=bevel)
    if sill:
        s.box((w + 2 * t + 0.08, d + 0.12, 0.08), (0, 0, -0.06), trim, bevel=bevel)
    return s


def leaf(w, h, colour="brick", knob="brass", style="panels", glass=None):
    """A door leaf: hinge at x = 0, reaching to +x, shut along the x axis."""
    s, t = Shape(), 0.07
    dark, pale = darker(colour, 0.22), mix(colour, "white", 0.1)
    s.box((w, t, h), (w / 2, 0, 0), colour, bevel=0.015)
    for y in (-1, 1):
        if style == "panels":
            for x in (0.28, 0.72):
                for z, hh in ((0.12, h * 0.36), (h * 0.36 + 0.28, h * 0.52 - 0.12)):
                    s.box((w * 0.34, 0.02, hh), (w * x, y * (t / 2 + 0.004), z), pale, bevel=0.01)
        elif style == "planks":
            n = max(3, round(w / 0.2))
            for i in range(n):
                s.box((w / n - 0.012, 0.02, h - 0.04), (w * (i + 0.5) / n, y * (t / 2 + 0.004), 0.02), mix(colour, dark, (i * 37 % 5) / 8), bevel=0.008)
            for z in (0.3, h - 0.45):
                s.box((w - 0.1, 0.03, 0.14), (w / 2, y * (t / 2 + 0.02), z), dark, bevel=0.01)
        elif style == "steel":
            s.box((w - 0.2, 0.02, h - 0.3), (w / 2, y * (t / 2 + 0.004), 0.15), dark, bevel=0.01)
            for z in (0.3, h / 2, h - 0.35):
                s.box((w - 0.1, 0.03, 0.07), (w / 2, y * (t / 2 + 0.02), z), "steel", bevel=0.01)
        s.ball(0.045, (w - 0.1, y * (t / 2 + 0.06), h * 0.46), knob, sides=8, rings=4)
        s.box((0.03, 0.06, 0.03), (w - 0.1, y * (t / 2 + 0.02), h * 0.46 - 0.015), knob, bevel=0)
    return s.shade(0.85)


def doorway(name, w, h, wall, trim="white", colour="brick", style="panels", hinge="l", knob="brass", leaf_tag="Door", **extras):
    """A frame with a hinged door. The door's node is named like the opening."""
    s = frame(w, h, wall, trim)
    inner = w - 0.1
    door = leaf(inner, h - 0.03, colour, knob, style)
    right = hinge == "r"
    s.part(name, door, (inner / 2 if right else -inner / 2, 0, 0.015), 180 if right else 0, layer="DoorProcessingInteractingLayer", tag=leaf_tag, **extras)
    return s


def window(name, w, h, wall, trim="white", live=True, bars=False, boards=False, shutters=None, box=None, glow="lamp", cross=True, stand=None, **extras):
    """A window. `live` ones get a pane that can break (its own node); others a painted one that glows at night."""
    s, round_ = frame(w, h, wall, trim, True, 0.02 if live else 0), 0.015 if live else 0
    iw, ih = w - 0.1, h - 0.06
    pane = Shape()
    pane.box((iw, 0.02, ih), (0, 0, 0), "sky", bevel=0, material="Glass" if live else "Window", without="lrud")
    if live:
        pane.patches[-1].alpha = 0.25
    for p, size in (((0, 0, 0), (0.05, 0.05, ih)), ((0, 0, ih * 0.55), (iw, 0.05, 0.05))) if cross else ():
        pane.box(size, p, trim, bevel=0, material="Glass" if live else "Paint")
    if live:
        s.part(name, pane, (0, 0, 0.02), tag="Glass", collider="box", bars=int(bars), **extras)
    else:
        for p in pane.patches:
            if p.material == "Window":
                p.colours = p.colours * 0 + mix("sky", glow, 0.9 if glow == "navy" else 0.25)      # glass by day
        s.add(pane, (0, -wall * 0.2, 0.02))
    if shutters:
        for x in (-1, 1):
            s.box((w * 0.42, 0.05, h), (x * (w * 0.73 + 0.04), -wall / 2 - 0.05, 0), shutters, bevel=round_, rot=(0, 0, x * -3), without="d")
            for i in range(4):
                s.box((w * 0.32, 0.03, 0.05), (x * (w * 0.73 + 0.04), -wall / 2 - 0.085, h * (0.15 + i * 0.22)), darker(shutters, 0.25), bevel=0, without="bd")
    if box:
        s.box((w + 0.1, 0.26, 0.2), (0, -wall / 2 - 0.18, -0.22), "cocoa", bevel=round_, taper=1.1)
        for i in range(7):
            s.ball(0.09, (-w / 2 + 0.08 + i * w * 0.94 / 6, -wall / 2 - 0.2 - 0.03 * (i % 2), 0.05), box if i % 2 else "leaf", sides=6, rings=4 if live else 3, lumps=0.2, seed=i, material="Leaf")
    if bars:
        grate = Shape()
        for i in range(5):
            grate.box((0.03, 0.03, h), (-w / 2 + w * (i + 0.5) / 5, 0, 0), "iron", bevel=0)
        for z in (0.2, 0.75):
            grate.box((w, 0.03, 0.04), (0, 0, h * z), "iron", bevel=0)
        s.part(name + "Grate", grate, (0, -wall / 2 - 0.03, 0), collider="box")
    if boards:
        for i, (z, a) in enumerate(((h * 0.3, 8), (h * 0.68, -11))):
            s.part(f"{name}Board{i + 1}", Shape().box((w + 0.35, 0.04, 0.2), (0, 0, -0.1), "driftwood", bevel=0.01),
                   (0, -wall / 2 - 0.08, z), (0, a, 0), collider="box")
    return s
