"""Rain spoils the picnic and the kite, and the blanket fort beats them both. For the frog it was perfect anyway."""
from ..figure import scarf
from ..kit import *
from ..wardrobe import BOW, OUTFITS

WATER = "#8FD3F4"


def rain_cloud(mood="joy", color="#8C94BC"):
    """Around (0, 0)."""
    return solid(puff(0, 0, 124, 58, 11, 4), color, 14) + at(face(mood, (0, 1), nose=None), 0, -6, 0.8)


def drops(area, count, seed=0):
    drop = path("M0-16C12 2 10 12 0 12S-12 2 0-16Z", WATER) + oval(-3, 4, 2, 3.5, WHITE)
    return "".join(at(drop, x, y, 0.5 + c * 0.5) for x, y, c in scatter(area, count, seed))


def puddle(x, y, half):
    ripples = ring(x - half * 0.4, y, half * 0.26, half * 0.05) + ring(x + half * 0.45, y + 3, half * 0.16, half * 0.03)
    return oval(x, y, half, half * 0.17, WATER, 0.75) + line(ripples, WHITE, 2.5, 0.8)


def frog(eye_kind="laugh", cheering=True):
    legs = both_sides(oval(32, -14, 18, 14, LEAF) + line("M26-2H52", LEAF, 7))
    arms = both_sides(line("M24-34Q48-40 54-66" if cheering else "M18-30L14-2", GRASS, 9))
    body = solid(ring(0, -28, 31, 28), GRASS, 5, oval(0, -20, 19, 20, CREAM))
    eyes = both_sides(
        path(ring(21, -80, 16), GRASS) + path(ring(21, -81, 11), WHITE) + at(eye(eye_kind), 21, -81, 0.58)
    )
    smile = path("M-18-60Q0-54 18-60C14-38-14-38-18-60Z", PLUM) + both_sides(oval(29, -58, 7, 5, ROSE))
    return legs + arms + body + solid(ring(0, -60, 42, 25), GRASS, 4) + eyes + smile


def kite(soggy=False):
    """Around (0, 0)."""
    outline = "M0-80Q20-36 60-14 20 30 0 96-20 30-60-14-20-36 0-80Z" if soggy else "M0-80L60-14 0 96-60-14Z"
    quarters = path("M0-14V-90H70V-14ZM0-14V100H-70V-14Z", GOLD)
    knots = (-8, 126, TEAL), (2, 158, RED), (10, 190, TEAL)
    bows = "".join(at(both_sides(path("M0 0L15-9V9Z", color)), x, y, turn=x) for x, y, color in knots)
    tail = line("M0 92C-30 130 30 170 4 210", CREAM, 3) + bows
    return tail + solid(outline, RED, 7, quarters + line("M0-80V96M-60-14H60", BARK, 3))


def cake(soggy=False):
    sponge = "M-66-6Q-70-40-46-58 0-50 44-72 66-40 68-6 0 8-66-6Z" if soggy else "M-58-8V-76H58V-8Q0 6-58-8Z"
    long = 34 if soggy else 6
    icing = f"M-70-90H70V-50q-10 {long * 2}-22 0q-12 -12-22 0q-12 {long + 20}-24 0"
    icing += f"q-12-10-24 0q-12 {long * 2 + 8}-24 0q-12 10-24 0Z"
    top = "" if soggy else oval(0, -76, 58, 12, lighter(ROSE))
    spot = (82, -8) if soggy else (0, -78)
    layers = solid(sponge, SAND, 8, line("M-70-28Q0-14 70-28", RED, 7) + path(icing, ROSE))
    return plate(90) + at(layers, 0, -6) + at(top + at(prop("strawberry", 36), *spot), 0, -4)


def paper_boat(sail=True):
    peak = path("M-34-30L0-84 34-30 0-20Z", WHITE) + path("M0-84L34-30 0-20Z", darker(WHITE, 0.15))
    return (peak if sail else "") + solid("M-72-46L0-28 72-46 42 0H-42Z", WHITE, 6, line("M-70-26L0-10 70-26", RED, 6))


