"""Plain cloths."""
import look

from .stage import *


def standard(s):
    yield s.felt(look.TABLE_LIGHT, look.TABLE, look.TABLE_DARK)


def dark(s):
    yield s.felt("#22343A", "#17252A", "#0D1619")


def green_baize(s):
    yield s.felt("#2A8045", "#1E6B37", "#11451F")
    for row, y in enumerate(range(-70, s.top - 70, -150)):
        for column, x in enumerate(s.across(180, 87 + row % 2 * 90)):
            yield look.sign("SHCD"[(column + row * 2 + row // 2) % 4], x, y, 0.56, fill="#04280F", fill_opacity=0.15)
            yield path(twinkle(x + 90, y, 11), WHITE, 0.07)


def blue_weave(s):
    yield s.felt("#2F68AE", "#214C88", "#142E58")
    for row, y in enumerate(range(0, s.top - 90, -90)):
        for column, x in enumerate(s.across(90)):
            lying = (row + column) % 2
            threads = (
                frame(x + 2, y + 5 + i * 28, 86, 23, 8) if lying else frame(x + 5 + i * 28, y + 2, 23, 86, 8)
                for i in range(3)
            )
            yield path("".join(threads), *(("#BFD8FF", 0.06) if lying else ("#061838", 0.13)))


def wine_rings(s):
    yield s.felt("#96324A", "#732238", "#471222")
    for y in range(0, s.top - 180, -180):
        for x in s.across(180, 87):
            petals = "".join(
                f"M{x} {y}a90 90 0 0 1 {a} {b}a90 90 0 0 1 {-a} {-b}Z" for a in (-90, 90) for b in (-90, 90)
            )
            yield path(petals, "#2A0612", 0.17) + path(twinkle(x + 90, y, 15) + twinkle(x, y - 90, 15), "#FFD9A8", 0.13)
