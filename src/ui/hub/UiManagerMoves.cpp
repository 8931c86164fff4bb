// Moves, drags, and the pairs that vanish in Memory.
#include "board/ObjectPoolManager.h"
#include "board/SoundableActions.h"
#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "board/views/DropZoneUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/Card.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/CurrentLocalization.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/screen/NotificationType.h"

// --- Moves

void UiManager::AddMove(std::shared_ptr<Move> move) { Registry().MovementManager->AddMove(std::move(move)); }

void UiManager::FlushMovement() { Registry().MovementManager->FlushMovement(); }

void UiManager::UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                          bool isReturnFromWasteToStock) {
    Registry().MovementManager->UpdateBeforeFlushMovement(container, isDealToPiles, isReturnFromWasteToStock);
}

void UiManager::MoveStarted(Move& move) {
    if (!move.IsTerminated && move.SoundableActions) PlaySFX(*move.SoundableActions);
    const auto* gameManager = Registry().GameManager.get();
    if (move.MoveType != MoveType::HINT || (gameManager && gameManager->OnboardingActive())) return;
    _notificationCoroutine.Stop();
    if (move.Origin() == ContainerType::STOCK) {
        ShowNotification(NotificationType::DEAL_FROM_STOCK);
    } else if (auto* screen = Registry().GameCanvasUIManager.get()) {
        screen->ShowNotification(Localization()->HintNumberText(move.HintMoveNumber, move.TotalHintMoves));
    }
}

void UiManager::MoveCompleted(Move& move) {
    // The game is held here, since its last move may begin another game.
    const auto game = _game;
    _movementManager->MoveCompleted(move);
    if (move.MoveType == MoveType::HINT && move.CardConnector) {
        _objectPoolManager->ReturnHintObjectToPool(move.CardConnector.get());
    }
    if (move.IsAutoComplete && game) game->AutoCompleteMoveCompleted();
}

void UiManager::MoveSequenceCompleted(Move& lastMove) {
    if (lastMove.MoveType == MoveType::HINT) {
        if (auto* screen = Registry().GameCanvasUIManager.get()) Start(screen->StopShowingAllNotifications());
    }
    if (lastMove.MoveType == MoveType::CHANGE_CONTAINER && lastMove.Origin() == ContainerType::DECK) {
        RefreshAmountOfCardsInWasteAndStock();
    }
    UpdateJourneyLevelTimeAndMovesLeft();
    if (IsJourneyPlayed()) _movementManager->ManageJourneyRelevantCardsJumping();
}

void UiManager::UpdateAfterMoveCompleted(bool isDeckDealMove) {
    if (!isDeckDealMove) RefreshAmountOfCardsInWasteAndStock();
}

bool UiManager::CanStartEndGameSequence() const { return !IsMovementInProcess(); }

bool UiManager::IsDragInProcess() const {
    const auto* movement = Registry().MovementManager.get();
    return movement && movement->IsDragInProcess;
}

bool UiManager::IsMovementInProcess() const {
    const auto* movement = Registry().MovementManager.get();
    return movement && movement->IsMovementInProgress;
}

bool UiManager::IsMagicWandInProcess() const { return _game && _game->IsMagicWandInProcess(); }

// --- Drags and taps

void UiManager::DragStarted(CardUIConnector* mainMovedCardConnector) {
    Card* card = mainMovedCardConnector->Card;
    CreateDropZones(_game->GetDropZones(card));
    if (_game->Rules->MovingCardFromPileRule ==
        MovingCardFromPileRule::ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT) {
        CreateFreecellHiddenDropZones(_game->GetFreecellHiddenDropZones(card));
    }
    _movementManager->DragStarted(mainMovedCardConnector);
}

void UiManager::DragEnded(CardUIConnector* movedCardConnector, BaseSolitaireObject* destinationDropZone,
                          BaseSolitaireObject* freecellHiddenDestinationDropZone) {
    const Card* card = movedCardConnector->Card;
    if (!destinationDropZone && freecellHiddenDestinationDropZone &&
        card->ContainerType() == ContainerType::PILE) {
        const BaseSolitaireObject* pile =
            _game->GetCardContainerObject(ContainerType::PILE, card->ContainerId());
        ShowFreecellImpossibleMoveExplanation({freecellHiddenDestinationDropZone},
                                              pile->CardsCount() - card->Position);
    }
    _movementManager->DragEnded(movedCardConnector, destinationDropZone);
    ReturnDropzonesToPool();
}

