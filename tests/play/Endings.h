// Boards of every game type a few moves before their end.
#pragma once

#include "runtime/Standard.h"

enum class SolitaireType : int;

struct Ending {
    struct Move {
        std::string card, container;  // an empty container: a tap on the stock
    };
    std::string board;  // as harness/BoardText.h reads it
    std::vector<Move> moves;
};

// Plays a won game on the model alone, so no program may be running.
Ending EndingOf(SolitaireType type);
