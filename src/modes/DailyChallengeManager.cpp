#include "modes/DailyChallengeManager.h"

#include "core/Singletons.h"

DailyChallengeManager::DailyChallengeManager() { Singletons::Instance()->DailyChallengeManager = this; }

std::shared_ptr<DailyChallengesEndGameUiData> DailyChallengeManager::GameWon(GameStartupDataPtr,
                                                                             const EndGameStatsData&,
                                                                             const InGameStatistics&) {
    return nullptr;
}

EndGameDailyChallengeMessageType DailyChallengeManager::MapEndGameDailyChallengeMessageType(SolitaireType,
                                                                                            int) const {
    return {};
}

std::shared_ptr<DailyChallenge> DailyChallengeManager::GetDailyChallengeDataForGame(
    GameStartupDataPtr) const {
    return nullptr;
}

void DailyChallengeManager::DisplayDailyChallenges(std::shared_ptr<DailyChallenge>, SolitaireType) {}

void DailyChallengeManager::StartNextDailyChallengeFromEndGame() {}

void DailyChallengeManager::OpenClassicKlondikeChallengesInsteadVegas() {}
