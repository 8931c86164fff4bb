/*
 * Places piles and foundations only, with the foundations above the piles in portrait and in a
 * column beside them in landscape.
 */
#include "board/layouts/klondike/YukonLayoutManager.h"

#include "engine/rules/BaseGameRules.h"

void YukonLayoutManager::SetSolitaireTypeDependentParameters() {
    BaseLayoutManager::SetSolitaireTypeDependentParameters();
    // One column of foundations and a gap of half a slot: 7 piles make 8.5 slots.
    _horizontalNumberOfElements = static_cast<float>(Rules().PilesAmount) + (_isPortrait ? 0 : 1.5f);
    _verticalMarginBetweenContainers = AtZoom(_isPortrait ? zoom_verticalMarginBetweenContainersPortrait
                                                          : zoom_verticalMarginBetweenContainersLandscape);
}

Vector2 YukonLayoutManager::GetPilePosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) return {SlotX(id, _horizontalNumberOfElements), SecondLineYPosition};
    // For the right hand the piles make room on the left, in slots 1.5 to 7.5 of that example;
    // otherwise they start at 0.
    return {SlotX(IsRightHanded() ? id + 1.5f : id, _horizontalNumberOfElements), BoardAreaTopYAfterMargin};
}

Vector2 YukonLayoutManager::GetFoundationPosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) {
        // Mirrored, so foundation 0 is outermost for either hand.
        const int slot = IsRightHanded() ? containerId : Rules().PilesAmount - 1 - containerId;
        return {SlotX(static_cast<float>(slot), _horizontalNumberOfElements), BoardAreaTopYAfterMargin};
    }
    // Container 1 lies exactly one card below the top of the piles, and the others are spaced
    // evenly around it.
    return {
        SlotX(IsRightHanded() ? 0 : _horizontalNumberOfElements - 1, _horizontalNumberOfElements),
        BoardAreaTopYAfterMargin - CardHeightWithScale * (id + _verticalMarginBetweenContainers * (id - 1))};
}
