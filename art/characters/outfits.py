"""What changes his outline: bodies of the neighbour's costumes. Each takes the man and the shape of his trunk."""
import numpy as np

import clothes as wear
from person import Stripes
from sdf import ball, blend, both, box, cone, cut, grown, half_space, path, ring, turned, unit, within
from skeleton import DOWN45, PALM

GOLD = "#e9b23c"
TRUNK = ["Hips", "Spine", "Chest", "UpperChest"]
BACK = ["Spine", "Chest", "UpperChest"]


def grip(man):
    """The middle of his right fist and where its fingers point; what he holds lies along z."""
    along = DOWN45 * (-1, 1, 1)
    return man.at("RightHand") + along * 0.125 + PALM * (-1, 1, 1) * 0.05, along


def held(man, shape, tint, cell=0.014, material="Paint", piece=None, **more):
    man.add(shape, tint, cell, ["RightHand"], material, piece=piece, **more)


def between(shape, low, high, soft=0.02):
    return within(soft, shape, half_space((0, high, 0), (0, 1, 0)), half_space((0, low, 0), (0, -1, 0)))


def knobs(man, torso, places, size, tint, material="Gloss", bones=BACK, lift=0.01):
    """Flat things on his front; places are (x, y)."""
    for x, y in places:
        man.add(wear.on(torso, (x, y, 0.7), (size, size, size * 0.5), lift), tint, size * 0.45, bones, material, shade=0.3, keep=0.3)


def slippers(man, torso):
    """Bunny slippers, and the bear that nobody may know about."""
    wear.shoes(man, "#f2b3c4", "#fff1e6", 0.12, 1.15)
    man.add(both(cone((0.158, 0.34, 0), (0.158, 0.15, -0.01), 0.094, 0.088)), Stripes("#5c8fc9", "#f3efe2"), 0.03, wear.LEGS)
    for x in (0.12, 0.2):
        man.add(path([(x, 0.13, 0.17), (x * 1.04, 0.25, 0.15), (x * 1.08, 0.3, 0.1)], [0.02, 0.03, 0.014]), "#f2b3c4", 0.013, ["LeftFoot", "LeftToes"], pair=True)
        man.add(ball((x, 0.135, 0.242), 0.011), "#24222e", 0.006, ["LeftToes"], "Gloss", pair=True)
    at, down = grip(man)
    head, belly, fur = at + down * 0.15, at + down * 0.3, "#b9793f"
    limbs = [cone(belly + (s * 0.05, 0.02, 0), belly + (s * 0.13, 0.05 - k * 0.13, 0.03), 0.034) for s in (-1, 1) for k in (0, 1)]
    held(man, blend(0.02, ball(head, (0.08, 0.072, 0.072)), ball(belly, (0.085, 0.1, 0.075)), *limbs, *[ball(head + (s * 0.06, 0.06, 0), 0.028) for s in (-1, 1)]), fur, 0.017)
    held(man, ball(head + (0, -0.012, 0.066), (0.035, 0.026, 0.02)), "#f3dcb0", 0.01)
    for s in (-1, 1):
        held(man, ball(head + (s * 0.03, 0.022, 0.064), 0.009), "#24222e", 0.005, "Gloss")


def kitchen(man, torso):
    """An apron, and a necklace of sausages."""
    man.add(within(0.02, grown(torso, 0.024), lambda q: 0.06 - q[:, 2], lambda q: np.abs(q[:, 0]) - np.where(q[:, 1] > 1.22, 0.17, 0.3), half_space((0, 1.4, 0), (0, 1, 0)), half_space((0, 0.9, 0), (0, -1, 0))),
            "#f7f4ea", 0.02, TRUNK)
    man.add(within(0.02, cone((0, 0.98, 0.05), (0, 0.5, 0.06), 0.31, 0.29), lambda q: 0.12 - q[:, 2], lambda q: np.abs(q[:, 0]) - 0.25, half_space((0, 0.5, 0), (0, -1, 0)), half_space((0, 1.0, 0), (0, 1, 0))),
            "#f7f4ea", 0.022, ["Hips", "LeftUpperLeg", "RightUpperLeg"], skin=0.1)
    a = np.linspace(-0.42 * np.pi, 1.42 * np.pi, 11)
    chain = [(0.2 * np.cos(t), 1.31 - 0.2 * np.sin(t)) for t in a]
    points = [np.array([x, y, wear.surface(torso, x, y, 0.8) + 0.045]) for x, y in chain]
    for p, q in zip(points, points[1:]):
        man.add(cone(p + (q - p) * 0.2, q - (q - p) * 0.2, 0.034), "#b04a33", 0.015, ["Chest", "UpperChest"], "Gloss", shade=0.5)


