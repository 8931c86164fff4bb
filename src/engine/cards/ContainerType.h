// The kinds of places where cards lie. Saved games hold the numbers.
#pragma once

enum class ContainerType : int {
    UNKNOWN = 0,  // no container
    STOCK = 1,
    WASTE = 2,
    PILE = 3,
    FOUNDATION = 4,
    CELL = 5,
    PYRAMID = 6,  // no container has this kind
    DECK = 9,     // the origin of a card that hasn't been anywhere yet
};
