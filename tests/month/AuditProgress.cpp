/*
 * Recalculates statistics, achievements, solved challenges, journeys and rewards from the ledger
 * and compares them with what the game's managers hold. AuditProgress has the daily and weekly
 * figures reset, takes the statistics, and checks the record of each solitaire type against the
 * booked games of that type. Journey levels are separated at the start, and among the statistics
 * they count only towards the journey figures. Achievements, journeys and rewards follow once,
 * across the types. The filters keep the order of the games, on which the streaks and the list of
 * last games depend.
 */
#include <gtest/gtest.h>

#include "ads/AdType.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/SavedPlayerStatistics.h"
#include "endgame/statistics/StatisticsManager.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/masters/MastersWayManager.h"
#include "month/Audit.h"
#include "month/Ledger.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/CollectiblesAlbumsUiData.h"
#include "rewards/albums/SolStoriesManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "rewards/themes/ThemesRewardsUIData.h"

namespace {

using Game = PlayedGame;
using Games = std::vector<PlayedGame>;
using Record = GameStatisticsAfter1_0_9;

// Takes the list by value and removes from that copy what fails the test, so the caller's list is
// untouched and the order of the rest is kept.
Games Only(Games games, const Ledger::GameTest& test) {
    std::erase_if(games, std::not_fn(test));
    return games;
}

Games InMode(const Games& games, PlayMode mode) {
    return Only(games, [=](const Game& game) { return game.mode == mode; });
}

// Both are 0 if there is no game.
int Most(const Games& games, int Game::*figure) {
    // The range algorithms need at least one element, so the empty list has to be caught first.
    return games.empty() ? 0 : std::ranges::max(games, {}, figure).*figure;
}
int Least(const Games& games, int Game::*figure) {
    return games.empty() ? 0 : std::ranges::min(games, {}, figure).*figure;
}

// Bonuses count only for a win: with a score of 500, or 800 with bonuses, a won game is worth 800
// and any other 500.
int Points(const Game& game) { return game.IsWon() ? game.scoreWithBonuses : game.score; }
bool IsWonWithoutUndo(const Game& game) { return game.IsWon() && game.undos == 0; }

// --- Statistics

// One tab of the statistics screen.
struct Period {
    // AuditPeriods fills these fields by position. Most are plain integers, so a changed order
    // would still compile and compare the wrong figures.
    int dealt, played, wins, winsWithoutUndo, streak, longestStreak, points, moves;
    float seconds;
    int highestScore, fewestMoves, fastestWin;
};

// The games must come in the order of play, or the streaks would come out differently.
void AuditPeriod(const char* name, const Period& shown, const Games& games) {
    SCOPED_TRACE(name);
    // The three records at the end are taken from wins alone, so they are due to be 0 as long as
    // nothing is won.
    const Games wins = Only(games, &Game::IsWon);
    EXPECT_EQ(shown.dealt, std::ssize(games));
    EXPECT_EQ(shown.played, Count(games, &Game::IsPlayed));
    EXPECT_EQ(shown.wins, std::ssize(wins));
    EXPECT_EQ(shown.winsWithoutUndo, Count(games, IsWonWithoutUndo));
    EXPECT_EQ(shown.streak, StreakOf(games).current);
    EXPECT_EQ(shown.longestStreak, StreakOf(games).longest);
    EXPECT_EQ(shown.points, Sum(games, Points));
    EXPECT_EQ(shown.moves, Sum(games, &Game::moves));
    // The game adds up its time as a float, while the ledger's sum is compared as whole seconds,
    // hence the rounding.
    EXPECT_EQ(std::lround(shown.seconds), Sum(games, &Game::seconds));
    EXPECT_EQ(shown.highestScore, Most(wins, &Game::scoreWithBonuses));
    EXPECT_EQ(shown.fewestMoves, Least(wins, &Game::moves));
    EXPECT_EQ(shown.fastestWin, Least(wins, &Game::seconds));
}

// Fills the same Period from three sets of fields. A game belongs to the day and week in which it
// ended, so one that was dealt before midnight and ended after it counts for the new day.
void AuditPeriods(const Record& r, const Games& counted, DateTime now) {
    const auto since = [&](DateTime start) {
        return Only(counted, [=](const Game& game) { return game.endedAt >= start; });
    };
    AuditPeriod("all time",
                {r._totalDealt, r._totalPlayed, r._totalWins, r._totalWinsWithoutUndo,
                 r._currentWinningStreak, r._longestWinningStreak, r._totalScore, r._totalMoves, r._totalTime,
                 r._highestScore, r._fewestMovesToWin, r._fastestTimeToWin},
                counted);
    // The week begins on the day whose DayOfWeek is 1. A value of 3 goes back (3 + 6) % 7 = 2
    // days, 1 goes back none, and 0 goes back 6.
    AuditPeriod("this week",
                {r._weeklyDealt, r._weeklyPlayed, r._weeklyWins, r._weeklyWinsWithoutUndo,
                 r._weeklyCurrentWinningStreak, r._weeklyLongestWinningStreak, r._weeklyScore, r._weeklyMoves,
                 r._weeklyTime, r._weeklyHighestScore, r._weeklyFewestMovesToWin, r._weeklyFastestTimeToWin},
                since(now.Date().AddDays(-((now.DayOfWeek() + 6) % 7))));
    AuditPeriod("today",
                {r._dailyDealt, r._dailyPlayed, r._dailyWins, r._dailyWinsWithoutUndo,
                 r._dailyCurrentWinningStreak, r._dailyLongestWinningStreak, r._dailyScore, r._dailyMoves,
                 r._dailyTime, r._dailyHighestScore, r._dailyFewestMovesToWin, r._dailyFastestTimeToWin},
                since(now.Date()));
}

// The last games are compared line by line, but of the best scores only their number is.
void AuditLists(const Record& record, const Games& games) {
    using Line = std::tuple<PlayMode, int, int, int, GameEndType>;
    std::vector<Line> listed, played;
    for (const GamePerformance& game : record._lastGames.savedGamePerformance)
        listed.emplace_back(game.Mode, game.Score, game.Time, game.Moves, game.GameEndType);
    for (const Game& game : Only(games, &Game::IsPlayed)) {
        // A played game that was neither won nor restarted is expected as LOST, whatever else
        // ended it.
        const GameEndType end = game.IsWon()                       ? GameEndType::WON
                                : game.ending == Ending::RESTARTED ? GameEndType::RESTARTED
                                                                   : GameEndType::LOST;
        // Inserting at the front turns the order round, because the game lists its newest game
        // first.
        played.emplace(played.begin(), game.mode, Points(game), game.seconds, game.moves, end);
    }
    // After the reversal the oldest games are at the end, so this cuts them off: of 70 played
    // games the newest 50 stay. The minimum keeps a shorter list from being filled up with empty
    // lines.
    played.resize(std::min<size_t>(played.size(), 50));
    EXPECT_EQ(listed, played);
    EXPECT_EQ(std::ssize(record._bestScores.savedGamePerformance), std::min(Count(games, &Game::IsWon), 50));
}

void AuditMode(const char* name, int plays, int wins, int seconds, const Games& games) {
    SCOPED_TRACE(name);
    EXPECT_EQ(plays, Count(games, &Game::IsPlayed));
    EXPECT_EQ(wins, Count(games, &Game::IsWon));
    // The time here comes from SecondsPlayed, whereas AuditPeriod adds up the seconds field.
    EXPECT_EQ(seconds, Sum(games, &Game::SecondsPlayed));
}

// The figures that are never shown, but reported.
void AuditReports(const Record& r, const Games& games, const Games& levels) {
    // The games handed in contain no journey levels, so "all modes" does not include journeys;
    // those are checked from the separate list of levels.
    AuditMode("all modes", r._intTotalPlayed, r._intTotalWins, r._intTotalTime, games);
    // The game keeps solvable, random and numbered deals apart, but here only their sum is
    // compared. On the ledger's side a negative challenge marks these games.
    AuditMode("single games", r._intTotalSolvablePlays + r._intTotalRandomPlays + r._intTotalNumberedPlays,
              r._intTotalSolvableWins + r._intTotalRandomWins + r._intTotalNumberedWins,
              r._intTotalSolvableTime + r._intTotalRandomTime + r._intTotalNumberedTime,
              Only(games, [](const Game& game) { return game.challenge < 0; }));
    AuditMode("daily challenges", r._intTotalDailyPlays, r._intTotalDailyWins, r._intTotalDailyTime,
              InMode(games, PlayMode::DAILY_CHALLENGE));
    AuditMode("Masters Way", r._intTotalMastersPlays, r._intTotalMastersWins, r._intTotalMastersTime,
              InMode(games, PlayMode::MASTERS_WAY));
    AuditMode("journeys", r._intTotalJourneyPlays, r._intTotalJourneyWins, r._intTotalJourneyTime, levels);
    EXPECT_EQ(r._intTotalDealt, std::ssize(games));
    EXPECT_EQ(r._intTotalHints, Sum(games, &Game::hints));
    EXPECT_EQ(r._intTotalUndos, Sum(games, &Game::undos));
    EXPECT_EQ(r._intTotalRestarted,
              Count(games, [](const Game& game) { return game.beginning == Beginning::RESTART; }));
    EXPECT_EQ(r._intTotalDailyLeaderboardEnter, Count(games, &Game::isSentToLeaderboard));
}

// Advertisements from earlier phones count as well, since the statistics move along with the
// player. Those marked as overwritten are left out.
void AuditAdsOfType(const Record& record, const Ledger& ledger) {
    const auto ads = [&](AdType kind) {
        return ledger.Ads([&](const AdChance& ad) {
            return ad.kind == kind && !ad.isOverwritten && ad.type == record._solitaireType;
        });
    };
    const auto interstitials = ads(AdType::INTERSTITIAL), rewarded = ads(AdType::REWARDED),
               banners = ads(AdType::BANNER);
    EXPECT_EQ(record._intAdsOpp, std::ssize(interstitials));
    EXPECT_EQ(record._intAdsWatched, Count(interstitials, &AdChance::isShown));
    EXPECT_EQ(record._intRewardWatched, Count(rewarded, &AdChance::isShown));
    EXPECT_EQ(record._intBanWatched, std::ssize(banners));
    EXPECT_EQ(record._reU, Sum(interstitials, &AdChance::micros));
    EXPECT_EQ(record._rewardReU, Sum(rewarded, &AdChance::micros));
    EXPECT_EQ(record._banReU, Sum(banners, &AdChance::micros));
}

// --- Achievements

void AuditAchievements(const Achievements& earned, const Games& games) {
    // Works on the games of all types together, so a streak may run across different types here,
    // unlike in the statistics of a single type.
    const Games wins = Only(games, &Game::IsWon);
    const int dailyWins = static_cast<int>(InMode(wins, PlayMode::DAILY_CHALLENGE).size());
    const int withoutUndo = Count(wins, IsWonWithoutUndo);
    // A negative result counts as 0 game by game, not in the total: games of -50 and 300 points
    // give 300, not 250.
    const int64_t points = Sum(games, [](const Game& game) { return std::max(0, Points(game)); });
    const Streak streak = StreakOf(games);
    // Type and condition must be met by the same won game.
    const auto hasWon = [&](SolitaireType type, const Ledger::GameTest& how) {
        return Count(wins, [&](const Game& game) { return game.type == type && how(game); }) > 0;
    };
    EXPECT_EQ(earned._totalWins, std::ssize(wins));
    EXPECT_EQ(earned._totalDailyChallengeWins, dailyWins);
    EXPECT_EQ(earned._winsWithoutUndo, withoutUndo);
    EXPECT_EQ(earned._totalScore, points);
    EXPECT_EQ(earned._winningStreak, streak.current);

    using enum SolitaireType;
    EXPECT_EQ(earned._firstWin, !wins.empty());
    EXPECT_EQ(earned._10Wins, wins.size() >= 10);
    EXPECT_EQ(earned._100Wins, wins.size() >= 100);
    // The longest streak decides, not the current one, so an achievement stays earned after the
    // streak is broken.
    EXPECT_EQ(earned._3WinsStreak, streak.longest >= 3);
    EXPECT_EQ(earned._10WinsStreak, streak.longest >= 10);
    EXPECT_EQ(earned._25WinsStreak, streak.longest >= 25);
    EXPECT_EQ(earned._10DailyChallengeWins, dailyWins >= 10);
    EXPECT_EQ(earned._10WinsWithoutUndo, withoutUndo >= 10);
    // Points must exceed the limit, while the counts of wins and streaks need only reach theirs:
    // exactly 25,000 points earn nothing yet.
    EXPECT_EQ(earned._25000Points, points > 25'000);
    EXPECT_EQ(earned._100000Points, points > 100'000);
    // The limits of time and moves are exclusive: 179 seconds are enough, 180 are not.
    EXPECT_EQ(earned._freecellUnder3Minutes,
              hasWon(CLASSIC_FREECELL, [](const Game& game) { return game.seconds < 180; }));
    // A game that has this number but was not played in numbered mode does not count.
    EXPECT_EQ(earned._freecellGameNumber169Won, hasWon(CLASSIC_FREECELL, [](const Game& game) {
                  return game.mode == PlayMode::NUMBERED && game.number == 169;
              }));
    EXPECT_EQ(earned._spider2SuitUnder5Minutes,
              hasWon(SPIDER_SUIT2, [](const Game& game) { return game.seconds < 300; }));
    EXPECT_EQ(earned._spider1SuitUnder110Moves,
              hasWon(SPIDER_SUIT1, [](const Game& game) { return game.moves < 110; }));
}

// --- Challenges and journeys

void AuditDailyChallenges(SolitaireType type, const Games& wins) {
    using Bests = std::map<std::pair<int, int>, std::tuple<int, int, int>>;
    // The key is the date and the challenge of that day, the value its best score, moves and time.
    // Comparing whole maps finds missing entries as well as surplus ones.
    Bests kept, won;
    // Without data for this type the map stays empty, which is right only if the ledger has no
    // such win either.
    if (const auto* solved = Registry().DailyChallengeManager->GetGameSolvedChallengesStats(type)) {
        for (const SolvedDailyChallenge& one : solved->SolvedChallenges)
            kept[{one.Date, one.Id}] = {one.Score, one.Moves, one.Time};
    }
    for (const Game& win : wins) {
        // Each best is sought on its own and may come from a different game: wins with 900 points
        // in 120 moves and 800 points in 100 moves give 900 and 100. A challenge won repeatedly is
        // worked out again with the same result.
        const Games same = Only(wins, [&](const Game& game) {
            return game.number == win.number && game.challenge == win.challenge;
        });
        won[{win.number, win.challenge}] = {Most(same, &Game::scoreWithBonuses), Least(same, &Game::moves),
                                            Least(same, &Game::seconds)};
    }
    EXPECT_EQ(kept, won) << "daily challenges";
}

void AuditMastersWay(SolitaireType type, const Games& wins) {
    std::map<int, std::array<bool, 4>> kept, won;
    if (const auto* solved = Registry().MastersWayManager->GetSolvedLevelsDataForSolitaireType(type)) {
        for (const SolvedMastersWayLevelData& level : solved->solvedLevels)
            kept[level.levelId] = level.Flags();
    }
    // The first win on a level creates its four flags as false, then sets the one for its
    // challenge. A challenge outside 0 to 3 makes at() throw.
    for (const Game& win : wins) won[win.number].at(static_cast<size_t>(win.challenge)) = true;
    EXPECT_EQ(kept, won) << "Masters Way";
}

void AuditJourney(const Journey& journey) {
    SCOPED_TRACE("journey " + std::to_string(journey.id));
    const JourneyProgress progress = JourneyProgress::Load(journey.id);
    const int levels = journey.levelsWon;
    // The last solved level counts from 0, so after 15 wins it is 14, and before the first win it
    // is -1.
    EXPECT_EQ(progress.lastSolvedLevel + 1, levels);
    // One badge is due at each of the three marks, so 40 levels give 1 + 1 + 0 = 2.
    EXPECT_EQ(progress.numOfBadgesReceieved, (levels >= 15) + (levels >= 35) + (levels >= 60));
    EXPECT_EQ(progress.completed, levels == 60);
    // Checked in one direction only: if the ledger names a phone on which the journey ended, the
    // game must agree that it has ended.
    EXPECT_TRUE(progress.HasEnded() || !journey.phoneOfEnd);
}

// --- Rewards

void AuditRewards(const Ledger& ledger) {
    const SolStoriesManager& albums = *Registry().SolStoriesCardsManager;
    EXPECT_EQ(albums.HowManyCardsCollected(), ledger.albumCards);
    EXPECT_EQ(std::ssize(albums.GetCurrentAlbumData()->CurrentCardRevealedPiecesIds), ledger.albumPieces);

    const ThemesRewardsUIData ladder =
        Registry().RewardsManager->ThemesRewardsManager->GetLevelsRewardsUiData();
    const int unlocked = ledger.ThemesUnlocked();
    EXPECT_EQ(ladder.CurrentLevel, unlocked);
    // The number of unlocked steps is also the index of the next step in the ledger's ladder. With
    // 2 steps unlocked, 9 wins and 12 wins needed at index 2, 3 are left. The ladder must have an
    // entry there, or at() throws.
    EXPECT_EQ(ladder.NumberOfWinsLeftToLevelUp,
              ledger.ladder.at(static_cast<size_t>(unlocked)).wins - ledger.Wins());
    for (const ThemesItemUiData& item : ladder.RewardsItemsUiData) {
        const int step = item.RewardLevelNumber;
        // Steps beyond the unlocked number are locked, whatever else is noted about them; claims
        // decide only among the rest.
        EXPECT_EQ(item.State, step > unlocked                       ? ThemesRewardState::LOCKED
                              : ledger.themesClaimed.contains(step) ? ThemesRewardState::CLAIMED
                                                                    : ThemesRewardState::UNLOCKED)
            << "step " << step;
    }
}

}  // namespace

void AuditProgress(const Ledger& ledger, DateTime now) {
    // The statistics screen does the same before it shows anything.
    Registry().StatisticsManager->ResetDailyAndWeeklyStatsIfNeeded();
    // Fetched after the reset, so that the figures for today and this week match the periods
    // AuditPeriods counts from now.
    const auto statistics = Registry().StatisticsManager->GetDataToPersistOnQuit();
    const Games booked = ledger.Games([](const Game& game) { return game.IsBooked() && !game.IsLevel(); });
    const Games levels = ledger.Games([](const Game& game) { return game.IsBooked() && game.IsLevel(); });
    // A record is due for each game of the application, even if it was never played.
    EXPECT_EQ(statistics->GamesStatistics.size(), AppData::ApplicationParameters->AllGames.size());
    for (const Record& record : statistics->GamesStatistics) {
        const SolitaireType type = record._solitaireType;
        SCOPED_TRACE(EnumName(type));
        const auto isOfType = [=](const Game& game) { return game.type == type; };
        // Lists, reports and solved challenges use all booked games of the type, but the periods
        // only those that count.
        const Games games = Only(booked, isOfType), counted = Only(games, &Game::IsCounted),
                    wins = Only(games, &Game::IsWon);
        AuditPeriods(record, counted, now);
        AuditLists(record, games);
        AuditReports(record, games, Only(levels, isOfType));
        AuditAdsOfType(record, ledger);
        // The running Vegas score adds up scores without bonuses; for other types it must stay 0.
        EXPECT_EQ(record._vegasCurrentCumulativeScore, IsVegas(type) ? Sum(counted, &Game::score) : 0);
        AuditDailyChallenges(type, InMode(wins, PlayMode::DAILY_CHALLENGE));
        AuditMastersWay(type, InMode(wins, PlayMode::MASTERS_WAY));
    }
    AuditAchievements(statistics->Achievements, booked);
    for (const Journey& journey : ledger.journeys) AuditJourney(journey);
    AuditRewards(ledger);
    // An empty name in the ledger means there is nothing to compare.
    EXPECT_TRUE(ledger.name.empty() || Registry().GameManager->GameManagerData._playerName == ledger.name);
}
