// Plays the visible moves of the cards. The moves of one action form a numbered sequence; sequences start in
// order, each when the flights that it waits for have landed.
//
// MovementManager.cpp          the queue, sequences, how long a flight takes
// MovementManagerDrag.cpp      drags, shakes, what is cut short
// MovementManagerJourney.cpp   cards that jump because a journey level asks for them
#pragma once

#include "board/movement/MovementSettings.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class BaseGameController;
class BaseSolitaireObject;
class BaseSolitaireObjectUIConnector;
class CardUIConnector;
class Move;

class MovementManager : public Component {
  public:
    using CardViews = std::vector<CardUIConnector*>;
    using MovePtr = std::shared_ptr<Move>;

    void Woken() override;
    void InitializeForNewGame(BaseGameController* game);

    // --- Sequences

    // Queues a move in the open sequence; the flush closes the sequence.
    void AddMove(MovePtr move);
    void FlushMovement();
    // A card's animation has ended, or was cut short.
    void MoveCompleted(Move& completedMove);
    bool AreThereAnyMovesToExecute() const;
    bool AreAllMovesCompleted() const;
    // Whether a flight from, or to, this container is still waiting: its cards are then ahead of the picture.
    bool IsToChange(const BaseSolitaireObjectUIConnector& container) const;
    bool DoesCardHaveUncompletedMovement(const CardUIConnector* cardUIConnector) const;
    CardViews GetCardsWithUncompletedFlip() const;
    float CalcMovementDuration(const Move& move) const;
    const MovementSettings& CurrentOrientationMovementSettings() const;

    // --- Drags

    void DragStarted(CardUIConnector* mainMovedCardConnector);
    void CardBeingDragged(Vector2 distanceToAdvance);
    // Without a destination the cards fly back.
    void DragEnded(CardUIConnector* movedCardConnector, BaseSolitaireObject* destinationDropZone);

    // --- Shakes of cards that can't be moved

    void NonDraggableCardClicked(CardUIConnector* cardUIConnector);
    void StopShakingInContainer(const BaseSolitaireObject* container);
    void UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                   bool isReturnFromWasteToStock);

    // --- The end: everything still waiting or flying counts as done, and is reported as such

    void TerminateAllMovement();
    void TerminateAllHints();

    // --- Journeys

    void ManageJourneyRelevantCardsJumping();
    void ManageJourneyRelevantCardsJumpingLevelWon();
    void StopAllJourneyRelevantCardsJumping();

    // --- For developers

    bool Debug_AreAllMovesCompleted() const { return AreAllMovesCompleted(); }
    std::string Debug_PrintMovesData() const;

    bool IsMovementInProgress = false;
    bool IsDragInProcess = false;
    bool DidJourneyLevelWinningCardsFinishJumping = false;

    // --- Settings; seconds

    CardShakeAnimationParms cardShakeSetup = CardShakeAnimationParms::STANDARD;
    MovementSettings portraitMovementSettings = MovementSettings::PORTRAIT;
    MovementSettings landscapeMovementSettings = MovementSettings::LANDSCAPE;
    float slowHintSpeedMultiplier = 0.5f;
    float defaultDurationOfFlipAnimation = 0.25f;
    float minDurationOfFlipAnimation = 0.2f;
    float maxDurationOfFlipAnimation = 0.3f;
    float memoryDurationOfFlipAnimation = 0.25f;
    float durationOfChangeHintAlpha = 0.2f;
    float delayBetweenHints = 0.35f;

  private:
    struct Queued {
        int sequence;
        MovePtr move;
    };
    struct Shake {
        const BaseSolitaireObject* container;
        Running routine;
    };

    void CheckIfShouldExecuteNextSequence();
    void RememberSpreads();
    Routine PlaySequence(int sequence);
    void PlayMove(const MovePtr& move);
    void ExecuteMove(const MovePtr& move);
    float FlipDuration() const;
    float HintDuration(const Move& move) const;
    void PlayWinSoundIfWon(const Move& move);
    void SequenceCompleted(Move& completedMove);
    void DeleteOldMoves();

    int FindSequenceNumberForMove(const Move& move) const;
    bool IsSequenceCompleted(int sequenceNumber) const;
    bool ShouldWaitForMovesToComplete() const;
    // Whether another flight from, or to, the same container is still waiting.
    bool AreThereFutureMovesFromOriginContainer(const Move& move) const;
    bool AreThereFutureMovesToDestinationContainer(const Move& move) const;
    bool IsStillToCome(const Queued& queued) const;

    void RedrawRelevantContainersBeforeMovingCard(const Move& move);
    void RedrawRelevantContainersAfterMagicWand(const Move& move);

    CardViews CreateMovedCardsGroup(CardUIConnector* mainMovedCardConnector) const;
    CardViews GetCardsToMove(const CardUIConnector* draggedCardConnector) const;
    bool IsThereMovementToOrFromContainer(const BaseSolitaireObjectUIConnector* containerConnector) const;
    Routine ShakeCards(Ref<CardUIConnector> clicked, const BaseSolitaireObject* container);
    void ForgetShake(const BaseSolitaireObject* container);
    Routine WatchDrag();
    void DropDraggedCards();
    void Terminate(bool hintsOnly);

    Routine MakeRelevantCardsJump();
    Routine MakeWinningCardsJump();

    BaseGameController* _game = nullptr;
    std::deque<Queued> _movesToExecute;  // in order of their sequences
    CardViews _draggedCards;             // the card under the pointer comes first
    int latestMoveSequence = 0;          // the sequence that is still being filled
    int _currentlyExecutingMoveSequence = -1;
    bool _terminating = false;
    EasingFunction cardShakeEaseFunction = nullptr;
    Running _journeyJumpRoutine;
    std::vector<Shake> _nonDraggableAnimations;
    // Quick moves in a row fly faster. These values are kept from one game to the next.
    double lastTimeAddedMove = 0;
    float durationDecreaseForLastSequence = 0;
    int lastMoveSequenceForQuickMoves = 0;
    bool _wasGameWonSoundPlayed = false;
};
