// The kinds of rules that tell game types apart.
#pragma once

enum class WinningCondition : int {
    ALL_CARDS_IN_FOUNDATIONS = 0,
    ALL_PILES_ARE_EMPTY = 1,
    THE_PYRAMID_IS_EMPTY = 2,
};

enum class StockDealDestination : int { WASTE = 0, PILES = 1, FOUNDATION = 2, NOT_RELEVANT = 3 };

enum class StockRedealRule : int {
    ZERO_REDEALS = 0,  // with the first three rules, the stock shows how many passes are left
    ONE_REDEAL = 1,
    TWO_REDEALS = 2,
    NO_REDEALS = 3,
    UNLIMITED_REDEALS = 4,
    NOT_RELEVANT = 5,
};

// Which face-up card of a pile may be picked up, with every card above it.
enum class MovingCardFromPileRule : int {
    ONLY_TOP_CARD = 0,
    ANY_REVEALED_CARD = 1,
    ONLY_ORDERED_SET = 2,
    ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT = 3,
    NOT_RELEVANT = 4,
};

// What may be put on a pile's card.
enum class OrderedSetInPile : int {
    BY_SUIT = 0,
    BY_OPPOSITE_COLOR = 1,
    BY_SUIT_AND_RANK_HIGHER_OR_LOWER = 2,
    NOT_RELEVANT = 3,
};

enum class MovingCardToEmptyPileRule : int { ANY_SEQUENCE = 0, KINGS_ONLY = 1, NOTHING = 2 };

enum class MovingCardToFoundationRule : int {
    BY_HIGHER_RANK = 0,
    BY_HIGHER_OR_LOWER_RANK = 1,
    AUTO = 2,  // complete runs go by themselves
    PAIR_OF_SAME_RANK = 3,
    PAIR_OF_THIRTEENS = 4,
};

enum class GolfSequenceRule : int {
    ACES_AND_KING_ARENT_SEQUENCE = 0,
    ACES_AND_KING_ARE_SEQUENCE = 1,
    NOT_RELEVANT = 2,
};

// Which obvious moves to a foundation are made automatically.
enum class AutoplayRule : int {
    NO_AUTOPLAY = 0,
    MOVE_ONLY_ACE_TO_FOUNDATION = 1,
    MOVE_UP_TO_TWO_RANK_TO_FOUNDATION = 2,
    MOVE_UP_TO_THREE_RANK_TO_FOUNDATION = 3,
    MOVE_UP_TO_FIVE_RANK_TO_FOUNDATION = 4,
    MOVE_ALL_CARDS_TO_FOUNDATION_TWO_RANK_DIFF_BETWEEN_COLORS = 5,
    MOVE_ALL_CARDS_TO_FOUNDATION = 6,
    MOVE_KINGS_TO_FOUNDATION = 7,
};
