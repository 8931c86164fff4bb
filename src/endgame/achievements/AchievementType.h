// What a player can achieve. Stored by number; each member has its row in Achievements.inc.
#pragma once

enum class AchievementType : int {
#define ACHIEVEMENT(type, number, ...) type = number,
#include "endgame/achievements/Achievements.inc"
#undef ACHIEVEMENT
};
