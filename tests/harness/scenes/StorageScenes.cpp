// How the windows of this room are shown with real data, and their further states.
#include "ads/ConsentManager.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "harness/scenes/Scenes.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

void Through(TestGame& game, WindowType window, std::initializer_list<const char*> buttons) {
    // Opens the window and presses the buttons in turn. There is no wait after the last press,
    // since ShowScene waits when the row has run.
    game.Windows().OpenWindow(window, true);
    for (const char* button : buttons) {
        game.Advance(0.5, TestGame::LONG_FRAME);
        game.Press(button);
    }
}

void ShowName(TestGame& game, const std::string& typed, bool isSubmitted) {
    Through(game, WindowType::CHANGE_PLAYER_NAME_FROM_OPTION, {"InputField"});
    // Clears the name that the field already holds, up to twelve characters; the rest of a longer
    // one would stay in front of TYPED.
    for (int i = 0; i < 12; ++i) game.PressKey(runtime::Key::BACKSPACE);
    game.Type(typed);
    // Without this press the typed text just stays in the field, as in "name-arabic". With it the
    // game judges the name, as in "name-refused".
    if (isSubmitted) game.Press("Update");
}

}  // namespace

Showings StorageScenes() {
    using enum WindowType;
    return {
        {"options-freecell",
         [](TestGame& game) {
             // The game on the table is changed first, so that the options open over a Freecell
             // game.
             game.Deal(SolitaireType::CLASSIC_FREECELL, 1);
             game.Windows().OpenWindow(OPTIONS, true);
         }},
        {"privacy-with-consent",
         [](TestGame& game) {
             // Set before the window is built, so that the window can take the setting into
             // account.
             Registry().ConsentManager->ShouldShowGdprSettingInOptions = true;
             game.Windows().OpenWindow(PRIVACY_POLICY, true);
         }},
        {"report-without-mail",
         [](TestGame& game) {
             // From here on the device refuses to open anything, so pressing "Send" leads to the
             // state without a mail program.
             game.device->canOpen = false;
             Through(game, REPORT_AN_AD, {"Send"});
         }},
        {"feedback-without-mail",
         [](TestGame& game) {
             game.device->canOpen = false;
             Through(game, FEEDBACK, {"Send"});
         }},
        {"name-arabic", [](TestGame& game) { ShowName(game, "سلمى 12", false); }},
        {"name-refused", [](TestGame& game) { ShowName(game, "A", true); }},
        {"migration-old-device", [](TestGame& game) { Through(game, DEVICE_MIGRATION, {"First"}); }},
        {"migration-new-device",
         [](TestGame& game) {
             // The buttons are called by position, so the same name means something else on the
             // next page: here "First" is pressed on the page that "Second" has opened.
             Through(game, DEVICE_MIGRATION, {"Second", "First"});
         }},
        {"migration-no-server",
         [](TestGame& game) {
             // The second "First" is pressed on the page of "migration-old-device" and asks for
             // the server, which does not answer here.
             Through(game, DEVICE_MIGRATION, {"First", "First"});
         }},
    };
}
