"""Building blocks of all sounds: sources, bodies, filters, spaces, voices.

A sound is a numpy array of samples, mono (n,) or stereo (n, 2), at RATE.
`r` is always the random generator of the take being made, so a take never changes by itself.
"""
import numpy as np
from scipy import signal

RATE = 44100


def count(seconds):
    return max(1, int(round(seconds * RATE)))


def clock(seconds):
    return np.arange(count(seconds)) / RATE


# Shapes over time

def line(seconds, *points):
    """Straight lines through (time, value) points, times as parts of the length."""
    at, value = zip(*points)
    return np.interp(np.linspace(0, 1, count(seconds)), at, value)


def glide(seconds, *points):
    """Like `line`, but even in ratio: for pitches."""
    return np.exp(line(seconds, *[(at, np.log(v)) for at, v in points]))


def fall(seconds, t60, attack=0.001):
    """A quick rise, then an exponential fall of 60 dB in `t60` seconds."""
    t = clock(seconds)
    return np.minimum(1, t / max(attack, 1e-4)) * 10 ** (-3 * t / t60)


def swell(seconds, rise, drop):
    """Soft start and end, both in seconds."""
    n, a, b = count(seconds), min(count(rise), count(seconds)), min(count(drop), count(seconds))
    e = np.ones(n)
    e[:a] *= np.sin(np.linspace(0, np.pi / 2, a)) ** 2
    e[n - b:] *= np.cos(np.linspace(0, np.pi / 2, b)) ** 2
    return e


def wander(r, seconds, rate, depth=1.0):
    """A smooth random curve, about -depth..depth, with `rate` new goals a second."""
    goals = r.uniform(-1, 1, int(seconds * rate) + 4)
    x = np.linspace(0, len(goals) - 2, count(seconds))
    i, f = x.astype(int), x % 1
    f = f * f * (3 - 2 * f)
    return depth * (goals[i] * (1 - f) + goals[i + 1] * f)


# Sources

def noise(r, seconds, tilt=0.0):
    """Noise whose spectrum falls by `tilt` dB an octave (3 pink, 6 brown)."""
    n = count(seconds)
    x = r.standard_normal(n)
    if tilt:
        spectrum = np.fft.rfft(x)
        f = np.maximum(np.fft.rfftfreq(n, 1 / RATE), 20)
        x = np.fft.irfft(spectrum * (f / 1000) ** (-tilt / 6.02), n)
        x /= x.std() + 1e-9
    return x * 0.25


def _phase(freq, seconds):
    freq = np.broadcast_to(np.asarray(freq, float), count(seconds)) if np.ndim(freq) == 0 else freq
    return freq, np.cumsum(freq) / RATE


def sine(freq, seconds=None, fm=0.0):
    _, p = _phase(freq, seconds)
    return np.sin(2 * np.pi * p + fm)


def saw(freq, seconds=None):
    freq, p = _phase(freq, seconds)
    return saw_at(p, freq / RATE)


def pulse(freq, seconds=None, width=0.5):
    freq, p = _phase(freq, seconds)
    other = np.concatenate([[freq[0]], freq[1:]])
    shifted = saw_at(p + width, other / RATE)
    return (saw_at(p, other / RATE) - shifted) * 0.5


def saw_at(p, step):
    p = p % 1
    y = 2 * p - 1
    a, b = p < step, p > 1 - step
    u = p[a] / step[a]
    y[a] -= u + u - u * u - 1
    u = (p[b] - 1) / step[b]
    y[b] -= u * u + u + u + 1
    return y


# Filters

def low(x, hz, order=2):
    return signal.sosfilt(signal.butter(order, hz, "low", fs=RATE, output="sos"), x, axis=0)


def high(x, hz, order=2):
    return signal.sosfilt(signal.butter(order, hz, "high", fs=RATE, output="sos"), x, axis=0)


def band(x, lo, hi, order=2):
    return signal.sosfilt(signal.butter(order, [lo, hi], "band", fs=RATE, output="sos"), x, axis=0)


def moving(x, hz, q=2.0, kind="band"):
    """A resonant filter whose frequency follows the curve `hz`."""
    hz = np.broadcast_to(np.asarray(hz, float), len(x))
    y, state, block = np.empty(len(x)), np.zeros(2), 64
    for i in range(0, len(x), block):
        w = 2 * np.pi * min(max(hz[i], 20), RATE * 0.45) / RATE
        alpha, c = np.sin(w) / (2 * q), np.cos(w)
        b = {"band": [alpha, 0, -alpha], "low": [(1 - c) / 2, 1 - c, (1 - c) / 2],
             "high": [(1 + c) / 2, -1 - c, (1 + c) / 2]}[kind]
        a = np.array([1 + alpha, -2 * c, 1 - alpha])
        y[i:i + block], state = signal.lfilter(np.array(b) / a[0], a / a[0], x[i:i + block], zi=state)
    return y


