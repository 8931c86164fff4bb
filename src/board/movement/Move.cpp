/*
 * Holds the data and the state of one visible step. The constructors fill in where the card comes
 * from and goes to; the movement manager later adds the spreads, the target and the duration.
 * While the move plays, its flags go from executing to completed or terminated, and the manager
 * reads them to decide what may start next.
 */
#include "board/movement/Move.h"

#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"

Move::Move(::MoveType type, CardUIConnector* cardConnector,
           BaseSolitaireObjectUIConnector* originContainerConnector,
           BaseSolitaireObjectUIConnector* destinationContainerConnector, const Flight& flight)
    : IsFollowUp(flight.isFollowUp),
      IsUndo(flight.isUndo),
      MoveType(type),
      CardConnector(cardConnector),
      OriginConnector(originContainerConnector),
      DestinationConnector(destinationContainerConnector),
      DelayBeforeMove(flight.delay),
      DelayAfterMove(flight.gaps.empty() ? 0 : flight.gaps.front()),
      MovementType(flight.path),
      ShouldWaitUntilDone(flight.isWaitedFor),
      CardOriginPosition(flight.originPosition),
      IsMagicWandMove(flight.isMagicWandMove) {
    // The game's state is noted now, because the move may be played later, when the state has
    // changed. Without a registry or a game both flags stay false.
    const auto* registry = Singletons::Instance();
    if (registry && registry->Game) {
        IsDuringDeal = registry->Game->GameState == SolitaireGameState::BEFORE_DEAL;
        IsAutoComplete = registry->Game->GameState == SolitaireGameState::AUTO_COMPLETE;
    }
}

Move::Move(CardUIConnector* cardConnector, BaseSolitaireObjectUIConnector* originContainerConnector,
           BaseSolitaireObjectUIConnector* destinationContainerConnector, int cardPositionInDestination)
    : Move(::MoveType::HINT, cardConnector, originContainerConnector, destinationContainerConnector) {
    // A hint's target is fixed here, at creation, whereas a change of container gets its target
    // just before it is played. Without a destination the position keeps its default.
    if (destinationContainerConnector) {
        DestinationPosition =
            destinationContainerConnector->GetAnchoredPositionForCard(cardPositionInDestination);
    }
}

// Needs a destination view and a DestinationSpread; both are dereferenced untested.
// RememberSpreads supplies the spread at the flush, so this must not run before it.
void Move::UpdateMoveDestinationPosition() {
    const BaseSolitaireObjectUIConnector& destination = *DestinationConnector;
    const Card* card = CardConnector->Card;
    const auto& cards = DestinationSpread->cards;
    const auto found = std::find(cards.begin(), cards.end(), card);
    // The index in the remembered spread counts, not the card's present position: third in that
    // spread means place 2, even if the card has moved on since. The card's own position serves
    // when the spread doesn't contain it.
    const auto position = found == cards.end() ? card->Position : found - cards.begin();
    DestinationPosition = destination.PlaceIn(*DestinationSpread, static_cast<int>(position));
}

void Move::CompleteDataForHintMove(CardUIConnector* hintedCardCopyConnector, int hintMoveNumber,
                                   int totalHintMoves, std::optional<::SoundableActions> soundableActions) {
    // From here on the move steers the copy, so the hinted card itself stays where it is.
    CardConnector = hintedCardCopyConnector;
    HintMoveNumber = hintMoveNumber;
    TotalHintMoves = totalHintMoves;
    SoundableActions = soundableActions;
}

void Move::SetCompleted() {
    IsExecuting = false;
    IsCompleted = true;
}

// A terminated move is not a completed one: checks that look at IsCompleted alone still count it
// as unfinished.
void Move::SetTerminated() {
    IsExecuting = false;
    IsTerminated = true;
}

ContainerType Move::Origin() const {
    // A turn is made without containers, so it too reports DECK here.
    if (!OriginConnector || !OriginConnector->Container) return ContainerType::DECK;
    return OriginConnector->Container->ContainerType;
}
