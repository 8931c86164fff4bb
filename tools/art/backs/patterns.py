"""Backs that are one pattern all over."""
from .field import *


def blue_lattice():
    across, down = 220 / 8, 316 / 11
    yield ground("#2C5CA8", "#234A8C")
    yield line(
        "".join(lozenge(x + across / 2, y, across * 0.39, down * 0.39) for x, y in grid(across, down, False)),
        "#9CC0F5",
        2.5,
        0.6,
    )
    yield path("".join(lozenge(x, y + down / 2, 3.5, 3.5) for x, y in grid(across, down, False)), "#9CC0F5", 0.6)


def red_lattice():
    yield ground("#C9343F", "#A5222F")
    laths = "".join(f"M{x - 160}-160l320 320M{x + 160}-160l-320 320" for x in range(-286, 287, 44))
    yield line(laths, "#FFD9D0", 7, 0.85) + line(laths, "#B82A37", 3.5)
    yield path(
        "".join(ring(*polar(x, y, 4, turn), 2.8) for x, y in grid(44, 22) for turn in (0, 90, 180, 270)), "#FFE9E0"
    )


def dark():
    yield ground("#1B4D57", "#12363F")
    for y in range(-170, 180, 18):
        yield line(f"M-132 {y}" + "l22 14 22-14" * 6, "#7FB4BC", 2.5, 0.36)
    yield line(lozenge(0, 0, 42, 58), "#5E949C", 3, fill="#143C45") + path(twinkle(0, 0, 26), "#7FB4BC")


def green_tartan():
    yield ground("#1F7A4A")
    for offset, width, color, alpha in (
        (0, 34, "#0C2448", 0.5),
        (-25, 4, "#08201A", 0.5),
        (25, 4, "#08201A", 0.5),
        (0, 3, "#E8483F", 0.85),
        (48, 3, "#FFDB6A", 0.85),
    ):
        places = [i * 96 + offset - width / 2 for i in range(-2, 3)]
        yield path("".join(frame(x, -160, width, 320) for x in places), color, alpha) + path(
            "".join(frame(-112, y, 224, width) for y in places), color, alpha
        )
    yield path("".join(f"M{x}-160h2l-320 320h-2Z" for x in range(-110, 430, 7)), WHITE, 0.07)


def plum_dots():
    yield ground("#84397F", "#5A2462")
    yield path("".join(ring(x, y, 8.5) for x, y in grid(44, 24)), "#FBD9E8")
    yield path("".join(ring(x + 22, y, 2.8) for x, y in grid(44, 24)), "#F5B85C")


def peacock():
    yield ground("#07454D")
    barbs = "".join(f"M0 30L{pairs(polar(0, -4, 31, turn))}" for turn in range(-90, 91, 18))
    feather = line("M0 52C-44 14-36-34 0-40 36-34 44 14 0 52Z", GILT, 1.5, fill=fall("#1BA588", "#075058")) + line(
        barbs, "#7FE0B0", 1, 0.5
    )
    feather += (
        oval(0, -10, 18, 21, "#E7B54B")
        + oval(0, -8, 13, 15, "#27C5D6")
        + oval(0, -5, 8, 9.5, "#1C2B86")
        + oval(-3, -9, 2, 2.5, "#BFF5FF")
    )
    for x, y in grid(70, 44):
        yield at(feather, x, y - 4)


def lemons():
    yield ground("#F59A8B")
    dice = random.Random(3)
    lemon = (
        path(leaf(2, -20, 38, 62), "#1F7A55")
        + path(leaf(0, -20, 32, -30), "#35A06B")
        + path("M0-25C22-22 25 13 5 25L0 31-5 25C-25 13-22-22 0-25Z", fall("#FFEE7A", "#FFC52E"))
        + line("M-10-8Q-12 2-9 9", "#FFFBD0", 3)
    )
    for x, y in grid(80, 70):
        yield at(lemon, x, y, 1, dice.uniform(-50, 50))
        yield at(around(path(leaf(0, 0, 11, 0, 0.6), WHITE), 5) + path(ring(0, 0, 2.4), AMBER), x + 40, y + 8, 1, x)


