"""Postman Zid hauls one huge parcel all day, and it is for him. The snail needs just as long for a single letter."""
from ..kit import *
from ..wardrobe import Outfit

PAPER = "#E2B47C"
CAP = (
    solid("M-48-46L-62-86Q0-114 62-86L48-46Z", NAVY, 6, line("M-50-56Q0-64 50-56", RED, 11))
    + path("M-50-48Q0-60 50-48L70-34Q10-44-50-42Z", INK)
    + box(-12, -90, 24, 17, GOLD, 3)
    + line("M-10-88L0-80 10-88", BARK, 2)
)
STRAP = line("M34-78L-44 6", BARK, 10) + path(ring(14, -26, 4) + ring(14, -6, 4), GOLD)
POSTMAN = Outfit(CAP, BLUE, STRAP, NAVY, BARK, GOLD, ears=14)


def letter(color=WHITE):
    """Around (0, 0)."""
    flap = line("M-34-22L0 6 34-22", darker(color), 2.5)
    return solid(frame(-36, -24, 72, 48, 5), color, 4, flap) + at(path(HEART, RED), 0, 2, 0.2)


def snail(mood="keen", post=True):
    foot = solid("M-74 0Q-40-22 16-22C10-84 76-84 70-36Q68 0 40 0Z", LIME, 5)
    shell = solid(ring(-20, -48, 38), LILAC, 6, line("M-20-48c10-8 16 10 0 14s-26-22-4-30 40 16 26 38", PLUM, 4))
    mail = at(letter(), -24, -98, 0.8, -12) if post else ""
    return foot + mail + shell + at(face(mood, nose=None), 44, -44, 0.32) + at(CAP, 43, -48, 0.38)


def clock(hour):
    """Around (0, 0)."""
    ticks = path("".join(ring(*polar(0, 0, 39, turn), 2 if turn % 90 else 3.6) for turn in range(0, 360, 30)), NAVY)
    hands = line("M0 0V-33", NAVY, 4) + line(f"M0 0L{pairs(polar(0, 0, 24, hour * 30))}", RED, 7)
    return line(ring(0, 0, 52), TEAL, 11, fill=WHITE) + ticks + hands + path(ring(0, 0, 5), GOLD)


def clock_tower(hour):
    walls = solid(frame(-56, -330, 112, 330), ROSE, 14) + path(arch(-16, -180, 32, 60), NAVY)
    return walls + solid("M-72-326L0-430 72-326Z", NAVY) + at(clock(hour), 0, -262, 0.86)


def packet(color, width=90, height=60):
    twine = line(f"M0 0V{-height}M{-width / 2} {-height / 2}h{width}", CREAM, 4)
    return solid(frame(-width / 2, -height, width, height, 6), color, 7, twine)


def parcel():
    """The big one. Its tag hangs face down until the evening."""
    stamps = "".join(
        at(path(puff(0, 0, 23, 23, 12), WHITE) + box(-16, -16, 32, 32, color) + at(path(HEART, WHITE), 0, 0, 0.22), x, y, turn=x / 9)
        for x, y, color in ((90, -204, TEAL), (-2, -206, PLUM))
    )
    ribbon = line("M-50 0V-250M-130-110H130", RED, 22) + line("M50-172q12-9 24 0t24 0 24 0M50-160q12-9 24 0t24 0 24 0", BARK, 2.5, 0.6)
    bow = both_sides(solid("M0 0C20-66 92-50 66-10Q40 4 0 0Z", RED, 5, path(leaf(10, -6, 48, 62, 0.22), darker(RED, 0.5))))
    return solid(frame(-130, -250, 260, 250, 12), PAPER, 20, stamps + ribbon) + at(bow + oval(0, -6, 14, 12, CORAL), -50, -248)


def tag(picture=""):
    """Hanging from (0, 0)."""
    return solid("M0-10L50 24V130H-50V24Z", WHITE, 5) + line(ring(0, 10, 5), RED, 3) + at(picture, 0, 86)


def wheel(x, radius):
    spokes = "".join(f"M{x} {-radius}L{pairs(polar(x, -radius, radius - 5, turn))}" for turn in range(0, 360, 40))
    return line(spokes, WHITE, 2.5) + line(ring(x, -radius, radius - 5), INK, 10) + path(ring(x, -radius, 7), GOLD)


def cart():
    load = at(parcel() + at(tag(), 40, -104, 0.56, -10), 0, -66)
    return load + box(-146, -70, 292, 20, soft(TEAL), 8) + wheel(-84, 38) + wheel(84, 38)


def bicycle(rider):
    tubes = line("M-84-54L-36-124 0-54ZM0-54L66-124H-36M92-54L60-166 34-172", RED, 9)
    basket = at(letter(), 104, -170, 0.7, -16) + at(letter(ROSE), 118, -162, 0.6, 20) + at(packet(WOOD, 66, 44), 108, -116)
    return wheel(-84, 54) + wheel(92, 54) + tubes + line("M-56-130h40", INK, 13) + rider + basket


