"""Fronts of paper: printed in flat colours, and folded."""
from stories.paint import *

from . import bust
from .card import *

# Which of the tiles hold a pip, row by row.
POSTER_TILES = {2: "x. .x", 3: "xx .x", 4: "xx xx", 5: "x.x .x. x.x", 6: "xx. x.x .xx", 7: "xx. xxx .xx", 8: "xxx x.x xxx", 9: "xxx xxx xxx", 10: ".xxx xxxx xxx."}

PAPER, YELLOW, TEAL, PINK, NAVY, RED = "#FAF3E4", "#F6B827", "#2A8C8A", "#F3B5A0", "#18223F", "#DE3B26"
# Of each suit: ground, sun, robe, cloth, hair, gold.
POSTER_COURT = {
    "S": (YELLOW, "#FAD271", NAVY, TEAL, NAVY, RED),
    "H": (TEAL, "#49A6A0", RED, PINK, "#A8452A", YELLOW),
    "D": ("#EE8E78", "#F2A68F", RED, NAVY, "#B3541E", YELLOW),
    "C": ("#9CCFC4", "#BFE0D6", TEAL, NAVY, "#6B4630", YELLOW),
}


def poster_figure(rank, suit, robe, cloth, hair, gold):
    colors = {"hair": hair, "robe": robe, "cloth": cloth, "skin": "#F9CDB6", "trim": PAPER, "beard": PAPER, "gold": gold, "jewel": PAPER, "lips": PINK}
    cheeks = path(ring(96, 234, 8) + ring(144, 234, 8), PINK) * (rank != "K")
    return bust.painted(bust.COURT[rank + suit], colors) + cheeks + bust.features(rank, NAVY, RED)


def poster(rank, suit, layout):
    color = RED if is_red(suit) else NAVY
    if rank == "A":
        half = layout.height / 2
        picture = path(layout.field, YELLOW) + box(120, layout.top, 120, half, TEAL) + box(0, layout.middle, 120, half, PINK)
        picture += layout.fitted(oval(120, 221, 92, 92, PAPER) + sign(suit, 120, 218, 1.3, color))
    elif rank in COURT:
        ground, sun, *colors = POSTER_COURT[suit]
        picture = path(layout.field, ground) + layout.filled(path("M120 106a115 115 0 0 1 0 230Z", sun)) + layout.fitted(poster_figure(rank, suit, *colors), 104, standing=True)
    else:
        tiles, picture = POSTER_TILES[count(rank)].split(), ""
        w, h = 240 / len(tiles[0]), layout.height / len(tiles)
        for row, marks in enumerate(tiles):
            for column, mark in enumerate(marks):
                x, y, is_even = column * w, layout.top + row * h, (row + column) % 2 == 0
                if mark == "x":
                    picture += box(x, y, w + 1, h + 1, color if is_even else "#F1E2C2") + sign(suit, x + w / 2, y + h / 2 - 1, min(w, h) / 145, PAPER if is_even else color)
                else:
                    quarter = f"M{n(x)} {n(y + h)}a{n(w)} {n(h)} 0 0 1 {n(w)} {n(-h)}v{n(h)}Z"
                    picture += box(x, y, w + 1, h + 1, PINK if row == 1 else TEAL) + path(quarter, TEAL if row == 1 else YELLOW)
    return card(PAPER, "#C9BFA8", layout.cut(picture), index(layout, rank, suit, color))


# The facets of the right half of each sign, with their shade from 0 to 3; the left half is one shade lighter.
FOLDED_SIGNS = {
    "S": [(2, "0-50 46 8 0 14"), (3, "46 8 38 34 16 36 0 14"), (2, "0 14 18 54 0 54")],
    "H": [(1, "0-22 18-42 34-42 48-22"), (2, "0-22 48-22 46 0"), (3, "0-22 46 0 0 50")],
    "D": [(1, "0-52 42 0 0 0"), (3, "0 0 42 0 0 52")],
    "C": [(2, "0-54 24-38 22-16 0 6"), (1, "0 6 32-14 52 2"), (3, "0 6 52 2 48 28 24 34"), (2, "0 6 17 54 0 54")],
}
# A boat, a fan and a crown.
FOLDED_COURT = {
    "J": [(1, "0-78 0 18-54 18"), (3, "0-78 54 18 0 18"), (0, "-98-4 0 22-54 66"), (2, "98-4 54 66 0 22"), (1, "0 22 54 66-54 66")],
    "Q": [(i % 2 * 3, pairs(*(polar(0, 62, length, 12 * (i + side) - 78) for length, side in ((42, 0), (110 - i % 2 * 8, 0), (102 + i % 2 * 8, 1), (42, 1))))) for i in range(13)],
    "K": [(3, "-66 30-44-52 0 10"), (3, "66 30 44-52 0 10"), (0, "-72 40-94-48-20 40"), (2, "72 40 94-48 20 40"), (0, "0-84 0 40-48 40"), (1, "0-84 48 40 0 40"), (1, "-74 40 0 40 0 70-68 70"), (2, "74 40 0 40 0 70 68 70")],
}


def facets(shapes, color, lighter_by=0):
    shades = mix(color, "#FFFFFF", 0.42), mix(color, "#FFFFFF", 0.22), color, mix(color, "#100820", 0.26)
    return "".join(line(f"M{points}Z", shades[shade - lighter_by], 0.6, fill=shades[shade - lighter_by]) for shade, points in shapes)


def folded_sign(suit, x, y, scale, color):
    return at(at(facets(FOLDED_SIGNS[suit], color, 1), flip=True) + facets(FOLDED_SIGNS[suit], color), x, y, scale)


def origami(rank, suit, layout):
    color = "#D62F35" if is_red(suit) else "#26335C"
    sheet = {"S": "#CFE0F2", "H": "#FBDCD8", "D": "#FCE9BE", "C": "#D2EBD9"}[suit]
    top, middle, picture = layout.top, layout.middle, ""
    corners = [(0, top), (120, top), (240, top), (240, middle), (240, 336), (120, 336), (0, 336), (0, middle)]
    folds = "".join(path(polygon((120, middle), corners[i - 1], corners[i]), mix(sheet, "#FFFFFF", 0.5) if i % 2 else sheet) for i in range(8))
    if rank in COURT:
        figure = facets(FOLDED_COURT[rank], "#E9A825" if rank == "K" else mix(color, "#3F6FD0", 0 if is_red(suit) else 0.55))
        picture += oval(120, 304, 76, 8, darker(sheet, 0.3)) + at(figure, 120, 222, 1.05)
        picture += folded_sign(suit, 120, 232 if rank == "K" else 274, 0.46, color) * (rank != "J")
    else:
        pips = [(120, 220, 108)] if rank == "A" else rows(count(rank), 212, 204)
        picture += "".join(at(silhouette(folded_sign(suit, x, y, r / 62, color), darker(sheet, 0.25)), 3, 4) + folded_sign(suit, x, y, r / 62, color) for x, y, r in pips)
    return card("#FFFDF9", "#C6C0B4", layout.cut(folds + layout.fitted(picture, 101)), index(layout, rank, suit, color))
