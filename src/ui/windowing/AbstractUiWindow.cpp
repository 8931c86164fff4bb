#include "ui/windowing/AbstractUiWindow.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "ui/kit/Buttons.h"
#include "ui/widgets/DarkModeColors.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"

void AbstractUiWindow::CloseSelf() { Registry().WindowManager->CloseWindow(_windowType, true, true); }

void AbstractUiWindow::FadeIn(const Ref<Group>& group, float seconds, float delay) {
    if (_isRebuilt) return group->SetAlpha(1);
    group->SetAlpha(0);
    Start(CorvelCommon::FadeCanvasGroup(group, seconds, 0, 1, delay));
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