void UiManager::CreateDropZones(const std::vector<BaseSolitaireObject*>& containers) {
    const auto& options = *Registry().OptionsManager;
    const DropZoneType type = !options.IsToShowDropZones ? DropZoneType::INVISIBLE
                              : options.DarkMode         ? DropZoneType::DARK
                                                         : DropZoneType::DAY;
    for (BaseSolitaireObject* container : containers) {
        _dropZonesUI.push_back(_objectPoolManager->GetDropzoneObjectFromPool(type, container));
    }
}

void UiManager::CreateFreecellHiddenDropZones(const std::vector<BaseSolitaireObject*>& containers) {
    for (BaseSolitaireObject* container : containers) {
        _freecellHiddenDropZonesUI.push_back(_objectPoolManager->GetHiddenFreecellObjectFromPool(container));
    }
}

void UiManager::ReturnDropzonesToPool() {
    for (DropZoneUIConnector* zone : std::exchange(_dropZonesUI, {})) {
        _objectPoolManager->ReturndDropzoneObjectToPool(zone);
    }
    for (FreecellHiddenDropZoneUIConnector* zone : std::exchange(_freecellHiddenDropZonesUI, {})) {
        _objectPoolManager->ReturnHiddenFreecellObjectToPool(zone);
    }
}

void UiManager::NonDraggableCardClicked(CardUIConnector* cardUIConnector) {
    if (Registry().OptionsManager->IsNonDraggableAnimationOn) {
        _movementManager->NonDraggableCardClicked(cardUIConnector);
    }
}

void UiManager::ShowFreecellImpossibleMoveExplanation(
    const std::vector<BaseSolitaireObject*>& potentialDropZones, int numCardsTriedToMove) {
    if (!Registry().OptionsManager->IsFreecellShowNotEnoughEmptySpacesNotification) return;
    _freecellExplanationCoroutine.Stop();
    if (potentialDropZones.empty()) return;
    const BaseLocalization& texts = *Localization();
    FreecellExplanationText =
        potentialDropZones.size() == 1
            ? FreecellExplanation(*potentialDropZones.front(), numCardsTriedToMove)
            : texts.InLines(
                  {texts.FreecellExplanationGeneralYouTriedToMoveXCards(numCardsTriedToMove),
                   texts.FreecellThereAreNotEnoughEmptyCellsAndOrPilesToMoveThisSequenceOfCardsText});
    _stoppingNotificationsCoroutine.Stop();
    if (auto* screen = Registry().GameCanvasUIManager.get()) {
        _freecellExplanationCoroutine = Start(screen->ShowTimedFreecellExplanation());
    }
}

std::string UiManager::FreecellExplanation(const BaseSolitaireObject& zone, int numCardsTriedToMove) const {
    const auto countEmpty = [](const auto& containers) {
        return static_cast<int>(std::count_if(containers.begin(), containers.end(),
                                              [](const auto* container) { return container->IsEmpty(); }));
    };
    // The pile that the cards go to can't serve as a free place.
    const bool toEmptyPile = zone.IsEmpty();
    const int cells = countEmpty(_game->Cells), piles = countEmpty(_game->Piles) - (toEmptyPile ? 1 : 0);
    const auto& texts = Localization();
    std::string aboutCells = texts->FreecellExplanationThereAreMultipleEmptyCells(cells);
    const std::string aboutPiles = texts->FreecellExplanationAndMultipleEmptyPiles(piles, toEmptyPile);
    // Most wordings include the blank between the two; Chinese and Japanese need none.
    if (texts->WritesBlanks() && !aboutCells.ends_with(' ') && !aboutCells.ends_with('\n') &&
        !aboutPiles.starts_with(' ') && !aboutPiles.starts_with('\n')) {
        aboutCells += ' ';
    }
    const int limit = _game->FreecellMovingCardsAmountLimit(piles, cells);
    const std::string text = texts->InLines(
        {texts->FreecellExplanationSpecificYouTriedToMoveXCards(numCardsTriedToMove, toEmptyPile),
         aboutCells + aboutPiles, texts->FreecellExplanationYouCanMoveMultipleCards(limit, toEmptyPile)});
    if (!toEmptyPile) return text;
    return texts->InLines({text, texts->FreecellWhenCardsAreMovedToAnEmptyPileThePileWontCountAsEmptyText},
                          "\n\n");
}

