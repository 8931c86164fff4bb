"""Shipwrecked, Zid makes a kite of his sail, and his island turns out to be a whale. The crab keeps the cap."""
from ..kit import *
from ..wardrobe import Outfit, stripes

CAP = (
    solid("M-46-50L-62-84Q0-116 62-84L46-50Z", WHITE, 6)
    + line("M-46-52Q0-62 46-52", NAVY, 14)
    + path(puff(0, -104, 9, 9, 6), RED)
)
CASTAWAY = Outfit(coat=BLUE, marks=stripes(WHITE), scarf=RED)
CANVAS = line("".join(f"M-200 {y}H200" for y in range(-380, 140, 56)), RED, 28)


def crab(mood="happy", hat=CAP, look=(0, 0)):
    legs = line("M36-22q26-4 32 20M30-14q18 0 20 14M40-40Q68-44 70-70", darker(RED, 0.1), 7)
    claw = solid("M70-62C42-70 50-104 64-108L71-86 84-106C100-94 94-64 70-62Z", RED, 4)
    shell = solid(ring(0, -38, 50, 33), CORAL, 6) + at(face(mood, look, nose=None), 0, -42, 0.52)
    return both_sides(legs + claw) + shell + at(hat, 0, -38, 0.56)


def hull():
    planks = line("M-170-46Q0-20 180-56M-170-18Q0 6 170-26", darker(TEAL, 0.4), 3)
    buoy = line(ring(70, -34, 19), WHITE, 12) + line("M70-57v8M70-19v8M47-34h8M85-34h8", RED, 9)
    return solid("M-160-76Q0-50 176-90Q150 10 80 14H-100Q-150 0-160-76Z", TEAL, 12, planks) + line(
        "M-160-76Q0-50 176-90", CREAM, 13
    ) + buoy


def wreck():
    rag = solid("M4-200Q50-190 96-160L66-150 78-120 44-124 40-92 4-104Z", CREAM, 5, CANVAS)
    bow = clipped("M-10-120L14-66-16-46 18-24-8-4 10 30H200V-120Z", hull())
    return at(line("M0-40V-210", BARK, 9) + rag, 70, 0, turn=10) + bow


def kite():
    """Around the crossing of its spars."""
    outline = "M0-90L78 0 0 130-78 0Z"
    patch = at(box(-14, -14, 28, 28, TEAL, 3) + line("M-18-6h8M-18 6h8M10-6h8M10 6h8", INK, 2), 22, 44, turn=20)
    return solid(outline, CREAM, 8, CANVAS + patch) + line("M0-96V134M-84 0H84", BARK, 6)


def kite_tail(start, pull, end):
    bow = both_sides(line("M0 0L15-9V9Z", GOLD, 4, fill=GOLD)) + path(ring(0, 0, 4), RED)
    knots = (along(start, pull, end, i / 4) for i in range(1, 5))
    return line(f"M{pairs(start)}Q{pairs(pull, end)}", CREAM, 3) + "".join(at(bow, x, y, turn=h) for x, y, h in knots)


def palm():
    rings = line("".join(f"M-40 {y}q50 16 110-6" for y in range(-280, 0, 30)), BARK, 3, 0.5)
    blade = "M0 0C40-66 130-50 164 26L132 2 126 18 102-10 92 8 70-16 58 2Q30-12 0 0Z"
    crown = "".join(
        at(solid(blade, color, 5), 40, -300, size, turn * side, side < 0)
        for turn, size, color in ((34, 0.8, PINE), (-48, 0.8, GRASS), (-6, 1, LEAF))
        for side in (-1, 1)
    )
    nuts = "".join(solid(ring(x, y, 16), BARK, 4) for x, y in ((24, -286), (56, -284), (40, -270)))
    return solid(tube((0, -10), (-14, -160), (40, -300), 40, 22), WOOD, 7, rings) + crown + nuts


def sandbank():
    return solid("M-200 0C-140-84 140-84 200 0Q0 36-200 0Z", "#F8DFA8", 10, specks((-170, -50, 170, 14), 26, WOOD, 2.2, 0.6))


def surf(x, y, half):
    return oval(x, y, half * 1.14, half * 0.2, MINT, 0.5) + line(ring(x, y, half * 1.04, half * 0.14), WHITE, 5, 0.8)


def campfire():
    flames = "".join(
        at(path("M0 0C-60 0-50-56-28-76Q-24-56-14-56-20-100 10-128 8-90 32-70C58-44 48 0 0 0Z", color), 0, -12, size)
        for size, color in ((1, CORAL), (0.7, GOLD), (0.38, WHITE))
    )
    return flames + line("M-52 0L48-18", BARK, 17) + line("M52 0L-48-18", WOOD, 17)


