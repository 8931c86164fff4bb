"""Fronts on a grid: pixels and cross-stitch. In a chart, spaces separate the rows and a dot is an empty cell."""
from stories.paint import *

from .card import *
from .charts import PIXEL_COURT, STITCHED_COURT

SMALL_SIGNS = {
    "S": "...x... ..xxx.. .xxxxx. xxxxxxx xxxxxxx .x.x.x. ..xxx..",
    "H": ".xx.xx. xxxxxxx xxxxxxx xxxxxxx .xxxxx. ..xxx.. ...x...",
    "D": "...x... ..xxx.. .xxxxx. xxxxxxx .xxxxx. ..xxx.. ...x...",
    "C": "..xxx.. ..xxx.. xx.x.xx xxxxxxx xx.x.xx ...x... ..xxx..",
}
# Left halves up to the middle column.
LARGE_SIGNS = {
    "S": ".....x ....xx ...xxx ..xxxx .xxxxx xxxxxx xxxxxx xxxxxx .xxx.x .....x ...xxx",
    "H": ".xxx.. xxxxx. xxxxxx xxxxxx xxxxxx xxxxxx .xxxxx ..xxxx ...xxx ....xx .....x",
    "D": ".....x ....xx ...xxx ..xxxx .xxxxx xxxxxx .xxxxx ..xxxx ...xxx ....xx .....x",
    "C": "....xx ...xxx ...xxx ....xx .xx..x xxxxxx xxxxxx xxxx.x .xx..x ....xx ...xxx",
}
PIXEL_RANKS = {
    "A": "..xxx.. .xx.xx. xx...xx xx...xx xxxxxxx xx...xx xx...xx",
    "2": ".xxxxx. xx...xx ....xxx ..xxxx. .xxx... xxx.... xxxxxxx",
    "3": "xxxxxx. .....xx .....xx ..xxxx. .....xx .....xx xxxxxx.",
    "4": "...xxx. ..xxxx. .xx.xx. xx..xx. xxxxxxx ....xx. ....xx.",
    "5": "xxxxxx. xx..... xxxxxx. .....xx .....xx xx...xx .xxxxx.",
    "6": "..xxxx. .xx.... xx..... xxxxxx. xx...xx xx...xx .xxxxx.",
    "7": "xxxxxxx .....xx ....xx. ...xx.. ..xx... ..xx... ..xx...",
    "8": ".xxxxx. xx...xx xx...xx .xxxxx. xx...xx xx...xx .xxxxx.",
    "9": ".xxxxx. xx...xx xx...xx .xxxxxx .....xx ....xx. .xxxx..",
    "T": ".xx..xxxx. xxx.xx..xx .xx.xx..xx .xx.xx..xx .xx.xx..xx .xx.xx..xx .xx..xxxx.",
    "J": "...xxxx .....xx .....xx .....xx xx...xx xx...xx .xxxxx.",
    "Q": ".xxxxx. xx...xx xx...xx xx...xx xx.xxxx xx..xx. .xxxx.x",
    "K": "xx...xx xx..xx. xx.xx.. xxxx... xxxxx.. xx.xxx. xx..xxx",
}
# Of each suit: robe, cloth and hair, in pixels and in stitches.
CLOTHES = {
    "S": (("#34459E", "#8FA4E8", "#2E2A4A"), ("#2F4C8F", "#7FA0D9", "#3A3648")),
    "H": (("#E0243C", "#FF8FA0", "#8A4420"), ("#C2222F", "#E88A8F", "#7A4A2A")),
    "D": (("#EE6A1F", "#A8307A", "#C2621C"), ("#D9682A", "#A8324F", "#C07A2E")),
    "C": (("#1F8A5A", "#9AD66A", "#6B4328"), ("#2F8055", "#7DB55E", "#7A4A2A")),
}
SPRIGS = {
    "S": "...x... ..xcx.. .xcccx. xxcccxx ...l... .l.l.l. ..lll..",
    "H": ".xx.xx. xxxxxxx .xxxxx. ..xxx.. ...x... .l.l.l. ..lll..",
    "D": "...x... ..xgx.. .xgcgx. ..xgx.. ...x... .l.l.l. ..lll..",
    "C": "..xxx.. ..xgx.. xxxxxxx xgx.xgx xxx.xxx ...l... ..lll..",
}


def mirrored(chart):
    return " ".join(row + row[-2::-1] for row in chart.split())


def cells(chart, x, y, step):
    """{mark: upper left corners of its cells}, for a chart whose middle is at (x, y)."""
    lines, found = chart.split(), {}
    for row, marks in enumerate(lines):
        for column, mark in enumerate(marks):
            if mark != ".":
                found.setdefault(mark, []).append((x + (column - len(marks) / 2) * step, y + (row - len(lines) / 2) * step))
    return found


