"""Seas, ponds and falls."""
from stories import scenery

from .stage import *


def turtle():
    skin, shell = "#5FC4A8", "#0B6A70"
    flippers = path("M30-40Q90-76 128-6Q84-34 42-12ZM26 44Q62 52 60 92Q34 80 16 58Z", skin)
    plates = "M0-26L22-13V13L0 26-22 13V-13ZM0-26V-58M0 26V58M22-13L42-28M-22-13L-42-28M22 13L42 28M-22 13L-42 28"
    return (
        both_sides(flippers)
        + oval(0, -82, 19, 26, skin)
        + both_sides(oval(11, -90, 3, 4, shell))
        + oval(0, 0, 52, 66, shell)
        + line(plates, skin, 4)
    )


def starfish(color):
    arms = pairs(*(polar(0, 0, 18 if i % 2 else 50, i * 36) for i in range(10)))
    return line(f"M{arms}Z", color, 13, fill=color) + path(
        "".join(ring(*polar(0, 0, r, i * 72), 3) for i in range(5) for r in (12, 25, 38)), lighter(color, 0.6)
    )


def lagoon(s):
    yield s.sky("#075478", "#09718F", "#159CAE", "#94EBD6", -440)
    for x, y, c in s.strewn(s.top + 400, -520, 30, 1):
        yield line(
            f"M{pairs((x, y))}q26-16 52 0t52 0" + "t52 0" * (c > 0.6), WHITE, 5, 0.04 + 0.2 * (1 - y / s.top) ** 2
        )
    for x, y, size, turn in s.pick(
        ((820, -780, 1.15, -35), (610, -660, 0.55, -15)), ((2690, -780, 1.25, -30), (2320, -640, 0.85, -50))
    ):
        yield at(recolored(turtle(), lambda _: "#128FA0"), x + 16, y + 24, size, turn) + at(turtle(), x, y, size, turn)
    shore = swell(-70, 40, 2.2, s.pick(1500, 1300))
    yield s.land(lambda x: shore(x) - 470 + 14 * math.sin(x / 60), WHITE, alpha=0.2)
    yield s.land(lambda x: shore(x) - 395 - 16 * abs(math.sin(x / 46)), WHITE, alpha=0.92)
    yield s.land(lambda x: shore(x) - 372 + 8 * math.sin(x / 70), "#DFC794")
    yield s.land(lambda x: shore(x) - 325 + 10 * math.sin(x / 110), "#F9E8BC", "#EBCF98", "#C9A26C")
    yield path("".join(ring(x, y, 2 + c * 2) for x, y, c in s.strewn(-270, 0, 70, 2)), "#C9A56C", 0.5)
    towel = box(-66, -120, 132, 240, WHITE, 8) + path(
        "".join(frame(-66, -100 + i * 44, 132, 22) for i in range(5)), "#2C8FD0"
    )
    parasol = "".join(
        at(path("M0 0L-67-162Q0-150 67-162Z", WHITE if i % 2 else "#F2604F"), turn=45 * i) for i in range(8)
    )
    x = s.pick(190, 540)
    yield at(towel, x + 190, -255, 0.9, 70) + oval(x + 26, -258, 132, 132, "#6A4A30", 0.2) + at(
        parasol + path(ring(0, 0, 11), GOLD), x, -285, 0.8, 10
    )
    yield at(starfish("#F2734F"), s.w - s.pick(190, 480), -250, 0.95, 18)
    shell = path("".join(leaf(0, 20, 56, turn, 0.3) for turn in range(-48, 49, 16)), "#F7A8A0") + box(
        -11, 12, 22, 11, "#E88A88", 4
    )
    yield at(shell, s.w - s.pick(370, 660), -225, 0.9, -20)
    boat = "M0-120C48-70 50 40 32 100H-32C-50 40-48-70 0-120Z"
    hull = (
        at(path(boat, "#075478", 0.22), 22, 14)
        + line(boat, WHITE, 9, fill="#C98A52")
        + line("M-36-24H36M-36 44H36", "#F2D2A0", 17)
        + line("M-20 70L74-40", "#7E5040", 6)
        + path(leaf(64, -28, 50, 40, 0.3), "#7E5040")
    )
    yield at(hull, s.pick(110, 460), s.pick(-720, -680), 0.85, 20)


