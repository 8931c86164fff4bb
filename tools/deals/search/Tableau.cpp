/*
 * Packs a dealt game into a small Position, plays steps on it and judges how far it is from a win.
 * The constructor turns the rules into flags and the layout into the start position; after that
 * the Tableau stays as it is and only copies of the Position change. All piles share one array
 * without gaps, so a pile is found by adding up the lengths before it, and cards and lengths have
 * to change together. Key tells the search which positions are equal, and Distance which one to
 * play on first.
 */
#include "search/Tableau.h"

#include <cstring>

#include "engine/cards/Cell.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"

namespace {

constexpr int CARDS_IN_RUN = 13;
constexpr int UNKNOWN_DEAL = 12;  // what it adds to the distance that a player sees

// Suit 2 with rank 5 becomes 2 * 16 + 5 = 37. Ranks end at 12, so the numbers of two suits never
// touch and a difference of 1 always means the same suit.
uint8_t Pack(const Card* card) {
    return static_cast<uint8_t>(static_cast<int>(card->Suit) << 4 | static_cast<int>(card->Rank));
}

}  // namespace

// The arrays set the bounds, which aren't checked here: 104 cards in 10 piles, 8 cells and 64
// cards in stock and waste.
Tableau::Tableau(const BaseGameController& deal, const SearchWeights& weights) : _weights(weights) {
    const BaseGameRules& rules = *deal.Rules;
    _piles = rules.PilesAmount;
    _cells = rules.CellsAmount;
    // A journey level may be played without the highest ranks.
    _highestRank = static_cast<int>(deal.HighestRank());
    // Each missing rank takes four cards away: 52 cards with 9 as the highest rank leave 52 - 4 *
    // 3 = 40. IsWon compares finished with this number.
    _cardsAmount = rules.DeckRules.NumberOfCardsInDeck - 4 * (12 - _highestRank);
    _packs = rules.FoundationsAmount > 4 ? 2 : 1;
    _buildsRuns = rules.MovingCardToFoundationRule == MovingCardToFoundationRule::AUTO;
    _dealsToPiles = rules.StockDealDestination == StockDealDestination::PILES;
    _movesAnyCard = rules.MovingCardFromPileRule == MovingCardFromPileRule::ANY_REVEALED_CARD;
    // Where only top cards move, a run does so card by card.
    _needsSpace =
        rules.MovingCardFromPileRule == MovingCardFromPileRule::ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT ||
        rules.MovingCardFromPileRule == MovingCardFromPileRule::ONLY_TOP_CARD;
    _onlyKingsOpenPiles = rules.MovingCardToEmptyPileRule == MovingCardToEmptyPileRule::KINGS_ONLY;
    switch (rules.OrderedSetInPile) {
        case OrderedSetInPile::BY_OPPOSITE_COLOR:
            _build = Build::COLOR;
            break;
        case OrderedSetInPile::BY_SUIT_AND_RANK_HIGHER_OR_LOWER:
            _build = Build::SUIT_BOTH_WAYS;
            break;
        default:
            // Spider takes any suit, yet only one suit moves together.
            _build = _buildsRuns && !_movesAnyCard ? Build::ANY_SUIT : Build::SUIT;
    }

    // Runs on across all piles, which is what leaves the array without gaps.
    size_t next = 0;
    for (int i = 0; i < _piles; ++i) {
        const auto pile = static_cast<size_t>(i);
        for (const Card* card : deal.Piles[pile]->Cards) {
            _start.cards[next++] = Pack(card);
            // Only the number of face-down cards is kept. The rest of the code takes them to be
            // the lowest ones of the pile.
            _start.hidden[pile] += !card->IsFacingFront;
        }
        _start.length[pile] = static_cast<uint8_t>(deal.Piles[pile]->CardsCount());
    }
    // An empty cell needs its own mark, since 0 is a real card: suit 0, rank 0.
    _start.cells.fill(NO_CARD);
    for (size_t i = 0; i < deal.Cells.size(); ++i) {
        if (const Card* card = deal.Cells[i]->TopCard()) _start.cells[i] = Pack(card);
    }
    for (const Foundation* foundation : deal.Foundations) {
        // A foundation is stored as its number of cards, so a top card of rank 4 gives 5. If the
        // suit's first place is already taken, the second pack's place, 4 further on, gets it.
        // Where whole runs leave, these counts stay 0 and only finished grows.
        if (const Card* top = foundation->TopCard(); top && !_buildsRuns) {
            const auto suit = static_cast<size_t>(top->Suit);
            _start.foundations[_start.foundations[suit] ? suit + 4 : suit] =
                static_cast<uint8_t>(Rank(Pack(top)) + 1);
        }
        _start.finished = static_cast<uint8_t>(_start.finished + foundation->CardsCount());
    }
    std::ranges::transform(TalonCards(deal), _stock.begin(), Pack);
    _start.talon = Talon::Of(deal);
    // Other games keep the defaults of the talon rules; Distance looks at cardsPerDeal before it
    // judges a waste.
    if (rules.StockDealDestination == StockDealDestination::WASTE) {
        _talonRules.cardsPerDeal = rules.StockCardsAmountToDeal;
        _talonRules.isUnlimited = rules.StockRedealRule == StockRedealRule::UNLIMITED_REDEALS;
    }
}

