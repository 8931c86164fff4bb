// The levels of the Masters Way.
#pragma once

#include "core/GameStartupData.h"
#include "core/SolitaireType.h"
#include "runtime/Use.h"

struct MastersWayEndGameUiData;

class MastersWayManager : public Referable {
  public:
    MastersWayManager();

    std::shared_ptr<MastersWayEndGameUiData> GameWon(GameStartupDataPtr gameStartupData);
    void DisplayMastersWayScreen(SolitaireType solitaireType, bool isFromEndGame);
    // For players of Vegas games, which have none.
    void OpenClassicKlondikeChallengesInsteadVegas();

    float CurrentGameLevelDifficulty = 0;
};
