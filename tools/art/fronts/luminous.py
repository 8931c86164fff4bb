"""Fronts that shine: neon tubes, stained glass and stars."""
import random

from stories.paint import *

from . import bust
from .card import *


def tube_light(outline, color, width=5):
    """The halo is a few wide faint lines: a blur would be slow to draw."""
    halo_lines = "".join(line(outline, color, width * wide, alpha) for wide, alpha in ((4.4, 0.08), (3.2, 0.12), (2.1, 0.2)))
    return halo_lines + line(outline, color, width) + line(outline, "#FFFFFF", width * 0.36, 0.9)


def neon_figure(rank, suit, color, yellow):
    """Each shape hides what lies behind it, so that no tube shows through another."""
    violet, result = "#C9B2FF", ""
    lights = {"hair": color, "beard": color, "robe": color, "cloth": color, "gold": yellow, "jewel": yellow}
    for kind, outline in bust.COURT[rank + suit]:
        light = lights.get(kind, violet)
        result += line(outline, light, 12, 0.2, fill="#22124C") + line(outline, light, 4) + line(outline, "#FFFFFF", 1.5, 0.9)
    return result + bust.features(rank, violet, color)


def neon(rank, suit, layout):
    color, yellow = "#FF5FA8" if is_red(suit) else "#54F0FF", "#FFE45C"
    floor = "".join(f"M{120 + x * 22} 290L{120 + x * 56} 336" for x in range(-6, 7)) + "M0 290H240M0 302H240M0 319H240"
    ground, picture = path(layout.field, fall("#170F33", "#3D1F7A")) + layout.cut(layout.filled(line(floor, "#9B6BFF", 1.3, 0.6))), ""
    if rank == "A":
        picture += tube_light(sign_outline(suit, 120, 206, 1.6), color, 6) + tube_light(sign_outline(suit, 120, 206, 0.6), yellow, 4)
    elif rank in COURT:
        ground += layout.cut(layout.fitted(neon_figure(rank, suit, color, yellow), 104, standing=True))
    else:
        picture += "".join(tube_light(sign_outline(suit, x, y, r / 66), color, 3 + r / 22) for x, y, r in cluster(count(rank), 102, y=212))
    return card("#170F33", "#B9A8FF", ground + layout.fitted(picture), index(layout, rank, suit, color), 6)


# Of each suit: robe, cloth, hair.
GLASS_COURT = {
    "S": ("#34409A", "#7FA6E8", "#3A3450"),
    "H": ("#C8243A", "#F27E8A", "#E8862B"),
    "D": ("#E2512E", "#B5305F", "#B5622B"),
    "C": ("#1F7F62", "#8FCB7A", "#7A4630"),
}


def glass_figure(rank, suit, lead, clear):
    robe, cloth, hair = GLASS_COURT[suit]
    colors = {"hair": hair, "robe": robe, "cloth": cloth, "skin": "#FFE3C8", "trim": clear, "beard": "#E4E6F2", "gold": "#FFD23D", "jewel": robe, "lips": "#E98A86"}
    return bust.painted(bust.COURT[rank + suit], colors, lead) + bust.features(rank, lead, "#C8243A", 3.5)


