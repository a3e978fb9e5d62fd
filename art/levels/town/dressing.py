"""Furniture: what each room tells about the man who lives there."""
import math

import numpy as np

from kit import Shape, mix, props_items as items, vehicles

from . import fittings as fit, plan
from .dresser import Dresser, T
from .plan import ATTIC, DECK, FLOORS
from .street import awning


def living(level):
    r = Dresser(level, "Living", "FurnitureFirst")
    r.floor(-5.75, 23.4, T.rug(2.6, 3.2, "wine", "butter"))
    r.floor(-7.1, 23.4, T.sofa(2.1, "teal"), 90)
    r.floor(-5.6, 23.4, T.coffee_table(), 88)
    r.floor(-5.0, 21.3, T.armchair("pumpkin"), 165)
    r.wall("n", -3.9, T.television())
    r.wall("s", -5.0, T.grandfather_clock())
    r.wall("w", 21.0, T.floor_lamp("LivingLamp"))
    r.wall("w", 26.2, T.bookcase(1.0, 2.0, "cocoa", 1))
    r.wall("s", -6.6, T.nightstand())
    r.wall("s", -2.7, T.table(0.9, 0.5))
    r.wall("s", -2.7, T.gramophone(), 0.77, gap=0.1)
    r.floor(-3.52, 23.4, T.portrait(5, 0.9), -90, 2.45)
    r.wall("n", -5.05, T.picture(0.55, 0.7, 4), 2.2)
    r.wall("w", 25.1, T.picture(0.5, 0.4, 2), 2.0)
    r.floor(-5.55, 23.7, T.radio(), 70, 0.41)
    r.wall("n", -2.6, T.pot_plant("monstera", "sea"))
    r.floor(-7.45, 20.5, T.pot_plant("snake", "butter", 2))
    r.wall("w", 21.9, T.picture(0.4, 0.5, 6), 2.1)


def kitchen(level):
    r = Dresser(level, "Kitchen", "FurnitureFirst")
    r.wall("w", 27.75, T.fridge("Fridge", "tomato"))
    r.wall("w", 28.65, T.counter("KitchenCounter1", 0.9, "teal"))
    r.wall("w", 30.2, T.sink_counter(None, 1.5, "teal"))
    r.wall("w", 31.45, T.stove("Stove", "cream"))
    r.wall("w", 32.35, T.counter(None, 0.9, "teal"))
    r.wall("w", 31.45, T.hood(), 1.6)
    r.wall("w", 28.6, T.wall_cupboard(None, 0.9, "teal"), 1.5)
    r.wall("w", 32.35, T.wall_cupboard(None, 0.8, "teal"), 1.5)
    r.wall("n", -7.0, T.spice_rack(), 1.6)
    r.floor(-4.6, 29.9, T.table(1.7, 1.0, "honey"), 3)
    r.floor(-4.6, 29.0, T.chair("honey", "tomato"), 175)
    r.floor(-4.4, 30.85, T.chair("honey", "teal", 1), 12)
    r.floor(-3.45, 29.9, T.chair("honey", "tomato", 2), 80)
    r.wall("n", -2.8, T.counter("KitchenCounter2", 0.9, "teal"))
    r.wall("s", -4.0, T.wall_clock(), 2.1)
    r.wall("e", 28.2, T.drawers("KitchenDrawers", 1.1, 3, "teal"))
    r.wall("e", 28.2, T.pot_rail(1.0), 1.8)
    r.floor(-4.6, 29.9, T.ceiling_lamp("KitchenLamp", 0.85, "tomato"), 0, 3.04)
    r.wall("n", -7.2, T.pot_plant("tulips", "tomato", 1), 0.0)
    r.floor(-4.9, 30.0, T.pot_plant("tulips", "white", 3), 0, 0.77)
    r.wall("s", -2.7, T.broom())
    r.wall("e", 29.25, T.bin("teal"))


def hall(level):
    r = Dresser(level, "Hall", "FurnitureFirst")
    r.floor(-0.6, 21.8, T.rug(1.3, 2.2, "tomato", "butter"))
    r.wall("w", 22.0, T.coat_rack())
    r.wall("w", 21.2, T.umbrella_stand())
    r.wall("w", 23.4, T.drawers(None, 1.0, 3, "walnut"))
    r.wall("w", 23.4, T.mirror(1.0), 0.98)
    r.wall("w", 28.0, T.portrait(0, 0.8), 2.1)
    r.wall("w", 32.1, T.bookcase(0.9, 1.9, "oak", 3))
    r.wall("e", 32.4, T.chest())
    r.wall("n", -1.2, T.grandfather_clock("cocoa"))
    r.wall("w", 27.3, T.wall_lamp("HallLamp"), 1.95)
    r.wall("w", 24.3, T.wall_lamp("HallDoorLamp"), 1.95)
    r.wall("e", 29.3, T.picture(0.45, 0.6, 3), 2.0)
    r.wall("n", 1.6, T.pot_plant("palm", "coral"))
    r.wall("w", 26.95, T.pot_plant("fern", "sun", 2))


