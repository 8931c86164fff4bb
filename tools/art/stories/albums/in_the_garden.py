"""One stubborn seed wants a lullaby, and repays it with a coach. The worm follows it all closely."""
from ..kit import *
from ..wardrobe import CROWN, NIGHTCAP, STRAW_HAT, Outfit

PUMPKIN, SOIL = "#F58238", "#8A5846"
PLUMED = Outfit(path(leaf(0, -58, 70, -14, 0.4), RED) + path(ring(0, -60, 9), GOLD), scarf=GOLD)


def seed(mood, look=(0, 0)):
    """Around (0, 0)."""
    outline = "M0-84C30-56 62-14 62 22 62 78-62 78-62 22-62-14-30-56 0-84Z"
    if mood == "sulky":
        pout = (
            both_sides(line("M18-18L46-26M22 4h24", INK, 5) + oval(50, 26, 12, 8, ROSE))
            + line("M-10 30Q0 18 10 30", INK, 5)
        )
    else:
        pout = face(mood, look, nose=None)
    return solid(outline, CREAM, 8, line(outline, SAND, 14)) + at(pout, 0, 16, 0.72)


def sprouted(mood):
    """The seed from the lullaby on, standing on (0, 0)."""
    leaves = line("M0-70V-104", LEAF, 9) + path(leaf(0, -100, 56, -56, 0.5) + leaf(0, -100, 62, 50, 0.5), LIME)
    return at(leaves + seed(mood), 0, -64)


def worm(mood="happy", hat=STRAW_HAT):
    body = "M-84-8Q-66-44-46-16T-4-20Q4-34 2-64"
    rings = line("M-72-32l8 14M-40-20l-10 12M-12-30l16 6", darker(ROSE), 2.5)
    features = at(face(mood, nose=None), 2, -2, 0.36) + at(hat, 0, -2, 0.4)
    return line(body, ROSE, 22) + rings + at(solid(ring(0, 0, 28, 25), ROSE, 4) + features, 2, -72)


def vine_leaf(color=LEAF):
    outline = "M0 0C-30 20-70 0-54-26-84-50-56-80-32-70Q-24-104 0-116 24-104 32-70C56-80 84-50 54-26 70 0 30 20 0 0Z"
    return solid(
        outline, color, 7, line("M0 0V-92M0-10L-48-54M0-10L48-54M0-6L-40-12M0-6L40-12", lighter(color, 0.4), 3)
    )


def tendril():
    return line("M0 0C20-40 70-30 66-64S14-92 20-66 48-54 46-68", LEAF, 6)


def pumpkin():
    lobes = "".join(
        solid(ring(x, -150, rx, ry), darker(PUMPKIN, dark), 12)
        for x, rx, ry, dark in (
            (-116, 86, 128, 0.14), (116, 86, 128, 0.14), (-62, 90, 144, 0.05), (62, 90, 144, 0.05), (0, 84, 152, 0)
        )
    )
    stalk = solid("M-30-290Q-12-320-14-356L22-366Q14-320 34-290Q0-278-30-290Z", PINE, 6)
    shine = line("M-176-190Q-168-226-146-246M-124-206Q-114-246-92-264", GOLD, 7, 0.7)
    return lobes + shine + at(tendril(), 20, -296) + at(vine_leaf(), -22, -294, 0.7, -66) + stalk


def cartwheel(radius):
    curls = "".join(
        f"M0 0Q{pairs(polar(0, 0, radius * 0.6, t + 36), polar(0, 0, radius, t))}" for t in range(0, 360, 45)
    )
    rim = line(ring(0, 0, radius), PINE, 13) + line(ring(0, 0, radius), GOLD, 4)
    return line(curls, GOLD, 5) + rim + path(puff(0, 0, 13, 13, 6), WHITE) + path(ring(0, 0, 7), AMBER)


def coach_window(inside):
    opening = arch(-104, -252, 208, 166)
    return clipped(opening, box(-110, -260, 220, 180, fall(NAVY, TEAL)) + inside) + line(opening, GOLD, 10)


