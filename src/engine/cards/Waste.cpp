/*
 * Keeps the waste face up by turning each card as it is added, and hands removed cards over top
 * first. As in the stock, the picture waits for a flip move.
 */
#include "engine/cards/Waste.h"

#include "board/views/WasteUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

Waste::Waste(int id) : BaseSolitaireObject(::ContainerType::WASTE, id) {
    if (UiManager* screen = CurrentScreen()) _wasteUIConnector = screen->CreateUIWaste(this);
}

BaseSolitaireObjectUIConnector* Waste::UIConnector() const { return _wasteUIConnector.get(); }

void Waste::AddCardToTop(Card* card) {
    card->Flip(true, false);
    if (_wasteUIConnector) {
        if (const auto game = Registry().Game) game->AddFlipMoveIfTHereWasFlipToFront(card, true);
    }
    BaseSolitaireObject::AddCardToTop(card);
}

void Waste::RemoveCardsFromTop(const Card* startingCard, std::vector<Card*>& removed) {
    // The list may already hold cards, so only the new part is reversed: with X in it, removing A,
    // B, C gives X, C, B, A.
    const size_t first = removed.size();
    BaseSolitaireObject::RemoveCardsFromTop(startingCard, removed);
    std::reverse(removed.begin() + static_cast<std::ptrdiff_t>(first), removed.end());
}
