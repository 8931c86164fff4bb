#include "ui/windowing/EmptyWindow.h"

#include "core/EnumName.h"
#include "localization/CurrentLocalization.h"
#include "runtime/text/Text.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"

namespace {

// "DAILY_CHALLENGE" reads "Daily challenge".
std::string ReadableTitle(WindowType windowType) {
    std::string title = EnumName(windowType);
    for (size_t i = 1; i < title.size(); ++i) {
        title[i] =
            title[i] == '_' ? ' ' : static_cast<char>(std::tolower(static_cast<unsigned char>(title[i])));
    }
    return title;
}

}  // namespace

AbstractUiWindow& EmptyWindow::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddPopup(parent, "EmptyWindow", true);
    const kit::TextButton close =
        kit::AddButton(kit::AddButtonRow(*popup.body), "Close", kit::ButtonKind::WHITE);
    EmptyWindow& script = popup.window->Add<EmptyWindow>(popup.title.get(), close.text.get());
    close.button->AddHandler([&script] { script.CloseSelf(); });
    return script;
}

EmptyWindow::EmptyWindow(Text* title, Text* closeButtonText)
    : _title(title), _closeButtonText(closeButtonText) {}

void EmptyWindow::Initialize(WindowType windowType) {
    _title->SetText(ReadableTitle(windowType));
    if (CurrentLocalization()) WindowTexts::SetLabel(_closeButtonText, CurrentLocalization()->Close);
}
