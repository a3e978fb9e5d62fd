"""Markers, zones and the things that quests, tasks and characters hang on.

Every node name here is used by the game's code. Heights are the floors' own.
"""
import math

import numpy as np

from kit import Shape, furniture, outdoors as out

from . import fittings as fit, plan
from .plan import ATTIC, BARN, CHIMNEY, DECK, FLOORS, GATE, HOME, HOUSE, OPENINGS, POOL, PORCH, ROOMS, STALL, YARD
from .street import EAST, NORTH, SOUTH, WEST

F1, F2, F3 = FLOORS


def room(name):
    return next(r for r in ROOMS + plan.HOME_ROOMS if r.name == name)


def room_zone(level, name, tag, **extras):
    r = room(name)
    z = FLOORS[r.storey]
    x0, y0, x1, y1 = r.rect
    level.zone(name + "Zone", tag, (x0 + 0.15, y0 + 0.15, z - 0.1), (x1 - 0.15, y1 - 0.15, z + 2.8), **extras)


def zones(level):
    yard_lo, yard_hi = (YARD[0] + 0.3, YARD[1] + 0.4, -2), (YARD[2] - 0.3, YARD[3] - 0.3, 20)
    level.zone("CityZone", "City", (WEST, SOUTH, -3), (EAST, NORTH, 22))
    level.zone("YardZone", "Yard", yard_lo, yard_hi)
    level.zone("FullHouseZone", "FullHous", yard_lo, yard_hi)
    level.zone("YardDetection", "OnYard", yard_lo, yard_hi)
    level.zone("DangerousZone", "DangerousZone", (YARD[0], 4.4, -0.2), (YARD[2], YARD[1] - 0.1, 3))       # along the fence, outside
    x0, y0, x1, y1 = HOUSE
    level.zone("HouseZone", "House", (x0 + 0.2, y0 + 0.2, F1 - 0.2), (x1 - 0.2, y1 - 0.2, DECK - 0.3))
    for name, a, b in (("FirstFloor", F1, F2), ("SecondFloor", F2, F3), ("ThirdFloor", F3, DECK - 0.3)):
        level.zone(name + "Zone", name, (x0 + 0.3, y0 + 0.3, a + 0.05), (x1 - 0.3, y1 - 0.3, b - 0.35))
    for name, tag in (("Kitchen", "Kitchen"), ("Bathroom", "Bathroom"), ("Monitors", "MonitorRoom"), ("Secret", "SecretRoom")):
        room_zone(level, name, tag)
    level.zone("RoofZone", "Roof", (-3.4, y0 - 0.3, DECK - 0.1), (3.4, y1 + 0.3, DECK + 2.6))
    level.zone("VerandaZone", "Veranda", (PORCH[0], PORCH[1], F2 - 0.1), (PORCH[2], PORCH[3] - 0.2, F2 + 2.4))
    level.zone("PorchZone", "Porch", (PORCH[0], PORCH[1], F1 - 0.1), (PORCH[2], PORCH[3] - 0.2, F1 + 2.4))
    cx, cy = (CHIMNEY[0] + CHIMNEY[2]) / 2, (CHIMNEY[1] + CHIMNEY[3]) / 2
    level.zone("ChimneyZone", "Chimney", (cx - 0.5, cy - 0.5, F2 + 1), (cx + 0.5, cy + 0.5, F2 + 3))
    level.zone("FireplaceZone", "Fireplace", (CHIMNEY[0] - 0.9, CHIMNEY[1] - 0.2, F1 - 0.1), (CHIMNEY[2], CHIMNEY[3] + 0.2, F1 + 1.2))
    level.zone("StepladderZone", "Stepladder", (-11.2, 17.7, -0.1), (-6.1, 19.7, F2 + 1))
    level.zone("BarnZone", "BarnArea", (BARN[0] - 1.0, BARN[1] - 3, -0.2), (BARN[2] + 1.5, BARN[3] + 0.5, 4))
    level.zone("LabZone", "Lab", (0.66, 25.2, F1 - 1.2), (2.28, 27.1, F1 + 1.6))
    level.zone("HomeSafeZone", "StopChasing", (HOME[0] - 2, HOME[1] - 2, -0.5), (HOME[2] + 2, HOME[3] + 3.2, 5))
    level.zone("StallSafeZone", "StopChasing", (STALL[0] - 3, STALL[1] - 2.4, -0.5), (STALL[0] + 3, STALL[1] + 2.6, 4))
    level.zone("PolicemanHouseZone", "PolicemanHouse", (-38.5, 8, -0.5), (-25.5, 24, 6))
    level.zone("MrCaoGreetingZone", "Greeting", (STALL[0] - 4, STALL[1] - 1, -0.5), (STALL[0] + 4, STALL[1] + 5, 4))
    level.zone("PoolZone", "Pool", (POOL[0], POOL[1], -1.7), (POOL[2], POOL[3], -0.35))
    for name, lo, hi in (("West", (WEST - 1, SOUTH, -1), (WEST + 2.5, NORTH, 6)), ("East", (EAST - 2.5, SOUTH, -1), (EAST + 1, NORTH, 6)),
                         ("South", (WEST, SOUTH - 1, -1), (EAST, SOUTH + 2.5, 6)), ("North", (WEST, NORTH - 2.5, -1), (EAST, NORTH + 1, 6))):
        level.zone("MapLimit" + name, "MapLimit", lo, hi)


