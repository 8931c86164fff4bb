/*
 * Turns the stock and waste of a running game into the bit set that the search works on, one bit
 * for each card in dealing order.
 */
#include "search/Talon.h"

#include "endgame/InGameStatistics.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"

std::vector<const Card*> TalonCards(const BaseGameController& game) {
    std::vector<const Card*> cards;
    if (game.Waste) cards.assign(game.Waste->Cards.begin(), game.Waste->Cards.end());
    // The stock deals from its back, so its cards are added in reverse.
    if (game.Stock) cards.insert(cards.end(), game.Stock->Cards.rbegin(), game.Stock->Cards.rend());
    if (cards.size() > 64) throw std::logic_error("stock and waste hold more cards than a deal leaves");
    return cards;
}

Talon Talon::Of(const BaseGameController& game) {
    Talon talon;
    const size_t count = TalonCards(game).size();
    // Shifting a 64-bit number by 64 is undefined, so a full set is written out.
    talon.left = count == 64 ? ~uint64_t{0} : (uint64_t{1} << count) - 1;
    if (!game.Waste) return talon;
    talon.dealt = static_cast<uint8_t>(game.Waste->CardsCount());
    if (game.Rules->StockRedealRule != StockRedealRule::UNLIMITED_REDEALS) {
        talon.redeals = static_cast<uint8_t>(
            std::max(0, game.NumberOfAllowedRestocks() - game.InGameStats->StockRedeals));
    }
    return talon;
}
