// Every reading of time. Tests step and set all clocks by hand.
#pragma once

#include <cstdint>
#include <memory>

#include "runtime/time/DateTime.h"

namespace runtime {

// Where time comes from.
class TimeSource {
  public:
    virtual ~TimeSource() = default;
    // Monotonic seconds from any origin.
    virtual double Seconds() = 0;
    virtual DateTime UtcNow() = 0;
    // What to add to UTC to get local time at that moment.
    virtual double LocalOffsetSeconds(DateTime utc) = 0;
};

// Time that passes only when told to.
class SteppedTime : public TimeSource {
  public:
    explicit SteppedTime(DateTime utc = DateTime::FromParts(2026, 1, 5, 12), double localOffsetSeconds = 0)
        : utc_(utc), offset_(localOffsetSeconds) {}
    double Seconds() override { return seconds_; }
    DateTime UtcNow() override { return utc_; }
    double LocalOffsetSeconds(DateTime) override { return offset_; }

    void Advance(double seconds) {
        seconds_ += seconds;
        utc_ = utc_.AddSeconds(seconds);
    }
    void SetUtc(DateTime utc) { utc_ = utc; }
    void SetLocalOffset(double seconds) { offset_ = seconds; }

  private:
    double seconds_ = 0;
    DateTime utc_;
    double offset_;
};

class Clock {
  public:
    // The frame clock: seconds since the start, constant within a frame, standing still while suspended.
    static double Now();
    // How long the last frame took; capped after a suspension.
    static float FrameTime();
    static int FrameNumber();

    // Monotonic time that also passes within a frame: seconds, and a millisecond stopwatch.
    static double RealSeconds();
    static int64_t Milliseconds();

    static DateTime UtcNow();
    static DateTime LocalNow();
    static DateTime ToLocal(DateTime utc);
    static DateTime ToUtc(DateTime local);

    // Replaces the system's time; call before the first frame.
    static void SetSource(std::shared_ptr<TimeSource> source);
    static TimeSource& Source();

    // For the frame loop only: Scene::Frame begins each frame itself.
    static void BeginFrame();
    static void Suspend();
    static void Resume();
    static void Restart();
};

}  // namespace runtime
