// The windows of this room.
#include "assist/windows/MWCantRefillNowPopupUiConnector.h"
#include "ui/windowing/WindowTable.h"

std::span<const WindowRow> AssistWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {MAGIC_WAND_REFILL_COOLDOWN, &MWCantRefillNowPopupUiConnector::Build, UI_AREA,    CLOSES},
        // clang-format on
    };
    return rows;
}
