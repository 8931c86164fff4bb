#include "core/common/GameFamily.h"

#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"
#include "engine/rules/BaseGameRules.h"

namespace {

// A record may name a type that no longer exists.
bool IsOf(SolitaireType type, SolitaireFamily family) {
    const SolitaireGameParameters* row = Dictionaries::GamesDictionary().Find(type);
    return row && row->SolitaireFamily == family;
}

}  // namespace

SolitaireFamily FamilyOf(SolitaireType type) { return Dictionaries::GamesDictionary()[type].SolitaireFamily; }

bool IsVegas(SolitaireType type) { return IsOf(type, SolitaireFamily::VEGAS); }

bool IsAlwaysSolvable(SolitaireType type) {
    return IsOf(type, SolitaireFamily::FREECELL) || IsOf(type, SolitaireFamily::MEMORY);
}

SolitaireType KlondikeInsteadOf(SolitaireType vegas) {
    const auto& games = Dictionaries::GamesDictionary();
    const int dealt = games[vegas].RulesSet()->StockCardsAmountToDeal;
    for (const auto& [type, row] : games) {
        if (row.SolitaireFamily == SolitaireFamily::KLONDIKE &&
            row.RulesSet()->StockCardsAmountToDeal == dealt)
            return type;
    }
    return SolitaireType::KLONDIKE_3_CARDS;
}
