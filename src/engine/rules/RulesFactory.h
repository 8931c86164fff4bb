#pragma once

#include "core/SolitaireType.h"

class BaseGameRules;

using RulesFactory = std::unique_ptr<BaseGameRules> (*)();

// Makes the rules of that game type; null for a number that is none.
RulesFactory GetRulesFactory(SolitaireType type);