def coach(passenger):
    sill = line("M-112-84H112", CREAM, 16) + at(path(HEART, CREAM), 0, -44, 0.4)
    cabin = pumpkin() + coach_window(passenger) + sill + at(CROWN, 4, -310, 0.8)
    springs = line("M-226-130c-30-10-30 40 10 44Q0-20 216-86c40-4 40-54 10-44", PINE, 11)
    return springs + at(cabin, 0, -64) + at(cartwheel(72), -136, -72) + at(cartwheel(58), 144, -58)


def watering_can():
    """Held by its handle, pouring to the right."""
    daisy = path(puff(38, 34, 12, 12, 5), WHITE) + path(ring(38, 34, 5), GOLD)
    can = (
        line("M8 0C-30 0-26 56 10 56", NAVY, 7)
        + line("M64 56L116 10", BLUE, 13)
        + at(oval(0, 0, 7, 18, GOLD), 120, 6, turn=-40)
    )
    return at(
        can + solid(frame(4, -4, 70, 74, 10), BLUE, 8, daisy),
        turn=34,
    )


def marker():
    return line("M0 0V-70", WOOD, 9) + solid(frame(-40, -128, 80, 66, 8), CREAM, 5) + at(pumpkin(), 0, -70, 0.14)


def ukulele():
    """Around its sound hole, with the neck to the right."""
    body = solid("M30 0C30-30 4-34-8-24-30-46-62-34-62 0S-30 46-8 24C4 34 30 30 30 0Z", GOLD, 5)
    neck = box(16, -7, 76, 14, BARK) + box(88, -11, 26, 22, RED, 6)
    return (
        body + neck + path(ring(0, 0, 12) + frame(-40, -12, 7, 24, 3), BARK) + line("M-36-4H100M-36 4H100", CREAM, 1.5)
    )


def earth(y):
    """The garden cut open, to show what goes on below."""
    turf = "".join(ring(x, y + 6, 24, 18) for x in range(0, 620, 40))
    layers = ground([(-20, y + 190), (200, y + 160), (420, y + 200), (620, y + 170)], darker(SOIL, 0.3))
    return box(0, y, 600, 900 - y, SOIL) + layers + specks((0, y + 40, 600, 900), 44, WOOD, 5, 0.5) + path(turf, GRASS)


def one_seed():
    p = Picture("morning")
    p.sky(520)
    p.shine(sun(90, 110), at(cloud(seed=2), 180, 200, 0.8))
    p.add(hills(440, 60, LEAF, 1, trees=1), far=0.6)
    p.add(fence(-10, 620, 560), at(bush(seed=2), 560, 580, 1.2), far=0.3)
    p.add(ground([(-20, 570), (300, 556), (620, 570)], GRASS), grass((0, 590, 600, 740), 20))
    p.add(ground([(-20, 800), (300, 756), (620, 760)], SOIL), specks((0, 810, 600, 900), 24, WOOD, 4, 0.6))
    p.add(oval(420, 846, 80, 24, WOOD), oval(420, 846, 60, 15, INK))
    p.put(marker(), 546, 850, 1.0, 6)
    reach = {"front_hand": (120, -40), "tilt": -6, "tail": -6}
    sulker = at(seed("sulky"), 14, -44, 0.56, 10)
    p.act(
        figure("point", "happy", "gardener", turn=0.8, look=(1, 0.3), hold=sulker, **reach),
        236,
        810,
        1.5,
    )
    p.shine(at(thought(at(pumpkin(), 0, 38, 0.22), (-60, 76)), 430, 230, 1.3))
    p.act(worm(), 170, 896, 0.7, shadow=0)
    p.put(vine_leaf(), 10, 930, 1.1, 30, far=-0.4)
    return p


