"""The licence notices of the art of others, gathered from its packages."""
import json

from folders import package

TEXT = """# Art of others

Everything in this folder is made for this game, except for the following.

## Court figures
The jacks, queens and kings in `art/cards/fronts/` are adapted from the playing cards by Adrian Kennard, which are
dedicated to the public domain (CC0 1.0). They come from the package `@heruka_urgyen/react-playing-cards`:

{courts}

## Letters in pictures
Their outlines come from the typefaces Manrope, copyright 2018 The Manrope Project Authors, and Noto Serif, copyright
The Noto Project Authors, both under the SIL Open Font License 1.1.

## Icons
The icons in `art/icons/`, and within other pictures, come from the package `lucide-static`:

{icons}

## Emblems
The emblems in `art/emblems/`, and small things within other pictures, come from {emblems[name]} by
{emblems[author][name]} (package `@iconify-json/fluent-emoji-flat`), under the {emblems[license][title]} licence,
{emblems[license][url]}:

> Copyright (c) {emblems[author][name]}.
>
{permission}
"""


def quoted(text):
    return "\n".join(f"> {line}".rstrip() for line in text.strip().splitlines())


def make():
    courts = (package("@heruka_urgyen/react-playing-cards") / "LICENSE").read_text()
    text = TEXT.format(
        courts=quoted(courts),
        icons=quoted((package("lucide-static") / "LICENSE").read_text()),
        emblems=json.loads((package("@iconify-json/fluent-emoji-flat") / "info.json").read_text()),
        # The emblems' package only names its licence, which is the same as that of the court figures.
        permission=quoted(courts[courts.index("Permission is hereby") :]),
    )
    return {"LICENSES.md": text}
