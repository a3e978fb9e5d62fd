"""Menus, the neighbour's house by day and by night, the chase, the cellar."""
from catalogue import theme
from music.motif import *
from music.score import MAJOR, MINOR, Song
from synth import *


def sub(r, p, d, v):
    """A soft electric bass."""
    x = sine(pitch(p), d + 0.15, 0.7 * sine(pitch(p), d + 0.15))
    return x * swell(d + 0.15, 0.008, 0.12) * fall(d + 0.15, 3.5) * v


def tick(r, p, d, v):
    """A clockwork."""
    return click(r, pitch(p) * 4, 0.02) * v


@theme("MenuTheme", louder=3)
def menu():
    s = Song("MenuTheme", 112, 34, swing=0.09)
    tune = s.part(71, 0.9, -0.15, 0.25)                       # clarinet
    answer = s.part(70, 0.8, 0.3, 0.25)                       # bassoon
    sparkle = s.part(8, 0.5, 0.4, 0.4)                        # celesta
    pizz = s.part(45, 0.9, -0.4, 0.3)
    box = s.part(21, 0.28, 0.35, 0.25, high=250)              # accordion
    bass = s.part(32, 1.1, 0, 0.1)
    kit = s.part("drums", 0.6, 0, 0.15)
    chords = " ".join(["D D", TUNE_MAJOR, TUNE_MAJOR, BRIDGE_MAJOR, TUNE_MAJOR])
    bass.comp(0, chords, "b..u5.b.", 2, 84)
    pizz.comp(0, chords, ".x.x.x.x", 4, 62, 0.3)
    box.comp(10, " ".join(chords.split()[10:]), "..xx..x.", 4, 50, 0.6)
    tune.tune(2, TUNE, 88, 74, length=0.8).tune(18, BRIDGE, 84, 74).tune(26, TUNE, 92, 74, length=0.8)
    answer.tune(10, TUNE, 86, 50, length=0.6).tune(26, "1:2 5, 1 5, 4, 1 5, 2 1 5, 6, 3 4, 5, 1:4", 60, 50)
    sparkle.tune(0, MOTIF, 70, 86).tune(1, "-:2 5:.5 3 1:1", 60, 86).tune(10, TUNE, 58, 86, length=0.5).tune(33, "-:2 5:.5 7 2':1", 60, 74)
    kit.beat(0, 2, 50, r="..5...5.").beat(2, 32, 58, k="8...5...", r="..8...8./..8...85", h="64646464")
    return s


@theme("MenuThemeDefault", louder=3)
def menu_calm():
    s = Song("MenuThemeDefault", 84, 26, tonic=62)
    chords = " ".join([TUNE_MAJOR, BRIDGE_MAJOR, TUNE_MAJOR, "G D"])
    s.part(10, 0.8, 0.2, 0.4).tune(0, TUNE, 72, 86).tune(16, TUNE, 76, 86).tune(24, "6:1 5 4:2 3:1 2 1:2", 66, 86)  # music box
    s.part(46, 0.8, -0.35, 0.35).comp(0, chords, "b1231231", 3, 60, 2.5)                                            # harp
    s.part(48, 0.35, 0, 0.4, low=2500).comp(0, chords, "x_______", 4, 52)                                           # strings
    s.part(73, 0.7, 0.25, 0.35).tune(8, BRIDGE, 70, 74).tune(16, "5:4 5 6 5 5 6 4 3", 52, 74)                      # flute
    s.part(32, 0.8, 0, 0.15).comp(8, " ".join(chords.split()[8:]), "b___u___", 2, 70)
    return s


@theme("TutorialTheme")
def tutorial():
    s = Song("TutorialTheme", 104, 28, tonic=67, swing=0.06)
    chords = "G C G D7 G Em C,D7 G " + "C G C G Em Bm Am D7 " + "G C G D7 G Em C,D7 G " + "C G Am D7"
    hello = f"1:1 3:.5 5 1':1 5 | 6:1 5:.5 4 3:2 | {MOTIF} | 2:2 -:2 | 1:1 3:.5 5 1':1 3' | 2':1 1':.5 7 6:2 | 4:.5 5 6 4 2:1 7, | 1:2 -:2"
    s.part(24, 0.9, -0.3, 0.2).comp(0, chords, "b.x12x.x", 3, 70, 0.9)                             # guitar
    s.part(12, 0.8, 0.3, 0.25).tune(0, hello, 84, 67).tune(16, hello, 84, 79).comp(8, "C G C G Em Bm Am D7", "1.213.21", 4, 62)   # marimba
    s.part(78, 0.75, 0.1, 0.3).tune(8, BRIDGE, 70, 79).tune(24, "4:1 6 1':2 | 3':1 5 1':2 | 2':1 6 4:2 | 5:2 -", 70, 79)  # whistle
    s.part(9, 0.3, 0.45, 0.4).tune(16, hello, 60, 91, length=0.4)
    s.part(32, 1.0, 0, 0.1).comp(0, chords, "b...5...", 2, 80, 0.8)
    s.part("drums", 0.45, 0, 0.15).beat(4, 24, 55, k="7.......", m="48484848", p="....4...").beat(0, 4, 50, m="48484848")
    return s


