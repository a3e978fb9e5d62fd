"""Windows, backpack, prizes: everything is tuned to D major, the key of the main motif."""
from catalogue import sound
from synth import *

MOTIF = (69, 74, 78, 76, 73, 74)


def keys(r, notes, step, t60=0.7, gain=0.4, fm=1.2, ratio=3.0):
    return [(step * i, note(pitch(m), t60 * 1.3, t60, fm, ratio), gain) for i, m in enumerate(notes) if m]


def pluck(r, hz, seconds=0.8):
    """A plucked string."""
    n = int(RATE / hz)
    x = np.zeros(count(seconds))
    x[:n] = low(r.uniform(-1, 1, n), 6000)
    from scipy.signal import lfilter
    a = np.zeros(n + 2)
    a[0], a[n], a[n + 1] = 1, -0.4985, -0.4955
    return level(lfilter([1], a, x))


@sound("Button", takes=2, level="soft")
def button(r):
    return lay((0, wood(r, r.uniform(520, 560), 0.05), 0.9), (0.004, note(pitch(86), 0.09, 0.07, 0.5), 0.25), (0.03, tap(r, 0.01, 5000), 0.15))


@sound("ShopClick", level="soft")
def shop_click(r):
    return room(r, lay((0, wood(r, 480, 0.05), 0.7), *[(t + 0.03, ring(r, 0.4, [f, f * 1.51, f * 2.3], [0.3, 0.2, 0.1]), 0.4) for t, f in ((0, 2637), (0.07, 3520))]), 0.3, 0.12)


@sound("CanNotTake")
def can_not_take(r):
    no = mumble(r, "mMm", 190, 0.12, 1.0, 0.1, 0.05, [2, 4, -4])
    return room(r, lay((0, wood(r, 170, 0.1), 0.7), (0.12, wood(r, 140, 0.12), 0.8), (0.02, no, 0.4)), 0.2, 0.12)


@sound("ShowBigWindow", level="soft")
def big_window(r):
    return room(r, lay((0, whoosh(r, 0.35, 250, 1400), 0.4), (0.02, scrape(r, 0.2, 900, 4500, 70), 0.15), (0.2, wood(r, 190, 0.12), 0.6), *keys(r, (62, 69, 74), 0.05, 0.6, 0.22)), 0.4, 0.18)


@sound("ShowSmallWindow", level="soft")
def small_window(r):
    return room(r, lay((0, whoosh(r, 0.18, 500, 2200), 0.35), (0.1, wood(r, 380, 0.06), 0.6), *keys(r, (74, 81), 0.05, 0.35, 0.2)), 0.25, 0.15)


def cloth(r, seconds, lo=900, hi=6000):
    return band(noise(r, seconds), lo, hi) * (0.3 + np.abs(wander(r, seconds, 40))) * swell(seconds, 0.04, seconds * 0.4)


@sound("DragOfBackpack", level="soft")
def drag_backpack(r):
    return room(r, lay((0, cloth(r, 0.22), 1), (0.16, thud(r, 150, 0.07), 0.7), (0.16, wood(r, 260, 0.06, 0.3), 0.3)), 0.15, 0.1)


@sound("HangUpOfBackpack", level="soft")
def hang_backpack(r):
    zip_up = scrape(r, 0.35, 1800, 7000, 140) * line(0.35, (0, 0.5), (1, 1))
    return room(r, lay((0, cloth(r, 0.3, 500), 0.9), (0.2, moving(zip_up, glide(0.35, (0, 2000), (1, 5000)), 2), 0.9), (0.56, click(r, 1700), 0.4), (0.5, thud(r, 110, 0.1), 0.5)), 0.2, 0.1)


@sound("TakeOffBackpack", level="soft")
def take_off_backpack(r):
    return room(r, lay((0, click(r, 1500), 0.5), (0.02, cloth(r, 0.28, 600, 5000), 1), (0.2, ring(r, 0.15, [1900, 3050], [0.1] * 2), 0.2), (0.24, tap(r, 0.03, 1800), 0.4)), 0.15, 0.1)


