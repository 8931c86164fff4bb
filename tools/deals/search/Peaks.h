// Games whose cards lie on one another and leave one by one or in pairs: Golf, TriPeaks and Pyramid.
#pragma once

#include <array>

#include "search/SearchWeights.h"
#include "search/Step.h"
#include "search/Talon.h"

class BaseGameController;

class Peaks {
  public:
    static constexpr bool IS_PLAYED_OUT = true;

    struct Position {
        uint64_t left = 0;  // cards that lie on the table
        Talon talon;
        uint8_t top = 0;  // rank on the foundation, where it matters
    };

    Peaks(const BaseGameController& deal, const SearchWeights& weights);

    Position Start() const { return _start; }
    bool IsWon(const Position& position) const { return !position.left; }
    bool IsLost(const Position& position) const;
    uint64_t Key(const Position& position) const;
    int Remaining(const Position& position) const { return std::popcount(position.left); }
    int Distance(const Position& position) const;
    // The distance after a step, to a player who counts the run that could go on from the open cards.
    int Looks(const Position& before, const Step& step, const Position& after) const;
    template <class Visit>
    void ForEachMove(const Position& position, Visit visit) const;
    void Play(Position& position, const Step& step) const;

  private:
    static constexpr int KING = 12;
    static constexpr int PAIR = 11;  // thirteen, with ranks from 0

    static uint64_t Bit(int card) { return uint64_t{1} << card; }
    bool IsFree(const Position& position, int card) const { return !(position.left & _covering[card]); }
    bool IsNeighbour(int rank, int other) const;
    int LongestRun(const Position& position, uint64_t known, int depth) const;
    Step Take(int card, Place to, int toIndex, int draws = 0) const;

    SearchWeights _weights;
    std::array<uint8_t, 64> _ranks{};
    std::array<uint64_t, 64> _covering{};  // those that lie on each card
    std::array<uint64_t, 64> _mates{};     // on the table, that could leave with it
    std::array<uint64_t, 64> _matesInTalon{};
    std::array<uint8_t, 64> _stock{};
    TalonRules _talonRules;
    Position _start;
    int _cards = 0;
    int _pileSize = 0;  // 0: cells
    uint64_t _faceDown = 0;
    bool _leavesInPairs = false;
    bool _joinsAceAndKing = false;
};

template <class Visit>
void Peaks::ForEachMove(const Position& position, Visit visit) const {
    std::array<int, 64> free;
    int count = 0;
    for (uint64_t rest = position.left; rest; rest &= rest - 1) {
        const int card = std::countr_zero(rest);
        if (IsFree(position, card)) free[count++] = card;
    }
    if (!_leavesInPairs) {
        if (position.talon.left) visit(Step{1, Place::STOCK, 0, 0, Place::FOUNDATION, 0});
        for (int i = 0; i < count; ++i) {
            if (IsNeighbour(_ranks[free[i]], position.top)) visit(Take(free[i], Place::FOUNDATION, 0));
        }
        return;
    }
    for (int i = 0; i < count; ++i) {
        // A free king needs no mate, so taking it is the only move worth trying.
        if (_ranks[free[i]] == KING) {
            visit(Take(free[i], Place::FOUNDATION, 0));
            return;
        }
    }
    position.talon.ForEachReachable(_talonRules, [&](int draws, int top) {
        if (_stock[top] == KING) {
            visit(Step{static_cast<uint8_t>(draws), Place::WASTE, static_cast<uint8_t>(top), 1,
                       Place::FOUNDATION, 0});
        }
        for (int i = 0; i < count; ++i) {
            if (_ranks[free[i]] + _stock[top] == PAIR) visit(Take(free[i], Place::WASTE, top, draws));
        }
    });
    for (int i = 0; i < count; ++i) {
        for (int j = i + 1; j < count; ++j) {
            if (_ranks[free[i]] + _ranks[free[j]] == PAIR) visit(Take(free[i], Place::CELL, free[j]));
        }
    }
}
