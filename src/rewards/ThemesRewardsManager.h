// The ladder of themes that wins unlock.
#pragma once

#include "runtime/Use.h"

struct ThemesRewardsEndGameUiData;

class ThemesRewardsManager : public Referable {
  public:
    std::shared_ptr<ThemesRewardsEndGameUiData> GameWon();

    int CurrentRewardNumber = 0;
};
