/*
 * Turns server replies into what the player sees, for a score that was sent and for the
 * leaderboard window. A reply to a sent score is sorted into one notification type, its places are
 * booked, and the result goes to UIManager if the win's end screen still counts. The window is
 * opened first and filled later, when ServerCommunication calls back with the boards or with a
 * reason for failure. The manager keeps no state of its own between these steps.
 */
#include "modes/leaderboards/LeaderboardManager.h"

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/EditionSettings.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/leaderboards/LeaderboardFailureReason.h"
#include "modes/leaderboards/LeaderboardReplies.h"
#include "modes/leaderboards/LeaderboardUiData.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"

namespace {

// Reports, counts and returns the places that were reached.
EndGameNotificationData::LeaderboardEntries BookPlaces(const LeaderboardPlaces& places,
                                                       const GameStartupData& game) {
    // The index of a place is its HighScoreType, so {3, 0, 12} gives an entry for SCORE at 3 and
    // one for TIME at 12, while MOVES is skipped. An event is sent for each entry.
    const Singletons& registry = Registry();
    EndGameNotificationData::LeaderboardEntries entries;
    for (size_t i = 0; i < places.size(); ++i) {
        if (places[i] < 1) continue;
        const auto category = static_cast<HighScoreType>(i);
        entries.emplace_back(category, places[i]);
        registry.WendleEventManager->SendDailyChallengeEnteredLeaderboardEvent(category, places[i], game);
    }
    // Counted once for a result, however many boards it has reached.
    if (!entries.empty())
        registry.StatisticsManager->PlayerEnteredDailyChallengeLeaderboard(game.SolitaireType);
    return entries;
}

}  // namespace

// ServerCommunication finds the manager through this pointer when a reply arrives, so it has to be
// set before the first request is sent.
LeaderboardManager::LeaderboardManager() { Registry().LeaderboardManager = this; }

// --- Sending a score

bool LeaderboardManager::IsPerformanceHasChanceEnteringLeaderboard(int totalScore,
                                                                   SolitaireType solitaireType) const {
    // One good value is enough, because score, moves and time have boards of their own. The
    // comparisons are strict: a result that only equals the limits has no chance. A game with its
    // InGameStats must exist when this is called.
    const auto& row = Dictionaries::GamesDictionary()[solitaireType];
    const InGameStatistics& stats = *Registry().Game->InGameStats;
    return totalScore > row.MinScoreForLeaderboard || stats.Moves < row.MaxMovesForLeaderboard ||
           stats.Timer < row.MaxTimeForLeaderboard;
}

void LeaderboardManager::NotifyPlayerAboutDailyChallengeHighscores(bool wasServerRequestSuccessful,
                                                                   bool isUpgradeRequired,
                                                                   const std::string& answer,
                                                                   const SubmittedWin& win) {
    using enum EndGameNotificationType;
    // This type remains when a reply did arrive but ReadPlaces can't read it.
    EndGameNotificationType type = LOADING_LEADERBOARD_FAILED;
    EndGameNotificationData::LeaderboardEntries entries;
    // Has to be tested first: the upgrade answer is a successful, non-empty reply that ReadPlaces
    // would refuse, so it would end as a failed load.
    if (isUpgradeRequired) {
        type = APP_UPGRADE_REQUIRE;
    } else if (!wasServerRequestSuccessful || answer.empty()) {
        // A game that has no leaderboard doesn't blame the player's connection.
        type = EditionSettings::Current().HasLeaderboards() ? LOADING_LEADERBOARD_NO_INTERNET
                                                            : DAILY_CHALLENGE_SOLVED;
    } else if (const auto places = ReadPlaces(answer)) {
        // The places are booked before the check of the end screen below, so a late reply still
        // reaches the statistics and only its message is dropped.
        entries = BookPlaces(*places, win.game);
        type = entries.empty() ? DAILY_CHALLENGE_SOLVED : LEADERBOARD_ENTRY;
    }
    const Singletons& registry = Registry();
    // The screen of a later win isn't the place to tell of this one.
    if (win.endGame.lock() != registry.UIManager->EndGameUiData) return;
    const auto message = registry.DailyChallengeManager->MapEndGameDailyChallengeMessageType(
        win.game.SolitaireType, win.game.DailyChallengeDate);
    registry.UIManager->GotLeaderboardResponse(
        std::make_shared<EndGameNotificationData>(type, message, std::move(entries)));
}

// --- The window

void LeaderboardManager::DisplayLeaderboard(HighScoreType startingCategory,
                                            const DailyChallengeData& challenge) {
    const Singletons& registry = Registry();
    auto data = std::make_shared<LeaderboardUiData>();
    data->PlayerName = registry.GameManager->GameManagerData._playerName;
    data->SolitaireType = challenge.SolitaireType;
    data->StartingCategory = startingCategory;
    // The upper limit for the ranks that ReadLines takes from the server's text.
    data->MaxRank = AppData::ApplicationParameters->NumberOfThemesRewards;
    if (const auto* solved = registry.DailyChallengeManager->GetSolvedChallengeStats(
            challenge.SolitaireType, challenge.ChallengeDate, challenge.ChallengeId))
        data->DailyChallengeSolvedStats = *solved;
    // The window opens before the request is made, with AllHighscores still unset. The reply comes
    // later through LeaderboardHighscoresReady or LeaderboardRequestFromServerFailed.
    registry.UIManager->DisplayLeaderboard(data);
    registry.ServerCommunication->GetHighscoreFromServer(
        AppData::ApplicationParameters->PlatformCodeForLeaderboardServer, challenge);
}

void LeaderboardManager::DisplayLeaderboardForCurrentlyEndedGame(HighScoreType startingCategory) {
    const Singletons& registry = Registry();
    // Nothing opens when the current game yields no challenge.
    if (const auto challenge = registry.DailyChallengeManager->GetDailyChallengeDataForGame(
            registry.GameManager->CurrentGameData))
        DisplayLeaderboard(startingCategory, *challenge);
}

void LeaderboardManager::LeaderboardHighscoresReady(bool isUpgradeRequired, const std::string& highscores) {
    if (isUpgradeRequired)
        return LeaderboardRequestFromServerFailed(LeaderboardFailureReason::APP_UPGRADE_NEEDED);
    // ReadBoards only splits the text, so a malformed board doesn't fail there. The try also
    // covers the UIManager call: an exception while the boards are being displayed is logged and
    // turns the window to its general error.
    try {
        Registry().UIManager->DisplayLeaderboard(ReadBoards(highscores));
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::GET_LEADERBOARD_FROM_SERVER, failure);
        LeaderboardRequestFromServerFailed(LeaderboardFailureReason::GENERAL_ERROR);
    }
}

void LeaderboardManager::LeaderboardRequestFromServerFailed(LeaderboardFailureReason reason) {
    Registry().UIManager->DisplayLeaderboardLoadFailed(reason);
}
