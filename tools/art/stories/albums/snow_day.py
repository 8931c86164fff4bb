"""A runaway snowball ends as a snowman, who is cold until he gets Zid's scarf. A robin rides along."""
from ..figure import scarf
from ..kit import *
from ..wardrobe import BOBBLE_HAT, OUTFITS, Outfit

SNOW, SHADE = "#F6FAFF", "#B4CFEA"
BARE_NECK = OUTFITS["winter"]._replace(scarf="")
TOP_HAT = solid("M-36-48L-42-118H42L36-48Z", PLUM, 8, line("M-44-62H44", GOLD, 14)) + line("M-58-48H58", PLUM, 12)
GENTLEMAN = Outfit(TOP_HAT, PINE, path(ring(4, -40, 4) + ring(4, -16, 4), GOLD), boots=BARK, scarf=GOLD)
SHOPPER = Outfit("", PLUM, line("M-56 10Q0 26 56 10", CREAM, 10), boots=RED, scarf=ROSE)


def robin(eye_kind="open", flying=False):
    body = solid(ring(0, -34, 28, 26), "#96684E", 4, oval(14, -24, 22, 22, CORAL) + oval(4, -8, 18, 9, CREAM))
    wing = path(leaf(-4, -34, 48 if flying else 32, -40 if flying else -112, 0.45), BARK)
    ends = path(leaf(-18, -28, 36, -66, 0.3), BARK) + path("M24-46L40-40 25-34Z", GOLD) + line("M-5-9V0M7-9V0", BARK, 3)
    return ends + body + wing + at(eye(eye_kind), 13, -44, 0.42)


def snowball(radius, rolled=True):
    swirl = f"M{-radius * 0.7} {radius * 0.1}A{radius * 0.7} {radius * 0.7} 0 0 1 {radius * 0.2} {-radius * 0.68}"
    swirl += f"M{radius * 0.5} {-radius * 0.1}A{radius * 0.5} {radius * 0.5} 0 0 1 {-radius * 0.2} {radius * 0.48}"
    marks = specks((-radius, -radius, radius, radius), 22, SHADE, radius / 40, 0.6)
    marks += line(swirl, SHADE, radius / 18, 0.8) if rolled else ""
    return solid(ring(0, 0, radius), SNOW, radius * 0.18, marks) + line(ring(0, 0, radius), SHADE, 2.5)


def carrot():
    """It points to the right from its thick end."""
    return solid("M0-10Q30-9 58 2 30 11 0 10-8 0 0-10Z", "#F5843A", 3, line("M14-10v7M28 10v-7", RED, 2))


def twig():
    return line("M0 0L60-16 92-44M60-16L96-12M40-11L52-40", BARK, 7)


def snowman(mood, look=(0, 0), arms=0, neck="", hat=TOP_HAT):
    """He faces right; `arms` is how many degrees the twigs droop."""
    buttons = path("".join(ring(10, y, 7) for y in (-216, -184, -152)), INK)
    features = at(face(mood, look), 6, 0, 0.9) + at(carrot(), 0, 16, 0.9, 4)
    return (
        both_sides(at(twig(), 66, -206, turn=arms))
        + at(snowball(104, False), 0, -90)
        + at(snowball(80, False), 0, -194)
        + buttons
        + at(neck, 0, -262, 1.5)
        + at(snowball(70, False) + features + at(hat, -4, -6, turn=-8), 0, -310)
    )


def slope(points):
    edge = curve(points)
    return path(f"{edge}V905H{points[0][0]}Z", fall(SNOW, SNOW, SHADE)) + line(edge, WHITE, 5)


def firs(*spots):
    """From (x, y, size)."""
    return "".join(at(pine(snow=True), *spot) for spot in spots)


def cabin(glass=NAVY):
    return house(BLUE, WHITE, 1, glass) + line("M26-168h18", WHITE, 9) + at(steam(), 36, -180, 1.2)


def sledge():
    runner = line("M-84 0H70Q104 0 98-30M-50 0V-36M44 0V-36", RED, 9)
    return runner + box(-84, -50, 164, 16, soft(WOOD), 7)


