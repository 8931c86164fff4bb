/*
 * Builds a triangle of cells, row by row from its tip, and derives the other containers from it in
 * a chain: the foundation hangs below a cell of the last row, the stock stands beside the
 * foundation, and the waste is measured back from the stock. A change to the cell positions
 * therefore moves them all. The player's hand mirrors the chain, and the orientation decides which
 * cell carries it.
 */
#include "board/layouts/fixed/PyramidLayoutManager.h"

#include "board/layouts/BaseLayoutManager.h"
#include "ui/hub/UiManager.h"

void PyramidLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    _horizontalNumberOfElements = 7;
    _verticalMarginBetweenContainers = _isPortrait ? 0.15f : 0.02f;
    _landscapeTopMarginMode = LandscapeTopMarginMode::IRRELEVANT;
    // The 1 + belongs to the landscape branch alone; portrait takes a flat 2.
    const float belowPyramid = _isPortrait ? 2 : 1 + AtZoom(zoom_verticalMarginBetweenPyramidAndFoundation);
    _verticalNumberOfElements = belowPyramid + 7 * _uiManager->MarginInPiramidBetweenCardsRows;
}

void PyramidLayoutManager::CalculateScale() {
    BaseLayoutManager::CalculateScale();
    if (!_isPortrait) return;
    // In a nearly square window, scaling by the width alone would put the stock under the menu bar.
    const float room = _boardAreaHeight * (1 - 2 * _boardAreaVerticalMargin) - NUMBER_BELOW_STOCK;
    // The divisor is the height of pyramid and stock at scale 1. With a room of 900, 5 elements
    // and a card height of 200, the scale is at most 0.9.
    Scale = std::min(Scale, room / (_verticalNumberOfElements * _cardPrefabHeight));
}

Vector2 PyramidLayoutManager::GetCellPosition(int containerId) const {
    // Rows 0 to r hold (r + 1)(r + 2) / 2 cells. For cell 22 the loop passes 21 and stops before
    // 28, giving row 6, and the place is 22 - 21 = 1, the second from the left.
    int row = 0;
    while ((row + 1) * (row + 2) / 2 <= containerId) ++row;
    const auto rowNumber = static_cast<float>(row);
    const auto place = static_cast<float>(containerId - row * (row + 1) / 2);

    float top = BoardAreaTopYAfterMargin;
    if (_isPortrait) {
        // Measured up from a fixed height near the bottom, so larger cards push the tip upwards
        // until the first line stops it.
        top = std::min(-0.73f * _boardAreaHeight + _verticalNumberOfElements * CardHeightWithScale, top);
    }
    // The centring counts one gap less than a row has, so the triangle stands half a gap right of the middle.
    const float card = CardWidthWithScale, gap = _horizontalMarginBetweenContainers * card;
    // Without gaps and with cards 1 wide, row 2 stands at -1, 0 and 1 from the middle.
    return {0.5f * _boardAreaWidth + card * place + gap * std::max(place, 0.0f) -
                0.5f * (card * rowNumber + gap * (rowNumber - 1)),
            top - (CardHeightWithScale * rowNumber * _uiManager->MarginInPiramidBetweenCardsRows +
                   _boardAreaHeight * _boardAreaVerticalMargin)};
}

Vector2 PyramidLayoutManager::GetFoundationPosition(int) const {
    // The last row has cells 21 to 27. Portrait uses the second from either end, landscape the
    // third.
    const int cellAbove = _isPortrait ? (IsRightHanded() ? 22 : 26) : (IsRightHanded() ? 23 : 25);
    const Vector2 cell = GetCellPosition(cellAbove);
    const float distance = _isPortrait ? 1 : AtZoom(zoom_verticalMarginBetweenPyramidAndFoundation);
    // The cell's y is its upper edge, so one row step and the distance are both counted from
    // there.
    return {cell.x, cell.y - CardHeightWithScale * (distance + _uiManager->MarginInPiramidBetweenCardsRows)};
}

Vector2 PyramidLayoutManager::GetStockPosition(int) const {
    const Vector2 foundation = GetFoundationPosition(0);
    const float distance = HORIZONTAL_MARGIN_BETWEEN_STOCK_AND_FOUNDATION * CardWidthWithScale;
    // Right-handed players get the stock to the right of the foundation, others to its left.
    return {foundation.x + (IsRightHanded() ? distance : -distance), foundation.y};
}

// Goes from the stock back towards the foundation's side, so its sign is the opposite of the
// stock's.
Vector2 PyramidLayoutManager::GetWastePosition(int containerId) const {
    const Vector2 stock = GetStockPosition(containerId);
    const float distance = HORIZONTAL_MARGIN_BETWEEN_STOCK_AND_WASTE * CardWidthWithScale;
    return {stock.x + (IsRightHanded() ? -distance : distance), stock.y};
}
