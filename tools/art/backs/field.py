"""The field inside a back's rim: 220 x 316 around (0, 0)."""
from stories.paint import *

GILT = "#F2CE74"
METAL = fall("#FFEFB0", "#F2C14E", "#D9902A")


def ground(*colors):
    return box(-111, -159, 222, 318, fall(*colors) if len(colors) > 1 else colors[0])


def border(inset, color, width, radius=6):
    return line(frame(-110 + inset, -158 + inset, 220 - 2 * inset, 316 - 2 * inset, radius), color, width)


def grid(across, down, staggered=True):
    """Places that cover the field, from the top row down; one of them is the middle."""
    rows, columns = int(158 / down) + 1, int(110 / across) + 1
    return [
        ((column + row % 2 * staggered / 2) * across, row * down)
        for row in range(-rows, rows + 1)
        for column in range(-columns - row % 2 * staggered, columns + 1)
    ]


def around(drawing, count):
    return "".join(at(drawing, turn=i * 360 / count) for i in range(count))


def star(x, y, points, outer, inner, turn=0):
    return (
        "M" + pairs(*(polar(x, y, inner if i % 2 else outer, turn + i * 180 / points) for i in range(points * 2))) + "Z"
    )


def lozenge(x, y, half_width, half_height):
    return f"M{pairs((x, y - half_height), (x + half_width, y), (x, y + half_height), (x - half_width, y))}Z"
