// Wins journey levels.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "search/Step.h"

class BaseGameController;
struct JourneyLevel;

// The level in the real game, without a screen. There must be a JourneysManager.
std::shared_ptr<BaseGameController> DealLevel(const JourneyLevel& level);

// A short way to the goal from wherever the cards lie, within the moves that are left.
std::optional<std::vector<Step>> SolveLevel(const BaseGameController& game);

// Deals the level, solves it and plays the solution in the real game. Returns the moves that this took; none
// when the level is decided at the deal or no solution is found. Throws when the game refuses the solution.
std::optional<int> ProveLevel(const JourneyLevel& level);

// The lowest limits that leave a person some room beyond a solution of this many moves.
constexpr int FairMoves(int solution) { return solution * 13 / 10 + 6; }
constexpr int FairSeconds(int solution) { return solution * 3 + 30; }