// --- Memory

void UiManager::HideRevealedCardsAfterDelay(Card* card1, Card* card2, float delayInSeconds,
                                            std::function<void(Card*, Card*)> callback) {
    _revealCardsCoroutine.Stop();
    _revealCardsCoroutine =
        Start(TurnBackAfterDelay(_game, card1, card2, delayInSeconds, std::move(callback)));
}

Routine UiManager::TurnBackAfterDelay(std::shared_ptr<BaseGameController> game, Card* card1, Card* card2,
                                      float delay, std::function<void(Card*, Card*)> callback) {
    co_await Seconds(delay);
    // The cards belong to that game, so nothing is turned back once it has ended.
    if (game->IsCurrentGame() && game->GameState == SolitaireGameState::DURING_GAME) callback(card1, card2);
}

void UiManager::CancelRevealCards() { _revealCardsCoroutine.Stop(); }

void UiManager::DisappearCardsInMemory(CardUIConnector* card1, CardUIConnector* card2, bool isMagicWandMove,
                                       bool shouldWaitForFirstCardToFlip) {
    const auto faceOf = [this](const CardUIConnector& view) {
        return GetCardSprite(view.Card->Suit, view.Card->Rank, true);
    };
    if (!shouldWaitForFirstCardToFlip) {
        card1->StopFlipMemory();
        card1->Rect().SetAngles({0, 0, 0});
        card1->image->SetSprite(faceOf(*card1));
    }
    const auto makeClone = [](const CardUIConnector& view) {
        auto* clone = view.GetObject().Clone(*view.GetObject().Parent()).Get<CardUIConnector>();
        clone->InitAsMemoryCloneCard();
        return clone;
    };
    CardUIConnector* clone1 = makeClone(*card1);
    if (shouldWaitForFirstCardToFlip) clone1->FlipMemory(faceOf(*card1), true);
    CardUIConnector* clone2 = makeClone(*card2);
    _memoryCardsClones.emplace_back(clone1);
    _memoryCardsClones.emplace_back(clone2);
    Start(VanishPair(clone1, clone2, faceOf(*card2), isMagicWandMove));
}

Routine UiManager::VanishPair(Ref<CardUIConnector> clone1, Ref<CardUIConnector> clone2, SpritePtr face2,
                              bool isMagicWandMove) {
    if (!isMagicWandMove) PlaySFX(SoundableActions::MOVE_TO_FOUNDATION_DURING_GAME);
    clone2->FlipMemory(face2, isMagicWandMove);
    co_await Seconds(_movementManager->memoryDurationOfFlipAnimation + 0.08);
    if (!clone1 || !clone2) co_return;
    const Running falling1 = clone1->Start(clone1->Disappear(true));
    const Running falling2 = clone2->Start(clone2->Disappear(false));
    _memoryCardsClonesDisappearCoroutines.push_back(falling1);
    _memoryCardsClonesDisappearCoroutines.push_back(falling2);
    co_await falling2;
    std::erase_if(_memoryCardsClonesDisappearCoroutines,
                  [](const Running& routine) { return !routine.IsRunning(); });
    DestroyMemoryCardClones({clone1, clone2});
}

void UiManager::DestroyMemoryCardClones(std::vector<Ref<CardUIConnector>> clones) {
    for (const Ref<CardUIConnector>& clone : clones) {
        std::erase(_memoryCardsClones, clone);
        if (clone) clone->GetObject().Destroy();
    }
    // Only clones that are gone are forgotten; others may still be falling.
    std::erase_if(_memoryCardsClones, [](const Ref<CardUIConnector>& clone) { return !clone; });
}
