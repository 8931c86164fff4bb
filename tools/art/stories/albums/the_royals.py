"""The wind takes the King of Hearts' crown, and a bird has a use for it. Meanwhile the teapot has to do."""
from ..kit import *
from ..wardrobe import Outfit

DIAMOND = "M0-50Q16-20 40 0 16 20 0 50-16 20-40 0-16-20 0-50Z"
SPADE = "M0-50C8-30 46-12 46 12 46 36 14 38 5 22Q6 40 18 50H-18Q-6 40-5 22C-14 38-46 36-46 12-46-12-8-30 0-50Z"
CLUB = ring(0, -26, 23) + ring(-25, 10, 23) + ring(25, 10, 23) + "M-8-10H8Q4 36 18 50H-18Q-4 36-8-10Z"
SUITS = ((HEART, RED), (SPADE, NAVY), (DIAMOND, RED), (CLUB, NAVY))
HEARTS, SPADES, DIAMONDS, CLUBS = SUITS

BERET = path(leaf(10, -70, 84, 34, 0.3), WHITE) + solid("M-52-48C-84-92 60-108 58-52Q0-62-52-48Z", PLUM, 6)
TABARD = path("M2-90H70V40H2Z", CREAM) + at(path(*CLUBS), 24, -22, 0.3) + at(path(DIAMOND, GOLD), -20, -22, 0.32)
PAGE = Outfit(BERET + line("M-48-48Q0-62 54-50", GOLD, 7), PLUM, TABARD, NAVY, ears=12)


def crown(inside=""):
    """`inside` looks out between its points."""
    points = ((-76, -84), (-40, -62), (0, -70), (40, -62), (76, -84))
    back = path("M-62-20L-52-92-24-56 0-98 24-56 52-92 62-20Z", darker(AMBER, 0.2))
    outline = "M-60 0L-76-84Q-64-44-50-42L-40-62Q-26-34-16-42L0-70 16-42Q26-34 40-62L50-42Q64-44 76-84L60 0Z"
    pearls = path("".join(ring(x, y, 6.5) for x, y in points), WHITE)
    jewels = at(path(*HEARTS), 0, -28, 0.26) + both_sides(at(path(DIAMOND, TEAL), 38, -24, 0.2))
    ermine = line("M-58 0Q0 10 58 0", WHITE, 17) + line("M-44 0v5M-16 2v5M16 2v5M44 0v5", INK, 4)
    return back + inside + solid(outline, GOLD, 8, jewels) + pearls + ermine


def teapot():
    spout = path(tube((40, -24), (72, -24), (80, -66), 24, 12), BLUE)
    belly = solid(
        "M-36 0C-76-30-52-80 0-80S76-30 36 0Z",
        WHITE,
        8,
        line("M-60-12H60", BLUE, 9) + at(path(SPADE, BLUE), 0, -44, 0.34),
    )
    return (
        line("M-48-58C-92-70-88-16-50-22", BLUE, 9)
        + spout
        + belly
        + path("M-26-76Q0-100 26-76Z" + ring(0, -93, 7), BLUE)
    )


def playing_card(suit):
    """100 wide and 140 high."""
    pips = at(path(*suit), 0, -70, 0.56) + at(path(*suit), -34, -120, 0.18) + at(path(*suit), 34, -20, 0.18, 180)
    outline = frame(-50, -140, 100, 140, 10)
    return solid(outline, WHITE, 5, pips) + line(outline, SAND, 2)


def courtier(face_of, suit, hands, fur, robe="", hold=""):
    """A playing card on legs, with its head at (0, -290)."""
    cape = (
        solid("M-70-236Q-130-120-136-20Q0 0 136-20 130-120 70-236Z", robe, 14) + line("M-134-20Q0 0 134-20", WHITE, 18)
    )
    legs = both_sides(line("M30-50V-12", fur, 26) + solid("M14 2Q10-24 36-20 62-18 68-30 74 2 50 2Z", NAVY, 4))
    card = at(playing_card(suit) + line(frame(-43, -133, 86, 126, 6), GOLD, 1.6), 0, -40, 1.46)
    arms = "".join(
        path(tube((side * 72, -200), (side * 106, -180), hand, 30, 24), darker(robe or suit[1], 0.25))
        for side, hand in zip((-1, 1), hands)
    )
    paws = path("".join(ring(*hand, 16) for hand in hands), fur)
    ruff = line(puff(0, -226, 72, 22, 12), STONE, 2, fill=WHITE)
    ruff += line("M-54-226v6M-22-218v6M22-218v6M54-226v6", INK, 4)
    return (cape if robe else "") + legs + card + arms + ruff + at(face_of, 0, -290) + at(hold, *hands[1]) + paws


