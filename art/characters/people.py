"""The town: everybody but the neighbour."""
import numpy as np

import clothes as wear
import player_hands as hands
from person import Person
from sdf import ball, blend, both, box, cone, cut, grown, half_space, path, ring, turned, within
from skeleton import skeleton

GOLD = "#e9b23c"


def policeman():
    """All chest and chin, on legs that were meant for somebody else."""
    blue, dark, skin = "#33508c", "#23305a", "#d99a78"
    p = Person(bulk={"Chest": 0.29, "UpperChest": 0.27})
    body = wear.torso(0.225, 0.25, 0.325, 0.8, 0.23)
    wear.top(p, body, blue, 0.1, cuff=dark)
    wear.trousers(p, dark, 0.225, 0.105, 0.082, 0.08)
    wear.shoes(p, "#1f1c26", "#3a3843")
    wear.belt(p, body, "#f6f0dc", 0.965, 0.06)
    for y in (1.12, 1.22, 1.32):
        p.add(wear.on(body, (0, y, 0.5), (0.017, 0.017, 0.01)), GOLD, 0.008, ["Chest", "UpperChest"], "Gloss")
    z = wear.surface(body, 0.13, 1.33)
    p.add(within(0.006, cone((0.13, 1.33, z - 0.02), (0.13, 1.33, z + 0.012), 0.04), lambda q: np.abs(q[:, 2] - z) - 0.012), GOLD, 0.009, ["UpperChest"], "Gloss")
    p.add(box((0.245, 1.532, 0), (0.06, 0.014, 0.045), 0.012), GOLD, 0.014, ["LeftShoulder"], pair=True)
    strap = lambda q: np.abs((q[:, 0] * 0.8 - (q[:, 1] - 1.23) * 0.6)) - 0.021
    p.add(within(0.01, grown(body, 0.012), strap, half_space((0, 0.95, 0), (0, -1, 0))), "#f6f0dc", 0.014, wear.TRUNK, keep=0.35)
    p.hands("#fbf6ea", 1.2, 0.0125, 1.1)
    p.bigger_head(1.12, wear.HEAD)
    wear.face(p, skin, "#c9694f", (0.15, 0.17, 0.165), (0.165, 0.115, 0.16), chin=0.05, smile=-0.004, nose=(0.034, 0.036, 0.05), wide=0.06, neck=0.115)
    wear.eyes(p, "#bf8263", pupil=1.1, open_=0.3)
    wear.brows(p, "#c9622f", 0.017, y=1.792)
    tache = blend(0.02, path([(0.008, 1.662, 0.262), (0.06, 1.655, 0.252), (0.115, 1.668, 0.205), (0.15, 1.712, 0.17)], [0.023, 0.025, 0.017, 0.005]))
    p.add(tache, "#c9622f", 0.012, ["Head"], shade=0.5, reach=0.06, pair=True)
    p.add(blend(0.03, both(ball((0.14, 1.72, -0.02), (0.03, 0.06, 0.08))), ball((0, 1.72, -0.09), (0.13, 0.08, 0.06))), "#c9622f", 0.02, ["Head"])
    crown = blend(0.03, cone((0, 1.867, 0.03), (0, 1.892, 0.03), 0.155), ball((0, 1.977, 0.035), (0.215, 0.05, 0.2)))
    p.add(within(0.015, crown, half_space((0, 1.842, 0), (0, -1, 0))), blue, 0.022, ["Head"])
    p.add(within(0.01, cone((0, 1.852, 0.03), (0, 1.912, 0.03), 0.168), half_space((0, 1.887, 0), (0, 1, 0)), half_space((0, 1.844, 0), (0, -1, 0))), "#1f1c26", 0.017, ["Head"])
    peak = within(0.01, turned(ball((0, 1.847, 0.16), (0.14, 0.014, 0.11)), (16, 0, 0), (0, 1.847, 0.16)), half_space((0, 0, 0.13), (0, 0, -1)))
    p.add(peak, "#1f1c26", 0.012, ["Head"], "Gloss", reach=0.05)
    p.add(ball((0, 1.922, 0.215), (0.026, 0.032, 0.012)), GOLD, 0.009, ["Head"], "Gloss")
    return p


