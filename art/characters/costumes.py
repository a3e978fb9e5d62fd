"""What else the neighbour wears: looks that players collect."""
import numpy as np

import outfits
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
    # the soup has changed its mind
    red, at = "#d9432f", np.array([0.13, 2.07, 0.13])
    man.add(blend(0.012, ball(at, (0.036, 0.045, 0.034)), ball(at + (0.01, 0.06, -0.03), (0.028, 0.034, 0.026)), ball(at + (0.015, 0.1, -0.06), (0.034, 0.014, 0.03)),
                  *[path([at, at + (s * 0.05, -0.05, 0.03), at + (s * 0.035, -0.11, 0.045)], [0.011, 0.01, 0.026]) for s in (1, -1)]), red, 0.011, ["Head"], "Gloss")
    for s in (1, -1):
        man.add(ball(at + (s * 0.016, 0.006, 0.036), 0.0095), "#24222e", 0.006, ["Head"], "Gloss")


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


def bee(man):
    band(man, 1.845, 0.09, 0.176, "#24222e")
    man.add(path([(0.06, 1.9, 0.1), (0.12, 2.05, 0.13), (0.18, 2.12, 0.2)], [0.011, 0.01, 0.009]), "#24222e", 0.009, ["Head"], pair=True)
    man.add(ball((0.185, 2.13, 0.21), 0.032), "#ffc928", 0.013, ["Head"], "Gloss", pair=True)


def tutu(man):
    arch = [(x, 1.9 + 0.09 * np.cos(x * 9), 0.19 - 0.5 * x * x) for x in np.linspace(-0.13, 0.13, 9)]
    man.add(path(arch, [0.011] * 9), GOLD, 0.01, ["Head"], "Gold")
    for i in range(0, 9, 2):
        x, y, z = arch[i]
        man.add(ball((x, y + 0.028, z), 0.019), "#f291b2" if i % 4 else "#8fd0e8", 0.009, ["Head"], "Gloss")


def hero(man):
    for s in (1, -1):
        hole = ball((s * 0.078, 1.735, 0.24), (0.056, 0.05, 0.09))
        mask = cut(0.006, within(0.008, ball((s * 0.07, 1.74, 0.12), (0.125, 0.062, 0.125)), half_space((s * 0.004, 0, 0), (-s, 0, 0)), half_space((0, 0, 0.09), (0, 0, -1))), hole)
        man.add(mask, "#24222e", 0.011, ["Head"], keep=0.3)
    man.add(path([(0, 1.915, 0.1), (0.02, 1.98, 0.13), (0.0, 2.02, 0.19), (-0.03, 1.98, 0.22)], [0.03, 0.026, 0.02, 0.006]), "#c9ccd6", 0.013, ["Head"])


def ronin(man):
    man.add(blend(0.02, path([(0, 1.9, -0.02), (0, 1.97, -0.06)], [0.035, 0.03]), path([(0, 1.98, -0.07), (0, 2.02, 0.0), (0, 1.99, 0.07)], [0.03, 0.034, 0.02])), "#24222e", 0.014, ["Head"])
    band(man, 1.855, 0.045, 0.176, "#fffaf0")
    man.add(ball((0, 1.857, 0.212), (0.024, 0.022, 0.008)), "#d9432f", 0.009, ["Head"])
    man.add(path([(0.02, 1.855, -0.14), (0.08, 1.8, -0.24), (0.05, 1.72, -0.3)], [0.02, 0.024, 0.01]), "#fffaf0", 0.013, ["Head"], pair=True)


def lanterns(man):
    straw = lambda q: np.maximum((np.hypot(q[:, 0], q[:, 2] - 0.01) - (2.09 - q[:, 1]) * 1.45) * 0.55, 1.868 - q[:, 1])
    man.add(within(0.012, straw, half_space((0, 2.1, 0), (0, 1, 0))), "#e0b45a", 0.019, ["Head"], shade=0.6)