def king(mood, hat="", hands=((-100, -120), (100, -120)), look=(0, 0), turn=0.3, hold=""):
    whiskers = both_sides(path("M0 21C16 12 28 30 46 14 46 40 14 38 0 27Z", WHITE))
    bear = head(mood, "bare", "bear", turn, look) + at(whiskers + oval(0, 17, 8, 6, INK), turn * 17, look[1] * 8)
    return courtier(bear + at(hat, 0, -54), HEARTS, hands, "#A96F4C", RED, hold)


def queen(mood, hands=((-96, -120), (50, -226)), look=(0, 0)):
    tiara = solid("M-34-54L-40-84-18-70 0-96 18-70 40-84 34-54Z", GOLD, 4, at(path(*DIAMONDS), 0, -68, 0.18))
    return courtier(head(mood, "bare", "rabbit", 0.4, look) + tiara, DIAMONDS, hands, "#E6CFC6", TEAL)


def sceptre():
    return line("M0 40V-80", AMBER, 8) + at(line(HEART, GOLD, 16, fill=RED), 0, -96, 0.44)


def card_palace():
    def tower(x, floors, color):
        walls = "".join(at(playing_card(SUITS[(i + x // 90) % 4]), x, -140 * i) for i in range(floors))
        roof = solid("M-62 0L0-112 62 0Z", color, 12, line("M-40 0L14-90M0 0L34-56M40 0L-14-90M0 0L-34-56", CREAM, 2.5))
        flag = line("M0-110V-156", BARK, 4) + path("M0-156q24-8 50 10-26 4-50 16Z", GOLD)
        return walls + at(flag + roof, x, -140 * floors)

    towers = ((-190, 2, BLUE), (190, 2, BLUE), (-96, 1, RED), (96, 1, RED), (0, 3, RED))
    return "".join(tower(*each) for each in towers) + line(arch(-34, -110, 68, 108), GOLD, 6, fill=PLUM)


def topiary(suit, color=LEAF):
    pot = solid("M-28-40H28L20 0H-20Z", CREAM, 6)
    return (
        line("M0-30V-90", BARK, 9)
        + pot
        + at(solid(suit[0], color, 7, specks((-40, -40, 40, 40), 16, LIME, 2)), 0, -130, 1.3)
    )


def bluebird(flying=False, carries=""):
    """Around (0, 0)."""
    tail = path(leaf(-26, 4, 52, -76, 0.24) + leaf(-26, 8, 46, -100, 0.24), NAVY)
    body = solid("M-36 4C-14-6-16-42 14-42 46-42 46 30 4 30Q-24 30-36 4Z", BLUE, 5, oval(24, 18, 24, 24, CREAM))
    wing = path(leaf(2, 2, 66 if flying else 42, -36 if flying else -98, 0.42), NAVY)
    features = path("M34-24L54-16 35-10Z", AMBER) + at(eye("open"), 20, -21, 0.46) + oval(16, -8, 6, 4, ROSE)
    return tail + body + wing + at(carries, 48, -14) + features


def twig():
    return line("M-6 22L10-26M4-8l16-6", BARK, 4) + path(leaf(10, -24, 20, 20), LIME)


def chick(mood, look=(0, 0)):
    tuft = path(leaf(0, -50, 34, -24) + leaf(0, -50, 38, 16), BLUE)
    body = solid(ring(0, 0, 66, 62), lighter(BLUE, 0.4), 8, oval(0, 56, 44, 30, CREAM))
    return tuft + body + at(face(mood, look, nose="beak"), 0, -10, 0.9)


def nest():
    """The crown with its lodgers."""
    brood = ((-50, -80, -16, "joy"), (50, -80, 16, "asleep"), (0, -94, 0, "happy"))
    straws = "".join(
        f"M{n(x)} {n(y)}l{n(34 + c * 16)} {n(c * 24 - 12)}" for x, y, c in scatter((-80, -62, 36, -40), 22)
    )
    chicks = "".join(at(chick(mood), x, y, 0.42, turn) for x, y, turn, mood in brood)
    return crown(chicks + oval(0, -50, 64, 22, BARK) + line(straws, WOOD, 3.5))


def hall(wall):
    pips = "".join(
        at(path(SUITS[(row + column) % 4][0], lighter(wall, 0.2)), column * 90 + row % 2 * 45, 40 + row * 84, 0.3)
        for row in range(7)
        for column in range(8)
    )
    squares = "".join(
        "M" + pairs(*((300 + (column + u) * (70 + (row + v) * 14), 640 + (row + v) * (36 + (row + v) * 5))
                      for u, v in ((0, 0), (1, 0), (1, 1), (0, 1)))) + "Z"
        for row in range(5)
        for column in range(-5, 5)
        if (row + column) % 2
    )
    floor = box(0, 640, 600, 260, soft(CREAM)) + path(squares, NAVY, 0.35)
    return box(0, 0, 600, 640, fall(darker(wall, 0.4), wall)) + pips + floor + box(0, 618, 600, 24, soft(GOLD))


def hedge(left, right, y, height, color=GRASS):
    spots = scatter((left + 14, y - height + 24, right - 14, y), (right - left) // 9)
    dabs = "".join(leaf(a, b, 12, c * 90, 0.45) for a, b, c in spots)
    return box(left, y - height, right - left, height, fall(MINT, color, PINE), 18) + path(dabs, MINT, 0.7)


def his_pride():
    p = Picture("lamp")
    p.add(hall(TEAL))
    p.shine(
        window(50, 70, 150, 230, box(0, 0, 300, 400, fall(BLUE, ICE)) + at(cloud(), 150, 220, 0.5), RED, bars=False)
    )
    p.act(bluebird(carries=twig()), 116, 272, 0.95, shadow=0)
    p.add(line(arch(290, 200, 250, 480), GOLD, 20, fill=soft(PLUM)), at(line(HEART, GOLD, 14, fill=RED), 415, 170, 0.8))
    p.add(path("M290 690H540L640 900H200Z", soft(RED)), line("M300 690L216 900M530 690L624 900", GOLD, 6))
    p.shine(halo(410, 320, 150, LAMP, 0.1))
    p.act(king("joy", crown(), ((-104, -130), (112, -190)), turn=-0.3, hold=sceptre()), 410, 790, 1.2, shadow=130)
    p.shine(path(twinkle(500, 250, 24) + twinkle(326, 290, 16) + twinkle(526, 310, 11), WHITE))
    steps = solid(frame(-70, -122, 140, 20, 8), RED, 5) + line("M-48-98L-62 0M48-98L62 0M-54-44H54", AMBER, 11)
    p.act(steps, 158, 770, shadow=80)
    duster = line("M0 10L26-70", BARK, 6) + "".join(
        solid(puff(30 + i * 9, -80 - i * 22, 24 - i * 3, 20, 9, i), LILAC, 4) for i in range(3)
    )
    p.act(
        figure("point", "happy", PAGE, turn=0.8, look=(1, -1), hold=duster, front_hand=(104, -104)),
        156,
        650,
        0.92,
        shadow=0,
    )
    p.act(teapot(), 90, 872, 0.8, shadow=60)
    return p


def the_gust():
    p = Picture("day")
    p.sky(500)
    p.shine(at(cloud(seed=1), 300, 110, 0.9), at(cloud(seed=5), 580, 260, 0.6))
    p.add(hills(450, 70, LEAF, 2, trees=1), far=0.6)
    p.put(card_palace(), 150, 480, 0.62, 3, far=0.15)
    p.add(ground([(-20, 470), (300, 484), (620, 520)], GRASS), trail((154, 500), (240, 720), (420, 920), 50, 330))
    p.add(grass((400, 620, 600, 760), 12), at(topiary(SPADES), 316, 560, 0.6))
    p.shine(
        line(
            "M220 440C330 420 300 300 420 250M300 470C420 440 380 340 470 290M30 150c80-40 130 20 170-10s-20-60-30-20",
            WHITE,
            5,
            0.8,
        ),
    )
    for i, (x, y, turn) in enumerate(((300, 250, 40), (540, 340, -30), (330, 130, 70), (420, 400, 110))):
        p.put(playing_card(SUITS[i]), x, y, 0.36, turn)
    p.act(crown(), 440, 236, 1.1, 28, shadow=0)
    p.act(bluebird(True, twig()), 540, 60, 0.6, 20, flip=True, shadow=0)
    p.act(king("scared", hands=((-100, -290), (124, -280)), look=(1, -1), turn=0.6), 150, 866, 0.94, 5, shadow=130)
    p.shadow(450, 866, 70)
    p.act(figure("jump", "wow", PAGE, turn=0.8, look=(0.6, -1), wind=40, lean=8, tilt=-14), 450, 856, 0.9, shadow=0)
    p.put(fern(), 600, 980, 0.7, -20, far=-0.45)
    return p.mirrored()


def nothing_else_will_do():
    p = Picture("lamp")
    p.add(hall(PLUM))
    p.shine(window(400, 70, 140, 220, box(380, 60, 200, 300, fall(NAVY, CORAL, GOLD)), TEAL, bars=False))
    p.act(bluebird(True, twig()), 470, 230, 0.6, shadow=0)
    p.act(queen("joy"), 400, 656, 0.62, shadow=120)
    p.shine(halo(190, 300, 220, LAMP, 0.06))
    drip = path(leaf(96, -30, 20, 0, 0.6) + leaf(100, 4, 16, 0, 0.6), SAND)
    p.act(
        king("sad", at(teapot(), 0, 4, 1.05, 10) + drip, ((-84, -100), (84, -100)), (1, 0.6)), 166, 780, 1.2, shadow=130
    )
    glass = (
        line("M0 14V-30", AMBER, 10)
        + line(ring(0, -70, 30, 40), GOLD, 9, fill=ICE)
        + line("M-12-70l18-20M-6-54l20-22", WHITE, 4)
    )
    p.act(
        figure("point", "tender", PAGE, turn=0.8, look=(1, -1), hold=glass, front_hand=(112, -70), tail=10),
        484,
        892,
        0.84,
        flip=True,
    )
    shade = solid("M-30-70H30L54 0H-54Z", ROSE, 8) + path("".join(ring(x, 4, 6) for x in range(-50, 60, 20)), GOLD)
    pan = (
        line("M40-40H104", BARK, 11)
        + solid("M-46-52H46V-14Q46 0 30 0H-30Q-46 0-46-14Z", STONE, 8)
        + line("M-48-52H48", ICE, 7)
    )
    p.act(pan, 200, 876, 0.85, shadow=60)
    p.act(shade, 70, 864, 1, -14, shadow=60)
    return p


def a_glint_beyond_the_maze():
    p = Picture("night")
    p.sky(520)
    p.shine(stars((0, 0, 600, 400), 60, 2), halo(90, 90, 130, ICE, 0.06), at(moon(), 90, 90, 0.46))
    p.add(hills(440, 50, PINE, 1, trees=1), far=0.55)
    p.put(card_palace(), 120, 430, 0.34, far=0.25)
    p.add(ground([(-20, 470), (300, 460), (620, 440)], LEAF))
    p.put(tree(LEAF, 3), 440, 520, 1.4)
    p.shine(halo(450, 220, 140, LAMP, 0.13), rays(450, 220, range(0, 360, 45), 150, LAMP, 0.4))
    p.act(crown(), 450, 252, 0.84, -6, shadow=0)
    p.add(foliage(452, 280, 70, 24, LEAF, 4))
    p.act(bluebird(True, twig()), 290, 210, 0.6, shadow=0)
    p.add(trail((430, 524), (230, 540), (330, 940), 20, 300, SAND))
    p.add(hedge(-20, 250, 540, 66), hedge(450, 620, 580, 56), far=0.2)
    p.act(queen("wow", look=(1, -1)), 520, 680, 0.5, flip=True, shadow=0)
    p.add(hedge(400, 620, 700, 104))
    p.act(king("wow", teapot(), look=(1, -1), turn=0.7), 110, 730, 0.66, shadow=0)
    p.add(hedge(-20, 220, 750, 140))
    p.shine(glow(420, 760, 150, GOLD, 0.55), fireflies((200, 320, 600, 620), 9))
    p.act(figure("point", "wow", PAGE, turn=0.8, look=(1, -1), hold=lantern(), front_hand=(112, -96)), 300, 866, 0.92)
    p.put(topiary(HEARTS, MINT), 550, 900, 1.0, far=-0.1)
    p.add(hedge(-30, 140, 920, 100), far=-0.45)
    return p


def lodgers():
    p = Picture("morning")
    p.sky(900)
    p.shine(sun(90, 260, 40))
    p.add(foliage(60, 760, 200, 160, LEAF, 1), foliage(560, 700, 150, 170, LEAF, 2), far=0.55)
    p.add(foliage(60, 20, 190, 110, LEAF, 3), foliage(520, 30, 190, 120, PINE, 4), far=0.15)
    p.act(king("tender", teapot(), look=(1, 1), turn=0.5), 460, 660, 1.1, flip=True, shadow=0)
    p.add(foliage(540, 650, 150, 110, PINE, 8), foliage(380, 690, 130, 150, PINE, 6), far=0.05)
    p.add(line("M70 700L50 910M210 700L220 910M60 786H214M54 866H218", WOOD, 16))
    grip = {"back_hand": (-20, -44), "front_hand": (62, -50), "tilt": 6}
    p.act(figure("stand", "tender", PAGE, turn=0.8, look=(1, 1), **grip), 150, 780, 1.3, shadow=0)
    p.add(
        path(tube((660, 830), (330, 830), (-40, 690), 96, 44), soft(BARK)),
        line("M250 790q70 24 150 30M460 836h90", WOOD, 4),
    )
    p.act(nest(), 420, 790, 1.85, 3, shadow=0)
    p.act(bluebird(True), 220, 250, 1.3, 14, shadow=0)
    p.shine(at(path(HEART, ROSE), 330, 330, 0.4, 14))
    p.add(foliage(20, 900, 130, 70, PINE, 5), foliage(590, 910, 110, 60, PINE, 7), far=-0.3)
    return p


def long_live_the_nest():
    p = Picture("sunset")
    p.sky(620)
    p.shine(halo(300, 260, 330, WHITE, 0.12))
    p.add(hills(560, 60, LEAF, 3, trees=1), far=0.6)
    p.put(card_palace(), 40, 610, 0.56, far=0.2)
    p.add(ground([(-20, 630), (300, 610), (620, 630)], GRASS), flowers((0, 660, 600, 900), 22))
    p.act(rug(300, 780, 330, GOLD, TEAL, CREAM, TEAL), 0, 0, shadow=0)
    p.add(bunting((-10, 30), (300, 150), (610, 30), 11))
    for i, (x, y, chance) in enumerate(scatter((10, 130, 590, 400), 18, 3)):
        p.shine(at(path(SUITS[i % 4][0], (GOLD, WHITE, MINT)[i % 3]), x, y, 0.14 + chance * 0.1, chance * 90 - 45))
    p.act(king("joy", at(nest(), scale=1.24), ((-122, -250), (122, -250)), turn=0), 306, 756, 1.16, shadow=130)
    p.act(queen("joy", ((-60, -150), (30, -170))), 520, 876, 0.68, flip=True, shadow=120)
    p.act(bluebird(), 454, 424, 0.9, flip=True, shadow=0)
    horn = at(
        (
            line("M-20 0H70", GOLD, 8)
            + path("M50-4Q84-6 96-24V24Q84 6 50 4Z", GOLD)
            + at(playing_card(HEARTS), 40, 52, 0.34)
        ),
        turn=-24,
    )
    crowned = PAGE._replace(hat=at(teapot(), 0, -52, 0.8, -8))
    p.act(figure("wave", "wink", crowned, hold=horn, front_hand=(84, -50)), 124, 890, 0.82)
    return p


PICTURES = (his_pride, the_gust, nothing_else_will_do, a_glint_beyond_the_maze, lodgers, long_live_the_nest)
