/*
 * Places portrait foundations from column 0, or from column 4 for the left hand; landscape uses
 * the Spider stack.
 */
#include "board/layouts/spider/SpideretteLayoutManager.h"

Vector2 SpideretteLayoutManager::GetFoundationPosition(int containerId) const {
    if (!_isPortrait) return SpiderLayoutManager::GetFoundationPosition(containerId);
    return {PileX(IsRightHanded() ? containerId : containerId + 4), BoardAreaTopYAfterMargin};
}
