// What a move achieves in FreeCell, in Spider and in Alaska, and how long runs are.
#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintFilter.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/controllers/BaseGameController.h"

using enum HintFilter;

namespace {

// A full suit from king to ace. Completion tests add up card counts and want exactly this sum, so
// 12 or 14 do not count as complete.
constexpr int CardsInRun = 13;

// Callers walk from a card towards the start of its pile, so the facing is tested on the lower
// card: a face-down card ends the run even where its rank and suit would fit.
bool ContinuesRun(const Card* below, const Card* above) {
    return below->IsFacingFront && LiesInOrder(below, above);
}

}  // namespace

// --- FreeCell ----------------------------------------------------------------------------------------------

BaseHintManager::Tags BaseHintManager::MoveToCellFiltersForFreecell(const Card* card) const {
    const std::vector<Card*>& cards = card->Container->Cards;
    // A card at position 0 has nothing beneath it, and all_of over that empty range would be true,
    // so it is turned away first. For a card at position 2, the cards at 0 and 1 must both be
    // accepted, while cards on top of it are not looked at.
    if (card->Position == 0 || card->ContainerType() == ContainerType::FOUNDATION ||
        !std::all_of(cards.begin(), cards.begin() + card->Position,
                     [this](const Card* beneath) { return IsAcceptedByFoundation(beneath); }))
        return {};
    return {MOVE_TO_EMPTY_CELL_ALL_CARDS_UNDERNEATH_CAN_GO_TO_THE_FOUNDATION};
}

// Looks for a use of this card once it lies in an empty pile: either a card from another cell or a
// whole draggable run can then be put on it. The same tag is added again for every cell or pile
// that qualifies.
BaseHintManager::Tags BaseHintManager::MoveFromCellFiltersForFreecell(const Card* card) {
    Tags tags;
    for (const Cell* cell : _game->Cells) {
        if (cell != card->Container && cell->NotEmpty() &&
            _game->CanMoveCardOverAnotherInNonEmptyPile(card, cell->TopCard()))
            tags.push_back(MOVE_FROM_CELL_TO_EMPTY_PILE_TO_ALLOW_MOVE_FROM_ANOTHER_CELL);
    }
    // The limit is worked out as if the card had already left its cell for an empty pile.
    const int limit = _game->FreecellMovingCardsAmountLimit(_emptyPiles - 1, _emptyCells + 1);
    for (const Pile* pile : _game->Piles) {
        // An empty pile has no run to offer; the null makes the next test skip it before the card
        // is used.
        const Card* lowest = pile->NotEmpty() ? BottomDraggableCard(pile) : nullptr;
        if (!lowest || !_game->CanMoveCardOverAnotherInNonEmptyPile(card, lowest) ||
            limit < CardsFrom(lowest))
            continue;
        // If the top of another pile already takes this run, an empty pile need not be spent on
        // it. The run's own pile is left out of that search.
        const auto takesIt = [&](const Pile* other) {
            return other != pile && other->NotEmpty() &&
                   _game->CanMoveCardOverAnotherInNonEmptyPile(other->TopCard(), lowest);
        };
        if (std::none_of(_game->Piles.begin(), _game->Piles.end(), takesIt))
            tags.push_back(MOVE_FROM_CELL_TO_EMPTY_PILE_TO_MOVE_BOTTOM_DRAGGABLE_PILE_CARD_OVER_IT);
    }
    return tags;
}

