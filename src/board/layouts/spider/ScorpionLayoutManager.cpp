/*
 * Places seven piles beside a free column in landscape and under the row of foundations in
 * portrait. Landscape foundations come from the Spider layout.
 */
#include "board/layouts/spider/ScorpionLayoutManager.h"

Vector2 ScorpionLayoutManager::GetPilePosition(int containerId) const {
    const auto id = static_cast<float>(containerId);
    if (_isPortrait) {
        // The margin constant is -0.1, so the row lies 1.1 card heights below the top: one card
        // and one fan step.
        return {SlotX(id, _cardsSlotsForScale), BoardAreaTopYAfterMargin - CardHeightWithScale +
                                                    MARGIN_BETWEEN_CARDS_IN_STOCK * CardHeightWithScale};
    }
    // The left-handed row starts seven card widths before the right edge anchor, which leaves the
    // free column on its left.
    const float start = IsRightHanded() ? 0.75f * CardWidthWithScale + _boardAreaWidth * _boardAreaMinAnchorX
                                        : -7 * CardWidthWithScale + _boardAreaWidth * _boardAreaMaxAnchorX;
    return GetHorizontalLinePosition({start, BoardAreaTopYAfterMargin}, id);
}

Vector2 ScorpionLayoutManager::GetFoundationPosition(int containerId) const {
    if (!_isPortrait) return SpiderLayoutManager::GetFoundationPosition(containerId);
    // Left-handed play counts down: foundation 0 takes column 6, foundation 1 column 5.
    return {PileX(IsRightHanded() ? containerId : 6 - containerId), BoardAreaTopYAfterMargin};
}
