"""Rarer movements of people: leaps, moods, misfortunes and attacks."""
import numpy as np

from motion import ease, keys, wave
from moves import run


def stunned(t, p):
    """Sways on the spot seeing stars."""
    a, b = wave(t), wave(t, 1, 0.25)
    p.hips(x=4 * b, z=5 * a, move=(0.04 * -a, -0.075, 0.03 * b))
    p.back(x=8 + 7 * b, z=9 * a)
    p.look(x=10 + 12 * b, y=10 * a, z=18 * a)
    p.face(brow=7, brow_tilt=-12, lid=0.5 + 0.2 * wave(t, 2), jaw=16 + 4 * b, eyes=(16 * b, 20 * a))
    p.feet(out=0.05, yaw=-6)
    for side, s in (("Left", 1), ("Right", -1)):
        p.arm(side, out=36 + 9 * s * a, forward=10 + 8 * b, elbow=20 + 8 * a * s, roll=-20)
        p.fingers(side, 20)


def paralyzed(t, p):
    """Stiff as a board, trembling."""
    q = wave(t, 9) * 0.8
    p.hips(z=q * 0.4, move=(0.004 * q, -0.015, 0))
    p.back(x=-7, z=q)
    p.look(x=-8, y=q * 1.6, z=-q)
    p.face(brow=9, brow_tilt=-6 + q, lid=0, jaw=12 + q, eyes=(0, 3 * q))
    p.feet(out=0.03, yaw=0)
    for side, s in (("Left", 1), ("Right", -1)):
        p.arm(side, out=42 + 1.5 * q * s, forward=6, elbow=14 + q, roll=-8)
        p.fingers(side, 4, spread=9)


def electrocuted(t, p):
    """Jerks in a shock, limbs flung out."""
    a, b, c = wave(t, 7), wave(t, 5, 0.3), wave(t, 11, 0.1)
    p.hips(z=3 * a, move=(0.01 * b, -0.05 + 0.015 * c, 0))
    p.back(x=-10 + 4 * b, z=6 * a)
    p.look(x=-10 + 7 * c, y=8 * b, z=8 * a)
    p.face(brow=10, brow_tilt=-8 + 5 * a, jaw=18 + 7 * c, eyes=(8 * b, 8 * a))
    p.feet(out=0.07, yaw=8)
    for side, s in (("Left", 1), ("Right", -1)):
        p.arm(side, out=72 + 9 * a * s + 6 * c, forward=10 + 8 * b, elbow=42 + 16 * c * s)
        p.fingers(side, 8 + 8 * b, spread=9)


def angry(t, p):
    """Stamps, and shakes a fist at the sky."""
    stamp = ease(t, 0.08, 0.2) - ease(t, 0.22, 0.28)
    fist = wave(t, 6) * ease(t, 0.05, 0.15) * (1 - ease(t, 0.85, 0.97))
    up = ease(t, 0, 0.18) * (1 - ease(t, 0.84, 1))
    p.hips(z=-4 * stamp, move=(-0.035 * stamp, -0.025 - 0.03 * ease(t, 0.24, 0.3) * (1 - ease(t, 0.3, 0.45)), 0))
    p.back(x=4 + 5 * up + fist, y=-8 * up)
    p.look(x=-6 * up + 2 * fist, y=5 * up, z=2 * fist)
    p.face(brow_tilt=5 + 11 * up, jaw=up * (12 + 9 * wave(t, 5)), lid=0.15)
    p.foot("Left", up=0.16 * stamp, out=0.03, yaw=14)
    p.foot("Right", out=0.02, yaw=14)
    place = keys(t, (0, (0.49, 0.95, 0.14)), (0.16, (0.42, 1.72, 0.34)), (0.84, (0.42, 1.72, 0.34)), (1, (0.49, 0.95, 0.14)))
    p.hand("Right", place + (0, 0.05 * fist, 0.035 * fist), elbow=(1, -0.6, -0.2), roll=10)
    p.fingers("Right", 30 + 50 * up)
    p.arm("Left", out=27 + 8 * up, forward=4 - 14 * up, elbow=24 + 36 * up, roll=12)
    p.fingers("Left", 30 + 45 * up)


