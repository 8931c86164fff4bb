"""Outlines of letters from a TrueType font, so that the art needs no font when it is drawn."""
import struct
import subprocess


class Font:
    def __init__(self, pattern="Manrope:weight=205"):
        path = subprocess.check_output(["fc-match", "-f", "%{file}", pattern], text=True)
        family = pattern.split(":")[0]
        if family.replace(" ", "").lower() not in path.lower():
            raise SystemExit(f"The font {family} is not installed: run tools/setup.")
        self.data = open(path, "rb").read()
        count = struct.unpack(">H", self.data[4:6])[0]
        self.tables = {}
        for index in range(count):
            tag, _, offset, _ = struct.unpack(">4sIII", self.data[12 + 16 * index : 28 + 16 * index])
            self.tables[tag.decode()] = offset
        self.unitsPerEm = self._u16("head", 18)
        self.longOffsets = self._u16("head", 50)
        self.widths = self._u16("hhea", 34)
        self.glyphs = self._characters()

    def _u16(self, table, offset, sign=False):
        at = self.tables[table] + offset
        return struct.unpack(">h" if sign else ">H", self.data[at : at + 2])[0]

    def _characters(self):
        base = self.tables["cmap"]
        for index in range(self._u16("cmap", 2)):
            platform, encoding, offset = struct.unpack(">HHI", self.data[base + 4 + 8 * index : base + 12 + 8 * index])
            at = base + offset
            if struct.unpack(">H", self.data[at : at + 2])[0] != 4:
                continue
            segments = struct.unpack(">H", self.data[at + 6 : at + 8])[0] // 2
            read = lambda start: struct.unpack(f">{segments}H", self.data[start : start + 2 * segments])
            ends, starts = read(at + 14), read(at + 16 + 2 * segments)
            deltas, ranges = read(at + 16 + 4 * segments), read(at + 16 + 6 * segments)
            found = {}
            for i in range(segments):
                for code in range(starts[i], min(ends[i], 0xFFFE) + 1):
                    if ranges[i] == 0:
                        found[code] = (code + deltas[i]) & 0xFFFF
                    else:
                        place = at + 16 + 6 * segments + 2 * i + ranges[i] + 2 * (code - starts[i])
                        glyph = struct.unpack(">H", self.data[place : place + 2])[0]
                        found[code] = (glyph + deltas[i]) & 0xFFFF if glyph else 0
            return found
        raise SystemExit("The font has no table of characters that is understood.")

    def _outlines(self, glyph):
        loca, size = self.tables["loca"], 4 if self.longOffsets else 2
        begin, end = struct.unpack(">II" if size == 4 else ">HH", self.data[loca + size * glyph : loca + size * (glyph + 2)])
        if size == 2:
            begin, end = 2 * begin, 2 * end
        if begin == end:
            return []
        at = self.tables["glyf"] + begin
        contours = struct.unpack(">h", self.data[at : at + 2])[0]
        at += 10
        if contours < 0:
            return self._composed(at)
        ends = struct.unpack(f">{contours}H", self.data[at : at + 2 * contours])
        at += 2 * contours
        at += 2 + struct.unpack(">H", self.data[at : at + 2])[0]
        flags = []
        while len(flags) <= ends[-1]:
            flag = self.data[at]
            at += 1
            flags.append(flag)
            if flag & 8:
                flags += [flag] * self.data[at]
                at += 1
        axes = []
        for short, same in ((2, 16), (4, 32)):
            value, values = 0, []
            for flag in flags:
                if flag & short:
                    value += self.data[at] if flag & same else -self.data[at]
                    at += 1
                elif not flag & same:
                    value += struct.unpack(">h", self.data[at : at + 2])[0]
                    at += 2
                values.append(value)
            axes.append(values)
        points = [(x, y, bool(f & 1)) for x, y, f in zip(*axes, flags)]
        result, first = [], 0
        for last in ends:
            result.append(points[first : last + 1])
            first = last + 1
        return result

    def _composed(self, at):
        result, more = [], True
        while more:
            flags, glyph = struct.unpack(">HH", self.data[at : at + 4])
            at += 4
            wide = flags & 1
            dx, dy = struct.unpack(">hh" if wide else ">bb", self.data[at : at + (4 if wide else 2)])
            at += 4 if wide else 2
            a, b, c, d = 1, 0, 0, 1
            fractions = 1 if flags & 8 else 2 if flags & 0x40 else 4 if flags & 0x80 else 0
            values = [v / 16384 for v in struct.unpack(f">{fractions}h", self.data[at : at + 2 * fractions])]
            at += 2 * fractions
            if fractions == 1:
                a = d = values[0]
            elif fractions == 2:
                a, d = values
            elif fractions == 4:
                a, b, c, d = values
            result += [
                [(a * x + c * y + dx, b * x + d * y + dy, on) for x, y, on in contour]
                for contour in self._outlines(glyph)
            ]
            more = flags & 0x20
        return result

    def advance(self, character):
        glyph = min(self.glyphs[ord(character)], self.widths - 1)
        return self._u16("hmtx", 4 * glyph)

    def text(self, text, size, x, baseline, spacing=0):
        """Outlines of a line of text, in the form that paths.py uses, and its width."""
        scale, result, begin = size / self.unitsPerEm, [], x
        for character in text:
            for contour in self._outlines(self.glyphs[ord(character)]):
                points = [(x + px * scale, baseline - py * scale, on) for px, py, on in contour]
                result.append(self._curves(points))
            x += self.advance(character) * scale + spacing
        return result, x - begin - spacing

    @staticmethod
    def _curves(points):
        while not points[0][2]:
            points = points[1:] + points[:1]
        full = []
        for point in points + points[:1]:
            if full and not point[2] and not full[-1][2]:
                full.append(((point[0] + full[-1][0]) / 2, (point[1] + full[-1][1]) / 2, True))
            full.append(point)
        outline, index = [("M", [full[0][:2]])], 1
        while index < len(full):
            x, y = outline[-1][1][-1]
            if full[index][2]:
                outline.append(("L", [full[index][:2]]))
                index += 1
            else:
                (cx, cy, _), (ex, ey, _) = full[index], full[index + 1]
                outline.append(("C", [(x + (cx - x) * 2 / 3, y + (cy - y) * 2 / 3), (ex + (cx - ex) * 2 / 3, ey + (cy - ey) * 2 / 3), (ex, ey)]))
                index += 2
        outline.append(("Z", []))
        return outline
