#include "Books.h"
#include "core/EnumName.h"
#include "endgame/achievements/AchievementTable.h"
#include "endgame/achievements/AchievementType.h"
#include "endgame/statistics/SavedPlayerStatistics.h"

namespace {

using enum SolitaireType;
using enum AchievementType;
using Given = std::vector<AchievementType>;

Given GivenBy(const EndGameStatsData& result) {
    Given given;
    for (const auto& one : result.Achievements) given.push_back(*one->AchievementType);
    return given;
}

using Achieving = Books;

TEST_F(Achieving, FeatsAreGivenFromTheirLimitOnAndOnce) {
    const struct {
        Ended justNot, enough;
        Given given;
    } cases[] = {
        {{.type = SPIDER_SUIT1, .moves = 110},
         {.type = SPIDER_SUIT1, .moves = 109},
         {SPIDER_1_SUIT_UNDER_110_MOVES}},
        {{.type = SPIDER_SUIT2, .time = 300},
         {.type = SPIDER_SUIT2, .time = 299},
         {SPIDER_2_SUIT_UNDER_5_MINUTES}},
        {{.type = CLASSIC_FREECELL, .time = 180, .number = 285},
         {.type = CLASSIC_FREECELL, .time = 179, .mode = PlayMode::NUMBERED, .number = 285},
         {FREECELL_UNDER_3_MINUTES, FREECELL_GAME_NUMBER_285_WON}},
        {{.type = MEMORY, .moves = 45}, {.type = MEMORY, .moves = 44}, {MEMORY_WON_UNDER_70_MOVES}},
        {{.type = MEMORY, .moves = 32}, {.type = MEMORY, .moves = 31}, {MEMORY_WON_UNDER_55_MOVES}},
        {{.type = CLASSIC_YUKON, .score = 3000},
         {.type = CLASSIC_YUKON, .score = 3001},
         {SCORE_OVER_3000_POINTS_IN_YUKON}},
        {{.type = VEGAS_3_CARDS, .score = 400},
         {.type = VEGAS_3_CARDS, .score = 1100},
         {VEGAS_2_WINS_STREAK, REACH_500_CUMULATIVE_VEGAS_POINTS, REACH_1500_CUMULATIVE_VEGAS_POINTS}},
    };
    const auto featsOf = [](const Ended& ended) {
        Given given = GivenBy(Win(ended));
        std::erase_if(given, [](AchievementType type) { return !AchievementTable::Row(type).Game; });
        return given;
    };
    for (const auto& [justNot, enough, given] : cases) {
        SCOPED_TRACE(EnumName(enough.type));
        EXPECT_EQ(featsOf(justNot), Given{});
        EXPECT_EQ(featsOf(enough), given);
        EXPECT_EQ(featsOf(enough), Given{});
    }
}

TEST_F(Achieving, KlondikeAndGolfAskWhatBecameOfTheStock) {
    const auto gives = [](const Ended& ended, AchievementType type) {
        return std::ranges::count(GivenBy(Win(ended)), type) == 1;
    };
    const Ended onePass{.type = KLONDIKE_1_CARD, .redeals = 0};
    ASSERT_TRUE(game.Manager().IsFirstGameSinceInstall());
    EXPECT_FALSE(gives(onePass, KLONDIKE_1_DECK_WIN_WITHOUT_REDEALS));
    game.Deal(CLASSIC_FREECELL, 1);  // it has no stock
    EXPECT_FALSE(gives({.type = KLONDIKE_1_CARD, .redeals = 1}, KLONDIKE_1_DECK_WIN_WITHOUT_REDEALS));
    EXPECT_TRUE(gives(onePass, KLONDIKE_1_DECK_WIN_WITHOUT_REDEALS));
    EXPECT_FALSE(gives({.type = EASY_GOLF}, GOLF_WIN_WITH_MORE_THAN_5_CARDS_IN_THE_STOCK));
    game.Deal(EASY_GOLF, 1);
    EXPECT_TRUE(gives({.type = EASY_GOLF}, GOLF_WIN_WITH_MORE_THAN_5_CARDS_IN_THE_STOCK));
}

TEST_F(Achieving, CountsAreAnnouncedInTheirOrder) {
    const Ended daily{.score = 2500, .undos = 0, .mode = PlayMode::DAILY_CHALLENGE};
    EXPECT_EQ(GivenBy(Win(daily)), Given{});
    EXPECT_TRUE(Statistics().GetDataToPersistOnQuit()->Achievements._firstWin);
    for (int win = 2; win < 10; ++win)
        EXPECT_EQ(GivenBy(Win(daily)), win == 3 ? Given{WINS_STREAK_3} : Given{});
    EXPECT_EQ(GivenBy(Win(daily)),
              (Given{DAILY_CHALLENGE_WINS_10, WINS_10, WINS_STREAK_10, WINS_WITHOUT_UNDO_10}));
    EXPECT_EQ(GivenBy(Lose({.score = 1})), Given{POINTS_25000});
}

TEST_F(Achieving, TheListTellsWhatIsLeftAndWhichGameHelps) {
    const auto entry = [](AchievementType type) {
        for (const AchievementGroup& group : Statistics().GetAchievementsDataForDisplay()) {
            const auto found = std::ranges::find(group.Entries, type, &AchievementUiData::AchievementType);
            if (found != group.Entries.end()) return *found;
        }
        throw std::runtime_error("not listed");
    };
    for (const AchievementType type : EnumMembers<AchievementType>()) EXPECT_NE(entry(type).Header, "");
    for (const SolitaireType type : StatisticsManager::AllSolitaireTypesWithStatistics())
        Record(type)._totalWins = type != SCORPION;
    Record(CLASSIC_FREECELL)._totalWinsWithoutUndo = 12;
    EXPECT_EQ(entry(WIN_10_FREECELL_WITHOUT_UNDO).AchievementAction, AchievementAction::ACHIEVED);
    Statistics().UpdateStreakForSpecificGame(CLASSIC_FREECELL, 30);
    EXPECT_EQ(entry(CLASSIC_FREECELL_20_WINS_STREAK).AchievementAction, AchievementAction::NEW_GAME);
    EXPECT_EQ(entry(CLASSIC_FREECELL_20_WINS_STREAK).GamesCompleted, 20);
    EXPECT_EQ(entry(DAILY_CHALLENGE_WINS_10).AchievementAction, AchievementAction::OPEN_DAILY_CHALLENGES);
    EXPECT_EQ(entry(REACH_500_CUMULATIVE_VEGAS_POINTS).PlayMode, PlayMode::RANDOM);
    const AchievementUiData each = entry(ONE_WIN_OF_EACH_GAME_TYPE);
    EXPECT_EQ(each.SolitaireType, SCORPION);
    EXPECT_EQ(each.TotalNumberOfGamesNeeded - each.GamesCompleted, 1);
    EXPECT_EQ(GivenBy(Win({.type = SCORPION})), Given{ONE_WIN_OF_EACH_GAME_TYPE});
}

class SpiderEdition : public Books {
  protected:
    SpiderEdition() : Books({.edition = ApplicationType::ANDROID_DREVIK}) {}
};

TEST_F(SpiderEdition, ListsAndAnnouncesOnlyItsOwn) {
    std::vector<size_t> sizes;
    for (const auto& group : Statistics().GetAchievementsDataForDisplay())
        sizes.push_back(group.Entries.size());
    EXPECT_EQ(sizes, (std::vector<size_t>{6, 5, 7, 5}));
    for (const SolitaireType type : StatisticsManager::AllSolitaireTypesWithStatistics())
        Record(type)._totalWins = 1;
    EXPECT_EQ(GivenBy(Win({.type = SPIDER_SUIT4})), Given{SPIDER_4_SUITS_WIN});
    EXPECT_TRUE(Statistics().GetDataToPersistOnQuit()->Achievements._1WinOfEachGameType);
}

}  // namespace