def honeycomb():
    yield ground("#8A4A10")
    dice = random.Random(5)
    for x, y in grid(36, 31.2):
        honey = dice.choice(("#FFC93F", "#F5A623", "#FFB92E", "#FFDB70", "#E8901A"))
        yield path(star(x, y, 3, 18.4, 18.4), fall(darker(honey, 0.08), lighter(honey, 0.12))) + line(
            f"M{pairs((x - 11, y))}v-6l9-5", "#FFF6D0", 2, 0.6
        )
    ink = "#33200F"
    wings = line("M6-12C30-40 62-30 56-12S24 0 6-8ZM6-6C30-2 48 10 40 22S14 14 6-4Z", ink, 2, fill="#FFFDF2") + line(
        "M3-34Q6-48 17-50M10-18L22-34M12 16L26 36", ink, 2.5
    )
    body = "M0-6C22-4 22 30 0 48-22 30-22-4 0-6Z"
    yield line(star(0, 0, 3, 80, 80), "#6A360C", 6, fill="#FFEBB0") + line(star(0, 0, 3, 71, 71), "#E8A02A", 2)
    yield both_sides(wings) + line(body, ink, 2.5, fill="#FFC02E") + path(
        "M-15 6Q0 12 15 6L16 14Q0 20-16 14ZM-14 23Q0 29 14 23L11 31Q0 36-11 31Z", ink
    ) + path(ring(0, -12, 13) + ring(0, -30, 9), ink)


def mosaic():
    yield ground("#0F6F80")
    for x, y in grid(73.4, 73.4, False):
        tile = line(star(0, 0, 8, 35, 26.8), "#FBF2DE", 2, fill="#17458F") + path(star(0, 0, 8, 27, 20.5), "#FBF2DE")
        tile += around(path(lozenge(0, -15, 5, 10), "#1FA5A8"), 8) + path(star(0, 0, 8, 8, 5.5, 22.5), "#D9562F")
        corner = around(path(lozenge(0, -12, 7, 11), "#F5B03A"), 4) + path(ring(0, 0, 4.5), "#D9562F")
        yield at(tile, x, y) + at(corner, x + 36.7, y + 36.7)


# The upper right quarter of the field, stitch by stitch.
KNIT = """
#...#...#...#
.#.#.#.#.#.#.
..#...#...#..
.............
#############
.............
#...#...#...#
.............
....#.....#..
...##....#.#.
..###.....#..
.####........
.####........
.###.#####...
.##.#####....
.#.#####.....
..#####......
#..........#.
""".split()


def winter_knit():
    yield ground("#8F1626")
    for row, stitches in enumerate(KNIT + KNIT[-2::-1]):
        y = (row - len(KNIT) + 1) * 9.1 + 4
        for kind, color in ((".", "#CF2C3C"), ("#", "#FFF6EA")):
            places = [column * 8.8 for column in range(-12, 13) if stitches[abs(column)] == kind]
            if places:
                yield path(
                    "".join(leaf(x + side * 0.4, y + 2, 12.5, side * 20, 0.36) for x in places for side in (-1, 1)),
                    color,
                )


def marble():
    """Combed like the endpapers of an old book."""
    yield ground("#14284F")
    dice = random.Random(2)
    inks = (
        "#14284F",
        "#1F5F8F",
        "#F4EBD9",
        "#2F9CA8",
        "#14284F",
        "#E8B85A",
        "#1B3F78",
        "#9FD6D6",
        "#C9584A",
        "#F4EBD9",
        "#1F5F8F",
    )

    def stirred(x, y):
        y += 13 * math.sin(x / 27 + y / 60) + x * 0.3
        for cx, cy, twist in ((-42, -86, 3.2), (46, 4, -3.4), (-34, 96, 3), (84, -130, -2), (92, 136, 2)):
            turn = twist * math.exp(-((x - cx) ** 2 + (y - cy) ** 2) / 2300)
            x, y = cx + (x - cx) * math.cos(turn) - (y - cy) * math.sin(turn), cy + (x - cx) * math.sin(turn) + (
                y - cy
            ) * math.cos(turn)
        return x, y

    y, count = -220, 0
    while y < 215:
        ink = inks[count % len(inks)]
        width = dice.uniform(2.5, 4) if sum(channels(ink)) > 360 else dice.uniform(7, 13)
        upper, lower = ([stirred(x, edge) for x in range(-140, 141, 3)] for edge in (y, y + width + 1))
        yield path(f"M{pairs(*upper, *lower[::-1])}Z", ink)
        y, count = y + width, count + 1
