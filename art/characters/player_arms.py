"""What the player sees of himself: two arms in a yellow jacket. The origin is the eye; it looks to +Z.

Places for things in the hands are nodes of the model: BigItem, MiddleItem, SmallItem, PistolItem, TabletItem (their
middle, for an item that looks to +Z), and LeftGrip and RightGrip in the palms.
"""
import numpy as np

from motion import Pose, bake, ease, keys, wave
from person import Person
from sdf import blend, cone, half_space, within
from skeleton import DOWN45, PALM, skeleton

EYE = np.array([0, 1.64, 0.05])
SKIN, JACKET, CUFF, STRIPE = "#dd9a73", "#f2ae32", "#8e2f45", "#fff1d6"
# where the middle of a held thing is: from the eye, or from a palm in a holding pose
PLACES = {"BigItem": (0, -0.42, 0.70), "MiddleItem": (0, -0.19, 0.6)}
PALMS = {"SmallItem": ("HoldSmall", "Right", (0.005, 0.02, 0.01)), "PistolItem": ("HoldPistol", "Right", (0.02, 0.0, 0.02)),
         "TabletItem": ("HoldTablet", "Left", (-0.14, 0.06, -0.06))}
GRIP = DOWN45 * 0.085 + PALM * 0.05


def player_arms():
    whole = skeleton({"UpperArm": (-0.06, 0, 0), "Shoulder": (-0.02, 0, 0)}, hand_size=1.12)
    keep = [n for n in whole if n == "UpperChest" or any(w in n for w in ("Shoulder", "Arm", "Hand", "Proximal", "Intermediate", "Distal"))]
    bones = {n: (None if n == "UpperChest" else whole[n][0], whole[n][1] - EYE) for n in keep}
    me = Person(bones, keep=0.22)
    shoulder, elbow, wrist = (me.at("Left" + b) for b in ("UpperArm", "LowerArm", "Hand"))
    along = wrist - elbow
    sleeve = blend(0.04, cone(shoulder, elbow, 0.068, 0.066), cone(elbow, wrist - along * 0.12, 0.07, 0.062))
    for k, r in ((0.15, 0.07), (0.42, 0.072), (0.66, 0.069)):      # folds
        sleeve = blend(0.035, sleeve, cone(elbow + along * k, elbow + along * (k + 0.06), r, r - 0.004))
    end = wrist - along * 0.1
    sleeve = within(0.02, sleeve, half_space(end, along))
    arm = ["LeftUpperArm", "LeftLowerArm", "LeftHand"]
    me.add(sleeve, JACKET, 0.014, arm, pair=True, reach=0.08)
    band = lambda a, b, r: within(0.008, cone(elbow, wrist + along * 0.2, r), half_space(wrist + along * b, along), half_space(wrist + along * a, -along))
    me.add(band(-0.16, -0.01, 0.064), CUFF, 0.008, ["LeftLowerArm", "LeftHand"], pair=True, reach=0.04, keep=0.3)
    me.add(band(-0.115, -0.055, 0.0685), STRIPE, 0.006, ["LeftLowerArm"], pair=True, reach=0.03, keep=0.3)
    me.add(cone(wrist - along * 0.2, wrist + along * 0.1, 0.043, 0.039), SKIN, 0.01, ["LeftLowerArm", "LeftHand"], pair=True, reach=0.05)
    me.hands(SKIN, 1.12, 0.0062, 1.0, keep=0.2, nails="#f3c7ab")
    return me


def lie(p, t, low=0.0):
    """Both arms out of the way, just entering the picture from below."""
    b = wave(t)
    for side, s in (("Left", 1), ("Right", -1)):
        p.grip(side, (0.29, -0.40 + 0.006 * b - low, 0.40), (-0.25, 0.2, 1), (-1, -0.35, -0.1), elbow=(0.55, -1, -0.3))
        p.fingers(side, 42 + 4 * wave(t, 1, 0.15 * s), 22)


def idle(t, p):
    lie(p, t)


def hold_big(t, p):
    """Palms flat on the sides of a box 0.6 m wide."""
    b = 0.005 * wave(t)
    for side in ("Left", "Right"):
        p.grip(side, (0.34, -0.30 + b, 0.33), (-0.06, 0.10, 1), (-1, 0.05, 0), elbow=(0.55, -1, -0.3))
        p.fingers(side, 7, 12, spread=4)


