"""The three faces of each card: the usual one, and two for crowded boards, with a larger and a smaller index.

A front draws for the usual one, whose index takes the top 31 % of the card. The others show the same drawings, moved and
scaled, so each is stored once.
"""
import re
import zlib

import paths
from look import CARD_HEIGHT, CARD_WIDTH
from stories.paint import clipped, document, n

USUAL_TOP = 106


def once(drawing):
    """For what several faces show alike: `sheet` stores it once."""
    name = f"part{zlib.crc32(drawing.encode()):x}"
    return f'<defs><g id="{name}">{drawing}</g></defs><use href="#{name}"/>'


def sheet(faces):
    """A picture with a layer for each face. It shows the usual one unless another is asked for."""
    part = re.compile(r"<defs>.*?</defs>")
    layers = "".join(f"""<g id="{name}"{' display="none"' * (name != "usual")}>{face}</g>""" for name, face in faces.items())
    return document(CARD_WIDTH, CARD_HEIGHT, "".join(sorted(set(part.findall(layers)))) + part.sub("", layers))


def moved(drawing, across, down, x, y):
    """Scaled by `across` and `down`, then moved by (x, y)."""
    if (across, down, x, y) == (1, 1, 0, 0):
        return drawing
    return f'<g transform="matrix({across:.4g} 0 0 {down:.4g} {n(x)} {n(y)})">{drawing}</g>'


def ends(drawing):
    """The left and the right end of its outlines."""
    places = [x for d in re.findall(r' d="(.*?)"', drawing) for outline in paths.parse(d) for x in paths.bounds(outline)[::2]]
    edge = max(map(float, re.findall(r'stroke-width="(.*?)"', drawing)), default=0) / 2
    return min(places) - edge, max(places) + edge


class Layout:
    """The picture's field begins at `top`. The letters of the index are `letters` times as high as usual and stand on
    `baseline`, `margin` away from the card's edge; the suit sign is `sign` times as large, around `place`.
    """

    def __init__(self, top, letters=1, baseline=92, margin=14, sign=1, place=(190, 54)):
        self.top, self.height, self.middle = top, CARD_HEIGHT - top, (CARD_HEIGHT + top) / 2
        self.growth = self.height / (CARD_HEIGHT - USUAL_TOP)
        self.field = f"M1 {top}H239V316a19 19 0 0 1-19 19H20a19 19 0 0 1-19-19Z"
        self.letters, self.baseline, self.margin, self.sign, self.place = letters, baseline, margin, sign, place

    def index(self, letters, sign):
        if self.letters == 1:
            return once(letters) + once(sign)
        (left, right), (sign_left, sign_right), gap = ends(letters), ends(sign), 12
        x = min(self.place[0] - 190 * self.sign, CARD_WIDTH - 10 - sign_right * self.sign)
        y = self.place[1] - 54 * self.sign
        room = x + sign_left * self.sign - gap - self.margin
        across = min(self.letters, room / (right - left))
        letters = moved(once(letters), across, self.letters, self.margin - left * across, self.baseline - 92 * self.letters)
        return letters + moved(once(sign), self.sign, self.sign, x, y)

    def fitted(self, figure, reach=102, standing=False):
        """As large as the field allows. It reaches that far from the middle to each side. A standing one stays on the ground."""
        scale = min(self.growth, max(1, 114 / reach))
        y = CARD_HEIGHT * (1 - scale) if standing else self.middle - USUAL.middle * scale
        return moved(once(figure), scale, scale, 120 * (1 - scale), y)

    def filled(self, scenery):
        """Covers the whole field, as it does on the usual face."""
        return self.fitted(scenery, 1, standing=True) if self.growth > 1 else once(scenery)

    def cut(self, picture):
        """For a picture that reaches beyond the field or the card's lower corners."""
        return clipped(self.field, picture)


USUAL = Layout(USUAL_TOP)
# By the names of their layers.
LAYOUTS = {
    "usual": USUAL,
    "more": Layout(130, 1.38, 115, 12, 1.36, (183, 63)),
    "less": Layout(74, 0.62, 55, 14, 0.66, (207, 32)),
}
# For fronts with large indexes.
LARGE_LAYOUTS = {
    "usual": USUAL,
    "more": Layout(139, 1.35, 122, 10, 1.18, (183, 71)),
    "less": Layout(82, 0.64, 60, 12, 0.66, (206, 36)),
}
