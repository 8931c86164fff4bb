// Hands on what happens at marked moments of a drawn animation.
#pragma once

#include "runtime/scene/Component.h"

class AnimationUiConnector : public runtime::Component {
  public:
    void AnimationCompleted();
    void CardMovementStarted(int cardId);

    bool fromEndGame = false;
};
