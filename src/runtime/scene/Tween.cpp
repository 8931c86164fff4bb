#include "runtime/scene/Tween.h"

#include "runtime/time/Clock.h"

namespace runtime {

Routine Tween(float seconds, std::function<void(float)> show) {
    const double start = Clock::Now();
    for (float share = 0; share < 1 && seconds > 0;
         share = static_cast<float>(Clock::Now() - start) / seconds) {
        show(share);
        co_await NextFrame();
    }
    show(1);
}

}  // namespace runtime
