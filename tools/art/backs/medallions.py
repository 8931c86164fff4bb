"""Backs with a picture in their middle."""
import look
from tables import water

from .field import *


def koi():
    yield ground("#12386B")
    for x, y in grid(56, 19):
        yield "".join(
            path(ring(x, y + 12, radius), color)
            for radius, color in (
                (29, "#BFE6FA"),
                (27.4, "#17498A"),
                (21.5, "#BFE6FA"),
                (20, "#2468B0"),
                (14, "#BFE6FA"),
                (12.5, "#17498A"),
                (6, "#7FC8EE"),
            )
        )
    yield path(ring(0, 0, 84), "#FBF3E2") + path(ring(0, 0, 78), "#0F2F5E") + line(
        ring(0, 0, 12) + ring(0, 0, 70), "#7FC8EE", 1.2, 0.4
    )
    for turn, colors in ((20, ("#FFF3E2", "#F0502F")), (200, ("#FFB52E", "#FFE9B0"))):
        yield at(at(water.koi(*colors), 31, -2, 0.55, -8), turn=turn)


def deco():
    ink = "#15202B"
    yield ground(ink) + line(
        "".join(f"M0 0L{pairs(polar(0, 0, 200, i * 7.5))}" for i in range(48)), GILT, 1.4, 0.7
    ) + border(7, GILT, 3)
    fan = "".join(
        line(ring(0, 0, radius), GILT, 2, fill=fill) for radius, fill in ((38, ink), (28, METAL), (19, ink), (9, METAL))
    )
    yield "".join(at(fan, x, y) for x in (-106, 106) for y in (-154, 154))
    yield line(lozenge(0, 0, 82, 110), GILT, 3.5, fill=ink) + path(lozenge(0, 0, 66, 88), METAL) + line(
        lozenge(0, 0, 53, 71), ink, 2
    ) + path(lozenge(0, 0, 41, 55), ink) + path(twinkle(0, 0, 30), GILT)


def moon():
    yield ground("#4B2E96", "#1D1A55")
    yield path(
        "".join(
            twinkle(x, y, 6) if c > 0.8 else ring(x, y, 0.8 + c) for x, y, c in scatter((-106, -122, 106, 122), 56, 4)
        ),
        "#FFF0C8",
        0.8,
    )
    yield line(ring(0, 0, 86), GILT, 1.8, fill="#2A2070") + path(
        "".join(ring(*polar(0, 0, 78, turn), 1.7) for turn in range(0, 360, 8)), GILT
    )
    yield path("M6-58A58 58 0 1 0 54 22 47 47 0 0 1 6-58Z", METAL) + path(
        twinkle(28, -16, 19) + twinkle(48, -38, 7), "#FFEFB0"
    )
    waning = path(
        "M32-9a9 9 0 0 1 0 18a4 9 0 0 1 0-18ZM58-8a8 8 0 0 1 0 16ZM80-7a7 7 0 0 1 0 14a3.5 7 0 0 0 0-14Z", GILT
    )
    for y in (-143, 143):
        yield at(both_sides(waning) + path(ring(0, 0, 10.5), METAL), 0, y)


def rosette():
    cream = "#FFE9D6"
    yield ground("#B02840", "#861830") + line(
        "".join(ring(x, y, 15.5) for x, y in grid(22, 22, False)), "#FFD9C9", 1, 0.35
    )
    yield border(6, "#7C1428", 13) + border(14, cream, 2)
    beads = [(x, y) for x in range(-99, 100, 11) for y in (-151, 151)] + [
        (x, y) for x in (-103, 103) for y in range(-143, 144, 11)
    ]
    yield path("".join(lozenge(x, y, 3.6, 3.6) for x, y in beads), GILT)
    yield path(star(0, 0, 32, 90, 84), cream) + path(ring(0, 0, 82), "#861830") + "".join(
        at(line(ring(0, 0, 78, 28), cream, 1.1, 0.9), turn=turn) for turn in range(0, 180, 10)
    )
    yield path(ring(0, 0, 26), METAL) + look.sign("H", 0, 0, 0.32, fill="#8E1A30")


