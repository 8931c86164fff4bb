/*
 * Deals the deck into uneven piles and allows auto-complete once only runs are left.
 */
#include "engine/controllers/spider/SimpleSimonGameController.h"

#include "engine/cards/Pile.h"
#include "engine/controllers/Dealing.h"

void SimpleSimonGameController::DealCards() {
    // Pile id 2 gets eight cards, id 3 seven and id 9 one.
    for (Pile* pile : Piles) AddCardsToTop(pile, DrawCards(*_deck, 0, std::min(8, 10 - pile->Id)));
}

bool SimpleSimonGameController::IsAutoCompletePossible() { return AreOnlyRunsLeft(); }