def duck_ring(man, torso):
    """Can't swim, would never say so."""
    yellow = "#ffcf33"
    man.add(ring((0, 1.03, 0.045), 0.375, 0.095), yellow, 0.026, ["Spine"], "Gloss", shade=0.7)
    man.add(blend(0.03, path([(0, 1.04, 0.45), (0, 1.17, 0.53), (0, 1.25, 0.53)], [0.09, 0.06, 0.05]), ball((0, 1.3, 0.55), (0.082, 0.08, 0.085))), yellow, 0.019, ["Spine"], "Gloss")
    man.add(blend(0.01, ball((0, 1.288, 0.65), (0.045, 0.014, 0.045)), ball((0, 1.268, 0.64), (0.036, 0.012, 0.034))), "#ee7a2a", 0.011, ["Spine"], "Gloss")
    man.add(ball((0.042, 1.325, 0.615), (0.014, 0.017, 0.012)), "#24222e", 0.007, ["Spine"], "Gloss", pair=True)
    man.add(path([(0, 1.06, -0.36), (0, 1.13, -0.47), (0, 1.22, -0.5)], [0.07, 0.045, 0.01]), yellow, 0.02, ["Spine"], "Gloss")


def angler(man, torso):
    """His own bait leads him on; what he caught has caught him."""
    wear.skirt(man, "#f2c02f", 0.3, 0.37, 0.5, "#d9a51f")
    t = np.linspace(0, 1, 14)
    rod = np.stack([0.17 * (1 - t), 1.0 + 1.62 * np.sin(t * 2.0), -0.32 + 1.1 * t ** 2.6], 1)
    man.add(path(rod, 0.022 - 0.014 * t), "#8a5a2a", 0.014, ["UpperChest"])
    bait = rod[-1] - (0, 0.68, 0)
    man.add(ring((0.2, 1.24, -0.33), 0.035, 0.018, (1, 1, 1)), "#565c68", 0.012, ["UpperChest"], "Gloss")
    man.add(path([rod[-1], bait], [0.004] * 2), "#f3efe2", 0.0065, ["UpperChest"], shade=0)
    man.add(cut(0.02, ball(bait, (0.062, 0.056, 0.062)), ball(bait + (0, 0.075, 0), 0.03)), "#f2b632", 0.013, ["UpperChest"], "Gold", shade=0.3)
    man.add(turned(ball(bait + (0.03, 0.065, 0), (0.035, 0.006, 0.017)), (0, 0, 24), bait), "#5fae4a", 0.007, ["UpperChest"])
    fish = blend(0.03, ball((0, 0.9, -0.43), (0.06, 0.08, 0.14)), ball((0, 0.93, -0.62), (0.012, 0.09, 0.05)))
    man.add(fish, "#5a9ac4", 0.019, ["Hips"], "Gloss")
    man.add(ball((0.05, 0.935, -0.37), 0.017), "#fffaf0", 0.009, ["Hips"], "Gloss", pair=True)


