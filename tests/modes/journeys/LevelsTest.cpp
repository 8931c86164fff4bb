// The levels that tools/journeys has made.
#include <gtest/gtest.h>

#include "Goals.h"
#include "LevelSolver.h"
#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevelsList.h"
#include "modes/journeys/JourneysManager.h"

namespace {

std::vector<JourneyLevel> LevelsOf(const JourneySetup& setup) {
    return JourneyLevelsList::Load(JourneyLevelsList::FileOfSet(setup.JourneyLevelsSet));
}

std::vector<JourneyLevel> AllLevels() {
    std::vector<JourneyLevel> all = JourneyLevelsList::Load(JourneyLevelsList::SECOND_CHANCE_FILE);
    for (const JourneySetup& setup : JourneySetup::All())
        std::ranges::move(LevelsOf(setup), std::back_inserter(all));
    return all;
}

TEST(Levels, EachJourneyIntroducesEveryGoalGentlyAndPeaksAtItsKeys) {
    for (const JourneySetup& setup : JourneySetup::All()) {
        const std::vector<JourneyLevel> levels = LevelsOf(setup);
        ASSERT_EQ(levels.size(), 60u);
        std::set<JourneyLevelObjectiveType> known;
        for (size_t i = 0; i < levels.size(); ++i) {
            const JourneyLevel& level = levels[i];
            SCOPED_TRACE(level.JourneyGeneratorId);
            EXPECT_TRUE(!known.insert(level.Objective.ObjectiveType).second || level.LevelDifficulty <= 3);
            if (i == 0) continue;
            const JourneyLevel& before = levels[i - 1];
            EXPECT_NE(GoalOf(level.Objective.ObjectiveType).family,
                      GoalOf(before.Objective.ObjectiveType).family);
            EXPECT_EQ(level.LevelDifficulty < before.LevelDifficulty,
                      setup.JourneyKeysIndices.IsKey(before.LevelNumber));
        }
        EXPECT_EQ(known.size(), 21u);
    }
}

TEST(Levels, NoTwoShareADealOrAnIdAndEveryGoalHasOtherDeals) {
    const std::vector<JourneyLevel> all = AllLevels();
    std::set<int> seeds;
    std::set<std::string> ids;
    for (const JourneyLevel& level : all) {
        EXPECT_TRUE(seeds.insert(level.SeedNumber).second && ids.insert(level.JourneyGeneratorId).second)
            << level.JourneyGeneratorId;
    }
    std::map<std::pair<JourneyLevelObjectiveType, int>, int> others;
    for (const JourneyLevel& level : JourneyLevelsList::Load(JourneyLevelsList::SECOND_CHANCE_FILE))
        ++others[{level.Objective.ObjectiveType, level.LevelDifficulty}];
    for (const Goal& goal : GOALS) {
        for (const int difficulty : {2, 4, 6, 8}) EXPECT_GE((others[{goal.type, difficulty}]), 3);
    }
}

TEST(Levels, ASampleIsWonInTheRealGameWithRoomToSpare) {
    JourneysManager holderOfTheLevel;
    const std::vector<JourneyLevel> all = AllLevels();
    for (size_t i = 0; i < all.size(); i += 11) {
        SCOPED_TRACE(all[i].JourneyGeneratorId);
        const JourneyLevelObjective& objective = all[i].Objective;
        const std::optional<int> moves = ProveLevel(all[i]);
        ASSERT_TRUE(moves);
        EXPECT_TRUE(!objective.RestrictingMoves || objective.MaxMovesAllowed >= FairMoves(*moves));
        EXPECT_TRUE(!objective.RestrictingTime ||
                    objective.MaxTimeAllowed >= static_cast<float>(FairSeconds(*moves)));
    }
    Registry().Game.reset();
}

}  // namespace
