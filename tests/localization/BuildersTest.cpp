// What texts take from the running game. Their wording for given values is checked in examples/.
#include <gtest/gtest.h>

#include "core/AppData.h"
#include "core/Singletons.h"
#include "localization/BaseLocalization.h"
#include "localization/Language.h"
#include "modes/journeys/JourneysManager.h"

TEST(Builders, Editions) {
    // The application type is static and outlives this test, so it is put back in the last line.
    // The checks in between are EXPECT, not ASSERT, because an ASSERT that fails would return
    // before that.
    const ApplicationType before = AppData::ApplicationType;
    AppData::ApplicationType = ApplicationType::ANDROID_ALT_MARISEL;
    const BaseLocalization english(Language::ENGLISH);
    EXPECT_NE(english.RateUsDescription.find("Galaxy Store?"), std::string::npos);
    EXPECT_EQ(english.AppName(), english.GetAndroidAltMariselAppName());
    EXPECT_TRUE(english.ShareBodyMariselApp.ends_with(english.ShareLink()));
    // The same object is asked again without being rebuilt: AppName() follows the type set at the
    // moment of the call.
    AppData::ApplicationType = ApplicationType::ANDROID_KELMAR;
    EXPECT_EQ(english.AppName(), english.AndroidKelmarAppName);
    EXPECT_EQ(english.GetAndroidStoreName(), "Google Play Store");
    AppData::ApplicationType = before;
}

TEST(Builders, ObjectivesDescribeTheLevelBeingPlayed) {
    const BaseLocalization english(Language::ENGLISH);
    EXPECT_EQ(english.JourneyLevelObjectiveExplanation(true), "");

    JourneysManager journeys;
    Registry().JourneysManager = &journeys;
    // A manager without a current level gives an empty text, just as the check before the manager
    // was registered does.
    EXPECT_EQ(english.JourneyLevelObjectiveInDepthExplanation(true), "");
    journeys.CurrentJourneyLevel = std::make_shared<JourneyLevel>();
    JourneyLevelObjective& objective = journeys.CurrentJourneyLevel->Objective;
    objective.ObjectiveType = JourneyLevelObjectiveType::FINISH_GAME;
    objective.RestrictingTime = true;
    // The fraction is cut off, not rounded: 185.7 becomes 185 seconds, which is 3 * 60 + 5 and
    // reads 3:05. Rounding would give 3:06.
    objective.MaxTimeAllowed = 185.7f;
    EXPECT_EQ(english.JourneyLevelObjectiveExplanation(true),
              "<color=#FDE500>Solve the game</color>\nin less than 3:05");
}
