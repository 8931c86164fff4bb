/*
 * Answers questions about the running game from two shared fields, and stores the player's data.
 * CurrentGameData describes the chosen game, while _game is the table with its GameState; either
 * may be null, and the answers then fall back to false or 0. A game can therefore still count as
 * onboarding when its table is finished, which IsLessonUnfinished makes use of.
 */
#include "core/conductor/GameManager.h"

#include "core/Singletons.h"
#include "core/conductor/EndGameManager.h"
#include "core/conductor/PendingWin.h"
#include "endgame/review/RateUsManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/SeedManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "modes/masters/MastersWayManager.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/MmpEventsManager.h"
#include "tutorials/onboarding/OnboardingScript.h"
#include "ui/device/MobileTechManager.h"

GameManager::GameManager(BuildSettings buildSettings)
    : _buildSettings(std::move(buildSettings)), _pendingWin(std::make_unique<PendingWin>(*this)) {}

// Defaulted here and not in the header, where managers held by unique_ptr are only
// forward-declared and could not be deleted.
GameManager::~GameManager() = default;

int GameManager::GetCurrentWinningStreak() const {
    const StatisticsManager* statistics = Registry().StatisticsManager.get();
    return statistics && CurrentGameData ? statistics->GetCurrentWinningStreak(CurrentGameData->SolitaireType)
                                         : 0;
}

bool GameManager::IsGameInProgress() const {
    return _game && _game->GameState != SolitaireGameState::GAME_FINISHED;
}

bool GameManager::IsGameBeingPrepared() const {
    return _game && (_game->GameState == SolitaireGameState::INITIALIZING ||
                     _game->GameState == SolitaireGameState::BEFORE_DEAL);
}

bool GameManager::OnboardingActive() const {
    return CurrentGameData && CurrentGameData->PlayMode == PlayMode::ONBOARDING;
}

bool GameManager::IsLessonUnfinished() const {
    if (!OnboardingActive()) return false;
    const int played = CurrentGameData->OnboardingChapterNumber;
    // While the last chapter is being played, LAST_CHAPTER is compared with itself and the lesson
    // is unfinished; once it is over, LAST_CHAPTER + 1 exceeds the limit.
    return (IsGameInProgress() ? played : played + 1) <= OnboardingScript::LAST_CHAPTER;
}

void GameManager::SaveGameManagerAndSnapshotData() {
    if (!_saveLoadManager) return;
    _saveLoadManager->SaveGameManagerData(GameManagerData);
    _saveLoadManager->SaveSnapshotData(GameManagerSnapshotData);
}
