"""Card faces, backs, empty places and what surrounds a card."""
import math
import re

import courts
import paths
from folders import below
from font import Font
from look import *

RANKS = "A23456789TJQK"
INDEX_SIZE, INDEX_LEFT, INDEX_BASELINE = 104, 14, 92
COURT_TOP = 128
COURT_COLORS = {"gold": "#FFC94A", "red": RED, "blue": "#4450E6", "black": BLACK}

# id: colours of the suits, paper, rim, ground of the court figures
LIGHT = ("#fff", EDGE, "none")
FRONTS = {
    17: ({"S": "#E9EEF0", "H": "#FF7A78", "D": "#FF7A78", "C": "#E9EEF0"}, "#26343A", "#46575E", "#C9D3D6"),
    19: (TWO_COLORS, *LIGHT),
    20: (FOUR_COLORS, *LIGHT),
}


def index(font, rank, color):
    text = "10" if rank == "T" else rank
    outlines, _ = font.text(text, INDEX_SIZE, INDEX_LEFT, INDEX_BASELINE, -6 if rank == "T" else 0)
    return f'<path fill="{color}" d="{paths.write(outlines, 1)}"/>'


def picture_field(margin):
    """Where a court figure may be seen: below the index, within the card's rim; corners of a convex polygon."""
    left, top, right, bottom, r = 2 + margin, COURT_TOP + margin, CARD_WIDTH - 2 - margin, CARD_HEIGHT - 2 - margin, 18 - margin
    corners = [(left, top), (right, top)]
    for turn in (0, 90):
        x = right - r if turn == 0 else left + r
        for step in range(7):
            angle = math.radians(turn + step * 15)
            corners.append((x + r * math.cos(angle), bottom - r + r * math.sin(angle)))
    return corners


def court(source, suit, color, rim, ground):
    """The figure across the card's full width. All of it is cut to its field here: clipping while drawing is slow."""
    height = CARD_HEIGHT - COURT_TOP
    across, down = height / 130.4 * 164.8 / 2600, height / 2000
    left = 120 - 1300 * across
    result = beneath = ""
    if ground != "none":
        beneath = f'<path fill="{ground}" d="M' + " ".join(f"{n(x, 1)} {n(y, 1)}" for x, y in picture_field(0)) + 'z"/>'
    for role, line, width, data in re.findall(r'class="(\w+)( line)?"(?: stroke-width="([\d.]+)")? d="(.*?)"', source):
        tone = (color if ground == "none" else TWO_COLORS[suit]) if role == "sign" else COURT_COLORS.get(role, "none")
        field = picture_field(float(width or 0) * across / 2)
        corners = [((x - left) / across, (y - COURT_TOP) / down) for x, y in field]
        outlines = paths.clipped(paths.parse(data), corners, not line)
        if line:
            look = f'fill="none" stroke="{tone}" stroke-width="{width}"'
        else:
            look = f'fill="{tone}"' + (f' stroke="{COURT_COLORS["blue"]}" stroke-width="{width}"' if width else "")
        # many lines in one path are slow to draw
        portion = 16 if line else len(outlines) or 1
        for i in range(0, len(outlines), portion):
            result += f'<path {look} d="{paths.write(outlines[i : i + portion])}"/>'
    return beneath + (
        f'<g transform="matrix({n(across, 5)} 0 0 {n(down, 5)} {n(left)} {COURT_TOP})">{result}</g>'
        f'<path stroke="{rim}" stroke-width="2" d="M2 {COURT_TOP}H{CARD_WIDTH - 2}"/>'
    )


def face(font, rank, suit, front):
    colors, paper, rim, ground = front
    color = colors[suit]
    content = box(1, 1, CARD_WIDTH - 2, CARD_HEIGHT - 2, CARD_RADIUS - 1, fill=paper, stroke=rim, stroke_width=2)
    content += index(font, rank, color) + sign(suit, 190, 54, 0.66, fill=color)
    if rank in "JQK":
        content += court(courts.figure(rank, suit), suit, color, rim, ground)
    else:
        content += sign(suit, 120, 222, 1.72, fill=color)
    return svg(CARD_WIDTH, CARD_HEIGHT, content)


def lattice(first, second, line, paper="#fff", rim=EDGE):
    """A back: white rim, coloured field, a net of lozenges with small crossings."""
    field = dict(x=10, y=10, width=CARD_WIDTH - 20, height=CARD_HEIGHT - 20, radius=12)
    across, down = 8, 11
    stepX, stepY = (CARD_WIDTH - 20) / across, (CARD_HEIGHT - 20) / down
    lozenges = ""
    for row in range(down):
        for column in range(across):
            x, y = 10 + (column + 0.5) * stepX, 10 + (row + 0.5) * stepY
            a, b = stepX * 0.39, stepY * 0.39
            lozenges += f"M{n(x, 1)} {n(y - b, 1)}l{n(a, 1)} {n(b, 1)}-{n(a, 1)} {n(b, 1)}-{n(a, 1)}-{n(b, 1)}z"
    return svg(
        CARD_WIDTH,
        CARD_HEIGHT,
        gradient("g", first, second)
        + box(1, 1, CARD_WIDTH - 2, CARD_HEIGHT - 2, CARD_RADIUS - 1, fill=paper, stroke=rim, stroke_width=2)
        + box(**field, fill="url(#g)")
        + f'<path fill="none" stroke="{line}" stroke-opacity=".5" stroke-width="2.5" d="{lozenges}"/>',
    )


BACKS = {
    300: lambda: lattice("#2C5CA8", "#234A8C", "#9CC0F5"),
    317: lambda: lattice("#1B4D57", "#12363F", "#7FB4BC", "#31424A", "#4A5C64"),
}


def make():
    font = Font()
    files = {}
    for name, front in FRONTS.items():
        for rank in RANKS:
            for suit in "SHDC":
                files[f"cards/fronts/{name}/{rank}{suit}.svg"] = face(font, rank, suit, front)
    for back, draw in BACKS.items():
        files[f"cards/backs/{back}.svg"] = draw()
    return below("art", files)
