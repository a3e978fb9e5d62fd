"""What people are made of: bodies, garments and faces with a few numbers each."""
import numpy as np

from person import colour, mix
from sdf import ball, blend, both, cone, cut, grown, half_space, path, ring, turned, within

TRUNK = ["Hips", "Spine", "Chest", "UpperChest", "Neck", "LeftShoulder", "RightShoulder", "LeftUpperArm", "RightUpperArm"]
LEGS = ["Hips", "LeftUpperLeg", "RightUpperLeg", "LeftLowerLeg", "RightLowerLeg"]
HEAD = (0, 1.56, 0.02)


def torso(hips=0.25, belly=0.27, chest=0.26, depth=0.85, shoulders=0.2, bust=0.0):
    """Half widths from below to above; belly and bust also swell forward."""
    return blend(0.12, ball((0, 0.95, 0), (hips, 0.17, hips * depth)), ball((0, 1.1, (belly - 0.22) * 0.5), (belly, 0.24, belly * depth)),
                 ball((0, 1.32, bust * 0.5), (chest, 0.2, chest * depth * 0.85 + bust)), cone((-shoulders, 1.43, 0), (shoulders, 1.43, 0), 0.095))


def top(p, body, tint, sleeve=0.085, cuff=None, short=False, cell=0.024):
    """A shirt or jacket over the body; the sleeves end at the wrist or above the elbow."""
    shoulder, elbow, wrist = (p.at("Left" + b) for b in ("UpperArm", "LowerArm", "Hand"))
    p.add(body, tint, 0.034, TRUNK)
    arm = ["UpperChest", "Chest", "LeftShoulder", "LeftUpperArm", "LeftLowerArm"]
    if short:
        end = elbow - (elbow - shoulder) * 0.12
        shape = within(0.02, blend(0.03, ball(shoulder, sleeve * 1.12), cone(shoulder, elbow, sleeve, sleeve * 1.05)), half_space(end, elbow - shoulder))
    else:
        end = wrist - (wrist - elbow) * 0.08
        shape = within(0.02, blend(0.03, ball(shoulder, sleeve * 1.12), cone(shoulder, elbow, sleeve, sleeve * 0.9), cone(elbow, wrist, sleeve * 0.9, sleeve * 0.78)),
                       half_space(end, wrist - elbow))
    p.add(shape, tint, cell, arm, pair=True)
    if cuff:
        way = elbow - shoulder if short else wrist - elbow
        p.add(within(0.015, cone(end - way * 0.5, end + way * 0.5, sleeve * (1.12 if short else 0.9)), half_space(end + way * 0.02, way), half_space(end - way * 0.13, -way)),
              cuff, 0.016, ["LeftUpperArm"] if short else ["LeftLowerArm"], pair=True)


def bare_arms(p, skin, r=0.052):
    elbow, wrist, shoulder = p.at("LeftLowerArm"), p.at("LeftHand"), p.at("LeftUpperArm")
    p.add(blend(0.02, cone((shoulder + elbow) / 2, elbow, r * 1.1, r), cone(elbow, wrist, r, r * 0.86)), skin, 0.022, ["LeftUpperArm", "LeftLowerArm", "LeftHand"], pair=True)


def trousers(p, tint, hips=0.25, thigh=0.115, hem=0.1, length=0.1, depth=0.85):
    """`length` is the height of the hem above the floor."""
    hip, knee = p.at("LeftUpperLeg"), p.at("LeftLowerLeg")
    shape = blend(0.035, ball((0, 0.92, 0), (hips * 1.02, 0.14, hips * depth * 1.03)), both(cone(hip, knee, thigh, thigh * 0.9)),
                  both(cone(knee, (0.157, length, -0.01), thigh * 0.9, hem)))
    p.add(within(0.015, shape, half_space((0, length, 0), (0, -1, 0))), tint, 0.03, LEGS + ["LeftFoot", "RightFoot"])


def bare_legs(p, skin, r=0.07):
    hip, knee, ankle = (p.at("Left" + b) for b in ("UpperLeg", "LowerLeg", "Foot"))
    p.add(blend(0.03, cone(hip, knee, r * 1.25, r), cone(knee, ankle, r, r * 0.72)), skin, 0.026, ["LeftUpperLeg", "LeftLowerLeg", "LeftFoot"], pair=True)