def jump(t, p):
    """Crouches, leaps, tucks in the air, lands. The mover lifts the body; the clip stays in place."""
    crouch = ease(t, 0, 0.16) * (1 - ease(t, 0.18, 0.3)) + ease(t, 0.74, 0.82) * (1 - ease(t, 0.84, 1))
    air = ease(t, 0.2, 0.36) * (1 - ease(t, 0.62, 0.76))
    p.hips(x=12 * crouch + 6 * air, move=(0, -0.02 - 0.2 * crouch + 0.06 * air, -0.04 * crouch))
    p.back(x=3 + 18 * crouch + 8 * air)
    p.look(x=-14 * crouch - 6 * air)
    p.face(brow=5 * air, jaw=14 * air)
    p.foot("Left", forward=0.18 * air, up=0.3 * air, pitch=14 * air, out=0.02, yaw=10)
    p.foot("Right", forward=-0.1 * air, up=0.22 * air, pitch=34 * air, out=0.02, yaw=10)
    for side in ("Left", "Right"):
        p.arm(side, out=26 + 46 * air, forward=4 - 38 * crouch + 42 * air, elbow=26 + 26 * air, roll=12 * (1 - air))
        p.fingers(side, 35)


def climb(t, p):
    """Hand over hand up a wall or ladder; two pulls a loop."""
    w = wave(t)
    p.hips(z=4 * w, move=(0.03 * w, 0.0, -0.05))
    p.back(x=4, y=8 * w, z=-5 * w)
    p.look(x=-22, y=-6 * w)
    p.face(jaw=6 + 4 * wave(t, 2))
    for side, s in (("Left", 1), ("Right", -1)):
        a = s * w
        p.foot(side, forward=0.16, up=0.2 + 0.13 * -a, pitch=12, out=0.05, yaw=16)
        p.hand(side, (0.26, 1.66 + 0.17 * a, 0.42), elbow=(1, -0.8, -0.1), roll=35, wrist=(-35, 0, 0))
        p.fingers(side, 62)


def into_pool(t, p):
    """Runs up on the spot, leaps and bombs into the water; ends floating."""
    up, tuck, swim = ease(t, 0.1, 0.3), ease(t, 0.22, 0.4) * (1 - ease(t, 0.68, 0.9)), ease(t, 0.68, 1)
    crouch = ease(t, 0, 0.1) * (1 - up)
    p.hips(x=10 * crouch - 10 * tuck + 12 * swim, move=(0, -0.18 * crouch + 0.25 * np.sin(np.pi * ease(t, 0.12, 0.66)) - 0.03, 0))
    p.back(x=20 * crouch + 24 * tuck + 6 * swim)
    p.look(x=-10 * tuck - 14 * swim)
    p.face(brow=9 * tuck, brow_tilt=4, jaw=22 * tuck)
    for side, s in (("Left", 1), ("Right", -1)):
        p.foot(side, forward=0.26 * tuck - 0.05 * s * swim, up=0.36 * tuck + 0.06 * swim, pitch=10 * tuck + 30 * swim, out=0.03, yaw=10)
        place = keys(t, (0, (0.49, 0.95, 0.1)), (0.2, (0.5, 1.0, -0.2)), (0.4, (0.3, 1.0, 0.44)), (0.68, (0.3, 1.0, 0.44)), (1, (0.5, 1.36, 0.36)))
        p.hand(side, place, elbow=(1, -0.4, -0.4), roll=15 * tuck)
        p.fingers(side, 30)


