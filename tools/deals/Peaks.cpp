/*
 * Turns a dealt game into bit masks for a search, under two kinds of rules: cards that leave in
 * pairs, and cards that go one at a time onto a foundation in sequence. The constructor works out
 * what stays fixed, such as which cards cover which, while a Position holds only what changes.
 * Play applies a step to a Position, IsLost and Key let a search skip positions, and Distance
 * tells how far one seems from a win.
 */
#include "Peaks.h"

#include <cstdlib>

#include "engine/cards/Cell.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"

namespace {

// The largest stock for which Distance stays at zero or above when the stock weight is negative.
// With a weight of -2, 24 stock cards give -48, and the 48 added at the end bring that back to 0.
constexpr int MAXIMUM_STOCK = 24;

}  // namespace

Peaks::Peaks(const BaseGameController& deal, const SearchWeights& weights) : weights_(weights) {
    const BaseGameRules& rules = *deal.Rules;
    leavesInPairs_ = rules.MovingCardToFoundationRule == MovingCardToFoundationRule::PAIR_OF_THIRTEENS;
    joinsAceAndKing_ = rules.GolfSequenceRule == GolfSequenceRule::ACES_AND_KING_ARE_SEQUENCE;
    const auto rankOf = [](const Card* card) { return static_cast<uint8_t>(card->Rank); };

    if (rules.PyramidStructure) {
        cards_ = rules.PyramidStructure->SlotsCount();
        for (const auto& [cell, above] : rules.PyramidStructure->Slots) {
            const auto index = static_cast<size_t>(cell);
            ranks_[index] = rankOf(deal.Cells[index]->TopCard());
            for (const int other : above) covering_[index] |= Bit(other);
        }
    } else {
        // The cards are numbered pile after pile, from the bottom up. All piles must be as long as
        // the first, because a card's pile is found by dividing by this size: with 5 cards each,
        // card 17 is in pile 3.
        pileSize_ = deal.Piles.front()->CardsCount();
        for (const Pile* pile : deal.Piles) {
            for (const Card* card : pile->Cards) {
                ranks_[static_cast<size_t>(cards_)] = rankOf(card);
                if (!card->IsTopCard()) covering_[static_cast<size_t>(cards_)] = Bit(cards_ + 1);
                ++cards_;
            }
        }
    }
    start_.left = Bit(cards_) - 1;
    if (const Card* top = deal.Foundations.front()->TopCard()) start_.top = rankOf(top);

    const size_t count = deal.Stock->Cards.size();
    // The order is reversed, so that the last card of the stock gets bit 0. Play takes the lowest
    // bit that is set, and so deals the cards in the order of the game.
    for (size_t i = 0; i < count; ++i) stock_[i] = rankOf(deal.Stock->Cards[count - 1 - i]);
    start_.talon.left = Bit(static_cast<int>(count)) - 1;
    // What follows serves only the games with pairs. In the others the mates stay empty, and
    // IsLost doesn't look at them.
    if (!leavesInPairs_) return;
    talonRules_ = {rules.StockCardsAmountToDeal, rules.StockRedealRule == StockRedealRule::UNLIMITED_REDEALS};
    if (!talonRules_.isUnlimited) start_.talon.redeals = static_cast<uint8_t>(rules.NumberOfStockRedeals());

    // A card can't leave together with one that lies on it, however far up.
    std::array<uint64_t, 64> above = covering_;
    // Each round adds the cards that lie on those already found. No chain of covering cards is
    // longer than the number of cards, so this many rounds reach every one.
    for (int round = 0; round < cards_; ++round) {
        for (size_t card = 0; card < static_cast<size_t>(cards_); ++card) {
            for (uint64_t rest = above[card]; rest; rest &= rest - 1)
                above[card] |= covering_[static_cast<size_t>(std::countr_zero(rest))];
        }
    }
    for (int card = 0; card < cards_; ++card) {
        const auto index = static_cast<size_t>(card);
        for (int mate = 0; mate < cards_; ++mate) {
            const auto other = static_cast<size_t>(mate);
            if (ranks_[index] + ranks_[other] == PAIR && !(above[index] & Bit(mate)) &&
                !(above[other] & Bit(card)))
                mates_[index] |= Bit(mate);
        }
        for (size_t i = 0; i < count; ++i) {
            if (ranks_[index] + stock_[i] == PAIR) matesInTalon_[index] |= Bit(static_cast<int>(i));
        }
    }
}