// --- Rules -------------------------------------------------------------------------------------------------

bool Tableau::Continues(uint8_t below, uint8_t above) const {
    // Decides what moves together, which can be stricter than what a pile accepts: ANY_SUIT ends
    // up in the default case and wants one suit, while FindAccepting lets any suit land.
    switch (_build) {
        case Build::COLOR:
            return Rank(below) == Rank(above) + 1 && !HaveSameColor(below, above);
        case Build::SUIT_BOTH_WAYS:
            return below == above + 1 || above == below + 1;
        default:
            return below == above + 1;
    }
}

int Tableau::FoundationFor(const Position& position, uint8_t card) const {
    const int suit = Suit(card);
    // The count of cards on a foundation equals the rank it waits for: with ranks 0 to 4 on it, it
    // holds 5 and takes rank 5. If both packs wait for the card, the first one gets it.
    if (position.foundations[suit] == Rank(card)) return suit;
    if (_packs == 2 && position.foundations[suit + 4] == Rank(card)) return suit + 4;
    return -1;
}

bool Tableau::IsSafeOnFoundation(const Position& position, uint8_t card) const {
    const int suit = Suit(card);
    const int rank = Rank(card);
    if (FoundationFor(position, card) < 0) return false;
    // No lower card exists that could want to lie on it.
    if (rank == 0) return true;
    const auto isUp = [&](int other) {
        return position.foundations[other] >= rank &&
               (_packs == 1 || position.foundations[other + 4] >= rank);
    };
    // The neighbours in suit number are the two suits of the other colour. For rank 4 of suit 0,
    // suits 1 and 3 need at least 4 cards on each foundation, so that ranks 0 to 3, which could
    // lie on this card, are gone.
    if (_build == Build::COLOR) return isUp((suit + 1) & 3) && isUp((suit + 3) & 3);
    // Here a higher card may lie on it too, so the lower ones being gone proves nothing.
    if (_build == Build::SUIT_BOTH_WAYS) return false;
    return isUp(suit);
}

