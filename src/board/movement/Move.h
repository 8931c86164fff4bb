// One step of what the player sees: a card that flies, turns over or shows a hint. The cards themselves have
// already changed.
#pragma once

#include "board/views/Spread.h"
#include "engine/Flight.h"
#include "runtime/Use.h"

class BaseSolitaireObjectUIConnector;
class CardUIConnector;
enum class ContainerType : int;
enum class SoundableActions : int;

enum class MoveType : int {
    CHANGE_CONTAINER = 0,
    FLIP = 1,
    HINT = 2,
    INSTANT_FLIP = 3,
};

// The path of a flight.
enum class CardsMovementType : int {
    REGULAR = 0,
    UPWARDS_ARC = 1,
    SCATTERED_STREAK = 2,
    MAGIC_WAND = 3,
    MAGIC_WAND_WITH_FLIP = 4,
    MAGIC_WAND_SPIDER = 5,
    MAGIC_WAND_SPIDER_WITH_FLIP = 6,
};

class Move : public Referable {
  public:
    // A card that changes its container or turns over. Turns need no containers.
    Move(::MoveType type, CardUIConnector* cardConnector,
         BaseSolitaireObjectUIConnector* originContainerConnector = nullptr,
         BaseSolitaireObjectUIConnector* destinationContainerConnector = nullptr, const Flight& flight = {});
    // A hint: the card's copy flies to that place in the destination.
    Move(CardUIConnector* cardConnector, BaseSolitaireObjectUIConnector* originContainerConnector,
         BaseSolitaireObjectUIConnector* destinationContainerConnector, int cardPositionInDestination);

    void CompleteDataForHintMove(CardUIConnector* hintedCardCopyConnector, int hintMoveNumber,
                                 int totalHintMoves, std::optional<::SoundableActions> soundableActions);
    // Aims the move at the place that its card is to have in the destination.
    void UpdateMoveDestinationPosition();
    void SetIsExecuting() { IsExecuting = true; }
    void SetCompleted();
    void SetTerminated();

    // What kind of container the card leaves; DECK when it lay nowhere.
    ContainerType Origin() const;

    bool IsExecuting = false;
    bool IsTerminated = false;
    bool IsCompleted = false;
    bool IsAutoComplete = false;
    bool IsFollowUp = false;
    bool IsUndo = false;
    int HintMoveNumber = 0;  // counts from 1
    int TotalHintMoves = 0;  // 0: no hint
    ::MoveType MoveType;
    Ref<CardUIConnector> CardConnector;
    Ref<BaseSolitaireObjectUIConnector> OriginConnector;
    Vector2 DestinationPosition;
    Ref<BaseSolitaireObjectUIConnector> DestinationConnector;
    float Duration = 0;
    std::optional<::SoundableActions> SoundableActions;
    bool CardShouldBeHighlightedAfterFlip = true;
    float DelayBeforeMove = 0;
    float DelayAfterMove = 0;
    CardsMovementType MovementType = CardsMovementType::REGULAR;
    bool ShouldWaitUntilDone = true;
    float MaximumDurationDecrease = 0;
    bool IsDuringDeal = false;
    int CardOriginPosition = 0;
    bool IsMagicWandMove = false;
    // How both containers look once the move's sequence has been played.
    SpreadPtr OriginSpread, DestinationSpread;
};