def butterfly():
    ink = "#1E1A33"
    yield ground("#7FD6C8", "#3FA8B0")
    sprig = (
        line("M0 14V-10", "#1F7F80", 1.4)
        + path("".join(leaf(0, y, 12, turn) for y, turn in ((12, -55), (12, 55), (2, -50), (2, 50))), "#1F8A85")
        + at(around(path(ring(0, -4, 3), WHITE), 5) + path(ring(0, 0, 2), AMBER), 0, -11)
    )
    for x, y in grid(44, 34):
        if math.hypot(x, y) > 84:
            yield at(sprig, x, y - 4, 1, 18 if y // 34 % 2 else -18)
    yield line(ring(0, 0, 94), WHITE, 3, fill="#FFF6E0")
    wings = path("M3-6C18-50 66-76 88-62 96-40 80-8 62 0 82 16 74 54 46 66 22 70 8 40 3 10Z", ink)
    cells = "M9-10C20-38 44-54 62-56Q50-30 9-10ZM14-8Q52-28 66-50L72-34Q50-14 14-8ZM18-5Q52-11 70-28Q66-12 56-6Z"
    lower = (
        "M10 2Q40 0 56 7L63 22Q36 18 10 2ZM10 6Q34 21 62 27Q60 40 54 46Q28 32 10 6ZM9 12Q24 36 49 50Q42 57 34 54Q16 42"
        " 9 12Z"
    )
    dots = "".join(
        ring(x, y, r)
        for x, y, r in (
            (74, -58, 3.4),
            (83, -52, 2.4),
            (81, -40, 2.8),
            (78, -27, 2),
            (72, -15, 2),
            (68, 18, 2),
            (68, 32, 2.2),
            (63, 45, 2.2),
            (54, 56, 2.2),
            (43, 61, 2),
        )
    )
    half = (
        wings
        + path(cells, fall("#FF7A2E", "#FFB83D"))
        + path(lower, fall("#FFC94A", "#FF8A2E"))
        + path(dots, WHITE)
        + line("M1-26Q6-52 20-60", ink, 2)
        + path(ring(20, -60, 3), ink)
    )
    yield at(both_sides(half) + path(ring(0, 8, 6, 30) + ring(0, -24, 6.5), ink), 0, 4, 0.82)


def compass():
    navy, red = "#1B3558", "#C4402F"
    yield ground("#F2DFB0", "#E0C088") + line(
        "".join(f"M0 0L{pairs(polar(0, 0, 200, i * 11.25))}" for i in range(32)), "#9A7440", 1, 0.5
    )
    waves = "".join(f"M{x - 14} {y}" + "q3.5-5 7 0t7 0" * 2 for x in (-62, 62) for y in (-118, -108, 108, 118))
    yield line(waves, "#3F7F98", 1.8) + border(5, navy, 12, 2)
    yield path(
        "".join(frame(x - 11, y - 2.5, 22, 5) for x in range(-88, 89, 44) for y in (-152, 152))
        + "".join(frame(x - 2.5, y - 11, 5, 22) for x in (-104, 104) for y in range(-132, 133, 44)),
        "#F7EBCB",
    )
    yield line(ring(0, 0, 76), navy, 3, fill="#FBF2D9") + line(ring(0, 0, 60), "#3F8FA0", 9) + line(
        "".join(f"M{pairs(polar(0, 0, 69, turn), polar(0, 0, 75, turn))}" for turn in range(0, 360, 6)), navy, 1.2
    )
    for count, first, length, half, color in ((8, 22.5, 54, 8, "#C9963A"), (4, 45, 72, 12, red), (4, 0, 96, 15, navy)):
        point = line(f"M0 0L{-half} {-half}L0 {-length}L{half} {-half}Z", color, 1.5, fill="#FFFBEE") + path(
            f"M0 0V{-length}L{half} {-half}Z", color
        )
        yield at(around(point, count), turn=first)
    yield line(ring(0, 0, 8), navy, 2, fill=METAL) + line("M-8-106v-22l16 22v-22", red, 4)


def dragon():
    yield ground("#5E0A14")
    for x, y in reversed(grid(24, 14)):
        yield path(ring(x, y, 13.5), "#E8A045") + path(ring(x, y - 0.6, 12.8), fall("#8F1018", "#CF2A26"))
    yield path(ring(0, 0, 101), METAL) + path(ring(0, 0, 96), "#2A0A14") + line(ring(0, 0, 92), GILT, 1, 0.6)
    bows = (
        ((8, -44), (70, -62), (64, -12)),
        ((64, -12), (58, 16), (0, 12)),
        ((0, 12), (-62, 8), (-54, 44)),
        ((-54, 44), (-44, 78), (4, 62)),
        ((4, 62), (30, 50), (48, 56)),
    )
    spine = [along(*bow, i / 12) for bow in bows for i in range(12)]
    halves = [11.5 * min(1, 0.15 + (60 - i) / 30) for i in range(60)]
    yield path(
        "".join(
            leaf(*polar(x, y, half - 3, heading - 90), 7 + half * 0.8, heading - 56, 0.45)
            for (x, y, heading), half in list(zip(spine, halves))[::2]
        ),
        "#F0502F",
    )
    yield path("".join(leaf(46, 56, 26, turn, 0.3) for turn in (20, 55, 90)), "#F0502F")
    for (x, y), knee, foot, heading in (
        ((54, 4), (62, 30), (46, 34), 260),
        ((-34, 14), (-58, 0), (-68, 8), 260),
        ((-30, 62), (-22, 40), (-8, 38), 80),
    ):
        yield line(f"M{pairs((x, y), knee, foot)}", "#E0A53A", 7) + path(
            "".join(leaf(*foot, 14, heading + turn, 0.26) for turn in (-48, 0, 48)), "#FFF0C0"
        )
    sides = [[polar(x, y, half, heading + side) for (x, y, heading), half in zip(spine, halves)] for side in (-90, 90)]
    yield path(f"M{pairs(*sides[0], *sides[1][::-1])}Z", "#F5C24E")
    yield line(
        "M" + pairs(*(polar(x, y, half * 0.68, heading + 90) for (x, y, heading), half in zip(spine[:50], halves))),
        "#FFF0C0",
        4,
    )
    yield line(
        "".join(
            f"M{pairs(polar(x, y, half * 0.8, heading - 90))}Q{pairs(polar(x, y, 7, heading - 25), polar(x, y, half * 0.3, heading + 90))}"
            for (x, y, heading), half in zip(spine, halves)
        ),
        "#B8701A",
        1.2,
    )
    head = path("".join(leaf(8, 0, 30, turn, 0.3) for turn in (50, 85, 120, 155, 190)), "#F0502F") + line(
        "M2-12Q10-28 28-32M13-25L12-36M-6-13Q-4-26 2-34", "#FFF0C0", 3.5
    )
    head += path(
        "M16-4Q12-18-6-16Q-16-16-20-9L-34-8Q-40-16-45-9Q-48-2-42 1L-16 4-36 13Q-34 19-26 18L0 15Q16 12 16-4Z", "#FAD060"
    ) + path("M-40 1l3 6 3-5ZM-30 2l3 5 3-4Z", WHITE)
    head += (
        path("M-16-6Q-10-13-2-9Q-6-2-16-6Z", "#2A0A14")
        + path(ring(-9, -7.5, 1.6), "#FF7A4A")
        + line("M-40-6Q-54-10-52-22M-30 18Q-30 28-20 30", "#FFF0C0", 1.6)
    )
    yield at(head, 0, -44, 1.05, -8) + glow(-62, -26, 20, "#FFB84A", 0.9) + path(ring(-62, -26, 7), "#FFF8DC")
