/*
 * Models games in which a card is free once nothing lies on it, with the cards on the table as
 * bits of one number. The constructor copies the deal into tables of ranks, covering cards and
 * possible mates; after that the game isn't needed, and a position holds only what changes. The
 * search plays steps on copies of positions and ranks them by distance, while Looks judges a step
 * by what a player can see. Cards leave either singly, next in rank to the foundation's top, or in
 * pairs, and many methods branch on that.
 */
#include "search/Peaks.h"

#include <cstdlib>

#include "engine/cards/Cell.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"

namespace {

constexpr int MAXIMUM_STOCK = 24;
constexpr int FORESIGHT = 4;  // cards of a run that a player thinks ahead
constexpr int PASSING = 10;   // what a card that is passed over adds to the distance that a player sees

}  // namespace

Peaks::Peaks(const BaseGameController& deal, const SearchWeights& weights) : _weights(weights) {
    const BaseGameRules& rules = *deal.Rules;
    _leavesInPairs = rules.MovingCardToFoundationRule == MovingCardToFoundationRule::PAIR_OF_THIRTEENS;
    _joinsAceAndKing = rules.GolfSequenceRule == GolfSequenceRule::ACES_AND_KING_ARE_SEQUENCE;
    const auto rankOf = [](const Card* card) { return static_cast<uint8_t>(card->Rank); };

    const auto lay = [&](int place, const Card* card) {
        _ranks[static_cast<size_t>(place)] = rankOf(card);
        _start.left |= Bit(place);
        if (!card->IsFacingFront) _faceDown |= Bit(place);
    };
    if (rules.PyramidStructure) {
        _cards = rules.PyramidStructure->SlotsCount();
        for (const auto& [cell, above] : rules.PyramidStructure->Slots) {
            const auto index = static_cast<size_t>(cell);
            if (const Card* card = deal.Cells[index]->TopCard()) lay(cell, card);
            for (const int other : above) _covering[index] |= Bit(other);
        }
    } else {
        for (const Pile* pile : deal.Piles) _pileSize = std::max(_pileSize, pile->CardsCount());
        // Every place needs its own bit in a 64-bit number.
        if (_pileSize * std::ssize(deal.Piles) > 64) throw std::logic_error("a pile is longer than dealt");
        for (const Pile* pile : deal.Piles) {
            // Each pile gets as many places as the longest one has, so a place divided by the pile
            // size gives the pile. Places that a shorter pile doesn't fill stay out of the cards
            // left.
            int place = _cards;
            for (const Card* card : pile->Cards) {
                // Only the next card is noted, which is enough to tell whether a card is free, as
                // a pile is taken from its top.
                if (!card->IsTopCard()) _covering[static_cast<size_t>(place)] = Bit(place + 1);
                lay(place++, card);
            }
            _cards += _pileSize;
        }
    }
    if (const Card* top = deal.Foundations.front()->TopCard()) _start.top = rankOf(top);

    const std::vector<const Card*> talon = TalonCards(deal);
    const size_t count = talon.size();
    // The index of a rank here is the card's bit in the talon.
    std::ranges::transform(talon, _stock.begin(), rankOf);
    _start.talon = Talon::Of(deal);
    if (!_leavesInPairs) return;
    _talonRules = {rules.StockCardsAmountToDeal, rules.StockRedealRule == StockRedealRule::UNLIMITED_REDEALS};

    // A card can't leave together with one that lies on it, however far up.
    std::array<uint64_t, 64> above = _covering;
    // Each round adds what lies on the cards found so far, so there are enough rounds for the
    // longest chain. The direct covers stay as they are for the test of free cards.
    for (int round = 0; round < _cards; ++round) {
        for (size_t card = 0; card < static_cast<size_t>(_cards); ++card) {
            for (uint64_t rest = above[card]; rest; rest &= rest - 1)
                above[card] |= _covering[static_cast<size_t>(std::countr_zero(rest))];
        }
    }
    for (int card = 0; card < _cards; ++card) {
        const auto index = static_cast<size_t>(card);
        for (int mate = 0; mate < _cards; ++mate) {
            const auto other = static_cast<size_t>(mate);
            // Both cards of a pair must be free at once, which can't be if one lies somewhere
            // above the other. No card becomes its own mate, since twice a rank is never 11.
            if (_ranks[index] + _ranks[other] == PAIR && !(above[index] & Bit(mate)) &&
                !(above[other] & Bit(card)))
                _mates[index] |= Bit(mate);
        }
        for (size_t i = 0; i < count; ++i) {
            if (_ranks[index] + _stock[i] == PAIR) _matesInTalon[index] |= Bit(static_cast<int>(i));
        }
    }
}

bool Peaks::IsNeighbour(int rank, int other) const {
    const int distance = std::abs(rank - other);
    // With ranks from 0, only ace and king are 12 apart.
    return distance == 1 || (_joinsAceAndKing && distance == KING);
}

