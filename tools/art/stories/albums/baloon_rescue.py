"""The biggest balloon of the cart flies off with Mouse, and Zid gives chase. A pigeon is far too curious."""
from ..kit import *
from ..wardrobe import Outfit, dungarees

SLATE, BRICK, DOVE = "#5F6FA8", "#C4685A", "#94A3C8"
ROMPER = Outfit(coat=GOLD, marks=dungarees(TEAL), legs=TEAL, scarf="")
SKIN = "M0 0C-50-18-122-84-122-160-122-316 122-316 122-160 122-84 50-18 0 0Z"


def dotted_balloon():
    """Its knot is at (0, 0)."""
    dots = ((-70, -110, 19), (4, -146, 24), (84, -172, 19), (36, -236, 19), (56, -80, 17), (-14, -52, 14))
    marks = path("".join(ring(*dot) for dot in dots) + ring(-116, -176, 17) + ring(-36, -268, 15), CREAM)
    gleam = line("M-88-186Q-80-222-48-238", WHITE, 11, 0.6)
    return line("M0-4L12 14H-12Z", darker(RED), 6, fill=darker(RED)) + solid(SKIN, RED, 18, marks + gleam)


def pigeon(look=(1, 0), peck=0, flying=False, corked=False):
    """`peck` bows its head by that many degrees."""
    legs = "" if flying else line("M-8-22V0h12M12-22V0h12", CORAL, 5)
    tail = path(leaf(-30, -46, 62, -74, 0.26) + leaf(-30, -42, 58, -96, 0.26), SLATE)
    ruff = line("M0-76Q26-62 52-76", TEAL, 13) + line("M0-65Q26-51 54-65", PLUM, 7)
    body = solid("M-48-48C-24-68 0-62 4-96H44C66-46 44-14 4-14-22-14-40-26-48-48Z", DOVE, 7, ruff)
    bars = line("M-28-14V24M-42-10V20", NAVY, 5)
    wing = at(solid("M8-4C-6-22-40-12-62 4-34 24 8 24 8-4Z", lighter(DOVE, 0.4), 4, bars), turn=70 * flying)
    beak = path("M20-6L46 3 20 10Z", AMBER) + (solid(frame(32, -10, 30, 26, 6), WOOD, 4) if corked else "")
    skull = beak + solid(ring(0, 0, 26), DOVE, 4) + at(eye("wide", look), 6, -3, 0.72)
    return legs + tail + body + at(wing, 4, -52, 1.3 if flying else 1) + at(skull, 25, -98, turn=peck)


def aloft(mood, other=""):
    """Mouse hangs from the balloon; his hand is at (0, 0)."""
    dangle = {"lean": 0, "tilt": -14, "front_hand": (104, -120), "back_hand": (-90, -60)}
    mouse = figure("float", mood, ROMPER, "mouse", turn=0, look=(-1, 1), other=other, **dangle)
    return line("M0 0V-80", WHITE, 3) + at(dotted_balloon(), 0, -84, 0.8) + at(mouse, -52, 90, 0.5)


def cone(*scoops):
    wafer = solid("M-20-34H20L0 26Z", SAND, 4, line("M-20-26L10 4M-4-36L18-14M20-26L-10 4M4-36L-18-14", WOOD, 2))
    return wafer + "".join(at(scoop(color), 0, -34 - i * 26) for i, color in enumerate(scoops))


def scoop(color):
    return solid("M-22-4C-28-42 28-42 22-4q8 10-8 9q-7 7-14 1q-7 6-14-1q-16 1-8-9Z", color, 5)


def net(catch=""):
    """Its grip is at (0, 0), its hoop 200 to the right."""
    bag = "M136-60C136 50 264 50 264-60Q200-34 136-60Z"
    mesh = line("".join(f"M{x} -70l100 100m0-100l-100 100" for x in range(60, 270, 22)), WHITE, 1.8)
    rim = line("M136-60Q200-32 264-60", GOLD, 8)
    behind = line("M-40 16L136-60", WOOD, 9) + line("M136-60Q200-88 264-60", AMBER, 8)
    return behind + at(catch, 200, 14) + path(bag, WHITE, 0.3) + clipped(bag, mesh) + line(bag, WHITE, 2.5) + rim


def spoked(radius):
    spokes = "".join(f"M0 0L{pairs(polar(0, 0, radius, turn))}" for turn in range(0, 360, 30))
    tyre = line(ring(0, 0, radius), INK, 13) + line(ring(0, 0, radius - 8), CREAM, 4)
    return line(spokes, CREAM, 2) + tyre + path(ring(0, 0, 8), GOLD)


