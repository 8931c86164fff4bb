#include "ui/windowing/AbstractUiWindow.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/time/Clock.h"
#include "ui/kit/Buttons.h"
#include "ui/widgets/DarkModeColors.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {
constexpr double SECONDS_TO_READ_A_QUESTION = 0.7;
}  // namespace

void AbstractUiWindow::CloseSelf() { Registry().WindowManager->CloseWindow(_windowType, true, true); }

void AbstractUiWindow::FadeIn(const Ref<Group>& group, float seconds, float delay) {
    if (_isRebuilt) return group->SetAlpha(1);
    group->SetAlpha(0);
    Start(CorvelCommon::FadeCanvasGroup(group, seconds, 0, 1, delay));
}

void AbstractUiWindow::BindAnswers(const kit::TextButton& no, const kit::TextButton& yes,
                                   std::function<void()> confirmed) {
    Bind(no, CurrentLocalization()->No, [this] { CloseSelf(); });
    Bind(yes, CurrentLocalization()->Yes, [this, confirmed = std::move(confirmed), asked = Clock::Now()] {
        if (Clock::Now() - asked < SECONDS_TO_READ_A_QUESTION) return;
        CloseSelf();
        confirmed();
    });
}

void Bind(const kit::TextButton& button, const std::string& text, std::function<void()> handler,
          FontType fontType) {
    WindowTexts::SetLabel(button.text, text, fontType);
    Bind(button.button, std::move(handler));
    // Gold is the brightest thing in a window: dark mode dims it, as it dims the wand.
    const bool isGolden =
        button.background && button.background->GetSprite() == kit::FindShape("button").sprite;
    if (isGolden && !button.object->Get<ButtonUiConnector>())
        button.object->Add<ButtonUiConnector>(button.background);
}

void Bind(const kit::IconButton& button, std::function<void()> handler) {
    Bind(button.button, std::move(handler));
}

void Bind(const Ref<Button>& button, std::function<void()> handler) {
    button->RemoveHandlers();
    button->AddHandler(std::move(handler));
}
