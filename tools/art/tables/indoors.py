"""A table in a café and a wall in a library."""
from .stage import *


def shadow(x, y, radius):
    return "".join(path(ring(x + 10, y + 16, radius + spread), "#1A0C04", 0.12) for spread in (14, 7, 0))


def croissant():
    result = ""
    for turn, wide, tall in ((76, 20, 26), (54, 27, 42), (29, 33, 56), (0, 38, 68)):
        roll = (
            oval(0, -104, wide + 2, tall + 2, "#9A541C")
            + oval(0, -104, wide, tall, fall("#F7C66A", "#D9882F"))
            + oval(-4, -104 - tall * 0.3, wide * 0.4, tall * 0.4, "#FFE3A0", 0.55)
        )
        result += both_sides(at(roll, 0, 84, turn=turn))
    return result


def cafe(s):
    dice = random.Random(7)
    for i, x in enumerate(range(0, s.w, 215)):
        yield box(x, s.top, 216, -s.top, ("#64402A", "#6D462C", "#5C3924", "#684229", "#583622")[i % 5])
        for _ in range(9):
            a = x + dice.uniform(14, 200)
            grain = (
                f"M{n(a)} {s.top}C{pairs((a + dice.uniform(-40, 40), s.top * 0.7), (a + dice.uniform(-40, 40), s.top * 0.3), (a, 0))}"
            )
            yield line(grain, dice.choice(("#3A2010", "#A8743F")), dice.uniform(2, 6), 0.2)
        knot = x + dice.uniform(60, 150), dice.uniform(-1000, -500)
        yield line("".join(ring(*knot, r, r * 3.4) for r in (6, 15, 26)), "#3A2010", 3, 0.2) + box(
            x - 2, s.top, 5, -s.top, "#2A1609", 0, 0.6
        )
    yield s.band(s.top, -700, fade("#200E04"), 0.5)
    checks = "".join(frame(-200 + i * 80, -200, 40, 400) for i in range(5))
    napkin = (
        box(-194, -190, 400, 400, "#1A0C04", 6, 0.25)
        + box(-200, -200, 400, 400, "#F4E9D6", 6)
        + path(checks, "#C4403A", 0.5)
        + at(path(checks, "#C4403A", 0.5), turn=90)
    )
    x, y = s.pick((220, -330), (610, -270))
    yield at(napkin, x - 40, y + 40, 1.1, -16) + s.mist(0, 240, "#200E04", 0.6) + shadow(x, y, 176) + path(
        ring(x, y, 178), "#FBF6EC"
    ) + line(ring(x, y, 164), "#3F7F8C", 4) + path(ring(x, y, 136), "#EEE4D2") + at(croissant(), x, y, 1.02, -24)
    x, y = s.w - s.pick(240, 590), s.pick(-400, -310)
    cup = (
        shadow(0, 0, 186)
        + path(ring(0, 0, 188), "#3F8C94")
        + line(ring(0, 0, 180), "#7FC0C0", 4)
        + path(ring(0, 0, 140), "#347880")
        + shadow(0, 0, 116)
    )
    cup += (
        at(box(100, -24, 100, 48, "#FFFDF7", 24), turn=32)
        + path(ring(0, 0, 124), "#FFFDF7")
        + path(ring(0, 0, 105), "#7F451E")
        + path(ring(2, 3, 96), "#B87A40")
    )
    heart = "M0 50C-6 34-52 18-52-14-52-46-12-52 0-26 12-52 52-46 52-14 52 18 6 34 0 50Z"
    cup += "".join(
        at(path(heart, "#C9904F" if i % 2 else "#FBEBD0"), 0, 4 - i * 3, size, -16)
        for i, size in enumerate((1.35, 1.08, 0.92, 0.66, 0.5))
    )
    cup += at(
        line("M0 0V170", "#D6DADC", 11) + oval(0, -20, 21, 32, "#E6EAEC") + oval(2, -18, 13, 23, "#B0B8BD"),
        -152,
        -10,
        turn=-14,
    )
    yield at(cup, x, y)
    bean = (
        oval(3, 5, 16, 22, "#1A0C04", 0.4)
        + oval(0, 0, 15, 21, "#3A1C0E")
        + oval(-5, -5, 5, 10, "#7A4A28")
        + line("M1-19Q-5-4 1 2T0 19", "#C08A55", 2.5)
    )
    for i, (dx, dy) in enumerate(((-270, 130), (-310, 170), (-240, 186), (110, -250), (156, -222), (-300, -90))):
        yield at(bean, x + dx, y + dy, 1, i * 67)
    for dx, dy, turn in ((-150, -250, 20), (-96, -280, -14)):
        yield at(
            box(-16, -13, 42, 42, "#1A0C04", 6, 0.3)
            + box(-21, -21, 42, 42, "#E3D6C0", 6)
            + box(-21, -21, 36, 36, "#FFFBF0", 6),
            x + dx,
            y + dy,
            1,
            turn,
        )


