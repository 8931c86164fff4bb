// What the day still offers after a daily challenge.
#pragma once

enum class EndGameDailyChallengeMessageType : int {
    TRY_NEW_CHALLENGE = 0,
    ONE_MORE_CHALLENGE_FOR_TODAY = 1,
    TWO_MORE_CHALLENGES_FOR_TODAY = 2,
};