def the_storm():
    p = Picture("rain")
    p.sky(620)
    p.shine(glow(90, 250, 150, LAMP, 0.5), path("M100 90L50 240H90L56 370 150 200H108L150 90Z", LAMP))
    p.add(billows(((40, 50, 120), (230, 20, 120), (420, 40, 110), (590, 60, 110)), NAVY), far=0.2)
    p.add(sea(600, NAVY), far=0.3)
    swell = "M-20 860C200 800 420 760 470 600 490 520 450 480 410 490 420 370 600 360 640 470V900H-20Z"
    p.add(solid(swell, BLUE, 20, line("M300 820Q540 720 530 520M420 830Q590 720 580 540", ICE, 5, 0.5)))
    p.shine(foam(((590, 420, 44), (530, 398, 42), (480, 410, 36), (440, 440, 28))))
    sail = solid("M70-390Q170-360 184-270L154-276 158-226 126-240 116-190 70-200Z", CREAM, 8, CANVAS)
    sailor = figure("gasp", "scared", CASTAWAY, look=(1, -1), front_hand=(112, -50), wind=40)
    p.act(line("M66-60V-400", BARK, 11) + sail + at(sailor, -36, -36, 0.98) + hull(), 290, 750, 1.05, -11, shadow=0)
    p.act(CAP, 250, 300, 0.8, -40, shadow=0)
    p.add(ground([(-20, 770), (110, 810), (260, 770), (420, 810), (620, 750)], darker(BLUE, 0.4)))
    p.shine(foam(((150, 796, 30), (196, 800, 22), (420, 760, 30), (452, 734, 24), (380, 780, 22))))
    p.act(oval(0, 0, 80, 15, WOOD) + at(crab("wow", "", (-1, -1)), 0, -6), 500, 850, 0.7, -10, shadow=0)
    p.shine(rain((0, 80, 620, 900)))
    return p


def marooned():
    p = Picture("day")
    p.sky(470)
    p.shine(sun(500, 100), at(cloud(seed=2), 110, 110, 0.8), gulls((400, 230, 0.9), (460, 270, 0.6)))
    p.add(sea(460, glitter=500))
    steamer = path("M-60-24H66L50 0H-50Z", NAVY) + box(-36, -42, 66, 18, WHITE, 3) + box(-8, -66, 16, 24, RED)
    p.put(steamer + foam(((-14, -80, 10), (-40, -94, 14))), 540, 464, 0.6, far=0.3)
    p.add(at(silhouette(whale(), darker(BLUE, 0.62)), 320, 820, 1.1), at(eye("shut"), 170, 846, 1.5))
    p.add(surf(290, 750, 260), at(sandbank(), 290, 744, 1.3))
    p.put(palm(), 140, 700, 1.15, -4)
    p.put(wreck(), 400, 750, 0.8, -16)
    p.act(figure("sit", "sad", CASTAWAY, look=(1, 0)), 280, 724, 0.9)
    p.act(crab("joy"), 130, 758, 0.66, shadow=60)
    p.shine(bubbles((20, 810, 110, 880), 6))
    return p.mirrored()


def a_kite_from_the_sail():
    p = Picture("night")
    p.sky(560)
    p.shine(stars((0, 0, 600, 500), 70), halo(490, 110, 150, ICE, 0.06), at(moon("calm", (-1, 1)), 490, 110, 0.56))
    p.add(sea(540, glitter=490))
    p.put(palm(), 20, 720, 1.9, far=-0.2)
    p.shine(ground([(-20, 690), (300, 670), (620, 720)], mix(SAND, PLUM, 0.35)))
    p.shine(glow(330, 820, 380, GOLD, 0.6, 0.4), halo(540, 790, 170, GOLD, 0.08))
    p.act(kite(), 440, 570, 1.4, 12, shadow=0)
    p.act(figure("offer", "keen", CASTAWAY, turn=0.8, look=(1, -0.3), front_hand=(104, -92), tilt=-8), 190, 790, 1.55)
    p.act(kite_tail((402, 750), (390, 860), (262, 830)), 0, 0, shadow=0)
    p.act(crab("keen", look=(1, 0)), 190, 884, 0.8, shadow=60)
    p.shine(at(campfire(), 530, 870), specks((490, 660, 590, 750), 8, LAMP))
    return p


