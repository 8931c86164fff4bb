// The counters that the player never sees: what raises them, their totals, and their values in older files.
#include "ads/AdType.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/PlayGroups.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/CurrentScreen.h"
#include "engine/controllers/BaseGameController.h"
#include "telemetry/thrask/ThraskDailyStatisticsData.h"
#include "ui/hub/UiManager.h"

namespace {

using enum SolitaireType;

// The onboarding and the journeys are played in this type.
constexpr SolitaireType FIRST_GAME = KLONDIKE_1_CARD;
// Before version 1.15 all other types dealt only solvable games.
constexpr SolitaireType DEALT_AT_RANDOM_BEFORE_V115[] = {
    CLASSIC_FREECELL, MEDIUM_FREECELL, EASY_FREECELL, MEMORY, EASY_MEMORY, VEGAS_1_CARD, VEGAS_3_CARDS};

// The game on the table, until it is recorded.
struct RunningGame {
    SolitaireType type;
    PlayMode mode;
    int plays;  // 0 or 1
    // From GetCurrentPlayTime, so without the seconds before a manual save and 0 until the first
    // move.
    int seconds;
};

std::optional<RunningGame> FindRunningGame() {
    const Singletons& registry = Registry();
    const BaseGameController* game = registry.Game.get();
    const GameStartupDataPtr& gameData = registry.GameManager->CurrentGameData;
    // A finished game is left out because its figures belong in the record, and adding them here
    // as well would count them twice. The null tests must stay in front of the accesses that rely
    // on them.
    if (!game || !gameData || !game->InGameStats || game->GameState == SolitaireGameState::GAME_FINISHED)
        return std::nullopt;
    return RunningGame{gameData->SolitaireType, gameData->PlayMode, game->InGameStats->WasGamePlayed,
                       StatisticsManager::GetCurrentPlayTime()};
}

// The totals of one way of playing in the daily report.
struct ReportedTotals {
    // References to fields of the report, so what is added here lands there directly, even through
    // a const object. They must not outlive the report.
    int &plays, &wins, &time, &interstitials;
    int64_t& revenue;

    void Add(const GameStatisticsAfter1_0_9& record, const PlayGroup& group) const {
        plays += record.*group.Plays;
        wins += record.*group.Wins;
        time += record.*group.Time;
        // A group without its own field for interstitials or revenue has a null pointer here and
        // adds nothing.
        if (group.Interstitials) interstitials += record.*group.Interstitials;
        if (group.Revenue) revenue += record.*group.Revenue;
    }
};

}  // namespace

// --- Counting

void StatisticsManager::RecordInterstitialOpportunity(SolitaireType solitaireType, PlayMode playMode) {
    Record* record = GetGameStatistics(solitaireType);
    if (!record) return;
    // Counted for the type even when no group fits the way of playing, so the groups may add up to
    // less.
    ++record->_intAdsOpp;
    if (const PlayGroup* group = PlayGroups::OfAdvertising(solitaireType, playMode))
        ++(record->*group->Opportunities);
}

void StatisticsManager::RecordAdWatched(SolitaireType solitaireType, PlayMode playMode, int64_t microAdValue,
                                        AdType adType) {
    Record* record = GetGameStatistics(solitaireType);
    if (!record) return;
    const PlayGroup* group = PlayGroups::OfAdvertising(solitaireType, playMode);
    // Each kind of ad has its own revenue and count in the record. Of the counts, just that of
    // interstitials is also kept by group.
    switch (adType) {
        case AdType::BANNER:
            record->_banReU += microAdValue;
            ++record->_intBanWatched;
            break;
        case AdType::REWARDED:
            record->_rewardReU += microAdValue;
            ++record->_intRewardWatched;
            break;
        case AdType::INTERSTITIAL:
            record->_reU += microAdValue;
            ++record->_intAdsWatched;
            if (group) ++(record->*group->Interstitials);
            break;
    }
    // Stands after the switch because the revenue of a group mixes all three kinds of ad.
    if (group) record->*group->Revenue += microAdValue;
}

void StatisticsManager::RecordFirstMastersWayLevel(SolitaireType solitaireType, int levelId) {
    Record* record = GetGameStatistics(solitaireType);
    // -1 means that no level has been stored yet. Level id 0 is stored as 1, and later levels
    // change nothing.
    if (record && record->_intMasterFirstLevel == -1) record->_intMasterFirstLevel = levelId + 1;
}

void StatisticsManager::RecordDailyChallengeFromPreviousDay(SolitaireType solitaireType) {
    if (Record* record = GetGameStatistics(solitaireType)) ++record->_intDailyPrevDay;
}

