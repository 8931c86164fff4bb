"""Everyone seems to have forgotten Zid's birthday. A present on Mouse's legs tiptoes through every picture."""
from ..kit import *
from ..wardrobe import PARTY_HAT, Outfit, stripes

ICING, MOUSE_FUR = "#F58FA8", "#B7A8C4"
GUEST = Outfit(PARTY_HAT, CREAM, stripes(RED), scarf="")
PARTY_DRESS = Outfit(PARTY_HAT, PLUM, specks((-50, -80, 50, 20), 16, CREAM, 4, 1), scarf="")


def present(width=100, height=80, color=TEAL, ribbon=GOLD):
    left = -width / 2
    dots = specks((left, -height, -left, 0), 14, WHITE, width / 30, 0.5)
    bow = both_sides(line("M0 0C10-40 54-26 30-6Z", ribbon, 8))
    return (
        at(bow, 0, -height - 8, width / 110)
        + solid(frame(left, -height, width, height, 5), color, 8, dots)
        + box(left - 6, -height - 8, width + 12, 22, lighter(color, 0.2), 5)
        + box(-width * 0.08, -height - 8, width * 0.16, height + 8, ribbon)
    )


def sneaking_present():
    legs = line("M-14-40L-26-18-46-22M14-40L32-10", MOUSE_FUR, 12) + line("M-48-22l-4 14M30-5l16-6", ROSE, 11)
    tail = line("M-30-40C-80-20-108-50-92-78S-100-110-116-102", ROSE, 6)
    slit = box(10, -92, 40, 22, INK, 9) + path(ring(22, -81, 7) + ring(39, -81, 7), WHITE)
    eyes = slit + path(ring(20, -81, 3.4) + ring(37, -81, 3.4), INK)
    return tail + legs + at(at(present(110, 84), 0, -34) + eyes, turn=4)


def tier(half, height, color):
    step = half / 3
    drips = "".join(f"a{n(step / 2)} {14 + i % 2 * 9} 0 0 1 {n(-step)} 0" for i in range(6))
    icing = path(f"M{-half} {-height}H{half}v18{drips}Z", WHITE)
    pearls = path("".join(ring(-half + (i + 0.5) * half / 5, -6, half / 10, 8) for i in range(10)), CREAM)
    berries = both_sides(solid(ring(half - 14, -height - 7, 10), RED, 3))
    return berries + solid(frame(-half, -height, half * 2, height, 12), color, 12, icing) + pearls


def layer_cake():
    candles = "".join(at(candle(), x, -200, 0.8) for x in (-24, 0, 24))
    tiers = at(tier(54, 62, ICING), 0, -144) + at(tier(86, 68, MINT), 0, -78) + at(tier(118, 72, ICING), 0, -8)
    return plate(140) + candles + tiers


def cupcake():
    paper = solid("M-28-30H28L20 0H-20Z", BLUE, 4, line("M-14-30l3 30M0-30V0M14-30l-3 30", ICE, 2))
    return at(candle(), 0, -48, 0.66) + solid(puff(0, -38, 27, 13, 8), ICING, 4) + paper


def calendar():
    days = "".join(frame(x, y, 18, 14, 3) for x in range(-66, 60, 28) for y in (-44, -20))
    page = solid(frame(-82, -96, 164, 210, 10), WHITE, 6, box(-82, -96, 164, 38, RED) + path(days, STONE, 0.6))
    rings = line("M-46-106v22M0-106v22M46-106v22", NAVY, 6)
    return page + rings + at(layer_cake(), 0, 90, 0.31) + line("M10 2C-80-4-74 108 0 106S76 6-14 8", RED, 5)


def bed():
    quilt = solid(frame(-130, -130, 330, 84, 24), PLUM, 10, stars((-130, -130, 200, -50), 40))
    frame_ = solid(arch(-220, -230, 34, 230), WOOD) + solid(arch(186, -170, 34, 170), WOOD)
    return box(-200, -100, 400, 56, CREAM) + solid(frame(-186, -146, 96, 54, 24), WHITE, 8) + quilt + frame_