def monitors(level):
    r = Dresser(level, "Monitors", "FurnitureFirst")
    r.wall("n", 5.6, fit.monitor_wall(3.4))
    r.floor(5.4, 23.4, T.armchair("navy"), 176)
    r.wall("s", 3.4, T.bookcase(1.0, 2.0, "iron", 7))
    r.wall("w", 24.3, T.drawers(None, 0.8, 4, "slate"))
    r.floor(7.4, 20.7, T.chest(None, "iron"), 20)
    r.wall("s", 7.0, T.picture(0.8, 0.6, 7), 2.2)
    r.wall("w", 23.0, T.picture(0.6, 0.45, 5), 2.0)
    level.marker("ScreenGlow", (5.6, 23.9, FLOORS[0] + 1.6), lamp="point", color="#7de8d8", range=6, intensity=2.4, soft=0.5, when="always")
    r.wall("e", 21.2, T.filing_cabinet())
    r.wall("n", 3.0, T.pot_plant("dead", "iron"))
    r.floor(3.3, 22.9, T.boxes(3), 15)
    r.wall("n", 7.6, T.vending_machine("navy"))


def laundry(level):
    r = Dresser(level, "Laundry", "FurnitureFirst")
    r.wall("s", 4.1, T.washing_machine())
    r.wall("s", 4.85, T.washing_machine())
    r.wall("s", 6.3, T.drawers("LaundryDrawers", 1.1, 3, "white"))
    r.wall("n", 4.4, T.wardrobe("LaundryCupboard", 1.3, "mint"))
    r.wall("s", 4.5, T.wall_shelf(1.4, 2), 1.6)
    r.wall("n", 3.2, T.stool("white"))
    r.wall("s", 7.4, T.boiler())
    r.wall("w", 26.4, T.laundry_basket())
    r.wall("n", 7.6, T.vacuum_cleaner())
    r.wall("e", 26.0, T.broom())
    lamp = T.ceiling_lamp("LaundryLamp", 0.5, "sun")
    lamp.markers[0].extras["intensity"] = 1.5                  # all is white in here
    r.floor(5.2, 27.2, lamp, 0, 3.04)
    level.marker("LaundryDayLamp", (5.2, 27.2, FLOORS[0] + 2.2), lamp="point", color="#ffe0ac", range=6, intensity=0.2, soft=0.3, when="day")
    level.marker("BoilerLight", (7.2, 26.3, FLOORS[0] + 0.9), lamp="point", color="#ff8a48", range=5, intensity=0.9, soft=0.2, when="night")


def bathroom(level):
    r = Dresser(level, "Bathroom", "FurnitureFirst")
    r.wall("e", 31.4, T.bathtub("white", True), turn=0)
    r.wall("n", 3.5, T.toilet())
    r.wall("s", 4.2, T.washbasin())
    r.wall("s", 4.2, T.bathroom_cabinet(), 1.5)
    r.wall("s", 3.1, T.drawers("BathDrawers", 0.7, 3, "white"))
    r.floor(5.6, 31.0, T.bath_mat("tomato"), 90)
    r.wall("n", 6.6, T.towel_rail("coral"), 1.3)
    r.wall("s", 5.2, T.scales())
    r.wall("s", 7.6, T.laundry_basket())
    r.wall("n", 4.3, T.stool("white"))
    r.wall("w", 32.4, T.pot_plant("fern", "white", 4))
    r.wall("w", 29.7, T.picture(0.4, 0.5, 6, "white"), 2.0)


