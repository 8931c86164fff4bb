/*
 * Lays a level's goal over the table's search: the table plays the moves, and this adds the wanted
 * cards, the count of moves and the test for a win. Remaining is the core, since winning, losing
 * and the estimate for stacks derive from it. Which cards a move goal has brought to the piles
 * can't be read off the board, so Play keeps them in the position, and the constructor recovers
 * earlier ones from the undo records.
 */
#include "GoalBoard.h"

#include <numeric>

#include "engine/UndoManager.h"
#include "engine/cards/Card.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevel.h"

namespace {

constexpr int PILES = 7, SUITS = 4;
constexpr int OUT_OF_REACH = 200;
// A card that doesn't continue the one below it counts like a hidden one, since some levels hide none.
constexpr SearchWeights WEIGHTS_OF_FINISH{
    .left = 6, .hidden = 8, .breaks = 24, .blocking = 3, .full = 2, .stock = 8};

// Suit 2 with rank 5 gives 2 * 16 + 5 = 37; IsWanted takes it apart again with & 15 and >> 4.
uint8_t CardOf(int suit, int rank) { return static_cast<uint8_t>(suit << 4 | rank); }

// Calls VISIT with the cards of each pile that has any, their number and the number of hidden ones.
template <class Visit>
void ForEachPile(const Tableau::Position& table, Visit visit) {
    // The piles lie in one array without gaps, so the pointer moves on by each pile's length.
    const uint8_t* cards = table.cards.data();
    for (size_t pile = 0; pile < PILES; cards += table.length[pile++]) {
        if (table.length[pile]) visit(cards, table.length[pile], table.hidden[pile]);
    }
}

}  // namespace

GoalBoard::GoalBoard(const BaseGameController& game, int costOfMove)
    : _table(game, WEIGHTS_OF_FINISH),
      _goal(GoalOf(game.CurrentJourneyLevel()->Objective.ObjectiveType)),
      _costOfMove(costOfMove) {
    const JourneyLevelObjective& objective = game.CurrentJourneyLevel()->Objective;
    _rank = static_cast<int>(objective.RelevantRank);
    for (const Suit suit : objective.RelevantSuits) _suits |= 1u << static_cast<int>(suit);
    _start.table = _table.Start();
    // IsWanted reads _rank and _suits, so both must be set before this loop. A card counts if it
    // came from outside the piles and lies on a pile now.
    for (const UndoRecord& record : game.UndoManager->UndoRecords) {
        const int suit = static_cast<int>(record.Card->Suit);
        if (record.OriginContainer->ContainerType != ContainerType::PILE &&
            record.Card->ContainerType() == ContainerType::PILE &&
            IsWanted(CardOf(suit, static_cast<int>(record.Card->Rank))))
            _start.brought = static_cast<uint8_t>(_start.brought | 1 << suit);
    }
}

void GoalBoard::Play(Position& position, const Step& step) const {
    // Each tap on the stock is a move, and so is placing cards: three draws and a card played make
    // 4, while a mere look adds only its draws.
    position.moves = static_cast<uint16_t>(position.moves + step.draws + (step.count > 0));
    if (step.count == 0) {
        position.table.talon.dealt = static_cast<uint8_t>(step.fromIndex + 1);
        return;
    }
    _table.Play(position.table, step);
    if (_goal.family != GoalFamily::MOVE) return;
    if (const uint8_t card = step.from == Place::WASTE ? _table.TalonCard(step.fromIndex) : Tableau::NO_CARD;
        card != Tableau::NO_CARD && IsWanted(card))
        position.brought = static_cast<uint8_t>(position.brought | 1 << (card >> 4));
    // A wanted card on its foundation no longer counts. This has to come last, as it also clears
    // the bit set just above when the card goes from the waste straight to the foundation.
    for (size_t suit = 0; suit < SUITS; ++suit) {
        if (position.table.foundations[suit] > _rank) position.brought &= static_cast<uint8_t>(~(1 << suit));
    }
}

// The moves are left out, so a board has the same key however long the way to it was. The 16 lies
// above the four suit bits and sets won positions apart, since Talon::Key can be equal for talons
// with different cards on top of the waste.
uint64_t GoalBoard::Key(const Position& position) const {
    return Mix(_table.Key(position.table), position.brought + (IsWon(position) ? 16u : 0u));
}

// --- The goal

