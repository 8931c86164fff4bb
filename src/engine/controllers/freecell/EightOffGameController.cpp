/*
 * Deals six cards to each pile and then one to each of the first four cells, so the game needs at
 * least four cells; eight piles use up 48 + 4 = 52 cards.
 */
#include "engine/controllers/freecell/EightOffGameController.h"

#include "engine/cards/Cell.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/Dealing.h"

void EightOffGameController::DealCards() {
    for (Pile* pile : Piles) AddCardsToTop(pile, DrawCards(*_deck, 0, 6));
    for (size_t i = 0; i < 4; ++i) AddCardToTop(Cells[i], _deck->DrawTopCard(true));
}
