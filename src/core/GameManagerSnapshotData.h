// The stored counters of what the player uses.
#pragma once

struct GameManagerSnapshotData {
    bool _onboardingSuggested = false;
};
