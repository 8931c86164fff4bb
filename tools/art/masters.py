"""The window of the Masters Way: the portraits of its ranks, their laurels, the scale of difficulty."""
import math
import re

import courts
from endgame import METALS
from look import *

COLORS = {"gold": "#FFC94A", "red": RED, "blue": "#5A36A0", "black": BLACK, "sign": RED}
# The number is the shift that centres the face.
RANKS = {"jack": ("J", "D", 6), "queen": ("Q", "H", 0), "king": ("K", "D", -4)}


def portrait(rank, suit, shift):
    def paint(found):
        tone = COLORS.get(found[1], "none")
        return f'fill="none" stroke="{tone}"' if found[2] else f'fill="{tone}"'

    figure = re.sub(r'class="(\w+)( line)?"', paint, courts.figure(rank, suit))
    scale = 0.352 / courts.FINE
    return svg(376, 376, (
        metal("metal", METALS["gold"]) + '<clipPath id="inside"><circle cx="188" cy="188" r="174"/></clipPath>'
        '<circle cx="188" cy="188" r="188" fill="url(#metal)"/><circle cx="188" cy="188" r="174" fill="#FFF8E8"/>'
        f'<g clip-path="url(#inside)"><g transform="translate({n(shift - 41)} 13) scale({n(scale, 4)})">{figure}</g></g>'
    ))


def laurels():
    def leaf(x, y, length, angle):
        side, half = n(length * 0.48), n(length / 2)
        return (
            f'<path fill="url(#leaf)" transform="translate({n(x)} {n(y)}) rotate({n(angle)})"'
            f' d="M0 0Q{side}-{half} 0-{n(length)}Q-{side}-{half} 0 0Z"/>'
        )

    def point(angle):
        return 238 * math.cos(math.radians(angle)), 238 * math.sin(math.radians(angle))

    branch = ""
    for i in range(7):
        angle, length = 146 + 74 * i / 6, 76 * (1 - i / 28)
        branch += leaf(*point(angle), length, angle + 146) + leaf(*point(angle), length * 0.9, angle + 214)
    branch += leaf(*point(angle), length * 1.1, angle + 184)
    start, end = (" ".join(map(n, point(a))) for a in (140, angle))
    branch += f'<path fill="none" stroke="#E8A52B" stroke-width="5.4" stroke-linecap="round" d="M{start}A238 238 0 0 1 {end}"/>'
    return svg(600, 460, (
        gradient("leaf", "#FFE590", "#F0A825")
        + f'<g transform="translate(300 230)">{branch}<g transform="scale(-1 1)">{branch}</g></g>'
    ))


def make():
    files = {name: portrait(*card) for name, card in RANKS.items()}
    files["laurels"] = laurels()
    files["scale"] = svg(660, 18, (
        f'<linearGradient id="hard"><stop stop-color="#4FD1A0"/><stop offset=".5" stop-color="{GOLD_LIGHT}"/>'
        '<stop offset="1" stop-color="#F0605A"/></linearGradient>' + box(0, 0, 660, 18, 9, fill="url(#hard)")
    ))
    files["marker"] = svg(40, 32, '<path d="M20 4L36 28H4Z" fill="#fff" stroke="#fff" stroke-width="6" stroke-linejoin="round"/>')
    return {f"art/masters/{name}.svg": text for name, text in files.items()}
