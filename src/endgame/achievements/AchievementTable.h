// What each achievement asks for, where it is listed and which stored flag remembers it.
#pragma once

#include <span>

#include "endgame/achievements/AchievementUiData.h"
#include "endgame/achievements/Achievements.h"
#include "runtime/Standard.h"

enum class AchievementType : int;
enum class SolitaireType : int;

// What a goal is about. Achievements of one game's end are announced in this order.
enum class AchievementMeasure {
    DAILY_WINS,  // these four are counted over all games
    WINS,
    STREAK,
    WINS_WITHOUT_UNDO,
    NO_REDEAL,  // from here on only wins in the row's game count
    MOVES_UNDER,
    SECONDS_UNDER,
    SCORE_OVER,
    STOCK_OVER,  // cards left in the stock, in any game of the family
    ANY_WIN,
    HIDDEN_STREAK,  // a streak whose progress isn't shown
    CUMULATIVE_SCORE,
    DEAL_NUMBER,  // the numbered game to win
    TYPE_STREAK,
    TYPE_WITHOUT_UNDO,
    WINS_IN_EACH_TYPE,  // up to here
    POINTS,             // over all games, lost ones too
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
