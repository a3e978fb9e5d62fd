"""The jingles of the commercials. Each is as long as its spot and ends with it."""
from catalogue import sound
from music.score import Song


@sound("SpotTeddyGuard", level="soft")
def teddy_guard(r):
    """Somebody hums at home, and all is well."""
    s = Song("SpotTeddyGuard", 115, 5, swing=0.12)
    s.part(32, 0.8, 0, 0.1).comp(0, "D Bm G A7 D", "b.5.b.5.", 2, 84, 0.8)
    s.part(11, 0.45, -0.3, 0.3).comp(0, "D Bm G A7 D", "..x...x.", 4, 66, 0.6)
    s.part(9, 0.6, 0.3, 0.3).tune(0, "5:.5 3 5 6 5:1 3 | 4:.5 2 4 5 4:1 2 | 6,:.5 1 4 6 1':1 6 | 5:.5 4 3 2 7,:1 5, | 1:1 5:.5 3 1':2", 80, 74)
    s.part("drums", 0.3, 0, 0.2).beat(0, 4, h="7.5.7.5.", v="..6...6.")
    return s.render(tail=1.5, t60=0.8)


@sound("SpotAppleBank", level="soft")
def apple_bank(r):
    """Pomp, until the banker leaves on tiptoe."""
    s = Song("SpotAppleBank", 125, 6)
    s.part(58, 0.8, 0, 0.15).comp(0, "D A7 Bm G", "b.5.b.5.", 2, 88, 0.7)
    s.part(60, 0.5, -0.35, 0.35).comp(0, "D A7 Bm G", "x_x.x_x.", 4, 76, 0.8)
    s.part(56, 0.7, 0.2, 0.3).tune(0, "5:.75 5:.25 1':1 7:.5 6 5:1 | 4:.75 4:.25 7:1 6:.5 5 4:1 | 3:.5 4 5 6 7:1 1' | 6:1 1' 2':2", 84, 62)
    s.part(45, 0.9, 0.1, 0.2).tune(4, "1:.5 -:.5 5, -:.5 1 -:.5 5, -:.5 | 1:.5 2 3 4 1:1 -", 84, 50)
    s.part(70, 0.7, -0.2, 0.2).tune(4, "-:.5 3:.5 - 3 - 3 - 4 | 5:.5 4 3 2 1:1 -", 80, 50)
    s.part("drums", 0.4, 0, 0.2).beat(0, 4, s="7..57.55", k="8...8...", c="5......./........")
    return s.render(tail=1.5, t60=0.9)


@sound("SpotNibbles", level="soft")
def nibbles(r):
    """A whistle in the park, then a chase."""
    s = Song("SpotNibbles", 128, 6)
    s.part(24, 0.7, -0.3, 0.2).comp(0, "Bm D G A7", "b.x.5.x.", 3, 74, 0.5)
    s.part(78, 0.6, 0.2, 0.35).tune(0, "6,:1.5 1:.5 7,:2 | 3:.5 5 1':1 7:.5 6 5:1 | 4:.5 6 1':1 6:.5 4 6:1 | 5:.5 6 7 5 2:1 -", 82, 74)
    s.part(105, 0.9, 0.3, 0.15).tune(4, "1:.25 3 5 3 1 3 5 3 4 6 1' 6 4 6 1' 6 | 5:.25 7 2' 7 5 4 3 2 1:.5 5 1':1", 92, 74)
    s.part(32, 0.9, 0, 0.1).comp(4, "D,G A7,D", "b5b5b5b.", 2, 92, 0.6)
    s.part("drums", 0.45, 0, 0.15).beat(0, 4, m="3.5.3.5.").beat(4, 2, k="8.8.8.8.", s=".7.7.7.7")
    return s.render(tail=1.2, t60=0.7)


@sound("SpotHoldFast", level="soft")
def hold_fast(r):
    """The organ of a very good show with very good prizes."""
    s = Song("SpotHoldFast", 130, 6, swing=0.1)
    s.part(33, 0.9, 0, 0.08).comp(0, "D D7 G A7 D A7,D", "b.ub.ob.", 2, 88, 0.7)
    s.part(16, 0.6, -0.25, 0.2).comp(0, "D D7 G A7 D A7,D", "x..x..x.", 4, 74, 0.6)
    s.part(56, 0.5, 0.3, 0.25).tune(0, "5:.5 -:.5 5 6 1':1 - | 5:.5 -:.5 5 6 7b:1 - | 6:.5 1' 6 4 6:1 4 | 5:.5 7 5 4 2:1 - | 3:.5 5 1':1 3':.5 2' 1':1 | 7:.5 2' 1':1 -:2", 84, 62)
    s.part("drums", 0.5, 0, 0.15).beat(0, 6, k="8..6.8..", s="..7...7.", h="55555555")
    return s.render(tail=1.2, t60=0.7)
