"""Gardens, fields and villages through the year."""
from stories import scenery

from .stage import *


def cherry_flower(x, y, size, turn, color):
    petals = "".join(
        at(path("M0 0C-10-6-10-17-3.5-20L0-17 3.5-20C10-17 10-6 0 0Z", color), turn=72 * i) for i in range(5)
    )
    stamens = "".join(ring(*polar(0, 0, 7.5, 36 + 72 * i), 1.2) for i in range(5))
    return at(
        petals + path(ring(0, 0, 4.2) + stamens, "#E0507C") + path(ring(0, 0, 1.8), "#FFE9A8"), x, y, size / 20, turn
    )


def cherry_bough(seed):
    """It grows up and to the left."""
    dice = random.Random(seed)
    limbs = (
        ((40, 0), (-170, -170), (-250, -560), 40),
        ((-120, -220), (-20, -380), (-40, -600), 20),
        ((-70, -130), (-230, -140), (-430, -230), 20),
        ((-200, -390), (-300, -400), (-360, -470), 12),
    )
    result = "".join(path(tube(*limb, 6), "#33193C") for limb in limbs)
    for start, pull, end, width in limbs:
        count = 2 + width // 8
        for i in range(count):
            x, y, heading = along(start, pull, end, 0.3 + 0.7 * (i + 1) / count)
            result += path(ring(*polar(x, y, 46, heading + (-70 if i % 2 else 70)), 9), "#F77FA6")
            x, y = polar(x, y, dice.uniform(20, 38), heading + (90 if i % 2 else -90))
            result += cherry_flower(
                x, y, dice.uniform(30, 48), dice.uniform(0, 72), dice.choice(("#FFC4D6", "#FFE3EC", "#FFA8C6"))
            )
    return result


def pagoda(color, light):
    result = line("M0-250V-330", color, 5)
    for floor in range(4):
        half, y = 78 - floor * 12, -46 - floor * 60
        result += box(-half * 0.58, y, half * 1.16, 48, color) + box(-9, y + 12, 18, 22, light, 3)
        result += path(
            (
                f"M{-half - 14} {y - 12}Q{-half / 2} {y - 4} 0"
                f" {y - 44}Q{half / 2} {y - 4} {half + 14} {y - 12}Q{half} {y + 6} {half / 2} {y + 5}H{-half / 2}Q{-half} {y + 6} {-half - 14} {y - 12}Z"
            ),
            color,
        )
    return result


def blossom(s):
    yield s.sky("#1D3C75", "#3A5FA0", "#9088C6", "#FFD0D8", -430)
    yield sun(s.pick(230, 640), s.pick(-660, -580), s.pick(115, 105), "#FFF1E6", "#FFE0E0")
    mountain = (
        path("M-640 0Q-220-90-56-330L-20-322 14-332 52-326Q220-90 640 0Z", fall("#5B66A8", "#9C90C4"))
        + path(
            (
                "M-56-330L-20-322 14-332 52-326Q96-262 152-208L96-228 78-186 36-234"
                " 4-180-30-232-76-188-92-228-158-204Q-98-264-56-330Z"
            ),
            "#FFF0F5",
        )
        + path("M14-332L52-326Q220-90 640 0H170Q50-150 14-332Z", "#3F4890", 0.2)
    )
    x = s.pick(470, 1130)
    yield at(mountain, x, -310, 1.05) + wisps("#FFE3EC", 0.7, (x - 260, -410, 380), (x + 270, -370, 440))
    yield s.band(-314, 0, fall("#E8BCD8", "#7F82BE", "#444C90")) + s.ripples(-300, -60, "#FFF0F5", 0.35, 26)
    x = s.pick(0, 360)
    yield path(f"M-10-270H{x - 10}Q{x + 170}-280 {x + 280}-210T{x + 720}-60V0H-10Z", "#2E3670")
    yield at(pagoda("#2E3670", "#FFC4D6"), x + 120, -250, 0.8)
    yield s.land(swell(-90, 24, 1), "#262C60")
    if s.wide:
        yield at(cherry_bough(5), 2300, -50, 0.8, flip=True) + at(cherry_bough(2), 2236, -50, 0.82)
    else:
        yield at(cherry_bough(2), s.w, -130, 1.05)
    yield path(
        "".join(leaf(x, y, 18 + c * 12, c * 900, 0.5) for x, y, c in s.strewn(s.pick(-1150, -800), -200, 18, 3)),
        "#FFD0DF",
        0.6,
    )


