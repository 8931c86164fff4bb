#include "board/movement/Move.h"

#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"

Move::Move(::MoveType type, bool isAutoComplete, CardUIConnector* cardConnector,
           BaseSolitaireObjectUIConnector* originContainerConnector,
           BaseSolitaireObjectUIConnector* destinationContainerConnector,
           std::optional<::SoundableActions> soundableActions, float delayBeforeMove, float delayAfterMove,
           CardsMovementType movementType, bool shouldWaitForMoveEnd, bool isFollowUp, bool isUndo,
           bool isMagicWandMove, int cardOriginPosition) {
    Initialize(type, isAutoComplete, isFollowUp, isUndo, cardConnector, originContainerConnector,
               destinationContainerConnector);
    UpdateMoveDestinationPosition();
    SoundableActions = soundableActions;
    DelayBeforeMove = delayBeforeMove;
    DelayAfterMove = delayAfterMove;
    MovementType = movementType;
    ShouldWaitUntilDone = shouldWaitForMoveEnd;
    IsMagicWandMove = isMagicWandMove;
    CardOriginPosition = cardOriginPosition;
}

Move::Move(::MoveType type, bool isAutoComplete, bool isFollowUp, bool isUndo, CardUIConnector* cardConnector,
           BaseSolitaireObjectUIConnector* originContainerConnector,
           BaseSolitaireObjectUIConnector* destinationContainerConnector,
           bool cardShouldBeHighlightedAfterFlip, std::optional<::SoundableActions> soundableActions,
           float delayBeforeMove, bool isMagicWandMove) {
    Initialize(type, isAutoComplete, isFollowUp, isUndo, cardConnector, originContainerConnector,
               destinationContainerConnector);
    UpdateMoveDestinationPosition();
    CardShouldBeHighlightedAfterFlip = cardShouldBeHighlightedAfterFlip;
    SoundableActions = soundableActions;
    DelayBeforeMove = delayBeforeMove;
    IsMagicWandMove = isMagicWandMove;
}

Move::Move(::MoveType type, bool isAutoComplete, CardUIConnector* cardConnector,
           BaseSolitaireObjectUIConnector* originContainerConnector,
           BaseSolitaireObjectUIConnector* destinationContainerConnector, int cardPositionInDestination) {
    Initialize(type, isAutoComplete, false, false, cardConnector, originContainerConnector,
               destinationContainerConnector);
    if (destinationContainerConnector) {
        DestinationPosition =
            destinationContainerConnector->GetAnchoredPositionForCard(cardPositionInDestination);
    }
}

void Move::Initialize(::MoveType type, bool isAutoComplete, bool isFollowUp, bool isUndo,
                      CardUIConnector* cardConnector,
                      BaseSolitaireObjectUIConnector* originContainerConnector,
                      BaseSolitaireObjectUIConnector* destinationContainerConnector) {
    MoveType = type;
    IsAutoComplete = isAutoComplete;
    IsFollowUp = isFollowUp;
    IsUndo = isUndo;
    CardConnector = cardConnector;
    OriginConnector = originContainerConnector;
    DestinationConnector = destinationContainerConnector;
    const auto* registry = Singletons::Instance();
    IsDuringDeal = registry && registry->Game && registry->Game->GameState == SolitaireGameState::BEFORE_DEAL;
}

void Move::UpdateMoveDestinationPosition() {
    if (MoveType != ::MoveType::CHANGE_CONTAINER || !DestinationConnector || !CardConnector) return;
    if (const Card* card = CardConnector->Card) {
        DestinationPosition = DestinationConnector->GetAnchoredPositionForCard(card->Position);
    }
}

void Move::CompleteDataForHintMove(CardUIConnector* hintedCardCopyConnector, int hintMoveNumber,
                                   int totalHintMoves, std::optional<::SoundableActions> soundableActions) {
    CardConnector = hintedCardCopyConnector;
    HintMoveNumber = hintMoveNumber;
    TotalHintMoves = totalHintMoves;
    SoundableActions = soundableActions;
}

void Move::SetCompleted() {
    IsExecuting = false;
    IsCompleted = true;
}

void Move::SetTerminated() {
    IsExecuting = false;
    IsTerminated = true;
}

ContainerType Move::Origin() const {
    if (!OriginConnector || !OriginConnector->Container) return ContainerType::DECK;
    return OriginConnector->Container->ContainerType;
}