def toadstool_house():
    spots = path(ring(-70, -226, 20, 15) + ring(6, -272, 24, 15) + ring(74, -222, 18, 14) + ring(0, -206, 13, 9), CREAM)
    stem = solid("M-84 0Q-96-100-62-190H62Q96-100 84 0Z", CREAM, 14) + line(arch(-44, -130, 88, 130), WOOD, 8, fill=LAMP)
    return stem + solid("M-144-176C-130-340 130-340 144-176Q0-146-144-176Z", RED, 16, spots)


def zids_house():
    """The gable has his ears."""
    ears = both_sides(solid("M14-140L62-186 66-96Z", FUR, 4, path("M32-136L56-162 58-116Z", CREAM)))
    return ears + house(MINT, RED, glass=LAMP)


def armchair(sitter):
    buttons = path("".join(ring(x, y, 5) for x in (-80, 0, 80) for y in (-290, -220)), darker(TEAL, 0.5))
    back = solid("M-130-80L-150-280C-150-390 150-390 150-280L130-80Z", TEAL, 16, buttons)
    arm = line("M116-30l10 28", BARK, 18) + solid("M104-30V-150C96-206 186-206 180-156Q178-136 160-130V-30Z", lighter(TEAL, 0.14), 9)
    seat = solid(frame(-120, -76, 240, 50, 10), darker(TEAL)) + solid(frame(-112, -116, 224, 52, 22), MINT)
    return back + seat + both_sides(arm) + sitter


def nine_in_the_morning():
    p = Picture("morning")
    p.add(room(660, MINT), box(24, 90, 300, 270, soft(WOOD), 10))
    for i in range(12):
        x, y = 38 + i % 3 * 94, 102 + i // 3 * 64
        p.add(box(x, y, 84, 54, BARK, 5))
        if i % 5 != 3:
            p.add(at(letter((WHITE, ROSE, ICE, GOLD)[i % 4]), x + 42, y + 31, 0.8, i * 7 % 20 - 10))
    p.put(clock(9), 470, 110, 1.25)
    p.add(at(packet(BLUE, 110, 70), 500, 440), at(packet(GOLD), 506, 370, turn=-4), at(packet(LILAC, 60, 50), 496, 310, turn=5))
    p.act(cart(), 450, 780, 1.08, shadow=160)
    p.act(figure("gasp", "wow", POSTMAN, turn=0.8, look=(1, -0.6), other=at(letter(), -20, 14, 0.8, -20), back_hand=(-66, -40)), 196, 840, 1.15)
    p.act(snail(), 440, 884, 0.85, shadow=70)
    return p


def the_round():
    p = Picture("day")
    p.sky(620)
    p.shine(sun(280, 70), at(cloud(seed=2), 420, 130, 0.7))
    p.put(clock_tower(11), 100, 520, 1.1, far=0.15)
    p.put(street(30, 660, 0.9, seed=1, floors=(1, 2)), 0, 620, far=0.35)
    neighbour = at(figure("wave", "joy", "dress", "rabbit"), 520, 420, 0.6, flip=True)
    p.add(box(430, 170, 180, 460, soft(GOLD)), line("M416 176L620 120", RED, 30))
    p.add(window(454, 220, 130, 170, box(440, 200, 160, 200, NAVY) + neighbour, bars=False))
    p.add(path(arch(500, 480, 80, 140), TEAL), at(bush(seed=1), 510, 420, 0.55), flowers((470, 385, 560, 415), 6))
    p.add(paving((0, 620, 600, 900)))
    p.act(cart(), 90, 780, 0.76, -3, shadow=150)
    p.add(line("M196 728L290 750", INK, 6))
    rider = figure("wave", "joy", POSTMAN, lean=8, front_hand=(78, -34), back_hand=(-112, -110), tail=-34, feet=((10, 20, 20), (48, 44, 0)), wind=30)
    p.act(bicycle(at(rider, -34, -94, 0.86)), 380, 820, 1.15, shadow=150)
    for x, y, turn, color in ((220, 380, -30, WHITE), (300, 310, -10, ROSE), (400, 300, 20, WHITE)):
        p.act(letter(color), x, y, 0.8, turn, shadow=0)
    p.act(snail(), 110, 880, 0.7, shadow=70)
    return p


def come_rain():
    p = Picture("rain")
    p.sky(620)
    p.add(billows(((60, 20, 110), (300, 0, 110), (540, 30, 110)), STONE), hills(540, 70, PINE, 2, trees=1), far=0.5)
    p.put(clock_tower(1), 520, 540, 0.8, flip=True, far=0.25)
    p.add(ground([(-20, 650), (300, 620), (620, 640)], LEAF), grass((0, 680, 600, 900), 30, PINE))
    p.act(at(umbrella(GOLD), 0, -190, 1.25) + cart(), 150, 640, 0.8, shadow=150)
    p.act(toadstool_house(), 500, 790, 0.95)
    p.shine(glow(490, 800, 130, LAMP, 0.5, 0.3), oval(250, 850, 150, 26, ICE, 0.45), line(ring(250, 850, 120, 17), WHITE, 2, 0.6))
    p.act(figure("sneak", "tender", POSTMAN, turn=0.8, look=(1, 1), hold=at(letter(), 22, 0, 0.7, 10), front_hand=(96, -50), tilt=-4), 250, 850, 1.02)
    p.act(figure("jump", "joy", "bare", "mouse"), 490, 830, 0.48, flip=True)
    p.act(snail("calm") + at(umbrella(), 0, -70, 0.4), 76, 884, 0.7, shadow=70)
    p.shine(rain((0, 60, 620, 900), 110))
    return p.mirrored()


