#include "engine/cards/Pile.h"

#include "board/views/PileUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Runs.h"
#include "ui/hub/UiManager.h"

Pile::Pile(int id) : BaseSolitaireObject(::ContainerType::PILE, id) {
    if (UiManager* screen = CurrentScreen()) _pileUIConnector = screen->CreateUIPile(this);
}

BaseSolitaireObjectUIConnector* Pile::UIConnector() const { return _pileUIConnector.get(); }

void Pile::Refresh() {
    if (PileUIConnector* view = _pileUIConnector.get()) view->CalculateMarginFactors();
}

void Pile::AddCardToTop(Card* card, bool isLastCardToAdd) {
    BaseSolitaireObject::AddCardToTop(card, isLastCardToAdd);
    if (isLastCardToAdd) Refresh();
}

void Pile::AddCardToPosition(Card* card, int position, bool shouldRefreshContainer) {
    BaseSolitaireObject::AddCardToPosition(card, position, shouldRefreshContainer);
    if (shouldRefreshContainer) Refresh();
}

Card* Pile::RemoveCardFromTop(bool shouldRefreshContainer) {
    Card* card = BaseSolitaireObject::RemoveCardFromTop(shouldRefreshContainer);
    if (shouldRefreshContainer) Refresh();
    return card;
}

Card* Pile::RemoveCard(Card* card, bool shouldRefreshContainer) {
    BaseSolitaireObject::RemoveCard(card, shouldRefreshContainer);
    if (shouldRefreshContainer) Refresh();
    return card;
}

int Pile::NumberOfRevealedCardsOrderedBySuit() const {
    if (Cards.empty() || !Cards.back()->IsFacingFront) return 0;
    int count = 1;
    for (size_t i = Cards.size() - 1; i > 0; --i, ++count) {
        if (!Cards[i - 1]->IsFacingFront || !LiesInOrder(Cards[i - 1], Cards[i])) break;
    }
    return count;
}

std::unique_ptr<BaseSolitaireObject> Pile::Clone() const { return FillClone(std::make_unique<Pile>(Id)); }
