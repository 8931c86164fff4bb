// Every kind of window and how it behaves.
#pragma once

#include <span>

#include "ui/windowing/WindowBackBehaviour.h"
#include "ui/windowing/WindowType.h"
#include "ui/windowing/WindowUiData.h"

// Where a window lies.
enum class WindowPlace { SCENE, UI_AREA, TOP_WINDOW };

struct WindowRow {
    ::WindowType WindowType;
    AbstractUiWindow& (*Template)(Object& parent, bool isPortrait);
    WindowPlace Place;
    WindowBackBehaviour BackBehaviour;
    bool ShouldStopGameTime = true;
};

// The short words in which the rooms write their rows.
namespace window_rows {
using enum WindowType;
using enum WindowPlace;
constexpr auto QUITS = WindowBackBehaviour::QUIT_APP;
constexpr auto CLOSES = WindowBackBehaviour::CLOSE_WINDOW;
constexpr auto OWN = WindowBackBehaviour::WINDOW_SPECIFIC_BACK_BEHAVIOUR;
constexpr bool KEEPS_TIME_RUNNING = false;
}  // namespace window_rows

// Each room lists its own windows in its folder windows/.
std::span<const WindowRow> UiWindows();
std::span<const WindowRow> StorageWindows();
std::span<const WindowRow> LocalizationWindows();
std::span<const WindowRow> AssistWindows();
std::span<const WindowRow> EndgameWindows();
std::span<const WindowRow> ModesWindows();
std::span<const WindowRow> RewardsWindows();
std::span<const WindowRow> TutorialsWindows();
std::span<const WindowRow> DevtoolsWindows();

// The lists of all rooms, joined.
std::span<const WindowRow> WindowTable();