def garage(level):
    r = Dresser(level, "Garage", "FurnitureFirst")
    r.wall("n", 10.0, T.workbench())
    r.wall("n", 12.4, T.bookcase(1.3, 2.1, "iron", 9))
    r.wall("w", 30.8, T.barrel())
    r.wall("w", 30.0, T.barrel())
    r.wall("e", 27.2, T.chest("GarageChest", "slate"))
    r.wall("n", 10.0, T.tool_wall(1.6), 1.3)
    r.wall("w", 29.0, T.tyres())
    r.wall("e", 30.6, T.stepladder())
    r.wall("n", 11.3, T.paint_cans())
    r.floor(10.6, 28.8, vehicles.scooter("sun"), 160)
    r.wall("n", 13.05, T.barrel("tomato"))
    r.wall("w", 28.6, T.wall_lamp("GarageLamp"), 2.0)


def bedroom(level):
    r = Dresser(level, "Bedroom", "FurnitureSecond")
    r.floor(-5.2, 22.1, T.rug(2.6, 2.0, "plum", "rose"))
    r.wall("w", 20.9, T.nightstand("BedroomStand"))
    r.floor(-6.9, 22.4, T.bed(1.6, "tomato", "walnut"), 90)
    r.wall("w", 20.9, T.table_lamp("BedroomLamp"), 0.57, gap=0.12)
    r.floor(-3.86, 23.4, T.wardrobe("BedroomWardrobe", 1.4, "walnut"), -90)      # its back to the chimney
    r.wall("n", -4.6, T.portrait(6, 0.7), 2.1)
    r.wall("s", -4.0, T.stool("cocoa"))
    r.wall("e", 24.55, T.coat_rack())
    r.wall("n", -7.5, T.pot_plant("cactus", "tomato", 1))
    r.wall("w", 23.95, T.pot_plant("snake", "plum", 3))
    r.wall("e", 22.05, T.portrait(8, 0.7), 2.1)


def secret(level):
    r = Dresser(level, "Secret", "FurnitureSecond")
    r.floor(-5.2, 26.9, T.round_rug(1.5, "navy", "gold"))
    r.wall("n", -4.2, T.desk("SecretDesk", "walnut"))
    r.wall("n", -6.2, T.bookcase(1.3, 2.2, "walnut", 4))
    r.wall("n", -2.9, T.bookcase(1.0, 2.2, "walnut", 6))
    r.wall("w", 26.6, T.picture(1.2, 0.9, 3), 2.2)
    r.wall("e", 27.8, T.chest("SecretChest"))
    level.marker("SecretGlow", (-5.2, 26.9, FLOORS[1] + 1.9), lamp="point", color="#ffc060", range=7, intensity=6.0, soft=0.2, when="always")
    r.floor(-7.2, 27.4, T.telescope(), 150)
    r.floor(-2.7, 27.0, T.trunk_pile(), -80)
    r.wall("s", -3.6, T.wall_shelf(1.4, 9), 1.6)
    r.wall("s", -4.9, T.picture(0.8, 0.6, 3), 2.1)


def study(level):
    r = Dresser(level, "Study", "FurnitureSecond")
    r.floor(-5.2, 31.3, T.rug(2.4, 1.8, "moss", "gold"))
    r.floor(-5.4, 31.3, T.desk("StudyDesk", "walnut"), 0)
    r.floor(-5.5, 32.2, T.chair("walnut", "wine"), 8)
    r.floor(-5.95, 31.4, T.table_lamp("StudyLamp", "amber"), 0, 0.77)
    r.wall("s", -6.6, T.bookcase(1.4, 2.3, "walnut", 11))
    r.wall("s", -5.1, T.bookcase(1.4, 2.3, "walnut", 12))
    r.wall("s", -3.4, T.grandfather_clock())
    r.wall("w", 29.3, T.armchair("wine"), turn=-15)
    r.wall("n", -3.0, T.piano())
    r.wall("e", 32.2, T.portrait(2, 0.8), 2.2)
    r.wall("n", -7.4, T.pot_plant("palm", "brick", 5))
    r.wall("w", 32.3, T.trophy_case())
    r.wall("e", 29.2, T.birdcage())


def landing(level):
    r = Dresser(level, "Landing", "FurnitureSecond")
    r.floor(-0.8, 25, T.rug(1.3, 4.2, "wine", "gold"))
    r.wall("w", 23.3, T.bookcase(1.2, 1.5, "oak", 8))
    r.wall("w", 25.2, T.portrait(7, 0.9), 2.2)
    r.wall("w", 26.6, T.picture(0.55, 0.45, 0), 2.0)
    r.wall("w", 28.2, T.drawers("LandingDrawers", 1.1, 3, "honey"))
    r.wall("w", 28.2, T.wall_lamp("LandingLamp"), 1.95)
    r.wall("w", 22.35, T.wall_lamp("LandingDoorLamp"), 1.95)
    r.wall("e", 28.5, T.wardrobe("LandingWardrobe", 1.3, "honey"))
    r.wall("w", 32.3, T.armchair("amber"), turn=20)
    r.wall("w", 24.35, T.pot_plant("monstera", "plum", 6))
    r.wall("n", -1.5, T.pot_plant("palm", "teal", 7))
    r.wall("s", 1.65, T.fish_tank())
    r.wall("e", 32.4, T.mirror(1.6))


