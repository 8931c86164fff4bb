// The empty table takes taps.
#pragma once

#include "runtime/Use.h"
#include "runtime/input/Pointer.h"
#include "runtime/scene/Component.h"

class MainBGUiConnector : public Component, public ClickHandler {
  public:
    void Clicked(const Pointer& pointer) override;

    // The one for the current orientation is tested; if it is empty, no tap counts as on the bar.
    Ref<Object> portraitBottomMenuRT, landscapeBottomMenuRT;
};
