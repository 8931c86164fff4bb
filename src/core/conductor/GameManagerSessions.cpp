// Focus, sessions and the player's day.
#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "board/AudioManager.h"
#include "core/ExitReason.h"
#include "core/Singletons.h"
#include "core/SystemLanguage.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "core/conductor/PendingWin.h"
#include "endgame/InGameStatistics.h"
#include "endgame/review/OurReviewManager.h"
#include "endgame/review/RateUsManager.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/base/Chance.h"
#include "runtime/device/Device.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/PullManager.h"
#include "telemetry/ShareManager.h"
#include "telemetry/TargetingEventsSender.h"
#include "telemetry/goals/TargetingEventsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr int TIME_IN_SECONDS_BETWEEN_FOCUS_EVENTS_FOR_NEW_SESSION = 1800;
constexpr int TIME_IN_SECONDS_TO_CONSIDER_EARLY_GAME = 15;

// The counter of that reason; null for the reasons that aren't counted.
int* ExitCounter(GameManagerSnapshotData& counters, ExitReason reason) {
    switch (reason) {
        case ExitReason::DURING_INTER_AD:
            return &counters._exitDuringAd;
        case ExitReason::DURING_REWARD_AD:
            return &counters._exitDuringRewardAd;
        case ExitReason::EARLY_GAME_AFTER_AD:
            return &counters._exitEarlyGameAfterAd;
        case ExitReason::EARLY_GAME_NO_AD:
            return &counters._exitEarlyGameNotAfterAd;
        case ExitReason::MID_GAME:
            return &counters._exitMidGame;
        case ExitReason::WIN_SCREEN:
            return &counters._exitWinScreen;
        default:
            return nullptr;
    }
}

// By how many seconds the calendar is ahead of the clock. The clock stops while the computer sleeps, and
// nobody sets it.
double CalendarLead() { return CorvelCommon::DateTimeUtcNow().EpochSeconds() - Clock::RealSeconds(); }

// Moments before 1970 and after 2037 can lie too far apart for an int.
int SecondsBetween(int from, int to) {
    return static_cast<int>(std::clamp<int64_t>(int64_t{to} - from, 0, INT_MAX));
}

// During start-up some of the managers don't exist yet; those are skipped.
template <class T, class Call>
void IfThere(const char* what, const Ref<T>& part, Call&& call) {
    if (T* present = part.get()) Guarded(what, [&] { call(*present); });
}

}  // namespace

void GameManager::AppFocusIn() {
    if (!std::exchange(_isProcessingSuspension, false)) return;
    const int now = CorvelCommon::CurrentEpochForUtc();
    _focusInTime = _focusInTimeDayForThrask = now;
    _calendarLead = CalendarLead();
    // The time away is negative after the calendar was set back. A long one counts all the same.
    const int64_t away = int64_t{now} - GameManagerData._lastFocusLostEpoch;
    // A session that has yet to be reported has only just begun.
    if (!_shouldSendSessionEventOnUiReady &&
        std::abs(away) > TIME_IN_SECONDS_BETWEEN_FOCUS_EVENTS_FOR_NEW_SESSION) {
        StartNewSession();
        int* counter = ExitCounter(GameManagerSnapshotData, GameManagerData._lastExitReason);
        if (counter && GameManagerData._numberOfSessions >= 2) ++*counter;
    }
    if (_analyticsManager) _analyticsManager->LogCrashlytics("Focus in");
    if (_rateUsManager) _rateUsManager->FocusIn();
}

// Whether the next start goes on with the autosaved game: the one on the table, or the chapter of the guided
// games before the one that comes next.
bool GameManager::IsAutoSaveNeeded() const {
    if (!IsGameBeingPrepared()) return IsGameInProgress() || IsLessonUnfinished();
    return CurrentGameData->SaveSlot == SaveSlotType::ON_EXIT_AUTOSAVE ||
           CurrentGameData->OnboardingChapterNumber > 1;
}

