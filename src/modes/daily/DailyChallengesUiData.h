// What the window of the daily challenges shows, and how its focus moves.
#pragma once

#include "modes/daily/DailyChallengeData.h"
#include "runtime/Standard.h"

struct DailyChallengesUiData {
    // Null for a day that isn't on offer.
    const DailyChallengeData* Find(int date, int challengeId) const;
    bool IsDayComplete(int date) const;
    // The calendar holds two months, so the focused one has a neighbour on one side only.
    bool HasMonth(bool next) const;

    void FocusChallenge(int challengeId);
    // Both focus on an open challenge where there is one: the first of the day, or the last of the month.
    void FocusDay(int date);
    void FocusMonth(bool next);

    SolitaireType CurrentGameType{};
    std::vector<DailyChallengeData> AllChallengesForGame;  // three a day, up to the day the window opened
    DailyChallengeData FocusedChallenge;
};