def farmhouse(wall, roof):
    panes = (
        "".join(frame(x, y, 14, 22, 2) for x in (-62, -26, 10) for y in (-74, -38))
        + frame(66, -134, 14, 22, 7)
        + frame(66, -84, 14, 22, 2)
    )
    return (
        box(-80, -90, 130, 92, wall)
        + box(46, -150, 54, 152, lighter(wall, 0.2))
        + box(88, -150, 12, 152, darker(wall, 0.2))
        + path("M-92-86L-70-120H46V-86ZM36-148L73-178 110-148Z", roof)
        + path("M-130 2V-44L-80-60V2Z", darker(wall, 0.2))
        + line("M-136-44L-82-62", roof, 9)
        + path(panes, darker(roof, 0.7))
    )


def lavender(s):
    yield s.sky("#2B2466", "#54459A", "#B57FB8", "#FFD9A8", -520)
    middle, horizon = s.pick(400, 620), -480
    yield sun(middle, -550, 70, "#FFF6D6", "#FFE0A8")
    yield wisps("#FFD0C0", 0.4, (middle - 200, -690, 380), (s.w - 260, -780, 460))
    yield s.land(swell(-530, 30, 2), "#A07CB4") + s.land(swell(-495, 12, 5, 600), "#6F6496")
    x = s.pick(s.w - 250, 1010)
    yield at(farmhouse("#F7D2A8", "#B8524A"), x, -482, 0.9) + "".join(
        cypress(x + dx, -476, tall, "#2F4050") for dx, tall in ((-170, 150), (130, 200), (175, 150))
    )
    yield s.band(horizon, 0, fall("#6A5A8C", "#2A2648", "#1C1A34"))
    dice = random.Random(1)
    for step in range(21):
        near = 0.07 * 1.145**step
        y, size = horizon + 470 * near - 22, 98 * near
        haze = max(0, 0.6 - near * 0.9)
        dark, light = (mix(color, "#D9A8D6", haze) for color in ("#4E3299", "#9A72E6"))
        spots = [
            (x, y + dice.uniform(-0.1, 0.1) * size)
            for row in range(-110, 111)
            for x in [middle + (row + 0.5) * 290 * near]
            if -size < x < s.w + size
        ]
        yield path(
            "".join(
                (
                    puff(x, y + size * 0.3, size, size * 0.62, 11, i)
                    if near > 0.2
                    else ring(x, y + size * 0.3, size, size * 0.6)
                )
                for i, (x, y) in enumerate(spots)
            ),
            fall(light, dark),
        )
        if near > 0.26:
            for x, y in spots:
                spikes = (
                    leaf(*polar(x, y + size * 0.5, size * dice.uniform(0.35, 0.85), turn), size * 0.4, turn * 0.6, 0.22)
                    for turn in range(-76, 77, 15)
                )
                yield path("".join(spikes), mix(light, "#E6CCFF", 0.4))


def maple_leaf(x, y, size, turn, color):
    half = "M0-50L9-30 19-35 15-8 30-22 33-13 48-16 42 2 48 7 22 25 25 35 2 31V52H0Z"
    return at(both_sides(line(half, color, 2, fill=color)), x, y, size / 100, turn)


def bench(color):
    return line("M-70 0V-96M70 0V-96M-84 0V-40M84 0V-40", "#2A1218", 8) + path(
        "".join(frame(-92, y, 184, 14, 4) for y in (-100, -80, -50)), color
    )


