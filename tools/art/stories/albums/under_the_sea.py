"""A pearl is washed ashore, and the reef is dark without it. The pufferfish shows the way, and takes fright often."""
from ..kit import *
from ..wardrobe import Outfit, stripes

MAUVE, DUSK, ABYSS = "#C870B4", "#1C3C74", "#0E1C48"
VIOLET = mix(LILAC, PLUM, 0.2)
BATHING_SUIT = Outfit(marks=box(-60, -70, 120, 100, CREAM) + stripes(RED), scarf="")


def pearl(radius=30):
    """Around (0, 0), with its light."""
    ball = solid(
        ring(0, 0, 30), "#FFF4EC", 6, line("M-16 20Q6 30 22 10", ROSE, 5, 0.6) + oval(-10, -12, 9, 7, "#FFFFFF")
    )
    return at(halo(0, 0, 66, LAMP, 0.15) + ball + path(twinkle(24, -26, 15), WHITE), scale=radius / 30)


def clam(inside="", color=VIOLET):
    ends = [polar(0, -30, 124, turn) for turn in range(-70, 71, 20)]
    fan = f"M0-14L{pairs(ends[0])}" + "".join(f"A25 25 0 0 1 {pairs(end)}" for end in ends[1:]) + "Z"
    ribs = line("".join(f"M0-14L{pairs(end)}" for end in ends), darker(color, 0.3), 3)
    lid = solid(fan, color, 8, ribs + oval(0, -40, 76, 76, WHITE, 0.25))
    dish = solid("M-112-36q16 18 38 8q18 16 38 6q36 16 72 0q20 10 38-6q22 10 38-8C90 22-90 22-112-36Z", color, 8)
    return lid + oval(0, -36, 104, 22, ROSE) + oval(0, -38, 34, 10, darker(ROSE)) + at(inside, 0, -70) + dish


def puffer(mood="happy", puffed=False, look=(0, 0)):
    """Around (0, 0), swimming to the right."""
    rx, ry = (78, 76) if puffed else (62, 44)
    spines = "".join(leaf(*polar(0, 0, 60, turn), 40, turn, 0.26) for turn in range(0, 360, 20)) if puffed else ""
    fins = path(leaf(-rx + 8, 0, 48, -62, 0.5) + leaf(-rx + 8, 0, 48, -118, 0.5) + leaf(0, 8 - ry, 34, -36, 0.5), CORAL)
    marks = oval(8, ry * 0.9, rx, ry * 0.66, CREAM) + specks((-rx, -ry, 0, -8), 9, AMBER, 4)
    body = solid(ring(0, 0, rx, ry), GOLD, 6, marks)
    return path(spines, AMBER) + fins + body + at(face(mood, look, nose=None), 14, -4, 0.8 if puffed else 0.62)


def tentacle(points, width=44, color=MAUVE):
    """Runs from the first point to the last, and cuts the corners of those between."""
    for _ in range(3):
        cuts = [
            (a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share)
            for a, b in zip(points, points[1:])
            for share in (0.25, 0.75)
        ]
        points = [points[0], *cuts[1:-1], points[-1]]
    left, right, cups = [], [], ""
    for i, (a, b) in enumerate(zip(points, points[1:])):
        heading = math.degrees(math.atan2(b[0] - a[0], a[1] - b[1]))
        half = width / 2 * (1 - 0.8 * i / len(points))
        left.append(polar(*a, half, heading - 90))
        right.append(polar(*a, half, heading + 90))
        if i % 2 and i > 2:
            cups += ring(*polar(*a, half * 0.6, heading + 90), half * 0.36)
    outline = f"{curve(left)}Q{pairs(points[-1], right[-1])}L{curve(right[::-1])[1:]}Z"
    return path(outline, color) + path(cups, lighter(ROSE, 0.4))


RESTING = (
    ((20, 40), (40, 150), (90, 190), (120, 150), (96, 136)),
    ((40, 40), (110, 130), (180, 150), (200, 100), (166, 96)),
    ((50, 40), (130, 90), (200, 70), (210, 20), (180, 24)),
)
RAISED = ((50, 50), (150, 70), (190, -10), (170, -80), (200, -110))


