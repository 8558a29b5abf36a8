#!/usr/bin/env python3
"""Writes the cursors into assets/Cursors. Run it after changing one; the results are committed."""
import pathlib
import struct

SIZE = 32
FOLDER = pathlib.Path(__file__).resolve().parents[2] / "assets" / "Cursors"
BLACK, WHITE, CLEAR = b"\0\0\0\xff", b"\xff\xff\xff\xff", b"\0\0\0\0"

# "o" is the body; an outline in the other colour is added round it.
HAND = """
......oo
.....oooo
.....oooo
.....oooo
.....oooo
.....oooo
.....oooo.ooo
.....oooo.ooo.ooo
.....oooo.ooo.ooo.oo
.....oooo.ooo.ooo.ooo
oo...oooo.ooo.ooo.ooo
ooo..oooooooooooooooo
oooo.oooooooooooooooo
.oooooooooooooooooooo
.oooooooooooooooooooo
..ooooooooooooooooooo
..ooooooooooooooooooo
...oooooooooooooooooo
...ooooooooooooooooo
....oooooooooooooooo
.....ooooooooooooooo
......ooooooooooooo
......ooooooooooooo
......ooooooooooooo
"""
ARROW = "\n" + "\n".join("o" * n for n in range(1, 15)) + """
oooooooo
ooo.oooo
oo...oooo
o....oooo
......oooo
......oooo
.......oo
"""


def figure(text):
    rows = text.strip("\n").split("\n")
    return {(x + 1, y + 1) for y, row in enumerate(rows) for x, c in enumerate(row) if c == "o"}


def cross():
    arms = [n for n in range(2, 29) if abs(n - 15) > 3] + [15]
    return {(n, 15) for n in arms} | {(15, n) for n in arms}


def write(name, body, fill, hot_spot):
    outline = {(x + dx, y + dy) for x, y in body for dx in (-1, 0, 1) for dy in (-1, 0, 1)}
    edge = BLACK if fill == WHITE else WHITE
    pixels = mask = b""
    for y in reversed(range(SIZE)):
        row = [fill if (x, y) in body else edge if (x, y) in outline else CLEAR for x in range(SIZE)]
        pixels += b"".join(row)
        mask += struct.pack(">I", sum(1 << (31 - x) for x in range(SIZE) if row[x] == CLEAR))
    image = struct.pack("<IiiHHIIiiII", 40, SIZE, 2 * SIZE, 1, 32, 0, 0, 0, 0, 0, 0) + pixels + mask
    header = struct.pack("<HHHBBBBHHII", 0, 2, 1, SIZE, SIZE, 0, 0, *hot_spot, len(image), 22)
    (FOLDER / (name + ".cur")).write_bytes(header + image)


write("HandWhite", figure(HAND), WHITE, (7, 1))
write("HandBlack", figure(HAND), BLACK, (7, 1))
write("PilMedium", figure(ARROW), WHITE, (1, 1))
write("KorsMedium", cross(), BLACK, (15, 15))
