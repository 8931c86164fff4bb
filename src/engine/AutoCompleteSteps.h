// The moves of a game that plays itself, one at a time. The caller decides the pace.
#pragma once

#include "engine/controllers/BaseGameController.h"

enum class AutoCompleteStep {
    NOTHING,      // no move was found
    CARD_MOVED,   // a card, with those on it
    STOCK_DEALT,  // from the stock to the waste
    STOCK_TURNED  // the empty stock was tapped, to refill it from the waste
};

AutoCompleteStep PlayAutoCompleteStep(BaseGameController& game, AutoCompleteKind kind);
