#pragma once

// What a rewarded advertisement pays for.
enum class RewardAdType : int { NONE = 0, SOL_CARD = 1, THEMES_REWARD = 2, MAGIC_WAND = 3 };
