"""Forests, deserts and plains."""
from .stage import *


def stag(color):
    body = "M-52-92Q-10-100 22-96Q34-112 38-136L52-146 78-132 76-124 58-122Q58-84 40-62Q0-52-30-62Q-58-62-52-92Z"
    legs = "M-42-74L-38-48-48-32-46 0M-30-70L-24-44-30-28-24 0M26-68L26 0M36-70L42-36 40 0"
    antlers = "M48-144Q26-166 32-196M37-160L18-168M31-178L42-190M52-146Q68-166 62-194M62-162L78-170M64-178L52-188"
    return (
        path(body, color)
        + path(leaf(46, -138, 24, -66) + leaf(-50, -88, 20, -50), color)
        + line(legs, color, 7)
        + line(antlers, color, 4)
    )


def pine_hills(s):
    yield s.sky("#17434F", "#276A72", "#62A79C", "#E6EBBB", -540)
    yield sun(s.pick(330, 540), -640, 70, "#FFFBE0", "#FFF3C4")
    yield s.mountains(-440, 300, "#7DB5A6", "#5C9C96", seed=4, step=420)
    yield s.mist(-430, 170, "#DCEAC0", 0.9)
    yield s.forest(swell(-450, 36, 1), 64, "#62A590", 1)
    yield s.mist(-320, 150, "#C4E0B8", 0.75)
    yield s.forest(swell(-345, 44, 3), 96, "#3B8272", 2)
    yield s.mist(-180, 170, "#9CCBAA", 0.7)
    near = swell(-205, 26, 5, 1400)
    yield s.land(near, "#1B544B", "#0F3634")
    yield at(stag("#123F3B"), s.pick(590, 2300), near(s.pick(590, 2300)) + 8, 1.05, flip=True)
    for x, height in ((20, 560), (140, 430), (245, 300), (s.w - 230, 330), (s.w - 120, 500), (s.w - 10, 640)):
        yield path(fir(x, -60, height + 50), "#0F3634")
    yield birds(s.pick(680, 2480), -800, "#1D545C", 0.9)


def camel(color, rider):
    body = (
        "M-56-84Q-52-112-30-116Q-12-146 10-118Q24-110 34-100Q56-92 58-122Q58-144 74-142L96-134Q98-124 76-124Q78-76"
        " 34-70Q0-58-30-70Z"
    )
    legs = "M-46-84L-48-44-62 0M-34-78L-28-42-32 0M18-74L14-38 6 0M30-78L40-40 42 0M-54-92Q-66-76-62-58"
    man = (
        path("M-26-122L-18-162Q-10-168-2-162L8-120Z", color)
        + path(ring(-9, -173, 10), color)
        + line("M-6-150Q30-122 72-130", color, 3)
    )
    return path(body, color) + line(legs, color, 8) + (man if rider else "")


def dunes(s):
    yield s.sky("#2A1F55", "#6A3374", "#D05F6A", "#FFC070", -520)
    yield s.stars(-1000, 36)
    yield sun(s.pick(400, 620), s.pick(-590, -560), 150, "#FFF0C2", "#FFD890")
    yield wisps("#FFC9A0", 0.4, (s.pick(170, 420), -760, 400), (s.pick(760, 2620), -720, 420))
    for y, rise, seed, lit, shade in (
        (-480, 36, 2, "#F5A862", "#E08452"),
        (-395, 46, 4, "#C95C45", "#9C4048"),
        (-245, 56, 6, "#8E3546", "#62254A"),
    ):
        height = swell(y, rise, seed, 1000)
        yield s.land(height, lit, shade)
        for x in s.across(8):
            if height(x - 8) > height(x) <= height(x + 8):
                flank = pairs(*((x + i * 24, height(x + i * 24)) for i in range(20, -1, -1)))
                yield path(
                    f"M{flank}c60 30-60 60 20 100S{x + 330} {n(height(x + 480) + 50)} {x + 480} {n(height(x + 480))}Z",
                    darker(shade, 0.2),
                    0.6,
                )
        if seed == 4:
            for i, x in enumerate(s.pick((190, 350, 510), (440, 600, 760))):
                slope = math.degrees(math.atan2(height(x + 30) - height(x - 30), 60))
                yield at(camel("#4A1B3C", i != 1), x, height(x) + 9, 0.9, slope)
    yield s.land(swell(-110, 40, 3, 1300), "#4E1E3E", "#33152F")
    x = s.w - s.pick(50, 500)
    yield at(palm("#2C1430"), x, -60, s.pick(1.2, 0.86), flip=True)
    yield at(palm("#2C1430", 110), x - 80, -50, s.pick(0.62, 0.5), -14, True)


