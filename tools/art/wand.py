"""The magic wand that flies over the table: its star stands at the upper left."""
import math

from look import *


def star(x, y, radius, turn=0):
    angles = (math.radians(turn + 36 * i - 90) for i in range(10))
    corners = ((x + r * math.cos(a), y + r * math.sin(a)) for a, r in zip(angles, (radius, radius * 0.5) * 5))
    return "M" + "L".join(f"{n(x, 1)} {n(y, 1)}" for x, y in corners) + "Z"


def make():
    def stick(start, end, color, width, more=""):
        x1, y1, x2, y2 = (80 + 170 * start, 65 + 205 * start, 80 + 170 * end, 65 + 205 * end)
        return f'<path d="M{x1} {y1}L{x2} {y2}" stroke="{color}" stroke-width="{width}" stroke-linecap="round"{more}/>'

    def solid(outline, color, width):
        return f'<path d="{outline}" fill="{color}" stroke="{color}" stroke-width="{width}" stroke-linejoin="round"/>'

    drawing = (
        gradient("gold", "#FFF0A8", GOLD, gradientUnits="objectBoundingBox")
        + stick(0, 1, "#000", 28, ' opacity=".22" transform="translate(0 7)"')
        + stick(0, 1, "#4B2A86", 26)
        + stick(0.86, 1, GOLD_LIGHT, 28)
        + stick(0.3, 0.76, "#A783EE", 6, ' transform="translate(5 -4)"')
        + solid(star(80, 70, 54, -18), "#C97F12", 12)
        + solid(star(80, 65, 54, -18), "url(#gold)", 12)
        + solid(star(77, 62, 24, -18), "#FFFBE3", 6)
        + "".join(solid(star(*spark), "#FFF3C4", 3) for spark in ((170, 40, 13, 10), (42, 158, 10, 0), (196, 98, 7, 30)))
    )
    return {"art/wand/wand.svg": svg(320, 320, drawing)}
