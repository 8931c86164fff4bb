/*
 * Josephine's constructor runs after that of Forty Thieves and adjusts its values.
 */
#pragma once

#include "engine/BaseGameRules.h"

struct FortyThievesRules : BaseGameRules {
    FortyThievesRules();
};

struct JosephineRules : FortyThievesRules {
    JosephineRules();
};
