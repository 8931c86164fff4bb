"""Zid leads the soapbox race and stops for Mouse. Nobody keeps an eye on the snail."""
from ..kit import *
from ..wardrobe import FLYING_CAP, Outfit

CHEESE, RIND = "#FFDA6E", "#E9A93C"
PLASTER = at(box(-22, -9, 44, 18, CREAM, 8) + box(-7, -6, 14, 12, CORAL, 3), -30, -34, turn=-24)
CRASH_HAT = solid("M-46-44C-46-102 46-102 46-44Q0-54-46-44Z", RED, marks=line("M4-100V-40", WHITE, 14))
RACER = Outfit(CRASH_HAT, scarf=BLUE)
PATCHED = Outfit(PLASTER, scarf=BLUE)
GOGGLES = Outfit(FLYING_CAP, scarf=RED)


def wheel(radius=38, hub=RED):
    spokes = "".join(f"M0 0L{pairs(polar(0, 0, radius * 0.7, turn))}" for turn in range(10, 360, 45))
    tyre = path(ring(0, 0, radius), INK) + path(ring(0, 0, radius * 0.72), CREAM)
    return tyre + line(spokes, STONE, 2.5) + path(ring(0, 0, radius * 0.26), hub)


def driver(mood, outfit, kind="zid", **changes):
    """Sits with his feet tucked in, so that they stay inside any car."""
    seated = {"feet": ((0, -14, 0), (30, -14, 0)), "legs_in_front": False, "front_hand": (72, -44)}
    seated |= {"turn": 0.8, "look": (1, 0), "wind": 34}
    return figure("sit", mood, outfit, kind, **(seated | changes))


def soapbox(crew=""):
    hull = "M-140-40Q-156-90-128-122H-84Q-70-92-30-92T40-112C120-112 176-90 180-62Q178-36 150-34Z"
    livery = (
        line("M-160-62H190", CREAM, 12) + path(ring(186, -66, 40), RED) + line("M64-100Q100-100 126-90", WHITE, 5, 0.6)
    )
    emblem = path(ring(8, -64, 24), CREAM) + path(twinkle(8, -64, 19), RED)
    steering = line("M74-106L56-136", INK, 6) + at(line(ring(0, 0, 7, 22), INK, 6), 54, -138, turn=-24)
    return steering + crew + solid(hull, BLUE, 12, livery + emblem) + at(wheel(42), -88, -42) + at(wheel(34), 112, -34)


def zid_driving(mood, passenger="", **changes):
    return soapbox(at(driver(mood, "pilot", **changes), -26, -66) + passenger)


def cheese(eaten=False):
    wedge = "M-96-24V-108L-40-108Q-46-84-20-84-24-58 4-60 0-36 24-24Z" if eaten else "M-96-24V-108L118-50V-24Z"
    holes = ring(-60, -76, 14) + ring(-10, -48, 11) + ring(34, -70, 10) + ring(70, -40, 8) + ring(-76, -38, 7)
    return solid(wedge, CHEESE, 8, path(holes, RIND) + line("M-96-110V-20", RED, 16))


def cheese_car(crew="", whole=True):
    front = at(wheel(24, TEAL), 66, -24) if whole else line("M66-30l8 20", INK, 7)
    return crew + cheese() + at(wheel(28, TEAL), -52, -28) + front


def carrot_car(mood="keen", stowaway=""):
    tops = path("".join(leaf(-110, -72, 100, turn, 0.24) for turn in (-120, -90, -60)), soft(LEAF))
    ridges = line("M-60-120q12 20 4 40M20-30q10-14 6-32M70-100q10 14 4 30", RED, 4)
    root = solid(tube((-80, -72), (40, -76), (170, -52), 90, 16), CORAL, 10, ridges)
    crew = at(driver(mood, "bare", "rabbit"), -36, -78, 0.85)
    return (
        tops
        + crew
        + root
        + at(stowaway, 140, -68, 0.6, 6)
        + at(wheel(34, LEAF), -66, -34)
        + at(wheel(27, LEAF), 90, -27)
    )


