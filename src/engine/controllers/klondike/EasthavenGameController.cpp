/*
 * Deals 2 + 1 cards to each pile and the rest to the stock: 21 and 31 with seven piles and one
 * pack. Autocomplete has to wait until the stock is empty.
 */
#include "engine/controllers/klondike/EasthavenGameController.h"

#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/Dealing.h"

void EasthavenGameController::DealCards() {
    for (Pile* pile : Piles) AddCardsToTop(pile, DrawCards(*_deck, 2, 1));
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

bool EasthavenGameController::IsAutoCompletePossible() {
    return GameState == SolitaireGameState::DURING_GAME && Stock->IsEmpty() &&
           AreAllCardsInPilesRevealedAndInDescendingOrder();
}
