// One won game of every type but Memory, which is won by looking at the hidden cards. They are listed in
// won-games.txt; for a type that has none there, the search finds one.
#pragma once

#include "support/Board.h"

struct WonGame {
    SolitaireType type;
    int number;
    // S taps the stock, R the empty one, P3.2>F0 moves a card with those on it.
    std::vector<std::string> steps;
};

std::vector<WonGame> ReadWonGames();
// The card that a step moves, and its destination; both are null for a tap on the stock.
std::pair<Card*, BaseSolitaireObject*> ReadStep(const BaseGameController& game, const std::string& step);
void PlayStep(BaseGameController& game, const std::string& step);

// The cards of a game of Memory, by the ranks that pair them.
std::map<Rank, std::vector<Card*>> TopCardsByRank(BaseGameController& game);