// Tells whether moving the upper part of a draggable run lets the part left behind move as well.
// Nothing is left behind when the card is itself the base. The drop zone must be a pile with
// cards, so the move changes neither the number of empty piles nor that of empty cells, and the
// limits below can use the current counts.
BaseHintManager::Tags BaseHintManager::SetUnderneathMovingFiltersForFreecell(
    Card* card, const BaseSolitaireObject* dropZone) {
    Card* base = BottomDraggableCard(card->Container);
    if (!base || card == base || dropZone->ContainerType != ContainerType::PILE || dropZone->IsEmpty())
        return {};
    const Card* otherBase = BottomDraggableCard(dropZone);
    const bool areEqual = otherBase && base->Rank == otherBase->Rank;
    if (areEqual) {
        // The two runs begin with the same rank, so only the cards beneath them can make the move worthwhile.
        const Card* beneath = CorvelCommon::PreviousCardInContainer(base);
        const Card* otherBeneath = CorvelCommon::PreviousCardInContainer(otherBase);
        if (!beneath || !IsAcceptedByFoundation(beneath) ||
            (otherBeneath && IsAcceptedByFoundation(otherBeneath)))
            return {};
    }
    // The cards still to be moved afterwards: if the run has 5 cards and this card heads the upper
    // 2, the limit must allow 3.
    const int remaining = CardsFrom(base) - CardsFrom(card);
    for (const BaseSolitaireObject* zone : _game->GetFreecellHiddenDropZones(base)) {
        if (zone->NotEmpty()) {
            // The first zone that fits decides, so at most one tag comes back. An empty zone
            // counts only for equal bases and only if something lies under the base, since moving
            // a run from position 0 to an empty pile would just swap the piles. The limit then has
            // one empty pile fewer, because the target cannot also serve as a stopover.
            if (_game->FreecellMovingCardsAmountLimit(_emptyPiles, _emptyCells) >= remaining)
                return {WILL_ENABLE_TO_MOVE_SET_UNDERNEATH};
        } else if (areEqual && base->Position > 0 &&
                   _game->FreecellMovingCardsAmountLimit(_emptyPiles - 1, _emptyCells) >= remaining) {
            return {WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_TO_EMPTY_PILE};
        }
    }
    return {};
}

// --- Spider ------------------------------------------------------------------------------------------------

BaseHintManager::Tags BaseHintManager::SetUnderneathMovingFiltersForSpider(
    Card* card, const BaseSolitaireObject* dropZone) {
    Tags tags;
    Card* beneath = CorvelCommon::PreviousCardInContainer(card);
    if (!beneath) return tags;
    // Both helpers use the card beneath without testing it for null, so they depend on the check
    // above. They also compare its rank and suit, which is done only when it lies face up.
    if (beneath->IsFacingFront) {
        AddTagsForMovingCardBeneath(card, dropZone, tags);
        AddTagsForSetsOntoCardBeneath(card, tags);
    }
    if (!_game->IsDraggable(beneath)) {
        if (CanRunBeneathBeCompleted(card))
            tags.push_back(WILL_ENABLE_TO_COMPLETE_STREAK_WITH_SET_UNDERNEATH);
        if (CanRunBeneathTakeTheRest(card, SetUnderneath(card)))
            tags.push_back(WILL_ENABLE_TO_COMPLETE_STREAK_WITH_SET_UNDERNEATH);
    }
    return tags;
}

// Looks for piles that could take the card beneath once it is free. The chosen drop zone is
// skipped because its top will be covered by the move being judged.
void BaseHintManager::AddTagsForMovingCardBeneath(const Card* card, const BaseSolitaireObject* dropZone,
                                                  Tags& tags) const {
    const Card* beneath = CorvelCommon::PreviousCardInContainer(card);
    const Card* under = CorvelCommon::PreviousCardInContainer(beneath);
    const bool isOnNext = under && under->IsFacingFront && RankDifference(under->Rank, beneath->Rank) == 1;
    // Already in suit order on the next higher card, so moving it away would break a good run.
    if (isOnNext && under->Suit == beneath->Suit) return;
    for (const Pile* pile : _game->Piles) {
        const Card* top = pile->TopCard();
        // Here a card of any suit goes onto the next higher one.
        if (pile == dropZone || !top || RankDifference(top->Rank, beneath->Rank) != 1) continue;
        const bool isSameSuit = top->Suit == beneath->Suit;
        // Without a card under it, the move would also empty the pile. Otherwise a change of suit
        // must bring a gain: a 7 of hearts on an 8 of clubs earns nothing from an 8 of spades, but
        // an 8 of hearts gives the same-suit tag.
        if (!under)
            tags.push_back(isSameSuit ? WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_AND_EMPTY_PILE_SAME_SUIT
                                      : WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_AND_EMPTY_PILE);
        else if (isSameSuit)
            tags.push_back(WILL_ENABLE_TO_MOVE_SET_UNDERNEATH_SAME_SUIT);
        else if (!isOnNext)
            tags.push_back(WILL_ENABLE_TO_MOVE_SET_UNDERNEATH);
    }
}

