# builds: assets/models/props
"""Loose things and machines as models of their own, shaded where light hardly reaches.

Loose things have their middle as origin; machines stand or hang as they were made, with parts that turn.
"""
import os
import sys
from pathlib import Path

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from kit import Shape, outdoors, props_guns as gun, props_items as it, props_machines as machine, props_race as race, props_yard, vehicles  # noqa: E402

OUT = Path(__file__).resolve().parents[2] / "assets/models/props"

# name: (shape, mass in kg, collider, what it is made of)
ITEMS = {
    "Apple": (lambda: it.apple(), 0.2, "sphere", "Fruit"),
    "Battery": (it.battery, 0.2, "convex", "Metal"),
    "StickyBullet": (gun.sticky_bullet, 0.1, "box", "Rubber"),
    "Nippers": (it.nippers, 0.5, "box", "Metal"),
    "SkinBox": (it.skin_box, 1, "box", "Carton"),
    "IceTrap": (gun.ice_trap, 2, "convex", "Metal"),
    "ElectroTrap": (gun.electro_trap, 2, "convex", "Metal"),
    "SoundTrap": (gun.sound_trap, 2, "convex", "Metal"),
    "Gun": (lambda: it.polished(gun.sticky_gun()), 1, "convex", "Metal"),
    "Blaster": (lambda: it.polished(gun.blaster()), 1, "convex", "Metal"),
    "Shocker": (lambda: it.polished(gun.shocker()), 1, "convex", "Metal"),
    "AppleGun": (lambda: it.polished(gun.apple_gun()), 1.5, "convex", "Metal"),
    "GlueGun": (lambda: it.polished(gun.glue_gun()), 1, "convex", "Metal"),
    "GravityGun": (lambda: it.polished(gun.gravity_gun()), 1.5, "convex", "Metal"),
    "GateKey": (lambda: it.key("iron", "ring", 1.2), 0.1, "box", "Metal"),
    "MedKey": (lambda: it.key("copper", "clover"), 0.1, "box", "Metal"),
    "SilverKey": (lambda: it.key("#c9d3dd", "clover"), 0.1, "box", "Metal"),
    "GoldKey": (lambda: it.key("gold", "crown"), 0.1, "box", "Metal"),
    "PrisonKey": (lambda: it.key("slate", "square", 1.2), 0.1, "box", "Metal"),
    "TractorsKey": (lambda: it.key("tomato", "square"), 0.1, "box", "Metal"),
    "AlienKey": (it.alien_key, 0.5, "convex", "Metal"),
    "SecretRocket": (it.rocket, 0.6, "convex", "Metal"),
    "CardSilver": (lambda: it.card("#c9d3dd", "denim"), 0.1, "box", "Carton"),
    "CardBlue": (lambda: it.card("denim"), 0.1, "box", "Carton"),
    "CardGold": (lambda: it.card("gold", "walnut"), 0.1, "box", "Carton"),
    "CardGreen": (lambda: it.card("leaf"), 0.1, "box", "Carton"),
    "CardRed": (lambda: it.card("tomato"), 0.1, "box", "Carton"),
    "ElectronicCard": (it.electronic_card, 0.1, "box", "Carton"),
    "AssembledCard": (it.assembled_card, 0.1, "box", "Carton"),
    "BrokenCard": (lambda: it.card("sky", half=1), 0.1, "box", "Carton"),
    "BrokenCard2": (lambda: it.card("sky", half=2), 0.1, "box", "Carton"),
    **{f"Puzzle{i + 1 if i else ''}": (lambda i=i: it.puzzle(i), 0.2, "box", "Carton") for i in range(4)},
    "WaterValve": (it.valve, 1, "convex", "Metal"),
    "Shovel": (it.shovel, 1.5, "box", "Metal"),
    "EnergyCell": (it.energy_cell, 2, "convex", "Metal"),
    "Crystal": (it.crystal, 0.5, "convex", "Glass"),
    "PaperRoll": (it.paper_roll, 0.1, "convex", "Cloth"),
    "AlienParcel": (it.parcel, 1, "box", "Carton"),
    "LovePotion": (lambda: it.potion("rose", "heart"), 0.4, "convex", "Bottle"),
    "ShrinkingPotion": (lambda: it.potion("sea", "drop"), 0.4, "convex", "Bottle"),
    "LaxativePotion": (lambda: it.potion("cocoa", "drop"), 0.4, "convex", "Bottle"),
    "GreenPotion": (lambda: it.potion("leaf", "ball"), 0.4, "convex", "Bottle"),
    "RedPotion": (lambda: it.potion("tomato", "ball"), 0.4, "convex", "Bottle"),
    "MagicPotion": (lambda: it.potion("plum", "star"), 0.4, "convex", "Bottle"),
    "Purge": (lambda: it.bottle("moss", "butter"), 0.4, "convex", "Bottle"),
    "ZombieTransmitter": (it.transmitter, 0.5, "box", "Metal"),
    "CompactDisk": (it.disk, 0.1, "box", "Metal"),
    "FuelTank": (it.fuel_tank, 3, "box", "Metal"),
    "Firecracker": (it.firecracker, 0.1, "convex", "Carton"),
    "Wrench": (it.wrench, 0.8, "box", "Metal"),
    "LighterFluid": (lambda: it.tin("sky", "tomato", "amber"), 0.4, "box", "Metal"),
    "FlaskOfOil": (it.flask, 0.5, "convex", "Bottle"),
    "Lighter": (it.lighter, 0.1, "box", "Metal"),
    "FishNet": (it.fish_net, 0.6, "box", "Cloth"),
    "EmptyBucket": (it.bucket, 0.8, "convex", "Metal"),
    "BucketOfWater": (lambda: it.bucket("water"), 4, "convex", "Metal"),
    "PiranhaBucket": (lambda: it.bucket("piranha"), 4, "convex", "Metal"),
    "FireworksBox": (it.fireworks_box, 1.5, "box", "Carton"),
    "HeadScarecrow": (it.scarecrow_head, 1, "convex", "Fruit"),
    "BodyScarecrow": (it.scarecrow_body, 2, "convex", "Cloth"),
    "LegsScarecrow": (it.scarecrow_legs, 2, "convex", "Cloth"),
    "Saw": (it.saw, 0.6, "box", "Metal"),
    "CrowBar": (it.crow_bar, 1.5, "box", "Metal"),
    "Lollipop": (it.lollipop, 0.1, "box", "Wood"),
    "Pumpkin": (it.pumpkin, 2, "sphere", "Fruit"),
    "AlienTablet": (it.tablet, 0.5, "box", "Metal"),
    "Phone": (it.phone, 0.2, "box", "Metal"),
    # things to throw about the house
    "GoldenApple": (it.golden_apple, 0.3, "sphere", "Fruit"),
    "Crate": (lambda: outdoors.crate(0.6), 8, "box", "Wood"),
    "Box": (it.box, 2, "box", "Carton"),
    "Ball": (it.ball, 0.4, "sphere", "Rubber"),
    "Bottle": (it.bottle, 0.5, "convex", "Bottle"),
    "Plate": (it.plate, 0.4, "convex", "Glass"),
    "Vase": (it.vase, 1, "convex", "Glass"),
    "Can": (it.can, 0.3, "convex", "Metal"),
    "Cup": (it.cup, 0.3, "convex", "Glass"),
    "Pan": (it.pan, 1, "convex", "Metal"),
    "Book": (it.book, 0.5, "box", "Carton"),
    "Key": (it.key, 0.1, "box", "Metal"),
    "Lamp": (it.lamp, 1.2, "convex", "Glass"),
    "Radio": (it.radio, 1.5, "box", "Metal"),
    "Teddy": (it.teddy, 0.3, "convex", "Cloth"),
    "Brick": (it.brick, 2, "box", "Stone"),
    "Boot": (it.boot, 0.6, "box", "Cloth"),
    "AlarmClock": (it.alarm_clock, 0.4, "convex", "Metal"),
    "HayBale": (props_yard.hay_bale, 6, "box", "Wood"),
    "CowDung": (props_yard.dung, 3, "convex", "Fruit"),
    "GreenCrystal": (lambda: it.crystal("ok", "mint", "apple"), 1, "convex", "Glass"),
    "WaterBalloon": (race.water_balloon, 0.3, "sphere", "Rubber"),
}