def buccaneer(man, torso):
    """A long coat, and a hen where other captains have a parrot. The pistol goes from belt to hand."""
    coat = cut(0.02, cone((0, 0.97, -0.01), (0, 0.42, -0.03), 0.29, 0.39), cone((0, 1.1, -0.01), (0, 0.2, -0.03), 0.26, 0.385))
    man.add(within(0.02, coat, half_space((0, 0.42, 0), (0, -1, 0)), half_space((0, 0, 0.1), (0, 0, 1))), "#2f5560", 0.026, ["Hips", "LeftUpperLeg", "RightUpperLeg"], skin=0.09)
    man.add(ball((0.3, 1.535, 0), (0.1, 0.03, 0.085)), GOLD, 0.018, ["LeftShoulder"], "Gold", pair=True)
    hen = np.array([0.37, 1.64, 0.0])
    man.add(blend(0.03, ball(hen, (0.078, 0.08, 0.11)), cone(hen + (0, 0.05, 0.05), hen + (0, 0.15, 0.08), 0.04, 0.036), ball(hen + (0, 0.07, -0.12), (0.02, 0.07, 0.05))), "#fffaf0", 0.02, ["LeftShoulder"])
    man.add(blend(0.01, *[ball(hen + (0, 0.195 + 0.008 * (i == 1), 0.055 + 0.024 * i), 0.017) for i in range(3)], ball(hen + (0, 0.115, 0.125), (0.01, 0.02, 0.01))), "#d9432f", 0.01, ["LeftShoulder"])
    man.add(cone(hen + (0, 0.15, 0.11), hen + (0, 0.145, 0.145), 0.014, 0.003), "#ee8a2a", 0.007, ["LeftShoulder"])
    man.add(ball(hen + (0.032, 0.165, 0.095), 0.008), "#24222e", 0.005, ["LeftShoulder"], "Gloss")
    man.add(ball(hen + (-0.032, 0.165, 0.095), 0.008), "#24222e", 0.005, ["LeftShoulder"], "Gloss")

    def pistol(add, butt, way, up):
        barrel = butt + way * 0.24 + up * 0.06
        add(cone(butt + up * 0.055 + way * 0.02, barrel, 0.019, 0.017), "#565c68", "Gloss")
        add(path([butt - up * 0.05 - way * 0.03, butt, butt + up * 0.05 + way * 0.04], [0.024, 0.02, 0.022]), "#7d5238", "Paint")
        add(cone(barrel, barrel + way * 0.015, 0.027), GOLD, "Gold")
    pistol(lambda s, c, m: man.add(s, c, 0.011, ["Hips"], m, piece="PistolOnBelt", keep=0.3), np.array([-0.2, 1.03, 0.33]), unit((0.5, -1, 0.12)), unit((-1, -0.4, 0.2)))
    at, along = grip(man)
    pistol(lambda s, c, m: held(man, s, c, 0.011, m, piece="PistolInHand", keep=0.3), at, np.array([0, 0, 1.0]), -along)


def pots(man, torso):
    """Armour from the kitchen: a stock pot, two lids, and a dustbin's on the back."""
    steel = "#a9b6c6"
    man.add(between(grown(torso, 0.034), 0.97, 1.42, 0.015), steel, 0.022, TRUNK, "Gloss", keep=0.25)
    for y in (0.98, 1.41):
        man.add(between(grown(torso, 0.05), y - 0.018, y + 0.018, 0.012), GOLD, 0.017, TRUNK, "Gold", keep=0.25)
    man.add(path([(0.34, 1.27, 0.1), (0.435, 1.28, 0.11), (0.435, 1.28, -0.04), (0.34, 1.27, -0.05)], [0.016] * 4), steel, 0.014, ["Chest"], "Gloss", pair=True)
    man.add(turned(ball((0.33, 1.5, 0), (0.165, 0.05, 0.15)), (0, 0, -24), (0.33, 1.5, 0)), steel, 0.02, ["LeftShoulder", "LeftUpperArm"], "Gloss", pair=True)
    man.add(cone((0.35, 1.53, 0), (0.365, 1.575, 0), 0.018, 0.03), "#24222e", 0.012, ["LeftShoulder", "LeftUpperArm"], "Gloss", pair=True)
    man.add(ball((0, 1.2, -0.32), (0.31, 0.31, 0.05)), "#7d8a99", 0.026, ["Chest"], "Gloss")
    man.add(path([(-0.07, 1.2, -0.36), (-0.05, 1.2, -0.42), (0.05, 1.2, -0.42), (0.07, 1.2, -0.36)], [0.014] * 4), "#565c68", 0.013, ["Chest"], "Gloss")
    at, _ = grip(man)
    held(man, path([at + (0, 0, -0.12), at + (0, 0, 0.42)], [0.015, 0.017]), "#d9a562")
    held(man, ball(at + (0, 0, 0.5), (0.055, 0.016, 0.09)), "#d9a562")


def robe(man, torso):
    """A dressing gown with stars. The wand is a brush; better not ask from where."""
    wear.skirt(man, "#4a3f8c", 0.31, 0.43, 0.17, "#ffd34f")
    knobs(man, grown(torso, 0.022), ((0.2, 1.18), (-0.2, 1.05), (-0.16, 1.3)), 0.026, "#ffd34f", "Glow")
    at, _ = grip(man)
    held(man, path([at + (0, 0, -0.1), at + (0, 0, 0.3)], [0.014, 0.012]), "#f3efe2", material="Gloss")
    spikes = lambda q: ball(at + (0, 0, 0.38), (0.062, 0.062, 0.1))(q) - 0.008 * np.cos(60 * q[:, 2]) * np.cos(9 * np.arctan2(q[:, 0] - at[0], q[:, 1] - at[1]))
    held(man, spikes, "#8fd0e8", 0.016)


