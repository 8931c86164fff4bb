#include "ui/windowing/WindowTable.h"

std::span<const WindowRow> WindowTable() {
    static const std::vector<WindowRow> rows = [] {
        std::vector<WindowRow> joined;
        // Windows that are parts of the scene lie over each other in this order.
        for (const auto room :
             {UiWindows(), StorageWindows(), LocalizationWindows(), AssistWindows(), EndgameWindows(),
              ModesWindows(), RewardsWindows(), TutorialsWindows(), DevtoolsWindows()}) {
            joined.insert(joined.end(), room.begin(), room.end());
        }
        return joined;
    }();
    return rows;
}
