// The counters of a saved game.
#pragma once

// Carries the counters of one saved game and passes each with its stored name to a visitor, which
// is how code such as KeepWithinLimits can reach the numbers.
struct SavedStats {
    int score = 0;
    int moves = 0;
    int hints = 0;
    int undos = 0;
    int stockRedeals = 0;
    int stockRedealsBeforeAutocomplete = 0;
    bool wasGamePlayed = false;
    int time = 0;  // whole seconds
    bool reachedNoMoreMoves = false;
    int extraAllowedStockRedeals = 0;
    int usedMagicWands = 0;

    // The texts are names in stored records: a renamed one no longer matches games saved earlier,
    // and a field without a line here is skipped.
    template <class V>
    void Fields(V&& visit) {
        visit("score", score);
        visit("moves", moves);
        visit("hints", hints);
        visit("undos", undos);
        visit("stockRedeals", stockRedeals);
        visit("stockRedealsBeforeAutocomplete", stockRedealsBeforeAutocomplete);
        visit("wasGamePlayed", wasGamePlayed);
        visit("time", time);
        visit("reachedNoMoreMoves", reachedNoMoreMoves);
        visit("extraAllowedStockRedeals", extraAllowedStockRedeals);
        visit("usedMagicWands", usedMagicWands);
    }
};