def fish(body, stripe):
    shape = "M-44 0C-24-34 30-36 52 0 30 34-24 32-44 0Z"
    fins = path("M-36 0L-70-24Q-60 0-70 24ZM-18-20Q0-48 24-22ZM-10 20Q0 42 16 22Z", darker(body, 0.2))
    bands = path("M14-26Q24 0 14 25L25 21Q33 0 25-22ZM-16-22Q-8 0-16 21L-4 25Q4 0-4-26Z", stripe)
    return fins + path(shape, body) + bands + path(ring(38, -5, 3.6), "#14203A")


def sea_fan(color):
    ribs = "".join(
        f"M0 0Q{pairs(polar(0, 0, 80, turn * 0.5), polar(0, 0, 170 - abs(turn) * 0.5, turn))}"
        for turn in range(-60, 61, 12)
    )
    return path(puff(0, -104, 124, 78, 13), color, 0.45) + line(ribs, color, 6)


def sponges(color):
    return "".join(
        path(tube((x / 3, 0), (x, -tall / 2), (x, -tall), 22, 38), fall(color, darker(color, 0.6)))
        + oval(x, -tall - 5, 13, 7, darker(color, 0.9))
        for x, tall in ((-40, 100), (42, 124), (0, 164))
    )


def reef(s):
    yield s.sky("#062F5E", "#08508A", "#0F80B0", "#35BCC8", -300)
    for i, x in enumerate(s.across(290, 200)):
        yield path(f"M{x} {s.top}h{50 + i % 3 * 30}L{x - 130 + i % 3 * 60} -300h-190Z", "#9FE8FF", 0.035)
    far = swell(-340, 50, 1, 700)
    yield "".join(
        at(
            recolored(scenery.kelp(seed=i) if i % 2 else scenery.coral(seed=i), lambda _: "#1884AC"),
            x,
            far(x) + 20,
            0.8 + c * 0.5,
        )
        for i, (x, _, c) in enumerate(s.strewn(-1, 0, 7, 1))
    )
    yield s.land(far, "#1884AC", "#14608F") + s.land(swell(-210, 20, 3), "#8CCBBC", "#2F7F98")
    x = s.pick(330, 1400)
    yield "".join(
        at(path("M-20 0Q0-13 20 0Q0 13-20 0l-11 9v-18Z", "#A9E8F0", 0.4), a, b, 0.7 + c * 0.5, -12)
        for a, b, c in scatter((x - 220, s.pick(-900, -620), x + 200, s.pick(-760, -500)), 18, 2)
    )
    rock = fall("#2F5498", "#14285A")
    left = (
        at(scenery.kelp("#2FB58A"), 60, -300, 2)
        + at(sea_fan("#E07FE8"), 190, -300, 1.2, 14)
        + at(scenery.coral("#FF7A6B", 3), 340, -190, 1.4, 12)
    )
    left += path("M-10-330Q90-360 150-300Q240-310 270-220Q390-220 410-140Q470-90 480 0H-10Z", rock) + at(
        sponges("#FFB84A"), 90, -270, 1
    )
    left += path("".join(leaf(235, -205, 74, turn, 0.16) for turn in range(-80, 81, 16)), "#6FE8C8")
    maze = "".join(f"M{-r} 0A{r} {r * 0.9} 0 0 1 {r} 0" for r in (16, 34, 52))
    brain = path("M-72 4A72 66 0 0 1 72 4Q0 18-72 4Z", fall("#FFB0C0", "#E0608F")) + line(maze, "#B83F78", 5, 0.6)
    right = at(scenery.coral("#FFA04A", 6), -110, -270, 2.1, -6) + at(scenery.kelp("#7FD060", 4), -300, -170, 1.1)
    right += path("M10-280Q-70-310-150-270Q-200-250-220-205Q-330-215-370-150Q-440-100-450 0H10Z", rock) + at(
        brain, -215, -205, 1.05, -14
    )
    right += at(sponges("#9A8CF5"), -30, -220, 0.75) + at(starfish("#FFD35C"), -110, -205, 0.6, 20)
    inset = s.pick(0, 290)
    if s.wide:
        ledge = path("M-300-230Q-150-330 10-330V10H-300Z", rock)
        weeds = at(scenery.kelp("#2FB58A", 2), -110, -280, 1.7) + at(scenery.coral("#FFA04A", 4), -190, -240, 1.1)
        left = weeds + ledge + left
        right = at(scenery.kelp("#7FD060", 1), 130, -230, 1.7) + at(ledge, flip=True) + right
    for bank, x, side in ((left, inset, 1), (right, s.w - inset, -1)):
        pores = path(
            "".join(ring(side * a, b, 6 + c * 12, 4 + c * 7) for a, b, c in scatter((10, -170, 350, -10), 16, 2)),
            "#4A78C0",
            0.3,
        )
        yield at(bank + pores, x, 0, s.pick(1, 1.25))
    for x, y, size, flip, colors in s.pick(
        ((520, -520, 1.2, False, 0), (420, -600, 0.75, False, 0), (780, -690, 1.1, True, 1), (560, -330, 0.7, True, 1)),
        (
            (1060, -480, 1.3, False, 0),
            (930, -570, 0.85, False, 0),
            (2240, -480, 1.2, True, 1),
            (1850, -450, 1, True, 1),
            (1560, -330, 0.8, True, 0),
        ),
    ):
        yield at(fish(*(("#FF8A33", WHITE), ("#FFDB45", "#24407F"))[colors]), x, y, size, flip=flip)
    yield scenery.bubbles((s.w - inset - 170, -1000, s.w - inset - 60, -620), 7, 1)
    yield scenery.bubbles((inset + 90, -950, inset + 190, -640), 6, 2)


