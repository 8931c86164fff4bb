// Limits for numbers that come from the disk. No player reaches them, and counting on from them can't
// overflow.
#pragma once

#include <algorithm>
#include <climits>
#include <string_view>
#include <type_traits>

// The record with each of its whole numbers within the limits. Moments (seconds since 1970, -1 for never) are
// known by their names; all others are counts, of which two can still be added.
template <class Record>
Record WithSaneNumbers(Record record) {
    constexpr int MOST = 1'000'000'000, LATEST = INT_MAX - 30 * 24 * 3600;
    record.Fields([&]<class T>(std::string_view name, T& value) {
        if constexpr (std::is_same_v<T, int>) {
            const bool isMoment =
                name.ends_with("Epoch") || name.ends_with("LastUsed") || name == "_playerId";
            value = isMoment ? std::clamp(value, -1, LATEST) : std::clamp(value, -MOST, MOST);
        }
    });
    return record;
}