// Turns the question round: each top card marks its pile's bit at the cards it would take, so
// ForEachMove finds all targets of a card with one lookup. Empty piles are left out, because
// ForEachMove has its own rule for opening them.
Tableau::Accepting Tableau::FindAccepting(const Position& position) const {
    Accepting accepting{};
    int end = 0;
    for (int pile = 0; pile < _piles; ++pile) {
        end += position.length[pile];
        if (!position.length[pile]) continue;
        const uint8_t top = position.cards[end - 1];
        const auto bit = static_cast<uint16_t>(1 << pile);
        const int rank = Rank(top);
        if (_build == Build::SUIT_BOTH_WAYS && rank < 12) accepting[top + 1] |= bit;
        if (rank == 0) continue;
        switch (_build) {
            case Build::SUIT:
            case Build::SUIT_BOTH_WAYS:
                accepting[top - 1] |= bit;
                break;
            case Build::COLOR:
                // Adding 16 or 48 and keeping the suit bits steps one suit up or down, wrapping at
                // 4. A top card 37, suit 2 and rank 5, marks 52 and 20: rank 4 of suits 3 and 1.
                accepting[((top + 16) & 48) | (rank - 1)] |= bit;
                accepting[((top + 48) & 48) | (rank - 1)] |= bit;
                break;
            case Build::ANY_SUIT:
                for (int suit = 0; suit < 4; ++suit) accepting[suit << 4 | (rank - 1)] |= bit;
                break;
        }
    }
    return accepting;
}

// --- Cards move --------------------------------------------------------------------------------------------

int Tableau::StartOf(const Position& position, int pile) {
    int start = 0;
    for (int i = 0; i < pile; ++i) start += position.length[i];
    return start;
}

void Tableau::Insert(Position& position, int pile, uint8_t card) {
    uint8_t* cards = position.cards.data();
    // Has to be worked out before the length grows, or it would point one card too far.
    const int at = StartOf(position, pile) + position.length[pile];
    std::memmove(cards + at + 1, cards + at, static_cast<size_t>(MAXIMUM_CARDS - at - 1));
    cards[at] = card;
    ++position.length[pile];
}

void Tableau::Remove(Position& position, int pile, int count) {
    uint8_t* cards = position.cards.data();
    const int end = StartOf(position, pile) + position.length[pile];
    // Closes the gap for all later piles. Old bytes remain behind the last pile, which does no
    // harm because every reader goes by the lengths.
    std::memmove(cards + end - count, cards + end, static_cast<size_t>(MAXIMUM_CARDS - end));
    position.length[pile] = static_cast<uint8_t>(position.length[pile] - count);
}

// Shifts only the cards between the two piles' ends, not the whole rest of the array. FROM and TO
// must differ, since for one and the same pile the size of the shift would fall below zero.
void Tableau::MoveRun(Position& position, int from, int count, int to) {
    std::array<uint8_t, MAXIMUM_CARDS> run;
    const int end = StartOf(position, from) + position.length[from];
    const int destination = StartOf(position, to) + position.length[to];
    uint8_t* cards = position.cards.data();
    const auto size = static_cast<size_t>(count);
    // Saved first, because the shift overwrites the place where the run lies.
    std::memcpy(run.data(), cards + end - count, size);
    if (from < to) {
        // With the run of 2 ending at 7 and the destination at 12, cards 7 to 11 slide down to 5
        // to 9 and the run lands on 10 and 11.
        std::memmove(cards + end - count, cards + end, static_cast<size_t>(destination - end));
        std::memcpy(cards + destination - count, run.data(), size);
    } else {
        std::memmove(cards + destination + count, cards + destination,
                     static_cast<size_t>(end - count - destination));
        std::memcpy(cards + destination, run.data(), size);
    }
    position.length[from] = static_cast<uint8_t>(position.length[from] - count);
    position.length[to] = static_cast<uint8_t>(position.length[to] + count);
}

// Does two jobs after a pile has changed: it turns up the top card if only hidden ones are left,
// in every game, and takes finished runs away where the game does so.
void Tableau::RemoveFinishedRun(Position& position, int pile) const {
    const auto reveal = [&] {
        if (position.length[pile] && position.hidden[pile] == position.length[pile]) --position.hidden[pile];
    };
    reveal();
    if (!_buildsRuns) return;
    // A loop, since the cards below a finished run may form another one. Hidden cards can't be
    // part of a run.
    while (position.length[pile] - position.hidden[pile] >= CARDS_IN_RUN) {
        const uint8_t* top = &position.cards[StartOf(position, pile) + position.length[pile] - 1];
        if (Rank(*top) != 0) return;
        for (int i = 1; i < CARDS_IN_RUN; ++i) {
            // Looks downwards from rank 0: each card must be one number higher, which checks rank
            // and suit at once.
            if (*(top - i) != *top + i) return;
        }
        Remove(position, pile, CARDS_IN_RUN);
        position.finished += CARDS_IN_RUN;
        reveal();
    }
}