def octopus(mood, left, right, look=(0, 0)):
    """Around the face. `left` and `right` are her two busy arms, both given as if they reached to the right."""
    arms = "".join(both_sides(tentacle(arm, 50, darker(MAUVE, 0.12 * i))) for i, arm in list(enumerate(RESTING))[::-1])
    arms = at(tentacle(left), flip=True) + tentacle(right) + arms
    spots = path(ring(44, -110, 15, 11) + ring(76, -76, 9) + ring(12, -128, 8, 6) + ring(50, -76, 6), ROSE, 0.7)
    gleam = line("M-84-66Q-76-104-44-120", WHITE, 8, 0.45)
    mantle = solid("M-76 50C-150-50-100-152 0-152S150-50 76 50Q50 86 0 86T-76 50Z", MAUVE, 12, spots + gleam)
    tips = [polar(0, 0, 13 if i % 2 else 28, i * 36) for i in range(10)]
    starfish = at(line(f"M{pairs(*tips)}Z", GOLD, 8, fill=GOLD), -74, -122, turn=-20)
    return arms + mantle + starfish + at(face(mood, look, nose=None), 0, 0, 1.2)


def sea_lamp(lit, height=150, bend=30):
    """A plant with a bulb that glows when the pearl is at home."""
    stalk = line(f"M0 0C-10 {-height * 0.7} 0 {-height - 40} {bend} {-height}", LIME if lit else TEAL, 6)
    bulb = solid("M0 0C26 6 26 30 22 42Q10 34 0 46-10 34-22 42C-26 30-26 6 0 0Z", LAMP if lit else STONE, 4)
    light = halo(0, 28, 62, LAMP, 0.13, 3) if lit else ""
    return stalk + path(leaf(0, 0, 60, -30) + leaf(0, 0, 50, 36), TEAL) + at(light + bulb, bend, -height)


def sponges(color):
    tubes = ((-34, 70, -12), (32, 86, 12), (0, 120, 0))
    return "".join(
        at(
            (
                solid(f"M-13 0L-21 {-tall}H21L13 0Z", color, 7)
                + line(ring(0, -tall, 19, 7), lighter(color, 0.4), 5, fill=darker(color, 0.6))
            ),
            x,
            0,
            turn=turn,
        )
        for x, tall, turn in tubes
    )


def reef(y, lit):
    """Left and right of the stage, standing on `y`."""
    things = (
        (sea_lamp(lit, 230), 30, -20, 1),
        (at(sea_lamp(lit, 200), flip=True), 570, -20, 1),
        (coral(CORAL, 1), 60, 0, 1.2),
        (coral(ROSE, 2), 530, 0, 1.2),
        (sponges(BLUE), 140, 24, 0.7),
        (sponges(LILAC), 460, 26, 0.75),
        (sea_lamp(lit, 90), 205, 30, 0.7),
        (at(sea_lamp(lit, 100), flip=True), 400, 34, 0.7),
    )
    return "".join(at(thing, x, y + lower, size) for thing, x, lower, size in things)


def shoal(area, count, color, seed=0):
    fish = path("M16 0Q0-14-14-2L-24-9V9L-14 2Q0 14 16 0Z", color) + path(ring(8, -1, 1.8), INK)
    return "".join(at(fish, x, y, 0.7 + c * 0.5, -14) for x, y, c in scatter(area, count, seed))


def dinghy(passenger=""):
    planks = line("M-150-34Q0-10 150-38", CREAM, 9) + line("M-150-10Q0 14 150-14", darker(RED, 0.4), 2.5)
    hull = solid("M-140-56Q0-34 150-64C130 0 90 24 0 24S-130 10-140-56Z", RED, 10, planks)
    return passenger + hull + line("M-140-56Q0-34 150-64", WOOD, 11)


def below_the_surface(y, *colors):
    swell = f"M-20 {y}" + "q20 14 40 0t40 0" * 8
    return path(swell + "V900H-20Z", fall(*colors)) + line(swell, ICE, 5)


def washed_ashore():
    p = Picture("golden")
    p.sky(430)
    p.shine(sun(330, 220), at(cloud(CREAM, 2), 130, 120), gulls((300, 80, 0.9), (60, 210, 0.7)))
    p.add(sea(420, BLUE, 330))
    p.put(island(130, 60), 40, 426, far=0.5)
    p.put(lighthouse(), 50, 376, 0.55, far=0.4)
    shore = [(-20, 600), (200, 630), (380, 720), (470, 810), (620, 850)]
    p.add(line(curve(shore), WHITE, 40, 0.7), ground(shore, SAND), specks((0, 780, 400, 900), 26, WOOD, 3, 0.5))
    p.act(
        figure(
            "point",
            "wow",
            BATHING_SUIT,
            turn=0.8,
            look=(1, 0),
            hold=at(pearl(34), 12, -36),
            front_hand=(116, -50),
            tilt=-5,
        ),
        206,
        830,
        1.42,
    )
    p.act(puffer("sad", look=(1, -1)), 516, 730, 0.9, 24, flip=True, shadow=0)
    p.add(foam(((470, 774, 16), (560, 780, 18), (515, 782, 22))))
    p.shine(
        path(ring(530, 660, 5) + ring(532, 606, 7), WHITE),
        at(thought(at(clam(), 0, 36, 0.48), (40, 100)), 470, 400, 1.4),
    )
    p.put(prop("spiral-shell", 54), 350, 884, shadow=30)
    p.put(fern(PINE), -10, 980, 0.7, 24, far=-0.4)
    return p


