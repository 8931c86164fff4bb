"""SVG path outlines: reading them, moving them about, writing them briefly."""
import math
import re

COUNTS = {"M": 2, "L": 2, "H": 1, "V": 1, "C": 6, "S": 4, "Q": 4, "T": 2, "A": 7, "Z": 0}
TOKEN = re.compile(r"[A-Za-z]|[-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?")


def number(value, digits=2):
    text = f"{value:.{digits}f}"
    if "." in text:
        text = text.rstrip("0").rstrip(".")
    text = text.replace("0.", ".", 1) if text.startswith(("0.", "-0.")) else text
    return "0" if text in ("-0", "") else text


def _arc(x0, y0, rx, ry, turn, large, sweep, x, y):
    """An elliptic arc as cubic curves."""
    if rx == 0 or ry == 0 or (x0 == x and y0 == y):
        return [(x0, y0, x, y, x, y)]
    angle = math.radians(turn)
    cos, sin = math.cos(angle), math.sin(angle)
    dx, dy = (x0 - x) / 2, (y0 - y) / 2
    px, py = cos * dx + sin * dy, -sin * dx + cos * dy
    rx, ry = abs(rx), abs(ry)
    grow = (px / rx) ** 2 + (py / ry) ** 2
    if grow > 1:
        rx, ry = rx * math.sqrt(grow), ry * math.sqrt(grow)
    rest = (rx * ry) ** 2 - (rx * py) ** 2 - (ry * px) ** 2
    factor = math.sqrt(max(0, rest / ((rx * py) ** 2 + (ry * px) ** 2)))
    if large == sweep:
        factor = -factor
    qx, qy = factor * rx * py / ry, -factor * ry * px / rx
    cx, cy = cos * qx - sin * qy + (x0 + x) / 2, sin * qx + cos * qy + (y0 + y) / 2
    begin = math.atan2((py - qy) / ry, (px - qx) / rx)
    end = math.atan2((-py - qy) / ry, (-px - qx) / rx)
    if sweep and end < begin:
        end += 2 * math.pi
    if not sweep and end > begin:
        end -= 2 * math.pi
    pieces = max(1, math.ceil(abs(end - begin) / (math.pi / 2) - 1e-6))
    step = (end - begin) / pieces
    reach = 4 / 3 * math.tan(step / 4)

    def place(u, v):
        return cx + cos * rx * u - sin * ry * v, cy + sin * rx * u + cos * ry * v

    curves = []
    for index in range(pieces):
        a, b = begin + index * step, begin + (index + 1) * step
        first = place(math.cos(a) - reach * math.sin(a), math.sin(a) + reach * math.cos(a))
        second = place(math.cos(b) + reach * math.sin(b), math.sin(b) - reach * math.cos(b))
        curves.append((*first, *second, *place(math.cos(b), math.sin(b))))
    return curves


def parse(text):
    """Returns a list of outlines; each is a list of ("M"/"L"/"C"/"Z", points) with absolute points."""
    tokens = TOKEN.findall(text)
    outlines, at = [], 0
    x = y = startX = startY = 0.0
    command = last = ""
    control = (0.0, 0.0)
    while at < len(tokens):
        if tokens[at].isalpha():
            command = tokens[at]
            at += 1
        kind, relative = command.upper(), command.islower()
        if kind == "A":
            # the two flags may come without a blank before the next number
            values = []
            while len(values) < 7:
                token = tokens[at]
                if len(values) in (3, 4) and len(token) > 1:
                    values.append(float(token[0]))
                    tokens[at] = token[1:]
                else:
                    values.append(float(token))
                    at += 1
        else:
            values = [float(v) for v in tokens[at : at + COUNTS[kind]]]
            at += COUNTS[kind]
        ox, oy = (x, y) if relative else (0.0, 0.0)
        if kind == "Z":
            outlines[-1].append(("Z", []))
            x, y = startX, startY
        elif kind == "M":
            x, y = startX, startY = ox + values[0], oy + values[1]
            outlines.append([("M", [(x, y)])])
            command = "l" if relative else "L"
        else:
            if last == "Z":
                outlines.append([("M", [(x, y)])])
            if kind in "LHV":
                x = ox + values[0] if kind != "V" else x
                y = oy + values[-1] if kind != "H" else y
                outlines[-1].append(("L", [(x, y)]))
            elif kind == "A":
                for curve in _arc(x, y, *values[:5], ox + values[5], oy + values[6]):
                    outlines[-1].append(("C", [curve[0:2], curve[2:4], curve[4:6]]))
                x, y = ox + values[5], oy + values[6]
            else:
                points = [(ox + values[i], oy + values[i + 1]) for i in range(0, len(values), 2)]
                mirrored = (2 * x - control[0], 2 * y - control[1])
                if kind == "S":
                    points.insert(0, mirrored if last in ("C", "S") else (x, y))
                if kind == "T":
                    points.insert(0, mirrored if last in ("Q", "T") else (x, y))
                control = points[-2]
                if kind in "QT":
                    (qx, qy), (ex, ey) = points
                    points = [
                        (x + (qx - x) * 2 / 3, y + (qy - y) * 2 / 3),
                        (ex + (qx - ex) * 2 / 3, ey + (qy - ey) * 2 / 3),
                        (ex, ey),
                    ]
                outlines[-1].append(("C", points))
                x, y = points[-1]
        last = kind
    return outlines