def from_pool(t, p):
    """Pushes up on the edge, brings a knee over, stands."""
    push, knee, stand = ease(t, 0.05, 0.35), ease(t, 0.3, 0.55), ease(t, 0.55, 0.95)
    p.hips(x=(12 + 22 * push) * (1 - stand), move=(0, -0.02 - 0.22 * push * (1 - stand), 0.02))
    p.back(x=6 + 24 * push * (1 - stand))
    p.look(x=-16 * (1 - stand))
    p.face(brow_tilt=10, jaw=8 * push * (1 - stand), lid=0.15)
    p.foot("Left", forward=0.2 * knee * (1 - stand), up=0.06 * (1 - push) + 0.14 * np.sin(np.pi * knee), pitch=30 * (1 - knee), out=0.02, yaw=14)
    p.foot("Right", forward=-0.22 * push * (1 - stand), up=0.05 * np.sin(np.pi * stand), pitch=50 * push * (1 - stand) + 30 * (1 - push), out=0.02, yaw=14)
    for side in ("Left", "Right"):
        place = keys(t, (0, (0.5, 1.36, 0.36)), (0.25, (0.34, 0.98, 0.46)), (0.55, (0.34, 0.95, 0.42)), (0.95, (0.5, 0.95, 0.12)), (1, (0.5, 0.95, 0.12)))
        p.hand(side, place, elbow=(1, 0.1, -0.5), wrist=(-40 * push * (1 - stand), 0, 0))
        p.fingers(side, 20)


def swim(t, p):
    """Upright breaststroke, head above the water."""
    w = wave(t)
    p.hips(x=20 + 3 * w, move=(0, 0.03 * wave(t, 1, 0.2), 0))
    p.back(x=12 - 3 * w)
    p.look(x=-28, y=4 * wave(t, 1, 0.4))
    p.face(brow=5, brow_tilt=4, jaw=5 + 5 * w, lid=0.1)
    for side, s in (("Left", 1), ("Right", -1)):
        k = wave(t, 1, 0.25 * s)
        p.foot(side, forward=-0.12 + 0.16 * k, up=0.13 + 0.07 * wave(t, 1, 0.25 * s + 0.25), pitch=42 + 14 * k, out=0.06, yaw=16)
        p.hand(side, (0.46 + 0.2 * wave(t, 1, 0.1), 1.33 + 0.04 * w, 0.36 + 0.14 * wave(t, 1, 0.35)), elbow=(1, -0.5, -0.4), roll=-15)
        p.fingers(side, 10)


def asleep(t, p):
    """On the back, head towards -Z, the middle over the origin; the bed is at the height of the feet."""
    b = wave(t)
    p.hips(x=-90, move=(0, -0.70, 0.0))
    p.back(x=-1.5 - 2 * b)
    p.look(x=6, z=12, y=8)
    p.face(lid=1, jaw=5 + 4 * b)
    for side in ("Left", "Right"):
        s = 1 if side == "Left" else -1
        p.arm(side, out=24, forward=4, elbow=22 if s > 0 else 70, roll=12)
        p.fingers(side, 30)
        p.foot(side, forward=0.66, up=0.06, out=0.03, yaw=12, pitch=-62, knee_up=9)


def wake_up(t, p):
    """From that bed: sits up, rubs an eye, looks about and slides to his feet."""
    up, stand = ease(t, 0.12, 0.34), ease(t, 0.66, 0.92)
    lying = 1 - up
    p.hips(x=-90 * lying + 6 * up * (1 - stand), move=(0, -0.70 * (1 - stand) - 0.02 * stand, 0.0))
    p.back(x=26 * np.sin(np.pi * ease(t, 0.1, 0.4)) + 12 * up * (1 - stand))
    p.look(x=6 * lying, y=30 * wave(t, 2) * ease(t, 0.42, 0.5) * (1 - ease(t, 0.62, 0.7)), z=12 * lying)
    p.face(lid=max(1 - ease(t, 0.05, 0.4), 0.05), jaw=20 * (ease(t, 0.3, 0.36) - ease(t, 0.42, 0.5)))
    for side in ("Left", "Right"):
        p.foot(side, forward=0.66 - 0.3 * ease(t, 0.5, 0.68) - 0.36 * stand, up=0.06 * (1 - stand), out=0.03, yaw=12, pitch=-62 * (1 - ease(t, 0.5, 0.7)),
               knee_up=9 * (1 - ease(t, 0.45, 0.85)))
        p.arm(side, out=24, forward=4, elbow=22 + 30 * up * (1 - stand), roll=12)
        p.fingers(side, 30)
    rub = ease(t, 0.34, 0.4) * (1 - ease(t, 0.52, 0.6))
    if rub > 0:
        p.hand("Right", np.array([0.3, 1.05, 0.3]) * (1 - rub) + np.array([0.13, 1.74, 0.36]) * rub + (0.012 * wave(t, 16), 0, 0), elbow=(1, -0.5, -0.2), roll=20)
        p.fingers("Right", 55)