BINDINGS = ("#8F2F34", "#2F5A6E", "#B8823A", "#3F6A48", "#5E3558", "#A8552F", "#27365E", "#C9B088")


def book(width, tall, color):
    """Its spine, standing to the right of (0, 0)."""
    bands = "".join(frame(2, y, width - 4, 3.5) for y in (-tall + 14, -tall + 22, -20))
    label = (
        box(7, -tall * 0.7, width - 14, tall * 0.2, darker(color, 0.6), 2)
        if width % 3
        else path(twinkle(width / 2, -tall * 0.58, 12), "#E8C46A")
    )
    return (
        box(0, -tall, width, tall, color, 4)
        + box(width * 0.76, -tall, width * 0.24, tall, "#1A0C10", 3, 0.25)
        + path(bands, "#E8C46A", 0.85)
        + label
    )


def books(left, right, y, tallest, seed):
    dice, x, result = random.Random(seed), left, ""
    while x < right - 28:
        width = dice.randint(28, 48)
        result += at(book(width, tallest * dice.uniform(0.72, 1), dice.choice(BINDINGS)), x, y)
        x += width + 2
    return result


def sleeping_cat():
    fur, stripe = "#E8994A", "#B8682A"
    return (
        path("M-90 0C-110-90 0-124 70-92 120-66 116-10 100 0Z", fall(fur, "#CC7C36"))
        + line("M-8-100q10 18 4 36M26-101q10 18 2 38M60-91q8 16-2 34", stripe, 9)
        + path("M-126-62L-124-112-90-86ZM-66-86L-34-108-34-58Z", stripe)
        + oval(-80, -46, 52, 44, "#F2AA5C")
        + oval(-80, -26, 24, 16, "#FFE9C8")
        + line("M-112-50q10 10 20 0M-68-50q10 10 20 0", "#4A2418", 3.5)
        + path("M-86-38h12l-6 8Z", "#C4585A")
        + line("M98-16Q110 6 60-2T-20-8", stripe, 24)
        + line("M-6-9L-20-8", "#FFE9C8", 24)
    )


def library(s):
    yield s.cover(fall("#16231F", "#1F3830", "#2C4A38"))
    for row, y in enumerate(range(s.top + 30, -380, 120)):
        for x in s.across(160, row % 2 * 80 + 57):
            yield path(
                "".join(
                    leaf(x, y + 20, length, turn, 0.3) for length, turn in ((52, 0), (36, -52), (36, 52), (22, 180))
                ),
                "#D9C27A",
                0.055,
            )
    top, wood = -400, fall("#8A5630", "#54301C")
    yield s.band(top, 0, "#1E110E")
    yield books(10, s.w, -180, 180, 1) + books(-10, s.w, 20, 165, 2) + s.band(
        top, top + 150, fade("#120808"), 0.75
    ) + s.band(-160, 0, "#120808", 0.4)
    yield s.band(-182, -156, wood) + "".join(box(x - 14, top, 28, -top, "#54301C") for x in s.across(s.pick(537, 572)))
    yield s.band(top, top + 34, wood) + s.band(top, top + 5, "#C48F52")
    x = s.pick(s.w - 220, 540)
    lamp = (
        glow(0, -130, 360, "#FFD27A", 0.5)
        + path("M-92-168L-190 0H190L92-168Z", fade("#FFE9A8"), 0.5)
        + line("M0-10V-180", "#D9A845", 11)
        + path("M-58 0Q-54-24 0-26T58 0Z", fall("#F2CE74", "#A8742A"))
    )
    lamp += (
        oval(0, -168, 34, 16, "#FFF8DC")
        + path("M-104-168Q-100-236-56-238H56Q100-236 104-168Z", fall("#4FC47F", "#17703F"))
        + line("M-104-168H104", "#E8C46A", 7)
        + line("M-70-214Q-62-224-40-224H20", "#C4F5D0", 6, 0.6)
        + line("M52-164v50", "#E8C46A", 3)
        + path(ring(52, -110, 6), "#E8C46A")
    )
    yield at(lamp, x, top)
    yield "".join(at(book(44, tall, BINDINGS[i]), 30 + i * 45, top) for i, tall in enumerate((200, 226, 184, 214)))
    yield at(book(38, 196, BINDINGS[5]), 269, top, turn=-18)
    x = s.pick(x - 290, 2280)
    yield at(sleeping_cat(), x, top - 38, 1) + at(book(38, 250, BINDINGS[0]), x - 130, top - 38, turn=90)
    if s.wide:
        lands = path(puff(-24, -170, 34, 26, 7, 1) + puff(30, -122, 24, 34, 7, 2), "#D9C088")
        yield at(
            path(ring(0, -144, 80), "#3F7F8C")
            + lands
            + line("M44-228A95 95 0 0 1-44-60M0-48V-8M-40-5H40", "#D9A845", 9),
            800,
            top,
        )
