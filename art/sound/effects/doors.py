"""Doors, locks, levers and valves of the house and the yard."""
from catalogue import sound
from synth import *


@sound("DoorOpen", takes=3)
def door_open(r):
    latch = lay((0, click(r, 1500), 0.5), (0.05, click(r, 950, 0.04), 0.8), (0.06, wood(r, 240, 0.1), 0.5))
    hinge = creak(r, 0.55, glide(0.55, (0, 45), (0.5, r.uniform(85, 120)), (1, 60)))
    return room(r, lay((0, latch, 1), (0.12, hinge, 0.3), (0.1, whoosh(r, 0.5, 150, 500), 0.12), (0.55, wood(r, 130, 0.12, 0.3), 0.35)), 0.35, 0.2)


@sound("DoorClose", takes=3)
def door_close(r):
    hinge = creak(r, 0.3, glide(0.3, (0, 95), (1, 50)))
    slam = lay((0, thud(r, 75, 0.22), 0.9), (0, wood(r, 155, 0.2), 1), (0.025, click(r, 1250, 0.03), 0.7), (0.05, ring(r, 0.2, [2100, 3300], [0.12] * 2), 0.08))
    return room(r, lay((0, hinge, 0.22), (0.24, slam, 1)), 0.4, 0.25)


@sound("DoorRam", takes=2)
def door_ram(r):
    """A shoulder against the leaf, which rattles in its frame and gives way."""
    bang = lay((0, thud(r, 62, 0.28), 1.1), (0, wood(r, 120, 0.22), 1), (0.01, wood(r, 210, 0.1), 0.6))
    rattle = [(0.07 + 0.06 * i + r.uniform(0, 0.015), lay((0, click(r, r.uniform(900, 1500), 0.04), 0.7), (0.01, wood(r, 180, 0.09), 0.8)), 0.9 - 0.13 * i) for i in range(5)]
    return room(r, lay((0, bang, 1), *rattle), 0.4, 0.25)


@sound("LockedDoor", takes=3)
def locked_door(r):
    rattle = [(0.11 * i + r.uniform(0, 0.02), lay((0, click(r, r.uniform(1000, 1400), 0.04), 0.8), (0.01, wood(r, 190, 0.1), 0.8)), g)
              for i, g in enumerate((0.7, 1, 0.8, 0.55))]
    return room(r, lay(*rattle, (0.45, thud(r, 95, 0.1), 0.4)), 0.3, 0.2)


@sound("Lock")
def lock(r):
    key = scrape(r, 0.14, 2500, 7000, 120)
    turn = [(0.16 + 0.045 * i, click(r, 2600 + 250 * i, 0.02), 0.3) for i in range(4)]
    return room(r, lay((0, key, 0.15), *turn, (0.4, metal(r, 640, 0.12), 0.8), (0.41, thud(r, 120, 0.1), 0.6)), 0.3, 0.18)


@sound("BoltLock")
def bolt_lock(r):
    slide = scrape(r, 0.32, 700, 4200, 80)
    return room(r, lay((0, click(r, 900, 0.05), 0.4), (0.04, slide, 0.35), (0.36, metal(r, 380, 0.35, BAR), 1), (0.36, thud(r, 110, 0.14), 0.8)), 0.4, 0.22)


@sound("Gate", takes=2)
def gate(r):
    squeal = creak(r, 1.3, glide(1.3, (0, 130), (0.4, 230), (0.7, 170), (1, 260)), (720, 1380, 2300, 3900), 0.1)
    rattle = [(r.uniform(0, 1.2), metal(r, r.uniform(500, 900), 0.25, BAR), r.uniform(0.05, 0.16)) for _ in range(8)]
    return room(r, lay((0, metal(r, 430, 0.3, BAR), 0.7), (0.1, squeal, 0.4), *rattle, (1.35, metal(r, 210, 0.9, BAR), 0.8), (1.35, thud(r, 80, 0.2), 0.6)), 0.5, 0.15, 4000)


@sound("Drawer", takes=3)
def drawer(r):
    inside = [(r.uniform(0.08, 0.4), ring(r, 0.1, [r.uniform(1500, 4000)], [0.06]), r.uniform(0.05, 0.18)) for _ in range(6)]
    return room(r, lay((0, scrape(r, 0.4, 220, 1500, 45), 0.5), *inside, (0.38, wood(r, 210, 0.14), 1), (0.38, thud(r, 100, 0.1), 0.4)), 0.25, 0.2)


