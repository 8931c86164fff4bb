/*
 * Shows a popup with a picture of a card growing larger, a zoom button and a close button. Build
 * makes the parts and passes them on in a View; Initialize adds the texts, binds both buttons and
 * fades the window in. The zoom button closes at once and opens the zoom window, while the close
 * button fades out first. The flag _startClosing records that this fade has begun, and a window
 * that takes over from this one reads it.
 */
#include "tutorials/windows/rules/UserInterfaceTutorialUiManager.h"

#include "board/views/CardPicture.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/kit/showpieces/Hand.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr Vector2 MIDDLE{0.5f, 0.5f};
constexpr float FADE_IN_DELAY = 0.5f, FADE_IN = 0.5f, FADE_OUT = 0.3f;

// A small card, the button, and the same card, larger.
Button& AddZoomPicture(Object& body) {
    Object& felt = kit::Wants(kit::Filling(body, "Picture"), {0, 370});
    kit::Shade(kit::AddRounded(felt, 26, kit::look::WHITE), Color::Hex(0x1F7A6B), kit::look::GREEN);
    // The small card spans -325 to -205 and the large one 140 to 350. The button, from -117 to 53,
    // leaves gaps of 88 and 87. AlongReading mirrors the places, so the small card comes first in
    // either reading direction.
    for (const auto& [x, width] : {std::pair(-265.0f, 120.0f), std::pair(245.0f, 210.0f)}) {
        kit::Pinned(felt, "Card", MIDDLE, {kit::AlongReading(x), 0}, {width, width * 1.4f})
            .Add<CardPicture>()
            .SetSprite(Sprite::Load("cards/fronts/19/QH.svg"));
    }
    Object& zoom = kit::Pinned(felt, "Zoom", MIDDLE, {kit::AlongReading(-32), 0}, {170, 170});
    kit::Shade(kit::AddDisc(zoom, kit::look::WHITE), kit::look::GOLD, Color::Hex(0xF5A623));
    kit::AddIcon(zoom, "zoom-in", kit::look::ON_GOLD, 96);
    kit::AddHand(zoom, 130).Rect().SetPosition({26, -48});
    return zoom.Add<Button>();
}

}  // namespace

AbstractUiWindow& UserInterfaceTutorialUiManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel popup = kit::AddPopup(parent, "ZoomIntroduction", true, isPortrait ? 900 : 1100);
    View view;
    view.isPortrait = isPortrait;
    view.canvasGroup = popup.window->Add<Group>();
    view.zoomHeader = popup.title;
    view.zoomDescription = kit::AddText(*popup.body, "Description", kit::Role::BODY);
    view.zoom = AddZoomPicture(*popup.body);
    view.close = kit::AddCloseButton(popup, isPortrait);
    return popup.window->Add<UserInterfaceTutorialUiManager>(view);
}

void UserInterfaceTutorialUiManager::Initialize(WindowType windowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    const bool isNews = windowType == WindowType::USER_INTERFACE_NEW_FEATURES_V176;
    WindowTexts::SetText(_view.zoomHeader, texts.Zoom, FontType::FOURTH);
    WindowTexts::SetText(
        _view.zoomDescription,
        isNews ? texts.AddedAnOptionToChangeTheCardsSize(_view.isPortrait) : texts.ChangeCardSize,
        FontType::FOURTH);
    // News keeps its description in every language. Otherwise the description is hidden where the
    // language has no translation for it.
    _view.zoomDescription->GetObject().SetActive(isNews || texts.LanguageHasZoomTranslations());
    Bind(_view.zoom, [this] { ZoomButtonClicked(); });
    Bind(_view.close, texts.Close, [this] { CloseWithFade(); });
    // The fade waits half a second and lasts another half, so the window is fully visible after
    // about one second.
    FadeIn(_view.canvasGroup, FADE_IN, FADE_IN_DELAY);
}

void UserInterfaceTutorialUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    // The cast is unchecked, so the predecessor must be of this same class. If it was already
    // fading out, this window closes too instead of appearing again.
    if (static_cast<const UserInterfaceTutorialUiManager&>(predecessor)._startClosing) CloseSelf();
}

void UserInterfaceTutorialUiManager::ZoomButtonClicked() {
    CloseSelf();
    Registry().WindowManager->OpenWindow(WindowType::ZOOM, true);
}

void UserInterfaceTutorialUiManager::CloseWithFade() {
    // The exchange sets the flag and returns its old value, so a second tap during the fade does
    // nothing.
    if (std::exchange(_startClosing, true)) return;
    // This has to come before Start, or it would stop the new fade as well.
    StopAll();  // it may still be fading in
    Start(CloseWithFadeCoroutine());
}

Routine UserInterfaceTutorialUiManager::CloseWithFadeCoroutine() {
    // The fade begins at the present opacity: a window caught at 0.4 goes from 0.4 to 0 without
    // first jumping to 1.
    co_await CorvelCommon::FadeCanvasGroup(_view.canvasGroup, FADE_OUT, _view.canvasGroup->Alpha(), 0, 0);
    CloseSelf();
}