void StatisticsManager::PlayerEnteredDailyChallengeLeaderboard(SolitaireType solitaireType) {
    if (Record* record = GetGameStatistics(solitaireType)) ++record->_intTotalDailyLeaderboardEnter;
}

// Recognizes a repeated daily challenge by comparing the two games, not by their restart flag. The
// result of the game just ended decides which counter goes up.
void StatisticsManager::CheckDailyRestart(bool wasGameWon, GameStartupDataPtr currentGameData,
                                          GameStartupDataPtr nextGameData) {
    // A missing game counts as not daily, which makes the accesses to both games below valid.
    const auto isDaily = [](const GameStartupDataPtr& game) {
        return game && game->PlayMode == PlayMode::DAILY_CHALLENGE;
    };
    if (!isDaily(currentGameData) || !isDaily(nextGameData) ||
        currentGameData->DailyChallengeDate != nextGameData->DailyChallengeDate ||
        currentGameData->DailyChallengeSequenceId != nextGameData->DailyChallengeSequenceId)
        return;
    if (Record* record = GetGameStatistics(currentGameData->SolitaireType))
        ++(wasGameWon ? record->_intDailyRestartWin : record->_intDailyRestartLose);
}

// --- Totals

StatisticsManager::PlayTime StatisticsManager::GetTotalPlayTimeSoFar() const {
    PlayTime time;
    for (const Record& record : _gamesStatistics) {
        // Journey seconds are never part of the ordinary total, so both have to be added.
        time.Total += record._intTotalTime + record._intTotalJourneyTime;
        time.Portrait += record._intTotalPortraitTime;
    }
    // The game on the table is not in any record yet; without this the total would lag until it
    // ends.
    if (const auto running = FindRunningGame()) {
        const UiManager* screen = CurrentScreen();
        time.Total += running->seconds;
        if (screen && screen->IsPortraitOrientation()) time.Portrait += running->seconds;
    }
    // Must be worked out before the onboarding seconds are added, since no orientation is kept for
    // them. With 1000 seconds, 700 of them portrait, and 60 of onboarding, landscape is 300 and
    // the total 1060, more than the two parts together.
    time.Landscape = time.Total - time.Portrait;
    time.Total += Counters()._firstPartialGameOrOnboardingPlayTime;
    return time;
}

// Builds the report in three steps: the records of all types, then the onboarding, then the game
// on the table. The four totals write straight into the report, so it is complete whenever the
// method returns.
ThraskDailyStatisticsData StatisticsManager::GetThraskDailyData() const {
    ThraskDailyStatisticsData data;
    const ReportedTotals classic{data.totalClassicPlays, data.totalClassicWins, data.totalClassicTime,
                                 data.totalClassicInterWatched, data.totalClassicRev};
    const ReportedTotals journey{data.totalJourneyPlays, data.totalJourneyWins, data.totalJourneyTime,
                                 data.totalJourneyInterWatched, data.totalJourneyRev};
    const ReportedTotals masters{data.totalMastersPlays, data.totalMastersWins, data.totalMastersTime,
                                 data.totalMastersInterWatched, data.totalMastersRev};
    const ReportedTotals daily{data.totalDailyChallengePlays, data.totalDailyChallengeWins,
                               data.totalDailyChallengeTime, data.totalDailyChallengeInterWatched,
                               data.totalDailyChallengeRev};
    for (const Record& record : _gamesStatistics) {
        // The plays of journeys are kept apart from the ordinary ones and have to be added here.
        data.totalPlays += record._intTotalPlayed + record._intTotalJourneyPlays;
        // Classic play is spread over three groups in the record, and the report joins them.
        for (const PlayGroup* group : {&PlayGroups::SOLVABLE, &PlayGroups::RANDOM, &PlayGroups::NUMBERED})
            classic.Add(record, *group);
        journey.Add(record, PlayGroups::JOURNEY);
        masters.Add(record, PlayGroups::MASTERS_WAY);
        daily.Add(record, PlayGroups::DAILY_CHALLENGE);
    }

    // All chapters of the onboarding together count as one classic game.
    const bool isOnboardingCounted = Counters()._firstPartialGameOrOnboardingPlayed;
    data.totalPlays += isOnboardingCounted;
    classic.plays += isOnboardingCounted;
    classic.wins += Counters()._onboardingWon;
    classic.time += Counters()._firstPartialGameOrOnboardingPlayTime;

    const auto running = FindRunningGame();
    // Another onboarding chapter must not become a second classic game. Its seconds wait too,
    // until the chapter ends and CountOnboarding adds them.
    if (!running || (running->mode == PlayMode::ONBOARDING && isOnboardingCounted)) return data;
    // Whatever is not a journey, masters or daily game counts as classic, including a first
    // onboarding chapter that is still running.
    const ReportedTotals& totals = running->mode == PlayMode::JOURNEY           ? journey
                                   : running->mode == PlayMode::MASTERS_WAY     ? masters
                                   : running->mode == PlayMode::DAILY_CHALLENGE ? daily
                                                                                : classic;
    data.totalPlays += running->plays;
    // No win is added, as the game has no result yet.
    totals.plays += running->plays;
    totals.time += running->seconds;
    return data;
}