def nursery(level):
    r = Dresser(level, "Nursery", "FurnitureSecond")
    r.floor(5.2, 23.4, T.round_rug(1.3, "lilac", "cream"))
    r.wall("n", 4.0, T.bunk_bed())
    r.wall("n", 6.9, T.drawers("NurseryDrawers", 1.0, 2, "white"))
    r.wall("e", 21.2, T.wardrobe("NurseryWardrobe", 1.2, "rose"))
    r.floor(6.6, 24.2, T.rocking_chair(), 240)
    r.wall("s", 3.4, T.chest("ToyChest", "sky"))
    r.wall("e", 25.3, T.picture(0.7, 0.5, 4), 2.0)
    for i, (x, y, c) in enumerate(((5.7, 21.0, "tomato"), (6.05, 20.9, "sun"), (5.86, 20.95, "sea"), (5.6, 24.0, "leaf"))):
        r.floor(x, y, Shape().box((0.26, 0.26, 0.26), colour=c, bevel=0.03).box((0.16, 0.27, 0.16), (0, 0, 0.05), "cream", bevel=0), i * 31, 0.27 if i == 2 else 0.0)
    r.wall("n", 6.9, T.table_lamp("NurseryLamp", "rose"), 0.78, gap=0.1)
    r.wall("n", 5.6, T.doll_house())
    r.floor(4.6, 22.5, T.rocking_horse(), 150)
    r.floor(3.5, 23.6, T.toy_train(), 40)
    r.floor(6.9, 22.5, T.hobby_blocks(), 15)
    r.wall("w", 25.6, T.crib("white"))
    r.wall("e", 24.5, T.pot_plant("dead", "rose", 2))


def guest(level):
    r = Dresser(level, "Guest", "FurnitureSecond")
    r.floor(5.4, 29.6, T.rug(2.2, 1.7, "sea", "cream"))
    r.wall("s", 4.4, T.bed(1.4, "sun", "white"))
    r.wall("s", 5.6, T.nightstand("GuestStand", "white"))
    r.wall("s", 5.6, T.table_lamp("GuestLamp", "sun"), 0.57, gap=0.12)
    r.wall("s", 7.2, T.wardrobe("GuestWardrobe", 1.2, "cream"))
    r.wall("n", 3.4, T.mirror())
    r.wall("n", 7.2, T.desk("GuestDesk", "white"))
    r.floor(6.7, 31.6, T.chair("white", "sea"), 170)
    r.wall("e", 27.9, T.picture(0.5, 0.7, 2), 2.1)
    r.wall("n", 4.25, T.pot_plant("fern", "coral", 8))
    r.wall("w", 28.2, T.trunk_pile())
    r.floor(3.3, 31.8, T.easel(2), -140)
    r.wall("w", 32.4, T.pot_plant("palm", "white", 9))
    r.floor(4.45, 31.9, T.stool("white"))
    level.marker("GuestDayLamp", (5.6, 29.9, FLOORS[1] + 2.1), lamp="point", color="#ffdca4", range=6.5, intensity=0.35, soft=0.3, when="day")


def workshop(level):
    r = Dresser(level, "Workshop", "FurnitureThird")
    r.wall("w", 21.4, T.workbench())
    r.wall("w", 24.0, T.workbench())
    r.wall("n", -3.8, T.bookcase(1.3, 2.1, "iron", 13))
    r.wall("n", -1.2, T.barrel())
    r.wall("n", -0.5, T.barrel())
    r.wall("n", -2.2, T.chest("WorkshopChest", "pumpkin"))
    r.floor(-1.5, 24.9, T.stool(), 0)
    r.wall("w", 22.6, T.wall_shelf(1.6, 5), 1.7)
    r.floor(-1.0, 22.4, T.ceiling_lamp("WorkshopLamp", 0.6, "pine"), 0, 2.84)
    r.wall("w", 21.4, T.tool_wall(1.4), 1.45)
    r.floor(-1.2, 25.6, T.mannequin(), 200)
    r.wall("w", 25.6, T.paint_cans())
    r.wall("e", 24.2, T.metal_shelf(1.2, 2))
    r.wall("e", 25.8, T.boxes(5))
    r.floor(-4.2, 20.6, T.stepladder(), 30)


