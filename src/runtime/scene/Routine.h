// Timed routines: coroutines that a component runs, resumed by the frame loop.
//
//     Routine Window::Leave() {
//         co_await FadeOut(panel, 0.2f);
//         co_await Seconds(0.5);
//         Close();
//     }
//     ...
//     Start(Leave());
//
// A routine begins when a component starts it or when another routine awaits it, and then runs at once up to
// its first wait. Pass its parameters by value; never write one as a capturing lambda.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

namespace runtime {

class Component;
class Scheduler;
struct RoutineState;

// A handle on a started routine. Every operation is harmless on one that has ended.
class Running {
  public:
    Running() = default;
    explicit Running(std::shared_ptr<RoutineState> state) : state_(std::move(state)) {}
    bool IsRunning() const;
    explicit operator bool() const { return IsRunning(); }
    // Ends the routine, and the one that it is waiting for, without running any more of their code.
    void Stop();

  private:
    friend class Scheduler;
    friend class Routine;
    std::shared_ptr<RoutineState> state_;
};

// What a routine can wait for; made by the functions below.
class Wait {
  public:
    enum class Kind { NEXT_FRAME, END_OF_FRAME, SECONDS, SECONDS_AWAKE, REAL_SECONDS, CONDITION, ROUTINE };

    Wait(Kind kind, double seconds) : kind(kind), seconds(seconds) {}
    explicit Wait(std::function<bool()> condition) : kind(Kind::CONDITION), condition(std::move(condition)) {}
    explicit Wait(std::shared_ptr<RoutineState> routine) : kind(Kind::ROUTINE), routine(std::move(routine)) {}

    Kind kind;
    double seconds = 0;
    std::function<bool()> condition;
    std::shared_ptr<RoutineState> routine;
};

// Resumes in the next frame.
inline Wait NextFrame() { return {Wait::Kind::NEXT_FRAME, 0}; }
// Resumes after this frame's layout and drawing.
inline Wait EndOfFrame() { return {Wait::Kind::END_OF_FRAME, 0}; }
// Resumes on the first frame at or after that moment: of game time, of real time.
inline Wait Seconds(double seconds) { return {Wait::Kind::SECONDS, seconds}; }
inline Wait RealSeconds(double seconds) { return {Wait::Kind::REAL_SECONDS, seconds}; }
// Like Seconds, for routines that only watch for changes that come with an event: a program at rest isn't
// woken for them.
inline Wait SecondsAwake(double seconds) { return {Wait::Kind::SECONDS_AWAKE, seconds}; }
// The condition is tested at once and then every frame; the routine resumes when it holds.
inline Wait Until(std::function<bool()> condition) { return Wait(std::move(condition)); }

class [[nodiscard]] Routine {
  public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : handle_(handle) {}
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (handle_) handle_.destroy();
    }
    Handle Release() { return std::exchange(handle_, nullptr); }

  private:
    Handle handle_;
};

struct WaitAwaiter {
    WaitAwaiter(RoutineState* state, Wait wait) : state(state), wait(std::move(wait)) {}
    bool await_ready();
    void await_suspend(std::coroutine_handle<>);
    void await_resume() {}
    RoutineState* state;
    Wait wait;
};

struct Routine::promise_type {
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { failure = std::current_exception(); }

    WaitAwaiter await_transform(Wait wait) { return {state, std::move(wait)}; }
    // Runs another routine to its end, or waits for one that was started before.
    WaitAwaiter await_transform(Routine other);
    WaitAwaiter await_transform(Running other) { return {state, Wait(std::move(other.state_))}; }

    RoutineState* state = nullptr;
    std::exception_ptr failure;
};

}  // namespace runtime
