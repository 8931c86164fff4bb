"""A playful wave flattens each of Zid's castles, until the crabs dig a moat. One crab only wants to move in."""
from ..kit import *
from ..wardrobe import CROWN, HARD_HAT, NIGHTCAP, Outfit, dungarees

BEACH, DAMP, SURF = "#FAE6BC", "#E4B672", "#3FA8CC"


def crab(mood="happy", hat="", hold="", look=(0, 0)):
    """`hold` is drawn in the right claw."""
    legs = line("M36-26Q62-30 68-4M32-18Q50-16 52 0M22-14Q34-10 34 2", darker(RED, 0.2), 7)
    claw = (
        line("M42-48Q68-52 70-76", RED, 9)
        + solid("M70-70C44-76 48-108 64-114L70-92 82-112C98-100 94-72 70-70Z", RED, 4)
    )
    shell = solid("M-54-38C-54-92 54-92 54-38 54-2-54-2-54-38Z", "#EE6A58", 6)
    features = at(face(mood, look, nose=None), 0, -46, 0.62)
    return both_sides(legs) + at(hold, 70, -94) + both_sides(claw) + shell + features + at(hat, 0, -44, 0.62)


def pail(handle=True):
    body = solid("M-38-70H38L28 0H-28Z", RED, 8, path(twinkle(0, -34, 17), CREAM))
    return (
        (line("M-36-68C-36-122 36-122 36-68", CREAM, 4) if handle else "") + body + line("M-38-70H38", lighter(RED), 9)
    )


def shovel(color=TEAL):
    return line("M0 22V-34", color, 8) + solid("M-18-30V-56Q-16-74 0-80 16-74 18-56V-30Z", color, 5)


def pennant(color=RED):
    return line("M0 0V-64", BARK, 4) + path("M2-64Q20-68 28-58T52-52Q34-38 2-38Z", soft(color))


def scallop(color=ROSE):
    ribs = line("M0 0L-12-20M0 0V-24M0 0L12-20", WHITE, 2, 0.7)
    return path("M0 3L-20-12Q-22-26-10-25 0-34 10-25 22-26 20-12Z", color) + ribs


def battlements(half, top, count):
    step = half * 2 / (count * 2 - 1)
    teeth = f"h{n(step)}v14h{n(step)}v-14" * (count - 1)
    return f"M{-half} {top}{teeth}h{n(step)}v34l-7 8L{half + 2} 0H{-half - 2}L{7 - half} {top + 42}l-7-8Z"


