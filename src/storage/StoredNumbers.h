// Limits for numbers that come from the disk. No player reaches them, and counting on from them can't
// overflow.
#pragma once

#include <algorithm>
#include <climits>
#include <string_view>
#include <type_traits>

#include "runtime/files/Json.h"

// Moments (seconds since 1970, -1 for never), deal numbers and sums of points are known by their names. All
// other numbers are counts, of which two can still be added; of those with 64 bits, thousands.
template <class T>
void KeepWithinLimits(std::string_view name, T& value) {
    constexpr int MOST = 1'000'000'000, LATEST = INT_MAX - 30 * 24 * 3600;
    constexpr int64_t MOST_OF_64_BITS = 1'000'000'000'000'000;
    if constexpr (std::is_same_v<T, int>) {
        if (name == "seed" || name == "_totalScore") return;
        const bool isMoment = name.ends_with("Epoch") || name.ends_with("Date") ||
                              name.ends_with("LastUsed") || name == "_playerId";
        value = isMoment ? std::clamp(value, -1, LATEST) : std::clamp(value, -MOST, MOST);
    } else if constexpr (std::is_same_v<T, int64_t>) {
        value = std::clamp(value, -MOST_OF_64_BITS, MOST_OF_64_BITS);
    } else if constexpr (std::is_same_v<T, float>) {
        value = std::clamp<float>(value, -MOST, MOST);
    } else if constexpr (runtime::IsJsonList<T>::value) {
        for (auto& item : value) KeepWithinLimits(name, item);
    } else if constexpr (std::is_class_v<T> && !std::is_same_v<T, std::string>) {
        value.Fields([](std::string_view field, auto& inner) { KeepWithinLimits(field, inner); });
    }
}

// The record with each of its numbers within the limits, also those of the lists and records in it.
template <class Record>
Record WithSaneNumbers(Record record) {
    KeepWithinLimits("", record);
    return record;
}
