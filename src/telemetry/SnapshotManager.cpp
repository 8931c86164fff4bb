#include "telemetry/SnapshotManager.h"

#include "core/EnumName.h"
#include "core/conductor/GameManagerSnapshotData.h"
#include "endgame/statistics/StatisticsManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "ui/windowing/WindowType.h"

using namespace reporting;

namespace {

using Usage = GameManagerSnapshotData;

struct WatchedWindow {
    WindowType type;
    int Usage::*counter;
    bool isReported;
};

// clang-format off
constexpr WatchedWindow WATCHED_WINDOWS[] = {
    {WindowType::OPTIONS,                        &Usage::_timesScreenOptionsOpened,          true},
    {WindowType::DAILY_CHALLENGE,                &Usage::_timesScreenDailyChallengesOpened,  false},
    {WindowType::STATISTICS,                     &Usage::_timesScreenStatsOpened,            true},
    {WindowType::LEADERBOARD,                    &Usage::_timesScreenDailyLeaderboardOpened, true},
    {WindowType::MORE_GAMES,                     &Usage::_timesScreenMoreGamesOpened,        false},
    {WindowType::ACHIEVEMENTS,                   &Usage::_timesScreenAchievementsOpened,     true},
    {WindowType::THIRD_CHALLENGE_LOCKED_POPUP,   nullptr,                                    true},
    {WindowType::THEMES,                         &Usage::_timesScreenVisualStylesOpened,     true},
    {WindowType::PRIVACY_POLICY,                 nullptr,                                    true},
    {WindowType::FEEDBACK,                       nullptr,                                    true},
    {WindowType::CHANGE_PLAYER_NAME_FROM_OPTION, nullptr,                                    true},
    {WindowType::MASTERS_WAY,                    &Usage::_timesScreenMastersWayOpened,       false},
    {WindowType::IN_GAME_MENU,                   &Usage::_timesScreenInGameMenuOpened,       true},
    {WindowType::SOL_STORIES_END_GAME,           &Usage::_timesScreenEndGameAlbumOpened,     true},
    {WindowType::DEVICE_MIGRATION,               nullptr,                                    true},
    {WindowType::REPORT_AN_AD,                   nullptr,                                    true},
    {WindowType::DEV_TOOLS,                      nullptr,                                    true},
    {WindowType::JOURNEY_MAP,                    &Usage::_timesScreenJourneyMapOpened,       false},
    {WindowType::DEV_TOOLS_THRASK,               nullptr,                                    true},
    {WindowType::DEV_TOOLS_MONETIZATION,         nullptr,                                    true},
    {WindowType::DEV_TOOLS_TIME_MACHINE,         nullptr,                                    true},
    {WindowType::DEV_TOOLS_INFO,                 nullptr,                                    true},
    {WindowType::DEV_TOOLS_AD_HISTORY,           nullptr,                                    true},
    {WindowType::ZOOM,                           nullptr,                                    true},
};
// clang-format on

}  // namespace

void SnapshotManager::Woken() { Registry().SnapshotManager = this; }

void SnapshotManager::Init() { _snapshotData = &Counters(); }

GameManagerSnapshotData& SnapshotManager::Data() const {
    if (!_snapshotData) throw MissingObject("usage counters");
    return *_snapshotData;
}

void SnapshotManager::RecordWindowOpened(WindowType windowType) {
    const auto window = std::ranges::find(WATCHED_WINDOWS, windowType, &WatchedWindow::type);
    if (window == std::end(WATCHED_WINDOWS)) return;
    if (window->counter) ++(Data().*window->counter);
    if (window->isReported)
        Registry().WendleEventManager->SendFeatureUse(WendleFeatureCategory::SCREEN_OPEN,
                                                      EnumName(windowType), "OK");
}

void SnapshotManager::RecordHowToPlayOpened() { ++Data()._timesScreenHowToPlayOpened; }

void SnapshotManager::RecordGameShared() { ++Data()._timesAppShared; }

void SnapshotManager::RecordGameSwitchedFromDaily() { ++Data()._timesGameSwitchFromDaily; }

void SnapshotManager::RecordGameSwitchedFromMaster() { ++Data()._timesGameSwitchFromMaster; }

void SnapshotManager::RecordGameSwitchedFromStats() { ++Data()._timesGameSwitchFromStats; }

void SnapshotManager::RecordGameStartedFromNewGameMenu() { ++Data()._timesGameStartedFromNewGame; }

void SnapshotManager::RecordGameStartedFromMoreGamesMenu(SolitaireType nextSolitaireType) {
    if (nextSolitaireType == CurrentType()) ++Data()._timesGameStartedFromMoreGames;
}

void SnapshotManager::RecordGameStartedFromAchievement() { ++Data()._timesGameStartedFromAchievement; }

void SnapshotManager::RecordSoundTurnedOff() {
    if (Data()._soundOffAfterTime == -1)
        Data()._soundOffAfterTime = Registry().StatisticsManager->GetTotalPlayTimeSoFar().Total;
}

void SnapshotManager::RecordOnboardingStarted() { Data()._onboardingStarted = true; }
