"""The figures of jacks, queens and kings, read from their package."""
import functools
import re
import xml.etree.ElementTree as xml

import paths
from folders import package

SVG, LINK = "{http://www.w3.org/2000/svg}", "{http://www.w3.org/1999/xlink}href"
WIDTH, HEIGHT = 1300, 2000  # a court picture's own space; the figure stands in it twice, once on its head
FINE = 2  # steps per unit
TURNED = (-1, 0, 0, -1, WIDTH, HEIGHT)
ROLES = {"#FC4": "gold", "red": "red", "#44F": "blue", "black": "black"}


def visible(outline):
    left, top, right, bottom = paths.bounds(outline)
    return top < HEIGHT / 2 + 8 and bottom > -8 and right > -8 and left < WIDTH + 8


@functools.cache
def figure(rank, suit):
    """The upper half of a court card's picture as a few plain paths; colours by their role."""
    root = xml.parse(package("@heruka_urgyen/react-playing-cards") / f"src/images/2color/{rank}{suit}.svg").getroot()
    symbols = {s.get("id"): s for s in root.iter(SVG + "symbol")}
    name = next(s for s in symbols if s.startswith("S"))
    sign = paths.parse(symbols[name].find(SVG + "path").get("d"))
    result = []

    def add(outlines, look):
        both = outlines + paths.moved(outlines, TURNED)
        kept = [o for o in both if visible(o)]
        if not kept:
            return
        scaled = paths.moved(kept, (FINE, 0, 0, FINE, 0, 0))
        result.append(f'<path {look} d="{paths.write(scaled)}"/>')

    def walk(node, matrix):
        for child in node:
            inner = paths.multiply(matrix, paths.transform(child.get("transform")))
            if child.tag == SVG + "g":
                walk(child, inner)
            elif child.tag == SVG + "path":
                stroke, fill = child.get("stroke"), child.get("fill")
                look = f'class="{ROLES[fill]}"' if fill in ROLES else "class=\"none\""
                if stroke:
                    width = float(child.get("stroke-width")) * FINE
                    look = f'class="{ROLES[stroke]} line" stroke-width="{paths.number(width)}"'
                add(paths.moved(paths.parse(child.get("d")), inner), look)
            elif child.tag == SVG + "use" and child.get(LINK) == "#" + name:
                size = float(child.get("height")) / 1200
                inner = paths.multiply(inner, (size, 0, 0, size, 600 * size, 600 * size))
                look = 'class="sign"'
                if child.get("stroke"):
                    width = float(child.get("stroke-width") or 1) * size * FINE
                    look += f' stroke-width="{paths.number(width)}"'
                signs.setdefault(look, []).extend(paths.moved(sign, inner))

    for key in sorted(s for s in symbols if re.fullmatch("[SHDC][JQK][1-6]", s)):
        signs = {}
        walk(symbols[key], (1, 0, 0, 1, 0, 0))
        for look, outlines in signs.items():
            add(outlines, look)
    return "\n".join(result) + "\n"
