"""A seesaw needs two, and an egg rolls in. The robin has an opinion on everything."""
from ..figure import KINDS
from ..kit import *
from ..wardrobe import Outfit

SNOW, SHELL = "#F2F8FC", "#A8E8D0"
EGG = "M0-170C44-170 70-104 70-64 70-22 40 0 0 0S-70-22-70-64C-70-104-44-170 0-170Z"
CRACK = "L-52-62-34-84-14-58 6-82 26-58 46-84 "


def speckled(outline):
    spots = ((-26, -128, 10), (22, -140, 7), (34, -104, 12), (-44, -44, 9), (2, -28, 12), (44, -40, 7), (-8, -96, 6))
    marks = path("".join(ring(x, y, r, r * 0.8) for x, y, r in spots), TEAL, 0.75)
    return solid(outline, SHELL, 12, marks + line("M-52-98Q-46-130-30-148", WHITE, 6, 0.8))


def egg():
    return speckled(EGG)


def shell_cup():
    return speckled(f"M-69-78{CRACK}69-70C72-22 40 0 0 0S-74-22-69-78Z")


def shell_cap():
    """Its rim is around (0, 0)."""
    return at(speckled("M-62-104L-42-88-24-106-4-86 16-106 38-88 62-104C52-140 30-170 0-170S-52-140-62-104Z"), 0, 98)


# The chick never takes the top of its shell off.
HATCHLING = Outfit(at(shell_cap(), -4, -50, 0.9, -8), scarf="")


def chick(pose, mood, scarf="", **changes):
    return figure(pose, mood, HATCHLING._replace(scarf=scarf), "penguin", **changes)


def robin(eye_kind="open", flying=False):
    body = solid("M-28-26C-30-66 30-72 31-32 32-2-18 4-28-26Z", "#A0705C", 5, oval(18, -22, 22, 22, RED))
    wing = path(leaf(-4, -32, 46, -34, 0.42) if flying else leaf(0, -32, 36, -108, 0.42), BARK)
    legs = line("M-3-8V0h5M9-8V0h5", INK, 2.5) + path(leaf(-20, -26, 36, -66, 0.3), BARK)
    return legs + path("M28-46L44-40 28-35Z", AMBER) + body + wing + at(eye(eye_kind), 16, -44, 0.4)


def seesaw(tilt):
    """The plank turns around (0, -84)."""
    rings = line(ring(0, -38, 26) + ring(0, -38, 13), darker(WOOD, 0.3), 3)
    log = solid(ring(0, -38, 46), BARK, 6) + path(ring(0, -38, 37), SAND) + rings
    ends = both_sides(box(200, -10, 30, 24, CREAM) + line("M110-10V-50M98-50H122", NAVY, 8))
    plank = solid(frame(-250, -10, 500, 24, 10), RED, 6) + ends + path(ring(0, 2, 6), GOLD)
    return log + at(plank, 0, -92, turn=tilt) + path("M-70 8Q-50-16-20-4T30-4Q56-16 74 8Z", SNOW)


def cabin():
    logs = line("".join(f"M-100 {y}H100" for y in range(-22, -190, -24)), darker(WOOD, 0.5), 3)
    walls = solid("M-90 0V-110L0-190 90-110V0Z", WOOD, 10, logs)
    openings = line(arch(14, -86, 52, 86) + frame(-66, -88, 50, 46, 6) + ring(0, -134, 15), BARK, 6, fill=LAMP)
    roof = line("M-108-94L0-192 108-94", RED, 18) + line("M-110-106L0-206 110-106", SNOW, 24)
    chimney = box(44, -212, 28, 70, RED) + line("M42-214H74", SNOW, 13) + at(steam(), 58, -230, 1.5)
    return chimney + walls + openings + line("M-41-88v46M-66-65h50", BARK, 4) + roof


def stove():
    flames = path(leaf(-26, -56, 56, -12, 0.5) + leaf(26, -56, 62, 12, 0.5) + leaf(0, -54, 86, 0, 0.45), CORAL)
    fire = line(arch(-50, -160, 100, 104), AMBER, 8, fill=LAMP) + flames + path(leaf(0, -56, 46, 0, 0.45), GOLD)
    pipe = box(-24, -800, 48, 590, NAVY) + line("M-26-300H26M-26-470H26", lighter(NAVY), 12)
    belly = solid("M-66-212C-108-150-104-60-66-26H66C104-60 108-150 66-212Z", NAVY, 14)
    rim = line("M-76-214H76", lighter(NAVY), 16)
    return pipe + both_sides(line("M52-30Q70-14 72 0", INK, 14)) + belly + rim + fire


