// When achievements are given, and how they are listed.
#include "core/AppData.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/achievements/AchievementTable.h"
#include "endgame/achievements/AchievementType.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/CurrentLocalization.h"
#include "runtime/scene/Guarded.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/wendle/WendleFeatureNames.h"
#include "ui/hub/UiManager.h"

namespace {

using enum AchievementType;
using enum AchievementMeasure;
using enum SolitaireType;

// What the achievements ask about a win.
struct Win {
    // These are references to the caller's objects, so a Win must not outlive the call that builds
    // it.
    const InGameStatistics& game;
    const GameStartupData& deal;
    const GameStatisticsAfter1_0_9& record;
    int score;  // with bonuses
};

int CardsInStock() {
    const auto& game = Registry().Game;
    // Without a game or a stock the count is 0, which does not exceed a goal of 0 or more.
    return game && game->Stock ? game->Stock->CardsCount() : 0;
}

// Whether a win in the right game reaches what the row asks for.
bool Reaches(const Win& win, const AchievementRow& row) {
    // Judges the measure alone; the caller has already matched the game. Measures counted over all
    // games end in the default branch, because the caller settles them before it gets here.
    switch (row.Measure) {
        case NO_REDEAL:
            // The first game since installation does not count, even when it was won without a
            // redeal.
            return win.game.StockRedeals == 0 && !Registry().GameManager->IsFirstGameSinceInstall();
        case MOVES_UNDER:
            // The limit itself is not enough: with a goal of 100, 99 moves reach it and 100 do
            // not. Time, score and stock are compared just as strictly, whereas the streaks and
            // totals further down accept the goal itself.
            return win.game.Moves < row.Goal;
        case SECONDS_UNDER:
            return win.game.Timer < row.Goal;
        case SCORE_OVER:
            return win.score > row.Goal;
        case STOCK_OVER:
            return CardsInStock() > row.Goal;
        case ANY_WIN:
            return true;
        case HIDDEN_STREAK:
        case TYPE_STREAK:
            // The record has to include this win already, otherwise a goal of 5 would be noticed
            // only at the sixth win.
            return win.record._currentWinningStreak >= row.Goal;
        case CUMULATIVE_SCORE:
            return win.record._vegasCurrentCumulativeScore >= row.Goal;
        case DEAL_NUMBER:
            // Both conditions are needed, since the same id in another play mode does not count.
            return win.deal.PlayMode == PlayMode::NUMBERED && win.deal.NumberedGameId == row.Goal;
        case TYPE_WITHOUT_UNDO:
            return win.record._totalWinsWithoutUndo >= row.Goal;
        default:
            return false;
    }
}

// The counter over all games that a measure refers to; none for the other measures.
std::optional<int> Counter(const Achievements& achievements, AchievementMeasure measure) {
    // Measures kept in the record of a single game type have no counter here, which is how callers
    // tell the two kinds apart.
    switch (measure) {
        case WINS:
            return achievements._totalWins;
        case DAILY_WINS:
            return achievements._totalDailyChallengeWins;
        case WINS_WITHOUT_UNDO:
            return achievements._winsWithoutUndo;
        case STREAK:
            return achievements._winningStreak;
        case POINTS:
            return achievements._totalScore;
        default:
            return std::nullopt;
    }
}

}  // namespace

// --- Giving

void StatisticsManager::GiveAchievementIfItWasNeverGivenBefore(EndGameStatsData& result,
                                                               AchievementType type) {
    // The flag is set even where the edition does not offer the achievement.
    const bool wasGiven = std::exchange(_achievements.*AchievementTable::Row(type).Flag, true);
    // The exchange above returns the old flag, so a second call for the same type ends here and
    // the event and the notification happen once at most until the flags are reset.
    if (wasGiven || !AchievementTable::IsOffered(type)) return;
    Guarded("achievement event", [&] { Registry().AnalyticsManager->SendAchievementEvent(type); });
    // The first win is reported as an event but gets no entry among the announced achievements.
    if (type == FIRST_WIN) return;
    result.Achievements.push_back(
        std::make_shared<EndGameNotificationData>(type, EndGameNotificationType::ACHIEVEMENT));
}

