"""What else the neighbour wears: looks that players collect."""
import numpy as np

import sdf
from neighbour import Look, neighbour
from person import Stripes
from sdf import ball, blend, both, box, cone, cut, grown, half_space, path, ring, turned, within

GOLD = "#e9b23c"


def stud(man, shape, at, size, tint, material="Paint"):
    """A flat ball on the nearest place of a surface."""
    at = np.array([at], float)
    for _ in range(8):
        at = at - sdf.gradient(shape, at) * shape(at)[:, None]
    man.add(ball(at[0], size), tint, size * 0.45, ["Head"], material, shade=0.2, keep=0.3)


def band(man, y, height, radius, tint, z=0.035, cell=0.014):
    """A strip of cloth around the skull."""
    man.add(within(0.01, cone((0, y - 0.2, z), (0, y + 0.2, z), radius), half_space((0, y + height / 2, 0), (0, 1, 0)), half_space((0, y - height / 2, 0), (0, -1, 0))),
            tint, cell, ["Head"])


def pyjamas(man):
    cap = path([(0, 1.87, 0.02), (-0.03, 1.98, -0.01), (-0.13, 2.06, -0.05), (-0.24, 2.0, -0.07), (-0.29, 1.87, -0.07)], [0.15, 0.115, 0.075, 0.05, 0.035])
    man.add(within(0.02, cap, half_space((0, 1.85, 0), (0, -1, 0))), Stripes("#5c8fc9", "#f3efe2", 0.035), 0.02, ["Head"])
    man.add(ball((-0.295, 1.83, -0.07), 0.05), "#f3efe2", 0.017, ["Head"])
    band(man, 1.86, 0.045, 0.172, "#f3efe2")


def cook(man):
    band(man, 1.89, 0.11, 0.165, "#fffaf0")
    puff = [ball((0.1 * np.cos(a), 2.02 + 0.01 * (i % 2), 0.035 + 0.1 * np.sin(a)), (0.1, 0.085, 0.1)) for i, a in enumerate(np.arange(7) * 0.9)]
    man.add(blend(0.03, *puff), "#fffaf0", 0.022, ["Head"], shade=0.8)


def sailor(man):
    man.add(blend(0.02, ball((0, 1.93, 0.03), (0.2, 0.05, 0.2)), within(0.01, cone((0, 1.8, 0.03), (0, 2, 0.03), 0.165), half_space((0, 1.93, 0), (0, 1, 0)), half_space((0, 1.85, 0), (0, -1, 0)))),
            "#fffaf0", 0.019, ["Head"])
    band(man, 1.872, 0.03, 0.171, "#2b3c68")
    man.add(ball((0, 1.985, 0.03), 0.03), "#d9432f", 0.012, ["Head"])


def fisherman(man):
    brim = within(0.01, turned(ball((0, 1.865, 0.0), (0.27, 0.018, 0.3)), (-9, 0, 0), (0, 1.865, 0)))
    man.add(blend(0.03, brim, within(0.02, ball((0, 1.87, 0.03), (0.18, 0.125, 0.18)), half_space((0, 1.86, 0), (0, -1, 0)))), "#f2c02f", 0.018, ["Head"])


def pirate(man):
    man.add(within(0.02, ball((0, 1.86, 0.03), (0.182, 0.12, 0.182)), half_space((0, 1.855, 0), (0, -1, 0))), "#2b2430", 0.02, ["Head"])
    flap = within(0.012, ball((0, 1.89, 0.12), (0.3, 0.16, 0.2)), half_space((0, 1.9, 0.2), (0, -0.1, 1)), half_space((0, 1.9, 0.165), (0, 0.1, -1)), half_space((0, 1.86, 0), (0, -1, 0)))
    man.add(flap, "#2b2430", 0.015, ["Head"])
    rim = [(x, 1.89 + 0.155 * np.sqrt(max(0, 1 - (x / 0.29) ** 2)), 0.185 - 0.03 * (1 - (x / 0.29) ** 2)) for x in np.linspace(-0.28, 0.28, 11)]
    man.add(path(rim, [0.011] * 11), GOLD, 0.01, ["Head"], "Gloss")
    man.add(ball((0, 1.95, 0.205), (0.042, 0.04, 0.016)), GOLD, 0.011, ["Head"], "Gloss")
    man.add(ball((0.074, 1.735, 0.224), (0.052, 0.046, 0.022)), "#16141c", 0.012, ["Head"])
    man.add(path([(0.11, 1.76, 0.2), (0.18, 1.8, 0.04), (0.1, 1.84, -0.13), (-0.05, 1.84, -0.14), (-0.176, 1.8, 0.04), (-0.09, 1.775, 0.216), (0.03, 1.755, 0.236)], [0.0085] * 7), "#16141c", 0.01, ["Head"])
    man.add(ring((0.2, 1.635, 0.03), 0.02, 0.006), GOLD, 0.006, ["Head"], "Gloss")


