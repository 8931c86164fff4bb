// The system's requests to end the program: an interrupt, a termination, a terminal that was closed.
#pragma once

#include <functional>
#include <thread>

namespace runtime {

// While this object lives, those signals don't kill the program. Only one may exist at a time.
class EndSignals {
  public:
    // ASKED is called on a thread of its own.
    explicit EndSignals(std::function<void()> asked);
    ~EndSignals();

  private:
    std::jthread listener_;
};

}  // namespace runtime
