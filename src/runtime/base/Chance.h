// All the program's random numbers. Tests set the seed.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "runtime/layout/Geometry.h"

namespace runtime {

class Chance {
  public:
    // A whole number from LOWEST up to, not including, LIMIT. An empty range gives LOWEST.
    static int Integer(int lowest, int limit);
    // A random number from 0 up to, but not including, 1.
    static float Fraction();
    static float Between(float lowest, float highest) { return lowest + (highest - lowest) * Fraction(); }
    static Vector2 UnitVector();
    // A random identifier of 36 lower-case characters.
    static std::string Guid();

    template <class T>
    static void Shuffle(std::vector<T>& items) {
        for (size_t left = items.size(); left > 1; --left) {
            std::swap(items[left - 1], items[static_cast<size_t>(Integer(0, static_cast<int>(left)))]);
        }
    }

    // Makes the numbers from here on the same on every machine. Without a seed every run differs.
    static void SetSeed(uint64_t seed);
};

}  // namespace runtime
