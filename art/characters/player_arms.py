"""What the player sees of himself at work: two arms in a yellow jacket. The origin is the eye; it looks to +Z."""
import numpy as np

import player_hands as hands
from motion import bake, ease, keys, wave
from person import Person
from sdf import blend, cone, half_space, within
from skeleton import skeleton

EYE = np.array([0, 1.64, 0.05])
SKIN, WARM, NAILS, JACKET, CUFF, STRIPE = "#dd9a73", "#cf6f50", "#eeb59a", "#f2ae32", "#8e2f45", "#fff1d6"


def player_arms():
    whole = hands.with_hands(skeleton({"UpperArm": (-0.05, 0, 0.05), "Shoulder": (-0.02, 0, 0.02)}))
    keep = [n for n in whole if n == "UpperChest" or any(w in n for w in ("Shoulder", "Arm", "Hand", "Proximal", "Intermediate", "Distal"))]
    me = Person({n: (None if n == "UpperChest" else whole[n][0], whole[n][1] - EYE) for n in keep}, keep=0.2)
    shoulder, elbow, wrist = (me.at("Left" + b) for b in ("UpperArm", "LowerArm", "Hand"))
    along = (wrist - elbow) / np.linalg.norm(wrist - elbow)
    at = lambda d: wrist + along * d
    arm = ["LeftUpperArm", "LeftLowerArm", "LeftHand"]

    # the sleeve is wide at the elbow and gathers in soft folds before the cuff
    sleeve = blend(0.04, cone(shoulder, elbow, 0.07, 0.062), cone(elbow, at(-0.085), 0.062, 0.049))
    for place, r in ((-0.235, 0.0610), (-0.175, 0.0595), (-0.122, 0.0575), (-0.078, 0.0535)):
        sleeve = blend(0.022, sleeve, cone(at(place - 0.006) + (0, 0, 0.002), at(place + 0.006), r, r))
    me.add(within(0.012, sleeve, half_space(at(-0.052), along)), JACKET, 0.011, arm, pair=True, reach=0.07)

    # a knitted cuff of three rolls, the middle one light
    roll = lambda d, r, half: cone(at(d - half), at(d + half), r)
    part = lambda a, b: lambda shape: within(0.005, shape, half_space(at(b), along), half_space(at(a), -along))
    for a, b, r, tint in ((-0.062, -0.040, 0.0455, CUFF), (-0.0405, -0.0285, 0.0452, STRIPE), (-0.029, -0.004, 0.0440, CUFF)):
        me.add(part(a, b)(roll((a + b) / 2, r, 0.05)), tint, 0.0055, ["LeftLowerArm", "LeftHand"], pair=True, reach=0.03, keep=0.22)
    hands.add_hands(me, SKIN, WARM, NAILS, 0.0044, 0.17)
    return me


ELBOW = (0.55, -1, -0.3)


def reach(p, side, place, fingers, palm, elbow=ELBOW, **bends):
    """A wrist, with fingers and palm pointing somewhere, all given for the left."""
    p.grip(side, place, fingers, palm, elbow=elbow)
    hands.bend(p, side, **bends)


REST = dict(place=np.array([0.27, -0.50, 0.34]), fingers=np.array([-0.25, -0.05, 1]), palm=np.array([-1, -0.5, -0.1]))


def rest(p, side, t=0.0):
    """Out of the way, just below the picture."""
    reach(p, side, REST["place"] + (0, 0.006 * wave(t), 0), REST["fingers"], REST["palm"], curl=30 + 3 * wave(t), thumb=18, oppose=15)


def idle(t, p):
    for side in ("Left", "Right"):
        rest(p, side, t)


def hold_big(t, p):
    """Palms flat on the sides of a box."""
    for side in ("Left", "Right"):
        reach(p, side, (0.34, -0.33 + 0.004 * wave(t), 0.47), (-0.04, 0.06, 1), (-1, 0, 0), curl=6, thumb=10, oppose=0, spread=3)


