"""What a table is drawn on, and the bands that span it: skies, hills, mountains, water.

The origin is the lower left corner, so all heights are negative. A scene keeps below -750: above that lie the cards
of most games, which need a calm, dark ground. The menu bar hides the lowest 180, in landscape only in the
middle, from 880 to 1980. There the stage is drawn smaller, and a screen of 4:3 shows it from 360 to 2500: the main
things stand beside the bar, within these bounds.
"""
import math
import random

from stories.paint import *

PORTRAIT, LANDSCAPE = (1074, 1905), (1905, 1074)


class Stage:
    def __init__(self, width, height):
        self.size, self.wide = (width, height), width > height
        self.scale = 2 / 3 if self.wide else 1
        self.w, self.top = math.ceil(width / self.scale), -math.ceil(height / self.scale)

    def picture(self, drawing, stretched):
        """`drawing` is a sequence of layers, from the back to the front."""
        text = document(
            *self.size, f'<g transform="translate(0 {self.size[1]}) scale({self.scale:.5f})">{"".join(drawing)}</g>'
        )
        return text.replace("<svg ", '<svg preserveAspectRatio="none" ', 1) if stretched else text

    def pick(self, portrait, landscape):
        return landscape if self.wide else portrait

    def across(self, step, start=0):
        """Places from beyond the left edge to beyond the right one."""
        return range(start - step, self.w + step, step)

    def strewn(self, top, bottom, count, seed=0):
        """(x, y, chance) between two heights, the farthest first; `count` is that of the portrait."""
        dice = random.Random(seed)
        count = round(count * self.w / PORTRAIT[0])
        rows = max(1, round(math.sqrt(count * (bottom - top) / self.w)))
        columns = math.ceil(count / rows)
        spots = [
            (
                (column + dice.random()) * self.w / columns,
                top + (row + dice.random()) * (bottom - top) / rows,
                dice.random(),
            )
            for row in range(rows)
            for column in range(columns)
        ]
        return sorted(spots, key=lambda spot: spot[1])

    def band(self, top, bottom, fill, alpha=1):
        return box(0, top, self.w, bottom - top, fill, 0, alpha)

    def cover(self, fill):
        return self.band(self.top, 0, fill)

    def felt(self, light, middle, dark):
        stops = (
            f'<stop stop-color="{light}"/><stop offset=".55" stop-color="{middle}"/><stop offset="1"'
            f' stop-color="{dark}"/>'
        )
        return f'<radialGradient id="felt" cx=".5" cy=".38" r=".85">{stops}</radialGradient>' + self.cover("url(#felt)")

    def sky(self, zenith, high, low, horizon, y=-480):
        """Only the last stretch above the horizon at `y` is bright."""
        dusk = y - self.pick(290, 210)
        heights = (self.top, dusk + (self.top - dusk) * self.pick(0.42, 0.3), dusk, y)
        stops = "".join(
            f'<stop offset="{1 - height / self.top:.3f}" stop-color="{color}"/>'
            for height, color in zip(heights, (zenith, high, low, horizon))
        )
        return f'<linearGradient id="sky" x2="0" y2="1">{stops}</linearGradient>' + self.cover("url(#sky)")

    def stars(self, bottom, count=70, seed=0):
        """None stand among the stats, where they would read as dots and commas."""
        spots = self.strewn(self.top + self.pick(170, 130), bottom, count, seed)
        size = self.pick(1, 1.25)
        faint = "".join(ring(x, y, (1.4 + c * 2) * size) for x, y, c in spots if c < 0.7)
        clear = "".join(
            twinkle(x, y, 12) if c > 0.93 and y > -1050 else ring(x, y, 2.6 * size) for x, y, c in spots if c >= 0.7
        )
        return path(faint, "#DDE6FF", 0.35) + path(clear, "#FFF3D0", 0.65)

    def outline(self, height, step=24):
        return "M" + pairs(*((x, height(x)) for x in self.across(step)))

    def land(self, height, *colors, alpha=1):
        """Everything below a `swell`."""
        return path(f"{self.outline(height)}V2H-24Z", fall(*colors) if len(colors) > 1 else colors[0], alpha)

    def forest(self, height, size, color, seed=0, gap=0.3):
        """Firs standing on a `swell`, with the land below them."""
        dice = random.Random(seed)
        firs = "".join(
            path(
                fir(x + dice.uniform(-0.1, 0.1) * size, height(x) + size * 0.16, size * dice.uniform(0.6, 1.15)), color
            )
            for x in self.across(int(size * gap))
        )
        return firs + self.land(height, color)

    def mountains(self, y, tall, lit, shade, snow=None, seed=0, step=300):
        dice, result = random.Random(seed), ""
        peaks = [(x + dice.uniform(-50, 50), tall * dice.uniform(0.6, 1)) for x in self.across(step, step // 2)]
        for x, height in sorted(peaks, key=lambda peak: -peak[1]):
            face = path("M-130 0L-62-52-48-48 0-100 34-64 46-68 130 0Z", lit)
            if snow:
                face += path("M0-100L34-64 46-68 60-57 36-52 24-44 10-58-6-42-18-58-41-55Z", snow)
            face += path("M0-100L34-64 46-68 130 0H14L24-22 2-44 10-66Z", shade, 0.6)
            result += at(face, x, y, height / 100)
        return result

    def ripples(self, top, bottom, color, alpha, count=40, seed=0):
        strokes = (
            frame(x - half, y, 2 * half, thick, thick / 2)
            for x, y, c in self.strewn(top, bottom, count, seed)
            for near in [(y - top) / (bottom - top)]
            for half, thick in [((16 + c * 34) * (1 + near), 3 + near * 3)]
        )
        return path("".join(strokes), color, alpha)

    def mist(self, y, depth, color, alpha=0.5):
        """Thickest at `y`, gone at `depth` above it."""
        return at(box(-self.w, 0, self.w, depth, fade(color), 0, alpha), 0, y, turn=180)

    def tufts(self, height, size, color, count=40, seed=0):
        """Blades of grass along a `swell`."""
        return "".join(
            path(
                "".join(
                    leaf(
                        x + turn / 3, height(x) + 12, size * (0.5 + c) * (1 - abs(turn) / 90), turn + c * 20 - 10, 0.08
                    )
                    for turn in (-28, -10, 8, 26)
                ),
                color,
            )
            for x, _, c in self.strewn(-1, 0, count, seed)
        )


def swell(y, rise, seed=0, length=900):
    """A rolling line around the height `y`, as a function of x."""
    first, second = seed * 1.9, seed * 4.3 + 1
    return lambda x: y + rise * (
        0.75 * math.sin(x * math.tau / length + first) + 0.25 * math.sin(x * math.tau / length * 2.3 + second)
    )


def fir(x, y, height):
    side = [(0, 100), (10, 76), (5, 77), (16, 54), (8, 56), (22, 31), (12, 33), (28, 8), (3, 11), (3, -4)]
    corners = side + [(-a, b) for a, b in side[:0:-1]]
    return "M" + pairs(*((x + a * height / 100, y - b * height / 100) for a, b in corners)) + "Z"


def sun(x, y, radius, color, light):
    return glow(x, y, radius * 3, light, 0.6) + path(ring(x, y, radius), color)


def crescent(x, y, radius, color="#FFF3D0"):
    return glow(x, y, radius * 3, color, 0.18) + at(
        path("M10-49A50 50 0 1 0 47 17 40 40 0 0 1 10-49Z", color), x, y, radius / 50
    )


def wisps(color, alpha, *spots):
    """Long flat clouds from (x, y, length)."""
    shape = "M-100 0Q-84-7-62-7Q-50-19-28-15Q-12-30 12-20Q30-23 40-11Q74-11 100 0Q0 5-100 0Z"
    return "".join(
        at(path(shape, color, alpha), x, y, length / 200, flip=i % 2) for i, (x, y, length) in enumerate(spots)
    )


def birds(x, y, color, scale=1):
    wings = path("M0 0Q-12-16-28-8Q-12-8 0 6Q12-10 28-12Q12-18 0 0Z", color)
    flock = ((0, 0, 1, -8), (74, -38, 0.8, 6), (-62, -46, 0.65, -14), (128, 14, 0.55, 0))
    return at("".join(at(wings, *bird) for bird in flock), x, y, scale)


def glitter(x, top, bottom, half, color, alpha=0.7, seed=0):
    """The path of a light on water."""
    dice, result = random.Random(seed), ""
    for y in range(int(top) + 8, int(bottom), 19):
        near = (y - top) / (bottom - top)
        reach = half * dice.uniform(0.4, 1) * (1 + near * 0.4)
        result += oval(x + dice.uniform(-0.3, 0.3) * half, y, reach, 3.5, color, alpha * (1 - near * 0.85))
    return result


def palm(color, lean=70):
    """400 high."""
    fronds = ""
    for end, pull in (
        ((-190, 50), (-110, -60)),
        ((-170, -50), (-70, -100)),
        ((-40, -140), (-5, -90)),
        ((130, -110), (40, -110)),
        ((200, 0), (110, -80)),
        ((140, 100), (110, -10)),
        ((-110, 120), (-95, 10)),
    ):
        for step in range(1, 14):
            x, y, heading = along((0, 0), pull, end, step / 13)
            fronds += "".join(
                leaf(x, y, 62 - abs(step - 5) * 3.6, heading + side * (50 - step * 2.5), 0.16) for side in (-1, 1)
            )
    return path(tube((0, 0), (0, -240), (lean, -400), 32, 15), color) + at(path(fronds, color), lean, -400)


def cypress(x, y, height, color):
    shape = path("M0-100C9-78 16-40 12-14Q10 0 0 0T-12-14C-16-40-9-78 0-100Z", color)
    return at(
        shape + path("M0-100C-9-78-16-40-12-14Q-10-4-5-1C-8-40-4-70 0-100Z", lighter(color, 0.14)), x, y, height / 100
    )
