"""Draws all art of some folders into one picture to look at: python3 tools/art/sheet.py OUT.png FOLDER..."""
import pathlib
import re
import sys

from render import Sheet

CELL, ACROSS = 150, 13


def main():
    files = sorted(f for folder in sys.argv[2:] for f in pathlib.Path(folder).rglob("*.svg"))
    sheet = Sheet(ACROSS * CELL, -(-len(files) // ACROSS) * CELL)
    for index, file in enumerate(files):
        text = file.read_text()
        width, height = map(float, re.search(r'width="([\d.]+)" height="([\d.]+)"', text).groups())
        scale = (CELL - 14) / max(width, height)
        x, y = index % ACROSS * CELL, index // ACROSS * CELL
        sheet.draw(text, x + (CELL - width * scale) / 2, y + (CELL - height * scale) / 2, width * scale, height * scale)
    sheet.save(sys.argv[1])


if __name__ == "__main__":
    main()
