"""A bottled map leads to Grandmother's toy chest. She sent it herself, and her parrot knows the way all along."""
from ..kit import *
from ..wardrobe import Outfit, apron, stripes

PAPER, SOIL = "#FBE6B8", "#8A5A52"
CROSSED_BONES = line("M-15-80L15-60M15-80L-15-60", CREAM, 5) + path(ring(0, -80, 10) + frame(-5, -74, 10, 8, 2), CREAM)
PIRATE_HAT = (
    line("M-76-44Q-52-60-42-88 0-126 42-88 52-60 76-44 0-58-76-44Z", GOLD, 5, fill=soft(NAVY))
    + CROSSED_BONES
    + path(ring(-4, -80, 2.6) + ring(4, -80, 2.6), NAVY)
)
PIRATE = Outfit(PIRATE_HAT, CREAM, stripes(BLUE), NAVY, BARK, ears=14)
SPECTACLES = both_sides(line(ring(33, 3, 23), PLUM, 4)) + line("M-10 0Q0-7 10 0", PLUM, 4)
BUN = solid(puff(0, -92, 22, 17, 7), "#E6E0F0", 4) + solid(puff(0, -58, 50, 19, 10, 1), "#F6F2FA", 4)
GRANDMOTHER = Outfit(BUN + at(SPECTACLES, 8.5), PLUM, apron(CREAM), PLUM, scarf=LILAC, ears=20)


def aged(drawing):
    """Grandmother has Zid's shape, so her orange fur is turned to silver."""

    def silver(color):
        red, green, blue = channels(color)
        return mix("#6E6288", "#DAD2E2", (green - 70) / 100) if red > 190 and 92 < green < 165 and blue < 85 else color

    return recolored(drawing, silver)


def parrot(flying=False, eye_kind="open"):
    tail = path(leaf(-12, -22, 74, 226, 0.2), BLUE) + path(leaf(-8, -22, 62, 208, 0.2), GOLD)
    crest = path("".join(leaf(8, -100, 34, turn, 0.3) for turn in (-62, -32, -4)), GOLD)
    body = solid("M-20-12C-36-44-22-64-18-84-12-116 38-114 38-80 38-60 34-20 12-10Q-6-2-20-12Z", RED, 6)
    beak = solid("M30-92C58-96 62-66 48-56Q44-70 30-68Z", GOLD, 3)
    feathers = path("".join(leaf(0, 0, 60 - i * 6, 200 + i * 14, 0.3) for i in range(3)), BLUE)
    wing = feathers + path(leaf(2, -4, 40, 210, 0.5), GOLD)
    looks = oval(18, -84, 13, 15, CREAM) + at(eye(eye_kind, (0.5, 0)), 19, -84, 0.6)
    feet = line("M-6-10V0h8M8-10V0h8", AMBER, 5)
    return tail + feet + crest + body + beak + looks + at(wing, 0, -58, 1.4 if flying else 1, 86 if flying else 0)


def bottle():
    """Around (0, 0), with the rolled map inside."""
    glass = "M-13-92H13V-56Q38-44 38-18V56Q38 70 24 70H-24Q-38 70-38 56V-18Q-38-44-13-56Z"
    ribbon_and_cross = line("M-16 8H16", RED, 8) + line("M-6-24l12 14m0-14l-12 14", RED, 4)
    roll = solid(frame(-15, -36, 30, 94, 6), PAPER, 6, ribbon_and_cross)
    return (
        box(-10, -112, 20, 30, soft(WOOD), 4)
        + solid(glass, "#58C0A4", 8, at(roll, turn=10))
        + line("M-27-16V40", WHITE, 6, 0.7)
        + line("M-13-90H13", MINT, 9)
    )


def cross(size, width):
    return line(f"M{-size} {-size}L{size} {size}M{size} {-size}L{-size} {size}", RED, width)