def autumn(s):
    yield s.sky("#3A1C30", "#74343C", "#D0764A", "#FFE09A", -440)
    yield glow(s.pick(540, 900), -470, 380, "#FFF0B8", 0.8)
    yield s.land(swell(-430, 14, 1, 300), "#EDB468")
    for y, size, colors, seed in (
        (-440, 60, ("#E8A558", "#E39850"), 1),
        (-390, 76, ("#D9803C", "#CC6A38", "#DE9440"), 2),
    ):
        for i, (x, _, c) in enumerate(s.strewn(-1, 0, 11, seed)):
            crown = y - size * (0.5 + c * 0.7)
            yield path(puff(x, crown, size * 0.85, size, 10, i), colors[i % len(colors)]) + line(
                f"M{n(x)} {y + 50}V{n(crown)}m0 40l18-24", darker(colors[0], 0.35), size / 11
            )
    yield s.land(swell(-375, 14, 3), "#C2742F", "#8A3A24", "#4A1C1C")
    yield at(
        path(
            "M0-372C-90-340 60-310-60-250S-260-100-300 0H260C160-90 60-170 90-240S-10-330 40-372Z",
            fall("#FFDB9A", "#B8703F"),
        ),
        s.pick(540, 900),
    )
    yield at(oval(0, 0, 120, 12, "#4A1C1C", 0.4) + bench("#F2C078"), s.pick(790, 2330), -235, 0.95)
    colors = ("#F2A832", "#E0562B", "#FFC94A", "#B8322A")
    for i, (x, y, c) in enumerate(s.strewn(-330, -10, 30, 4)):
        yield maple_leaf(x, y, (26 + c * 16) * (1.5 + y / 330), c * 700, colors[i % 4])
    trees = ((110, -200, 1.8, "#D9482B"), (s.w - 70, -190, 1.9, "#F0A02E")) + s.pick(
        (), ((450, -290, 1.2, "#EE8A2C"), (1700, -320, 0.85, "#C93E2E"), (2120, -310, 1, "#E8732C"))
    )
    for i, (x, y, size, color) in enumerate(trees):
        yield oval(x, y, 110 * size, 14 * size, "#4A1C1C", 0.35) + at(
            scenery.tree(color, i).replace(soft(BARK), "#3D1A1E"), x, y, size
        )
    for i, (x, y, c) in enumerate(s.strewn(s.pick(-1150, -720), -600, s.pick(9, 3), 8)):
        yield maple_leaf(x, y, 34 + c * 26, c * 700, colors[i % 3])


def air_balloon(first, second):
    """Its envelope is centred on (0, 0) and 200 wide."""

    def gore(half):
        return (
            f"M{-half * 0.22} 128C{-half * 0.5} 88 {-half} 56 {-half}-8C{-half}-70 {-half * 0.55}-108 0-108S{half}-70"
            f" {half}-8C{half} 56 {half * 0.5} 88 {half * 0.22} 128Z"
        )

    skin = "".join(path(gore(half), second if i % 2 else first) for i, half in enumerate((100, 83, 54, 19)))
    shade = path("M22 128C50 88 100 56 100-8C100-70 55-108 0-108C90-70 80 50 4 128Z", "#3A2060", 0.2)
    basket = (
        line("M-19 130L-14 162M19 130L14 162", "#4A2C30", 2.5)
        + path("M-18 160H18L15 184H-15Z", "#9A5E38")
        + line("M-18 161H18", "#5E3828", 5)
    )
    return skin + shade + basket + box(-24, 122, 48, 12, darker(first, 0.5), 4) + path(leaf(0, 156, 22, 0, 0.5), LAMP)


