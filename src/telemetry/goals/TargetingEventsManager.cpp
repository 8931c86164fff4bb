/*
 * Queues named goals when the player's total of wins or count of days reaches a fixed number. The
 * class keeps no memory of what it has queued: a goal fires once because its number is met by
 * equality, so callers must report a win or a day just once. The wins are read from the game
 * manager when a method runs, while the days of SendDayPassedEvents come from its caller.
 */
#include "telemetry/goals/TargetingEventsManager.h"

#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/TargetingEventsSender.h"

using namespace reporting;

namespace {

constexpr const char* FIRST_WIN_EVENT_NAME = "tar_first_win";
constexpr const char* SECOND_WIN_EVENT_NAME = "tar_second_win";
constexpr const char* THIRD_WIN_EVENT_NAME = "tar_third_win";
constexpr const char* WON_FIVE_GAMES_EVENT_NAME = "tar_won_five_games";
constexpr const char* OPENED_ON_D5_EVENT_NAME = "tar_opened_on_d5";
constexpr const char* OPENED_ON_D10_EVENT_NAME = "tar_opened_on_d10";
constexpr const char* PLAYED_5_DAYS_EVENT_NAME = "tar_played_five_days";
constexpr const char* PLAYED_10_DAYS_EVENT_NAME = "tar_played_ten_days";

// Days start at 0, so a limit of 6 spans seven days: the 30th win on day 6 still reaches
// tar_won30in7, on day 7 it doesn't.
struct TargetEventSetup {
    const char* EventName;
    int NumberOfDaysAfterInstall;  // the last player day on which it counts
    int MinimumTotalWonGames;      // it fires at exactly this win, and so only once
    bool SendToMmp;
};

// clang-format off
constexpr TargetEventSetup EVENTS_SETUP[] = {
    {"tar_won30in2",       1,   30, false},
    {"tar_won30in7",       6,   30, true},
    {"tar_won70in7",       6,   70, true},
    {"tar_won100in14",    13,  100, true},
    {"tar_won150in14",    13,  150, false},
    {"tar_won200in21",    20,  200, true},
    {"tar_won300in300",  300,  300, true},
    {"tar_won500in300",  300,  500, false},
    {"tar_won1000in300", 300, 1000, false},
};
// clang-format on

void Queue(const char* goal, bool sendToMmp = true) {
    Registry().TargetingEventsSender->QueueEvent(goal, true, sendToMmp, false);
}

}  // namespace

void TargetingEventsManager::Woken() { Registry().TargetingEventsManager = this; }

void TargetingEventsManager::GameWon() {
    try {
        const GameManager& manager = *Registry().GameManager;
        // A negative day would pass the upper limit of every row.
        if (manager.PlayerDay < 0) return;
        // The loop goes on after a match, since the limits overlap: the 30th win on day 1 queues
        // tar_won30in2 and tar_won30in7, on day 4 only the latter.
        for (const TargetEventSetup& goal : EVENTS_SETUP) {
            if (manager.PlayerDay <= goal.NumberOfDaysAfterInstall &&
                manager.NumberOfTotalWinsFromInstall() == goal.MinimumTotalWonGames)
                Queue(goal.EventName, goal.SendToMmp);
        }
    } catch (const std::exception& failure) {
        // Goals queued before the failure stay queued; the rows after it are skipped.
        CorvelCommon::LogException(ErrorSource::TARGET_EVENT_SEND_FAILED, failure);
    }
}

void TargetingEventsManager::SendEndGameWinsEvents() {
    const int wins = Registry().GameManager->NumberOfTotalWinsFromInstall();
    if (wins == 1) Queue(FIRST_WIN_EVENT_NAME);
    if (wins == 2) Queue(SECOND_WIN_EVENT_NAME, false);
    if (wins == 3) Queue(THIRD_WIN_EVENT_NAME, false);
    if (wins == 5) Queue(WON_FIVE_GAMES_EVENT_NAME);
}

// The two counts are independent: a fifth day of use that falls on day 10 queues two goals. A
// player who isn't seen on day 5 exactly never gets the goal for that day.
void TargetingEventsManager::SendDayPassedEvents(int distinctUsageDays, int daysFromInstall) {
    if (distinctUsageDays == 10) Queue(PLAYED_10_DAYS_EVENT_NAME);
    if (distinctUsageDays == 5) Queue(PLAYED_5_DAYS_EVENT_NAME);
    if (daysFromInstall == 10) Queue(OPENED_ON_D10_EVENT_NAME);
    if (daysFromInstall == 5) Queue(OPENED_ON_D5_EVENT_NAME);
}