def hold_middle(t, p):
    """Something like a football between both hands."""
    for side in ("Left", "Right"):
        reach(p, side, (0.2, -0.36 + 0.004 * wave(t), 0.43), (-0.05, 0.3, 1), (-1, 0.45, 0.2), curl=16, thumb=12, oppose=5, spread=4)


SMALL = dict(place=np.array([0.235, -0.262, 0.37]), fingers=np.array([-0.16, 0.38, 1]), palm=np.array([-1, 0.34, -0.22]))


def hold_small(t, p):
    """An apple, a bottle, a key in the right hand."""
    rest(p, "Left", t)
    reach(p, "Right", SMALL["place"] + (0, 0.004 * wave(t), 0), SMALL["fingers"], SMALL["palm"], curl=38, thumb=22, oppose=40)


def hold_pistol(t, p):
    rest(p, "Left", t)
    reach(p, "Right", (0.185, -0.245 + 0.003 * wave(t), 0.36), (-0.03, 0.05, 1), (-1, 0.04, 0), curl=62, thumb=25, oppose=35, index=30)


DRAWN = dict(place=np.array([0.37, -0.09, 0.35]), fingers=np.array([-0.12, 1.1, 0.45]), palm=np.array([-0.5, 0.45, 0.95]))


def between(a, b, k):
    return {n: a[n] * (1 - k) + b[n] * k for n in a}


def charge(t, p):
    """Draws back and stays there, trembling with intent. The free hand takes aim."""
    k, q = ease(t, 0, 0.65), 0.0018 * wave(t, 9) * ease(t, 0.5, 1)
    now = between(SMALL, DRAWN, k)
    now["place"] = now["place"] + (0.02 * np.sin(np.pi * k) + q, q, 0)
    reach(p, "Right", **now, curl=38, thumb=22, oppose=40)
    aim(p, ease(t, 0.1, 0.8))


def aim(p, k):
    pointing = dict(place=np.array([0.19, -0.27, 0.45]), fingers=np.array([-0.3, 0.45, 1]), palm=np.array([-0.6, -1, 0.2]))
    reach(p, "Left", **between(REST, pointing, k), curl=30 - 14 * k, thumb=18 - 6 * k, oppose=15, spread=5 * k)


def throw(t, p):
    """From the drawn-back arm through the throw and back to rest."""
    out = dict(place=np.array([0.10, -0.05, 0.53]), fingers=np.array([-0.25, 0.1, 1]), palm=np.array([-0.35, -1, 0.15]))
    through = dict(place=np.array([0.02, -0.36, 0.47]), fingers=np.array([-0.5, -0.75, 1]), palm=np.array([-0.75, -0.6, -0.6]))
    go, down, home = ease(t, 0.02, 0.34), ease(t, 0.30, 0.62), ease(t, 0.58, 1)
    now = between(between(between(DRAWN, out, go), through, down), REST, home)
    now["place"] = now["place"] + np.array([0.05, 0.05, 0]) * np.sin(np.pi * go)
    free = ease(t, 0.2, 0.32)
    reach(p, "Right", **now, curl=38 - 30 * free + 22 * home, thumb=22 - 16 * free + 12 * home, oppose=40 - 35 * free + 10 * home, spread=7 * free * (1 - home))
    aim(p, 1 - ease(t, 0.05, 0.6))


def push(t, p):
    """Both hands send something on its way and open."""
    go, home = ease(t, 0, 0.3), ease(t, 0.35, 1)
    for side in ("Left", "Right"):
        away = dict(place=np.array([0.24, -0.22, 0.58]), fingers=np.array([-0.05, 0.65, 1]), palm=np.array([-0.45, -0.5, 1]))
        near = dict(place=np.array([0.28, -0.33, 0.42]), fingers=np.array([-0.05, 0.15, 1]), palm=np.array([-1, 0, 0.1]))
        now = between(between(near, away, go), REST, home)
        reach(p, side, **now, curl=10 + 20 * home, thumb=10, oppose=5, spread=7 * go * (1 - home))


