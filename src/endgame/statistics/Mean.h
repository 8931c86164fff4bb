// A running mean of whole numbers, shown without its fraction. The fraction is stored under a name of its
// own, since older versions of the game read whole numbers only.
#pragma once

#include <cmath>
#include <cstdint>

struct Mean {
    constexpr Mean(int mean = 0) : whole(mean) {}
    constexpr operator int() const { return whole; }
    // COUNT includes the new value.
    void Add(int value, int count) {
        // Over whole numbers the sum is exact, however many there are.
        const int before = count - 1;
        const int64_t sum = int64_t{whole} * before + std::llround(double{fraction} * before) + value;
        whole = static_cast<int>(sum / count);
        fraction = static_cast<float>(sum % count) / static_cast<float>(count);
    }

    int whole;
    float fraction = 0;
};