def letterbox():
    """Seen from the front and open, with nothing in it but a spider."""
    mouth = arch(-84, -200, 168, 190)
    web = (
        "M60-170L-20-150M60-170L10-90M60-170L70-70M20-160Q36-146 35-130Q50-134 65-120M-6-154Q20-134 18-104Q46-110 68-90"
    )
    legs = both_sides(line("M8-6q16-14 22 0M10 0q16-6 20 10M8 6q12 2 12 16", LILAC, 3))
    eyes = both_sides(path(ring(6, -2, 5.5), WHITE) + path(ring(5, -2, 2.6), INK))
    spider = line("M0 0V-90", WHITE, 1.5) + legs + path(ring(0, 0, 15), LILAC) + eyes
    inside = path(arch(-34, -160, 100, 116), INK) + line(web, WHITE, 2, 0.6) + at(spider, -16, -84, 1.2)
    return (
        box(-10, -20, 44, 420, soft(WOOD))
        + solid(arch(-60, -214, 200, 196), darker(RED, 0.15))
        + path(mouth, "#5C3050")
        + clipped(mouth, inside)
        + line(mouth, RED, 14)
        + solid("M-88-6H88C96 90-116 90-88-6Z", lighter(RED, 0.1), 8, path(ring(-4, 42, 9), GOLD))
    )


def bench():
    slats = "".join(box(-190, y, 380, 24, soft(WOOD), 6) for y in (-200, -166, -132))
    return both_sides(line("M150-200V0", NAVY, 13)) + slats + box(-204, -88, 408, 24, soft(lighter(WOOD)), 8)


def sofa():
    rests = both_sides(solid(frame(110, -130, 56, 116, 26), TEAL) + line("M130-14V0", BARK, 16))
    seat = solid(frame(0, -200, 136, 140, 36), TEAL, 10) + solid(frame(0, -84, 120, 66, 16), lighter(TEAL, 0.12))
    return both_sides(seat) + rests


def lampshade():
    fringe = line("".join(f"M{x} 0v14" for x in range(-92, 93, 12)), GOLD, 4)
    return fringe + solid("M-56-110H56L98 0H-98Z", ROSE, 10, line("M-20-110L-34 0M20-110L34 0", CREAM, 4))


def confetti(area, count):
    colors = (GOLD, WHITE, ROSE, MINT, CORAL)
    return "".join(
        at(box(-7, -3, 14, 7, colors[i % 5]), x, y, 0.7 + chance * 0.6, chance * 900)
        for i, (x, y, chance) in enumerate(scatter(area, count))
    )


def today():
    p = Picture("morning")
    p.add(room(730, "#9CC8E4", pattern="sprigs"))
    view = box(0, 0, 600, 400, fall(*p.light.sky)) + sun(140, 200, 30) + p.lit(hills(300, 30, GRASS, 1), 0.3)
    p.add(window(60, 80, 170, 230, view, GOLD))
    p.shine(path("M60 330H230L560 900H160Z", fade(WHITE), 0.35))
    p.act(calendar(), 474, 230, 1.15, 4, shadow=0)
    p.add(rug(300, 840, 280, CORAL, CREAM, TEAL, CREAM))
    p.put(bed(), 256, 800, 1.1, shadow=220)
    p.act(figure("jump", "joy", "pyjamas", front_hand=(104, -112)), 256, 670, 1.12, shadow=0)
    p.shine(line("M200 636v14M256 630v18M312 634v14", WHITE, 5))
    p.act(prop("alarm-clock", 70), 90, 870, turn=-10, shadow=34)
    p.act(sneaking_present(), 510, 884, 0.72, shadow=60)
    return p


