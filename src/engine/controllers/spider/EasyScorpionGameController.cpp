#include "engine/controllers/spider/EasyScorpionGameController.h"

#include "engine/Stock.h"
#include "engine/controllers/Dealing.h"

void EasyScorpionGameController::DealCards() {
    DealPiles(3);
    AddCardsToTop(Stock, _deck->DrawAllCards(), true);
}

bool EasyScorpionGameController::SimulationCanOpenPile(const SimulatedPile& pile, size_t position) const {
    const Card* below = pile[position - 1];
    return below->Suit != pile[position]->Suit || RankDifference(below->Rank, pile[position]->Rank) != 1;
}