def wish_list():
    """Around (0, 0): sun, cake, kite and boat."""
    beams = line("".join(f"M{pairs(polar(0, 0, 40, a), polar(0, 0, 52, a))}" for a in range(0, 360, 36)), AMBER, 5)
    sunshine = beams + path(ring(0, 0, 32), GOLD) + at(face("joy", nose=None), 0, -2, 0.36)
    plans = at(sunshine, -56, -68) + at(cake(), 54, -30, 0.6) + at(kite(), -54, 38, 0.48, 20)
    plans += line("M6 98q12 10 24 0t24 0 24 0 24 0", BLUE, 5) + at(paper_boat(), 54, 92, 0.7)
    return solid(frame(-122, -140, 244, 280, 8), CREAM, 8, plans)


def sailor():
    """The frog in the paper boat."""
    return at(frog(), 0, -24, 0.85) + paper_boat(sail=False)


def quilt(outline):
    colors = (TEAL, CREAM, RED, GOLD, NAVY, ROSE, MINT)
    patches = ""
    for row in range(9):
        for column in range(-5, 5):
            square = (column, row), (column + 1, row), (column + 1, row + 1), (column, row + 1)
            corners = [(u * (40 + v * 5), v * 62 - 560 + u * u * 1.2) for u, v in square]
            patches += line(f"M{pairs(*corners)}Z", CREAM, 2.5, fill=colors[(column + row * 3) % 7])
    return solid(outline, TEAL, 16, patches) + line(outline, CREAM, 8)


def chair():
    back = line("M-44 0V-230M44 0V-230M-16-110V-210M16-110V-210M-44-44H44", darker(WOOD, 0.2), 11)
    return back + box(-54, -232, 108, 34, soft(WOOD), 12) + box(-60, -116, 120, 20, soft(WOOD), 8)


def wet_window(x, y, width, height, curtain, visitor=""):
    area = (x, y, x + width, y + height)
    view = box(x, y, width, height, fall(NAVY, "#7890C0")) + rain(area, 30) + visitor
    return window(x, y, width, height, view, curtain, bars=False)


def the_plan():
    p = Picture("morning")
    p.add(room(680, "#8FC4DC"))
    view = box(0, 0, 300, 360, fall(*p.light.sky)) + sun(100, 150, 28) + hills(320, 30, GRASS, 1)
    p.add(window(56, 70, 180, 250, view + at(rain_cloud("keen"), 176, 226, 0.42), RED, WHITE, bars=False))
    p.put(frog("open", False), 96, 322, 0.5)
    p.shine(path("M56 340H236L520 900H60Z", fade(WHITE), 0.35))
    p.add(rug(300, 820, 320, TEAL, CREAM, GOLD, CREAM))
    p.add(line("M440 170L350 740M440 170L540 740", WOOD, 14), box(300, 506, 286, 18, BARK, 6))
    p.act(wish_list(), 442, 350, 1.14, 2, shadow=0)
    pointer = line("M0 6L74-170", BARK, 7) + path(ring(74, -170, 7), RED)
    p.act(figure("point", "joy", hold=pointer), 196, 810, 1.2)
    p.act(figure("gasp", "happy", "dress", "rabbit", look=(0, -1), lean=-3), 486, 868, 0.9, flip=True)
    p.put(prop("basket", 96), 350, 884, shadow=50)
    return p


def one_cloud_in_the_sky():
    p = Picture("day")
    p.sky(520)
    p.shine(sun(540, 60, 40))
    p.add(hills(490, 60, LEAF, 1, trees=1), far=0.55)
    p.put(tree(seed=4), 570, 560, 0.8, far=0.25)
    p.add(ground([(-20, 570), (300, 546), (620, 566)], GRASS), grass((0, 590, 600, 900), 30))
    p.add(flowers((0, 590, 600, 900)))
    p.put(cloth(220, 310, 190), 300, 680)
    p.shine(path("M130 200H470L560 800Q300 900 40 800Z", NAVY, 0.2), drops((120, 250, 480, 460), 22))
    p.shine(rain((80, 240, 520, 800), 60))
    p.act(rain_cloud(), 300, 170, 1.6, shadow=0)
    sandwich = at(prop("sandwich", 50), 10, 0)
    p.act(figure("sit", "wow", turn=0.4, look=(0.5, -1), tilt=-10, front_hand=(84, -50), hold=sandwich), 192, 740, 1.08)
    p.act(
        figure("sit", "scared", "dress", "rabbit", look=(1, 1), front_hand=(44, -74), back_hand=(-44, -74)),
        470,
        744,
        1.0,
        flip=True,
    )
    p.shine(puddle(300, 836, 150))
    p.act(cake(True), 290, 836, 1.15, shadow=0)
    cup = line(ring(48, -26, 14), WHITE, 7)
    cup += solid("M-48-48H48Q46 0 0 0T-48-48Z", WHITE, 6, line("M-50-32H50", BLUE, 7))
    p.act(at(frog(), 0, -22, 0.86) + cup, 500, 876, 1.0, shadow=50)
    p.put(fern(), -10, 990, 0.7, 24, far=-0.45)
    return p


