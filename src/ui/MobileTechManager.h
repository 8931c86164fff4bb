// Facts about the phone that its system has to be asked for.
#pragma once

#include "runtime/Use.h"
#include "ui/NavigationBarPosition.h"

class MobileTechManager : public Referable {
  public:
    MobileTechManager();

    bool GetIsAndroidQGesturesMode();
    int AndroidApiLevel() const;
    NavigationBarPosition GetNavigationBarPosition() const;
    void SetAndroidQGestureExclusionRectsIfNeeded();
};
