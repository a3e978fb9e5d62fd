"""How everybody in town stands about: each in a way of his own. All loop."""
from motion import ease, wave
from moves import blink, breathe
from senses import held


def policeman(t, p):
    """Thumbs in the belt, rocks on his heels."""
    rock = ease(t, 0.3, 0.4) * (1 - ease(t, 0.5, 0.56)) + ease(t, 0.6, 0.68) * (1 - ease(t, 0.74, 0.8))
    breathe(t, p, 2, 1.3)
    p.hips(move=(0, -0.008 + 0.035 * rock, 0.012 * rock))
    p.back(x=-4)
    p.look(x=4, y=22 * wave(t), z=-2 * wave(t))
    p.face(lid=max(0.1, blink(t, 0.24, 0.7)), brow_tilt=5, eyes=(0, 12 * wave(t, 1, 0.06)))
    p.feet(out=0.03, yaw=18, pitch=15 * rock)
    for side in ("Left", "Right"):
        p.hand(side, (0.275, 1.03, 0.2), elbow=(1, -0.1, -0.5), roll=18, wrist=(0, 0, -16), frame_bone="Hips")
        p.fingers(side, 52, thumb=10)


def mr_cao(t, p):
    """Hands folded over the apron, nods to customers who aren't there yet."""
    nod = held(t, 0.3, 0.36, 0.04) + held(t, 0.42, 0.48, 0.04)
    breathe(t, p, 2)
    p.hips(z=1.5 * wave(t), move=(0.012 * wave(t), -0.01, 0))
    p.back(x=3 + 5 * nod)
    p.look(x=-2 + 8 * nod, y=14 * wave(t, 1, 0.2), z=5 * wave(t))
    p.face(lid=max(0.12, blink(t, 0.33, 0.8)), brow=5 + 4 * nod, brow_tilt=-3, jaw=3)
    p.feet(yaw=18)
    for side, s in (("Left", 1), ("Right", -1)):
        p.hand(side, (0.1 + 0.015 * s, 1.15 + 0.02 * s, 0.39), elbow=(1, -0.7, -0.3), roll=8, wrist=(0, 0, -14), frame_bone="Spine")
        p.fingers(side, 30)


def mery(t, p):
    """A hand on the hip, the weight on one leg, eyes on the clouds."""
    breathe(t, p, 2)
    p.hips(z=-5, move=(0.045, -0.02, 0))
    p.back(x=-1, z=6 + wave(t))
    p.look(x=-6 + 4 * wave(t, 1, 0.4), y=18 * wave(t, 1, 0.1), z=5)
    p.face(lid=max(0.08, blink(t, 0.15, 0.55)), brow=4, eyes=(-6, 10 * wave(t, 1, 0.16)))
    p.foot("Left", yaw=12)
    p.foot("Right", forward=0.08, out=0.03, yaw=26, pitch=9)
    p.hand("Left", (0.285, 1.03, 0.05), elbow=(1, 0, -0.35), roll=-14, wrist=(0, 0, -34), frame_bone="Hips")
    p.fingers("Left", 26)
    p.arm("Right", out=10, forward=5 + 3 * wave(t), elbow=16, roll=12)
    p.fingers("Right", 24 + 8 * wave(t, 2))


def piter(t, p):
    """Hands in the pockets, bores a hole into the ground with his toe."""
    bore = held(t, 0.3, 0.7, 0.08)
    breathe(t, p, 2)
    p.hips(z=2.5 * wave(t), move=(0.03 + 0.01 * wave(t), -0.018, 0))
    p.back(x=7, z=-3 * wave(t))
    p.look(x=4 + 16 * bore, y=16 * wave(t, 1, 0.3) * (1 - bore), z=6 * wave(t))
    p.face(lid=max(0.1 + 0.2 * bore, blink(t, 0.2, 0.84)), brow=4, jaw=3)
    p.foot("Left", yaw=14)
    p.foot("Right", forward=0.09 * bore, out=0.03, yaw=14 + 16 * bore * wave(t, 5), pitch=26 * bore)
    for side in ("Left", "Right"):
        p.hand(side, (0.295, 0.955, 0.13), elbow=(1, -0.1, -0.7), roll=16, wrist=(10, 0, -6), frame_bone="Hips")
        p.fingers(side, 40)


def agata(t, p):
    """Hands clasped, ears everywhere."""
    side = held(t, 0.16, 0.4, 0.04) - held(t, 0.56, 0.82, 0.04)
    breathe(t, p, 3)
    p.hips(y=4 * side, move=(0.015 * side, -0.025, 0))
    p.back(x=13, y=9 * side)
    p.look(x=-9, y=30 * side, z=7 * side)
    p.face(lid=max(0.06, blink(t, 0.12, 0.5, 0.9)), brow=7 * abs(side), eyes=(0, 14 * side))
    p.feet(yaw=6)
    for s, hand in ((1, "Left"), (-1, "Right")):
        p.hand(hand, (0.1 + 0.01 * s, 1.24 + 0.022 * s + 0.012 * wave(t, 6) * s, 0.42), elbow=(1, -0.9, -0.2), roll=6, wrist=(-8, 0, -12))
        p.fingers(hand, 40)


def brancy(t, p):
    """Arms crossed, a finger at the lips, one foot taps out the formula."""
    idea = held(t, 0.62, 0.8, 0.04)
    breathe(t, p, 2)
    p.hips(z=3, move=(-0.03, -0.018, 0))
    p.back(x=-1, z=-3)
    p.look(x=-9 - 7 * idea, y=12 * wave(t, 1, 0.15), z=8 * wave(t, 1, 0.4))
    p.face(lid=max(0.08, blink(t, 0.3, 0.58)), brow=3 + 9 * idea, jaw=9 * idea, eyes=(-12, 12 * wave(t, 1, 0.2)))
    p.foot("Right", yaw=12)
    p.foot("Left", forward=0.1, out=0.03, yaw=20, pitch=-14 * max(0, wave(t, 8)) * (1 - idea))
    p.hand("Left", (0.0, 1.2, 0.32), elbow=(1, -0.6, -0.1), roll=4, frame_bone="UpperChest")
    p.fingers("Left", 36)
    p.hand("Right", (0.17 + 0.06 * idea, 1.5 + 0.14 * idea, 0.35), elbow=(0.5, -1, 0.1), roll=20, wrist=(0, 0, 12))
    p.fingers("Right", 66, index=26 - 20 * idea)


def zombie(t, p):
    """Somebody else thinks for him: arms out, eyes rolled up, a slow sway."""
    a, b = wave(t), wave(t, 1, 0.25)
    breathe(t, p, 1, 0.6)
    p.hips(z=2.5 * a, move=(0.025 * a, -0.03, 0))
    p.back(x=4 + b, z=-2 * a)
    p.look(x=-3, z=3 * a)
    p.face(lid=0.42, brow=6, brow_tilt=-8, jaw=9 + 4 * b, eyes=(-16, 0))
    p.feet(out=0.02, yaw=2)
    for side, s in (("Left", 1), ("Right", -1)):
        p.hand(side, (0.16 * 1 + 0.01 * s * a, 1.3 + 0.035 * s * b, 0.62), elbow=(1, -0.5, -0.2), roll=8, wrist=(38, 0, 0))
        p.fingers(side, 22 + 6 * b)
