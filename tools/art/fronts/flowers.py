"""The court of the garden: each flower stands on (0, 0) and its head is around (0, -128)."""
from stories.paint import *

from .card import emblem, polygon

GREEN, PALE = "#3F9A55", "#8CCB6A"


def petals(number, length, color, fat=0.3, turn=0, start=0):
    """Around the middle of a head."""
    places = (turn + 360 * i / number for i in range(number))
    return path("".join(leaf(*polar(0, 0, start, a), length, a, fat) for a in places), color)


def stalk(*leaves):
    """`leaves` are (height, length, degrees)."""
    return line("M0 0Q6-60 0-110", GREEN, 8) + path("".join(leaf(0, -y, length, turn, 0.22) for y, length, turn in leaves), PALE)


def bluebells():
    bell = path("M-9-4C-20 10-16 26-26 40L-12 36 0 44 12 36 26 40C16 26 20 10 9-4Q0-12-9-4Z", fall("#7A6BE0", "#B0A4FF"))
    stem = line("M-14 0C-8-90 0-170 44-172 60-172 66-160 66-150M-8-80Q-40-120-46-104M-2-118Q-28-158-36-146M14-154Q30-150 30-130", GREEN, 6)
    hung = ((-46, -102, 6), (-36, -150, 4), (30, -130, -6), (66, -150, -4))
    return stem + path(leaf(-14, 0, 96, -34, 0.14) + leaf(-12, 0, 84, 34, 0.14), PALE) + "".join(at(bell, x, y, 1.12, turn) for x, y, turn in hung)


def daffodil():
    trumpet = (
        path(puff(0, 0, 29, 29, 10), "#F58A1F") + oval(0, 0, 20, 20, "#D9661A")
        + path(ring(-6, -4, 3.5) + ring(6, -4, 3.5) + ring(0, 7, 3.5), GOLD)
    )
    return stalk((6, 90, -30), (6, 84, 32)) + at(petals(6, 78, "#FFC81F", 0.5, 30) + petals(6, 62, "#FFE05A", 0.26, 30, 8) + trumpet, 0, -128)


def forget_me_nots():
    flower = path("".join(ring(*polar(0, 0, 19, 72 * i), 15) for i in range(5)), "#4C9BE8") + petals(5, 18, WHITE, 0.3) + oval(0, 0, 7, 7, "#FFC93A")
    sprig = (
        line("M0 0V-90M0-50Q-10-90-40-106M0-50Q14-90 44-104M0-90V-160", GREEN, 6)
        + path(leaf(0, -12, 62, -62, 0.26) + leaf(0, -12, 62, 62, 0.26), PALE)
    )
    return sprig + at(flower, -42, -112, 1.05, 10) + at(flower, 46, -108, 1.05, 30) + at(flower, 2, -166, 1.25, -8)


def iris():
    fallen = path("M0-4C-26 6-50 10-60 44-66 68-42 76-28 62-10 46-2 22 0-4Z", fall("#8A5FE0", "#5B35B8"))
    fallen += path("M-12 10C-30 20-42 32-44 50-28 44-16 28-12 10Z", GOLD)
    upright = (
        path("M0 6C-44-8-50-58-14-78-4-72 0-60 0-52 0-60 4-72 14-78 50-58 44-8 0 6Z", "#A98BF2")
        + path("M0 6C-16-14-16-46 0-66 16-46 16-14 0 6Z", "#C7B2FA")
    )
    middle = path("M0-6C-16 12-20 52 0 74 20 52 16 12 0-6Z", "#6F45CC") + path(leaf(0, 4, 36, 180, 0.2), GOLD)
    return stalk((6, 110, -22), (6, 100, 24)) + at(both_sides(fallen) + upright + middle, 0, -134, 1.06)


def lily():
    spots = path("".join(ring(*polar(0, 0, 24 + 10 * j, 60 * i + 8 * (j % 2 * 2 - 1)), 2.4) for i in range(6) for j in range(3)), "#A83A1A")
    stamens = (
        line("M" + "M".join(f"0 0L{pairs(polar(0, 0, 34, 60 * i + 30))}" for i in range(6)), "#FFE2B0", 3)
        + path("".join(ring(*polar(0, 0, 36, 60 * i + 30), 5) for i in range(6)), "#8F3A1C")
    )
    head = petals(3, 88, "#E8641E", 0.36) + petals(3, 88, "#FF8A3A", 0.36, 60) + petals(6, 60, "#FFB46A", 0.1, 0) + spots + stamens
    return stalk((10, 76, -60), (34, 70, 58)) + at(head, 0, -126)