def it_will_not_come_up():
    p = Picture("day")
    p.sky(560)
    p.shine(at(cloud(seed=5), 440, 80, 0.9))
    p.add(hills(470, 60, LEAF, 2, trees=1), far=0.6)
    p.add(fence(-10, 620, 560), far=0.3)
    p.add(
        at(bloom(ROSE, 400, -10), 556, 560),
        at(bloom(WHITE, 300, -16), 510, 560, 0.8),
        at(bloom(LILAC, 440, 16), 30, 560),
    )
    p.add(earth(556))
    for x, tall in ((40, 130), (110, 100), (560, 120)):
        p.add(line(f"M{x} 580q-14 {tall / 2} 4 {tall}m-8 {-tall * 0.4}l-22 24m22-46l26 26", CREAM, 3.5, 0.6))
    p.act(
        figure("point", "keen", "gardener", turn=0.8, look=(1, 1), hold=watering_can(), front_hand=(100, -84), tilt=-4),
        190,
        556,
        1.14,
    )
    drops = "".join(f"M{410 + i * 5} {510 - i * 6}q{6 + i * 8} 20 {2 + i * 11} {44 + i * 6}" for i in range(-1, 3))
    p.shine(
        line(drops, ICE, 4), path("".join(leaf(x, y, 20, 0, 0.5) for x, y, _ in scatter((350, 596, 480, 640), 6)), ICE)
    )
    shelter = at(recolored(umbrella(), lambda color: SAND if color == BARK else color), 70, 20, 0.8, -16)
    p.add(solid(puff(410, 770, 136, 112, 12), darker(SOIL, 0.75)))
    p.act(shelter + seed("sulky"), 394, 812, 0.8, shadow=0)
    p.add(line("M-20 850Q80 800 190 826", darker(SOIL, 0.75), 110))
    p.act(worm("wow"), 176, 866, 0.9, shadow=0)
    return p.mirrored()


def the_lullaby():
    p = Picture("night")
    p.sky(580)
    p.shine(stars((0, 0, 600, 420), 60), halo(490, 120, 170, ICE, 0.06), at(moon(), 490, 120, 0.66, 10))
    p.add(hills(500, 60, PINE, 3, trees=1), far=0.55)
    p.add(fence(-10, 620, 600), far=0.2)
    p.add(earth(600))
    p.shine(fireflies((0, 200, 600, 520), 10), glow(540, 550, 110), halo(410, 770, 190, LAMP, 0.1))
    p.act(lantern(), 540, 516, shadow=0)
    song = at(ukulele(), -12, 4, 0.9, -16)
    p.act(
        figure("sit", "asleep", "pyjamas", hug=song, back_hand=(-14, -10), front_hand=(78, -36), tilt=4), 210, 600, 1.32
    )
    note = oval(0, 0, 11, 8, LAMP) + line("M9-1V-40q4 12 16 14", LAMP, 4)
    p.shine(*(at(note, x, y, 1, turn) for x, y, turn in ((440, 320, -10), (480, 400, 12), (424, 460, -6))))
    shoot = (
        line("M410 720C380 670 440 640 420 570", LIME, 10)
        + path(leaf(420, 572, 56, -56, 0.5) + leaf(420, 572, 62, 50, 0.5), LIME)
    )
    p.act(shoot + line("M400 830q-10 30-40 44M420 830q10 30 44 40M410 830v56", CREAM, 4), 0, 0, shadow=0)
    p.act(seed("joy"), 410, 780, 1.0, shadow=0)
    p.add(line("M-20 830Q80 770 190 796", INK, 120))
    p.act(worm("asleep", NIGHTCAP), 170, 840, 0.9, shadow=0)
    return p


def overnight():
    p = Picture("morning")
    p.sky(620)
    p.shine(sun(80, 130), at(cloud(seed=3), 520, 70, 0.7))
    p.add(hills(520, 60, LEAF, 3, trees=1), far=0.6)
    p.put(house(CREAM, RED), 60, 560, 0.7, far=0.25)
    p.add(fence(-10, 620, 610), ground([(-20, 610), (300, 600), (620, 610)], GRASS), grass((0, 690, 600, 900), 30))
    p.act(pumpkin() + at(sprouted("wink"), -112, -276, 0.56, -14), 400, 650, 1.36, 3, shadow=200)
    p.add(line("M620 690C520 620 470 750 380 690", PINE, 12), at(tendril(), 470, 706, 1, 110))
    p.add(at(vine_leaf(), 560, 690, 1.1, 24), at(vine_leaf(GRASS), 400, 700, 0.8, -30))
    p.put(marker(), 320, 760, 0.8, -14)
    p.act(figure("gasp", "wow", "pyjamas", turn=0.8, look=(1, -1), tilt=-8, tail=-14), 166, 884, 0.92)
    p.act(mug(), 256, 850, 0.9, 30, shadow=0)
    p.act(worm("wow", NIGHTCAP), 400, 880, 0.8, shadow=0)
    p.put(vine_leaf(), 590, 940, 1.4, -30, far=-0.4)
    return p


