/*
 * Builds a card from its saved form and writes cards as short text. Position is not restored here
 * and stays 0 until set.
 */
#include "engine/cards/AbstractCard.h"

#include "storage/SavedCards.h"

AbstractCard::AbstractCard(const SavedCard& savedCard)
    : Id(savedCard.id), Suit(savedCard.suit), Rank(savedCard.rank), IsFacingFront(savedCard.isFacingFront) {}

std::string AbstractCard::ToString() const {
    static constexpr const char* SYMBOLS[] = {"♥", "♣", "♦", "♠"};
    const int suit = static_cast<int>(Suit);
    std::string text = std::to_string(Id) + "~" + std::to_string(Position);
    if (suit >= 0 && suit < 4) text += SYMBOLS[suit];
    // Ranks count from 0, so 12 is written as 13.
    text += std::to_string(static_cast<int>(Rank) + 1);
    return IsFacingFront ? text : "/" + text + "/";
}
