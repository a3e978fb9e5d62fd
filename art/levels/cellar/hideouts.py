"""Changing cabins: he is fond of costumes. Whoever stands in one isn't looked for."""
from kit import Shape

WIDE, DEEP, HIGH, THICK = 1.5, 1.35, 2.1, 0.06

# In the middle of its back, and which way it opens: 0 south, 90 east.
CABINS = {"Den": ((-5.68, 8.14), 180), "Lab": ((1.2, 22.0), 0), "Machines": ((0.35, -0.14), 0), "Junction": ((13.95, -0.14), 0), "Sewers": ((1.0, -8.14), 0)}


def cabin(c):
    """Striped, with a roof like a tent and its curtain drawn aside. Its back is at the origin, it opens to -y."""
    s, x, n = Shape(), WIDE / 2 - THICK / 2, 7
    for i in range(n):
        w, tint = WIDE / n, (c, "cream")[i % 2]
        s.box((w, THICK, HIGH), (-WIDE / 2 + w * (i + 0.5), -THICK / 2, 0), tint, bevel=0, without="d")
    for i in range(6):
        w, tint = (DEEP - THICK) / 6, ("cream", c)[i % 2]
        for side in (-1, 1):
            s.box((THICK, w, HIGH), (side * x, -THICK - w * (i + 0.5), 0), tint, bevel=0, without="d")
    # a scalloped valance, and above it the tent
    for i in range(n):
        w, tint = WIDE / n, (c, "cream")[i % 2]
        s.box((w, 0.05, 0.2), (-WIDE / 2 + w * (i + 0.5), -DEEP, HIGH - 0.18), tint, bevel=0.015)
    tip, a, b = (0, -DEEP / 2, HIGH + 0.62), WIDE / 2 + 0.06, 0.06
    corners = [(-a, -DEEP - b, HIGH), (a, -DEEP - b, HIGH), (a, 0, HIGH), (-a, 0, HIGH)]
    for i in range(4):
        s.polygon([corners[i], corners[(i + 1) % 4], tip], (c, "cream")[i % 2])
    s.polygon(corners[::-1], "cream", light=0.6).ball(0.07, (0, -DEEP / 2, HIGH + 0.62), "gold", 9, 6)
    for i in range(4):                                         # the curtain
        s.box((0.07, 0.09, HIGH - 0.25), (-WIDE / 2 + 0.11 + i * 0.06, -DEEP + 0.05 + 0.03 * (i % 2), 0.08), c, bevel=0.025)
    s.box((WIDE - 0.1, 0.3, 0.05), (0, -THICK - 0.15, 0.42), "oak", bevel=0.01)          # a seat too small for anybody
    return s


def build(level):
    for i, (room, ((x, y), turn)) in enumerate(CABINS.items()):
        s = cabin(("tomato", "sea", "sun", "denim", "teal")[i])
        level.shape.part(f"{room}Cabin", s, (x, y, 0), turn, collider="none")
        walls = Shape().collide((WIDE, THICK, HIGH), (0, -THICK / 2, HIGH / 2)).collide((WIDE, DEEP, THICK), (0, -DEEP / 2, HIGH))
        for side in (-1, 1):
            walls.collide((THICK, DEEP, HIGH), (side * (WIDE - THICK) / 2, -DEEP / 2, HIGH / 2))
        level.add(walls, (x, y, 0), turn)
        dx, dy = {0: (0, -1), 90: (1, 0), 180: (0, 1), -90: (-1, 0)}[turn]
        cx, cy = x + dx * DEEP / 2, y + dy * DEEP / 2
        w, d = ((WIDE, DEEP) if dx == 0 else (DEEP, WIDE))
        level.zone(f"{room}Haven", "StopChasing", (cx - w / 2, cy - d / 2, -0.2), (cx + w / 2, cy + d / 2, HIGH))
