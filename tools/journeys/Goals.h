// What the tool knows about each kind of goal.
#pragma once

#include <array>

#include "modes/journeys/JourneyLevelObjectiveType.h"

enum class GoalFamily { FINISH, LIFT, REVEAL, MOVE, STACK };

struct Goal {
    JourneyLevelObjectiveType type;
    GoalFamily family;
    int cards;        // that the goal asks for
    bool namesSuits;  // otherwise any suit will do
    int hardest;      // the difficulty up to which a journey uses it
};

// In the order in which the first journey introduces them.
inline constexpr std::array<Goal, 21> GOALS = [] {
    using enum JourneyLevelObjectiveType;
    using enum GoalFamily;
    return std::array<Goal, 21>{{
        // clang-format off
        {REVEAL_1,                          REVEAL,  1, false,  3},
        {LIFT_1_TO_FOUNDATION,              LIFT,    1, false,  8},
        {MOVE_1_TO_PILES,                   MOVE,    1, false,  4},
        {FINISH_GAME_KING_NOT_HIGHEST_RANK, FINISH,  0, false, 10},
        {REVEAL_1_SPECIFIC,                 REVEAL,  1, true,   8},
        {LIFT_2_TO_FOUNDATION,              LIFT,    2, false,  9},
        {SOLVE_GAME_FROM_MIDDLE,            FINISH,  0, false,  8},
        {MOVE_1_SPECIFIC_TO_PILES,          MOVE,    1, true,   7},
        {LIFT_1_SPECIFIC_TO_FOUNDATION,     LIFT,    1, true,   9},
        {REVEAL_2,                          REVEAL,  2, false,  7},
        {BUILD_STACK_OF_10,                 STACK,  10, false, 10},
        {MOVE_2_TO_PILES,                   MOVE,    2, false,  8},
        {FINISH_GAME,                       FINISH,  0, false, 10},
        {LIFT_3_TO_FOUNDATION,              LIFT,    3, false, 10},
        {REVEAL_2_SPECIFIC,                 REVEAL,  2, true,   9},
        {MOVE_2_SPECIFIC_TO_PILES,          MOVE,    2, true,   9},
        {LIFT_2_SPECIFIC_TO_FOUNDATION,     LIFT,    2, true,  10},
        {FINISH_GAME_ALL_CARD_FACE_FRONT,   FINISH,  0, false, 10},
        {REVEAL_3,                          REVEAL,  3, false,  9},
        {MOVE_3_TO_PILES,                   MOVE,    3, false,  9},
        {LIFT_ALL_TO_FOUNDATION,            LIFT,    4, false, 10},
        // clang-format on
    }};
}();

constexpr const Goal& GoalOf(JourneyLevelObjectiveType type) {
    for (const Goal& goal : GOALS) {
        if (goal.type == type) return goal;
    }
    return GOALS.front();
}
