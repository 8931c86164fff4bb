"""The shapes that windows and bars are made of. Most are stretched between borders that keep their size."""
from folders import below
from look import *

SHAPES = {}  # name: (svg text, borders (left, top, right, bottom), what lies outside the shape proper, use)


def shape(name, width, height, content, borders=0, margin=0, use=""):
    edges = borders if isinstance(borders, tuple) else (borders,) * 4
    SHAPES[name] = (svg(width, height, content), edges, margin, use)


def plate(width, height, radius, line=0, **look):
    """A rounded rectangle whose line lies inside its edge."""
    if line:
        look["stroke_width"] = line
    return box(line / 2, line / 2, width - line, height - line, radius - line / 2, **look)


def cast(width, height, radius, deviation, down, opacity):
    """A shadow alone; returns the content, its full size and its margin."""
    margin = round(deviation * 2.6 + down)
    full = (width + 2 * margin, height + 2 * margin)
    return soft_box(margin, margin + down, width, height, radius, deviation, opacity), full, margin


def shadow(name, radius, deviation, down, opacity, use):
    inner = round(radius + deviation)
    content, full, margin = cast(2 * inner + 8, 2 * inner + 8, radius, deviation, down, opacity)
    shape(name, *full, content, margin + inner, margin, use)


def draw():
    gold = gradient("g", GOLD_LIGHT, GOLD)
    shape("panel", 120, 120, plate(120, 120, 44, fill=PANEL), 46, use="window without a header")
    shape(
        "header", 120, 126, f'<path fill="{TABLE}" d="M0 126V44A44 44 0 0 1 44 0h32a44 44 0 0 1 44 44v82z"/>',
        (46, 46, 46, 4), use="upper end of a window, white text",
    )
    shape(
        "body", 120, 120, f'<path fill="{PANEL}" d="M0 0h120v76a44 44 0 0 1-44 44H44A44 44 0 0 1 0 76z"/>',
        (46, 4, 46, 46), use="what lies below a header",
    )
    shadow("panel_shadow", 44, 22, 16, 0.5, "below a panel")
    shadow("soft_shadow", 28, 7, 5, 0.26, "below rows, tooltips and small plates")
    bar = gradient("g", "#12403B", "#0A2B29") + box(
        1, 1, 158, 144, 41, fill="url(#g)", fill_opacity=0.94, stroke="#fff", stroke_opacity=0.1, stroke_width=2
    )
    shape("bar", 160, 146, bar, 44, use="menu bar, side menu")
    shape("bar_compact", 160, 120, bar.replace('height="144"', 'height="118"'), 44, use="low menu bar in landscape")
    shape("button", 120, 118, gold + plate(120, 118, 36, fill="url(#g)"), (40, 40, 40, 40), use="the one golden button")
    shape("button_second", 120, 118, plate(120, 118, 36, 4, fill="#fff", stroke=TABLE), 40, use="every other button")
    shape("button_table", 120, 118, plate(120, 118, 36, 3, fill="#fff", fill_opacity=0.1, stroke="#fff", stroke_opacity=0.3), 40, use="button on the table, white text")
    shape("round_button", 124, 124, gold + '<circle cx="62" cy="62" r="62" fill="url(#g)"/>', use="magic wand")
    shape("plate", 80, 80, plate(80, 80, 28, fill="#fff"), 30, use="rows, tabs and chips, to be tinted")
    shape("badge", 40, 40, f'<circle cx="20" cy="20" r="20" fill="{BADGE}"/>', (19, 19, 19, 19), use="counter, white text; widens for longer numbers")
    shape("notice", 100, 92, plate(100, 92, 40, 2, fill="#0A2B29", fill_opacity=0.94, stroke="#fff", stroke_opacity=0.12), 44, use="short message over the table, white text")
    knob = '<circle cx="{0}" cy="{1}" r="{2}" fill="#10201d" fill-opacity=".2"/><circle cx="{0}" cy="{3}" r="{2}" fill="#fff"/>'
    shape("switch_off", 104, 60, plate(104, 60, 30, fill="#C3CFCB"), use="track of a switch")
    shape("switch_on", 104, 60, plate(104, 60, 30, fill=TABLE_LIGHT), use="track of a switch")
    shape("switch_knob", 52, 56, knob.format(26, 29, 24, 26), use="4 from the track's ends")
    shape("check_off", 50, 50, plate(50, 50, 14, 4, fill="#fff", stroke=TABLE), use="check box")
    tick = '<path fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round" d="M14 26l8 8 14-17"/>'
    shape("check_on", 50, 50, plate(50, 50, 14, fill=TABLE) + tick, use="check box")
    shape("slider_track", 60, 20, plate(60, 20, 10, fill="#D5DDD9"), (10, 9, 10, 9), use="slider")
    shape("slider_fill", 60, 20, gold + plate(60, 20, 10, fill="url(#g)"), (10, 9, 10, 9), use="slider, the part done")
    shape("slider_knob", 60, 64, knob.format(30, 33, 28, 30) + f'<circle cx="30" cy="30" r="10" fill="{GOLD}"/>', use="slider")
    shape("field", 80, 84, plate(80, 84, 24, 3, fill="#fff", stroke=EDGE), 26, use="text input")
    shape("tooltip", 80, 80, plate(80, 80, 24, fill="#fff"), 26, use="explanation, dark text")
    shape("tooltip_arrow", 48, 26, '<path fill="#fff" d="M0 0h48c-9 0-13 6-17 13l-3 8c-2 5-6 5-8 0l-3-8C13 6 9 0 0 0z"/>', use="points down, right below a tooltip")
    fade = '<linearGradient id="g" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>'
    shape("fade", 16, 128, fade + '<rect width="16" height="128" fill="url(#g)"/>', use="full at the top, nothing at the bottom, to be tinted")
    glow = '<radialGradient id="g"><stop stop-color="#fff" stop-opacity=".9"/><stop offset=".4" stop-color="#fff" stop-opacity=".35"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>'
    shape("glow", 200, 200, glow + '<circle cx="100" cy="100" r="100" fill="url(#g)"/>', use="light behind a prize, to be tinted")
    shape("sparkle", 64, 64, '<path fill="#fff" d="M32 0c3 20 9 27 32 32-23 5-29 12-32 32-3-20-9-27-32-32C23 27 29 20 32 0z"/>', use="to be tinted")
    suits = "".join(
        sign("SHCD"[(column + 2 * row) % 4], 96 * column + 48 * (row % 2) + 24, 77 * row + 36, 0.3)
        for column in range(19) for row in range(5)
    )
    shape("suits", 1824, 385, f'<g fill="#fff" fill-opacity=".04">{suits}</g>', use="the pattern in the head of a sheet")


def make():
    draw()
    lines = [
        "# Shapes of windows and bars, made by the art generator. Sizes are units of the canvas.",
        "# The four borders keep their size when a shape is stretched; 0 everywhere: it is not stretched in pieces.",
        "# Margin: how far the picture reaches beyond the thing it belongs to, on every side.",
        f"{'# name':<16} width height   left  top right bottom  margin  use",
    ]
    files = {}
    for name, (text, edges, margin, use) in SHAPES.items():
        files[f"ui/{name}.svg"] = text
        width, height = (int(v) for v in text.split('width="', 1)[1].replace('" height="', " ").split('"')[0].split())
        left, top, right, bottom = edges
        assert left + right < width and top + bottom < height, name
        lines.append(f"{name:<16} {width:5} {height:6}  {left:5} {top:4} {right:5} {bottom:6}  {margin:6}  {use}")
    files["ui/sizes.txt"] = "\n".join(lines) + "\n"
    return below("art", files)