def stained_glass(rank, suit, layout):
    red, lead, clear = is_red(suit), "#232136", "#FFF6DA"
    panes = ("#3E8EDC", "#5CC2E8", "#7A6CE0", "#A8E4F0", "#42B8A0") if red else ("#FFC23D", "#FF9A3D", "#FFE08A", "#6FD0B8", "#F9D2A0")
    dice, picture = random.Random(count(rank)), ""
    for inner, outer, number, turn in ((104, 200, 16, 0), (72, 104, 16, 11.25), (0, 72, 8, 0)):
        for i in range(number):
            a, b = (turn + 360 * k / number for k in (i, i + 1))
            pane = f"M{pairs(polar(120, 218, inner, a), polar(120, 218, outer, a))}A{outer} {outer} 0 0 1 {pairs(polar(120, 218, outer, b))}L{pairs(polar(120, 218, inner, b))}Z"
            picture += line(pane, lead, 3, fill=panes[(2 * i + inner + dice.randint(0, 1)) % 5])
    panes, picture = layout.filled(picture), ""
    glass = fall("#FF5A64", "#B81530") if red else fall("#4A4480", "#1C1B33")
    if rank in COURT:
        picture += line(ring(120, 208, 76), lead, 4, fill=clear) + glass_figure(rank, suit, lead, clear)
    else:
        for x, y, r in [(120, 218, 72)] if rank == "A" else cluster(count(rank), 100, y=218):
            picture += line(ring(x, y, r * 0.97), lead, 3.5, fill=clear) + sign(suit, x, y - r / 30, r / 72, glass)
    window = frame(9, layout.top + 2, 222, 325 - layout.top, 13)
    return card("#FFFDF6", "#B9B4A6", clipped(window, panes + layout.fitted(picture, 106, standing=rank in COURT)) + line(window, lead, 5), index(layout, rank, suit, "#C8243A" if red else "#1C1B33"))


# Lines from star to star, round the middle of the picture: a sword, a tiara and a crown.
STAR_FIGURES = {
    "J": [[(-62, 76), (-34, 44)], [(-62, 20), (-34, 44), (-8, 70)], [(-44, 30), (44, -70), (76, -82), (68, -48), (-20, 56)]],
    "Q": [[(-58, 50), (-86, -22), (-38, 6), (0, -66), (38, 6), (86, -22), (58, 50), (0, 62), (-58, 50)]],
    "K": [[(-70, 70), (-90, -40), (-44, -4), (0, -44), (44, -4), (90, -40), (70, 70), (-70, 70)], [(0, -44), (0, -92)], [(-22, -72), (22, -72)]],
}


def star(x, y, size, color):
    return glow(x, y, size * 1.3, color, 0.6) + path(twinkle(x, y, size), "#FFFFFF")


def constellations(rank, suit, layout):
    """A number card has a constellation of its own, with a pip for each star."""
    red = is_red(suit)
    color, haze = ("#FF8A8F", "#5A2452") if red else ("#E6EEFF", "#1F4585")
    seed = count(rank) * 4 + "SHDC".index(suit)
    sky = path(layout.field, fall("#0D1533", haze))
    sky += layout.cut(layout.filled(path("".join(ring(x, y, 0.7 + 1.2 * c) for x, y, c in scatter((10, 112, 230, 326), 46, seed)), "#FFFFFF", 0.7)))
    picture = line(ring(120, 220, 104) + spokes(120, 220, 98, 104, 36), "#D8C27A", 1.3, 0.6)
    if rank in COURT:
        lines = [[(120 + x, 222 + y) for x, y in stroke] for stroke in STAR_FIGURES[rank]]
        picture += path(polygon(*max(lines, key=len)), color, 0.2) + line("".join("M" + pairs(*stroke) for stroke in lines), "#F2DC94", 2.6)
        picture += "".join(star(*p, 14, GOLD) for p in sorted({p for stroke in lines for p in stroke}))
        picture += sign(suit, *{"J": (172, 262), "Q": (120, 242), "K": (120, 250)}[rank], 0.44, color)
    elif rank == "A":
        picture += glow(120, 220, 100, color, 0.4) + path("M98 133A90 90 0 1 0 200 262 82 82 0 0 1 98 133Z", "#F2DC94") + sign(suit, 142, 204, 0.95, color) + star(188, 152, 13, GOLD)
    else:
        dice = random.Random(seed)
        stars = [(x + dice.uniform(-9, 9), y + dice.uniform(-9, 9), min(r, 40)) for x, y, r in cluster(count(rank), 98)]
        start = dice.randrange(len(stars))
        picture += line("M" + pairs(*(s[:2] for s in stars[start:] + stars[:start])), "#F2DC94", 2.2, 0.9)
        picture += "".join(glow(x, y, r, color, 0.45) + sign(suit, x, y, r / dice.uniform(74, 100), color) for x, y, r in stars)
    return card("#0D1533", "#B4C0E8", sky + layout.fitted(picture, 105), index(layout, rank, suit, color, SERIF), 6)
