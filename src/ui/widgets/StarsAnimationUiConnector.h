// Stars that blink one after the other.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class StarsAnimationUiConnector : public Component {
  public:
    // Stars round the edge of AREA, which must already have its size. Once started they sparkle for good.
    static StarsAnimationUiConnector& AddRound(Object& area);

    void StartStarsSparkle();
    void SetAlphaOfAllStars(float alpha);

    float starsBlinkDuration = 0.1f;  // of one step of a blink
    int numberOfStarsSparkeCycles = 1;
    std::vector<Ref<Group>> starsCanvasGroups;  // in the order in which they blink
    bool animationInALoop = false;

  private:
    Routine Sparkle();
    Routine Blink(Ref<Group> star);
};
