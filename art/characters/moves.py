"""Everyday movements of people; each takes a time from 0 to 1 and a pose. See `motion`."""
import numpy as np

from motion import ease, keys, wave


def step(t, length, stance, lift, land=-14, push=38):
    """One foot of a gait as place and pitch: it lands at t = 0 and rolls off at t = stance."""
    if t < stance:
        x = t / stance
        pitch = land * (1 - ease(x, 0, 0.22)) + push * ease(x, 0.62, 1)
        return dict(forward=length * (0.5 - x), pitch=pitch)
    x = (t - stance) / (1 - stance)
    pitch = keys(x, (0, push), (0.3, push * 1.05), (0.85, land), (1, land))
    return dict(forward=length * (-0.5 + ease(x)), up=lift * np.sin(np.pi * x) ** 1.2, pitch=pitch, toes=-push * 0.8 * (1 - ease(x, 0, 0.4)))


def gait(t, pose, length, stance, lift, land=-14, push=38, out=0.0, yaw=6):
    pose.foot("Left", out=out, yaw=yaw, **step(t % 1, length, stance, lift, land, push))
    pose.foot("Right", out=out, yaw=yaw, **step((t + 0.5) % 1, length, stance, lift, land, push))


def breathe(t, pose, times=1, size=1.0):
    b = wave(t, times)
    pose.bend(Chest=(-1.6 * size * b, 0, 0), Neck=(1.2 * size * b, 0, 0))
    for side in ("Left", "Right"):
        pose.bend(**{side + "Shoulder": (0, 0, (1.5 if side == "Left" else -1.5) * size * b)})


def blink(t, *at):
    return max((np.exp(-((t - a) / 0.012) ** 2) for a in at), default=0)


def idle(t, p):
    sway = wave(t)
    p.hips(z=-1.6 * sway, move=(0.018 * sway, -0.012 + 0.004 * wave(t, 2), 0))
    p.back(x=3, z=2.2 * sway)
    breathe(t, p, 2)
    p.look(x=2 + wave(t, 1, 0.2), y=9 * wave(t, 1, 0.1), z=-1.5 * sway)
    p.face(lid=max(0.04, blink(t, 0.2, 0.62, 0.66)), brow=1.5 * wave(t, 2), eyes=(0, 8 * wave(t, 1, 0.18)))
    p.feet(out=0.02, yaw=14)
    for side, s in (("Left", 1), ("Right", -1)):
        p.arm(side, out=25 + 1.5 * wave(t, 2), forward=4 + 2 * s * sway, elbow=24 + 2 * wave(t, 2, 0.1), roll=12)
        p.fingers(side, 30 + 6 * wave(t, 1, 0.3 * s))


def walk(t, p):
    w = wave(t, 1, 0.25)
    p.hips(x=2, y=-7 * w, z=2.5 * wave(t, 1, 0.02), move=(0.022 * wave(t, 1, -0.05), -0.055 + 0.018 * wave(t, 2, -0.12), 0))
    p.back(x=5 + 1.2 * wave(t, 2), y=14 * w, z=-3.5 * wave(t, 1, 0.02))
    p.look(x=-1 - wave(t, 2, 0.1), y=-6 * w)
    p.face(lid=max(0.04, blink(t, 0.5)))
    gait(t, p, 0.62, 0.58, 0.075)
    for side, s in (("Left", 1), ("Right", -1)):
        swing = -s * w
        p.arm(side, out=25, forward=4 + 27 * swing, elbow=28 + 12 * swing, roll=14)
        p.fingers(side, 42)


def run(t, p):
    w = wave(t, 1, 0.2)
    p.hips(x=9, y=-10 * w, z=3 * wave(t), move=(0.02 * wave(t), -0.055 + 0.045 * wave(t, 2, -0.3), 0))
    p.back(x=13, y=19 * w)
    p.look(x=-14, y=-8 * w, z=2 * wave(t))
    p.face(brow_tilt=13, brow=-3, jaw=10 + 5 * wave(t, 2), lid=0.05)
    gait(t, p, 0.86, 0.34, 0.2, land=-8, push=48, yaw=3)
    for side, s in (("Left", 1), ("Right", -1)):
        swing = -s * w
        p.arm(side, out=26, forward=2 + 52 * swing, elbow=82 + 14 * swing, roll=10)
        p.fingers(side, 68)