def down_to_the_reef():
    p = Picture("deep")
    p.shine(box(0, 0, 600, 170, fall("#9FD8EC", CREAM)), at(cloud(seed=3), 480, 80, 0.7))
    p.act(dinghy(), 170, 130, 0.7, -3, shadow=0)
    p.shine(
        below_the_surface(136, "#6FDAD2", "#1F9BB8", DUSK, ABYSS),
        clipped(frame(0, 146, 600, 700), rays(260, -100, (160, 172, 184, 197), 760)),
    )
    p.shine(shoal((420, 170, 590, 280), 9, "#1C7CA8"))
    p.shine(silhouette(at(kelp(), 20, 820, 1.8) + at(kelp(seed=2), 580, 820, 2) + hills(800, 70, seed=1), DUSK))
    p.add(ground([(-20, 850), (300, 870), (620, 840)], NAVY), reef(870, False), far=-0.4)
    p.shine(bubbles((150, 160, 260, 330), 12))
    stroke = {"front_hand": (104, -60), "back_hand": (-84, -14), "tilt": -30, "lean": 30, "hold": at(pearl(), 30, 8)}
    p.act(figure("float", "keen", "diver", turn=0.8, look=(1, 1), **stroke), 170, 490, 1.12, 30, shadow=0)
    p.act(puffer("keen", look=(1, 1)), 390, 700, 0.95, 34, shadow=0)
    return p.mirrored()


def something_in_the_cave():
    p = Picture("thicket")
    p.sky()
    p.shine(silhouette(at(kelp(), 50, 760, 2.6) + at(kelp(seed=3), 150, 760, 1.8), "#1F6878"))
    p.add(
        solid(
            "M130 800C100 500 130 120 360 70Q520 40 640 100V800Z",
            "#6A70A8",
            20,
            specks((130, 70, 600, 700), 40, NAVY, 12, 0.4),
        ),
    )
    p.shine(
        path("M210 790C170 480 220 180 400 160S640 300 630 790Z", ABYSS),
        path("M270 236l26 70 18-104M350 160l26 76 24-80M470 160l22 84 30-64", "#30487E"),
    )
    reaching = ((420, 520), (260, 480), (180, 340), (90, 350), (96, 410), (134, 392))
    p.add(tentacle(reaching, 64))
    p.shine(oval(430, 420, 156, 170, "#22204F"))
    stare = both_sides(
        (
            oval(62, 0, 38, 44, LAMP)
            + oval(60, 12, 20, 26, ABYSS)
            + oval(56, 2, 6, 7, WHITE)
            + path("M16-34L106-14V-50H16Z", "#22204F")
        ),
    )
    p.shine(at(stare, 430, 410, 1.1, -6), glow(430, 410, 170, GOLD, 0.25))
    p.add(ground([(-20, 770), (300, 760), (620, 780)], SAND))
    arms = (
        ((650, 560), (470, 660), (380, 560), (300, 560), (300, 620), (336, 606)),
        ((640, 800), (520, 700), (440, 830), (360, 810), (376, 756), (404, 776)),
    )
    p.add(*(tentacle(arm, 70) for arm in arms))
    p.shine(glow(190, 760, 220, GOLD, 0.4), bubbles((40, 420, 130, 540), 8))
    clutch = {"hug": at(pearl(28), 0, -6), "back_hand": (-22, -28), "front_hand": (44, -30)}
    p.act(figure("gasp", "scared", "diver", turn=0.7, look=(1, -1), **clutch), 180, 860, 1.08)
    p.act(puffer("scared", True, (1, 1)), 100, 180, 0.8, -10, shadow=0)
    p.put(coral(PLUM, 3), 570, 930, 1.2, far=-0.5)
    return p


