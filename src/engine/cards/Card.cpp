/*
 * Ties a card to the container it lies in and to its view. Both constructors end by asking the
 * current screen for a view, so a card made without a screen keeps an empty CardUIConnector. The
 * container's kind and id are read through Container, not stored, and ToSaveFormat needs both, so
 * only a card with a container can be saved.
 */
#include "engine/cards/Card.h"

#include "board/views/CardUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "engine/controllers/BaseGameController.h"
#include "storage/SavedCards.h"
#include "ui/hub/UiManager.h"

Card::Card(int id, ::Suit suit, ::Rank rank) : AbstractCard(id, suit, rank) { CreateView(); }

Card::Card(const SavedCard& savedCard, const BaseGameController& game)
    : AbstractCard(savedCard),
      Container(game.GetCardContainerObject(savedCard.container, savedCard.containerId)) {
    CreateView();
}

void Card::CreateView() {
    if (UiManager* screen = CurrentScreen()) CardUIConnector = screen->CreateUICard(this);
}

int Card::ContainerId() const { return Container->Id; }

::ContainerType Card::ContainerType() const { return Container->ContainerType; }

bool Card::IsTopCard() const { return Container && Container->TopCard() == this; }

// The state changes at once, the picture only on request: Stock and Waste pass false and leave it
// to a flip move.
void Card::Flip(bool isFacingFront, bool shouldChangeImage) {
    IsFacingFront = isFacingFront;
    if (!shouldChangeImage) return;
    if (auto* view = CardUIConnector.get()) view->ChangeCardImage();
}

SavedCard Card::ToSaveFormat() const {
    SavedCard saved;
    saved.id = Id;
    saved.container = ContainerType();
    saved.containerId = ContainerId();
    saved.suit = Suit;
    saved.rank = Rank;
    saved.isFacingFront = IsFacingFront;
    return saved;
}
