/*
 * Extends the four-cell layout to eight cells. In portrait they take a line of their own, which
 * pushes the piles to the third line, while the foundations keep the inherited place. In landscape
 * they fill two columns of four on the side of the player's hand, with the foundations in one
 * column opposite.
 */
#include "board/layouts/freecell/EightOffLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void EightOffLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseFreecellLayoutManager::SetSolitaireTypeDependentParameters();
    // Clears the portrait offset the parent has just set, so this has to follow the parent's call.
    _additionalOffsetFromTop = 0;
    if (_isPortrait) return;
    _verticalMarginBetweenContainers = AtZoom(zoom_verticalMarginBetweenContainers);
    // Three side columns, two for cells and one for foundations: 8 piles and a gap of 0.5 make 12
    // slots.
    _horizontalNumberOfElements = static_cast<float>(Rules().PilesAmount) + 3 +
                                  2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape);
}

Vector2 EightOffLayoutManager::GetPilePosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) return {SlotX(id, _horizontalNumberOfElements), ThirdLineYPosition};
    // The piles shift with the hand, since the foundations take one column and the cells two.
    const float columnsToTheLeft = IsRightHanded() ? 1 : 2;
    return {SlotX(id + columnsToTheLeft + AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape),
                  _horizontalNumberOfElements),
            BoardAreaTopYAfterMargin};
}

Vector2 EightOffLayoutManager::GetCellPosition(int containerId) const {
    if (_isPortrait) return {PileX(containerId), SecondLineYPosition};
    // Ids fill a column from the top: cell 6 is in row 2 of the second column.
    const auto row = static_cast<float>(containerId % 4);
    const auto column = static_cast<float>(containerId / 4);
    const float firstSlot = IsRightHanded() ? static_cast<float>(Rules().PilesAmount) + 1 +
                                                  2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape)
                                            : 0;
    // The first two rows touch; the others have a gap above them.
    return {SlotX(column + firstSlot, _horizontalNumberOfElements),
            BoardAreaTopYAfterMargin -
                CardHeightWithScale * (row + _verticalMarginBetweenContainers * std::max(row - 1, 0.0f))};
}

Vector2 EightOffLayoutManager::GetFoundationPosition(int containerId) const {
    if (_isPortrait) return BaseFreecellLayoutManager::GetFoundationPosition(containerId);
    const float lastSlot = static_cast<float>(Rules().PilesAmount) + 2 +
                           2 * AtZoom(zoom_marginBetweenPilesAndOtherElementsLandscape);
    // Borrowing the y of the cell with the same id keeps foundations 0 to 3 level with the rows of
    // cells.
    return {SlotX(IsRightHanded() ? 0 : lastSlot, _horizontalNumberOfElements),
            GetCellPosition(containerId).y};
}