def mr_cao():
    """Small, round and delighted to see a customer: apron, sun visor and spectacles."""
    skin, shirt, apron = "#e9b98c", "#f08a4b", "#2f8f83"
    p = Person(bulk={"Hips": 0.26, "Spine": 0.29, "Chest": 0.27}, scale=0.84)
    body = wear.torso(0.27, 0.32, 0.27, 0.9, 0.19)
    wear.top(p, body, shirt, 0.092, cuff="#fff1d6", short=True)
    wear.bare_arms(p, skin, 0.056)
    wear.trousers(p, "#6b5a48", 0.27, 0.118, 0.098, 0.09, 0.9)
    wear.shoes(p, "#b9553c")
    bib = within(0.02, grown(body, 0.02), lambda q: 0.06 - q[:, 2], lambda q: np.abs(q[:, 0]) - np.where(q[:, 1] > 1.2, 0.15, 0.25), half_space((0, 1.38, 0), (0, 1, 0)),
                 half_space((0, 0.88, 0), (0, -1, 0)))
    p.add(bib, apron, 0.02, wear.TRUNK)
    lap = within(0.02, blend(0.03, cone((0, 0.95, 0.05), (0, 0.6, 0.06), 0.27, 0.25)), lambda q: 0.12 - q[:, 2], lambda q: np.abs(q[:, 0]) - 0.21, half_space((0, 0.62, 0), (0, -1, 0)),
                 half_space((0, 0.97, 0), (0, 1, 0)))
    p.add(lap, apron, 0.02, ["Hips", "LeftUpperLeg", "RightUpperLeg"], skin=0.1)
    p.add(wear.on(body, (0, 1.03, 0.6), (0.1, 0.055, 0.014), 0.018), "#f6d9a0", 0.014, ["Spine", "Hips"])
    p.add(ball((0.05, 1.105, wear.surface(body, 0.05, 1.1) + 0.028), 0.034), GOLD, 0.012, ["Spine"], "Gloss")
    p.add(path([(0.13, 1.37, 0.21), (0.115, 1.48, 0.06), (0.06, 1.5, -0.1)], [0.013] * 3), apron, 0.013, ["UpperChest"], pair=True)
    p.hands(skin, 1.15, 0.0125, 1.1)
    p.bigger_head(1.3, wear.HEAD)
    wear.face(p, skin, "#e07a5f", (0.165, 0.165, 0.165), (0.165, 0.105, 0.15), smile=0.02, nose=(0.036, 0.028, 0.034), wide=0.085, neck=0.1)
    wear.eyes(p, "#d09f74")
    wear.brows(p, "#3a3138", 0.0115, 0.006, 1.797)
    frame = np.array([0.078, 1.735, 0.225])
    a = np.linspace(0, 2 * np.pi, 13)
    p.add(path([frame + (0.06 * np.cos(t), 0.056 * np.sin(t), -0.012 * np.cos(t)) for t in a], [0.0042] * 13), GOLD, 0.0058, ["Head"], "Gloss", shade=0.3, pair=True, keep=0.12)
    p.add(path([(-0.02, 1.742, 0.24), (0, 1.748, 0.245), (0.02, 1.742, 0.24)], [0.004] * 3), GOLD, 0.0058, ["Head"], "Gloss", shade=0.3)
    p.add(path([(0.137, 1.735, 0.21), (0.174, 1.735, 0.05)], [0.004] * 2), GOLD, 0.0058, ["Head"], "Gloss", shade=0.3, pair=True, keep=0.12)
    p.add(path([(0.006, 1.658, 0.242), (0.05, 1.652, 0.235), (0.085, 1.64, 0.205)], [0.009, 0.0105, 0.004]), "#3a3138", 0.008, ["Head"], shade=0.3, pair=True)
    hair = blend(0.03, ball((0, 1.78, 0.0), (0.178, 0.17, 0.165)), both(ball((0.15, 1.71, -0.01), (0.03, 0.05, 0.05))))
    p.add(cut(0.02, hair, lambda q: np.maximum(q[:, 1] - 1.855, q[:, 2] * -1 + 0.03)), "#3a3138", 0.021, ["Head"])
    p.add(within(0.012, ball((0, 1.84, 0.035), (0.186, 0.1, 0.183)), half_space((0, 1.878, 0), (0, 1, 0)), half_space((0, 1.838, 0), (0, -1, 0))), "#fff1d6", 0.012, ["Head"])
    p.add(within(0.008, turned(ball((0, 1.852, 0.17), (0.16, 0.0145, 0.13)), (9, 0, 0), (0, 1.852, 0.17)), half_space((0, 0, 0.14), (0, 0, -1))), "#4fb87a", 0.008, ["Head"], "Gloss", reach=0.05)
    return p


