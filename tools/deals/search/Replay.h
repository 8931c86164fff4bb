// Plays steps in the real game.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "search/Step.h"

class BaseGameController;
enum class SolitaireType : int;

std::shared_ptr<BaseGameController> Deal(SolitaireType type, int number);
// Memory only takes remembering: every deal is won, and there are no steps to search for.
bool IsWonByLooking(const BaseGameController& game);
// True when the game is won in the end; throws when it refuses a step. AFTERACTION follows every tap and
// move.
bool Replay(
    BaseGameController& game, const std::vector<Step>& steps,
    const std::function<void()>& afterAction = [] {});