def wicker():
    weave = line("".join(f"M{x}-70L{x * 0.8} 6" for x in range(-90, 100, 22)) + "M-99-26Q0-6 99-26", BARK, 3, 0.5)
    return solid("M-98-56Q0-34 98-56Q96 6 0 6T-98-56Z", WOOD, 9, weave) + line("M-98-56Q0-34 98-56", SAND, 13)


def snowfield(*points):
    """Snow is shaded blue: the violet of other ground makes it look dirty."""
    return path(f"{curve(points)}V905H-20Z", fall(SNOW, "#D6EAFA", "#B4D4F4")) + line(curve(points), WHITE, 5)


def drifts(area, seed=0):
    return line(
        "".join(f"M{pairs((x, y))}q30-12 {n(60 + c * 40)} 0" for x, y, c in scatter(area, 9, seed)), BLUE, 4, 0.2
    )


def an_egg_rolls_in():
    p = Picture("morning")
    p.sky(520)
    p.shine(sun(110, 130, 40), at(cloud(seed=2), 330, 90, 0.7))
    p.put(mountain(), 130, 520, 1.1, far=0.6)
    p.put(mountain(BLUE), 400, 480, 1.35, far=0.45)
    p.add(snowfield((-20, 500), (200, 460), (420, 340), (620, 230)), far=0.1)
    for x, y, scale in ((580, 270, 0.7), (520, 290, 0.45), (40, 520, 0.8), (116, 500, 0.55)):
        p.put(pine(snow=True), x, y, scale, far=0.25)
    track = tube((600, 300), (400, 400), (540, 430), 6, 20) + tube((540, 430), (600, 470), (470, 540), 20, 44)
    p.add(path(track, "#A8CCEE"))
    p.add(snowfield((-20, 680), (260, 650), (620, 690)), drifts((0, 720, 560, 890)))
    p.shine(path(puff(520, 556, 40, 20, 8), WHITE), line("M500 430q26 14 30 46M524 424q20 12 24 36", BLUE, 4, 0.6))
    p.act(at(egg(), 0, 80), 450, 480, 0.98, -38, shadow=0)
    p.shadow(450, 586, 56)
    p.act(seesaw(-14), 340, 830, shadow=170)
    zid = figure("sit", "sad", "winter", turn=0.8, look=(1, -1), front_hand=(58, -44), tilt=-8, tail=6)
    p.act(zid, 190, 762, 1.08, -4, shadow=0)
    p.act(robin(), 546, 678, 0.9, -10, True, shadow=0)
    p.shine(specks((0, 0, 600, 640), 40))
    p.put(pine(snow=True), 600, 1010, 1.2, far=-0.35)
    return p


def the_blizzard():
    p = Picture("polar")
    p.sky(560)
    p.add(hills(500, 90, ICE, 1), far=0.6)
    for x, y, scale in ((30, 540, 1.6), (150, 500, 1.0), (330, 500, 0.8), (600, 520, 1.3)):
        p.put(pine(snow=True), x, y, scale, -7, far=0.45)
    p.add(snowfield((-20, 610), (240, 570), (480, 510), (620, 520)))
    p.shine(halo(490, 450, 210, LAMP, 0.08))
    p.put(cabin(), 490, 526, 0.92)
    p.shine(path("M502 526H550L600 800H330Z", fade(LAMP), 0.6))
    p.add(snowfield((-20, 770), (240, 780), (620, 730)), drifts((0, 800, 560, 890), 2))
    p.add(paw_prints((0, 880), (80, 850), (130, 856), 4, 1.7, 1.5, "#A4BCE4"))
    p.put(cloud(NAVY, 1), 480, 140, 1.5, far=0.4)
    p.put(cloud(NAVY, 3), 90, 100, 1.1, far=0.3)
    gusts = "M620 120C440 190 300 90 200 150c-70 44-10 100 24 60M460 260C300 300 180 240-10 330M620 640Q540 680 450 670"
    p.shine(line(gusts, WHITE, 6, 0.35))
    icicles = path("M-50-132l8 40 10-34 12 24 10-26 14 38 12-38 12 22 8-26 12 30 8-36Z", "#8CCBE8")
    frozen = egg() + icicles + path("M-52-130C-40-196 40-196 52-130Q30-114 12-128-20-112-52-130Z", WHITE)
    hands = {"back_hand": (44, -14), "front_hand": (134, -34)}
    zid = figure("walk", "keen", "winter", turn=0.6, look=(1, 0), hug=at(frozen, 6, 30, 0.74, 12), wind=34, **hands)
    p.act(zid, 226, 836, 1.42)
    p.act(robin("shut", True), 96, 250, 1.0, -50, shadow=0)
    p.shine(specks((0, 0, 600, 900), 90, size=3.4), specks((0, 0, 600, 440), 12, size=8, alpha=0.4, seed=4))
    p.put(pine(snow=True), 600, 1020, 1.3, -8, far=-0.5)
    return p.mirrored()


