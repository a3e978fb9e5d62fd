"""Beasts with a small skeleton of their own each, and their clips in the same file."""
import numpy as np

import sdf
from motion import bake, ease, turn, wave
from person import Person, colour, mix
from sdf import ball, blend, both, cone, cut, half_space, path, ring


class Beast(Person):
    """A body whose flesh is one soft limb to each bone; ends of limbs are given."""

    def __init__(self, bones, ends, thick, **options):
        self.ends, self.thick = ends, thick
        super().__init__({n: (p, np.asarray(at, float)) for n, (p, at) in bones.items()}, **options)

    def _flesh(self, _):
        return {n: sdf.cone(at, np.asarray(self.ends[n], float), self.thick.get(n, 0.05)) for n, (_, at) in self.bones.items() if n in self.ends}


def both_sides(left):
    """Adds the right half to a table whose names start with Left."""
    def other(x):
        return "Right" + x[4:] if isinstance(x, str) and x.startswith("Left") else x
    return left | {other(n): (other(p), (-at[0], at[1], at[2])) for n, (p, at) in left.items() if n.startswith("Left")}


def four_legs(height, front, back, wide, neck, head, tail, upper=0.5):
    """Joints of something on four legs: `front` and `back` are z of the legs."""
    bones = {"Hips": (None, (0, height, back)), "Spine": ("Hips", (0, height * 1.02, (front + back) / 2)), "Chest": ("Spine", (0, height, front)),
             "Neck": ("Chest", neck), "Head": ("Neck", head), "Tail1": ("Hips", tail[0]), "Tail2": ("Tail1", tail[1]), "Tail3": ("Tail2", tail[2])}
    for leg, z, parent in (("Front", front, "Chest"), ("Back", back, "Hips")):
        bones |= {f"Left{leg}Leg": (parent, (wide, height * 0.82, z)), f"Left{leg}Shin": (f"Left{leg}Leg", (wide, height * upper, z + (-0.03 if leg == "Front" else 0.05) * height)),
                  f"Left{leg}Foot": (f"Left{leg}Shin", (wide, height * 0.1, z))}
    return both_sides(bones)


def limb_ends(bones, head_end, tail_end, toe):
    ends = {}
    for n, (_, at) in bones.items():
        child = next((a for c, (p, a) in bones.items() if p == n and not c.startswith("Tail") and ("Leg" not in c or "Leg" in n)), None)
        ends[n] = child if child is not None else (at[0], at[1] * 0.4, at[2] + toe)
    return ends | {"Head": head_end, "Tail1": bones["Tail2"][1], "Tail2": bones["Tail3"][1], "Tail3": tail_end}


def paw(pose, leg, side, forward=0.0, up=0.0, pitch=0.0):
    """Puts a foot somewhere, away from its rest; call it after the back has bent."""
    upper, shin, foot = (f"{side}{leg}{part}" for part in ("Leg", "Shin", "Foot"))
    way = 1.0 if leg == "Back" else -1.0
    lower = pose.reach(upper, shin, foot, pose.bones[foot][1] + (0, up, forward), np.array([0, 0, way]), np.array([way, 0, 0]))
    pose.local[foot] = lower.T @ turn(pitch)


def stand(pose, **front):
    """All four feet where they rest; options move the front ones."""
    for side in ("Left", "Right"):
        paw(pose, "Front", side, **front)
        paw(pose, "Back", side)


def gait(t, pose, length, stance, lift, order=(0, 0.25, 0.5, 0.75)):
    """Feet fall in the order left back, left front, right back, right front, and never slide."""
    for (leg, side), shift in zip((("Back", "Left"), ("Front", "Left"), ("Back", "Right"), ("Front", "Right")), order):
        x = (t - shift) % 1
        if x < stance:
            paw(pose, leg, side, length * (0.5 - x / stance))
        else:
            x = (x - stance) / (1 - stance)
            paw(pose, leg, side, length * (-0.5 + ease(x)), lift * np.sin(np.pi * x), 45 * np.sin(np.pi * x))


def tail(pose, x=0, y=0, z=0):
    return pose.bend(Tail1=(x, y, z), Tail2=(x, y, z), Tail3=(x, y, z))


# --- the cat ---------------------------------------------------------------------------------------

