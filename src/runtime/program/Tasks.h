// Work in the background.
#pragma once

#include <atomic>
#include <exception>
#include <functional>
#include <memory>
#include <optional>

#include "runtime/scene/Routine.h"

namespace runtime {

// Actions for the main thread: enqueued from any thread, run in order in the next frame; what one of them
// enqueues waits for the frame after.
class MainThread {
  public:
    static void Enqueue(std::function<void()> action);
    static void RunAll();
    static bool HasActions();
    // Called, from any thread, after each action that was enqueued, so that a sleeping loop wakes up.
    static void SetWake(std::function<void()> wake);
};

// Shared by whoever may cancel and whoever works.
class Cancellation {
  public:
    void Cancel() { *flag_ = true; }
    bool IsCancelled() const { return *flag_; }

  private:
    std::shared_ptr<std::atomic<bool>> flag_ = std::make_shared<std::atomic<bool>>(false);
};

class Workers {
  public:
    // Runs WORK on a worker thread, then DONE on the main thread with its failure, if any.
    static void Run(std::function<void()> work, std::function<void(std::exception_ptr)> done = {});
    // Calls WORK with every number below COUNT and returns when all calls have; throws the first failure. The
    // caller works too and idle workers help, so it never waits for unrelated work. For any thread.
    static void Share(size_t count, const std::function<void(size_t)>& work);
    // How many threads can work at the same time on this machine.
    static size_t Cores();
    // Waits until all are done; the program calls it before it ends.
    static void WaitForAll();

    // For routines: `co_await Workers::Finished(task)`.
    template <class T>
    struct Task {
        std::optional<T> result;
        std::exception_ptr failure;
        bool done = false;
    };
    // The result or the failure arrives on the main thread.
    template <class T>
    static std::shared_ptr<Task<T>> Begin(std::function<T()> work) {
        auto task = std::make_shared<Task<T>>();
        auto result = std::make_shared<std::optional<T>>();
        Run([result, work = std::move(work)] { *result = work(); },
            [task, result](std::exception_ptr failure) {
                task->result = std::move(*result);
                task->failure = failure;
                task->done = true;
            });
        return task;
    }
    template <class T>
    static Wait Finished(std::shared_ptr<Task<T>> task) {
        return Until([task] { return task->done; });
    }
};

}  // namespace runtime
