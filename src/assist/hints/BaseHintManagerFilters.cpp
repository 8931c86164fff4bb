// Which hints are dropped once all are known.
#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintFilter.h"
#include "assist/hints/SpiderLookAhead.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"

using enum HintFilter;

namespace {

bool IsFromFoundation(const HintData& hint) {
    return hint.Origin->ContainerType == ContainerType::FOUNDATION;
}

// True as soon as one of the tags is present.
template <class... Tags>
bool HasAny(const HintData& hint, Tags... tags) {
    return (hint.HasFilter(tags) || ...);
}

// A tag that was added twice no longer counts as the only one, since the number of entries is
// compared.
bool HasOnly(const HintData& hint, HintFilter tag) {
    return hint.Filters.size() == 1 && hint.Filters.front() == tag;
}

}  // namespace

// The remaining hints keep their order. The list holds pointers, so the hints that stay also keep
// their addresses while it shrinks.
template <class Test>
void BaseHintManager::RemoveHints(Test isUnwanted) {
    std::erase_if(_cardsHints, [&isUnwanted](const Hint& hint) { return isUnwanted(*hint); });
}

// Every step works on what the earlier ones have left. The same-suit rule therefore comes before
// the look-ahead for sideways moves, and the check for foundation moves comes last, when it is
// known whether any other hint has survived.
void BaseHintManager::FilterHints() {
    if (_isSpider) KeepSameSuitMovesForSpider();
    if (_isKlondike || _isClassicYukon || _isEasthaven) {
        // A move onto an equal rank is dropped unless it helps a card to its foundation, as it may in an
        // unordered pile.
        RemoveHints([](const HintData& hint) {
            return hint.HasFilter(MOVE_TO_SAME_RANK_PILE) &&
                   !HasAny(hint, MOVE_TO_FOUNDATION, WILL_FREE_CARD_TO_GO_TO_FOUNDATION,
                           WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE);
        });
    }
    if (_isFreecell) {
        // Here a move to an equal rank may also stay for the sake of the run left behind, which is
        // what SetUnderneathMovingFiltersForFreecell finds out.
        RemoveHints([](const HintData& hint) {
            return hint.HasFilter(MOVE_TO_SAME_RANK_PILE) &&
                   !HasAny(hint, WILL_FREE_CARD_TO_GO_TO_FOUNDATION,
                           WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE,
                           WILL_ENABLE_TO_MOVE_SET_UNDERNEATH,
                           WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_TO_EMPTY_PILE);
        });
    }
    if (_hasSuits) RemoveSidewaysMovesForSpider();
    if (_isAlaska) {
        RemoveHints([this](const HintData& hint) {
            // Two separate reasons to drop a hint: a same-suit move out of an ordered set that
            // frees no neighbour of its suit, or a king that already starts its pile and would
            // only change piles. The king stays while _isRoomForKings is set.
            return (hint.HasFilter(MOVE_TO_SAME_SUIT_PILE_FROM_ORDERED_SET) &&
                    !hint.HasFilter(WILL_ENABLE_TO_MOVE_SET_UNDERNEATH)) ||
                   (hint.DropZone->ContainerType == ContainerType::PILE && hint.Card->Rank == Rank::KING &&
                    hint.Card->Position == 0 && !_isRoomForKings);
        });
    }
    if (_isFreecell) {
        // Only untagged moves from a foundation go; untagged moves between piles or from cells
        // stay, unlike in the games handled next.
        RemoveHints([](const HintData& hint) { return IsFromFoundation(hint) && hint.Filters.empty(); });
    }
    if (_isKlondike || _isEasthaven || _isAlaska || _isClassicYukon) RemoveEmptyLoweringMoves();

    // Cards come down from the foundations only when nothing else is left.
    if (!std::all_of(_cardsHints.begin(), _cardsHints.end(),
                     [](const Hint& hint) { return IsFromFoundation(*hint); }))
        RemoveHints(IsFromFoundation);
}

// The cards are collected first because whether a hint goes depends on the other hints for its
// card. If a 7 of spades can go to an 8 of spades and an 8 of hearts, only the first stays; a card
// without a same-suit move keeps all its hints.
void BaseHintManager::KeepSameSuitMovesForSpider() {
    std::set<const Card*> cards;
    for (const Hint& hint : _cardsHints) {
        if (hint->HasFilter(MOVE_TO_SAME_SUIT_PILE)) cards.insert(hint->Card);
    }
    RemoveHints([&cards](const HintData& hint) {
        return cards.contains(hint.Card) && !hint.HasFilter(MOVE_TO_SAME_SUIT_PILE);
    });
}

void BaseHintManager::RemoveSidewaysMovesForSpider() {
    // Sideways means from one equal rank to another with no gain in suit order and nothing freed
    // beneath.
    const auto isSideways = [](const HintData& hint) {
        return hint.HasFilter(MOVE_TO_SAME_RANK_PILE) &&
               !HasAny(hint, DIFFERENT_RANK_PILE, MOVE_TO_SAME_SUIT_PILE, WILL_ENABLE_TO_MOVE_SET_UNDERNEATH,
                       WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_TO_EMPTY_PILE,
                       WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_AND_EMPTY_PILE, WILL_ENABLE_TO_MOVE_SET_ON_TOP,
                       WILL_ENABLE_TO_MOVE_SET_ON_TOP_AND_EMPTY_PILE,
                       WILL_ENABLE_TO_MOVE_SET_ON_TOP_AND_EMPTY_PILE_SAME_SUIT,
                       WILL_ENABLE_TO_MOVE_SET_ON_TOP_SAME_SUIT,
                       WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_AND_EMPTY_PILE_SAME_SUIT,
                       WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_SAME_SUIT);
    };
    // Without sideways moves there is nothing to choose, so the look-ahead is not run.
    if (std::none_of(_cardsHints.begin(), _cardsHints.end(),
                     [&](const Hint& hint) { return isSideways(*hint); }))
        return;
    constexpr int DEPTH = 3;
    const HintData* best =
        SpiderLookAhead(_game->Piles).GetHintWithSuitOrderingMoveDownTheLine(DEPTH, _cardsHints);
    // At most one sideways move stays. It is recognised by its address, so the look-ahead must
    // return a pointer to one of the hints in the list, not to a copy. If it finds none, or picks
    // another kind of move, all sideways moves go.
    RemoveHints([&](const HintData& hint) { return isSideways(hint) && &hint != best; });
}

// A hint without a tag goes wherever it comes from. Moves from a foundation need more than an
// empty pile or the ace-and-two tag alone to stay; in Classic Yukon the ace tag removes them
// whatever other tags they have.
void BaseHintManager::RemoveEmptyLoweringMoves() {
    RemoveHints([this](const HintData& hint) {
        if (hint.Filters.empty()) return true;
        return IsFromFoundation(hint) &&
               (HasOnly(hint, MOVE_TO_EMPTY_PILE) || HasOnly(hint, MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO) ||
                (_isClassicYukon && hint.HasFilter(ACE_MOVE_NOT_TO_FOUNDATION)));
    });
}