void GameManager::AppFocusOut() {
    if (std::exchange(_isProcessingSuspension, true)) return;
    const Singletons& registry = Registry();
    if (_analyticsManager) _analyticsManager->LogCrashlytics("Focus out");
    // A win that is still waiting is booked now, since the program may be killed in the background.
    Guarded("pending win", [&] { _pendingWin->Book(); });
    IfThere("sounds", registry.AudioManager, [](AudioManager& audio) { audio.StopAllSounds(); });
    if (!_game) return;

    GameManagerData._sessionTimeUntilFocusOut += GetOpenTimeSinceFocusIn();
    GameManagerSnapshotData._totalOpenTime += GetOpenTimeSinceFocusIn();
    GameManagerSnapshotData._dailyOpenTimeForThrask += GetCurrentOpenTimeDay();
    // The sums are complete until the player comes back.
    _focusInTime = _focusInTimeDayForThrask = NOT_HERE;
    GameManagerData._lastFocusLostEpoch = CalendarWithoutLeaps();
    GameManagerData._lastExitReason = GetExitReason();
    // The history is stored with all else that is kept for the next start.
    IfThere("session end", registry.MonetizationManager,
            [](MonetizationManager& advertising) { advertising.SessionEnded(); });

    if (!IsAutoSaveNeeded()) {
        // A restart that has to deal again writes its file only once the cards have been dealt.
        const bool hasFile = CurrentGameData->IsLoad || !IsGameBeingPrepared();
        _saveLoadManager->EndAutoSavedGame(CurrentGameData->IsRestart() && hasFile);
    }
    Guarded("quit", [&] { _saveLoadManager->PersistDataOnQuit(); });

    GameManagerData._previousOSLanguageCode = SystemLanguage::Current().name;
    IfThere("goals", registry.TargetingEventsSender,
            [](TargetingEventsSender& sender) { sender.SendQueuedEvents(); });
    SaveGameManagerAndSnapshotData();
    IfThere("session end", registry.WendleEventManager,
            [](WendleEventManager& events) { events.SendSessionEndEvent(); });
    IfThere("session end", registry.ThraskManager,
            [](ThraskManager& events) { events.UpdateAndSendEvents(false, true); });
    SaveGameManagerAndSnapshotData();
}

ExitReason GameManager::GetExitReason() const {
    const Singletons& registry = Registry();
    const MonetizationManager* advertising = registry.MonetizationManager.get();
    if (!advertising) return ExitReason::UNKNOWN;
    const ConsentManager* consent = registry.ConsentManager.get();
    if (consent && consent->IsWaitingForConsent()) return ExitReason::CMP_SHOWING;
    if (advertising->IsInterstitialAdShowing()) return ExitReason::DURING_INTER_AD;
    if (advertising->IsRewardedAdShowing()) return ExitReason::DURING_REWARD_AD;
    const OurReviewManager* storeReview = registry.OurReviewManager.get();
    if ((_rateUsManager && _rateUsManager->DuringReview) || (storeReview && storeReview->DuringReview))
        return ExitReason::STORE_REVIEW;
    const ShareManager* sharing = registry.ShareManager.get();
    if (sharing && sharing->DuringShare) return ExitReason::DURING_SHARE;

    if (!_game) return ExitReason::UNKNOWN;
    if (IsGameBeingPrepared()) return ExitReason::BEFORE_FIRST_MOVE;
    if (_game->GameState == SolitaireGameState::AUTO_COMPLETE) return ExitReason::DURING_AUTO_COMPLETE;
    if (!_game->InGameStats->WasGamePlayed) return ExitReason::BEFORE_FIRST_MOVE;
    if (_game->GameState == SolitaireGameState::GAME_FINISHED) return ExitReason::WIN_SCREEN;

    const UiManager* screen = registry.UIManager.get();
    if (screen && screen->IsAutoCompleteButtonShowing()) return ExitReason::AUTO_COMPLETE_SHOWING;
    constexpr int EARLY = TIME_IN_SECONDS_TO_CONSIDER_EARLY_GAME;
    if (_game->InGameStats->Timer > EARLY) return ExitReason::MID_GAME;
    const float lastAd = advertising->GetTimeOfPreviousInterstitialAdShown();
    return lastAd != 0 && Clock::Now() - lastAd <= EARLY ? ExitReason::EARLY_GAME_AFTER_AD
                                                         : ExitReason::EARLY_GAME_NO_AD;
}

