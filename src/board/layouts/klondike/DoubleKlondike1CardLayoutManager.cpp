/*
 * Places two packs by measuring from the edges of the board instead of from the piles. The stock
 * lies flush with the edge on the side of the player's hand, the waste one step further in, and
 * the foundations start at the opposite edge. In portrait these groups and the piles use three
 * lines, in landscape two. The setup picks the slot count and margin, which have to be in place
 * before the positions are read.
 */
#include "board/layouts/klondike/DoubleKlondike1CardLayoutManager.h"

#include "core/common/CorvelCommon.h"
#include "engine/rules/BaseGameRules.h"

void DoubleKlondike1CardLayoutManager::SetSolitaireTypeDependentParameters() {
    KlondikeLayoutManager::SetSolitaireTypeDependentParameters();
    if (_isPortrait) {
        _verticalMarginBetweenContainers =
            CorvelCommon::IsTablet() ? AtZoom(zoom_verticalMarginBetweenContainersTabletPortrait) : 0.22f;
        _horizontalNumberOfElements = static_cast<float>(Rules().PilesAmount);
    } else {
        _verticalMarginBetweenContainers = 0.07f;
        // The foundations share their line with stock and waste here, so the width covers both
        // plus half a card: 8 foundations make 10.5.
        _horizontalNumberOfElements = static_cast<float>(Rules().FoundationsAmount) + 2.5f;
    }
}

Vector2 DoubleKlondike1CardLayoutManager::GetStockPosition(int) const {
    // Positions are card centres, hence the half card inward from the edge.
    return {IsRightHanded() ? _boardAreaWidth * _boardAreaMaxAnchorX - CardWidthWithScale * 0.5f
                            : _boardAreaWidth * _boardAreaMinAnchorX + CardWidthWithScale * 0.5f,
            _isPortrait ? SecondLineYPosition : BoardAreaTopYAfterMargin};
}

Vector2 DoubleKlondike1CardLayoutManager::GetWastePosition(int containerId) const {
    const Vector2 stock = GetStockPosition(containerId);
    const float step = CardWidthWithScale + CardWidthWithScale * _horizontalMarginBetweenContainers;
    return {stock.x + (IsRightHanded() ? -step : step), stock.y};
}

// The piles are placed from the right edge of the board.
Vector2 DoubleKlondike1CardLayoutManager::GetPilePosition(int containerId) const {
    // The last pile has 0 to its right and touches the edge margin; the hand plays no part.
    const auto pilesToTheRight = static_cast<float>(Rules().PilesAmount - 1 - containerId);
    const float step = CardWidthWithScale + CardWidthWithScale * _horizontalMarginBetweenContainers;
    return {_boardAreaWidth * (1 - _boardAreaMinAnchorX) - CardWidthWithScale * 0.5f - pilesToTheRight * step,
            _isPortrait ? ThirdLineYPosition : SecondLineYPosition};
}

Vector2 DoubleKlondike1CardLayoutManager::GetFoundationPosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    // One gap is kept before the first card: with a card of 100 and a margin of 0.1 the centres
    // lie 60, 170 and 280 from the edge. Container 0 is outermost for either hand.
    const float fromEdge =
        (id + 0.5f) * CardWidthWithScale + (id + 1) * CardWidthWithScale * _horizontalMarginBetweenContainers;
    return {IsRightHanded() ? _boardAreaWidth * _boardAreaMinAnchorX + fromEdge
                            : _boardAreaWidth * _boardAreaMaxAnchorX - fromEdge,
            BoardAreaTopYAfterMargin};
}
