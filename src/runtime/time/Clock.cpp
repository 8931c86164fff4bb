/*
 * Keeps two clocks over one replaceable source: a frame clock that moves when BeginFrame is
 * called, and a real one that reads the source at each call. All of it lives in a single State,
 * created at first use, which is also when both clocks start from zero. Suspend and Resume shift
 * the start of the current frame so that a pause doesn't count as frame time. Dates bypass the
 * frame clock and come straight from the source.
 */
#include "runtime/time/Clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

namespace runtime {
namespace {

class SystemTime : public TimeSource {
  public:
    double Seconds() override {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }
    DateTime UtcNow() override {
        using Ticks = std::chrono::duration<int64_t, std::ratio<1, DateTime::TICKS_PER_SECOND>>;
        const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
        return {DateTime::FromEpochSeconds(0).ticks + std::chrono::duration_cast<Ticks>(sinceEpoch).count()};
    }
    double LocalOffsetSeconds(DateTime utc) override {
        // floor picks the second that contains the moment, also before 1970: -0.5 becomes -1,
        // where a plain cast would give 0.
        const auto moment = static_cast<std::time_t>(std::floor(utc.EpochSeconds()));
        std::tm parts{};
        tzset();  // localtime_r alone would keep the time zone in which the program was started
        return localtime_r(&moment, &parts) ? static_cast<double>(parts.tm_gmtoff) : 0;
    }
};

// The longest first frame after a suspension.
constexpr double LONGEST_RESUMED_FRAME = 0.1;

// The order of the fields matters: origin reads source, and lastFrame copies origin.
struct State {
    std::shared_ptr<TimeSource> source = std::make_shared<SystemTime>();
    double origin = source->Seconds();
    double lastFrame = origin;
    double now = 0;
    double frameTime = 0;
    int frameNumber = 0;
    bool suspended = false;
    double beforeSuspension = 0;
};

State& Get() {
    static State state;
    return state;
}

}  // namespace

double Clock::Now() { return Get().now; }
float Clock::FrameTime() { return static_cast<float>(Get().frameTime); }
int Clock::FrameNumber() { return Get().frameNumber; }

double Clock::RealSeconds() { return Get().source->Seconds() - Get().origin; }
int64_t Clock::Milliseconds() { return static_cast<int64_t>(RealSeconds() * 1000); }

DateTime Clock::UtcNow() { return Get().source->UtcNow(); }
DateTime Clock::LocalNow() { return ToLocal(UtcNow()); }
DateTime Clock::ToLocal(DateTime utc) { return utc.AddSeconds(Get().source->LocalOffsetSeconds(utc)); }

DateTime Clock::ToUtc(DateTime local) {
    // The offset is known for moments of UTC only, so the first guess may lie across a change of the clocks.
    const DateTime guess = local.AddSeconds(-Get().source->LocalOffsetSeconds(local));
    // Where +1 becomes +2 at 01:00 UTC, local 01:30 that day is first read as UTC and gets +2. The
    // guess, 23:30 UTC of the day before, has +1, which gives the right 00:30.
    return local.AddSeconds(-Get().source->LocalOffsetSeconds(guess));
}

void Clock::SetSource(std::shared_ptr<TimeSource> source) {
    Get().source = source ? std::move(source) : std::make_shared<SystemTime>();
    Restart();
}

TimeSource& Clock::Source() { return *Get().source; }

// Resumes by itself if nobody did. A source that steps back gives a frame of length 0, so Now
// doesn't decrease.
void Clock::BeginFrame() {
    State& state = Get();
    if (state.suspended) Resume();
    const double real = state.source->Seconds();
    state.frameTime = std::max(0.0, real - state.lastFrame);
    state.lastFrame = real;
    state.now += state.frameTime;
    ++state.frameNumber;
}

void Clock::Suspend() {
    State& state = Get();
    // A second call would otherwise count part of the pause as time before it.
    if (state.suspended) return;
    state.suspended = true;
    state.beforeSuspension = state.source->Seconds() - state.lastFrame;
}

void Clock::Resume() {
    State& state = Get();
    if (!state.suspended) return;
    state.suspended = false;
    // Places the frame's start so that the pause vanishes: after 0.016 s of a frame before
    // Suspend, the frame goes on from 0.016 s; after 3 s, from 0.1 s.
    state.lastFrame = state.source->Seconds() - std::min(state.beforeSuspension, LONGEST_RESUMED_FRAME);
}

void Clock::Restart() {
    State& state = Get();
    const auto source = state.source;
    // Keeps the source but reads a new origin from it; frame time, frame number and suspension
    // return to their defaults.
    state = State{source};
}

}  // namespace runtime