def tower(half, height, glass=BARK, roof=None):
    marks = specks((-half, -height, half, 0), height // 9, WOOD, 1.6, 0.6, half)
    marks += line(f"M{-half} {36 - height}H{half}", darker(DAMP, 0.2), 4) + path(arch(-10, 54 - height, 20, 32), glass)
    cone = solid(f"M{8 - half} 16L0 {-half * 2}L{half - 8} 16Z", lighter(DAMP), 8)
    top = at(cone + at(pennant(roof), 0, 6 - half * 2, 0.7), 0, -height) if roof else ""
    return top + solid(battlements(half, -height, 3), DAMP, 12, marks)


def gatehouse(half, height, glass=BARK):
    gate = line(arch(-26, -66, 52, 68), lighter(DAMP, 0.5), 7, fill=glass)
    return solid(battlements(half, -height, 5), lighter(DAMP, 0.14), 8, gate + at(scallop(), 0, -74, 0.8))


def fort():
    return at(tower(40, 200, roof=RED), 0, -4) + gatehouse(80, 120) + both_sides(at(tower(32, 150), 92, 4))


def palace(glass=BARK):
    shells = "".join(at(scallop(color), x, -24) for x, color in ((78, WHITE), (156, ROSE)))
    return (
        at(tower(44, 380, glass, RED), 0, -10)
        + both_sides(at(tower(34, 286, glass, TEAL), 88, -8))
        + at(tower(66, 240, glass), 0, -6)
        + gatehouse(130, 124, glass)
        + both_sides(at(tower(38, 176, glass, PLUM), 156, 6) + shells)
    )


def ruin(color=RED):
    stump = at(solid(battlements(26, -60, 3), DAMP), -24, -20, turn=-24)
    heap = solid("M-110 0C-70-10-60-56-10-54S50-16 110 0Q0 20-110 0Z", DAMP, 8, specks((-70, -40, 70, 0), 16, WOOD, 2))
    return oval(0, 4, 136, 20, SURF, 0.35) + stump + at(pennant(color), 20, -40, turn=38) + heap


def wave(mood, hat=""):
    """It rears up from (0, 0) and curls to the left."""
    body = "M-190 0C-70-30-50-170-110-230Q-150-256-190-220C-250-320-150-440 0-430 170-420 200-150 320 0Q60 40-190 0Z"
    bands = line("M-60 0C30-60 30-130 14-180M40 10C110-60 120-140 104-230M140 10Q176-50 168-130", ICE, 9, 0.35)
    crest = [(110, -372, 24), (66, -408, 32), (6, -428, 38), (-62, -424, 42), (-128, -396, 42), (-180, -346, 38)]
    crest += [(-202, -288, 32), (-196, -238, 22)]
    drops = path(ring(-244, -236, 7) + ring(-222, -188, 9) + ring(-256, -320, 8) + ring(-210, -420, 7), WHITE)
    skirt = foam([(x, 8 - abs(x - 50) / 20, 22 + x % 7) for x in range(-180, 320, 38)])
    features = at(face(mood, (-1, 1), NAVY, nose=None), -36, -300, 1.2, -8)
    return solid(body, SURF, 26, bands) + features + foam(crest) + drops + skirt + at(hat, -30, -350, 1.9)


def moat(x, y, half, color):
    bank = path(puff(x, y, half + 12, half * 0.3 + 9, 30), soft(DAMP))
    ditch = oval(x, y, half, half * 0.3, fall(darker(color, 0.5), color))
    mound = (
        oval(x, y - half * 0.01, half * 0.76, half * 0.17, DAMP)
        + oval(x, y - half * 0.05, half * 0.76, half * 0.17, BEACH)
    )
    return bank + ditch + mound


def blueprint():
    grid = "".join(f"M{x}-90V90" for x in range(-60, 70, 20)) + "".join(f"M-80 {y}H80" for y in range(-80, 90, 20))
    sheet = solid(frame(-76, -90, 152, 180, 5), "#3C70B8", 4, line(grid, ICE, 1, 0.3))
    return sheet + at(recolored(palace(), lambda color: "#3C70B8" if color == BARK else WHITE), 0, 76, 0.31)


def shore(p, horizon, edge, glitter=None):
    """The sea, and the beach below a line through the points of `edge`."""
    p.add(sea(horizon, SURF, glitter), line(curve(edge), ICE, 54, 0.4), line(curve(edge), WHITE, 22))
    p.add(ground(edge, BEACH), specks((0, max(y for _, y in edge) + 20, 600, 900), 50, WOOD, 2, 0.4))


def the_plan():
    p = Picture("morning")
    p.sky(400)
    p.shine(sun(480, 130), at(cloud(seed=3), 130, 130, 1.1), gulls((300, 210, 0.8), (350, 170, 0.6)))
    p.put(island(120, 50) + at(lighthouse(), 0, -44, 0.6), 70, 400, far=0.5)
    shore(p, 400, [(-20, 560), (200, 580), (420, 556), (620, 580)], 480)
    p.put(wave("wink"), 520, 470, 0.3)
    p.act(fort(), 470, 800, 0.84, shadow=140)
    plan = at(blueprint(), 46, -78, 0.92, 8)
    zid = figure("wave", "happy", "builder", turn=0.7, look=(1, -0.5), hold=plan, front_hand=(106, -92), tail=8)
    p.act(zid, 190, 800, 1.12)
    suitcase = (
        line(frame(-2, -2, 26, 20, 5), BARK, 5)
        + solid(frame(-22, -46, 66, 46, 7), TEAL, 5, line("M-6-46V0M28-46V0", GOLD, 5))
    )
    p.act(crab("wow", hold=at(suitcase, -10, -22), look=(1, -1)), 340, 884, 0.8, shadow=70)
    p.put(at(shovel(), 10, -70, turn=14) + pail(), 70, 884, 0.9, -6, far=-0.15, shadow=40)
    return p


def the_wave():
    p = Picture("day")
    p.sky(520)
    p.shine(at(cloud(seed=6), 100, 110, 0.9), gulls((200, 190, 0.9), (90, 250, 0.7)))
    shore(p, 500, [(-20, 600), (200, 640), (420, 720), (620, 760)])
    p.act(wave("keen"), 486, 730, 1.36, shadow=0)
    p.act(fort(), 400, 840, 0.9, shadow=140)
    halt = (
        figure("point", "scared", "builder", turn=0.8, look=(1, -1), hold=at(shovel(RED), turn=20), lean=-10, wind=36)
    )
    p.act(halt, 176, 866, 0.98)
    p.act(crab("scared", hold=at(umbrella(), 0, 0, 0.6, -24), look=(0, -1)), 526, 884, 0.6, shadow=70)
    return p.mirrored()


def all_washed_away():
    p = Picture("rain")
    p.sky(330)
    p.put(cloud(seed=1), 110, 110, 1.3, far=0.3)
    p.put(cloud(seed=4), 440, 70, 1.0, far=0.5)
    shore(p, 300, [(-20, 400), (220, 420), (420, 396), (620, 410)])
    p.put(wave("joy"), 500, 340, 0.36, flip=True, far=0.15)
    p.put(ruin(TEAL), 76, 456, 0.66)
    p.put(ruin(PLUM), 520, 490, 0.7)
    p.add(oval(260, 830, 250, 44, SURF, 0.35))
    weed = line("M-30-56q-24 10-20 34t-12 30M-14-58q-8 14 0 26", LEAF, 8)
    soaked = Outfit(weed + at(pail(False), 10, -116, 1.0, 188), marks=dungarees(BLUE), legs=BLUE, boots=BARK)
    p.act(figure("sit", "sad", soaked, look=(1, 1), hold=at(pennant(), 0, 14, 0.7, 30), tail=-18), 240, 830, 1.56)
    p.act(crab("happy", hold=at(shovel(), turn=-10), look=(1, -1)), 500, 870, 0.92, flip=True, shadow=70)
    p.shine(rain((0, 0, 620, 880), 60))
    p.shine(at(thought(at(moat(0, 0, 230, SURF) + at(fort(), 0, 0, 0.9), 0, 26, 0.25), (0, 90)), 506, 636, 1.12))
    return p


def the_night_shift():
    p = Picture("night")
    p.sky(400)
    p.shine(stars((0, 0, 600, 360), 60, 2), halo(110, 130, 150, ICE, 0.06), at(moon("wow", (1, 1)), 110, 130, 0.56))
    shore(p, 380, [(-20, 470), (220, 490), (420, 460), (620, 476)], 110)
    p.act(wave("asleep", hat=NIGHTCAP), 470, 420, 0.36, shadow=0)
    p.shine(glow(330, 760, 380, GOLD, 0.5, 0.55))
    p.put(umbrella(), 110, 560, 1.1, 12)
    p.put(cloth(110, 140, 50, TEAL), 140, 560)
    p.act(figure("lie", "asleep", "builder"), 170, 596, 0.72, shadow=0)
    p.act(moat(340, 770, 250, "#9C6A54"), 0, 0, shadow=0)
    p.act(gatehouse(100, 110) + at(tower(36, 190), 106, 4) + at(tower(36, 130), -106, 4), 360, 764, 0.9, shadow=0)
    p.act(crab("happy", HARD_HAT, at(blueprint(), 20, -40, 0.6, 10)), 456, 598, 0.66, shadow=0)
    p.shine(glow(382, 600, 70))
    p.act(crab("calm", hold=at(lantern(), 4, -84)), 340, 670, 0.56, shadow=0)
    for x, y, size, turn, color in ((104, 800, 0.76, -8, TEAL), (236, 880, 0.9, -4, GOLD), (460, 866, 0.88, -6, BLUE)):
        spray = path(puff(96, -190, 13, 10, 6) + ring(124, -180, 6) + ring(140, -156, 4), DAMP)
        p.act(crab("keen", HARD_HAT, at(shovel(color), turn=14), (1, 1)) + spray, x, y, size, turn, shadow=0)
    return p


def the_moat_holds():
    p = Picture("day")
    p.sky(430)
    p.shine(sun(90, 100, 40), at(cloud(seed=2), 470, 100, 0.9), gulls((220, 130, 0.8)))
    shore(p, 420, [(-20, 560), (200, 570), (420, 600), (620, 620)])
    p.act(wave("wow"), 548, 600, 0.74, 8, shadow=0)
    p.act(moat(280, 700, 250, SURF), 0, 0, shadow=0)
    p.act(path(tube((590, 610), (560, 690), (490, 720), 110, 40), SURF), 0, 0, shadow=0)
    p.shine(line("M120 730q30 16 60 18M240 760h70M370 756q50-4 84-20", WHITE, 4, 0.8))
    p.act(palace(), 262, 696, 0.86, shadow=0)
    p.shine(foam([(570, 660, 30), (540, 694, 26), (504, 724, 20), (474, 742, 13)]))
    p.act(figure("jump", "joy", "builder", hold=at(shovel(RED), turn=24)), 140, 890, 0.8)
    p.act(crab("joy", HARD_HAT), 350, 872, 0.7, -10, shadow=70)
    p.act(crab("wink", HARD_HAT, shovel()), 490, 866, 0.62, 8, shadow=70)
    return p.mirrored()


def king_crab():
    p = Picture("sunset")
    p.sky(500)
    p.shine(stars((0, 0, 600, 220), 36, 5), sun(100, 450, 52))
    shore(p, 480, [(-20, 580), (200, 596), (420, 580), (620, 590)], 100)
    p.act(wave("joy"), 70, 540, 0.34, flip=True, shadow=0)
    p.shine(halo(410, 430, 300, LAMP, 0.07))
    p.act(moat(410, 680, 270, SURF), 0, 0, shadow=0)
    p.act(palace(LAMP), 410, 676, 1.08, shadow=0)
    p.shine(fairy_lights((242, 500), (410, 570), (578, 500), 8))
    p.act(at(scallop(MINT), 0, -30, 5.2) + at(cushion(PLUM), 0, 0, 0.8), 410, 866, shadow=90)
    p.act(crab("joy", look=(-1, -1)), 410, 826, 0.95, shadow=0)
    crown = at(CROWN, 38, 72, 0.8, 8)
    p.act(figure("point", "joy", "builder", turn=0.8, hold=crown, front_hand=(124, -112), tilt=-8), 196, 866, 1.14)
    p.act(crab("happy", HARD_HAT, pennant(TEAL)), 540, 884, 0.5, shadow=70)
    p.act(sailing_boat(), 550, 742, 0.5, shadow=0)
    return p


PICTURES = (the_plan, the_wave, all_washed_away, the_night_shift, the_moat_holds, king_crab)