Step Peaks::Take(int card, Place to, int toIndex, int draws) const {
    Step step{static_cast<uint8_t>(draws),  Place::CELL, static_cast<uint8_t>(card), 1, to,
              static_cast<uint8_t>(toIndex)};
    // Steps name a pile and not the place in it: with piles of 5, place 13 becomes pile 2.
    if (_pileSize) {
        step.from = Place::PILE;
        step.fromIndex = static_cast<uint8_t>(card / _pileSize);
    }
    return step;
}

// Expects a step that was offered for this position and doesn't check it again.
void Peaks::Play(Position& position, const Step& step) const {
    if (step.from == Place::STOCK) {
        position.top = _stock[std::countr_zero(position.talon.left)];
        // Clears the lowest bit, that of the card just turned onto the foundation.
        position.talon.left &= position.talon.left - 1;
        return;
    }
    if (step.from == Place::WASTE) {
        position.talon.Take(_talonRules, step.draws, step.fromIndex);
        return;
    }
    int card = step.fromIndex;
    if (step.from == Place::PILE) {
        // The bits of one pile: with a pile size of 5, pile 2 has bits 10 to 14. Places count
        // upwards from the bottom, so the highest bit still set is the top card.
        const uint64_t pile = (Bit(_pileSize) - 1) << (card * _pileSize);
        card = 63 - std::countl_zero(position.left & pile);
    }
    position.left &= ~Bit(card);
    if (step.to == Place::FOUNDATION) position.top = _ranks[card];
    // Here the index is the mate on the table, and for the waste below it is the mate's place in
    // the talon.
    if (step.to == Place::CELL) position.left &= ~Bit(step.toIndex);
    if (step.to == Place::WASTE) position.talon.Take(_talonRules, step.draws, step.toIndex);
}

// Certain only for pairs: the table can't be cleared once a card other than a king has no mate
// left on the table or in the talon. For the other games it makes no claim and leaves the search
// to find out.
bool Peaks::IsLost(const Position& position) const {
    if (!_leavesInPairs) return false;
    for (uint64_t rest = position.left; rest; rest &= rest - 1) {
        const int card = std::countr_zero(rest);
        if (_ranks[card] != KING && !(_mates[card] & position.left) &&
            !(_matesInTalon[card] & position.talon.left))
            return true;
    }
    return false;
}

uint64_t Peaks::Key(const Position& position) const {
    if (_leavesInPairs) return Mix(position.left, position.talon.Key(_talonRules));
    // The rank on the foundation is at most 12 and fits in the 4 bits freed by the shift. It
    // counts here because it decides which cards can go next; pairs don't depend on it.
    return Mix(position.left, position.talon.left << 4 | position.top);
}

int Peaks::Distance(const Position& position) const {
    const SearchWeights& w = _weights;
    int distance = w.left * std::popcount(position.left) + w.stock * position.talon.Count();
    if (w.covering) {
        // Adds the weight for each card that lies directly on another, so a card covered by two
        // counts twice.
        for (uint64_t rest = position.left; rest; rest &= rest - 1)
            distance += w.covering * std::popcount(position.left & _covering[std::countr_zero(rest)]);
    }
    if (w.full && _pileSize) {
        for (int pile = 0; pile * _pileSize < _cards; ++pile) {
            // Despite its name, this weight counts each pile that still has a card.
            if (position.left >> (pile * _pileSize) & (Bit(_pileSize) - 1)) distance += w.full;
        }
    }
    // The weight of stock cards may be negative; the added constant keeps the distance from falling below 0.
    return distance + MAXIMUM_STOCK * std::max(0, -w.stock);
}

// Tries every order in which known free cards could follow one another onto the foundation, and
// stops as soon as a run reaches the depth. The known cards stay the same all the way down, so a
// card that the run itself would turn up doesn't prolong it.
int Peaks::LongestRun(const Position& position, uint64_t known, int depth) const {
    int longest = 0;
    for (uint64_t rest = position.left & known; rest && longest < depth; rest &= rest - 1) {
        const int card = std::countr_zero(rest);
        if (!IsFree(position, card) || !IsNeighbour(_ranks[card], position.top)) continue;
        const Position next{position.left & ~Bit(card), position.talon, _ranks[card]};
        longest = std::max(longest, 1 + LongestRun(next, known, depth - 1));
    }
    return longest;
}

int Peaks::Looks(const Position& before, const Step& step, const Position& after) const {
    if (_leavesInPairs) {
        // People take the cards as they come, since one that is passed over is hard to get back.
        const int passedOver = std::popcount(after.talon.Waste()) - MAXIMUM_STOCK * after.talon.redeals;
        // Where the stock can be dealt again without end, a passed card comes back, so it costs
        // nothing extra.
        return Distance(after) + (_talonRules.isUnlimited ? 0 : PASSING * passedOver);
    }
    if (step.from == Place::STOCK) return Distance(after);
    uint64_t known = ~_faceDown;
    for (uint64_t rest = before.left & _faceDown; rest; rest &= rest - 1) {
        // Judged by the position before the step: a face-down card that was already free has been
        // seen, but one that this step uncovers has not.
        if (IsFree(before, std::countr_zero(rest))) known |= Bit(std::countr_zero(rest));
    }
    // Cards of the run count as if they had already left the table.
    return Distance(after) - _weights.left * LongestRun(after, known, FORESIGHT);
}
