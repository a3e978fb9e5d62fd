"""The crew's quarters: four capsules, one kitchen, and a crab's idea of shoes."""
from kit import Shape, props_items as items
from kit.palette import mix

from .dresser import Hall, T, pillars
from .lamps import lamp
from .plan import QUARTERS

S, E, N, W = range(4)


def card_game():
    """Somebody left with a good hand."""
    s = T.round_table(0.62, "teal")
    for i in range(9):
        s.box((0.09, 0.13, 0.006), (-0.2 + i % 5 * 0.1, -0.18 + i // 5 * 0.3, 0.75 + 0.004 * (i % 2)), ("white", "tomato")[i % 3 == 0], bevel=0, rot=i * 37, light=0.3)
    for x, y, c in ((0.32, 0.1, "sun"), (-0.34, 0.12, "tomato")):
        s.add(items.cup(c), (x, y, 0.75), x * 300)
    for i in range(6):
        s.add(items.apple("gold", "sun", 10, "Gold"), (0.02 + (i % 3) * 0.09, 0.02 + (i // 3) * 0.09, 0.75), i * 50, 0.8)
    return s


def boots():
    """Three pairs, all for the same person."""
    s = Shape()
    for i in range(6):
        s.add(items.boot(), (i * 0.2 - 0.5, 0, 0), 180 + (i * 7 % 11 - 5), 0.85)
    return s


def line_of_suits():
    s = Shape().tube([(-2.2, 0, 2.35), (-1, 0, 2.24), (0, 0, 2.2), (1, 0, 2.24), (2.2, 0, 2.35)], 0.012, "cream", 4)
    for x, c, w in ((-1.7, "sea", 0.42), (-1.1, "sun", 0.3), (-0.55, "tomato", 0.5), (0.9, "white", 0.46), (1.5, "lilac", 0.3)):
        s.box((w, 0.03, 0.62), (x, 0, 1.6), c, bevel=0.012, rot=(0, 3 * (x > 0), 0))
        for k in (-1, 1):
            s.box((0.05, 0.05, 0.1), (x + k * w * 0.36, 0, 2.18), "honey", bevel=0.008)
    for i, x in enumerate((0.05, 0.22, 0.4)):                # socks
        s.prism([(-0.05, 0), (0.12, 0), (0.12, 0.08), (0.05, 0.1), (0.05, 0.34), (-0.05, 0.34)], 0.03, (x, 0, 1.86), ("tomato", "butter", "sea")[i])
    return s


def build(level):
    h = Hall(level, QUARTERS, "Quarters")
    level.add(pillars(QUARTERS, 0, 2.6, mix("cream", "white", 0.4), "lamp", every=4.4, deep=0.2, wide=0.3,
                      skip=lambda x, y: (x > -9.5 and -2 < y < 2) or (y > 7.5 and -17.5 < x < -13.5)), cell="Quarters")
    for x in (-19.8, -17.65, -15.5, -13.35, -11.2):          # beams under the roof, with whatever has to hang
        h.put(x, 1.5, Shape().box((0.22, 11.6, 0.2), (0, 0, 0), "honey", bevel=0.03, without="u"), 0, 3.22)
    for x, y, n in ((-19.8, -1.6, 1), (-13.35, 6.2, 2), (-11.2, -1.7, 3)):
        h.put(x, y, T.hanging_plant(("cream", "coral", "sea")[n - 1]), n * 50, 3.22)
    # lockers part beds from sofas
    for i in range(2, 5):
        h.put(-18.6 + i * 0.57, -0.9, T.locker(None if i != 2 else "CrewLocker", ("sea", "coral", "sun", "sea", "white")[i]))
        h.put(-18.6 + i * 0.57, -0.3, T.locker(None, ("coral", "sea", "white", "coral", "sun")[i]), 180)
    h.put(-13.2, -0.7, T.bookcase(1.5, 1.9, "honey", 2))
    h.put(-13.2, -0.35, T.bookcase(1.5, 1.9, "honey", 5), 180)
    h.put(-13.6, -0.55, items.teddy(), 200, 1.92)
    for i, (x, c) in enumerate(((-20.2, "tomato"), (-17.6, "sea"), (-13.4, "plum"), (-10.8, "sun"))):
        h.put(x, -2.0, T.rug(1.2, 0.7, c, "cream"))
        h.wall(S, -(x + 15.5) + 1.0, T.nightstand(f"CrewStand{i + 1}", "white"))
        h.wall(S, -(x + 15.5) + 1.0, T.table_lamp(None, c), 0.57, gap=0.12)
    # the sunken evening: sofa, cards, television
    h.put(-15.6, 3.0, T.round_rug(2.1, "coral", "butter"))
    h.put(-15.6, 1.35, T.sofa(2.2, "teal"), 180)
    h.put(-15.6, 3.1, card_game(), 20)
    h.put(-17.2, 3.4, T.armchair("sun"), 75)
    h.put(-14.1, 3.5, T.stool("tomato"), 0)
    h.wall(W, 1.6, T.television())
    h.wall(W, 0.2, T.gramophone())
    h.wall(W, -5.2, T.wallscreen(1.0, 0), 1.6)
    # north-west: a kitchen; the fridge is the only one in the world that warms
    h.wall(N, -6.0, T.fridge("CrewFridge", "tomato"))
    h.wall(N, -5.0, T.counter("CrewCounter", 0.9, "sun"))
    h.wall(N, -3.9, T.sink_counter("CrewSink", 1.2, "sun"))
    h.wall(N, -2.7, T.stove("CrewStove", "cream"))
    h.wall(N, -4.9, T.wall_cupboard("CrewCupboard", 0.9, "sun"), 1.5)
    h.wall(N, -2.7, T.hood("cream"), 1.6)
    h.put(-20.2, 5.2, T.table(1.7, 0.85, "white"), 3)
    h.put(-20.3, 5.2, T.birthday_cake(), 0, 0.76)
    for i, (x, y, a) in enumerate(((-20.8, 4.4, 190), (-19.7, 4.3, 170), (-20.3, 6.0, 5))):
        h.put(x, y, T.chair("white", ("tomato", "sea", "sun")[i], i), a)
    # north-east: water, soap, and a line for the wash
    h.wall(N, 2.3, T.washing_machine())
    h.wall(N, 3.3, T.washbasin("white"))
    h.wall(N, 3.3, T.bathroom_cabinet(), 1.5)
    h.wall(N, 5.4, T.shower("sky"))
    h.wall(E, -3.2, T.laundry_basket())
    h.put(-11.6, 4.6, line_of_suits(), 8)
    h.wall(E, -0.8, boots())
    h.wall(E, 3.1, T.locker("CrewLockerTwo", "sun"))
    h.wall(E, -2.0, T.coat_rack())
    h.put(-9.9, 0, T.rug(1.1, 1.8, "wine", "cream"))
    for side, along, n in ((E, -4.2, 4), (W, 0.1, 7), (W, 3.5, 2)):
        h.wall(side, along, T.picture(0.8, 0.6, n), 2.1)
    h.wall(W, 5.6, T.pot_plant("monstera", "coral", 3))
    h.put(-9.6, 7.3, T.pot_plant("palm", "teal", 2))
    h.wall(W, -2.2, T.toy_train(), turn=0)
    h.put(-16.6, 7.2, T.vacuum_cleaner(), 30)
    h.put(-18.9, 2.6, T.fruit_crate("apple"), 70)
    h.put(-12.2, 1.9, T.doll_house(), -60)
    h.put(-13.0, 2.6, T.hobby_blocks(), 20)
    for name, (x, y) in {"CrewLampSofa": (-15.6, 2.9), "CrewLampKitchen": (-19.9, 5.6), "CrewLampBath": (-11.2, 5.4)}.items():
        h.put(x, y, T.ceiling_lamp(None, 0.5, "tomato" if "Sofa" in name else "sun"), 0, 3.4)
        lamp(level, name, (x, y, 2.6), "#ffcf9a", 5, 8)
    lamp(level, "CrewLampBeds", (-15.5, -3.2, 2.7), "#9fe6ff", 3.2, 8)