def mery():
    """The postmistress: red bun, blue coat, a flower for everybody."""
    skin, coat = "#f0b794", "#4a78b5"
    p = Person(scale=0.87)
    body = wear.torso(0.23, 0.205, 0.215, 0.82, 0.15, 0.045)
    wear.top(p, body, coat, 0.072, cuff="#fff1d6")
    wear.skirt(p, coat, 0.23, 0.3, 0.45, "#fff1d6")
    wear.bare_legs(p, skin, 0.062)
    wear.shoes(p, "#b9432f", high=0.08, big=0.88)
    wear.belt(p, body, "#b9432f", 1.04, 0.045)
    p.add(ring((0, 1.515, 0.005), 0.092, 0.024), "#fff1d6", 0.013, ["UpperChest", "Neck"])
    p.add(ball((0, 1.51, 0.125), (0.03, 0.022, 0.014)), "#b9432f", 0.009, ["UpperChest"])
    p.hands(skin, 1.05, 0.012, 0.95)
    p.bigger_head(1.24, wear.HEAD)
    wear.face(p, skin, "#e8705f", (0.155, 0.17, 0.16), (0.125, 0.095, 0.135), smile=0.015, nose=(0.023, 0.021, 0.028), wide=0.058, neck=0.065, lips="#c23a45", full=1.15, cheeks=0.5)
    wear.eyes(p, "#d98f73")
    wear.brows(p, "#a8441f", 0.008, 0.014)
    _long_hair(p, "#c9532a", bun=True)
    return p


def _long_hair(p, tint, bun=False, length=1.62):
    cap = ball((0, 1.775, 0.005), (0.182, 0.178, 0.18))
    fringe = lambda q: np.minimum(q[:, 2] - 0.075 - np.clip(q[:, 1] - 1.8, 0, 0.2) * 1.3, 1.85 - q[:, 1])
    shape = within(0.03, cap, lambda q: fringe(q))
    locks = [both(path([(0.15, 1.82, 0.06), (0.175, 1.74, 0.03), (0.165, length, 0.0)], [0.035, 0.035, 0.02]))]
    if bun:
        locks.append(ball((0, 1.965, -0.05), (0.08, 0.068, 0.08)))
        locks.append(path([(-0.09, 1.885, 0.135), (0.0, 1.905, 0.16), (0.11, 1.86, 0.14)], [0.03, 0.04, 0.03]))
    else:
        locks.append(path([(-0.13, 1.85, 0.11), (-0.02, 1.9, 0.16), (0.13, 1.83, 0.12)], [0.03, 0.042, 0.028]))
        locks.append(ball((0, 1.7, -0.09), (0.15, 0.15, 0.08)))
    p.add(blend(0.03, shape, *locks), tint, 0.019, ["Head"], shade=0.7)


