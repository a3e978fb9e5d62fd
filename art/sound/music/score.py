"""Writing and playing scores: notes in, a stereo loop without a seam out."""
import io
import pathlib
import subprocess
import tempfile
import wave
import zlib

import numpy as np

import measure
import synth
from synth import RATE

FONT = next((f for f in ("/usr/share/sounds/sf2/FluidR3_GM.sf2", "/usr/share/soundfonts/FluidR3_GM.sf2")
             if pathlib.Path(f).exists()), "FluidR3_GM.sf2")

MAJOR, MINOR = (0, 2, 4, 5, 7, 9, 11), (0, 2, 3, 5, 7, 8, 11)
DRUMS = {"k": 36, "s": 38, "r": 37, "h": 42, "o": 46, "c": 49, "t": 45, "T": 50, "w": 76, "W": 77, "b": 54, "m": 70, "g": 73, "y": 51, "p": 39, "q": 81, "u": 56, "v": 40, "l": 41}


def melody(text, tonic=62, mode=MAJOR, stretch=1.0):
    """Reads "5,:.5 1 3':2 -:1": scale degrees, ' up and , down an octave, # and b, - for a rest.

    Gives (beat, midi pitch, beats) and the length; a missing length repeats the one before.
    """
    notes, at, length = [], 0.0, 1.0
    for word in text.replace("|", " ").split():
        name, _, given = word.partition(":")
        length = float(given) if given else length
        if name != "-":
            degree = int(name[0]) - 1
            pitch = tonic + mode[degree] + 12 * (name.count("'") - name.count(",")) + name.count("#") - name.count("b")
            notes.append((at * stretch, pitch, length * stretch))
        at += length
    return notes, at * stretch


def chord(name):
    """Pitches of "Dm", "A7", "Bbmaj7", "G/B", "Dsus", "E0": bass first, then the chord from the root up."""
    name, _, over = name.partition("/")
    names = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}

    def root(n):
        return names[n[0]] + (n[1:2] == "#") - (n[1:2] == "b")

    kind = name[2 if name[1:2] in ("#", "b") and len(name) > 1 else 1:]
    shape = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11), "0": (0, 3, 6, 9),
             "+": (0, 4, 8), "sus": (0, 5, 7), "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "9": (0, 4, 10, 14), "5": (0, 7, 12), "add9": (0, 4, 7, 14)}[kind]
    return root(over or name), [root(name) + s for s in shape]


