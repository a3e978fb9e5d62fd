"""What a body says without words: has he heard, does he wonder, has he seen you, did he lose you. Once, unless said."""
import numpy as np

from motion import ease, keys, wave
from moves import blink, breathe

HANGING = (0.45, 0.93, 0.12)


def held(t, start, end, soft=0.08):
    """1 between start and end, 0 before and after."""
    return ease(t, start - soft, start + soft) * (1 - ease(t, end - soft, end + soft))


def hangs(p, side, sway=0.0, out=20):
    p.arm(side, out=out + sway, forward=4, elbow=22, roll=12)
    p.fingers(side, 32)


def wonder(t, p):
    """Was there something? The head tilts, a finger rubs the chin."""
    up, tilt = held(t, 0.25, 0.82), held(t, 0.14, 0.9)
    p.hips(z=-2.5 * tilt, move=(0.025 * tilt, -0.02, 0))
    p.back(x=3 + 4 * tilt, y=8 * tilt)
    p.look(x=-5 * up, y=14 * tilt + 16 * ease(t, 0.5, 0.62) * (1 - ease(t, 0.8, 0.95)), z=13 * tilt)
    p.face(brow=2, brow_tilt=3, lid=max(0.1, blink(t, 0.48)), jaw=4 * up, eyes=(-10 * up, 16 * up))
    p.bend(LeftBrow=(-13 * tilt, 0, 0), RightBrow=(6 * tilt, 0, 0))
    p.feet(out=0.02, yaw=14)
    place = keys(t, (0, HANGING), (0.14, (0.5, 1.25, 0.3)), (0.27, (0.2, 1.5, 0.36)), (0.8, (0.2, 1.5, 0.36)), (0.92, (0.5, 1.2, 0.28)), (1, HANGING))
    p.hand("Right", place + (0.012 * up * wave(t, 7), 0.012 * up * wave(t, 7, 0.25), 0), elbow=(0.9, -0.9, -0.1), roll=30 * up, wrist=(0, 0, 14 * up))
    p.fingers("Right", 32 + 32 * up, index=32 - 14 * up)
    p.hand("Left", keys(t, (0, HANGING), (0.28, (0.14, 1.17, 0.4)), (0.8, (0.14, 1.17, 0.4)), (1, HANGING)), elbow=(1, -0.6, -0.3), roll=20 * up)
    p.fingers("Left", 36)


def peer(t, p):
    """Is that somebody? Leans far forward, a hand over his eyes, the neck as long as it gets. Loops."""
    sway = wave(t)
    p.hips(x=6, move=(0.015 * sway, -0.07, 0.02))
    p.back(x=27 + 2 * sway, y=5 * sway)
    p.look(x=-24 + 2 * wave(t, 2), y=7 * sway, z=6 * wave(t, 1, 0.2))
    p.face(brow=4, brow_tilt=9, lid=max(0.42, blink(t, 0.7)), jaw=5, eyes=(0, 8 * wave(t, 2, 0.1)))
    p.foot("Left", forward=0.2, out=0.03, yaw=8)
    p.foot("Right", forward=-0.13, out=0.05, yaw=20, pitch=20)
    p.hand("Right", (0.2, 1.88, 0.22), elbow=(1, 0, 0.1), roll=70, wrist=(0, 0, 16))
    p.fingers("Right", 8, spread=1)
    p.hand("Left", (0.42, 0.98, -0.12), elbow=(1, 0.1, -0.6), roll=20)
    p.fingers("Left", 40)


def glare(t, p):
    """Don't you dare. Fists on his hips, chin out, and never a blink. Loops."""
    huff = wave(t, 2)
    p.hips(move=(0, -0.03 + 0.006 * huff, 0))
    p.back(x=9 + 2.5 * huff)
    p.look(x=-6 + 2 * huff, y=3 * wave(t), z=4 * wave(t, 1, 0.3))
    p.face(brow=-5, brow_tilt=17, lid=0.3, jaw=3 + 3 * max(0, huff))
    p.feet(out=0.07, yaw=18)
    for side in ("Left", "Right"):
        p.hand(side, (0.3, 1.03, 0.08), elbow=(1, 0.05, -0.25), roll=20)
        p.fingers(side, 70)


