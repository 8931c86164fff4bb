// Cards that the player holds, cards that only shake, and the end of everything that moves.
#include "board/AudioManager.h"
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "ui/hub/UiManager.h"

// --- Groups

MovementManager::CardViews MovementManager::GetCardsToMove(
    const CardUIConnector* draggedCardConnector) const {
    CardViews views;
    for (const Card* card : _game->GetCardsToMove(draggedCardConnector->Card)) {
        if (auto* view = card->CardUIConnector.get()) views.push_back(view);
    }
    return views;
}

// The result can be empty, and both callers deal with that: DragStarted ends the drag at once,
// ShakeCards shakes the clicked card alone.
MovementManager::CardViews MovementManager::CreateMovedCardsGroup(
    CardUIConnector* mainMovedCardConnector) const {
    if (mainMovedCardConnector->Card->ContainerType() == ContainerType::STOCK)
        return {mainMovedCardConnector};
    CardViews views;
    Guarded(*this, "CreateMovedCardsGroup", [&] { views = GetCardsToMove(mainMovedCardConnector); });
    return views;
}

// --- Drags

void MovementManager::DragStarted(CardUIConnector* mainMovedCardConnector) {
    IsDragInProcess = true;
    if (auto* audio = Registry().AudioManager.get()) audio->StopHintSound();
    Screen().PlaySFX(SoundableActions::PICKUP_CARD);
    _draggedCards = CreateMovedCardsGroup(mainMovedCardConnector);
    for (CardUIConnector* view : _draggedCards) view->AddedToDragGroup();
    if (_draggedCards.empty()) {
        // The card under the pointer stands in for the missing group, so that a DragEnded without
        // a destination has a card to send home.
        _draggedCards = {mainMovedCardConnector};
        Screen().DragEnded(mainMovedCardConnector, nullptr, nullptr);
        return;
    }
    Start(WatchDrag());
}

// The clock may end a game while a card is held.
Routine MovementManager::WatchDrag() {
    // Either event ends the wait, so the flag is tested again below: a drag that has already ended
    // needs no cancelling.
    co_await Until(
        [this] { return !IsDragInProcess || _game->GameState != SolitaireGameState::DURING_GAME; });
    if (IsDragInProcess && !_draggedCards.empty()) _draggedCards.front()->CancelDrag();
}

void MovementManager::CardBeingDragged(Vector2 distanceToAdvance) {
    for (CardUIConnector* view : _draggedCards) view->MoveBy(distanceToAdvance);
}

// A drop on a container hands only the held card to the game. Without a destination, or once the
// game is no longer running, no card changes its container, so each held card gets a move from its
// container to that same one, all in one sequence.
void MovementManager::DragEnded(CardUIConnector* movedCardConnector,
                                BaseSolitaireObject* destinationDropZone) {
    for (CardUIConnector* view : _draggedCards) view->MovementEnded();
    if (destinationDropZone && _game->GameState == SolitaireGameState::DURING_GAME) {
        _game->MoveCardToContainer(destinationDropZone, movedCardConnector->Card);
    } else {
        for (CardUIConnector* view : _draggedCards) {
            BaseSolitaireObjectUIConnector* home = view->Card->Container->UIConnector();
            AddMove(std::make_shared<Move>(MoveType::CHANGE_CONTAINER, view, home, home));
        }
        Screen().PlaySFX(SoundableActions::DRAG_REVERTED);
        FlushMovement();
        ManageJourneyRelevantCardsJumping();
    }
    // The flag and the group are cleared last, so whatever runs during the calls above still finds
    // the drag in process.
    IsDragInProcess = false;
    _draggedCards.clear();
}

// --- Shakes

bool MovementManager::IsThereMovementToOrFromContainer(
    const BaseSolitaireObjectUIConnector* containerConnector) const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(), [&](const Queued& queued) {
        const Move& move = *queued.move;
        return !move.IsCompleted && (move.OriginConnector == containerConnector ||
                                     move.DestinationConnector == containerConnector);
    });
}

// The click is ignored while a flight from or to the container is unfinished. In a journey, the
// clicked card and those up to the top stop jumping first, so that jump and shake don't both move
// them.
void MovementManager::NonDraggableCardClicked(CardUIConnector* cardUIConnector) {
    const BaseSolitaireObject* container = cardUIConnector->Card->Container;
    if (IsThereMovementToOrFromContainer(container->UIConnector())) return;
    if (IsJourneyPlayed()) {
        for (const Card* card : container->GetCardsUntilTop(cardUIConnector->Card)) {
            auto* view = card->CardUIConnector.get();
            if (view && view->IsJourneyJumping) view->StopCardJourneyJump(true);
        }
    }
    // The entry goes in before the start because ShakeCards ends by removing it. The last entry is
    // touched only if the handle is live, since a shake that is already over may have taken its
    // entry with it.
    _nonDraggableAnimations.push_back({container, {}});
    const Running shake = Start(ShakeCards(cardUIConnector, container));
    if (!shake) return;
    _nonDraggableAnimations.back().routine = shake;
    cardUIConnector->NonDraggableAnimationStarted(shake);
}

