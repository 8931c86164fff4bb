#include "board/views/CellUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"

void CellUIConnector::Build() { image = AddPicture("place", "places/cell"); }

void CellUIConnector::Init(BaseSolitaireObject* container) {
    GetObject().SetActive(Layout().AreCellsVisible());
    BaseSolitaireObjectUIConnector::Init(container);
}

void CellUIConnector::ChangeOpacity(float alphaValue) { image->SetAlpha(alphaValue); }
