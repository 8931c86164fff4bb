// Which hint is the best.
#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintFilter.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"

using enum HintFilter;

namespace {

using Hint = BaseHintManager::Hint;
using Hints = BaseHintManager::Hints;

// Hints that pass the first test come first, then those that pass the second, and so on; the rest is last.
template <class... Tests>
Hints InPasses(const Hints& hints, Tests... tests) {
    Hints ordered;
    Hints left = hints;
    // Takes the passing hints out of what is left, so a hint is placed by the first test it passes
    // and appears once. Both groups keep their order: from a, b, c, d, where the first test passes
    // c and the second a and c, comes c, a, b, d.
    const auto take = [&](const auto& test) {
        const auto rest = std::stable_partition(left.begin(), left.end(), test);
        ordered.insert(ordered.end(), left.begin(), rest);
        left.erase(left.begin(), rest);
    };
    (take(tests), ...);
    ordered.insert(ordered.end(), left.begin(), left.end());
    return ordered;
}

bool AreNeighbours(const Card* first, const Card* second) {
    return std::abs(RankDifference(first->Rank, second->Rank)) == 1;
}

// Either order of the two cards will do. AreNeighbours does not cover this pair, so games where
// the sequence goes round must ask for both.
bool AreKingAndAce(const Card* first, const Card* second) {
    return std::abs(RankDifference(first->Rank, second->Rank)) == RankDifference(Rank::KING, Rank::ACE);
}

bool LeadsTo(const HintData& hint, ContainerType type) { return hint.DropZone->ContainerType == type; }

}  // namespace

// Goes through the tags in the order set by the rules and gives each hint to the first listed tag
// it has, taking it out of the working copy so that later tags cannot repeat it. Hints with no
// listed tag come last, and the result then passes through AdditionalSorting.
BaseHintManager::Hints BaseHintManager::SortHints(Hints hints) const {
    Hints sorted;
    const auto append = [&sorted](const Hints& group) {
        sorted.insert(sorted.end(), group.begin(), group.end());
    };
    for (const HintFilter tag : _game->Rules->HintRules.HintsOrderSetup) {
        const auto rest = std::stable_partition(hints.begin(), hints.end(),
                                                [tag](const Hint& hint) { return hint->HasFilter(tag); });
        Hints group(hints.begin(), rest);
        hints.erase(hints.begin(), rest);
        // Foundation moves ignore the order set for equal tags: low ranks go first, and among
        // equal ranks the hint with more tags. An ace comes before a 3, and a 3 with two tags
        // before a 3 with one.
        if (tag == MOVE_TO_FOUNDATION) {
            std::stable_sort(group.begin(), group.end(), [](const Hint& first, const Hint& second) {
                return first->Card->Rank != second->Card->Rank
                           ? first->Card->Rank < second->Card->Rank
                           : first->Filters.size() > second->Filters.size();
            });
            append(group);
        } else {
            append(SortHintsWithSameFilter(group));
        }
    }
    // What remains here has none of the listed tags.
    append(SortHintsWithSameFilter(hints));
    return AdditionalSorting(sorted);
}

// Orders one group of hints. The sorts are stable, so equal ranks keep the order in which they
// came.
BaseHintManager::Hints BaseHintManager::SortHintsWithSameFilter(const Hints& hints) const {
    Hints sorted = hints;
    switch (_game->Rules->HintRules.HintsOrderForSameFilter) {
        case HintsOrderForSameFilter::LOWER_RANK_FIRST:
            std::stable_sort(sorted.begin(), sorted.end(), [](const Hint& first, const Hint& second) {
                return first->Card->Rank < second->Card->Rank;
            });
            break;
        case HintsOrderForSameFilter::HIGHER_RANK_FIRST:
            std::stable_sort(sorted.begin(), sorted.end(), [](const Hint& first, const Hint& second) {
                return first->Card->Rank > second->Card->Rank;
            });
            break;
        case HintsOrderForSameFilter::DONT_SORT:
            break;
        case HintsOrderForSameFilter::PYRAMID_PRIORITIZE_CARDS_FROM_CELLS:
            // This case also drops hints, not just reorders them: those from anywhere but a cell
            // or the waste are gone from the final list, and the group may become empty. Cells
            // then come before the waste.
            std::erase_if(sorted, [](const Hint& hint) {
                return hint->Origin->ContainerType != ContainerType::CELL &&
                       hint->Origin->ContainerType != ContainerType::WASTE;
            });
            return InPasses(
                sorted, [](const Hint& hint) { return hint->Origin->ContainerType == ContainerType::CELL; });
    }
    return sorted;
}

