// The windows of this room.
#include "ui/windowing/EmptyWindow.h"
#include "ui/windowing/WindowTable.h"

std::span<const WindowRow> StorageWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {OPTIONS,                           &EmptyWindow::Build,                        UI_AREA,    CLOSES},
        {PRIVACY_POLICY,                    &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {FEEDBACK,                          &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {CHANGE_PLAYER_NAME_FROM_OPTION,    &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {CHANGE_PLAYER_NAME_AFTER_END_GAME, &EmptyWindow::Build,                        UI_AREA,    CLOSES},
        {DEVICE_MIGRATION,                  &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {REPORT_AN_AD,                      &EmptyWindow::Build,                        TOP_WINDOW, CLOSES},
        {ZOOM,                              &EmptyWindow::Build,                        UI_AREA,    OWN},
        // clang-format on
    };
    return rows;
}