// The opposite direction: runs of other piles that could go onto the card beneath once it is
// uncovered. Each tag is added once, however many piles offer such a run.
void BaseHintManager::AddTagsForSetsOntoCardBeneath(const Card* card, Tags& tags) {
    const Card* beneath = CorvelCommon::PreviousCardInContainer(card);
    const auto addOnce = [&tags](HintFilter tag) { AddOnce(tags, tag); };
    for (const Pile* pile : _game->Piles) {
        const Card* lowest = pile == card->Container ? nullptr : BottomDraggableCard(pile);
        if (!lowest || RankDifference(beneath->Rank, lowest->Rank) != 1) continue;
        const bool isSameSuit = lowest->Suit == beneath->Suit;
        // A run that starts at position 0 leaves an empty pile behind. If the moved card was
        // itself one rank below the card beneath, as an 8 on a 9, then another 8 of a different
        // suit only replaces it and gives no tag.
        if (lowest->Position == 0)
            addOnce(isSameSuit ? WILL_ENABLE_TO_MOVE_SET_ON_TOP_AND_EMPTY_PILE_SAME_SUIT
                               : WILL_ENABLE_TO_MOVE_SET_ON_TOP_AND_EMPTY_PILE);
        else if (isSameSuit)
            addOnce(WILL_ENABLE_TO_MOVE_SET_ON_TOP_SAME_SUIT);
        else if (RankDifference(beneath->Rank, card->Rank) != 1)
            addOnce(WILL_ENABLE_TO_MOVE_SET_ON_TOP);
    }
}

// Whether some pile would be completed by a part of the run beneath this card.
bool BaseHintManager::CanRunBeneathBeCompleted(const Card* card) {
    // Grows with each step down the run, so it counts the cards from start up to the one directly
    // beneath the given card.
    int length = 0;
    for (const Card* start : SetUnderneath(card)) {
        ++length;
        for (const Pile* pile : _game->Piles) {
            const Card* top = pile == start->Container ? nullptr : pile->TopCard();
            if (!top || !LiesInOrder(top, start)) continue;
            const Card* lowest = BottomDraggableCard(pile);
            // For example, a pile whose draggable run goes from king to 6 has 8 cards; with start
            // at 5 and the ace directly beneath the given card, length is 5 and the sum is 13.
            if (lowest && CardsFrom(lowest) + length == CardsInRun) return true;
        }
    }
    return false;
}

// Whether some pile holds the cards that the run beneath this card still lacks.
bool BaseHintManager::CanRunBeneathTakeTheRest(const Card* card, const std::vector<Card*>& run) {
    // SetUnderneath puts the card nearest to the given one first, so this is the end of the run
    // where further cards would be laid. The run must not be empty.
    const Card* beneath = run.front();
    for (const Pile* pile : _game->Piles) {
        const Card* lowest = pile == card->Container ? nullptr : BottomDraggableCard(pile);
        if (!lowest || lowest->Suit != beneath->Suit) continue;
        // The cards needed may be only the upper part of a longer run. If the run beneath goes
        // from king to 9, it has 5 cards; in a pile running from 10 to ace the search stops at the
        // 8, which brings the other 8. The suit is compared on the lowest card alone, so this
        // relies on draggable runs being of one suit.
        for (int i = lowest->Position; i < pile->CardsCount(); ++i) {
            const Card* start = pile->Cards[static_cast<size_t>(i)];
            if (RankDifference(beneath->Rank, start->Rank) == 1 &&
                static_cast<int>(run.size()) + CardsFrom(start) == CardsInRun)
                return true;
        }
    }
    return false;
}

// Collects the run directly beneath a card, nearest card first and then downwards. The result has
// at least one card, which callers count on when they take its front.
std::vector<Card*> BaseHintManager::SetUnderneath(const Card* card) const {
    const std::vector<Card*>& cards = card->Container->Cards;
    // For the first card of a pile that card itself is returned; without this the subtraction
    // below would wrap round to a huge index.
    if (card->Position == 0) return {cards.front()};
    size_t lowest = static_cast<size_t>(card->Position) - 1;
    std::vector<Card*> run = {cards[lowest]};
    while (lowest > 0 && ContinuesRun(cards[lowest - 1], cards[lowest])) run.push_back(cards[--lowest]);
    return run;
}

