/*
 * Tries each hint on a copy of the piles and searches the moves that could follow it, to a limited
 * depth, for one that makes real progress. A failed attempt is taken back step by step, so the
 * next hint starts from the same board. On success the copy stays as played, so another search
 * needs a new object. Piles are told apart by their index, which must equal their Id and fit into
 * the bits of an unsigned mask.
 */
#include "assist/hints/SpiderLookAhead.h"

#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"

SpiderLookAhead::SpiderLookAhead(const std::vector<Pile*>& piles) {
    for (const Pile* pile : piles) {
        SimulatedPile& copy = _simPiles.emplace_back();
        // The spare places let a pile take up to 16 more cards without a new allocation.
        copy.reserve(pile->Cards.size() + 16);
        for (const Card* card : pile->Cards) {
            copy.emplace_back(card->Id, card->Suit, card->Rank).IsFacingFront = card->IsFacingFront;
        }
    }
}

const HintData* SpiderLookAhead::GetHintWithSuitOrderingMoveDownTheLine(
    int desiredDepth, const std::vector<std::shared_ptr<HintData>>& hints) {
    for (const auto& hint : hints) {
        const auto from = static_cast<size_t>(hint->Origin->Id), to = static_cast<size_t>(hint->DropZone->Id);
        // A card at position 7 in a pile of ten takes three cards along, itself included.
        const size_t amount = _simPiles[from].size() - static_cast<size_t>(hint->Card->Position);
        MoveCards(_simPiles[from], _simPiles[to], amount);
        SimulationCard* top = _simPiles[from].empty() ? nullptr : &_simPiles[from].back();
        // The turned card is remembered, because taking the move back has to hide it again.
        const bool wasFaceDown = top && !top->IsFacingFront;
        if (wasFaceDown) top->IsFacingFront = true;
        // The mask holds the piles that the hint touched: piles 2 and 5 give binary 100100.
        if (SpiderGoodMoveExistsAfterHintRecursion(1U << from | 1U << to, 0, desiredDepth)) return hint.get();
        if (wasFaceDown) top->IsFacingFront = false;
        MoveCards(_simPiles[to], _simPiles[from], amount);
    }
    return nullptr;
}

bool SpiderLookAhead::SpiderGoodMoveExistsAfterHintRecursion(unsigned affectedPiles, int depth,
                                                             int desiredDepth) {
    // A depth of 2 allows two moves after the hint, at depths 0 and 1.
    if (depth >= desiredDepth) return false;
    for (size_t i = 0; i < _simPiles.size(); ++i) {
        SimulatedPile& from = _simPiles[i];
        if (from.empty()) continue;
        const size_t run = TopRun(from);
        const Suit suit = from.back().Suit;
        const Rank rank = from[from.size() - run].Rank;
        for (size_t j = 0; j < _simPiles.size(); ++j) {
            SimulatedPile& to = _simPiles[j];
            // A move between two untouched piles was possible before the hint too, so it proves
            // nothing for it.
            const unsigned both = 1U << i | 1U << j;
            if (j == i || to.empty() || !(affectedPiles & both) || RankDifference(to.back().Rank, rank) != 1)
                continue;
            if (to.back().Suit == suit) return true;
            // Taking the run away empties the pile or uncovers a hidden card. This counts as
            // success without playing the move.
            if (from.size() == run || !from[from.size() - run - 1].IsFacingFront) return true;
            MoveCards(from, to, run);
            if (SpiderGoodMoveExistsAfterHintRecursion(affectedPiles | both, depth + 1, desiredDepth))
                return true;
            MoveCards(to, from, run);
        }
    }
    return false;
}

// Needs a pile with cards, since the size less one would wrap round on an empty one.
size_t SpiderLookAhead::TopRun(const SimulatedPile& pile) {
    size_t run = 1;
    for (size_t i = pile.size() - 1; i > 0; --i, ++run) {
        if (!pile[i - 1].IsFacingFront || !LiesInOrder(&pile[i - 1], &pile[i])) break;
    }
    return run;
}

// Keeps the order of the cards. The two piles must differ, because the insertion can invalidate
// the iterators into the target.
void SpiderLookAhead::MoveCards(SimulatedPile& from, SimulatedPile& to, size_t amount) {
    const auto first = from.end() - static_cast<std::ptrdiff_t>(amount);
    to.insert(to.end(), first, from.end());
    from.erase(first, from.end());
}
