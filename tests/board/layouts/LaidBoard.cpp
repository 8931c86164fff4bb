#include "board/layouts/LaidBoard.h"

#include "board/layouts/LayoutFactory.h"
#include "runtime/layout/Canvas.h"
#include "runtime/scene/Object.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

namespace {

struct Screen : TestDevice {
    Vector2 ScreenSize() override { return size; }
    Vector2 size;
};

}  // namespace

LaidBoard::LaidBoard(SolitaireType type, Vector2 screen, bool isTablet) : isPortrait_(screen.x < screen.y) {
    auto device = std::make_shared<Screen>();
    device->size = screen;
    device->dpi = std::min(screen.x, screen.y) / (isTablet ? 6.0f : 2.7f);
    Device::SetCurrent(device);

    Singletons::BeginNewRun();
    scene_.Root().Rect().SetSize(screen);
    scene_.Load([&](Object& root) {
        Object& canvas = root.CreateChild("Canvas");
        canvas.Add<Canvas>(isPortrait_ ? Vector2{1074, 1905} : Vector2{1905, 1074});
        auto& elements = canvas.Add<AllElementsForUIFromInspector>();
        Object& safeArea = canvas.CreateChild("SafeArea");
        Object& boardArea = safeArea.CreateChild("BoardArea");
        safeArea.Rect().Fill();
        boardArea.Rect().Fill();
        pile_ = &boardArea.CreateChild("Pile");
        pile_->Rect().SetAnchor({0, 1});
        Object& card = canvas.CreateChild("Card");
        card.Rect().SetSize({240, 336});
        elements.gameAreaCanvasRT = canvas;
        elements.safeAreaRT = safeArea;
        elements.boardAreaRT = boardArea;
        elements.cardPrefabRT = card;
    });
    scene_.FitCanvases();

    Singletons* registry = Singletons::Instance();
    Game = BaseGameController::Create(type);
    options_.emplace();
    hub_.emplace();
    hub_->MinMarginInPileBetweenHiddenCards = 0.03f;
    hub_->MinMarginInPileBetweenVisibleUndraggableCards = 0.17f;
    registry->UIManager = &*hub_;
    registry->GameManager = &GameManager;
    layout_ = GetLayoutFactory(type)();
    layout_->Initialize();
}

LaidBoard::~LaidBoard() {
    Singletons::Instance()->Game.reset();
    Device::SetCurrent(nullptr);
}

void LaidBoard::Lay(int zoomLevel, bool isRightHanded) {
    options_->SetZoomLevel(zoomLevel);
    if (options_->IsRightHanded != isRightHanded) options_->ChangeOption(OptionType::RIGHT_HANDED);
    layout_->CalculateLayoutParameters(isPortrait_);
}