def bicycle(rider, passenger):
    wheels = at(spoked(58), -110, -64) + at(spoked(58), 116, -64)
    tubes = line("M-110-64L-52-140-8-62ZM-8-62L88-146-50-134M116-64L76-196", TEAL, 11)
    bars = line("M76-196Q76-216 46-214", ICE, 9) + line("M-76-152H-30", BARK, 15) + line(ring(-8, -62, 15), GOLD, 6)
    weave = line("M90-170H180M90-152H180M112-190V-130M134-190V-130M156-190V-130", BARK, 2, 0.6)
    basket = solid("M92-186H178L166-136H104Z", WOOD, 6, weave) + line("M92-186H178", SAND, 9)
    return wheels + tubes + bars + at(rider, -48, -110, 0.95) + at(passenger, 130, -162, 0.75) + basket


def cart():
    bunch = ((-22, GOLD, 1.7), (20, LILAC, 1.75), (0, MINT, 2.0), (-9, BLUE, 1.35), (12, ROSE, 1.25))
    toys = "".join(at(balloon(color), 0, -120, size, turn) for turn, color, size in bunch)
    bands = path("".join(frame(x, -140, 20, 100) for x in range(-70, 90, 40)), TEAL)
    chest = solid(frame(-90, -130, 180, 86, 10), CREAM, 9, bands) + line("M-96-130H96", RED, 13)
    return toys + line("M66-50V0", BARK, 9) + chest + at(spoked(36), -36, -42)


def bloomers():
    """Hanging from (0, 0)."""
    hearts = "".join(at(path(HEART, RED), x, y, 0.17) for x, y in ((-22, 20), (16, 16), (-26, 52), (28, 48)))
    return solid("M-36 0H36Q56 40 46 72H8L0 44-8 72H-46Q-56 40-36 0Z", WHITE, 6, hearts)


def shirt(color):
    return solid(
        "M-30 0H30L56 26 40 42 28 30V78H-28V30L-40 42-56 26Z", color, 6, line("M-30 44H30M-30 60H30", WHITE, 6)
    )