bool Peaks::IsNeighbour(int rank, int other) const {
    const int distance = std::abs(rank - other);
    return distance == 1 || (joinsAceAndKing_ && distance == KING);
}

// For a pile the step names the pile and not the card, and Play finds the card again.
Step Peaks::Take(int card, Place to, int toIndex, int draws) const {
    Step step{static_cast<uint8_t>(draws),  Place::CELL, static_cast<uint8_t>(card), 1, to,
              static_cast<uint8_t>(toIndex)};
    if (pileSize_) {
        step.from = Place::PILE;
        step.fromIndex = static_cast<uint8_t>(card / pileSize_);
    }
    return step;
}

// Doesn't check that the step is allowed. A pile that is played from must still have a card, or
// there is no highest bit to find.
void Peaks::Play(Position& position, const Step& step) const {
    if (step.from == Place::STOCK) {
        position.top = stock_[std::countr_zero(position.talon.left)];
        position.talon.left &= position.talon.left - 1;
        return;
    }
    if (step.from == Place::WASTE) {
        position.talon.Take(talonRules_, step.draws, step.fromIndex);
        return;
    }
    int card = step.fromIndex;
    if (step.from == Place::PILE) {
        // With 5 cards in each pile, pile 3 has the bits 15 to 19. The highest one still set is
        // its top card.
        const uint64_t pile = (Bit(pileSize_) - 1) << (card * pileSize_);
        card = 63 - std::countl_zero(position.left & pile);
    }
    position.left &= ~Bit(card);
    if (step.to == Place::FOUNDATION) position.top = ranks_[card];
    if (step.to == Place::CELL) position.left &= ~Bit(step.toIndex);
    if (step.to == Place::WASTE) position.talon.Take(talonRules_, step.draws, step.toIndex);
}

// A card other than a king is stuck once all its possible mates have gone, both from the board and
// from the talon. False doesn't mean that the position can be won.
bool Peaks::IsLost(const Position& position) const {
    if (!leavesInPairs_) return false;
    for (uint64_t rest = position.left; rest; rest &= rest - 1) {
        const int card = std::countr_zero(rest);
        if (ranks_[card] != KING && !(mates_[card] & position.left) &&
            !(matesInTalon_[card] & position.talon.left))
            return true;
    }
    return false;
}

uint64_t Peaks::Key(const Position& position) const {
    if (leavesInPairs_) return Mix(position.left, position.talon.Key(talonRules_));
    // The rank on the foundation takes the lowest four bits, and the talon is shifted to make room
    // for it: a talon of 3 and a rank of 5 give 53.
    return Mix(position.left, position.talon.left << 4 | position.top);
}

int Peaks::Distance(const Position& position) const {
    const SearchWeights& w = weights_;
    int distance = w.left * std::popcount(position.left) + w.stock * position.talon.Count();
    if (w.covering) {
        for (uint64_t rest = position.left; rest; rest &= rest - 1)
            distance += w.covering * std::popcount(position.left & covering_[std::countr_zero(rest)]);
    }
    if (w.full && pileSize_) {
        for (int pile = 0; pile * pileSize_ < cards_; ++pile) {
            if (position.left >> (pile * pileSize_) & (Bit(pileSize_) - 1)) distance += w.full;
        }
    }
    // Stock cards may count in favour.
    return distance + MAXIMUM_STOCK * std::max(0, -w.stock);
}
