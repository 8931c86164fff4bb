// The visible side of the magic wand: buttons, counters, flights.
#pragma once

#include "assist/MagicWandMode.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class MWUiManager : public Component {
  public:
    // While one of its animations shows, the board must not change.
    bool IsMWAnimationInProcess() const { return false; }
    void GameStarted() {}
    void GameEnded() {}
    void UpdateMagicWandCounter(MagicWandMode, bool) {}
    void ShowNoMoreMovesMWStandaloneAppearance() {}
    void StandaloneMWButtonClicked() {}
    void ShowMagicWandAppearanceAnimation(MagicWandMode) {}
    void ShowMagicWandMoveToCardAnimation(Vector3) {}
    void ShowMagicWandRewardAnimation(MagicWandMode) {}
    void ShowNoAvailableMagicWandsAnimation(MagicWandMode) {}
};
