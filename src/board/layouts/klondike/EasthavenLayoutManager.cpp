/*
 * Arranges piles, foundations and a stock whose cards step down once per full deal. In portrait
 * the stock and foundations stand above the piles at opposite ends; in landscape they form side
 * columns, whose x comes from SideColumnX. The setup stores a slot count that SideColumnX and
 * GetPilePosition rely on, so the three have to agree on the gap beside the piles.
 */
#include "board/layouts/klondike/EasthavenLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void EasthavenLayoutManager::SetSolitaireTypeDependentParameters() {
    KlondikeLayoutManager::SetSolitaireTypeDependentParameters();
    const auto piles = static_cast<float>(Rules().PilesAmount);
    if (_isPortrait) {
        _verticalMarginBetweenContainers = AtZoom(zoom_verticalMarginBetweenContainersPortrait);
        _horizontalNumberOfElements = piles;
    } else {
        _verticalMarginBetweenContainers = AtZoom(zoom_verticalMarginBetweenContainersLandscape);
        _horizontalNumberOfElements =
            piles + 2 + 2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape);
    }
}

Vector2 EasthavenLayoutManager::GetPilePosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) {
        // The extra 0.15 of a card lowers the piles, while the cards of the stock above step down
        // towards them.
        return {SlotX(id, _horizontalNumberOfElements), SecondLineYPosition - 0.15f * CardHeightWithScale};
    }
    return {
        SlotX(id + 1 + AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape), _horizontalNumberOfElements),
        BoardAreaTopYAfterMargin};
}

float EasthavenLayoutManager::SideColumnX(bool isLeft) const {
    // Equals the slot count minus one in landscape: 7 piles and a gap of 0.5 give slot 9 of 10.
    const float lastSlot = static_cast<float>(Rules().PilesAmount) + 1 +
                           2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape);
    return SlotX(isLeft ? 0 : lastSlot, _horizontalNumberOfElements);
}

Vector2 EasthavenLayoutManager::GetStockPosition(int containerId) const {
    if (_isPortrait) return {PileX(IsRightHanded() ? Rules().PilesAmount - 1 : 0), BoardAreaTopYAfterMargin};
    return {SideColumnX(!IsRightHanded()),
            BoardAreaTopYAfterMargin - CardHeightWithScale * static_cast<float>(containerId)};
}

Vector2 EasthavenLayoutManager::GetFoundationPosition(int containerId) const {
    if (_isPortrait)
        return {PileX(IsRightHanded() ? containerId : containerId + 3), BoardAreaTopYAfterMargin};
    // Container 0 is level with the top of the piles; with a margin of 0.07 container 3 lies 3.21
    // cards lower.
    return {SideColumnX(IsRightHanded()),
            BoardAreaTopYAfterMargin - CardHeightWithScale * (1 + _verticalMarginBetweenContainers) *
                                           static_cast<float>(containerId)};
}

Vector2 EasthavenLayoutManager::GetCardPositionInStock(int cardNumberInStock) const {
    // Integer division, so cards of one deal share a place: with 7 piles, cards 0 to 6 are not
    // shifted, 7 to 13 move down by 0.1 of a card and card 20 by 0.2. PilesAmount must not be 0.
    const int fullDeals = cardNumberInStock / Rules().PilesAmount;
    return {0, MARGIN_BETWEEN_CARDS_IN_STOCK * CardHeightWithScale * static_cast<float>(fullDeals)};
}
