// What the end of a won game shows about the daily challenges.
#pragma once

struct DailyChallengesEndGameUiData {
    bool AllThreeChallengesSolved = false;
    int ChallengeId = -1;      // just won, 0 to 2; -1 when none is left to play
    int NextChallengeId = -1;  // -1 for none
};
