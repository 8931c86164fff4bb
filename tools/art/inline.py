"""Pictures that stand within a line of text. Each has a ground of its own, so it reads on light and dark."""
import journeys.tokens
import paths
from font import Font
from look import *

HEIGHT = 100
RANKS = "A 2 3 4 5 6 7 8 9 10 J Q K".split()

TOKENS = {
    "Plane": "plane",
    "Cake": "cake-slice",
    "Fish": "fish",
    "Penguin": "penguin",
    "Harp": "harp",
    "Leaf": "leaf",
    "Paw": "paw-print",
    "Rocket": "rocket",
}


def sign_at(x, name, size, color):
    return f'<g transform="translate({x} {HEIGHT / 2:g})">{journeys.tokens.token(name, size, color)}</g>'


def games_button(before, after):
    """The wordings leave no blank around it, so it includes the space."""
    button = box(before, 0, HEIGHT, HEIGHT, 24, fill=TABLE_LIGHT)
    return svg(before + HEIGHT + after, HEIGHT, button + sign_at(before + 50, "layout-grid", 68, "#fff"))


def token(name):
    coin = f'<circle cx="56" cy="50" r="47" fill="{GOLD_LIGHT}" stroke="{GOLD}" stroke-width="6"/>'
    return svg(112, HEIGHT, coin + sign_at(56, name, 62, GOLD_DARK))


def card(font, rank, suit=None):
    color = TWO_COLORS.get(suit, BLACK)
    outlines, width = font.text(rank, 76, 0, 78, -5)
    whole = max(80, width + 28) + (62 if suit else 0)
    left = 16 if suit else (whole - width) / 2
    content = box(2, 2, whole - 4, HEIGHT - 4, 14, fill="#fff", stroke=EDGE, stroke_width=4)
    content += f'<path fill="{color}" d="{paths.write(paths.moved(outlines, (1, 0, 0, 1, left, 0)), 1)}"/>'
    return svg(whole, HEIGHT, content + (sign(suit, whole - 42, 49, 0.58, fill=color) if suit else ""))


def make():
    font = Font()
    files = {"icoGames": games_button(26, 6), "from-the-right/icoGames": games_button(20, 26)}
    files |= {f"ico{name}Yellow": token(icon) for name, icon in TOKENS.items()}
    files |= {f"ranks/{index}": card(font, rank) for index, rank in enumerate(RANKS)}
    files |= {f"cards/{index}": card(font, RANKS[index % 13], "HCDS"[index // 13]) for index in range(52)}
    return {f"art/inline/{name}.svg": text for name, text in files.items()}
