/*
 * Gives a cell its view, which the current screen makes during construction; without a screen
 * UIConnector returns null.
 */
#include "engine/cards/Cell.h"

#include "board/views/CellUIConnector.h"
#include "engine/CurrentScreen.h"
#include "engine/cards/ContainerType.h"
#include "ui/hub/UiManager.h"

Cell::Cell(int id) : BaseSolitaireObject(::ContainerType::CELL, id) {
    if (UiManager* screen = CurrentScreen()) _cellUIConnector = screen->CreateUICell(this);
}

BaseSolitaireObjectUIConnector* Cell::UIConnector() const { return _cellUIConnector.get(); }
