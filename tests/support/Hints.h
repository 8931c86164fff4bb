// Hints as text: "9S P5>P0 WILL_FREE_CARD DIFFERENT_RANK_PILE", one per line, best first. Places are named as
// in Board.h; a card below the top of its pile is followed by its position, as in "P5.3>P0".
#pragma once

#include "engine/controllers/BaseGameController.h"

// Searches again, without showing anything. "advice": no card has a useful move, but something else can be
// done; "": no move is left.
std::string HintsText(BaseGameController& game, bool withTags = true);
