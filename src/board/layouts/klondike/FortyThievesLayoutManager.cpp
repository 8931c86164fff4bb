/*
 * Fits a row of piles to the board's width and puts foundations, waste and stock on the line above
 * them. Each of these takes its x from a pile and is then pushed outward by OverPile, which opens
 * a wider gap between the foundations and the waste. The setup fixes margins and anchors first;
 * CalculateScale then reads them, and the positions use the resulting card size.
 */
#include "board/layouts/klondike/FortyThievesLayoutManager.h"

#include "core/common/CorvelCommon.h"
#include "engine/rules/BaseGameRules.h"

void FortyThievesLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    _verticalMarginBetweenContainers = _isPortrait ? 0.43f : 0.22f;
    _additionalOffsetFromTop = _isPortrait ? 0.015f * _boardAreaHeight : 0;
    _horizontalNumberOfElements = static_cast<float>(Rules().PilesAmount);
    if (!_isPortrait && !CorvelCommon::IsTablet()) {
        _boardAreaMinAnchorX = AtZoom(zoom_boardAreaEdgeAnchorSmartphoneLandscape);
        _boardAreaMaxAnchorX = 1 - _boardAreaMinAnchorX;
        _horizontalMarginBetweenContainers =
            AtZoom(zoom_horizontalMarginBetweenContainersSmartphoneLandscape);
    }
    // Has to come after the smartphone margin is chosen: 0.07 gives 0.105 of a card.
    _offsetBetweenFoundationsAndPiles = 1.5f * _horizontalMarginBetweenContainers;
}

void FortyThievesLayoutManager::CalculateScale() {
    // The offset counts twice because both ends stick out past the piles: 10 piles and 0.105 make
    // 10.21 card widths.
    Scale =
        CalculateScaleInHorizontalLine(_horizontalNumberOfElements + 2 * _offsetBetweenFoundationsAndPiles,
                                       _boardAreaMinAnchorX, _boardAreaMaxAnchorX);
}

bool FortyThievesLayoutManager::ShouldPileStayUnshrinked(int amountOfCardsInPile) const {
    return amountOfCardsInPile < (_isPortrait ? 8 : 3);
}

Vector2 FortyThievesLayoutManager::GetPilePosition(int containerId) const {
    return {SlotX(static_cast<float>(containerId), _horizontalNumberOfElements),
            SecondLineYPosition - _additionalOffsetFromTop};
}

Vector2 FortyThievesLayoutManager::OverPile(int pileId, bool isRightSide) const {
    const float offset = _offsetBetweenFoundationsAndPiles * CardWidthWithScale;
    return {PileX(pileId) + (isRightSide ? offset : -offset),
            BoardAreaTopYAfterMargin - _additionalOffsetFromTop};
}

Vector2 FortyThievesLayoutManager::GetStockPosition(int) const {
    return IsRightHanded() ? OverPile(9, true) : OverPile(0, false);
}

Vector2 FortyThievesLayoutManager::GetWastePosition(int) const {
    return IsRightHanded() ? OverPile(8, true) : OverPile(1, false);
}

Vector2 FortyThievesLayoutManager::GetFoundationPosition(int containerId) const {
    // Foundations 0 to 7 use piles 0 to 7, or 9 down to 2 for the left hand, and leave two piles
    // for waste and stock. The fixed indices need ten piles.
    return IsRightHanded() ? OverPile(containerId, false) : OverPile(9 - containerId, true);
}