def cat(fur="#5c4a78", belly="#d9c9ea", eye="#8ef0d0", antennae=True):
    """Three eyes and two feelers: it isn't from here, and would rather you didn't mention it."""
    bones = four_legs(0.27, 0.13, -0.13, 0.055, (0, 0.31, 0.17), (0, 0.36, 0.21), ((0, 0.3, -0.2), (0, 0.4, -0.27), (0, 0.5, -0.27)))
    thick = {"Hips": 0.075, "Spine": 0.08, "Chest": 0.075, "Neck": 0.05, "Head": 0.07, "Tail1": 0.02, "Tail2": 0.02, "Tail3": 0.02}
    p = Beast(bones, limb_ends(bones, (0, 0.38, 0.27), (0, 0.58, -0.22), 0.02), {n: thick.get(n, 0.024) for n in bones}, keep=0.24)

    def coat(q, n):
        c = np.tile(colour(fur), (len(q), 1))
        stripes = np.clip(np.sin(q[:, 2] * 62) * 4 - 2.4, 0, 1) * (q[:, 1] > 0.27) * (q[:, 2] < 0.16)
        c = mix(c, colour(fur) * 0.45, 0.8 * stripes)
        return mix(c, colour(belly), np.clip(-n[:, 1] * 2 - 0.5, 0, 1) * (q[:, 1] > 0.12) + (q[:, 1] < 0.05))
    trunk = blend(0.05, ball((0, 0.265, -0.1), (0.085, 0.088, 0.1)), ball((0, 0.27, 0.03), (0.078, 0.078, 0.12)), ball((0, 0.265, 0.13), (0.074, 0.082, 0.075)), cone((0, 0.29, 0.14), (0, 0.34, 0.2), 0.05))
    legs = [both(path([p.at(f"Left{l}Leg"), p.at(f"Left{l}Shin"), p.at(f"Left{l}Foot"), np.array([0.055, 0.026, p.at(f"Left{l}Foot")[2] + 0.02])], [0.04, 0.027, 0.022, 0.026])) for l in ("Front", "Back")]
    p.add(blend(0.03, trunk, *legs), coat, 0.0125, reach=0.06, skin=0.012)
    p.add(path([(0, 0.29, -0.17), (0, 0.34, -0.25), (0, 0.42, -0.28), (0, 0.51, -0.26), (0, 0.57, -0.22)], [0.022, 0.02, 0.019, 0.021, 0.016]), fur, 0.01, ["Hips", "Tail1", "Tail2", "Tail3"], skin=0.012)
    skull = blend(0.03, ball((0, 0.385, 0.22), (0.093, 0.078, 0.078)), both(ball((0.06, 0.365, 0.235), (0.045, 0.04, 0.045))), ball((0, 0.36, 0.285), (0.035, 0.026, 0.025)))
    ears = both(path([(0.055, 0.43, 0.21), (0.085, 0.505, 0.2)], [0.034, 0.006]))
    p.add(blend(0.015, skull, ears), lambda q, n: mix(np.tile(colour(fur), (len(q), 1)), colour(belly), np.clip((0.378 - q[:, 1]) / 0.02, 0, 1) * np.clip((q[:, 2] - 0.22) / 0.03, 0, 1)), 0.011, ["Head"], reach=0.05)
    for x, y, r in ((0.047, 0.395, 0.024), (-0.047, 0.395, 0.024), (0, 0.438, 0.018))[:3 if antennae else 2]:
        z = 0.283 if x else 0.27
        p.add(ball((x, y, z), (r, r, 0.016)), eye, 0.006, ["Head"], "Glow", shade=0)
        p.add(ball((x, y, z + 0.0145), (r * 0.26, r * 0.8, 0.005)), "#16141c", 0.0032, ["Head"], "Gloss", shade=0, keep=0.3)
    p.add(ball((0, 0.374, 0.309), (0.0115, 0.008, 0.007)), "#ee9c9c", 0.004, ["Head"], shade=0)
    for dy in (-0.008, 0.006):
        p.add(path([(0.03, 0.36 + dy, 0.3), (0.085, 0.362 + dy * 2.4, 0.295), (0.125, 0.355 + dy * 3.4, 0.28)], [0.0024, 0.0021, 0.0012]), "#f6f0ff", 0.0032, ["Head"], shade=0, pair=True, ambient=False)
    if antennae:
        p.add(path([(0.024, 0.455, 0.215), (0.036, 0.51, 0.225), (0.045, 0.55, 0.25)], [0.006, 0.005, 0.005]), fur, 0.005, ["Head"], pair=True)
        p.add(ball((0.045, 0.553, 0.252), 0.0135), eye, 0.0055, ["Head"], "Glow", shade=0, pair=True)
    p.add(ring((0, 0.318, 0.175), 0.056, 0.0095), "#d9432f", 0.008, ["Neck", "Chest"])
    p.add(ball((0, 0.302, 0.237), 0.0145), "#e9b23c", 0.006, ["Neck"], "Gloss")
    return p


