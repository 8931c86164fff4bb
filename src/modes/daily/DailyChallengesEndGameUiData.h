// The part of the daily challenges in the end of a won game.
#pragma once

struct DailyChallengesEndGameUiData {
    bool AllThreeChallengesSolved = false;
    int ChallengeId = -1;      // just won, 0 to 2; -1 when none is left to play
    int NextChallengeId = -1;  // -1 for none
};
