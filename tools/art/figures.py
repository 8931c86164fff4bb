"""The figures that the cards of a won game fly along.

One line per stroke: the figure's name and its shape as SVG path text (absolute M, L and C, y down, within 0 to
100). The strokes are in the order in which the game's table of figures lists them.
python3 tools/art/figures.py FILE writes an SVG page that shows them all.
"""
import math
import pathlib
import sys


def number(value):
    return f"{round(value, 1) + 0:g}"  # no minus before a zero


def command(letter, *points):
    return " ".join([letter] + [f"{number(x)} {number(y)}" for x, y in points])


def lines(*points):
    """Straight from point to point, and back to the first: cards would jump at the end of an open stroke."""
    points = [*points, points[0]]
    return " ".join([command("M", points[0])] + [command("L", point) for point in points[1:]])


def smooth(*points, tension=1 / 6):
    """A soft line through the points; a point written twice is a sharp corner."""
    corners = [i for i, point in enumerate(points) if i and point == points[i - 1]]
    sharp = set()
    plain = []
    for i, point in enumerate(points):
        if i in corners:
            sharp.add(len(plain) - 1)
        else:
            plain.append(point)
    count = len(plain)

    def at(i):
        return plain[i % count]

    parts = [command("M", plain[0])]
    for i in range(count):
        (ax, ay), (bx, by), (cx, cy), (dx, dy) = at(i - 1), at(i), at(i + 1), at(i + 2)
        first = (bx, by) if i % count in sharp else (bx + (cx - ax) * tension, by + (cy - ay) * tension)
        second = (cx, cy) if (i + 1) % count in sharp else (cx - (dx - bx) * tension, cy - (dy - by) * tension)
        keep = lambda p: (max(0, min(100, p[0])), max(0, min(100, p[1])))
        parts.append(command("C", keep(first), keep(second), (cx, cy)))
    return " ".join(parts)


def mirrored(*half):
    """The right half from top to bottom; the left one is its mirror image."""
    return list(half) + [(100 - x, y) for x, y in reversed(half)]


def ellipse(x, y, width, height=None, turns=8, start=-90):
    height = width if height is None else height
    corner = lambda i: math.radians(start + i * 360 / turns)
    return smooth(*[(x + width * math.cos(corner(i)), y + height * math.sin(corner(i))) for i in range(turns)],
                  tension=4 / 3 * math.tan(math.pi / 2 / turns) / 2 / math.sin(2 * math.pi / turns))


def ring(x, y, radii, count, start=-90):
    """Points round a middle, at these distances in turn."""
    return [(x + radii[i % len(radii)] * math.cos(math.radians(start + i * 360 / count)),
             y + radii[i % len(radii)] * math.sin(math.radians(start + i * 360 / count))) for i in range(count)]


def puffs(*points, swell=0.55):
    """Arcs that swell outward between points given clockwise; the way back to the first is straight."""
    parts = [command("M", points[0])]
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        x, y = (by - ay) * swell, (ax - bx) * swell
        parts.append(command("C", (ax + x, ay + y), (bx + x, by + y), (bx, by)))
    return " ".join(parts + [command("L", points[0])])


def gear():
    points = []
    for tooth in range(8):
        for offset, radius in ((-14, 35), (-9, 47), (9, 47), (14, 35)):
            angle = math.radians(tooth * 45 + offset)
            points.append((50 + radius * math.cos(angle), 50 + radius * math.sin(angle)))
    return lines(*points)


def twice(point):
    return point, point


