// A stored moment: whole seconds since 1970 (UTC), -1 for never. It works like an int, and its type
// distinguishes it from all stored numbers that are counts.
#pragma once

struct Epoch {
    using StoredAs = int;

    constexpr Epoch(int moment = 0) : seconds(moment) {}
    constexpr operator int() const { return seconds; }

    int seconds;
};
