#include "engine/cards/BaseSolitaireObject.h"

#include "board/views/BaseSolitaireObjectUIConnector.h"

void BaseSolitaireObject::UpdateCardsPosition() {
    int position = 0;
    for (Card* card : Cards) card->Position = position++;
}

std::vector<Card*> BaseSolitaireObject::GetCardsUntilTop(const Card* startingCard) const {
    if (startingCard == TopCard()) return {TopCard()};
    if (startingCard->Position >= CardsCount()) return {};
    return {Cards.begin() + startingCard->Position, Cards.end()};
}

Card* BaseSolitaireObject::RevealTopCard() {
    Card* top = TopCard();
    if (!top || top->IsFacingFront) return nullptr;
    top->Flip(true, false);
    return top;
}

void BaseSolitaireObject::AddCardToTop(Card* card, bool shouldRefreshContainer) {
    card->Container = this;
    Cards.push_back(card);
    if (shouldRefreshContainer) UpdateCardsPosition();
}

void BaseSolitaireObject::AddCardToPosition(Card* card, int position, bool shouldRefreshContainer) {
    card->Container = this;
    Cards.insert(Cards.begin() + std::clamp(position, 0, CardsCount()), card);
    if (shouldRefreshContainer) UpdateCardsPosition();
}

Card* BaseSolitaireObject::RemoveCardFromTop(bool shouldRefreshContainer) {
    if (Cards.empty()) throw std::out_of_range("no card to take");
    Card* card = Cards.back();
    Cards.pop_back();
    if (shouldRefreshContainer) UpdateCardsPosition();
    return card;
}

Card* BaseSolitaireObject::RemoveCard(Card* card, bool shouldRefreshContainer) {
    const auto found = std::find(Cards.begin(), Cards.end(), card);
    if (found != Cards.end()) Cards.erase(found);
    if (shouldRefreshContainer) UpdateCardsPosition();
    return card;
}

void BaseSolitaireObject::RemoveCardsFromTop(const Card* startingCard, std::vector<Card*>& removed) {
    if (startingCard == TopCard()) {
        removed.push_back(RemoveCardFromTop(true));
        return;
    }
    const size_t first = removed.size();
    for (int left = CardsCount() - startingCard->Position; left > 0; --left)
        removed.push_back(RemoveCardFromTop(left == 1));
    std::reverse(removed.begin() + static_cast<std::ptrdiff_t>(first), removed.end());
}

std::vector<Card*> BaseSolitaireObject::RemoveCardsFromTop(const Card* startingCard) {
    std::vector<Card*> removed;
    RemoveCardsFromTop(startingCard, removed);
    return removed;
}

std::unique_ptr<BaseSolitaireObject> BaseSolitaireObject::FillClone(
    std::unique_ptr<BaseSolitaireObject> copy) const {
    for (const Card* card : Cards) {
        copy->Cards.push_back(copy->_cardsOfClone.emplace_back(card->Clone()).get());
    }
    if (auto* view = copy->UIConnector()) view->DisableGO();
    return copy;
}