def no_letters():
    p = Picture("day")
    p.sky(600)
    p.shine(at(cloud(seed=2), 130, 100, 1.1), at(cloud(seed=6), 500, 70, 0.7))
    p.add(hills(560, 60, LEAF, 1, trees=1), far=0.55)
    p.add(
        fence(-10, 620, 690),
        ground([(-20, 690), (300, 680), (620, 692)], GRASS),
        grass((0, 700, 600, 900), 24),
        far=0.1,
    )
    p.act(letterbox(), 450, 560, 1.1, shadow=0)
    p.act(sneaking_present() + at(prop("love-letter", 64), -30, -124, turn=-14), 474, 326, 0.9, shadow=0)
    zid = figure("point", "sad", "party", turn=0.8, look=(1, -0.4), front_hand=(118, -104), lean=0, tilt=-6)
    p.act(zid, 220, 886, 1.4, shadow=0)
    p.put(bloom(WHITE, 130), 560, 910, 0.9)
    p.put(fern(), 430, 1000, 0.7, -10, far=-0.3)
    return p


def nothing_to_see():
    p = Picture("golden")
    p.sky(560)
    p.shine(at(cloud(CREAM, 3), 130, 100))
    p.put(street(-20, 660, 0.7, STONE, 1, (4, 5)), 0, 500, far=0.7)
    p.put(street(20, 720, 1.0, NAVY, 4, (2, 3)), 0, 580, far=0.35)
    p.add(paving((0, 580, 600, 900), "#D8CCD4"))
    for x, size, turn, color in ((420, 1.9, 14, RED), (410, 2.3, -2, TEAL), (400, 1.9, -18, PLUM)):
        p.act(balloon(color), x, 570, size, turn, shadow=0)
    p.act(
        at(layer_cake(), 0, -96)
        + line("M-70-96V-20M70-96V-20", BARK, 10)
        + both_sides(line(ring(70, -16, 12), NAVY, 8)),
        490,
        740,
        0.92,
        shadow=110,
    )
    behind = {"back_hand": (-30, -20), "front_hand": (30, -20)}
    p.act(figure("stand", "calm", "jumper", "bear", turn=-0.5, look=(-1, -1), **behind), 400, 770, 1.0, flip=True)
    p.act(
        figure("gasp", "scared", "dress", "rabbit", look=(1, -1), back_hand=(-90, -50), front_hand=(90, -56)),
        490,
        892,
        0.68,
        flip=True,
    )
    p.act(figure("wave", "happy", "party", turn=0.8, look=(1, 0), tail=10), 160, 800, 0.96)
    p.act(sneaking_present(), 290, 888, 0.66, flip=True, shadow=60)
    return p.mirrored()


def all_alone():
    p = Picture("sunset")
    p.sky(520)
    p.shine(stars((0, 0, 600, 180), 24), sun(70, 330, 44))
    p.add(
        ground([(-20, 440), (200, 400), (420, 380), (620, 340)], LILAC),
        grass((0, 440, 600, 540), 22, PLUM, 12),
        flowers((0, 440, 600, 540), 14, WHITE, 3),
        far=0.15,
    )
    p.act(house(CREAM, RED), 540, 362, 0.8, shadow=0)
    bearer = figure("sneak", "wink", GUEST, "bear", hold=at(layer_cake(), 20, -6, 0.7))
    p.act(bearer, 380, 392, 0.42, shadow=0)
    p.act(
        figure("sneak", "keen", PARTY_DRESS, "rabbit", hold=at(balloon(RED), scale=2, turn=8)), 250, 402, 0.38, shadow=0
    )
    p.act(sneaking_present(), 140, 414, 0.42, shadow=0)
    p.add(hills(560, 30, PINE, 2), at(bush(LEAF, 1), 40, 660, 1.4), at(bush(LEAF, 3), 560, 660, 1.4), far=0.15)
    p.add(ground([(-20, 680), (300, 664), (620, 680)], TEAL), grass((0, 700, 600, 900), 26, PINE))
    p.put(bench(), 310, 860, 1.1, shadow=210)
    p.shine(glow(410, 660, 110))
    p.act(
        figure("offer", "sad", "party", look=(1, 1), hold=at(cupcake(), 26, -2, 0.9), front_hand=(104, -22), tail=-20),
        256,
        772,
        1.16,
        shadow=0,
    )
    p.put(fern(), 610, 980, 0.8, -22, far=-0.55)
    return p


