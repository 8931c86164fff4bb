// Rules of Pyramid and Memory: cards leave in pairs.
#pragma once

#include "engine/rules/BaseGameRules.h"

struct BasePyramidRules : BaseGameRules {
    BasePyramidRules();
};

struct ClassicPyramidRules : BasePyramidRules {
    ClassicPyramidRules();
};

struct MediumPyramidRules : BasePyramidRules {
    MediumPyramidRules();
};

struct EasyPyramidRules : BasePyramidRules {
    EasyPyramidRules();
};

// Memory takes its settings from the pyramid base, so a change in the BasePyramidRules constructor
// also reaches both Memory games, before their own constructors run.
struct ClassicMemoryRules : BasePyramidRules {
    ClassicMemoryRules();
};

struct EasyMemoryRules : ClassicMemoryRules {
    EasyMemoryRules();
};