def balloons(s):
    yield s.sky("#16487E", "#2668A6", "#62A5CF", "#FFE9C4", -400)
    for i, x in enumerate(s.across(430, 120)):
        yield at(scenery.cloud("#FFF6E8", i), x, -385, 1.5 + i % 2 * 0.6)
    yield s.land(swell(-395, 26, 1), "#8FBAB4")
    for i, (y, colors) in enumerate(
        (
            (-340, ("#A9CC84", "#D6D98A", "#8ABD80")),
            (-255, ("#7DB55E", "#E3C95E", "#5EA05A")),
            (-140, ("#3F8A4E", "#6FA845", "#2F7548")),
        )
    ):
        height, width = swell(y, 30, i * 2 + 3, 1200), 190 + i * 90
        for j, x in enumerate(s.across(width, i * 70)):
            edge = pairs(*((x + k * width / 8, height(x + k * width / 8)) for k in range(9)))
            yield (
                path(f"M{edge}L{x + width + 400} {y + 200}H{x + 220}Z", colors[j % 3])
                if x < 0
                else path(f"M{edge}l400 200H{x + 220}Z", colors[j % 3])
            )
        for j, x in enumerate(s.across(width, i * 70)):
            yield "".join(
                path(ring(x + dx * (1 + i * 0.4), height(x + dx) - r * 0.4, r * (1 + i * 0.4)), darker(colors[2], 0.35))
                for dx, r in ((-18, 11), (0, 17), (20, 12))
            )
    looks = (
        ("#E8483F", "#FFF0D6"),
        ("#FFC23D", "#1F9C8E"),
        ("#8A4FB8", "#FFA8C0"),
        ("#F07A3A", "#FFE08A"),
        ("#2F5FB8", "#FFFDF7"),
    )
    flight = s.pick(
        ((810, -690, 1.5), (230, -600, 1), (500, -520, 0.5), (420, -870, 0.42), (90, -830, 0.3)),
        ((540, -500, 1.4), (2320, -400, 1), (920, -470, 0.6), (2690, -620, 1.2), (1500, -480, 0.42), (180, -700, 0.9)),
    )
    for (x, y, size), colors in zip(flight, looks):
        yield at(air_balloon(*colors), x, y, size)


def snowy_fir(color):
    result = box(-6, -20, 12, 22, "#2A2440")
    for y, half in ((-16, 58), (-58, 46), (-98, 33)):
        hem = f"q{n(-half / 4.3)} 16 {n(-half / 2.15)} 0" * 3
        result += path(f"M0 {y - 76}L{half} {y}Q0 {y + 14} {-half} {y}Z", color) + path(
            f"M0 {y - 78}L{n(half * 0.7)} {y - 26}{hem}Z", "#E6F0FF"
        )
    return result


def chalet(wall):
    panes = frame(-44, -52, 26, 28, 3) + frame(18, -52, 26, 28, 3) + ring(0, -92, 12)
    return (
        glow(0, 8, 120, LAMP, 0.55, 0.25)
        + box(30, -146, 20, 50, darker(wall, 0.4))
        + box(26, -154, 28, 12, "#F2F7FF", 6)
        + path("M-62 0V-72L0-132 62-72V0Z", wall)
        + line("M-74-62L0-134 74-62", darker(wall, 0.6), 14)
        + line("M-76-70L0-143 76-70", "#F2F7FF", 17)
        + path(panes, LAMP)
        + line("M-31-52v28M-44-38h26M31-52v28M18-38h26", wall, 3)
        + box(-10, -40, 20, 40, darker(wall, 0.7), 3)
        + line("M40-166q-14-20 4-36t2-40", "#DDE8FF", 11, 0.25)
        + path("M-90 6Q-60-14-20-2Q30 4 52-6T92 6Q0 16-90 6Z", "#DCE6FA")
    )


def snowman():
    snow = fall("#FFFFFF", "#BCCFF0")
    return (
        line("M-30-108L-84-140M-68-130l-4-22M30-108L82-128", "#4A3038", 5)
        + oval(0, -42, 54, 48, snow)
        + oval(0, -104, 39, 36, snow)
        + oval(0, -156, 29, 28, snow)
        + line("M-26-133Q0-122 26-133M16-128L24-96", "#D9404C", 12)
        + path(frame(-32, -184, 64, 8, 4) + frame(-20, -216, 40, 36, 4), "#22284A")
        + path("".join(ring(x, y, 3.6) for x, y in ((-12, -162), (8, -162), (0, -108), (0, -90))), "#22284A")
        + path("M-2-157V-147L-34-149Z", "#F5862B")
    )


