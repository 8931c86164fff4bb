// A stretch of game time, and how far it has gone. The loop of an animation:
//
//     for (const Span span(0.5f); !span.IsOver();) {
//         Show(span.Progress());
//         co_await NextFrame();
//     }
#pragma once

#include "runtime/time/Clock.h"

class Span {
  public:
    explicit Span(float duration) : _start(runtime::Clock::Now()), _duration(duration) {}
    bool IsOver() const { return runtime::Clock::Now() >= _start + _duration; }
    float Progress() const { return static_cast<float>((runtime::Clock::Now() - _start) / _duration); }

  private:
    double _start;
    double _duration;
};
