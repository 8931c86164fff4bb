#include "endgame/achievements/AchievementTable.h"

#include "core/AppData.h"
#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "core/tables/Dictionaries.h"
#include "endgame/achievements/AchievementType.h"

namespace {

using enum AchievementType;
using enum AchievementDifficulty;
using enum AchievementMeasure;
using enum SolitaireType;
using A = Achievements;

// clang-format off
constexpr AchievementRow ROWS[] = {
    {FIRST_WIN,                                    EASY,           FEAT,                      1, {},                &A::_firstWin},
    {WINS_10,                                      EASY,           WINS,                     10, {},                &A::_10Wins},
    {DAILY_CHALLENGE_WINS_10,                      EASY,           DAILY_WINS,               10, {},                &A::_10DailyChallengeWins},
    {WINS_WITHOUT_UNDO_10,                         EASY,           WINS_WITHOUT_UNDO,        10, {},                &A::_10WinsWithoutUndo},
    {WINS_STREAK_3,                                EASY,           STREAK,                    3, {},                &A::_3WinsStreak},
    {POINTS_25000,                                 EASY,           POINTS,               25'000, {},                &A::_25000Points},

    {WINS_100,                                     MEDIUM,         WINS,                    100, {},                &A::_100Wins},
    {DAILY_CHALLENGE_WINS_100,                     MEDIUM,         DAILY_WINS,              100, {},                &A::_100DailyChallengeWins},
    {WINS_STREAK_10,                               MEDIUM,         STREAK,                   10, {},                &A::_10WinsStreak},
    {POINTS_100000,                                MEDIUM,         POINTS,              100'000, {},                &A::_100000Points},
    {SPIDER_4_SUITS_WIN,                           MEDIUM,         FEAT,                      1, SPIDER_SUIT4,      &A::_spider4SuitsWin},
    {FREECELL_UNDER_3_MINUTES,                     MEDIUM,         FEAT,                      1, CLASSIC_FREECELL,  &A::_freecellUnder3Minutes},
    {WIN_10_FREECELL_WITHOUT_UNDO,                 MEDIUM,         TYPE_WITHOUT_UNDO,        10, CLASSIC_FREECELL,  &A::_win10FreecellWithoutUndo},
    {WIN_10_YUKON_WITHOUT_UNDO,                    MEDIUM,         TYPE_WITHOUT_UNDO,        10, CLASSIC_YUKON,     &A::_win10YukonWithoutUndo},
    {FORTY_THIEVES_3_WINS_STREAK,                  MEDIUM,         TYPE_STREAK,               3, FORTY_THIEVES,     &A::_fortyThieves3WinsStreak},
    {GOLF_WIN_WITH_MORE_THAN_5_CARDS_IN_THE_STOCK, MEDIUM,         FEAT,                      1, CLASSIC_GOLF,      &A::_golfWinWithMoreThan5CardsInTheStock},
    {REACH_500_CUMULATIVE_VEGAS_POINTS,            MEDIUM,         FEAT,                      1, VEGAS_3_CARDS,     &A::_reach500CumulativeVegasPoints},
    {SCORE_OVER_3000_POINTS_IN_YUKON,              MEDIUM,         FEAT,                      1, CLASSIC_YUKON,     &A::_scoreOver3000PointsInYukon},
    {SCORE_OVER_3100_POINTS_IN_RUSSIAN,            MEDIUM,         FEAT,                      1, RUSSIAN_SOLITAIRE, &A::_scoreOver3100PointsInRussian},
    {SCORE_OVER_3100_POINTS_IN_ALASKA,             MEDIUM,         FEAT,                      1, ALASKA_SOLITAIRE,  &A::_scoreOver3100PointsInAlaska},
    {MEMORY_WON_UNDER_70_MOVES,                    MEDIUM,         FEAT,                      1, MEMORY,            &A::_memoryWonUnder70Moves},

    {WINS_500,                                     HARD,           WINS,                    500, {},                &A::_500Wins},
    {WINS_STREAK_25,                               HARD,           STREAK,                   25, {},                &A::_25WinsStreak},
    {WINS_WITHOUT_UNDO_100,                        HARD,           WINS_WITHOUT_UNDO,       100, {},                &A::_100WinsWithoutUndo},
    {POINTS_MILLION,                               HARD,           POINTS,            1'000'000, {},                &A::_1MillionPoints},
    {ONE_WIN_OF_EACH_GAME_TYPE,                    HARD,           WINS_IN_EACH_TYPE,         1, {},                &A::_1WinOfEachGameType},
    {KLONDIKE_1_DECK_WIN_WITHOUT_REDEALS,          HARD,           FEAT,                      1, KLONDIKE_1_CARD,   &A::_klondike1DeckWinWithoutRedeals},
    {VEGAS_2_WINS_STREAK,                          HARD,           FEAT,                      1, VEGAS_3_CARDS,     &A::_vegas2WinsStreak},
    {REACH_1500_CUMULATIVE_VEGAS_POINTS,           HARD,           FEAT,                      1, VEGAS_3_CARDS,     &A::_reach1500CumulativeVegasPoints},
    {SPIDER_1_SUIT_UNDER_110_MOVES,                HARD,           FEAT,                      1, SPIDER_SUIT1,      &A::_spider1SuitUnder110Moves},
    {SPIDER_2_SUIT_UNDER_5_MINUTES,                HARD,           FEAT,                      1, SPIDER_SUIT2,      &A::_spider2SuitUnder5Minutes},
    {SPIDER_2_SUITS_10_WINS_STREAK,                HARD,           TYPE_STREAK,              10, SPIDER_SUIT2,      &A::_spider2Suits10WinsStreak},
    {CLASSIC_FREECELL_20_WINS_STREAK,              HARD,           TYPE_STREAK,              20, CLASSIC_FREECELL,  &A::_classicFreecell20WinsStreak},
    {WIN_10_FORTY_THIEVES_WITHOUT_UNDO,            HARD,           TYPE_WITHOUT_UNDO,        10, FORTY_THIEVES,     &A::_win10FortyThievesWithoutUndo},
    {MEMORY_WON_UNDER_55_MOVES,                    HARD,           FEAT,                      1, MEMORY,            &A::_memoryWonUnder55Moves},
    {THREE_WINS_OF_EACH_GAME_TYPE,                 HARD,           WINS_IN_EACH_TYPE,         3, {},                &A::_3WinsOfEachGameType},

    {FREECELL_GAME_NUMBER_169_WON,                 FREECELL_GAMES, DEAL_NUMBER,             169, CLASSIC_FREECELL,  &A::_freecellGameNumber169Won},
    {FREECELL_GAME_NUMBER_178_WON,                 FREECELL_GAMES, DEAL_NUMBER,             178, CLASSIC_FREECELL,  &A::_freecellGameNumber178Won},
    {FREECELL_GAME_NUMBER_285_WON,                 FREECELL_GAMES, DEAL_NUMBER,             285, CLASSIC_FREECELL,  &A::_freecellGameNumber258Won},
    {FREECELL_GAME_NUMBER_454_WON,                 FREECELL_GAMES, DEAL_NUMBER,             454, CLASSIC_FREECELL,  &A::_freecellGameNumber454Won},
    {FREECELL_GAME_NUMBER_617_WON,                 FREECELL_GAMES, DEAL_NUMBER,             617, CLASSIC_FREECELL,  &A::_freecellGameNumber617Won},
    {FREECELL_GAME_NUMBER_718_WON,                 FREECELL_GAMES, DEAL_NUMBER,             718, CLASSIC_FREECELL,  &A::_freecellGameNumber718Won},
    {FREECELL_GAME_NUMBER_1941_WON,                FREECELL_GAMES, DEAL_NUMBER,            1941, CLASSIC_FREECELL,  &A::_freecellGameNumber1941Won},
    {FREECELL_GAME_NUMBER_2081_WON,                FREECELL_GAMES, DEAL_NUMBER,            2081, CLASSIC_FREECELL,  &A::_freecellGameNumber2081Won},
    {FREECELL_GAME_NUMBER_2240_WON,                FREECELL_GAMES, DEAL_NUMBER,            2240, CLASSIC_FREECELL,  &A::_freecellGameNumber2240Won},
    {FREECELL_GAME_NUMBER_31465_WON,               FREECELL_GAMES, DEAL_NUMBER,           31465, CLASSIC_FREECELL,  &A::_freecellGameNumber31465Won},

    {WINS_STREAK_50,                               UNLIMATE,       STREAK,                   50, {},                &A::_50WinsStreak},
    {DAILY_CHALLENGE_WINS_365,                     UNLIMATE,       DAILY_WINS,              365, {},                &A::_365DailyChallengeWins},
    {POINTS_TWO_MILLIONS,                          UNLIMATE,       POINTS,            2'000'000, {},                &A::_2MillionPoints},
    {POINTS_FIVE_MILLIONS,                         UNLIMATE,       POINTS,            5'000'000, {},                &A::_5MillionPoints},
    {REACH_3000_CUMULATIVE_VEGAS_POINTS,           UNLIMATE,       FEAT,                      1, VEGAS_3_CARDS,     &A::_reach3000CumulativeVegasPoints},
    {SPIDER_4_SUITS_5_WINS_STREAK,                 UNLIMATE,       TYPE_STREAK,               5, SPIDER_SUIT4,      &A::_spider4Suits5WinsStreak},
};
// clang-format on

}  // namespace

std::span<const AchievementRow> AchievementTable::Rows() { return ROWS; }

const AchievementRow& AchievementTable::Row(AchievementType type) {
    const auto* row = std::ranges::find(ROWS, type, &AchievementRow::Type);
    if (row == std::end(ROWS)) throw std::out_of_range("no such achievement");
    return *row;
}

bool AchievementTable::IsOffered(AchievementType type) {
    const auto* editions = Dictionaries::AchievementsDictionary().Find(type);
    return editions && Contains(*editions, AppData::ApplicationType);
}
