"""The fronts that every player has from the start."""
from stories.paint import *
from look import BLACK, EDGE, FOUR_COLORS, RED, TWO_COLORS

from .card import *

COURT_COLORS = {"gold": "#FFC94A", "red": RED, "blue": "#4450E6", "black": BLACK}
PAPER = "#FFFFFF"


def half_figure(layout, rank, suit, color, rim, ground=None, colors=COURT_COLORS):
    """Across the card's full width."""
    top = 128 if layout is USUAL else min(128, layout.top)
    field = rounded_field(2, top, 238, 334, 18)
    beneath = path(polygon(*field), ground) if ground else ""
    return beneath + once(court(rank, suit, colors | {"sign": color}, field, top, 336 - top)) + line(f"M3 {top}H237", rim, 2)


def standard(rank, suit, layout):
    color = TWO_COLORS[suit]
    picture = half_figure(layout, rank, suit, color, EDGE) if rank in COURT else layout.fitted(sign(suit, 120, 222, 1.72, color), 90)
    return card(PAPER, EDGE, picture, index(layout, rank, suit, color))


def four_colors(rank, suit, layout):
    """Each suit has a wash of its colour, and its figures wear it."""
    color = FOUR_COLORS[suit]
    wash = mix(color, PAPER, 0.86)
    if rank in COURT:
        robes = {"gold": "#FFD873", "red": mix(color, PAPER, 0.15), "blue": mix(color, BLACK, 0.3), "black": BLACK}
        picture = half_figure(layout, rank, suit, color, wash, wash, robes)
    else:
        picture = path(f"M1 {layout.top + 70}Q120 {layout.top - 30} 239 {layout.top + 70}V316a19 19 0 0 1-19 19H20a19 19 0 0 1-19-19Z", wash)
        picture += layout.fitted(edged_sign(suit, 120, 230, 1.5, color, PAPER, 6), 90)
    return card(PAPER, EDGE, picture, index(layout, rank, suit, color))


def dark(rank, suit, layout):
    color, paper, rim = "#FF8F8C" if is_red(suit) else "#E9EEF0", "#303F47", "#7D939C"
    if rank in COURT:
        dusk = {"gold": "#B99A55", "red": "#B24A50", "blue": "#2F4260", "black": "#1B262B"}
        picture = half_figure(layout, rank, suit, TWO_COLORS[suit], rim, "#AEBBC0", dusk)
    else:
        picture = layout.fitted(oval(120, 222, 96, 96, mix(paper, color, 0.1)) + sign(suit, 120, 220, 1.4, color), 96)
    return card(paper, rim, picture, index(layout, rank, suit, color))


def full_pips(number):
    """(column, row), each from -1 to 1, as on any pack."""
    sides = {4: 2, 5: 2, 6: 3, 7: 3, 8: 3, 9: 4, 10: 4}.get(number, 0)
    middle = {2: (-1, 1), 3: (-1, 0, 1), 5: (0,), 7: (-0.5,), 8: (-0.5, 0.5), 9: (0,), 10: (-0.66, 0.66)}.get(number, ())
    return [(x, 2 * i / (sides - 1) - 1) for i in range(sides) for x in (-1, 1)] + [(0, y) for y in middle]


def traditional(rank, suit, layout):
    color = "#C8202C" if is_red(suit) else "#15181F"
    if rank in COURT:
        old = {"gold": "#F2C230", "red": "#C8202C", "blue": "#1F3F8F", "black": "#15181F", "sign": color}
        top = layout.top + 8
        field = [(18, top), (222, top), (222, 318), (18, 318)]
        picture = court(rank, suit, old, field, top, 318 - top, 1.2) + line(polygon(*field), "#1F3F8F", 3)
    elif rank == "A":
        curl = line("M0 78C30 96 76 92 84 62 88 42 62 36 60 54 60 62 70 64 73 58", color, 3) + path(leaf(22, 90, 30, 115), color)
        picture = layout.fitted(sign(suit, 120, 202, 1.45, color) + line(sign_outline(suit, 120, 202, 0.95), PAPER, 2.5) + at(both_sides(curl), 120, 212), 96)
    else:
        size, reach = (0.5, 80) if count(rank) > 8 else (0.6, 72) if count(rank) > 2 else (0.75, 56)
        picture = layout.fitted("".join(sign(suit, 120 + 64 * x, 218 + reach * y, -size if y > 0 else size, color) for x, y in full_pips(count(rank))), 90)
    return card("#FFFEFA", EDGE, picture, index(layout, rank, suit, color, SERIF))


