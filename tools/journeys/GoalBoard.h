// A journey level for the search: the board of the game, won when the level's goal is met.
#pragma once

#include "Goals.h"
#include "search/Tableau.h"

class GoalBoard {
  public:
    struct Position {
        Tableau::Position table;
        uint16_t moves = 0;
        uint8_t brought = 0;  // a bit for each suit whose wanted card came to a pile from elsewhere
    };

    // GAME plays a journey level. The more a move costs, the shorter the solution, and the longer the search.
    GoalBoard(const BaseGameController& game, int costOfMove);

    Position Start() const { return _start; }
    bool IsWon(const Position& position) const { return Remaining(position) <= 0; }
    bool IsLost(const Position& position) const;
    uint64_t Key(const Position& position) const;
    // Cards that the goal still asks for.
    int Remaining(const Position& position) const;
    int Distance(const Position& position) const;
    template <class Visit>
    void ForEachMove(const Position& position, Visit visit) const;
    void Play(Position& position, const Step& step) const;

    GoalFamily Family() const { return _goal.family; }

  private:
    // For each card, how hard it is to get at; 0 for one on a foundation.
    using Depths = std::array<uint8_t, 64>;

    bool IsWanted(uint8_t card) const { return (card & 15) == _rank && (_suits >> (card >> 4) & 1); }
    int CountRevealed(const Position& position) const;
    static int LongestRun(const Position& position);
    Depths FindDepths(const Position& position) const;
    int WayTo(const Position& position, const Depths& depths, int suit) const;

    Tableau _table;
    Goal _goal;
    int _rank = 0;
    unsigned _suits = 0;
    int _costOfMove;
    Position _start{};
};

template <class Visit>
void GoalBoard::ForEachMove(const Position& position, Visit visit) const {
    _table.ForEachMove(position.table, visit);
    if (_goal.family != GoalFamily::REVEAL) return;
    // The last card of such a goal only has to show on the waste.
    _table.ForEachInTalon(position.table, [&](int draws, int top) {
        const Step look{.draws = static_cast<uint8_t>(draws), .fromIndex = static_cast<uint8_t>(top)};
        Position next = position;
        Play(next, look);
        if (IsWon(next)) visit(look);
    });
}