// --- Alaska ------------------------------------------------------------------------------------------------

BaseHintManager::Tags BaseHintManager::SetUnderneathMovingFiltersForAlaska(const Card* card) const {
    Tags tags;
    const std::vector<Card*>& cards = card->Container->Cards;
    // Everything from the given card up to this one moves together, so this card will be the open
    // end at the new place. A 5 or a 7 of its suit left behind can follow onto a 6, hence the
    // absolute difference. One tag is added for each such card.
    const Card* top = cards.back();
    for (int i = 0; i < card->Position; ++i) {
        const Card* beneath = cards[static_cast<size_t>(i)];
        if (beneath->IsFacingFront && beneath->Suit == top->Suit &&
            std::abs(RankDifference(beneath->Rank, top->Rank)) == 1)
            tags.push_back(WILL_ENABLE_TO_MOVE_SET_UNDERNEATH);
    }
    return tags;
}

// --- Runs and foundations ----------------------------------------------------------------------------------

int BaseHintManager::NumberOfOrderedSameSuitCards(const BaseSolitaireObject* pile, const Card* card,
                                                  bool countTheGivenCard) const {
    // Gives 0 even when the given card was to be counted.
    if (!pile || !card || pile->IsEmpty()) return 0;
    int count = countTheGivenCard ? 1 : 0;
    // Uses the card's position as an index into this pile, so the card must lie in it. With king,
    // 9, 8, 7 of one suit and the 7 given, the 8 and the 9 are counted and the king ends the walk:
    // 2, or 3 with the card itself.
    for (size_t i = static_cast<size_t>(card->Position); i > 0; --i, ++count) {
        if (!ContinuesRun(pile->Cards[i - 1], pile->Cards[i])) break;
    }
    return count;
}

// Compares suits and counts, not the ranks where the runs meet, so it presumes that the move is
// legal. King to 8 is 6 cards and 7 to ace is 7, which makes 13.
bool BaseHintManager::WillHintCompleteFullSuitStreakInPile(const Card* card,
                                                           const BaseSolitaireObject* chosenDropZone) {
    const Card* king = BottomDraggableCard(chosenDropZone);
    return king && king->Rank == Rank::KING && king->Suit == card->Suit &&
           CardsFrom(king) + CardsFrom(card) == CardsInRun;
}

bool BaseHintManager::WillHintCompleteFullSuitStreakInPileAfterTwoMoves(
    const Card* card, const BaseSolitaireObject* chosenDropZone) {
    const Card* king = BottomDraggableCard(chosenDropZone);
    if (!king || king->Rank != Rank::KING || king->Suit != card->Suit) return false;
    // With king to 9 in the drop zone (5 cards) and 8 to 5 being moved (4 cards), 4 are missing.
    const int missing = CardsInRun - CardsFrom(king) - CardsFrom(card);
    const Card* top = card->Container->TopCard();
    return std::any_of(_game->Piles.begin(), _game->Piles.end(), [&](const Pile* pile) {
        if (pile == chosenDropZone || pile == card->Container) return false;
        const Card* lowest = BottomDraggableCard(pile);
        // Nothing missing means that one move is enough, which is the case of the method above.
        // The upper bound makes sure that the missing cards all belong to the draggable run and
        // keeps the index below in range.
        if (!lowest || lowest->Suit != card->Suit || missing < 1 || missing > CardsFrom(lowest)) return false;
        const Card* start = pile->Cards[static_cast<size_t>(pile->CardsCount() - missing)];
        // The missing cards must continue from the last card moved: after 8 to 5 they have to
        // start with a 4.
        return RankDifference(top->Rank, start->Rank) == 1;
    });
}

// The smallest count starts from the foundation's own, so the result is never negative. With 5
// cards here and 2 on the lowest one it is 3.
int BaseHintManager::DistanceFromTheSmallestFoundation(const Foundation* foundation) const {
    int smallest = foundation->CardsCount();
    for (const Foundation* other : _game->Foundations) smallest = std::min(smallest, other->CardsCount());
    return foundation->CardsCount() - smallest;
}