def no_day_for_kites():
    p = Picture("rain")
    p.sky(560)
    p.put(cloud(WHITE, 1), 40, 190, 1.2, far=0.5)
    p.shine(path("M470 200L420 330 462 324 426 440 530 290 484 296 530 200Z", LAMP))
    p.act(rain_cloud("keen", "#7880B0"), 370, 130, 1.7, 4, shadow=0)
    p.add(hills(520, 70, LEAF, 2, trees=1), far=0.55)
    p.put(house(CREAM, RED, 1, LAMP), 536, 560, 0.66, far=0.15)
    p.add(ground([(-20, 570), (300, 570), (620, 552)], GRASS), trail((556, 570), (560, 760), (-40, 800), 24, 190))
    p.add(grass((0, 590, 330, 680), 14), grass((380, 820, 600, 900), 8))
    p.shine(puddle(170, 820, 190), puddle(260, 640, 60))
    canopy = "M0-150C-60-150-110-190-116-260q34 30 58-6 30 30 58-4 28 34 58 4 24 36 58 6C110-190 60-150 0-150Z"
    inside_out = solid(canopy, TEAL, 8, path("M0-150L-58-270H0ZM0-150L58-270H130Z", CREAM))
    brolly = at(line("M0 14V-150", BARK, 6) + inside_out, turn=10)
    rabbit = figure(
        "float",
        "scared",
        OUTFITS["raincoat"]._replace(hat=BOW),
        "rabbit",
        look=(1, -1),
        hold=brolly,
        front_hand=(104, -100),
    )
    p.act(rabbit, 100, 560, 0.7, shadow=0)
    p.shadow(110, 620, 50)
    p.act(kite(True), 190, 806, 1.1, 80, shadow=0)
    p.act(frog(), 200, 790, 0.8, -8, shadow=0)
    p.shine(line("M330 750Q320 810 276 792", CREAM, 4))
    zid = figure("walk", "sad", "raincoat", look=(1, 1), turn=0.4, tail=-14, lean=-5, front_hand=(74, -20))
    p.act(zid, 410, 830, 1.1, flip=True)
    p.shine(rain((0, 180, 620, 890), 150))
    p.put(fern(), 610, 990, 0.8, -30, far=-0.5)
    return p


def at_the_window():
    p = Picture("rain")
    p.add(box(0, 0, 600, 900, soft("#6C88B4")), line("".join(f"M0 {y}H600" for y in range(30, 900, 56)), NAVY, 4, 0.3))
    pane = arch(50, 70, 500, 620)
    inside = box(0, 0, 600, 700, fall("#3C7C80", "#5C9C94")) + halo(350, 170, 250, LAMP, 0.16, 5)
    folded = at(quilt("M-170-330Q0-300 170-330L160-150Q0-120-160-150Z"), 0, 132, 0.42)
    rabbit = figure("carry", "wink", "dress", "rabbit", hug=folded, back_hand=(-66, -44), front_hand=(70, -44))
    inside += box(0, 410, 600, 290, soft(PLUM)) + oval(436, 436, 70, 11, INK, 0.25)
    inside += at(rabbit, 436, 440, 0.82, flip=True) + at(prop("light-bulb", 96), 330, 230, turn=-12)
    inside += at(scarf(TEAL, 0), 256, 644, 1.6) + at(head("sad", turn=0.2, look=(0.6, 1)), 256, 562, 1.6, 6)
    streaks = line("M110 250v70M170 170v50M520 480v80M470 560v60M90 600v40M250 130v90", WHITE, 5, 0.4)
    glass = path("M50 380L330 70H400L50 460Z", WHITE, 0.16) + streaks + drops((60, 120, 260, 380), 7)
    p.shine(clipped(pane, inside + glass))
    p.add(line(pane, WHITE, 26), box(10, 690, 580, 40, soft(WHITE), 12))
    p.shine(oval(156, 672, 30, 22, COCOA), oval(340, 672, 30, 22, COCOA))
    staves = line("".join(f"M{x} 800V900" for x in range(100, 550, 66)), BARK, 3)
    staves += line("M40 850Q300 900 560 850", NAVY, 14)
    p.add(solid("M50 800H550L540 900H60Z", WOOD, 12, staves), oval(300, 800, 252, 36, BARK))
    p.shine(oval(300, 800, 236, 27, WATER), line(ring(180, 800, 50, 9) + ring(180, 800, 22, 4), WHITE, 3))
    p.shine(drops((90, 740, 280, 780), 3))
    p.act(sailor(), 444, 812, 1.3, -5, shadow=0)
    p.shine(rain((0, 0, 620, 380), 40), rain((0, 680, 620, 890), 24))
    return p