def water_lily():
    pad = oval(0, -34, 106, 26, "#49B06A")
    tiers = ((84, 100, 9, "#D6ECFA"), (62, 92, 7, "#EEF8FF"), (34, 82, 4, "#FFFFFF"))
    head = ""
    for spread, length, number, color in tiers:
        tier = "".join(leaf(0, 0, length, -spread + 2 * spread * i / (number - 1), 0.2) for i in range(number))
        head += line(tier, "#A3CBE8", 1.6, fill=color)
    return pad + at(head + path(ring(0, -14, 20, 12), "#FFD34A"), 0, -56, 1.18)


def thistle():
    brush = (
        path("".join(leaf(0, 0, 92 - abs(turn) / 4, turn, 0.07) for turn in range(-60, 61, 8)), "#7A45C4")
        + path("".join(leaf(0, 0, 72 - abs(turn) / 4, turn, 0.08) for turn in range(-44, 45, 11)), "#B48AF0")
    )
    scales = "".join(f"M{x} {y}l7 9 7-9" for y, xs in ((2, (-28, -7, 14)), (16, (-38, -18, 3, 23)), (30, (-28, -7, 14))) for x in xs)
    bulb = path("M-34-12C-54 4-50 48 0 54 50 48 54 4 34-12Q0 0-34-12Z", "#3E8A5A") + line(scales, "#9AD08A", 3)
    thorns = "M0-10L-30-28-34-46-50-44-56-64-74-62-92-82-84-54-62-36-48-16Z"
    return line("M0 0V-80", GREEN, 9) + both_sides(path(thorns, "#5FAE6A")) + at(brush + bulb, 0, -116)


def dahlia():
    rows = ((18, 78, "#C2183C"), (16, 62, "#E2365A"), (12, 45, "#F4708A"), (8, 28, "#FFB0BE"))
    return (
        stalk((8, 78, -58), (26, 74, 60))
        + at("".join(petals(number, length, color, 0.2, 10 * (i % 2)) for i, (number, length, color) in enumerate(rows)) + oval(0, 0, 8, 8, GOLD), 0, -124)
    )


def cornflower():
    trumpet = polygon((0, 0), (-20, -62), (-12, -76), (-7, -64), (0, -82), (7, -64), (12, -76), (20, -62))
    outer = "".join(at(path(trumpet, "#2F6FDB" if i % 2 else "#4F93F0"), turn=40 * i) for i in range(9))
    inner = "".join(at(path(trumpet, "#9CC6FF"), 0, 0, 0.5, 36 * i + 18) for i in range(10))
    return stalk((4, 92, -42), (20, 84, 44)) + at(outer + inner + oval(0, 0, 15, 15, "#43308F") + petals(8, 14, "#B7A0F0", 0.2), 0, -124)


def grown(name):
    """An emblem that brings its own stalk."""
    return emblem(name, 0, -94, 184)


FLOWERS = {
    "JS": bluebells(), "JH": grown("tulip"), "JD": daffodil(), "JC": forget_me_nots(),
    "QS": iris(), "QH": grown("rose"), "QD": lily(), "QC": water_lily(),
    "KS": thistle(), "KH": dahlia(), "KD": grown("sunflower"), "KC": cornflower(),
}  # fmt: skip


def guest(rank, suit):
    if rank == "J":
        return emblem("honeybee", 200, 150, 52, -20)
    if rank == "K":
        return emblem("lady-beetle" if suit in "HD" else "beetle", 200, 268, 52, -20)
    butterfly = emblem("butterfly", 200, 150, 52, -20)
    return butterfly if suit in "HD" else butterfly.replace("#ff822d", "#5FA8F2").replace("#ff6723", "#2F6FDB")


def flower(rank, suit):
    picture = at(FLOWERS[rank + suit], 116, 334) + guest(rank, suit)
    return picture if rank == "J" else picture + emblem("crown", 116, 138, 66, -6)
