/*
 * Runs a new hint search and writes the hints that the manager holds afterwards, so the search has
 * to come before the list is read.
 */
#include "support/Hints.h"

#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintFilter.h"
#include "core/EnumName.h"
#include "support/Board.h"

std::string HintsText(BaseGameController& game, bool withTags) {
    const auto best = game.HintManager()->SuggestHints(true);
    if (!best) return "";
    if (!best->Card) return "advice";
    std::string text;
    for (const auto& hint : game.HintManager()->LatestHints()) {
        text += (text.empty() ? "" : "\n") + WriteCard(*hint->Card) + " " + PlaceName(hint->Origin);
        // The position is left out for a top card, which the place alone already names.
        if (!hint->Card->IsTopCard()) text += "." + std::to_string(hint->Card->Position);
        text += ">" + PlaceName(hint->DropZone);
        if (!withTags) continue;
        for (const HintFilter tag : hint->Filters) text += " " + EnumName(tag);
    }
    return text;
}
