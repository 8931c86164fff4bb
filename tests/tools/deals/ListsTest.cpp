// The lists of deals that come with the game: whether they can be won, and whether the game can read them.
#include <gtest/gtest.h>

#include <set>

#include "DealLists.h"
#include "Grader.h"
#include "core/EnumName.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"
#include "search/Solver.h"

namespace {

class Lists : public testing::TestWithParam<std::string> {
  protected:
    const ListGroup& Group() const {
        const auto& groups = ListGroups();
        return *std::find_if(groups.begin(), groups.end(),
                             [](const auto& group) { return group.name == GetParam(); });
    }
};

TEST_P(Lists, ASampleIsWonInTheRealGame) {
    Solver solver;
    for (const DealList& list : Group().lists) {
        const std::vector<int> deals = DealsOf(list);
        ASSERT_FALSE(deals.empty()) << list.file;
        for (const SolitaireType type : list.readers) {
            for (const size_t index : {size_t{0}, deals.size() / 2, deals.size() - 1}) {
                EXPECT_TRUE(solver.SolveAndReplay(type, deals[index]).isWon)
                    << list.file << ": " << EnumName(type) << ", deal " << deals[index];
            }
        }
    }
}

TEST_P(Lists, NoDealComesTwiceAndLevelsGrowHarder) {
    std::set<int> seen;
    for (const DealList& list : Group().lists) {
        for (const int deal : DealsOf(list)) {
            EXPECT_TRUE(deal >= 1 && deal <= 9'999'998) << list.file << ": " << deal;
            EXPECT_TRUE(seen.insert(deal).second) << list.file << ": " << deal << " comes twice";
        }
        const std::vector<int> numbers = ReadList(list);
        const size_t group = list.mode == PlayMode::DAILY_CHALLENGE ? 3
                             : list.mode == PlayMode::MASTERS_WAY   ? 8
                                                                    : 1;
        EXPECT_EQ(numbers.size() % group, 0U) << list.file;
        if (list.mode != PlayMode::MASTERS_WAY) continue;
        int share = 99;  // of the players who are said to win it
        for (size_t i = 1; i < numbers.size(); i += 2) {
            EXPECT_TRUE(numbers[i] >= 1 && numbers[i] <= share) << list.file << ": " << numbers[i];
            share = numbers[i];
        }
    }
}

std::map<int, int> PercentOfWins(SolitaireType type, const std::vector<int>& deals) {
    std::map<int, int> percents;
    for (const GradedDeal& deal : GradeDeals(type, deals, 1).deals) percents[deal.number] = deal.Percent();
    return percents;
}

TEST(Grades, ListsAreInTheOrderThatTheSimulatedPlayersGive) {
    const std::vector<int> levels = ReadList({PlayMode::MASTERS_WAY, "master-klondike1", {}});
    std::map<int, int> sample;
    std::vector<int> deals;
    for (size_t i = 0; i < levels.size(); i += 100) {
        deals.push_back(levels[i]);
        sample[levels[i]] = levels[i + 1];
    }
    EXPECT_EQ(PercentOfWins(SolitaireType::KLONDIKE_1_CARD, deals), sample);

    std::vector<int> week = ReadList({PlayMode::DAILY_CHALLENGE, "daily-klondike1", {}});
    week.resize(21);
    std::map<int, int> percents = PercentOfWins(SolitaireType::KLONDIKE_1_CARD, week);
    for (size_t day = 0; day < week.size(); day += 3) {
        EXPECT_GT(percents[week[day]], percents[week[day + 1]]);
        EXPECT_GT(percents[week[day + 1]], percents[week[day + 2]]);
        EXPECT_GE(percents[week[day]], 75) << "the first challenge should be a friendly one";
    }
}

// The numbers of these deals are fixed, not found by our search. That all of them can be won, even in games
// where few deals can, shows that cards are dealt and moved as they should be.
TEST(IntroductionDeals, AreWonInTheRealGame) {
    Solver solver;
    for (const auto& [type, row] : Dictionaries::GamesDictionary()) {
        for (const int deal : row.EasyIntroductionGamesSeeds)
            EXPECT_TRUE(solver.SolveAndReplay(type, deal).isWon) << EnumName(type) << ", deal " << deal;
    }
}

// They were chosen as easy by people, so players who find them hard don't play like people.
TEST(IntroductionDeals, AreWonByMostOfTheSimulatedPlayers) {
    for (const auto& [type, row] : Dictionaries::GamesDictionary()) {
        for (const auto& [deal, percent] : PercentOfWins(type, row.EasyIntroductionGamesSeeds))
            EXPECT_GT(percent, 50) << EnumName(type) << ", deal " << deal;
    }
}

std::vector<std::string> Names() {
    std::vector<std::string> names;
    for (const ListGroup& group : ListGroups()) names.push_back(group.name);
    return names;
}

INSTANTIATE_TEST_SUITE_P(All, Lists, testing::ValuesIn(Names()), [](const auto& name) { return name.param; });

}  // namespace