def keeping_it_warm():
    p = Picture("lamp")
    p.add(room(650, "#4C8088"))
    night = box(0, 0, 300, 340, fall(*p.light.sky)) + specks((50, 70, 220, 300), 26) + oval(130, 310, 120, 36, ICE)
    p.shine(window(60, 70, 160, 220, night, RED))
    p.add(line("M270 90Q380 150 500 96", SAND, 3))
    p.add(at(prop("socks", 70), 336, 184), at(prop("socks", 62), 420, 180, flip=True))
    p.shine(halo(490, 590, 330, "#FFC878", 0.12, 5))
    p.put(stove(), 504, 700, 1.05, shadow=90)
    p.act(robin("shut"), 566, 468, 0.8, flip=True, shadow=0)
    p.add(rug(290, 810, 330, PLUM, CREAM, RED, CREAM))
    dream = at(prop("front-facing-baby-chick", 76), 0, 38)
    p.shine(at(thought(dream, (-62, 92)), 356, 316, 1.05))
    zid = figure("offer", "asleep", "pyjamas", turn=0.7, lean=10, tilt=6, front_hand=(104, -58), tail=6)
    p.act(zid, 194, 800, 1.3)
    muffler = line("M-66-78Q0-50 66-78", TEAL, 28) + line("M-50-66Q0-48 50-66", lighter(TEAL), 3)
    hat = path(puff(0, -206, 13, 13, 8), CREAM) + solid("M-50-136C-50-216 50-216 50-136Z", RED)
    bundle = at(egg() + muffler + hat + line("M-50-136Q0-148 50-136", CREAM, 17), 0, -26, turn=-5)
    p.act(bundle + wicker() + line("M44-94Q64-60 52-24", darker(TEAL, 0.15), 24), 424, 846, 1.16, shadow=104)
    p.put(prop("open-book", 64), 220, 890, turn=-6, shadow=44)
    p.put(mug(), 60, 860, 1.1)
    return p


def not_a_chicken():
    p = Picture("morning")
    p.add(room(780, "#6C68B0"))
    p.shine(halo(420, 600, 480, ICE, 0.15, 6), rays(400, 640, range(-40, 61, 20), 760, CREAM, 0.4))
    p.act(figure("gasp", "wow", "pyjamas", turn=0.7, look=(1, 1), lean=-3, tilt=2), 214, 790, 1.95, shadow=0)
    p.put(cloth(340, 420, 190), 300, 716)
    p.shadow(410, 870, 130)
    p.shine(oval(412, 752, 108, 26, darker(SHELL, 0.4)))
    p.act(chick("jump", "joy", turn=0.2, lean=4, feet=((0, -60, 0), (0, -60, 0))), 414, 892, 1.2, flip=True, shadow=0)
    p.act(shell_cup(), 412, 876, 1.66, shadow=0)
    for x, y, turn in ((560, 500, 20), (520, 420, 100), (230, 790, 200), (566, 820, 60), (190, 862, 0)):
        p.shine(at(solid("M-18 8L-10-14 2-6 16-16 18 10Z", SHELL, 4), x, y, 1.2, turn))
    p.shine(path(twinkle(560, 370, 20) + twinkle(460, 380, 14) + twinkle(574, 580, 14), WHITE))
    p.act(robin("wide", True), 500, 210, 1.5, 14, True, shadow=0)
    return p


