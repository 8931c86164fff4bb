// One ended game in the lists of the latest and the best games.
#pragma once

#include "runtime/Standard.h"

enum class PlayMode : int;

// Stored by number.
enum class GameEndType : int { WON = 0, LOST = 1, RESTARTED = 2 };

struct GamePerformance {
    int Date = 0;  // a day number
    PlayMode Mode{};
    int Score = 0;  // of a win: with its bonuses
    int Time = 0;   // seconds
    int Moves = 0;
    ::GameEndType GameEndType{};

    template <class V>
    void Fields(V&& visit) {
        visit("Date", Date);
        visit("Mode", Mode);
        visit("Score", Score);
        visit("Time", Time);
        visit("Moves", Moves);
        visit("GameEndType", GameEndType);
    }
};

struct GamesPerformancesList {
    std::vector<GamePerformance> savedGamePerformance;

    template <class V>
    void Fields(V&& visit) {
        visit("savedGamePerformance", savedGamePerformance);
    }
};
