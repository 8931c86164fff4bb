// One action of a player, as the searches write it down.
#pragma once

#include <cstdint>

enum class Place : uint8_t { PILE, CELL, WASTE, FOUNDATION, STOCK };

struct Step {
    uint8_t draws = 0;  // taps on the stock before the card moves
    Place from = Place::STOCK;
    uint8_t fromIndex = 0;
    uint8_t count = 0;  // cards that move; 0: only the stock deals
    Place to = Place::STOCK;
    uint8_t toIndex = 0;
};
