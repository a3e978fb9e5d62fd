"""The one skeleton all people share.

Metres, up +Y, forward +Z, left +X. Rest pose: arms 45 degrees down, palms towards the body, thumbs
forward. Every joint rests unturned, so a local rotation always means axes of the model. Legs are the same
length for everyone (feet never slide); the upper body may differ from person to person.
"""
import numpy as np

DOWN45 = np.array([np.sqrt(0.5), -np.sqrt(0.5), 0])     # along the left arm at rest
PALM = np.array([-np.sqrt(0.5), -np.sqrt(0.5), 0])      # out of the left palm at rest
FINGERS = ("Thumb", "Index", "Middle", "Ring", "Little")
SEGMENTS = ("Proximal", "Intermediate", "Distal")

# bone: (parent, position); only the left side, the right is its mirror image
_MIDDLE = {
    "Hips": (None, (0, 0.88, 0)),
    "Spine": ("Hips", (0, 1.00, 0)),
    "Chest": ("Spine", (0, 1.16, 0)),
    "UpperChest": ("Chest", (0, 1.32, 0)),
    "Neck": ("UpperChest", (0, 1.50, 0.01)),
    "Head": ("Neck", (0, 1.58, 0.03)),
    "Jaw": ("Head", (0, 1.66, 0.06)),
}
_LEFT = {
    "Brow": ("Head", (0.085, 1.775, 0.2)),
    "Eye": ("Head", (0.078, 1.735, 0.185)),
    "Lid": ("Head", (0.078, 1.735, 0.185)),
    "Shoulder": ("UpperChest", (0.09, 1.45, 0)),
    "UpperArm": ("Shoulder", (0.27, 1.43, 0)),
    "UpperLeg": ("Hips", (0.14, 0.84, 0)),
    "LowerLeg": ("UpperLeg", (0.15, 0.47, 0.015)),
    "Foot": ("LowerLeg", (0.155, 0.10, -0.02)),
    "Toes": ("Foot", (0.16, 0.035, 0.13)),
}
UPPER_ARM, LOWER_ARM = 0.30, 0.29


def hand_joints(wrist, size=1.0):
    """Finger joints of a left hand at rest, from the wrist on."""
    wrist, side = np.asarray(wrist, float), np.array([0, 0, 1.0])
    joints = {}
    for i, finger in enumerate(FINGERS):
        if finger == "Thumb":
            along = DOWN45 * 0.62 + side * 0.72 + PALM * 0.30
            along /= np.linalg.norm(along)
            at, steps = wrist + (DOWN45 * 0.025 + side * 0.035 + PALM * 0.012) * size, (0.045, 0.038)
        else:
            spread = 1.5 - (i - 1)
            along = DOWN45 + side * spread * 0.07
            along /= np.linalg.norm(along)
            at = wrist + (DOWN45 * (0.108 - 0.006 * abs(spread - 0.5)) + side * spread * 0.031) * size
            steps = {"Index": (0.042, 0.03), "Middle": (0.046, 0.033),
                     "Ring": (0.042, 0.03), "Little": (0.034, 0.025)}[finger]
        parent = "Hand"
        for segment, step in zip(SEGMENTS, (*steps, 0)):
            joints[finger + segment] = (parent, at)
            parent, at = finger + segment, at + along * step * size
    return joints


def finger_tip(joints, finger, size=1.0):
    a, b = joints[finger + "Intermediate"][1], joints[finger + "Distal"][1]
    return b + (b - a) / np.linalg.norm(b - a) * 0.022 * size


def skeleton(moved=None, hand_size=1.25):
    """All joints as {name: (parent, position)}, parents first. `moved` offsets middle or left joints by name."""
    moved = {k: np.asarray(o, float) for k, o in (moved or {}).items()}
    middle = {n: (p, np.asarray(at, float) + moved.get(n, 0)) for n, (p, at) in _MIDDLE.items()}
    left = {n: (p, np.asarray(at, float) + moved.get(n, 0)) for n, (p, at) in _LEFT.items()}
    shoulder = left["UpperArm"][1]
    elbow = shoulder + DOWN45 * UPPER_ARM
    wrist = elbow + DOWN45 * LOWER_ARM
    left |= {"LowerArm": ("UpperArm", elbow), "Hand": ("LowerArm", wrist)} | hand_joints(wrist, hand_size)
    bones = dict(middle)
    for side, flip in (("Left", np.array([1, 1, 1])), ("Right", np.array([-1, 1, 1]))):
        for name, (parent, at) in left.items():
            bones[side + name] = (parent if parent in middle else side + parent, at * flip)
    return _parents_first(bones)


def _parents_first(bones):
    ordered = {}
    while len(ordered) < len(bones):
        for name, (parent, at) in bones.items():
            if name not in ordered and (parent is None or parent in ordered):
                ordered[name] = (parent, at)
    return ordered
