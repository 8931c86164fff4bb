"""The card fronts, 52 faces each, and the records that name them."""
import json

from look import CARD_HEIGHT, CARD_WIDTH
from stories.paint import document

from . import crafted, luminous, nature, plain, precious, stitched
from .card import RANKS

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
MORE_SPACING, LESS_SPACING = 1, 2


def record(front):
    """The margins are fractions of a card's height."""

    def spacing(revealed):
        return {
            "marginBetweenRevealedCard": round(revealed + (0.02 if front in LARGE else 0), 2),
            "minMarginBetweenHiddenCards": 0.03,
            "minMarginBetweenVisibleUndraggableCards": 0.17,
            "marginInPiramidBetweenCardsRows": 0.33,
            "marginInTripeaksBetweenCardsRows": 0.37,
            "art": f"cards/fronts/{front}",
        }

    variants = [{"alternativeDeckType": kind, **spacing(margin)} for kind, margin in ((MORE_SPACING, 0.36), (LESS_SPACING, 0.29))]
    return json.dumps({"id": front, "isLargeCardsSet": front in LARGE, **spacing(0.32), "alternativeDeckSprites": variants})


def make():
    files = {}
    for front, draw in FRONTS.items():
        files[f"DecksPrefabs/DeckSetup{front}.json"] = record(front)
        for rank in RANKS:
            for suit in "SHDC":
                files[f"art/cards/fronts/{front}/{rank}{suit}.svg"] = document(CARD_WIDTH, CARD_HEIGHT, draw(rank, suit))
    return files