// The first special order that applies is used alone. An empty optional means that the method has
// nothing to say, which is different from an empty list, and hands over to the next one. A
// follow-up to the last hinted move thus comes before the other two orders.
BaseHintManager::Hints BaseHintManager::AdditionalSorting(const Hints& hints) const {
    if (_game->SolitaireFamily == SolitaireFamily::GOLF) return SortForColumns(hints);
    if (_game->SolitaireFamily == SolitaireFamily::TRIPEAKS) return SortForPeaks(hints);
    if (!_isFreecell && !_isKlondike && !_isEasthaven && !_isClassicYukon && !_isAlaska) return hints;
    if (auto sorted = SortAfterHintedMove(hints)) return std::move(*sorted);
    if (auto sorted = DemoteBlockingFoundationMove(hints)) return std::move(*sorted);
    return _isFreecell ? PutEnablingMovesFirst(hints) : hints;
}

// --- Golf and TriPeaks -------------------------------------------------------------------------------------

BaseHintManager::Hints BaseHintManager::SortForColumns(const Hints& hints) const {
    // First come moves that uncover a card which itself continues the sequence, such as a 7 lying
    // on an 8, then moves that uncover something else, and last those that take the final card of
    // a column. A king on an ace counts as the first kind only when the sequence goes round.
    const bool isCircle = _game->Rules->GolfSequenceRule == GolfSequenceRule::ACES_AND_KING_ARE_SEQUENCE;
    return InPasses(
        hints,
        [isCircle](const Hint& hint) {
            const Card* beneath = CorvelCommon::PreviousCardInContainer(hint->Card);
            return beneath &&
                   (AreNeighbours(hint->Card, beneath) || (isCircle && AreKingAndAce(hint->Card, beneath)));
        },
        [](const Hint& hint) { return hint->Card->Position > 0; });
}

BaseHintManager::Hints BaseHintManager::SortForPeaks(const Hints& hints) const {
    // A hint must not give away cards that lie face down.
    const bool areCardsKnown = !_game->Rules->AreCoveredCellsFaceDown;
    // Gives two numbers; the second one decides only among hints for which the first is zero.
    const auto freed = [](const Hint& hint) {
        return CorvelCommon::NumberOfCellsAndCardsMoveCanFreeInPyramid(hint->Card, hint->DropZone);
    };
    return InPasses(
        hints,
        [areCardsKnown](const Hint& hint) {
            // With covered cards face down this pass takes nothing, and the order rests on the two
            // counts alone, which do not reveal a rank.
            if (!areCardsKnown) return false;
            const auto cards = CorvelCommon::CardsTheMoveCanFreeInPyramid(hint->Card, hint->DropZone);
            // The list of freed cards may hold null entries, so each is tested before its rank is
            // read.
            return std::any_of(cards.begin(), cards.end(),
                               [&hint](const Card* card) { return card && AreNeighbours(card, hint->Card); });
        },
        [freed](const Hint& hint) { return freed(hint).first > 0; },
        [freed](const Hint& hint) { return freed(hint).second > 0; });
}

// --- Games that build down ---------------------------------------------------------------------------------

