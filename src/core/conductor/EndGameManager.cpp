/*
 * Books the end of a game in a fixed order: the table is brought to rest, the statistics are
 * recorded, a win or a lost journey level goes to the managers concerned, and only then is the
 * player's record stored. Statistics come before the win because GameWon builds its result from
 * the bonuses, totals and achievements they return. Most steps run in a Guarded block of their
 * own, so a value that a later step reads needs a default that works when its step fails.
 */
#include "core/conductor/EndGameManager.h"

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameHelper.h"
#include "core/conductor/GameManager.h"
#include "core/conductor/Timer.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/EndGameUiData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/review/OurReviewManager.h"
#include "endgame/review/RateUsManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "modes/masters/MastersWayManager.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/SolStoriesManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "runtime/scene/Guarded.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/goals/TargetingEventsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"

EndGameManager::EndGameManager() { Registry().EndGameManager = this; }

std::shared_ptr<EndGameUiData> EndGameManager::StartEndGameSequence(bool isWon,
                                                                    GameStartupDataPtr endedGameData,
                                                                    GameStartupDataPtr nextGameData) {
    const Singletons& registry = Registry();
    // Holding a share keeps the game and its InGameStats alive until the sequence ends, whatever
    // the steps do to the registry.
    const std::shared_ptr<BaseGameController> game = registry.Game;
    if (!game || !endedGameData) return nullptr;
    Guarded("play time", [&] { registry.ThraskManager->IncrementDailyPlayTime(); });
    game->StopMagicWand();
    if (!isWon) game->GameLost();
    Guarded("clock", [&] { registry.Timer->StopTimer(); });
    Guarded("autocomplete", [&] { registry.GameHelper->StopAutoComplete(); });

    Guarded("play mode", [&] {
        if (endedGameData->PlayMode == PlayMode::DAILY_CHALLENGE) {
            const int today = CorvelCommon::ConvertToJulianDate(CorvelCommon::DateTimeNow());
            // A challenge dated yesterday but finished today differs from the current day number
            // and is recorded here as well; one finished on its own day skips this call.
            if (endedGameData->DailyChallengeDate != today)
                registry.StatisticsManager->RecordDailyChallengeFromPreviousDay(endedGameData->SolitaireType);
        } else if (endedGameData->PlayMode == PlayMode::MASTERS_WAY) {
            registry.StatisticsManager->RecordFirstMastersWayLevel(endedGameData->SolitaireType,
                                                                   endedGameData->MastersWayLevelId);
        }
    });
    if (game->InGameStats->WasGamePlayed) {
        Guarded("game end", [&] {
            // StopAutoComplete has stopped the routine but does not touch GameState, so the state
            // can still tell that the game was completing itself. A button that is merely on offer
            // counts too.
            const bool isDuringAutocomplete = game->GameState == SolitaireGameState::AUTO_COMPLETE ||
                                              registry.UIManager->IsAutoCompleteButtonShowing();
            registry.WendleEventManager->SendGameEndedEvent(*game->InGameStats, isDuringAutocomplete, isWon,
                                                            nextGameData);
        });
    }
    std::shared_ptr<EndGameStatsData> endGameStats;
    Guarded("statistics", [&] {
        endGameStats = registry.StatisticsManager->RecordEndGameStatistics(endedGameData, nextGameData,
                                                                           *game->InGameStats, isWon);
    });
    std::shared_ptr<EndGameUiData> result;
    if (isWon) {
        // A game type without a record of statistics has no results to show.
        result = GameWon(endedGameData, endGameStats ? *endGameStats : EndGameStatsData());
    } else if (endedGameData->PlayMode == PlayMode::JOURNEY) {
        // Leaving for a game outside the journey gives true; going on to another journey level, or
        // having no next game, gives false.
        const bool playerQuitJourneyMode = nextGameData && nextGameData->PlayMode != PlayMode::JOURNEY;
        Guarded("journey", [&] { registry.JourneysManager->JourneyLevelLost(playerQuitJourneyMode); });
    }
    // Stored after the managers above have made their changes, so that the saved record includes
    // them. A next chapter of 2 or higher keeps the auto-saved game. The flag passed on is true
    // only for a restarted game without a successor.
    Guarded("storing", [&] {
        registry.GameManager->SaveGameManagerAndSnapshotData();
        // The guided games go on from the chapter that was played last until the next has been dealt.
        if (!nextGameData || nextGameData->OnboardingChapterNumber <= 1)
            registry.SaveLoadManager->EndAutoSavedGame(!nextGameData && endedGameData->IsRestart());
    });
    return result;
}