def the_last_hill():
    p = Picture("golden")
    p.sky(700)
    p.shine(sun(220, 280), at(cloud(CREAM, 1), 200, 130), gulls((330, 190, 0.8), (370, 160, 0.6)))
    p.add(hills(560, 60, LEAF, 1), far=0.6)
    p.add(at(clock_tower(4), 50, 560, 0.55), village((0, 630, 160, 720), 5, 0.36), far=0.35)
    p.act(zids_house(), 510, 310, 0.9, shadow=0)
    p.add(ground([(300, 620), (400, 350), (470, 300), (640, 300)], GRASS), line("M536 312C470 370 640 420 570 540", SAND, 26), far=0.25)
    p.add(ground([(-20, 830), (300, 670), (620, 500)], GRASS), trail((-60, 890), (300, 712), (680, 510), 84, 60))
    p.add(grass((380, 740, 600, 900), 14), flowers((360, 760, 600, 890), 9))
    p.act(cart(), 420, 660, 0.85, -27, shadow=0)
    push = {"back_hand": (66, -84), "front_hand": (84, -104), "lean": 30, "tilt": -34}
    p.act(figure("walk", "scared", POSTMAN, turn=0.2, **push), 190, 780, 0.9, -16, shadow=0)
    p.shine(path("".join(leaf(x, y, 22, turn, 0.5) for x, y, turn in ((150, 510, -10), (96, 540, -50), (120, 518, -30))), ICE))
    p.act(snail("wink"), 290, 846, 0.7, -20, shadow=0)
    p.put(fern(), 590, 970, 0.8, -24, far=-0.5)
    return p


def whose_is_it():
    p = Picture("sunset")
    p.sky(640)
    p.shine(stars((0, 0, 600, 260), 30))
    p.add(hills(560, 60, PINE, 2), far=0.5)
    p.put(clock_tower(5), 90, 400, 0.75, far=0.2)
    p.add(ground([(-20, 390), (200, 420), (620, 520)], NAVY), far=0.15)
    p.act(figure("stand", "joy", "bare", "rabbit", turn=-0.5), 330, 424, 0.62, -6, shadow=0)
    p.act(figure("stand", "wink", "bare", "bear", turn=-0.5), 436, 420, 0.6, 4, shadow=0)
    p.add(ground([(-20, 740), (300, 720), (620, 730)], GRASS), grass((0, 780, 600, 900), 16))
    p.act(at(parcel(), flip=True), 500, 820, 1.8, shadow=140)
    p.shine(halo(470, 640, 170, LAMP, 0.12))
    p.act(tag(at(head("happy", POSTMAN, turn=0), 0, 6, 0.38)), 460, 530, 1.7, -4, shadow=0)
    p.shine(path(twinkle(570, 560, 20) + twinkle(540, 510, 12) + twinkle(580, 740, 14), WHITE))
    p.act(figure("point", "wow", POSTMAN, turn=0.7, look=(1, 0.3), front_hand=(112, -66), back_hand=(-10, -50), tilt=-8), 190, 886, 1.55)
    p.act(snail(), 450, 890, 0.7, shadow=70)
    return p


def feet_up():
    p = Picture("lamp")
    p.add(room(640, PLUM, pattern="sprigs"))
    night = box(30, 120, 180, 240, fall(*p.light.sky)) + stars((40, 130, 200, 340), 16) + at(moon(), 120, 210, 0.36)
    p.add(window(50, 130, 140, 200, night, RED, bars=False), at(clock(8), 490, 180))
    p.shine(fairy_lights((0, 20), (300, 130), (600, 20)), halo(300, 540, 300, LAMP, 0.07))
    p.add(rug(300, 790, 290, RED, CREAM, GOLD, CREAM))
    p.act(figure("carry", "joy", "jumper", "bear", hug=at(pie(), 0, 26, 0.7)), 520, 700, 0.8, flip=True)
    sitter = at(figure("sit", "joy", turn=0.2, hold=mug(), front_hand=(74, -40)), -6, -88, 0.92)
    p.act(armchair(sitter) + at(CAP, 110, -284, 0.7, 26), 280, 760, 1.08, shadow=180)
    p.act(figure("wave", "happy", "dress", "rabbit", look=(1, -1)), 90, 856, 0.7)
    p.act(figure("jump", "joy", "party", "mouse"), 530, 870, 0.46, flip=True)
    p.add(line("M150 870q30-30 60 0t50-6", RED, 12))
    p.act(snail("joy", False) + at(letter(), 100, -56, 0.9, 14), 330, 880, 0.9, shadow=70)
    return p


PICTURES = (nine_in_the_morning, the_round, come_rain, the_last_hill, whose_is_it, feet_up)
