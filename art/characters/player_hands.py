"""The player's own hands, which he sees from close by: joints and flesh.

Made for the left hand in its own axes: along the flat fingers, towards the thumb, out of the palm.
"""
import numpy as np

from motion import about
from person import colour, mix
from sdf import ball, blend, cone, mirrored, smooth_min, unit
from skeleton import DOWN45, FINGERS, PALM, SEGMENTS

SIZE = 1.3
THUMB_NAIL = unit((-0.35, 0.75, -0.45))
AXES = np.stack([DOWN45, (0, 0, 1.0), PALM])
# finger: (knuckle, way, lengths of the three bones, radii at the joints and the tip)
HAND = {
    "Thumb": ((0.020, 0.024, 0.010), (0.70, 0.62, 0.36), (0.045, 0.036, 0.024), (0.0135, 0.0132, 0.0128, 0.0105)),
    "Index": ((0.090, 0.0300, 0.000), (1, 0.075, 0), (0.041, 0.026, 0.020), (0.0122, 0.0113, 0.0109, 0.0092)),
    "Middle": ((0.094, 0.0050, -0.002), (1, 0.01, 0), (0.046, 0.029, 0.021), (0.0122, 0.0114, 0.0110, 0.0094)),
    "Ring": ((0.089, -0.0195, -0.001), (1, -0.055, 0), (0.042, 0.027, 0.020), (0.0118, 0.0109, 0.0105, 0.0090)),
    "Little": ((0.079, -0.0425, 0.003), (1, -0.15, 0), (0.032, 0.021, 0.018), (0.0108, 0.0102, 0.0095, 0.0082)),
}


def place(wrist, at):
    return wrist + np.asarray(at, float) @ AXES * SIZE


def points(wrist, finger):
    """Its joints and its tip."""
    knuckle, way, lengths, _ = HAND[finger]
    way = unit(way)
    return [place(wrist, np.add(knuckle, way * length)) for length in (0, *np.cumsum(lengths))]


def hand_joints(wrist):
    joints = {}
    for finger in FINGERS:
        parent = "Hand"
        for segment, at in zip(SEGMENTS, points(wrist, finger)):
            joints[finger + segment] = (parent, at)
            parent = finger + segment
    return joints


def bend(pose, side, curl=20.0, thumb=12.0, oppose=10.0, spread=0.0, index=None):
    """Degrees: how far each joint of the fingers curls, those of the thumb, and how far the thumb swings before the palm."""
    mirror = np.array([1, 1, 1]) if side == "Left" else np.array([-1, 1, 1])
    sign = mirror[0]                       # a mirrored turn goes the other way about the mirrored axis
    turn = lambda axis, degrees: about(axis @ AXES * mirror, sign * degrees)
    way = unit(HAND["Thumb"][1])
    flex = np.cross(way, -THUMB_NAIL)
    for i, finger in enumerate(FINGERS):
        for k, segment in enumerate(SEGMENTS):
            if finger == "Thumb":
                m = turn(flex, thumb * (0.35, 0.8, 1)[k])
                m = turn(np.array([1.0, 0, 0]), oppose) @ m if k == 0 else m
            else:
                degrees = index if finger == "Index" and index is not None else curl * (0.94 + 0.03 * i)
                m = turn(np.array([0, 1.0, 0]), -degrees * (0.9, 1.1, 0.8)[k])
                m = turn(np.array([0, 0, 1.0]), spread * (2.5 - i)) @ m if k == 0 else m
            pose.local[side + finger + segment] = m


def with_hands(bones):
    """A skeleton with these hands in place of its own."""
    fingers = hand_joints(bones["LeftHand"][1])
    for side, flip in (("Left", np.array([1, 1, 1])), ("Right", np.array([-1, 1, 1]))):
        bones |= {side + n: (side + parent, at * flip) for n, (parent, at) in fingers.items()}
    return bones


def flesh(wrist):
    """One soft solid whose fingers stay apart."""
    at = lambda *c: place(wrist, c)
    size = lambda r: r * SIZE
    palm = []
    for finger, start in (("Index", 0.014), ("Middle", 0.005), ("Ring", -0.006), ("Little", -0.015)):
        (a, s, p), _, _, radii = HAND[finger]
        palm.append(cone(at(0.004, start, 0), at(a - 0.006, s, p), size(0.0165), size(radii[0] + 0.0018)))
    heel = [cone(at(0.022, 0.019, 0.008), at(0.052, 0.030, 0.010), size(0.0165), size(0.0125)),      # of the thumb
            cone(at(0.020, -0.016, 0.007), at(0.055, -0.028, 0.006), size(0.0150), size(0.0125))]
    body = blend(size(0.016), *palm, *heel, cone(at(-0.05, 0, 0), at(0.012, 0, 0), size(0.0235), size(0.0225)))
    fingers = []
    for finger in FINGERS:
        joints, radii = points(wrist, finger), [size(r) for r in HAND[finger][3]]
        bones = [cone(joints[i], joints[i + 1], radii[i], radii[i + 1]) for i in range(3)]
        out = -PALM if finger != "Thumb" else THUMB_NAIL @ AXES
        knuckle = ball(joints[1] + out * size(0.0035), radii[1] * 0.92)
        fingers.append(blend(size(0.004), *bones, knuckle))
    thumb, rest = fingers[0], fingers[1:]
    body = blend(size(0.016), body, thumb)
    return lambda p: smooth_min(body(p), np.min([f(p) for f in rest], axis=0), size(0.009))


def nail(wrist, finger):
    joints = points(wrist, finger)
    along = unit(joints[3] - joints[2])
    out = -PALM if finger != "Thumb" else THUMB_NAIL @ AXES
    out = unit(out - along * (out @ along))
    radii = [r * SIZE for r in HAND[finger][3]]
    m = np.stack([along, out, np.cross(along, out)], 1)
    middle = joints[3] - along * 0.002 * SIZE + out * radii[3] * 0.80
    shape = ball((0, 0, 0), (radii[3] * 0.92, radii[3] * 0.30, radii[3] * 0.74))
    return lambda p: shape((p - middle) @ m)


def tint(wrist, skin, warm):
    """Skin that is a little redder at knuckles and finger tips."""
    skin, warm = colour(skin), colour(warm)
    spots = [(points(wrist, f)[i], HAND[f][3][min(i, 3)] * SIZE * k) for f in FINGERS for i, k in ((0, 1.5), (1, 1.25), (3, 1.7))]

    def f(p, n):
        share = np.max([np.exp(-((np.linalg.norm(p - c, axis=1) / r) ** 2)) for c, r in spots], axis=0)
        return mix(np.tile(skin, (len(p), 1)), warm, 0.75 * share)
    return f


def add_hands(person, skin, warm, nails, cell, keep):
    wrist = person.at("LeftHand")
    bones = [n for n in person.names if n.startswith("Left") and ("Hand" in n or "LowerArm" in n or n.endswith(SEGMENTS))]
    person.add(flesh(wrist), tint(wrist, skin, warm), cell, bones, reach=0.045, skin=0.006, keep=keep, pair=True)
    for finger in FINGERS if nails else ():
        person.add(nail(wrist, finger), nails, 0.0022, ["Left" + finger + "Distal"], shade=0.3, reach=0.02, keep=0.15, pair=True)
