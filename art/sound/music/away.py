"""Mars and its greenhouse, and the missions."""
from catalogue import theme
from music.motif import *
from music.score import MAJOR, MINOR, Song
from synth import *

LYDIAN, DORIAN = (0, 2, 4, 6, 7, 9, 11), (0, 2, 3, 5, 7, 9, 10)


def pad(bright=900, slow=0.8):
    def play(r, p, d, v):
        d += slow
        f = pitch(p)
        x = sum(saw(f * k, d) for k in (0.996, 1.0, 1.0045))
        return moving(x, bright * (1 + 0.4 * sine(0.11, d)), 0.8, "low") * swell(d, slow, slow) * v * 0.4
    return play


def theremin(r, p, d, v):
    """A singing saucer: slides into its notes and trembles."""
    d += 0.12
    t = clock(d)
    f = pitch(p) * 2 ** (-1.5 / 12 * np.exp(-t * 18)) * (1 + 0.011 * np.sin(2 * np.pi * 5.6 * t) * np.minimum(1, t * 2.5))
    return (sine(f) + 0.25 * sine(f * 2) + 0.1 * sine(f * 3)) * swell(d, 0.06, 0.14) * v


def chip(width=0.3, t60=0.5):
    def play(r, p, d, v):
        return low(pulse(pitch(p), d + 0.1, width), 3800) * fall(d + 0.1, t60, 0.002) * swell(d + 0.1, 0.002, 0.08) * v
    return play


def pluck_bass(r, p, d, v):
    f = pitch(p)
    return moving(saw(f, d + 0.1) + pulse(f, d + 0.1), 180 + 1500 * fall(d + 0.1, 0.5), 1.6, "low") * swell(d + 0.1, 0.004, 0.08) * v * 0.7


@theme("LevelThreeTheme")
def mars():
    s = Song("LevelThreeTheme", 88, 28, mode=LYDIAN)
    chords = "Dadd9 E/D Dadd9 E/D Bm7 A F#m E " * 3 + "Dadd9 E/D A E"
    far = "5:3 6:1 | 4:3 3:1 | 2:1 3:.5 4 5:2 | 4:2 -:2 | 6:2 5:1 3 | 2:3 1:1 | 1:1 3 6 5 | 4:2 -:2"
    s.part(0, 0.35, -0.2, 0.5, voice=pad()).comp(0, chords, "x_______", 4, 70)
    s.part(0, 0.7, 0, 0.1, voice=pluck_bass).comp(4, " ".join(chords.split()[4:]), "b..b..b.", 2, 74, 0.8)
    s.part(0, 0.28, 0.4, 0.5, voice=chip(0.25)).comp(0, chords, "1234321412343214", 5, 66, 0.9)
    s.part(0, 0.8, 0.1, 0.5, voice=theremin).tune(4, far, 76, 74).tune(20, far, 80, 74)
    s.part(11, 0.55, -0.35, 0.5).tune(12, TUNE, 68, 74, mode=MAJOR).tune(24, MOTIF, 60, 86, MAJOR)
    s.part("drums", 0.45, 0, 0.3).beat(4, 24, 48, k="8.....6./8..5..6.", r="....7...", m="4343434343434343")
    return s


@theme("GreenHouse")
def greenhouse():
    s = Song("GreenHouse", 78, 24, tonic=67, mode=LYDIAN)
    chords = "Gmaj7 A/G Gmaj7 A/G Em7 Bm7 Cmaj7 D " * 3
    grow = "3:.5 5 7:1 6:2 | 4:.5 6 1':1 7:2 | 3:.5 5 7 2' 7:1 5 | 6:3 -:1 | 3:1 2 1:2 | 7,:1 2 5:2 | 3:1 6 5 3 | 5:3 -:1"
    s.part(108, 0.9, 0.25, 0.4).comp(0, chords, "1.3.2.413.2.4.3.", 4, 66, 1.2)      # kalimba
    s.part(12, 0.6, -0.35, 0.35).comp(0, chords, "b..1.2..", 3, 64, 1)
    s.part(73, 0.9, 0.05, 0.45).tune(8, grow, 70, 79).tune(16, grow, 74, 79)
    s.part(79, 0.6, -0.15, 0.5).tune(0, "-:4 " * 4 + f"{MOTIF} 5,:2 -:2 {MOTIF} 5:2 -:2", 66, 79, MAJOR)  # ocarina
    s.part(0, 0.28, 0, 0.5, voice=pad(700, 1.2)).comp(0, chords, "x_______", 4, 62)
    s.part(32, 0.7, 0, 0.15).comp(4, " ".join(chords.split()[4:]), "b....u..", 2, 66, 1.5)
    s.part("drums", 0.35, 0.2, 0.35).beat(4, 20, 42, m="5.3.5.3.", w="..4.....", q="........./5.......")
    return s


