// Plays the visible moves of the cards, one sequence after the other.
#pragma once

#include "board/MovementSettings.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class BaseGameController;
class BaseSolitaireObject;
class CardUIConnector;
class Move;

class MovementManager : public Component {
  public:
    void Woken() override;
    void InitializeForNewGame(BaseGameController* game);

    // Queues a move in the open sequence; the flush closes the sequence.
    void AddMove(std::shared_ptr<Move> move);
    void FlushMovement();
    // The board changed under the moves that still wait.
    void UpdateDestinationPositionOfNextMoves();
    void UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                   bool isReturnFromWasteToStock);

    const MovementSettings& CurrentOrientationMovementSettings() const;

    bool IsMovementInProgress = false;
    bool IsDragInProcess = false;
    float memoryDurationOfFlipAnimation = 0.25f;  // seconds
    MovementSettings portraitMovementSettings, landscapeMovementSettings;
};
