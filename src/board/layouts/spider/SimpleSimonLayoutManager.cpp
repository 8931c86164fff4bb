/*
 * Puts portrait foundations in columns from 0 up for either hand; landscape keeps the Spider
 * stack.
 */
#include "board/layouts/spider/SimpleSimonLayoutManager.h"

Vector2 SimpleSimonLayoutManager::GetFoundationPosition(int containerId) const {
    if (!_isPortrait) return SpiderLayoutManager::GetFoundationPosition(containerId);
    return {PileX(containerId), BoardAreaTopYAfterMargin};
}
