"""The neighbour: a barrel of a man with owl's eyebrows, a tight waistcoat and green garden boots."""
from dataclasses import dataclass

import numpy as np

import clothes as wear
from person import Person, colour, mix
from sdf import ball, both, blend, box, cone, cut, grown, half_space, path, ring, turned, within

@dataclass
class Look:
    """His colours, None for what he doesn't wear; `body(man, torso)` dresses him, `more(man)` puts things on his head, made for the plain skull."""
    skin: str = "#e8a987"
    blush: str = "#d9705c"
    stubble: str = "#a88b82"
    hair: str = "#c9ccd6"
    shirt: object = "#efe6d2"
    cuffs: str = "#d9cdb4"
    waistcoat: object = "#8e2f45"
    buttons: str = "#e9b23c"
    tie: str = "#2f8f83"
    belt: str = "#5b3a29"
    trousers: object = "#4b4560"
    boots: str = "#3f7d5a"
    rims: str = "#55a070"
    soles: str = "#e8d9a8"
    lids: str = "#c98a72"
    iris: str = "#2a1a20"
    body: object = None
    more: object = None


def face_tint(look):
    """Skin with red cheeks and an unshaven chin."""
    def tint(p, n):
        x, y, z = np.abs(p[:, 0]), p[:, 1], p[:, 2]
        c = np.tile(colour(look.skin), (len(p), 1))
        chin = np.clip((1.66 - y) / 0.05, 0, 1) * np.clip((z - 0.02) / 0.1, 0, 1)
        c = mix(c, colour(look.stubble), 0.75 * chin)
        cheek = np.exp(-((x - 0.12) ** 2 + (y - 1.68) ** 2) / 0.0018) * (z > 0.1)
        return mix(c, colour(look.blush), 0.75 * cheek)
    return tint


def jaw(p):
    """How much of the face hangs on the jaw."""
    lip = 1.637 - np.abs(p[:, 0]) ** 2 * 3
    return np.clip((lip - p[:, 1]) / 0.016, 0, 1) * np.clip((p[:, 2] - 0.02) / 0.14, 0, 1) * np.clip((p[:, 1] - 1.5) / 0.05, 0, 1)


def neighbour(look=Look()):
    man = Person(bulk={"Hips": 0.27, "Spine": 0.32, "Chest": 0.32, "UpperChest": 0.25, "Neck": 0.13, "UpperLeg": 0.14,
                       "LowerLeg": 0.12, "Jaw": 0.1})
    torso = blend(0.14, ball((0, 0.95, 0.0), (0.29, 0.19, 0.25)), ball((0, 1.09, 0.06), (0.345, 0.27, 0.32)),
                  ball((0, 1.32, 0.0), (0.3, 0.21, 0.22)), cone((-0.2, 1.42, -0.01), (0.2, 1.42, -0.01), 0.115))
    trunk = ["Hips", "Spine", "Chest", "UpperChest", "Neck", "LeftShoulder", "RightShoulder"]
    arm = ["UpperChest", "Chest", "LeftShoulder", "LeftUpperArm", "LeftLowerArm"]
    shoulder, elbow, wrist = (man.at("Left" + b) for b in ("UpperArm", "LowerArm", "Hand"))
    forearm = elbow + (wrist - elbow) * 0.34

    # shirt with rolled sleeves, waistcoat about to lose its buttons
    man.add(torso, look.shirt, 0.04, trunk + ["LeftUpperArm", "RightUpperArm"])
    man.add(blend(0.03, ball(shoulder, 0.125), cone(shoulder, elbow, 0.112, 0.095), cone(elbow, forearm, 0.095, 0.088)), look.shirt,
            0.03, arm, pair=True)
    man.add(within(0.025, cone(elbow, wrist, 0.106, 0.1), half_space(forearm + (wrist - elbow) * 0.07, wrist - elbow),
                   half_space(forearm - (wrist - elbow) * 0.14, elbow - wrist)), look.cuffs, 0.024, ["LeftLowerArm"], pair=True)
    if look.waistcoat:
        opening = lambda p: np.abs(p[:, 0]) - np.clip((p[:, 1] - 1.13) * 0.36, 0.0, 1) - 0.004 - np.clip((1.0 - p[:, 1]) * 0.7, 0, 1)
        front = lambda p: np.maximum(opening(p) * 0.9, 0.05 - p[:, 2])
        man.add(cut(0.035, within(0.04, grown(torso, 0.022), half_space((0, 0.9, 0), (0, -1, -0.1)), half_space((0, 1.53, 0), (0, 1, 0))),
                    front, both(ball(shoulder + (0.02, 0.01, 0), 0.155))), look.waistcoat, 0.015, trunk, keep=0.11)
        for y, z in ((1.02, 0.392), (1.115, 0.403)):
            man.add(turned(ball((0.035, y, z), (0.019, 0.019, 0.011)), ((y - 1.09) * -90, 5, 0), (0.035, y, z)), look.buttons, 0.008, trunk,
                    material="Gloss")
    if look.tie:
        man.add(both(blend(0.01, cone((0.012, 1.4, 0.216), (0.078, 1.405, 0.205), 0.017, 0.04))), look.tie, 0.012, ["UpperChest"])
        man.add(ball((0, 1.4, 0.232), (0.023, 0.025, 0.02)), look.tie, 0.01, ["UpperChest"])

    # trousers stuffed into boots
    hip, knee = man.at("LeftUpperLeg"), man.at("LeftLowerLeg")
    legs = blend(0.035, ball((0, 0.9, 0), (0.3, 0.15, 0.255)), both(cone(hip, knee, 0.132, 0.116)),
                 both(cone(knee, (0.158, 0.32, 0), 0.116, 0.095)))
    leg_bones = ["Hips", "LeftUpperLeg", "RightUpperLeg", "LeftLowerLeg", "RightLowerLeg"]
    man.add(legs, look.trousers, 0.034, leg_bones)
    if look.belt:
        man.add(within(0.02, grown(torso, 0.012), half_space((0, 0.935, 0), (0, 1, 0.12)), half_space((0, 0.885, 0), (0, -1, -0.12))),
                look.belt, 0.03, ["Hips"])
    if look.boots:
        boot = blend(0.06, cone((0.155, 0.33, 0), (0.155, 0.12, -0.01), 0.122, 0.094), cone((0.158, 0.085, 0.0), (0.175, 0.08, 0.16), 0.088, 0.1))
        shoe = ["LeftLowerLeg", "LeftFoot", "LeftToes"]
        man.add(within(0.03, boot, half_space((0, 0.03, 0), (0, -1, 0)), half_space((0, 0.36, 0), (0, 1, 0))), look.boots, 0.026, shoe, pair=True)
        man.add(ring((0.155, 0.352, 0), 0.118, 0.021), look.rims, 0.018, ["LeftLowerLeg"], pair=True)
        man.add(within(0.015, grown(boot, 0.014), half_space((0, 0.045, 0), (0, 1, 0)), half_space((0, 0.0, 0), (0, -1, 0))), look.soles, 0.022,
                ["LeftFoot", "LeftToes"], pair=True)

    # arms
    man.add(cone(elbow, wrist, 0.07, 0.068), look.skin, 0.024, ["LeftUpperArm", "LeftLowerArm", "LeftHand"], pair=True)
    man.hands(look.skin, 1.25, 0.0125, 1.15)

    if look.body:
        look.body(man, torso)
    man.bigger_head(1.22, (0, 1.56, 0.02))
    head(man, look)
    if look.more:
        look.more(man)
    return man


