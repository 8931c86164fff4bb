// The stored results of the daily challenges.
#pragma once

#include <vector>

enum class SolitaireType : int;

// The three bests may come from different wins; 0 stands for none.
struct SolvedDailyChallenge {
    int Date = 0;  // a day number
    int Score = 0;
    int Moves = 0;
    int Time = 0;  // seconds
    int Id = 0;

    bool WasSolved() const { return Score > 0 || Time > 0 || Moves > 0; }
    void UpdateStatistics(int score, int moves, int time) {
        if (Score == 0 || Score < score) Score = score;
        if (Moves == 0 || Moves > moves) Moves = moves;
        if (Time == 0 || Time > time) Time = time;
    }

    template <class V>
    void Fields(V&& visit) {
        visit("_date", Date);
        visit("_score", Score);
        visit("_moves", Moves);
        visit("_time", Time);
        visit("_id", Id);
    }
};

struct SolvedDailyChallengesForGameTypeAfter_109 {
    ::SolitaireType SolitaireType{};
    std::vector<SolvedDailyChallenge> SolvedChallenges;  // in the order of their first wins

    template <class V>
    void Fields(V&& visit) {
        visit("_solitaireType", SolitaireType);
        visit("_solvedChallenges", SolvedChallenges);
    }
};

struct AllSolvedDailyChallengesAfter_109 {
    std::vector<SolvedDailyChallengesForGameTypeAfter_109> ChallengesForGameType;

    template <class V>
    void Fields(V&& visit) {
        visit("_solvedChallengesForGameType", ChallengesForGameType);
    }
};
