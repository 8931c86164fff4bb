// The daily challenges.
#pragma once

#include "core/GameStartupData.h"
#include "core/SolitaireType.h"
#include "modes/DailyChallenge.h"
#include "modes/EndGameDailyChallengeMessageType.h"
#include "runtime/Use.h"

class InGameStatistics;
struct DailyChallengesEndGameUiData;
struct EndGameStatsData;

class DailyChallengeManager : public Referable {
  public:
    DailyChallengeManager();

    std::shared_ptr<DailyChallengesEndGameUiData> GameWon(GameStartupDataPtr gameStartupData,
                                                          const EndGameStatsData& endGameStats,
                                                          const InGameStatistics& inGameStats);
    EndGameDailyChallengeMessageType MapEndGameDailyChallengeMessageType(SolitaireType solitaireType,
                                                                         int date) const;
    std::shared_ptr<DailyChallenge> GetDailyChallengeDataForGame(GameStartupDataPtr gameStartupData) const;
    void DisplayDailyChallenges(std::shared_ptr<DailyChallenge> focusedChallenge,
                                SolitaireType solitaireType);
    void StartNextDailyChallengeFromEndGame();
    // For players of Vegas games, which have none.
    void OpenClassicKlondikeChallengesInsteadVegas();
};
