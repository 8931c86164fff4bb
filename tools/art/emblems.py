"""Colourful emblems (trophy, wrapped-gift, fire): all of the package's pictures but its variants of people."""
import functools
import json
import re

from folders import package
from look import svg

SKIN_TONE = re.compile(r"-(light|medium|dark|medium-light|medium-dark)$")


@functools.cache
def drawings():
    """{name: the shapes of that emblem, 32 units square}

    Their pale shapes have no line, so the opacity of the fill does: the other one takes a picture of its own.
    """
    icons = json.loads((package("@iconify-json/fluent-emoji-flat") / "icons.json").read_text())["icons"]
    return {name: icon["body"].replace(" opacity=", " fill-opacity=") for name, icon in icons.items() if not (SKIN_TONE.search(name) and SKIN_TONE.sub("", name) in icons)}


def make():
    return {f"art/emblems/{name}.svg": svg(32, 32, body) for name, body in drawings().items()}