def carton(man, torso):
    """THIS SIDE UP. The future, as made on a rainy Sunday."""
    card, at = "#c99758", np.array([0, 1.17, 0.05])
    man.add(box(at, (0.4, 0.34, 0.36), 0.02), card, 0.045, ["Chest"], keep=0.08)
    man.add(box(at, (0.05, 0.343, 0.363), 0.01), "#ead9b0", 0.025, ["Chest"], keep=0.06)
    front = at[2] + 0.362
    dial = lambda x, y, r, c, m="Gloss": man.add(cone((x, y, front - 0.01), (x, y, front + 0.006), r * 0.8, r), c, r * 0.28, ["Chest"], m, shade=0.3, keep=0.25)
    dial(-0.21, 1.34, 0.075, "#fffaf0")
    man.add(path([(-0.21, 1.33, front + 0.075), (-0.175, 1.375, front + 0.075)], [0.007] * 2), "#d9432f", 0.007, ["Chest"], shade=0)
    for i, c in enumerate(("#ff4a3a", "#ffd34f", "#7dff7a")):
        dial(0.14 + 0.085 * i, 1.38, 0.026, c, "Glow")
    for i in range(4):
        dial(0.15 + 0.07 * i, 1.24, 0.02, "#565c68")
    man.add(box((0.0, 1.0, front), (0.24, 0.045, 0.012), 0.008), "#3a3843", 0.02, ["Chest"], keep=0.2)
    shoulder, elbow, wrist = (man.at("Left" + b) for b in ("UpperArm", "LowerArm", "Hand"))
    ribs = lambda q: cone(shoulder, wrist, 0.112, 0.105)(q) - 0.013 * np.cos((q @ DOWN45) * 2 * np.pi / 0.075)
    man.add(within(0.01, ribs, half_space(wrist - DOWN45 * 0.03, DOWN45), half_space(shoulder + DOWN45 * 0.02, -DOWN45)), "#aab4bd", 0.021, ["LeftUpperArm", "LeftLowerArm"], "Gloss", pair=True, keep=0.35)


def apple(man, torso):
    """He has become what he loves. Somebody has had a taste."""
    at = np.array([0, 1.15, 0.03])
    round_ = blend(0.1, ball(at, (0.46, 0.4, 0.44)), ball(at + (0, 0.13, 0), (0.43, 0.28, 0.41)))
    bite = blend(0.02, ball((0.34, 1.38, 0.37), 0.1), ball((0.41, 1.26, 0.32), 0.085), ball((0.27, 1.46, 0.33), 0.07))
    man.add(cut(0.012, cut(0.08, round_, ball((0, 1.62, 0.03), (0.2, 0.16, 0.2))), bite), "#f2b632", 0.03, TRUNK, "Gold", shade=0.6, keep=0.3)
    man.add(within(0.01, grown(round_, -0.02), grown(bite, 0.02)), "#fff1c4", 0.02, BACK, shade=0.3)
    man.add(turned(ball((0.16, 1.53, 0.12), (0.15, 0.016, 0.07)), (12, -30, -12), (0.05, 1.5, 0.1)), "#5fae4a", 0.016, ["UpperChest"], pair=True)


def pumpkin(man, torso):
    """Ripe, hollow, and lit from within."""
    at = np.array([0, 1.12, 0.03])
    ribbed = lambda q: ball(at, (0.47, 0.37, 0.45))(q) - 0.024 * np.cos(10 * np.arctan2(q[:, 0], q[:, 2] - at[2]))
    front = lambda x, y: wear.surface(ribbed, x, y, 0.9)
    eyes = both(within(0.005, cone((0.15, 1.24, 0.3), (0.15, 1.24, 0.7), 0.075), half_space((0.15, 1.215, 0), (-0.25, -1, 0))))
    grin = within(0.005, cone((0, 1.14, 0.2), (0, 1.14, 0.8), 0.22), half_space((0, 1.07, 0), (0, 1, 0)))
    teeth = both(box((0.07, 1.055, 0.5), (0.028, 0.03, 0.3), 0.004))
    man.add(cut(0.006, ribbed, eyes, cut(0.004, grin, teeth)), "#ee8a2a", 0.02, TRUNK, "Gloss", shade=0.8, keep=0.3)
    man.add(grown(ball(at, (0.43, 0.33, 0.41)), 0), "#ffc44a", 0.045, TRUNK, "Glow", shade=0, ambient=False)
    man.add(blend(0.02, *[turned(ball((0.13, 1.5, 0), (0.13, 0.014, 0.05)), (0, a, -14), (0, 1.49, 0)) for a in range(0, 360, 60)]), "#5f8a35", 0.018, ["UpperChest"])


