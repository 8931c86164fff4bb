/*
 * Registers itself as the mover of cards, clears the drag and movement flags for a new game, and
 * picks the timings for the screen's orientation.
 */
#include "board/MovementManager.h"

#include "core/Singletons.h"
#include "ui/UiManager.h"

void MovementManager::Woken() { Singletons::Instance()->MovementManager = this; }

void MovementManager::InitializeForNewGame(BaseGameController*) {
    IsDragInProcess = false;
    IsMovementInProgress = false;
}

void MovementManager::AddMove(std::shared_ptr<Move>) {}

void MovementManager::FlushMovement() {}

void MovementManager::UpdateDestinationPositionOfNextMoves() {}

void MovementManager::UpdateBeforeFlushMovement(BaseSolitaireObject*, bool, bool) {}

const MovementSettings& MovementManager::CurrentOrientationMovementSettings() const {
    const UiManager* ui = Singletons::Instance()->UIManager.get();
    // Portrait also serves while no UI manager is registered, so the returned reference is valid
    // from the start.
    return !ui || ui->IsPortraitOrientation() ? portraitMovementSettings : landscapeMovementSettings;
}