def drive(x, amount):
    """Warm distortion; the level stays about the same."""
    return np.tanh(x * amount) / np.tanh(amount)


# Putting together

def lay(*parts):
    """Mixes (start in seconds, sound, gain) parts; stereo as soon as one part is."""
    parts = [(count(at) if at > 0 else 0, x, g) for at, x, g in parts]
    wide = any(np.ndim(x) == 2 for _, x, _ in parts)
    n = max(at + len(x) for at, x, _ in parts)
    y = np.zeros((n, 2) if wide else n)
    for at, x, g in parts:
        y[at:at + len(x)] += (x[:, None] if wide and np.ndim(x) == 1 else x) * g
    return y


def pan(x, side):
    """Places a mono sound: -1 left, 1 right."""
    a = (side + 1) * np.pi / 4
    return np.stack([x * np.cos(a), x * np.sin(a)], 1) * 1.2


def level(x, peak=1.0):
    return x * (peak / (np.abs(x).max() + 1e-9))


def speed(x, factor):
    """Plays faster or slower, pitch included."""
    n = int(len(x) / factor)
    return np.interp(np.arange(n) * factor, np.arange(len(x)), x)


def room(r, x, t60=0.6, wet=0.25, bright=5000, wide=False, gap=0.008):
    """The place a sound stands in: a few early walls and a tail."""
    n = count(t60 * 1.1)
    tails = []
    for _ in range(2 if wide else 1):
        tail = r.standard_normal(n) * 10 ** (-3 * np.arange(n) / RATE / t60)
        tail = 0.7 * low(tail, bright) + 0.3 * low(tail * 10 ** (-3 * np.arange(n) / RATE / t60), min(bright * 2, 18000))
        tail = high(tail, 150)
        for k in range(5):
            tail[count(gap * (1 + k * r.uniform(0.7, 1.3)))] += r.choice([-1, 1]) * 12 * 0.7 ** k
        tails.append(tail / np.sqrt((tail ** 2).sum()))
    dry = x if x.ndim == 2 or not wide else np.stack([x, x], 1)
    if dry.ndim == 2:
        wetted = np.stack([signal.fftconvolve(dry[:, i], tails[i % len(tails)]) for i in range(2)], 1)
    else:
        wetted = signal.fftconvolve(dry, tails[0])
    pad = [(0, len(wetted) - len(dry))] + [(0, 0)] * (dry.ndim - 1)
    return np.pad(dry, pad) + wetted * wet


# Bodies: what things are made of

def ring(r, seconds, freqs, t60s, gains=None, blur=0.0):
    """A struck body: a sum of damped sines, each slightly off by `blur`."""
    gains = gains if gains is not None else [1 / (i + 1) ** 0.5 for i in range(len(freqs))]
    t, y = clock(seconds), np.zeros(count(seconds))
    for f, d, g in zip(freqs, t60s, gains):
        f *= 1 + r.uniform(-blur, blur)
        if f < RATE * 0.45:
            y += g * r.uniform(0.7, 1.1) * np.sin(2 * np.pi * f * t) * 10 ** (-3 * t / d)
    return y / sum(gains)


def tap(r, seconds=0.03, hz=3000):
    """The short noise of two things touching."""
    return low(noise(r, seconds), hz) * fall(seconds, seconds * 0.8, 0.0005) * 3


WOOD = [1, 1.58, 2.24, 2.92, 3.7, 4.85, 6.1]
BAR = [1, 2.76, 5.40, 8.93, 13.3]
PLATE = [1, 1.41, 1.93, 2.33, 2.86, 3.31, 4.12, 4.97, 5.83, 7.1]


def wood(r, hz=180, t60=0.18, hard=1.0):
    d = max(0.15, t60 * 1.6)
    body = ring(r, d, [hz * k for k in WOOD], [t60 / k ** 0.6 for k in WOOD], blur=0.04)
    return lay((0, body, 1), (0, tap(r, 0.02, 900 + 3500 * hard), 0.35 * hard))


def metal(r, hz=420, t60=0.7, shape=PLATE, hard=1.0):
    body = ring(r, t60 * 1.3, [hz * k for k in shape], [t60 / k ** 0.35 for k in shape], blur=0.03)
    return lay((0, body, 1), (0, tap(r, 0.012, 9000), 0.4 * hard))