def knight(man):
    skull = ball((0, 1.77, 0.03), (0.205, 0.2, 0.21))
    face = box((0, 1.68, 0.22), (0.135, 0.14, 0.16), 0.05)
    man.add(cut(0.02, within(0.02, skull, half_space((0, 1.66, 0), (0, -1, 0))), face), "#9aa7b8", 0.018, ["Head"], "Gloss", keep=0.3)
    man.add(within(0.008, grown(skull, 0.014), lambda p: np.abs(p[:, 0]) - 0.02, half_space((0, 1.79, 0), (0, -1, 0))), GOLD, 0.013, ["Head"], "Gloss")
    plume = path([(0, 1.98, 0.03), (0, 2.12, 0.0), (0, 2.16, -0.12), (0, 2.04, -0.25), (0, 1.86, -0.29)], [0.025, 0.06, 0.075, 0.065, 0.015])
    man.add(plume, "#c9283a", 0.018, ["Head"], shade=0.6)


def wizard(man):
    hat = path([(0, 1.87, 0.025), (0.01, 2.03, 0.01), (0.05, 2.2, -0.03), (0.14, 2.3, -0.08)], [0.16, 0.11, 0.055, 0.01])
    whole = blend(0.02, within(0.02, hat, half_space((0, 1.86, 0), (0, -1, 0))), ball((0, 1.87, 0.02), (0.31, 0.018, 0.3)))
    man.add(whole, "#4a3f8c", 0.018, ["Head"])
    for at, size in (((0.06, 1.97, 0.15), 0.026), ((-0.1, 1.94, 0.12), 0.02), ((-0.02, 2.08, 0.1), 0.022), ((0.15, 1.96, 0.03), 0.024), ((-0.09, 2.03, -0.06), 0.024), ((0.08, 2.2, 0.02), 0.016)):
        stud(man, hat, at, size, "#ffd34f", "Glow")
    beard = path([(0, 1.6, 0.2), (0, 1.5, 0.25), (0.01, 1.34, 0.29), (0.02, 1.2, 0.33)], [0.1, 0.085, 0.055, 0.01])
    man.add(blend(0.03, beard, both(path([(0.02, 1.658, 0.262), (0.08, 1.645, 0.235), (0.14, 1.58, 0.18)], [0.026, 0.03, 0.02]))), "#e3e6f0", 0.017, ["Jaw"], shade=0.5)


def robot(man):
    man.add(both(cone((0.165, 1.71, 0.03), (0.215, 1.71, 0.03), 0.045, 0.04)), "#d9432f", 0.016, ["Head"], "Gloss")
    man.add(path([(0, 1.92, 0.03), (0.01, 2.02, 0.03), (-0.01, 2.1, 0.03)], [0.012] * 3), "#565c68", 0.009, ["Head"], "Gloss")
    man.add(ball((-0.01, 2.13, 0.03), 0.035), "#ff4a3a", 0.013, ["Head"], "Glow", shade=0)
    band(man, 1.862, 0.02, 0.186, "#565c68")
    for x in (-0.11, 0, 0.11):
        man.add(ball((x, 1.88, 0.036 + np.sqrt(max(0, 0.165 ** 2 - x * x))), 0.013), GOLD, 0.006, ["Head"], "Gloss")


def golden(man):
    man.add(path([(0, 1.91, 0.03), (0.01, 2.0, 0.02), (0.05, 2.07, 0.0)], [0.022, 0.018, 0.024]), "#7d5238", 0.012, ["Head"])
    leaf = turned(ball((0.13, 2.03, 0.03), (0.095, 0.012, 0.045)), (0, 0, 22), (0.05, 2.0, 0.03))
    man.add(leaf, "#5fae4a", 0.011, ["Head"])


def pumpkin(man):
    ribs = lambda p: ball((0, 1.86, 0.035), (0.19, 0.1, 0.19))(p) - 0.012 * np.cos(8 * np.arctan2(p[:, 0], p[:, 2] - 0.035))
    man.add(within(0.02, ribs, half_space((0, 1.862, 0), (0, -1, 0))), "#ee8a2a", 0.017, ["Head"], keep=0.35)
    man.add(path([(0, 1.94, 0.035), (0.01, 2.03, 0.03), (0.06, 2.08, 0.01)], [0.04, 0.026, 0.03]), "#5f7a35", 0.014, ["Head"])
    man.add(path([(0.02, 1.96, 0.05), (0.1, 2.03, 0.1), (0.16, 1.98, 0.13), (0.2, 2.03, 0.12)], [0.01, 0.008, 0.007, 0.004]), "#5f7a35", 0.0085, ["Head"])


