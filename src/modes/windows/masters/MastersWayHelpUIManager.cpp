/*
 * Builds and runs the popup that explains the Masters Way. Build creates the panel and passes its
 * parts on in a View; Initialize then sets the texts, binds the close button and fades the group
 * in. Closing goes through the overridden CloseSelf, which informs UIManager before the window
 * goes away.
 */
#include "modes/windows/masters/MastersWayHelpUIManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/masters/MastersWayUiData.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {
constexpr float FADE = 0.3f, BEFORE_UNASKED_HELP = 0.6f;
}

AbstractUiWindow& MastersWayHelpUIManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel popup = kit::AddPopup(parent, "MastersWayHelp", false, isPortrait ? 900 : 1400);
    // The text has yellow words, so its background is dark.
    kit::Shade(*popup.body->Get<Image>(), Color::Hex(0x6B3BA3), Color::Hex(0x2F1855));
    Object& crown = kit::Wants(kit::Filling(*popup.body, "Crown"), {0, isPortrait ? 200.0f : 120});
    // The rays are added before the crown so that they lie behind it.
    kit::AddRays(crown, isPortrait ? 320 : 240, Color::Hex(0xFFD98A, 0.5f));
    kit::AddEmblem(crown, "crown", isPortrait ? 200 : 140);
    View view;
    view.group = popup.window->Add<Group>();
    view.title = kit::AddLabel(*popup.body, "Title", 58, kit::look::WHITE);
    view.help = kit::AddLabel(*popup.body, "Help", 38, Color::Hex(0xF1E8FC));
    view.help->SetWrapping(true);
    view.close = kit::AddCloseButton(popup, isPortrait, kit::ButtonKind::ON_TABLE);
    return popup.window->Add<MastersWayHelpUIManager>(view);
}

void MastersWayHelpUIManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(_view.title, texts.MastersWay);
    WindowTexts::SetText(_view.help, texts.MastersWayHelp(), FontType::TUTORIAL);
    Bind(_view.close, texts.Close, [this] { CloseSelf(); });
    const auto& data = Registry().UIManager->MastersWayUiData;
    // Help that comes up unasked waits 0.6 s before it fades in; help the player asked for, or a
    // window opened without Masters Way data, starts at once.
    FadeIn(_view.group, FADE, data && data->ShowHelpWithDelay ? BEFORE_UNASKED_HELP : 0);
}

void MastersWayHelpUIManager::CloseSelf() {
    // UIManager is told first, while this window still exists.
    Registry().UIManager->MastersWayHelpClosed();
    AbstractUiWindow::CloseSelf();
}
