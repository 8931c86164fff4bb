"""The card fronts, 52 faces each, and the records that name them."""
import json

from . import crafted, luminous, nature, plain, precious, stitched
from .card import RANKS
from .layout import LARGE_LAYOUTS, LAYOUTS, sheet

FRONTS = {
    0: plain.traditional,
    1: plain.linen,
    2: plain.rounded,
    3: nature.woodland,
    4: precious.gilded,
    5: crafted.poster,
    6: precious.porcelain,
    7: luminous.neon,
    8: luminous.stained_glass,
    9: nature.garden,
    10: stitched.pixel,
    11: nature.seafarer,
    12: crafted.origami,
    13: stitched.cross_stitch,
    14: luminous.constellations,
    15: precious.crown_jewels,
    16: plain.jumbo,
    17: plain.dark,
    18: plain.bold,
    19: plain.standard,
    20: plain.four_colors,
}
LARGE = {16, 18}
# The usual and the smallest step from one open card to the next, as fractions of a card's height. On crowded boards, the
# smallest still shows the whole index.
STEPS = {"usual": (0.32, 0.28), "more": (0.38, 0.375), "less": (0.22, 0.18)}
LARGE_STEPS = {"usual": (0.34, 0.3), "more": (0.413, 0.41), "less": (0.235, 0.187)}


def record(front):
    def spacing(layout):
        usual, smallest = (LARGE_STEPS if front in LARGE else STEPS)[layout]
        return {
            "marginBetweenRevealedCard": usual,
            "minMarginBetweenHiddenCards": 0.02 if layout == "less" else 0.03,
            "minMarginBetweenVisibleUndraggableCards": smallest,
            "marginInPiramidBetweenCardsRows": 0.33,
            "marginInTripeaksBetweenCardsRows": 0.37,
        }

    variants = [{"alternativeDeckType": kind, "layer": layout, **spacing(layout)} for kind, layout in ((1, "more"), (2, "less"))]
    deck = {"id": front, "isLargeCardsSet": front in LARGE, "art": f"cards/fronts/{front}"}
    return json.dumps({**deck, **spacing("usual"), "alternativeDeckSprites": variants})


def make():
    files = {}
    for front, draw in FRONTS.items():
        files[f"DecksPrefabs/DeckSetup{front}.json"] = record(front)
        layouts = LARGE_LAYOUTS if front in LARGE else LAYOUTS
        for rank in RANKS:
            for suit in "SHDC":
                files[f"art/cards/fronts/{front}/{rank}{suit}.svg"] = sheet({name: draw(rank, suit, layout) for name, layout in layouts.items()})
    return files
