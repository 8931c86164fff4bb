/*
 * Deals a staircase of piles and offers autocomplete without a look-ahead.
 */
#include "engine/controllers/spider/EasySpideretteGameController.h"

#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/Dealing.h"

void EasySpideretteGameController::DealCards() {
    // The pile at index 0 stays empty; index 3 gets two hidden cards and an open one.
    for (size_t i = 1; i < Piles.size(); ++i) {
        AddCardsToTop(Piles[i], DrawCards(*_deck, static_cast<int>(i) - 1, 1));
    }
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

bool EasySpideretteGameController::IsAutoCompletePossible() { return AreOnlyRunsLeft(); }