def acacia(color):
    limbs = ((-20, -120, -170, -250, 16), (0, -160, -50, -280, 14), (20, -150, 90, -280, 15), (40, -140, 200, -240, 11))
    wood = "".join(path(tube((0, -90), (a, b - 40), (x, y), width, 5), color) for a, b, x, y, width in limbs)
    crowns = ((-160, -258, 110, 17), (-30, -300, 150, 24), (110, -288, 130, 20), (205, -246, 80, 13))
    return (
        path(tube((8, 0), (-8, -50), (0, -100), 36, 24), color)
        + wood
        + "".join(path(puff(*crown, 24, i), color) for i, crown in enumerate(crowns))
    )


def giraffe(color):
    body = (
        "M-52-112Q-46-134-10-142Q14-150 24-172L62-262Q68-272 80-268L108-250Q110-240 100-240L76-246Q56-180 48-130Q40-100"
        " 10-98Q-24-92-52-112Z"
    )
    legs = "M-42-114L-40-62-54 0M-28-108L-22-58-26 0M22-108L18-54 14 0M36-116L44-58 48 0"
    return (
        path(body, color)
        + line(legs, color, 9)
        + line("M68-266l-4-17M76-268l-1-16M64-262l-14-7M-50-118Q-64-100-62-70", color, 4.5)
    )


def elephant(color):
    body = (
        "M-78-70Q-80-124-20-126Q10-128 28-120Q60-140 82-112Q96-90 96-56Q96-30 110-26L106-16Q82-18 80-56Q76-70 62-70"
        "Q52-62 46-56L50 0H26L20-44Q-6-38-30-46L-34 0H-56L-56-30-64 0H-82Q-72-40-78-70Z"
    )
    return path(body, color) + line("M-76-92Q-94-70-90-46M80-68Q96-58 112-68", color, 4.5)


def savanna(s):
    ink = "#2B1018"
    yield s.sky("#46161F", "#8A2A22", "#D9601F", "#FFC04A", -380)
    yield sun(s.pick(440, 640), -480, s.pick(230, 200), fall("#FFF0A8", "#FFC44A"), "#FFB040")
    yield wisps("#B8431F", 0.55, (s.pick(230, 440), -590, 480), (s.pick(850, 2300), -770, 520))
    yield at(path("M-520 0Q-230-50-120-160L-60-172-10-160 70-170Q200-50 520 0Z", "#C8602A"), s.pick(900, 1750), -350)
    far = swell(-350, 12, 1)
    yield s.land(far, "#A8431F", "#7A2A1C")
    yield "".join(at(acacia("#8F361E"), x, far(x) + 6, 0.16 + c * 0.12) for x, _, c in s.strewn(-1, 0, 4, 3))
    near = swell(-255, 12, 2, 1500)
    yield s.land(near, ink, "#1E0B12") + s.tufts(near, 44, ink)
    yield at(acacia(ink), s.w - s.pick(190, 640), -240, s.pick(1.25, 0.98))
    for x, size in ((s.pick(360, 590), 1.15), (s.pick(530, 760), 0.72)):
        yield at(giraffe(ink), x, near(x) + 4, size, flip=size < 1)
    for x, size in s.pick(((130, 0.8),), ((1250, 1.2), (1060, 0.65), (1500, 1.05))):
        yield at(elephant(ink), x, near(x) + 4, size)
    yield birds(s.pick(600, 820), -740, "#5A1A1C", 0.8)


