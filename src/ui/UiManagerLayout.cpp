/*
 * Works out the room to leave for an ad banner at the top or the bottom, in canvas units. Both
 * offsets are 0 unless the game manager exists and asks for that space. Otherwise they take one
 * shared height in pixels, add a margin in pixels, and only then divide by the canvas scale.
 */
#include "core/GameManager.h"
#include "core/Singletons.h"
#include "ui/UiManager.h"

int UiManager::GetAdaptiveBannerHeightOffsetInPx() const {
    const float scale = GetGameCanvasScale();
    const auto* manager = Singletons::Instance()->GameManager.get();
    const int height = manager ? manager->GameManagerData._adaptivePortraitHeightInPx : 0;
    // A height at or below the threshold is replaced by the larger default. At a scale of 2 the
    // threshold is 154, so 160 stays 160 but 150 becomes 306.
    return height > static_cast<int>(std::ceil(scale * 77)) ? height
                                                            : static_cast<int>(std::ceil(scale * 153));
}

float UiManager::GetTopOffsetForAdBanner() const {
    const auto* manager = Singletons::Instance()->GameManager.get();
    if (!manager || !manager->ShouldLeaveSpaceForTopBanner()) return 0;
    return static_cast<float>(GetAdaptiveBannerHeightOffsetInPx() + 18) / GetGameCanvasScale();
}

float UiManager::GetBottomOffsetForAdBanner() const {
    const auto* manager = Singletons::Instance()->GameManager.get();
    if (!manager || !manager->ShouldLeaveSpaceForBottomBanner()) return 0;
    return static_cast<float>(GetAdaptiveBannerHeightOffsetInPx() + 6) / GetGameCanvasScale();
}