def thud(r, hz=70, t60=0.25, weight=1.0):
    """Something heavy coming to rest: a falling low tone under dull noise."""
    d = t60 * 1.4
    tone = sine(hz * (1 + 1.2 * np.exp(-clock(d) * 45))) * fall(d, t60, 0.002)
    return lay((0, tone, weight), (0, low(noise(r, d), 380) * fall(d, t60 * 0.5), 1.6))


def click(r, hz=2400, t60=0.025):
    return lay((0, ring(r, 0.06, [hz, hz * 1.7, hz * 2.9], [t60] * 3, blur=0.03), 1), (0, tap(r, 0.006, 12000), 0.5))


def creak(r, seconds, pitch, body=(310, 620, 1150, 1900), roughness=0.25):
    """Dry friction: little slips, `pitch` a second, ringing in a hollow body."""
    pitch = np.broadcast_to(np.asarray(pitch, float), count(seconds))
    x, at = np.zeros(count(seconds)), 0.0
    while at < len(x):
        x[int(at)] = r.uniform(0.4, 1) * r.choice([1, 1, 1, -0.4])
        at += RATE / pitch[int(at)] * (1 + r.uniform(-roughness, roughness))
    x = signal.lfilter([1], [1, -0.86], x) + noise(r, seconds) * 0.012
    out = sum(band(x, f * 0.93, f * 1.07, 1) * g for f, g in zip(body, (1, 0.9, 0.7, 0.45)))
    return level(out * swell(seconds, seconds * 0.25, seconds * 0.3))


def scrape(r, seconds, lo=300, hi=2500, grain=60):
    """Sliding: noise broken up by the roughness of what it slides on."""
    x = band(noise(r, seconds), lo, hi)
    return level(x * (0.55 + wander(r, seconds, grain, 0.5)) * swell(seconds, 0.05, 0.08))


def bubbles(r, seconds, rate, lo=350, hi=1800, size=0.05):
    """Water: many small bubbles, each a short tone that rises."""
    y = np.zeros(count(seconds) + count(0.3))
    for at in np.sort(r.uniform(0, seconds, int(seconds * rate))):
        f = lo * (hi / lo) ** r.uniform(0, 1)
        d = size * (lo / f) ** 0.4 * r.uniform(0.6, 1.6)
        t = clock(d * 1.3)
        b = np.sin(2 * np.pi * f * t * (1 + r.uniform(0.05, 0.5) * t / d)) * 10 ** (-3 * t / d) * np.minimum(1, t / 0.002)
        i = count(at)
        y[i:i + len(b)] += (b * r.uniform(0.2, 1) * (lo / f) ** 0.3)[:len(y) - i]
    return y[:count(seconds)] * 0.35


def sparks(r, seconds, rate, lo=1500):
    """Crackling discharges."""
    y = np.zeros(count(seconds) + count(0.05))
    for at in r.uniform(0, seconds, int(seconds * rate)):
        d = r.uniform(0.002, 0.02)
        b = r.standard_normal(count(d)) * fall(d, d) * r.uniform(0.1, 1) ** 2
        i = count(at)
        y[i:i + len(b)] += b
    return high(y, lo)[:count(seconds)] * 0.6


def motor(r, freq, seconds=None, rough=0.3, body=700):
    """An engine or a servo: a buzzing source in a case."""
    freq = np.broadcast_to(np.asarray(freq, float), count(seconds)) if seconds else np.asarray(freq, float)
    s = len(freq) / RATE
    wobble = 1 + wander(r, s, 30, 0.015 + 0.03 * rough)
    x = saw(freq * wobble) * 0.6 + pulse(freq * wobble * 2.01, width=0.3) * 0.3 + noise(r, s) * rough
    return low(drive(x, 1.5), body * 3) * 0.5 + band(x, body * 0.8, body * 1.25) * 0.6


def whoosh(r, seconds, lo=300, hi=2200, top=0.45, q=1.4):
    """Air moved by something passing."""
    return level(moving(noise(r, seconds), glide(seconds, (0, lo), (top, hi), (1, lo * 0.8)), q)
                 * line(seconds, (0, 0), (top, 1), (1, 0)) ** 1.6)


def boom(r, seconds=1.8, hz=55):
    """An explosion: crack, fireball and rubble."""
    fire = moving(noise(r, seconds), glide(seconds, (0, 5000), (0.15, 900), (1, 120)), 0.7, "low") * fall(seconds, seconds * 0.9, 0.003)
    body = sine(hz * (1 + 2.5 * np.exp(-clock(seconds) * 14))) * fall(seconds, seconds * 0.6)
    return drive(lay((0, fire, 2.2), (0, body, 1), (0, tap(r, 0.05, 12000), 0.8),
                     (0.15, sparks(r, seconds * 0.6, 60, 500) * fall(seconds * 0.6, seconds * 0.7), 0.25)), 2)