@theme("HouseNightTheme")
def night():
    # 80 a minute: half the pace of the chase, in the same key.
    s = Song("HouseNightTheme", 80, 26, mode=MINOR)
    chords = " ".join(["Dm Dm", TUNE_MINOR, BRIDGE_MINOR, TUNE_MINOR])
    s.part(45, 1.0, -0.25, 0.35).comp(0, chords, "b..1..2.", 3, 66, 0.4)
    s.part(71, 0.8, 0.15, 0.4).tune(2, TUNE, 72, 62).tune(18, TUNE, 76, 62, length=0.7)            # low clarinet
    s.part(11, 0.6, 0.4, 0.5).tune(10, BRIDGE, 66, 74).tune(18, "5':4 3' 4' 2' 5' 3' 2' 1'", 46, 62)  # vibraphone
    s.part(44, 0.28, -0.4, 0.4, low=3000).comp(2, " ".join(chords.split()[2:]), "x_______", 4, 46)  # trembling strings
    s.part(32, 0.9, 0, 0.15).comp(0, chords, "b.....5.", 2, 72, 0.9)
    s.part(0, 0.2, 0.2, 0.3, voice=tick).comp(0, chords, "1...2...", 5, 70)
    s.part("drums", 0.4, 0.1, 0.3).beat(2, 24, 40, k="6.......", y="..4...4./..4...43")
    return s


@theme("LevelOneTheme")
def level_one():
    s = Song("LevelOneTheme", 98, 34, mode=MINOR, swing=0.1)
    chords = " ".join(["Dm Dm", TUNE_MINOR, BRIDGE_MINOR, TUNE_MINOR, "Gm Dm Bb Dm Gm Dm E0 A7"])
    s.part(32, 1.2, 0, 0.12).comp(0, chords, "b.u.b.5.", 2, 86, 0.7)
    s.part(45, 0.9, -0.35, 0.3).comp(0, chords, "..x...x.", 4, 64, 0.25).tune(26, "5:1 -:1 3:1 -:1 " * 8, 56, 74, length=0.3)
    s.part(70, 1.0, 0.2, 0.3).tune(2, TUNE, 86, 50, length=0.55).tune(26, "1:.5 - 3 - 5 - 3 - 1 - 3 - 5 - -:1 " * 4, 74, 50, length=0.6)   # bassoon tiptoes
    s.part(71, 0.7, -0.1, 0.3).tune(10, BRIDGE, 76, 62).tune(18, TUNE, 80, 74, length=0.7)
    s.part(12, 0.5, 0.45, 0.35).tune(18, TUNE, 60, 86, length=0.4)
    s.part(59, 0.6, -0.45, 0.35).tune(26, "-:3 5':.5 4'# | -:4 | -:3 3':.5 2' | -:4 | -:3 6':.5 5' | -:4 | 4':1 2' 7 2' | 5:2 -", 76, 62)  # muted trumpet
    s.part("drums", 0.5, 0, 0.15).beat(0, 2, 46, r="..6...6.").beat(2, 32, 54, k="7..4....", r="..7...7./..7...74", h="53535353").beat(33, 1, 60, w="....7778")
    return s


@theme("PursuitTheme", louder=4.5)
def pursuit():
    s = Song("PursuitTheme", 160, 48, mode=MINOR)
    chords = " ".join([TUNE_MINOR, TUNE_MINOR, BRIDGE_MINOR, TUNE_MINOR, "Dm Dm Eb Eb Dm Dm E0 A7", TUNE_MINOR])
    s.part(32, 0.7, 0, 0.1).comp(0, chords, "bbubbbub", 2, 96, 0.6)
    s.part(0, 0.55, 0, 0.05, voice=sub).comp(0, chords, "b.b.b.b.", 2, 100, 0.8)
    s.part(48, 0.7, -0.3, 0.25).comp(0, chords, "X.xx.xX.", 4, 84, 0.4)
    s.part(45, 0.6, 0.35, 0.25).comp(0, chords, "12312321", 4, 80, 0.4)
    s.part(61, 0.95, 0.15, 0.3).tune(8, TUNE, 96, 62).tune(24, TUNE, 100, 62).tune(40, TUNE, 100, 62)     # brass
    s.part(13, 0.5, -0.2, 0.25).tune(0, TUNE, 96, 74, length=0.5).tune(24, TUNE, 90, 86, length=0.5)     # xylophone
    s.part(71, 0.7, 0.3, 0.25).tune(16, BRIDGE, 96, 74).tune(32, "1':.5 7 1' 7 1' 7 1' 7 " * 2 + "2'b:.5 1' 2'b 1' 2'b 1' 2'b 1' " * 2 + "1':.5 7 1' 7 1' 7 1' 7 " * 2 + "4':.5 2' 4' 6' 4' 2' 4' 2' | 5:.5 7 2' 4' 5':1 -", 88, 62)
    s.part(47, 0.45, 0, 0.3).comp(0, chords, "b.....bb", 2, 84)                                            # timpani
    s.part("drums", 0.8, 0, 0.12).beat(0, 48, 84, k="9..6.7../9..6.799", s="..8...8./..8...88", h="86768676", w="..5..5.5").beat(0, 1, 90, c="9.......").beat(24, 1, 80, c="9.......")
    return s


