/*
 * Sets up just enough of a scene to lay out a board: a canvas scaled to the screen, nested areas,
 * a pile and a card to measure. The constructor installs the device and begins a new run before it
 * creates the game, options and hub, and initializes the layout after these. Lay then recalculates
 * the layout for a zoom level and a hand, as often as needed.
 */
#include "board/layouts/LaidBoard.h"

#include "core/tables/Dictionaries.h"
#include "runtime/layout/Canvas.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionType.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

namespace {

struct Screen : TestDevice {
    Vector2 ScreenSize() override { return size; }
    Vector2 size;
};

}  // namespace

LaidBoard::LaidBoard(SolitaireType type, Vector2 screen, bool isTablet) : _isPortrait(screen.x < screen.y) {
    auto device = std::make_shared<Screen>();
    device->size = screen;
    // The shorter side counts as 6 inches on a tablet and 2.7 on a phone: 1536 pixels give 256
    // dpi, 1080 give 400.
    device->dpi = std::min(screen.x, screen.y) / (isTablet ? 6.0f : 2.7f);
    Device::SetCurrent(device);

    Singletons::BeginNewRun();
    _scene.Root().Rect().SetSize(screen);
    _scene.Load([&](Object& root) {
        Object& canvas = root.CreateChild("Canvas");
        const Vector2 reference = _isPortrait ? Vector2{1074, 1905} : Vector2{1905, 1074};
        // Compares the aspect ratios without dividing. For 1080 by 2400, 2057400 is less than
        // 2577600, so the width decides.
        const bool heightDecides = screen.x * reference.y > screen.y * reference.x;
        canvas.Add<Canvas>().SetReference(reference, heightDecides ? 1 : 0);
        auto& elements = canvas.Add<AllElementsForUIFromInspector>();
        Object& safeArea = canvas.CreateChild("SafeArea");
        Object& boardArea = safeArea.CreateChild("BoardArea");
        safeArea.Rect().Fill();
        boardArea.Rect().Fill();
        _pile = &boardArea.CreateChild("Pile");
        _pile->Rect().SetAnchor({0, 1});
        Object& card = canvas.CreateChild("Card");
        card.Rect().SetSize({240, 336});
        elements.gameAreaCanvasRT = canvas;
        elements.safeAreaRT = safeArea;
        elements.boardAreaRT = boardArea;
        elements.cardPrefabRT = card;
    });
    _scene.FitCanvases();

    Singletons& registry = Registry();
    Game = BaseGameController::Create(type);
    _options.emplace();
    _hub.emplace();
    _hub->MinMarginInPileBetweenHiddenCards = 0.03f;
    _hub->MinMarginInPileBetweenVisibleUndraggableCards = 0.17f;
    registry.UIManager = &*_hub;
    registry.GameManager = &GameManager;
    _layout = Dictionaries::GamesDictionary()[type].LayoutManager();
    _layout->Initialize();
}

LaidBoard::~LaidBoard() {
    Registry().Game.reset();
    Device::SetCurrent(nullptr);
}

void LaidBoard::Lay(int zoomLevel, bool isRightHanded) {
    _options->SetZoomLevel(zoomLevel);
    // ChangeOption is given no value, so it is called only if the hand differs.
    if (_options->IsRightHanded != isRightHanded) _options->ChangeOption(OptionType::RIGHT_HANDED);
    _layout->CalculateLayoutParameters(_isPortrait);
}
