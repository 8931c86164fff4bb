// The simplest animation: something that depends only on how much of its time has passed.
#pragma once

#include <functional>

#include "runtime/scene/Routine.h"

namespace runtime {

// Calls SHOW at once with 0, in every frame with the share of SECONDS that has passed, and finally with 1.
Routine Tween(float seconds, std::function<void(float)> show);

}  // namespace runtime
