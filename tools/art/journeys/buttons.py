"""The levels of the map, their keys, badges and padlocks. Each picture has its middle at the origin."""
import math

import icons
from look import GOLD, GOLD_LIGHT, gradient, metal, n, soft_box, svg

from .tokens import token

# Light, middle and dark of the metal, and the ink of the sign on it.
METALS = {
    "bronze": ("#F3B98A", "#D4834A", "#9E5426", "#6B3510"),
    "silver": ("#FFFFFF", "#C9D4DC", "#8C9BA8", "#44535F"),
    "gold": ("#FFEC9E", "#FFC83D", "#DB8E12", "#7A4A05"),
}
KEY_CORNER, KEY_RIM, KEY_LOCK = "#C466F5", "#E2C4FF", "#B23FF0"
CREAM = "#FFF3CC"


def centred(side, content):
    return svg(side, side, f'<g transform="translate({n(side / 2)} {n(side / 2)})">{content}</g>')


def shadow(radius):
    return soft_box(-radius, 5 - radius, 2 * radius, 2 * radius, radius, 5, 0.3)


def disc(radius, rim, rim_width, paint):
    return shadow(radius) + f'<circle r="{radius}" fill="{rim}"/><circle r="{radius - rim_width}" fill="{paint}"/>'


def icon(name, size, color, width):
    return (
        f'<g transform="scale({size / 24:.3f}) translate(-12 -12)" fill="none" stroke="{color}" stroke-width="{width}"'
        f' stroke-linecap="round" stroke-linejoin="round">{icons.drawing(name).replace("currentColor", color)}</g>'
    )


def rosette(paint, rim):
    radii = [(98 if i % 2 else 85, i * math.pi / 12) for i in range(24)]
    points = " ".join(f"{n(r * math.sin(angle))},{n(r * math.cos(angle))}" for r, angle in radii)
    return shadow(88) + f'<polygon points="{points}" fill="{paint}" stroke="{rim}" stroke-width="5" stroke-linejoin="round"/>'


def padlock(color):
    return centred(52, f'<circle r="25" fill="{color}"/><g transform="translate(0 -1)">{icon("lock", 27, "#fff", 2.8)}</g>')


def shared():
    files = {
        "level_completed.svg": centred(160, gradient("g", "#FFC13D", "#EE8A12") + disc(64, CREAM, 8, "url(#g)")),
        "level_current.svg": centred(190, gradient("g", GOLD_LIGHT, GOLD) + disc(78, "#fff", 11, "url(#g)")),
        "check.svg": centred(64, icon("check", 62, "#fff", 3.8)),
        "lock_key.svg": padlock(KEY_LOCK),
        "arrow.svg": centred(44, '<path d="M-17-9H17L0 11Z" fill="#fff" stroke="#fff" stroke-width="7" stroke-linejoin="round"/>'),
        "rosette_current.svg": centred(220, gradient("g", GOLD_LIGHT, GOLD) + rosette("url(#g)", "#fff")),
        "rosette_completed.svg": centred(220, gradient("g", "#FFC13D", "#EE8A12") + rosette("url(#g)", CREAM)),
    }
    for name, (*tones, _) in METALS.items():
        ring = '<circle r="57" fill="none" stroke="#fff" stroke-width="3" opacity=".5"/>'
        files[f"medal_{name}.svg"] = centred(140, f'{metal("metal", tones)}<circle r="68" fill="url(#metal)" stroke="{tones[2]}" stroke-width="2"/>{ring}')
        files[f"frame_{name}.svg"] = svg(960, 660, f'{metal("metal", tones)}<rect width="960" height="660" rx="40" fill="url(#metal)"/>')
    return files


def of(world):
    purple = (
        f'<linearGradient id="g" y1="1" x2="1" y2="0"><stop stop-color="{world.overlay}"/><stop offset=".45" stop-color="#4A42AC"/>'
        f'<stop offset="1" stop-color="{KEY_CORNER}"/></linearGradient>'
    )
    files = {
        "level_locked.svg": centred(160, disc(62, world.rim, 4, world.overlay)),
        "level_locked_key.svg": centred(160, purple + disc(66, KEY_RIM, 5, "url(#g)")),
        "rosette_locked.svg": centred(220, purple + rosette("url(#g)", KEY_RIM)),
        "lock.svg": padlock(world.lock),
        "key_locked.svg": centred(72, token(world.token, 66, world.pale)),
        "key.svg": centred(72, token(world.token, 66, METALS["gold"][3], "#FFF8DC")),
    }
    for name, (light, _, _, ink) in METALS.items():
        files[f"badge_{name}_in.svg"] = centred(72, token(world.token, 66, ink, light))
        files[f"badge_{name}_out.svg"] = centred(72, token(world.token, 66, ink, "#fff"))
    return files
