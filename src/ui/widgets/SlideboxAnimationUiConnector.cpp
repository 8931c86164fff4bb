#include "ui/widgets/SlideboxAnimationUiConnector.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowManager.h"

namespace {
constexpr int CYCLES = 100, CYCLES_WITH_SOUND = 3;
}

SlideboxAnimationUiConnector& SlideboxAnimationUiConnector::AddShine(Object& button) {
    // The mask is square, so it keeps clear of the button's round corners.
    constexpr float CORNER = 22, WIDTH = 150;
    const Vector2 size = button.Rect().Size();
    Object& mask = kit::Filling(button, "Shine", {CORNER, CORNER, 3, 3});
    mask.MoveFirst();
    mask.Add<Mask>();
    Object& gleam = kit::AddGlow(mask, WIDTH, Color{1, 1, 1, 0.85f}).GetObject();
    gleam.Rect().SetHeight(3 * size.y);
    gleam.Rect().SetAngle(-20);
    auto& made = button.Add<SlideboxAnimationUiConnector>();
    made.maskRT = mask;
    made.slideBoxRT = gleam;
    made.originAnchoredPosition = {-size.x / 2 - WIDTH, 0};
    made.distanceToMove = made.originAnchoredPosition * -2;
    made.transitionDuration = 0.9f;
    made.StopSlidebox();
    return made;
}

void SlideboxAnimationUiConnector::RunSlideboxAnimation(bool shouldPlaySound, float delayBeforeStartInSeconds,
                                                        float delayBetweenCycles) {
    _windowWhenOpened = Singletons::Instance()->WindowManager->GetTopWindow();
    Start(Run(shouldPlaySound, delayBeforeStartInSeconds, delayBetweenCycles));
}

Routine SlideboxAnimationUiConnector::Run(bool shouldPlaySound, float delayBeforeStart,
                                          float delayBetweenCycles) {
    slideBoxRT->Rect().SetPosition(originAnchoredPosition);
    slideBoxRT->SetActive(true);
    maskRT->SetActive(true);
    co_await Seconds(delayBeforeStart);
    for (int cycle = 0; cycle < CYCLES; ++cycle) {
        const auto* registry = Singletons::Instance();
        if (cycle < CYCLES_WITH_SOUND && shouldPlaySound &&
            registry->WindowManager->GetTopWindow() == _windowWhenOpened) {
            registry->UIManager->PlaySFX(SoundableActions::SLIDEBOX_MOVE);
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
