"""Makes all art again: python3 tools/art/make.py. Needs the font Manrope; the rest lies beside this file."""
import pathlib
import sys

import cards
import emblems
import icons
import table
import widgets
from font import Font

HERE = pathlib.Path(__file__).resolve().parent
ART = HERE.parent.parent / "assets" / "art"


def all_files():
    font = Font()
    return (
        cards.make(HERE / "courts", font)
        | table.make(font)
        | icons.make(HERE / "icons")
        | widgets.make()
        | emblems.make(font)
    )


def main():
    files = all_files()
    for name, text in files.items():
        file = ART / name
        file.parent.mkdir(parents=True, exist_ok=True)
        if not file.exists() or file.read_text() != text:
            file.write_text(text)
    for file in sorted(ART.rglob("*.*")):
        if file.relative_to(ART).as_posix() not in files:
            print("no longer made:", file.relative_to(ART))
    print(f"{len(files)} files, {sum(map(len, files.values())) // 1024} KB")


if __name__ == "__main__":
    main()
