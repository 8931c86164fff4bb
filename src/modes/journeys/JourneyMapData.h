// What the map of a journey shows.
#pragma once

#include "modes/journeys/JourneyBadgeType.h"
#include "modes/journeys/JourneySetup.h"

// What is open over the map, so that it can come back when the map is rebuilt.
enum class JourneyMapOpenWindow : int {
    TUTORIAL_FIRST_PART = 0,
    TUTORIAL_SECOND_PART = 1,
    COMPLETED = 2,
    NONE = 3
};

// What the map still has to show of the level that was just won. A rebuilt map goes on from here.
enum class JourneyMapProgress : int { KEY, POSTCARD, PATH, NONE };

struct JourneyMapData {
    bool ShowProgress() const { return Progress != JourneyMapProgress::NONE; }
    // The last level won completes a stage whose postcard the player doesn't have yet.
    bool OwesPostcard() const {
        return Progress <= JourneyMapProgress::POSTCARD &&
               KeysIndices.BadgeOf(CurrentLevelIndex - 1) != JourneyBadgeType::NONE;
    }
    bool CanContinueJourney() const { return CurrentLevelIndex < NumberOfLevels; }
    // The current stage, from 0; JourneyKeys::STAGES when all badges are earned.
    int Stage() const { return KeysIndices.BadgesUpTo(CurrentLevelIndex - 1); }
    int KeysInStage() const {
        return KeysIndices.KeysUpTo(CurrentLevelIndex - 1) % JourneyKeys::KEYS_IN_STAGE;
    }

    int JourneyId = -1;
    int CurrentLevelIndex = 0;  // the next one to play
    int NumberOfLevels = 0;
    JourneyMapProgress Progress = JourneyMapProgress::NONE;
    JourneyKeys KeysIndices{};
    JourneyMapOpenWindow CurrentMapOpenWindow = JourneyMapOpenWindow::NONE;
    bool IsFirstDisplay = false;  // the map fades in
    bool IsDebugMode = false;
};