FIGURES = {
    "HEART": ["M 50 84 C 41 61 4 47 12 25 C 21 4 45 9 50 25 C 52 9 79 3 88 25 C 89 51 60 62 50 84"],
    "STAR": ["M 10 50 L 40 40 L 50 10 L 60 40 L 90 50 L 58 60 L 50 90 L 40 60 L 10 50"],
    "STAR2": [lines(*ring(50, 52, (46, 18), 10))],
    "DOG": [smooth((8, 36), (16, 30), (24, 20), (30, 12), (36, 14), (37, 24), (42, 36), (56, 40), (74, 40), (84, 32),
                   (94, 18), (97, 24), (92, 40), (86, 50), (86, 64), *twice((90, 88)), *twice((80, 88)), (77, 70), (66, 64),
                   (50, 64), *twice((48, 88)), *twice((38, 88)), (36, 66), (30, 54), (26, 44), (14, 44))],
    "CAT": [smooth(*twice((50, 26)), *twice((64, 24)), *twice((80, 8)), (84, 30), (90, 50), (82, 72), (64, 86), (50, 88), (36, 86),
                   (18, 72), (10, 50), (16, 30), *twice((20, 8)), *twice((36, 24)))],
    "SHIELD": [smooth(*twice((50, 8)), (68, 17), *twice((88, 18)), (87, 44), (76, 72), *twice((50, 94)), (24, 72), (13, 44),
                      *twice((12, 18)), (32, 17))],
    "GHOST": [smooth((50, 8), (74, 18), (84, 42), (85, 70), *twice((88, 92)), *twice((76, 82)), *twice((63, 92)), *twice((50, 82)),
                     *twice((37, 92)), *twice((24, 82)), *twice((12, 92)), (15, 70), (16, 42), (26, 18)),
              ellipse(38, 40, 6, 9), ellipse(62, 40, 6, 9)],
    "CLOVER": [smooth(*twice((50, 48)), (40, 36), (30, 20), (40, 8), *twice((50, 17)), (60, 8), (70, 20), (60, 36), *twice((50, 48)),
                      (62, 40), (80, 32), (90, 42), *twice((82, 50)), (90, 58), (80, 68), (62, 58), *twice((50, 50)), (56, 70),
                      *twice((66, 92)), *twice((59, 93)), (50, 76), *twice((49, 50)), (38, 58), (20, 68), (10, 58), *twice((18, 50)), (10, 42),
                      (20, 32), (38, 40))],
    "FISH": [smooth((8, 50), (24, 34), (46, 26), (66, 36), *twice((78, 48)), *twice((95, 30)), (89, 50), *twice((95, 70)), *twice((78, 52)),
                    (66, 64), (46, 74), (24, 66))],
    "TREE": [lines((50, 6), (68, 30), (60, 30), (78, 54), (68, 54), (88, 80), (56, 80), (56, 94), (44, 94), (44, 80), (12, 80),
                   (32, 54), (22, 54), (40, 30), (32, 30))],
    "ARROWS": [lines((30, 8), (50, 34), (38, 34), (38, 90), (22, 90), (22, 34), (10, 34)),
               lines((70, 92), (50, 66), (62, 66), (62, 10), (78, 10), (78, 66), (90, 66))],
    "CLOUDS": [puffs((16, 88), (20, 60), (58, 54), (80, 64), (82, 88), swell=0.62), puffs((58, 32), (62, 17), (84, 17), (90, 32))],
    "BUTTERFLY": [smooth(*twice((50, 40)), (58, 20), (80, 8), (94, 18), (88, 42), *twice((62, 52)), (82, 58), (86, 76), (70, 88), (58, 74),
                         *twice((50, 60)), (42, 74), (30, 88), (14, 76), (18, 58), *twice((38, 52)), (12, 42), (6, 18), (20, 8), (42, 20))],
    "BIRD": [smooth(*twice((4, 36)), (16, 30), (24, 22), (36, 24), (44, 36), *twice((54, 40)), (70, 22), *twice((92, 10)), (88, 30),
                    (76, 46), *twice((74, 54)), (84, 60), *twice((97, 72)), (80, 72), (62, 70), (44, 72), (26, 62), (18, 44))],
    "SHARK": [smooth(*twice((4, 52)), (20, 42), (38, 37), *twice((46, 36)), *twice((56, 14)), (60, 38), (76, 44), *twice((84, 46)), *twice((97, 26)),
                     (91, 50), *twice((96, 68)), *twice((82, 54)), (68, 60), *twice((56, 62)), *twice((50, 82)), *twice((42, 64)), (28, 64), (14, 60))],
    "CROWN": [lines((10, 26), (30, 52), (50, 14), (70, 52), (90, 26), (82, 84), (18, 84))],
    "FLOWER": [puffs(*ring(50, 50, (24,), 5), (50, 26), swell=1.15), ellipse(50, 50, 10)],
    "UMBRELLA": [smooth((50, 8), (76, 18), *twice((94, 52)), (84, 44), *twice((72, 52)), (62, 44), *twice((53, 52)), *twice((53, 82)), (46, 94),
                        *twice((34, 84)), *twice((40, 82)), (45, 86), *twice((47, 80)), *twice((47, 52)), (38, 44), *twice((28, 52)), (16, 44), *twice((6, 52)), (24, 18))],
    "BIKE": [ellipse(18, 64, 17), ellipse(82, 64, 17), lines((64, 22), (78, 20)),
             lines((18, 68), (36, 40), (33, 30), (26, 30), (41, 30), (33, 30), (36, 40), (69, 40), (64, 24), (82, 68), (69, 40), (48, 68))],
    "AIRPLANE": [smooth((50, 5), (56, 18), *twice((56, 36)), *twice((94, 60)), *twice((94, 68)), *twice((56, 58)), *twice((55, 78)), *twice((68, 88)),
                        *twice((68, 94)), *twice((50, 89)), *twice((32, 94)), *twice((32, 88)), *twice((45, 78)), *twice((44, 58)), *twice((6, 68)),
                        *twice((6, 60)), *twice((44, 36)), (44, 18))],
    "BEAR": [smooth((50, 17), *twice((66, 21)), (76, 9), (91, 12), (95, 26), *twice((85, 38)), (90, 60), (77, 84), (50, 94), (23, 84),
                    (10, 60), *twice((15, 38)), (5, 26), (9, 12), (24, 9), *twice((34, 21))),
             smooth(*twice((42, 55)), *twice((58, 55)), *twice((50, 63)), *twice((50, 70)), (58, 76), *twice((66, 71)), (58, 76), *twice((50, 70)),
                    (42, 76), *twice((34, 71)), (42, 76), *twice((50, 70)), *twice((50, 63)))],
    "TROPHIE": [smooth(*twice((23, 18)), (6, 18), (8, 38), *twice((27, 46))), smooth(*twice((77, 18)), (94, 18), (92, 38), *twice((73, 46))),
                smooth(*twice((24, 6)), *twice((76, 6)), (74, 36), (62, 55), (50, 60), (38, 55), (26, 36)),
                lines((47, 61), (53, 61), (57, 78), (43, 78)), lines((32, 80), (68, 80), (72, 94), (28, 94))],
    "KEY": [smooth((24, 28), (40, 36), *twice((46, 46)), *twice((94, 46)), *twice((94, 66)), *twice((86, 66)), *twice((86, 54)), *twice((78, 54)),
                   *twice((78, 62)), *twice((70, 62)), *twice((70, 54)), *twice((46, 54)), (40, 64), (24, 72), (8, 64), (3, 50), (8, 36)),
            ellipse(22, 50, 8)],
    "DUCK": [smooth(*twice((4, 34)), (14, 30), (20, 16), (34, 12), (46, 22), (46, 36), *twice((44, 46)), (58, 48), (76, 46), *twice((95, 34)),
                    (92, 56), (80, 76), (58, 86), (36, 82), (22, 68), (24, 52), *twice((26, 42)), (16, 41)),
             ellipse(32, 25, 3)],
    "ICECREAM": [puffs((28, 54), (31, 35), (50, 27), (69, 35), (72, 54), swell=0.5) + " L 50 97 L 72 54 L 28 54",
                 ellipse(50, 13, 4)],
    "FACE1": [ellipse(50, 50, 42), smooth(*twice((26, 58)), (36, 72), (50, 77), (64, 72), *twice((74, 58)), (64, 66), (50, 69), (36, 66)),
              ellipse(36, 38, 5, 7), ellipse(64, 38, 5, 7)],
    "FACE2": [smooth(*twice((28, 62)), (38, 72), (50, 76), (62, 72), *twice((72, 62)), (62, 70), (50, 73), (38, 70)),
              ellipse(50, 50, 42),
              smooth(*twice((20, 32)), *twice((47, 32)), *twice((53, 32)), *twice((80, 32)), (78, 46), (66, 50), (56, 46), *twice((53, 36)), *twice((47, 36)),
                     (44, 46), (34, 50), (22, 46))],
    "INFINITY": [smooth((50, 50), (64, 34), (80, 28), (95, 40), (95, 60), (80, 72), (64, 66), (50, 50), (36, 34), (20, 28), (5, 40), (5, 60),
                        (20, 72), (36, 66)),
                 ellipse(22, 50, 9, 12), ellipse(78, 50, 9, 12)],
    "CUBE": [lines((50, 8), (88, 28), (50, 48), (12, 28)), lines((10, 33), (48, 53), (48, 95), (10, 75)),
             lines((90, 33), (90, 75), (52, 95), (52, 53))],
    "MASK": [smooth(*twice((50, 34)), (66, 26), (82, 26), *twice((97, 20)), (94, 46), (82, 66), (66, 70), *twice((50, 56)), (34, 70), (18, 66),
                    (6, 46), *twice((3, 20)), (18, 26), (34, 26)),
             smooth(*twice((18, 44)), (28, 38), *twice((40, 46)), (28, 52)), smooth(*twice((82, 44)), (72, 38), *twice((60, 46)), (72, 52))],
    "HOUSE": [lines((50, 8), (68, 24), (68, 14), (78, 14), (78, 33), (94, 48), (84, 48), (84, 92), (16, 92), (16, 48), (6, 48)),
              lines((41, 92), (41, 64), (59, 64), (59, 92))],
    "FOOTBALL_PLAYER": [ellipse(87, 84, 7), ellipse(46, 13, 8),
                        smooth(*twice((42, 24)), (54, 24), *twice((58, 32)), *twice((74, 40)), *twice((72, 46)), *twice((56, 40)), *twice((55, 54)), *twice((68, 66)),
                               *twice((80, 74)), *twice((76, 80)), *twice((60, 71)), *twice((48, 62)), *twice((40, 76)), *twice((24, 94)), *twice((17, 90)), *twice((33, 72)),
                               *twice((40, 52)), *twice((38, 38)), *twice((28, 50)), *twice((14, 52)), *twice((14, 46)), *twice((25, 44)))],
    "MOUSE": [ellipse(20, 58, 1), smooth(*twice((2, 70)), (12, 56), *twice((26, 46)), (19, 34), (25, 22), (39, 21), (46, 32), *twice((42, 44)), (56, 40),
                                         (72, 46), *twice((82, 66)), (94, 62), (96, 46), (86, 32), *twice((90, 16)), (86, 32), (96, 46), (94, 62),
                                         *twice((82, 66)), *twice((76, 80)), *twice((22, 80)))],
    "UFO": [smooth((50, 12), (64, 17), *twice((71, 35)), (89, 40), (97, 48), (84, 58), (50, 64), (16, 58), (3, 48), (11, 40), *twice((29, 35)), (36, 17)),
            lines((26, 68), (14, 92)), lines((50, 72), (50, 96)), lines((74, 68), (86, 92))],
    "UFO2": [ellipse(50, 27, 5, 6),
             smooth((50, 10), (66, 16), *twice((72, 38)), (90, 44), (97, 52), (84, 62), *twice((62, 66)), *twice((76, 93)), *twice((24, 93)),
                    *twice((38, 66)), (16, 62), (3, 52), (10, 44), *twice((28, 38)), (34, 16)),
             smooth(*twice((24, 50)), (50, 54), *twice((76, 50)), (50, 54))],
    "ROCKET": [smooth(*twice((50, 4)), (64, 20), (68, 42), *twice((66, 58)), *twice((82, 76)), *twice((64, 72)), *twice((36, 72)), *twice((18, 76)), *twice((34, 58)),
                      (32, 42), (36, 20)),
               smooth(*twice((40, 76)), *twice((60, 76)), (58, 86), *twice((50, 97)), (42, 86)), ellipse(50, 34, 8)],
    "MOON": [smooth(*twice((62, 8)), (34, 14), (16, 36), (16, 62), (34, 86), (62, 92), *twice((84, 80)), (58, 76), (42, 56), (44, 28)),
             lines(*ring(70, 34, (10, 4), 8)), lines(*ring(82, 58, (8, 3), 8))],
    "MAGIC_WAND": [lines((12, 96), (4, 88), (54, 38), (40, 32), (56, 28), (54, 10), (68, 20), (82, 8), (80, 26), (96, 34), (80, 40), (82, 58),
                         (68, 48), (62, 46))],
    "KANGAROO": [smooth(*twice((12, 20)), (20, 14), *twice((22, 4)), *twice((28, 14)), (30, 26), (34, 36), (48, 40), (62, 52), (68, 68), (80, 80), *twice((97, 84)),
                        (82, 90), (66, 84), *twice((58, 80)), *twice((54, 92)), *twice((28, 93)), *twice((30, 88)), *twice((44, 85)), (40, 72), (34, 58), *twice((28, 50)),
                        *twice((16, 56)), *twice((14, 51)), *twice((25, 42)), (21, 30), (13, 27))],
    "STRAWBERRY": [smooth(*twice((50, 30)), (68, 24), (86, 34), (83, 58), (67, 83), (50, 96), (33, 83), (17, 58), (14, 34), (32, 24)),
                   lines((50, 24), (34, 12), (47, 18), (50, 6), (53, 18), (66, 12))],
    "EYE": [smooth(*twice((3, 50)), (22, 30), (50, 20), (78, 30), *twice((97, 50)), (78, 70), (50, 80), (22, 70)), ellipse(50, 50, 15)],
    "MAPLE": [lines((50, 4), (58, 20), (68, 15), (64, 38), (76, 28), (79, 35), (95, 33), (89, 46), (96, 52), (74, 68), (77, 76), (53, 73), (54, 96),
                    (46, 96), (47, 73), (23, 76), (26, 68), (4, 52), (11, 46), (5, 33), (21, 35), (24, 28), (36, 38), (32, 15), (42, 20))],
    "UNICORN": [smooth(*twice((12, 2)), *twice((38, 25)), *twice((48, 10)), *twice((53, 26)), *twice((72, 24)), *twice((68, 36)), *twice((86, 40)),
                       *twice((79, 52)), *twice((95, 62)), *twice((85, 71)), *twice((96, 86)), *twice((86, 96)), *twice((44, 96)), (49, 80), *twice((43, 62)),
                       (30, 69), (18, 76), (8, 67), (15, 52), *twice((29, 33)))],
    "EIFEL": [lines((50, 4), (54, 36), (46, 36)), lines((45, 39), (55, 39), (58, 55), (64, 69), (36, 69), (42, 55)),
              smooth(*twice((34, 72)), *twice((66, 72)), *twice((80, 96)), *twice((66, 96)), (60, 86), (50, 82), (40, 86), *twice((34, 96)), *twice((20, 96)))],
    "DOVE": [smooth(*twice((4, 40)), (12, 32), (24, 32), *twice((36, 42)), (40, 22), *twice((56, 4)), (62, 24), *twice((60, 42)), (72, 26), *twice((90, 18)), (86, 42), *twice((72, 56)),
                    (84, 60), *twice((97, 74)), (80, 74), (62, 72), (40, 76), (22, 66), (14, 50), *twice((12, 43)))],
    "NOTE": [smooth(*twice((36, 18)), *twice((90, 6)), *twice((90, 70)), (82, 82), (66, 82), (62, 70), (72, 62), *twice((82, 62)), *twice((82, 28)), *twice((44, 36)),
                    *twice((44, 82)), (36, 94), (20, 94), (16, 82), (26, 74), *twice((36, 74)))],
    "APPLE": [lines((49, 26), (46, 10), (51, 8), (53, 26)), smooth(*twice((54, 18)), (62, 6), *twice((78, 5)), (72, 17)),
              smooth(*twice((50, 30)), (66, 23), (84, 32), (90, 52), (80, 78), (62, 93), *twice((50, 89)), (38, 93), (20, 78), (10, 52), (16, 32), (34, 23))],
    "COG": [gear(), ellipse(50, 50, 14)],
}


def sheet():
    cells = []
    for place, (name, strokes) in enumerate(FIGURES.items()):
        paths = "".join(f'<path d="{stroke}" fill="none" stroke="#127" stroke-width="1.5"/>' for stroke in strokes)
        cells.append(f'<g transform="translate({place % 8 * 115 + 8} {place // 8 * 120 + 5})">{paths}'
                     f'<text y="112" font-size="9">{name}</text></g>')
    return ('<svg xmlns="http://www.w3.org/2000/svg" width="930" height="730"><rect width="930" height="730" '
            f'fill="white"/>{"".join(cells)}</svg>')


def make():
    return {"endgame/figures.txt": "".join(f"{name} {stroke}\n" for name, strokes in FIGURES.items() for stroke in strokes)}


if __name__ == "__main__":
    pathlib.Path(sys.argv[1]).write_text(sheet())
