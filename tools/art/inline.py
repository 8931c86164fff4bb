"""Pictures that stand within a line of text. Each has a ground of its own, so it reads on light and dark."""
import icons
import paths
from font import Font
from look import *

HEIGHT = 100
RANKS = "A 2 3 4 5 6 7 8 9 10 J Q K".split()

# The icon package has no penguin and no harp, so both are drawn here on its grid.
PENGUIN = (
    '<path d="M7 8a5 5 0 0 1 10 0c0 2 4 5 4 9l-3-2c0 4-2 6-6 6s-6-2-6-6l-3 2c0-4 4-7 4-9Z"/>'
    '<path d="M10 7.5v.1M14 7.5v.1M11 10.5l1 1 1-1ZM7 21.5h10"/>'
)
HARP = '<path d="M4 3v18h5L21 6c-4 2-7 1-9-1S7 2 4 3ZM8.5 3v18M12.5 6v10M16.5 7v4"/>'
TOKENS = {"Plane": "plane", "Cake": "cake-slice", "Fish": "fish", "Leaf": "leaf", "Paw": "paw-print", "Rocket": "rocket"}


def strokes(drawing, x, size, color):
    return (
        f'<g transform="translate({n(x - size / 2)} {n((HEIGHT - size) / 2)}) scale({n(size / 24)})" fill="none"'
        f' stroke="{color}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round">{drawing}</g>'
    )


def games_button(before, after):
    """The wordings leave no blank around it, so it includes the space."""
    button = box(before, 0, HEIGHT, HEIGHT, 24, fill=TABLE_LIGHT)
    return svg(before + HEIGHT + after, HEIGHT, button + strokes(icons.drawing("layout-grid"), before + 50, 68, "#fff"))


def token(drawing):
    coin = f'<circle cx="56" cy="50" r="47" fill="{GOLD_LIGHT}" stroke="{GOLD}" stroke-width="6"/>'
    return svg(112, HEIGHT, coin + strokes(drawing, 56, 62, GOLD_DARK))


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
    tokens = {name: icons.drawing(icon) for name, icon in TOKENS.items()} | {"Penguin": PENGUIN, "Harp": HARP}
    files = {"icoGames": games_button(26, 6), "from-the-right/icoGames": games_button(20, 26)}
    files |= {f"ico{name}Yellow": token(drawing) for name, drawing in tokens.items()}
    files |= {f"ranks/{index}": card(font, rank) for index, rank in enumerate(RANKS)}
    files |= {f"cards/{index}": card(font, RANKS[index % 13], "HCDS"[index // 13]) for index in range(52)}
    return {f"art/inline/{name}.svg": text for name, text in files.items()}
