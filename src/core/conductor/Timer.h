// How long the running game has been played.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class Timer : public Component {
  public:
    static constexpr int MAXIMUM_TIMER_VALUE_IN_SECONDS = 10'800;

    void Woken() override;

    // Starts from the time already played. Does nothing while an earlier start has not been stopped, even if
    // that clock has reached its end.
    void StartTimer(float timerStartingValue);
    void StopTimer();
    float CurrentTimer() const;

    bool TimerIsRunning = false;

  private:
    Routine Run();

    double _startTime = 0;
    float _timerStartingValue = 0;
    std::optional<Running> _timerRoutine;
};