def the_coachbuilders():
    p = Picture("golden")
    p.sky(440)
    p.shine(at(cloud(CREAM, 1), 500, 80, 0.8))
    p.add(hills(390, 60, LEAF, 1, trees=1), far=0.55)
    p.put(tree(PINE, 2), 60, 490, 1.5, far=0.1)
    p.add(
        ground([(-20, 470), (300, 450), (620, 466)], GRASS),
        grass((0, 520, 600, 900), 36),
        flowers((320, 580, 600, 660), 6),
    )
    hammer = at(at(prop("hammer", 86, {"#B4ACBC": ICE, "#7D4533": RED}), 26, 14, flip=True), turn=-22)
    carpenter = at(figure("wave", "joy", "builder", "mouse", hold=hammer), -14, -50, 0.58)
    p.act(pumpkin() + coach_window(carpenter) + at(sprouted("happy"), 124, -270, 0.46, 16), 390, 540, shadow=180)
    p.act(cartwheel(62), 524, 500, shadow=0)
    p.act(cartwheel(92), 400, 770, shadow=0)
    p.shadow(400, 868, 90)
    push = {"back_hand": (70, -50), "front_hand": (104, -66), "tilt": -14}
    p.act(figure("walk", "keen", "gardener", turn=0.9, look=(1, 0), **push), 190, 866, 1.1)
    p.put(prop("toolbox", 64), 546, 884, shadow=40)
    p.act(worm("keen"), 556, 826, 0.56, shadow=0)
    return p


def off_to_the_ball():
    p = Picture("night")
    p.sky(640)
    p.shine(stars((0, 0, 600, 480), 70, 4), halo(110, 110, 150, ICE, 0.06), at(moon("wow", (1, 1)), 110, 110, 0.56))
    towers = "".join(
        box(x - 20, -h, 40, h, soft(CREAM)) + path(f"M{x - 28} {-h}l28-64 28 64Z", PLUM) + path(
            arch(x - 7, 18 - h, 14, 26), LAMP
        )
        for x, h in ((-60, 110), (60, 120), (0, 180))
    )
    p.shine(halo(510, 290, 170, LAMP, 0.07))
    p.put(box(-60, -70, 120, 70, CREAM) + towers + path(arch(-16, -46, 32, 46), LAMP), 510, 380, 0.9, far=0.1)
    p.add(ground([(-20, 560), (260, 500), (490, 374), (620, 390)], PINE), far=0.45)
    p.add(line("M510 382C440 440 620 470 560 540S560 640 640 680", SAND, 16), far=0.3)
    p.add(
        ground([(-20, 680), (300, 660), (620, 650)], GRASS), trail((-80, 790), (300, 790), (700, 840), 150, 190, CREAM)
    )
    p.shine(glow(240, 760, 300, GOLD, 0.5, 0.3), fireflies((0, 240, 600, 640), 12))
    p.act(coach(at(figure("wave", "joy", "king", turn=0.3), -6, -34, 0.72)), 220, 810, 0.94, shadow=200)
    p.act(sprouted("joy"), 340, 500, 0.46, 20, shadow=0)
    p.shine(glow(440, 610, 70), at(lantern(), 440, 566, 0.8), line("M404 584q16-30 36-18", GOLD, 5))
    p.act(worm("joy", CROWN), 126, 490, 0.62, -16, shadow=0)
    p.shine(line("M424 720Q470 750 534 728M424 720Q430 820 490 836", GOLD, 4))
    p.act(figure("run", "joy", PLUMED, "mouse"), 544, 770, 0.42)
    p.act(figure("run", "happy", PLUMED, "mouse"), 496, 886, 0.46)
    p.put(fern(), 0, 980, 0.7, 24, far=-0.55)
    return p


PICTURES = (one_seed, it_will_not_come_up, the_lullaby, overnight, the_coachbuilders, off_to_the_ball)
