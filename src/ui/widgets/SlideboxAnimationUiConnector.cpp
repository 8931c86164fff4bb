#include "ui/widgets/SlideboxAnimationUiConnector.h"

#include <numbers>

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/draw/Drawable.h"
#include "runtime/draw/Painter.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowManager.h"

namespace {

constexpr int CYCLES = 100, CYCLES_WITH_SOUND = 3;
constexpr float GLEAM = 150;  // its width

// A slanting band of light with soft sides, cut off at the round corners of the object above its own.
class Gleam : public Drawable {
  public:
    explicit Gleam(float cornerRadius) : _cornerRadius(cornerRadius) { SetTakesTaps(false); }

    void Draw(Painter& painter) override {
        constexpr int STEPS = 5, LINES = 2 * STEPS + 2, BANDS = 12;
        constexpr float SLANT = 0.36f, BRIGHTEST = 0.85f, MARGIN = 2;
        const Vector2 half = GetObject().Parent()->Rect().Size() / 2 - Vector2{MARGIN, MARGIN};
        const float radius = std::min({_cornerRadius, half.x, half.y}), place = Rect().Position().x;
        std::vector<Vertex> vertices;
        std::vector<int> indices;
        // The lines run from side to side, from the bottom up: through the lower, then the upper corners.
        for (int line = 0; line < LINES; ++line) {
            const bool isUpper = line > STEPS;
            const float turn = static_cast<float>(isUpper ? line - STEPS - 1 : line - STEPS) / STEPS;
            const float angle = turn * std::numbers::pi_v<float> / 2;
            const float y = (isUpper ? 1.0f : -1.0f) * (half.y - radius) + radius * std::sin(angle);
            const float edge = half.x - radius + radius * std::cos(angle);
            for (int band = 0; band <= BANDS; ++band) {
                const float middle = place + SLANT * y;
                const float x =
                    std::clamp(middle + GLEAM * (static_cast<float>(band) / BANDS - 0.5f), -edge, edge);
                const float away = Clamp01(2 * std::abs(x - middle) / GLEAM);
                const float light = (1 - away * away) * (1 - away * away);
                vertices.push_back({{x - place, y}, GetColor().WithAlpha(BRIGHTEST * light), {}});
                if (line == 0 || band == 0) continue;
                const int upperRight = static_cast<int>(vertices.size()) - 1,
                          lowerRight = upperRight - BANDS - 1;
                const int corners[] = {upperRight - 1, upperRight, lowerRight - 1, lowerRight};
                for (const int corner : QUAD) indices.push_back(corners[corner]);
            }
        }
        painter.Mesh(nullptr, vertices, indices);
    }

  private:
    float _cornerRadius;
};

}  // namespace

SlideboxAnimationUiConnector& SlideboxAnimationUiConnector::AddShine(Object& button, float cornerRadius) {
    Object& place = kit::Outside(kit::Filling(button, "Shine"));
    place.MoveFirst();
    Object& gleam = kit::Pinned(place, "Gleam", {0.5f, 0.5f}, {}, {});
    gleam.Add<Gleam>(cornerRadius);
    auto& made = button.Add<SlideboxAnimationUiConnector>();
    made.maskRT = place;
    made.slideBoxRT = gleam;
    made.originAnchoredPosition = {-button.Rect().Width() / 2 - GLEAM, 0};
    made.distanceToMove = made.originAnchoredPosition * -2;
    made.transitionDuration = 0.9f;
    made.StopSlidebox();
    return made;
}

void SlideboxAnimationUiConnector::RunSlideboxAnimation(bool shouldPlaySound, float delayBeforeStartInSeconds,
                                                        float delayBetweenCycles) {
    _windowWhenOpened = Registry().WindowManager->GetTopWindow();
    Start(Run(shouldPlaySound, delayBeforeStartInSeconds, delayBetweenCycles));
}

Routine SlideboxAnimationUiConnector::Run(bool shouldPlaySound, float delayBeforeStart,
                                          float delayBetweenCycles) {
    slideBoxRT->Rect().SetPosition(originAnchoredPosition);
    slideBoxRT->SetActive(true);
    maskRT->SetActive(true);
    co_await Seconds(delayBeforeStart);
    for (int cycle = 0; cycle < CYCLES; ++cycle) {
        const Singletons& registry = Registry();
        if (cycle < CYCLES_WITH_SOUND && shouldPlaySound &&
            registry.WindowManager->GetTopWindow() == _windowWhenOpened) {
            registry.UIManager->PlaySFX(SoundableActions::SLIDEBOX_MOVE);
        }
        co_await CorvelCommon::MoveRT(slideBoxRT, originAnchoredPosition, distanceToMove, transitionDuration,
                                      true);
        co_await Seconds(delayBetweenCycles);
    }
    maskRT->SetActive(false);
}

void SlideboxAnimationUiConnector::StopSlidebox() {
    StopAll();
    slideBoxRT->Rect().SetPosition(originAnchoredPosition);
    slideBoxRT->SetActive(false);
}
