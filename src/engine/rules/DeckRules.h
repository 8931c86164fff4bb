// The cards of a game type.
#pragma once

// The order in which a deck's cards are created.
enum class DeckShuffleType : int { CLASSIC_FREECELL = 0, SPIDER_SUIT2 = 1, DEFAULT = 2 };

struct DeckRules {
    int SuitsAmount() const { return IsWithSpades + IsWithClubs + IsWithHearts + IsWithDiamonds; }

    int PacksAmount = 1;
    bool IsWithSpades = true;
    bool IsWithClubs = true;
    bool IsWithHearts = true;
    bool IsWithDiamonds = true;
    bool RankTenCap = false;  // aces to tens only
    ::DeckShuffleType DeckShuffleType = ::DeckShuffleType::DEFAULT;
    int NumberOfCardsInDeck = 52;
    int HowManyKingsInDeck = 4;
};