def snow(man, torso):
    """Stands in the garden and counts as decoration until you are close."""
    man.add(blend(0.05, ball((0, 0.92, 0.02), (0.43, 0.35, 0.41)), ball((0, 1.3, 0.02), (0.35, 0.25, 0.33))), "#f7faff", 0.034, TRUNK, shade=0.7)
    man.add(blend(0.03, ball((0.15, 0.13, 0.05), (0.16, 0.12, 0.2))), "#f7faff", 0.028, ["LeftFoot", "LeftToes", "LeftLowerLeg"], pair=True)
    for y, z in ((1.36, 0.35), (1.22, 0.365), (1.03, 0.44), (0.88, 0.44)):
        man.add(ball((0, y, z), (0.036, 0.034, 0.022)), "#24222e", 0.014, BACK)
    at, _ = grip(man)
    held(man, path([at + (0, 0, -0.45), at + (0, 0, 0.5)], [0.016, 0.016]), "#8a5a2a")
    twigs = lambda q: cone(at + (0, 0, 0.5), at + (0, 0, 0.78), 0.05, 0.1)(q) - 0.01 * np.cos(11 * np.arctan2(q[:, 0] - at[0], q[:, 1] - at[1]))
    held(man, twigs, "#c9a24a", 0.022)


def bee(man, torso):
    """Busy, striped, armed."""
    man.add(blend(0.06, between(grown(torso, 0.05), 0.8, 1.45, 0.04), ball((0, 1.02, -0.17), (0.3, 0.24, 0.26))), Stripes("#24222e", "#ffc928", 0.105), 0.03, TRUNK, "Gloss", shade=0.7)
    man.add(cone((0, 0.97, -0.38), (0, 0.9, -0.62), 0.05, 0.004), "#24222e", 0.014, ["Hips"], "Gloss")
    wing = turned(ball((0.34, 1.62, -0.36), (0.34, 0.17, 0.024)), (0, 6, 24), (0.05, 1.45, -0.32))
    low = turned(ball((0.28, 1.3, -0.37), (0.24, 0.12, 0.024)), (0, 6, -10), (0.05, 1.35, -0.32))
    for w in (wing, low):
        man.add(w, "#dff3fb", 0.02, ["Chest"], "Gloss", shade=0.2, pair=True, keep=0.3)


def tutu(man, torso):
    """The swan of the village pond. Nobody laughs twice."""
    pink, pale = "#f291b2", "#fbd3df"
    man.add(between(grown(torso, 0.02), 0.98, 1.33), pink, 0.022, TRUNK, "Gloss")
    for i, (y, r, c) in enumerate(((1.0, 0.56, pale), (0.965, 0.62, pink), (0.93, 0.57, pale))):
        frill = lambda q, y=y, r=r, i=i: ball((0, y, 0.02), (r, 0.022, r * 0.97))(q * (1, 1, 1) - np.stack([0 * q[:, 0], 0.022 * np.sin(14 * np.arctan2(q[:, 0], q[:, 2]) + i * 2) * np.clip(np.hypot(q[:, 0], q[:, 2]) / r, 0, 1) ** 2, 0 * q[:, 0]], 1))
        man.add(frill, c, 0.021, ["Hips"], shade=0.5, keep=0.35)
    wear.shoes(man, pink, pale, 0.1, 1.0)
    man.add(both(cone((0.155, 0.36, 0), (0.158, 0.11, -0.01), 0.09, 0.066)), pale, 0.026, wear.LEGS)
    for y in (0.19, 0.27, 0.35):
        man.add(turned(ring((0.157, y, -0.002), 0.083 + (y - 0.19) * 0.1, 0.011), (14 if y != 0.27 else -14, 0, 0), (0.157, y, 0)), pink, 0.012, ["LeftLowerLeg"], pair=True)
    at, _ = grip(man)
    held(man, path([at + (0, 0, -0.1), at + (0, 0, 0.36)], [0.011, 0.01]), "#fffaf0")
    star = lambda q: np.maximum(np.hypot(q[:, 1] - at[1], q[:, 2] - at[2] - 0.42) - 0.055 - 0.03 * np.cos(5 * np.arctan2(q[:, 1] - at[1], q[:, 2] - at[2] - 0.42)), np.abs(q[:, 0] - at[0]) - 0.015) * 0.7
    held(man, star, "#ffd34f", 0.011, "Glow")