def gallery(level):
    r = Dresser(level, "Gallery", "FurnitureThird")
    r.floor(3.6, 24.8, T.rug(1.5, 5, "walnut", "gold"))
    for i, y in enumerate((21.0, 22.7, 24.4, 26.1, 27.8)):
        r.wall("e", y, T.portrait((6, 3, 1, 2, 4)[i], 1.1 - 0.1 * (i % 2), "gold"), 2.25 - 0.06 * (i % 3))
    r.wall("e", 25.2, T.chest("GalleryChest"))
    r.wall("e", 31.6, T.sofa(1.7, "wine"))
    r.wall("n", 1.1, T.bookcase(1.0, 2.0, "cocoa", 14))
    r.wall("e", 29.6, T.wall_lamp("GalleryLamp"), 1.9)
    r.wall("e", 23.55, T.wall_lamp("GalleryDoorLamp"), 1.95)
    r.wall("n", 4.4, T.pot_plant("snake", "gold", 3))
    r.wall("w", 28.0, T.trophy_case())
    r.wall("w", 32.0, T.mannequin())
    r.wall("e", 20.6, T.pot_plant("dead", "wine", 4))


def observatory(level):
    r = Dresser(level, "Observatory", "FurnitureThird")
    r.floor(-2.3, 30.0, T.round_rug(1.5, "navy", "sun"))
    r.floor(-2.3, 31.4, T.telescope(lift=0.58), 180)
    r.wall("w", 28.0, T.desk("ObservatoryDesk", "navy"))
    r.wall("s", -3.6, T.bookcase(1.4, 2.2, "navy", 15))
    r.wall("s", -1.9, T.bookcase(1.2, 1.6, "navy", 16))
    r.wall("w", 30.4, T.picture(1.3, 0.95, 3), 2.2)
    r.wall("n", -4.3, T.armchair("denim"), turn=25)
    r.wall("e", 27.4, T.drawers("ObservatoryDrawers", 0.9, 3, "denim"))
    r.wall("w", 28.2, T.table_lamp("ObservatoryLamp", "sea"), 0.77, gap=0.15)
    r.floor(-4.3, 27.0, T.pot_plant("cactus", "sun", 5))
    r.wall("n", -0.4, T.easel(4))
    r.wall("w", 31.5, T.fish_tank())
    r.wall("s", -0.6, T.trunk_pile())


def attic(level):
    def put(x, y, thing, turn=0, z=0.0):
        level.add(thing, (x, y, ATTIC + z), turn, cell="FurnitureThird")
    put(-1.6, 22.2, T.chest("AtticChest", "oak"), 12)
    put(2.9, 21.2, T.drawers("AtticDrawers", 1.0, 2, "driftwood"), -80)
    put(3.4, 24.0, T.rocking_chair(), -60)
    put(3.2, 29.6, T.wardrobe("AtticWardrobe", 1.3, "driftwood"), -90)
    put(-3.3, 26.0, T.bed(0.95, "denim", "driftwood"), 4)
    put(1.6, 32.2, T.mirror(), 15)
    put(3.3, 31.6, T.gramophone(), 30)
    put(-3.4, 30.0, T.chest("AtticTrunk", "wine"), 80)
    for i, (x, y, s) in enumerate(((-4.15, 20.6, 0.6), (-3.4, 20.55, 0.5), (-4.1, 20.65, 1.1), (4.1, 26.4, 0.55), (4.0, 27.2, 0.5), (-4.15, 32.5, 0.6))):
        low = 0.6 if i == 2 else 0
        put(x, y, Shape().box((s, s * 0.9, s * 0.8) if i != 2 else (0.5, 0.45, 0.4), colour=mix("sand", "oak", 0.2 * (i % 3)), bevel=0.015).box((0.08, s * 0.92, 0.01), (0, 0, s * 0.8 if i != 2 else 0.4), "cream", bevel=0).collide((s, s * 0.9, s * 0.8)), i * 23, low * 0.8)
    put(0.6, 29.4, T.ceiling_lamp("AtticLamp", 0.4, "pumpkin"), 0, 2.5)
    put(-0.9, 24.6, T.ceiling_lamp("AtticStairsLamp", 0.4, "teal"), 0, 2.5)
    put(2.9, 21.2, T.table_lamp("AtticDrawersLamp", "amber"), 0, 0.78)
    put(-1.9, 31.7, T.mannequin(), 10)
    put(0.2, 20.9, T.birdcage(), 0)
    put(3.7, 28.2, T.boxes(7), -90)
    put(-3.9, 23.2, T.crib("driftwood"), 90)
    put(3.95, 25.5, T.rocking_horse(), 100)
    put(-1.0, 20.9, T.sewing_table(), 180)
    put(-3.9, 28.4, T.trunk_pile(), 95)