def parlour(p):
    p.add(room(680, "#B4688A"), rug(300, 810, 320, TEAL, CREAM, GOLD, CREAM))
    p.add(bunting((-10, 40), (300, 170), (610, 40), 11, (GOLD, WHITE, TEAL, CORAL)))


def in_the_dark():
    p = Picture("night")
    parlour(p)
    doorway = arch(20, 270, 220, 412)
    p.shine(path(doorway, fall("#A8609E", "#F58E7C", "#FFD48C")), path("M20 682H240L420 900H-20Z", LAMP, 0.3))
    p.shine(
        clipped(doorway, stars((20, 280, 240, 420), 12) + Picture("sunset").lit(hills(500, 40, LILAC, 1, trees=1), 0.2))
    )
    p.add(line(doorway, WOOD, 16))
    for x, y, color in ((290, 330, RED), (350, 300, GOLD)):
        p.put(balloon(color), x, y, 0.9)
    shade = at(lampshade(), 0, -32)
    stiff = {"back_hand": (-40, -6), "front_hand": (40, -6)}
    p.put(figure("stand", "calm", GUEST._replace(hat=shade), "bear", turn=0, look=(-1, 0), **stiff), 484, 680, 1.1)
    p.put(head("wow", PARTY_DRESS, "rabbit", -0.5, (-1, 0)), 350, 580, 0.8, -8)
    for x, y in ((316, 586), (368, 578)):
        p.shine(at(eye("wide", (-1, 0)), x + 1, y, 0.8, -8))
    p.shine(*(at(eye("wide", (-1, 0)), x, 478, 0.9) for x in (444, 517)))
    p.put(sofa(), 440, 810, 0.96, shadow=170)
    p.act(
        figure("sneak", "scared", "party", turn=0.8, look=(1, 0), hold=at(cupcake(), 8, -4, 0.7), lean=2, tail=10),
        150,
        770,
        0.94,
    )
    p.shine(glow(246, 610, 60))
    p.act(sneaking_present(), 440, 890, 0.74, flip=True, shadow=60)
    return p


def surprise():
    p = Picture("lamp")
    parlour(p)
    p.shine(halo(300, 520, 400, LAMP, 0.1, 5), confetti((0, 100, 600, 900), 110))
    for x, y, turn, color in ((60, 400, -8, TEAL), (110, 330, 0, GOLD), (540, 350, 8, MINT), (470, 330, -6, RED)):
        p.act(balloon(color), x, y, 1.1, turn, shadow=0)
    p.act(figure("jump", "joy", PARTY_DRESS, "rabbit"), 250, 540, 0.82, -6, shadow=0)
    p.act(
        figure("jump", "joy", GUEST._replace(hat=at(lampshade(), 0, -50, 0.6, 10)), "bear"), 466, 660, 0.92, flip=True
    )
    p.shine(glow(390, 630, 100))
    p.act(layer_cake(), 380, 850, 0.92, shadow=140)
    p.act(figure("jump", "joy", "party", turn=0.7, tail=0), 166, 890, 1.06)
    p.act(
        at(figure("jump", "joy", GUEST, "mouse"), 0, -10, 0.56)
        + solid(frame(-50, -60, 100, 60, 5), TEAL, 8, box(-8, -60, 16, 60, GOLD)),
        534,
        886,
        0.8,
        shadow=56,
    )
    return p


PICTURES = (today, no_letters, nothing_to_see, all_alone, in_the_dark, surprise)