def lighthouse(s):
    yield s.sky("#14233F", "#28436A", "#62789A", "#F2C4A0", -430)
    yield s.stars(-950, 26, 2)
    yield wisps("#3F5680", 0.6, (s.pick(260, 600), -560, 620), (s.pick(700, 1700), -500, 480)) + wisps(
        "#FFDCC0", 0.4, (s.pick(140, 260), -480, 380)
    )
    yield s.band(-430, 0, fall("#6F8FA8", "#245278", "#12304F")) + s.ripples(-420, -250, "#FFE3C8", 0.3, 26)
    x, size, lamp = s.pick(s.w - 220, 560), s.pick(1, 0.82), -755
    yield at(path("M0 0L-70 900H90Z", fade("#FFE89A"), 0.85), x, lamp * size, s.pick(1, 1.3), s.pick(90, -85)) + at(
        path("M0 0L-40 380H40Z", fade("#FFE89A"), 0.7), x, lamp * size, turn=s.pick(-90, 90)
    )
    sails = path("M4-22V-140Q58-90 62-22ZM-4-22V-120Q-30-64-54-22Z", "#FFF0DC") + path(
        "M-62-16H68Q58 4 40 4H-40Q-54 4-62-16Z", "#1A2A48"
    )
    yield at(sails, s.pick(230, 2290), -365, s.pick(0.85, 1))
    cliff = path("M-400 0L-330-190-270-220-230-330-170-380 10-400 230-384V0Z", fall("#3F4A66", "#1A2238")) + path(
        (
            "M-170-380L-230-330-270-220-330-190-400"
            " 0H-300L-250-170-190-210ZM-70-380L-110-250-60-130-50-260ZM90-380L50-280 110-170Z"
        ),
        "#66708C",
        0.55,
    )
    if s.wide:
        cliff += path("M200-384L290-350 340-230 420-190 470 0H200Z", fall("#3F4A66", "#1A2238"))
        cliff += path("M200-401H230Q292-392 312-346 270-358 200-363Z", "#3F7058")
    cliff += path("M-186-366Q-150-410 0-412T230-400V-366Q120-350 40-368T-186-366Z", "#3F7058")
    cliff += (
        path("M40-396V-456H160V-396Z", "#E8DCD0")
        + path("M30-452L56-490H150L172-452Z", "#A83A3F")
        + path(frame(76, -440, 18, 24, 2) + frame(120, -440, 18, 24, 2), LAMP)
    )
    tower = "M-52-396L-32-716H32L52-396Z"
    stripes = "".join(
        f"M{pairs((-52 + a / 16, -396 - a), (-52 + b / 16, -396 - b), (52 - b / 16, -396 - b), (52 - a / 16, -396 - a))}Z"
        for a, b in ((56, 120), (184, 248))
    )
    cliff += (
        path(tower, "#FBF2E4")
        + path(stripes, "#D6453F")
        + path("M20-396L12-716H32L52-396Z", "#28305A", 0.25)
        + path(frame(-12, -434, 24, 38, 10) + frame(-7, -560, 14, 22, 7) + frame(-6, -690, 12, 20, 6), "#28304F")
    )
    cliff += (
        glow(0, lamp, 130, LAMP, 0.8)
        + box(-24, -780, 48, 56, "#FFF6C8")
        + line("M-24-780v56M24-780v56M-44-742H44M-44-742v22M44-742v22", "#222A48", 4)
        + box(-48, -724, 96, 12, "#222A48", 4)
        + path("M-34-778Q-26-808 0-812T34-778Z" + ring(0, -818, 6), "#B8363A")
    )
    yield at(cliff, x, 0, size)
    stack = path("M-70 0L-44-84-10-104 14-60 34-70 70 0Z", "#28304F") + path("M-70 0L-44-84-10-104-26 0Z", "#5A6584")
    foam = path(puff(0, -30, 96, 15, 14) + puff(170, -34, 70, 18, 11, 1), "#DDEEF7", 0.85)
    yield at(foam + stack, x + s.pick(-490, 560), -165)
    for i, (y, color) in enumerate(((-205, "#245C85"), (-135, "#1A466C"), (-60, "#123354"))):
        crest = s.outline(lambda x: y + 36 * abs(math.sin(x / (62 + i * 14) + i)), 8)
        yield path(f"{crest}V2H-8Z", color) + line(crest, "#CFE6F5", 5, 0.6 - i * 0.15)
    yield birds(s.pick(430, 1000), -620, "#FFF6E8", 0.9)


