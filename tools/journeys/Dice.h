// Chance that is the same on every machine.
#pragma once

#include "search/Mix.h"

class Dice {
  public:
    explicit Dice(uint64_t seed) : _seed(seed) {}
    // From 0 to one below SIDES.
    int Roll(int sides) {
        ++_rolls;
        return static_cast<int>(Mix(Mix(_seed, _rolls), _rolls) % static_cast<uint64_t>(sides));
    }

  private:
    uint64_t _seed;
    uint64_t _rolls = 0;
};