// Fills the result piece by piece. Parts that belong to one mode stay unset in the others, and a
// part whose manager fails stays unset too, so whoever reads the result must expect gaps.
std::shared_ptr<EndGameUiData> EndGameManager::GameWon(GameStartupDataPtr gameStartupData,
                                                       const EndGameStatsData& endGameStats) {
    const Singletons& registry = Registry();
    const InGameStatistics& stats = *registry.Game->InGameStats;
    const SolitaireType type = gameStartupData->SolitaireType;
    const PlayMode mode = gameStartupData->PlayMode;
    Guarded("goals", [&] { registry.TargetingEventsManager->GameWon(); });

    auto data = std::make_shared<EndGameUiData>();
    data->Time = stats.Timer;
    data->TimeBonus = endGameStats.TimeBonus;
    data->Moves = stats.Moves;
    data->MovesBonus = endGameStats.MovesBonus;
    data->Score = stats.Score;
    data->TotalScore = endGameStats.TotalScore;
    data->Streak = endGameStats.Streak;
    data->FocusOnStatisticsTab = endGameStats.FocusOnStatisticsTab;
    data->PlayMode = mode;
    data->SolitaireType = type;
    data->ShouldShowLevelIcon = mode != PlayMode::JOURNEY;

    // False also stands for a failed check: the win then waits for no leaderboard reply, and a
    // daily challenge gets its solved notification instead.
    bool mayEnterLeaderboard = false;
    Guarded("leaderboard", [&] {
        mayEnterLeaderboard = registry.LeaderboardManager->IsPerformanceHasChanceEnteringLeaderboard(
            endGameStats.TotalScore, type);
    });
    // ShowResult looks for this status, and for a daily challenge it is what makes it contact the
    // server.
    if (mayEnterLeaderboard)
        data->StatusForEnteringLeaderboardRequest = StatusForEnteringLeaderboardRequest::WAITING_FOR_REPLY;
    if (mode == PlayMode::MASTERS_WAY) {
        Guarded("masters way", [&] {
            data->MastersWayEndGameUiData = registry.MastersWayManager->GameWon(gameStartupData);
        });
    }
    auto& notifications = data->Notifications;
    for (const auto* found :
         {&endGameStats.Achievements, &endGameStats.HighestScoreMovesAndTimeNotifications})
        notifications.insert(notifications.end(), found->begin(), found->end());
    Guarded("albums", [&] { data->SolStoriesEndGameUiData = registry.SolStoriesCardsManager->GameWon(); });
    Guarded("themes",
            [&] { data->LevelsEndGameUiData = registry.RewardsManager->ThemesRewardsManager->GameWon(); });
    if (mode == PlayMode::DAILY_CHALLENGE) {
        Guarded("daily challenge", [&] {
            DailyChallengeManager& challenges = *registry.DailyChallengeManager;
            data->DailyChallengesEndGameUiData = challenges.GameWon(gameStartupData, endGameStats, stats);
            if (!mayEnterLeaderboard) {
                notifications.push_back(std::make_shared<EndGameNotificationData>(
                    EndGameNotificationType::DAILY_CHALLENGE_SOLVED,
                    challenges.MapEndGameDailyChallengeMessageType(type,
                                                                   gameStartupData->DailyChallengeDate)));
            }
        });
    }
    if (mode == PlayMode::JOURNEY) {
        Guarded("journey",
                [&] { data->JourneysEndGameUiData = registry.JourneysManager->JourneyLevelWon(); });
    }
    Guarded("review", [&] {
        data->ReviewPopupType = registry.RateUsManager->ShouldShowRateUsSuggestion();
        // Only the store's own popup is prepared ahead; for other types just the choice is kept in
        // the result.
        if (data->ReviewPopupType == ReviewPopupType::STORE_BUILT_IN_POPUP)
            registry.OurReviewManager->PrepareToShowReviewPopup();
    });
    // The goals manager heard of the win first, but its events go out last, once the other
    // managers have handled the win.
    Guarded("goals", [&] { registry.TargetingEventsManager->SendEndGameWinsEvents(); });
    return data;
}

void EndGameManager::ShowResult(std::shared_ptr<EndGameUiData> result, GameStartupDataPtr gameStartupData) {
    const Singletons& registry = Registry();
    Guarded("end screen", [&] { registry.UIManager->DisplayEndGame(result); });
    // Reached even if the screen failed to open. A win in another mode may carry the waiting
    // status as well, but nothing is sent for it here.
    if (result->PlayMode != PlayMode::DAILY_CHALLENGE ||
        result->StatusForEnteringLeaderboardRequest != StatusForEnteringLeaderboardRequest::WAITING_FOR_REPLY)
        return;
    Guarded("leaderboard", [&] {
        GameManager& manager = *registry.GameManager;
        // Has to come before _playerName is read below, since that name is sent to the server.
        manager.FixPlayerNameIfNeeded();
        // Arguments are evaluated before the call, so when value() throws for a game without
        // challenge data, nothing is sent.
        registry.ServerCommunication->CheckIfHighscore(
            AppData::ApplicationParameters->PlatformCodeForLeaderboardServer, manager.PlayerId(),
            registry.RewardsManager->CurrentRewardNumber(), manager.GameManagerData._playerName,
            result->TotalScore, result->Moves, result->Time,
            registry.DailyChallengeManager->GetDailyChallengeDataForGame(gameStartupData).value());
    });
}