def cat_idle(t, p):
    tail(p, z=11 * wave(t), y=0)
    p.bend(Chest=(1.2 * wave(t, 2), 0, 0), Neck=(2 * wave(t, 2), 6 * wave(t), 0), Head=(0, 12 * wave(t, 1, 0.15), 4 * wave(t)))
    stand(p)


def cat_walk(t, p):
    p.offset = np.array([0, -0.016 + 0.003 * wave(t, 2), 0])
    p.bend(Spine=(0, 4 * wave(t), 0), Chest=(0, -4 * wave(t), 0), Head=(3 * wave(t, 2), 0, 0))
    gait(t, p, 0.17, 0.6, 0.045)
    tail(p, x=-6, z=9 * wave(t))


def cat_run(t, p):
    a = wave(t)
    p.offset = np.array([0, -0.02 + 0.025 * wave(t, 1, 0.2), 0])
    p.bend(Hips=(8 * a, 0, 0), Spine=(-15 * a, 0, 0), Chest=(4 * a, 0, 0), Neck=(6 * a, 0, 0))
    gait(t, p, 0.24, 0.34, 0.06, (0, 0.48, 0.07, 0.55))
    tail(p, x=-22 + 6 * a)


def cat_sit(t, p):
    """Upright on its haunches, tail around the feet."""
    p.hips(x=-44, move=(0, -0.15, 0.0))
    p.bend(Spine=(2, 0, 0), Chest=(6 + 1.2 * wave(t, 2), 0, 0), Neck=(16, 5 * wave(t), 0), Head=(20 + 2 * wave(t, 2), 10 * wave(t, 1, 0.2), 5 * wave(t, 1, 0.1)))
    for side in ("Left", "Right"):
        paw(p, "Back", side, 0.11)
        paw(p, "Front", side, -0.035)
    p.bend(Tail1=(-28, 25, 0), Tail2=(-22, 35, 8 * wave(t)), Tail3=(10, 40, 14 * wave(t, 2)))


def cat_stretch(t, p):
    k = ease(t, 0.05, 0.35) * (1 - ease(t, 0.7, 0.95))
    p.hips(x=24 * k, move=(0, 0.0, -0.04 * k))
    p.bend(Spine=(6 * k, 0, 0), Chest=(-6 * k, 0, 0), Neck=(-26 * k, 0, 0), Head=(-14 * k, 0, 6 * k * wave(t, 2)))
    stand(p, forward=0.13 * k)
    tail(p, x=14 * k, z=8 * k * wave(t, 3))


def cat_pounce(t, p):
    crouch = ease(t, 0, 0.25) * (1 - ease(t, 0.34, 0.42)) + 0.7 * ease(t, 0.72, 0.8) * (1 - ease(t, 0.84, 1))
    air = ease(t, 0.36, 0.46) * (1 - ease(t, 0.62, 0.76))
    wiggle = ease(t, 0.1, 0.2) * (1 - ease(t, 0.28, 0.36)) * wave(t, 14)
    rise = 0.16 * np.sin(np.pi * ease(t, 0.34, 0.76))
    p.hips(x=-14 * air + 4 * crouch, y=6 * wiggle, move=(0, -0.085 * crouch + rise, 0.04 * air))
    p.bend(Spine=(-8 * air, 0, 0), Neck=(-10 * crouch, 0, 0), Head=(-6 * crouch + 8 * air, 0, 0))
    for side in ("Left", "Right"):
        paw(p, "Front", side, 0.17 * air, rise + 0.1 * air, -60 * air)
        paw(p, "Back", side, -0.13 * air, rise, 60 * air)
    tail(p, x=-12 * air - 8 * crouch, z=10 * wiggle)


def cat_meow(t, p):
    k = ease(t, 0.1, 0.3) * (1 - ease(t, 0.7, 0.95))
    p.bend(Neck=(-14 * k, 0, 0), Head=(-20 * k + 3 * k * wave(t, 8), 0, 0), Chest=(-4 * k, 0, 0))
    stand(p)
    tail(p, x=8 * k, z=14 * k * wave(t, 5))


def stunned(t, p):
    p.bend(Neck=(6 * wave(t), 10 * wave(t, 1, 0.25), 0), Head=(8 * wave(t, 1, 0.25), 0, 18 * wave(t)), Spine=(0, 0, 4 * wave(t)))
    stand(p)
    tail(p, z=16 * wave(t, 1, 0.4), x=-10)


