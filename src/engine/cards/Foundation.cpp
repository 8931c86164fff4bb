/*
 * Gives a foundation its view, which the current screen makes during construction; without a
 * screen the foundation still holds cards and UIConnector returns null.
 */
#include "engine/cards/Foundation.h"

#include "board/views/FoundationUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "ui/hub/UiManager.h"

Foundation::Foundation(int id) : BaseSolitaireObject(::ContainerType::FOUNDATION, id) {
    if (UiManager* screen = CurrentScreen()) _foundationUIConnector = screen->CreateUIFoundation(this);
}

BaseSolitaireObjectUIConnector* Foundation::UIConnector() const { return _foundationUIConnector.get(); }