@theme("MissionsTheme")
def missions():
    s = Song("MissionsTheme", 116, 34, mode=MINOR, swing=0.07)
    chords = " ".join(["Dm7 G7"] + ["Dm7 G7 Dm7 G7 Gm7 Dm7 E0 A7", TUNE_MINOR, "Dm7 G7 Dm7 G7 Gm7 Dm7 E0 A7", TUNE_MINOR])
    riff = "1:.5 - 1:.25 3 4:.5 -:.5 5 4 3 | 1:.5 - 1:.25 3 4:.5 4#:.5 4 3 1 "
    s.part(33, 1.1, 0, 0.08).tune(0, riff * 5, 92, 38, DORIAN, length=0.7).comp(10, TUNE_MINOR, "b.ub..5u", 2, 90, 0.7).tune(18, riff * 4, 92, 38, DORIAN, length=0.7).comp(26, TUNE_MINOR, "b.ub..5u", 2, 90, 0.7)
    s.part(7, 0.5, -0.35, 0.15).comp(2, " ".join(chords.split()[2:]), "..x..x.x", 4, 68, 0.3)           # clavinet
    s.part(59, 0.9, 0.25, 0.25).tune(10, TUNE, 88, 74, length=0.6).tune(26, TUNE, 92, 74, length=0.6)  # muted trumpet
    s.part(16, 0.35, 0.1, 0.2).tune(18, "5:1 4:.5 3 1:2 | -:2 3:.5 4 5:1 | 7:1 5:.5 4 5:2 | -:4 " * 2, 78, 62, DORIAN)
    s.part(11, 0.45, 0.4, 0.35).tune(2, "-:2 1':.5 - 7 - | -:4 " * 4, 66, 74, DORIAN)
    s.part("drums", 0.65, 0, 0.1).beat(0, 34, 70, k="9..6..7./9..6.7..", s="..9...9./..9...94", h="7474747474747474", u="....4...")
    return s


@theme("MissionTheme_1_1")
def water_fight():
    s = Song("MissionTheme_1_1", 150, 42, tonic=62)
    chords = " ".join(["D D", TUNE_MAJOR, BRIDGE_MAJOR, TUNE_MAJOR, "D D G G A A G A7", TUNE_MAJOR])
    s.part(27, 0.6, -0.35, 0.2, high=200).comp(0, chords, ".x.x.x.x", 4, 84, 0.3)                       # guitar on the off-beat
    s.part(33, 1.1, 0, 0.08).comp(0, chords, "b1u1b1u1", 2, 90, 0.8)
    s.part(66, 0.95, 0.2, 0.2).tune(2, TUNE, 92, 62, length=0.7).tune(18, TUNE, 96, 62, length=0.7).tune(34, TUNE, 96, 62, length=0.7)   # saxophone
    s.part(56, 0.7, 0.35, 0.25).tune(10, BRIDGE, 90, 74, length=0.8).tune(18, TUNE, 82, 74, length=0.5).tune(26, "1':.5 1' -:1 5:.5 5 -:1 | -:4 " * 4, 92, 62, length=0.6)
    s.part(16, 0.3, -0.1, 0.2).comp(10, " ".join(chords.split()[10:]), "x.x.x.x.", 4, 60, 0.5)
    s.part("drums", 0.75, 0, 0.1).beat(0, 42, 82, k="9...7...", s="..9...9./..9...99", h="75757575").beat(2, 1, 84, c="9.......").beat(26, 8, 74, t="..6..6../......66")
    return s


