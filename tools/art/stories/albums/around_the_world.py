"""The swallow flies off without her scarf, so Zid carries it after her. His suitcase gains a sticker at every stop."""
from ..kit import *

FEATHER, DUNE, HIDE = "#3D55A0", "#F3C87E", "#B9774A"


def little_scarf():
    """Hanging from (0, 0)."""
    fringe = line("M-10 70v14M-3 70v15M4 70v15M11 70v14", GOLD, 4)
    end = fringe + solid("M-11-4Q0-14 11-4 8 30 15 72H-14Q-16 30-11-4Z", RED, 3, line("M-16 58H16M-16 46H16", CREAM, 5))
    return at(recolored(end, lambda color: darker(color, 0.15)), scale=0.9, turn=10) + at(end, turn=-34)


def swallow(mood="happy", flying=True, scarved=False, look=(0, 0)):
    """Around (0, 0), facing right."""
    tail = path("M-20-4L-142-8Q-90 6-76 20-96 36-122 62L-10 34Z", darker(FEATHER))
    wing = solid("M16 0C20-60-30-110-96-128Q-84-100-70-90L-78-84Q-66-62-52-56L-58-48Q-40-10-14 8Z", FEATHER, 6)
    body = solid("M-60 16C-30-10-10-26 30-22 66-10 56 50 8 52Q-30 52-60 16Z", FEATHER, 6, oval(20, 34, 46, 28, WHITE))
    cheeks = oval(-8, 4, 19, 24, WHITE) + oval(20, 4, 19, 24, WHITE) + oval(6, 28, 26, 14, WHITE)
    skull = solid(ring(0, 0, 41, 37), FEATHER, 4, cheeks) + at(face(mood, look, nose="beak"), 6, 0, 0.48)
    wrap = at(little_scarf(), 8, 8, 0.7, 50) + line("M8 6Q34 22 62 8", RED, 15)
    if flying:
        wings = at(recolored(wing, darker), 18, -8, 0.9, 32) + tail + body + at(wing, -10, 6, turn=-8)
    else:
        wings = line("M0 48v16h9M20 48v16h9", AMBER, 5) + tail + body + path(leaf(6, 8, 84, -106), darker(FEATHER))
    return wings + at(skull, 34, -28) + (wrap if scarved else "")


def nest(chicks=""):
    """Its rim is centred on (0, 0)."""
    mud = path("".join(ring(x, y, 9, 5) for x, y, _ in scatter((-80, 10, 80, 70), 26)), SAND, 0.6)
    straw = line("M-84 0Q0 16 84 0", GOLD, 9) + line("M-70 4l-28-12M60 6l38-14M-30 8l-16 14", GOLD, 3)
    return oval(0, 0, 80, 14, BARK) + chicks + solid("M-84 0Q0 16 84 0C80 96-80 96-84 0Z", WOOD, 10, mud) + straw


def chick(color):
    down = solid(ring(0, -30, 32), FEATHER, 4, oval(0, -20, 27, 22, WHITE)) + line("M0-60l-6-12M2-60l8-12", FEATHER, 4)
    return down + at(face("joy", nose="beak"), 0, -30, 0.42) + line("M-22-2Q0 8 22-2", color, 11)


def suitcase(stops):
    """With a sticker for each of the `stops` so far."""
    stickers = (
        at(path(ring(0, 0, 19), ICE) + line("M-13 0q6-9 13 0t13 0", BLUE, 5), -22, -66),
        at(box(-20, -16, 40, 32, WHITE, 4) + path("M-15 11L0-11 15 11Z", AMBER), 20, -30, turn=10),
        at(path(ring(0, 0, 18), ROSE) + at(mountain(NAVY), 0, 10, 0.08), -24, -24),
        at(path(HEART, RED), 22, -72, 0.36, 14),
    )
    straps = line("M-54-100V0M54-100V0", BARK, 10) + path(frame(-61, -60, 14, 14, 3) + frame(47, -60, 14, 14, 3), GOLD)
    return line("M-20-96v-16h40v16", BARK, 8) + solid(
        frame(-76, -96, 152, 96, 14), TEAL, 8, straps + "".join(stickers[:stops])
    )