@sound("FortuneSpin")
def fortune_spin(r):
    # The wheel turns 15 times in 10.5 s, slowing down; its pin clicks eight times a turn.
    parts = [(0, whoosh(r, 0.8, 200, 900, 0.2), 0.35)]
    for i in range(1, 121):
        at = 10.5 * (1 - (1 - i / 120.5) ** 0.25)
        slow = at / 10.5
        parts.append((at, lay((0, wood(r, 620 - 120 * slow, 0.04 + 0.05 * slow), 0.8), (0, ring(r, 0.1, [1900], [0.06]), 0.2)), 0.35 + 0.45 * slow))
    parts += [(10.45 + t, x, g) for t, x, g in keys(r, (74, 78, 81, 86), 0.07, 0.9, 0.35)]
    return room(r, lay(*parts), 0.3, 0.15)


@sound("DailyDone")
def daily_done(r):
    scribble = scrape(r, 0.25, 2000, 7000, 30)
    return room(r, lay((0, scribble, 0.3), (0.26, wood(r, 330, 0.06), 0.5), *[(0.28 + t, x, g) for t, x, g in keys(r, (74, 78, 81, 90), 0.09, 0.9)]), 0.6, 0.2)


@sound("MissionWin")
def mission_win(r):
    parts = []
    for i, (m, at) in enumerate(zip(MOTIF + (81, 86), (0, .16, .32, .48, .64, .8, 1.04, 1.2))):
        parts += [(at, note(pitch(m), 1.2, 1.0, 1.5, 1), 0.35), (at, pluck(r, pitch(m - 12)), 0.35), (at, note(pitch(m + 12), 0.6, 0.5, 0.8, 4), 0.12)]
    brass = sum(low(saw(pitch(m) * (1 + 0.004 * sine(5, 1.5))), 2400) for m in (50, 62, 66, 69, 74)) * swell(1.5, 0.04, 0.9)
    parts += [(1.2, brass, 0.14), (1.2, thud(r, 73, 0.5), 0.6), (1.2, high(noise(r, 1.5), 5000) * fall(1.5, 1.4), 0.4)]
    return room(r, lay(*parts), 1.1, 0.25, wide=True)


@sound("MissionFail")
def mission_fail(r):
    # The motif falls down the stairs.
    parts = []
    for i, (m, at) in enumerate(zip((69, 74, 77, 76, 73, 68), (0, .2, .4, .62, .9, 1.25))):
        d = 1.3 if i == 5 else 0.3
        f = pitch(m - 12) * (1 + 0.012 * sine(5.5, d)) * glide(d, (0, 1.02), (0.4, 1), (1, 0.93 if i == 5 else 0.99))
        horn = moving(saw(f), 900 + 500 * line(d, (0, 0), (0.2, 1), (1, 0.2)), 1.5) * swell(d, 0.03, d * 0.5)
        parts += [(at, horn, 0.6), (at, pluck(r, pitch(m - 24)), 0.3)]
    return room(r, lay(*parts, (1.25, thud(r, 60, 0.4), 0.6)), 0.9, 0.25, wide=True)


@sound("MissionStar", takes=3)
def mission_star(r):
    dust = [(0.05 + 0.5 * r.uniform() ** 1.5, ring(r, 0.25, [r.uniform(4000, 8500)], [0.2]), 0.07) for _ in range(16)]
    return room(r, lay((0, whoosh(r, 0.15, 800, 3000, 0.9), 0.3), (0.1, metal(r, 1175, 0.7, BAR, 0.5), 0.5), (0.1, note(pitch(86), 0.9, 0.8, 1.5, 3), 0.4), *dust), 0.6, 0.2, 9000)


@sound("CountDown")
def count_down(r):
    return room(r, lay((0, note(pitch(74), 0.4, 0.35, 0.8, 1), 0.7), (0, wood(r, 587, 0.08), 0.6), (0, thud(r, 90, 0.1), 0.3)), 0.25, 0.15)