def insane_idle(t, p):
    """Twitches, giggles without a sound and wrings his hands."""
    tic = sum(np.exp(-((t - a) / 0.018) ** 2) for a in (0.17, 0.22, 0.64))
    giggle = wave(t, 14) * (ease(t, 0.3, 0.36) - ease(t, 0.52, 0.58))
    p.hips(z=3 * wave(t), move=(0.02 * wave(t), -0.09 + 0.01 * giggle, -0.02))
    p.back(x=20 + 3 * giggle, z=4 * wave(t, 1, 0.1))
    p.look(x=-18 + 4 * giggle, y=16 * wave(t, 1, 0.2) + 9 * tic, z=15 * wave(t, 1, 0.35) - 14 * tic)
    p.face(brow_tilt=12 + 5 * giggle, brow=6 + 8 * tic, jaw=9 + 7 * giggle + 6 * tic, lid=0.55 * tic, eyes=(0, 24 * wave(t, 2, 0.1)))
    p.feet(out=0.03, yaw=4)
    for side, s in (("Left", 1), ("Right", -1)):
        r = wave(t, 6, 0.25 * s)
        p.hand(side, (0.19, 1.17 + 0.03 * r, 0.49 + 0.025 * s * wave(t, 6)), elbow=(1, -0.5, -0.3), roll=10 + 14 * r, wrist=(0, 0, -8))
        p.fingers(side, 34 + 16 * r)


def happy(t, p):
    bounce = abs(wave(t, 2))
    p.hips(z=3 * wave(t, 2), move=(0, -0.05 + 0.04 * bounce, 0))
    p.back(x=-4, z=-4 * wave(t, 2))
    p.look(x=-8, z=7 * wave(t, 2))
    p.face(brow=9, brow_tilt=-7, jaw=13 + 4 * wave(t, 4), lid=0.25)
    p.feet(out=0.02, yaw=14, pitch=16 * bounce)
    for side in ("Left", "Right"):
        p.hand(side, (0.13 + 0.09 * (1 + wave(t, 4)), 1.32, 0.47), elbow=(1, -0.7, -0.2), roll=0)
        p.fingers(side, 10)


def sad(t, p):
    p.hips(move=(0, -0.035, 0), z=1.5 * wave(t))
    p.back(x=20 + 2.5 * wave(t, 2))
    p.look(x=20, y=12 * wave(t), z=3 * wave(t, 1, 0.2))
    p.face(brow=5, brow_tilt=-14, lid=0.5, jaw=3, eyes=(10, 0))
    p.feet(yaw=-4)
    for side in ("Left", "Right"):
        p.arm(side, out=23, forward=14, elbow=10, roll=5)
        p.fingers(side, 16)


def disbelief(t, p):
    """Both hands to the head, slowly shaking it."""
    up = ease(t, 0, 0.16) * (1 - ease(t, 0.84, 1))
    p.hips(move=(0, -0.02, 0))
    p.back(x=3 - 7 * up)
    p.look(x=-5 * up, y=20 * up * wave(t, 3))
    p.face(brow=10 * up, brow_tilt=5 - 16 * up, jaw=17 * up, lid=0.15 * (1 - up))
    p.feet(out=0.02, yaw=14)
    for side in ("Left", "Right"):
        place = keys(t, (0, (0.49, 0.95, 0.13)), (0.09, (0.6, 1.4, 0.3)), (0.18, (0.31, 1.75, 0.13)), (0.82, (0.31, 1.75, 0.13)),
                     (0.91, (0.6, 1.4, 0.3)), (1, (0.49, 0.95, 0.13)))
        p.hand(side, place, elbow=(1, -0.15, -0.1), roll=12)
        p.fingers(side, 30 - 12 * up)


