// The settings of one game type.
#pragma once

enum class SolitaireType : int;

struct SolitaireTypeOptions {
    SolitaireType game{};
    bool onlySolvable = false;  // new deals come from the list of solvable ones
    bool offerAutocomplete = true;

    template <class V>
    void Fields(V&& visit) {
        visit("game", game);
        visit("onlySolvable", onlySolvable);
        visit("offerAutocomplete", offerAutocomplete);
    }
};
