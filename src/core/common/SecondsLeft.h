#pragma once

#include <cstdint>

// What is left of a wait that began ELAPSED seconds ago. One that begins in the future was begun while the
// clock was ahead, and is over.
constexpr int SecondsLeft(int wait, int64_t elapsed) {
    return elapsed < 0 || elapsed >= wait ? 0 : static_cast<int>(wait - elapsed);
}
