// Rules of Golf and TriPeaks: everything goes onto one foundation, one rank up or down.
#pragma once

#include "engine/rules/BaseGameRules.h"

struct BaseGolfRules : BaseGameRules {
    BaseGolfRules();
};

struct EasyGolfRules : BaseGolfRules {
    EasyGolfRules();
};

struct BaseTripeaksRules : BaseGameRules {
    BaseTripeaksRules();
};

struct HiddenTripeaksRules : BaseTripeaksRules {
    HiddenTripeaksRules();
};
