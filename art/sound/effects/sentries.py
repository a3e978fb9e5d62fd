"""Machines that watch, and what they think of whom they see."""
from catalogue import sound
from synth import *


def _chirp(hz, seconds, bend, fm=1.4):
    f = glide(seconds, (0, hz), (0.6, hz * bend), (1, hz * bend * 0.97))
    return sine(f, fm=fm * sine(f * 2)) * swell(seconds, 0.01, 0.05)


@sound("ProbeNotice", takes=3)
def probe_notice(r):
    # Hm? Its voice goes up.
    hz = r.uniform(420, 480)
    return room(r, lay((0, _chirp(hz, 0.14, 0.9), 0.5), (0.2, _chirp(hz * 1.1, 0.34, 1.9), 0.6)), 0.4, 0.2)


@sound("ProbeChirp", takes=4, level="soft")
def probe_chirp(r):
    # To itself, out of tune.
    at, parts = 0.0, []
    for _ in range(r.integers(4, 8)):
        d = r.uniform(0.07, 0.2)
        parts.append((at, _chirp(pitch(int(r.choice([69, 71, 74, 76, 78, 81]))), d, r.uniform(0.85, 1.25)), r.uniform(0.3, 0.6)))
        at += d + r.uniform(0.02, 0.13)
    return room(r, lay(*parts), 0.5, 0.25)


@sound("IceAim")
def ice_aim(r):
    d = 0.9
    f = glide(d, (0, 500), (0.8, 2100), (1, 2400))
    whine = sine(f, fm=0.7 * sine(f * 1.5)) * line(d, (0, 0), (0.1, 0.3), (0.95, 1), (1, 0))
    crackle = [(0.9 * r.uniform() ** 0.6, click(r, r.uniform(2500, 6000), 0.02), r.uniform(0.1, 0.4)) for _ in range(22)]
    return room(r, lay((0, whine, 0.35), (0, moving(noise(r, d), f, 3) * line(d, (0, 0), (1, 1)), 0.5), *crackle), 0.3, 0.15, 8000)


@sound("DroneHalt", takes=3)
def drone_halt(r):
    words = [("hoOolt", [0, 4, -3]), ("ahA", [0, 7]), ("uhuUu", [0, -2, 5])][r.integers(0, 3)]
    voice = mumble(r, words[0], 130, 0.14, 0.9, 0.2, tune=words[1])
    robot = voice * (0.55 + 0.45 * np.sign(sine(62, len(voice) / count(1))))
    return room(r, lay((0, tap(r, 0.02, 3000), 0.3), (0.02, low(drive(robot, 3), 3500), 0.8)), 0.35, 0.2)


@sound("DroneRoll", level="quiet", loop=True)
def drone_roll(r):
    d = 4.0
    return lay((0, motor(r, 95 + wander(r, d, 2, 5), d, rough=0.2, body=900), 0.5), (0, band(noise(r, d), 200, 900) * (0.7 + 0.3 * sine(7, d)), 0.4))


@sound("FieldHum", level="soft", loop=True)
def field_hum(r):
    d = 6.0
    buzz = high(pulse(100 * (1 + wander(r, d, 20, 0.01)), d, width=0.15), 250) * (0.7 + 0.3 * np.abs(wander(r, d, 12)))
    return lay((0, low(saw(50, d), 300), 0.5), (0, low(buzz, 5000), 0.35), (0, sparks(r, d, 22), 0.8))


@sound("GasHiss", level="quiet", loop=True)
def gas_hiss(r):
    d = 7.0
    return lay((0, moving(noise(r, d), 2600 + wander(r, d, 0.7, 900), 1.2), 0.6), (0, bubbles(r, d, 9, 140, 500, 0.12), 0.7))