def piter():
    """The farmer's boy: dungarees, a straw hat, one missing tooth."""
    skin = "#eab08a"
    p = Person(scale=0.9)
    body = wear.torso(0.215, 0.205, 0.215, 0.8, 0.16)
    wear.top(p, body, "#d9432f", 0.076, cuff="#f0b8a0", short=True)
    wear.bare_arms(p, skin, 0.046)
    wear.trousers(p, "#4a6fa5", 0.222, 0.104, 0.09, 0.12)
    wear.shoes(p, "#7d5238", high=0.14)
    bib = within(0.016, grown(body, 0.014), lambda q: np.where(q[:, 1] > 1.06, 0.05 - q[:, 2], -1), lambda q: np.abs(q[:, 0]) - np.where(q[:, 1] > 1.06, 0.13, 1),
                 half_space((0, 1.3, 0), (0, 1, 0)), half_space((0, 0.93, 0), (0, -1, 0)))
    p.add(bib, "#4a6fa5", 0.02, wear.TRUNK)
    p.add(path([(0.1, 1.29, wear.surface(body, 0.1, 1.29) + 0.008), (0.115, 1.49, 0.075), (0.1, 1.5, -0.08), (0.03, 1.2, -0.19)], [0.016] * 4), "#3b5c8c", 0.014, wear.TRUNK, pair=True)
    p.add(wear.on(body, (0.1, 1.275, 0.5), (0.016, 0.016, 0.009), 0.014), GOLD, 0.008, ["UpperChest", "Chest"], "Gloss", pair=True)
    p.hands(skin, 1.12, 0.012, 1.0)
    p.bigger_head(1.24, wear.HEAD)
    wear.face(p, skin, "#e0704f", (0.155, 0.168, 0.16), (0.14, 0.1, 0.14), chin=0.01, smile=0.022, nose=(0.03, 0.026, 0.036), wide=0.07, neck=0.075, cheeks=0.5)
    wear.eyes(p, "#cf8e69")
    wear.brows(p, "#d99a3c", 0.011, 0.008)
    p.add(blend(0.03, both(ball((0.15, 1.755, 0.03), (0.032, 0.07, 0.085))), ball((0, 1.75, -0.07), (0.15, 0.11, 0.09)),
                path([(-0.1, 1.845, 0.165), (0.02, 1.835, 0.195), (0.09, 1.85, 0.17)], [0.02, 0.024, 0.014])), "#e0a83f", 0.018, ["Head"])
    p.add(blend(0.02, within(0.01, ball((0, 1.86, 0.0), (0.33, 0.022, 0.31))), cone((0, 1.88, 0), (0, 1.955, 0), 0.16, 0.125)), "#e6c464", 0.02, ["Head"])
    p.add(within(0.01, cone((0, 1.85, 0), (0, 1.95, 0), 0.172, 0.15), half_space((0, 1.91, 0), (0, 1, 0)), half_space((0, 1.875, 0), (0, -1, 0))), "#d9432f", 0.016, ["Head"])
    return p


def agata():
    """Knows everything about everyone: shawl, glasses on a chain, hair like a cloud."""
    skin, dress = "#eebd9c", "#7d5a9a"
    p = Person(bulk={"Hips": 0.26}, scale=0.82)
    body = wear.torso(0.265, 0.27, 0.25, 0.92, 0.16, 0.05)
    wear.top(p, body, dress, 0.082, cuff="#e8d4ee")
    wear.skirt(p, dress, 0.265, 0.335, 0.3, "#e8d4ee")
    wear.bare_legs(p, "#cfa990", 0.062)
    wear.shoes(p, "#5c3d2e", high=0.07, big=0.92)
    shawl = within(0.03, grown(body, 0.024), lambda q: 1.24 + 0.45 * np.abs(q[:, 0]) * 0.3 - q[:, 1] - 0.22 * np.clip(0.2 - np.abs(q[:, 0]), 0, 1), half_space((0, 1.5, 0), (0, 1, 0)))
    p.add(shawl, "#e0a33c", 0.024, wear.TRUNK)
    p.add(ball((0, 1.33, wear.surface(body, 0, 1.33) + 0.03), 0.024), "#2f8f83", 0.01, ["UpperChest"], "Gloss")
    p.hands(skin, 1.05, 0.012, 0.95)
    p.bigger_head(1.27, wear.HEAD)
    wear.face(p, skin, "#e58a80", (0.155, 0.165, 0.16), (0.14, 0.1, 0.135), smile=0.006, nose=(0.027, 0.032, 0.048), wide=0.055, neck=0.07, lips="#b8405a", full=1.1)
    wear.eyes(p, "#b58ac0")
    wear.brows(p, "#bfc3cf", 0.009, 0.014)
    rng = np.random.default_rng(4)
    curls = [ball((0, 1.8, -0.02), (0.18, 0.16, 0.165))]
    for i in range(22):
        a, e = i * 2.4, rng.uniform(-0.2, 1.35)
        d = np.array([np.cos(a) * np.cos(e), np.sin(e), np.sin(a) * np.cos(e)])
        if d[2] < 0.25 or d[1] > 0.78:
            curls.append(ball((0, 1.8, -0.015) + d * (0.185, 0.17, 0.17), 0.062))
    p.add(blend(0.025, *curls[1:], within(0.02, curls[0], lambda q: q[:, 2] - 0.05 - np.clip(q[:, 1] - 1.86, 0, 1))), "#d5d8e4", 0.02, ["Head"], shade=0.9)
    a = np.linspace(0, 2 * np.pi, 11)
    p.add(path([np.array([0.078, 1.722, 0.236]) + (0.052 * np.cos(t), 0.036 * np.sin(t) + 0.012 * np.cos(t), -0.014 * np.cos(t)) for t in a], [0.0055] * 11), GOLD, 0.008, ["Head"], "Gloss", shade=0.3, pair=True, keep=0.12)
    return p