def bathtub(mood="happy"):
    tub = solid(
        "M-130-130H130C130-60 100-36 60-36H-60C-100-36-130-60-130-130Z", WHITE, 14, line("M-140-96H140", MINT, 10)
    )
    foam = path(
        puff(-96, -142, 30, 18, 7) + puff(84, -140, 34, 16, 7, 1) + ring(-140, -186, 10) + ring(-166, -160, 7), ICE
    )
    crew = at(driver(mood, GOGGLES, "bear"), -10, -92) + line("M116-134V-186q0-18-22-12", GOLD, 9)
    return crew + foam + tub + line("M-134-130H134", WHITE, 16) + both_sides(at(wheel(32, GOLD), 70, -32))


def snail(mood="keen"):
    feelers = line("M40-80L30-118M62-80L74-116", LIME, 6) + path(ring(30, -118, 7) + ring(74, -116, 7), LIME)
    body = solid("M-84 0Q-50-22 16-26C6-110 98-110 88-46Q84 0 40 0Z", LIME, 6)
    coil = line("M-24-52a8 8 0 1 1 12-6a19 19 0 1 1-24-16a32 32 0 0 1 40 26", PLUM, 5)
    band = line("M24-80Q52-92 80-78M24-80l-16-14", RED, 8)
    return feelers + body + solid(ring(-24, -56, 44), LILAC, 8, coil) + band + at(face(mood, nose=None), 55, -58, 0.42)


def cup():
    bowl = solid("M-44-128H44C44-74 26-58 8-54V-34L26-22H-26L-8-34V-54C-26-58-44-74-44-128Z", GOLD, 9)
    handles = both_sides(line("M42-116C82-122 70-74 28-72", AMBER, 8))
    return (
        handles
        + bowl
        + oval(0, -128, 46, 8, AMBER)
        + path(twinkle(-4, -94, 18), WHITE)
        + box(-36, -24, 72, 24, BARK, 5)
    )


def chequers(columns, rows, size):
    dark = "".join(frame(x * size, y * size, size, size) for x in range(columns) for y in range(rows) if (x + y) % 2)
    return box(0, 0, columns * size, rows * size, WHITE) + path(dark, INK)


def flag():
    return at(chequers(5, 4, 18), 0, -130) + line("M0 20V-134", BARK, 6)


def pole(height):
    rings = line("".join(f"M-12 {-y}l24-14" for y in range(10, height, 44)), RED, 14)
    return solid(frame(-10, -height, 20, height, 6), WHITE, 4, rings) + path(ring(0, -height - 8, 15), GOLD)


def dust(*spots):
    return "".join(path(puff(x, y, r, r * 0.7, 7, i), fall(WHITE, CREAM), 0.9) for i, (x, y, r) in enumerate(spots))


def confetti(area, count):
    colors = (RED, GOLD, MINT, WHITE, LILAC)
    return "".join(
        at(box(-7, -3, 14, 7, colors[i % 5], 2), x, y, turn=chance * 180)
        for i, (x, y, chance) in enumerate(scatter(area, count))
    )


def on_your_marks():
    p = Picture("morning")
    p.sky(340)
    p.add(hills(290, 60, LEAF, 1, trees=1), far=0.6)
    p.add(hills(340, 24, GRASS, 2), far=0.3)
    p.add(ground([(-20, 380), (300, 370), (620, 380)], SAND), line("M0 480H600M0 700H600", WHITE, 5, 0.6))
    p.add(path("M492 376h18L590 900H550Z", WHITE), specks((0, 400, 600, 900), 40, WOOD, 2.5, 0.4))
    p.put(pole(290), 500, 376, shadow=24)
    p.add(bunting((-10, 20), (250, 110), (500, 90), 9), bunting((500, 90), (560, 110), (620, 90), 2))
    p.shine(halo(250, 220, 120, WHITE, 0.16), path(twinkle(180, 170, 16) + twinkle(316, 150, 12), WHITE))
    p.act(crate(100, 76) + at(cup(), 0, -76, 1.06), 250, 372, shadow=60)
    p.act(bathtub(), 110, 430, 0.58, shadow=140)
    p.act(carrot_car(), 386, 460, 0.58, shadow=150)
    p.act(
        figure("wave", "happy", "plain", "penguin", hold=at(flag(), turn=-10), front_hand=(104, -104)),
        552,
        590,
        0.44,
        flip=True,
    )
    p.act(cheese_car(at(driver("happy", RACER, "mouse"), -36, -72, 0.62)), 424, 690, 0.8, shadow=110)
    p.act(zid_driving("keen"), 216, 866, 1.08, shadow=170)
    p.act(snail(), 484, 872, 0.66, shadow=70)
    return p


