// A plain copy of the board, made on the main thread, on which a worker tries the wand's moves.
#pragma once

#include "runtime/Standard.h"

class BaseGameController;
class Card;
enum class ContainerType : int;

struct WandCard {
    static constexpr int ACE = 0, TWO = 1, KING = 12;

    explicit WandCard(const Card& card);
    bool HasOtherColorThan(WandCard other) const { return (suit ^ other.suit) & 1; }
    bool IsOneAbove(WandCard other) const { return rank == other.rank + 1; }
    bool LeadsBySuit(WandCard next) const { return IsOneAbove(next) && suit == next.suit; }
    bool LeadsByColor(WandCard next) const { return IsOneAbove(next) && HasOtherColorThan(next); }

    uint8_t id, suit, rank;
    bool isFacingFront;
};

struct WandBoard {
    using Cards = std::vector<WandCard>;  // bottom first

    // The cards of stock and waste count as face up.
    explicit WandBoard(const BaseGameController& game);

    Cards& Container(ContainerType type, size_t id);
    static bool FoundationAccepts(const Cards& foundation, WandCard card) {
        return foundation.empty() ? card.rank == WandCard::ACE : card.LeadsBySuit(foundation.back());
    }
    // Whether a foundation that has been begun takes it next.
    bool ContinuesAFoundation(WandCard card) const;
    // Where the face-up run on top of a pile begins; the pile holds a card.
    static size_t StartOfRun(const Cards& pile, bool (WandCard::*leads)(WandCard) const);

    // Moves the cards from INDEX up and turns up the one below them; calls LOOK and puts everything back.
    template <class Look>
    static void Try(Cards& from, size_t index, Cards& to, bool topFirst, const Look& look) {
        const auto count = std::ssize(from) - static_cast<std::ptrdiff_t>(index);
        const bool turns = index > 0 && !from[index - 1].isFacingFront;
        Shift(from, count, to, topFirst);
        if (turns) from.back().isFacingFront = true;
        look();
        if (turns) from.back().isFacingFront = false;
        Shift(to, count, from, topFirst);
    }

    std::vector<Cards> piles, foundations, cells;
    Cards stock, waste;
    size_t dealSize;
    bool hasRedeal;

  private:
    static void Shift(Cards& from, std::ptrdiff_t count, Cards& to, bool topFirst);
};
