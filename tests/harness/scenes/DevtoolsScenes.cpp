// How the windows of this room are shown with real data, and their further states.
#include "harness/scenes/Scenes.h"
#include "ui/windowing/WindowType.h"

namespace {

auto Pressed(WindowType window, const char* button) {
    return [=](TestGame& game) {
        game.Open(window);
        game.Press(button);
    };
}

}  // namespace

Showings DevtoolsScenes() {
    return {
        {"DEV_TOOLS_NUMBER", Pressed(WindowType::DEV_TOOLS, "Set refill cooldown")},
        {"DEV_TOOLS_LAYOUT", Pressed(WindowType::DEV_TOOLS, "Layout parameters")},
    };
}
