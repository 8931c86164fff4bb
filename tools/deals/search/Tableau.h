// Games of piles, packed small for the search: Klondike, FreeCell, Spider, Yukon and all their relatives.
// What is allowed comes from the game's own rules.
#pragma once

#include <array>

#include "search/SearchWeights.h"
#include "search/Step.h"
#include "search/Talon.h"

class BaseGameController;
class BaseGameRules;

class Tableau {
  public:
    static constexpr int MAXIMUM_CARDS = 104;
    static constexpr int MAXIMUM_PILES = 10;
    static constexpr int MAXIMUM_CELLS = 8;
    static constexpr uint8_t NO_CARD = 0xFF;
    static constexpr bool IS_PLAYED_OUT = false;

    // A card is its suit times 16 and its rank from 0, so the one below it in its suit is a number lower.
    struct Position {
        std::array<uint8_t, MAXIMUM_CARDS> cards;  // of all piles, one after another, each from the bottom up
        std::array<uint8_t, MAXIMUM_PILES> length;
        std::array<uint8_t, MAXIMUM_PILES> hidden;
        std::array<uint8_t, MAXIMUM_CELLS> cells;
        std::array<uint8_t, 8> foundations;  // cards of each suit, of the second pack from 4 on
        uint8_t finished;                    // cards that are on foundations
        Talon talon;
    };

    Tableau(const BaseGameController& deal, const SearchWeights& weights);

    Position Start() const { return _start; }
    bool IsWon(const Position& position) const { return position.finished == _cardsAmount; }
    bool IsLost(const Position&) const { return false; }
    uint64_t Key(const Position& position) const;
    int Remaining(const Position& position) const;
    int Distance(const Position& position) const { return Distance(position, {}); }
    // The distance after a step, to a player who doesn't know yet what the step turns up or deals.
    int Looks(const Position& before, const Step& step, const Position& after) const;
    template <class Visit>
    void ForEachMove(const Position& position, Visit visit) const;
    void Play(Position& position, const Step& step) const;

    // Stock and waste by the places that Talon counts.
    uint8_t TalonCard(int place) const { return _stock[static_cast<unsigned>(place)]; }
    template <class Visit>
    void ForEachInTalon(const Position& position, Visit visit) const {
        if (position.talon.left) position.talon.ForEachReachable(_talonRules, visit);
    }

  private:
    enum class Build { SUIT, SUIT_BOTH_WAYS, COLOR, ANY_SUIT };
    // The piles that accept each card, as bits.
    using Accepting = std::array<uint16_t, 64>;

    static int Rank(uint8_t card) { return card & 15; }
    static int Suit(uint8_t card) { return card >> 4; }
    static bool HaveSameColor(uint8_t a, uint8_t b) { return !((a ^ b) & 16); }

    // UNKNOWN cards at the bottom of each pile count without their faces.
    int Distance(const Position& position, const std::array<uint8_t, MAXIMUM_PILES>& unknown) const;
    // ABOVE may lie on BELOW and moves together with it.
    bool Continues(uint8_t below, uint8_t above) const;
    int FoundationFor(const Position& position, uint8_t card) const;  // -1: none
    // Whether no other card could still need to lie on this one.
    bool IsSafeOnFoundation(const Position& position, uint8_t card) const;
    Accepting FindAccepting(const Position& position) const;
    void RemoveFinishedRun(Position& position, int pile) const;

    static int StartOf(const Position& position, int pile);
    static void Insert(Position& position, int pile, uint8_t card);
    static void Remove(Position& position, int pile, int count);
    static void MoveRun(Position& position, int from, int count, int to);

    SearchWeights _weights;
    TalonRules _talonRules;
    std::array<uint8_t, 64> _stock{};  // the first dealt first
    Position _start{};
    Build _build = Build::SUIT;
    int _piles = 0;
    int _cells = 0;
    int _cardsAmount = 0;
    int _packs = 1;
    int _highestRank = 12;
    bool _dealsToPiles = false;
    bool _buildsRuns = false;    // whole suits leave at once
    bool _movesAnyCard = false;  // with whatever lies on it
    bool _needsSpace = false;    // a run moves card by card through free places
    bool _onlyKingsOpenPiles = false;
};

