/*
 * Answers questions about the stock from the values a rules class has set.
 */
#include "engine/rules/BaseGameRules.h"

int BaseGameRules::NumberOfStockRedeals() const {
    switch (StockRedealRule) {
        case ::StockRedealRule::ONE_REDEAL:
            return 1;
        case ::StockRedealRule::TWO_REDEALS:
            return 2;
        case ::StockRedealRule::UNLIMITED_REDEALS:
            return MAXIMUM_REDEALS_POSSIBLE;
        default:
            return 0;
    }
}

bool BaseGameRules::DealsSeveralCards() const {
    // Dealing to the piles counts even if StockCardsAmountToDeal is left at 0, as in
    // EasthavenRules.
    return StocksAmount > 0 &&
           (StockDealDestination == ::StockDealDestination::PILES || StockCardsAmountToDeal > 1);
}
