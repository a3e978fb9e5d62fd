# builds: art/levels/town/plan.svg
"""Draws the plan of the town from the numbers that it is built of."""
import math
import os
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.dirname(HERE)]
from kit.building import wall_lines  # noqa: E402
from kit.sheet import Sheet, tint  # noqa: E402
from town import plan  # noqa: E402

STORIES = ("ground floor", "second floor", "third floor")
KEYS = {"BrownDoor": "brown key", "SilverDoor": "silver key", "GoldDoor": "gold key", "MonitorDoor": "shocker", "FrontDoor": ""}
FINDS = {"Kitchen": "brown key", "Study": "silver key", "Nursery": "gold key", "Workshop": "shocker", "Monitors": "phone: the code"}


def opening(s, o, rooms):
    on_x = any(abs(o.at[1] - v) < 0.01 for r in rooms for v in (r.rect[1], r.rect[3])) and not any(abs(o.at[0] - v) < 0.01 for r in rooms for v in (r.rect[0], r.rect[2]))
    w = o.width / 2
    ends = [(o.at[0] - w, o.at[1]), (o.at[0] + w, o.at[1])] if on_x else [(o.at[0], o.at[1] - w), (o.at[0], o.at[1] + w)]
    style = {"window": ("#2c8a8a", 4), "door": ("#d9432f", 5), "arch": ("#fff8ea", 5)}.get(o.kind, ("#fff8ea", 5))
    s.line(ends, *style)
    if o.options.get("bars"):
        s.line(ends, "#24222e", 2, 'stroke-dasharray="2 2"')
    if KEYS.get(o.name):
        s.text((o.at[0], o.at[1] + 0.25), "needs " + KEYS[o.name], 9, "#8a2a3c")


def sight(rooms, openings, eye, reach=11, rays=480):
    """What somebody who turns on the spot can see: through openings, not through walls."""
    lines, seen = wall_lines(rooms), []
    for i in range(rays):
        a = math.tau * i / rays
        d, best = (math.cos(a), math.sin(a)), reach
        for l in lines:
            if abs(d[1 - l.axis]) > 1e-6:
                t = (l.c - eye[1 - l.axis]) / d[1 - l.axis]
                along = eye[l.axis] + d[l.axis] * t
                free = any(abs(o.at[1 - l.axis] - l.c) < 0.01 and abs(o.at[l.axis] - along) < o.width / 2 for o in openings)
                if 0.01 < t < best and l.a <= along <= l.b and not free:
                    best = t
        seen.append((min(max(eye[0] + d[0] * best, -11), 11), min(max(eye[1] + d[1] * best, 17), 34.5)))
    return seen


def storey(n, x, y):
    s = Sheet(x, y, 22, (-12, 16), (15, 34))
    rooms = [r for r in plan.ROOMS if r.storey == n]
    s.text((-12, 34), f"The neighbour's house, {STORIES[n]}", 15, extra="")
    if n < 2:
        s.rect(plan.PORCH, "#f3e6cf", width=1)
        s.text(((plan.PORCH[0] + plan.PORCH[2]) / 2, 18.2), "porch" if n == 0 else "balcony")
    for r in rooms:
        s.rect(r.rect, tint(r.walls), width=3)
    s.rect(plan.STAIRS, "#e6d3b0", width=1)
    s.rect(plan.CHIMNEY, "#b9553c", width=1)
    for r in rooms:
        m = ((r.rect[0] + r.rect[2]) / 2, (r.rect[1] + r.rect[3]) / 2)
        if r.name in ("Hall", "Landing"):
            m = (-0.7, 29)
        s.text(m, r.name, 12)
        if r.name in FINDS:
            s.text((m[0], m[1] - 0.7), "holds " + FINDS[r.name], 9, "#8a2a3c")
    for o in plan.OPENINGS:
        if o.storey == n:
            opening(s, o, rooms)
    way = [p for _, p, st in plan.PATROL if st == n]
    for eye in way:
        points = " ".join("{:.1f},{:.1f}".format(*s.at(q)) for q in sight(rooms, [o for o in plan.OPENINGS if o.storey == n], eye))
        s.out.append(f'<polygon points="{points}" fill="none" stroke="#e09a00" stroke-width="1.6"/>')
    s.line(way, "#6b3f6e", 1.5, 'stroke-dasharray="6 4"')
    return s.out


def town():
    s = Sheet(20, 60, 8.2, (-52, -35), (52, 60))
    s.text((-52, 60.8), "The town", 15, extra="")
    s.rect((-52, -35, 52, 60), "#d5e3b5", width=0)
    s.rect((-52, -6.4, 52, 6.4), "#d8cfc0", width=0)
    s.rect((-52, -4, 52, 4), "#9a95a0", width=0)
    s.rect(plan.YARD, "#c3d89a", "#7a4a2c", 3)
    for r, name in ((plan.POOL, "pool"), (plan.BARN, "barn"), (plan.HOUSE, "neighbour"), (plan.HOME, "player's home"), (plan.PORCH, "")):
        s.rect(r, {"pool": "#8cc8e8", "barn": "#d99a8a"}.get(name, "#f7e3b8"))
        s.text(((r[0] + r[2]) / 2, (r[1] + r[3]) / 2), name)
    for name, ((x, y), turn, w, d, *_, ) in plan.HOMES.items():
        r = (x - w / 2, y - d, x + w / 2, y) if turn else (x - w / 2, y, x + w / 2, y + d)
        s.rect(r, "#e9d6dd")
        s.text((x, (r[1] + r[3]) / 2), name)
    x, y = plan.STALL
    s.rect((x - 2, y - 1.5, x + 2, y + 1.5), "#f07f5e")
    s.text((x, y - 3.2), "shopkeeper")
    colours = ("#d9432f", "#ee8a2a", "#2f6b4a", "#2b3c68", "#2c8a8a", "#6b3f6e")
    for i, (name, way) in enumerate(plan.WAYS_IN.items()):
        s.line(way, colours[i % 6], 2.5, 'marker-end="url(#tip)"')
        s.text((21, 47 - i * 2.2), "way in: " + name, 12, colours[i % 6], "")
    for route, c in ((plan.CITY_PATROL, "#6b3f6e"), (plan.POLICE_PATROL, "#2b3c68")):
        s.line(route, c, 1.3, 'stroke-dasharray="6 5"')
    s.line([p for _, p, _ in plan.PATROL], "#6b3f6e", 1.3, 'stroke-dasharray="6 5"')
    s.text((21, 33), "dashed: where the neighbour and the policeman walk", 11, extra="")
    s.text((21, 31.2), "amber: what the neighbour sees from his stops", 11, extra="")
    return s.out


out = town() + storey(0, 900, 60) + storey(1, 900, 490) + storey(2, 20, 890)
page = f'''<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1520 1300" font-family="Inter, sans-serif">
<defs><marker id="tip" viewBox="0 0 6 6" refX="4" refY="3" markerWidth="5" markerHeight="5" orient="auto"><path d="M0 0L6 3L0 6z"/></marker></defs>
<rect width="1520" height="1300" fill="#fffaf0"/>
''' + "\n".join(out) + "\n</svg>\n"
with open(os.path.join(HERE, "town", "plan.svg"), "w") as f:
    f.write(page)