std::optional<BaseHintManager::Hints> BaseHintManager::SortAfterHintedMove(const Hints& hints) const {
    // Without a recorded move there is no last element to read.
    if (_game->UndoManager->UndoRecords.empty()) return {};
    const UndoRecord& latest = _game->UndoManager->UndoRecords.back();
    if (!latest.OriginContainer || !latest.DestinationContainer ||
        latest.DestinationContainer->ContainerType != ContainerType::PILE ||
        !Holds(_lastHints, latest.Card, latest.DestinationContainer))
        return {};

    const ContainerType origin = latest.OriginContainer->ContainerType;
    // A card brought down from a cell or a foundation was meant to be built on, so the hints that
    // put something on it come first.
    if (origin == ContainerType::CELL || origin == ContainerType::FOUNDATION) {
        return InPasses(hints,
                        [&latest](const Hint& hint) { return hint->DropZone->TopCard() == latest.Card; });
    }
    if (origin != ContainerType::PILE) return {};
    // The card was moved to free another one for the foundation, so foundation moves come next.
    if (std::any_of(_lastHints.begin(), _lastHints.end(), [&latest](const Hint& hint) {
            return hint->Card == latest.Card &&
                   (hint->HasFilter(WILL_FREE_CARD_TO_GO_TO_FOUNDATION) ||
                    hint->HasFilter(WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE));
        }))
        return InPasses(hints, [](const Hint& hint) { return hint->HasFilter(MOVE_TO_FOUNDATION); });
    if (!_isAlaska) return {};
    // Puts the move that would take the card straight back to where it came from at the end,
    // without removing it.
    return InPasses(hints, [&latest](const Hint& hint) {
        return hint->Card != latest.Card || hint->DropZone != latest.OriginContainer;
    });
}

// Finds a foundation move that would spoil every other hint. Say a 5 at the end of a run can go
// up, and all other hints lay a whole run starting with a 4 on it: once the 5 is gone none of them
// is possible, so its move goes last. A single hint that does not build on the card is enough to
// leave the order alone.
std::optional<BaseHintManager::Hints> BaseHintManager::DemoteBlockingFoundationMove(
    const Hints& hints) const {
    for (const Hint& blocking : hints) {
        // A card that starts its draggable run is not held back.
        if (!blocking->HasFilter(MOVE_TO_FOUNDATION) ||
            _game->GetBottomDraggableCard(blocking->Origin) == blocking->Card)
            continue;
        const auto buildsOnIt = [&](const Hint& hint) {
            return hint == blocking || (hint->DropZone->TopCard() == blocking->Card &&
                                        _game->GetBottomDraggableCard(hint->Origin) == hint->Card);
        };
        if (std::all_of(hints.begin(), hints.end(), buildsOnIt))
            return InPasses(hints, [&blocking](const Hint& hint) { return hint != blocking; });
    }
    return {};
}

// When a card is to go onto a target that can itself move, the target's move is put first, since
// both can still be done in that order. Hints for 5 onto 6 and 6 onto 7 come out as 6 onto 7, then
// 5 onto 6. Only one step back is taken: the move that would help the enabling move is not looked
// for.
BaseHintManager::Hints BaseHintManager::PutEnablingMovesFirst(const Hints& hints) const {
    Hints sorted;
    const auto append = [&sorted](const Hint& hint) { AddOnce(sorted, hint); };
    for (const Hint& hint : hints) {
        // Null for an empty drop zone, where there is no card that could be moved first.
        const Card* target = hint->DropZone->TopCard();
        if (target && hint->Origin->ContainerType == ContainerType::PILE &&
            LeadsTo(*hint, ContainerType::PILE)) {
            const auto movesTarget = [target](const Hint& other) { return other->Card == target; };
            const auto enabling = std::find_if(hints.begin(), hints.end(), movesTarget);
            // The target must have exactly one hint, or it would not be clear which move to bring
            // forward. The test for the end comes first because the search for a second hint
            // starts one place further on.
            if (enabling != hints.end() && std::none_of(enabling + 1, hints.end(), movesTarget) &&
                LeadsTo(**enabling, ContainerType::PILE) &&
                _game->AreAllCardsInContainerDraggable((*enabling)->DropZone))
                append(*enabling);
        }
        // A hint already brought forward as an enabling move keeps that earlier place and is not
        // added again.
        append(hint);
    }
    return sorted;
}
