"""The laboratory under the house: heavy doors, green machines, the portal."""
from catalogue import sound
from synth import *


def hydraulics(r, seconds, up):
    path = ((0, 70), (0.2, 130), (1, 150)) if up else ((0, 150), (0.7, 120), (1, 55))
    hiss = band(noise(r, seconds), 2500, 9000) * line(seconds, (0, 1), (0.25, 0.25), (1, 0.05))
    return lay((0, motor(r, glide(seconds, *path), rough=0.25, body=800) * swell(seconds, 0.06, 0.1), 0.5), (0, hiss, 0.35))


def leaves(r, first, second):
    """Two pairs of door leaves meeting their stops."""
    return [(first, thud(r, 62, 0.3), 0.9), (first, metal(r, 170, 0.5), 0.6), (second, thud(r, 55, 0.35), 1), (second, metal(r, 145, 0.6), 0.7)]


@sound("BasementDoorAutomaticalDefaultOpen")
def auto_open(r):
    return room(r, lay((0, click(r, 800, 0.06), 0.7), (0.03, hydraulics(r, 1.4, True), 1), (0.05, scrape(r, 1.3, 200, 1800, 30), 0.2), *leaves(r, 1.0, 1.4)), 1.0, 0.25, 4000)


@sound("BasementDoorAutomaticalDefaultClose")
def auto_close(r):
    return room(r, lay((0, hydraulics(r, 1.4, False), 0.9), (0.05, scrape(r, 1.3, 180, 1500, 30), 0.2), *leaves(r, 0.95, 1.38), (1.5, click(r, 650, 0.07), 0.8)), 1.0, 0.25, 4000)


@sound("BasementDoorAutomaticalVerticalOpen")
def vertical_open(r):
    ratchet = [(0.05 + 0.075 * i, metal(r, 620 + 22 * i, 0.08), 0.28) for i in range(12)]
    return room(r, lay((0, tap(r, 0.1, 6000), 0.4), (0.03, hydraulics(r, 0.95, True), 0.7), *ratchet, (1.0, thud(r, 75, 0.25), 0.9), (1.0, metal(r, 230, 0.4), 0.6)), 0.9, 0.25, 4500)


@sound("BasementDoorAutomaticalVerticalClose")
def vertical_close(r):
    drop = whoosh(r, 0.9, 150, 900, 0.85)
    return room(r, lay((0, click(r, 700, 0.05), 0.6), (0.04, drop, 0.5), (0.05, hydraulics(r, 0.9, False), 0.5), (0.97, thud(r, 45, 0.45), 1.2), (0.97, metal(r, 120, 0.9), 0.8), (1.1, band(noise(r, 0.4), 3000, 9000) * fall(0.4, 0.4, 0.02), 0.35)), 1.1, 0.28, 4000)


@sound("BasementDoorEntrance")
def vault_door(r):
    wheels = [(0.1 + 0.5 * i, creak(r, 0.45, glide(0.45, (0, 140), (0.5, 260), (1, 170)), (640, 1300, 2200, 3700), 0.08), 0.35) for i in range(3)]
    bolts = [(1.7 + 0.16 * i, lay((0, metal(r, 260 - 15 * i, 0.35, BAR), 0.8), (0, thud(r, 80, 0.15), 0.7)), 0.9) for i in range(5)]
    groan = creak(r, 1.4, glide(1.4, (0, 25), (0.5, 48), (1, 30)), (110, 240, 480, 900), 0.3)
    return room(r, lay(*wheels, *bolts, (2.6, groan, 0.7), (2.6, scrape(r, 1.3, 80, 500, 20), 0.3), (3.9, thud(r, 50, 0.4), 0.7)), 1.4, 0.3, 3500)


@sound("BasementDoorLocked", takes=2)
def alien_denied(r):
    no = lambda m, d: drive(sine(pitch(m), d, 3 * sine(pitch(m) * 0.51, d)), 2) * swell(d, 0.005, 0.06)
    return room(r, lay((0, no(56, 0.13), 0.5), (0.17, no(50, 0.3), 0.6), (0.17, thud(r, 80, 0.2), 0.6), (0.2, metal(r, 210, 0.3), 0.3)), 0.7, 0.25)


@sound("AlienLock")
def alien_lock(r):
    f = glide(0.9, (0, 300), (0.6, 1200), (1, 900))
    scan = sine(f, fm=2 * sine(f * 1.41)) * (0.5 + 0.5 * sine(17, 0.9)) * swell(0.9, 0.05, 0.2)
    return room(r, lay((0, scrape(r, 0.12, 2000, 7000), 0.2), (0.08, scan, 0.35), *[(0.95 + 0.08 * i, note(pitch(m), 0.7, 0.6, 2.5, 1.41), 0.3) for i, m in enumerate((74, 80, 86))], (1.0, thud(r, 90, 0.2), 0.7), (1.02, metal(r, 400, 0.2), 0.4)), 0.8, 0.28)


@sound("ElectricFieldOff")
def field_off(r):
    d = 1.5
    f = glide(d, (0, 240), (0.3, 200), (1, 28))
    buzz = (saw(f) + saw(f * 1.01)) * line(d, (0, 1), (0.8, 0.6), (1, 0))
    return room(r, lay((0, click(r, 600, 0.06), 1), (0, low(buzz, 2600), 0.4), (0, sparks(r, d, 120) * fall(d, 1.5), 0.8), (1.35, thud(r, 60, 0.35), 0.8)), 0.9, 0.25)


