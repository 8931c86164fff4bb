/*
 * Shows the place of a cell and gathers the cells that the pyramid, if the rules have one, lists
 * as overlapping it. Covers() returns that list as it was at the last AdjustToLayout.
 */
#include "board/views/CellUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "engine/cards/Cell.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"

void CellUIConnector::Build() { image = AddPicture("place", "places/cell"); }

void CellUIConnector::Init(BaseSolitaireObject* container) {
    GetObject().SetActive(Layout().AreCellsVisible());
    BaseSolitaireObjectUIConnector::Init(container);
}

void CellUIConnector::ChangeOpacity(float alphaValue) { image->SetAlpha(alphaValue); }

void CellUIConnector::AdjustToLayout() {
    const BaseGameController* game = Game();
    const auto& pyramid = game->Rules->PyramidStructure;
    // Emptied first, so that repeated calls add no duplicates and a cell outside the pyramid ends
    // with no covers.
    _covers.clear();
    if (pyramid && Container->Id < pyramid->SlotsCount()) {
        for (const int id : pyramid->OverlappingCells(Container->Id))
            _covers.push_back(game->Cells[static_cast<size_t>(id)]);
    }
    BaseSolitaireObjectUIConnector::AdjustToLayout();
}