def up_it_goes():
    p = Picture("morning")
    p.sky(700)
    p.shine(sun(80, 610), at(cloud(seed=1), 120, 150), at(cloud(seed=6), 540, 380, 0.7))
    p.shine(line("M40 300q90-40 170-10c50 10 40-50 6-36M90 340q70-24 140-6", WHITE, 4, 0.8))
    p.add(sea(680, glitter=80), surf(230, 850, 270), at(sandbank(), 230, 846, 1.35))
    p.put(palm(), 40, 810, 0.85, -4)
    fluke = "M-26 0Q-10-40-20-66C-60-70-76-100-72-126Q-20-124 0-96 20-124 72-126C76-100 60-70 20-66Q14-40 30 0Z"
    p.add(surf(540, 770, 36), at(solid(fluke, "#5A8AD0"), 540, 772, 0.7, 10))
    p.shine(line("M320 690Q420 480 430 170", WHITE, 3))
    p.act(kite_tail((380, 290), (330, 400), (230, 410)) + at(kite(), 430, 160, 1.1, 20), 0, 0, shadow=0)
    p.act(figure("run", "joy", CASTAWAY, turn=0.7, front_hand=(92, -104)), 215, 820, 0.9)
    p.act(crab("wow", look=(-1, 1)), 418, 566, 0.7, 24, shadow=0)
    return p


def the_island_looks_up():
    p = Picture("day")
    p.sky(600)
    p.shine(sun(500, 80), at(cloud(seed=3), 70, 450, 0.7))
    p.add(sea(580))
    p.shine(line("M256 350Q170 280 100 120", WHITE, 3))
    p.act(at(kite(), 100, 110, 0.7, -24) + kite_tail((138, 194), (130, 280), (50, 290)), 0, 0, shadow=0)
    p.act(whale("wide"), 370, 690, 1.4, 6, shadow=0)
    p.act(solid(ring(0, 0, 34, 38), WHITE, 3, oval(-9, -12, 21, 24, INK) + oval(-16, -21, 7, 7, WHITE)), 206, 664, shadow=0)
    p.put(palm(), 440, 510, 0.95, 10)
    p.put(sandbank(), 340, 536, 0.9, 4)
    p.add(line("M176 530q-20 20-22 46M500 556q14 24 10 56M470 560v30", ICE, 7, 0.8))
    p.act(figure("jump", "wow", CASTAWAY, look=(0.5, 1)), 330, 510, 0.8, flip=True, shadow=0)
    p.act(crab("scared", ""), 500, 520, 0.55, 20, shadow=0)
    p.act(CAP, 520, 470, 0.34, 30, shadow=0)
    p.shine(path("M0 810Q75 780 150 810T300 810 450 810 600 810V900H0Z", fall(BLUE, NAVY), 0.8))
    p.shine(foam(((10, 790, 40), (70, 806, 30), (124, 812, 20), (520, 816, 24), (580, 796, 40))))
    return p


def towed_home():
    p = Picture("sunset")
    p.sky(560)
    p.shine(stars((0, 0, 600, 220), 30), sun(520, 530, 50))
    p.add(sea(550, LILAC, 520))
    p.shine(rays(70, 262, (76, 84, 92), 560, LAMP, 0.5), glow(70, 262, 90))
    p.add(at(island(190, 110), 10, 570), at(lighthouse(), 70, 480, 1.3), at(house(glass=LAMP), 0, 540, 0.5))
    p.add(line("M60 600v50M130 600v50M200 600v50", BARK, 11), box(-10, 586, 230, 18, soft(WOOD), 4))
    p.act(figure("wave", "joy", "jumper", "bear"), 80, 590, 0.46)
    p.act(figure("jump", "joy", "dress", "rabbit"), 166, 590, 0.4)
    p.shine(line("M406 556Q510 430 470 150", CREAM, 3))
    p.act(at(kite(), 470, 140, 0.75, -20) + kite_tail((504, 232), (530, 300), (580, 310)), 0, 0, shadow=0)
    p.act(whale("laugh"), 290, 770, 0.92, shadow=0)
    p.act(sandbank(), 280, 672, 0.6, 6, shadow=0)
    p.act(figure("wave", "joy", CASTAWAY, back_hand=(-96, -70)), 320, 656, 0.85, flip=True)
    p.act(crab("wink"), 190, 676, 0.56, -8, shadow=0)
    p.add(path("M0 870Q75 850 150 870T300 870 450 870 600 870V900H0Z", fall(BLUE, NAVY)))
    p.shine(foam(((50, 860, 28), (96, 868, 20), (430, 868, 20), (474, 858, 28))))
    return p


PICTURES = (the_storm, marooned, a_kite_from_the_sail, up_it_goes, the_island_looks_up, towed_home)