// Tests every row against this win and passes those reached to
// GiveAchievementIfItWasNeverGivenBefore, in the order of announcement, which becomes the order of
// the entries in the result. The counters in _achievements and the record must be updated for this
// win beforehand.
void StatisticsManager::RecordWinAchievements(EndGameStatsData& result, const InGameStatistics& inGameStats,
                                              const GameStartupData& gameData, int totalScore,
                                              const GameStatisticsAfter1_0_9& record) {
    const Win win{inGameStats, gameData, record, totalScore};
    const auto isReached = [&](const AchievementRow& row) {
        if (row.Measure == POINTS) return false;  // lost games give them too
        // An empty list means that no recorded game type is short of wins.
        if (row.Measure == WINS_IN_EACH_TYPE) return GamesLeftForAllGamesTypeAchievement(row.Goal).empty();
        // The daily counter may stand at its goal while another kind of game is won, so such a win
        // must not earn a daily achievement.
        if (row.Measure == DAILY_WINS && gameData.PlayMode != PlayMode::DAILY_CHALLENGE) return false;
        // The counter has to equal the goal: with a goal of 10 it is the win that brings it to 10
        // that counts. POINTS has a counter as well and is therefore ruled out before this step.
        if (const std::optional<int> counter = Counter(_achievements, row.Measure))
            return *counter == row.Goal;
        const SolitaireType game = gameData.SolitaireType;
        // A row without a game fits every game. Otherwise the game must be the row's own, except
        // that STOCK_OVER also accepts its relatives in the same family.
        const bool isItsGame = !row.Game || game == *row.Game ||
                               (row.Measure == STOCK_OVER && FamilyOf(game) == FamilyOf(*row.Game));
        return isItsGame && Reaches(win, row);
    };
    for (const AchievementRow& row : AchievementTable::RowsAsAnnounced()) {
        if (isReached(row)) GiveAchievementIfItWasNeverGivenBefore(result, row.Type);
    }
}

// Deals with the POINTS rows that RecordWinAchievements skips. It has no condition on winning, so
// it can serve lost games too. The total must exceed the goal: for 1000 points, 1000 is not enough
// and 1001 is.
void StatisticsManager::RecordTotalScoreAchievements(EndGameStatsData& result) {
    for (const AchievementRow& row : AchievementTable::Rows()) {
        if (row.Measure == POINTS && _achievements._totalScore > row.Goal)
            GiveAchievementIfItWasNeverGivenBefore(result, row.Type);
    }
}

std::vector<std::pair<SolitaireType, int>> StatisticsManager::GamesLeftForAllGamesTypeAchievement(
    int winsNeeded) const {
    // Keeps the order of _gamesStatistics. With 3 wins needed, a type with 1 win is listed with 2
    // and a type with 3 wins is left out; without any records the list is empty.
    std::vector<std::pair<SolitaireType, int>> left;
    for (const auto& record : _gamesStatistics) {
        if (record._totalWins < winsNeeded)
            left.emplace_back(record._solitaireType, winsNeeded - record._totalWins);
    }
    return left;
}

void StatisticsManager::ResetAchievements() {
    // Only the daily streak is carried over. All other counters and flags fall back to their
    // defaults, so achievements can be earned again.
    _achievements = {._dailyChallengeWinningStreak = _achievements._dailyChallengeWinningStreak};
    // Saving comes after the assignment so that the cleared state is what gets stored.
    Save();
    Registry().UIManager->ResetAchievements();
    ReportUse(WendleFeatureNames::RESET_ACHIEVEMENTS, "OK");
}

// --- Listing