def home(level):
    r = Dresser(level, "HomeLiving", "PlayerHome")
    r.floor(-4.4, -17.2, T.rug(2.6, 2.0, "teal", "cream"))
    r.wall("w", -18.9, T.sofa(2.0, "coral"))
    r.wall("s", -4.4, T.television())
    r.wall("s", -2.6, T.bookcase(1.1, 1.9, "honey", 2))
    r.wall("s", -6.4, T.wardrobe("HomeWardrobe", 1.0, "honey"))
    r.floor(-4.2, -16.6, T.round_table(0.55), 0)
    r.floor(-3.5, -16.0, T.chair("honey", "sun"), -50)
    r.wall("w", -14.2, T.drawers("HomeDrawers", 1.0, 3, "white"))
    r.wall("w", -14.2, T.picture(0.6, 0.45, 0), 1.9)
    r.wall("e", -13.7, T.coat_rack())
    r = Dresser(level, "HomeBedroom", "PlayerHome")
    r.floor(0.6, -17, T.rug(2, 1.6, "sky", "white"))
    r.wall("e", -19.7, T.bed(1.3, "sea", "honey"))
    r.wall("e", -15.4, T.nightstand("HomeStand", "honey"))
    lamp = T.table_lamp("HomeBedLamp")
    lamp.markers[0].extras.update(color="#ffae66", intensity=1.6)
    r.wall("e", -15.4, lamp, 0.57, gap=0.12)
    r.wall("n", 0.8, T.curtains(2.2, 2.4, "tomato"))
    r.wall("e", -17.5, T.curtains(1.7, 2.4, "tomato"))
    r.floor(2.05, -13.55, T.armchair("pumpkin"), -38)
    r.floor(2.05, -13.6, items.teddy(), -30, 0.47)
    r.floor(0.75, -14.9, T.round_rug(1.15, "teal", "butter"))
    r.floor(0.3, -14.7, T.toy_train(), 25, 0.02)
    r.wall("w", -14.93, T.bookcase(0.75, 1.25, "honey", 9))
    r.wall("w", -14.93, T.radio("sun"), 1.25, gap=0.1)
    r.wall("n", -0.95, T.picture(0.45, 0.6, 3), 1.95)
    r.wall("e", -13.6, T.picture(0.5, 0.4, 0), 1.95)
    level.add(fairy_lights([(-1.5, -13.2), (-1.5, -12.66), (2.88, -12.66), (2.88, -16.4)]), (0, 0, 3.0), cell="PlayerHome")
    r.wall("s", 0.2, T.desk("HomeDesk", "honey"))
    r.floor(0.1, -19.7, T.chair("honey", "tomato"), 175)
    r.wall("w", -13.7, T.wardrobe("HomeBedWardrobe", 1.2, "white"))
    r.wall("s", -1.0, T.picture(0.5, 0.7, 2), 2.0)
    level.add(T.chest("Chest", "cocoa"), (-6.45, -11.3, 0.0), 180, cell="PlayerHome")
    r.wall("n", -0.9, T.pot_plant("monstera", "tomato", 2))
    r.wall("w", -20.2, T.pot_plant("palm", "coral", 3))
    r.wall("s", 2.2, T.bookcase(1.0, 1.8, "honey", 4))
    r.wall("w", -18.3, T.picture(0.6, 0.5, 1), 2.0)
    r.wall("w", -19.6, T.mirror(1.5))
    r = Dresser(level, "HomeLiving", "PlayerHome")
    r.wall("n", -6.4, T.pot_plant("fern", "sun", 4))
    r.wall("e", -18.2, T.drawers(None, 1.0, 2, "honey"))
    r.wall("e", -18.2, T.radio(), 0.78, gap=0.1)
    r.wall("e", -19.8, T.armchair("teal"), turn=15)
    r.wall("e", -18.3, T.picture(0.8, 0.55, 2), 1.9)
    r.wall("s", -3.6, T.pot_plant("tulips", "white", 5))
    level.add(T.deck_chair("sea"), (-2.9, -11.6, 0.3), 200, cell="PlayerHome")


