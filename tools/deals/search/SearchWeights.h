#pragma once

// What makes a position look far from its end: this much for each...
struct SearchWeights {
    int left = 0;        // card that isn't on a foundation
    int hidden = 0;      // card that lies face down
    int breaks = 0;      // card that doesn't continue the one below it
    int suitBreaks = 0;  // card that continues one of another suit, where only one suit moves together
    int covering = 0;    // card above a lower one
    int blocking = 0;    // card above a lower one of its suit
    int cells = 0;       // card in a cell
    int full = 0;        // pile with cards
    int stock = 0;       // card that waits in the stock or on the waste
    int waste = 0;       // card on a waste that isn't dealt again
    int next = 0;        // card above one that a foundation waits for
};

// All of them, in their order.
inline constexpr int SearchWeights::*WEIGHTS[] = {
    &SearchWeights::left,     &SearchWeights::hidden,   &SearchWeights::breaks, &SearchWeights::suitBreaks,
    &SearchWeights::covering, &SearchWeights::blocking, &SearchWeights::cells,  &SearchWeights::full,
    &SearchWeights::stock,    &SearchWeights::waste,    &SearchWeights::next,
};
