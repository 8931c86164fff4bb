#pragma once

#include "engine/cards/Deck.h"

// The deck's next cards: first the face-down ones, then the face-up ones.
inline std::vector<Card*> DrawCards(Deck& deck, int faceDown, int faceUp) {
    std::vector<Card*> cards;
    cards.reserve(static_cast<size_t>(faceDown + faceUp));
    for (int i = 0; i < faceDown + faceUp; ++i) cards.push_back(deck.DrawTopCard(i >= faceDown));
    return cards;
}
