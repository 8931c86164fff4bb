// When achievements are given, and how they are listed.
#include "core/AppData.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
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

// What the achievements of single games ask about a win.
struct Win {
    const InGameStatistics& game;
    const GameStatisticsAfter1_0_9& record;
    int score;       // with bonuses
    int dealNumber;  // of a numbered game, else -1
    int cardsInStock;
    bool isFirstSinceInstall;
};

struct Feat {
    SolitaireType game;
    AchievementType type;
    bool (*holds)(const Win& win, int goal);
};

bool HasStreak(const Win& win, int goal) { return win.record._currentWinningStreak >= goal; }
bool HasWinsWithoutUndo(const Win& win, int goal) { return win.record._totalWinsWithoutUndo >= goal; }
bool IsDeal(const Win& win, int goal) { return win.dealNumber == goal; }
bool Always(const Win&, int) { return true; }
bool HadNoRedeal(const Win& win, int) { return win.game.StockRedeals == 0 && !win.isFirstSinceInstall; }
// clang-format off
template <int N> bool MovesUnder(const Win& win, int) { return win.game.Moves < N; }
template <int N> bool SecondsUnder(const Win& win, int) { return win.game.Timer < N; }
template <int N> bool ScoreOver(const Win& win, int) { return win.score > N; }
template <int N> bool StockOver(const Win& win, int) { return win.cardsInStock > N; }
template <int N> bool StreakOf(const Win& win, int) { return HasStreak(win, N); }
template <int N> bool CumulativeOf(const Win& win, int) { return win.record._vegasCurrentCumulativeScore >= N; }

// In the order in which they are announced. The two Memory feats are named after limits that were changed
// later.
constexpr Feat FEATS[] = {
    {KLONDIKE_1_CARD,   KLONDIKE_1_DECK_WIN_WITHOUT_REDEALS,          HadNoRedeal},
    {SPIDER_SUIT1,      SPIDER_1_SUIT_UNDER_110_MOVES,                MovesUnder<110>},
    {SPIDER_SUIT2,      SPIDER_2_SUIT_UNDER_5_MINUTES,                SecondsUnder<300>},
    {SPIDER_SUIT2,      SPIDER_2_SUITS_10_WINS_STREAK,                HasStreak},
    {SPIDER_SUIT4,      SPIDER_4_SUITS_WIN,                           Always},
    {SPIDER_SUIT4,      SPIDER_4_SUITS_5_WINS_STREAK,                 HasStreak},
    {CLASSIC_FREECELL,  FREECELL_UNDER_3_MINUTES,                     SecondsUnder<180>},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_169_WON,                 IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_178_WON,                 IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_285_WON,                 IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_454_WON,                 IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_617_WON,                 IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_718_WON,                 IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_1941_WON,                IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_2081_WON,                IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_2240_WON,                IsDeal},
    {CLASSIC_FREECELL,  FREECELL_GAME_NUMBER_31465_WON,               IsDeal},
    {CLASSIC_FREECELL,  CLASSIC_FREECELL_20_WINS_STREAK,              HasStreak},
    {CLASSIC_FREECELL,  WIN_10_FREECELL_WITHOUT_UNDO,                 HasWinsWithoutUndo},
    {CLASSIC_YUKON,     SCORE_OVER_3000_POINTS_IN_YUKON,              ScoreOver<3000>},
    {CLASSIC_YUKON,     WIN_10_YUKON_WITHOUT_UNDO,                    HasWinsWithoutUndo},
    {RUSSIAN_SOLITAIRE, SCORE_OVER_3100_POINTS_IN_RUSSIAN,            ScoreOver<3100>},
    {ALASKA_SOLITAIRE,  SCORE_OVER_3100_POINTS_IN_ALASKA,             ScoreOver<3100>},
    {FORTY_THIEVES,     FORTY_THIEVES_3_WINS_STREAK,                  HasStreak},
    {FORTY_THIEVES,     WIN_10_FORTY_THIEVES_WITHOUT_UNDO,            HasWinsWithoutUndo},
    {VEGAS_3_CARDS,     VEGAS_2_WINS_STREAK,                          StreakOf<2>},
    {VEGAS_3_CARDS,     REACH_500_CUMULATIVE_VEGAS_POINTS,            CumulativeOf<500>},
    {VEGAS_3_CARDS,     REACH_1500_CUMULATIVE_VEGAS_POINTS,           CumulativeOf<1500>},
    {VEGAS_3_CARDS,     REACH_3000_CUMULATIVE_VEGAS_POINTS,           CumulativeOf<3000>},
    {MEMORY,            MEMORY_WON_UNDER_55_MOVES,                    MovesUnder<32>},
    {MEMORY,            MEMORY_WON_UNDER_70_MOVES,                    MovesUnder<45>},
    {CLASSIC_GOLF,      GOLF_WIN_WITH_MORE_THAN_5_CARDS_IN_THE_STOCK, StockOver<5>},
    {EASY_GOLF,         GOLF_WIN_WITH_MORE_THAN_5_CARDS_IN_THE_STOCK, StockOver<5>},
};
// clang-format on