def lily_pad(color):
    veins = "".join(f"M0 0L{pairs(polar(0, 0, 82, turn))}" for turn in range(40, 330, 35))
    shape = "M0 0L17-98A100 100 0 1 1-17-98Z"
    return (
        path(shape, darker(color, 0.2))
        + at(path(shape, color), scale=0.93)
        + line(veins, lighter(color, 0.25), 2.5, 0.7)
    )


def water_lily(color):
    layers = (
        (100, 0, darker(color, 0.12)),
        (88, 18, color),
        (66, 0, lighter(color, 0.45)),
        (46, 18, lighter(color, 0.8)),
    )
    petals = "".join(
        path("".join(leaf(0, 0, length, turn + first, 0.34) for turn in range(0, 360, 36)), tone)
        for length, first, tone in layers
    )
    return (
        oval(8, 12, 80, 80, "#06262C", 0.3) + petals + path(puff(0, 0, 17, 17, 10), GOLD) + path(ring(0, 0, 9), AMBER)
    )


def koi(body, patch):
    """Seen from above, swimming upwards in a bend."""
    fins = path(
        (
            "M-20-52Q-62-48-60-14Q-36-20-18-34ZM24-52Q64-56 66-22Q42-24 24-34ZM-14 66Q-12 104-30 130Q-36 104-34 96Q-50"
            " 100-72 92Q-46 68-14 66Z"
        ),
        mix(body, patch, 0.3),
    )
    shape = "M2-108C26-106 32-60 26-22S2 52-24 80C-10 40-18 10-23-26S-22-106 2-108Z"
    marks = (
        "M-10-96Q2-106 14-94Q22-74 4-68Q-16-72-10-96ZM-24-44Q0-60 27-40L24-12Q6-26-6-8Q-18-8-21-16ZM-14 24Q0 10 13 22Q6"
        " 42-4 54Q-14 46-14 24Z"
    )
    return fins + path(shape, body) + path(marks, patch) + path(ring(-14, -88, 2.8) + ring(18, -88, 2.8), "#14203A")