def skirt(p, tint, hips=0.25, hem=0.34, length=0.5, trim=None):
    """A bell from the waist down; the legs push it about."""
    shape = blend(0.05, ball((0, 0.95, 0), (hips * 1.04, 0.14, hips * 0.92)), cone((0, 0.9, 0), (0, length, 0), hips * 0.98, hem))
    shape = within(0.025, shape, half_space((0, length, 0), (0, -1, 0)))
    hollow = within(0.02, cone((0, 0.75, 0), (0, length - 0.1, 0), hips * 0.85, hem * 0.97), half_space((0, 0.8, 0), (0, 1, 0)))
    bones = ["Hips", "LeftUpperLeg", "RightUpperLeg"]
    p.add(cut(0.015, shape, hollow), tint, 0.024, bones, skin=0.09)
    if trim:
        p.add(ring((0, length + 0.015, 0), hem * 0.985, 0.016), trim, 0.018, bones, skin=0.09)


def shoes(p, tint, sole="#e8d9a8", high=0.13, big=1.0):
    foot = blend(0.05, cone((0.156, high, -0.015), (0.158, 0.08, -0.01), 0.07 * big, 0.075 * big), cone((0.158, 0.075, 0.0), (0.172, 0.068, 0.15), 0.072 * big, 0.084 * big))
    bones = ["LeftLowerLeg", "LeftFoot", "LeftToes"]
    p.add(within(0.025, foot, half_space((0, 0.03, 0), (0, -1, 0)), half_space((0, high + 0.03, 0), (0, 1, 0))), tint, 0.021, bones, pair=True)
    p.add(within(0.012, grown(foot, 0.011), half_space((0, 0.04, 0), (0, 1, 0)), half_space((0, 0, 0), (0, -1, 0))), sole, 0.019, bones[1:], pair=True)


def belt(p, body, tint, y=0.95, high=0.05, buckle="#e9b23c"):
    p.add(within(0.014, grown(body, 0.016), half_space((0, y + high / 2, 0), (0, 1, 0)), half_space((0, y - high / 2, 0), (0, -1, 0))), tint, 0.022, ["Hips"])
    if buckle:
        p.add(on(body, (0, y, 0.5), (0.034, 0.03, 0.012), 0.016), buckle, 0.009, ["Hips"], "Gloss")


def on(body, at, size, lift=0.0):
    """A flat knob on the front of a body: `at` is a point before it, found back to the surface along z."""
    from sdf import box
    x, y, z = at
    for _ in range(40):
        z -= float(body(np.array([[x, y, z]]))[0]) * 0.8
    return box((x, y, z + lift), size, min(size) * 0.9)


def eyes(p, lid, size=0.044, pupil=1.35, iris="#3a2420", angry=0.0, open_=0.5):
    """White balls with pupils and a glint, and lids that can close. They belong to the bones LeftEye, LeftLid and so on."""
    eye = np.array([0.074, 1.735, 0.183])
    p.add(ball(eye, size), "#fffaf0", 0.0125, ["LeftEye"], "Gloss", shade=0.4, reach=0.05, pair=True)
    look = eye + (-0.004, -0.001, size * 0.82)
    p.add(ball(look, (0.0155 * pupil, 0.0175 * pupil, 0.011)), iris, 0.005, ["LeftEye"], "Gloss", shade=0, pair=True, keep=0.3)
    for side in ("Left", "Right"):
        x = look[0] if side == "Left" else -look[0]
        p.add(ball((x + 0.006, look[1] + 0.0085, look[2] + 0.0085), (0.0055, 0.0055, 0.004)), "#ffffff", 0.0026, [side + "Eye"], "Gloss", shade=0, keep=0.2)
    up = -np.degrees(np.arcsin(open_)) - 14
    # wide enough for the pupil, and reaching back far enough to close it whole
    shell = cut(0.006, ball(eye, size + 0.0085), half_space(eye - (0, 0.012, 0), (0, 0.96, -angry)))
    p.add(turned(shell, (up, 0, 0), eye), lid, 0.0095, ["LeftLid"], shade=0.3, reach=0.05, pair=True)


