/*
 * Deals Scorpion with three piles that hide cards and loosens the look-ahead's rule for empty
 * piles.
 */
#include "engine/controllers/spider/EasyScorpionGameController.h"

#include "engine/cards/Runs.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/Dealing.h"

void EasyScorpionGameController::DealCards() {
    DealPiles(3);
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

bool EasyScorpionGameController::SimulationCanOpenPile(const SimulatedPile& pile, size_t position) const {
    // Splits a pile only where its order is broken. Position must be at least 1.
    return !LiesInOrder(pile[position - 1], pile[position]);
}