def she_only_misses_it():
    p = Picture("deep")
    p.shine(box(0, 0, 600, 900, fall(DUSK, "#2A64A0", DUSK)), halo(300, 560, 380, ICE, 0.05))
    p.add(
        at(kelp(seed=1), 20, 760, 2),
        at(sea_lamp(False, 130, -30), 570, 720, 1.2),
        at(rock(NAVY), 330, 720, 1.6),
        far=0.5,
    )
    p.add(ground([(-20, 720), (300, 700), (620, 720)], LILAC), far=0.3)
    hanky = solid("M0 0Q40-10 54 20L40 36 48 70 16 60-8 78Q-20 30 0 0Z", WHITE, 5, specks((0, 0, 50, 70), 8, BLUE, 3))
    reach = ((50, 50), (130, 50), (170, -10), (190, -60), (160, -70))
    dab = ((50, 60), (150, 90), (160, 20), (120, 0), (96, 16))
    p.act(octopus("sad", reach, dab, (-1, 1)) + at(hanky, 66, 20, 0.8), 360, 270, 1.36, -5, shadow=0)
    p.act(clam(), 470, 856, 1.0, shadow=110)
    p.act(
        figure("point", "tender", "diver", turn=0.8, look=(1, -1), hold=at(pearl(32), 14, -34), front_hand=(116, -70)),
        170,
        884,
        1.14,
    )
    p.act(puffer("tender", look=(1, 1)), 100, 90, 0.85, 14, shadow=0)
    p.shine(bubbles((20, 440, 80, 580), 7))
    return p


def the_reef_lights_up():
    p = Picture("deep")
    p.shine(box(0, 0, 600, 900, fall(DUSK, "#1F7CB8", "#3FC0C4")))
    p.shine(halo(300, 150, 260, ICE, 0.13, 5), rays(300, 150, range(100, 270, 20), 700, LAMP, 0.5))
    p.add(hills(740, 90, TEAL, 2), far=0.5)
    for x, y, height in ((10, 700, 380), (50, 720, 250)):
        p.act(at(both_sides(at(sea_lamp(True, height), x - 300)), 300), 0, y, shadow=0)
    p.add(ground([(-20, 810), (300, 790), (620, 810)], SAND))
    p.act(shoal((20, 60, 150, 240), 7, CORAL) + shoal((450, 190, 570, 260), 5, GOLD, 2), 0, 0, shadow=0)
    p.act(reef(850, True), 0, 0, shadow=0)
    lift = ((50, 50), (170, 40), (170, -120), (100, -210), (40, -216))
    p.act(octopus("joy", lift, lift), 300, 420, 0.96, shadow=0)
    p.act(clam(pearl(38)), 300, 214, 1.1, shadow=0)
    p.act(figure("jump", "joy", "diver"), 310, 880, 0.8, -6, shadow=0)
    p.act(puffer("wow", True, (1, -1)), 520, 100, 0.56, 10, flip=True, shadow=0)
    p.put(prop("crab", 50), 100, 892, shadow=30)
    p.shine(path("".join(twinkle(x, y, 8 + c * 10) for x, y, c in scatter((20, 20, 580, 360), 9, 5)), WHITE))
    return p


def a_light_to_row_home_by():
    p = Picture("night")
    p.sky(440)
    p.shine(stars((0, 0, 600, 340), 60, 5), halo(510, 90, 140, ICE, 0.06), at(moon(), 510, 90, 0.5))
    p.put(island(110, 50), 570, 430, far=0.3)
    p.put(lighthouse(), 560, 390, 0.5, far=0.1)
    gift = at(clam(at(path(HEART, RED), scale=0.8), ROSE), 0, 0, 0.42)
    sailor = figure("sit", "joy", BATHING_SUIT, front_hand=(104, -60), tilt=5)
    p.act(dinghy(at(sailor, -10, -30, 0.95)), 180, 426, 1.1, -2, shadow=0)
    p.shine(
        below_the_surface(424, "#2A64A0", "#1F9BB8", "#6FDAD2"),
        clipped(frame(0, 432, 600, 468), halo(300, 820, 360, LAMP, 0.1)),
    )
    p.add(hills(810, 60, TEAL, 1), far=0.5)
    p.act(ground([(-20, 860), (300, 840), (620, 860)], SAND) + reef(880, True), 0, 0, shadow=0)
    p.act(clam(pearl(36)), 300, 884, 0.7, shadow=0)
    offer = ((50, 50), (170, 30), (150, -130), (60, -230), (60, -310), (110, -300))
    p.act(octopus("joy", offer, RAISED), 412, 594, 0.8, shadow=0)
    p.act(gift, 346, 352, shadow=0)
    p.act(puffer("asleep"), 170, 540, 0.7, -8, shadow=0)
    p.act(shoal((110, 610, 240, 700), 6, CORAL), 0, 0, shadow=0)
    p.shine(bubbles((40, 450, 110, 580), 7), at(path(HEART, ROSE), 390, 220, 0.34, 12))
    return p


PICTURES = (
    washed_ashore,
    down_to_the_reef,
    something_in_the_cave,
    she_only_misses_it,
    the_reef_lights_up,
    a_light_to_row_home_by,
)
