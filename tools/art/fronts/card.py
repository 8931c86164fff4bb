"""What all fronts share: the index at the top of a card, and ways to draw the picture below."""
import functools
import math
import re

import courts
import emblems
import paths
from font import Font
from look import CARD_HEIGHT, CARD_RADIUS, CARD_WIDTH, sign_outline
from stories.paint import at, frame, line, n, pairs, path, polar

from .layout import USUAL, once

RANKS, COURT = "A23456789TJQK", "JQK"
MIDDLE = 220  # of the picture
OUTLINE = frame(1, 1, CARD_WIDTH - 2, CARD_HEIGHT - 2, CARD_RADIUS - 1)
SANS, SANS_LIGHT = "Manrope:weight=205", "Manrope:weight=180"
SERIF, ITALIC = "Noto Serif:bold", "Noto Serif:bold:italic"

font = functools.cache(Font)


def is_red(suit):
    return suit in "HD"


def count(rank):
    return RANKS.index(rank) + 1


def card(paper, rim, picture, index, width=2):
    """`width` is the rim's. Dark cards need a wide one to stand out from a dark table."""
    inset = width / 2
    edge = frame(inset, inset, CARD_WIDTH - width, CARD_HEIGHT - width, CARD_RADIUS - inset)
    return path(OUTLINE, paper) + picture + line(edge, rim, width) + index


@functools.cache
def sign(suit, x, y, scale, fill):
    """A negative scale stands it on its head."""
    return path(sign_outline(suit, x, y, scale), fill)


def edged_sign(suit, x, y, scale, fill, edge, width):
    """The edge lies round the sign and takes nothing from it."""
    return line(sign_outline(suit, x, y, scale), edge, 2 * width) + sign(suit, x, y, scale, fill)


def letters(rank, typeface, size, x, baseline, widest, centered=False):
    """The outline of a rank; a ten is narrowed to fit."""
    outlines, width = font(typeface).text("10" if rank == "T" else rank, size, 0, baseline, -size * 0.058)
    narrow = min(1, widest / width)
    return paths.write(paths.moved(outlines, (narrow, 0, 0, 1, x - (width * narrow / 2 if centered else 0), 0)), 1)


def rank_of(rank, color, typeface=SANS, weight=0):
    """`weight` thickens the letters and rounds their corners."""
    left, size, baseline = 14 + weight / 2, 104 - 1.5 * weight, 92 - weight / 2
    if typeface in (SERIF, ITALIC):
        # A serif J and Q have tails, which must stay on the card and above a card that covers it.
        size, baseline = (86, 77) if rank in "JQ" else (100, 88)
        left += (rank == "J") * (18 if typeface == ITALIC else 10) + (rank == "A" and typeface == ITALIC) * 6
    outline = letters(rank, typeface, size, left, baseline, 128)
    return line(outline, color, weight, fill=color) if weight else path(outline, color)


def index(layout, rank, suit, color, typeface=SANS, weight=0):
    return layout.index(rank_of(rank, color, typeface, weight), sign(suit, 190, 54, 0.66, color))


def polygon(*points):
    return "M" + pairs(*points) + "Z"


def spokes(x, y, inner, outer, number, turn=0):
    angles = (turn + 360 * i / number for i in range(number))
    return "".join("M" + pairs(polar(x, y, inner, a), polar(x, y, outer, a)) for a in angles)


def dashed(outline, color, width, dashes):
    return line(outline, color, width).replace("/>", f' stroke-dasharray="{dashes}"/>')


def emblem(name, x, y, size, turn=0, flip=False):
    return at(at(emblems.drawings()[name], -16, -16), x, y, size / 32, turn, flip)


def cluster(number, radius, x=120, y=MIDDLE):
    """(x, y, radius) of `number` equal discs, as large as fit into a round field."""
    around = number if number < 7 else number - 1
    share = math.sin(math.pi / around) / (1 + math.sin(math.pi / around))
    turn = {2: 35, 4: 45}.get(number, 0)
    places = [polar(x, y, radius * (1 - share), turn + 360 * i / around) for i in range(around)]
    return [(*place, radius * share) for place in places + [(x, y)] * (number - around)]


def rows(number, width, height, x=120, y=MIDDLE):
    """(x, y, radius) of `number` pips in centred rows within a box."""
    lengths = {2: (2,), 3: (1, 2), 4: (2, 2), 5: (2, 1, 2), 6: (3, 3), 7: (2, 3, 2), 8: (3, 2, 3), 9: (3, 3, 3), 10: (3, 4, 3)}[number]
    across, down = width / max(lengths), height / len(lengths)
    radius = min(across, down) / 2
    if number == 5:
        across, radius = width * 0.62, radius * 1.15
    return [
        (x + (i - (length - 1) / 2) * across, y + (row - (len(lengths) - 1) / 2) * down, radius)
        for row, length in enumerate(lengths)
        for i in range(length)
    ]


def rounded_field(left, top, right, bottom, radius):
    """Corners of a convex polygon whose lower corners are round."""
    lower = [polar(right - radius, bottom - radius, radius, 90 + step * 15) for step in range(7)]
    return [(left, top), (right, top)] + lower + [(left + right - x, y) for x, y in reversed(lower)]


@functools.cache
def court_shapes(rank, suit, field, top, height):
    """(role, whether it is a line, width, outlines) of the old court figure, cut to the field. Most fronts cut it alike."""
    across, down = court_scale(height)
    corners = [((x - 120) / across + 1300, (y - top) / down) for x, y in field]
    result = []
    for role, is_line, width, data in re.findall(r'class="(\w+)( line)?"(?: stroke-width="([\d.]+)")? d="(.*?)"', courts.figure(rank, suit)):
        outlines = paths.clipped(paths.parse(data), corners, not is_line)
        # Many lines in one path are slow to draw.
        portion = 16 if is_line else len(outlines) or 1
        result.append((role, is_line, width, [paths.write(outlines[i : i + portion]) for i in range(0, len(outlines), portion)]))
    return result


def court_scale(height):
    return height / 130.4 * 164.8 / 2600, height / 2000


def court(rank, suit, palette, field, top, height, thickness=1):
    """The upper half of the old court figure, cut to a convex field here: clipping it while drawing is slow.

    `palette` has a colour for gold, red, blue, black and sign.
    """
    across, down = court_scale(height)
    result = ""
    for role, is_line, width, outlines in court_shapes(rank, suit, tuple(field), top, height):
        tone = palette.get(role, "none")
        if is_line:
            look = f'fill="none" stroke="{palette.get("line", tone) if role == "blue" else tone}" stroke-width="{n(float(width) * thickness)}"'
        else:
            look = f'fill="{tone}"' + (f' stroke="{palette["blue"]}" stroke-width="{width}"' if width else "")
        result += "".join(f'<path {look} d="{outline}"/>' for outline in outlines)
    return f'<g transform="matrix({across:.5f} 0 0 {down:.5f} {120 - 1300 * across:.2f} {top})">{result}</g>'
