// Hands out what a rewarded advertisement pays for.
#pragma once

#include "assist/MagicWandMode.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class RewardsManager : public Component {
  public:
    void Woken() override;

    void CreateSolStoriesManager(bool wasSolStoriesIntroShown,
                                 bool upgradeToVersionWithNewCollectiblesStories);
    void AddMagicWandRequested(MagicWandMode magicWandMode);

    int NumberOfWinsForRewardsLevels = 0;  // wins counted on the ladder of themes
};