def in_the_lead():
    p = Picture("day")
    p.sky(520)
    p.shine(sun(520, 80), at(cloud(seed=3), 330, 150, 0.8))
    p.put(mountain(), 500, 470, 1.0, far=0.55)
    p.add(hills(500, 50, LEAF, 2, trees=1), far=0.45)
    p.add(ground([(-20, 190), (140, 240), (380, 440), (620, 560)], GRASS), far=0.2)
    p.add(line("M-20 246C120 270 330 400 280 450S20 470-40 520", SAND, 44), far=0.2)
    p.put(pine(), 40, 410, 0.6, far=0.2)
    p.act(bathtub("wow"), 76, 286, 0.34, 18, shadow=0)
    p.act(carrot_car(), 210, 350, 0.4, 32, shadow=0)
    p.act(cheese_car(at(driver("keen", RACER, "mouse"), -36, -72, 0.62)), 70, 496, 0.5, -10, True, shadow=0)
    p.add(ground([(-20, 560), (300, 620), (620, 730)], GRASS), trail((-80, 650), (300, 710), (700, 890), 130, 220))
    p.add(grass((0, 800, 300, 900), 14), flowers((0, 790, 260, 900), 8))
    p.shine(dust((20, 660, 30), (80, 686, 44), (150, 720, 34)), line("M30 570l90 24M10 606l70 18", WHITE, 5, 0.8))
    p.shine(at(oval(0, 0, 200, 20, p.light.deep, 0.16), 336, 796, turn=15))
    rider = at(snail("joy"), 116, -102, 0.42, 10)
    p.act(zid_driving("joy", back_hand=(-92, -92), tail=-10) + rider, 330, 790, 1.12, 15, shadow=0)
    p.put(fern(), 0, 990, 0.8, 24, far=-0.4)
    return p.mirrored()


def the_tumble():
    p = Picture("golden")
    p.sky(520)
    p.shine(at(cloud(CREAM, 1), 480, 90, 1.0))
    p.add(hills(400, 70, PINE, 3, trees=1), far=0.45)
    p.add(hills(520, 40, GRASS, 2), far=0.3)
    p.add(ground([(-20, 570), (300, 556), (620, 560)], GRASS), trail((680, 600), (360, 680), (-80, 840), 90, 300))
    p.add(grass((340, 790, 600, 900), 14))
    p.put(fence(0, 260, 0), -10, 574, 0.7, far=0.15)
    p.act(zid_driving("wow", turn=-1, look=(-1, -0.6), tilt=-8), 446, 668, 0.78, -8, shadow=160)
    p.shine(dust((40, 800, 44), (110, 826, 36), (300, 826, 28)))
    p.put(rock(), 260, 850, 0.9, shadow=80)
    p.act(cheese_car(whole=False), 140, 740, 1.15, 34, shadow=0)
    p.shine(line("M70 560Q70 470 110 420M110 560Q110 500 136 456M290 740Q360 700 420 760", WHITE, 5, 0.8))
    p.act(figure("jump", "scared", Outfit(scarf=BLUE), "mouse"), 170, 420, 0.8, 26, shadow=0)
    p.act(CRASH_HAT, 310, 220, 0.8, 40, shadow=0)
    p.act(wheel(36, TEAL), 454, 810, shadow=0)
    p.shine(path(twinkle(250, 756, 34) + twinkle(304, 770, 16), WHITE))
    p.act(snail("wow"), 540, 880, 0.5, shadow=70)
    return p


def zid_stops():
    p = Picture("rain")
    p.sky(400)
    p.put(cloud(seed=1), 110, 90, 1.3, far=0.4)
    p.add(hills(290, 50, LEAF, 2, trees=1), far=0.6)
    p.add(ground([(-20, 330), (300, 300), (620, 260)], GRASS), line("M-20 372Q300 340 620 300", SAND, 46), far=0.25)
    p.shine(dust((100, 356, 18), (146, 344, 26)))
    p.act(bathtub("joy"), 250, 352, 0.5, -6, shadow=0)
    p.act(carrot_car("joy", snail("wink")), 470, 326, 0.58, -7, shadow=0)
    p.add(ground([(-20, 500), (300, 480), (620, 470)], GRASS), grass((0, 520, 600, 900), 40, size=24))
    p.act(cheese_car(whole=False), 490, 520, 0.76, 8, shadow=100)
    p.shine(rain((0, 0, 620, 760), 70), halo(380, 690, 250, CREAM, 0.07))
    p.put(rock(), 470, 850, 1.2, shadow=80)
    p.act(
        figure("sit", "sad", PATCHED, "mouse", look=(1, -1), front_hand=(80, -50)), 470, 786, 0.86, flip=True, shadow=0
    )
    p.act(
        figure("offer", "tender", "pilot", turn=0.9, look=(1, 0.6), front_hand=(118, -56), tail=-10, tilt=-2),
        210,
        850,
        1.42,
    )
    p.put(wheel(30, TEAL), 550, 856)
    return p