def openings(level):
    """Every doorway counts as one for the tasks; every window gets its zone, the point of its noise, and a way through."""
    for o in OPENINGS:
        r = [r.rect for r in ROOMS if r.storey == o.storey]
        along_x = any(abs(o.at[1] - v) < 0.01 for q in r for v in (q[1], q[3])) and not any(abs(o.at[0] - v) < 0.01 for q in r for v in (q[0], q[2]))
        x, y = o.at
        z = FLOORS[o.storey]
        half = (o.width / 2, 0.35) if along_x else (0.35, o.width / 2)
        if o.kind in ("door", "arch"):
            level.zone(o.name + "Way", "TaskDoor", (x - half[0], y - half[1], z), (x + half[0], y + half[1], z + o.height))
        if o.kind != "window":
            continue
        level.zone(o.name + "Zone", "Window", (x - half[0], y - half[1], z + o.sill), (x + half[0], y + half[1], z + o.sill + o.height))
        inward = np.array([0, 1.0 if y < 25 else -1.0]) if along_x else np.array([1.0 if x < 0 else -1.0, 0])
        inside = (x + inward[0] * 0.95, y + inward[1] * 0.95, z)
        level.marker(o.name + "Noise", (*o.options["stand"], z) if "stand" in o.options else inside)
        if o.storey == 0 and not o.options.get("bars") and not o.options.get("boards") and o.sill < 1:
            outside = (x - inward[0] * 0.95, y - inward[1] * 0.95, 0.3 if PORCH[0] < x < PORCH[2] and y < 20.1 else 0.0)
            level.marker(o.name + "In", inside, link=o.name + "Out", linkArea="Window", bothWays=1)
            level.marker(o.name + "Out", outside)


def links(level):
    for i, (x, y, dx, dy) in enumerate(((POOL[0], 38, -1, 0), (POOL[2], 39.5, 1, 0), (12.8, POOL[1], 0, -1), (10.4, POOL[3], 0, 1))):
        level.marker(f"PoolEdge{i + 1}", (x + dx * 0.5, y + dy * 0.5, 0.12), link=f"PoolWater{i + 1}", linkArea="Swim", bothWays=1)
        level.marker(f"PoolWater{i + 1}", (x - dx * 0.8, y - dy * 0.8, -0.35))
    for i, (x, y, dx, dy) in enumerate(((-9, YARD[1], 0, -1), (10, YARD[1], 0, -1), (YARD[0], 20, -1, 0), (YARD[2], 21, 1, 0))):
        level.marker(f"FenceIn{i + 1}", (x - dx * 0.8, y - dy * 0.8, 0), link=f"FenceOut{i + 1}", linkArea="Fence", bothWays=1)
        level.marker(f"FenceOut{i + 1}", (x + dx * 0.8, y + dy * 0.8, 0))
    level.marker("GarageRoofTop", (11, 27, F2), link="GarageRoofGround", linkArea="Roof", bothWays=0)
    level.marker("GarageRoofGround", (12, 24.6, 0))
    level.marker("GuestRoofIn", (7.05, 29.6, F2), link="GuestRoofOut", linkArea="Window", bothWays=1)
    level.marker("GuestRoofOut", (8.95, 29.6, F2))
    level.marker("BalconyTop", (1.5, 17.5, F2), link="BalconyGround", linkArea="Roof", bothWays=0)
    level.marker("BalconyGround", (1.5, 15.9, 0))


