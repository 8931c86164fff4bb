"""Lights in the dark."""
from stories import scenery

from .stage import *


def aurora(s):
    yield s.sky("#0A1233", "#0F2650", "#134262", "#1F7078", -450)
    yield s.stars(-560, 90)
    for name, color, hem, tall, strength in (
        ("high", "#9A7BFF", s.pick(-960, -720), 380, 0.13),
        ("low", "#4DFFB8", s.pick(-740, -590), s.pick(400, 300), 0.24),
    ):
        stops = "".join(
            f'<stop offset="{offset}" stop-color="{color}" stop-opacity="{alpha}"/>'
            for offset, alpha in ((0, 0), (0.55, 0.35), (0.9, 1), (1, 0))
        )
        yield f'<linearGradient id="{name}" x2="0" y2="1">{stops}</linearGradient>'
        dice = random.Random(hem)
        for x in s.across(9):
            y = hem + 80 * math.sin(x / 190 + hem) + 26 * math.sin(x / 71) - s.pick(x * 0.1, 0)
            height = tall * (0.85 + 0.16 * math.sin(x / 43) + dice.uniform(0, 0.2))
            yield box(x, y - height, 36, height, f"url(#{name})", 0, strength)
    yield s.mountains(-320, 300, "#3F6F98", "#16355E", "#D6EEF7", 2, 310)
    yield s.forest(swell(-325, 12, 1), 80, "#12304F", 1)
    yield s.land(swell(-290, 16, 4), "#4A7FA5", "#16355E", "#0A1D38")
    x = s.pick(580, 2330)
    tent = (
        path("M-90 0L-10-120 96-104 160-8Z", "#E0862B")
        + path("M-90 0L-10-120 66 4Z", "#FFCB66")
        + path("M-38 2L-10-82 18 3Z", "#FFF3C0")
        + line("M-10-120L-130 6M96-104L190-4", "#FFE3A8", 2, 0.6)
    )
    yield glow(x, -210, 260, "#FFB84A", 0.55, 0.4) + at(tent, x - 30, -215, 0.9)
    yield "".join(
        path(fir(a, -100, tall), "#081A33")
        for a, tall in ((20, 470), (135, 360), (240, 270), (s.w - 150, 340), (s.w - 30, 480))
    )
    yield s.land(swell(-115, 16, 2), "#081A33")


def moon_bridge(color):
    deck = (-230, -6), (0, -190), (230, -6)
    posts = [along(*deck, i / 10)[:2] for i in range(11)]
    stone = path("M-340 0V-30Q-280-44-230-14Q0-190 230-14Q290-30 350 0H128Q110-78 0-80T-128 0Z", color)
    rail = line("M-230-32Q0-216 230-32" + "".join(f"M{pairs((x, y))}v-32" for x, y in posts), color, 5)
    return (
        stone
        + rail
        + "".join(glow(x, y - 42, 28, "#FFA63D") + oval(x, y - 42, 7, 9, "#FFC970") for x, y in posts[1::2])
    )


