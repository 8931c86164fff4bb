// The guided first games.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

// A component without fields whose four methods take no arguments and return nothing.
class OnboardingUiManager : public Component {
  public:
    void OnboardingChapterWon();
    void DontStartOnboardingClick();
    void TerminateAnimations();
    void EndOnboarding();
};