def snowman(man):
    man.add(path([(0, 1.7, 0.27), (0, 1.69, 0.36), (0, 1.675, 0.46)], [0.042, 0.026, 0.006]), "#ee8a2a", 0.012, ["Head"])
    man.add(blend(0.01, within(0.01, cone((0, 1.8, 0.02), (0, 2.2, 0.02), 0.15), half_space((0, 2.1, 0), (0, 1, 0)), half_space((0, 1.88, 0), (0, -1, 0))), within(0.008, ball((0, 1.885, 0.02), (0.25, 0.02, 0.25)))),
            "#24222e", 0.018, ["Head"])
    band(man, 1.925, 0.05, 0.156, "#d9432f", 0.02)
    neck = ring((0, 1.505, 0.045), 0.17, 0.045)
    man.add(blend(0.02, neck, path([(0.1, 1.48, 0.2), (0.15, 1.38, 0.26), (0.16, 1.25, 0.33)], [0.04, 0.042, 0.045])), Stripes("#d9432f", "#f3efe2", 0.045), 0.02, ["UpperChest", "Chest"])


COSTUMES = {
    "Pyjamas": Look(shirt=Stripes("#5c8fc9", "#f3efe2"), cuffs="#f3efe2", waistcoat="#7fa8d6", trousers=Stripes("#5c8fc9", "#f3efe2"), tie="#f3efe2", belt="#f3efe2", boots="#c98a8a", rims="#fff1e6", soles="#8a5a5a",
                    more=pyjamas),
    "Cook": Look(shirt="#fffaf0", cuffs="#e6e0d2", waistcoat="#f4f0e4", buttons="#3a3843", tie="#d9432f", trousers=Stripes("#e9e6dc", "#b9bfca", 0.035), boots="#3a3843", rims="#56525f", more=cook),
    "Sailor": Look(shirt=Stripes("#fffaf0", "#2f5a9a", 0.045), cuffs="#fffaf0", waistcoat="#2b3c68", tie="#d9432f", trousers="#f3efe2", belt="#2b3c68", boots="#2b3c68", rims="#fffaf0", more=sailor),
    "Fisherman": Look(shirt="#4fa3a8", cuffs="#3b7f84", waistcoat="#f2c02f", buttons="#8a5a2a", tie="#3b7f84", trousers="#d9a51f", boots="#e07b2a", rims="#f3a55a", hair="#d9cfb8", more=fisherman),
    "Pirate": Look(shirt=Stripes("#f3efe2", "#b9363f", 0.055), cuffs="#f3efe2", waistcoat="#2f5560", tie="#b9363f", trousers="#5a3f35", boots="#2b2430", rims="#e9b23c", hair="#3a2f38", stubble="#5c4a48", more=pirate),
    "Knight": Look(shirt="#8a97a8", cuffs="#e9b23c", waistcoat="#b9c4d1", tie="#c9283a", trousers="#7a8798", belt="#c9283a", boots="#9aa7b8", rims="#e9b23c", soles="#565c68", more=knight),
    "Wizard": Look(shirt="#6a5ab8", cuffs="#ffd34f", waistcoat="#4a3f8c", tie="#ffd34f", trousers="#3c3372", boots="#7a5a9a", rims="#ffd34f", hair="#e3e6f0", more=wizard),
    "Robot": Look(skin="#9fb0bd", blush="#d9432f", stubble="#7d8d9a", hair="#f2c02f", lids="#6d7b87", iris="#ff4a3a", shirt="#b4c2cc", cuffs="#565c68", waistcoat="#3f8fa0", buttons="#7dff7a", tie="#d9432f", trousers="#6d7b87",
                  belt="#f2c02f", boots="#565c68", rims="#f2c02f", soles="#3a3843", more=robot),
    "Golden": Look(skin="#f2b632", blush="#d98a1f", stubble="#d99a26", hair="#ffe28a", lids="#c98a1f", iris="#5c3a1a", shirt="#ffd566", cuffs="#e0a52a", waistcoat="#d99a26", buttons="#fff3c4", tie="#fff3c4", trousers="#e0a52a",
                   belt="#b97a1a", boots="#d99a26", rims="#ffe28a", soles="#b97a1a", more=golden),
    "Pumpkin": Look(skin="#f0953a", blush="#d9602a", stubble="#d97a2a", hair="#5f7a35", lids="#c96a1f", iris="#3a2a10", shirt="#3a3843", cuffs="#ee8a2a", waistcoat="#5f7a35", tie="#ee8a2a", trousers="#4a3a5c", boots="#3a3843", rims="#ee8a2a",
                    more=pumpkin),
    "Snowman": Look(skin="#f4f8ff", blush="#f0a8b0", stubble="#dfe9f7", hair="#a8d4f0", lids="#c9daf0", shirt="#f4f8ff", cuffs="#c9daf0", waistcoat="#e3eefa", buttons="#24222e", tie="#d9432f", trousers="#dfe9f7", belt="#b8cde6",
                    boots="#4a6fa5", rims="#ffffff", more=snowman),
}


def save(name, file):
    neighbour(COSTUMES[name]).save("Neighbour", file)
