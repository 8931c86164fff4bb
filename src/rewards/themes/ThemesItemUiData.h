// A theme item as screens show it.
#pragma once

#include "rewards/themes/ThemesItemSetup.h"
#include "runtime/Standard.h"
#include "runtime/draw/Sprite.h"

enum class ThemesRewardState : int { LOCKED = 0, UNLOCKED = 1, CLAIMED = 2 };

struct ThemesItemUiData {
    ThemesItemUiData(int levelNumber, ThemesRewardState state, const ::ThemesItemSetup& themesItemSetup)
        : RewardLevelNumber(levelNumber), State(state), ThemesItemSetup(themesItemSetup) {}

    int RewardLevelNumber;  // on the ladder of rewards; 0 for a free item
    ThemesRewardState State;
    ::ThemesItemSetup ThemesItemSetup;
    std::vector<runtime::SpritePtr> PreviewSprites;
    runtime::Color PreviewSpriteColor;
    bool LargeCardsSet = false;
};