def hero(man, torso):
    """Cape: the good tablecloth. Powers: none so far."""
    cape = lambda q: np.abs(q[:, 2] + 0.31 - 0.35 * q[:, 0] ** 2 + 0.16 * np.clip(1.45 - q[:, 1], 0, 2) ** 1.3 + 0.02 * np.sin(q[:, 0] * 22) * np.clip(1.3 - q[:, 1], 0, 1)) * 0.8 - 0.011
    side = lambda q: np.abs(q[:, 0]) - 0.27 - 0.24 * np.clip(1.5 - q[:, 1], 0, 1.2)
    man.add(within(0.015, cape, side, half_space((0, 1.53, 0), (0, 1, 0)), half_space((0, 0.42, 0), (0, -1, 0))), Stripes("#d9432f", "#fffaf0", 0.11), 0.022, ["UpperChest", "Chest", "Spine"], shade=0, ambient=False)
    man.add(ring((0, 1.49, 0.0), 0.2, 0.035), "#d9432f", 0.02, ["UpperChest"])
    man.add(between(blend(0.03, ball((0, 0.9, 0), (0.322, 0.165, 0.277)), both(ball((0.14, 0.8, 0), (0.15, 0.07, 0.15)))), 0.76, 0.99), "#fffaf0", 0.024, ["Hips", "LeftUpperLeg", "RightUpperLeg"])
    for x, y in ((0.17, 0.9), (-0.19, 0.87), (-0.02, 0.83)):
        man.add(wear.on(ball((0, 0.9, 0), (0.322, 0.165, 0.277)), (x, y, 0.6), (0.02, 0.02, 0.01), 0.004), "#d9432f", 0.01, ["Hips"])
    man.add(ball((0, 1.195, wear.surface(torso, 0, 1.2, 0.8) + 0.002), (0.12, 0.1, 0.016)), "#ffd34f", 0.014, ["Chest"], "Gloss", shade=0.3)
    man.add(ball((0, 1.195, wear.surface(torso, 0, 1.2, 0.8) + 0.02), (0.05, 0.046, 0.012)), "#d9432f", 0.012, ["Chest"], "Gloss")


def ronin(man, torso):
    """Way of the leek. It goes from his back to his hand."""
    wear.skirt(man, "#2b3c68", 0.3, 0.42, 0.34)
    fold = lambda s: within(0.012, grown(torso, 0.026), lambda q: np.abs(q[:, 0] * s + (q[:, 1] - 1.22) * 0.5) - 0.035, lambda q: 0.03 - q[:, 2], half_space((0, 1.04, 0), (0, -1, 0)), half_space((0, 1.5, 0), (0, 1, 0)))
    man.add(fold(1), "#f3efe2", 0.017, TRUNK)
    man.add(fold(-1), "#f3efe2", 0.017, TRUNK)
    man.add(between(grown(torso, 0.034), 0.93, 1.06), "#b9363f", 0.022, ["Hips", "Spine"])
    plate = lambda k, wide: turned(box(c := man.at("LeftUpperArm") + DOWN45 * (0.02 + 0.085 * k) - PALM * (0.125 + 0.012 * k), (0.05, 0.018, wide), 0.014), (0, 0, -45), c)
    man.add(blend(0.004, plate(0, 0.12), plate(1, 0.135), plate(2, 0.15)), "#b9363f", 0.015, ["LeftUpperArm"], "Gloss", pair=True)

    def leek(add, low, way, side):
        add(cone(low, low + way * 0.3, 0.033, 0.03), "#f4f6e4")
        add(cone(low + way * 0.28, low + way * 0.52, 0.031, 0.034), "#a9cf6a")
        for k in (-1, 0, 1):
            add(path([low + way * 0.48 + side * 0.012 * k, low + way * 0.72 + side * 0.05 * k, low + way * 0.88 + side * 0.12 * k], [0.028, 0.026, 0.008]), "#4f9440")
    leek(lambda s, c: man.add(s, c, 0.014, ["UpperChest"], piece="SwordOnBack", keep=0.3), np.array([0.3, 0.98, -0.3]), unit((-0.62, 0.78, 0)), unit((0.78, 0.62, 0)))
    at, _ = grip(man)
    leek(lambda s, c: held(man, s, c, 0.014, piece="SwordInHand", keep=0.3), at + (0, 0, -0.08), np.array([0, 0, 1.0]), np.array([0, 1.0, 0]))


