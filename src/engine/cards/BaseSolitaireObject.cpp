/*
 * Keeps a pile of cards, bottom first, in which each card's Position matches its index. Insertion
 * and removal in the middle renumber the cards above, while taking from the top needs no
 * renumbering. Removed cards keep their old Container and Position.
 */
#include "engine/cards/BaseSolitaireObject.h"

void BaseSolitaireObject::UpdateCardsPosition(int first) {
    for (int i = first; i < CardsCount(); ++i) Cards[static_cast<size_t>(i)]->Position = i;
}

std::vector<Card*> BaseSolitaireObject::GetCardsUntilTop(const Card* startingCard) const {
    if (startingCard == TopCard()) return {TopCard()};
    if (startingCard->Position >= CardsCount()) return {};
    return {Cards.begin() + startingCard->Position, Cards.end()};
}

// Returns the card only if it was turned just now, otherwise null.
Card* BaseSolitaireObject::RevealTopCard() {
    Card* top = TopCard();
    if (!top || top->IsFacingFront) return nullptr;
    top->Flip(true, false);
    return top;
}

void BaseSolitaireObject::AddCardToTop(Card* card) { AddCardToPosition(card, CardsCount()); }

void BaseSolitaireObject::AddCardToPosition(Card* card, int position) {
    // A position beyond either end is moved to that end.
    position = std::clamp(position, 0, CardsCount());
    card->Container = this;
    Cards.insert(Cards.begin() + position, card);
    UpdateCardsPosition(position);
}

Card* BaseSolitaireObject::RemoveCardFromTop() {
    if (Cards.empty()) throw std::out_of_range("no card to take");
    Card* card = Cards.back();
    Cards.pop_back();
    return card;
}

Card* BaseSolitaireObject::RemoveCard(Card* card) {
    const auto found = std::find(Cards.begin(), Cards.end(), card);
    // Erasing index 2 renumbers from 2 upwards; a card not found changes nothing.
    if (found != Cards.end()) UpdateCardsPosition(static_cast<int>(Cards.erase(found) - Cards.begin()));
    return card;
}

void BaseSolitaireObject::RemoveCardsFromTop(const Card* startingCard, std::vector<Card*>& removed) {
    // The limit keeps an outdated position from pointing past the end; nothing is removed then.
    const auto first = Cards.begin() + std::min(startingCard->Position, CardsCount());
    removed.insert(removed.end(), first, Cards.end());
    Cards.erase(first, Cards.end());
}
