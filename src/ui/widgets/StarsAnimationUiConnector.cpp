#include "ui/widgets/StarsAnimationUiConnector.h"

#include "runtime/draw/Drawable.h"

void StarsAnimationUiConnector::StartStarsSparkle() { Start(Sparkle()); }

void StarsAnimationUiConnector::SetAlphaOfAllStars(float alpha) {
    for (const Ref<Group>& star : starsCanvasGroups) star->SetAlpha(alpha);
}

Routine StarsAnimationUiConnector::Sparkle() {
    // Without a star or a cycle there is nothing to wait for.
    if (starsCanvasGroups.empty() || numberOfStarsSparkeCycles <= 0) co_return;
    do {
        for (int cycle = 0; cycle < numberOfStarsSparkeCycles; ++cycle) {
            for (size_t star = 0; star < starsCanvasGroups.size(); ++star) {
                Start(Blink(starsCanvasGroups[star]));
                co_await Seconds(starsBlinkDuration);
            }
        }
    } while (animationInALoop);
}

Routine StarsAnimationUiConnector::Blink(Ref<Group> star) {
    for (const float alpha : {0.5f, 1.0f, 0.5f, 0.0f}) {
        star->SetAlpha(alpha);
        co_await Seconds(starsBlinkDuration);
    }
}
