"""The badges of the achievements: a group gives shape and metal, an achievement its emblem and its number."""
import math
import re

import emblems
import paths
from folders import ROOT
from font import Font
from look import BADGE, attributes, box, metal, n, sign, svg

FACE, OPEN_FACE, OPEN_RIBBON, OPEN_TEXT = "#12403B", "#F4F3EC", "#CDD1C9", "#77857F"
OPEN_METAL = ("#E6E6DE", "#D7D9D1", "#C2C7BF")
SIDE = 164
LIST = ROOT / "src/endgame/achievements/Achievements.inc"


def star(points, outer, inner):
    radii = [outer, inner] * points
    turns = [math.pi * (index / points - 0.5) for index in range(len(radii))]
    return "M" + "L".join(f"{n(r * math.cos(t))} {n(r * math.sin(t))}" for r, t in zip(radii, turns)) + "Z"


# group: outline, how much its corners are rounded, whether it hangs on ribbons, metal from light to dark
GROUPS = {
    "EASY": ("M-59 0A59 59 0 1 0 59 0 59 59 0 1 0-59 0Z", 2, True, ("#F6C08F", "#D98A4E", "#A45A2A")),
    "MEDIUM": (star(3, 58, 58), 14, True, ("#FFFFFF", "#C9D5E0", "#8496A8")),
    "HARD": (star(12, 68, 57), 7, False, ("#FFF0A8", "#FFC93F", "#E08E12")),
    "UNLIMATE": (star(8, 71, 52), 7, False, ("#EEF0FF", "#B5B2F7", "#7468D6")),
    "FREECELL_GAMES": ("M-56-56Q0-72 56-56V8Q56 52 0 74-56 52-56 8Z", 5, False, ("#B7F0F2", "#54B9CC", "#24788F")),
}

# achievement: emblem, number
BADGES = {
    "FIRST_WIN": ("star", ""),
    "WINS_10": ("trophy", "10"),
    "DAILY_CHALLENGE_WINS_10": ("spiral-calendar", "10"),
    "WINS_WITHOUT_UNDO_10": ("bullseye", "10"),
    "WINS_STREAK_3": ("fire", "3"),
    "POINTS_25000": ("coin", "25K"),
    "WINS_100": ("trophy", "100"),
    "DAILY_CHALLENGE_WINS_100": ("spiral-calendar", "100"),
    "WINS_STREAK_10": ("fire", "10"),
    "POINTS_100000": ("money-bag", "100K"),
    "SPIDER_4_SUITS_WIN": ("spider-web", "4"),
    "FREECELL_UNDER_3_MINUTES": ("stopwatch", "3:00"),
    "WIN_10_FREECELL_WITHOUT_UNDO": ("puzzle-piece", "10"),
    "WIN_10_YUKON_WITHOUT_UNDO": ("evergreen-tree", "10"),
    "FORTY_THIEVES_3_WINS_STREAK": ("dagger", "3"),
    "GOLF_WIN_WITH_MORE_THAN_5_CARDS_IN_THE_STOCK": ("flag-in-hole", "5+"),
    "REACH_500_CUMULATIVE_VEGAS_POINTS": ("dollar-banknote", "500"),
    "SCORE_OVER_3000_POINTS_IN_YUKON": ("snow-capped-mountain", "3000"),
    "SCORE_OVER_3100_POINTS_IN_RUSSIAN": ("nesting-dolls", "3100"),
    "SCORE_OVER_3100_POINTS_IN_ALASKA": ("polar-bear", "3100"),
    "MEMORY_WON_UNDER_70_MOVES": ("elephant", "45"),
    "WINS_500": ("trophy", "500"),
    "WINS_STREAK_25": ("fire", "25"),
    "WINS_WITHOUT_UNDO_100": ("bullseye", "100"),
    "POINTS_MILLION": ("ring", "1M"),
    "ONE_WIN_OF_EACH_GAME_TYPE": ("compass", "1"),
    "KLONDIKE_1_DECK_WIN_WITHOUT_REDEALS": ("joker", ""),
    "VEGAS_2_WINS_STREAK": ("game-die", "2"),
    "REACH_1500_CUMULATIVE_VEGAS_POINTS": ("money-with-wings", "1500"),
    "SPIDER_1_SUIT_UNDER_110_MOVES": ("footprints", "110"),
    "SPIDER_2_SUIT_UNDER_5_MINUTES": ("hourglass-done", "5:00"),
    "SPIDER_2_SUITS_10_WINS_STREAK": ("spider-web", "10"),
    "CLASSIC_FREECELL_20_WINS_STREAK": ("high-voltage", "20"),
    "WIN_10_FORTY_THIEVES_WITHOUT_UNDO": ("amphora", "10"),
    "MEMORY_WON_UNDER_55_MOVES": ("brain", "32"),
    "THREE_WINS_OF_EACH_GAME_TYPE": ("globe-showing-americas", "3"),
    "FREECELL_GAME_NUMBER_169_WON": ("old-key", "169"),
    "FREECELL_GAME_NUMBER_178_WON": ("light-bulb", "178"),
    "FREECELL_GAME_NUMBER_285_WON": ("magnifying-glass-tilted-left", "285"),
    "FREECELL_GAME_NUMBER_454_WON": ("owl", "454"),
    "FREECELL_GAME_NUMBER_617_WON": ("crystal-ball", "617"),
    "FREECELL_GAME_NUMBER_718_WON": ("castle", "718"),
    "FREECELL_GAME_NUMBER_1941_WON": ("volcano", "1941"),
    "FREECELL_GAME_NUMBER_2081_WON": ("dragon", "2081"),
    "FREECELL_GAME_NUMBER_2240_WON": ("ringed-planet", "2240"),
    "FREECELL_GAME_NUMBER_31465_WON": ("rocket", "31465"),
    "WINS_STREAK_50": ("comet", "50"),
    "DAILY_CHALLENGE_WINS_365": ("sun", "365"),
    "POINTS_TWO_MILLIONS": ("gem-stone", "2M"),
    "POINTS_FIVE_MILLIONS": ("crown", "5M"),
    "REACH_3000_CUMULATIVE_VEGAS_POINTS": ("slot-machine", "3000"),
    "SPIDER_4_SUITS_5_WINS_STREAK": ("spider", "5"),
}
PLAIN = ("star", "")  # for those without a badge of their own
# These emblems are dark, and would vanish on the badge's dark face.
ON_LIGHT_FACE = {"spider", "footprints", "evergreen-tree", "spider-web", "amphora", "crystal-ball", "volcano"}