def biplane(pilot, stops):
    """Around (0, 0), flying to the right."""
    fin = solid("M-200-14L-226-104Q-190-124-164-84L-130-24Z", RED, 6, line("M-230-74h90", CREAM, 13))
    paint = line("M-220-6Q0 30 170 10", CREAM, 13) + box(120, -70, 70, 150, GOLD)
    hull = solid("M-210-26L-70-44Q-20-10 40-50H120C180-46 180 62 120 64 0 80-120 44-210 6Z", RED, 14, paint)
    wheel = line("M50 60L74 110 104 60", NAVY, 7) + line(ring(74, 114, 17), INK, 15, fill=CREAM)
    screw = oval(184, 6, 17, 96, WHITE, 0.5) + path(leaf(184, 6, 88, 4, 0.14) + leaf(184, 6, 88, 184, 0.14), BARK)
    wings = line("M84-112L60 36M140-112L112 36M84-112L112 36", BARK, 5) + "".join(
        solid(frame(x, y, width, 24, 12), GOLD, 6) for x, y, width in ((62, -128, 116), (-20, 30, 160))
    )
    luggage = at(suitcase(stops), -128, -30, 0.56, -8)
    return fin + at(pilot, -16, 14, 0.8) + luggage + wheel + hull + wings + screw + oval(176, 6, 18, 15, CREAM)


def pyramid():
    outline = "M-200 0L0-230 210 0Z"
    courses = line("".join(f"M-210 {y}H210" for y in range(-180, 0, 28)), WOOD, 2.5, 0.5)
    return path(outline, DUNE) + clipped(outline, courses + path("M0-230L60 0H210Z", PLUM, 0.3))


def camel(rider):
    legs = [
        line(f"M{x}-170L{x + knee}-90 {x + foot}-10h14", color, 24)
        for x, knee, foot, color in (
            (-60, 20, 24, darker(HIDE)), (50, -14, -30, darker(HIDE)), (-96, -14, -36, HIDE), (76, 30, 36, HIDE)
        )
    ]
    body = "M-130-190C-130-300-40-310 10-290 60-270 70-220 110-230 140-240 120-300 130-350H190C190-260 190-160 90-140 0-120-130-110-130-190Z"
    blanket = path("M-96-310H44V-186H-96Z", TEAL) + line("M-96-206l17-16 18 16 17-16 18 16 17-16 18 16 17-16 18 16", CREAM, 5)
    tassels = path("".join(leaf(x, -188, 28, 180, 0.4) for x in range(-90, 44, 21)), RED)
    skull = path(leaf(-30, -20, 40, -56, 0.5), darker(HIDE)) + solid(
        "M-42 0C-42-50 20-50 40-24 96-26 96 40 40 38Q-42 46-42 0Z", HIDE, 5, oval(66, 10, 36, 40, SAND)
    )
    features = at(eye("open", (1, -1)), 6, -8, 0.8) + line("M24 16Q46 30 72 18M62-6l8 3", INK, 3.5) + oval(-10, 16, 12, 8, ROSE)
    fez = path("M-24-34L-20-70H10L16-36Z", RED) + line("M-4-70Q-30-74-32-48", GOLD, 4)
    tail = line("M-126-210q-30 16-26 64", HIDE, 8) + path(leaf(-152, -156, 36, 180), BARK)
    return "".join(legs) + tail + solid(body, HIDE, 12, blanket) + tassels + at(skull + features + fez, 162, -356) + rider


def pagoda():
    return "".join(
        at(box(-40, -50, 80, 50, CREAM) + path(arch(-11, -36, 22, 36), LAMP), 0, y, size)
        + at(path("M-78-62Q-40-54-24-82H24Q40-54 78-62 66-40 40-42H-40Q-66-40-78-62Z", RED), 0, y, size)
        for y, size in ((0, 1), (-70, 0.82), (-128, 0.64))
    ) + line("M0-180v-26", GOLD, 5)


def windmill():
    sail = line("M0 0V-92", BARK, 5) + box(2, -92, 24, 68, WHITE, 3)
    tower = solid("M-44 0L-26-130Q0-170 26-130L44 0Z", ROSE, 10) + path(arch(-12, -40, 24, 40), LAMP)
    return tower + "".join(at(sail, 0, -122, turn=turn) for turn in range(30, 390, 90))


