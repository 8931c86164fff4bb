// A sum of points. Many years of play could reach the end of its range, where it stops.
#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

struct PointSum {
    using StoredAs = int;

    constexpr PointSum(int sum = 0) : points(sum) {}
    constexpr operator int() const { return points; }
    PointSum& operator+=(int more) {
        using Limits = std::numeric_limits<int>;
        points = static_cast<int>(std::clamp<int64_t>(int64_t{points} + more, Limits::min(), Limits::max()));
        return *this;
    }

    int points;
};
