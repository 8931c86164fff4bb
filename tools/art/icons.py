"""The icons of bars and windows: all of the package's line icons, in white, so that the game can tint them."""
import re

from folders import package

HEAD = (
    '<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="#fff"'
    ' stroke-width="2" stroke-linecap="round" stroke-linejoin="round">'
)


def drawing(name):
    """The strokes of an icon, 24 units square, without a colour."""
    text = (package("lucide-static") / "icons" / f"{name}.svg").read_text()
    return "".join(line.strip() for line in re.search(r"<svg[^>]*>(.*)</svg>", text, re.S)[1].splitlines())


def make():
    names = [file.stem for file in (package("lucide-static") / "icons").glob("*.svg")]
    return {f"art/icons/{name}.svg": HEAD + drawing(name).replace("currentColor", "#fff") + "</svg>\n" for name in names}
