// Limits for numbers that come from the disk. No player reaches them, and counting on from them can't
// overflow.
#pragma once

#include <algorithm>
#include <climits>
#include <type_traits>

#include "runtime/files/Json.h"
#include "storage/Epoch.h"

// Keeps moments near the present, and all other numbers so small that two of them can be added, or thousands
// of those with 64 bits. Any other type with StoredAs enforces its own limits.
template <class T>
void KeepWithinLimits(T& value) {
    constexpr int MOST = 1'000'000'000, LATEST = INT_MAX - 30 * 24 * 3600;
    constexpr int64_t MOST_OF_64_BITS = 1'000'000'000'000'000;
    if constexpr (std::is_same_v<T, Epoch>) {
        value = std::clamp<int>(value, -1, LATEST);
    } else if constexpr (std::is_same_v<T, int>) {
        value = std::clamp(value, -MOST, MOST);
    } else if constexpr (std::is_same_v<T, int64_t>) {
        value = std::clamp(value, -MOST_OF_64_BITS, MOST_OF_64_BITS);
    } else if constexpr (std::is_same_v<T, float>) {
        value = std::clamp<float>(value, -MOST, MOST);
    } else if constexpr (runtime::IsJsonList<T>::value) {
        for (auto& item : value) KeepWithinLimits(item);
    } else if constexpr (requires { typename T::StoredAs; } || std::is_same_v<T, std::string>) {
        return;
    } else if constexpr (std::is_class_v<T>) {
        value.Fields([](const char*, auto& inner) { KeepWithinLimits(inner); });
    }
}

// The record with each of its numbers within the limits, including those of the lists and records in it.
template <class Record>
Record WithSaneNumbers(Record record) {
    KeepWithinLimits(record);
    return record;
}