def listen(t, p):
    """Holds his breath, a hand behind the ear; only the eyes move. Loops."""
    turn = wave(t)
    p.hips(x=2, z=4, move=(-0.045, -0.045, 0))
    p.back(x=8, y=-14 + 4 * turn, z=7)
    p.look(x=3, y=-20 + 9 * turn, z=9)
    p.face(brow=9, brow_tilt=-2, lid=max(0.02, blink(t, 0.6)), jaw=5, eyes=(0, 26 * wave(t, 1, 0.15)))
    p.foot("Left", forward=0.06, out=0.05, yaw=16)
    p.foot("Right", forward=-0.08, out=0.04, yaw=20, pitch=8)
    p.hand("Right", (0.35, 1.74, 0.02), elbow=(1, -0.35, -0.1), roll=60, wrist=(0, 0, 16))
    p.fingers("Right", 16, spread=2)
    p.arm("Left", out=34, forward=12, elbow=42, roll=-10)
    p.fingers("Left", 10, spread=6)


def gasp(t, p):
    """You! A jolt, then a finger that no doubt can escape."""
    jolt, point = ease(t, 0, 0.14) * (1 - ease(t, 0.22, 0.46)), ease(t, 0.26, 0.5)
    p.hips(x=-7 * jolt + 5 * point, move=(0, 0.03 * jolt - 0.06 * point, -0.07 * jolt + 0.05 * point))
    p.back(x=-13 * jolt + 13 * point, y=16 * point)
    p.look(x=-6 * jolt - 10 * point, y=-14 * point)
    p.face(brow=11 * jolt, brow_tilt=-10 * jolt + 15 * point, lid=0, jaw=25 * jolt + (15 + 7 * wave(t, 4)) * point)
    p.foot("Left", forward=-0.07, out=0.05, yaw=16, pitch=12 * jolt + 16 * point)
    p.foot("Right", forward=0.15 * point, up=0.05 * np.sin(np.pi * ease(t, 0.24, 0.46)), out=0.04, yaw=8)
    place = keys(t, (0, HANGING), (0.15, (0.56, 1.5, 0.22)), (0.26, (0.5, 1.62, 0.1)), (0.48, (0.2, 1.49, 0.53)), (1, (0.2, 1.49, 0.53)))
    p.hand("Right", place, elbow=(1, -0.5, 0), roll=40 * point)
    p.fingers("Right", 12 + 62 * point, spread=7 * jolt, index=12 - 10 * point)
    p.hand("Left", keys(t, (0, HANGING), (0.16, (0.56, 1.5, 0.22)), (0.28, (0.56, 1.5, 0.2)), (0.55, (0.5, 1.0, -0.06)), (1, (0.5, 1.0, -0.06))), elbow=(1, -0.2, -0.6))
    p.fingers("Left", 12 + 58 * point, spread=7 * jolt)