def lily_pond(s):
    yield s.sky("#0A323C", "#0E4850", "#166562", "#238070", -250)
    for x, y, c in s.strewn(s.pick(-1250, -800), -250, 5, 5):
        yield "".join(line(ring(x, y, r * (0.7 + c * 0.6)), "#BFF0E0", 3, 0.13 - r / 1300) for r in (30, 66, 110))
    for x, y, size, turn, colors in s.pick(
        ((560, -560, 1.2, 50, 0), (470, -330, 0.95, -110, 1)),
        ((1050, -400, 1.4, 70, 0), (1790, -400, 1.25, -70, 1), (1420, -310, 0.9, 110, 0)),
    ):
        swimmer = koi(*(("#FFF3E2", "#F0562F"), ("#FFA32E", "#FFE0A0"))[colors])
        yield at(silhouette(swimmer, "#125856"), x + 14, y + 22, size, turn) + at(swimmer, x, y, size, turn)
    left = ((90, -300, 1.7), (270, -130, 1.3), (70, -590, 1), (240, -520, 0.62), (20, -50, 1.2), (130, -790, 0.45))
    right = ((130, -400, 1.55), (320, -190, 1.15), (60, -130, 1.4), (80, -690, 0.9), (250, -760, 0.5), (520, -70, 0.9))
    size, inset = s.pick((1, 0), (1.2, 330))
    pads = [(inset + x * size, y * size, k * size) for x, y, k in left] + [
        (s.w - inset - x * size, y * size, k * size) for x, y, k in right
    ]
    if s.wide:
        pads += [(60, -150, 1.5), (170, -560, 0.8), (40, -760, 1.1)]
        pads += [(s.w - 50, -330, 1.4), (s.w - 190, -640, 0.7), (s.w - 30, -880, 0.8)]
    for i, (x, y, k) in enumerate(pads):
        yield oval(x + 10, y + 16, 100 * k, 100 * k, "#06262C", 0.28) + at(
            lily_pad(("#4FA45A", "#3A8F5A", "#74B558")[i % 3]), x, y, k, i * 83
        )
    yield at(water_lily("#FF9CC0"), inset + 150 * size, -330 * size, 1.2 * size) + at(
        water_lily("#FFD9E6"), s.w - inset - 170 * size, s.pick(-440, -340) * size, size
    ) + at(water_lily("#FF9CC0"), s.w - inset - 90 * size, -700 * size, 0.5 * size)
    wings = "".join(leaf(0, y, 74, side * turn, 0.2) for side in (-1, 1) for y, turn in ((0, 76), (8, 104)))
    yield at(
        path(wings, "#D6F5FF", 0.6) + line("M0-8V74", "#4FD0F0", 6) + path(ring(0, -14, 8), "#4FD0F0"),
        s.pick(380, 860),
        s.pick(-800, -600),
        0.8,
        30,
    )


def toucan():
    ink = "#14202A"
    leaves = "".join(
        path(leaf(x, y, 84, turn, 0.3), "#1F7548" if turn % 20 else "#5FB560")
        for x, y, turn in ((86, 4, 70), (80, 4, 120), (-70, 6, -30), (-80, 8, 200), (-110, 14, -20), (-110, 14, 230))
    )
    bird = (
        path("M-8-20L-34 56-8 50 12-16Z", ink)
        + oval(0, -48, 31, 48, ink)
        + oval(8, -98, 26, 26, ink)
        + path("M4-112Q30-116 32-90Q36-60 18-52Q-2-70 4-112Z", "#FFF0B0")
    )
    beak = (
        path("M26-118Q84-128 104-84Q66-96 28-92Z", "#FF9A2E")
        + path("M28-92Q66-96 100-86Q66-76 30-80Z", "#E8562B")
        + path("M86-108Q98-98 104-84L84-90Z", ink)
    )
    return (
        path(tube((-220, 40), (-60, -10), (90, 4), 24, 8), "#3A2C28")
        + leaves
        + bird
        + beak
        + oval(15, -102, 7, 7, "#4FB0F0")
        + oval(15, -102, 3.5, 3.5, ink)
    )