def a_small_snowball():
    p = Picture("morning")
    p.sky(560)
    p.shine(sun(480, 170), at(cloud(seed=2), 140, 120))
    p.put(mountain(), 440, 604, 1.25, far=0.5)
    p.add(
        slope([(-20, 520), (250, 560), (620, 600)]), firs((470, 600, 0.4), (520, 620, 0.5), (580, 610, 0.4)), far=0.35
    )
    p.put(cabin(), 84, 540, 1.1, far=0.15)
    p.add(slope([(-20, 640), (300, 680), (480, 750), (620, 850)]))
    p.add(line("M-10 760Q200 850 400 826", SHADE, 40, 0.5))
    push = {"back_hand": (66, -30), "front_hand": (92, -52), "lean": 16, "tilt": -14}
    p.act(snowball(76), 430, 750, shadow=0)
    p.act(figure("walk", "keen", "winter", turn=0.8, look=(1, 1), tail=-4, **push), 226, 826, 1.3)
    p.act(robin(), 446, 678, 1.0, 8, True, shadow=0)
    p.shine(foam([(384, 820, 14), (470, 822, 16)]), specks((0, 0, 600, 880), 70, WHITE, 3.5))
    p.put(pine(snow=True), 600, 980, 1.2, far=-0.3)
    return p


def runaway():
    p = Picture("day")
    p.sky(600)
    p.shine(at(cloud(seed=5), 450, 110, 1.1))
    p.put(mountain(), 300, 480, 1.1, far=0.55)
    p.put(mountain(), 540, 520, 1.0, far=0.4)
    p.add(slope([(-20, 470), (300, 490), (620, 520)]), village((430, 540, 590, 620), 4, 0.36), far=0.3)
    p.add(firs((30, 300, 0.9)), slope([(-20, 270), (160, 380), (380, 560), (620, 770)]))
    p.add(path(tube((-10, 340), (220, 500), (400, 760), 30, 130), SHADE, 0.6))
    p.act(figure("run", "scared", "winter", turn=0.8, look=(1, 1), front_hand=(100, -70), wind=36), 140, 490, 0.84, 14)
    p.shine(
        line("M226 560l50 50M210 630l44 46M300 500l40 44", WHITE, 7),
        foam([(290, 760, 30), (250, 720, 20), (330, 800, 34)]),
    )
    p.shadow(420, 826, 120)
    gathered = at(twig(), 90, -70, turn=-24) + at(twig(), -110, 30, turn=170) + snowball(134)
    p.act(gathered, 420, 690, shadow=0)
    p.act(robin("wide", True), 410, 556, 1.05, -16, shadow=0)
    p.add(firs((50, 800, 1.0)), far=-0.05)
    p.add(firs((140, 940, 1.1), (10, 980, 1.3)), far=-0.35)
    return p.mirrored()


def look_out():
    p = Picture("golden")
    p.sky(620)
    p.shine(at(cloud(CREAM, 3), 480, 120, 1.1), line("M20 190q40-50 110-70M10 130q30-36 70-50", WHITE, 7, 0.8))
    p.add(at(street(330, 700, 0.9, NAVY, 2, (2, 3)), 0, 640), far=0.35)
    p.add(slope([(-20, 520), (240, 630), (620, 660)]))
    p.shadow(190, 740, 220)
    stuck = at(head("wow", "winter", look=(1, 1)), 0, 0, 1.05)
    boots = "".join(
        at(line("M0 20V-40", NAVY, 30) + oval(10, -48, 28, 16, BARK), x, y, turn=t)
        for x, y, t in ((-70, -230, -24), (10, -240, 10))
    )
    paws = both_sides(line("M104 66L124 48", RED, 30) + oval(134, 38, 19, 17, COCOA) + foam([(96, 78, 18)]))
    ball = boots + at(twig(), 200, -110, 1.2, -20) + snowball(244)
    zid = oval(0, 56, 84, 26, TEAL) + stuck + paws + foam([(x, 84, 20) for x in range(-66, 70, 33)])
    p.act(ball + at(zid, 50, 20, 1.1, 18), 170, 490, shadow=0)
    p.shine(foam([(20, 716, 44), (90, 744, 30), (300, 716, 26)]))
    p.act(robin("wide", True), 290, 200, 1.1, 20, shadow=0)
    p.act(figure("jump", "scared", GENTLEMAN._replace(hat=""), "bear", turn=-0.6, look=(-1, -1)), 486, 830, 0.94, 12)
    p.act(TOP_HAT, 500, 550, 0.95, 20, shadow=0)
    p.act(
        figure("run", "scared", SHOPPER, "rabbit", turn=-0.4, look=(-1, -1), hold=at(prop("basket", 70), 16, 50)),
        310,
        886,
        0.68,
    )
    for x, y, turn in ((480, 300, -50), (190, 820, 200), (110, 860, 160)):
        p.act(carrot(), x, y, 1.1, turn, shadow=0)
    return p


