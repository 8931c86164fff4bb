"""What lies round and over a picture of the story albums: its frame, its six squares, and the ring of the icon."""
import math

from look import svg

SQUARE, BORDER = 200, 18
WIDTH, HEIGHT = 2 * SQUARE, 3 * SQUARE
CREAM, GOLD = "#FBF7EE", "#FFD35C"

# Each in a square of 60 units around the origin.
STEM = "M-3 6Q-4 22-13 29H13Q4 22 3 6Z"
SPADE = f'<path d="M0-30C-9-16-27-7-27 7A13 13 0 0 0-2 12H2A13 13 0 0 0 27 7C27-7 9-16 0-30Z"/><path d="{STEM}"/>'
HEART = '<path d="M0 28C-9 15-28 3-28-11A14.5 14.5 0 0 1 0-15A14.5 14.5 0 0 1 28-11C28 3 9 15 0 28Z"/>'
DIAMOND = '<path d="M0-31Q10-13 24 0Q10 13 0 31Q-10 13-24 0Q-10-13 0-31Z"/>'
CLUB = ('<circle cy="-15" r="13.5"/><circle cx="-14.5" cy="6" r="13.5"/><circle cx="14.5" cy="6" r="13.5"/>'
        f'<circle r="8"/><path d="{STEM}"/>')
SUITS = [SPADE, HEART, DIAMOND, CLUB, SPADE, HEART]
SHADES = [("#2A8F7C", "#1B7062"), ("#1D7566", "#14594F")]


def square(piece):
    top, bottom = SHADES[(piece + piece // 2) % 2]
    return (f'<linearGradient id="s{piece}" x2="0" y2="1"><stop stop-color="{top}"/>'
            f'<stop offset="1" stop-color="{bottom}"/></linearGradient>'
            f'<rect width="{SQUARE}" height="{SQUARE}" fill="url(#s{piece})"/>'
            f'<rect x="16" y="16" width="168" height="168" rx="18" fill="none" stroke="{GOLD}" '
            'stroke-opacity=".35" stroke-width="2.5"/>'
            '<circle cx="100" cy="100" r="54" fill="#041A18" fill-opacity=".16"/>'
            f'<g transform="translate(100 100) scale(1.1)" fill="#E9C66A">{SUITS[piece]}</g>')


def grid():
    return (f'<path d="M{SQUARE} 0V{HEIGHT}M0 {SQUARE}H{WIDTH}M0 {2 * SQUARE}H{WIDTH}" '
            f'stroke="{CREAM}" stroke-width="4"/>')


def rounded(x, y, width, height, r):
    return (f"M{x + r} {y}h{width - 2 * r}a{r} {r} 0 0 1 {r} {r}v{height - 2 * r}a{r} {r} 0 0 1 {-r} {r}"
            f"h{2 * r - width}a{r} {r} 0 0 1 {-r} {-r}v{2 * r - height}a{r} {r} 0 0 1 {r} {-r}Z")


def frame():
    whole = WIDTH + 2 * BORDER, HEIGHT + 2 * BORDER
    hole = rounded(BORDER + 2, BORDER + 2, WIDTH - 4, HEIGHT - 4, 16)
    return svg(*whole, f'<path fill="{CREAM}" fill-rule="evenodd" d="{rounded(0, 0, *whole, 32)}{hole}"/>'
                       f'<path d="{hole}" fill="none" stroke="#E2B04A" stroke-width="3"/>')


def ring():
    def point(degrees):
        return f"{60 + 54.5 * math.sin(math.radians(degrees)):.2f} {60 - 54.5 * math.cos(math.radians(degrees)):.2f}"

    arcs = "".join(f"M{point(60 * i + 4)}A54.5 54.5 0 0 1 {point(60 * i + 56)}" for i in range(6))
    return svg(120, 120, f'<path d="{arcs}" fill="none" stroke="#fff" stroke-width="10"/>')


def make():
    covered = "".join(f'<g transform="translate({piece % 2 * SQUARE} {piece // 2 * SQUARE})">{square(piece)}</g>'
                      for piece in range(6))
    pictures = {f"square_{piece}": svg(SQUARE, SQUARE, square(piece)) for piece in range(6)}
    pictures.update(frame=frame(), ring=ring(), grid=svg(WIDTH, HEIGHT, grid()),
                    covered=svg(WIDTH, HEIGHT, covered + grid()))
    return {f"art/story_cards/{name}.svg": text for name, text in pictures.items()}
