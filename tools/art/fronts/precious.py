"""Fronts of gold, porcelain and gems."""
from stories.paint import *

from .card import *

METAL = fall("#FFF0A8", "#FFC93F", "#E08E12")


def gilded(rank, suit, layout):
    red, paper, gold = is_red(suit), "#161D27", "#E2BF62"
    color, fill = ("#FF7A78", fall("#FFA08F", "#E2404E")) if red else ("#F6D987", METAL)
    top = layout.top + 2
    panel = frame(12, top, 216, 324 - top, 8)
    if rank in COURT:
        colors = {"gold": "#D9AC45", "red": "#A82C3C" if red else "#8A6A22", "blue": paper, "black": paper, "sign": "#A82C3C" if red else paper}
        picture = path(panel, "#F6E7BE") + court(rank, suit, colors, rounded_field(12, top, 228, 324, 8), top + 2, 324 - top, 1.5)
    else:
        picture = clipped(panel, layout.fitted(line(spokes(120, 216, 84 if rank == "A" else 101, 160, 48), gold, 1.4, 0.6)))
        if rank == "A":
            picture += layout.fitted(line(ring(120, 216, 84), gold, 2.5) + sign(suit, 120, 212, 1.25, fill) + line(sign_outline(suit, 120, 213, 0.72), paper, 3))
        else:
            picture += layout.fitted("".join(sign(suit, x, y, r / 60, fill) for x, y, r in cluster(count(rank), 98, y=216)))
    return card(paper, "#C9AB55", picture + line(panel, gold, 3), index(layout, rank, suit, color, SERIF))


def porcelain(rank, suit, layout):
    color, blue, white = "#C82F3E" if is_red(suit) else "#15307A", "#2A52B0", "#FCFDFF"
    sprig = path(leaf(0, 0, 30, 0), "#7F9FE0") + path(leaf(0, 0, 24, 48) + leaf(0, 0, 24, -48), blue)
    corners = (12, layout.top + 10, 135), (228, layout.top + 10, -135), (12, 324, 45), (228, 324, -45)
    scallops = [polar(120, 218, 96, 15 * i) for i in range(24)]
    picture = path("".join(ring(*p, 13) for p in scallops) + ring(120, 218, 97), blue)
    picture += path("".join(ring(*p, 4) for p in scallops) + ring(120, 218, 86), white) + line(ring(120, 218, 81), blue, 1.5)
    if rank == "A":
        picture += sign(suit, 120, 214, 1.22, color) + path("".join(leaf(120, 216, 24, 45 * i, 0.3) for i in range(8)), white) + oval(120, 216, 5, 5, color)
    elif rank in COURT:
        glaze = {"gold": "#C4D5F7", "red": "#5C83D6", "blue": blue, "black": "#15307A", "sign": color}
        picture += court(rank, suit, glaze, [polar(120, 218, 81, 10 * i) for i in range(36)], 132, 196, 1.4)
    else:
        picture += "".join(sign(suit, x, y, r / 58, color) for x, y, r in cluster(count(rank), 77, y=218))
    picture = "".join(at(sprig, x, y, layout.growth**2, a) for x, y, a in corners) + layout.fitted(picture, 110)
    return card(white, "#AEBBD6", picture, index(layout, rank, suit, color, SERIF))


# Velvet, then the stone's light and dark side.
STONES = {
    "S": ("#1B2A66", "#8DB4FF", "#2347B8"),
    "H": ("#6E1028", "#FF8391", "#C8102E"),
    "D": ("#5E1746", "#FFA08A", "#DE2F3C"),
    "C": ("#0C4436", "#74E8B4", "#0C8F5C"),
}


def gem(suit, x, y, scale):
    """A stone cut to the sign, in a golden setting."""
    _, light, deep = STONES[suit]
    stone = edged_sign(suit, x, y, scale, fall(light, deep, deep), "#F2C24E", 2 + 4 * scale)
    table = line(sign_outline(suit, x, y - scale, scale * 0.55), light, 1 + scale, 0.9, fill=fall(deep, light))
    return stone + table + path(twinkle(x - 18 * scale, y - 16 * scale, 22 * scale), WHITE)