def rope_bridge(start, pull, end):
    """Two of its planks are missing."""
    steps = [along(start, pull, end, i / 14) for i in range(15)]
    planks = "".join(at(box(-15, -8, 30, 22, soft(WOOD), 3), x, y, turn=h - 90) for x, y, h in steps[:9] + steps[11:])
    rope = line(f"M{pairs(start)}Q{pairs(pull, end)}", SAND, 4)
    ties = line("".join(f"M{pairs((x, y))}v-62" for x, y, _ in steps[::2]), SAND, 3)
    posts = line("".join(f"M{pairs((x, y + 14))}v-92" for x, y in (start, end)), BARK, 15)
    return rope + planks + ties + at(rope, 0, -62) + posts


def chart():
    """Around (0, 0): the beach, the bridge and the tree of the following pictures, signed with spectacles."""
    sheet = (
        "M-240-180Q-120-166 0-180T240-176L234-60 216-48 236-36 242 180Q120 166 0 180T-240 176L-234 70-218 58-238 44Z"
    )
    coast = "M-260-40C-170-50-190 60-130 100S-60 150-70 200H-260Z"
    river = line("M-10-190C40-100-40-40 10 30S90 120 60 200", "#8FCBE0", 34)
    planks = at("".join(box(x, -22, 12, 44, WOOD, 3) for x in range(-44, 40, 15)), 0, 4, turn=-20)
    route = (along((-150, 80), (-100, 0), (-50, 20), i / 4) for i in range(5))
    onward = (along((58, -14), (110, -10), (124, 34), i / 3) for i in range(4))
    marks = (
        path(coast, "#8FCBE0")
        + line("M-224 130q10 10 20 0q10 10 20 0M-170 156q10 10 20 0q10 10 20 0", WHITE, 4)
        + river
        + planks
        + at(bottle(), -192, 70, 0.36, 30)
        + at(mountain(), -130, -70, 0.36)
        + at(pine(), -66, -40, 0.3)
        + at(tree(), 160, 0, 0.48)
        + path("".join(ring(x, y, 6) for x, y, _ in (*route, *onward)), RED)
        + at(cross(22, 14), 168, 62)
        + at(SPECTACLES, 150, 136, 0.6, -8)
        + at(path(HEART, RED), 206, 132, 0.26, 12)
    )
    return solid(sheet, PAPER, 8, marks + line(sheet, WOOD, 12, 0.5))


def spade():
    blade = solid("M-24 56H24V90Q22 112 0 122-22 112-24 90Z", ICE, 6)
    return line("M0-50V60M-14-52H14", WOOD, 9) + blade


def coffer():
    bands = line("M-84-130V0M84-130V0M-130-112H130", GOLD, 15) + line("M-130-40H130M-130-76H130", INK, 2, 0.2)
    hearts = both_sides(at(path(HEART, ROSE), 46, -50, 0.34))
    lock = solid(frame(-19, -112, 38, 46, 10), GOLD, 4, path(ring(0, -94, 6) + "M0-96L6-76H-6Z", INK))
    return solid(frame(-124, -120, 248, 120, 10), TEAL, 14, bands + hearts) + lock


def shut_chest():
    return solid("M-124-116C-124-206 124-206 124-116Z", TEAL, 10, line("M-84-190v80M84-190v80", GOLD, 15)) + coffer()


def jack_in_the_box():
    spring = line("M0 0" + "l20-9-40-9 20-5" * 4, BLUE, 6)
    cap = both_sides(path("M0-30Q30-84 62-46Q38-50 34-18Z", PLUM) + path(ring(62, -44, 8), GOLD))
    jester = path(puff(0, 38, 40, 12, 9), RED) + cap + solid(ring(0, 0, 40), CREAM, 5)
    return spring + at(jester + at(face("joy", nose=None), 0, 2, 0.56), 0, -136)


