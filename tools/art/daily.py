"""The window of the daily challenges: the hills of its sunrise, the spotlight on the next cup, the podium."""
import math

from look import *

WIDTH = 1720  # of the widest sheet; narrower ones show the middle


def ridge(height, swing, waves, phase, color):
    points = (f"{x} {n(height + swing * math.sin(phase + waves * math.tau * x / WIDTH), 1)}" for x in range(0, WIDTH + 1, 20))
    return f'<path fill="{color}" d="M0 200L{"L".join(points)}V200Z"/>'


def make():
    hills = ridge(40, 18, 2.6, 1.4, "#C2485A") + ridge(64, 14, 2, 3.6, "#8C3056") + ridge(88, 7, 1.6, 0.6, "#5E2450")
    beam = (
        '<linearGradient id="beam" x2="0" y2="1"><stop stop-color="#FFE9B0" stop-opacity=".42"/>'
        '<stop offset="1" stop-color="#FFE9B0" stop-opacity="0"/></linearGradient>'
        '<path fill="url(#beam)" d="M92 0h100l92 300H0Z"/>'
    )
    podium = "".join(box(x, top, 15, 36 - top, 3, fill="#fff") for x, top in ((0, 14), (18, 0), (36, 21)))
    files = {"hills": svg(WIDTH, 200, hills), "spotlight": svg(284, 300, beam), "podium": svg(51, 36, podium)}
    return {f"art/daily/{name}.svg": text for name, text in files.items()}