def give_up(t, p):
    """Gone. A shrug, a shake of the head, a hand that waves it all away."""
    shrug, off = held(t, 0.2, 0.5), held(t, 0.62, 0.8, 0.05)
    p.hips(move=(0, -0.03 - 0.02 * off, 0))
    p.back(x=4 - 5 * shrug + 9 * off, y=-14 * off)
    p.look(x=2 - 4 * shrug + 10 * off, y=24 * shrug * wave(t, 4) + 12 * off, z=7 * shrug)
    p.face(brow=9 * shrug, brow_tilt=-9 * shrug + 7 * off, lid=0.25 + 0.2 * off, jaw=6 * shrug + 8 * off * abs(wave(t, 9)))
    p.feet(out=0.02, yaw=16)
    for side, s in (("Left", 1), ("Right", -1)):
        p.bend(**{side + "Shoulder": (0, 0, s * 13 * shrug)})
        place = keys(t, (0, HANGING), (0.2, (0.55, 1.22, 0.3)), (0.5, (0.55, 1.22, 0.3)), (0.66, HANGING), (1, HANGING))
        if s < 0:
            place = keys(t, (0, HANGING), (0.2, (0.55, 1.22, 0.3)), (0.5, (0.55, 1.22, 0.3)), (0.63, (0.3, 1.62, 0.42)), (0.76, (0.56, 1.25, 0.44)), (1, HANGING))
        p.hand(side, place, elbow=(1, -0.8, -0.4), roll=-95 * shrug + (50 * off if s < 0 else 0), wrist=(0, 0, -12 * shrug))
        p.fingers(side, 32 - 20 * shrug, spread=4 * shrug)


def turn(t, p):
    """Small steps on the spot while the body turns. Loops."""
    p.hips(z=3 * wave(t), move=(0.035 * wave(t), -0.035 + 0.01 * wave(t, 2, 0.2), 0))
    p.back(x=5, z=-3 * wave(t))
    p.look(x=1)
    p.face(lid=0.05)
    for side, s in (("Left", 1), ("Right", -1)):
        lift = max(0, -s * wave(t))
        p.foot(side, up=0.1 * lift, forward=0.02 * lift, pitch=18 * lift, out=0.02, yaw=12 + 8 * wave(t, 1, 0.25) * s)
        p.arm(side, out=24, forward=4 - 9 * s * wave(t, 1, 0.1), elbow=28, roll=12)
        p.fingers(side, 40)


def stroll(t, p):
    """Over any steps: hands behind the back, eyes half shut, a tune between the teeth. Loops."""
    breathe(t, p, 2)
    p.back(x=-4, y=4 * wave(t), z=3 * wave(t))
    p.look(x=-7 + 3 * wave(t, 4), y=16 * wave(t, 1, 0.2), z=9 * wave(t, 2))
    p.face(brow=9 + 3 * wave(t, 4), brow_tilt=-11, lid=max(0.34, blink(t, 0.3, 0.8)), jaw=1.5 + 1.5 * wave(t, 8))
    for side, s in (("Left", 1), ("Right", -1)):
        p.hand(side, (0.09, 1.0 + 0.03 * s, -0.3), elbow=(1, -0.1, -0.1), roll=-30)
        p.fingers(side, 45)


def prowl(t, p):
    """Over any steps: bent forward, hands ready, the nose in every corner. Loops."""
    side = held(t, 0.1, 0.4, 0.07) - held(t, 0.56, 0.88, 0.07)
    p.back(x=19, y=14 * side)
    p.look(x=-17, y=36 * side, z=-5 * side)
    p.face(brow=3 * abs(side), brow_tilt=8, lid=max(0.24, blink(t, 0.5)), jaw=3, eyes=(0, 16 * side))
    for hand, s in (("Left", 1), ("Right", -1)):
        p.hand(hand, (0.4, 1.16 + 0.03 * wave(t, 3, 0.2 * s), 0.36), elbow=(1, -0.5, -0.5), roll=-10, wrist=(-18, 0, 0))
        p.fingers(hand, 30 + 8 * wave(t, 3, 0.3 * s), spread=4)