def tiled_roof(outline, top, color):
    rows = "".join(f"M{-40 + row % 2 * 20} {top + row * 28}" + "q20 30 40 0" * 17 for row in range((900 - top) // 28))
    return path(outline, soft(color)) + clipped(outline, line(rows, darker(color, 0.45), 3))


def chimney():
    bricks = path("".join(frame(x, y, 28, 12, 3) for x, y in ((-36, -98), (4, -76), (-26, -52), (10, -30))), ROSE, 0.6)
    pots = box(-30, -164, 24, 40, soft(SAND), 4) + box(8, -154, 24, 30, soft(SAND), 4)
    return pots + solid(frame(-44, -120, 88, 120), BRICK, 14, bricks) + box(-52, -134, 104, 20, soft(CREAM), 4)


def clock_tower(dial=WHITE):
    hours = path("".join(ring(*polar(0, -290, 27, turn), 2.5) for turn in range(0, 360, 30)), NAVY)
    clock = line(ring(0, -290, 36), AMBER, 6, fill=dial) + hours + line("M0-312V-290l14 10", NAVY, 4)
    spire = solid("M-64-346Q-16-390 0-480 16-390 64-346Z", TEAL, 12) + path(ring(0, -482, 7), GOLD)
    slits = path(arch(-13, -216, 26, 56) + arch(-13, -120, 26, 56), NAVY)
    return solid(frame(-50, -350, 100, 350), CREAM, 18) + box(-56, -242, 112, 10, SAND) + slits + clock + spire


def the_biggest_one():
    p = Picture("morning")
    p.sky(520)
    p.shine(sun(300, 60, 34), at(cloud(seed=2), 100, 70, 0.7))
    p.put(clock_tower(), 280, 520, 0.8, far=0.55)
    p.put(street(-20, 680, 0.8, seed=1, floors=(1, 2)), 0, 520, far=0.45)
    p.add(paving((0, 520, 600, 900), ICE))
    p.put(cart(), 104, 570, 1.0, shadow=100)
    p.act(line("M440 420Q420 600 380 736q10 40 46 20", WHITE, 3.5), 0, 0, shadow=0)
    p.act(dotted_balloon(), 440, 410, 1.1, 6, shadow=0)
    give = {"front_hand": (116, -66), "tilt": -2, "lean": 4}
    p.act(figure("point", "happy", turn=0.8, look=(1, 0.6), **give), 244, 864, 1.1)
    p.shadow(486, 866, 50)
    p.act(figure("jump", "joy", ROMPER, "mouse", front_hand=(112, -70)), 486, 862, 0.64, flip=True, shadow=0)
    p.act(pigeon((1, -1), -24), 72, 892, 0.72, shadow=50)
    return p


def lift_off():
    p = Picture("day")
    p.sky(720)
    p.shine(at(cloud(seed=4), 110, 130), at(cloud(seed=1), 290, 250, 0.5))
    p.put(street(200, 700, 0.6, seed=3), 0, 740, far=0.55)
    p.put(house(MINT, NAVY, 3, awning=RED), 40, 750, 1.7, far=0.25)
    p.add(paving((0, 740, 600, 900), ICE, 2))
    p.act(aloft("wow"), 452, 372, 1.12, 4, shadow=0)
    cones = {"hold": at(cone(), turn=64), "other": at(cone(ROSE, GOLD), turn=-30)}
    hands = {"front_hand": (112, -66), "back_hand": (-122, -56), "tilt": -4, "tail": -30}
    p.act(figure("gasp", "wow", turn=0.8, look=(1, -1), **cones, **hands), 240, 856, 1.1)
    p.act(pigeon((0, -1)) + at(scoop(ROSE), 22, -120, 1.2, -10), 490, 880, 1.05, flip=True, shadow=56)
    p.shine(line("M400 706q24 0 34 16M404 690q30-2 44 22", WHITE, 4))
    return p.mirrored()


def through_the_washing():
    p = Picture("golden")
    p.sky(640)
    p.shine(sun(250, 100, 40))
    p.put(clock_tower(), 520, 680, 0.7, far=0.6)
    p.put(street(120, 700, 0.7, seed=4, floors=(1, 2)), 0, 700, 1, 5, far=0.45)
    p.put(house(LILAC, NAVY, 4), -10, 740, 1.9, far=0.2)
    p.add(at(paving((0, 0, 760, 260), STONE, 3), -40, 676, turn=5))
    p.add(line("M100 220Q200 290 310 276L420 350Q520 330 640 270", BARK, 3))
    p.add(at(shirt(BLUE), 160, 246, 0.9, 16), at(shirt(LEAF), 254, 276, 0.7, 4))
    p.act(aloft("scared", other=at(bloomers(), -20, 4, 1.6, 20)), 470, 310, 0.92, 4, shadow=0)
    p.shine(billows(((30, 790, 34), (76, 806, 24)), CREAM), line("M10 560h60M-4 600h44M20 730h60", WHITE, 5, 0.8))
    pedal = {"feet": ((18, 26, 10), (62, 40, -10)), "hips": (0, -58), "front_hand": (84, -72), "lean": 14}
    held = at(at(net(), flip=True), 0, 0, 0.8, 62)
    rider = figure("run", "keen", turn=0.8, look=(1, -1), other=held, back_hand=(-108, -56), wind=36, **pedal)
    p.act(bicycle(rider, pigeon((1, -1), -20)), 280, 846, 1.08, 7, shadow=170)
    return p


def one_peck():
    p = Picture("day")
    p.sky(900)
    p.add(hills(800, 50, LEAF, 1), far=0.7)
    p.put(clock_tower(), 530, 900, 0.5, far=0.4)
    p.put(street(0, 660, 0.32, seed=2), 0, 920, far=0.35)
    p.shine(at(cloud(seed=3), 580, 580, 0.7), at(cloud(seed=6), 20, 470, 0.7))
    burst = "M" + pairs(*(polar(300, 250, 130 if i % 2 else 220 + i * 17 % 50, i * 15) for i in range(24))) + "Z"
    p.shine(halo(300, 250, 330, WHITE, 0.12), path(burst, WHITE), at(path(burst, LAMP), 114, 95, 0.62))
    for turn in range(10, 360, 72):
        tear = ((0, 0), (40, -36), (70, -28), (200, -36), (200, 36), (100, 44), (70, 28), (40, 36))
        shred = clipped("M" + pairs(*(polar(0, -140, far, turn + side) for far, side in tear)) + "Z", dotted_balloon())
        p.act(shred, *polar(300, 390, 66, turn), shadow=0)
    p.act(pigeon((1, 1), 20, flying=True), 500, 200, 1.15, -14, flip=True, shadow=0)
    p.add(path("".join(leaf(x, y, 44, t, 0.26) for x, y, t in ((560, 300, 30), (430, 60, -50), (520, 400, 70))), DOVE))
    p.act(line("M424 640C480 580 470 540 430 520S400 480 350 470", WHITE, 5), 0, 0, shadow=0)
    dangle = {"lean": 0, "tilt": -12, "front_hand": (130, -84), "back_hand": (-96, -76), "tail": -30}
    p.act(figure("jump", "scared", ROMPER, "mouse", turn=0.3, look=(1, -1), **dangle), 250, 876, 1.3, shadow=0)
    return p


def caught():
    p = Picture("sunset")
    p.sky(720)
    p.shine(stars((0, 0, 600, 200), 20), sun(330, 660, 60), at(cloud(ROSE, 2), 110, 170, 0.9))
    p.put(clock_tower(LAMP), 550, 860, 0.68, far=0.5)
    p.add(box(0, 818, 600, 82, PLUM), far=0.3)
    p.put(street(0, 680, 0.5, LAMP, 1), 0, 820, far=0.5)
    p.put(street(160, 560, 0.7, LAMP, 3, (1, 2)), 0, 940, far=0.15)
    p.put(chimney(), 50, 690, 0.9)
    p.add(tiled_roof("M-10 640H110L230 900H-10Z", 630, BRICK), line("M-10 640H110L230 900", CREAM, 10))
    p.add(tiled_roof("M610 740H490L410 900H610Z", 730, SLATE), line("M610 740H490L410 900", CREAM, 10))
    p.shine(line("M110 620q10-40 40-60M140 630q8-26 30-42M460 200v50M496 160v80M532 206v44", WHITE, 4, 0.7))
    mouse = at(figure("jump", "joy", ROMPER, "mouse", turn=-0.3), 0, 22, 0.62)
    leap = {"lean": 20, "tilt": -20, "front_hand": (92, -84), "feet": ((-76, -44, 96), (66, -46, -50))}
    p.act(
        figure("run", "keen", turn=0.9, look=(1, -0.5), hold=at(net(mouse), scale=0.92), wind=40, **leap),
        194,
        566,
        1.04,
        shadow=0,
    )
    p.act(pigeon((0, 1), 20, flying=True), 350, 190, 0.86, flip=True, shadow=0)
    return p


def safely_tied():
    p = Picture("night")
    p.sky(680)
    p.shine(stars((0, 0, 600, 520), 70, 3), halo(120, 140, 170, ICE, 0.06), at(moon(), 120, 140, 0.62))
    p.put(clock_tower(LAMP), 350, 730, 0.5, far=0.4)
    p.put(street(0, 680, 0.4, LAMP, 2, (1, 2)), 0, 750, far=0.6)
    p.shine(halo(330, 640, 300, LAMP, 0.05))
    p.act(chimney(), 556, 750, 1.3, shadow=0)
    p.add(tiled_roof("M-10 740H610V900H-10Z", 732, ROSE), line("M-10 740H610", ROSE, 22))
    tether = (
        line("M500 620Q424 540 430 370", WHITE, 3)
        + line("M499 620q58 12 116 0M499 630q58 12 116 0m-116-6q-30-14-24 6t24-6l-12 30", WHITE, 4)
    )
    plaster = "".join(at(box(-40, -12, 80, 24, SAND, 10), 40, -140, turn=turn) for turn in (35, -45))
    seam = (
        line("M-70-250L-30-190-56-130-10-90-20-20", INK, 3)
        + line("M-62-214l22-12M-52-166l24 8M-42-102l16-18M-26-56h22", CREAM, 4)
    )
    p.act(tether + at(dotted_balloon() + clipped(SKIN, seam) + plaster, 430, 360, 0.95, -4), 0, 0, shadow=0)
    dangling = {"feet": ((-14, 26, 20), (40, 28, 0))}
    treat = {"hold": cone(ROSE), "front_hand": (112, -30)}
    p.act(figure("sit", "joy", tilt=-3, **treat, **dangling), 180, 746, 1.06, shadow=0)
    treat = {"hold": at(cone(MINT, GOLD, ROSE), scale=1.1), "front_hand": (122, -40)}
    p.act(figure("sit", "joy", ROMPER, "mouse", turn=-0.5, tilt=-8, **treat, **dangling), 400, 744, 0.6, shadow=0)
    p.act(pigeon((1, -1), -16, corked=True), 534, 540, 0.8, flip=True, shadow=0)
    p.shine(at(path(HEART, ROSE), 330, 440, 0.4, 12), fairy_lights((-10, 800), (300, 900), (610, 800)))
    return p


PICTURES = (the_biggest_one, lift_off, through_the_washing, one_peck, caught, safely_tied)
