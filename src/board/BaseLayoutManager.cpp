/*
 * Registers the layout of the running game, and hides the cells only when loaded rules describe a
 * pyramid.
 */
#include "board/BaseLayoutManager.h"

#include "core/Singletons.h"
#include "engine/BaseGameController.h"

void BaseLayoutManager::Initialize() { Singletons::Instance()->LayoutManager = this; }

bool BaseLayoutManager::AreCellsVisible() const {
    const auto& game = Singletons::Instance()->Game;
    return !game || !game->Rules || !game->Rules->IsPyramidShapedLayout;
}
