#pragma once

class BaseGameRules;
enum class SolitaireType : int;

using RulesFactory = std::unique_ptr<BaseGameRules> (*)();

// Makes the rules of that game type; null for a number that is none.
RulesFactory GetRulesFactory(SolitaireType type);
