// The magic wand of one game: from the press of its button to the move, or to the offer of new wands.
#pragma once

#include "runtime/Use.h"
#include "runtime/program/Tasks.h"

class BaseGameController;
enum class MagicWandMode : int;

// How a request ended; sent by name.
enum class MagicWandUseResult : int { SUCCESS = 0, COOLDOWN = 1, NO_ACTION = 2, FAIL = 3 };

class MagicWandController {
  public:
    explicit MagicWandController(BaseGameController& game) : _game(game) {}

    // The caller must keep the game alive until this routine ends.
    Routine UseMagicWandRequested(MagicWandMode magicWandMode, Cancellation cancellationToken,
                                  bool& wasPerformed);
    // True while a search is running or one of the wand's animations is playing.
    bool IsMagicWandInProgress() const;

  private:
    void MagicWandRefillRequested(MagicWandMode magicWandMode, bool isThereAMove);
    void TakeWand(MagicWandMode magicWandMode);

    BaseGameController& _game;
    bool _isMagicWandCalculationInProgress = false;
};