def lanterns(man, torso):
    """Somebody has to light the fog. Each lantern is a piece of its own, so it can flare up."""
    wear.skirt(man, "#6b2f4a", 0.3, 0.4, 0.3, "#f6b13c")
    man.add(path([(-0.78, 1.5, -0.13), (-0.3, 1.585, -0.17), (0.3, 1.585, -0.17), (0.78, 1.5, -0.13)], [0.014, 0.02, 0.02, 0.014]), "#7d5238", 0.015, ["UpperChest"])
    for i, (x, y, c) in enumerate(((-0.76, 1.2, "#e8641a"), (0.76, 1.2, "#e8641a"), (-0.52, 1.34, "#d83a5e"), (0.52, 1.34, "#d83a5e"))):
        z, r = -0.14, 0.115 if i < 2 else 0.075
        man.add(path([(x, 1.52, z), (x, y + r, z)], [0.005] * 2), "#24222e", 0.008, ["UpperChest"], shade=0)
        folds = lambda q, x=x, y=y, r=r: ball((x, y, z), (r, r * 1.12, r))(q) - 0.006 * np.cos((q[:, 1] - y) * 2 * np.pi / (r * 0.38))
        man.add(folds, c, r * 0.17, ["UpperChest"], "Glow", shade=0, piece=f"Lantern{i + 1}", keep=0.3)
        man.add(blend(0.004, *[cone((x, y + s * r * 1.07, z), (x, y + s * r * 1.2, z), r * 0.45) for s in (-1, 1)]), "#24222e", r * 0.2, ["UpperChest"], keep=0.3)


def fir(man, torso):
    """He waits under himself for presents. Three sets of bulbs take turns."""
    tiers = [((0, 1.52, 0), (0, 1.22, 0.01), 0.14, 0.36), ((0, 1.3, 0), (0, 0.92, 0.02), 0.26, 0.47), ((0, 1.0, 0), (0, 0.55, 0.02), 0.36, 0.58)]
    for i, (top, low, a, b) in enumerate(tiers):
        def tier(q, top=top, low=low, a=a, b=b):
            edge = 0.03 * np.cos(13 * np.arctan2(q[:, 0], q[:, 2]) + top[1] * 9)
            share = np.clip((top[1] - q[:, 1]) / (top[1] - low[1]), 0, 1)
            wide = a + (b - a) * share ** 1.3 + edge * share
            return np.maximum(np.maximum((np.hypot(q[:, 0], (q[:, 2] - 0.03) / 0.97) - wide) * 0.72, low[1] + edge - q[:, 1]), q[:, 1] - top[1])
        man.add(within(0.02, tier, grown(tier, 0.01)), "#2f7d4a" if i % 2 else "#38894f", 0.032, ("UpperChest Chest", "Chest Spine", "Hips Spine")[i].split(), shade=0.9, keep=0.3)
    for k in range(24):
        t = k / 24
        a, y = t * 5.2 * np.pi, 1.4 - 0.8 * t
        name, c = (("BulbsBlue", "#5ab4ff"), ("BulbsRed", "#ff5a4a"), ("BulbsGreen", "#7dff7a"))[k % 3]
        top, low, r0, r1 = next(s for s in tiers if s[1][1] + 0.02 <= y)
        r = r0 + (r1 - r0) * ((top[1] - y) / (top[1] - low[1])) ** 1.3 + 0.03
        man.add(ball((r * np.sin(a), y, 0.03 + r * np.cos(a) * 0.97), 0.042), c, 0.014, ["UpperChest", "Chest", "Spine", "Hips"], "Glow", shade=0, piece=name, keep=0.3, ambient=False)
