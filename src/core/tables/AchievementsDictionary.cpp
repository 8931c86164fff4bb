// In which editions each achievement exists: where its game is offered.
#include "core/common/Lists.h"
#include "core/tables/Dictionaries.h"
#include "endgame/achievements/AchievementTable.h"

namespace {

using Editions = std::vector<ApplicationType>;

Editions EditionsWith(const AchievementRow& row) {
    Editions editions;
    for (const auto& [edition, parameters] : Dictionaries::ApplicationDictionary()) {
        const auto& games = parameters.AllGames;
        // A few wins in each of a few games aren't a feat.
        const bool isOffered = row.Game ? Contains(games, *row.Game)
                                        : row.Measure != AchievementMeasure::WINS_IN_EACH_TYPE ||
                                              games.size() == Dictionaries::GamesDictionary().size();
        if (isOffered) editions.push_back(edition);
    }
    return editions;
}

}  // namespace

const Table<AchievementType, Editions>& Dictionaries::AchievementsDictionary() {
    static const Table<AchievementType, Editions> table = [] {
        std::vector<std::pair<AchievementType, Editions>> rows;
        for (const AchievementRow& row : AchievementTable::Rows())
            rows.emplace_back(row.Type, EditionsWith(row));
        return Table<AchievementType, Editions>(std::move(rows));
    }();
    return table;
}
