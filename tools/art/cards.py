"""Card backs."""
from folders import below
from look import *


def lattice(first, second, line, paper="#fff", rim=EDGE):
    """A back: white rim, coloured field, a net of lozenges with small crossings."""
    field = dict(x=10, y=10, width=CARD_WIDTH - 20, height=CARD_HEIGHT - 20, radius=12)
    across, down = 8, 11
    stepX, stepY = (CARD_WIDTH - 20) / across, (CARD_HEIGHT - 20) / down
    lozenges = ""
    for row in range(down):
        for column in range(across):
            x, y = 10 + (column + 0.5) * stepX, 10 + (row + 0.5) * stepY
            a, b = stepX * 0.39, stepY * 0.39
            lozenges += f"M{n(x, 1)} {n(y - b, 1)}l{n(a, 1)} {n(b, 1)}-{n(a, 1)} {n(b, 1)}-{n(a, 1)}-{n(b, 1)}z"
    return svg(
        CARD_WIDTH,
        CARD_HEIGHT,
        gradient("g", first, second)
        + box(1, 1, CARD_WIDTH - 2, CARD_HEIGHT - 2, CARD_RADIUS - 1, fill=paper, stroke=rim, stroke_width=2)
        + box(**field, fill="url(#g)")
        + f'<path fill="none" stroke="{line}" stroke-opacity=".5" stroke-width="2.5" d="{lozenges}"/>',
    )


BACKS = {
    300: lambda: lattice("#2C5CA8", "#234A8C", "#9CC0F5"),
    317: lambda: lattice("#1B4D57", "#12363F", "#7FB4BC", "#31424A", "#4A5C64"),
}


def make():
    files = {}
    for back, draw in BACKS.items():
        files[f"cards/backs/{back}.svg"] = draw()
    return below("art", files)