def racing_kart():
    """The kart with its lights. Parts: StopSignals, dark until the game lights them, and SignalLamp, which turns."""
    s, signals = vehicles.kart(), Shape()
    for x in (-1, 1):
        s.box((0.26, 0.1, 0.17), (x * 0.3, 0.76, 0.53), "ink", bevel=0.025)
        signals.box((0.21, 0.1, 0.13), (x * 0.3, 0.785, 0.56), "wine", bevel=0.025)
    s.part("StopSignals", signals, collider="none")
    s.tube([(0.3, 0.74, 0.68), (0.3, 0.76, 1.08)], 0.014, "steel", 6).cylinder(0.085, 0.035, (0.3, 0.76, 1.07), "ink", 12, bevel=0.008)
    lamp = Shape().lathe([(0.07, 0), (0.07, 0.09), (0.045, 0.14), (0, 0.155)], colour="sun", sides=12, smooth=True, material="Glow")
    lamp.box((0.13, 0.05, 0.13), (0, 0.055, 0), "tomato", bevel=0.02)
    s.part("SignalLamp", lamp, (0.3, 0.76, 1.105), collider="none")
    return s


MACHINES = {
    "PumpkinDrone": machine.pumpkin_drone, "Crab": machine.crab, "SecurityCamera": machine.security_camera,
    "Ufo": vehicles.ufo, "Locomotive": vehicles.train, "Kart": racing_kart, "Harvester": vehicles.harvester, "WaterScooter": vehicles.water_scooter, "FlyingBroom": vehicles.flying_broom, "HotAirBalloon": vehicles.balloon,
    "GoldenRing": race.golden_ring, "RedSphere": lambda: race.sphere("tomato"), "GreenSphere": lambda: race.sphere("ok"), "SpeedBooster": race.speed_booster,
    "SpeedDebuffer": race.speed_debuffer, "Obstacle": race.obstacle, "SkyBalloon": race.sky_balloon, "Bomb": race.bomb,
    "BombBooster": lambda: race.booster(race.bomb(), "coral"), "WaterBooster": lambda: race.booster(Shape().add(race.water_balloon(), scale=1.8), "sky"),
}