CAT = {"Idle": (3.0, cat_idle, True, None, ()), "Walk": (0.5, cat_walk, True, 0.17 / (0.6 * 0.5), ()), "Run": (0.34, cat_run, True, 0.24 / (0.34 * 0.34), ()), "Sit": (3.5, cat_sit, True, None, ()),
       "Stretch": (2.6, cat_stretch, False, None, ()), "Pounce": (1.3, cat_pounce, False, None, ((0.38, "Leap"), (0.76, "Land"))), "Meow": (1.2, cat_meow, False, None, ((0.3, "Meow"),)),
       "Stunned": (1.8, stunned, True, None, ())}


# --- the cow ---------------------------------------------------------------------------------------

def cow():
    """A large calm cow with opinions."""
    bones = four_legs(0.95, 0.45, -0.45, 0.2, (0, 1.12, 0.62), (0, 1.2, 0.85), ((0, 1.15, -0.72), (0, 0.95, -0.8), (0, 0.72, -0.8)))
    thick = {"Hips": 0.3, "Spine": 0.34, "Chest": 0.3, "Neck": 0.16, "Head": 0.16, "Tail1": 0.03, "Tail2": 0.03, "Tail3": 0.03}
    p = Beast(bones, limb_ends(bones, (0, 1.1, 1.1), (0, 0.5, -0.78), 0.04), {n: thick.get(n, 0.08) for n in bones}, keep=0.2)
    spots = [((0.3, 1.2, -0.35), 0.27), ((-0.3, 1.1, 0.1), 0.25), ((0.28, 1.0, 0.42), 0.2), ((-0.2, 1.25, -0.5), 0.22), ((0.05, 1.35, 0.15), 0.16)]

    def hide(q, n):
        c = np.tile(colour("#fbf3e2"), (len(q), 1))
        for at, r in spots:
            edge = np.linalg.norm(q - at, axis=1) + 0.03 * np.sin(q[:, 0] * 23 + q[:, 1] * 17)
            c = mix(c, colour("#6b4436"), np.clip((r - edge) / 0.03, 0, 1))
        return mix(c, colour("#3a2a2a"), np.clip((0.13 - q[:, 1]) / 0.02, 0, 1))
    trunk = blend(0.16, ball((0, 0.98, -0.42), (0.32, 0.32, 0.33)), ball((0, 0.95, 0.02), (0.36, 0.34, 0.4)), ball((0, 1.0, 0.42), (0.3, 0.3, 0.27)), cone((0, 1.05, 0.5), (0, 1.2, 0.78), 0.17, 0.14))
    legs = [both(path([p.at(f"Left{l}Leg"), p.at(f"Left{l}Shin"), p.at(f"Left{l}Foot"), np.array([0.2, 0.07, p.at(f"Left{l}Foot")[2] + 0.02])], [0.13, 0.085, 0.07, 0.09])) for l in ("Front", "Back")]
    body = blend(0.08, trunk, *legs)
    p.add(sdf.within(0.03, body, half_space((0, 0.01, 0), (0, -1, 0))), hide, 0.034, reach=0.25, skin=0.04)
    p.add(blend(0.03, ball((0, 0.64, -0.36), (0.15, 0.09, 0.14)), both(cone((0.06, 0.6, -0.32), (0.065, 0.52, -0.32), 0.024))), "#f0a0a0", 0.024, ["Hips"])
    p.add(path([(0, 1.12, -0.7), (0, 1.0, -0.8), (0, 0.75, -0.81), (0, 0.55, -0.79)], [0.035, 0.028, 0.024, 0.02]), "#fbf3e2", 0.02, ["Hips", "Tail1", "Tail2", "Tail3"], skin=0.03)
    p.add(ball((0, 0.5, -0.79), (0.055, 0.11, 0.055)), "#6b4436", 0.024, ["Tail3"])
    skull = blend(0.07, ball((0, 1.27, 0.88), (0.165, 0.17, 0.16)), ball((0, 1.15, 1.02), (0.14, 0.125, 0.15)))
    p.add(skull, lambda q, n: mix(np.tile(colour("#6b4436"), (len(q), 1)), colour("#fbf3e2"), np.clip((0.065 - np.abs(q[:, 0])) / 0.015, 0, 1)), 0.026, ["Head"])
    muzzle = cut(0.012, ball((0, 1.1, 1.1), (0.155, 0.105, 0.12)), both(ball((0.055, 1.135, 1.215), (0.02, 0.028, 0.025))), path([(-0.09, 1.08, 1.17), (0, 1.055, 1.22), (0.09, 1.08, 1.17)], [0.009] * 3))
    p.add(muzzle, "#f0b0a4", 0.017, ["Head"], keep=0.35)
    p.add(blend(0.02, path([(0.14, 1.33, 0.83), (0.24, 1.35, 0.81), (0.33, 1.3, 0.82)], [0.035, 0.052, 0.02])), "#6b4436", 0.02, ["Head"], pair=True)
    p.add(path([(0.09, 1.42, 0.84), (0.15, 1.48, 0.84), (0.155, 1.55, 0.87)], [0.034, 0.027, 0.008]), "#e8d4a4", 0.016, ["Head"], pair=True)
    p.add(blend(0.02, ball((0, 1.44, 0.9), (0.07, 0.045, 0.06)), ball((0.02, 1.42, 0.97), (0.04, 0.04, 0.04))), "#8a5a44", 0.02, ["Head"])
    eye = np.array([0.105, 1.285, 1.0])
    p.add(ball(eye, 0.047), "#fffaf0", 0.015, ["Head"], "Gloss", shade=0.4, pair=True)
    p.add(ball(eye + (0.006, -0.004, 0.036), (0.021, 0.024, 0.014)), "#2a1a20", 0.008, ["Head"], "Gloss", shade=0, pair=True)
    p.add(cut(0.008, ball(eye, 0.053), half_space(eye + (0, 0.006, 0), (0, 1, -0.05))), "#8a5a44", 0.014, ["Head"], pair=True)
    p.add(ring((0, 1.1, 0.66), 0.185, 0.022), "#d9432f", 0.022, ["Neck", "Chest"])
    p.add(blend(0.02, cone((0, 0.97, 0.73), (0, 0.9, 0.73), 0.045, 0.068), ball((0, 0.845, 0.73), 0.02)), "#e9b23c", 0.015, ["Neck"], "Gloss")
    return p