def who_is_that():
    p = Picture("sunset")
    p.sky(620)
    p.shine(stars((0, 0, 600, 200), 24), sun(110, 500, 44))
    p.add(slope([(-20, 570), (300, 550), (620, 580)]), village((20, 580, 240, 610), 3, 0.36, LAMP), far=0.4)
    p.put(pine(snow=True), 540, 700, 3.1, -5, far=0.1)
    p.add(slope([(-20, 690), (300, 670), (620, 690)]))
    p.act(snowman("wow", (1, 1), -16), 410, 790, 1.16, flip=True, shadow=120)
    p.act(robin("shut"), 422, 290, 0.9, 8, True, shadow=0)
    p.shine(path(twinkle(384, 222, 11) + twinkle(430, 200, 13) + twinkle(470, 226, 10), LAMP))
    p.act(figure("sit", "wow", "winter", turn=0.8, look=(1, -1), tilt=-8, front_hand=(92, -66), tail=8), 180, 846, 1.04)
    p.shine(foam([(70, 846, 30), (116, 862, 24), (290, 850, 18)]))
    buried = at(head("wow", SHOPPER, "rabbit", -0.6, (-1, -1)), 0, -34, 0.56, 8)
    p.act(buried + foam([(-48, 6, 22), (48, 6, 22), (-16, 16, 24), (20, 16, 24)]), 526, 876, shadow=0)
    p.shine(specks((0, 100, 600, 800), 40, WHITE, 3.5, 0.7))
    return p


def out_in_the_cold():
    p = Picture("lamp")
    p.add(room(860, "#5A9C94", pattern="stripes"))
    night = Picture("night")
    night.sky(600)
    night.add(slope([(-20, 500), (300, 470), (620, 500)]), firs((220, 490, 0.8), (540, 510, 1.0)), far=0.2)
    shiver = both_sides(line("M104-350l10 12-10 12 10 12-10 12M126-336l8 10-8 10 8 10", WHITE, 4))
    icicles = path("".join(f"M{x} -44l7 {tall} 7-{tall}Z" for x, tall in ((-58, 34), (-42, 20), (42, 28))), "#9CD4F0")
    frozen = recolored(snowman("sad", (1, 0), 56, hat=icicles + TOP_HAT), lambda color: tinted(color, ICE))
    night.act(frozen + shiver, 384, 570, 0.9, flip=True)
    night.act(robin("wet"), 452, 372, 0.7, flip=True, shadow=0)
    night.shine(specks((150, 60, 600, 600), 44, WHITE, 3.5), foam([(x, 590, 30) for x in range(190, 580, 44)]))
    p.shine(window(180, 70, 380, 520, night.drawing, RED, bars=False))
    p.put(shelf(110, at(candle(), scale=1.2)), 66, 330)
    p.shine(glow(66, 256, 70))
    worried = {"back_hand": (-10, -62), "front_hand": (92, -70), "tilt": -8}
    p.act(figure("stand", "sad", turn=0.9, look=(1, -1), hold=mug(), **worried), 220, 946, 1.46, shadow=0)
    p.act(sledge(), 566, 776, 0.9, -96, shadow=0)
    return p.mirrored()


def the_scarf():
    p = Picture("polar")
    p.sky(660)
    p.shine(
        stars((0, 0, 600, 500), 60, 3), aurora([(-20, 250), (140, 140), (300, 200), (460, 260), (620, 130)], "#7CF0C0")
    )
    p.add(slope([(-20, 580), (300, 610), (620, 570)]), firs((300, 620, 0.6), (580, 610, 0.9)), far=0.35)
    p.put(cabin(LAMP), 70, 620, 0.9)
    p.add(slope([(-20, 700), (300, 684), (620, 700)]))
    p.shine(glow(330, 800, 320, GOLD, 0.45, 0.35))
    p.act(snowman("joy", arms=-24, neck=at(scarf(TEAL, -46), 0, 4, 1.1)), 420, 850, 1.26, 2, True, shadow=120)
    p.act(robin("laugh") + at(BOBBLE_HAT, 2, -36, 0.36), 440, 304, 1.0, flip=True, shadow=0)
    p.act(sledge(), 180, 860, 1.1, shadow=100)
    hug = {"front_hand": (122, -64), "back_hand": (64, -36), "feet": ((-50, -34, 60), (18, -10, 0))}
    p.act(figure("stand", "joy", BARE_NECK, lean=10, tilt=-10, **hug), 190, 806, 1.0, shadow=0)
    p.shine(at(solid(HEART, CORAL), 270, 400, 0.46, -14), at(solid(HEART, ROSE), 226, 340, 0.26, -20))
    p.shine(glow(550, 840, 70), at(lantern(), 550, 796), specks((0, 0, 600, 880), 50, WHITE, 3))
    return p


PICTURES = (a_small_snowball, runaway, look_out, who_is_that, out_in_the_cold, the_scarf)
