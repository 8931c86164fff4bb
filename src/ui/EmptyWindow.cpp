/*
 * Builds a plain window for any window type: a dim layer, a panel, a title and an OK button. Build
 * does not use the type, so the title starts empty and Initialize fills it in from the name of the
 * enum value.
 */
#include "ui/EmptyWindow.h"

#include "core/EnumName.h"
#include "localization/FontSetup.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"

namespace {

// "DAILY_CHALLENGE" reads "Daily challenge".
std::string ReadableTitle(WindowType windowType) {
    std::string title = EnumName(windowType);
    // Starts at 1 so that the first letter stays a capital.
    for (size_t i = 1; i < title.size(); ++i) {
        // The cast to unsigned char is needed because tolower is undefined for negative values
        // other than EOF.
        title[i] =
            title[i] == '_' ? ' ' : static_cast<char>(std::tolower(static_cast<unsigned char>(title[i])));
    }
    return title;
}

}  // namespace

AbstractUiWindow& EmptyWindow::Build(Object& parent, bool) {
    Object& window = parent.CreateChild("EmptyWindow");
    window.Rect().Fill();
    window.Add<Image>(Color::Hex(0x041A18, 0.58f));
    Object& panel = window.CreateChild("Panel");
    panel.Rect().SetSize({860, 420});
    panel.Add<Image>(Color::Hex(0xFBF7EE));
    // Takes the first font setup, so the list must not be empty.
    const FontAsset* font = ListOfFontSetups::Built().fontSetups.front().fontAsset;
    Object& title = panel.CreateChild("Title");
    // The 160 kept free at the bottom clears the button, which reaches from 40 to 140.
    title.Rect().Fill({40, 40, 40, 160});
    Text& text = title.Add<Text>("", font, 56, Color::Hex(0x24403C));
    Object& button = panel.CreateChild("Close");
    button.Rect().SetAnchor({0.5f, 0});
    button.Rect().SetPosition({0, 90});
    button.Rect().SetSize({320, 100});
    button.Add<Image>(Color::Hex(0x14594F));
    Object& label = button.CreateChild("Label");
    label.Rect().Fill();
    // The label lets taps through to the button under it.
    label.Add<Text>("OK", font, 44).SetTakesTaps(false);
    EmptyWindow& script = window.Add<EmptyWindow>(&text);
    // The handler holds a reference to the script, which is why the script is added first.
    button.Add<Button>([&script] { script.CloseSelf(); });
    return script;
}

EmptyWindow::EmptyWindow(Text* title) : title_(title) {}

void EmptyWindow::Initialize(WindowType windowType) {
    // The base stores the type, without which the OK button could not close this window.
    AbstractUiWindow::Initialize(windowType);
    title_->SetText(ReadableTitle(windowType));
}
