#include "assist/windows/MWCantRefillNowPopupUiConnector.h"

#include "assist/wand/MWUiManager.h"
#include "core/Singletons.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {
constexpr FontType FONT = FontType::FOURTH_INSTANTIATED;
}  // namespace

AbstractUiWindow& MWCantRefillNowPopupUiConnector::Build(Object& parent, bool) {
    const kit::Panel popup =
        kit::AddPopup(parent, "WandCooldown", true, CurrentLocalization()->WandCooldownWidth);
    // A night sky takes the place of the title.
    Object& night = kit::Wants(*popup.title->GetObject().Parent(), {0, 300});
    night.Remove(*night.Get<Image>());
    kit::Shade(kit::AddRounded(night, 44, kit::look::WHITE, kit::Corners::TOP), Color::Hex(0x351A5E),
               Color::Hex(0x6B45A8));
    kit::AddGlow(night, 280, kit::look::GOLD.WithAlpha(0.5f));
    kit::AddPicture(night, "wand/wand.svg", {240, 240});
    kit::AddSparkle(night, {-230, -40}, 44);
    kit::AddSparkle(night, {190, 70}, 56);
    kit::AddSparkle(night, {270, -20}, 28);
    View view;
    view.comeBackInMessageText = kit::AddText(*popup.body, "Message", kit::Role::BODY);
    view.timerText = kit::AddText(*popup.body, "Timer", kit::Role::HEADLINE);
    view.close = kit::AddButton(*popup.body, "Close", kit::ButtonKind::WHITE);
    return popup.window->Add<MWCantRefillNowPopupUiConnector>(view);
}

void MWCantRefillNowPopupUiConnector::Initialize(WindowType) {
    WindowTexts::SetText(_view.comeBackInMessageText, CurrentLocalization()->NextMagicWandsAvailableIn, FONT);
    Bind(
        _view.close, CurrentLocalization()->Close, [this] { CloseSelf(); }, FONT);
    Start(Countdown());
}

Routine MWCantRefillNowPopupUiConnector::Countdown() {
    for (int left; (left = MWUiManager::SecondsOfCooldownLeft()) > 0;) {
        WindowTexts::SetText(_view.timerText, CurrentLocalization()->MagicWandCooldownCountdown(left), FONT);
        co_await Seconds(1);
    }
    Registry().GameCanvasUIManager->mwUiManager->SetMenuBarMWButtonInteractivity(true);
    CloseSelf();
}
