"""The empty places on the table, and the frames and shadows around cards."""
from folders import below
from font import Font
from look import *

W, H, R = CARD_WIDTH, CARD_HEIGHT, CARD_RADIUS


def place(content="", shade=0.32):
    """An empty place, with a mark in its middle. The shade sets it off from a bright sky."""
    shade = box(0, 0, W, H, R, fill="#04141A", fill_opacity=shade)
    rim = box(2.5, 2.5, W - 5, H - 5, R - 2.5, fill="#fff", fill_opacity=0.1, stroke="#fff", stroke_opacity=0.36, stroke_width=5)
    return svg(W, H, shade + rim + content)


def letter(font, text, opacity=0.36):
    outlines, width = font.text(text, 150, 0, 0)
    left, top, right, bottom = map(list, zip(*(paths.bounds(o) for o in outlines)))
    x, y = W / 2 - (min(left) + max(right)) / 2, H / 2 - (min(top) + max(bottom)) / 2
    return f'<path fill="#fff" fill-opacity="{opacity}" d="{paths.write(paths.moved(outlines, (1, 0, 0, 1, x, y)), 1)}"/>'


def mark(data, opacity=0.42):
    """A line drawing around the middle, 100 wide."""
    return (
        f'<path transform="translate({W / 2:g} {H / 2:g})" fill="none" stroke="#fff" stroke-opacity="{opacity}" stroke-width="14"'
        f' stroke-linecap="round" stroke-linejoin="round" d="{data}"/>'
    )


def around(margin, content):
    """Art that reaches beyond the card by MARGIN on each side."""
    width, height = W + 2 * margin, H + 2 * margin
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"'
        f' viewBox="{-margin} {-margin} {width} {height}">{content}</svg>\n'
    )


MARGINS = {}


def beyond(files, name, margin, use, content):
    files[f"cards/{name}.svg"] = around(margin, content)
    MARGINS[name] = (margin, use)


def shadow(deviation, down, opacity):
    return soft_box(1, 1 + down, W - 2, H - 2, R, deviation, opacity)


def make():
    font = Font()
    files = {}
    files["cards/places/empty.svg"] = place()
    for suit in "SHDC":
        files[f"cards/places/{suit}.svg"] = place(sign(suit, W / 2, H / 2, 0.92, fill="#fff", fill_opacity=0.36))
    for rank in "AK":
        files[f"cards/places/{rank}.svg"] = place(letter(font, rank))
    # Pyramid's places lie low in the table's scene, on snow or in front of a shelf of books.
    files["cards/places/13.svg"] = place(letter(font, "13", 0.8), 0.7)
    files["cards/places/redeal.svg"] = place(mark("M46 0a46 46 0 1 1-14-33L46-20M46-50v30h-30", 0.8), 0.6)
    files["cards/places/blocked.svg"] = place(mark("M46 0a46 46 0 1 1-92 0a46 46 0 1 1 92 0M-32-32L32 32", 0.7), 0.6)
    files["cards/places/cell.svg"] = place(mark("M-34 0h68M0-34v68"))
    # the frame's inner edge touches the card
    frame = dict(x=-5, y=-5, width=W + 10, height=H + 10, radius=R + 5, fill="none", stroke_width=10.5)
    beyond(files, "highlight", 14, "above a marked card", box(**frame, stroke=GOLD_LIGHT))
    target = box(**frame | {"fill": GOLD_LIGHT, "fill_opacity": 0.16}, stroke=GOLD_LIGHT)
    beyond(files, "target", 14, "above the place or card that takes what is dragged", target)
    glow = blur("b", 9, 0.2) + box(-4, -4, W + 8, H + 8, R + 4, fill="none", stroke=GOLD_LIGHT, stroke_width=18, filter="url(#b)")
    beyond(files, "glow", 36, "below a card that is lit up", glow)
    beyond(files, "shadow", 28, "below every card", shadow(7, 7, 0.34))
    beyond(files, "shadow_lifted", 64, "below dragged and flying cards", shadow(16, 22, 0.36))
    files["cards/margins.txt"] = (
        f"# How far these pictures reach beyond the card on every side, where a card is {W} wide and {H} high.\n"
        + "".join(f"{name:<14} {margin:3}  {use}\n" for name, (margin, use) in MARGINS.items())
    )
    files["cards/count.svg"] = svg(
        50, 50, '<circle cx="25" cy="25" r="24" fill="#0D3733" stroke="#fff" stroke-opacity=".5" stroke-width="2"/>'
    )
    return below("art", files)