def over_the_line():
    p = Picture("sunset")
    p.sky(620)
    p.shine(sun(460, 480, 46), stars((0, 0, 600, 140), 16))
    p.add(hills(550, 50, LILAC, 1, trees=1), far=0.5)
    p.add(hills(610, 24, TEAL, 2), far=0.15)
    p.add(ground([(-20, 690), (300, 680), (620, 690)], CREAM))
    p.act(pole(560), 40, 690, shadow=24)
    p.act(pole(560), 560, 690, shadow=24)
    p.act(chequers(20, 3, 25), 50, 150, shadow=0)
    p.add(at(chequers(30, 2, 20), 0, 684))
    p.act(snail("joy"), 480, 152, 0.6, flip=True, shadow=0)
    p.shine(dust((20, 810, 36), (84, 826, 30)))
    mouse = at(figure("sit", "joy", PATCHED, "mouse", front_hand=(96, -92), tail=-90), 130, -84, 0.56, 8)
    p.act(zid_driving("joy", mouse, back_hand=(-92, -92)), 276, 850, 1.3, -4, shadow=170)
    p.shine(confetti((0, 230, 600, 440), 30))
    return p


def the_best_prize():
    p = Picture("night")
    p.sky(600)
    p.shine(stars((0, 0, 600, 460), 50, 5))
    for x, y, size, color in ((100, 190, 80, ROSE), (500, 150, 96, MINT), (300, 80, 54, GOLD)):
        sparks = "".join(
            leaf(*polar(x, y, size * 0.3, t), size * (0.7 - t % 40 / 100), t, 0.12) for t in range(0, 360, 20)
        )
        p.shine(halo(x, y, size * 1.2, color, 0.06, 3), path(sparks, color))
    p.add(hills(520, 50, PINE, 3, trees=1), far=0.55)
    p.add(ground([(-20, 570), (300, 550), (620, 570)], GRASS), grass((0, 600, 600, 900), 36))
    p.shine(halo(300, 370, 170, LAMP, 0.1), glow(300, 800, 320, GOLD, 0.4, 0.36))
    steps = ((-190, 56, TEAL), (64, 40, PLUM), (-64, 110, RED))
    podium = "".join(solid(frame(x, -h, 128, h, 6), c, 8, line(f"M{x} {-h}h128", CREAM, 16)) for x, h, c in steps)
    p.act(podium + path(twinkle(0, -54, 28), GOLD), 300, 570, shadow=200)
    p.act(figure("gasp", "wow", "bare", "rabbit", look=(1, -1)), 166, 514, 0.56, shadow=0)
    p.act(figure("gasp", "wow", GOGGLES, "bear", look=(1, -1)), 436, 530, 0.58, flip=True, shadow=0)
    p.act(at(snail("wink"), 0, -122, 0.6) + cup(), 300, 460, shadow=0)
    p.act(cloth(230, 310, 110, TEAL), 300, 780, shadow=0)
    morsel = solid("M-6 8V-30L24-46 50-14V8Z", CHEESE, 4, path(ring(12, -20, 7) + ring(34, -4, 5), RIND))
    p.act(figure("offer", "joy", "pilot", hold=morsel, turn=0.8, tail=14), 170, 860, 1.0)
    p.act(cheese(True) + at(wheel(28, TEAL), -52, -28), 400, 890, 0.9, shadow=0)
    p.act(figure("sit", "joy", PATCHED, "mouse", hold=morsel, front_hand=(70, -50)), 494, 830, 0.7, flip=True)
    return p


PICTURES = (on_your_marks, in_the_lead, the_tumble, zid_stops, over_the_line, the_best_prize)