def butte(half, tall, lit, shade):
    """A tower of rock on its heap of rubble."""
    foot = -tall * 0.38
    wall = (
        f"M{pairs((-half, foot + 20), (-half + 8, -tall + 30), (-half + 22, -tall + 26), (-half + 28, -tall), (half - 30, -tall), (half - 22, -tall + 44), (half - 8, -tall + 50), (half, foot + 20))}Z"
    )
    dice = random.Random(half)
    clefts = "".join(
        f"M{x} {n(-tall + dice.uniform(30, 70))}l7 10 4 {n(tall * 0.5)}h-17Z" for x in range(-half + 34, half - 40, 38)
    )
    side = (
        f"M{pairs((half - 30, -tall), (half - 22, -tall + 44), (half - 8, -tall + 50), (half, foot + 20), (half * 0.45, foot + 20), (half * 0.5, -tall))}Z"
    )
    result = path(wall, fall(lighter(lit, 0.15), lit)) + path(clefts, shade, 0.5) + path(side, shade)
    for step in range(4):
        top, bottom = foot * (1 - step / 4), foot * (1 - (step + 1) / 4) + 2
        upper, lower = (half + 6 + tall * 0.1 * k**1.3 for k in (step, step + 0.85))
        result += path(
            f"M{pairs((-upper, top), (upper, top), (lower, bottom), (-lower, bottom))}Z",
            mix(lit, shade, 0.1 + step % 2 * 0.22),
        )
        result += path(
            f"M{pairs((upper * 0.45, top), (upper, top), (lower, bottom), (lower * 0.45, bottom))}Z", shade, 0.75
        )
    return result


def saguaro(color):
    limbs = "M0 0V-300M0-120H-40Q-68-120-68-150V-220M0-160H36Q62-160 62-188V-250"
    return line(limbs, color, 40) + at(line("M0-10V-300M-68-156V-220M62-192V-250", lighter(color, 0.2), 6), -8)


def canyon(s):
    yield s.sky("#14384C", "#1F6274", "#62A5A4", "#FFDCA0", -440)
    yield wisps("#FFE3C0", 0.45, (s.pick(560, 700), -700, 420), (s.pick(180, 2100), -790, 320))
    for i, x in enumerate(s.across(410, 140)):
        yield at(butte(70 + i * 37 % 80, 210 + i * 53 % 90, "#D9A08A", "#B88688"), x, -400, 0.55)
    yield s.band(-404, 0, fall("#EBA468", "#C2603C", "#8A3830"))
    river = (
        "M0-402C-70-380 70-350-10-310S-250-230-130-150-120-40-240 0H200C240-70 120-120 10-180S150-270 50-325-40-380"
        " 14-402Z"
    )
    yield at(line(river, "#F2BC84", 6, fill=fall("#CDEBD8", "#3F9BA5", "#1F6274")), s.pick(545, 1000))
    for x, half, tall in s.pick(
        ((110, 130, 400), (850, 40, 290), (1050, 110, 370)),
        ((190, 170, 470), (560, 46, 320), (1500, 190, 240), (2330, 44, 340), (2660, 160, 440)),
    ):
        yield oval(x + 30, -328, half + tall * 0.55, 14, "#8A3830", 0.4) + at(
            butte(half, tall, "#DE6F3E", "#8F3A3A"), x, -330
        )
    yield path(
        "".join(
            puff(x, y, 12 + c * 16, 6 + c * 7, 7)
            for x, y, c in s.strewn(-300, -190, 12, 2)
            if abs(x - s.pick(470, 970)) > 190
        ),
        "#6B5A38",
    )
    yield s.land(swell(-120, 44, 1, s.pick(1100, 1430)), "#5E2428", "#3D1820")
    yield at(saguaro("#1F4A40"), s.w - s.pick(190, 500), -70, 0.9) + at(
        saguaro("#1F4A40"), s.pick(110, 470), -70, 0.75, flip=True
    )
    yield birds(s.pick(470, 2130), -610, "#3A4A5A", 0.7)


