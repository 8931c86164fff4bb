/*
 * Builds the fixed object tree under one "GameArea" canvas and hands references to its parts to
 * the components through which other code reaches them. AllElementsForUIFromInspector, UiManager
 * and WindowManager are added first, so each layer can be stored in its owner in the same step
 * that creates it. Creation order is also stacking order, so a new layer has to be inserted at the
 * height where it should appear.
 */
#include "ui/hub/ScreenObjects.h"

#include "runtime/draw/Image.h"
#include "runtime/input/QuickClicks.h"
#include "runtime/layout/Canvas.h"
#include "runtime/layout/Layout.h"
#include "runtime/scene/Object.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Places.h"
#include "ui/screen/LoadingUiManager.h"
#include "ui/screen/MainBGUiConnector.h"
#include "ui/windowing/WindowManager.h"

void ScreenObjects::Build(Object& root) {
    Object& canvas = root.CreateChild("GameArea");
    auto& elements = canvas.Add<AllElementsForUIFromInspector>();
    auto& hub = canvas.Add<UiManager>();
    auto& windows = canvas.Add<WindowManager>();
    elements.gameAreaCanvasRT = canvas;
    elements.gameCanvasCanvasScaler = canvas.Add<Canvas>(
        Vector2{UiManager::REFERENCE_RESOLUTION_WIDTH, UiManager::REFERENCE_RESOLUTION_HEIGHT});

    // The layers, from the lowest to the topmost.
    Object& table = kit::Filling(canvas, "Background");
    elements.backgroundRT = table;
    elements.background = table.Add<Image>(Color::Hex(0x14594F));
    elements.backgroundAspectRatioFitter = table.Add<AspectKeeper>(AspectKeeper::Mode::COVER_PARENT, 1.0f);
    elements.backgroundAspectRatioFitter->SetOn(false);
    table.Add<MainBGUiConnector>();
    elements.behindBoardRT = kit::Filling(canvas, "BehindBoard");
    elements.safeAreaRT = kit::Filling(canvas, "SafeArea");
    // The board hangs below the safe area and not below the canvas, so it follows that area's
    // bounds while background and windows keep to the whole canvas.
    elements.boardAreaRT = kit::Filling(*elements.safeAreaRT, "BoardArea");
    elements.boardAreaRT->Add<QuickClicks>();
    windows.sceneWindowsRT = kit::Filling(canvas, "SceneWindows");
    windows.uiAreaRT = kit::Filling(canvas, "Windows");
    Object& cover = kit::Filling(canvas, "CoverPanel");
    cover.Add<Image>(Color{0, 0, 0, 1});
    // The opaque cover lies above board and windows, so it has to start inactive or it would hide
    // them both.
    cover.SetActive(false);
    hub.blackPanelGO = cover;
    windows.loadingCanvasUiManager = LoadingUiManager::Build(canvas);

    Object& card = canvas.CreateChild("CardSize");
    card.Rect().SetSize({240, 336});
    card.SetActive(false);
    elements.cardPrefabRT = card;
}