def head(man, look):
    skull = blend(0.09, ball((0, 1.755, 0.04), (0.175, 0.175, 0.18)), ball((0, 1.62, 0.085), (0.19, 0.115, 0.165)),
                  cone((0, 1.5, 0.0), (0, 1.62, 0.03), 0.135, 0.12))
    skull = blend(0.03, skull, both(ball((0.115, 1.675, 0.17), (0.06, 0.05, 0.05))), ball((0, 1.578, 0.215), (0.095, 0.045, 0.05)))
    skull = cut(0.03, skull, both(ball((0.078, 1.735, 0.235), (0.052, 0.045, 0.05))))
    line = [(x, 1.64 - 3.6 * x * x, wear.surface(skull, x, 1.64 - 3.6 * x * x)) for x in np.linspace(-0.096, 0.096, 7)]
    mouth = path(line, [0.004, 0.011, 0.014, 0.015, 0.014, 0.011, 0.004])
    man.add(cut(0.012, skull, mouth), face_tint(look), 0.0185, ["Neck", "Head", "UpperChest"], reach=0.1, pull=("Jaw", jaw), keep=0.34)
    man.add(grown(mouth, 0.002), "#4a1f2a", 0.009, ["Head"], shade=0, pull=("Jaw", jaw))
    man.add(both(turned(box((0.045, 1.632, 0.256), (0.013, 0.016, 0.009), 0.006), (0, 18, 4), (0.045, 1.632, 0.256))), "#f6eed6", 0.008,
            ["Jaw"], shade=0.4)
    man.add(blend(0.03, ball((0, 1.688, 0.262), (0.05, 0.045, 0.05)), both(ball((0.036, 1.672, 0.238), (0.026, 0.022, 0.028))),
                  cone((0, 1.75, 0.2), (0, 1.69, 0.24), 0.026, 0.034)), lambda p, n: mix(np.tile(colour(look.skin), (len(p), 1)), colour(look.blush),
            (p[:, 2] - 0.235) / 0.05), 0.0135, ["Head"], reach=0.08)
    man.add(cut(0.015, ball((0.185, 1.70, 0.03), (0.028, 0.05, 0.036)), ball((0.215, 1.70, 0.045), (0.022, 0.03, 0.02))), look.blush, 0.013,
            ["Head"], pair=True)

    wear.eyes(man, look.lids, 0.046, 1.05, look.iris, angry=0.28, open_=0.05)

    # eyebrows that grow into horns, and what is left of the hair
    brow = blend(0.02, path([(0.022, 1.762, 0.244), (0.08, 1.80, 0.235), (0.15, 1.85, 0.165), (0.235, 1.955, 0.09)],
                            [0.021, 0.034, 0.036, 0.006]),
                 path([(0.12, 1.83, 0.2), (0.185, 1.86, 0.14), (0.262, 1.90, 0.085)], [0.026, 0.027, 0.005]))
    man.add(brow, look.hair, 0.014, ["LeftBrow"], shade=0.6, reach=0.06, pair=True)
    wisp = blend(0.03, path([(0.165, 1.76, -0.03), (0.2, 1.74, -0.07), (0.245, 1.78, -0.1)], [0.04, 0.042, 0.006]),
                 path([(0.15, 1.69, -0.07), (0.19, 1.67, -0.11), (0.235, 1.68, -0.15)], [0.04, 0.036, 0.006]),
                 path([(0.0, 1.68, -0.13), (0.1, 1.68, -0.12), (0.15, 1.7, -0.06)], [0.045, 0.048, 0.045]))
    man.add(wisp, look.hair, 0.02, ["Head"], shade=0.6, reach=0.08, pair=True)