def brancy():
    """The inventor next door but one: lab coat, goggles, hair that met a spark."""
    skin, coat = "#a8704e", "#f3efe2"
    p = Person(scale=0.96)
    body = wear.torso(0.21, 0.205, 0.215, 0.8, 0.175)
    wear.top(p, body, coat, 0.078, cuff="#c8c2b2")
    wear.skirt(p, coat, 0.226, 0.265, 0.52)
    wear.trousers(p, "#4b4560", 0.185, 0.088, 0.08, 0.08)
    wear.shoes(p, "#d9432f", "#fff8ea")
    v = within(0.02, grown(body, 0.01), lambda q: 0.05 - q[:, 2], lambda q: np.abs(q[:, 0]) - np.clip((q[:, 1] - 1.16) * 0.34, 0, 1), half_space((0, 1.5, 0), (0, 1, 0)))
    p.add(v, "#3fa0a8", 0.017, wear.TRUNK)
    for y in (0.98, 1.1):
        p.add(wear.on(body, (0.02, y, 0.5), (0.014, 0.014, 0.009), 0.006), "#4b4560", 0.008, ["Spine", "Hips"])
    p.add(wear.on(body, (0.12, 1.28, 0.5), (0.045, 0.05, 0.01), 0.004), "#ded8c8", 0.013, ["UpperChest", "Chest"])
    for i, tint in enumerate(("#d9432f", "#3f7dc5")):
        at = np.array([0.105 + i * 0.026, 1.34, wear.surface(body, 0.11, 1.31) + 0.012])
        p.add(cone(at - (0, 0.03, 0), at, 0.0075), tint, 0.007, ["UpperChest"])
    p.hands("#e2a53a", 1.16, 0.0125, 1.1)
    p.bigger_head(1.18, wear.HEAD)
    wear.face(p, skin, "#c0604a", (0.15, 0.175, 0.16), (0.13, 0.105, 0.14), chin=0.012, smile=0.014, nose=(0.032, 0.03, 0.042), wide=0.07, neck=0.07, cheeks=0.6)
    wear.eyes(p, "#8c5a3e")
    wear.brows(p, "#2b2430", 0.012, 0.01)
    spikes = [within(0.02, ball((0, 1.79, -0.01), (0.17, 0.165, 0.165)), lambda q: q[:, 2] - 0.06 - np.clip(q[:, 1] - 1.84, 0, 1) * 0.9)]
    for i in range(15):
        a, e = i * 2.4, 0.15 + 1.2 * (i % 5) / 5
        d = np.array([np.cos(a) * np.cos(e), np.sin(e), np.sin(a) * np.cos(e)])
        if d[2] < 0.45:
            spikes.append(cone((0, 1.8, -0.01) + d * 0.12, (0, 1.82, -0.01) + d * (0.27 + 0.05 * (i % 3)), 0.055, 0.006))
    p.add(blend(0.03, *spikes), "#3a2f3f", 0.019, ["Head"], shade=0.8)
    goggles = np.array([0.062, 1.885, 0.165])
    p.add(cone(goggles, goggles + (0.008, 0.02, 0.035), 0.042), "#7a5a3a", 0.012, ["Head"], pair=True)
    p.add(ball(goggles + (0.011, 0.034, 0.062), 0.03), "#7fe0d0", 0.011, ["Head"], "Gloss", shade=0.2, pair=True)
    return p