def toy_train():
    wheels = "".join(line(ring(x, -r, r - 3), NAVY, 6, fill=GOLD) for x, r in ((-30, 20), (12, 14), (44, 14)))
    boiler = box(26, -90, 20, 36, GOLD, 4) + solid(frame(-14, -62, 78, 42, 16), BLUE, 6)
    cab = solid(frame(-56, -86, 50, 68, 5), RED, 6, box(-44, -74, 26, 22, CREAM, 5)) + box(-63, -94, 64, 11, NAVY, 5)
    return boiler + cab + wheels


def open_chest():
    lid = line("M-116-120L-128-250Q0-306 128-250L116-120Z", TEAL, 14, fill=fall(PLUM, CORAL, GOLD))
    portrait = line(ring(0, 0, 50, 54), GOLD, 7, fill=MINT) + at(aged(head("wink", GRANDMOTHER)), -2, 14, 0.4)
    toys = at(prop("teddy-bear", 100), -82, -92, turn=-14) + at(toy_train(), 20, -100, 0.7, -10)
    return lid + at(portrait, -24, -226, turn=-5) + at(jack_in_the_box(), 80, -112, 0.92, 4) + toys + coffer()


def the_bottle():
    p = Picture("morning")
    p.sky(420)
    p.shine(sun(110, 180, 42), at(cloud(seed=2), 450, 130, 1.1), gulls((270, 90, 0.9), (320, 200, 0.6)))
    p.put(island(130, 60) + at(lighthouse(), 10, -50, 0.7), 90, 420, far=0.5)
    p.add(sea(420, BLUE, 110))
    boat = solid("M-130-70H140Q120 0 70 0H-80Q-116-10-130-70Z", RED, 10, line("M-140-56H140", CREAM, 10))
    p.put(
        at(aged(figure("wave", "wink", GRANDMOTHER)), 0, -10) + boat + oval(0, 0, 150, 12, WHITE, 0.6),
        490,
        470,
        0.46,
        -3,
        True,
    )
    shore = [(-20, 600), (180, 640), (340, 740), (470, 850), (620, 880)]
    p.add(line(curve(shore), ICE, 80, 0.4), line(curve(shore), WHITE, 34), ground(shore, "#F6DFAE"))
    p.add(specks((0, 760, 340, 900), 30, WOOD, 2, 0.5))
    p.act(figure("point", "wow", turn=0.8, look=(1, 1), front_hand=(96, -30), tilt=2, tail=4), 206, 820, 1.24)
    p.shine(glow(450, 730, 140, WHITE), line(ring(456, 776, 116, 22), WHITE, 3, 0.7))
    p.act(bottle(), 470, 740, 1.15, -62, shadow=0)
    p.shine(foam([(430, 780, 18), (466, 790, 22), (506, 792, 20), (540, 782, 15)]))
    p.act(parrot(), 500, 708, 1.0, flip=True, shadow=0)
    p.shine(path(twinkle(392, 630, 20) + twinkle(572, 700, 13), WHITE))
    p.put(prop("spiral-shell", 50), 320, 884, shadow=28)
    p.put(rock(), 20, 920, 1.2, far=-0.45)
    return p


def the_map():
    p = Picture("day")
    p.sky(760)
    p.shine(at(cloud(seed=5), 90, 110, 0.9), at(cloud(seed=1), 540, 70, 0.7))
    p.add(sea(430), far=0.3)
    p.add(ground([(-20, 720), (300, 740), (620, 710)], "#F6DFAE"))
    p.act(figure("stand", "keen", PIRATE, turn=0.2, look=(0.6, 1), tail=8), 280, 720, 2.0, shadow=0)
    paws = both_sides(oval(170, -176, 30, 25, COCOA) + line("M161-168v13M179-168v13", INK, 3))
    p.shadow(300, 874, 270)
    p.act(chart() + paws, 300, 670, 1.08, -3, shadow=0)
    p.act(parrot(), 536, 474, 1.05, -4, True, shadow=0)
    return p


