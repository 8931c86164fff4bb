/*
 * Keeps the stock face down by turning each card as it is added; the new picture is left to a flip
 * move.
 */
#include "engine/cards/Stock.h"

#include "board/views/StockUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

Stock::Stock(int id) : BaseSolitaireObject(::ContainerType::STOCK, id) {
    if (UiManager* screen = CurrentScreen()) _stockUIConnector = screen->CreateUIStock(this);
}

BaseSolitaireObjectUIConnector* Stock::UIConnector() const { return _stockUIConnector.get(); }

void Stock::AddCardToTop(Card* card) {
    card->Flip(false, false);
    if (_stockUIConnector) {
        // Runs before the base class takes the card, while a moved card still names its old
        // container.
        if (const auto game = Registry().Game) game->AddFlipMoveIfTHereWasFlipToFront(card, true);
    }
    BaseSolitaireObject::AddCardToTop(card);
}
