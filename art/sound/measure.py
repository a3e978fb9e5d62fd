"""Loudness as the ear weighs it, and other measures of a finished sound."""
import subprocess

import numpy as np
from scipy import signal

from synth import RATE

# The K weighting of ITU-R BS.1770, made for our rate.
_W = 2 * np.pi * 1681.97
_SHELF = signal.bilinear([1.5849, 1.2587 * _W / 0.7072, _W ** 2], [1, _W / 0.7072, _W ** 2], RATE)
_HIGH = signal.butter(2, 38, "high", fs=RATE)


def _power(x):
    y = signal.lfilter(*_HIGH, signal.lfilter(*_SHELF, x, axis=0), axis=0)
    return (y ** 2).sum(axis=1) if y.ndim == 2 else y ** 2


def strongest(x, seconds=0.2):
    """Loudness in dB of the loudest moment; shorter sounds count as if followed by silence."""
    n = int(seconds * RATE)
    p = np.concatenate([[0], np.cumsum(np.pad(_power(x), [(0, max(0, n - len(x)))]))])
    return -0.691 + 10 * np.log10((p[n:] - p[:-n]).max() / n + 1e-12)


def overall(x):
    """Loudness in dB over the whole length, quiet passages left out."""
    p, n = _power(x), int(0.4 * RATE)
    p = np.concatenate([[0], np.cumsum(np.pad(p, (0, max(0, n - len(p)))))])
    blocks = (p[n:] - p[:-n])[::n // 4] / n
    blocks = blocks[blocks > 1e-7]
    return -0.691 + 10 * np.log10(blocks[blocks > blocks.mean() * 0.1].mean() + 1e-12)


def decode(file):
    """A file as the game will hear it."""
    import wave
    import io
    data = subprocess.run(["oggdec", "-Q", "-o", "-", str(file)], check=True, capture_output=True).stdout
    with wave.open(io.BytesIO(data)) as w:
        x = np.frombuffer(w.readframes(2 ** 30), "<i2") / 32768
        return x.reshape(-1, 2) if w.getnchannels() == 2 else x
