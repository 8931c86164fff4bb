#include "ads/placeholders/PlaceholderScreen.h"

#include "ads/MonetizationManager.h"
#include "core/EditionSettings.h"
#include "core/Singletons.h"
#include "runtime/device/Device.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"

namespace {

// Grey, so that nobody takes it for a part of the game.
constexpr Color SLATE = Color::Hex(0x2B323C);
constexpr Color DARK_SLATE = Color::Hex(0x161A20);
constexpr Color PALE = Color::Hex(0xAEB8C6);
// Anchors are fractions of the parent, so this is its centre, and {1, 1} below is the upper right
// corner.
constexpr Vector2 MIDDLE = {0.5f, 0.5f};

// The parent of everything built here. It is dereferenced unchecked, so the game's canvas has to
// exist first.
Object& Screen() { return *Registry().InspectorData->gameAreaCanvasRT; }

// Editions without a mediation have "none" for its units.
bool IsUnit(const std::string& id) { return !id.empty() && id != "none"; }

Text& AddLine(Object& parent, const std::string& name, Vector2 position, float size, Color color,
              const std::string& words) {
    // The box is one and a half times as high as the text: a size of 76 gives 114.
    Text& line =
        kit::AddLabel(kit::Pinned(parent, name, MIDDLE, position, {900, size * 1.5f}), "Text", size, color);
    line.SetText(words);
    return line;
}

void AddAnswer(Object& row, const std::string& words, kit::ButtonKind kind, std::function<void()> handler) {
    const kit::TextButton button = kit::AddButton(row, words, kind);
    button.text->SetText(words);
    button.button->AddHandler(std::move(handler));
}

}  // namespace

// One usable unit of any format is enough.
bool PlaceholderScreen::HasAdmobUnits() const {
    const EditionSettings& settings = EditionSettings::Current();
    return IsUnit(settings.AdmobDefaultInterstitialAdId) || IsUnit(settings.AdmobDefaultRewardedAdId) ||
           IsUnit(settings.AdmobDefaultBannerAdId);
}

bool PlaceholderScreen::HasLevelPlayUnits() const {
    const EditionSettings& settings = EditionSettings::Current();
    // Units alone don't suffice: the edition must also use LevelPlay. No banner is asked about, as
    // that mediation has none here.
    return MonetizationManager::IsEditionWithLevelPlay() &&
           (IsUnit(settings.IronsourceDefaultInterstitialAdId) ||
            IsUnit(settings.IronsourceDefaultRewardedAdId));
}

// --- Ads that fill the screen

Text& PlaceholderScreen::OpenAd(const std::string& emblem, std::function<void()> closed) {
    Object& ad = kit::Filling(Screen(), "PlaceholderAd");
    // Kept so that the close button can remove the ad later.
    _ad = ad;
    kit::Shade(ad.Add<Image>(kit::look::WHITE), SLATE, DARK_SLATE);
    Object& disc = kit::Pinned(ad, "Disc", MIDDLE, {0, 170}, {380, 380});
    kit::AddDisc(disc, Color::Hex(0xFFFFFF, 0.08f));
    kit::AddEmblem(disc, emblem, 220);
    AddLine(ad, "Headline", {0, -110}, 76, kit::look::WHITE, "Advertisement");

    Object& corner = kit::Pinned(ad, "Corner", {1, 1}, {-110, -110}, {124, 124});
    kit::AddDisc(corner, Color::Hex(0xFFFFFF, 0.14f));
    kit::AddIconButton(corner, "CloseAd", "x", kit::look::WHITE)
        .button->AddHandler([this, closed = std::move(closed)] {
            // The countdown writes to a text inside the ad, so it has to stop before the ad is
            // destroyed. Closing early therefore also forfeits the reward, because earned is never
            // reached.
            _countdown.Stop();
            _ad->Destroy();
            // Called last, when the screen is free again for whatever the caller does next.
            closed();
        });
    // Returned empty: an interstitial writes one fixed line into it, a rewarded ad its countdown.
    return AddLine(ad, "Remark", {0, -210}, 42, PALE, "");
}