template <class Visit>
void Tableau::ForEachMove(const Position& position, Visit visit) const {
    std::array<int, MAXIMUM_PILES> end{};
    int emptyPiles = 0, firstEmpty = -1, filled = 0;
    for (int pile = 0; pile < _piles; ++pile) {
        filled += position.length[pile];
        end[pile] = filled;
        if (position.length[pile]) continue;
        ++emptyPiles;
        if (firstEmpty < 0) firstEmpty = pile;
    }
    int emptyCells = 0, firstCell = -1;
    for (int cell = 0; cell < _cells; ++cell) {
        if (position.cells[cell] != NO_CARD) continue;
        ++emptyCells;
        if (firstCell < 0) firstCell = cell;
    }
    const auto index = [](int number) { return static_cast<uint8_t>(number); };

    // A card that belongs on its foundation goes there before anything else is thought of.
    if (!_buildsRuns) {
        for (int pile = 0; pile < _piles; ++pile) {
            if (position.length[pile] && IsSafeOnFoundation(position, position.cards[end[pile] - 1])) {
                visit(Step{0, Place::PILE, index(pile), 1, Place::FOUNDATION, 0});
                return;
            }
        }
        for (int cell = 0; cell < _cells; ++cell) {
            if (position.cells[cell] != NO_CARD && IsSafeOnFoundation(position, position.cells[cell])) {
                visit(Step{0, Place::CELL, index(cell), 1, Place::FOUNDATION, 0});
                return;
            }
        }
    }

    const Accepting accepting = FindAccepting(position);
    const auto toPiles = [&](uint8_t card, int own, Step step) {
        for (unsigned piles = accepting[card]; piles; piles &= piles - 1) {
            step.toIndex = index(std::countr_zero(piles));
            if (step.toIndex != own) visit(step);
        }
    };
    const auto mayOpenPile = [&](uint8_t card) {
        return firstEmpty >= 0 && (!_onlyKingsOpenPiles || Rank(card) == _highestRank);
    };

    for (int pile = 0; pile < _piles; ++pile) {
        const int length = position.length[pile];
        if (!length) continue;
        const uint8_t* cards = &position.cards[end[pile] - length];
        if (!_buildsRuns && FoundationFor(position, cards[length - 1]) >= 0)
            visit(Step{0, Place::PILE, index(pile), 1, Place::FOUNDATION, 0});
        const int revealed = length - position.hidden[pile];
        for (int count = 1; count <= revealed; ++count) {
            const uint8_t card = cards[length - count];
            const uint8_t below = count < length ? cards[length - count - 1] : NO_CARD;
            const bool isWithRun = count < revealed && Continues(below, card);
            const bool isWellPlaced = isWithRun && _build != Build::SUIT_BOTH_WAYS;
            Step step{0, Place::PILE, index(pile), index(count), Place::PILE, 0};
            const bool fits = !_needsSpace || count <= (emptyCells + 1) << emptyPiles;
            // A card that is well placed moves to another pile only to free the card below it.
            if (fits && (!isWellPlaced || (!_buildsRuns && FoundationFor(position, below) >= 0)))
                toPiles(card, pile, step);
            const bool fitsEmpty =
                !_needsSpace || (emptyPiles && count <= (emptyCells + 1) << (emptyPiles - 1));
            if (count < length && fitsEmpty && mayOpenPile(card) && (!isWellPlaced || _needsSpace)) {
                step.toIndex = index(firstEmpty);
                visit(step);
            }
            if (!_movesAnyCard && !isWithRun) break;
        }
        if (firstCell >= 0) visit(Step{0, Place::PILE, index(pile), 1, Place::CELL, index(firstCell)});
    }

    for (int cell = 0; cell < _cells; ++cell) {
        const uint8_t card = position.cells[cell];
        if (card == NO_CARD) continue;
        if (FoundationFor(position, card) >= 0)
            visit(Step{0, Place::CELL, index(cell), 1, Place::FOUNDATION, 0});
        toPiles(card, -1, Step{0, Place::CELL, index(cell), 1, Place::PILE, 0});
        if (mayOpenPile(card)) visit(Step{0, Place::CELL, index(cell), 1, Place::PILE, index(firstEmpty)});
    }

    if (_dealsToPiles) {
        if (position.talon.left) visit(Step{1, Place::STOCK, 0, 0, Place::PILE, 0});
    } else if (position.talon.left) {
        position.talon.ForEachReachable(_talonRules, [&](int draws, int top) {
            const uint8_t card = _stock[top];
            const auto taps = index(draws);
            if (FoundationFor(position, card) >= 0)
                visit(Step{taps, Place::WASTE, index(top), 1, Place::FOUNDATION, 0});
            toPiles(card, -1, Step{taps, Place::WASTE, index(top), 1, Place::PILE, 0});
            // Without unlimited redeals, filling an empty pile isn't worth burying other cards in the waste.
            if (mayOpenPile(card) && (_talonRules.isUnlimited || draws <= 1))
                visit(Step{taps, Place::WASTE, index(top), 1, Place::PILE, index(firstEmpty)});
        });
    }
}