def sneak(t, p):
    w = wave(t, 1, 0.25)
    p.hips(x=8, y=-6 * w, move=(0.03 * wave(t, 1, -0.05), -0.17 + 0.012 * wave(t, 2, -0.12), -0.03))
    p.back(x=24, y=8 * w)
    p.look(x=-24, y=22 * wave(t, 1, 0.6), z=5 * wave(t))
    p.face(brow_tilt=6, brow=5, lid=0.05, eyes=(0, 22 * wave(t, 1, 0.65)))
    gait(t, p, 0.5, 0.64, 0.12, land=6, push=30, out=0.025)
    for side, s in (("Left", 1), ("Right", -1)):
        p.hand(side, (0.33, 1.2 + 0.03 * s * w, 0.36 - 0.04 * s * w), elbow=(1, -0.5, -0.3), wrist=(-35, 0, 0), roll=10)
        p.fingers(side, 38 + 10 * wave(t, 2, 0.2 * s), spread=4)


def search(t, p):
    """Bends down and peers left and right, a hand over the eyes."""
    side = keys(t, (0, 0), (0.18, 1), (0.42, 1), (0.62, -1), (0.86, -1), (1, 0))
    p.hips(y=9 * side, move=(0.03 * side, -0.07, -0.03))
    p.back(x=20 + 3 * wave(t, 2), y=26 * side)
    p.look(x=-12 + 4 * wave(t, 4), y=30 * side, z=-6 * side)
    p.face(brow=4, lid=0.05 + 0.9 * blink(t, 0.52, 0.97), eyes=(0, 12 * side))
    p.feet(out=0.05, yaw=16)
    p.hand("Right", (0.15, 1.86, 0.34), elbow=(1, -0.1, 0.1), roll=-60, wrist=(0, 0, -30))
    p.fingers("Right", 8)
    p.arm("Left", out=32, forward=-12, elbow=40, roll=10)
    p.fingers("Left", 40)


def catch(t, p):
    """Arms fly open and close around whoever stands there. Once."""
    grab, lunge = ease(t, 0.28, 0.48), ease(t, 0.2, 0.45)
    back = ease(t, 0, 0.2) * (1 - lunge)
    hold = ease(t, 0.5, 0.6) * wave(t, 5) * 0.012
    p.hips(x=-6 * back + 8 * lunge, move=(0, -0.05 - 0.05 * lunge, -0.05 * back + 0.1 * lunge))
    p.back(x=-12 * back + 14 * lunge)
    p.look(x=6 * back - 12 * lunge)
    p.face(brow_tilt=15, jaw=20 * ease(t, 0.05, 0.3) - 6 * grab)
    p.foot("Left", forward=0.2 * lunge, up=0.07 * np.sin(np.pi * ease(t, 0.2, 0.42)), out=0.04, yaw=8)
    p.foot("Right", forward=-0.06, out=0.05, yaw=18, pitch=20 * lunge)
    for side, s in (("Left", 1), ("Right", -1)):
        place = keys(t, (0, (0.56, 1.02, 0.12)), (0.24, (0.68, 1.62, 0.12)), (0.46, (0.24, 1.4, 0.5)), (1, (0.24, 1.4, 0.5)))
        p.hand(side, place + (0, s * hold, 0), elbow=(1, -0.25, -0.3), wrist=(-25 * grab, 0, 0), roll=-20 * (1 - grab) + 20 * grab)
        p.fingers(side, 12 + 40 * grab, spread=7 * (1 - grab))


