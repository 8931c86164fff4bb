#pragma once

#include "engine/rules/BaseGameRules.h"

struct FortyThievesRules : BaseGameRules {
    FortyThievesRules();
};

struct JosephineRules : FortyThievesRules {
    JosephineRules();
};