def cow_idle(t, p):
    """Chews."""
    p.bend(Neck=(3 * wave(t), 6 * wave(t, 1, 0.2), 0), Head=(3 * wave(t, 6), 5 * wave(t, 1, 0.3), 3 * wave(t, 6, 0.25)), Spine=(0.8 * wave(t, 2), 0, 0))
    stand(p)
    tail(p, z=12 * wave(t, 2), x=0)


def cow_walk(t, p):
    p.offset = np.array([0, -0.05 + 0.01 * wave(t, 2), 0])
    p.bend(Spine=(0, 2 * wave(t), 2 * wave(t)), Neck=(5 * wave(t, 2), 0, 0))
    gait(t, p, 0.56, 0.64, 0.12)
    tail(p, z=9 * wave(t))


def cow_happy(t, p):
    p.offset = np.array([0, -0.05 + 0.04 * wave(t, 2), 0])
    p.bend(Spine=(0, 0, 4 * wave(t, 2)), Neck=(-10 + 5 * wave(t, 4), 0, 0), Head=(-8, 0, 12 * wave(t, 2)))
    stand(p)
    tail(p, z=25 * wave(t, 4))


def cow_sad(t, p):
    p.bend(Neck=(34 + 2 * wave(t), 0, 0), Head=(22, 8 * wave(t), 0))
    tail(p, x=4)


def cow_angry(t, p):
    """Lowers the horns and scrapes a hoof."""
    scrape = wave(t, 3)
    p.bend(Neck=(22, 0, 0), Head=(14 + 3 * wave(t, 6), 5 * wave(t, 2), 0))
    stand(p)
    paw(p, "Front", "Right", 0.1 * scrape, 0.05 + 0.05 * wave(t, 3, 0.25), 20)
    tail(p, x=-22, z=18 * wave(t, 4))


def shocked(t, p):
    p.bend(Spine=(0, 0, 3 * wave(t, 9)), Neck=(-18 + 4 * wave(t, 11), 0, 0), Head=(-10, 0, 6 * wave(t, 7)))
    stand(p)
    tail(p, x=-30, z=10 * wave(t, 9))


COW = {"Idle": (4.0, cow_idle, True, None, ()), "Walk": (1.2, cow_walk, True, 0.56 / (0.64 * 1.2), ()), "Happy": (1.8, cow_happy, True, None, ()), "Sad": (3.0, cow_sad, True, None, ()),
       "Angry": (2.0, cow_angry, True, None, ()), "Electrocuted": (1.5, shocked, True, None, ()), "Stunned": (2.0, stunned, True, None, ())}


def save(name, file):
    beast, clips = {"Cat": (lambda: cat("#d98a3c", "#fff1d6", "#c7d33f", False), CAT), "AlienCat": (cat, CAT), "Cow": (cow, COW)}[name]
    p = beast()

    def more(glb, index, root):
        for clip, (seconds, movement, loop, speed, events) in clips.items():
            bake(glb, index, clip, seconds, movement, loop, speed, events, p.bones)
    p.save(name, file, more)