def porch(nestling):
    """The corner of Zid's house, with the nest under its eave."""
    boards = line("".join(f"M0 {y}H196" for y in range(130, 740, 46)), SAND, 3)
    tiles = line("".join(f"M{-(y % 20) * 2} {y}" + "q20 22 40 0" * 7 for y in range(10, 130, 30)), darker(RED), 3)
    eave = solid("M0 0H130L250 140H0Z", RED, 8, tiles) + line("M0 142H250", TEAL, 14)
    pane = window(30, 380, 110, 160, box(20, 370, 130, 180, fall(NAVY, BLUE)), wood=TEAL)
    return path("M0 120H196V740H0Z", soft(CREAM)) + boards + pane + at(bush(seed=1), 100, 750, 1.1) + eave + at(nestling, 116, 240)


def she_forgot_her_scarf():
    p = Picture("golden")
    p.sky(620)
    p.shine(at(cloud(CREAM, 1), 400, 90, 0.8), gulls((550, 90, 0.7), (510, 60, 0.6), (570, 46, 0.5)))
    p.add(hills(570, 70, AMBER, 1, trees=1), far=0.6)
    p.put(tree(RED, 2), 560, 670, 0.9, far=0.15)
    p.add(ground([(-20, 680), (300, 650), (620, 670)], LIME), grass((0, 730, 600, 900), 24), porch(nest()))
    for x, y, chance in scatter((210, 350, 600, 900), 16, 2):
        p.add(path(leaf(x, y, 26, chance * 360, 0.45), RED if chance > 0.5 else AMBER))
    p.act(swallow("asleep"), 460, 250, 0.85, -20, shadow=0)
    p.act(figure("point", "wow", turn=0.8, look=(1, -1), hold=little_scarf(), front_hand=(118, -84)), 290, 840, 1.3)
    p.put(suitcase(0), 500, 870, 0.85, shadow=86)
    p.put(fern(RED), 10, 960, 0.8, 24, far=-0.45)
    return p


def over_the_ocean():
    p = Picture("day")
    p.sky(620)
    p.shine(sun(80, 90), at(cloud(seed=2), 300, 130, 0.8), at(cloud(seed=4), 520, 600, 0.7))
    p.add(sea(610))
    p.put(island(110, 60) + at(lighthouse(), 10, -50, 0.6), 490, 750, far=0.25)
    p.put(sailing_boat(), 300, 800, 0.55)
    p.shine(line("M-10 620C90 660 150 570 90 560S40 640 130 520", WHITE, 7, 0.7))
    p.act(swallow("joy"), 510, 150, 0.6, -16, shadow=0)
    pilot = figure("stand", "keen", "pilot", turn=0.9, look=(1, -1), tail=24, wind=30)
    p.act(at(little_scarf(), -216, -104, 0.9, 70) + biplane(pilot, 1), 330, 450, 1.1, -14, shadow=0)
    p.shine(billows(((20, 850, 100), (150, 910, 90), (590, 910, 100))))
    return p


def past_the_pyramids():
    p = Picture("morning")
    p.sky(560)
    p.shine(sun(330, 130, 56))
    p.put(pyramid(), 90, 550, 0.8, far=0.35)
    p.put(pyramid(), 520, 550, 1.2, far=0.1)
    p.add(hills(545, 30, DUNE, 1), far=0.3)
    p.add(ground([(-20, 690), (240, 730), (620, 660)], DUNE), specks((0, 760, 600, 900), 30, WOOD, 3, 0.6))
    p.add(line("M400 740q40-14 90-4M440 770q50-14 110-6M20 770q40-12 80 0", WOOD, 3, 0.5))
    p.act(swallow("joy"), 500, 140, 0.6, -16, shadow=0)
    rider = figure("sit", "happy", "gardener", turn=0.8, look=(1, -1), hold=little_scarf(), front_hand=(118, -112))
    p.act(camel(at(rider, -30, -278, 0.86) + at(suitcase(2), -112, -130, 0.62, 8)), 230, 850, 1.1, shadow=160)
    p.put(fern(), 520, 800, 0.5, shadow=90)
    p.put(rock(WOOD), 590, 920, 1.1, far=-0.4)
    return p.mirrored()