def cane(x, height, width, lean, color, seed, leaves=True):
    dice, result = random.Random(seed), ""
    joint = width * 4.6
    for i in range(int(height / joint) + 1):
        y = -i * joint + seed % 5 * 20
        result += box(-width / 2, y - joint + 4, width, joint - 4, color, width * 0.16)
        if leaves:
            result += box(-width * 0.32, y - joint + 16, width * 0.16, joint - 30, lighter(color, 0.16), width * 0.08)
        result += box(-width * 0.58, y - 5, width * 1.16, 10, darker(color, 0.2) if leaves else color, 5)
        if leaves and 1 < i and y > -1000 and dice.random() < 0.7:
            side = dice.choice((-1, 1))
            spray = "".join(
                path(
                    leaf(side * 60, y - 44, dice.uniform(110, 160), side * turn, 0.17),
                    lighter(color, dice.uniform(0, 0.2)),
                )
                for turn in (62, 98, 136)
            )
            result += line(f"M0 {n(y)}q{side * 24}-36 {side * 60}-44", color, 5) + spray
    return at(result, x, 0, 1, lean)


def panda():
    fur, ink = "#FBF6E6", "#1E2A2C"
    half = path(ring(62, -268, 27), ink) + path(ring(0, -92, 98, 94), fall(fur, "#CFD8BE"))
    face = (
        at(oval(0, 0, 18, 25, ink), 33, -212, turn=-28)
        + oval(31, -215, 6, 6, fur)
        + oval(30, -215, 3.4, 3.4, ink)
        + oval(54, -182, 12, 8, ROSE, 0.6)
    )
    foot = (
        oval(78, -30, 44, 38, ink)
        + oval(84, -24, 17, 14, "#7C8482")
        + "".join(oval(*polar(84, -26, 26, turn), 6, 6, "#7C8482") for turn in (-30, 12, 54))
    )
    shoot = line("M-34-60L96-230", "#8DBF5A", 9) + path(
        "".join(leaf(92, -224, 64, turn, 0.2) for turn in (10, 56, 104)), "#A5D06A"
    )
    return (
        both_sides(half)
        + line("M-70-150Q0-176 70-150", ink, 48)
        + oval(0, -212, 84, 70, fall(fur, fur, "#E2E4CE"))
        + both_sides(face)
        + path("M-13-192Q0-199 13-192Q10-179 0-178-10-179-13-192Z", ink)
        + line("M-14-169Q-5-163 0-176Q5-163 14-169", ink, 3.5)
        + shoot
        + line("M-76-146Q-92-92-26-82M76-146Q86-104 30-122", ink, 42)
        + both_sides(foot)
    )


def bamboo(s):
    yield s.sky("#0F3527", "#1A5138", "#3F8552", "#BBD98A", -300)
    for i, x in enumerate(s.across(118, 30)):
        yield cane(x + i * 37 % 50, 1250, 16 + i * 7 % 14, i * 5 % 7 - 3, "#4E9459", i, False)
    yield s.band(s.top, -1290, "#0F3527") + s.band(-1291, -420, fade("#0F3527"))
    yield s.mist(-230, 330, "#CFE59A", 0.7)
    yield s.land(swell(-255, 24, 2), "#5E9E55", "#2A6640")
    edges = ((24, 50, 1, 1), (112, 36, -2, 2), (s.w - 30, 54, -1, 3), (s.w - 124, 34, 2, 9)) + s.pick(
        (), ((410, 44, -1, 6), (s.w - 400, 30, 1, 5))
    )
    for x, width, lean, seed in edges:
        yield cane(x, -s.top, width, lean, "#2C7443", seed)
    yield s.band(s.top, -600, fade("#0F3527"), 0.92)
    x = s.pick(690, 2290)
    yield oval(x, -196, 150, 20, "#1A5138", 0.5) + at(panda(), x, -200, 1.05)
    near = swell(-130, 26, 4)
    yield s.land(near, "#1B5035", "#0F3527") + s.tufts(near, 90, "#1B5035", 16)