def waterfall(s):
    x = s.pick(540, 740)
    yield s.sky("#0A3540", "#11565C", "#3A8F86", "#A9DCC0", -560)
    for y, color, seed in ((-600, "#3F9482", 1), (-520, "#2A7A6C", 2)):
        yield "".join(
            path(puff(a, y + c * 50 + s.pick(0, 90), 110, 70, 11, i), color)
            for i, (a, _, c) in enumerate(s.strewn(-1, 0, 9, seed))
        )
    yield s.band(s.pick(-500, -410), -250, fall("#2A7A6C", "#17524F"))
    rock = path(
        "M-480-250L-440-520-330-560-300-650-110-680-90-640H90L120-690 320-660 350-570 540-540 600-250Z",
        fall("#5A8480", "#2A5058"),
    )
    rock += path(
        (
            "M-300-650L-330-560-310-420-250-470-230-660ZM-190-540L-210-380-150-300-140-480ZM200-670L180-520 240-440"
            " 270-600ZM360-560L330-400 400-320 420-480ZM-420-480L-440-300-370-340Z"
        ),
        "#16323C",
        0.5,
    )
    rock += path("M-96-640Q0-656 96-640Q116-560 120-260H-120Q-116-560-96-640Z", fall("#7FD9DC", "#D6F7F5", "#FFFFFF"))
    dice = random.Random(2)
    for color, alpha in (("#3FB0C4", 0.45), (WHITE, 0.85)):
        rock += line(
            "".join(
                f"M{a + dice.randint(-6, 6)} {dice.randint(-630, -480)}v{dice.randint(80, 190)}"
                for a in range(-84, 90, 24)
            ),
            color,
            7,
            alpha,
        )
    rock += "".join(
        scenery.foliage(a, b, r, r * 0.5, "#3F9A55", i)
        for i, (a, b, r) in enumerate(
            (
                (-190, -668, 100),
                (-290, -630, 60),
                (215, -680, 110),
                (315, -640, 56),
                (-390, -535, 85),
                (440, -545, 100),
                (-430, -300, 90),
                (470, -305, 110),
            )
        )
    )
    rock += "".join(
        path("".join(leaf(a, b + k * 22, 28, 180 + (40 if k % 2 else -40), 0.4) for k in range(count)), "#5FB560")
        for a, b, count in ((-160, -640, 7), (-240, -640, 4), (170, -645, 5), (280, -645, 8))
    )
    yield at(rock, x)
    yield s.band(-275, 0, fall("#5FD6C8", "#178A94", "#0C505F")) + s.ripples(-260, -40, WHITE, 0.25, 22)
    yield "".join(
        line(f"M{x - r}-262a{r} {r * 0.22} 0 0 0 {2 * r} 0", WHITE, 4, 0.7 - r / 800) for r in (210, 290, 380)
    )
    yield glow(x, -300, 260, WHITE, 0.6, 0.5) + "".join(
        path(puff(x + dx, -276, r, r * 0.62, 9, dx), fall(WHITE, "#C4F0EE"))
        for dx, r in ((-120, 48), (124, 52), (-50, 60), (46, 64))
    )
    yield at(scenery.rock("#3F6468"), x - 250, -190, 0.9) + at(scenery.rock("#3F6468"), x + 230, -215, 0.6)
    if s.wide:
        yield at(palm("#0F4A42"), 2240, -262, 0.55) + at(palm("#17594C", 110), 1480, -262, 0.5, flip=True) + "".join(
            at(scenery.bush("#2F8552", a), a, -262, 1.3) for a in (60, 1330, 1600, 1980, 2420, 2740)
        )
    for edge, flip in ((30, False), (s.w - 30, True)):
        flower = path("".join(leaf(0, 0, 40, turn, 0.7) for turn in range(0, 360, 72)), "#FF5F6F") + path(
            ring(0, 0, 8), GOLD
        )
        yield at(
            path("M-40-200Q150-220 230-130T400 0H-40Z", fall("#14503F", "#0A3330"))
            + at(scenery.fern("#2F8F52"), -10, -60, 1.5, 0)
            + at(flower, 40, -230)
            + at(flower, 110, -195, 0.7, 30),
            edge,
            flip=flip,
        )
    yield at(toucan(), s.pick(130, s.w - 170), s.pick(-760, -620), s.pick(1, 1.3), flip=s.wide)
    yield birds(s.pick(780, 1990), s.pick(-880, -600), "#E8FFF4", 0.8)