@sound("WardrobeOpen")
def wardrobe_open(r):
    groan = creak(r, 0.75, glide(0.75, (0, 32), (0.6, 70), (1, 45)), (190, 390, 820, 1300))
    hangers = [(0.5 + r.uniform(0, 0.3), ring(r, 0.3, [r.uniform(2600, 4300)], [0.25]), 0.1) for _ in range(4)]
    return room(r, lay((0, wood(r, 260, 0.08), 0.8), (0.06, groan, 0.5), *hangers, (0.72, wood(r, 120, 0.18, 0.4), 0.5)), 0.3, 0.25, 2500)


@sound("WardrobeClose")
def wardrobe_close(r):
    groan = creak(r, 0.4, glide(0.4, (0, 62), (1, 35)), (190, 390, 820, 1300))
    cloth = whoosh(r, 0.3, 200, 900)
    return room(r, lay((0, groan, 0.35), (0.15, cloth, 0.2), (0.36, wood(r, 115, 0.25), 1), (0.36, thud(r, 65, 0.2), 0.8), (0.46, wood(r, 145, 0.12), 0.4)), 0.3, 0.3, 2200)


@sound("CodeLockButtonSound", takes=3, level="soft")
def code_button(r):
    return lay((0, click(r, r.uniform(1600, 2500), r.uniform(0.015, 0.03)), 0.9), (0.012, pulse(pitch(81), 0.07) * swell(0.07, 0.003, 0.03), 0.22), (r.uniform(0.07, 0.09), click(r, r.uniform(1200, 1900), 0.015), 0.4))


@sound("CodeLockCorrectSound")
def code_correct(r):
    keys = [(0.09 * i, low(pulse(pitch(m), 0.16, 0.3), 5000) * fall(0.16, 0.22), 0.4) for i, m in enumerate((81, 86, 90))]
    return room(r, lay(*keys, (0.36, metal(r, 520, 0.16), 0.9), (0.37, thud(r, 110, 0.12), 0.7)), 0.3, 0.15)


@sound("CodeLockIncorrectSound")
def code_incorrect(r):
    buzz = lambda m: low(pulse(pitch(m), 0.15) + saw(pitch(m) * 1.06, 0.15), 2600) * swell(0.15, 0.004, 0.03)
    return room(r, lay((0, buzz(57), 0.5), (0.2, buzz(50), 0.6), (0.2, thud(r, 90, 0.1), 0.3)), 0.2, 0.12)


@sound("Leverarm", takes=2)
def leverarm(r):
    arc = [(0.09 + 0.05 * i, metal(r, 900 + 25 * i, 0.07), 0.3) for i in range(7)]
    return room(r, lay((0, creak(r, 0.5, glide(0.5, (0, 60), (1, 110)), (420, 900, 1700, 2600)), 0.3), *arc, (0.5, metal(r, 300, 0.35), 1), (0.5, thud(r, 85, 0.2), 0.9)), 0.5, 0.25)


@sound("Leverage")
def leverage(r):
    return room(r, lay((0, scrape(r, 0.3, 400, 2600, 50), 0.35), (0.28, metal(r, 240, 0.5, BAR), 0.9), (0.28, thud(r, 62, 0.3), 1), (0.5, motor(r, glide(0.5, (0, 45), (1, 85)), rough=0.4) * swell(0.5, 0.1, 0.35), 0.35)), 0.6, 0.25)


@sound("InteractLever")
def interact_lever(r):
    dying = sine(glide(0.7, (0, 240), (1, 45))) * fall(0.7, 0.9, 0.01)
    return room(r, lay((0, click(r, 700, 0.05), 0.7), (0.08, metal(r, 330, 0.3), 0.9), (0.08, thud(r, 80, 0.25), 1), (0.12, sparks(r, 0.3, 70), 0.3), (0.12, dying, 0.25)), 0.6, 0.25)


