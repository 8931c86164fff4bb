/*
 * Registers itself in Singletons when constructed, then gives fixed answers about the phone: no
 * gesture mode, API level 0 and no visible navigation bar.
 */
#include "ui/MobileTechManager.h"

#include "core/Singletons.h"

MobileTechManager::MobileTechManager() { Singletons::Instance()->MobileTechManager = this; }

bool MobileTechManager::GetIsAndroidQGesturesMode() { return false; }

int MobileTechManager::AndroidApiLevel() const { return 0; }

NavigationBarPosition MobileTechManager::GetNavigationBarPosition() const {
    return NavigationBarPosition::NOT_VISIBLE;
}

void MobileTechManager::SetAndroidQGestureExclusionRectsIfNeeded() {}