@sound("PortalStart")
def portal_start(r):
    d = 4.5
    spin = glide(d, (0, 1.5), (1, 13))
    f = glide(d, (0, 55), (0.85, 220), (1, 233))
    whirl = sum(saw(f * k) for k in (1, 1.498, 2.003)) * (0.6 + 0.4 * sine(spin))
    wind = moving(noise(r, d), glide(d, (0, 200), (0.9, 3500), (1, 1500)), 1.5) * line(d, (0, 0.1), (0.9, 1), (1, 0.4)) * 1.5
    shine = [(3.9 + 0.06 * i, note(pitch(m), 2, 1.8, 1.2, 1.5), 0.16) for i, m in enumerate((62, 69, 74, 78, 81, 86))]
    return room(r, lay((0, thud(r, 50, 0.4), 0.8), (0.05, moving(whirl, f * 5, 1.2) * swell(d, 1.2, 0.4), 0.4), (0.05, wind * swell(d, 0.5, 0.5), 0.5), (0.2, sparks(r, 3.8, 30) * line(3.8, (0, 0), (1, 1)), 0.6), (3.9, boom(r, 1.6, 48), 0.7), *shine), 1.6, 0.35, wide=True)


@sound("BasementActivatePortalButton")
def portal_button(r):
    wake = moving(saw(glide(1.6, (0, 40), (1, 120))), glide(1.6, (0, 200), (1, 1500)), 2) * swell(1.6, 0.5, 0.5)
    return room(r, lay((0, click(r, 420, 0.1), 1), (0, thud(r, 70, 0.3), 1), (0.08, metal(r, 300, 0.3), 0.4), (0.15, wake, 0.8), (0.2, sparks(r, 0.9, 40), 0.4)), 1.0, 0.25)


@sound("BasementAlarm", level="strong")
def basement_alarm(r):
    # Four turns of the lamp, a second each.
    f = np.tile(glide(1.0, (0, 330), (0.75, 620), (1, 560)), 4)
    horn = moving(saw(f) + pulse(f * 0.5, width=0.3), f * 2.5, 1.1) * np.tile(line(1.0, (0, 0), (0.04, 1), (0.75, 1), (0.85, 0), (1, 0)), 4)
    return room(r, horn, 1.3, 0.35, 3000)


@sound("BasementCinematicActivateAlienKey")
def activate_key(r):
    d = 3.2
    beat = glide(d, (0, 3), (1, 22))
    hum = sine(glide(d, (0, 147), (1, 294)), fm=2 * sine(glide(d, (0, 74), (1, 441)))) * (0.55 + 0.45 * sine(beat))
    return room(r, lay((0, metal(r, 820, 0.3), 0.5), (0.1, hum * swell(d, 0.5, 0.2), 0.45), (0.3, sparks(r, 2.8, 35, 3000), 0.35), *[(d + 0.05 * i, note(pitch(m), 1.8, 1.6, 1.5, 1.41), 0.25) for i, m in enumerate((69, 74, 77, 81))], (d, thud(r, 70, 0.4), 0.6)), 1.3, 0.3)


@sound("BasementJoystickSound")
def joystick(r):
    servo = motor(r, glide(0.9, (0, 160), (0.6, 260), (1, 200)), rough=0.15, body=1000) * swell(0.9, 0.08, 0.1)
    return room(r, lay((0, click(r, 1000, 0.04), 0.7), (0.05, servo, 0.4), *[(0.15 + 0.14 * i, click(r, 1800, 0.015), 0.3) for i in range(6)], (1.0, click(r, 600, 0.07), 1), (1.0, thud(r, 95, 0.15), 0.5)), 0.6, 0.22)


def lamps(r, at, notes, step):
    """Lamps going on one after the other."""
    return [(at + step * i, lay((0, click(r, 750, 0.06), 0.8), (0, thud(r, 85, 0.2), 0.6), (0.01, note(pitch(m), 1.5, 1.3, 2, 1.41), 0.4)), 0.55) for i, m in enumerate(notes)]


@sound("BasementFirstCinematicAudio")
def first_cinematic(r):
    d = 8.0
    drone = sum(moving(saw(f * (1 + 0.003 * sine(0.3 * k, d))), glide(d, (0, 180), (0.7, 1300), (1, 300)), 1.5) for k, f in ((1, 73.4), (2, 110), (3, 146.8)))
    return room(r, lay((0, drone * swell(d, 2, 1.5), 0.5), (0.6, metal(r, 180, 0.9, BAR), 0.6), (1.2, scrape(r, 1.5, 150, 1400, 25), 0.3), *lamps(r, 3, MYSTERY, 0.5), (6.2, whoosh(r, 1.4, 200, 2500, 0.9), 0.5), (7.5, boom(r, 1.5, 50), 0.5)), 1.8, 0.35, wide=True)


MYSTERY = (57, 62, 65, 64, 61, 62)


@sound("BasementSecondCinematic")
def second_cinematic(r):
    d = 7.5
    f = glide(d, (0, 49), (0.6, 73.4), (1, 146.8))
    engine = moving(saw(f) + saw(f * 1.006), f * 6, 1.2) * line(d, (0, 0), (0.3, 0.5), (0.95, 1), (1, 0))
    arcs = sparks(r, d, 55) * line(d, (0, 0), (0.4, 0.2), (0.95, 1), (1, 0))
    pulses = [(1.0 + 6.2 * (1 - (1 - i / 16) ** 1.6), lay((0, thud(r, 58, 0.25), 1), (0, metal(r, 240, 0.25), 0.3)), 0.4 + 0.03 * i) for i in range(16)]
    return room(r, lay((0, metal(r, 330, 0.4), 0.6), (0.1, engine, 0.6), (0.1, arcs, 0.8), *pulses, (7.3, note(pitch(62), 2.5, 2.2, 3, 1.41), 0.5), (7.3, boom(r, 2, 44), 0.6)), 1.8, 0.35, wide=True)