def hold_middle(t, p):
    """Something like a football or a vase, 0.3 m wide, between both hands."""
    b = 0.005 * wave(t)
    for side in ("Left", "Right"):
        p.grip(side, (0.185, -0.265 + b, 0.5), (-0.18, 0.35, 1), (-1, 0.45, 0.2), elbow=(0.55, -1, -0.3))
        p.fingers(side, 17, 16, spread=4)


def free_left(t, p):
    p.grip("Left", (0.27, -0.5 + 0.006 * wave(t), 0.32), (-0.25, 0.2, 1), (-1, -0.35, -0.1), elbow=(0.55, -1, -0.3))


def hold_small(t, p):
    """An apple, a bottle, a key in the right hand."""
    free_left(t, p)
    p.grip("Right", (0.27, -0.275 + 0.005 * wave(t), 0.43), (-0.1, 0.45, 1), (-1, 0.55, 0.1), elbow=(0.55, -1, -0.3))
    p.fingers("Right", 36, 30)


def hold_pistol(t, p):
    free_left(t, p)
    p.grip("Right", (0.2, -0.265 + 0.004 * wave(t), 0.46), (0.02, 0.1, 1), (-1, 0, 0), elbow=(0.55, -1, -0.3))
    p.fingers("Right", 68, 40)


def charge(t, p):
    """Draws back and stays there, trembling with intent."""
    k, q = ease(t, 0, 0.6), 0.002 * wave(t, 9) * ease(t, 0.5, 1)
    place = keys(t, (0, (0.27, -0.18, 0.47)), (0.6, (0.36, 0.025, 0.34)), (1, (0.365, 0.035, 0.325)))
    p.grip("Right", place + q, (-0.1 * (1 - k) - 0.12 * k, 0.45 + 0.75 * k, 1 - 0.55 * k), (-1 + 0.45 * k, 0.55, 0.1 + 0.8 * k), elbow=(0.55, -1, -0.3))
    p.fingers("Right", 36, 30)
    aim = ease(t, 0.1, 0.7)
    p.grip("Left", (0.27 - 0.05 * aim, -0.405 + 0.17 * aim, 0.36 + 0.12 * aim), (-0.25, 0.2 + 0.2 * aim, 1), (-1, -0.35 - 0.4 * aim, -0.1), elbow=(0.55, -1, -0.3))
    p.fingers("Left", 42 - 24 * aim, 15)


def throw(t, p):
    """From the drawn-back arm through the throw and back to rest."""
    go, home = ease(t, 0.05, 0.34), ease(t, 0.5, 1)
    place = keys(t, (0, (0.365, 0.035, 0.325)), (0.08, (0.37, 0.055, 0.3)), (0.3, (0.13, -0.015, 0.57)), (0.48, (0.03, -0.245, 0.56)), (1, (0.29, -0.40, 0.40)))
    fingers = np.array([-0.22, 1.2, 0.45]) * (1 - go) + np.array([-0.3, -0.35, 1]) * go * (1 - home) + np.array([-0.25, 0.2, 1]) * home
    palm = np.array([-0.55, 0.55, 0.9]) * (1 - go) + np.array([-0.5, -1, 0]) * go * (1 - home) + np.array([-1, -0.35, -0.1]) * home
    p.grip("Right", place, fingers, palm, elbow=(0.55, -1, -0.3))
    p.fingers("Right", 36 - 28 * ease(t, 0.2, 0.3) + 34 * home, 30 - 20 * go + 12 * home, spread=6 * go * (1 - home))
    aim = 1 - ease(t, 0.1, 0.6)
    p.grip("Left", (0.29 - 0.07 * aim, -0.40 + 0.165 * aim, 0.40 + 0.07 * aim), (-0.25, 0.2 + 0.2 * aim, 1), (-1, -0.35 - 0.4 * aim, -0.1), elbow=(0.55, -1, -0.3))
    p.fingers("Left", 42 - 24 * aim, 22)


def use(t, p):
    """Reaches out with the right hand, gives it a push, comes back."""
    lie(p, t)
    k = ease(t, 0, 0.36) * (1 - ease(t, 0.54, 1))
    place = keys(t, (0, (0.29, -0.40, 0.40)), (0.4, (0.06, -0.025, 0.57)), (0.52, (0.06, -0.03, 0.56)), (1, (0.29, -0.40, 0.40)))
    p.grip("Right", place, (-0.25 + 0.25 * k, 0.2 + 0.1 * k, 1), (-1 + 0.7 * k, -0.35 - 0.65 * k, -0.1), elbow=(0.55, -1, -0.3))
    p.fingers("Right", 42 - 26 * k, 22)
    for segment in ("Proximal", "Intermediate", "Distal"):
        straight = p.local["RightIndex" + segment]
        p.local["RightIndex" + segment] = np.eye(3) if k > 0.98 else straight