def fairy_lights(corners):
    """Little lamps of many colours along the walls of a room, hung up by somebody who doesn't like the dark."""
    s, n = Shape(), 0
    for (ax, ay), (bx, by) in zip(corners, corners[1:]):
        arcs = max(1, round(math.hypot(bx - ax, by - ay) / 0.75))
        for k in range(arcs):
            at = [(ax + (bx - ax) * t, ay + (by - ay) * t, -0.16 * math.sin(math.pi * (t * arcs - k))) for t in np.linspace(k / arcs, (k + 1) / arcs, 5)]
            s.tube(at, 0.006, "pine", 3, light=0.2)
            for p in at[1:4]:
                s.ball(0.028, (p[0], p[1], p[2] - 0.03), ("lamp", "amber", "coral", "sun", "rose")[n % 5], 6, 4, material="Lamp", light=0.3)
                n += 1
    return s.marker("HomeFairyLight", (0.7, -13.4, -0.35), lamp="point", color="#ffa45c", range=4.5, intensity=0.75, soft=0.4, when="night")


def den():
    """Somebody's camp on the roof: what one finds after the climb."""
    s = Shape()
    s.add(T.rug(2.9, 2.3, "teal", "butter"), (0, 0, 0.012))
    for x in (-1.6, 1.6):
        for y, h in ((-1.3, 1.95), (1.3, 2.35)):
            s.box((0.08, 0.08, h), (x, y, 0), "driftwood", bevel=0.01).collide((0.1, 0.1, h), (x, y, h / 2))
    s.add(awning(3.5, 2.9, 1.95, 2.35, 7))
    for c, x, y, a in (("tomato", -0.85, 0.55, 10), ("sun", -0.95, -0.35, 50), ("sea", 0.9, -0.5, -15), ("plum", 0.2, 0.85, 80)):
        s.box((0.52, 0.52, 0.16), (x, y, 0.02), c, bevel=0.07, rot=(0, 0, a))
    s.add(T.fruit_crate("apple"), (1.15, 0.75, 0.0), 20).add(T.radio(), (-0.05, 0.12, 0.32), 170)
    s.box((0.9, 0.55, 0.3), (0, 0, 0.02), "honey", bevel=0.02).collide((0.9, 0.55, 0.32), (0, 0, 0.16))
    for x, y, c in ((0.28, -0.12, "tomato"), (0.33, 0.14, "sky")):
        s.add(items.cup(c), (x, y, 0.32), x * 400)
    for i in range(4):                          # comics
        s.box((0.24, 0.33, 0.012), (-0.3, -0.05, 0.32 + i * 0.013), ("sun", "sea", "coral", "apple")[i], bevel=0, rot=(0, 0, i * 17 - 20), without="d", light=0.3)
    s.add(T.chest("RoofChest", "wine"), (0.95, -1.05, 0), 195)
    for i, (x, y) in enumerate(((0.78, -1.02), (1.0, -1.1), (1.13, -0.98))):
        s.add(items.apple("gold", "sun", 10, "Gold"), (x, y, 0.08), i * 90, 1.3)
    line = [(-1.6, -1.34, 1.9), (-0.8, -1.4, 1.74), (0, -1.42, 1.7), (0.8, -1.4, 1.74), (1.6, -1.34, 1.9)]
    s.tube(line, 0.008, "ink", 3, light=0.2)
    for i in range(9):
        t = i / 2
        a, b = line[min(int(t), 3)], line[min(int(t), 3) + 1]
        k = t - min(int(t), 3)
        s.ball(0.045, tuple(p + (q - p) * k - (0.05 if j == 2 else 0) for j, (p, q) in enumerate(zip(a, b))), ("tomato", "sun", "sea", "apple", "coral")[i % 5], 7, 5, material="Lamp", light=0.3)
    s.marker("RoofDenLight", (0, -0.9, 1.55), lamp="point", color="#ffb060", range=6, intensity=2.0, soft=0.25, when="night")
    # a flag that can be seen from the street
    s.tube([(-1.9, 1.5, 0), (-1.9, 1.5, 3.3)], 0.03, "driftwood", 6)
    for side in (1, -1):
        s.polygon([(-1.87, 1.5 - 0.002 * side, 2.55), (-0.9, 1.5 - 0.002 * side, 2.75), (-0.95, 1.5 - 0.002 * side, 3.1), (-1.87, 1.5 - 0.002 * side, 3.2)][::side], "tomato")
        s.polygon([(-1.5 + 0.15 * math.cos(t), 1.5 - 0.006 * side, 2.9 + 0.15 * math.sin(t)) for t in np.linspace(0, math.tau, 9)[:-1]][::side], "gold")
    return s


