// The stored counters behind the achievements, and a flag for each that was given.
#pragma once

#include <span>

#include "endgame/statistics/PointSum.h"

struct Achievements {
    struct Flag {
        // The member's own identifier, made into a string by the macro, so renaming a flag in
        // Achievements.inc also changes its stored name.
        const char* storedName;
        bool Achievements::*value;
    };
    // In the order of the stored text.
    static std::span<const Flag> Flags();

    int _totalWins = 0;
    PointSum _totalScore = 0;
    int _winningStreak = 0;
    int _totalDailyChallengeWins = 0;
    int _dailyChallengeWinningStreak = 0;
    int _winsWithoutUndo = 0;
// Each row of Achievements.inc brings its own bool, so a new row needs no edit here.
#define ACHIEVEMENT(type, number, group, measure, goal, game, flag, text) bool flag = false;
#include "endgame/achievements/Achievements.inc"
#undef ACHIEVEMENT

    void Initialize() { *this = Achievements(); }

    // Hands the visitor each name with a reference to its field, so one visitor can read and
    // another can write. The counters come first, then the flags in the order of Flags(); changing
    // the sequence changes the order in which fields are visited.
    template <class V>
    void Fields(V&& visit) {
        visit("_totalWins", _totalWins);
        visit("_totalScore", _totalScore);
        visit("_winningStreak", _winningStreak);
        visit("_totalDailyChallengeWins", _totalDailyChallengeWins);
        visit("_dailyChallengeWinningStreak", _dailyChallengeWinningStreak);
        visit("_winsWithoutUndo", _winsWithoutUndo);
        for (const Flag& flag : Flags()) visit(flag.storedName, this->*flag.value);
    }
};
