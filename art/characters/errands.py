"""What the neighbour does all day when nobody steals from him. All loop."""
import numpy as np

from motion import ease, keys, wave
from moves import blink, breathe, sit
from senses import held


def watch_tv(t, p):
    """On a seat 0.48 m high: zaps, watches, chuckles with the whole belly."""
    laugh, zap = held(t, 0.46, 0.66, 0.05), held(t, 0.1, 0.26, 0.05)
    sit(t, p)
    p.hips(x=-5, move=(0, 0.006 * laugh * wave(t, 18), 0))
    p.back(x=-5 * laugh + 2 * laugh * wave(t, 18))
    p.look(x=-8 - 6 * laugh, z=5 * wave(t, 1, 0.3))
    p.face(jaw=20 * laugh + 4 * laugh * wave(t, 18), brow=6 * laugh, brow_tilt=-8 * laugh, lid=0.22 * laugh)
    p.hand("Right", (0.3, 1.0 + 0.11 * zap, 0.42 + 0.07 * zap), elbow=(1, -0.4, -0.5), roll=30 - 20 * zap, wrist=(-10 - 8 * zap, 0, 0), frame_bone="Hips")
    p.fingers("Right", 58, thumb=20 + 30 * held(t, 0.15, 0.17, 0.02) + 30 * held(t, 0.21, 0.23, 0.02))
    scratch = held(t, 0.74, 0.92, 0.05)
    p.hand("Left", np.array([0.35, 0.95, 0.4]) * (1 - scratch) + np.array([0.21, 1.13 + 0.025 * wave(t, 20), 0.42]) * scratch, elbow=(1, -0.3, -0.5), roll=30, frame_bone="Hips")


def doze(t, p):
    """The head sinks, further and further, and starts up again."""
    sink = ease(t, 0, 0.8) * (1 - ease(t, 0.84, 0.9))
    breathe(t, p, 2, 2)
    p.hips(x=-12, move=(0, -0.22, 0.03))
    p.back(x=7 + 7 * sink, z=3 * sink)
    p.look(x=4 + 30 * sink, z=16 * sink, y=4)
    p.face(lid=1 - 0.5 * held(t, 0.88, 0.94, 0.02), jaw=8 + 5 * wave(t, 2), brow=7 * held(t, 0.88, 0.95, 0.02))
    for side, s in (("Left", 1), ("Right", -1)):
        p.foot(side, forward=0.36, out=0.08, yaw=20)
        p.hand(side, (0.15 + 0.02 * s, 1.1 + 0.012 * wave(t, 2), 0.42), elbow=(1, -0.5, -0.3), roll=16, wrist=(0, 0, -10), frame_bone="Spine")
        p.fingers(side, 26)


def telescope(t, p):
    """One eye at a glass 1.5 m high, the other shut; turns a ring, then looks up to where it points."""
    up = held(t, 0.74, 0.9, 0.04)
    p.hips(x=13, move=(-0.02, -0.09, -0.13))
    p.back(x=24 - 7 * up + 0.8 * wave(t, 2), y=2)
    p.look(x=-33 - 16 * up, y=3 + 4 * up, z=6 * (1 - up))
    p.face(brow=2 + 8 * up, jaw=5 + 12 * up, lid=0.03)
    p.bend(LeftLid=(108 * (1 - up), 0, 0))
    p.foot("Left", forward=0.08, out=0.06, yaw=16)
    p.foot("Right", forward=-0.1, out=0.06, yaw=18, pitch=10)
    turning = wave(t, 3) * (1 - up)
    p.hand("Right", (0.13, 1.43, 0.6), elbow=(1, -0.7, -0.2), roll=34 + 16 * turning, frame_bone=None)
    p.fingers("Right", 44 + 8 * turning)
    p.hand("Left", (0.25, 1.3, 0.42), elbow=(1, -0.7, -0.4), roll=20, frame_bone=None)
    p.fingers("Left", 50)


def bath(t, p):
    """Sits in the tub, legs towards +Z, scrubs an arm and sings. The tub's floor is at the height of the feet."""
    song, scrub = held(t, 0.52, 0.92, 0.06), held(t, 0.07, 0.44, 0.06)
    p.hips(x=-24, move=(0, -0.6, -0.12))
    p.back(x=10 + 2 * wave(t, 2), z=5 * wave(t), y=6 * scrub)
    p.look(x=6 * scrub - 16 * song, z=8 * wave(t, 2) * song, y=12 * scrub)
    syllable = max(0, wave(t, 9)) * song
    p.face(jaw=4 + 20 * syllable, lid=0.16 + 0.75 * song, brow=8 * song, brow_tilt=-8 * song)
    for side, s in (("Left", 1), ("Right", -1)):
        toes = 0.06 * max(0, wave(t, 2, 0.3)) * (s > 0)
        p.foot(side, forward=0.74, up=0.1 + toes, out=0.02, yaw=10, pitch=-58, knee_up=2.4)
    p.hand("Right", np.array([0.5, 1.12, 0.3]) * (1 - scrub) + np.array([-0.16, 1.2 + 0.08 * wave(t, 12), 0.4]) * scrub, elbow=(1, -0.4, -0.1), roll=10)
    p.fingers("Right", 46)
    p.hand("Left", np.array([0.5, 1.12, 0.3]) * (1 - scrub) + np.array([0.32, 1.14, 0.5]) * scrub, elbow=(1, -0.5, -0.4), roll=20)
    p.fingers("Left", 20)


def cook(t, p):
    """Stirs a pot 0.95 m high and half a metre ahead, tastes, and is pleased with himself."""
    taste = held(t, 0.56, 0.74, 0.07)
    stir = 1 - taste
    p.hips(z=1.5 * wave(t, 2), move=(0.012 * wave(t, 2), -0.02, 0))
    p.back(x=10 - 7 * taste, y=5 * wave(t, 2) * stir)
    p.look(x=16 - 16 * taste, z=7 * held(t, 0.78, 0.92, 0.05) * wave(t, 8))
    p.face(jaw=13 * held(t, 0.58, 0.66, 0.03), lid=max(0.2, 0.9 * held(t, 0.68, 0.76, 0.03)), brow=8 * held(t, 0.7, 0.92, 0.05))
    p.feet(out=0.03, yaw=12)
    pot = np.array([0.11 + 0.06 * wave(t, 4), 1.17, 0.47 + 0.05 * wave(t, 4, 0.25)])
    p.hand("Right", pot * stir + np.array([0.12, 1.55, 0.46]) * taste, elbow=(1, -0.7, -0.3), roll=16 + 14 * taste, frame_bone=None)
    p.fingers("Right", 62)
    p.hand("Left", (0.36, 1.0, 0.2), elbow=(1, 0.1, -0.5), roll=25, wrist=(0, 0, -20))
    p.fingers("Left", 44)
