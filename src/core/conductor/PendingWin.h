// A win, from the last move until its result is shown: its cards are still flying, or the player is being
// asked for a name.
//
// It is booked (counted and stored) once the cards have landed, and at once when another game begins or the
// program may end. From then on nothing can take it back; only its result is still waiting for the player.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Routine.h"

class GameManager;
struct EndGameUiData;

class PendingWin {
  public:
    explicit PendingWin(GameManager& manager) : _manager(manager) {}
    PendingWin(const PendingWin&) = delete;

    // The game on the table has just been won.
    void Begin();
    // Counts and stores the win with all that it earns. Does nothing when that has already happened, or no
    // win is waiting.
    void Book();
    // Books the win if need be, shows its result, and sends it to the leaderboard. Does nothing when no win
    // is waiting.
    void Finish();

  private:
    Routine WaitForCardsAndName();
    void ChapterWon();

    GameManager& _manager;
    Running _waiting;
    bool _isToBook = false;
    bool _asksForName = false;
    std::shared_ptr<EndGameUiData> _result;  // of a win that is booked and not yet shown
};
