/*
 * Turns the live board into plain values that a worker can change freely, and holds the basic
 * rules for moving cards on them. The constructor reads the game once, and nothing here touches it
 * afterwards. Try moves cards with Shift and takes them back with a second Shift of the same count
 * and order, so one board serves for many trial moves.
 */
#include "assist/wand/WandBoard.h"

#include "endgame/InGameStatistics.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"

namespace {

// A missing container gives an empty list. The flag only ever turns cards up, never down.
WandBoard::Cards Copy(const BaseSolitaireObject* container, bool turnsUp = false) {
    WandBoard::Cards cards;
    if (!container) return cards;
    for (const Card* card : container->Cards) cards.emplace_back(*card).isFacingFront |= turnsUp;
    return cards;
}

}  // namespace

WandCard::WandCard(const Card& card)
    : id(static_cast<uint8_t>(card.Id)),
      suit(static_cast<uint8_t>(card.Suit)),
      rank(static_cast<uint8_t>(card.Rank)),
      isFacingFront(card.IsFacingFront) {}

WandBoard::WandBoard(const BaseGameController& game)
    : stock(Copy(game.Stock, true)),
      waste(Copy(game.Waste, true)),
      dealSize(static_cast<size_t>(game.Rules->StockCardsAmountToDeal)),
      hasRedeal(game.NumberOfAllowedRestocks() > game.InGameStats->StockRedeals) {
    for (const Pile* pile : game.Piles) piles.push_back(Copy(pile));
    for (const Foundation* foundation : game.Foundations) foundations.push_back(Copy(foundation));
    for (const Cell* cell : game.Cells) cells.push_back(Copy(cell));
}

WandBoard::Cards& WandBoard::Container(ContainerType type, size_t id) {
    switch (type) {
        case ContainerType::STOCK:
            return stock;
        case ContainerType::WASTE:
            return waste;
        case ContainerType::CELL:
            return cells.at(id);
        case ContainerType::FOUNDATION:
            return foundations.at(id);
        // Any other type is looked up among the piles; at() throws if the id is out of range.
        default:
            return piles.at(id);
    }
}

// An empty foundation doesn't count here, not even for an ace, unlike in FoundationAccepts.
bool WandBoard::ContinuesAFoundation(WandCard card) const {
    return std::ranges::any_of(
        foundations, [card](const Cards& cards) { return !cards.empty() && card.LeadsBySuit(cards.back()); });
}

size_t WandBoard::StartOfRun(const Cards& pile, bool (WandCard::*leads)(WandCard) const) {
    // On an empty pile this would wrap around to a huge index. For a face-down 9 below a face-up
    // 8, 7 and 6 that lead each other, start goes from 3 to 1.
    size_t start = pile.size() - 1;
    while (start > 0 && pile[start - 1].isFacingFront && (pile[start - 1].*leads)(pile[start])) --start;
    return start;
}

// Moving 2 cards from A B C appends B C, or C B with topFirst, as if dealt one by one. Both lists
// must be different, since a vector can't insert a range of its own.
void WandBoard::Shift(Cards& from, std::ptrdiff_t count, Cards& to, bool topFirst) {
    to.insert(to.end(), from.end() - count, from.end());
    if (topFirst) std::reverse(to.end() - count, to.end());
    from.erase(from.end() - count, from.end());
}
