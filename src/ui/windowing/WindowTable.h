// Every kind of window and how it behaves.
#pragma once

#include <span>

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

std::span<const WindowRow> WindowTable();

// False while an empty panel stands in its place.
bool IsWindowBuilt(WindowType windowType);
