# builds: art/levels/mars/plan.svg
"""Draws the plan of the base on Mars from the numbers that it is built of."""
import os
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.dirname(HERE)]
from kit.sheet import Sheet  # noqa: E402
from mars import plan  # noqa: E402

HALLS = {"Greenhouse": (plan.GREENHOUSE, "#cfe8c0", (-34, 20)), "Crew's quarters": (plan.QUARTERS, "#fbdeb4", (-15.5, 3)), "Hub": (plan.HUB, "#bfe4e4", (0, 2)),
         "Corridor, bridge above": (plan.CORRIDOR, "#ddd0ec", (0, 10.8)), "Ship": (plan.SHIP, "#cdd4de", (34, 18))}
NEEDS = {"HubDoor": "electronic card"}

s = Sheet(20, 60, 14, (-47, -10), (47, 24))
s.text((-46.5, 24.8), "The base: ground floor, and what its lifts reach", 16, extra="")
for name, (outline, colour, at) in HALLS.items():
    s.out.append('<polygon points="{}" fill="{}" stroke="#3a3843" stroke-width="3"/>'.format(" ".join("{:.1f},{:.1f}".format(*s.at(p)) for p in outline), colour))
    s.text(at, name, 13)
s.rect(plan.GREENHOUSE_GALLERY, "none", "#6b7a4f", extra='stroke-dasharray="5 4"')
for name, ((x, y, z), turn) in plan.DOORS.items():
    if z == 0:
        dx, dy = (0, 1) if turn else (1, 0)
        s.line([(x - dx, y - dy), (x + dx, y + dy)], "#d9432f", 5)
        if name in NEEDS:
            s.text((x + 5, y - 0.25), NEEDS[name], 10, "#8a2a3c")
for at, name in ((plan.ROCKET, "rocket"), (plan.FOUNTAIN, "fountain"), (plan.PLATEAU, "plateau")):
    s.rect((at[0] - 1.5, at[1] - 1.5, at[0] + 1.5, at[1] + 1.5), "#f6b13c")
    s.text((at[0], at[1] - 2.6), name, 10)
for (x, y), up in plan.LIFTS.values():
    s.rect((x - 0.8, y - 0.8, x + 0.8, y + 0.8), "#8cc8e8")
    s.text((x, y - 0.3), "up" if up else "down", 9)
with open(os.path.join(HERE, "mars", "plan.svg"), "w") as f:
    f.write('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1360 560" font-family="Inter, sans-serif">\n<rect width="1360" height="560" fill="#fffaf0"/>\n' + "\n".join(s.out) + "\n</svg>\n")
