// The windows of this room.
#include "ui/windowing/EmptyWindow.h"
#include "ui/windowing/WindowTable.h"

std::span<const WindowRow> DevtoolsWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {DEV_TOOLS,              &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_THRASK,       &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_MONETIZATION, &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_TIME_MACHINE, &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_INFO,         &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_AD_HISTORY,   &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        // clang-format on
    };
    return rows;
}