int GoalBoard::Remaining(const Position& position) const {
    switch (_goal.family) {
        case GoalFamily::FINISH:
            return !_table.IsWon(position.table);
        case GoalFamily::REVEAL:
            return _goal.cards - CountRevealed(position);
        case GoalFamily::MOVE:
            return _goal.cards - std::popcount(position.brought);
        case GoalFamily::STACK:
            return _goal.cards - LongestRun(position);
        case GoalFamily::LIFT:
            break;
    }
    // This may fall below zero: with one card of any suit asked for and two lifted, it gives -1,
    // which IsWon accepts.
    int left = _goal.cards;
    for (size_t suit = 0; suit < SUITS; ++suit)
        left -= (_suits >> suit & 1) && position.table.foundations[suit] > _rank;
    return left;
}

int GoalBoard::CountRevealed(const Position& position) const {
    int count = 0;
    // A foundation shows the wanted card only while it holds exactly _rank + 1 cards; one more
    // covers it.
    for (size_t suit = 0; suit < SUITS; ++suit)
        count += (_suits >> suit & 1) && position.table.foundations[suit] == _rank + 1;
    ForEachPile(position.table,
                [&](const uint8_t* cards, int length, int) { count += IsWanted(cards[length - 1]); });
    if (const uint64_t waste = position.table.talon.Waste())
        count += IsWanted(_table.TalonCard(63 - std::countl_zero(waste)));
    return count;
}

int GoalBoard::LongestRun(const Position& position) {
    int longest = 0;
    ForEachPile(position.table, [&](const uint8_t*, int length, int hidden) {
        longest = std::max(longest, length - hidden);
    });
    return longest;
}

// Too few of the wanted cards are left to bring. Taking one back from a foundation is left to people.
bool GoalBoard::IsLost(const Position& position) const {
    if (_goal.family != GoalFamily::MOVE) return false;
    int waiting = 0;
    for (uint64_t left = position.table.talon.left; left; left &= left - 1)
        waiting += IsWanted(_table.TalonCard(std::countr_zero(left)));
    return waiting < Remaining(position);
}

// --- The way to it

GoalBoard::Depths GoalBoard::FindDepths(const Position& position) const {
    Depths depths{};
    ForEachPile(position.table, [&](const uint8_t* cards, int length, int hidden) {
        // Index 0 is the bottom of the pile. With five cards, three of them hidden, the one at
        // index 1 gets 2 + 6 * 2 + 3 = 17 and the last one just 2.
        for (int i = 0; i < length; ++i)
            depths[cards[i]] =
                static_cast<uint8_t>(2 + 6 * std::max(hidden - i, 0) + (i < length - 1 ? 3 : 0));
    });
    for (uint64_t left = position.table.talon.left; left; left &= left - 1)
        depths[_table.TalonCard(std::countr_zero(left))] = 6;
    return depths;
}

int GoalBoard::WayTo(const Position& position, const Depths& depths, int suit) const {
    if (!(_suits >> suit & 1)) return OUT_OF_REACH;
    const int lifted = position.table.foundations[static_cast<size_t>(suit)];
    if (_goal.family == GoalFamily::REVEAL)
        return lifted > _rank + 1 ? OUT_OF_REACH : depths[CardOf(suit, _rank)];
    if (_goal.family == GoalFamily::MOVE) {
        if (position.brought >> suit & 1) return 0;
        // The card has to go onto one of the next higher rank and the other colour. Colours
        // alternate in the suit numbers, so these are the two neighbouring suits, and & 3 wraps
        // them round.
        return 8 +
               std::min(depths[CardOf((suit + 1) & 3, _rank + 1)], depths[CardOf((suit + 3) & 3, _rank + 1)]);
    }
    int way = 0;
    for (int rank = lifted; rank <= _rank; ++rank) way += depths[CardOf(suit, rank)];
    return way;
}

int GoalBoard::Distance(const Position& position) const {
    const int spent = _costOfMove * position.moves;
    if (_goal.family == GoalFamily::FINISH) return spent + _table.Distance(position.table);
    int hidden = 0;
    for (const int cards : position.table.hidden) hidden += cards;
    if (_goal.family == GoalFamily::STACK) return spent + 4 * hidden + 18 * Remaining(position);

    const Depths depths = FindDepths(position);
    std::array<int, SUITS> ways;
    for (int suit = 0; suit < SUITS; ++suit) ways[static_cast<size_t>(suit)] = WayTo(position, depths, suit);
    // Only the nearest suits count, as many as the goal asks for: ways of 9, 200, 5 and 200 with
    // two cards wanted add 2 * (5 + 9) = 28. The goals that get here must not ask for more than
    // four cards, or the sum would run past the array.
    std::sort(ways.begin(), ways.end());
    return spent + 3 * hidden + 2 * std::accumulate(ways.begin(), ways.begin() + _goal.cards, 0);
}
