// Where every game ends, won, lost or left for another.
#pragma once

#include "core/GameStartupData.h"
#include "runtime/Use.h"

struct EndGameStatsData;
struct EndGameUiData;

class EndGameManager : public Referable {
  public:
    EndGameManager();

    // Records the end of the game on the table, and stores all that it changes. NEXTGAMEDATA is the game
    // about to start, if that is why this one ends. Returns the result of a win, null for a loss. Never
    // throws: every manager that has a part in the end is called, even when another one fails.
    std::shared_ptr<EndGameUiData> StartEndGameSequence(bool isWon, GameStartupDataPtr endedGameData,
                                                        GameStartupDataPtr nextGameData);
    // Opens the screen of a win that was booked, and sends a daily challenge's result to the leaderboard.
    void ShowResult(std::shared_ptr<EndGameUiData> result, GameStartupDataPtr gameStartupData);

  private:
    // What a win changes.
    std::shared_ptr<EndGameUiData> GameWon(GameStartupDataPtr gameStartupData,
                                           const EndGameStatsData& endGameStats);
};
