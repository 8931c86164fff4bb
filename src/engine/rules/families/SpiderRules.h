// Rules of the Spider games and of Scorpion, which builds on them.
#pragma once

#include "engine/rules/BaseGameRules.h"

struct BaseSpiderRules : BaseGameRules {
    BaseSpiderRules();
};

struct Spider1SuitRules : BaseSpiderRules {
    Spider1SuitRules();
};

struct Spider2SuitRules : BaseSpiderRules {
    Spider2SuitRules();
};

struct Spider4SuitRules : BaseSpiderRules {
    Spider4SuitRules();
};

// Adds a smaller one-suit deck to the Spider rules; the hint lists stay those of BaseSpiderRules,
// not the shorter ones of Spider1SuitRules.
struct BaseSpideretteRules : BaseSpiderRules {
    BaseSpideretteRules();
};

struct SimpleSimonSuitRules : BaseSpiderRules {
    SimpleSimonSuitRules();
};

// Inherits Spider's stock and automatic foundation moves, so changes to those in BaseSpiderRules
// affect Scorpion too.
struct BaseScorpionRules : BaseSpiderRules {
    BaseScorpionRules();
};

struct ClassicScorpionRules : BaseScorpionRules {
    ClassicScorpionRules();
};

struct EasyScorpionRules : BaseScorpionRules {
    EasyScorpionRules();
};
