#pragma once

// How far the steps between a pile's cards are pressed together: 1 in a pile that fits on the board.
struct MarginFactors {
    MarginFactors() = default;
    MarginFactors(float hidden, float undraggable, float draggable)
        : hiddenCardsMarginFactor(hidden),
          undraggableCardsMarginFactor(undraggable),
          draggableCardsMarginFactor(draggable) {}
    bool operator==(const MarginFactors&) const = default;

    float hiddenCardsMarginFactor = 1;
    float undraggableCardsMarginFactor = 1;
    float draggableCardsMarginFactor = 1;
};
