"""The hub: where orders come in, and are filed under "later"."""
import math

from kit import Shape

from .dresser import Hall, T, pillars
from .lamps import lamp
from .plan import HUB

NE, N, NW, W, SW, S, SE, E = range(8)


def bridge_table():
    """A globe of light over a ring of desks: home is the little one."""
    s = Shape().lathe([(1.7, 0), (1.7, 0.1), (1.45, 0.16), (1.0, 0.62), (1.3, 0.86), (1.34, 0.95), (1.1, 0.95), (1.05, 0.84), (0, 0.84)], colour="white", sides=32,
                      colours=["slate", "slate", "white", "white", "sea", "white", "white", "navy", "navy"])
    s.lathe([(1.08, 0.96), (1.0, 0.96)], colour="screen", sides=32, material="Glow")
    for i in range(8):
        a = i * math.tau / 8
        s.box((0.2, 0.1, 0.03), (1.22 * math.cos(a), 1.22 * math.sin(a), 0.95), ("tomato", "sun", "ok", "sea")[i % 4], bevel=0.01, rot=math.degrees(a) + 90, material="Glow" if i % 2 else "Paint")
    globe = Shape().ball(0.72, (0, 0, 0), "copper", 22, 13, material="Glass", low="tomato")
    globe.patches[-1].alpha = 0.6
    for r, z in ((0.66, 0.3), (0.73, 0.0), (0.6, -0.42)):
        globe.tube([(r * math.cos(k * math.tau / 24), r * math.sin(k * math.tau / 24), z) for k in range(24)], 0.009, "coral", 4, closed=True, material="Glow")
    for k in range(3):
        a = k * math.pi / 3
        globe.tube([(0.73 * math.cos(t) * math.cos(a), 0.73 * math.cos(t) * math.sin(a), 0.73 * math.sin(t)) for t in [j * math.tau / 24 for j in range(24)]], 0.007, "coral", 4, closed=True, material="Glow")
    globe.ball(0.05, (0.62, -0.38, 0.12), "screen", 8, 6, material="Glow").tube([(0.64, -0.39, 0.14), (0.85, -0.52, 0.42)], 0.008, "screen", 3, material="Glow")
    s.part("HubGlobe", globe, (0, 0, 1.95), collider="none")
    moon = Shape().ball(0.11, (1.15, 0, 0.1), "white", 10, 7, material="Glow", lumps=0.1).ball(0.06, (-1.25, 0.2, -0.12), "lilac", 8, 6, material="Glow")
    s.part("HubMoons", moon, (0, 0, 1.95), collider="none")
    return s.collide((2.3, 2.3, 0.95)).collide((2.3, 2.3, 0.95), (0, 0, 0.475), 45)


def desk(seed):
    """A console whose back is worth a look as well."""
    s = T.console(1.5, seed)
    s.add(T.vent(0.8), (0, 0.365, 0.25), 180).box((1.5, 0.03, 0.09), (0, 0.36, 0.76), "sea", bevel=0.008)
    for i, c in enumerate(("tomato", "sun", "ok")):
        s.box((0.06, 0.02, 0.06), (-0.55 + i * 0.12, 0.4, 1.25), c, bevel=0.008, material="Glow")
    return s.box((0.3, 0.02, 0.22), (0.35, 0.405, 1.08), "butter", bevel=0.004, rot=(0, 6, 0)).box((0.2, 0.012, 0.015), (0.35, 0.42, 1.2), "ink", bevel=0, rot=(0, 6, 0)).box((0.14, 0.012, 0.015), (0.33, 0.42, 1.15), "ink", bevel=0, rot=(0, 6, 0))


def build(level):
    h = Hall(level, HUB, "Hub")
    level.add(pillars(HUB, 0, 3.8, "white", "screen"), cell="Hub")
    h.put(0, 0, bridge_table())
    for a, seed in ((35, 1), (-35, 3), (145, 2), (215, 4)):
        x, y = 3.5 * math.cos(math.radians(a)), 3.5 * math.sin(math.radians(a))
        h.put(x, y, desk(seed), a + 90)
        h.put(x * 1.28, y * 1.28, T.stool("sea"), a)
    # north-east: somebody keeps the machines warm
    for i, x in enumerate((-1.5, -0.7, 0.1)):
        h.wall(NE, x, T.server_rack(i))
    h.wall(NE, 1.5, T.vending_machine("sea"))
    h.wall(NE, 2.5, T.pot_plant("dead", "white", 2))
    # employee of the month, all year round
    for i in range(4):
        h.wall(E, (-2.2, -1.35, 1.35, 2.2)[i], T.portrait((0, 2, 6, 8)[i], 0.62, "gold"), 2.75)
        h.wall(E, (-2.2, -1.35, 1.35, 2.2)[i], T.portrait((3, 5, 1, 7)[i], 0.62, "gold"), 1.9)
    # south: the seat with the view
    h.put(-1.1, -5.9, T.armchair("pumpkin"), 165)
    h.put(0.1, -6.2, T.round_table(0.34), 0)
    h.put(0.1, -6.2, T.cup("tomato"), 20, 0.74)
    h.put(1.3, -6.6, T.telescope("brass"), 180)
    h.put(-0.6, -5.4, T.round_rug(1.5, "teal", "cream"))
    h.put(2.4, -6.9, T.pot_plant("cactus", "tomato", 1))
    # west: coats, a brush for the dust, and a mat that asks for all feet
    h.wall(W, 2.35, T.coat_rack())
    h.wall(W, -2.3, T.hazmat_suit(), 2.2, 0.04)
    h.wall(W, -3.0, T.broom())
    h.put(-6.9, 0, T.rug(1.3, 2.0, "tomato", "butter"), 0)
    h.wall(SW, 2.2, T.crate_stack())
    h.wall(SW, -2.3, T.energy_pillar("HubPillarSouth"))
    h.wall(NW, -2.4, T.energy_pillar("HubPillarNorth"))
    h.wall(NW, 2.0, T.wall_clock("white"), 2.6)
    h.wall(NW, 2.45, T.wall_clock("white"), 1.95)
    h.wall(NW, 1.55, T.wall_clock("tomato"), 1.95)
    h.wall(SE, 2.2, T.fuel_cell_rack())
    h.wall(SE, -2.1, T.fish_tank())
    h.wall(N, 2.2, T.wallscreen(1.3, 2), 1.6)
    h.wall(N, -2.2, T.wallscreen(1.3, 1), 1.6)
    h.wall(N, 2.5, T.bin("sea"))
    # pipes and cables overhead
    ring = [(7.4 * math.cos(math.radians(22.5 + 45 * i)) / math.cos(math.pi / 8), 7.4 * math.sin(math.radians(22.5 + 45 * i)) / math.cos(math.pi / 8), 3.55) for i in range(9)]
    h.put(0, 0, T.pipes(ring, 0.1, "copper"))
    h.put(0, 0, T.pipes([(x * 0.975, y * 0.975, z - 0.28) for x, y, z in ring], 0.06, "sea"))
    lamp(level, "HubTableLamp", (0, 0, 2.9), "#8ff0e0", 7, 9)
    for i, (x, y) in enumerate(((4.6, 4.6), (4.6, -4.6), (-4.6, -4.6), (-4.6, 4.6))):
        lamp(level, f"HubWallLamp{i + 1}", (x, y, 3.3), "#ffe2b8" if i % 2 else "#a8e4ff", 4.5, 8)
    lamp(level, "HubSeatLamp", (-0.4, -5.6, 2.6), "#ffb878", 4, 6)
