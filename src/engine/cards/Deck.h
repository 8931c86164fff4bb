// The cards of a new deal, in an order that depends only on the deal number and their count. The same number
// gives the same game everywhere.
#pragma once

#include "engine/cards/Card.h"

struct DeckRules;

class Deck {
  public:
    Deck(const DeckRules& rules, int currentSeed, bool isSpecialHighestRank = false,
         std::optional<Rank> highestRank = std::nullopt);

    // Each of these takes a card out of the deck and turns it as asked.
    Card* DrawTopCard(bool shouldDealTheCardRevealed);
    Card* DrawCard(Card* card, bool shouldDealTheCardRevealed);
    // Null when there is no such card.
    Card* DrawSpecificCard(Suit suit, Rank rank, bool shouldDealTheCardRevealed);
    Card* DrawSpecificCardById(int id, bool shouldDealTheCardRevealed);
    // Takes all remaining cards out, without turning them.
    std::vector<Card*> DrawAllCards();
    int CardsLeft() const { return static_cast<int>(_cards.size() - _next); }

    // The cards of a deck in the order of their ids.
    static std::vector<std::pair<Suit, Rank>> CardsOf(const DeckRules& rules, Rank highestRank);

    // One step of the generator: 0 to 32767.
    int NextSeed();

  private:
    void Order();

    std::deque<Card> _all;      // lives as long as the game
    std::vector<Card*> _cards;  // undealt from _next on
    size_t _next = 0;
    int _cardsNumerator = 0;
    int _currentSeed;
};