def brows(p, tint, thick=0.014, arch=0.0, y=1.806):
    p.add(path([(0.032, y, 0.222), (0.078, y + 0.014 + arch, 0.218), (0.128, y + arch * 0.3, 0.178)], [thick * 0.85, thick, thick * 0.6]), tint, 0.0075, ["LeftBrow"],
          shade=0.3, reach=0.05, pair=True)


def face(p, skin, blush, skull=(0.165, 0.18, 0.17), jaw=(0.15, 0.11, 0.15), chin=0.02, smile=0.012, nose=(0.03, 0.028, 0.036), wide=0.07, neck=0.085, lips="#8a3a3c", full=1.0, cheeks=1.0):
    """Head, nose, ears and a mouth that can open. Returns the skull, so that hair can grow on it."""
    bone = blend(0.08, ball((0, 1.755, 0.04), skull), ball((0, 1.63, 0.08), jaw), cone((0, 1.5, 0), (0, 1.62, 0.03), neck, neck * 0.95))
    bone = blend(0.03, bone, both(ball((0.1, 1.675, 0.165 - (1 - cheeks) * 0.04), (0.05, 0.042, 0.045))), ball((0, 1.575 + 0.01, 0.08 + jaw[2] * 0.82), (0.05 + chin, 0.035 + chin * 0.6, 0.035 + chin)))
    bone = cut(0.03, bone, both(ball((0.074, 1.735, 0.238), (0.047, 0.043, 0.043))))
    z = surface(bone, 0, 1.638)
    mouth = path([(-wide, 1.638 + smile * 2, surface(bone, wide, 1.638) - 0.004), (-wide * 0.5, 1.638 + smile * 0.4, surface(bone, wide * 0.5, 1.638)), (0, 1.638, z),
                  (wide * 0.5, 1.638 + smile * 0.4, surface(bone, wide * 0.5, 1.638)), (wide, 1.638 + smile * 2, surface(bone, wide, 1.638) - 0.004)], np.array([0.005, 0.0075, 0.008, 0.0075, 0.005]) * full)

    def hangs(q):
        lip = 1.638 + smile * 2 * (np.abs(q[:, 0]) / wide).clip(0, 1) ** 2
        return np.clip((lip - q[:, 1]) / 0.016, 0, 1) * np.clip((q[:, 2] - 0.02) / 0.14, 0, 1) * np.clip((q[:, 1] - 1.5) / 0.05, 0, 1)

    def tint(q, n):
        c = np.tile(colour(skin), (len(q), 1))
        cheek = np.exp(-((np.abs(q[:, 0]) - 0.112) ** 2 + (q[:, 1] - 1.682) ** 2) / 0.0015) * (q[:, 2] > 0.1)
        return mix(c, colour(blush), 0.55 * cheek)
    p.add(cut(0.012, bone, mouth), tint, 0.018, ["Neck", "Head", "UpperChest"], reach=0.1, pull=("Jaw", hangs), keep=0.32)
    p.add(grown(mouth, 0.002), lips, 0.0065, ["Head"], shade=0, pull=("Jaw", hangs), keep=0.3)
    p.add(ball((0, 1.69, surface(bone, 0, 1.69) + nose[2] * 0.35), nose), lambda q, n: mix(np.tile(colour(skin), (len(q), 1)), colour(blush), np.clip((q[:, 2] - 0.2) / 0.08, 0, 0.45)),
          0.011, ["Head"], reach=0.06)
    ear = skull[0] + 0.008
    p.add(cut(0.015, ball((ear, 1.70, 0.03), (0.024, 0.042, 0.032)), ball((ear + 0.028, 1.70, 0.044), (0.02, 0.026, 0.018))), skin, 0.013, ["Head"], pair=True)
    return bone


def surface(shape, x, y, z=0.5):
    """Where a ray from the front meets a shape."""
    for _ in range(60):
        z -= float(shape(np.array([[x, y, z]]))[0]) * 0.7
    return z