def sliding_chick():
    """On its belly, which touches the snow at (0, 0)."""
    coat = KINDS["penguin"].fur
    feet = path(leaf(-112, -50, 62, -50, 0.5) + leaf(-116, -32, 62, -84, 0.5), AMBER)
    body = solid("M-130-44C-100-116 60-130 80-56 84-10 30 0-20 0S-120-10-130-44Z", coat, 6, oval(0, -2, 116, 38, WHITE))
    flipper = path(tube((0, -70), (-40, -84), (-74, -136), 36, 16), darker(coat))
    return feet + body + flipper + at(head("joy", HATCHLING, "penguin", 0.7), 72, -92, 0.95, -20)


def a_better_way_to_fly():
    p = Picture("day")
    p.sky(640)
    p.shine(sun(520, 80, 40), at(cloud(seed=4), 40, 150, 0.7))
    p.put(mountain(), 490, 640, 1.1, far=0.5)
    p.add(snowfield((-20, 600), (400, 600), (620, 570)), far=0.3)
    for x, y, scale in ((576, 690, 0.8), (500, 640, 0.5)):
        p.put(pine(snow=True), x, y, scale, far=0.2)
    p.add(snowfield((-20, 450), (160, 500), (400, 650), (620, 730)), drifts((-40, 740, 220, 890), 3))
    p.add(path(tube((-20, 540), (160, 680), (420, 810), 60, 110), "#9CD0F0"))
    p.shine(line("M10 560L110 626M90 650L200 716M130 630l60 40", WHITE, 6))
    p.shine(path(puff(190, 730, 40, 26, 8) + puff(256, 790, 44, 22, 8, 1), WHITE))
    p.shine(specks((120, 660, 300, 830), 18, size=5))
    feathers = ((84, 176, TEAL), (104, 150, GOLD), (122, 124, CREAM), (134, 100, RED))
    wing = "".join(path(leaf(-24, -6, size, turn, 0.32), soft(color)) for size, turn, color in feathers)
    arms = {"front_hand": (106, -56), "back_hand": (-106, -50)}
    zid = figure("jump", "wow", "pilot", look=(1, 1), wind=30, tail=-50, hold=wing, other=at(wing, flip=True), **arms)
    p.act(zid, 240, 490, 1.14, 12, shadow=0)
    p.shine(line("M440 290q30 6 44 34M456 270q30 6 46 34", WHITE, 5, 0.8))
    p.act(sliding_chick(), 346, 806, 1.14, 20, shadow=0)
    p.act(robin("laugh", True), 520, 500, 1.0, 20, shadow=0)
    p.put(pine(snow=True), 30, 1000, 1.4, far=-0.35)
    return p


def two_on_the_seesaw():
    p = Picture("sunset")
    p.sky(620)
    p.shine(stars((0, 0, 600, 300), 50, 3))
    p.shine(aurora([(-10, 190), (150, 90), (320, 150), (470, 220), (610, 110)], "#6CF5B8", 130))
    p.shine(sun(350, 560, 56))
    p.put(mountain(), 70, 680, 1.0, far=0.5)
    p.put(mountain(), 570, 680, 1.2, far=0.4)
    p.add(snowfield((-20, 650), (300, 630), (620, 640)), far=0.25)
    p.act(snowfield((-20, 760), (300, 720), (620, 740)), 0, 0, shadow=0)
    p.shine(path("M-20 760Q300 690 620 740V900H-20Z", fade(ROSE), 0.6), drifts((0, 800, 560, 890), 5))
    p.put(pine(snow=True), 60, 730, 0.6, far=0.2)
    p.put(pine(snow=True), 16, 744, 0.8, far=0.15)
    p.act(seesaw(20), 310, 800, 1.1, shadow=170)
    zid = figure("sit", "joy", "winter", back_hand=(-84, -60), front_hand=(70, -40), tilt=-8, wind=30, tail=-4)
    p.act(zid, 164, 626, 1.1, 8, shadow=0)
    p.act(chick("sit", "joy", TEAL, back_hand=(-84, -84), front_hand=(64, -50)), 474, 750, 0.9, 8, True, shadow=0)
    p.act(robin("laugh"), 322, 692, 0.8, 16, shadow=0)
    for x, y, scale, turn in ((420, 370, 0.8, 10), (500, 410, 0.4, 20), (474, 300, 0.3, -14)):
        p.shine(at(solid(HEART, RED), x, y, scale, turn))
    p.shine(specks((0, 0, 600, 300), 16, seed=2))
    p.put(pine(snow=True), 10, 1030, 1.1, far=-0.5)
    return p


PICTURES = (an_egg_rolls_in, the_blizzard, keeping_it_warm, not_a_chicken, a_better_way_to_fly, two_on_the_seesaw)