def use(t, p):
    """Reaches out with the right hand, gives it a push with the flat fingers, comes back."""
    rest(p, "Left", t)
    k = ease(t, 0, 0.38) * (1 - ease(t, 0.54, 1))
    touch = dict(place=np.array([0.13, -0.155, 0.50]), fingers=np.array([-0.22, 0.42, 1]), palm=np.array([-0.7, -0.75, 0.35]))
    now = between(REST, touch, k)
    now["place"] = now["place"] + np.array([0, 0, 0.035]) * ease(t, 0.3, 0.42) * (1 - ease(t, 0.46, 0.6))
    reach(p, "Right", **now, curl=30 + 14 * k, thumb=18, oppose=15 + 15 * k, index=30 - 24 * k)


def hide(t, p):
    """Tucks away over the shoulder what the right hand holds."""
    rest(p, "Left", t)
    k = ease(t)
    now = between(SMALL, dict(place=np.array([0.36, -0.42, 0.16]), fingers=np.array([0.1, 0.2, 1]), palm=np.array([-1, 0.3, 0])), k)
    reach(p, "Right", **now, curl=38, thumb=22, oppose=40)


def swim(t, p):
    """A breaststroke: hands together shoot forward, part, sweep round and come back to the chest."""
    slide = ease(t, 0.0, 0.32) * (1 - ease(t, 0.8, 1))
    part = ease(t, 0.38, 0.50) * (1 - ease(t, 0.84, 1.0))
    place = keys(t, (0, (0.155, -0.34, 0.32)), (0.32, (0.148, -0.27, 0.50)), (0.44, (0.165, -0.27, 0.50)),
                 (0.66, (0.36, -0.27, 0.40)), (0.84, (0.27, -0.38, 0.28)), (1, (0.155, -0.34, 0.32)))
    for side in ("Left", "Right"):
        # Tilted up a little more than water would like, or nothing but knuckles could be seen.
        reach(p, side, place, (-0.42 + 0.5 * part, 0.42 + 0.1 * slide, 1), (-0.15 + 0.95 * part, -1, 0.35 - 0.5 * part),
              elbow=(1, -0.8, -0.35), curl=4 + 5 * part, thumb=20, oppose=45, spread=-1.5)


def tablet(t, p, up=1.0):
    """Both hands hold a tablet before the eyes, fingers behind it, thumbs on its frame. The game fits it to the left one."""
    held = dict(place=np.array([0.236, -0.13 + 0.002 * wave(t), 0.38]), fingers=np.array([-0.45, 0.85, 0.2]), palm=np.array([0, 0.23, -1]))
    flat = min(1, up * 3)                  # before the tablet comes into sight
    for side in ("Left", "Right"):
        reach(p, side, **between(REST, held, up), curl=30 - 24 * flat, thumb=18 + 12 * up, oppose=15 + 35 * up, spread=2 * up)


CLIPS = {
    "HandsIdle": (3.0, idle, True, ()),
    "HoldBig": (3.0, hold_big, True, ()),
    "HoldMiddle": (3.0, hold_middle, True, ()),
    "HoldSmall": (3.0, hold_small, True, ()),
    "HoldPistol": (3.0, hold_pistol, True, ()),
    "ThrowCharge": (0.6, charge, False, ()),
    "Throw": (0.7, throw, False, ((0.26, "ThrowEvent"),)),
    "Push": (0.5, push, False, ((0.16, "ThrowEvent"),)),
    "Use": (0.55, use, False, ((0.4, "Touch"),)),
    "Hide": (0.25, hide, False, ()),
    "Swim": (1.5, swim, True, ()),
    "TakeTablet": (0.5, lambda t, p: tablet(0, p, ease(t)), False, ((1.0, "TakeTabletAnimationEnd"),)),
    "HoldTablet": (3.0, tablet, True, ()),
    "HideTablet": (0.35, lambda t, p: tablet(0, p, 1 - ease(t)), False, ((1.0, "HideTabletAnimationEnd"),)),
}


def save(file):
    me = player_arms()

    def more(glb, index, root):
        for name, (seconds, movement, loop, events) in CLIPS.items():
            bake(glb, index, name, seconds, movement, loop, None, events, me.bones)
    me.save("PlayerArms", file, more)
