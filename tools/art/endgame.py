"""The end of a game: the ribbon, the badges of reward levels, the cups of daily challenges, Masters Way cards."""
import math

from look import *

METALS = {"silver": ("#FFFFFF", "#C9D5E0", "#8496A8"), "gold": ("#FFF0A8", "#FFC93F", "#E08E12")}
PURPLE = "#41226F"


def path(d, fill="none", **look):
    return f'<path d="{d}" fill="{fill}"{attributes(look)}/>'


def ribbon():
    tail = path("M16 140L150 110V250L24 276 64 202Z", "#B02D3C") + path("M84 222L150 250V190Z", "#7C1A2B")
    return svg(1074, 290, (
        gradient("red", "#F0605A", "#CE3744") + tail + f'<g transform="matrix(-1 0 0 1 1074 0)">{tail}</g>'
        # A soft shadow; the band covers its middle.
        + "".join(path("M84 100Q537 -40 990 100V236Q537 116 84 236Z", stroke="#200", stroke_width=width, stroke_opacity=0.027) for width in range(2, 50, 4))
        + path("M84 82Q537 -58 990 82V224Q537 94 84 224Z", "url(#red)")
        + path("M84 98Q537 -40 990 98M84 208Q537 78 990 208", stroke=GOLD_LIGHT, stroke_width=3, stroke_opacity=0.9)
    ))


def level_badge(name):
    def hexagon(radius):
        corners = (math.radians(60 * i - 90) for i in range(6))
        return "M" + "L".join(f"{n(52 + radius * math.cos(a))} {n(52 + radius * math.sin(a))}" for a in corners) + "Z"

    return svg(104, 104, (
        metal("metal", METALS[name]) + path(hexagon(45), "url(#metal)", stroke="url(#metal)", stroke_width=14, stroke_linejoin="round")
        + path(hexagon(39), stroke="#fff", stroke_width=2.5, stroke_linejoin="round", opacity=0.6)
    ))


def cup(is_won):
    """Until it is won it is a white silhouette, for the game to tint."""
    bowl, stem, rim, foot = ("url(#metal)", "#F0AA25", "#FFE590", "#E79B1A") if is_won else ("#fff",) * 4
    shapes = (
        path("M-62-176H-102C-106-124-84-102-44-96M62-176H102C106-124 84-102 44-96", stroke=stem, stroke_width=14,
             stroke_linejoin="round")
        + path("M-12-84H12Q10-48 36-34H-36Q-10-48-12-84Z", stem) + path("M-70-200H70C72-120 48-74 0-74S-72-120-70-200Z", bowl)
        + box(-78, -210, 156, 18, 9, fill=rim) + box(-56, -36, 112, 36, 10, fill=foot)
    )
    if is_won:
        shapes += path("M-54-184H-38Q-38-126-20-96-54-116-54-184Z", "#fff", opacity=0.5) + box(-30, -24, 60, 12, 6, fill=rim)
    return svg(230, 220, metal("metal", METALS["gold"]) + f'<g transform="translate(115 215)">{shapes}</g>')


def solved_challenge(suit):
    """The game lays the crown on the disc."""
    return svg(206, 290, (
        metal("metal", METALS["gold"]) + box(0, 0, 206, 290, 20, fill="url(#metal)")
        + box(10, 10, 186, 270, 13, fill="none", stroke="#fff", stroke_opacity=0.6, stroke_width=2.5)
        + f'<circle cx="103" cy="145" r="72" fill="{PURPLE}"/>'
        + sign(suit, 36, 40, 0.28, fill="#A9640A") + sign(suit, 170, 250, 0.28, fill="#A9640A")
    ))


def make():
    files = {"ribbon": ribbon(), "cup": cup(True), "cup_silhouette": cup(False)}
    files |= {f"level_{name}": level_badge(name) for name in METALS}
    for number, suit in enumerate("SHCD"):
        files[f"challenge_solved_{number}"] = solved_challenge(suit)
        files[f"challenge_suit_{number}"] = svg(110, 110, sign(suit, 55, 53, fill="#fff"))
    return {f"art/endgame/{name}.svg": text for name, text in files.items()}