def jump_window(t, p):
    """Hands on the sill, feet through, down on the other side. The mover lifts the body."""
    lean, through, land = held(t, 0.14, 0.34, 0.1), held(t, 0.36, 0.66, 0.1), held(t, 0.84, 0.9, 0.07)
    p.hips(x=20 * lean - 24 * through + 12 * land, y=22 * through, z=8 * through, move=(0, -0.05 - 0.09 * lean - 0.17 * land - 0.12 * through, 0))
    p.back(x=16 * lean + 42 * through + 16 * land)
    p.look(x=-22 * lean - 16 * through - 12 * land)
    p.face(brow_tilt=11, jaw=9 * lean + 14 * through)
    p.foot("Left", forward=0.42 * through + 0.06 * land, up=0.52 * through, pitch=-6 * through, out=0.03, yaw=8)
    p.foot("Right", forward=0.26 * through - 0.1 * lean - 0.08 * land, up=0.46 * through, pitch=24 * lean + 8 * through + 20 * land, out=0.03, yaw=10)
    for side in ("Left", "Right"):
        place = keys(t, (0, HANGING), (0.18, (0.32, 1.2, 0.5)), (0.36, (0.34, 0.96, 0.34)), (0.6, (0.42, 0.86, -0.16)), (0.84, (0.56, 1.1, 0.24)), (1, HANGING))
        p.hand(side, place, elbow=(1, -0.1, -0.6), wrist=(-34 * (lean + through), 0, 0))
        p.fingers(side, 26)


def throw_thing(t, p):
    """Draws back and hurls it, with a step into the throw."""
    back, go = held(t, 0.26, 0.42, 0.12), ease(t, 0.4, 0.52) * (1 - ease(t, 0.74, 1))
    p.hips(y=-16 * back + 12 * go, move=(-0.03 * back, -0.04 - 0.03 * go, -0.05 * back + 0.09 * go))
    p.back(x=-9 * back + 17 * go, y=-28 * back + 26 * go)
    p.look(x=3 - 8 * go, y=40 * back - 34 * go)
    p.face(brow_tilt=13, jaw=8 * back + 16 * go, lid=0.1)
    p.foot("Left", forward=0.2 * ease(t, 0.28, 0.46) * (1 - ease(t, 0.8, 1)), up=0.07 * np.sin(np.pi * ease(t, 0.26, 0.46)), out=0.03, yaw=8)
    p.foot("Right", forward=-0.05, out=0.04, yaw=24, pitch=26 * go)
    place = keys(t, (0, HANGING), (0.16, (0.52, 1.1, -0.1)), (0.36, (0.46, 1.78, -0.2)), (0.49, (0.26, 1.68, 0.5)), (0.62, (0.1, 1.12, 0.48)), (1, HANGING))
    p.hand("Right", place, elbow=(1, -0.5, 0.3))
    p.fingers("Right", 50 - 38 * ease(t, 0.44, 0.5))
    p.arm("Left", out=22 + 20 * back, forward=10 + 44 * back - 26 * go, elbow=26 + 12 * back, roll=12)
    p.fingers("Left", 30)


def open_door(t, p):
    """A hand to the knob and through."""
    push = held(t, 0.34, 0.6, 0.16)
    p.hips(y=-6 * push, move=(0, -0.02, 0.02 * push))
    p.back(x=4 + 6 * push, y=10 * push)
    p.look(x=4 * push)
    p.face(lid=0.08)
    p.feet(out=0.01, yaw=10)
    p.hand("Right", keys(t, (0, HANGING), (0.34, (0.24, 1.1, 0.5)), (0.62, (0.2, 1.12, 0.53)), (1, HANGING)), elbow=(1, -0.7, -0.3), wrist=(-24 * push, 0, 0))
    p.fingers("Right", 32 + 24 * push)
    hangs(p, "Left")


def grabbed(t, p):
    """Hangs in the air and doesn't like it. Loops."""
    a = wave(t)
    p.hips(x=14 + 5 * wave(t, 2), z=7 * a, move=(0, 0.02 * wave(t, 2), 0))
    p.back(x=-4 + 7 * wave(t, 1, 0.3), z=-9 * a, y=9 * wave(t, 1, 0.2))
    p.look(x=8, y=18 * wave(t, 1, 0.5), z=8 * a)
    p.face(brow=11, brow_tilt=-9, jaw=19 + 6 * wave(t, 3), eyes=(14, 10 * a))
    for side, s in (("Left", 1), ("Right", -1)):
        k = wave(t, 2, 0.25 * s)
        p.foot(side, forward=-0.08 + 0.2 * k, up=0.12 + 0.09 * wave(t, 2, 0.25 * s + 0.2), pitch=34 + 16 * k, out=0.05, yaw=12)
        p.arm(side, out=78 + 20 * wave(t, 2, 0.25 + 0.2 * s), forward=14 + 24 * wave(t, 2, 0.25 * s), elbow=34 + 14 * k)
        p.fingers(side, 12, spread=8)