def outside(level):
    """Porch, balcony, back door, and the roof where he sits at night."""
    def put(x, y, z, thing, turn=0):
        level.add(thing, (x, y, z), turn)
    f1, f2 = FLOORS[:2]
    put(0.2, 19.3, f1, T.rug(1.2, 0.7, "brick", "sand"))
    put(-4.9, 19.2, f1, T.rocking_chair("honey"), 12)
    put(-3.9, 19.5, f1, T.pot_plant("fern", "teal", 2))
    put(2.3, 17.7, f1, T.pot_plant("tulips", "sun", 4))
    put(-5.5, 17.7, f1, T.pot_plant("palm", "coral", 5))
    put(-1.4, 19.55, f1, T.umbrella_stand())
    put(-2.2, 19.4, f1, T.fruit_crate("apple"), 8)
    put(-1.7, 18.2, f2, T.deck_chair("tomato"), 20)
    put(-2.9, 19.5, f2, T.pot_plant("cactus", "sun", 1))
    put(1.5, 19.4, f2, T.pot_plant("monstera", "tomato", 3))
    put(2.4, 17.6, f2, T.pot_plant("snake", "sea", 6))
    put(1.9, 30.2, DECK, T.deck_chair("sea"), -30)
    put(1.2, 31.6, DECK, T.telescope("tomato"), 190)
    put(2.7, 29.0, DECK, T.fruit_crate("apple"), 25)
    put(-2.6, 31.9, DECK, T.pot_plant("palm", "butter", 2))
    put(-2.5, 21.2, DECK, T.pot_plant("cactus", "teal", 4))
    put(2.2, 21.6, DECK, T.barrel_stove(), 0)
    level.add(den(), (0.9, 25.9, DECK), cell="Den")
    b = Shape().box((1.9, 1.1, 0.1), (0, -0.6, 2.55), "pine", bevel=0.03, rot=(9, 0, 0)).box((1.5, 0.7, 0.15), (0, -0.45, 0), "stone", bevel=0.03, without="d").collide((1.5, 0.7, 0.15), (0, -0.45, 0.08))
    for x in (-0.8, 0.8):
        b.box((0.07, 0.9, 0.07), (x, -0.45, 2.2), "cocoa", bevel=0.01, rot=(38, 0, 0))
    b.ball(0.1, (1.05, -0.16, 2.25), "lamp", sides=8, rings=5, material="Lamp").marker("BackLight", (1.05, -0.4, 2.15), lamp="point", color="#ffc05c", range=7, intensity=2.2, when="night")
    put(-5.2, 33.12, 0, b, 180)
    put(-3.9, 33.7, 0, T.milk_churn())
    put(-6.6, 33.6, 0, T.pot_plant("tulips", "tomato", 6))
    put(2.6, 33.75, 0, T.watering_can(), 40)
    put(6.7, 33.6, 0, T.barrel())


def barn(level):
    x0, y0, x1, y1 = plan.BARN
    def put(x, y, thing, turn=0):
        level.add(thing, (x, y, 0.1), turn, cell="Barn")
    put(x1 - 1.3, y0 + 4.4, T.workbench(), -90)
    put(x1 - 0.6, y0 + 5.7, T.barrel())
    put(x0 + 0.55, y0 + 2.6, T.ladder(), 90)
    put(x0 + 0.6, y0 + 0.7, T.feed_sack(), 30)
    put(x0 + 1.2, y0 + 0.6, T.feed_sack(), -20)
    put(x1 - 3.4, y1 - 0.8, T.milk_churn())
    put(x1 - 2.7, y1 - 0.7, T.milk_churn(), 40)
    put(x0 + 4.1, y1 - 0.7, T.garden_tools())
    put(x0 + 3.6, y0 + 5.0, T.trough(), 80)
    put(x1 - 1.0, y0 + 0.8, T.wheelbarrow("earth"), 200)
    put(x0 + 0.7, y0 + 4.4, T.metal_shelf(1.2, 4), 90)


def build(level):
    for f in (outside, barn, living, kitchen, hall, monitors, laundry, bathroom, garage, bedroom, secret, study, landing, nursery, guest, workshop, gallery, observatory, attic, home):
        f(level)