void PlaceholderScreen::ShowInterstitial(std::function<void()> closed) {
    OpenAd("megaphone", std::move(closed)).SetText("Close it to go on to your game");
}

void PlaceholderScreen::ShowRewarded(std::function<void()> earned, std::function<void()> closed) {
    // The ad is opened first, because the countdown needs the text that OpenAd returns.
    _countdown = Start(CountDown(OpenAd("wrapped-gift", std::move(closed)), std::move(earned)));
}

// The parameters are taken by value because the routine goes on after its caller has returned, and
// references to the caller's temporaries would be left dangling.
Routine PlaceholderScreen::CountDown(Ref<Text> remark, std::function<void()> earned) {
    // Each number stands for one second. With a constant of 3 the text would go 3, 2, 1, and the
    // reward would follow after the third second.
    for (int left = SECONDS_OF_REWARDED_AD; left > 0; --left) {
        remark->SetText("Reward in " + std::to_string(left) + " s");
        co_await Seconds(1);
    }
    remark->SetText("Reward earned");
    remark->SetColor(kit::look::GOLD);
    // The ad stays open after this. The player closes it separately, so earned comes before
    // closed.
    earned();
}

// --- The banner

void PlaceholderScreen::ShowBanner(bool isAtTop, float heightInPixels) {
    // Built only on the first call or after HideBanner. Otherwise the existing banner is just
    // moved and resized.
    if (!_banner) {
        Object& banner = kit::Filling(Screen(), "PlaceholderBanner");
        _banner = banner;
        banner.SetSiblingIndex(Registry().UIManager->blackPanelGO->SiblingIndex());
        banner.Add<Image>(SLATE);
        kit::AddEmblem(kit::Pinned(banner, "Emblem", MIDDLE, {-170, 0}, {76, 76}), "megaphone", 76);
        AddLine(banner, "Headline", {50, 0}, 44, PALE, "Advertisement");
    }
    // The height becomes a share of the screen, to be used as anchors: 150 of 2400 pixels is
    // 0.0625, so a banner at the top spans 0.9375 to 1 and one at the bottom 0 to 0.0625. Both
    // heights must be in the same pixels.
    const float share = heightInPixels / Device::Current().ScreenSize().y;
    _banner->Rect().SetAnchors({0, isAtTop ? 1 - share : 0}, {1, isAtTop ? 1 : share});
}

void PlaceholderScreen::HideBanner() {
    // ShowBanner relies on the reference testing as empty after this, so that it builds a new
    // banner.
    if (_banner) _banner->Destroy();
}

// --- The form of consent

void PlaceholderScreen::ShowConsentForm(std::function<void(bool)> answered) {
    // A second request replaces a form that is still open, and the callback of the first is then
    // never called.
    if (_form) _form->Destroy();
    const kit::Panel form = kit::AddPopup(Screen(), "PlaceholderConsent");
    _form = form.window;
    kit::AddText(*form.body, "Headline", kit::Role::HEADLINE).SetText("Your privacy");
    kit::AddText(*form.body, "Question", kit::Role::BODY)
        .SetText("This game is paid for by ads. May our partners use your data to choose ads that suit you?");
    kit::AddText(*form.body, "Remark", kit::Role::QUIET)
        .SetText("You can change this in the options at any time.");
    // Makes one handler for each answer. Everything is captured by value, since the buttons are
    // pressed long after this method has returned, and both need their own copy of the callback.
    const auto answer = [this, answered](bool agrees) {
        return [this, answered, agrees] {
            // The form goes before the answer is passed on, so the callback may open another form
            // without having it destroyed here.
            _form->Destroy();
            answered(agrees);
        };
    };
    Object& row = kit::AddButtonRow(*form.body);
    AddAnswer(row, "Decline", kit::ButtonKind::WHITE, answer(false));
    AddAnswer(row, "Agree", kit::ButtonKind::GOLDEN, answer(true));
}
