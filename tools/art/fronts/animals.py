"""The court of the woods. The emblems lack some of its heads: those are drawn here in their style, around (0, 0)."""
from stories.paint import *

from .card import emblem

EYE, TAN = "#212121", "#F3D3A2"


def eyes(x, y, size=7):
    return path(ring(-x, y, size, size * 1.3) + ring(x, y, size, size * 1.3), EYE)


def blackbird():
    tuft = "M-8-50Q-40-66-34-84-14-80-4-64 0-84 14-90 20-72 10-50Z"
    return (
        path(tuft + ring(0, 8, 68, 64), "#33405F") + oval(0, 28, 50, 42, "#465679") + path(ring(-28, -4, 17) + ring(28, -4, 17), WHITE)
        + eyes(28, -4, 8) + path("M-20 18Q0-4 20 18L0 58Z", "#FFB02E") + path("M-20 18Q0 30 20 18L0 58Z", "#F08A1C")
    )


def hedgehog():
    def spikes(outer, inner):
        return "M" + pairs(*(polar(0, -2, inner if i % 2 else outer, i * 10) for i in range(36))) + "Z"

    head = path(spikes(82, 60), "#6D4534") + path(spikes(66, 50), "#8F6248") + path(ring(-40, -14, 13) + ring(40, -14, 13), "#C98F5E")
    return (
        head + path("M0-22Q10-40 30-30C56-18 54 24 36 42 20 58-20 58-36 42-54 24-56-18-30-30-10-40 0-22Z", TAN) + eyes(19, 6)
        + oval(0, 26, 10, 8, EYE) + line("M-12 38Q0 50 12 38", EYE, 4)
    )


def deer(fur, mask):
    """Without antlers."""
    ears = both_sides(path(leaf(30, -28, 70, 66, 0.3), fur) + path(leaf(38, -27, 50, 66, 0.24), "#FFB3A8"))
    head = path("M0-58C38-58 54-34 50-4 46 26 34 66 0 66S-46 26-50-4C-54-34-38-58 0-58Z", fur)
    return ears + head + path("M0 8C22 14 34 30 28 48 22 70-22 70-28 48-34 30-22 14 0 8Z", mask) + eyes(27, 0) + oval(0, 38, 13, 9, EYE)


def doe():
    lashes = both_sides(line("M33-8L44-15M35-2L47-4", EYE, 3.5))
    return (
        deer("#E0934F", "#FFF0DC") + lashes
        + path(ring(0, -40, 5) + ring(-15, -32, 4.5) + ring(15, -32, 4.5) + ring(-7, -22, 4) + ring(7, -22, 4), "#FFF0DC")
    )


def stag():
    antler = "M20-50Q30-72 52-76 72-82 72-110M50-76Q44-90 46-106M68-88Q84-92 90-104M34-67Q50-60 66-62"
    return both_sides(line(antler, "#8A5530", 9)) + deer("#A5612F", "#E3B680")


def snowy_owl():
    spots = path("".join(ring(x, y, 5, 3.5) for x, y in ((-40, -38), (-22, -48), (0, -52), (22, -48), (40, -38), (-12, -36), (12, -36))), "#9DB3BF")
    discs = path(ring(-27, 4, 30) + ring(27, 4, 30), "#DCE7EA")
    return (
        path("M0-66C48-66 76-34 74 8 72 48 40 72 0 72S-72 48-74 8C-76-34-48-66 0-66Z", "#FBFCFA") + spots + discs
        + path(ring(-27, 4, 18) + ring(27, 4, 18), "#FFC93A") + path(ring(-27, 4, 10) + ring(27, 4, 10), EYE)
        + path("M-10 16Q0 8 10 16L0 40Z", "#4A5560")
    )


def badger():
    ears = both_sides(oval(50, -42, 19, 19, "#3A3F47") + oval(50, -42, 9, 9, "#FBFCFA"))
    stripes = both_sides(path("M14-58C44-54 62-26 56 8 50 22 34 38 12 46 20 12 8-20 14-58Z", "#3A3F47"))
    head = path("M0-62C48-62 70-26 66 12 60 34 34 70 0 70S-60 34-66 12C-70-26-48-62 0-62Z", "#FBFCFA")
    return (
        ears + head + stripes + path(ring(-31, -2, 8) + ring(31, -2, 8), WHITE) + path(ring(-31, -1, 5.5) + ring(31, -1, 5.5), EYE)
        + oval(0, 46, 15, 11, EYE)
    )


HEADS = {"JS": blackbird(), "JD": hedgehog(), "QD": doe(), "QC": snowy_owl(), "KD": stag(), "KC": badger()}
EMBLEMS = {"JH": "rabbit-face", "JC": "frog", "QS": "raccoon", "QH": "fox", "KS": "wolf", "KH": "bear"}
FINDS = {"S": "blueberries", "H": "maple-leaf", "D": "mushroom", "C": "four-leaf-clover"}
ROBES = {"S": "#2B3F7A", "H": "#B32B3A", "D": "#D9741E", "C": "#2F7F52"}


def animal(rank, suit):
    place, name = "JQK".index(rank), rank + suit
    collar = GOLD if (rank == "J") != (suit == "C") else WHITE  # the heads of clubs are golden or white below
    picture = path("M36 336Q42 268 120 268T204 336Z", ROBES[suit]) + path("M58 286Q120 346 182 286 120 250 58 286Z", collar)
    picture += at(HEADS[name], 120, 222) if name in HEADS else emblem(EMBLEMS[name], 120, 222, 156)
    return picture + (emblem(FINDS[suit], 178, 292, 58, 20) if rank == "J" else emblem("crown", 120, 146 - 2 * place, 52 + 20 * place))