def snowfall(s):
    yield s.sky("#17264F", "#2A4478", "#5472AB", "#A9BCE3", -480)
    yield s.mountains(-400, 290, "#6F8BC2", "#4E68A5", "#CBDAF5", 7, 380)
    yield s.forest(swell(-425, 22, 2), 70, "#3F5A94", 3)
    far = swell(-385, 24, 4)
    yield s.land(far, "#C4D5F5", "#8CA5D9")
    walls = ("#B8484A", "#C98A4E", "#4E7A8C", "#8A5A7A")
    for i, (x, y, size) in enumerate(
        s.pick(
            ((590, -350, 0.7), (230, -320, 0.95), (430, -280, 1.15), (900, -345, 0.7)),
            (
                (620, -330, 0.9),
                (2180, -330, 0.85),
                (400, -260, 1.35),
                (2400, -290, 1.1),
                (1150, -345, 0.65),
                (1320, -330, 0.8),
                (1700, -340, 0.7),
            ),
        )
    ):
        yield at(chalet(walls[i % 4]), x, y, size)
    pond = (
        oval(0, 0, 190, 30, "#E0EAFC")
        + oval(0, 2, 176, 24, fall("#4E74B8", "#7FA8DC"))
        + line("M-110 4q60-18 110 0t100-6", WHITE, 2.5, 0.6)
    )
    yield s.land(swell(-235, 20, 1, 1300), "#A9BDE8", "#4A60A0") + at(pond, s.pick(360, 1000), s.pick(-195, -205), 0.9)
    for x, y, size in ((50, -170, 2.1), (s.w - 40, -190, 2.4)) + s.pick((), ((190, -110, 1.6), (s.w - 170, -130, 1.5))):
        yield at(snowy_fir("#1F4558"), x, y, size)
    yield at(
        oval(10, 2, 74, 13, "#3F5490", 0.4) + snowman(), s.w - s.pick(290, 560), s.pick(-180, -70), s.pick(0.85, 1.05)
    )
    yield path("".join(ring(x, y, 2 + c * 3) for x, y, c in s.strewn(s.top + 180, -760, 50, 1)), WHITE, 0.28)
    yield path("".join(ring(x, y, 3 + c * 4) for x, y, c in s.strewn(-760, 0, 60, 2)), WHITE, 0.75)


def grapes(color):
    """Hanging from (0, 0)."""
    result = line("M0 0V40", "#5A3A24", 7)
    for row, count in reversed(list(enumerate((3, 4, 4, 3, 2, 1)))):
        for i in range(count):
            x, y = (i - count / 2 + 0.5) * 33 + row % 2 * 5, 48 + row * 27 + i % 2 * 5
            result += oval(x, y, 19, 20, fall(lighter(color, 0.18), darker(color, 0.55))) + oval(
                x - 6, y - 8, 4.5, 3.5, WHITE, 0.45
            )
    return result


def vine_leaf(color):
    half = path("M-1-10C20 16 56 6 58-20L48-28C72-38 76-62 70-78L36-72C38-96 16-110-1-126Z", color)
    return both_sides(half) + line("M0-10V-104M0-16L54-62M0-16L-54-62M0-14L40-12M0-14L-40-12", lighter(color, 0.3), 3)


def chateau():
    wall, slate = "#FFE6C0", "#5A4668"
    tower = (
        box(70, -116, 46, 124, wall)
        + box(102, -116, 14, 124, darker(wall, 0.15))
        + path("M62-114L93-186 124-114Z", slate)
    )
    panes = "".join(frame(x, y, 13, 24, 6) for x in (16, 44, 84) for y in (-76, -38))
    house = (
        box(-1, -90, 74, 98, darker(wall, 0.08)) + path("M-1-88V-132H56L74-88Z", slate) + box(22, -118, 14, 18, wall, 6)
    )
    return both_sides(house + tower + path(panes, "#7A4448")) + box(-9, -34, 18, 42, "#7A4448", 8)