# The head of the achievements screen: group, emblem, x, y, scale.
CREST = [
    ("EASY", "star", -357, 12, 0.95), ("FREECELL_GAMES", "brain", 357, 18, 0.92), ("MEDIUM", "fire", -197, 0, 1.08),
    ("UNLIMATE", "gem-stone", 197, 10, 1.06), ("HARD", "trophy", 0, 0, 1.38),
]


def placed(content, x, y, scale=1):
    return f'<g transform="translate({n(x)} {n(y)}) scale({n(scale, 3)})">{content}</g>'


def greyed(drawing):
    def grey(found):
        digits = found[1] if len(found[1]) == 6 else "".join(2 * digit for digit in found[1])
        red, green, blue = bytes.fromhex(digits)
        return '"#' + 3 * f"{round(70 + 0.64 * (0.3 * red + 0.59 * green + 0.11 * blue)):02X}" + '"'

    return re.sub(r'"#([0-9A-Fa-f]{6}|[0-9A-Fa-f]{3})"', grey, drawing)


def number_plate(font, number, paint, is_earned):
    outlines, width = font.text(number, 28, 0, 10)
    half = max(width / 2 + 11, 20)
    plate = box(-half, -17, 2 * half, 34, 17, fill="#FFFDF6" if is_earned else OPEN_FACE, stroke=paint, stroke_width=4)
    digits = f'<path fill="{FACE if is_earned else OPEN_TEXT}" d="{paths.write(outlines, 1)}"/>'
    return placed(plate + placed(digits, -width / 2, 0), 0, 47)


def badge(font, group, emblem, number="", is_earned=True):
    """Drawn round the origin."""
    outline, rounding, has_ribbons, colors = GROUPS[group]
    paint = f"url(#{group})"
    shapes = metal(group, colors if is_earned else OPEN_METAL)
    if has_ribbons:
        shapes += f'<path fill="{BADGE if is_earned else OPEN_RIBBON}" d="M-40 30L-52 78-30 70-16 86-2 40ZM40 30L52 78 30 70 16 86 2 40Z"/>'
    shapes += f'<path d="{outline}"{attributes(dict(fill=paint, stroke=paint, stroke_width=rounding, stroke_linejoin="round"))}/>'
    face = OPEN_FACE if not is_earned else "#DDF2EC" if emblem in ON_LIGHT_FACE else FACE
    shapes += f'<circle r="45" fill="{face}" stroke="#fff" stroke-width="2.5" stroke-opacity=".6"/>'
    drawing = emblems.drawings()[emblem]
    shapes += placed(drawing if is_earned else greyed(drawing), -30, -35 if number else -30, 60 / 32)
    return shapes + (number_plate(font, number, paint, is_earned) if number else "")


def wedge(colors):
    """The slanted end of an earned line, on which its badge lies."""
    pale = '<path d="M32 0H176L148 136H32A32 32 0 0 1 0 104V32A32 32 0 0 1 32 0Z" fill='
    return svg(176, 136, metal("m", colors[:2]) + pale + '"url(#m)"/>' + pale + '"#fff" opacity=".55"/>')


def suits():
    """The faint pattern at the other end of an earned line."""
    signs = [
        sign("SHCD"[(column + 2 * row) % 4], 20 + 64 * column + 32 * (row % 2), 26 + 42 * row, 0.2, fill="#fff", opacity=0.02 + 0.016 * column)
        for row in range(3) for column in range(4)
    ]
    return svg(280, 136, "".join(signs))


def make():
    font = Font()
    files = {"suits": suits()}
    files["crest"] = svg(860, 210, placed("".join(placed(badge(font, g, e), x, y, k) for g, e, x, y, k in CREST), 430, 104))
    for group, (_, _, has_ribbons, colors) in GROUPS.items():
        files[f"wedges/{group}"] = wedge(colors)
        middle = SIDE / 2 - (9 if has_ribbons else 0)
        for name in re.findall(rf"^ACHIEVEMENT\((\w+), +\d+, {group},", LIST.read_text(), re.M):
            for folder, is_earned in (("", True), ("open/", False)):
                drawing = badge(font, group, *BADGES.get(name, PLAIN), is_earned)
                files[folder + name] = svg(SIDE, SIDE, placed(drawing, SIDE / 2, middle))
    return {f"art/achievements/{name}.svg": text for name, text in files.items()}
