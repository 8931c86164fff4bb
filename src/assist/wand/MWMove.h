// A move that the magic wand could play.
#pragma once

#include "runtime/Standard.h"

class Card;

enum class MWMoveType : int {
    MOVE_TO_SAME_PILE = 0,  // a buried run comes to the top of its own pile
    MOVE_TO_OTHER_PILE = 1,
    MOVE_TO_FOUNDATION = 2,
    REVEAL_CARD = 3,
    ADD_STOCK_REDEAL = 4,
};

struct MWMove {
    std::vector<Card*> CardsToMove;  // the card that the wand takes first
    MWMoveType MoveType{};
    int DestinationId = 0;  // index among the foundations or piles
};
