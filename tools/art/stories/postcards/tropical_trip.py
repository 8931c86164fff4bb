"""A wave, a waterfall and a hammock."""
from ..kit import *


def palm(lean=60):
    trunk = solid(tube((0, 0), (lean * 0.2, -170), (lean, -330), 40, 22), WOOD, 6, line("".join(f"M-40 {-y}l160-14" for y in range(20, 330, 34)), BARK, 3, 0.5))
    crown = "".join(
        path(f"M0 0Q{x * 0.5} {y - 80} {x} {y}Q{x * 0.55} {y * 0.5 - 22} 0 0Z", color)
        for x, y, color in ((-150, 70, PINE), (150, 74, PINE), (-176, 0, LEAF), (178, 6, LEAF), (-110, -70, GRASS), (116, -66, GRASS), (20, -100, LEAF))
    )
    return trunk + at(crown + path(ring(-14, 12, 14) + ring(14, 14, 14), BARK), lean, -330)


def riding_the_wave():
    p = Picture("day", POSTCARD)
    p.sky(380)
    p.shine(sun(800, 90, 44), at(cloud(seed=1), 620, 130, 0.7), sea(376, "#2CB8C8"))
    p.put(island(120, 40, SAND), 800, 400, far=0.15)
    p.put(palm(-40), 830, 376, 0.42, far=0.15)
    p.put(palm(-90), 770, 380, 0.3, far=0.2)
    wave = "M-20 620V260Q40 70 230 70Q380 74 400 190Q320 140 260 210C190 320 300 500 920 520V620Z"
    streaks = line("M30 560Q-10 220 200 120M110 590Q60 300 210 170M260 590Q140 440 180 290", WHITE, 9, 0.22)
    p.shine(path(wave, fall("#5FDCD4", "#1F9BC0", "#1B6CAC")), clipped(wave, streaks))
    p.shine(foam([(60, 160, 30), (104, 116, 38), (166, 84, 42), (236, 74, 44), (304, 88, 40), (356, 122, 34), (388, 168, 26), (396, 208, 15)]))
    p.shine(specks((380, 60, 480, 260), 16, size=5), foam([(290, 452, 20), (324, 474, 28), (366, 498, 24), (410, 514, 16)]))
    board = solid("M-170 0Q-40-34 190-8Q-20 44-170 0Z", GOLD, 6, line("M-170 2Q0 6 190-8", CORAL, 10))
    surfer = at(figure("walk", "joy", "jumper", front_hand=(104, -84), back_hand=(-98, -80), wind=30), -20, 4, 0.88)
    p.act(board + surfer + at(prop("crab", 46), 126, -2), 510, 486, 1.0, 8, shadow=0)
    p.act(prop("tropical-fish", 50), 790, 486, turn=-20, flip=True, shadow=0)
    return p


def below_the_waterfall():
    p = Picture("morning", POSTCARD)
    p.sky(300)
    p.add(*(foliage(x, 150, 110, 70, LEAF, x) for x in (330, 520, 700)), far=0.5)
    p.add(solid("M300 480L330 170Q380 120 470 140H640Q760 100 920 130V480Z", "#8A8CA8", 16, line("M340 250l90 14M360 350l80-10M700 240l120 12M680 350l90-12", NAVY, 5, 0.3)), far=0.15)
    p.shine(box(470, 134, 170, 330, fall("#BFF0F0", "#6CCFE0"), 20), line("M496 170V330M530 230V440M566 156V300M600 250V430M622 170V260", WHITE, 7, 0.7))
    p.add(*(foliage(x, y, 90, 46, LEAF, x) for x, y in ((380, 140), (730, 120), (870, 130))))
    p.shine(sea(450, "#35BCC0"), foam([(460, 456, 26), (506, 446, 36), (560, 452, 40), (612, 446, 34), (654, 458, 24)]))
    p.shine(*(line(f"M{400 + i * 11} 430A{190 - i * 11} {190 - i * 11} 0 0 1 {780 - i * 11} 430", color, 11, 0.4) for i, color in enumerate((RED, GOLD, LIME, BLUE))))
    p.put(palm(70), 40, 520, 1.2)
    p.add(ground([(-20, 490), (200, 500), (380, 560), (470, 640)], GRASS))
    p.act(figure("point", "wow", "gardener", look=(1, -1), hold=at(prop("parrot", 96), 14, -4)), 220, 560, 0.88)
    p.act(prop("flamingo", 170), 770, 560, shadow=0)
    for x, y in ((60, 590), (370, 596)):
        p.act(prop("hibiscus", 60), x, y, shadow=0)
    p.put(fern(), 900, 640, 1.0, far=-0.4)
    return p.mirrored()


def the_hammock():
    p = Picture("sunset", POSTCARD)
    p.sky(390)
    p.shine(stars((0, 0, 900, 120), 20), sun(610, 360, 74), sea(386, "#8A6CB4", glitter=610))
    p.put(sailing_boat(), 720, 420, 0.26, far=0.3)
    p.shine(ground([(-20, 490), (300, 510), (620, 520), (920, 480)], "#E8AC8C"))
    p.put(palm(50), 90, 570, 1.35, shadow=50)
    p.put(palm(-40), 820, 560, 1.3, shadow=50)
    p.shine(fairy_lights((136, 210), (460, 290), (786, 210), 11))
    p.shadow(420, 570, 190)
    p.add(line("M106 330L210 420M806 330L650 424", CREAM, 5))
    p.act(path("M204 414Q430 470 656 420Q430 540 204 414Z", darker(TEAL)), 0, 0, shadow=0)
    p.act(figure("sit", "asleep", "plain", hold=at(prop("tropical-drink", 76), 16, 14)), 390, 478, 0.86, -14, shadow=0)
    cloth = "M204 414Q430 500 656 420Q560 536 430 530T204 414Z"
    p.act(solid(cloth, TEAL, 8, line("M204 424Q430 540 656 430M230 460Q430 566 640 460", CREAM, 8)), 0, 0, shadow=0)
    p.act(prop("crab", 48), 700, 584, shadow=40)
    p.act(prop("spiral-shell", 36), 230, 588, shadow=20)
    p.act(prop("coconut", 40), 160, 590, shadow=24)
    return p


PICTURES = riding_the_wave, below_the_waterfall, the_hammock