def pixels(chart, x, y, step, colors):
    # The cells overlap a little, so that no seam shows between colours.
    return "".join(path("".join(frame(*p, step + 0.4, step + 0.4) for p in places), colors[mark]) for mark, places in cells(chart, x, y, step).items())


def pixel_figure(rank, suit):
    colors = dict(zip("xch", CLOTHES[suit][0]), g="#F5AE14", s="#F5B48A", e="#1D2145", m="#C8404A", w="#FFFFFF", l="#3FAE4A", t="#A9B8CC")
    chart = mirrored(PIXEL_COURT[rank + suit])
    shadow = re.sub(r"[^. ]", "e", chart)
    return "".join(pixels(shadow, 120 + u, 214 + v, 11.6, colors) for u, v in ((-3, -3), (3, -3), (-3, 2), (3, 2))) + pixels(chart, 120, 214, 11.6, colors)


def pixel(rank, suit, layout):
    red = is_red(suit)
    color = "#E0243C" if red else "#1D2145"
    sky = ("#FFC98A", "#FFDCA6", "#FFEBC4") if red else ("#8FD0FF", "#AEE0FF", "#D0EEFF")
    scenery, picture = "", ""
    for y, tone in zip((166, 236), sky[1:]):
        scenery += path(frame(0, y, 240, 120) + "".join(frame(x, y - 10, 10, 10) for x in range(0, 240, 20)), tone)
    cloud = "..xx... .xxxxx. xxxxxxx"
    scenery += pixels(cloud, 34, 136, 8, {"x": WHITE}) + pixels(cloud, 212, 176, 8, {"x": WHITE})
    scenery += box(0, 316, 240, 20, "#9A5B34") + path(frame(0, 308, 240, 10) + "".join(frame(x, 318, 10, 8) for x in range(5, 240, 20)), "#3FAE4A")
    if rank in COURT:
        picture += pixel_figure(rank, suit)
    else:
        for x, y, r in [(120, 208, 96)] if rank == "A" else rows(count(rank), 224, 188, y=208):
            chart = mirrored(LARGE_SIGNS[suit])
            picture += pixels(chart, x + r / 12, y + r / 12, r / 6.7, {"x": WHITE}) + pixels(chart, x, y, r / 6.7, {"x": color})
    letter = PIXEL_RANKS[rank]
    head = layout.index(pixels(letter, 16 + 5.6 * len(letter.split()[0]), 54, 11.2, {"x": color}), pixels(mirrored(LARGE_SIGNS[suit]), 189, 54, 6.6, {"x": color}))
    return card("#FBFBF2", "#8C90A8", layout.cut(path(layout.field, sky[0]) + layout.filled(scenery) + layout.fitted(picture, 108, standing=rank in COURT)), head)


def stitches(chart, x, y, step, colors):
    result, arm = "", n(step * 0.62)
    for mark, places in cells(chart, x, y, step).items():
        under, over = ("".join(f"M{n(u + step * 0.19)} {n(v + step * start)}l{arm} {way}{arm}" for u, v in places) for start, way in ((0.19, ""), (0.81, "-")))
        result += line(under, darker(colors[mark], 0.3), step * 0.4) + line(over, colors[mark], step * 0.4)
    return result


def stitched_figure(rank, suit):
    colors = dict(zip("xch", CLOTHES[suit][1]), g="#E8A820", s="#F0B08C", e="#22304E", w="#DDE3E0", l="#3F8F55", t="#8FA0AE")
    figure = stitches(mirrored(STITCHED_COURT[rank + suit]), 120, 208, 12.6, colors)
    return figure + "".join(stitches(SPRIGS[suit], x, 146, 6.4, colors) for x in (31, 209))


def cross_stitch(rank, suit, layout):
    color, cloth = "#C2222F" if is_red(suit) else "#22304E", "#FBF4E4"
    colors = {"x": color if is_red(suit) else "#2F4C8F", "l": "#3F8F55"}
    grid = line("".join(f"M{x} {layout.top + 2}V328" for x in range(15, 230, 10)) + "".join(f"M8 {y}H232" for y in range(323, layout.top, -10)), "#CDBB94", 1, 0.5)
    border = ("l.x." * 6)[:21] + " " + (".l" * 11)[:21]
    upper, lower = once(stitches(border, 120, 121, 10, colors)), once(stitches(" ".join(border.split()[::-1]), 120, 317, 10, colors))
    grid += at(upper, 0, layout.top - 106) * (rank not in COURT) + lower
    if rank in COURT:
        picture = stitched_figure(rank, suit)
    elif rank == "A":
        picture = stitches(mirrored(LARGE_SIGNS[suit]), 120, 219, 14.5, {"x": color})
    else:
        picture = "".join(stitches(SMALL_SIGNS[suit], x, y, r / 3.9, {"x": color}) for x, y, r in rows(count(rank), 216, 168, y=219))
    return card(cloth, "#C9B88F", grid + layout.fitted(picture, 106, standing=rank in COURT), index(layout, rank, suit, color, SERIF))
