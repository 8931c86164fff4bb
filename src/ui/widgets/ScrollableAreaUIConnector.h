// A list that is always found at its beginning.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ScrollableAreaUIConnector : public Component {
  public:
    void SwitchedOn() override { SetToStartFromListBeginning(); }
    // Scrolls to the list's beginning once it is laid out.
    void SetToStartFromListBeginning();

    Ref<ScrollView> scrollRect;

  private:
    Routine GoToBeginning();
};
