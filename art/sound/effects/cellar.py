"""What hums, bubbles and plays by itself below the neighbour's house: all of these loop."""
from catalogue import sound
from synth import *


@sound("BoilerHum", level="quiet", loop=True)
def boiler(r):
    # Fire below, water above, and a lid that would rather leave.
    d = 11.0
    fire = low(noise(r, d, 4), 260) * (0.8 + wander(r, d, 3, 0.25))
    lid = [(r.uniform(0, d - 1), metal(r, r.uniform(260, 330), 0.09), r.uniform(0.05, 0.14)) for _ in range(16)]
    sigh = [(at, moving(noise(r, 1.6), glide(1.6, (0, 1500), (0.2, 3600), (1, 900)), 1.5) * swell(1.6, 0.15, 1.2), 0.3) for at in (3.1, 7.9)]
    return lay((0, fire, 1.2), (0, bubbles(r, d, 7, 120, 420, 0.09), 0.35), *lid, *sigh)[:count(d)]


@sound("CoilCrackle", level="quiet", loop=True)
def coil(r):
    d = 9.0
    hum = low(saw(100.0, d) + 0.6 * saw(200.2, d), 900) * (0.7 + 0.3 * sine(0.44, d))
    bolts = [(r.uniform(0, d - 0.5), lay((0, sparks(r, 0.35, 260, 1200) * fall(0.35, 0.3), 1), (0, click(r, 900, 0.04), 0.6)), r.uniform(0.3, 0.9)) for _ in range(13)]
    return lay((0, hum, 0.35), (0, sparks(r, d, 9, 3000), 0.3), *bolts)[:count(d)]


@sound("LabBubbles", level="quiet", loop=True)
def laboratory(r):
    d = 10.0
    beeps = [(at, sine(pitch(m), 0.07) * swell(0.07, 0.005, 0.03), 0.07) for at, m in ((1.2, 84), (1.35, 88), (4.9, 84), (7.0, 91), (7.12, 91), (7.24, 86))]
    pump = [(i * 1.25, lay((0, thud(r, 75, 0.2), 0.5), (0.25, whoosh(r, 0.5, 250, 900, 0.5), 0.25)), 0.35) for i in range(8)]
    return lay((0, bubbles(r, d, 11, 300, 1500, 0.05), 0.5), (0, low(saw(87.3, d), 320), 0.12), *beeps, *pump)[:count(d)]


@sound("SewerFall", level="soft", loop=True)
def sewer(r):
    # One fat stream into deep water, under a vault.
    d = 9.0
    fall_ = band(noise(r, d, 1), 250, 3800) * (0.85 + wander(r, d, 2, 0.15))
    return room(r, lay((0, fall_, 0.7), (0, bubbles(r, d, 30, 160, 900, 0.06), 0.6)), 1.8, 0.35, 2600)[:count(d)]


TUNE = ((0, 76, 1.5), (1.5, 74, 0.5), (2, 72, 1), (3, 69, 1), (4, 72, 1.5), (5.5, 71, 0.5), (6, 69, 2), (8, 74, 1.5), (9.5, 72, 0.5), (10, 69, 1), (11, 65, 1), (12, 71, 3),
        (16, 76, 1.5), (17.5, 79, 0.5), (18, 76, 1), (19, 72, 1), (20, 81, 1.5), (21.5, 79, 0.5), (22, 76, 2), (24, 77, 1), (25, 76, 1), (26, 74, 1), (27, 72, 1), (28, 74, 1.5), (29.5, 71, 0.5), (30, 67, 2))
CHORDS = ((48, 64, 67, 71), (45, 60, 64, 67), (50, 60, 65, 69), (43, 59, 65, 69)) * 2


@sound("WaitingTune", level="soft", loop=True, seamless=True)
def waiting(r):
    """Nobody has ever minded this music, or heard it to the end. From a speaker the size of a biscuit."""
    beat = 0.52
    d = 32 * beat
    organ = lambda m, s: (sine(pitch(m), s) + 0.4 * sine(pitch(m + 12), s) + 0.2 * sine(pitch(m + 19), s)) * swell(s, 0.02, 0.08)  # noqa: E731
    parts = [(at * beat, note(pitch(m), length * beat + 0.5, 1.2, 0.8, 4.0), 0.5) for at, m, length in TUNE]
    for bar, (bass, *tones) in enumerate(CHORDS):
        for at, length in ((0, 1.4), (1.5, 0.4), (2.5, 1.2)):
            parts += [((bar * 4 + at) * beat, organ(m, length * beat), 0.09) for m in tones]
        parts += [((bar * 4 + at) * beat, note(pitch(m), 0.5, 0.45, 0.6, 1.0), 0.4) for at, m in ((0, bass), (1.5, bass), (2, bass + 7), (3.5, bass + 7))]
        parts += [((bar * 4 + k / 2) * beat, high(noise(r, 0.05), 5000) * fall(0.05, 0.04), 0.1 if k % 2 else 0.05) for k in range(8)]
    played = lay(*parts)
    whole = played[:count(d)].copy()
    tail = played[count(d):]
    whole[:len(tail)] += tail                              # the last notes ring on into the first bar
    return drive(band(whole, 320, 3400), 1.5)
