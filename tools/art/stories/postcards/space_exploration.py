"""The launch, a walk on the moon and a ride on the rings."""
from ..kit import *


def ringed(radius, color):
    wide, flat = radius * 1.9, radius * 0.42

    def half(sweep):
        bands = ((1, CREAM, 0.14), (0.88, ROSE, 0.12), (0.77, GOLD, 0.08))
        return "".join(line(f"M{n(-wide * k)} 0A{n(wide * k)} {n(flat * k)} 0 0 {sweep} {n(wide * k)} 0", tone, radius * width) for k, tone, width in bands)

    belts = line("".join(f"M{-radius} {n(radius * y)}Q0 {n(radius * (y + 0.25))} {radius} {n(radius * y)}" for y in (-0.7, -0.35, 0.5)), darker(color), radius * 0.13, 0.6)
    return half(1) + solid(ring(0, 0, radius), color, radius * 0.16, belts) + half(0)


def lift_off():
    p = Picture("sunset", POSTCARD)
    p.sky(520)
    p.shine(stars((0, 0, 900, 260), 50), at(moon("wow", (-1, 1)), 800, 90, 0.55))
    p.add(hills(480, 60, LILAC, 2), far=0.5)
    p.add(hills(540, 40, LEAF, 5), village((640, 500, 880, 550), 5, 0.3, LAMP), far=0.1)
    girders = "M90 560V250M150 560V250M80 250H210" + "".join(f"M90 {y}l60-52h-60" for y in range(560, 290, -52))
    p.add(line(girders, RED, 8))
    p.shine(path(tube((250, 580), (300, 480), (400, 390), 130, 50), CREAM, 0.8))
    p.act(rocket(head("joy"), burning=True), 430, 370, 0.8, 36, shadow=0)
    p.shine(billows([(40, 600, 70), (380, 600, 70), (140, 570, 76), (300, 560, 66), (220, 600, 84), (470, 620, 60)], CREAM))
    p.act(figure("jump", "joy", "dress", "rabbit"), 650, 592, 0.46, flip=True)
    p.act(figure("wave", "happy", "jumper", "bear", look=(1, -1)), 780, 596, 0.5, flip=True)
    return p


def crater(x, y, half):
    return oval(x, y, half, half * 0.26, lighter(STONE, 0.6)) + oval(x, y + 2, half * 0.84, half * 0.19, darker(STONE, 0.35))


def a_walk_on_the_moon():
    p = Picture("space", POSTCARD)
    p.sky()
    p.shine(stars((0, 0, 900, 440), 90), halo(690, 170, 170, BLUE, 0.07), at(planet(104, BLUE, GRASS, 2), 690, 170))
    p.add(hills(440, 50, LILAC, 6), far=0.35)
    p.shine(ground([(-20, 480), (300, 446), (620, 456), (920, 500)], "#D8D0E4"), crater(150, 540, 90), crater(800, 560, 70), crater(500, 490, 44))
    p.act(rocket(), 120, 480, 0.56, -5)
    p.act(line("M0 0V-210", WHITE, 7) + solid("M4-206H124V-124H4Z", CORAL, marks=at(path(HEART, CREAM), 62, -166, 0.52)), 600, 550, turn=4, shadow=30)
    p.shine(paw_prints((170, 490), (260, 540), (350, 546), 5, 0.5, 0.8, LILAC))
    p.shadow(420, 556, 70)
    p.act(figure("jump", "joy", "astronaut"), 410, 470, 0.92, 6, shadow=0)
    p.act(figure("wave", "wow", "astronaut", "mouse", hug=at(prop("cheese-wedge", 70), 0, 30)), 800, 562, 0.4, flip=True, shadow=0)
    return p.mirrored()


def skating_on_the_rings():
    p = Picture("space", POSTCARD)
    p.sky()
    p.shine(halo(160, 120, 300, ROSE, 0.035), stars((0, 0, 900, 600), 110, 4))
    p.put(planet(36, TEAL, MINT), 90, 500, far=0.2)
    p.put(planet(22, CORAL, ROSE, 3), 840, 530, far=0.2)
    p.act(ringed(210, BLUE), 540, 290, 1.0, -12, shadow=0)
    p.shine(streak((20, 40), (90, 40), (190, 110), 40), at(star("joy"), 200, 116, 0.55, 20))
    p.act(figure("run", "joy", "astronaut"), 290, 432, 0.8, -4, shadow=0)
    p.shine(path(twinkle(190, 410, 20) + twinkle(150, 380, 13) + twinkle(216, 446, 11), WHITE))
    p.act(rocket(head("wink", kind="mouse"), burning=True), 620, 540, 0.3, 72, shadow=0)
    return p


PICTURES = lift_off, a_walk_on_the_moon, skating_on_the_rings
