#!/usr/bin/env python3
"""Paints the start picture and the demo mark's pictures, with ImageMagick's "convert".

Run it after changing one; the results are committed.
"""
import math
import pathlib
import random
import subprocess

ASSETS = pathlib.Path(__file__).resolve().parents[2] / "assets"
WIDTH, HEIGHT = 800, 600
chance = random.Random(7)


def polygon(colour, *points):
    return f"fill '{colour}' polygon " + " ".join(f"{x:.1f},{y:.1f}" for x, y in points)


def box(colour, left, top, right, bottom):
    return polygon(colour, (left, top), (right, top), (right, bottom), (left, bottom))


def disc(colour, x, y, radius):
    return f"fill '{colour}' circle {x:.1f},{y:.1f} {x + radius:.1f},{y:.1f}"


def hills(colour, left, right, base, height):
    def top(x):
        bulge = math.sin(math.pi * (x - left) / (right - left)) ** 0.7
        return base - height * bulge * (0.8 + 0.13 * math.sin(x / 37) + 0.06 * math.sin(x / 13))

    return polygon(colour, *((x, top(x)) for x in range(left, right, 4)), (right, base))


def ripples(colour, horizon, count, centre=WIDTH / 2, spread=WIDTH):
    for _ in range(count):
        near = chance.random() ** 1.6
        x, y = chance.gauss(centre, spread * (0.3 + near) / 3), horizon + 3 + near * (HEIGHT - horizon)
        yield f"fill '{colour}' ellipse {x:.1f},{y:.1f} {4 + 26 * near:.1f},{0.3 + near:.1f} 0,360"


def yacht(hull, sail, x, y, size):
    def at(*points):
        return [(x + px * size, y + py * size) for px, py in points]

    yield polygon(sail, *at((0.02, -1.5), (0.02, -0.2), (-0.56, -0.2), (-0.3, -0.9)))
    yield polygon(sail, *at((0.07, -1.38), (0.4, -0.8), (0.62, -0.15), (0.1, -0.19)))
    yield polygon(hull, *at((0.03, -1.56), (0.05, -1.56), (0.05, -0.1), (0.03, -0.1)))
    yield polygon(hull, *at((-0.62, -0.11), (0.7, -0.14), (0.52, 0.02), (-0.54, 0.02)))


def lighthouse(wall, band, x, y, size):
    def ring(colour, low, high):
        a, b = size * (0.13 - 0.05 * low), size * (0.13 - 0.05 * high)
        return polygon(colour, (x - a, y - low * size), (x + a, y - low * size),
                       (x + b, y - high * size), (x - b, y - high * size))

    yield from (ring(wall, 0, 1), ring(band, 0.25, 0.45), ring(band, 0.68, 0.86))
    yield box("#ffeaa0", x - 0.06 * size, y - 1.14 * size, x + 0.06 * size, y - size)
    yield box(band, x - 0.12 * size, y - 1.02 * size, x + 0.12 * size, y - 0.98 * size)
    yield polygon(band, (x - 0.1 * size, y - 1.14 * size), (x + 0.1 * size, y - 1.14 * size),
                  (x, y - 1.26 * size))


def houses(base):
    for i, wall in enumerate(["#a33a2c", "#f1ead8", "#d9a441", "#a33a2c", "#6d8fa3", "#f1ead8"]):
        x, top = 40 + 74 * i, base - chance.randint(52, 78)
        yield polygon(wall, (x, base), (x, top), (x + 32, top - 30), (x + 64, top), (x + 64, base))
        yield polygon("#3c3a3d", (x - 5, top + 2), (x + 32, top - 34), (x + 69, top + 2), (x + 32, top - 27))
        yield from (box("#2e3d4a", x + dx, top + 8, x + dx + 12, top + 24) for dx in (12, 40))


def paint(name, horizon, sky, sea, figures):
    subprocess.run(["convert", "-size", f"{WIDTH}x{horizon}", "gradient:" + sky, "-size",
                    f"{WIDTH}x{HEIGHT - horizon}", "gradient:" + sea, "-append", "-draw",
                    " ".join(figures), "-strip", "-quality", "88", str(ASSETS / name)], check=True)


paint("Images/Start_800_600.jpg", 390, "#030817-#23466e", "#10294a-#020611", [
    *(disc("#dfe9ff90", chance.uniform(0, WIDTH), chance.uniform(0, 300), chance.uniform(0.2, 0.9))
      for _ in range(110)),
    disc("#f3efd8", 170, 200, 22), *ripples("#f3efd840", 390, 130, 170, 70),
    *ripples("#4f7fb528", 390, 260), hills("#0d1d36", 330, 760, 391, 34),
    polygon("#ffeaa020", (680, 248), (0, 262), (0, 330)), hills("#050b18", 560, 900, 402, 62),
    *lighthouse("#9aa8bd", "#471d28", 680, 355, 100), *yacht("#02050c", "#8fa3c0", 380, 462, 105)])
paint("Pictures/Demo_Picture_3.jpg", 360, "#4d93d6-#d7ebf7", "#3c7fa8-#164a6b", [
    *ripples("#ffffff38", 360, 320), hills("#8aa7ae", -60, 420, 361, 40),
    hills("#6d6a60", 380, 900, 440, 120), hills("#5f7f46", 450, 860, 385, 72),
    *lighthouse("#fafafa", "#c0392b", 620, 340, 190), *yacht("#26323c", "#ffffff", 170, 410, 50)])
paint("Pictures/Demo_Picture_5.jpg", 380, "#35406f-#ffb061", "#b8693f-#1d2444", [
    disc("#fff0b8", 520, 335, 36), *ripples("#ffe2a070", 380, 220, 520, 110),
    hills("#4b3a55", -120, 440, 381, 80), hills("#332a45", 600, 980, 383, 55),
    *yacht("#15131f", "#2b2438", 290, 490, 170)])
paint("Pictures/Demo_Picture_6.jpg", 370, "#6aa6dd-#e8f1f5", "#4f8a9b-#1f4d5e", [
    *ripples("#ffffff30", 370, 260), hills("#7f9c8a", 200, 1000, 371, 150),
    hills("#4c7446", -300, 560, 371, 230), *houses(366), box("#70665a", 0, 364, 540, 384),
    *yacht("#ffffff", "#f7f3e6", 630, 470, 130), *yacht("#8c2f26", "#f7f3e6", 250, 440, 55)])
