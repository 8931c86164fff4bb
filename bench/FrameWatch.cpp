/*
 * Replaces the way the harness runs a frame with one that times it. The constructor installs the
 * hook and the destructor removes it, so the game must outlive the watch. Each call is split into
 * short frames where needed, and each of these is measured, compared with the windows and deal
 * before it, and stored until taken.
 */
#include "FrameWatch.h"

#include <ctime>

#include "core/EnumName.h"
#include "core/Singletons.h"
#include "runtime/program/Tasks.h"
#include "ui/windowing/WindowType.h"

namespace {

// Longer frames are leaps in time with which the harness plays a game to its end: no player sees them.
constexpr double LONGEST_SEEN = 4 * TestGame::LONG_FRAME;

double Milliseconds(clockid_t clock) {
    timespec now{};
    ::clock_gettime(clock, &now);
    return 1e3 * static_cast<double>(now.tv_sec) + 1e-6 * static_cast<double>(now.tv_nsec);
}

}  // namespace

Cost Cost::Now() { return {Milliseconds(CLOCK_MONOTONIC), Milliseconds(CLOCK_THREAD_CPUTIME_ID)}; }

FrameWatch::FrameWatch(TestGame& game) : _game(game), _windows(game.OpenWindows()), _deal(&game.Game()) {
    game.runFrame = [this](double seconds, const std::function<void(double)>& frame) {
        // Rounded to whole frames, at least one: 3.4 times FRAME becomes three equal parts, and
        // zero seconds stay one part.
        const long parts = seconds > LONGEST_SEEN ? 1 : std::max(1L, std::lround(seconds / TestGame::FRAME));
        for (long i = 0; i < parts; ++i) Time(seconds / static_cast<double>(parts), frame);
    };
}

FrameWatch::~FrameWatch() { _game.runFrame = nullptr; }

void FrameWatch::Time(double seconds, const std::function<void(double)>& frame) {
    // Read before the wait below, so it holds just the work done since the last frame ended.
    const Cost request = Cost::Now() - _lastEnd;
    const bool isOpenedFromOutside = _game.OpenWindows().size() > _windows.size();
    // The harness waits for the workers before each frame, which the program never does.
    Workers::WaitForAll();
    const Cost start = Cost::Now();
    frame(seconds);
    // Moving the start back by the request adds it without the wait: 5 ms of request and 8 ms of
    // frame give 13 ms.
    const Cost cost = Cost::Now() - (isOpenedFromOutside ? start - request : start);

    const BaseGameController* deal = Registry().Game.get();
    const bool hasChanged = _game.OpenWindows() != _windows || deal != _deal;
    _windows = _game.OpenWindows();
    _deal = deal;
    if (hasChanged || seconds <= LONGEST_SEEN) {
        _frames.push_back(
            {cost, hasChanged || seconds == 0, _windows.empty() ? "the table" : EnumName(_windows.back())});
    }
    _lastEnd = Cost::Now();
}