def barrel():
    staves = "M-24-150Q-36-75-24 0M0-150V0M24-150Q36-75 24 0"
    wood = path("M-48-150Q-76-75-48 0Q0 10 48 0Q76-75 48-150Z", fall("#B8763F", "#6E3C24")) + line(
        staves, "#54301C", 2.5, 0.6
    )
    hoops = line("M-57-118Q0-106 57-118M-57-34Q0-22 57-34", "#3A2C34", 9) + oval(0, -150, 48, 10, "#D9A066")
    bottle = (
        path("M-26-150V-204Q-26-216-17-222V-248H-7V-222Q2-216 2-204V-150Z", "#2A3828")
        + box(-26, -196, 28, 28, CREAM)
        + box(-17, -250, 10, 14, "#A82840")
    )
    glass = (
        line("M24-152v-18M15-151h18", CREAM, 2.5)
        + path("M12-200H36Q40-170 24-169T12-200Z", CREAM, 0.6)
        + path("M11-187H37Q36-170 24-170T11-187Z", "#9A1F3F")
    )
    return oval(14, 2, 84, 14, "#2A1814", 0.4) + wood + hoops + bottle + glass


def vineyard(s):
    yield s.sky("#38203F", "#74405A", "#CC8468", "#FFE3A0", -540)
    yield sun(s.pick(560, 1020), -590, 60, "#FFFAE0", "#FFE9A8")
    yield s.land(swell(-560, 26, 1), "#D2A282") + s.land(swell(-515, 26, 3, 700), "#B09A62", "#8F8A50")
    x = s.pick(250, 620)
    yield path(f"M{x - 420}-400Q{x}-660 {x + 420}-400Z", "#8F9448") + at(chateau(), x, -524, 0.9)
    yield "".join(
        cypress(x + dx, -510 + abs(dx) ** 2 / 1400, tall, "#34482F")
        for dx, tall in ((-160, 130), (160, 130), (210, 100))
    )
    for y, seed, soil, green, gap, slant in (
        (-440, 6, "#D9B060", "#6F8A38", 46, 1.5),
        (-335, 1, "#C28A48", "#4E7530", 84, -1.2),
        (-210, 4, "#8F5A34", "#33592A", 150, 0.9),
    ):
        height = swell(y, 34, seed, 1250)
        yield s.land(height, soil, darker(soil, 0.3))
        for x in range(-400, s.w + 400, gap):
            bushes = [
                (x + slant * k * gap * 0.2, k * gap * 0.13, gap * (0.15 + k * 0.004))
                for k in range(min(24, 2200 // gap))
            ]
            bushes = [(a, height(a) + down, r) for a, down, r in bushes if -40 < a < s.w + 40]
            if gap < 100:
                yield line("M" + pairs(*(bush[:2] for bush in bushes)), green, gap * 0.3) if bushes else ""
                yield path("".join(ring(a, b - r * 0.5, r * 0.75) for a, b, r in bushes[::2]), lighter(green, 0.12))
            else:
                yield "".join(
                    path(puff(a, b, r * 1.2, r, 8, k), fall(lighter(green, 0.2), green))
                    for k, (a, b, r) in enumerate(bushes)
                )
    yield at(barrel(), s.pick(150, 480), s.pick(-150, -50), s.pick(1.05, 1.3))
    stock = path(
        tube((-40, 20), (-110, -200), (-50, -400), 44, 26) + tube((-50, -400), (-30, -580), (-300, -540), 26, 10),
        "#43261E",
    ) + line("M-300-540q-50 6-50-26t26-14-8 18", "#6F9A3A", 5)
    for x, y, size, turn, color in (
        (-40, -200, 1.1, -70, "#3F7030"),
        (-20, -340, 1, 30, "#5A8A34"),
        (-60, -470, 1.15, 30, "#3F7030"),
        (-150, -530, 1, -10, "#7FA53C"),
        (-250, -540, 0.8, -30, "#5A8A34"),
    ):
        stock += at(vine_leaf(color), x, y, size, turn)
    stock += at(grapes("#6A2C7A"), -130, -525, 1.15) + at(grapes("#9A2F5E"), -265, -540, 0.85)
    yield at(stock, s.w - s.pick(0, 330), 0, s.pick(1.05, 1))