def note(hz, seconds, t60=0.6, fm=1.5, ratio=2.0, attack=0.003):
    """A bell-like key: soft or bright by `fm`."""
    e = fall(seconds, t60, attack)
    return sine(hz, seconds, fm * e * sine(hz * ratio, seconds)) * e


def pitch(midi):
    return 440 * 2 ** ((midi - 69) / 12)


def looped(x, seconds=0.5):
    """Makes the end run into the start: the tail is blended over the head."""
    n = count(seconds)
    a = np.linspace(0, np.pi / 2, n)
    a = a[:, None] if x.ndim == 2 else a
    y = x[:-n].copy()
    y[:n] = x[:n] * np.sin(a) + x[-n:] * np.cos(a)
    return y


# Voices: wordless, but each with a throat of its own

VOWELS = {"a": (750, 1150, 2500), "e": (480, 1850, 2550), "i": (290, 2250, 3000), "o": (480, 850, 2450),
          "u": (320, 700, 2300), "y": (300, 1700, 2200), "m": (250, 900, 2200), "r": (430, 1150, 1500)}


def mumble(r, text, hz, pace=0.15, throat=1.0, rasp=0.15, breath=0.05, tune=None, tension=1.0):
    """Speaks `text`: vowels sing, other letters are bursts, '-' is a rest; capitals are stressed.

    `tune` lists semitones over the course of the phrase; `throat` below 1 is a bigger head.
    """
    seconds = [pace * (1.5 if c.isupper() else 0.45 if c.lower() not in VOWELS else 1) * r.uniform(0.85, 1.15) for c in text]
    total = sum(seconds) + 0.08
    n = count(total)
    at = np.cumsum([0] + seconds)
    keys, formants, loud = [], [[], [], []], []
    shape = VOWELS["a"]
    for c, t0, d in zip(text, at, seconds):
        vowel = c.lower() in VOWELS
        shape = VOWELS.get(c.lower(), shape)
        for edge in (0.3, 0.75):
            keys.append((t0 + d * edge) / total)
            for f, s in zip(formants, shape):
                f.append(s * throat)
        power = (1.0 if c.isupper() else 0.7) * (0.5 if c.lower() in "mr" else 1) if vowel else 0.05
        loud += [power * 0.9, power]
    x = np.linspace(0, 1, n)
    contour = np.interp(x, np.linspace(0, 1, len(tune)), tune) if tune else np.zeros(n)
    stress = np.interp(x, keys, [v * 2.5 for v in loud])
    f0 = hz * 2 ** ((contour + stress + wander(r, total, 7, 0.7)) / 12) * (1 + wander(r, total, 90, 0.012 + 0.05 * rasp))
    source = low(saw(f0), 1100 * tension, 1) * 1.5
    source *= 1 - rasp * 0.8 * (0.5 + 0.5 * sine(f0 / 2 + 0.01))
    source += noise(r, total) * (breath + rasp * 0.5)
    source *= np.interp(x, keys, loud) * swell(total, 0.02, 0.07)
    y = np.zeros(n)
    for f, g, q in zip(formants, (1, 0.75, 0.4), (5, 8, 9)):
        y += moving(source, np.interp(x, keys, f), q) * g
    y += low(source, 300) * 0.12
    strength = np.abs(y).max() * 0.6
    for c, t0, d in zip(text, at, seconds):
        if c.lower() in VOWELS or c == "-":
            continue
        lo, hi, length, gain = {"s": (4500, 9000, d, 0.5), "h": (900, 3500, d, 0.45), "f": (1500, 7000, d, 0.35),
                                "k": (1200, 3200, 0.03, 0.9), "t": (3000, 7000, 0.02, 0.8), "p": (200, 1200, 0.03, 0.9),
                                "b": (120, 700, 0.04, 0.9), "g": (300, 1700, 0.04, 0.8), "d": (1500, 4000, 0.02, 0.6),
                                "n": (200, 400, d, 0.5), "l": (300, 700, d, 0.4)}.get(c.lower(), (800, 3000, d, 0.3))
        burst = band(noise(r, length), lo, hi) * swell(length, 0.003, length * 0.7) * gain * strength
        i = count(t0)
        y[i:i + len(burst)] += burst[:len(y) - i]
    return level(drive(y / (np.abs(y).max() + 1e-9), 1.6))
