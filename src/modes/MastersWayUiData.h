// What the window of the Masters Way shows.
#pragma once

#include "core/SolitaireType.h"

struct MastersWayUiData {
    SolitaireType DisplayedSolitaireType{};
    bool ShowHelpWhenScreenOpens = false;
    bool ShowHelpWithDelay = false;
    bool IsFromEndGame = false;
};