@sound("RotateValve", takes=2)
def rotate_valve(r):
    squeaks = [(0.42 * i, creak(r, 0.38, glide(0.38, (0, 180), (0.6, r.uniform(300, 420)), (1, 220)), (950, 1900, 3100, 4800), 0.06), 0.35) for i in range(4)]
    flow = band(noise(r, 1.9), 500, 3500) * line(1.9, (0, 0), (1, 1)) * swell(1.9, 0.1, 0.15)
    return room(r, lay(*squeaks, (0.2, flow, 0.25), (1.7, metal(r, 460, 0.3), 0.5)), 0.5, 0.2)


@sound("OpenWater")
def open_water(r):
    d = 3.6
    gurgle = bubbles(r, d, 70, 160, 900, 0.1) * line(d, (0, 0.3), (0.4, 1), (1, 0.5))
    drain = moving(noise(r, d, 3), glide(d, (0, 500), (0.5, 1100), (1, 350)), 0.9) * 1.4
    gulps = [(2.2 + 0.28 * i, sine(glide(0.2, (0, 140), (1, 330))) * swell(0.2, 0.04, 0.1), 0.4) for i in range(4)]
    return room(r, lay((0, metal(r, 260, 0.5), 0.5), (0.1, gurgle * swell(d, 0.2, 0.9), 1), (0.1, drain * swell(d, 0.4, 1), 0.7), *gulps), 0.9, 0.3, 3000)


@sound("OpenPipeGate")
def open_pipe_gate(r):
    d = 2.2
    chain = [(0.15 + 0.11 * i + r.uniform(0, 0.03), metal(r, r.uniform(700, 1100), 0.1), r.uniform(0.15, 0.3)) for i in range(17)]
    return room(r, lay((0, thud(r, 60, 0.3), 0.9), (0.1, scrape(r, d, 90, 900, 25), 0.6), *chain, (0.1, motor(r, glide(d, (0, 40), (0.2, 62), (1, 58)), body=350) * swell(d, 0.15, 0.2), 0.4),
                       (d + 0.1, metal(r, 130, 1.0, BAR), 1), (d + 0.1, thud(r, 48, 0.4), 1.1)), 1.1, 0.3, 3500)


@sound("SecretRoomLvl1")
def secret_room(r):
    d = 3.0
    stone = scrape(r, d, 60, 700, 18)
    dust = [(r.uniform(0.3, 3), tap(r, 0.02, 3000), r.uniform(0.05, 0.2)) for _ in range(25)]
    motif = [(0.5 + 0.22 * i, note(pitch(m), 1.8, 1.6, 0.8, 3.0), 0.16) for i, m in enumerate((69, 74, 77, 76, 73, 74))]
    return room(r, lay((0, click(r, 480, 0.08), 0.7), (0.1, wood(r, 100, 0.3), 0.6), (0.25, stone, 0.9), *dust, *motif, (d + 0.2, thud(r, 45, 0.5), 1.1), (d + 0.2, wood(r, 90, 0.3), 0.6)), 1.2, 0.3, 3500)


@sound("ColdFromFridge")
def cold_from_fridge(r):
    d = 2.2
    mist = moving(noise(r, d), glide(d, (0, 5500), (0.3, 3000), (1, 1500)), 0.8) * line(d, (0, 0), (0.1, 1), (0.4, 0.5), (1, 0)) * 2
    chimes = [(r.uniform(0.2, 1.5), ring(r, 0.6, [r.uniform(3000, 6500)], [0.5]), r.uniform(0.03, 0.1)) for _ in range(14)]
    return room(r, lay((0, low(tap(r, 0.06, 2000), 1500), 0.7), (0.02, thud(r, 110, 0.1), 0.5), (0.05, mist, 0.5), *chimes, (0.1, sine(50, d) * swell(d, 0.4, 1), 0.15)), 0.7, 0.25)


@sound("VendingMachine")
def vending_machine(r):
    coil = motor(r, glide(0.9, (0, 95), (0.1, 130), (1, 120)), rough=0.2, body=900) * swell(0.9, 0.04, 0.06)
    tumble = [(1.05 + t, lay((0, thud(r, 130, 0.1), 0.8), (0, metal(r, 350, 0.2), 0.5)), g) for t, g in ((0, 1), (0.14, 0.6), (0.24, 0.35), (0.3, 0.2))]
    return room(r, lay((0, click(r, 1200), 0.5), (0.06, coil, 0.4), *tumble, (1.6, metal(r, 560, 0.2, BAR), 0.3)), 0.3, 0.2)
