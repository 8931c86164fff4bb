// Where every game ends, won, lost or left for another.
#pragma once

#include "core/GameStartupData.h"
#include "runtime/Use.h"

struct EndGameStatsData;

class EndGameManager : public Referable {
  public:
    EndGameManager();

    // NEXTGAMEDATA is the game about to start, if that is why this one ends. Never throws: every manager that
    // has a part in the end is called, even when another one fails.
    void StartEndGameSequence(bool isWon, GameStartupDataPtr endedGameData, GameStartupDataPtr nextGameData);
    // What a win changes, and the screen that shows it.
    void GameWon(GameStartupDataPtr gameStartupData, const EndGameStatsData& endGameStats);
};
