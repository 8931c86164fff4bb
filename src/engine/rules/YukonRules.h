/*
 * The variants share BaseYukonRules, whose constructor runs first, so theirs can replace values it
 * has set.
 */
#pragma once

#include "engine/BaseGameRules.h"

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