int CardsInStock() {
    const auto& game = Singletons::Instance()->Game;
    return game && game->Stock ? game->Stock->CardsCount() : 0;
}

// The counter over all games that a measure means; none for the other measures.
std::optional<int> Counter(const Achievements& achievements, AchievementMeasure measure) {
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
    if (wasGiven || !AchievementTable::IsOffered(type)) return;
    Guarded("achievement event",
            [&] { Singletons::Instance()->AnalyticsManager->SendAchievementEvent(type); });
    if (type == FIRST_WIN) return;
    result.Achievements.push_back(
        std::make_shared<EndGameNotificationData>(type, EndGameNotificationType::ACHIEVEMENT));
}

void StatisticsManager::RecordWinAchievements(EndGameStatsData& result, const InGameStatistics& inGameStats,
                                              const GameStartupData& gameData, int totalScore,
                                              const GameStatisticsAfter1_0_9& record) {
    const auto giveAtGoal = [&](AchievementMeasure measure) {
        for (const AchievementRow& row : AchievementTable::Rows()) {
            if (row.Measure == measure && Counter(_achievements, measure) == row.Goal)
                GiveAchievementIfItWasNeverGivenBefore(result, row.Type);
        }
    };
    if (gameData.PlayMode == PlayMode::DAILY_CHALLENGE) giveAtGoal(DAILY_WINS);
    if (_achievements._totalWins == 1) GiveAchievementIfItWasNeverGivenBefore(result, FIRST_WIN);
    for (const AchievementMeasure measure : {WINS, STREAK, WINS_WITHOUT_UNDO}) giveAtGoal(measure);

    const Win win{.game = inGameStats,
                  .record = record,
                  .score = totalScore,
                  .dealNumber = gameData.PlayMode == PlayMode::NUMBERED ? gameData.NumberedGameId : -1,
                  .cardsInStock = CardsInStock(),
                  .isFirstSinceInstall = Singletons::Instance()->GameManager->IsFirstGameSinceInstall()};
    for (const Feat& feat : FEATS) {
        if (feat.game == gameData.SolitaireType && feat.holds(win, AchievementTable::Row(feat.type).Goal))
            GiveAchievementIfItWasNeverGivenBefore(result, feat.type);
    }

    for (const AchievementRow& row : AchievementTable::Rows()) {
        if (row.Measure == WINS_IN_EACH_TYPE && GamesLeftForAllGamesTypeAchievement(row.Goal).empty())
            GiveAchievementIfItWasNeverGivenBefore(result, row.Type);
    }
}

void StatisticsManager::RecordTotalScoreAchievements(EndGameStatsData& result) {
    for (const AchievementRow& row : AchievementTable::Rows()) {
        if (row.Measure == POINTS && _achievements._totalScore > row.Goal)
            GiveAchievementIfItWasNeverGivenBefore(result, row.Type);
    }
}