def lanterns(s):
    yield s.sky("#0E1B3A", "#222D5C", "#54406C", "#C4686A", -420)
    yield s.stars(-900, 40, 3)
    yield s.land(swell(-470, 50, 3, 620), "#74486E") + s.land(swell(-415, 24, 1, 800), "#523A66")
    yield s.band(-380, 0, fall("#8F5068", "#33285A", "#10142F")) + s.ripples(-370, -40, "#C48AA0", 0.16, 26)
    x = s.pick(230, 620)
    yield "".join(glitter(x + dx, -346, -250, 15, "#FFB45C", 0.5, dx) for dx in (-184, -92, 0, 92, 184)) + at(
        moon_bridge("#1E1A40"), x, -346
    )
    lantern = (
        glow(0, 0, 130, "#FFA63D", 0.5)
        + path("M-40-30Q-40-58 0-58T40-30L28 46Q0 56-28 46Z", fall("#E8602F", "#FFB552", "#FFF0B0"))
        + line("M-12-57Q-22-30-11 48M12-57Q22-30 11 48", "#D9602A", 1.5, 0.4)
        + oval(0, 46, 27, 7, "#FFFBE6")
    )
    for x, y, c in s.strewn(s.pick(-1000, -720), -500, 16, 2):
        yield path(ring(x, y, 13), "#FFA63D", 0.12) + box(x - 4, y - 6, 8 + c * 3, 11 + c * 4, "#FFC070", 3, 0.75)
    rising = s.pick(
        ((870, -730, 1.7), (400, -640, 1.1), (640, -540, 0.7), (130, -860, 0.7), (620, -900, 0.55), (980, -1020, 0.42)),
        (
            (2660, -700, 1.8),
            (540, -600, 1.5),
            (2330, -470, 1.2),
            (980, -560, 0.8),
            (1300, -520, 0.6),
            (1850, -570, 0.7),
            (2760, -1060, 0.6),
            (190, -900, 0.6),
        ),
    )
    for i, (x, y, size) in enumerate(rising):
        yield at(lantern, x, y, size, i * 5 % 13 - 6) + (
            glitter(x, -370, -130, 40 * size, "#FFB45C", 0.55, i) if size > 0.65 and x > s.pick(600, 1000) else ""
        )
    ink = "#0D1028"
    boat = (
        path("M-170-40Q-60-8 60-12Q130-16 176-48Q140 14 60 16H-70Q-140 10-170-40Z", ink)
        + path("M-90-10V-46Q-40-92 20-46V-10Z", ink)
        + path("M66-10L72-80H94L102-10Z", ink)
    )
    boat += (
        path("M56-88L83-108 110-88Z" + ring(83, -86, 11), ink)
        + line("M60-130L140 40", ink, 4)
        + glow(-36, -36, 60, "#FFB552", 0.7)
        + box(-48, -50, 24, 28, "#FFD98A", 8)
    )
    yield at(boat, s.pick(720, 2260), -225, 0.95)


def skyline(s):
    yield s.sky("#17113D", "#35226A", "#84387F", "#FF8F78", -400)
    yield s.stars(-900, 40, 5) + crescent(s.pick(190, 200), s.pick(-900, -930), 54)
    dice, shore = random.Random(4), -310
    centre = s.pick(720, 570)
    for color, lowest, lit in (("#74397F", 150, 0), ("#41286A", 100, 0.16), ("#1E1745", 50, 0.42)):
        x = -20
        while x < s.w:
            width = dice.randint(3, 6) * 17 + 10
            tall = (
                lowest
                + dice.uniform(0, 100)
                + 190
                * max(math.exp(-(((x - peak) / 260) ** 2)) for peak in (centre, s.pick(-200, 2500)))
                * dice.uniform(0.4, 1)
            )
            top = shore - tall
            roof = dice.choice(
                (
                    frame(x + 14, top - 18, width - 28, 20),
                    f"M{x} {n(top + 1)}l{width} -30v30Z",
                    frame(x + width / 2, top - 44, 4, 46),
                    "",
                )
            )
            yield box(x, top, width, tall, color) + path(roof, color)
            panes = "".join(
                frame(a, b, 8, 11)
                for a in range(x + 9, x + width - 12, 17)
                for b in range(int(top) + 14, shore - 16, 23)
                if dice.random() < lit
            )
            yield path(panes, dice.choice(("#FFD98A", "#FFD98A", "#9FE3FF")), 0.5 + lit) if panes else ""
            x += width + dice.randint(0, 14)
    spire = (
        path("M-44 0V-330H-32V-390H-20V-430H-8L0-540 8-430H20V-390H32V-330H44V0Z", "#181240")
        + line("M-22-30V-316M0-30V-376M22-30V-316", "#FFD98A", 4, 0.75)
        + glow(0, -540, 26, "#FF6F7A", 1)
    )
    yield at(spire, centre, shore, s.pick(1, 0.72))
    yield s.band(shore, 0, fall("#6A3470", "#241A52", "#120E30"))
    for i, x in enumerate(s.across(86, 30)):
        yield glitter(x, shore, shore + 120 + i * 37 % 110, 24, ("#FFD98A", "#FF8FA8", "#8FD9FF")[i % 3], 0.5, i)
    ink, deck = "#D9566A", -225
    for x in s.across(760, 230):
        cable = (x, deck - 210), (x + 380, deck + 150), (x + 760, deck - 210)
        bulbs = [along(*cable, i / 22)[:2] for i in range(1, 22)]
        yield line(f"M{pairs(cable[0])}Q{pairs(*cable[1:])}", ink, 5) + line(
            "".join(f"M{pairs(bulb)}V{deck}" for bulb in bulbs), ink, 2.5
        )
        yield path("".join(ring(*bulb, 4.5) for bulb in bulbs), "#FFF0C0") + line(
            f"M{x - 17} 0L{x - 12} {deck - 220}h24L{x + 17} 0"
            + "".join(f"M{x - 13} {deck - up}h26" for up in (60, 120, 175)),
            ink,
            9,
        )
    yield s.band(deck, deck + 18, "#8F2F58") + s.band(deck - 2, deck + 3, "#FFB86B") + s.mist(0, 220, "#120E30", 1)