@theme("LevelTwoTheme")
def cellar():
    def glass(r, p, d, v):
        return note(pitch(p), d + 1.6, 1.8, 1.1, 1.41, 0.02) * v

    def engine(r, p, d, v):
        f = pitch(p)
        return moving(saw(f, d + 0.4) + saw(f * 1.005, d + 0.4), 260 + 200 * sine(0.13, d + 0.4), 1.5) * swell(d + 0.4, 0.6, 0.6) * v
    s = Song("LevelTwoTheme", 76, 26, mode=MINOR)
    chords = " ".join(["Dm Eb", TUNE_MINOR, "Dm Dm Eb Dm Bb Gm E0 A7", TUNE_MINOR])
    s.part(0, 0.5, 0, 0.4, voice=engine).comp(0, chords, "b_______", 2, 90)
    s.part(0, 0.75, 0.3, 0.5, voice=glass).tune(2, TUNE, 70, 74, length=0.5).tune(10, "5':1.5 4'#:.5 -:2 | -:4 | 2'b:1.5 1':.5 -:2 | -:4 | 3':1 1' 6 1' | 6:2 4 | 4':1 2' 6 2' | 5:2 7", 62, 74).tune(18, TUNE, 60, 86, length=0.5)
    s.part(1, 0.5, -0.25, 0.4, low=1800).comp(4, " ".join(chords.split()[4:]), "b.1..2..", 3, 62, 1.4)
    s.part(43, 0.9, 0.15, 0.35).tune(18, TUNE, 72, 38)                                                   # contrabass has the tune
    s.part(52, 0.22, 0, 0.5, low=1800).comp(10, " ".join(chords.split()[10:]), "x_______", 4, 50)         # far voices
    s.part(0, 0.18, -0.4, 0.4, voice=tick).comp(0, chords, "1.1.2.1.", 4, 52)
    s.part("drums", 0.5, 0, 0.45).beat(4, 22, 52, l="7.....4./7.......", r="....4.../....4..3")
    return s


@theme("FortuneWheelTheme")
def wheel():
    s = Song("FortuneWheelTheme", 168, 64, beats=3)
    chords = "D A7 A7 D D G E7 A7 D A7 A7 D G D A7 D " + "G G D D A7 A7 D D G G D D E7 E7 A7 A7 "
    fair = """5,:1 1 3 | 2:2 7,:1 | 4:1 3 2 | 3:3 | 5:1 4 3 | 6:2 4:1 | 5:.5 4# 5 6 7:1 | 5:3
              5,:1 1 3 | 2:2 7,:1 | 4:1 3 2 | 3:3 | 6:1 5 4 | 3:1 2 1 | 2:1 7, 2 | 1:3"""
    turn = "1':2 6:1 | 4:1 5 6 | 5:2 3:1 | 1:3 | 2:1 4 6 | 5:1 4 2 | 3:1 5 1' | 5:3 | 1':2 6:1 | 4:1 5 6 | 5:2 3:1 | 1:3 | 2:1 3 4# | 6:1 4# 2 | 5:1 7 2' | 5':3"
    s.part(19, 0.9, 0.1, 0.25, high=300).tune(0, fair, 86, 74, length=0.7).tune(16, turn, 84, 74, length=0.8).tune(32, fair, 90, 86, length=0.7).tune(48, turn, 86, 74, length=0.8)  # fair organ
    s.part(9, 0.4, 0.4, 0.35).tune(0, fair, 70, 86, length=0.4).tune(32, fair, 76, 98, length=0.4)
    s.part(72, 0.5, -0.3, 0.3).tune(32, turn.replace("'", ""), 70, 86, length=0.5)                        # piccolo runs beside
    s.part(58, 0.8, -0.1, 0.15).comp(0, chords * 2, "b..", 2, 90, 0.7)                                    # tuba
    s.part(21, 0.4, -0.35, 0.2, high=250).comp(0, chords * 2, ".xx", 4, 66, 0.45)
    s.part("drums", 0.5, 0, 0.15).beat(0, 64, 60, k="8..", s=".44/.45", h=".66").beat(0, 1, 70, c="8..").beat(32, 1, 70, c="8..")
    return s
