#include "endgame/windows/result/RateUsUiManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "endgame/windows/result/EndGameUIManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"
#include "ui/kit/showpieces/PrizePanel.h"
#include "ui/windowing/WindowTexts.h"

namespace {
constexpr float FADE = 0.4f;
constexpr Vector2 PANEL{900, 800}, TOP{0.5f, 1};
}  // namespace

// The panel is dark, since the languages write this text in pale colours.
AbstractUiWindow& RateUsUiManager::Build(Object& parent, bool) {
    Object& window = *kit::AddDimmer(parent, "RateUs").window;
    Object& panel = kit::Pinned(window, "Panel", {0.5f, 0.5f}, {}, PANEL);
    Object& stage = kit::AddPrizePanel(panel);
    Object& stars = kit::Pinned(stage, "Stars", TOP, {0, -170}, {});
    kit::AddGlow(stars, 700, kit::look::GOLD.WithAlpha(0.35f));
    for (const float place : {-2.0f, 2.0f, -1.0f, 1.0f, 0.0f}) {
        Rectangle& star = kit::AddEmblem(stars, "star", 156 - 22 * std::abs(place)).Rect();
        star.SetPosition({place * 132, -10 * place * place});
        star.SetAngle(-9 * place);
    }
    View view;
    view.canvasGroup = window.Add<Group>();
    view.rateUsText =
        kit::AddLabel(kit::Filling(panel, "Words", {70, 70, 280, 210}), "Text", 42, kit::look::GOLD);
    view.rateUsText->SetWrapping(true);
    view.rateUs = kit::AddButton(kit::Pinned(panel, "Place", {0.5f, 0}, {0, 122}, {560, 124}), "RateUs",
                                 kit::ButtonKind::GOLDEN);
    view.close = kit::AddRoundButton(kit::AlongReading(kit::Pinned(panel, "Corner", {1, 1}, {-78, -78}, {})),
                                     "Close", "x");
    return window.Add<RateUsUiManager>(view);
}

void RateUsUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.rateUsText, texts.RateUsDescription);
    _view.rateUsText->SetLineSpacing(-15);
    Bind(_view.rateUs, texts.RateUsButtonText, [this] { RateUsClicked(); });
    Bind(_view.close, [this] { CloseSelf(); });
    CorvelCommon::SetTextFieldVerticalAlignment(_view.rateUs.text);
    FadeIn(_view.canvasGroup, FADE);
}

void RateUsUiManager::RateUsClicked() {
    if (auto* screen = Registry().EndGameUIManager.get()) screen->RateUsClicked();
    AbstractUiWindow::CloseSelf();
}

void RateUsUiManager::CloseSelf() {
    if (auto* screen = Registry().EndGameUIManager.get()) screen->RateUsClosed();
    AbstractUiWindow::CloseSelf();
}
