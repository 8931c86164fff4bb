// Rules of the FreeCell games and of Eight Off.
#pragma once

#include "engine/rules/BaseGameRules.h"

struct BaseFreecellRules : BaseGameRules {
    BaseFreecellRules();
};

// The easier games differ in what they deal, not in their rules.
struct MediumFreecellRules : BaseFreecellRules {};

struct EasyFreecellRules : BaseFreecellRules {};

struct ClassicEightOffRules : BaseFreecellRules {
    ClassicEightOffRules();
};

struct EasyEightOffRules : ClassicEightOffRules {
    EasyEightOffRules();
};
