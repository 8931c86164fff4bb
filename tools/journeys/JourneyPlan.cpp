/*
 * Gives each level of a journey its goal, difficulty and limit, with chance that depends only on
 * the number of the set. Introduce places new goals on easy levels, and Complete fills the gaps
 * with goals seen on earlier levels. Both start over until every goal has a place; neighbouring
 * levels never share a family. Second chances need no dice and go through goals and difficulties
 * in a fixed order.
 */
#include "JourneyPlan.h"

#include <algorithm>
#include <map>

#include "Dice.h"
#include "runtime/base/Encoding.h"

namespace {

// A line for each wave; the last level of a wave holds a key.
// clang-format off
constexpr int DIFFICULTIES[] = {
    1, 1, 2, 2, 4,
    1, 2, 2, 3, 5,
    2, 2, 3, 4, 6,
    2, 2, 3, 4, 5, 6,
    2, 3, 3, 4, 5, 6, 7,
    2, 3, 4, 5, 6, 7, 8,
    2, 3, 4, 5, 5, 6, 7, 8,
    3, 4, 5, 5, 6, 7, 8, 9,
    3, 4, 5, 6, 7, 7, 8, 9, 10,
};
// clang-format on
constexpr int LEVELS = static_cast<int>(std::size(DIFFICULTIES));
constexpr int HARDEST_INTRODUCTION = 3;
constexpr int LEVELS_WITHOUT_LIMIT = 2;  // at the start of a journey
constexpr int OTHER_DEALS_OF_A_KIND = 3;
// Journeys have 60 levels each, so their numbers stay below this, and thus unique, for sets up to
// 15, which ends at 959.
constexpr int FIRST_SECOND_CHANCE_NUMBER = 1000;

using Choice = std::vector<const Goal*>;  // for each level; null while it is open

bool DiffersFromNeighbours(const Choice& choice, size_t level, const Goal& goal) {
    // For level 0, level - 1 wraps round to the largest size_t, which the comparison with size()
    // turns away.
    const auto isAlike = [&](size_t other) {
        return other < choice.size() && choice[other] && choice[other]->family == goal.family;
    };
    return !isAlike(level - 1) && !isAlike(level + 1);
}

// Each goal first appears on an easy level. Later journeys shuffle the order of the first journey.
Choice Introduce(int set, Dice& dice) {
    Choice waiting;
    for (const Goal& goal : GOALS) waiting.push_back(&goal);
    // Each place swaps with itself or one of the three after it, so a goal comes at most three
    // places early but may drift further back. The bound on i keeps the swap inside the list.
    for (size_t i = 0; set > 0 && i + 3 < waiting.size(); ++i)
        std::swap(waiting[i], waiting[i + static_cast<size_t>(dice.Roll(4))]);
    Choice choice(LEVELS);
    for (size_t level = 0; level < choice.size(); ++level) {
        const auto next = std::ranges::find_if(
            waiting, [&](const Goal* goal) { return DiffersFromNeighbours(choice, level, *goal); });
        if (DIFFICULTIES[level] > HARDEST_INTRODUCTION || next == waiting.end()) continue;
        choice[level] = *next;
        waiting.erase(next);
    }
    return choice;
}

// The other levels take the known goal that has rested longest. False when some level is left without one.
bool Complete(Choice& choice, Dice& dice) {
    std::map<const Goal*, int> lastUse;  // in the order of GOALS
    for (size_t level = 0; level < choice.size(); ++level) {
        if (!choice[level]) {
            int earliest = 2 * LEVELS;
            for (const auto& [goal, last] : lastUse) {
                // The roll loosens the order: a goal last used on level 10 that rolls 7 gets 17
                // and loses to one from level 12 that rolls 1.
                const int turn = last + dice.Roll(8);
                if (turn >= earliest || goal->hardest < DIFFICULTIES[level] ||
                    !DiffersFromNeighbours(choice, level, *goal))
                    continue;
                earliest = turn;
                choice[level] = goal;
            }
        }
        if (!choice[level]) return false;
        lastUse[choice[level]] = static_cast<int>(level);
    }
    return lastUse.size() == GOALS.size();
}

}  // namespace

std::vector<LevelOrder> PlanJourney(int set) {
    Dice dice(static_cast<uint64_t>(set));
    Choice choice;
    // The dice roll on, so another try can turn out differently. For set 0 Introduce gives the
    // same result each time, so the order of GOALS must fit DIFFICULTIES there, or this would not
    // end.
    do {
        choice = Introduce(set, dice);
    } while (!Complete(choice, dice));

    std::vector<LevelOrder> orders;
    for (int level = 0; level < LEVELS; ++level) {
        const bool wasTimed = !orders.empty() && orders.back().limit == Limit::TIME;
        const Limit limit = level < LEVELS_WITHOUT_LIMIT     ? Limit::NONE
                            : !wasTimed && dice.Roll(2) == 0 ? Limit::TIME
                                                             : Limit::MOVES;
        orders.push_back({"J" + std::to_string(set + 1) + "-" + runtime::Padded(level + 1, 2),
                          set * LEVELS + level, *choice[static_cast<size_t>(level)], DIFFICULTIES[level],
                          limit});
    }
    return orders;
}

std::vector<LevelOrder> PlanSecondChances() {
    std::vector<LevelOrder> orders;
    for (const Goal& goal : GOALS) {
        for (const int difficulty : {2, 4, 6, 8}) {
            for (int i = 0; i < OTHER_DEALS_OF_A_KIND; ++i) {
                const std::string id = "S" + runtime::Padded(static_cast<int>(goal.type), 2) + "-" +
                                       std::to_string(difficulty) + static_cast<char>('a' + i);
                // The number is the place in the list, so a goal inserted into GOALS shifts the
                // numbers of all orders after it, and with them their deals.
                orders.push_back({id, FIRST_SECOND_CHANCE_NUMBER + static_cast<int>(orders.size()), goal,
                                  difficulty, i == 1 ? Limit::TIME : Limit::MOVES});
            }
        }
    }
    return orders;
}
