// A picture for the table or the cards that the player can choose.
#pragma once

enum class ThemesItemType : int { BACKGROUND = 0, CARD_FRONT = 1, CARD_BACK = 2 };

enum class ThemesItemMode : int { FREE = 0, REWARD = 1 };

struct ThemesItemSetup {
    int ItemId;
    ThemesItemType ItemType;
    ThemesItemMode ItemMode;
    bool IsDarkMode;
};
