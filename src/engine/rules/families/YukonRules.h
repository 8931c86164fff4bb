/*
 * Declares the Yukon family, whose three games each derive directly from one shared base.
 */
#pragma once

#include "engine/rules/BaseGameRules.h"

struct BaseYukonRules : BaseGameRules {
    BaseYukonRules();
};

struct ClassicYukonRules : BaseYukonRules {
    ClassicYukonRules();
};

struct RussianSolitaireRules : BaseYukonRules {
    RussianSolitaireRules();
};

struct AlaskaRules : BaseYukonRules {
    AlaskaRules();
};
