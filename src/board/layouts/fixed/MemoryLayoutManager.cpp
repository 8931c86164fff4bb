/*
 * Lays out a grid of cells from one stored corner. The line and column counts come from virtual
 * functions, so a subclass can change the grid without touching the arithmetic. The parameters are
 * set first, then the scale, and once card sizes are known the corner is computed, on which every
 * cell position depends.
 */
#include "board/layouts/fixed/MemoryLayoutManager.h"

void MemoryLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    // Equal fractions, but of the card's height here and of its width there, so the gaps between
    // lines are larger in units when cards are taller than wide.
    _verticalMarginBetweenContainers = _horizontalMarginBetweenContainers;
    _verticalNumberOfElements = AtZoom(_isPortrait ? zoom_verticalNumberOfElementsPortrait()
                                                   : zoom_verticalNumberOfElementsLandscape());
    _lastLineNumberOfCardsOffset = 2;
    _landscapeTopMarginMode = LandscapeTopMarginMode::IRRELEVANT;
    _horizontalNumberOfElements = static_cast<float>(NumberOfCardsInLine());
}

void MemoryLayoutManager::CalculateScale() { CalculateScaleInBothDirections(false); }

void MemoryLayoutManager::AfterLayoutParamsCalculatedProcessing() {
    const float rowWidth = CardWidthWithScale * (1 + _horizontalMarginBetweenContainers) *
                           static_cast<float>(NumberOfCardsInLine());
    const float gridHeight =
        CardHeightWithScale * (1 + _verticalMarginBetweenContainers) * static_cast<float>(NumberOfLines());
    // Portrait hangs the grid from the first line, landscape centres it vertically: a grid 8 high
    // on a board 10 high starts at -1.
    _topLeftSlotPosition = {0.5f * CardWidthWithScale + (_boardAreaWidth - rowWidth) * 0.5f,
                            _isPortrait ? BoardAreaTopYAfterMargin : -0.5f * (_boardAreaHeight - gridHeight)};
}

Vector2 MemoryLayoutManager::GetCellPosition(int containerId) const {
    const int line = containerId / NumberOfCardsInLine();
    int column = containerId % NumberOfCardsInLine();
    if (_isPortrait && line + 1 == NumberOfLines()) column += _lastLineNumberOfCardsOffset;
    return {_topLeftSlotPosition.x +
                (_horizontalMarginBetweenContainers + 1) * CardWidthWithScale * static_cast<float>(column),
            _topLeftSlotPosition.y -
                CardHeightWithScale * (_verticalMarginBetweenContainers + 1) * static_cast<float>(line)};
}
