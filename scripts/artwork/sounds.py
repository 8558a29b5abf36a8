#!/usr/bin/env python3
"""Writes the sounds into assets/Sounds. Run it after changing one; the results are committed."""
import math
import pathlib
import random
import struct
import wave

RATE = 22050
FOLDER = pathlib.Path(__file__).resolve().parents[2] / "assets" / "Sounds"


def samples(seconds, shape):
    count = int(seconds * RATE)
    fade = RATE // 400  # no click at the ends
    return [shape(i / RATE) * min(1, i / fade, (count - i) / fade) for i in range(count)]


def sine(hertz, t):
    return math.sin(2 * math.pi * hertz * t)


def square(hertz, t):
    return sum(sine(hertz * n, t) / n for n in (1, 3, 5, 7, 9))


def bell(hertz, seconds):
    return samples(seconds, lambda t: math.exp(-2 * t) * (sine(hertz, t) + 0.3 * sine(2 * hertz, t)))


def snap(noise):
    return samples(0.07, lambda t: math.exp(-70 * t) * (noise.uniform(-1, 1) + sine(900, t)))


def alarm():
    """A square wave near 520 Hz wakes sleepers best; the high tone cuts through engine noise."""
    low = samples(0.27, lambda t: square(520, t))
    high = samples(0.27, lambda t: square(1040, t))
    return (low + high + [0] * (RATE // 20)) * 3


def write(name, loudness, values):
    scale = loudness * 32767 / max(abs(v) for v in values)
    with wave.open(str(FOLDER / (name + ".wav")), "wb") as file:
        file.setparams((1, 2, RATE, 0, "NONE", ""))
        file.writeframes(b"".join(struct.pack("<h", round(v * scale)) for v in values))


noise = random.Random(1)
write("alarm", 0.98, alarm())
write("notify", 0.98, bell(660, 0.22) + bell(880, 0.6))
write("click", 0.35, samples(0.1, lambda t: math.exp(-90 * t) * sine(1400, t)))
write("shutter", 0.3, snap(noise) + snap(noise))
write("arrow", 0.3, samples(0.18, lambda t: math.exp(-12 * t) * sine(600 + 2500 * t, t)))
