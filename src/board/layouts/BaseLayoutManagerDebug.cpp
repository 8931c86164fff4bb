// What developers read about the screen and the board.
#include "board/layouts/BaseLayoutManager.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "runtime/device/Device.h"
#include "runtime/program/Program.h"
#include "runtime/scene/Object.h"
#include "ui/device/MobileTechManager.h"
#include "ui/device/NavigationBarPosition.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"

namespace {

// Prints six decimals, so the point 1.5, 2 reads "1.500000, 2.000000".
std::string PointText(Vector2 point) { return std::to_string(point.x) + ", " + std::to_string(point.y); }

// Appends one line of the form "label: value". Numbers are converted, anything else must be
// something a string can append.
template <class Value>
void AddLine(std::string& text, const char* label, const Value& value) {
    text += std::string(label) + ": ";
    // Has to be decided at compile time: the branch not taken would not compile for the given
    // type, as text can't go through std::to_string.
    if constexpr (std::is_arithmetic_v<Value>) {
        text += std::to_string(value);
    } else {
        text += value;
    }
    text += '\n';
}

}  // namespace

// Mixes two moments: screen, safe area and insets are asked for now, while scale, margins and
// navigation bar are what the last layout calculation stored. After a change of the screen the two
// agree again once CalculateLayoutParameters has run. The UI manager and the inspector's safe area
// must exist by then, as neither is checked.
std::string BaseLayoutManager::Debug_GetLayoutParams() const {
    const Singletons& registry = Registry();
    const Vector2 screen = Device::Current().ScreenSize();
    const Area safe = Device::Current().SafeArea();
    std::string text;
    AddLine(text, "Orientation", EnumName(_uiManager->CurrentOrientation));
    // Without this manager the line is left out, so readers of the text can't count on a fixed
    // number of lines.
    if (const auto* phone = registry.MobileTechManager.get()) {
        AddLine(text, "API level", phone->AndroidApiLevel());
    }
    AddLine(text, "Screen width", static_cast<int>(screen.x));
    AddLine(text, "Screen height", static_cast<int>(screen.y));
    AddLine(text, "Safe area position", PointText({safe.x, safe.y}));
    AddLine(text, "Safe area size", PointText({safe.width, safe.height}));
    // The same area once more, as ranges: x 40 with a width of 1000 reads 40 to 1040.
    AddLine(text, "Safe area x from, to", PointText({safe.x, safe.Right()}));
    AddLine(text, "Safe area y from, to", PointText({safe.y, safe.Top()}));
    AddLine(text, "Top inset", _uiManager->GetTopInset());
    AddLine(text, "Right inset", _uiManager->GetRightInset());
    AddLine(text, "Bottom inset", _uiManager->GetBottomInset());
    AddLine(text, "Left inset", _uiManager->GetLeftInset());
    AddLine(text, "Game canvas scale", _uiManager->GetGameCanvasScale());
    AddLine(text, "Navigation bar", EnumName(NavigationBarPosition));
    // Repeats the screen height so that it stands directly above the rendering height, if a
    // program is running.
    AddLine(text, "System height", static_cast<int>(screen.y));
    if (const auto* program = Program::Current()) {
        AddLine(text, "Rendering height", static_cast<int>(program->ScreenSize().y));
    }
    AddLine(text, "Resolution height", _uiManager->DeviceHeightResolutionInPx);
    AddLine(text, "Banner", EnumName(_uiManager->CurrentGameLayoutBannerAdMode));

    const Rectangle& safeArea = registry.InspectorData->safeAreaRT->Rect();
    const Edges edges = safeArea.GetEdges();
    AddLine(text, "Safe area anchor min", PointText(safeArea.AnchorMin()));
    AddLine(text, "Safe area anchor max", PointText(safeArea.AnchorMax()));
    AddLine(text, "Safe area offset min", PointText({edges.left, edges.bottom}));
    // Right and top change their sign because offsets count rightwards and upwards, while edges
    // count inwards: edges of 20 and 10 read -20 and -10.
    AddLine(text, "Safe area offset max", PointText({-edges.right, -edges.top}));
    return text + Debug_PrintZoomParms();
}

// Can be called alone or as the end of the full report. The first lines show the values in use;
// the zoom lines look up the current level in the tables of both orientations, so half of them
// don't apply to the board on screen. The tables are virtual, so the subclass's own numbers
// appear.
std::string BaseLayoutManager::Debug_PrintZoomParms() const {
    std::string text;
    AddLine(text, "Board min anchor x", _boardAreaMinAnchorX);
    AddLine(text, "Board max anchor x", _boardAreaMaxAnchorX);
    AddLine(text, "Board vertical margin", _boardAreaVerticalMargin);
    AddLine(text, "Horizontal gap", _horizontalMarginBetweenContainers);
    AddLine(text, "Vertical gap", _verticalMarginBetweenContainers);
    AddLine(text, "Horizontal elements", _horizontalNumberOfElements);
    // The portrait count of a memory board shows up here alone, as its table belongs to that
    // subclass and has no zoom line below.
    AddLine(text, "Vertical elements", _verticalNumberOfElements);
    AddLine(text, "Scale", Scale);
    // A memory board at the default zoom, index 3, prints 0.040000 here.
    AddLine(text, "Zoom: edge, portrait", AtZoom(zoom_boardAreaEdgeAnchorPortrait()));
    AddLine(text, "Zoom: edge, landscape", AtZoom(zoom_boardAreaEdgeAnchorLandscape()));
    AddLine(text, "Zoom: horizontal gap, portrait", AtZoom(zoom_horizontalMarginBetweenContainersPortrait()));
    AddLine(text, "Zoom: horizontal gap, landscape",
            AtZoom(zoom_horizontalMarginBetweenContainersLandscape()));
    AddLine(text, "Zoom: vertical elements, landscape", AtZoom(zoom_verticalNumberOfElementsLandscape()));
    AddLine(text, "Zoom: vertical margin, portrait", AtZoom(zoom_boardAreaVerticalMarginPortrait()));
    AddLine(text, "Zoom: vertical margin, landscape", AtZoom(zoom_boardAreaVerticalMarginLandscape()));
    return text;
}
