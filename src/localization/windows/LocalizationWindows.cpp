// The windows of this room.
#include "ui/windowing/EmptyWindow.h"
#include "ui/windowing/WindowTable.h"

std::span<const WindowRow> LocalizationWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {LANGUAGES,                  &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {CHOOSE_SERBIAN_OR_CROATIAN, &EmptyWindow::Build,                        UI_AREA,    OWN},
        {CHOOSE_ENGLISH_OR_RUSSIAN,  &EmptyWindow::Build,                        UI_AREA,    OWN},
        // clang-format on
    };
    return rows;
}
