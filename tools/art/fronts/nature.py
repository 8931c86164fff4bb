"""Fronts from the woods, the garden and the sea."""
from stories.paint import *

from .animals import animal
from .card import *
from .crew import CREW
from .flowers import flower

PINE_TREE = "M0-100L16-68H8L25-38H14L34-6H4V6H-4V-6H-34L-14-38H-25L-8-68H-16Z"


def woodland(rank, suit, layout):
    """Red suits live in autumn, black ones in spring."""
    red, paper = is_red(suit), "#FFF8E6"
    color = "#CE3A2B" if red else "#1F3A2C"
    sky, hill, tree, ground = ("#FFDDB0", "#F0A860", "#C9703C", "#9A4E2A") if red else ("#CFE8C6", "#8CC28A", "#4F9666", "#2F7050")
    scenery = oval(192, 146, 24, 24, paper) + path("M0 280Q70 240 130 272T240 262V336H0Z", hill)
    scenery += at(path(PINE_TREE, tree), 24, 292, 1.1) + at(path(PINE_TREE, tree), 218, 286, 0.9) + path("M0 310Q120 280 240 312V336H0Z", ground)
    if rank == "A":
        picture = emblem("owl", 120, 216, 180) + oval(120, 262, 30, 30, paper) + sign(suit, 120, 260, 0.4, color)
    elif rank in COURT:
        picture = animal(rank, suit)
    else:
        picture = "".join(edged_sign(suit, x, y, min(r, 42) / 62, color, paper, 3) for x, y, r in cluster(count(rank), 102, y=214))
    picture = path(layout.field, sky) + layout.filled(scenery) + layout.fitted(picture, 95 if rank in "AJQK" else 102)
    return card(paper, "#CBBF9C", layout.cut(picture), index(layout, rank, suit, color))


PETALS = {"S": "#A99BE8", "H": "#FF9DB6", "D": "#FFC15C", "C": "#86C5F0"}


def blossom(suit, x, y, radius, color):
    petals = "".join(ring(*polar(x, y, radius * 0.7, 45 * i), radius * 0.34) for i in range(8))
    return path(petals, PETALS[suit]) + oval(x, y, radius * 0.7, radius * 0.7, WHITE) + sign(suit, x, y, radius / 92, color)


def garden(rank, suit, layout):
    """Every pip is the heart of a flower in front of a trellis."""
    color = "#CC2F55" if is_red(suit) else "#0A231C"  # red-blind people see the red as a dark grey
    trellis = "".join(f"M{x} 106l230 230M{x + 230} 106l-230 230" for x in range(-225, 240, 46))
    ground, picture = path(layout.field, "#E6F3DC") + layout.filled(line(trellis, WHITE, 6)), ""
    if rank in COURT:
        picture += oval(120, 214, 92, 92, mix(PETALS[suit], WHITE, 0.5)) + flower(rank, suit)
    elif rank == "A":
        picture += path(leaf(120, 330, 120, -58) + leaf(120, 330, 120, 58), LEAF) + blossom(suit, 120, 208, 92, color)
    else:
        flowers = rows(count(rank), 216, 196, y=208)
        for x, y, r in flowers:
            picture += line(f"M{n(x)} {n(y)}Q{n(x)} 300 {n(120 + (x - 120) * 0.6)} 336", "#3F8F55", 4) + path(leaf(x, y + r * 0.8, r * 1.05, 105 if x >= 120 else -105), LEAF)
        picture += "".join(blossom(suit, x, y, r * 1.02, color) for x, y, r in flowers)
    grass = path("".join(leaf(x, 340, 30 + x * 7 % 16, x * 13 % 50 - 25, 0.22) for x in range(4, 240, 11)), "#3F8F55")
    picture = ground + layout.fitted(picture, 106 if rank in COURT else 111, standing=True) + layout.filled(grass)
    return card("#FFFEF8", "#B7C9A8", layout.cut(picture), index(layout, rank, suit, color, ITALIC))


def waves(y, shift, color):
    return path(f"M{-40 + shift} {y}" + "q20 20 40 0" * 8 + "V340H-40Z", color)


def seafarer(rank, suit, layout):
    """Pips fly as flags on ropes above the sea."""
    color = "#D0312F" if is_red(suit) else "#14305C"
    picture = ""
    if rank in COURT:
        wheel = line(spokes(120, 222, 60, 108, 8, 22.5), "#A9713F", 10) + line(ring(120, 222, 86), "#C48B52", 13)
        picture += wheel + CREW[rank + suit]
    elif rank == "A":
        picture += line(ring(120, 210, 92), "#C9A46A", 5) + oval(120, 210, 56, 56, "#DFF2F8") + line(ring(120, 210, 68), WHITE, 34)
        picture += dashed(ring(120, 210, 68), color, 34, "53.4 53.4").replace("round", "butt", 1) + sign(suit, 120, 208, 0.76, color)
    else:
        flags = rows(count(rank), 222, 180, y=208)
        for y, r in sorted({(y, r) for _, y, r in flags}):
            picture += line(f"M-20 {n(y - min(r, 44) * 0.9)}H260", "#B48A50", 4)
        for x, y, r in flags:
            r = min(r, 44)
            flag = polygon(*((x + u * r, y + v * r) for u, v in ((-0.86, -0.9), (0.86, -0.9), (0.86, 0.62), (0, 1.04), (-0.86, 0.62))))
            picture += path(flag, color) + sign(suit, x, y - r * 0.08, r / 82, WHITE)
    sea = waves(304, 0, "#2F86BE") * (rank not in COURT) + waves(318, 20, "#1B5C96")
    picture = path(layout.field, fall("#A9DDF2", "#E9F7FA")) + layout.filled(waves(284, 20, "#6DB8DE")) + layout.fitted(picture, 102 if rank in COURT else 107, standing=rank in COURT) + layout.filled(sea)
    rope = line(f"M2 {layout.top}H238", "#D8B478", 6) + dashed(f"M4 {layout.top}H238", "#9A7238", 3, "3 8")
    return card("#FFFDF6", "#A9BCCB", layout.cut(picture) + rope, index(layout, rank, suit, color, SERIF))