std::vector<std::pair<SolitaireType, int>> StatisticsManager::GamesLeftForAllGamesTypeAchievement(
    int winsNeeded) const {
    std::vector<std::pair<SolitaireType, int>> left;
    for (const auto& record : _gamesStatistics) {
        if (record._totalWins < winsNeeded)
            left.emplace_back(record._solitaireType, winsNeeded - record._totalWins);
    }
    return left;
}

void StatisticsManager::ResetAchievements() {
    _achievements = {._dailyChallengeWinningStreak = _achievements._dailyChallengeWinningStreak};
    Save();
    Singletons::Instance()->UIManager->ResetAchievements();
    ReportUse(WendleFeatureNames::RESET_ACHIEVEMENTS, "OK");
}

// --- Listing

std::vector<AchievementGroup> StatisticsManager::GetAchievementsDataForDisplay() const {
    std::vector<AchievementGroup> groups;
    for (const AchievementRow& row : AchievementTable::Rows()) {
        if (!AchievementTable::IsOffered(row.Type)) continue;
        if (groups.empty() || groups.back().Difficulty != row.Difficulty)
            groups.push_back({row.Difficulty, {}});
        groups.back().Entries.push_back(DescribeAchievement(row));
    }
    return groups;
}

AchievementUiData StatisticsManager::DescribeAchievement(const AchievementRow& row) const {
    const BaseLocalization& texts = *CurrentLocalization();
    const GameStartupDataPtr& current = Singletons::Instance()->GameManager->CurrentGameData;
    AchievementUiData entry;
    entry.AchievementType = row.Type;
    entry.Header = texts.AchievementDescription(row.Type);
    entry.SolitaireType =
        row.Game.value_or(current ? current->SolitaireType : AppData::ApplicationParameters->DefaultGame);
    bool isAchieved = _achievements.*row.Flag;

    if (const std::optional<int> counter = Counter(_achievements, row.Measure)) {
        entry.GamesCompleted = *counter;
        entry.TotalNumberOfGamesNeeded = row.Goal;
    } else if (row.Measure == TYPE_STREAK || row.Measure == TYPE_WITHOUT_UNDO) {
        const auto* record = GetGameStatistics(entry.SolitaireType);
        const int reached = !record                      ? 0
                            : row.Measure == TYPE_STREAK ? record->_currentWinningStreak
                                                         : record->_totalWinsWithoutUndo;
        isAchieved = isAchieved || reached >= row.Goal;
        if (!isAchieved) {
            entry.GamesCompleted = reached;
            entry.TotalNumberOfGamesNeeded = row.Goal;
        }
    } else if (row.Measure == WINS_IN_EACH_TYPE && !isAchieved) {
        const auto left = GamesLeftForAllGamesTypeAchievement(row.Goal);
        entry.Info = texts.LeftToUnlockText(left);
        if (!left.empty()) entry.SolitaireType = left.front().first;
        entry.TotalNumberOfGamesNeeded = static_cast<int>(AllSolitaireTypesWithStatistics().size());
        entry.GamesCompleted = entry.TotalNumberOfGamesNeeded - static_cast<int>(left.size());
    }

    entry.AchievementAction = isAchieved                  ? AchievementAction::ACHIEVED
                              : row.Measure == DAILY_WINS ? AchievementAction::OPEN_DAILY_CHALLENGES
                                                          : AchievementAction::NEW_GAME;
    if (row.Measure == DEAL_NUMBER) {
        entry.PlayMode = PlayMode::NUMBERED;
        entry.NumberedGameId = row.Goal;
    } else {
        const auto* parameters = Dictionaries::GamesDictionary().Find(entry.SolitaireType);
        entry.PlayMode = parameters && parameters->HasSolvableGames() ? PlayMode::SOLVABLE : PlayMode::RANDOM;
    }
    return entry;
}
