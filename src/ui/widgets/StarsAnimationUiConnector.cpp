#include "ui/widgets/StarsAnimationUiConnector.h"

#include "runtime/scene/Object.h"
#include "ui/kit/Paint.h"

StarsAnimationUiConnector& StarsAnimationUiConnector::AddRound(Object& area) {
    struct Star {
        Vector2 place;  // from the middle, as a fraction of the area
        float size;
    };
    constexpr Star STARS[] = {{{-0.5f, 0.4f}, 70},    {{0.42f, -0.45f}, 56}, {{0.18f, 0.5f}, 44},
                              {{-0.36f, -0.48f}, 48}, {{0.5f, 0.38f}, 76},   {{-0.2f, 0.5f}, 36}};
    auto& made = area.Add<StarsAnimationUiConnector>();
    made.animationInALoop = true;
    made.starsBlinkDuration = 0.18f;
    for (const Star& star : STARS) {
        Image& image = kit::AddSparkle(area, star.place * area.Rect().Size(), star.size);
        made.starsCanvasGroups.emplace_back(image.GetObject().Add<Group>());
    }
    made.SetAlphaOfAllStars(0);
    return made;
}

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