def found_in_the_snow():
    p = Picture("polar")
    p.sky(640)
    p.shine(stars((0, 0, 600, 300), 40), aurora([(-20, 230), (150, 120), (300, 170), (460, 220), (620, 100)], MINT))
    p.put(mountain(), 500, 560, 1.4, far=0.45)
    p.put(mountain(BLUE), 80, 600, 1.3, far=0.3)
    p.add(hills(570, 30, ICE, 1), far=0.3)
    p.add(ground([(-20, 730), (300, 700), (620, 640)], WHITE))
    p.shine(halo(460, 620, 200, LAMP, 0.07))
    p.act(suitcase(3) + line("M-66-98H-30M34-98H68", WHITE, 13), 490, 850, 1.2)
    p.act(swallow("sad", False, look=(1, 0)), 490, 662, 1.15, flip=True, shadow=0)
    p.shine(foam(((446, 586, 17), (468, 588, 12))), line("M530 580l8 10-6 8 8 10M550 594l8 10-6 8 8 10", ICE, 4))
    gift = at(little_scarf(), 4, 0, 0.7)
    p.act(figure("offer", "tender", "winter", turn=0.8, look=(1, 0.4), hold=gift, front_hand=(104, -66), tilt=-4), 190, 850, 1.5)
    p.shine(specks((0, 0, 600, 900), 60, size=3.6))
    p.add(foam(((10, 900, 70), (110, 930, 60))), far=-0.3)
    return p


def she_knows_the_way():
    p = Picture("sunset")
    p.sky(800)
    p.shine(stars((0, 0, 600, 360), 50, 3), at(moon(), 80, 90, 0.46))
    sights = (
        (-29, at(pagoda(), scale=0.75)), (-8, at(mountain(NAVY), scale=0.32)),
        (14, at(windmill(), scale=0.7)), (35, at(house(glass=LAMP), scale=0.66)),
    )
    p.shine(halo(*polar(300, 1010, 390, 35), 110, LAMP, 0.14))
    landmarks = "".join(at(sight, *polar(0, 0, 334, turn), turn=turn) for turn, sight in sights)
    p.act(landmarks + planet(340, BLUE, GRASS, 2), 300, 1010, shadow=0)
    p.shine(streak((-20, 620), (0, 520), (80, 480), 36, CREAM))
    pilot = figure("stand", "joy", "pilot", turn=0.6, tail=24, wind=30)
    p.act(biplane(pilot, 3), 236, 420, 0.92, -10, shadow=0)
    p.act(swallow("wink", scarved=True), 490, 190, 0.95, -4, shadow=0)
    return p


def home_in_spring():
    p = Picture("morning")
    p.sky(620)
    p.shine(sun(330, 90), at(cloud(seed=3), 520, 130, 0.7))
    p.add(hills(570, 70, LEAF, 1, trees=1), far=0.6)
    p.put(tree(ROSE, 2), 540, 670, 1.1, far=0.1)
    p.add(ground([(-20, 680), (300, 650), (620, 670)], GRASS), grass((0, 730, 600, 900), 24))
    p.add(porch(nest(at(chick(GOLD), -52, -2, 0.9, -12) + at(chick(TEAL), 52, -2, 0.9, 12) + at(chick(RED), 0, -4))))
    p.add(flowers((0, 750, 600, 900), 16, size=6))
    p.act(swallow("joy", scarved=True), 350, 290, 0.95, 6, flip=True, shadow=0)
    p.shine(at(path(HEART, CORAL), 240, 200, 0.36, -14))
    p.act(suitcase(4), 370, 860, 1.4)
    needles = line("M-10 6L24-34M8 6L-8-40", WHITE, 4) + at(little_scarf(), 4, 4, 0.8)
    p.act(figure("sit", "happy", turn=0.7, look=(1, -1), hold=needles, front_hand=(116, -62), tilt=-8), 380, 734, 1.15, flip=True, shadow=0)
    yarn = solid(ring(0, -30, 30), RED, 6, line("M-30-40Q0-50 24-10M-30-24Q-6-30 8 0M-10-60Q20-50 30-26", ROSE, 3))
    p.add(line("M246 680C250 760 240 780 230 830T160 856", RED, 3.5))
    p.act(yarn, 150, 866, shadow=34)
    p.put(fern(), 600, 970, 0.8, -24, far=-0.5)
    return p


PICTURES = (
    she_forgot_her_scarf, over_the_ocean, past_the_pyramids, found_in_the_snow, she_knows_the_way, home_in_spring
)
