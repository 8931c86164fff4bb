// Cards that jump because the level's goal asks for them.
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "ui/hub/UiManager.h"

void MovementManager::ManageJourneyRelevantCardsJumping() {
    if (!IsJourneyPlayed()) return;
    _journeyJumpRoutine = Start(MakeRelevantCardsJump());
}

Routine MovementManager::MakeRelevantCardsJump() {
    while (IsMovementInProgress) co_await EndOfFrame();
    // The lists are asked for only after the wait, so they reflect where the cards have landed.
    const JourneysManager& journeys = *Registry().JourneysManager;
    for (CardUIConnector* view : journeys.GetCardConnectorsThatShouldJump()) {
        // A shaken or held card is away from its place; the end of the shake or drag starts its jump.
        if (view->IsShaking() || view->IsInMovement) continue;
        // Once the game has finished no jumps start here, but the stopping below still takes
        // place.
        if (!view->IsJourneyJumping && _game->GameState != SolitaireGameState::GAME_FINISHED)
            view->MakeCardJourneyJump();
    }
    for (CardUIConnector* view : journeys.GetCardConnectorsThatShouldStopJumping())
        view->StopCardJourneyJump(false);
}

void MovementManager::ManageJourneyRelevantCardsJumpingLevelWon() {
    // A routine that still waits would otherwise go on beside the winning jumps once movement
    // ends.
    _journeyJumpRoutine.Stop();
    _journeyJumpRoutine = Start(MakeWinningCardsJump());
}

Routine MovementManager::MakeWinningCardsJump() {
    constexpr double BETWEEN_CARDS = 0.35;
    DidJourneyLevelWinningCardsFinishJumping = false;
    while (IsMovementInProgress) co_await EndOfFrame();
    // The state is read after the wait because it may have changed meanwhile. Leaving here keeps
    // the flag false.
    if (_game->GameState != SolitaireGameState::GAME_FINISHED) co_return;

    const JourneysManager& journeys = *Registry().JourneysManager;
    const CardViews cards = journeys.GetCardConnectorsThatShouldJumpInLevelWon();
    // With no cards there is no last jump to wait for, so the flag is set at once.
    if (cards.empty()) DidJourneyLevelWinningCardsFinishJumping = true;
    const bool allAtOnce =
        journeys.CurrentJourneyLevel &&
        journeys.CurrentJourneyLevel->Objective.ObjectiveType == JourneyLevelObjectiveType::BUILD_STACK_OF_10;
    // Four cards have their turns at about 0, 0.35, 0.7 and 1.05 seconds, or without a pause for a
    // stack of ten.
    for (CardUIConnector* view : cards) {
        if (!view->IsJourneyJumping) view->MakeCardJourneyJumpLevelWon(view == cards.back());
        if (!allAtOnce) co_await Seconds(BETWEEN_CARDS);
    }
}

void MovementManager::StopAllJourneyRelevantCardsJumping() {
    // The routine is stopped first, so that it can't start a jump again after the loop has ended
    // it.
    _journeyJumpRoutine.Stop();
    for (CardUIConnector* view : Registry().UIManager->CardsUIConnectors) {
        if (view->IsJourneyJumping) view->StopCardJourneyJump(false);
    }
}