def toadstool(color):
    return (
        path("M-12 0Q-6-40-10-64H10Q8-30 16 0Z", "#D9E0B8")
        + path("M-56-58C-50-118 50-118 56-58Q0-44-56-58Z", fall(color, darker(color, 0.5)))
        + path(ring(-26, -74, 7, 5) + ring(4, -90, 8, 5) + ring(28, -70, 6, 5) + ring(-2, -66, 4, 3), "#FFF6D0")
    )


def fireflies(s):
    def spark(x, y, size):
        return glow(x, y, 40 * size, "#DFF56A", 0.65) + path(ring(x, y, 5 * size), "#FDFFD0")

    yield s.sky("#071D24", "#0B3035", "#14524A", "#3A8565", -330)
    for color, width, step, seed in (("#17564C", 26, 150, 1), ("#0E3C3A", 52, 310, 2)):
        yield at(scenery.trunks(1100, [x + x * 7 % 70 for x in s.across(step, 60)], width, color, seed), 0, -1380)
    yield s.band(s.top, -1360, "#071D24") + s.band(-1361, -480, fade("#071D24"))
    yield s.mist(-280, 220, "#5FA878", 0.5)
    far = swell(-300, 20, 1)
    yield s.land(far, "#14483C", "#082424") + s.tufts(far, 60, "#14483C", 34)
    x = s.pick(700, 2330)
    jar = glow(0, -80, 280, "#E8F07A", 0.55) + line(
        "M-40-150Q-62-140-62-112V-20Q-62 0-42 0H42Q62 0 62-20V-112Q62-140 40-150V-168H-40Z",
        "#E6F7C8",
        4,
        0.8,
        fall("#6F9A55", "#C4D66A"),
    )
    jar += (
        line("M-44-168H44", "#E6F7C8", 9)
        + line("M-46-108V-36", WHITE, 7, 0.45)
        + line("M-42-152H42l20 26", "#B8844A", 5)
        + "".join(
            spark(a, b, 1.1)
            for a, b in ((-16, -40), (26, -66), (-10, -100), (30, -24), (16, -126), (10, -214), (-30, -270), (24, -330))
        )
    )
    yield at(jar, x, -215, 1.2)
    for a, size in ((s.pick(310, 480), 1.4), (s.pick(440, 610), 0.85)):
        yield at(toadstool("#E8603F"), a, -205, size, size * 20 - 20)
    near = swell(-170, 16, 3)
    yield s.land(near, "#061A1C") + s.tufts(near, 70, "#061A1C", 22, 2)
    yield at(silhouette(scenery.fern(), "#061A1C"), 0, -130, 1.7, -8) + at(
        silhouette(scenery.fern(), "#061A1C"), s.w, -130, 1.6, 10, True
    )
    yield "".join(spark(x, y, 0.5 + c * 0.7) for x, y, c in s.strewn(-720, -260, 20, 3))
    yield "".join(spark(x, y, 0.3 + c * 0.2) for x, y, c in s.strewn(s.pick(-1150, -900), -720, 7, 4))


def globe(radius, color, marks=""):
    """Lit from the upper left."""
    night = "".join(
        path(f"M-110-110H110V110H-110Z{ring(-shift, -shift, 112)}", "#140A38", 0.2).replace(
            "<path", '<path fill-rule="evenodd"'
        )
        for shift in (20, 32, 46)
    )
    return at(path(ring(0, 0, 100), color) + clipped(ring(0, 0, 100), marks + night), scale=radius / 100)