def multiply(m, n):
    """The matrix that does N first, then M; six numbers as in SVG."""
    a, b, c, d, e, f = m
    g, h, i, j, k, l = n
    return (a * g + c * h, b * g + d * h, a * i + c * j, b * i + d * j, a * k + c * l + e, b * k + d * l + f)


def transform(text):
    """The matrix of a transform attribute."""
    matrix = (1, 0, 0, 1, 0, 0)
    for name, inner in re.findall(r"(\w+)\(([^)]*)\)", text or ""):
        v = [float(n) for n in TOKEN.findall(inner)]
        if name == "translate":
            step = (1, 0, 0, 1, v[0], v[1] if len(v) > 1 else 0)
        elif name == "scale":
            step = (v[0], 0, 0, v[-1], 0, 0)
        elif name == "rotate":
            cos, sin = math.cos(math.radians(v[0])), math.sin(math.radians(v[0]))
            step = (cos, sin, -sin, cos, 0, 0)
        else:
            step = tuple(v)
        matrix = multiply(matrix, step)
    return matrix


def moved(outlines, m):
    a, b, c, d, e, f = m
    return [
        [(kind, [(a * x + c * y + e, b * x + d * y + f) for x, y in points]) for kind, points in outline]
        for outline in outlines
    ]


def bounds(outline):
    points = [point for _, points in outline for point in points]
    return min(p[0] for p in points), min(p[1] for p in points), max(p[0] for p in points), max(p[1] for p in points)


def write(outlines, digits=0):
    """Relative commands of rounded points; the rounding never adds up."""
    scale = 10**digits
    out, last, x, y = [], "", 0, 0

    def emit(command, values):
        nonlocal last
        text = "" if command == last and command != "m" else command
        for value in values:
            piece = number(value / scale, digits)
            joint = text and text[-1].isdigit() or (not text and out and out[-1][-1].isdigit())
            # A blank separates the numbers: ".5.5" would be legal, but not every reader may take it.
            text += (" " if joint and not piece.startswith("-") else "") + piece
        out.append(text)
        last = command

    for outline in outlines:
        for kind, points in outline:
            if kind == "Z":
                out.append("z")
                last = "z"
                x, y = start
                continue
            rounded = [(round(px * scale), round(py * scale)) for px, py in points]
            if kind == "M":
                start = rounded[0]
            elif kind == "L" and rounded[0] == (x, y):
                continue
            if kind == "L" and rounded[0][1] == y:
                emit("h", [rounded[0][0] - x])
            elif kind == "L" and rounded[0][0] == x:
                emit("v", [rounded[0][1] - y])
            else:
                emit(kind.lower(), [v for px, py in rounded for v in (px - x, py - y)])
            x, y = rounded[-1]
    return "".join(out)


def _point(p, c, t):
    u = 1 - t
    w = (u * u * u, 3 * u * u * t, 3 * u * t * t, t * t * t)
    points = (p, *c)
    return sum(k * q[0] for k, q in zip(w, points)), sum(k * q[1] for k, q in zip(w, points))


def _cut(outline, closed, a, b, c):
    """The part of an outline where a x + b y + c >= 0; a stroke may fall into several pieces."""

    def depth(p):
        return a * p[0] + b * p[1] + c

    def crossing(p, q):
        t = depth(p) / (depth(p) - depth(q))
        return p[0] + t * (q[0] - p[0]), p[1] + t * (q[1] - p[1])

    segments, start = [], outline[0][1][0]
    at = start
    for kind, points in outline[1:]:
        if kind == "Z":
            if at != start:
                segments.append((at, "L", [start]))
            at = start
            continue
        sides = {depth(p) >= 0 for p in [at, *points]}
        if kind == "C" and len(sides) == 2:
            steps = [at] + [_point(at, points, i / 10) for i in range(1, 10)] + [points[-1]]
            segments += [(steps[i], "L", [steps[i + 1]]) for i in range(10)]
        else:
            segments.append((at, kind, points))
        at = points[-1]
    result, pen = [], None
    for begin, kind, points in segments:
        end = points[-1]
        ins, outs = depth(begin) >= 0, depth(end) >= 0
        if not ins and not outs:
            pen = None
            continue
        first = begin if ins else crossing(begin, end)
        if not result or (pen != first and not closed):
            result.append([("M", [first])])
        elif pen != first:
            result[-1].append(("L", [first]))
        result[-1].append((kind, points) if ins and outs else ("L", [end if outs else crossing(begin, end)]))
        pen = result[-1][-1][1][-1]
    if closed:
        for piece in result:
            piece.append(("Z", []))
    return result


def clipped(outlines, corners, closed):
    """The part inside a convex polygon whose corners run clockwise on the screen, so that the drawing needs no clip."""
    for (x0, y0), (x1, y1) in zip(corners, corners[1:] + corners[:1]):
        a, b = y0 - y1, x1 - x0
        c = -a * x0 - b * y0
        kept = []
        for outline in outlines:
            if all(a * x + b * y + c >= 0 for _, points in outline for x, y in points):
                kept.append(outline)
            else:
                kept += _cut(outline, closed, a, b, c)
        outlines = kept
    return outlines