@theme("MissionTheme_1_3")
def trespass():
    s = Song("MissionTheme_1_3", 104, 30, tonic=57, mode=MINOR, swing=0.08)
    chords = "Am Am Dm E7 Am F Dm,E7 Am Dm Am Dm Am F C B0 E7 Am Am Dm E7 Am F Dm,E7 Am Am Bb Am Bb Am E7"
    s.part(32, 1.2, 0, 0.12).comp(0, chords, "b..b.b5.", 2, 88, 0.6)
    s.part(26, 0.6, -0.35, 0.25).comp(0, chords, "...x..x.", 4, 66, 0.4).tune(8, BRIDGE, 80, 57)           # spy guitar
    s.part(70, 0.8, 0.3, 0.3).tune(0, TUNE, 80, 57, length=0.5).tune(24, "1:.5 1# 2 1# 1 - -:1 | -:4 " * 3, 70, 57)
    s.part(73, 0.55, 0.1, 0.3).tune(16, TUNE, 80, 81, length=0.6)
    s.part(45, 0.7, -0.1, 0.3).tune(16, TUNE, 70, 69, length=0.3)
    s.part("drums", 0.5, 0, 0.15).beat(0, 30, 56, k="7.......", p="..7...7.", h="5.535.53").beat(8, 8, 50, b="4646464.")
    return s


@theme("RaceBackground")
def race():
    s = Song("RaceBackground", 172, 50, tonic=64, mode=MINOR)
    chords = "Em C G D Em C Am B7 " * 3 + "C D Em Em C D B7 B7 " + "Em C G D Em C Am B7 Em Em Am B7 Em C Am,B7 Em Em Em"
    ride = "1:.5 1 5:1 3:.5 4 5:1 | 6:1.5 5:.5 3:2 | 2:.5 3 5:1 3:.5 2 7b,:1 | 2:3 -:1 | 1:.5 1 5:1 3:.5 4 5:1 | 1':1.5 7b:.5 6:1 5 | 4:.5 3 1 4 6:1 4 | 5:2 7:2"
    s.part(38, 0.8, 0, 0.06).comp(0, chords, "bbbbbbub", 2, 96, 0.6)
    s.part(29, 0.35, -0.45, 0.12, high=150).comp(8, " ".join(chords.split()[8:]), "X.xxX.xx", 3, 80, 0.6)   # overdriven guitar
    s.part(0, 0.35, 0.35, 0.25, voice=chip(0.2, 0.4)).comp(0, chords, "1232123212321232", 5, 78, 0.8)
    s.part(0, 0.8, 0.1, 0.25, voice=chip(0.4, 2.0)).tune(8, ride, 96, 76).tune(32, ride, 100, 76)
    s.part(61, 0.85, 0.2, 0.2).tune(16, ride, 92, 64).tune(24, "3':2 1' | 2':2 4 | 1':4 | -:4 | 6:2 1' | 7b:2 2' | 7:2 4' | 7:4", 90, 64).tune(40, TUNE, 96, 64)
    s.part("drums", 0.85, 0, 0.08).beat(0, 50, 92, k="9..7.9../9..7.97.", s="..9...9./..9...98", h="97979797").beat(8, 1, 90, c="9.......").beat(32, 1, 90, c="9.......").beat(31, 1, 90, s="78787999")
    return s


@theme("MissionTheme_3")
def summer():
    s = Song("MissionTheme_3", 120, 34, tonic=65, swing=0.05)
    chords = "F F Bb C7 F Dm Bb,C7 F Bb F Bb F Dm Am Gm C7 F F Bb C7 F Dm Bb,C7 F " + "F Bb F C7 F Bb C7 F F C7"
    s.part(105, 0.5, -0.4, 0.15).comp(0, chords, "b1x1b1x1", 3, 76, 0.6)                                    # banjo
    s.part(22, 0.9, 0.25, 0.2).tune(0, TUNE, 84, 65).tune(24, "5:1 6:.5 5 3:2 | 4:1 6 1':2 | 5:1 3 1:2 | 2:3 -:1 | 5:1 6:.5 5 3:2 | 4:1 6 1':2 | 7:1 6 5 2' | 1':3 -:1", 80, 65)   # mouth organ
    s.part(78, 0.7, 0.05, 0.3).tune(8, BRIDGE, 74, 77).tune(16, TUNE, 80, 77)
    s.part(32, 1.1, 0, 0.1).comp(0, chords, "b...5...", 2, 90, 0.8)
    s.part("drums", 0.5, 0, 0.12).beat(0, 34, 64, k="8...6...", r="..8...8.", b="47474747", w="......4./.......6")
    return s


