#include "engine/SeedManager.h"

#include <gtest/gtest.h>

#include "core/SolitaireType.h"

namespace {

// Without lists, as on a damaged installation: every way of playing still gets a deal.
TEST(SeedManager, AMissingListGivesARandomDeal) {
    SeedManager seeds;
    constexpr auto TYPE = SolitaireType::CLASSIC_FREECELL;
    const int numbers[] = {
        seeds.GetSolvableSeedNumber(TYPE),
        seeds.GetDailyChallengeSeedNumber(TYPE, 2'460'000, 2),
        seeds.GetDailyChallengeSeedNumber(TYPE, -1, 0),
        seeds.GetMastersWaySeedNumber(TYPE, 3, 1),
    };
    for (const int number : numbers) {
        EXPECT_GE(number, 1);
        EXPECT_LE(number, 9'999'998);
    }
    EXPECT_TRUE(seeds.GetMastersWaySeedsForSolitaireType(TYPE).empty());
}

}  // namespace