# What flies and what remains of it: nothing to touch.
SHOTS = {
    "CryoBullet": lambda: gun.shot("sky"), "LightningBullet": lambda: gun.shot("sun"), "GlueBlob": gun.glue_blob, "GlueSplat": gun.glue_splat,
    "Moth": props_yard.moth, "CameraSight": machine.camera_sight,
}


def shade(s, rays=48, strength=0.6):
    """Vertices that see little of the outside get darker, seen from the thing itself."""
    from mathutils import Vector
    from mathutils.bvhtree import BVHTree
    verts, faces = [], []
    for p in s.patches:
        faces += [[i + len(verts) for i in f if i >= 0] for f in p.faces.tolist()]
        verts += p.verts.tolist()
    tree = BVHTree.FromPolygons([Vector(v) for v in verts], faces)
    size = float(np.ptp(np.array(verts), 0).max())
    i = np.arange(rays) + 0.5
    z, a = 1 - 2 * i / rays, np.pi * (1 + 5 ** 0.5) * i
    around = np.stack([np.cos(a) * np.sqrt(1 - z * z), np.sin(a) * np.sqrt(1 - z * z), z], 1)
    for p in s.patches:
        if p.material == "Glow":
            continue
        seen = np.empty(len(p.verts))
        for k, (v, n) in enumerate(zip(p.verts, p.normals)):
            look = around[around @ n > 0.15]
            start = Vector(v + n * size * 0.004)
            seen[k] = np.mean([tree.ray_cast(start, Vector(d), size * 0.6)[0] is None for d in look])
        p.colours = p.colours * (1 - strength * (1 - np.maximum(seen, 0.4)))[:, None]
    return s


def make(name):
    shape, mass, collider, matter = ITEMS[name]
    s = shape()
    s.colliders.clear()
    lo, hi = s.bounds()
    middle = Shape().add(shade(s), -(lo + hi) / 2)
    middle.save(OUT / f"{name}.glb", name=name, dynamic=1, collider=collider, mass=mass, matter=matter)
    return s.triangles()


def make_machine(name):
    def shaded(s):
        for p in s.parts:
            shaded(p.shape)
        return shade(s, strength=0.45)
    s = shaded(MACHINES[name]())
    s.save(OUT / f"{name}.glb", name=name, dynamic=1, collider="none" if s.colliders else "convex")


def make_shot(name):
    SHOTS[name]().save(OUT / f"{name}.glb", name=name, dynamic=1, collider="none")


if __name__ == "__main__":
    OUT.mkdir(parents=True, exist_ok=True)
    heavy = {n: t for n, t in ((n, make(n)) for n in ITEMS) if t > 1500}
    for n in MACHINES:
        make_machine(n)
    for n in SHOTS:
        make_shot(n)
    print(f"{len(ITEMS)} loose things, {len(MACHINES)} machines" + (f", too heavy: {heavy}" if heavy else ""))