def take(t, p):
    """Both hands dip to gather something up."""
    dip = np.sin(np.pi * ease(t))
    for side in ("Left", "Right"):
        p.grip(side, (0.29 - 0.11 * dip, -0.40 + 0.16 * dip, 0.40 + 0.2 * dip), (-0.25, 0.2 - 0.5 * dip, 1), (-1, -0.35 + 0.5 * dip, -0.1), elbow=(0.55, -1, -0.3))
        p.fingers(side, 42 - 24 * np.sin(np.pi * ease(t, 0, 0.6)), 18)


def swim(t, p):
    """A breaststroke: together, out and round, back to the chest."""
    for side in ("Left", "Right"):
        place = keys(t, (0, (0.14, -0.205, 0.34)), (0.34, (0.09, -0.095, 0.57)), (0.46, (0.14, -0.105, 0.57)), (0.74, (0.46, -0.175, 0.37)), (1, (0.14, -0.205, 0.34)))
        turn = ease(t, 0.36, 0.5) * (1 - ease(t, 0.76, 0.96))
        p.grip(side, place, (0.3 * turn - 0.1, 0.12, 1), (0.75 * turn - 0.15, -1 + 0.45 * turn, -0.45 * turn), elbow=(1, -0.5, -0.4))
        p.fingers(side, 9 + 10 * turn, 8)


def tablet(t, p, up=1.0):
    """The left hand holds a tablet upright, the right hovers beside it, ready to tap."""
    down = 1 - up
    p.grip("Left", (0.175 + 0.09 * down, -0.17 - 0.25 * down + 0.003 * wave(t), 0.43 - 0.03 * down), (-0.2, 1 - 0.8 * down, 0.3 + 0.7 * down),
           (-1, -0.1, 0.1), elbow=(0.55, -1, -0.3))
    p.fingers("Left", 30, 12)
    p.grip("Right", (0.25, -0.25 - 0.04 * down + 0.004 * wave(t, 1, 0.2), 0.37 + 0.04 * down), (-0.35, 0.45, 1), (-0.8, -0.7, -0.1),
           elbow=(0.55, -1, -0.3))
    p.fingers("Right", 42, 22)


CLIPS = {
    "HandsIdle": (3.0, idle, True, ()),
    "HoldBig": (3.0, hold_big, True, ()),
    "HoldMiddle": (3.0, hold_middle, True, ()),
    "HoldSmall": (3.0, hold_small, True, ()),
    "HoldPistol": (3.0, hold_pistol, True, ()),
    "Take": (0.5, take, False, ()),
    "ThrowCharge": (0.6, charge, False, ()),
    "Throw": (0.7, throw, False, ((0.26, "ThrowEvent"),)),
    "Use": (0.55, use, False, ((0.4, "Touch"),)),
    "Swim": (1.5, swim, True, ()),
    "TakeTablet": (0.5, lambda t, p: tablet(0, p, ease(t)), False, ((1.0, "TakeTabletAnimationEnd"),)),
    "HoldTablet": (3.0, tablet, True, ()),
    "HideTablet": (0.35, lambda t, p: tablet(0, p, 1 - ease(t)), False, ((1.0, "HideTabletAnimationEnd"),)),
}


def save(file):
    me = player_arms()

    def more(glb, index, root):
        for name, (clip, side, offset) in PALMS.items():
            pose = Pose(me.bones)
            CLIPS[clip][1](0, pose)
            turned, at = pose.world(side + "Hand")
            PLACES[name] = (at + turned @ (GRIP * (1 if side == "Left" else -1, 1, 1)) + offset).round(3)
        for name, at in PLACES.items():
            glb.node(name, root, translation=list(map(float, at)))
        for side, s in (("Left", 1), ("Right", -1)):
            at = GRIP * (s, 1, 1)
            glb.node(side + "Grip", index[side + "Hand"], translation=at.round(4).tolist())
        for name, (seconds, movement, loop, events) in CLIPS.items():
            bake(glb, index, name, seconds, movement, loop, None, events, me.bones)
    me.save("PlayerArms", file, more)
