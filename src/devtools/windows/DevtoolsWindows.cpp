// The windows of this room.
#include "devtools/windows/DevToolsPullManager.h"
#include "devtools/windows/DevToolsUiManager.h"
#include "devtools/windows/InspectionWindows.h"
#include "devtools/windows/TimeMachineDevToolsManager.h"
#include "ui/windowing/WindowTable.h"

// The rows stay in memory for the life of the program, so callers may keep the span after the call
// returns.
std::span<const WindowRow> DevtoolsWindows() {
    using namespace window_rows;
    // Each row ties a window name to the static function that builds it. The array is static
    // because a span owns nothing: over a plain local array it would dangle.
    static const WindowRow rows[] = {
        // clang-format off
        {DEV_TOOLS,              &DevToolsUiManager::Build,           TOP_WINDOW, CLOSES},
        {DEV_TOOLS_THRASK,       &DevToolsPullManager::Build,         TOP_WINDOW, CLOSES},
        {DEV_TOOLS_MONETIZATION, &DevToolsMonetizationManager::Build, TOP_WINDOW, CLOSES},
        {DEV_TOOLS_TIME_MACHINE, &TimeMachineDevToolsManager::Build,  TOP_WINDOW, CLOSES},
        {DEV_TOOLS_INFO,         &DevToolsInfoManager::Build,         TOP_WINDOW, CLOSES},
        {DEV_TOOLS_AD_HISTORY,   &DevToolsAdHistory::Build,           TOP_WINDOW, CLOSES},
        // clang-format on
    };
    // Turns into a span over all the rows without copying them.
    return rows;
}