def linen(rank, suit, layout):
    color, paper, thread = "#B23A34" if is_red(suit) else "#2B3440", "#F4EBD7", "#A68F66"
    weave = "".join(f"M{x} {layout.top + 6}V328" for x in range(12, 232, 6)) + "".join(f"M8 {y}H232" for y in range(layout.top + 8, 328, 6))
    picture = line(weave, thread, 1.6, 0.22)
    if rank in COURT:
        faded = {"gold": "#DDBE82", "red": "#B9664F" if is_red(suit) else "#6F8A88", "blue": "#5B4A3A", "black": "#3E352C", "sign": color}
        field = [(120 + 98 * math.cos(a * math.pi / 16), 218 + 98 * math.sin(a * math.pi / 16)) for a in range(32)]
        figure = oval(120, 218, 98, 98, "#FBF5E6") + court(rank, suit, faded, field, 124, 196, 1.3) + line(ring(120, 218, 100), "#B98A52", 8)
        picture += layout.fitted(figure + line(ring(120, 218, 100), "#E2BE8A", 2) + box(108, 108, 24, 14, "#8C7A5A", 3), 104)
    else:
        patch = sign(suit, 122, 220, 1.62, "#D9CBAB") + sign(suit, 120, 216, 1.62, color) + dashed(sign_outline(suit, 120, 215, 1.24), paper, 3, "7 7")
        picture += layout.fitted(patch, 88) + dashed(frame(14, layout.top + 8, 212, 314 - layout.top, 10), thread, 3, "9 8")
    return card(paper, "#C4B48F", picture, index(layout, rank, suit, color, ITALIC))


SMILE_AT = {"S": 8, "H": -6, "D": 0, "C": 2}
LITTLE_HATS = {
    "J": line("M-34 6Q-30-30 6-28 40-24 36 6Z", "#5BB8A6", 12, fill="#5BB8A6") + path(leaf(14, -16, 56, 40), GOLD),
    "Q": line("M-28 4L-36-26-16-12 0-36 16-12 36-26 28 4Z", GOLD, 9, fill=GOLD) + oval(0, -8, 7, 7, "#F0647A"),
    "K": line("M-42 6L-48-34-24-14 0-42 24-14 48-34 42 6Z", AMBER, 11, fill=AMBER) + path(ring(-24, -1, 5) + ring(0, -4, 7) + ring(24, -1, 5), WHITE),
}


def rounded(rank, suit, layout):
    """Plump signs that smile; those of the court wear hats."""
    color = "#E5424F" if is_red(suit) else "#2E3A66"
    wash = {"S": "#DCE6FF", "H": "#FFE0E4", "D": "#FFEBCB", "C": "#D8F3E4"}[suit]

    def plump(x, y, scale):
        return line(sign_outline(suit, x, y, scale), color, 12 * scale, fill=color)

    y, scale = (242, 1.2) if rank in COURT else (218, 1.45)
    face = path(ring(-13, -2, 4.6) + ring(13, -2, 4.6), WHITE) + line("M-7 9q7 8 14 0", WHITE, 3.2) + path(ring(-23, 8, 5) + ring(23, 8, 5), "#FF9DB0", 0.8)
    if rank == "K":
        face += path("M0 7C-8 1-14 11-22 8-16 20-4 17 0 12 4 17 16 20 22 8 14 11 8 1 0 7Z", WHITE)
    figure = plump(120, y, scale) + at(face, 120, y + SMILE_AT[suit] * scale, scale)
    if rank in COURT:
        figure += at(LITTLE_HATS[rank], 120, 186, 1.1, -8)
    picture = box(12, layout.top + 6, 216, 318 - layout.top, wash, 56) + layout.fitted(figure, 80)
    return card(PAPER, "#C5CCD9", picture, layout.index(rank_of(rank, color, SANS_LIGHT, 8), plump(190, 54, 0.58)))


def large_index(layout, rank, suit, color, weight=0):
    outline = letters(rank, SANS, 118, 12, 98, 124)
    return layout.index(line(outline, color, weight, fill=color), sign(suit, 187, 55, 0.8, color))


def jumbo(rank, suit, layout):
    """The rank once more, as large as the card allows."""
    color = "#D01825" if is_red(suit) else "#0E141B"
    picture = line(f"M20 {layout.top + 10}H220", color, 3, 0.25) + path(letters(rank, SANS, 232 * layout.growth, 120, 306, 214, centered=True), color)
    return card(PAPER, EDGE, picture, large_index(layout, rank, suit, color))


HEADGEAR = {
    "J": "M-50 30V-12C-50-70 50-70 50-12V30H12V-4H36V-18H-36V-4H-12V30ZM-4-54C-8-84 34-90 62-66 40-70 22-66 14-52Z",
    "Q": "M-52 30L-72-36-34-8 0-58 34-8 72-36 52 30Z" + ring(-72, -44, 10) + ring(0, -66, 11) + ring(72, -44, 10),
    "K": "M-66 30L-78-46-40-10-8-36V-52H-22V-66H-8V-80H8V-66H22V-52H8V-36L40-10 78-46 66 30Z",
}


def bold(rank, suit, layout):
    """White on a block of the suit's colour."""
    color = "#D8202E" if is_red(suit) else "#121A24"
    picture = box(10, layout.top + 8, 220, 318 - layout.top, color, 12)
    if rank in COURT:
        picture += layout.fitted(at(path(HEADGEAR[rank], GOLD) + box(-62, 36, 124, 14, GOLD, 4), 120, 198, 0.92) + sign(suit, 120, 283, 0.62, PAPER), 76)
    else:
        picture += layout.fitted(sign(suit, 120, 218, 1.7, PAPER), 90)
    return card(PAPER, EDGE, picture, large_index(layout, rank, suit, color, weight=5))
