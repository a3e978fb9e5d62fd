# builds: art/levels/cellar/plan.svg
"""Draws the plan of the basement from the numbers that it is built of."""
import os
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.dirname(HERE)]
from cellar import plan  # noqa: E402
from kit.sheet import Sheet, tint  # noqa: E402

NEEDS = {"BlueDoor": "blue card", "LabDoor": "code", "GreenDoor": "green card", "FieldWay": "nippers, or its button", "SecretDoor": "three levers", "PipeWay": "valve", "RedDoor": "red card",
         "BackDoor": "latch", "LabBackDoor": "latch"}
FINDS = {"Cellar": "blue card", "Den": "code, nippers", "Lab": "green card; charges the alien key", "Niche": "turret off", "Machines": "valve, levers", "Stash": "alien key", "Pipes": "red card, lift", "Hall": "the portal"}


def floor(title, x, y, parts):
    s = Sheet(x, y, 20, (-13, -24), (22, 28))
    s.text((-13, 28), title, 16, extra="")
    for rooms, holes in parts:
        for r in rooms:
            s.rect(r.rect, tint(r.walls), width=3)
            at = ((r.rect[0] + r.rect[2]) / 2, (r.rect[1] + r.rect[3]) / 2)
            s.text(at, r.name, 13)
            if r.name in FINDS:
                s.text((at[0], at[1] - 0.8), FINDS[r.name], 10, "#8a2a3c")
        for o in holes:
            on_x = any(abs(o.at[1] - v) < 0.01 for r in rooms for v in (r.rect[1], r.rect[3])) and not any(abs(o.at[0] - v) < 0.01 for r in rooms for v in (r.rect[0], r.rect[2]))
            d = (o.width / 2, 0) if on_x else (0, o.width / 2)
            s.line([(o.at[0] - d[0], o.at[1] - d[1]), (o.at[0] + d[0], o.at[1] + d[1])], "#2c8a8a" if "Window" in o.name or o.name == "BrokenWall" else "#d9432f", 5)
            if o.name in NEEDS:
                s.text((o.at[0], o.at[1] + 0.3), NEEDS[o.name], 10, "#24222e")
    return s


up = floor("The ring around the hall, and the sewers", 20, 50, [(plan.CELLAR, plan.CELLAR_OPENINGS), (plan.RING, plan.RING_OPENINGS)])
up.rect(plan.BASIN, "#8cc8e8")
up.text((-2, -15.5), "basin")
low = floor("Below: through the pipe, down the lift, to the portal", 760, 50, [(plan.PIPES, plan.PIPES_OPENINGS), (plan.LOBBY, [plan.RED]), (plan.HALL, [])])
low.rect(plan.SHAFT, "#f6b13c")
page = f'''<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1480 1110" font-family="Inter, sans-serif">
<rect width="1480" height="1110" fill="#fffaf0"/>
''' + "\n".join(up.out + low.out) + "\n</svg>\n"
with open(os.path.join(HERE, "cellar", "plan.svg"), "w") as f:
    f.write(page)