std::vector<AchievementGroup> StatisticsManager::GetAchievementsDataForDisplay() const {
    std::vector<AchievementGroup> groups;
    for (const AchievementRow& row : AchievementTable::Rows()) {
        // Skipping before a group is opened keeps groups without entries out of the list.
        if (!AchievementTable::IsOffered(row.Type)) continue;
        // Only the latest group is compared, so rows of one difficulty have to be neighbours in
        // the table; otherwise that difficulty would get a second group.
        if (groups.empty() || groups.back().Difficulty != row.Difficulty)
            groups.push_back({row.Difficulty, {}});
        groups.back().Entries.push_back(DescribeAchievement(row));
    }
    return groups;
}

AchievementUiData StatisticsManager::DescribeAchievement(const AchievementRow& row) const {
    const BaseLocalization& texts = *CurrentLocalization();
    const GameStartupDataPtr& current = Registry().GameManager->CurrentGameData;
    AchievementUiData entry;
    entry.AchievementType = row.Type;
    entry.Header = texts.AchievementDescription(row.Type);
    // Falls back from the row's game to the current one, and to the default game when there is no
    // current game.
    entry.SolitaireType =
        row.Game.value_or(current ? current->SolitaireType : AppData::ApplicationParameters->DefaultGame);
    bool isAchieved = _achievements.*row.Flag;

    // Rows that match none of these branches keep the default progress of 0 out of 1. That
    // includes a WINS_IN_EACH_TYPE row already achieved, which needs no list of remaining games.
    if (const std::optional<int> counter = Counter(_achievements, row.Measure)) {
        entry.GamesCompleted = *counter;
        entry.TotalNumberOfGamesNeeded = row.Goal;
    } else if (row.Measure == TYPE_STREAK || row.Measure == TYPE_WITHOUT_UNDO) {
        // A type without a record counts as 0 reached.
        const auto* record = GetGameStatistics(entry.SolitaireType);
        const int reached = !record                      ? 0
                            : row.Measure == TYPE_STREAK ? record->_currentWinningStreak
                                                         : record->_totalWinsWithoutUndo;
        // A streak may have been typed in, so only the next win proves it.
        isAchieved |= row.Measure == TYPE_WITHOUT_UNDO && reached >= row.Goal;
        // The progress is capped at the goal: 7 reached with a goal of 5 shows as 5 of 5.
        entry.GamesCompleted = std::min(reached, row.Goal);
        entry.TotalNumberOfGamesNeeded = row.Goal;
    } else if (row.Measure == WINS_IN_EACH_TYPE && !isAchieved) {
        const auto left = GamesLeftForAllGamesTypeAchievement(row.Goal);
        entry.Info = texts.LeftToUnlockText(left);
        // Play leads to the first type still short of wins, replacing the game chosen above.
        if (!left.empty()) entry.SolitaireType = left.front().first;
        entry.TotalNumberOfGamesNeeded = static_cast<int>(AllSolitaireTypesWithStatistics().size());
        // Progress is counted in types, not wins: with 20 types and 3 of them left, it is 17 of
        // 20.
        entry.GamesCompleted = entry.TotalNumberOfGamesNeeded - static_cast<int>(left.size());
    }

    // Being achieved takes precedence, so an achieved daily row no longer opens the daily
    // challenges.
    entry.AchievementAction = isAchieved                  ? AchievementAction::ACHIEVED
                              : row.Measure == DAILY_WINS ? AchievementAction::OPEN_DAILY_CHALLENGES
                                                          : AchievementAction::NEW_GAME;
    if (row.Measure == DEAL_NUMBER) {
        entry.PlayMode = PlayMode::NUMBERED;
        entry.NumberedGameId = row.Goal;
    } else {
        // The lookup has to wait until here because SolitaireType may have changed above. A type
        // missing from the dictionary is dealt at random.
        const auto* parameters = Dictionaries::GamesDictionary().Find(entry.SolitaireType);
        entry.PlayMode = parameters && parameters->HasSolvableGames() ? PlayMode::SOLVABLE : PlayMode::RANDOM;
    }
    return entry;
}
