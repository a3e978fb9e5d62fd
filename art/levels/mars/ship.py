"""The silo: one rocket, ready to leave for weeks. The bus comes more often."""
import math

import numpy as np

from kit import Shape, props_items as items, station as st

from .dresser import Hall, T, pillars
from .lamps import lamp
from .plan import ROCKET, SHIP, SHIP_GALLERY, UPPER

NE, N, NW, W, SW, S, SE, E = range(8)
RX, RY = ROCKET


def gangway():
    """From the gallery to the hatch. It draws back when the rocket leaves."""
    s, length = Shape(), 5.4
    s.box((length, 1.5, 0.1), (length / 2, 0, -0.1), "steel", bevel=0.02)
    for i in range(13):
        s.box((0.06, 1.4, 0.02), (0.25 + i * 0.41, 0, 0), "iron", bevel=0)
    for y in (-0.72, 0.72):
        s.box((length, 0.08, 0.22), (length / 2, y, -0.14), "sun", bevel=0.02).tube([(0.1, y, 1.0), (length - 0.3, y, 1.0)], 0.045, "tomato", 6).tube([(0.1, y, 0.5), (length - 0.3, y, 0.5)], 0.02, "steel", 5)
        for x in np.linspace(0.1, length - 0.3, 4):
            s.box((0.06, 0.06, 1.0), (x, y, 0), "white", bevel=0)
        s.collide((length - 0.2, 0.08, 1.1), (length / 2, y, 0.5))
    s.collide((length, 1.5, 0.2), (length / 2, 0, -0.1))
    return Shape().part("Gangway", s)


def pad():
    """Scorched ground, and the marks around it that everybody steps over."""
    s = Shape()
    for i in range(32):
        a = math.tau * i / 32
        s.box((0.5, 0.26, 0.012), (RX + 4.75 * math.cos(a), RY + 4.75 * math.sin(a), 0.004), ("sun", "ink")[i % 2], bevel=0, rot=math.degrees(a) + 112, without="d")
    for i in range(4):
        a = math.radians(i * 90 + 45)
        s.cylinder(0.55, 0.06, (RX + 3.15 * math.cos(a), RY + 3.15 * math.sin(a), 0), "iron", 16, bevel=0.02)
    return s


def crane():
    """An arm from the gallery's rim that has been holding the same bolt for a year."""
    s = Shape().box((0.7, 0.7, 0.5), colour="sun", bevel=0.05).cylinder(0.22, 1.9, (0, 0, 0.5), "sun", 12)
    s.tube([(0, 0, 2.3), (0, -1.6, 3.2), (0, -3.4, 2.9)], [0.17, 0.13, 0.1], "sun", 9).ball(0.24, (0, 0, 2.3), "iron", 12, 7).ball(0.19, (0, -1.6, 3.2), "iron", 12, 7)
    s.tube([(0, -3.4, 2.9), (0, -3.4, 2.2)], 0.02, "ink", 5)
    for x in (-1, 1):
        s.tube([(0, -3.4, 2.2), (x * 0.2, -3.4, 2.0), (x * 0.07, -3.4, 1.8)], 0.035, "steel", 6)
    return s.cylinder(0.07, 0.16, (0, -3.4, 1.72), "copper", 6).collide((0.7, 0.7, 2.4))


def parking_meter():
    s = Shape().cylinder(0.16, 0.04, colour="slate", sides=12).cylinder(0.035, 1.1, colour="steel", sides=8).box((0.26, 0.16, 0.34), (0, 0, 1.1), "denim", bevel=0.06)
    return s.ball(0.12, (0, 0, 1.46), "denim", 12, 7, squash=0.8).box((0.17, 0.02, 0.1), (0, -0.085, 1.28), "alarm", bevel=0.005, material="Glow").box((0.02, 0.03, 0.08), (0, -0.09, 1.16), "ink", bevel=0).collide((0.2, 0.2, 1.5))


def bunting(a, b, n=12, sag=1.0):
    """Farewell flags. The party was in spring."""
    a, b = np.array(a, float), np.array(b, float)
    line = [a + (b - a) * t - (0, 0, sag * 4 * t * (1 - t)) for t in np.linspace(0, 1, n + 1)]
    s = Shape().tube(line, 0.012, "cream", 3)
    for i, (p, q) in enumerate(zip(line, line[1:])):
        m, d = (p + q) / 2, (q - p)
        c = ("tomato", "sun", "sea", "white", "coral")[i % 5]
        tri = [m - d * 0.36, m + d * 0.36, m - (0, 0, 0.42)]
        out = np.cross(d, (0, 0, 0.02)) / np.linalg.norm(d)
        s.polygon([p - out for p in tri], c, light=0.3).polygon([p + out for p in tri[::-1]], c, light=0.3)
    return s