// Changes the position in place and doesn't check the step, so it has to be one that ForEachMove
// offers for this very position.
void Tableau::Play(Position& position, const Step& step) const {
    uint8_t card = NO_CARD;
    switch (step.from) {
        case Place::STOCK:
            // Gives each pile one card, in order, until the stock runs out. The lowest set bit is
            // the next card to be dealt, and clearing it takes the card out of the stock.
            for (int pile = 0; pile < _piles && position.talon.left; ++pile) {
                Insert(position, pile, _stock[std::countr_zero(position.talon.left)]);
                position.talon.left &= position.talon.left - 1;
            }
            // Waits until all cards are dealt, as any pile may have got the last card of a run.
            for (int pile = 0; pile < _piles; ++pile) RemoveFinishedRun(position, pile);
            return;
        case Place::PILE:
            if (step.to == Place::PILE) {
                MoveRun(position, step.fromIndex, step.count, step.toIndex);
                // The destination may have completed a run, and the source may have to turn up its
                // next card.
                RemoveFinishedRun(position, step.toIndex);
                RemoveFinishedRun(position, step.fromIndex);
                return;
            }
            // Only single cards leave a pile for a cell or foundation. The card is read before
            // Remove overwrites its place.
            card = position.cards[StartOf(position, step.fromIndex) + position.length[step.fromIndex] - 1];
            Remove(position, step.fromIndex, 1);
            RemoveFinishedRun(position, step.fromIndex);
            break;
        case Place::CELL:
            card = position.cells[step.fromIndex];
            position.cells[step.fromIndex] = NO_CARD;
            break;
        case Place::WASTE:
            card = _stock[step.fromIndex];
            // The card stays in _stock, which all positions share; only the position's talon
            // records that it's gone.
            position.talon.Take(_talonRules, step.draws, step.fromIndex);
            break;
        case Place::FOUNDATION:
            return;
    }
    switch (step.to) {
        case Place::PILE:
            Insert(position, step.toIndex, card);
            break;
        case Place::CELL:
            position.cells[step.toIndex] = card;
            break;
        case Place::FOUNDATION:
            // FoundationFor has to find a place here, as its -1 would be used as an index.
            ++position.foundations[FoundationFor(position, card)];
            ++position.finished;
            break;
        default:
            break;
    }
}

// --- Judging -----------------------------------------------------------------------------------------------

uint64_t Tableau::Key(const Position& position) const {
    // Sums, since it doesn't matter which pile or cell is which.
    uint64_t key = position.talon.Key(_talonRules) * 0x9E3779B97F4A7C15;
    const uint8_t* cards = position.cards.data();
    for (int pile = 0; pile < _piles; ++pile) {
        int left = position.length[pile];
        // Length and hidden count go in as well, so equal cards with a different number face down
        // get different keys. Foundations are left out, because they hold whatever lies nowhere
        // else.
        uint64_t hash = static_cast<uint64_t>(left) << 8 | position.hidden[pile];
        // Takes eight cards at once; the up to seven that remain are gathered into one last word
        // below.
        for (; left >= 8; left -= 8, cards += 8) {
            uint64_t word;
            std::memcpy(&word, cards, 8);
            hash = Mix(hash, word);
        }
        uint64_t word = 0;
        for (; left > 0; --left) word = word << 8 | *cards++;
        key += Mix(hash, word);
    }
    for (int cell = 0; cell < _cells; ++cell) key += Mix(position.cells[cell], 0x1234567);
    return key;
}