def the_bridge():
    p = Picture("rain")
    p.sky(620)
    p.put(mountain(), 120, 430, 1.3, far=0.65)
    p.put(mountain(), 430, 440, 1.0, far=0.55)
    p.put(cloud(seed=3), 480, 110, 1.2, far=0.3)
    p.add(hills(450, 30, PINE, 1, trees=1), box(0, 600, 600, 300, fall(darker(PINE, 0.1), NAVY)), far=0.45)
    streams = line("M280 640v110M310 470v70M330 660v130M300 770v70M346 520v90", WHITE, 5, 0.7)
    p.add(path("M270 436H350Q376 600 380 900H240Q250 600 270 436Z", fall(ICE, BLUE, ICE)), streams, far=0.15)
    p.shine(foam([(250, 850, 30), (372, 842, 34), (310, 866, 44), (190, 896, 44), (420, 892, 48), (290, 916, 54)]))
    seams = line("M0 640l70 14M30 740l90-10M0 810l60 12M520 620l80-10M490 730l70 12M520 820h80", INK, 4, 0.2)
    for cliff in (
        "M-20 540H90L116 620 96 680 140 760 150 910H-20Z", "M620 500H490L470 600 494 660 450 780 440 910H620Z"
    ):
        p.add(solid(cliff, "#A88490", 18, seams))
    p.add(path(puff(20, 542, 80, 16, 12) + puff(566, 502, 86, 16, 12), GRASS))
    p.put(tree(LEAF, 2), 576, 496, 0.9)
    p.act(rope_bridge((76, 544), (290, 690), (506, 506)), 0, 0, shadow=0)
    arms = {"back_hand": (-96, -66), "front_hand": (98, -60), "lean": -6}
    zid = figure("sneak", "scared", PIRATE, look=(0.6, 1), hold=at(chart(), 24, -16, 0.17, 18), wind=36, **arms)
    p.act(zid, 256, 600, 0.86, shadow=0)
    for x, y, turn in ((372, 690, 40), (396, 770, -30)):
        p.act(box(-20, -7, 40, 15, soft(WOOD), 3), x, y, turn=turn, shadow=0)
    p.shine(line("M366 630v30M384 624v26M400 716v26", WHITE, 3, 0.6), rain((0, 0, 620, 860), 60))
    p.act(parrot(True), 330, 270, 0.9, 30, shadow=0)
    p.put(fern(), 0, 980, 0.9, 20, far=-0.6)
    return p.mirrored()


def digging():
    p = Picture("sunset")
    p.sky(440)
    p.shine(stars((0, 0, 600, 140), 20), sun(250, 290, 40))
    p.add(hills(400, 40, LILAC, 1, trees=1), far=0.5)
    p.act(aged(figure("gasp", "joy", GRANDMOTHER, lean=14)), 506, 440, 0.5, flip=True, shadow=0)
    p.put(tree(LEAF, 2), 550, 446, 1.4)
    p.add(box(0, 440, 600, 460, fall("#D8A878", darker(SOIL, 0.3))), specks((0, 470, 600, 900), 50, SAND, 5, 0.25))
    p.add(line("M520 440q-10 70-50 110M540 440q10 80 50 130M530 450q6 60-10 130", BARK, 9))
    pit = "M80 436C50 560 60 690 200 690Q290 690 330 722C420 700 380 600 366 436Z"
    p.add(path(pit, "#46304E"), line("M-10 442H74M372 442H610", GRASS, 20))
    p.add(solid("M-50 436Q10 330 84 436Z", WOOD))
    p.shine(glow(400, 770, 220, GOLD, 0.6))
    p.act(shut_chest(), 410, 866, 0.94, -8, shadow=0)
    arms = {"back_hand": (52, -34), "front_hand": (76, -12)}
    p.act(
        figure("stand", "keen", PIRATE, look=(1, 1), hug=at(spade(), 10, 10, 0.8, -44), tail=14, **arms), 226, 686, 1.04
    )
    p.shine(path(twinkle(356, 690, 26) + twinkle(520, 680, 14) + twinkle(260, 800, 12), LAMP))
    p.add(*(path(puff(x, y, r, r * 0.8, 6), SOIL) for x, y, r in ((104, 346, 13), (66, 330, 9), (34, 356, 11))))
    p.act(prop("bone", 70), 70, 790, turn=20, shadow=0)
    p.act(prop("spiral-shell", 50), 180, 870, turn=-20, shadow=0)
    p.act(prop("worm", 56), 540, 650, shadow=0)
    p.act(parrot(), 404, 432, 0.7, -10, True, shadow=0)
    return p


