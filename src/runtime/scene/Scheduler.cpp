#include "runtime/scene/Scheduler.h"

#include <limits>

#include "runtime/scene/Component.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"

namespace runtime {
namespace {
// Sums of frame times miss round moments by rounding errors smaller than this.
constexpr double TOLERANCE = 1e-6;
}  // namespace

bool Running::IsRunning() const { return state_ && !state_->ended && !state_->stopped; }

void Running::Stop() {
    const auto state = state_;
    if (IsRunning()) state->scheduler->Stop(state);
}

WaitAwaiter Routine::promise_type::await_transform(Routine other) {
    // A routine that was stopped during its own step starts no further wait and ends here.
    if (state->stopped) return {state, NextFrame()};
    return {state, Wait(state->scheduler->Start(*state->owner, std::move(other)))};
}

bool WaitAwaiter::await_ready() {
    if (wait.kind == Wait::Kind::ROUTINE) {
        if (!wait.routine) return true;
        return wait.routine->ended && !(wait.routine->stopped && state->stopped);
    }
    return wait.kind == Wait::Kind::CONDITION && !state->stopped && wait.condition();
}

void WaitAwaiter::await_suspend(std::coroutine_handle<>) {
    state->kind = wait.kind;
    state->since = state->scheduler->Frame();
    switch (wait.kind) {
        case Wait::Kind::SECONDS:
        case Wait::Kind::SECONDS_AWAKE:
            state->due = Clock::Now() + wait.seconds - TOLERANCE;
            break;
        case Wait::Kind::REAL_SECONDS:
            state->due = Clock::RealSeconds() + wait.seconds - TOLERANCE;
            break;
        case Wait::Kind::CONDITION:
            state->condition = std::move(wait.condition);
            break;
        case Wait::Kind::ROUTINE:
            wait.routine->waiters.push_back(state->weak_from_this());
            state->awaited = std::move(wait.routine);
            break;
        default:
            break;
    }
}

Scheduler::~Scheduler() {
    for (size_t i = 0; i < routines_.size(); ++i) Stop(std::shared_ptr(routines_[i]));
}

std::shared_ptr<RoutineState> Scheduler::Start(Component& owner, Routine routine) {
    auto state = std::make_shared<RoutineState>();
    state->scheduler = this;
    state->owner = &owner;
    state->handle = routine.Release();
    state->handle.promise().state = state.get();
    ++owner.routines_;
    routines_.push_back(state);
    Resume(state);
    return state;
}

void Scheduler::Resume(std::shared_ptr<RoutineState> state) {
    state->condition = nullptr;
    state->awaited.reset();
    state->onStack = true;
    state->handle.resume();
    state->onStack = false;
    if (!state->handle.done()) {
        if (!state->stopped) return;
        if (const auto awaited = std::move(state->awaited)) Stop(awaited);
        End(*state);
        return;
    }
    if (state->handle.promise().failure) {
        Guarded(*state->owner, "routine", [&] { std::rethrow_exception(state->handle.promise().failure); });
    }
    End(*state);
    // Routines that waited for this one go on now, in its place in the order, so that later routines still
    // have the last word.
    for (const auto& waiter : std::exchange(state->waiters, {})) {
        const auto waiting = waiter.lock();
        if (waiting && !waiting->ended && waiting->awaited == state) Resume(waiting);
    }
}

void Scheduler::Stop(const std::shared_ptr<RoutineState>& state) {
    if (state->ended || state->stopped) return;
    state->stopped = true;
    if (const auto awaited = std::move(state->awaited)) Stop(awaited);
    // Code that is running now finishes its step first.
    if (!state->onStack) End(*state);
}

void Scheduler::End(RoutineState& state) {
    state.ended = true;
    --state.owner->routines_;
    state.condition = nullptr;
    if (state.stopped && !state.waiters.empty()) stoppedAwaited_ = true;
    std::exchange(state.handle, nullptr).destroy();
}

void Scheduler::StopAll(Component& owner) {
    for (size_t i = 0; i < routines_.size() && owner.routines_ > 0; ++i) {
        if (routines_[i]->owner == &owner) Stop(std::shared_ptr(routines_[i]));
    }
}

bool Scheduler::IsDue(RoutineState& state, double now, double real) {
    switch (state.kind) {
        case Wait::Kind::NEXT_FRAME:
            return state.since < frame_;
        case Wait::Kind::SECONDS:
        case Wait::Kind::SECONDS_AWAKE:
            return state.since < frame_ && now >= state.due;
        case Wait::Kind::REAL_SECONDS:
            return state.since < frame_ && real >= state.due;
        case Wait::Kind::ROUTINE:
            return state.awaited && state.awaited->ended;
        case Wait::Kind::CONDITION:
            return state.since < frame_ && state.condition();
        case Wait::Kind::END_OF_FRAME:
            return false;
    }
    return false;
}

void Scheduler::Advance() {
    const double now = Clock::Now(), real = Clock::RealSeconds();
    const size_t present = routines_.size();
    for (size_t i = 0; i < present; ++i) {
        RoutineState& state = *routines_[i];
        if (state.ended || state.onStack) continue;
        bool due = false;
        if (state.kind == Wait::Kind::CONDITION) {
            // A failing condition ends its routine, like any failure that leaves one.
            const auto held = routines_[i];
            bool sound = false;
            Guarded(*held->owner, "condition", [&] {
                due = IsDue(*held, now, real);
                sound = true;
            });
            if (!sound) Stop(held);
            if (held->ended) continue;
        } else {
            due = IsDue(state, now, real);
        }
        if (due) Resume(routines_[i]);
    }
    ResumeAfterStops();
    DropEnded();
}

void Scheduler::AdvanceEndOfFrame() {
    std::vector<std::shared_ptr<RoutineState>> waiting;
    for (const auto& state : routines_) {
        if (!state->ended && state->kind == Wait::Kind::END_OF_FRAME) waiting.push_back(state);
    }
    for (const auto& state : waiting) {
        if (!state->ended) Resume(state);
    }
    ResumeAfterStops();
    DropEnded();
}

// A routine that waited for a stopped one goes on in the same frame, even when its turn has passed.
void Scheduler::ResumeAfterStops() {
    while (std::exchange(stoppedAwaited_, false)) {
        for (size_t i = 0; i < routines_.size(); ++i) {
            const RoutineState& state = *routines_[i];
            if (!state.ended && !state.onStack && state.kind == Wait::Kind::ROUTINE && state.awaited &&
                state.awaited->ended) {
                Resume(routines_[i]);
            }
        }
    }
}

void Scheduler::DropEnded() {
    std::erase_if(routines_, [](const auto& state) { return state->ended; });
}

bool Scheduler::WantsFrames() const {
    return std::any_of(routines_.begin(), routines_.end(), [](const auto& state) {
        return !state->ended &&
               (state->kind == Wait::Kind::NEXT_FRAME || state->kind == Wait::Kind::END_OF_FRAME ||
                state->kind == Wait::Kind::CONDITION);
    });
}

bool Scheduler::IsMoving() const {
    return std::any_of(routines_.begin(), routines_.end(), [](const auto& state) {
        return !state->ended && state->kind == Wait::Kind::NEXT_FRAME;
    });
}

double Scheduler::NextTimed(bool atRest) const {
    double next = std::numeric_limits<double>::infinity();
    for (const auto& state : routines_) {
        if (state->ended) continue;
        if (state->kind == Wait::Kind::SECONDS || (state->kind == Wait::Kind::SECONDS_AWAKE && !atRest)) {
            next = std::min(next, state->due);
        }
        if (state->kind == Wait::Kind::REAL_SECONDS) {
            next = std::min(next, Clock::Now() + state->due - Clock::RealSeconds());
        }
    }
    return next;
}

}  // namespace runtime
