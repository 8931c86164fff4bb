"""The backs of the cards, and the record that lists them. Each is known by its top strip alone, as in a pile."""
import json

from look import CARD_HEIGHT, CARD_RADIUS, CARD_WIDTH, EDGE
from stories.paint import at, clipped, document, frame, line

from . import medallions, patterns

# id: what fills the field, drawn around (0, 0)
BACKS = {
    300: patterns.blue_lattice,
    301: patterns.red_lattice,
    302: patterns.green_tartan,
    303: patterns.plum_dots,
    304: medallions.koi,
    305: medallions.deco,
    306: medallions.moon,
    307: patterns.peacock,
    308: patterns.lemons,
    309: medallions.rosette,
    310: patterns.honeycomb,
    311: patterns.mosaic,
    312: patterns.winter_knit,
    313: medallions.butterfly,
    314: medallions.compass,
    315: patterns.marble,
    316: medallions.dragon,
    317: patterns.dark,
}
DARK = 317


def back(number):
    paper, rim = ("#31424A", "#4A5C64") if number == DARK else ("#FFFFFF", EDGE)
    card = line(frame(1, 1, CARD_WIDTH - 2, CARD_HEIGHT - 2, CARD_RADIUS - 1), rim, 2, fill=paper)
    field = at("".join(BACKS[number]()), CARD_WIDTH / 2, CARD_HEIGHT / 2)
    return document(
        CARD_WIDTH, CARD_HEIGHT, card + clipped(frame(10, 10, CARD_WIDTH - 20, CARD_HEIGHT - 20, 12), field)
    )


def make():
    setups = [{"cardBackId": number, "art": f"cards/backs/{number}.svg"} for number in BACKS]
    files = {f"art/{setup['art']}": back(setup["cardBackId"]) for setup in setups}
    return files | {"CardBacksPrefabs/CardBacksSetup.json": json.dumps({"cardBackSetups": setups}, indent=2) + "\n"}