def player():
    """You: a yellow jacket, a rucksack and no fear of fences."""
    skin, jacket, red = "#dd9a73", "#f2ae32", "#8e2f45"
    p = Person(hands.with_hands(skeleton()), scale=0.8, keep=0.25)
    body = wear.torso(0.215, 0.215, 0.225, 0.85, 0.155)
    wear.top(p, body, jacket, 0.083, cuff=red)
    wear.trousers(p, "#3f4f78", 0.228, 0.102, 0.088, 0.11)
    wear.shoes(p, "#d9432f", "#fff8ea", 0.13, 0.98)
    hem = within(0.012, grown(body, 0.015), half_space((0, 0.97, 0), (0, 1, 0)), half_space((0, 0.915, 0), (0, -1, 0)))
    p.add(hem, red, 0.02, ["Hips", "Spine"])
    zipper = within(0.006, grown(body, 0.009), lambda q: np.abs(q[:, 0]) - 0.012, lambda q: 0.05 - q[:, 2], half_space((0, 0.97, 0), (0, -1, 0)), half_space((0, 1.44, 0), (0, 1, 0)))
    p.add(zipper, "#fff1d6", 0.009, wear.TRUNK, shade=0)
    p.add(blend(0.03, ring((0, 1.485, -0.03), 0.125, 0.05), ball((0, 1.4, -0.17), (0.13, 0.12, 0.06))), jacket, 0.022, ["UpperChest", "Neck"])
    sack = blend(0.03, box((0, 1.17, -0.285), (0.165, 0.2, 0.09), 0.05), box((0, 1.1, -0.375), (0.12, 0.1, 0.04), 0.03))
    p.add(sack, "#2f8f83", 0.024, ["Chest", "UpperChest"])
    p.add(box((0, 1.19, -0.385), (0.13, 0.02, 0.035), 0.012), GOLD, 0.013, ["Chest", "UpperChest"])
    strap = within(0.01, grown(body, 0.017), lambda q: np.abs(np.abs(q[:, 0]) - 0.125) - 0.024, half_space((0, 1.06, 0), (0, -1, 0)))
    p.add(strap, "#277a70", 0.016, wear.TRUNK)
    hands.add_hands(p, skin, "#cf6f50", None, 0.0075, 0.28)
    p.bigger_head(1.36, wear.HEAD)
    wear.face(p, skin, "#d9705c", (0.155, 0.165, 0.16), (0.135, 0.095, 0.135), smile=0.014, nose=(0.024, 0.02, 0.026), wide=0.055, neck=0.07, cheeks=0.4)
    wear.eyes(p, "#c98a66", 0.047, 1.35, "#3a5a3a")
    wear.brows(p, "#6b3f26", 0.012, 0.01, 1.81)
    rng, locks = np.random.default_rng(8), [within(0.02, ball((0, 1.785, -0.005), (0.175, 0.165, 0.17)), lambda q: q[:, 2] - 0.055 - np.clip(q[:, 1] - 1.85, 0, 1) * 1.2)]
    for i in range(13):
        a, e = i * 2.4, rng.uniform(0.15, 1.3)
        d = np.array([np.cos(a) * np.cos(e), np.sin(e), np.sin(a) * np.cos(e)])
        if d[2] < 0.35 or d[1] > 0.6:
            locks.append(cone((0, 1.8, 0) + d * 0.13, (0.01, 1.8, 0.01) + d * rng.uniform(0.2, 0.235), 0.055, 0.014))
    locks.append(path([(-0.08, 1.9, 0.1), (0.02, 1.895, 0.165), (0.085, 1.845, 0.175)], [0.04, 0.036, 0.01]))
    p.add(blend(0.03, *locks), "#7a4a2c", 0.019, ["Head"], shade=0.7)
    return p


PEOPLE = {"Player": player, "Policeman": policeman, "MrCao": mr_cao, "Mery": mery, "Piter": piter, "Agata": agata, "Brancy": brancy}