// Each step eases the group from the last distance to the next, both measured from where the cards
// lie. With the standard values and a card 100 wide, the group goes from 0 to 7 in 0.04 seconds,
// from 7 to -6 in 0.07, then to 4, to -2 and back to 0, 0.28 seconds in all.
Routine MovementManager::ShakeCards(Ref<CardUIConnector> clicked, const BaseSolitaireObject* container) {
    Screen().PlaySFX(SoundableActions::UNMOVEABLE_CARD_CLICKED);
    CardViews group = CreateMovedCardsGroup(clicked.get());
    if (group.empty()) group = {clicked.get()};
    for (CardUIConnector* view : group) view->AddedToNonDraggableCardsGroup();

    const float width = Registry().LayoutManager->CardWidthWithScale;
    // Cards that another animation has taken over are no longer shaken.
    const auto sway = [&](float distance) {
        for (CardUIConnector* view : group) {
            if (view->IsShaking()) view->Sway({distance, 0});
        }
    };
    float from = 0;
    for (size_t step = 0; step < cardShakeSetup.distanceOfNonDraggableAnimation.size(); ++step) {
        const float to = width * cardShakeSetup.distanceOfNonDraggableAnimation[step];
        const double start = Clock::Now();
        // Both lists are read with the same index, so there must be a duration for each distance.
        const float duration = cardShakeSetup.durationOfNonDraggableAnimation[step];
        while (clicked->IsShaking() && Clock::Now() < start + duration) {
            const auto u = static_cast<float>((Clock::Now() - start) / duration);
            sway(cardShakeEaseFunction(from, to, u));
            co_await NextFrame();
        }
        // The clicked card leads: once it no longer shakes, the remaining steps are dropped for
        // the whole group.
        if (!clicked->IsShaking()) break;
        sway(to);
        from = to;
    }
    for (CardUIConnector* view : group) view->NonDraggableAnimationFinished();
    // This comes after the shake is finished, since cards that still shake are passed over when
    // jumps are started.
    ManageJourneyRelevantCardsJumping();
    ForgetShake(container);
}

void MovementManager::ForgetShake(const BaseSolitaireObject* container) {
    const auto found = std::find_if(_nonDraggableAnimations.begin(), _nonDraggableAnimations.end(),
                                    [&](const Shake& shake) { return shake.container == container; });
    if (found != _nonDraggableAnimations.end()) _nonDraggableAnimations.erase(found);
}

void MovementManager::StopShakingInContainer(const BaseSolitaireObject* container) {
    const auto found = std::find_if(_nonDraggableAnimations.begin(), _nonDraggableAnimations.end(),
                                    [&](const Shake& shake) { return shake.container == container; });
    if (found == _nonDraggableAnimations.end()) return;
    Running shake = found->routine;
    _nonDraggableAnimations.erase(found);
    shake.Stop();
    // A stopped routine doesn't reach its own closing lines, so the cards are put to rest here.
    // Its group is local to it, hence the search through the whole container.
    for (const Card* card : container->Cards) {
        if (auto* view = card->CardUIConnector.get(); view && view->IsShaking())
            view->NonDraggableAnimationFinished();
    }
}

void MovementManager::UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                                bool isReturnFromWasteToStock) {
    // A given container takes precedence over both flags, and a return from the waste over a deal
    // to the piles.
    if (container) {
        StopShakingInContainer(container);
    } else if (isReturnFromWasteToStock) {
        if (_game->Waste) StopShakingInContainer(_game->Waste);
    } else if (isDealToPiles) {
        for (const Pile* pile : _game->Piles) StopShakingInContainer(pile);
    }
}

// --- The end

void MovementManager::TerminateAllMovement() {
    DropDraggedCards();
    // Each round looks for the container of the first entry and so removes at least one entry,
    // which brings the loop to its end.
    while (!_nonDraggableAnimations.empty())
        StopShakingInContainer(_nonDraggableAnimations.front().container);
    _terminating = true;
    Guarded(*this, "TerminateAllMovement", [this] { Terminate(false); });
    _terminating = false;
    StopAll();
}

// Cards that the player still holds when a game ends go back to their places.
void MovementManager::DropDraggedCards() {
    // No flights are queued as in DragEnded, since they would be cut short right afterwards.
    // Clearing the flag also lets WatchDrag end without a CancelDrag.
    if (!IsDragInProcess) return;
    for (CardUIConnector* view : _draggedCards) {
        view->MovementEnded();
        view->ReturnHome();
    }
    IsDragInProcess = false;
    _draggedCards.clear();
    Screen().ReturnDropzonesToPool();
}

void MovementManager::TerminateAllHints() { Terminate(true); }

// Reporting a move may complete its sequence and begin the next one, whose moves are then cut short in turn.
void MovementManager::Terminate(bool hintsOnly) {
    // The moves are collected first, since reports can change the queue while it is being walked;
    // the shared pointers keep them alive meanwhile. All are marked as terminated before the first
    // report.
    std::vector<MovePtr> moves;
    for (const Queued& queued : _movesToExecute) {
        if (queued.move->IsCompleted || (hintsOnly && queued.move->MoveType != MoveType::HINT)) continue;
        queued.move->SetTerminated();
        moves.push_back(queued.move);
    }
    for (const MovePtr& move : moves) {
        // An earlier report may have completed this move already.
        if (move->IsCompleted) continue;
        if (move->CardConnector) move->CardConnector->TerminateMovement();
        Screen().MoveCompleted(*move);
    }
}