def routes(level):
    heights = {None: 0.0, 0: F1, 1: F2, 2: F3}
    for i, (name, (x, y), storey) in enumerate(plan.PATROL):
        level.marker(f"Patrol{i + 1}", (x, y, F1 if name == "Porch" else heights[storey]), place=name)
    for i, (x, y) in enumerate(plan.CITY_PATROL):
        level.marker(f"CityPatrol{i + 1}", (x, y, 0.05))
    for i, (x, y) in enumerate(plan.POLICE_PATROL):
        level.marker(f"PolicePatrol{i + 1}", (x, y, 0.05))
    level.marker("NeighbourStart", (-6.4, 30.3, F1), 90)
    level.marker("NeighbourNightStart", (-5, 22.4, F2), 0)
    level.marker("PoliceStart", (-30, 12, 0))
    for name, at, turn in (("Piter", (-19.2, -9.6), 180), ("Mary", (21.8, -9.9), 180), ("Agata", (35.4, -9.6), 180), ("Brancy", (29, 10.2), 0)):
        level.marker(name + "Spot", (*at, 0), turn)      # where they stand in their front gardens


def day(level):
    """The tutorial's places."""
    level.marker("PlayerStart", (-5.6, -9.6, 0), 165)
    gx, gy = GATE
    level.add(fit.padlock("GateLock", "gold"), (gx, gy - 0.16, 1.12))
    level.zone("GatesZone", "Quest", (gx - 1.8, gy - 2.6, -0.2), (gx + 1.8, gy - 0.1, 2.4))
    for i, (x, y, a) in enumerate(((7.2, 8.1, 12), (16.5, 11.4, 40), (-10.9, 37.2, 8), (10.6, 24.1, 20), (-16.9, 11.8, 65), (6.4, 35.2, 30))):
        name = "TutorialBox" if i == 0 else f"Box{i}"
        level.shape.part(name, out.crate(0.8), (x, y, 0.46), a, mass=12, collider="box", tag="Box", matter="Wood")
    level.zone("BoxZone", "Quest", (5.4, 6.6, -0.2), (9.0, 8.9, 2.2))
    level.marker("FenceZone", (-8, 8.4, 0))
    level.zone("FenceHintZone", "Quest", (-9.4, 6.9, -0.2), (-6.6, 8.9, 2.4))
    level.zone("FenceBeyondZone", "Quest", (YARD[0] + 0.4, 9.5, -0.2), (YARD[2] - 0.4, 12.5, 3))
    level.marker("TutorialApple", (-6.0, 12.9, 0.15))
    level.marker("TutorialWindow1", (-6.6, 19.6, F1 + 1.4))
    level.marker("TutorialWindow2", (-8.4, 23.4, F1 + 1.4))
    level.marker("GateKeySpot", (-6.5, 20.08, F1 + 0.79), 90)          # on the sill, behind the pane
    level.marker("LookPosition", (9.7, 22.6, 0), -90)          # the player looks west, through the monitor room's window
    level.zone("LookZone", "Quest", (8.3, 21.2, -0.2), (11.2, 24.0, 2.4))
    level.marker("LookCamera", (8.35, 22.6, F1 + 1.5), -90)
    level.marker("LookNeighbour", (6.3, 22.6, F1), 90)
    level.zone("LookDoorZone", "Quest", (1.0, 20.4, F1), (4.0, 22.2, F1 + 2.4))
    level.marker("HomeDoorFront", (-4.3, HOME[3] + 1.0, 0.3))


def free_spots(level, name, count):
    """Places on a room's floor that no furniture covers, far from each other, near the walls first."""
    x0, y0, x1, y1 = (a + b for a, b in zip(room(name).rect, (0.5, 0.5, -0.5, -0.5)))
    z = FLOORS[room(name).storey]
    taken = [(c.at, np.abs(c.rot) @ c.size / 2) for c in level.shape.colliders]
    taken = [(m, h) for m, h in taken if m[2] - h[2] < z + 0.6 and m[2] + h[2] > z + 0.05]
    grid = [np.array((x, y)) for x in np.arange(x0, x1, 0.2) for y in np.arange(y0, y1, 0.2)
            if not any(abs(x - m[0]) < h[0] + 0.28 and abs(y - m[1]) < h[1] + 0.28 for m, h in taken)]
    found = []
    for _ in range(count):
        def worth(p):
            wall = min(p[0] - x0, x1 - p[0], p[1] - y0, y1 - p[1])
            return min([np.hypot(*(p - q)) for q in found], default=3) - 0.8 * wall
        found.append(max(grid, key=worth))
    return [(round(float(x), 2), round(float(y), 2)) for x, y in found]


