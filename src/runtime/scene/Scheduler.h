// Keeps all started routines and advances them, frame by frame, in the order in which they were started.
#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <vector>

#include "runtime/scene/Routine.h"

namespace runtime {

struct RoutineState : std::enable_shared_from_this<RoutineState> {
    Scheduler* scheduler = nullptr;
    Component* owner = nullptr;
    Routine::Handle handle;

    // What the routine has been waiting for since frame `since`.
    Wait::Kind kind = Wait::Kind::NEXT_FRAME;
    int since = 0;
    double due = 0;
    std::function<bool()> condition;
    std::shared_ptr<RoutineState> awaited;
    std::vector<std::weak_ptr<RoutineState>> waiters;

    bool onStack = false;  // its code is running now
    bool stopped = false;  // no more of its code runs after the present step
    bool ended = false;
};

class Scheduler {
  public:
    Scheduler() = default;
    Scheduler(const Scheduler&) = delete;
    ~Scheduler();

    std::shared_ptr<RoutineState> Start(Component& owner, Routine routine);
    void Stop(const std::shared_ptr<RoutineState>& state);
    void StopAll(Component& owner);

    // Once a frame, in this order: its beginning; routines whose wait is over; after drawing, those that wait
    // for the end of the frame.
    void BeginFrame() { ++frame_; }
    void Advance();
    void AdvanceEndOfFrame();

    // Whether something wants every frame, and when the next timed wait ends, in frame-clock seconds.
    bool WantsFrames() const;
    // Whether a routine goes from frame to frame, as movements do; mere watchers wait for something.
    bool IsMoving() const;
    // With ATREST, routines that only watch don't count.
    double NextTimed(bool atRest) const;

    int Frame() const { return frame_; }

  private:
    void Resume(std::shared_ptr<RoutineState> state);
    void End(RoutineState& state);
    bool IsDue(RoutineState& state, double now, double real);
    void ResumeAfterStops();
    void DropEnded();

    std::vector<std::shared_ptr<RoutineState>> routines_;
    int frame_ = 0;
    bool stoppedAwaited_ = false;
};

}  // namespace runtime
