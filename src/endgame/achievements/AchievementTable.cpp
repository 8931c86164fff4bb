/*
 * Turns Achievements.inc into two tables: the achievement rows, and the names of the stored flags
 * with a member pointer for each. The orders that differ from the source list are sorted once, on
 * the first call, into function-local statics, so the spans handed out stay valid afterwards.
 * Lookups by type search the rows one by one, while the question of the edition goes to the
 * dictionary.
 */
#include "endgame/achievements/AchievementTable.h"

#include "core/AppData.h"
#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "core/tables/Dictionaries.h"
#include "endgame/achievements/AchievementType.h"

namespace {

using enum AchievementType;
using enum AchievementDifficulty;
using enum AchievementMeasure;
using enum SolitaireType;

// An empty optional, for rows that are not tied to one game.
constexpr std::optional<SolitaireType> ANY_GAME;

constexpr AchievementRow ROWS[] = {
#define ACHIEVEMENT(type, number, group, measure, goal, game, flag, text) \
    {type, group, measure, goal, game, &Achievements::flag},
#include "endgame/achievements/Achievements.inc"
#undef ACHIEVEMENT
};

struct StoredFlag : Achievements::Flag {
    AchievementType type;

    // Flags are stored in the order of their numbers, except for four that come earlier.
    std::pair<AchievementType, AchievementType> Place() const {
        // The first member is the type to stand behind, the second settles the order there. The
        // anchor itself has zero in second place and so precedes the types moved behind it, given
        // that their numbers are positive. The two types sharing an anchor follow each other by
        // number.
        switch (type) {
            case CLASSIC_FREECELL_20_WINS_STREAK:
                return {SPIDER_2_SUIT_UNDER_5_MINUTES, type};
            case FORTY_THIEVES_3_WINS_STREAK:
                return {SPIDER_4_SUITS_5_WINS_STREAK, type};
            case WIN_10_YUKON_WITHOUT_UNDO:
            case WIN_10_FREECELL_WITHOUT_UNDO:
                return {WIN_10_FORTY_THIEVES_WITHOUT_UNDO, type};
            default:
                return {type, {}};
        }
    }
};

}  // namespace

std::span<const Achievements::Flag> Achievements::Flags() {
    static const std::vector<Flag> flags = [] {
        std::vector<StoredFlag> stored{
#define ACHIEVEMENT(type, number, group, measure, goal, game, flag, text) \
    {{#flag, &Achievements::flag}, type},
#include "endgame/achievements/Achievements.inc"
#undef ACHIEVEMENT
        };
        std::ranges::sort(stored, {}, &StoredFlag::Place);
        // Copying into Flag drops the type, which only the sorting needed.
        return std::vector<Flag>(stored.begin(), stored.end());
    }();
    return flags;
}

std::span<const AchievementRow> AchievementTable::Rows() { return ROWS; }

std::span<const AchievementRow> AchievementTable::RowsAsAnnounced() {
    static const std::vector<AchievementRow> rows = [] {
        std::vector<AchievementRow> sorted(std::begin(ROWS), std::end(ROWS));
        // The type breaks ties, so rows with the same measure have a fixed order.
        std::ranges::sort(sorted, {},
                          [](const AchievementRow& row) { return std::pair(row.Measure, row.Type); });
        return sorted;
    }();
    return rows;
}

const AchievementRow& AchievementTable::Row(AchievementType type) {
    const auto* row = std::ranges::find(ROWS, type, &AchievementRow::Type);
    // The result is a reference, so there is no value for a miss and an unknown type has to throw.
    if (row == std::end(ROWS)) throw std::out_of_range("no such achievement");
    return *row;
}

bool AchievementTable::IsOffered(AchievementType type) {
    const auto* editions = Dictionaries::AchievementsDictionary().Find(type);
    // A type that the dictionary does not know counts as not offered.
    return editions && Contains(*editions, AppData::ApplicationType);
}