def night(level):
    level.marker("PlayerNightStart", (0.4, -17.6, 0.3), 180)
    level.zone("InHouseZone", "Quest", (HOUSE[0] + 0.4, HOUSE[1] + 0.4, F1 - 0.1), (HOUSE[2] - 0.4, HOUSE[3] - 0.4, DECK - 0.4))
    # keys, from floor to floor
    level.marker("BrownKeySpot", (-4.35, 29.75, F1 + 0.83), 35)
    level.marker("BrownKeyBathroom", (7.6, 29.31, F1 + 0.57))
    level.marker("BrownKeyAttic", (-1.6, 22.2, ATTIC + 0.32))
    level.marker("HouseGunSpot", (-5.75, 22.95, F1 + 0.48), 40)
    level.marker("SilverKeySpot", (-5.4, 31.4, F2 + 0.82))
    level.marker("GoldKeySpot", (6.55, 25.8, F2 + 0.92), 20)
    level.marker("ShockerSpot", (-4.2, 21.2, F3 + 0.98))
    level.marker("ShockerBattery", (-4.55, 21.2, F3 + 0.98), 60)
    level.add(fit.padlock("BrownLock", "cocoa"), (-1.83, 30.28, F2 + 1.1), 90)
    level.add(fit.padlock("SilverLock", "steel", planks=True), (2.23, 21.02, F2 + 1.1), -90)
    level.add(fit.padlock("GoldLock", "gold", planks=True), (0.57, 21.58, F3 + 1.1), 90)
    level.add(fit.alien_lock("MonitorLock"), (2.26, 21.3, F1 + 1.25), -90)
    level.add(fit.code_lock("BasementLock"), (1.78, 27.5, F1 + 1.42), 180)
    level.marker("BasementFront", (1.44, 28.6, F1), 0)          # faces the basement door
    level.add(fit.phone("Phone"), (5.2, 24.62, F1 + 0.88), (-90, 0, 0))
    level.add(fit.padlock("BarnLock", "iron", chain=True), ((BARN[0] + BARN[2]) / 2 + 1.6, BARN[1] - 0.17, 1.25))
    level.add(fit.latch("BalconyLatch"), (0.66, 20.07, F2 + 1.4), 180)
    level.add(fit.padlock("GuestWardrobeLock", "brass"), (7.2, 27.31, F2 + 1.12), 180, 0.6)
    for i, (x, y, z) in enumerate(((-1.0, 24.0, F1), (-0.8, 25.4, F2), (3.4, 30.8, F3))):
        level.marker(f"NightTrap{i + 1}", (x, y, z))
    # layout of the modes
    level.marker("NippersAttic", (-2.4, 32.0, ATTIC + 0.1))
    level.marker("RocketAttic", (2.3, 21.2, ATTIC + 0.55))
    level.marker("RocketChimney", ((CHIMNEY[0] + CHIMNEY[2]) / 2, CHIMNEY[1] - 0.12, DECK + 1.12))
    level.marker("MonitorCardSpot", (3.2, 27.2, F3 + 0.9))
    level.zone("BufferZone", "StopChasing", (GATE[0] - 3, GATE[1] - 2.5, -0.2), (GATE[0] + 3, GATE[1] - 0.2, 3))
    for floor, rooms in {"First": ("Living", "Kitchen", "Laundry"), "Second": ("Bedroom", "Guest", "Landing"), "Third": ("Gallery", "Observatory")}.items():
        for name in rooms:
            z = FLOORS[room(name).storey]
            for k, (x, y) in enumerate(free_spots(level, name, 4)):
                level.marker(f"Battery{floor}{name}{k + 1}", (x, y, z + 0.1), **({"important": 1} if name in ("Guest", "Observatory") and k == 0 else {}))


def finds(level):
    """Newspapers to read, and places in cupboards where something may lie."""
    for i, (x, y, z) in enumerate(((-5.4, 23.75, F1 + 0.41), (-4.1, 29.6, F1 + 0.77), (7.2, 32.45, F2 + 0.78), (-5.0, 31.2, F2 + 0.78), (-4.5, 27.7, F3 + 0.78), (-4.4, -16.8, 0.3 + 0.75),
                                   (6.3, 25.55, F1 + 1.025), (0.03, 27.4, F3 + 1.025))):
        level.add(fit.note(f"Note{i + 1}", i), (x, y, z + 0.004))
    for i, (x, y, z) in enumerate(((1.95, 28.5, F2), (4.4, 28.55, F1), (7.2, 26.85, F2), (7.55, 21.2, F2))):
        level.marker(f"LockerSpot{i + 1}", (x, y, z + 0.35))


