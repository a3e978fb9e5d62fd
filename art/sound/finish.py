"""The last steps of every sound: ends cut, loudness set, file written."""
import subprocess
import tempfile
import zlib

import numpy as np
from scipy.ndimage import maximum_filter1d, uniform_filter1d

import measure
import synth

PEAK = 10 ** (-4.8 / 20)  # leaves room for what the codec adds


def trimmed(x):
    """Cuts silence off both ends and rounds the last samples off."""
    loud = np.abs(x).max(axis=1) if x.ndim == 2 else np.abs(x)
    heard = np.nonzero(loud > loud.max() * 0.0015)[0]
    x = x[max(0, heard[0] - 20):heard[-1] + 1].copy()
    fade = min(len(x) // 3, synth.count(0.03))
    ramp = np.linspace(1, 0, fade) ** 2
    x[-fade:] *= ramp[:, None] if x.ndim == 2 else ramp
    x[:20] *= np.linspace(0, 1, 20)[:, None] if x.ndim == 2 else np.linspace(0, 1, 20)
    return x


def limited(x, peak):
    """Turns down only the moments that are too loud, softly."""
    loud = np.abs(x).max(axis=1) if x.ndim == 2 else np.abs(x)
    need = np.minimum(1, peak / np.maximum(maximum_filter1d(loud, 133), 1e-9))
    gain = uniform_filter1d(need, 67)
    return x * (gain[:, None] if x.ndim == 2 else gain)


def balanced(x, loudness, peak=PEAK):
    for _ in range(4):
        x = limited(x * 10 ** ((loudness - measure.strongest(x)) / 20), peak)
    return x


def encode(x, file, quality):
    data = (np.clip(x, -1, 1) * 32767).astype("<i2")
    with tempfile.NamedTemporaryFile(suffix=".raw") as raw:
        raw.write(data.tobytes())
        raw.flush()
        subprocess.run(["oggenc", "-Q", "-r", "-B16", f"-C{x.ndim}", f"-R{synth.RATE}", "-s", str(zlib.crc32(file.name.encode()) % 9999),
                        f"-q{quality}", "-o", str(file), raw.name], check=True)
