// The random player's decisions.
#pragma once

#include "Dice.h"

// Each decision draws from the same dice, so adding, removing or reordering a draw changes all
// later decisions of that seed.
class Luck {
  public:
    explicit Luck(unsigned seed) : _dice(seed) {}

    int Below(int limit) { return _dice.Roll(limit); }
    bool OneIn(int cases) { return Below(cases) == 0; }
    float Fraction() { return static_cast<float>(Below(1000)) / 1000; }
    // The list must not be empty.
    template <class List>
    auto Among(const List& list) {
        return *(std::begin(list) + Below(static_cast<int>(std::size(list))));
    }
    template <class T>
    T Among(std::initializer_list<T> list) {
        // Naming the type selects the overload above; a braced list alone couldn't be deduced
        // there.
        return Among<std::initializer_list<T>>(list);
    }

  private:
    Dice _dice;
};