def planets(s):
    yield s.sky("#0B0926", "#171244", "#2A1A5E", "#47226F", -300)
    yield glow(s.pick(250, 900), -600, 520, "#B83F9A", 0.3, 0.6) + glow(
        s.pick(850, 2100), -560, 460, "#2F7FD9", 0.26, 0.7
    ) + s.stars(-200, 150, 7)
    belts = "".join(
        line(f"M-110 {y}Q0 {y + 26} 110 {y}", color, width)
        for y, color, width in (
            (-70, "#FFE3B0", 14),
            (-38, "#D9804A", 12),
            (-10, "#FFE9C0", 18),
            (24, "#C9683F", 10),
            (52, "#FFD9A0", 14),
        )
    )

    def rings(sweep):
        return "".join(
            line(f"M{-r} 0A{r} {r * 0.24} 0 0 {sweep} {r} 0", color, width, 0.9)
            for r, color, width in ((226, "#B88AA0", 10), (262, "#F7D9B0", 17), (300, "#D9A88F", 8))
        )

    yield at(rings(1) + globe(155, "#F2AE66", belts) + rings(0), s.pick(s.w - 340, 690), s.pick(-610, -470), 1, -20)
    lands = path(
        puff(-34, -36, 40, 28, 7, 1) + puff(30, 30, 34, 44, 7, 2) + puff(-60, 44, 20, 14, 6), "#6FD08A"
    ) + line("M-10-70h50M-70 4h56M30-24h50", WHITE, 9, 0.8)
    x, y = s.pick((200, -640), (2320, -430))
    yield glow(x, y, 140, "#6FC4FF", 0.5) + at(globe(78, "#3F94E8", lands), x, y)
    spots = path(ring(-30, -30, 22) + ring(34, 14, 15) + ring(-14, 48, 12), "#A83A34")
    yield at(globe(36, "#F0704A", spots), s.pick(430, 1250), s.pick(-860, -500)) + at(
        globe(24, "#9FE3DC"), s.pick(400, 1750), -450
    )
    yield at(
        path("M-7 0L0 300 7 0Z", fade("#BFE6FF"), 0.8) + path(ring(0, 0, 7), WHITE),
        s.pick(760, 130),
        s.pick(-960, -1000),
        turn=-118,
    )

    def surface(x):
        return -310 + 110 * (x / s.w * 2 - 0.8) ** 2

    yield s.land(lambda x: surface(x) - 12, "#C4B0FF", alpha=0.2) + s.land(surface, "#9A8CCB", "#4A3F85", "#241C52")
    for i, x in enumerate(s.across(150, 90)):
        depth = (50, 170, 95, 240)[i % 4]
        r = 26 + i * 17 % 22 + depth * 0.14
        yield oval(x, surface(x) + depth + 4, r + 6, r * 0.3 + 3, "#C4B8EB", 0.35) + oval(
            x, surface(x) + depth, r, r * 0.28, "#2F2666", 0.6
        )
    rocket = (
        path("M-20-50L-46-8V4L-16-16H16L46 4V-8L20-50Z", "#E8504A")
        + path("M0-170C34-130 32-60 18-18H-18C-32-60-34-130 0-170Z", "#F7F2FF")
        + path("M0-170Q15-152 21-132H-21Q-15-152 0-170Z", "#E8504A")
        + line(ring(0, -96, 12), "#8A84B8", 5, fill="#4FC4F0")
    )
    x = s.pick(300, 2010)
    yield at(rocket, x, surface(x) + 26, 0.95)


def burst(x, y, radius, color, seed):
    dice = random.Random(seed)
    result = glow(x, y, radius * 1.3, mix(color, "#C43FD0", 0.55), 0.36)
    for reach, count, tone in ((1, 26, color), (0.68, 18, lighter(color, 0.4)), (0.36, 11, lighter(color, 0.8))):
        trails = sparks = ""
        for i in range(count):
            turn, length = (i + reach) * 360 / count, radius * reach * dice.uniform(0.88, 1.05)
            start, bend, end = (
                polar(x, y + radius * 0.14 * (share * reach) ** 2, length * share, turn) for share in (0.45, 0.9, 1)
            )
            left, right = (polar(*bend, radius * 0.034, turn + side) for side in (-90, 90))
            trails += f"M{pairs(start)}Q{pairs(left, end)}Q{pairs(right, start)}Z"
            sparks += ring(*polar(*end, radius * 0.06, turn), radius * 0.015)
        result += path(trails, tone) + path(sparks, "#FFF6DC")
    return result


