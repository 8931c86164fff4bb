// Facts about the phone that its system has to be asked for.
#pragma once

#include "runtime/Use.h"

class MobileTechManager : public Referable {
  public:
    MobileTechManager();

    bool GetIsAndroidQGesturesMode();
    int AndroidApiLevel() const;
    void SetAndroidQGestureExclusionRectsIfNeeded();
};
