// What each achievement asks for, where it is listed and which stored flag remembers it.
#pragma once

#include <span>

#include "endgame/achievements/AchievementUiData.h"
#include "endgame/achievements/Achievements.h"
#include "runtime/Standard.h"

enum class AchievementType : int;
enum class SolitaireType : int;

// What a goal is about. Achievements earned in the same game are announced in this order.
enum class AchievementMeasure {
    // Counted over all games.
    DAILY_WINS,
    WINS,
    STREAK,
    WINS_WITHOUT_UNDO,
    // What a single win in the row's game was like.
    NO_REDEAL,
    MOVES_UNDER,
    SECONDS_UNDER,
    SCORE_OVER,
    STOCK_OVER,  // cards left in the stock; any game of the family counts
    ANY_WIN,
    // Counted over the row's game.
    HIDDEN_STREAK,  // its progress isn't shown
    CUMULATIVE_SCORE,
    DEAL_NUMBER,  // the numbered game to win
    TYPE_STREAK,
    TYPE_WITHOUT_UNDO,
    // Counted over all games again.
    WINS_IN_EACH_TYPE,
    POINTS,  // lost games count too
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
// The same in the order in which they are announced.
std::span<const AchievementRow> RowsAsAnnounced();
const AchievementRow& Row(AchievementType type);
// Whether the running edition has this achievement.
bool IsOffered(AchievementType type);

}  // namespace AchievementTable