def greed(t, p):
    """Rubs the hands, eyes on the money."""
    p.hips(z=2 * wave(t), move=(0.015 * wave(t), -0.04, 0))
    p.back(x=13 + 2 * wave(t, 2))
    p.look(x=-2, y=9 * wave(t), z=6 * wave(t, 1, 0.2))
    p.face(brow=7 + 3 * wave(t, 2), brow_tilt=3, lid=0.3, jaw=5, eyes=(8, 0))
    p.feet(out=0.01, yaw=12)
    for side, s in (("Left", 1), ("Right", -1)):
        p.hand(side, (0.185, 1.22, 0.48 + 0.045 * s * wave(t, 4)), elbow=(1, -0.5, -0.3), roll=5)
        p.fingers(side, 14)


def lunge(t, p):
    """Runs with both hands out for somebody's collar."""
    run(t, p)
    p.back(x=8)
    for side, s in (("Left", 1), ("Right", -1)):
        snatch = max(0, wave(t, 1, 0.25 * s))
        p.hand(side, (0.26 - 0.08 * snatch, 1.42 + 0.05 * wave(t, 1, 0.1 * s), 0.42 + 0.13 * snatch), elbow=(1, -0.3, -0.2), wrist=(-20, 0, 0))
        p.fingers(side, 12 + 45 * snatch, spread=5)


def pounce(t, p):
    """Throws himself forward and hugs the air where the player was."""
    run(t * 1.5, p)
    go = ease(t, 0.1, 0.4) * (1 - ease(t, 0.7, 1))
    p.back(x=22 * go)
    p.look(x=-20 * go)
    for side in ("Left", "Right"):
        place = keys(t, (0, (0.26, 1.42, 0.42)), (0.25, (0.6, 1.55, 0.3)), (0.45, (0.2, 1.36, 0.55)), (0.7, (0.2, 1.36, 0.5)), (1, (0.26, 1.42, 0.42)))
        p.hand(side, place, elbow=(1, -0.3, -0.2))
        p.fingers(side, 12 + 50 * go)


def charge(t, p):
    """Head down like a bull, fists at the sides."""
    run(t, p)
    p.back(x=24)
    p.look(x=6)
    p.face(brow_tilt=6)
    for side, s in (("Left", 1), ("Right", -1)):
        p.arm(side, out=34, forward=-34 + 12 * wave(t, 1, 0.2) * s, elbow=58)
        p.fingers(side, 74)


def bump(t, p):
    """Has hit something with his head and bounces off it, still running."""
    run(t * 2, p)
    hit = ease(t, 0, 0.12) * (1 - ease(t, 0.25, 0.9))
    p.back(x=24 * (1 - ease(t, 0, 0.3)) - 30 * hit)
    p.look(x=-22 * hit, z=14 * hit * wave(t, 4))
    p.face(brow=10 * hit, brow_tilt=-16 * hit, lid=0.5 * hit)
    for side in ("Left", "Right"):
        p.arm(side, out=34 + 50 * hit, forward=10 * hit, elbow=50)
        p.fingers(side, 30)


def hurl(t, p):
    """Two strides to pull something out from behind, one to hurl it. Still running."""
    run(t * 2, p)
    back, go = ease(t, 0.12, 0.5) * (1 - ease(t, 0.54, 0.66)), ease(t, 0.54, 0.66) * (1 - ease(t, 0.75, 1))
    p.back(x=-12 * back + 14 * go, y=-30 * back + 28 * go)
    p.look(x=4, y=24 * back - 20 * go)
    place = keys(t, (0, (0.4, 1.1, 0.2)), (0.2, (0.42, 1.0, -0.25)), (0.5, (0.5, 1.76, -0.16)), (0.64, (0.24, 1.62, 0.55)), (0.78, (0.12, 1.1, 0.5)), (1, (0.4, 1.1, 0.2)))
    p.hand("Right", place, elbow=(1, -0.2, -0.5))
    p.fingers("Right", 48 - 36 * go)


def forward(start, end):
    """How far along a jump from edge to edge the body is."""
    return {"ForwardMovement": lambda t: ease(t, start, end)}