int Tableau::Remaining(const Position& position) const {
    // A card in the talon or face down counts twice, once for being turned and once for being
    // played: with 10 of 52 finished, 5 in the talon and 3 hidden, it is 42 + 5 + 3 = 50.
    int remaining = _cardsAmount - position.finished + position.talon.Count();
    for (const int hidden : position.hidden) remaining += hidden;
    return remaining;
}

int Tableau::Looks(const Position& before, const Step& step, const Position& after) const {
    // A deal onto all piles, whose cards are unknown, is put off while there is something better to do.
    if (step.from == Place::STOCK) return Distance(before, before.hidden) + UNKNOWN_DEAL;
    // Passing the old hidden counts keeps the face of a card that this step turned up out of the
    // sum.
    return Distance(after, before.hidden);
}

// Adds up the weights over piles, cells and waste; lower is better. Weights may be negative, and
// so may the sum, which the search raises to 0. The public overload passes zeros for UNKNOWN, so
// the search also judges the faces of hidden cards.
int Tableau::Distance(const Position& position, const std::array<uint8_t, MAXIMUM_PILES>& unknown) const {
    const SearchWeights& w = _weights;
    int distance = w.left * (_cardsAmount - position.finished) + w.stock * position.talon.Count();
    const uint8_t* cards = position.cards.data();
    for (int pile = 0; pile < _piles; ++pile) {
        const int length = position.length[pile];
        if (!length) continue;
        const int hidden = position.hidden[pile];
        distance += w.full + w.hidden * hidden;
        // 15 is above every rank, so the first card of a pile never covers or blocks anything.
        std::array<int, 4> lowest{15, 15, 15, 15};
        int lowestRank = 15;
        int waiting = 0;  // a card below this one could go to a foundation
        for (int i = 0; i < length; ++i) {
            const uint8_t card = cards[i];
            const int rank = Rank(card);
            const int suit = Suit(card);
            if (i > 0) {
                const uint8_t below = cards[i - 1];
                // A link to a hidden card counts as broken whatever the faces are, hence i <=
                // hidden: that includes the lowest revealed card, which lies on a hidden one.
                if (i <= hidden || !Continues(below, card))
                    distance += _build == Build::ANY_SUIT && i > hidden && Rank(below) == rank + 1
                                    ? w.suitBreaks
                                    : w.breaks;
            }
            if (i < unknown[pile]) continue;
            // Added before this card itself can raise the count, so only cards above a wanted one
            // pay, once for each wanted card below them.
            distance += waiting * w.next;
            // For ranks 5, 9, 7, 2 from the bottom up, 9 and 7 cover the 5, and the 2 covers
            // nothing. If the 7 has the suit of the 5, it pays for blocking too.
            if (rank > lowestRank) distance += w.covering;
            if (rank > lowest[suit]) distance += w.blocking;
            lowestRank = std::min(lowestRank, rank);
            lowest[suit] = std::min(lowest[suit], rank);
            if (w.next && !_buildsRuns && FoundationFor(position, card) >= 0) ++waiting;
        }
        cards += length;
    }
    for (int cell = 0; cell < _cells; ++cell) distance += position.cells[cell] != NO_CARD ? w.cells : 0;
    if (!_talonRules.isUnlimited && _talonRules.cardsPerDeal) {
        // A waste that isn't dealt again buries cards as a pile does.
        std::array<int, 4> lowest{15, 15, 15, 15};
        int lowestRank = 15;
        // Goes from the lowest bit up, in the order of dealing, so a later card counts as lying
        // above the earlier ones.
        for (uint64_t waste = position.talon.Waste(); waste; waste &= waste - 1) {
            const uint8_t card = _stock[std::countr_zero(waste)];
            const int rank = Rank(card);
            const int suit = Suit(card);
            distance +=
                w.waste + (rank > lowestRank ? w.covering : 0) + (rank > lowest[suit] ? w.blocking : 0);
            lowestRank = std::min(lowestRank, rank);
            lowest[suit] = std::min(lowest[suit], rank);
        }
    }
    return distance;
}