def up_goes_the_quilt():
    p = Picture("lamp")
    p.add(room(640, "#5C9C94", BARK, "sprigs"))
    p.add(wet_window(70, 50, 140, 170, GOLD))
    p.act(frog("wide", False), 140, 220, 0.5, shadow=0)
    p.put(shelf(200, prop("books", 60), prop("potted-plant", 80)), 460, 150)
    p.add(rug(300, 800, 330, PLUM, CREAM, LILAC, CREAM))
    p.put(chair(), 392, 790, 0.82, shadow=70)
    p.put(chair(), 530, 740, 0.82, shadow=70)
    p.shine(line("M220 340q-20-30-6-66M300 250q40-26 90-22", WHITE, 6, 0.6))
    billow = "M-112-106C-70-230-110-360-160-470-60-440 40-540 176-490 140-400 200-340 186-270 60-300-20-230-112-106Z"
    p.act(quilt(billow), 400, 780, shadow=0)
    p.act(figure("jump", "joy", "pyjamas", lean=-6, front_hand=(108, -64)), 178, 860, 1.1)
    p.put(cushion(RED), 350, 886, 0.7, shadow=100)
    p.put(prop("teddy-bear", 80), 330, 852, turn=-8)
    pile = at(cushion(GOLD), 0, 34, 0.62) + at(cushion(LILAC), 4, 2, 0.52, 6)
    rabbit = figure("carry", "joy", "dress", "rabbit", hug=pile, back_hand=(-50, -10), front_hand=(60, -10))
    p.act(rabbit, 516, 890, 0.7, flip=True)
    return p.mirrored()


def the_best_of_all():
    p = Picture("night")
    p.add(room(700, LILAC, pattern="sprigs"))
    p.shine(wet_window(400, 50, 150, 200, None, at(rain_cloud("asleep"), 476, 130, 0.46)))
    p.shine(line("M100 130Q200 260 300 232", CREAM, 2))
    p.act(kite(), 100, 130, 0.8, -24, shadow=0)
    p.shine(halo(300, 620, 440, LAMP, 0.06, 5))
    p.act(
        quilt("M0-540C70-430 220-400 290-330Q320-150 320-10H-320Q-320-150-290-330C-220-400-70-430 0-540Z"),
        300,
        770,
        shadow=0,
    )
    door = "M300 330C350 420 520 460 556 762H44C80 460 250 420 300 330Z"
    p.shine(path(door, fall(PLUM, "#A8609E")), clipped(door, halo(300, 450, 200, CREAM, 0.16)), line(door, CREAM, 12))
    p.shine(line("M300 340V400", BARK, 3), at(lantern(), 300, 396, 0.9))
    p.shine(fairy_lights((300, 236), (200, 400), (0, 440), 6), fairy_lights((300, 236), (400, 400), (600, 440), 6))
    p.act(cloth(270, 360, 150), 300, 750, shadow=0)
    p.act(cushion(TEAL), 440, 790, 0.9, shadow=0)
    p.act(figure("offer", "joy", "pyjamas", hold=mug(TEAL), tail=10), 186, 796, 1.1)
    p.act(figure("sit", "joy", "dress", "rabbit"), 446, 770, 0.92, flip=True, shadow=0)
    p.act(cake(), 300, 884, 0.9, shadow=90)
    p.act(sailor(), 500, 882, 0.9, shadow=60)
    p.act(prop("teapot", 70), 90, 884, shadow=40)
    return p


PICTURES = (the_plan, one_cloud_in_the_sky, no_day_for_kites, at_the_window, up_goes_the_quilt, the_best_of_all)
