// Plays steps in the real game.
#pragma once

#include <memory>
#include <vector>

#include "Step.h"
#include "core/SolitaireType.h"

class BaseGameController;

std::shared_ptr<BaseGameController> Deal(SolitaireType type, int number);
// Throws when the game refuses a step. True when the game is won in the end.
bool Replay(BaseGameController& game, const std::vector<Step>& steps);
// Memory only takes remembering; every deal is won.
bool WinByLooking(BaseGameController& game);
