/*
 * Places the cells of three peaks in four rows and sets the stock, and with it the foundation,
 * below the bottom row. A slot id alone gives the row and the place in it; both are then scaled by
 * the card size and measured from _topLeftCorner. That corner needs the scaled card size, so
 * AfterLayoutParamsCalculatedProcessing has to run after the scale is known and before a cell,
 * stock or foundation position is read.
 */
#include "board/layouts/fixed/TripeaksLayoutManager.h"

#include "board/layouts/BaseLayoutManager.h"
#include "engine/rules/BaseGameRules.h"
#include "ui/hub/UiManager.h"

int TripeaksLayoutManager::LineNumberOfSlotInPyramid(int slotId) {
    // Ids run row by row: 0 to 2, 3 to 8, 9 to 17 and 18 to 27.
    if (slotId < 3 || slotId > 27) return 0;
    return slotId < 9 ? 1 : slotId < 18 ? 2 : 3;
}

float TripeaksLayoutManager::PositionOfSlotInPyramidLine(int containerId) {
    const auto id = static_cast<float>(containerId);
    if (containerId < 0 || containerId > 27) return 0;
    if (containerId < 3) return 3 * id + 1.5f;
    // The integer division leaves a gap between the peaks: ids 3 to 8 give 1, 2, 4, 5, 7, 8.
    if (containerId < 9) return static_cast<float>(containerId - 2 + (containerId - 3) / 2);
    if (containerId < 18) return id - 8.5f;
    return id - 18;
}

void TripeaksLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    _topLeftCorner = {};
    _horizontalNumberOfElements = 10;
    _landscapeTopMarginMode = LandscapeTopMarginMode::IRRELEVANT;
    // Three row steps, 2 or 1.2 cards down to the stock, and one card for the two outer halves: 3
    // or 2.2 besides the steps. GetStockPosition uses the same distances, so change them together.
    _verticalNumberOfElements =
        2 + 3 * _uiManager->MarginInTripeaksBetweenCardsRows + (_isPortrait ? 1 : 0.2f);
    _offsetBetweenCardsInFoundation = AtZoom(zoom_offsetBetweenCardsInFoundation);
}

void TripeaksLayoutManager::AfterLayoutParamsCalculatedProcessing() {
    const float card = CardWidthWithScale;
    const float width = 10 * card + 11 * card * _horizontalMarginBetweenContainers;
    _topLeftCorner = {
        (_boardAreaWidth - width) * 0.5f + 0.5f * card,
        1.5f * CardHeightWithScale - _boardAreaHeight * (_isPortrait ? TOP_LINE_Y_POSITION_ANCHOR_PORTRAIT
                                                                     : TOP_LINE_Y_POSITION_ANCHOR_LANDSCAPE)};
}

Vector2 TripeaksLayoutManager::GetCellPosition(int containerId) const {
    const auto row = static_cast<float>(LineNumberOfSlotInPyramid(containerId));
    return {GetHorizontalLinePosition(_topLeftCorner, PositionOfSlotInPyramidLine(containerId)).x,
            _topLeftCorner.y - CardHeightWithScale * row * _uiManager->MarginInTripeaksBetweenCardsRows};
}

Vector2 TripeaksLayoutManager::GetStockPosition(int) const {
    // Slots 25 and 20 are places 7 and 2 of the bottom row, which mirror each other.
    const Vector2 cell = GetCellPosition(IsRightHanded() ? 25 : 20);
    return {cell.x, cell.y - CardHeightWithScale * (_isPortrait ? 2 : 1.2f)};
}

Vector2 TripeaksLayoutManager::GetFoundationPosition(int containerId) const {
    const Vector2 stock = GetStockPosition(containerId);
    return {stock.x + 1.2f * (IsRightHanded() ? -CardWidthWithScale : CardWidthWithScale), stock.y};
}

Vector2 TripeaksLayoutManager::GetCardPositionInFoundation(int cardNumberInContainer) const {
    const float step = CardWidthWithScale * _offsetBetweenCardsInFoundation;
    return {(IsRightHanded() ? -step : step) * static_cast<float>(cardNumberInContainer), 0};
}

Vector2 TripeaksLayoutManager::GetPilePosition(int containerId) const {
    return {SlotX(static_cast<float>(containerId), static_cast<float>(Rules().PilesAmount)),
            BoardAreaTopYAfterMargin};
}