@theme("MissionTheme_4")
def spooks():
    s = Song("MissionTheme_4", 108, 48, beats=3, tonic=60, mode=MINOR)
    chords = "Cm Cm Fm G7 Cm Ab Fm G7 Cm Cm Fm G7 Cm Ab G7 Cm Fm Cm Fm Cm Ab Eb D0 G7 " * 2
    waltz = "5,:1 1 3 | 2:1.5 7,:.5 1:1 | 4:1 6 5 | 4:1.5 3:.5 2:1 | 5,:1 1 3 | 6:2 5:1 | 4:1 3 2 | 7,:3 | 5,:1 1 3 | 2:1.5 7,:.5 1:1 | 4:1 6 1' | 7:1.5 6:.5 5:1 | 3:1 2 1 | 6,:1 1 3 | 2:1 7, 2 | 1:3"
    creep = "6:1 5 4 | 5:2 3:1 | 6:1 5 4 | 1':3 | 1':1 7b 6 | 5:2 3:1 | 4:1 2 6, | 7,:3"
    s.part(6, 0.7, -0.3, 0.3).comp(0, chords, "b12", 4, 70, 0.8)                                            # harpsichord
    s.part(32, 0.9, 0, 0.2).comp(0, chords, "b..", 2, 82, 1.2)
    s.part(8, 0.6, 0.35, 0.45).tune(0, waltz, 76, 84).tune(24, waltz, 70, 84)
    s.part(0, 0.7, 0.1, 0.45, voice=theremin).tune(16, creep, 80, 72).tune(24, waltz, 76, 72).tune(40, creep, 84, 84)
    s.part(19, 0.25, 0, 0.4, low=2000).comp(24, " ".join(chords.split()[24:]), "x__", 3, 66)
    s.part(45, 0.6, 0.3, 0.3).comp(0, chords, ".xx", 4, 60, 0.3)
    s.part("drums", 0.4, 0, 0.3).beat(16, 32, 50, k="7..", g=".4./.44", w="..4")
    return s


@theme("BackgroundWizard")
def wizard():
    s = Song("BackgroundWizard", 138, 48, beats=3, tonic=64, mode=MINOR)
    chords = "Em Em Am Em C G F#0 B7 Em Em Am Em C B7 Em Em C D G Em Am B7 Em Em C D G C Am F#0 B7 B7 " + "Em Em Am Em C G F#0 B7 Em Em Am Em C B7 Em Em"
    spell = "1:2 2:1 | 3:1.5 2:.5 1:1 | 4:2 6:1 | 5:3 | 3':1.5 2':.5 1':1 | 5:2 3:1 | 4:1 2 1 | 7,:3 | 1:2 2:1 | 3:1.5 2:.5 1:1 | 4:2 6:1 | 1':3 | 6:1 5 4 | 2:1 7, 2 | 1:3 | -:3"
    flight = "3:2 5:1 | 4:1.5 3:.5 2:1 | 5:2 3':1 | 1':3 | 1':1 7b 6 | 7:2 5:1 | 1':3 | -:3 | 3':2 1':1 | 2':1.5 1':.5 7b:1 | 5:2 2':1 | 3':3 | 6:1 1' 4' | 4':1 2' 1' | 7:3 | 5:1 7 2'"
    s.part(8, 0.9, 0.2, 0.45).tune(0, spell, 84, 76).tune(32, spell, 84, 76)
    s.part(46, 0.8, -0.35, 0.35).comp(0, chords, "b12321", 3, 68, 2)
    s.part(48, 0.7, 0, 0.35).comp(0, chords, "x__", 4, 60).tune(16, flight, 92, 76).tune(32, spell, 80, 64)
    s.part(60, 0.55, 0.3, 0.35).tune(16, flight, 84, 64).tune(32, spell, 80, 64)                            # horns
    s.part(72, 0.3, 0.4, 0.3).comp(16, " ".join(chords.split()[16:32]), "123432", 5, 66, 0.6)
    s.part(43, 0.8, -0.1, 0.2).comp(0, chords, "b.b", 2, 78, 0.7)
    s.part("drums", 0.45, 0, 0.3).beat(16, 32, 60, k="8..", b=".55", s="..4/.45").beat(16, 1, 70, c="8..").beat(32, 1, 66, c="8..")
    return s
