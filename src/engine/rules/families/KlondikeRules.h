// Rules of the Klondike games, Vegas and Easthaven.
#pragma once

#include "engine/rules/BaseGameRules.h"

// Leaves the numbers of piles, foundations and cards to deal at 0, so a derived type has to set
// them.
struct BaseKlondikeRules : BaseGameRules {
    BaseKlondikeRules();
};

struct ClassicKlondike1CardRules : BaseKlondikeRules {
    ClassicKlondike1CardRules();
};

struct ClassicKlondike3CardsRules : BaseKlondikeRules {
    ClassicKlondike3CardsRules();
};

struct DoubleKlondike1CardRules : BaseKlondikeRules {
    DoubleKlondike1CardRules();
};

struct DoubleKlondike3CardsRules : BaseKlondikeRules {
    DoubleKlondike3CardsRules();
};

struct Vegas1CardRules : BaseKlondikeRules {
    Vegas1CardRules();
};

struct Vegas3CardsRules : BaseKlondikeRules {
    Vegas3CardsRules();
};

// Derives from BaseGameRules, so a change to BaseKlondikeRules doesn't reach it.
struct EasthavenRules : BaseGameRules {
    EasthavenRules();
};
