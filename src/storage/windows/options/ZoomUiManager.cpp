#include "storage/windows/options/ZoomUiManager.h"

#include "board/SoundableActions.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "runtime/scene/Tween.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "ui/art/BackgroundSetup.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {

namespace look = kit::look;

constexpr int SMALLEST = Constants::ZOOM_LEVEL_MIN, LARGEST = Constants::ZOOM_LEVEL_MAX;
constexpr float UNAVAILABLE = 0.3f, BUTTON_FADE = 0.15f;

int Level() { return Registry().OptionsManager->ZoomLevel; }

}  // namespace

AbstractUiWindow& ZoomUiManager::Build(Object& parent, bool isPortrait) {
    Object& window = kit::Filling(parent, "Zoom");
    kit::AddTouchArea(window);
    Object& panel = kit::Pinned(window, "Panel", {0.5f, 0}, {0, isPortrait ? 240.0f : 106},
                                isPortrait ? Vector2{980, 400} : Vector2{1760, 156});
    kit::AddRounded(panel, 44, look::DARK_GREEN.WithAlpha(0.94f));
    View view;
    view.zoomPanelBg = kit::AddOutline(panel, 44, 4, look::WHITE);
    const auto place = [&](const char* name, Vector2 upright, Vector2 onItsSide, Vector2 size) -> Object& {
        return kit::AlongReading(
            kit::Pinned(panel, name, {0.5f, 0.5f}, isPortrait ? upright : onItsSide, size));
    };
    view.zoomHeader =
        kit::AddLabel(place("Header", {0, 136}, {-660, 0}, isPortrait ? Vector2{680, 70} : Vector2{370, 120}),
                      "Text", 42, look::WHITE);
    view.zoomHeader->SetWrapping(!isPortrait);
    view.zoomLevelValue =
        kit::AddLabel(place("Level", {400, 136}, {310, 0}, {110, 70}), "Text", 48, look::GOLD);
    view.zoomOut = kit::AddRoundButton(place("Out", {-410, 28}, {-410, 0}, {}), "ZoomOut", "minus");
    view.zoomIn = kit::AddRoundButton(place("In", {410, 28}, {200, 0}, {}), "ZoomIn", "plus");
    view.zoomSlider = kit::AddSlider(place("Slider", {0, 28}, {-105, 0}, {isPortrait ? 690.0f : 490, 96}),
                                     SMALLEST, LARGEST, true);
    view.themes = kit::AddRoundButton(place("Art", {-410, -114}, {430, 0}, {}), "Themes", "palette");
    view.close = kit::AddButton(place("Foot", {66, -114}, {686, 0}, {isPortrait ? 780.0f : 340, 108}),
                                "Close", kit::ButtonKind::GOLDEN);
    return window.Add<ZoomUiManager>(view);
}

void ZoomUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.zoomHeader,
                         texts.LanguageHasZoomTranslations() ? texts.ChangeCardSize : texts.Zoom,
                         FontType::FOURTH);
    Bind(
        _view.close, texts.Close, [this] { CloseSelf(); }, FontType::FOURTH);
    Bind(_view.zoomIn, [this] { ChangeZoomLevel(Level() + 1); });
    Bind(_view.zoomOut, [this] { ChangeZoomLevel(Level() - 1); });
    Bind(_view.themes, [] { Screen().DisplayThemes(ThemesItemType::CARD_FRONT); });
    _originalZoom = Level();
    SetZoomFocus(0);
    _view.zoomSlider->changed = [this](float value) { ChangeZoomLevel(static_cast<int>(value)); };
    const Color badge = Screen().BackgroundSetup->playModeBadgeForegroundColor;
    _view.zoomPanelBg->SetColor({badge.b, badge.g, badge.r, 0.4f});
    Registry().GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::ZOOM_PANEL);
}

void ZoomUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    _originalZoom = static_cast<const ZoomUiManager&>(predecessor)._originalZoom;
}

void ZoomUiManager::ChangeZoomLevel(int level) {
    if (level == Level() || level < SMALLEST || level > LARGEST) return;
    Screen().PlaySFX(level > Level() ? SoundableActions::ZOOM_IN : SoundableActions::ZOOM_OUT);
    Registry().OptionsManager->SetZoomLevel(level);
    SetZoomFocus(BUTTON_FADE);
    Screen().BuildLayout(false, false, false);
}

void ZoomUiManager::SetZoomFocus(float seconds) {
    const int level = Level();
    _view.zoomLevelValue->SetText((level > 0 ? "+" : "") + std::to_string(level));
    _view.zoomLevelValue->Rect().SetX(level == 0 ? 0 : -5);
    _view.zoomSlider->Set(static_cast<float>(level));
    _view.zoomIn.button->SetInteractable(level < LARGEST);
    _view.zoomOut.button->SetInteractable(level > SMALLEST);
    const Ref<Image> in = _view.zoomIn.icon, out = _view.zoomOut.icon;
    _buttonsFade.Stop();
    _buttonsFade =
        Start(Tween(seconds, [=, from = Vector2{in->GetColor().a, out->GetColor().a}](float share) {
            in->SetAlpha(Lerp(from.x, level < LARGEST ? 1 : UNAVAILABLE, share));
            out->SetAlpha(Lerp(from.y, level > SMALLEST ? 1 : UNAVAILABLE, share));
        }));
}

void ZoomUiManager::CloseSelf() {
    const Singletons& registry = Registry();
    if (Level() != _originalZoom)
        registry.WendleEventManager->SendFeatureUse(WendleFeatureCategory::OPTION_CHANGE, "ZOOM",
                                                    std::to_string(Level()));
    registry.GameCanvasUIManager->ZoomPanelClosed();
    AbstractUiWindow::CloseSelf();
}