def sit(t, p):
    """On a seat 0.48 m high whose middle is under the hips."""
    breathe(t, p, 2)
    p.hips(x=-8, move=(0, -0.22, 0))
    p.back(x=5, z=1.5 * wave(t))
    p.look(x=8 + 2 * wave(t, 2), y=5 * wave(t, 1, 0.2))
    p.face(lid=max(0.2, blink(t, 0.3, 0.8)), eyes=(5, 6 * wave(t, 1, 0.2)))
    for side, s in (("Left", 1), ("Right", -1)):
        p.foot(side, forward=0.3, out=0.06, yaw=14, pitch=12 * max(0, wave(t, 4)) * ease(t, 0.25, 0.3) * (1 - ease(t, 0.7, 0.75)) if s < 0 else 0)
        p.hand(side, (0.35, 0.95, 0.4), elbow=(1, -0.3, -0.5), wrist=(-10, 0, 0), roll=30, frame_bone="Hips")
        p.fingers(side, 28)


def look_around(t, p):
    """Scratches his head, then stares over one shoulder and the other."""
    side = keys(t, (0, 0), (0.14, 1), (0.34, 1), (0.5, -1), (0.7, -1), (0.84, 0), (1, 0))
    p.hips(y=10 * side, move=(0.02 * side, -0.02, 0))
    p.back(x=3, y=18 * side)
    p.look(x=2 + 4 * wave(t, 3), y=38 * side, z=-3 * side)
    p.face(brow=4 * abs(side), lid=max(0.04, blink(t, 0.42, 0.78)), eyes=(0, 14 * side))
    p.feet(out=0.03, yaw=14)
    p.arm("Left", out=26, forward=4, elbow=26, roll=12)
    up = ease(t, 0.36, 0.5) * (1 - ease(t, 0.78, 0.95))
    place = keys(t, (0, (0.5, 0.96, 0.13)), (0.36, (0.5, 0.96, 0.13)), (0.42, (0.62, 1.3, 0.24)), (0.52, (0.3, 1.8, 0.04)),
                 (0.78, (0.3, 1.8, 0.04)), (0.88, (0.62, 1.3, 0.24)), (1, (0.5, 0.96, 0.13)))
    p.hand("Right", place + (0, 0.02 * wave(t, 14) * up, 0), elbow=(1, -0.1, -0.25), roll=12)
    p.fingers("Right", 30 + 12 * wave(t, 14) * up)


def talk(t, p):
    """Explains something that is evidently your fault."""
    p.hips(z=2 * wave(t), move=(0.015 * wave(t), -0.015, 0))
    p.back(x=5 + 2 * wave(t, 3), y=6 * wave(t, 2))
    p.look(x=2 + 4 * wave(t, 4, 0.1), y=7 * wave(t, 1, 0.3), z=4 * wave(t, 2))
    syllables = max(0, wave(t, 7)) * (0.6 + 0.4 * wave(t, 3)) + 0.5 * max(0, wave(t, 11, 0.3))
    p.face(jaw=17 * syllables, brow=5 * wave(t, 3), brow_tilt=3 * wave(t, 2), lid=max(0.05, blink(t, 0.33, 0.81)))
    p.feet(out=0.02, yaw=14)
    for side, s in (("Left", 1), ("Right", -1)):
        a = wave(t, 2, 0.25 if s > 0 else 0.6)
        p.hand(side, (0.4 + 0.06 * a, 1.2 + 0.07 * a, 0.33 + 0.05 * wave(t, 3, 0.2)), elbow=(1, -0.8, -0.4), roll=-75 + 12 * a, wrist=(8 * a, 0, 0))
        p.fingers(side, 24 + 12 * a, spread=3)


def grill(t, p):
    """Turns something over with the right hand and sniffs."""
    flip = ease(t, 0.4, 0.5) * (1 - ease(t, 0.52, 0.64))
    p.hips(move=(0.01 * wave(t), -0.02, 0))
    p.back(x=9 + 2 * wave(t, 2), y=6 * wave(t))
    p.look(x=14 - 16 * flip, y=6 * wave(t))
    p.face(lid=max(0.3, blink(t, 0.2, 0.75)), brow=6 * flip)
    p.feet(out=0.03, yaw=12)
    p.hand("Right", (0.3 + 0.05 * wave(t, 2), 1.1 + 0.13 * flip, 0.5), elbow=(1, -0.6, -0.4), roll=20 - 60 * flip)
    p.fingers("Right", 66)
    p.hand("Left", (0.38, 1.0, 0.16), elbow=(1, 0, -0.5), roll=25, wrist=(0, 0, -20))
    p.fingers("Left", 40)