def fir(man):
    at = np.array([0, 2.06, 0.03])
    star = lambda q: np.maximum(np.hypot(q[:, 0], q[:, 1] - at[1]) - 0.085 - 0.045 * np.cos(5 * np.arctan2(q[:, 0], q[:, 1] - at[1])), np.abs(q[:, 2] - at[2]) - 0.02) * 0.7
    man.add(star, "#ffd34f", 0.014, ["Head"], "Glow", shade=0)
    man.add(cone((0, 1.9, 0.03), (0, 1.98, 0.03), 0.05, 0.02), "#38894f", 0.014, ["Head"])
    band(man, 1.862, 0.035, 0.176, "#d9432f")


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
    "Pyjamas": Look(shirt=Stripes("#5c8fc9", "#f3efe2"), cuffs="#f3efe2", waistcoat=None, tie=None, trousers=Stripes("#5c8fc9", "#f3efe2"), belt="#f3efe2", boots=None, body=outfits.slippers, more=pyjamas),
    "Cook": Look(shirt="#fffaf0", cuffs="#e6e0d2", waistcoat=None, tie="#d9432f", trousers=Stripes("#e9e6dc", "#b9bfca", 0.035), boots="#3a3843", rims="#56525f", body=outfits.kitchen, more=cook),
    "Sailor": Look(shirt=Stripes("#fffaf0", "#2f5a9a", 0.045), cuffs="#fffaf0", waistcoat=None, tie="#d9432f", trousers="#f3efe2", belt="#2b3c68", boots="#2b3c68", rims="#fffaf0", body=outfits.duck_ring, more=sailor),
    "Fisherman": Look(shirt="#f2c02f", cuffs="#d9a51f", waistcoat="#f2c02f", buttons="#8a5a2a", tie=None, trousers="#3b7f84", boots="#e07b2a", rims="#f3a55a", hair="#d9cfb8", body=outfits.angler, more=fisherman),
    "Pirate": Look(shirt=Stripes("#f3efe2", "#b9363f", 0.055), cuffs="#f3efe2", waistcoat="#2f5560", tie="#b9363f", trousers="#5a3f35", boots="#2b2430", rims="#e9b23c", hair="#3a2f38", stubble="#5c4a48",
                   body=outfits.buccaneer, more=pirate),
    "Knight": Look(shirt="#8a97a8", cuffs="#e9b23c", waistcoat=None, tie=None, trousers="#7a8798", belt="#c9283a", boots="#9aa7b8", rims="#e9b23c", soles="#565c68", body=outfits.pots, more=knight),
    "Wizard": Look(shirt="#6a5ab8", cuffs="#ffd34f", waistcoat="#4a3f8c", tie=None, trousers="#3c3372", boots="#7a5a9a", rims="#ffd34f", hair="#e3e6f0", body=outfits.robe, more=wizard),
    "Robot": Look(skin="#9fb0bd", blush="#d9432f", stubble="#7d8d9a", hair="#f2c02f", lids="#6d7b87", iris="#ff4a3a", shirt="#b4c2cc", cuffs="#565c68", waistcoat=None, tie=None, trousers="#6d7b87", belt=None,
                  boots="#565c68", rims="#f2c02f", soles="#3a3843", body=outfits.carton, more=robot),
    "Golden": Look(skin="#f2b632", blush="#d98a1f", stubble="#d99a26", hair="#ffe28a", lids="#c98a1f", iris="#5c3a1a", shirt="#4f9440", cuffs="#3f7d3a", waistcoat=None, tie=None, trousers="#4f9440", belt=None,
                   boots="#7d5238", rims="#a5714a", soles="#5c3d2e", body=outfits.apple, more=golden),
    "Pumpkin": Look(skin="#f0953a", blush="#d9602a", stubble="#d97a2a", hair="#5f7a35", lids="#c96a1f", iris="#3a2a10", shirt="#3a3843", cuffs="#ee8a2a", waistcoat=None, tie=None, belt=None, trousers="#4a3a5c", boots="#3a3843",
                    rims="#ee8a2a", body=outfits.pumpkin, more=pumpkin),
    "Snowman": Look(skin="#f4f8ff", blush="#f0a8b0", stubble="#dfe9f7", hair="#a8d4f0", lids="#c9daf0", shirt="#f4f8ff", cuffs="#c9daf0", waistcoat=None, tie=None, trousers="#dfe9f7", belt=None, boots="#dfe9f7", rims="#ffffff",
                    soles="#c9daf0", body=outfits.snow, more=snowman),
    "Bee": Look(shirt="#ffc928", cuffs="#24222e", waistcoat=None, tie=None, belt=None, trousers="#24222e", boots="#3a3843", rims="#ffc928", hair="#e3e6f0", body=outfits.bee, more=bee),
    "Swan": Look(shirt="#e8a987", cuffs="#f291b2", waistcoat=None, tie=None, belt=None, trousers="#fbd3df", boots=None, body=outfits.tutu, more=tutu),
    "Hero": Look(shirt="#3f6fc5", cuffs="#ffd34f", waistcoat=None, tie=None, belt="#ffd34f", trousers="#3f6fc5", boots="#d9432f", rims="#ffd34f", body=outfits.hero, more=hero),
    "Ronin": Look(shirt="#3c5288", cuffs="#f3efe2", waistcoat=None, tie=None, belt=None, trousers="#24222e", boots="#8a5a3a", rims="#f3efe2", hair="#3a3843", body=outfits.ronin, more=ronin),
    "Lanterns": Look(shirt="#8a3f5c", cuffs="#f6b13c", waistcoat="#6b2f4a", buttons="#f6b13c", tie=None, trousers="#3a2f48", boots="#3a2f38", rims="#f6b13c", body=outfits.lanterns, more=lanterns),
    "FirTree": Look(shirt="#38894f", cuffs="#fffaf0", waistcoat=None, tie="#d9432f", belt=None, trousers="#7d5238", boots="#5c3d2e", rims="#a5714a", body=outfits.fir, more=fir),
}


def save(name, file):
    neighbour(COSTUMES[name]).save("Neighbour", file)