def pearls(places, radius):
    return path("".join(ring(*p, radius) for p in places), "#E9DFD2") + path("".join(ring(x - radius / 4, y - radius / 4, radius / 2) for x, y in places), "#FFFFFF")


def regalia(rank, suit):
    """The orb, the tiara and the crown, on a cushion."""
    velvet, _, deep = STONES[suit]
    edge = "#9A6410"
    picture = path("M24 286Q120 262 216 286 206 300 216 316 120 332 24 316 34 300 24 286Z", mix(velvet, deep, 0.7)) + line("M26 301Q120 316 214 301", GOLD, 3)
    if rank == "J":
        picture += line("M112 180V154H96V138H112V122H128V138H144V154H128V180Z", edge, 2, fill=METAL) + line(ring(120, 234, 60), edge, 2, fill=METAL)
        picture += line("M61 230Q120 252 179 230M120 176V236", edge, 15) + pearls([(70, 233), (86, 238), (154, 238), (170, 233), (120, 184), (120, 199)], 6)
        return picture + gem(suit, 120, 242, 0.52)
    if rank == "Q":
        tips = [(30, 200), (70, 170), (120, 136), (170, 170), (210, 200)]
        picture += line("M48 284L30 200Q54 236 68 232L70 170Q86 214 98 206L120 136 142 206Q154 214 170 170L172 232Q186 236 210 200L192 284Q120 266 48 284Z", edge, 2, fill=METAL)
        return picture + pearls(tips, 10) + pearls([(120 + 17 * i, 270 + 0.5 * i * i) for i in range(-4, 5)], 6) + gem(suit, 120, 226, 0.56) + gem(suit, 66, 250, 0.2) + gem(suit, 174, 250, 0.2)
    arch = "M52 262C10 180 70 150 120 176 170 150 230 180 188 262"
    picture += path(arch + "Z", fall(deep, velvet)) + line(arch + "M120 176V250", "#F2C24E", 15) + path("M114 164V144H102V132H114V118H126V132H138V144H126V164Z" + ring(120, 164, 12), METAL)
    picture += pearls([(42, 234), (39, 212), (46, 192), (63, 177), (85, 170), (198, 234), (201, 212), (194, 192), (177, 177), (155, 170)], 5)
    picture += line("M48 272L44 236 72 252 88 228 120 244 152 228 168 252 196 236 192 272Z", edge, 2, fill=METAL) + box(42, 268, 156, 26, WHITE, 13)
    return picture + path("".join(leaf(x, 288, 15, 0, 0.4) for x in range(62, 190, 29)), "#20202A") + gem(suit, 120, 230, 0.52)


def crown_jewels(rank, suit, layout):
    color, velvet = "#B8122F" if is_red(suit) else "#14204A", STONES[suit][0]
    tufts = "".join(f"M{x} 106l230 230M{x + 230} 106l-230 230" for x in range(-225, 240, 57))
    picture = path(layout.field, velvet) + layout.cut(layout.filled(line(tufts, "#000018", 2, 0.25)))
    figure = glow(120, 214, 112, STONES[suit][1], 0.35)
    if rank in COURT:
        figure += regalia(rank, suit)
    elif rank == "A":
        figure += pearls([polar(120, 220, 94, 12 * i) for i in range(30)], 8) + gem(suit, 120, 218, 1.25)
    else:
        stones = cluster(count(rank), 104)
        figure += dashed(ring(120, 220, 104 - stones[0][2]), "#F2C24E", 6, "0.1 8") + "".join(gem(suit, x, y, r / 70) for x, y, r in stones)
    return card("#FFF9EA", "#C9A548", picture + layout.fitted(figure) + box(1, layout.top - 3, 238, 7, METAL), index(layout, rank, suit, color, SERIF))
