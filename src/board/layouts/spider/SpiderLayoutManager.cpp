/*
 * Lays out a wide row of piles and sizes the cards so that the row fills the width.
 * SetSolitaireTypeDependentParameters has to run before CalculateScale and the pile positions,
 * since both read the slot count that it sets. In landscape 1.5 extra slots make a free column,
 * which holds the stock and the stacked foundations on the side that the player's hand decides.
 */
#include "board/layouts/spider/SpiderLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void SpiderLayoutManager::SetSolitaireTypeDependentParameters() {
    // The base goes first, so that the values set below are the ones that stay.
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    _landscapeTopMarginMode = LandscapeTopMarginMode::LARGE_MARGIN;
    // Ten piles give 10 slots in portrait and 11.5 in landscape.
    _cardsSlotsForScale = static_cast<float>(Rules().PilesAmount) + (_isPortrait ? 0 : 1.5f);
}

void SpiderLayoutManager::CalculateScale() {
    Scale = CalculateScaleInHorizontalLine(_cardsSlotsForScale, _boardAreaMinAnchorX, _boardAreaMaxAnchorX);
}

Vector2 SpiderLayoutManager::GetPilePosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) {
        // The place leaves room for the stock's five deals, which are fanned out.
        return {SlotX(id, _cardsSlotsForScale), BoardAreaTopYAfterMargin - CardHeightWithScale +
                                                    5 * MARGIN_BETWEEN_CARDS_IN_STOCK * CardHeightWithScale};
    }
    // Left-handed play moves the row 1.5 slots to the right, which frees the column on the left.
    return {SlotX(IsRightHanded() ? id : id + 1.5f, _cardsSlotsForScale), BoardAreaTopYAfterMargin};
}

Vector2 SpiderLayoutManager::GetStockPosition(int) const {
    if (_isPortrait) return {PileX(IsRightHanded() ? Rules().PilesAmount - 1 : 0), BoardAreaTopYAfterMargin};
    // The x comes from foundation 0, so the stock follows the stack to either side. The y is one
    // card height above the lower margin.
    return {GetFoundationPosition(0).x,
            CardHeightWithScale - _boardAreaHeight * (1 - _boardAreaVerticalMargin)};
}

Vector2 SpiderLayoutManager::GetCardPositionInStock(int cardNumberInStock) const {
    // The constant is negative, so the fan goes down in portrait and up in landscape.
    const float step = _isPortrait ? MARGIN_BETWEEN_CARDS_IN_STOCK : -MARGIN_BETWEEN_CARDS_IN_STOCK;
    // The integer division makes the steps: cards 0 to 9 stay at 0, and card 25 lies two steps
    // away, 0.2 card heights.
    return {0, CardHeightWithScale * step * static_cast<float>(cardNumberInStock / 10)};
}

Vector2 SpiderLayoutManager::GetFoundationPosition(int containerId) const {
    if (_isPortrait)
        return {PileX(IsRightHanded() ? containerId : containerId + 2), BoardAreaTopYAfterMargin};
    // Each further foundation lies a tenth of a card height lower, so the stack shows its edges.
    const float y = BoardAreaTopYAfterMargin - 0.1f * CardHeightWithScale * static_cast<float>(containerId);
    // This is half of PileX(0) - 0.5 card widths, the middle between x = 0 and a point half a card
    // before pile 0.
    if (!IsRightHanded()) return {0.5f * PileX(0) - 0.25f * CardWidthWithScale, y};
    const float freeColumn = PileX(Rules().PilesAmount - 1) + CardWidthWithScale;
    return {freeColumn + 0.5f * (_boardAreaWidth - (freeColumn + 0.5f * CardWidthWithScale)), y};
}