def fireworks(s):
    yield s.sky("#0B0D28", "#141A48", "#2A2564", "#6A3578", -280)
    yield s.stars(-700, 30, 8)
    shows = s.pick(
        ((760, -760, 220), (250, -700, 160), (520, -520, 105), (950, -470, 80), (420, -950, 70)),
        ((2300, -610, 190), (190, -800, 190), (920, -500, 140), (2690, -620, 150), (1300, -470, 95), (1790, -490, 110)),
    )
    for i, (x, y, radius) in enumerate(shows):
        color = ("#FFC23D", "#FF5F9A", "#4FDCF0", "#8CF08A", "#B88CFF", "#FF8A4A")[i]
        yield line(f"M{x - 30}-260Q{x - 24} {y + radius * 1.4} {x} {y + radius * 0.4}", color, 3, 0.25) + burst(
            x, y, radius, color, i
        )
    ink = "#0C0C26"
    yield s.land(swell(-270, 18, 2), "#261C52")
    rim = [polar(0, -190, 150, turn) for turn in range(0, 360, 30)]
    wheel = (
        line(ring(0, -190, 150) + ring(0, -190, 108) + "".join(f"M0-190L{pairs(spot)}" for spot in rim), "#B89AD9", 3.5)
        + line("M-70 0L0-190 70 0", ink, 12)
        + path(ring(0, -190, 14), GOLD)
    )
    wheel += "".join(
        box(x - 14, y, 28, 24, ("#FF6F8F", GOLD, "#5FD9E8")[i % 3], 9) for i, (x, y) in enumerate(rim)
    ) + path("".join(ring(*polar(0, -190, 150, turn), 3.5) for turn in range(0, 360, 10)), "#FFF3C4")
    yield at(wheel, s.pick(190, 560), -190, s.pick(0.92, 1.1))
    tent = (
        box(-84, -62, 168, 64, "#8F2A4F")
        + path("M-26 2L0-56 26 2Z", LAMP)
        + "".join(
            path(f"M0-140Q{a * 0.4}-84 {a}-62q16 18 32 0Q{(a + 32) * 0.4}-84 0-140Z", "#F2D9D0" if i % 2 else "#D9405A")
            for i, a in enumerate(range(-96, 96, 32))
        )
        + line("M0-140v-30", "#F2D9D0", 3)
        + path("M0-172l28 9-28 9Z", GOLD)
    )
    for x, size in s.pick(((650, 1), (880, 0.7)), ((2340, 1.15), (2610, 0.8), (1400, 0.8), (950, 0.7))):
        yield glow(x, -220, 170 * size, "#FFA04A", 0.4, 0.6) + at(tent, x, -205, size)
    yield s.land(swell(-200, 6, 1), ink)
    for x in s.across(270):
        bulbs = "".join(ring(*along((x, -262), (x + 135, -200), (x + 270, -262), i / 9)[:2], 4) for i in range(1, 9))
        yield line(f"M{x}-190v-72q135 62 270 0", ink, 3) + path(bulbs, LAMP)
    yield s.band(-200, 0, fade("#6A2F62"), 0.8)
    for x, y, c in s.strewn(-130, -70, 26, 6):
        arm = line("M16 34L40-30", ink, 11) if c > 0.75 else ""
        yield at(path(ring(0, 0, 17) + frame(-30, 19, 60, 150, 24), ink) + arm, x, y, 0.9 + c * 0.25)