def build(level):
    h = Hall(level, SHIP, "Ship")
    level.add(pillars(SHIP, 0, UPPER - 0.3, "sun", "lamp", wide=0.55, deep=0.4), cell="Ship")
    level.add(pillars(SHIP, UPPER, 5.5, "white", "screen", wide=0.5, deep=0.36), cell="Ship")
    h.put(0, 0, pad())
    h.put(float(st.grown(SHIP, -SHIP_GALLERY)[:, 0].min()), RY, gangway(), 0, UPPER)
    # the bus stop; next to it somebody paid for parking
    h.put(25.9, 14.9, T.bus_stop(), -60)
    h.put(27.2, 16.9, T.bench(), -60 + 90)
    h.put(30.1, 8.2, parking_meter(), -40)
    h.put(24.9, 7.3, T.phone_box(), -115)
    # west of the rails: tools, and what is left over
    h.wall(S, -3.0, T.workbench())
    h.wall(S, -3.0, T.tool_wall(1.6), 1.4)
    h.wall(S, 3.0, T.generator("ShipGenerator"))
    h.wall(SE, -2.6, T.metal_shelf(1.6, 6))
    h.wall(SE, -0.8, T.metal_shelf(1.6, 8))
    h.wall(SE, 1.6, T.steel_crate("sea", 1.1), turn=5)
    h.wall(SE, 2.9, T.steel_crate("pumpkin", 1.0), turn=-7)
    h.wall(SE, 2.2, T.steel_crate("white", 0.8), 0.88, turn=10)
    h.wall(E, -3.2, T.toxic_barrel("sun"))
    h.wall(E, -2.4, T.toxic_barrel("tomato"))
    h.wall(E, -2.8, T.toxic_barrel("sea"), gap=0.8)
    h.wall(E, 0.2, T.vat("ok"), gap=0.3)
    h.wall(E, 2.8, T.gas_bottles())
    h.wall(NE, -2.3, T.server_rack(5))
    h.wall(NE, -1.5, T.server_rack(6))
    h.wall(NE, 1.4, T.console(1.8, 4))
    h.wall(N, -3.2, T.tyres())
    h.wall(N, -1.8, T.paint_cans())
    h.wall(N, 2.4, T.crate_stack(4))
    h.wall(NW, 2.9, T.locker("ShipLocker", "tomato"))
    h.wall(NW, 2.3, T.locker(None, "white"))
    h.put(41.2, 6.9, T.rover(), 35)
    h.put(40.6, 15.2, T.robot_arm(), 60)
    h.put(38.6, 5.2, T.stepladder(1.7), 20)
    h.put(38.3, 17.6, T.traffic_cone(), 0)
    h.put(29.4, 12.9, T.traffic_cone(), 30)
    h.put(37.8, 4.6, T.traffic_cone(), 60)
    h.put(41.4, 11.6, T.trunk_pile(), -80)
    h.put(42.2, 12.6, items.teddy(), -80, 0)
    h.put(30.6, 3.2, T.fuel_cell_rack(), 190)
    h.put(32.0, 18.2, T.steel_crate("tomato", 1.0), 14)
    h.put(36.4, 18.8, T.barrel("oak"), 0)
    # upstairs: control, a lounge for those who wait, coin telescopes
    u = Hall(level, SHIP, "Ship", UPPER)
    u.wall(N, -3.0, T.console(1.5, 2))
    u.wall(N, 3.0, T.server_rack(9))
    u.wall(N, 2.1, T.vending_machine("sun"))
    u.wall(NE, 0, T.sofa(2.0, "tomato"))
    u.wall(NE, 1.9, T.pot_plant("palm", "white", 4))
    u.wall(NE, -2.2, T.pot_plant("monstera", "sun", 2))
    u.wall(E, -2.4, T.binoculars(), gap=0.5)
    u.wall(E, 2.4, T.binoculars(), gap=0.5)
    u.wall(SE, 0.8, T.crate_stack(3))
    u.wall(SE, -2.0, T.energy_pillar("ShipPillarSouth"))
    u.put(RX - 4.2, RY - 8.6, crane(), 206)
    u.wall(S, -2.7, T.hazmat_suit(), 2.2)
    u.wall(S, -3.5, T.hazmat_suit(), 2.2)
    u.wall(SW, 2.4, T.steel_crate("sea", 0.9))
    u.wall(NW, 2.6, T.steel_crate("white", 0.9))
    u.wall(NW, -2.6, T.wall_clock("tomato"), 2.6)
    ring = st.grown(SHIP, -SHIP_GALLERY + 0.1)
    for i, j in ((0, 3), (1, 4), (5, 2), (6, 7)):
        h.put(0, 0, bunting((*ring[i], 9.4), (*ring[j], 9.2), 18, 0.9))
    h.put(0, 0, T.pipes([(*q, 4.45) for q in list(st.grown(SHIP, -0.35)) + [st.grown(SHIP, -0.35)[0]]], 0.12, "copper"))
    h.put(0, 0, T.pipes([(*q, 4.1) for q in list(st.grown(SHIP, -0.3)) + [st.grown(SHIP, -0.3)[0]]], 0.07, "sea"))
    for i, (x, y) in enumerate(((27.6, 11), (34, 4.4), (40.6, 11), (34, 17.6))):
        lamp(level, f"ShipLamp{i + 1}", (x, y, 4.2), ("#ffd9a0", "#ffb070", "#ffc890", "#ffd9a0")[i], 9, 10)
    for i, (x, y) in enumerate(((27, 18), (41, 18), (41, 4), (27, 4))):
        lamp(level, f"ShipHighLamp{i + 1}", (x, y, 9.6), "#9fdcff", 14, 13)
