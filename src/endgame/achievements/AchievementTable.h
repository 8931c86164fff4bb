// What each achievement asks for, where it is listed and which stored flag remembers it.
#pragma once

#include <span>

#include "endgame/achievements/AchievementUiData.h"
#include "endgame/achievements/Achievements.h"
#include "runtime/Standard.h"

enum class AchievementType : int;
enum class SolitaireType : int;

// What an achievement's goal counts.
enum class AchievementMeasure {
    FEAT,         // nothing is counted: a feat is done within one game
    DEAL_NUMBER,  // the goal is the numbered game to win
    WINS,
    DAILY_WINS,
    WINS_WITHOUT_UNDO,
    STREAK,
    POINTS,
    TYPE_STREAK,        // in the row's game
    TYPE_WITHOUT_UNDO,  // wins without undo in the row's game
    WINS_IN_EACH_TYPE,
};

struct AchievementRow {
    AchievementType Type;
    AchievementDifficulty Difficulty;
    AchievementMeasure Measure;
    int Goal;
    std::optional<SolitaireType> Game;  // none: any game will do
    bool Achievements::*Flag;
};

namespace AchievementTable {

// All rows, in the order of the achievements screen.
std::span<const AchievementRow> Rows();
const AchievementRow& Row(AchievementType type);
// Whether the running edition has this achievement.
bool IsOffered(AchievementType type);

}  // namespace AchievementTable