def greet(t, p):
    """A wave over the fence."""
    up = held(t, 0.18, 0.8, 0.13)
    p.hips(z=-2 * up, move=(0.02 * up, -0.015, 0))
    p.back(x=2, z=3 * up)
    p.look(x=-3, z=-7 * up)
    p.face(brow=8 * up, brow_tilt=-4 * up, lid=0.12, jaw=11 * up)
    p.feet(out=0.01, yaw=12)
    place = keys(t, (0, HANGING), (0.2, (0.52, 1.74, 0.16)), (0.78, (0.52, 1.74, 0.16)), (1, HANGING))
    p.hand("Right", place + (0.075 * up * wave(t, 4), 0, 0), elbow=(1, -0.9, -0.1), roll=70 * up, wrist=(0, 0, 16 * up * wave(t, 4, -0.1)))
    p.fingers("Right", 32 - 26 * up, spread=5 * up)
    hangs(p, "Left", out=14)


def halt(t, p):
    """In the name of the law: a palm ahead, a whistle between the lips."""
    up, blow = held(t, 0.2, 0.82, 0.1), held(t, 0.34, 0.72, 0.05)
    p.hips(move=(0, -0.02, 0.02 * up))
    p.back(x=-5 * up, y=-9 * up)
    p.look(x=2 * up, y=9 * up)
    p.face(brow_tilt=12 * up, brow=4 * blow * wave(t, 9), lid=0.08)
    p.foot("Left", forward=0.13 * up, out=0.03, yaw=8)
    p.foot("Right", out=0.04, yaw=18)
    p.hand("Left", keys(t, (0, HANGING), (0.24, (0.4, 1.5, 0.46)), (0.8, (0.4, 1.5, 0.46)), (1, HANGING)), elbow=(1, -0.6, 0), wrist=(-72 * up, 0, 0), roll=10 * up)
    p.fingers("Left", 32 - 28 * up)
    p.hand("Right", keys(t, (0, HANGING), (0.14, (0.5, 1.3, 0.32)), (0.3, (0.11, 1.575, 0.43)), (0.78, (0.11, 1.575, 0.43)), (0.9, (0.5, 1.3, 0.32)), (1, HANGING)), elbow=(1, -0.7, -0.1), roll=25 * up)
    p.fingers("Right", 32 + 38 * up)


def yawn(t, p):
    """Arms up, everything that can stretch does."""
    up = held(t, 0.3, 0.72, 0.2)
    breathe(t, p)
    p.hips(x=-4 * up, move=(0, -0.01, 0.02 * up))
    p.back(x=-17 * up)
    p.look(x=-8 * up, z=6 * up * wave(t, 2))
    p.face(brow=10 * up, brow_tilt=-6 * up, lid=max(0.1, held(t, 0.34, 0.72, 0.08)), jaw=30 * held(t, 0.34, 0.68, 0.12))
    p.feet(out=0.02, yaw=14, pitch=8 * up)
    for side, s in (("Left", 1), ("Right", -1)):
        place = keys(t, (0, HANGING), (0.18, (0.6, 1.5, 0.22)), (0.38, (0.5 if s > 0 else 0.4, 1.9, -0.04)), (0.66, (0.54 if s > 0 else 0.36, 1.92, -0.06)), (0.84, (0.62, 1.4, 0.1)), (1, HANGING))
        p.hand(side, place, elbow=(1, -0.1, -0.3), roll=10)
        p.fingers(side, 32 + 34 * up)
