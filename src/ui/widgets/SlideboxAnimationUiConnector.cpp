#include "ui/widgets/SlideboxAnimationUiConnector.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

namespace {
constexpr int CYCLES = 100, CYCLES_WITH_SOUND = 3;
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