void GameManager::StartNewSession() {
    const Singletons& registry = Registry();
    const int now = CorvelCommon::CurrentEpochForUtc();
    GameManagerData._sessionStartEpoch = now;
    GameManagerData._sessionUuid = Chance::Guid();
    ++GameManagerData._numberOfSessions;
    GameManagerData._sessionTimeUntilFocusOut = 0;
    if (_isUiReady) {
        IfThere("session start", registry.WendleEventManager,
                [](WendleEventManager& events) { events.SendSessionStartEvent(); });
    } else {
        _shouldSendSessionEventOnUiReady = true;
    }
    IfThere("session start", registry.MonetizationManager,
            [](MonetizationManager& advertising) { advertising.StartNewSession(); });
}

// The time now, had the calendar not leapt since the player came.
int GameManager::CalendarWithoutLeaps() const {
    const double leap = std::trunc(CalendarLead() - _calendarLead);
    return CorvelCommon::ConvertDateTimeToEpoch(CorvelCommon::DateTimeUtcNow().AddSeconds(-leap));
}

int GameManager::GetOpenTimeSinceFocusIn() const {
    return SecondsBetween(_focusInTime, CalendarWithoutLeaps());
}

int GameManager::GetOpenTimeSinceStartOfSession() const {
    return GameManagerData._sessionTimeUntilFocusOut + GetOpenTimeSinceFocusIn();
}

int GameManager::GetCurrentOpenTimeDay() const {
    return SecondsBetween(_focusInTimeDayForThrask, CalendarWithoutLeaps());
}

int GameManager::GetDaysSinceInstall() const {
    return GetDaysSinceInstallUpToEpoch(CorvelCommon::CurrentEpochForUtc());
}

// Counts calendar days, so a day on which the clocks change is still one day.
int GameManager::GetDaysSinceInstallUpToEpoch(int epoch) const {
    const DateTime local = Clock::ToLocal(CorvelCommon::ConvertEpochToDateTime(epoch));
    const int64_t ticks = local.ticks - _installation3AMDateTime.ticks;
    return ticks < 0 ? 0 : static_cast<int>(ticks / DateTime::TICKS_PER_DAY);
}

void GameManager::CheckAndCountDayPassed() {
    const int now = CorvelCommon::CurrentEpochForUtc();
    const int today = GetDaysSinceInstallUpToEpoch(now);
    const int lastDay = GetDaysSinceInstallUpToEpoch(GameManagerData._lastGameStartEpoch);
    if (today != lastDay) CountDay(today);
    GameManagerData._lastGameStartEpoch = now;
}

void GameManager::CountDay(int today) {
    CorvelCommon::LogDebug("Day passed");
    PlayerDay = today;
    ++GameManagerData._distinctUsageDays;
    const Singletons& registry = Registry();
    IfThere("day passed", registry.TargetingEventsManager, [&](TargetingEventsManager& goals) {
        goals.SendDayPassedEvents(GameManagerData._distinctUsageDays, today);
    });
    IfThere("day passed", registry.PullManager, [](PullManager& pull) { pull.PerformPull(); });
    IfThere("day passed", registry.ThraskManager, [](ThraskManager& events) {
        events.CreateNewDailyEvent(true);
        events.DayPassed();
    });
    IfThere("day passed", registry.WendleEventManager,
            [](WendleEventManager& events) { events.DayPassed(); });
    _focusInTimeDayForThrask = CalendarWithoutLeaps();
    GameManagerSnapshotData._dailyOpenTimeForThrask = 0;
}

void GameManager::QuitApplication() { Device::Current().MoveToBackground(); }

void GameManager::InGameMenuQuitApplicationConfirmed() {
    ++GameManagerSnapshotData._timesInGameMenuQuitUsed;
    QuitApplication();
}
