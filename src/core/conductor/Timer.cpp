#include "core/conductor/Timer.h"

#include "core/Singletons.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/time/Clock.h"
#include "ui/hub/UiManager.h"

namespace {

InGameStatistics* Counters() {
    const auto& game = Registry().Game;
    return game ? game->InGameStats.get() : nullptr;
}

}  // namespace

void Timer::Woken() { Registry().Timer = this; }

float Timer::CurrentTimer() const {
    return static_cast<float>(Clock::Now() - _startTime) + _timerStartingValue;
}

void Timer::StartTimer(float timerStartingValue) {
    TimerIsRunning = true;
    if (_timerRoutine) return;
    _startTime = Clock::Now();
    _timerStartingValue = timerStartingValue;
    _timerRoutine = Start(Run());
    if (InGameStatistics* counters = Counters()) counters->TimerStarted();
}

void Timer::StopTimer() {
    TimerIsRunning = false;
    if (!_timerRoutine) return;
    _timerRoutine->Stop();
    _timerRoutine.reset();
}

Routine Timer::Run() {
    int previousTimeRefreshed = -1;
    while (CurrentTimer() < MAXIMUM_TIMER_VALUE_IN_SECONDS) {
        const float time = CurrentTimer();
        InGameStatistics* counters = Counters();
        if (counters) counters->UpdatePreciseTimer(time);
        // Rounds halves to the even neighbour.
        const int seconds = static_cast<int>(std::nearbyint(time));
        if (seconds != previousTimeRefreshed) {
            if (counters) counters->UpdateTimer(seconds);
            if (UiManager* screen = Registry().UIManager.get()) screen->TimerChanged(seconds);
        }
        previousTimeRefreshed = seconds;
        co_await EndOfFrame();
    }
}
