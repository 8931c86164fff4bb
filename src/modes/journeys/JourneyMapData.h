// What the map of a journey shows.
#pragma once

#include "modes/journeys/JourneySetup.h"

// What lies over the map, so that it can come back when the map is built anew.
enum class JourneyMapOpenWindow : int {
    TUTORIAL_FIRST_PART = 0,
    TUTORIAL_SECOND_PART = 1,
    COMPLETED = 2,
    NONE = 3
};

struct JourneyMapData {
    bool CanContinueJourney() const { return CurrentLevelIndex < NumberOfLevels; }
    // The current stage, from 0; JourneyKeys::STAGES when all badges are earned.
    int Stage() const { return KeysIndices.BadgesUpTo(CurrentLevelIndex - 1); }
    int KeysInStage() const {
        return KeysIndices.KeysUpTo(CurrentLevelIndex - 1) % JourneyKeys::KEYS_IN_STAGE;
    }

    int JourneyId = -1;
    int CurrentLevelIndex = 0;  // the next one to play
    int NumberOfLevels = 0;
    bool ShowProgress = false;  // the level before it has just been won
    JourneyKeys KeysIndices{};
    JourneyMapOpenWindow CurrentMapOpenWindow = JourneyMapOpenWindow::NONE;
    bool IsFirstDisplay = false;  // the map fades in
    bool IsDebugMode = false;
};