class Part:
    def __init__(self, song, program, gain, side, wet, low, high, voice, loose):
        self.song, self.program, self.gain, self.side, self.wet, self.low, self.high = song, program, gain, side, wet, low, high
        self.voice, self.loose, self.notes = voice, loose, []

    def tune(self, bar, text, velocity=88, tonic=None, mode=None, stretch=1.0, length=0.92, shift=0):
        """Plays a melody from a bar on."""
        notes, _ = melody(text, self.song.tonic if tonic is None else tonic, mode or self.song.mode, stretch)
        self.notes += [(bar * self.song.beats + at, p + shift, d * length, velocity) for at, p, d in notes]
        return self

    def comp(self, bar, chords, rhythm, octave=4, velocity=66, length=0.5):
        """Accompanies one chord a bar ("Dm,A7" shares a bar). Each sign of `rhythm` is an equal piece of the bar:

        x chord, X loud chord, b bass, 5 its fifth below, 1 2 3 4 notes of the chord, a b-octave up 'o', . nothing, _ holds.
        """
        for i, names in enumerate(chords.split()):
            split = names.split(",")
            step = self.song.beats / len(rhythm)
            for j, sign in enumerate(rhythm):
                if sign in "._":
                    continue
                hold = len(rhythm[j + 1:]) - len(rhythm[j + 1:].lstrip("_"))
                bass, tones = chord(split[j * len(split) // len(rhythm)])
                base = 12 * (octave + 1)
                tones = [base + t % 12 if len(tones) < 4 or t < 12 else base + t % 12 for t in tones]
                pitches = {"x": tones, "X": tones, "b": [base + bass], "5": [base + bass - 5], "o": [base + bass + 12],
                           "u": [base + bass + 7]}.get(sign) or [sorted(tones)[(int(sign) - 1) % len(tones)] + 12 * ((int(sign) - 1) // len(tones))]
                at = (bar + i) * self.song.beats + j * step
                loud = velocity + (14 if sign == "X" else 0) + (5 if j == 0 else 0)
                self.notes += [(at, p, step * (hold + 1) * length if not hold else step * (hold + 0.9), loud) for p in pitches]
        return self

    def beat(self, bar, bars, velocity=80, **lines):
        """Drums: each line is a bar of equal pieces; a digit is its strength."""
        for n in range(bars):
            for sign, row in lines.items():
                row = row.split("/")[n % (row.count("/") + 1)]
                for j, c in enumerate(row):
                    if c != ".":
                        strength = 0.55 + 0.05 * int(c) if c.isdigit() else 1.0
                        self.notes.append(((bar + n) * self.song.beats + j * self.song.beats / len(row), DRUMS[sign], 0.2, velocity * strength))
        return self


class Song:
    """A piece of `bars` bars. Swing delays every second eighth; `loose` is the players' untidiness in seconds."""

    def __init__(self, name, bpm, bars, beats=4, tonic=62, mode=MAJOR, swing=0.0):
        self.name, self.bpm, self.bars, self.beats, self.tonic, self.mode, self.swing = name, bpm, bars, beats, tonic, mode, swing
        self.parts = []

    def part(self, program, gain=1.0, side=0.0, wet=0.2, low=None, high=None, voice=None, loose=0.006):
        """An instrument: a General MIDI program, "drums", or a `voice(r, pitch, seconds, strength)` of our own."""
        self.parts.append(Part(self, program, gain, side, wet, low, high, voice, loose))
        return self.parts[-1]

    def seconds(self, beat):
        whole, rest = divmod(beat, 1)
        if self.swing and rest > 0:
            rest = rest * (1 + 2 * self.swing) if rest <= 0.5 else 0.5 + self.swing + (rest - 0.5) * (1 - 2 * self.swing)
        return (whole + rest) * 60 / self.bpm

    def render(self, tail=4.0, t60=1.4):
        r = np.random.default_rng(zlib.crc32(self.name.encode()))
        length = synth.count(self.bars * self.beats * 60 / self.bpm)
        total = np.zeros((length + synth.count(tail + 3), 2))
        for part in self.parts:
            notes = [(max(0, self.seconds(at) + r.normal(0, part.loose)), p, max(0.03, self.seconds(at + d) - self.seconds(at)),
                      min(127, max(1, v + r.normal(0, 4)))) for at, p, d, v in part.notes if at < self.bars * self.beats]
            x = own(r, part.voice, notes, length / RATE + tail) if part.voice else perform(notes, part.program, length / RATE + tail)
            if part.low:
                x = synth.low(x, part.low)
            if part.high:
                x = synth.high(x, part.high)
            x = synth.pan(x.mean(axis=1) if x.ndim == 2 else x, part.side) if part.side or x.ndim == 1 else x
            x = synth.room(r, x, t60, part.wet, 3800, wide=True, gap=0.013)
            # Instruments differ in loudness by 30 dB; after this, equal gains sound equal.
            x *= part.gain * 10 ** ((-20 - measure.overall(x)) / 20)
            n = min(len(x), len(total))
            total[:n] += x[:n]
        # What still rings at the end rings on over the beginning.
        loop = total[:length].copy()
        for at in range(length, len(total), length):
            rest = total[at:at + length]
            loop[:len(rest)] += rest
        return synth.drive(loop / np.abs(loop).max(), 0.8)


def own(r, voice, notes, seconds):
    y = np.zeros(synth.count(seconds))
    for at, p, d, v in notes:
        x = voice(r, p, d, v / 127)
        i = int(at * RATE)
        y[i:i + len(x)] += x[:len(y) - i]
    return y


def perform(notes, program, seconds):
    """Has the synthesizer play the notes, dry."""
    drums = program == "drums"
    channel = 9 if drums else 0
    events = [] if drums else [(0, bytes([0xC0, program]))]
    for at, p, d, v in notes:
        events += [(at, bytes([0x90 | channel, int(p), int(v)])), (at + d, bytes([0x80 | channel, int(p), 0]))]
    events.sort(key=lambda e: (e[0], e[1][0] & 0xF0))
    body, now = b"", 0
    for at, data in events + [(seconds, b"\xff\x2f\x00")]:
        ticks = int(at * 1000)
        body += vary(ticks - now) + data
        now = ticks
    # 500 ticks a quarter at 120 a minute: a tick is a millisecond.
    midi = b"MThd\0\0\0\6\0\0\0\1" + (500).to_bytes(2, "big") + b"MTrk" + len(body).to_bytes(4, "big") + body
    with tempfile.TemporaryDirectory() as folder:
        score, sound = pathlib.Path(folder, "a.mid"), pathlib.Path(folder, "a.wav")
        score.write_bytes(midi)
        subprocess.run(["fluidsynth", "-ni", "-q", "-g", "0.5", "-R", "0", "-C", "0", "-r", str(RATE), "-F", str(sound), FONT, str(score)],
                       check=True, capture_output=True)
        with wave.open(io.BytesIO(sound.read_bytes())) as w:
            return np.frombuffer(w.readframes(w.getnframes()), "<i2").reshape(-1, 2) / 32768


def vary(n):
    data = [n & 0x7F]
    while n := n >> 7:
        data.insert(0, 0x80 | n & 0x7F)
    return bytes(data)