def the_treasure():
    p = Picture("night")
    p.sky(660)
    p.shine(stars((0, 0, 600, 420), 50, 4), at(moon(), 100, 120, 0.5))
    p.add(hills(590, 50, PINE, 2, trees=1), far=0.5)
    p.put(tree(LEAF, 2), 560, 680, 2.1, far=0.1)
    p.add(ground([(-20, 680), (300, 664), (620, 680)], GRASS), grass((0, 700, 600, 900), 24))
    p.shine(halo(420, 580, 340, "#FFB860", 0.12, 5), glow(380, 830, 300, GOLD, 0.5, 0.3))
    p.shine(at(rays(0, 0, range(140, 221, 16), 620, LAMP, 0.5), 420, 700, turn=180), stars((330, 300, 580, 480), 16, 2))
    p.act(open_chest(), 428, 836, 1.16, shadow=140)
    p.act(figure("gasp", "wow", PIRATE, turn=0.8, look=(1, -0.5), tail=10), 164, 850, 1.1)
    p.act(parrot(True, "wide"), 270, 330, 1.0, -14, shadow=0)
    p.put(fern(), 620, 1000, 0.8, -24, far=-0.55)
    return p


def grandmother():
    p = Picture("golden")
    p.add(room(670, "#6FB0A0", pattern="sprigs"))
    view = box(0, 0, 600, 400, fall(*p.light.sky)) + sun(150, 240, 26) + p.lit(sea(270, BLUE, 150), 0.2)
    p.add(window(66, 90, 180, 240, view, RED))
    p.put(shelf(240, *[at(bottle(), 0, -35, 0.5)] * 4), 460, 330)
    p.put(chart(), 460, 130, 0.42, 4)
    p.add(rug(300, 790, 330, PLUM, CREAM, ROSE, CREAM))
    tufts = path("".join(ring(x, y, 5) for x in (-70, 0, 70) for y in (-270, -200)), darker(BLUE, 0.5))
    rests = both_sides(solid(frame(96, -170, 54, 150, 26), BLUE) + line("M110-20V0", BARK, 16))
    p.put(
        solid(arch(-124, -340, 248, 300), BLUE, 14, tufts) + box(-110, -96, 220, 76, soft(BLUE), 16) + rests, 440, 750
    )
    granny = aged(figure("offer", "joy", GRANDMOTHER, hold=mug(), front_hand=(76, -30), tail=14))
    p.act(granny, 440, 672, 0.94, flip=True, shadow=0)
    p.act(parrot(eye_kind="laugh") + at(PIRATE_HAT, 10, -76, 0.5, -6), 156, 330, 0.9, shadow=0)
    teddy = at(prop("teddy-bear", 84), 8, 46, turn=8)
    hands = {"back_hand": (-20, -24), "front_hand": (52, -24)}
    p.act(figure("sit", "joy", PIRATE._replace(hat="", ears=0), hug=teddy, **hands), 190, 840, 1.1)
    p.shine(at(solid(HEART, CORAL), 262, 470, 0.44, -12))
    p.act(toy_train(), 400, 868, 1.0, shadow=66)
    p.act(at(jack_in_the_box(), 0, -40, 0.6, 6) + solid(frame(-30, -52, 60, 52, 6), GOLD, 6), 536, 876, 0.9, shadow=40)
    return p


PICTURES = (the_bottle, the_map, the_bridge, digging, the_treasure, grandmother)
