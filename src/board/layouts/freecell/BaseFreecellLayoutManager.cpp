/*
 * Lays out the piles with the foundations and cells in one of two shapes, chosen by _isPortrait.
 * In portrait both groups share the line above the piles; in landscape each fills a column beside
 * them, built by InSideColumn. The player's hand swaps the two groups but leaves the piles where
 * they are. SetSolitaireTypeDependentParameters has to run first, because the position methods
 * read the slot count, margin and top offset it stores.
 */
#include "board/layouts/freecell/BaseFreecellLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void BaseFreecellLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    const auto piles = static_cast<float>(Rules().PilesAmount);
    if (_isPortrait) {
        _verticalMarginBetweenContainers = 0.078f;
        _horizontalNumberOfElements = piles;
        _additionalOffsetFromTop = 0.015f * _boardAreaHeight;
    } else {
        _verticalMarginBetweenContainers = AtZoom(zoom_verticalMarginBetweenContainers);
        // One column on each side plus a gap on each side: 8 piles and a gap of 0.5 make 11 slots,
        // with the piles in slots 1.5 to 8.5.
        _horizontalNumberOfElements =
            piles + 2 + 2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape);
        _additionalOffsetFromTop = 0;
    }
}

Vector2 BaseFreecellLayoutManager::GetPilePosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) {
        return {SlotX(id, _horizontalNumberOfElements), SecondLineYPosition - _additionalOffsetFromTop};
    }
    return {
        SlotX(id + 1 + AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape), _horizontalNumberOfElements),
        BoardAreaTopYAfterMargin};
}

Vector2 BaseFreecellLayoutManager::GetTopLineLeftSectionElementsPosition(int containerId) const {
    const float outward =
        _isPortrait ? TOP_LINE_ELEMENTS_MARGIN_REDUCTION_IN_PORTRAIT * static_cast<float>(containerId) : 0.5f;
    return {PileX(containerId) - CardWidthWithScale * outward,
            BoardAreaTopYAfterMargin - _additionalOffsetFromTop};
}

Vector2 BaseFreecellLayoutManager::GetTopLineRightSectionElementsPosition(int containerId) const {
    // Mirrors the left half: container 0 moves 0.06 of a card to the right and container 3 not at
    // all, so the shift is largest next to the middle.
    const float outward =
        _isPortrait ? TOP_LINE_ELEMENTS_MARGIN_REDUCTION_IN_PORTRAIT * static_cast<float>(3 - containerId)
                    : 0.5f;
    return {PileX(containerId + 4) + CardWidthWithScale * outward,
            BoardAreaTopYAfterMargin - _additionalOffsetFromTop};
}

Vector2 BaseFreecellLayoutManager::InSideColumn(int containerId, bool isLeft) const {
    const auto id = static_cast<float>(containerId);
    // Must stay one less than _horizontalNumberOfElements, or the right column leaves the last
    // slot.
    const float lastSlot = static_cast<float>(Rules().PilesAmount) + 1 +
                           2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape);
    // The step is one card plus the margin, counted so that container 1 lies exactly one card
    // below the top of the piles. With a margin of 0.06 the containers are at -0.06, 1, 2.06 and
    // 3.12 cards.
    return {
        SlotX(isLeft ? 0 : lastSlot, _horizontalNumberOfElements),
        BoardAreaTopYAfterMargin - CardHeightWithScale * (id + _verticalMarginBetweenContainers * (id - 1))};
}

Vector2 BaseFreecellLayoutManager::GetFoundationPosition(int containerId) const {
    if (!_isPortrait) return InSideColumn(containerId, IsRightHanded());
    return IsRightHanded() ? GetTopLineLeftSectionElementsPosition(containerId)
                           : GetTopLineRightSectionElementsPosition(containerId);
}

Vector2 BaseFreecellLayoutManager::GetCellPosition(int containerId) const {
    if (!_isPortrait) return InSideColumn(containerId, !IsRightHanded());
    return IsRightHanded() ? GetTopLineRightSectionElementsPosition(containerId)
                           : GetTopLineLeftSectionElementsPosition(containerId);
}
