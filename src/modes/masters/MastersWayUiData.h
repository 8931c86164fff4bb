// What the window of the Masters Way shows.
#pragma once

#include <vector>

#include "modes/masters/MastersWayLevelData.h"

struct MastersWayUiData {
    SolitaireType DisplayedSolitaireType{};
    bool ShowHelpWhenScreenOpens = false;
    bool ShowHelpWithDelay = false;
    MastersWayLevelData DisplayedLevel;
    std::vector<MastersWayLevelData> AllLevels;  // those that can be reached, by id
    bool IsFromEndGame = false;
};