def palace():
    gold, wall, shade = fall("#FFF0A8", "#F5B83A", "#C47A1F"), fall("#FBD98A", "#D9983F"), "#6A2A3F"

    def dome(x, y, size):
        bulb = path("M-40 0C-72-44-30-76-12-88Q-2-96 0-112Q2-96 12-88C30-76 72-44 40 0Z", gold) + path(
            "M40 0C72-44 30-76 12-88Q2-96 0-112C8-70 48-50 22 0Z", "#A85A1F", 0.3
        )
        return at(
            bulb + line("M0-108v-26", GOLD, 3) + path(ring(0, -120, 4.5), GOLD) + box(-44, -3, 88, 9, "#FFE9A8", 3),
            x,
            y,
            size,
        )

    def arch(x, y, half, tall, fill):
        return path(
            (
                f"M{x - half} {y}v{half * 1.4 - tall}q0"
                f" {-half * 0.8} {half} {-half * 1.4}q{half} {half * 0.6} {half} {half * 1.4}V{y}Z"
            ),
            fill,
        )

    wing = box(200, -96, 170, 98, fall("#E8B45E", "#B8742F")) + "".join(
        arch(x, -14, 13, 60, shade) for x in (236, 274, 312)
    )
    wing += (
        box(104, -190, 76, 40, "#D9983F")
        + dome(142, -188, 0.85)
        + box(-1, -156, 206, 158, wall)
        + path("".join(frame(x, -166, 10, 12) for x in range(80, 204, 19)), "#FBD98A")
    )
    wing += "".join(arch(x, y, 17, 56, shade) + arch(x, y, 10, 42, LAMP) for x in (112, 168) for y in (-14, -84))
    wing += (
        path("M346 0L352-270H378L384 0Z", wall)
        + "".join(box(340, y, 50, 9, "#FFE9A8", 3) + arch(365, y + 50, 6, 28, shade) for y in (-100, -186, -270))
        + dome(365, -272, 0.48)
    )
    gate = (
        box(-72, -250, 144, 60, "#D9983F")
        + dome(0, -244, 1.8)
        + box(-78, -200, 156, 202, fall("#FFE9A8", "#E8AE4E"))
        + line("M-64 0V-184H64V0", "#B8742F", 3)
    )
    return (
        both_sides(wing)
        + gate
        + arch(0, 0, 48, 164, shade)
        + arch(0, 0, 28, 104, fall(LAMP, "#FFF8DC"))
        + box(-410, 0, 820, 16, "#A8642A")
    )


def golden_palace(s):
    yield s.sky("#230C33", "#44154C", "#7F2A58", "#E8784F", -340)
    for row, y in enumerate(range(s.top + 40, -700, 110)):
        stars = "".join(
            "M" + pairs(*(polar(x, y, 22 if i % 2 else 32, i * 22.5) for i in range(16))) + "Z"
            for x in s.across(150, row % 2 * 75 + 12)
        )
        yield path(stars, GOLD, 0.04 * min(1, (-620 - y) / 500))
    x, shore, size = s.pick(537, 710), s.pick(-330, -250), s.pick(1.1, 0.82)
    yield crescent(s.pick(880, 220), s.pick(-900, -960), 50, "#FFE9A8") + glow(x, -480, 520, "#FFB04A", 0.45, 0.75)
    yield s.land(swell(shore - 45, 22, 1, 600), "#6A2450")
    if s.wide:
        yield "".join(cypress(a, shore, 130 + a % 3 * 26, "#34143C") for a in (150, *range(1300, 2150, 142))) + at(
            palm("#2A1034"), 2380, shore, 0.5
        ) + at(palm("#2A1034"), 2260, shore, 0.38, flip=True)
    yield "".join(
        cypress(x + side * away, shore, tall, "#34143C") for side in (-1, 1) for away, tall in ((478, 190), (525, 150))
    )
    yield at(palace(), x, shore - 14, size)
    yield s.band(shore, 0, fall("#8F3F52", "#3F1648", "#1E0A2C"))
    yield (
        f'<g transform="translate({x} {shore + 8})'
        f' scale({size} -.6)">{recolored(palace(), lambda color: mix(color, "#5E2450", 0.62))}</g>'
    )
    yield s.ripples(shore + 10, -30, "#4A1A4A", 0.7, 60, 1) + s.ripples(shore + 10, -30, GOLD, 0.3, 24, 2)
    lamp = (
        glow(0, -22, 70, "#FFB84A", 0.7)
        + path("".join(leaf(0, 0, 44, turn, 0.36) for turn in (-70, -38, 38, 70)), "#F58FA8")
        + path(leaf(0, -4, 44, 0, 0.4), "#FFF3C0")
    )
    for a, y in s.pick(
        ((130, -220), (930, -240), (290, -200)), ((200, -150), (470, -110), (1000, -200), (1550, -195), (2720, -70))
    ):
        yield at(lamp, a, y)