int StatisticsManager::GetTotalPlaysBySolitaireTypeForThrask(SolitaireType solitaireType) const {
    const Record* record = GetGameStatistics(solitaireType);
    if (!record) return 0;
    const bool isOnboardingCounted = Counters()._firstPartialGameOrOnboardingPlayed;
    int plays = record->_intTotalPlayed;
    // Adds what this type's ordinary plays leave out: 12 recorded plays, 5 in journeys, a counted
    // onboarding and a running game with a move give 19.
    if (solitaireType == FIRST_GAME) plays += isOnboardingCounted + record->_intTotalJourneyPlays;
    if (const auto running = FindRunningGame()) {
        const bool isOnboarding = solitaireType == FIRST_GAME && running->mode == PlayMode::ONBOARDING;
        // A running onboarding chapter counts unless the onboarding is already included above. Any
        // other running game counts if it is of the type asked for.
        if (isOnboarding ? !isOnboardingCounted : running->type == solitaireType) plays += running->plays;
    }
    return plays;
}

int64_t StatisticsManager::GetTotalRevBySolitaireTypeForThrask(SolitaireType solitaireType) const {
    const Record* record = GetGameStatistics(solitaireType);
    // The revenue of interstitials, rewarded ads and banners, in the unit in which RecordAdWatched
    // received it.
    return record ? record->_reU + record->_rewardReU + record->_banReU : 0;
}

int StatisticsManager::GetTotalNumberOfDealsForV115Upgrade() const {
    int deals = 0;
    // Reads the older counter of deals, from which UpgradeStatsToV115 fills the newer one.
    for (const Record& record : _gamesStatistics) deals += record._totalDealt;
    return deals;
}

// --- Files from before a counter existed

void StatisticsManager::UpgradeStatsToV115() {
    // Sets the newer counters from the older figures instead of adding to them. Run again later,
    // it would overwrite what has been counted since.
    for (Record& record : _gamesStatistics) {
        // The older time is a floating-point number; parts of a second are dropped.
        const int seconds = static_cast<int>(record._totalTime);
        record._intTotalDealt = record._totalDealt;
        record._intTotalPlayed = record._totalPlayed;
        record._intTotalWins = record._totalWins;
        // The time of wins starts out equal to the whole time, lost games included.
        record._intTotalTime = record._intTotalWinTime = seconds;
        record._intLongestWinningStreak = record._longestWinningStreak;
        record._intVegasHighestScore = record._vegasHighestCumulativeScore;
        record._intVegasLowestScore = record._vegasLowestCumulativeScore;
        // Marks the first level as not stored, which RecordFirstMastersWayLevel waits for.
        record._intMasterFirstLevel = -1;
        // The older figures don't tell solvable deals from random ones, so the whole past of a
        // type goes into a single group.
        const PlayGroup& group = Contains(DEALT_AT_RANDOM_BEFORE_V115, record._solitaireType)
                                     ? PlayGroups::RANDOM
                                     : PlayGroups::SOLVABLE;
        record.*group.Plays = record._totalPlayed;
        record.*group.Wins = record._totalWins;
        record.*group.Time = record.*group.WinTime = seconds;
    }
}

// Fills the counters of ad opportunities from the ads that were shown, both in total and by group.
// It replaces the values, so it suits files in which opportunities were not counted yet.
void StatisticsManager::UpgradeStatsToV166() {
    using namespace PlayGroups;
    for (Record& record : _gamesStatistics) {
        record._intAdsOpp = record._intAdsWatched;
        for (const PlayGroup* group : {&SOLVABLE, &RANDOM, &JOURNEY, &MASTERS_WAY, &DAILY_CHALLENGE})
            record.*group->Opportunities = record.*group->Interstitials;
        // Portrait time is part of the total and may not exceed it, or the landscape time derived
        // from the two would shrink below its true share: 500 of 450 seconds becomes 450.
        record._intTotalPortraitTime = std::min(record._intTotalPortraitTime, record._intTotalTime);
    }
    Save();
}