def errands(level):
    """Where the neighbour is busy: his feet on the ground, facing what he works at; on a seat, in the tub and on the bed, where
    he gets up is <name>Step. What shows only while he is there is <name>Thing."""
    for name, at, turn, step in (("Tv", (-5.0, 21.35, F1), 165, (-4.5, 22.3, F1)), ("Cook", (-6.84, 31.62, F1), -90, None), ("Grill", (-8.75, 35.9, 0), -90, None),
                                 ("Telescope", (-2.3, 30.65, F3), 180, None), ("Bath", (6.6, 31.4, F1 + 0.2), 90, (6.4, 30.5, F1)), ("Bed", (-6.75, 22.4, F2 + 0.58), 90, (-6.6, 23.6, F2))):
        level.marker("Errand" + name, at, turn)
        if step:
            level.marker(f"Errand{name}Step", step)
    def thing(name, shape, at):
        level.shape.part(f"Errand{name}Thing", shape, at, collider="none")
    thing("Tv", fit.test_card(), (-3.99, 26.23, F1 + 0.78))
    thing("Grill", Shape().lathe([(0.3, 0), (0, 0.01)], colour="pumpkin", sides=12, material="Glow"), (-9.4, 35.9, 0.74))
    thing("Bath", fit.foam(), (7.0, 31.4, F1 + 0.5))


def secrets(level):
    """The room behind the bookcase."""
    z = F2
    case = Shape().add(furniture.bookcase(1.35, 2.25, "walnut", 5))
    case.colliders = []
    level.shape.part("SecretBookcase", case, (-6.4, 24.68, z), 0, collider="box")
    level.marker("SecretPusher", (-5.3, 24.2, z + 0.9), 0, (0.4, 0.8, 1.8))
    level.add(fit.statue("SecretStatue"), (-7.45, 23.9, z), 60, cell="HouseSecond")
    level.add(fit.solar_system("Solar"), (-5.2, 26.9, z + 1.9), cell="HouseSecond")
    level.add(fit.globe("SecretGlobe"), (-2.7, 26.0, z), cell="HouseSecond")
    level.marker("SkinBoxSpot", (-7.3, 27.9, z + 0.3))
    level.zone("SolarSound", "Sound", (-8, 25, z), (-2, 28.6, z + 3))


def town(level):
    for i, (x, y, z, turn) in enumerate(((-8.16, 26.2, F2 - 0.5, -90), (8.16, 21.2, F2 - 0.5, 90), (3.9, 19.84, F2 - 0.45, 0), (-1.0, 33.16, F2 - 0.5, 180))):
        level.add(fit.camera(f"SecurityCamera{i + 1}"), (x, y, z), turn)
        a = math.radians(turn)
        out_x, out_y = math.sin(a), -math.cos(a)
        level.zone(f"SecurityCamera{i + 1}Zone", "CameraSight", (x + out_x * 3 - 2.2, y + out_y * 3 - 2.2, -0.2), (x + out_x * 3 + 2.2, y + out_y * 3 + 2.2, 2.5))
    level.add(fit.weathercock("Weathercock"), (2.6, 32.6, DECK), 0)
    level.add(fit.bell("BellTarget"), (-18.6, 27.6, 0), 0)
    level.marker("AlienCat", (-12.4, 44.8, 0.1), 150)
    level.marker("AlienCatNoise", (-12.4, 43.6, 0.1))
    for i, (x, y) in enumerate(((-15, 17.5), (-16.5, 24.5), (17, 25), (-14.5, 10.9), (10.5, 47.6))):
        for k in range(2):
            a = i * 1.7 + k * 2.4
            level.marker(f"AppleTree{i + 1}{'AB'[k]}", (x + 1.3 * math.cos(a), y + 1.3 * math.sin(a), 0.15))
    level.marker("HouseSkin", (0, 26.5, 0))
    level.marker("RoofEdge", (2.9, 29, DECK))
    level.marker("GardenBack", (0, 48, 0))


def build(level):
    zones(level)
    openings(level)
    links(level)
    routes(level)
    day(level)
    night(level)
    finds(level)
    errands(level)
    secrets(level)
    town(level)
