/*
 * Presents the theme reward that a win has unlocked. Build lays out the panel from the data that
 * Levels returns and leaves the view without a reward if there is no picture; Initialize closes
 * such a window at once, and otherwise fills in texts and buttons and starts Open, which moves the
 * badge in while the body fades in. ClaimClicked requests the reward but keeps the window, because
 * the end-of-game screen still copies the picture with CopyReward and then calls FadeOut.
 * CloseClicked leaves the reward unclaimed and opens another window. RewardClaimInProcess, kept in
 * the win's data, blocks both buttons once a claim has begun.
 */
#include "endgame/windows/result/EndGameThemesLevelUnlockedPopupUiManager.h"

#include "ads/MonetizationManager.h"
#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "endgame/EndGameUiData.h"
#include "endgame/windows/result/EndGameUIManager.h"
#include "endgame/windows/result/RewardProgressBar.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardClaimOrigin.h"
#include "rewards/themes/ThemesRewardsEndGameUiData.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "rewards/windows/themes/ThemePictures.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"
#include "ui/kit/showpieces/PrizePanel.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/widgets/StarsAnimationUiConnector.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

using Popup = EndGameThemesLevelUnlockedPopupUiManager;
using kit::Pinned;

// Before its flight the badge swells from 1 to 1.6 and shrinks back to 1; it rests on the panel at
// 1.9.
constexpr float BADGE_GROWN = 1.6f, BADGE_LANDED = 1.9f;  // scales
constexpr float BADGE_SCALE_DURATION = 0.25f, BADGE_MOVE_DURATION = 0.6f, BODY_FADE = 0.5f;
constexpr Vector2 MIDDLE{0.5f, 0.5f}, CLAIM{520, 128};

// Positions are from the middle of the panel.
struct Design {
    Vector2 panel, rewardSize, reward, badge, header, claim;
};
// clang-format off
constexpr Design PORTRAIT_FRONTS    {{889, 1250}, {740, 512}, {0, -40},  {0, 600},   {0, 366},  {0, -490}};
constexpr Design PORTRAIT_BACK      {{889, 1250}, {512, 512}, {0, -60},  {0, 600},   {0, 366},  {0, -490}};
// The higher picture makes the panel 232 higher, and what hangs near its edges moves along: the
// badge stays 25 below the top (625 - 600 and 741 - 716), the button 135 above the bottom (625 -
// 490 and 741 - 606).
constexpr Design PORTRAIT_BACKGROUND{{889, 1482}, {512, 766}, {0, -56},  {0, 716},   {0, 490},  {0, -606}};
// The reward takes the left half, while badge, texts and button share a column around x = 390.
constexpr Design LANDSCAPE_CARDS    {{1560, 860}, {740, 512}, {-350, 0}, {390, 250}, {390, 10}, {390, -270}};
constexpr Design LANDSCAPE_TABLE    {{1560, 860}, {468, 700}, {-350, 0}, {390, 250}, {390, 10}, {390, -270}};
// clang-format on

const Design& DesignFor(ThemesItemType type, bool isPortrait) {
    // Backgrounds come first because they have a design of their own in both orientations. Fronts
    // and backs differ in portrait only, where whatever isn't a front gets the design for the
    // back.
    if (type == ThemesItemType::BACKGROUND) return isPortrait ? PORTRAIT_BACKGROUND : LANDSCAPE_TABLE;
    if (!isPortrait) return LANDSCAPE_CARDS;
    return type == ThemesItemType::CARD_FRONT ? PORTRAIT_FRONTS : PORTRAIT_BACK;
}

// What the last win changed on the ladder of themes; null unless it brought a reward.
ThemesRewardsEndGameUiData* Levels() {
    // Looked up anew at each call. There may be no win, and a win may have no part in the ladder,
    // so both are tested.
    const auto& win = Registry().UIManager->EndGameUiData;
    ThemesRewardsEndGameUiData* levels = win ? win->LevelsEndGameUiData.get() : nullptr;
    return levels && levels->RewardUiData ? levels : nullptr;
}

// The flight may still be running behind this window, or its screen may not exist.
void EndFlight() {
    if (auto* screen = Registry().EndGameUIManager.get()) screen->EndLevelProgressBarAndCardsAnimations();
}

// Lays the cards out as a fan; a single card stands upright and larger.
void AddCards(Object& area, const std::vector<SpritePtr>& sprites) {
    // One card measures 360 x 504, which just fits an area 512 high; the cards of a fan measure
    // 252 x 352.8.
    const Vector2 size = Vector2{240, 336} * (sprites.size() == 1 ? 1.5f : 1.05f);
    // Counts in card steps from the middle of the fan: four cards stand at -1.5, -0.5, 0.5 and
    // 1.5, a single one at 0. The list must not be empty, or size() - 1 would wrap round; Build
    // checks this beforehand.
    float place = -static_cast<float>(sprites.size() - 1) / 2;
    for (const SpritePtr& sprite : sprites) {
        // With four cards x is -156, -52, 52 and 156, and y is 7.5 for the outer and 27.5 for the
        // inner cards, which gives the arch.
        Object& card = Pinned(area, "Card", MIDDLE,
                              {place * 104, sprites.size() == 1 ? 0 : 30 - 10 * place * place}, size);
        // Turns the first of four cards by 15 degrees and the last by -15. The step to the next
        // place happens here, so the position above has to be worked out first.
        card.Rect().SetAngle(-10 * place++);
        card.Add<Image>(sprite);
    }
}

void AddTable(Object& area, const ThemesItemUiData& item) {
    constexpr float FRAME = 12;
    kit::AddShadow(area);
    kit::AddRounded(kit::Filling(area, "Frame"), FRAME, kit::look::PANEL);
    // The inset of 12 on each side leaves the rounded panel visible as a frame.
    Object& window = kit::Filling(area, "Window", {FRAME, FRAME, FRAME, FRAME});
    // The table may be higher than the window, so just the share that fits is drawn, from the
    // bottom up: a table 1.25 times as high shows its lowest 0.8.
    Object& table = theme_pictures::AddTablePlace(window, item);
    // A mask would stay upright while the claimed table turns on its way.
    table.Add<Image>(item.PreviewSprites.front(), item.PreviewSpriteColor)
        .SetFill(Image::Fill::FROM_BOTTOM, window.Rect().Height() / table.Rect().Height());
}

// Light, caption and stars are placed beside the reward object, not inside it, so a clone of the
// reward carries nothing but the cards or the table.
void AddReward(Popup::View& view, Object& panel, Object& stage, const Design& design,
               const ThemesItemUiData& item) {
    Object& light = Pinned(stage, "Light", MIDDLE, design.reward, {});
    kit::AddRays(light, 1500, Color::Hex(0xDFFFEF, 0.24f));
    kit::AddGlow(light, 1000, Color::Hex(0xFFE9A0, 0.5f));
    view.reward = Pinned(panel, "Reward", MIDDLE, design.reward, design.rewardSize);
    if (item.ThemesItemSetup.ItemType == ThemesItemType::BACKGROUND) {
        AddTable(*view.reward, item);
    } else {
        AddCards(*view.reward, item.PreviewSprites);
    }
    // Centred 280 below the reward and 68 high, the chip spans 246 to 314 and so overlaps the
    // lower edge of a picture 512 high, at 256, by 10. It is built for every reward and merely
    // hidden when not needed, so its text can be set without a test.
    Object& chip = Pinned(panel, "LargeCards", MIDDLE, design.reward - Vector2{0, 280}, {360, 68});
    kit::AddRounded(chip, 32, kit::look::DIMMER);
    view.largeCardsText =
        kit::AddLabel(kit::Filling(chip, "Words", {20, 20, 0, 0}), "Text", 34, kit::look::WHITE);
    chip.SetActive(item.LargeCardsSet);

    view.stars = StarsAnimationUiConnector::AddRound(
        Pinned(panel, "Stars", MIDDLE, design.reward, design.rewardSize + Vector2{60, 40}));
}

}  // namespace

AbstractUiWindow& Popup::Build(Object& parent, bool isPortrait) {
    // The flight stays in sight until the body fades in, but takes no more taps.
    Object& window = kit::Filling(parent, "ThemesLevelUnlocked");
    kit::AddTouchArea(window);
    View view;
    const ThemesRewardsEndGameUiData* levels = Levels();
    // The caller needs a window in any case; the missing reward tells Initialize to close it.
    if (!levels || levels->RewardUiData->PreviewSprites.empty()) return window.Add<Popup>(view, isPortrait);

    const Design& design = DesignFor(levels->RewardUiData->ThemesItemSetup.ItemType, isPortrait);
    Object& body = *kit::AddDimmer(window, "Body").window;
    view.body = body.Add<Group>();
    Object& panel = Pinned(body, "Panel", MIDDLE, {}, design.panel);
    AddReward(view, panel, kit::AddPrizePanel(panel), design, *levels->RewardUiData);
    // In landscape 660 around x = 390 reaches from 60 to 720, within the right half that ends at
    // 780.
    const float width = isPortrait ? 790 : 660;
    view.levelUpText =
        kit::AddLabel(Pinned(panel, "LevelUp", MIDDLE, design.header + Vector2{0, 46}, {width, 120}), "Text",
                      82, kit::look::GOLD);
    view.unlockedText =
        kit::AddLabel(Pinned(panel, "Unlocked", MIDDLE, design.header - Vector2{0, 54}, {width, 100}), "Text",
                      42, kit::look::WHITE);
    view.unlockedText->SetWrapping(true);
    view.claim = kit::AddButton(Pinned(panel, "Place", MIDDLE, design.claim, CLAIM), "Claim",
                                kit::ButtonKind::GOLDEN, MonetizationManager::RewardedAdIcon());
    view.claim.text->SetFontSize(52);
    view.slidebox = SlideboxAnimationUiConnector::AddShine(*view.claim.object);
    view.close =
        kit::AddRoundButton(kit::AlongReading(Pinned(panel, "Corner", {1, 1}, {-78, -78}, {})), "Close", "x");
    // A child of the window and not of the body, because it must be visible while the body is
    // still transparent. Added after the body, it is drawn above it.
    view.badge = RewardProgressBar::AddLevelBadge(window, levels->NextRewardNumber, true).Add<Group>();
    view.badgeEndPosition = design.badge;
    return window.Add<Popup>(view, isPortrait);
}

void Popup::Initialize(WindowType) {
    // This closes through the override, which also ends the flight, so the result isn't held up by
    // an empty popup.
    if (!_view.reward) return CloseSelf();
    // A claim was already under way when this window was built. The plain close leaves the
    // end-of-game screen's animations alone.
    if (Levels()->RewardClaimInProcess) return AbstractUiWindow::CloseSelf();
    // ShowRewardClaimedAnimation looks for the popup here, so it is registered after both early
    // exits.
    Registry().EndGameLevelUnlockedPopupUiManager = this;
    const BaseLocalization& texts = *CurrentLocalization();
    const float size = _isPortrait ? texts.LevelUpFontSizePortrait : texts.LevelUpFontSizeLandscape;
    // Scales the built size by the language's share of the layout's portrait size: 90 against 100
    // turns 82 into 73.8. The factor applies to the present size, so it must be applied once per
    // built view.
    _view.levelUpText->SetFontSize(_view.levelUpText->FontSize() * size /
                                   LayoutValues().LevelUpFontSizePortrait);
    // The languages' spacing is meant for a title with far more room round it, so only a quarter is used.
    _view.unlockedText->Rect().SetY(-texts.LevelUpSpacing / 4);
    WindowTexts::SetLabel(_view.levelUpText, texts.NewReward);
    WindowTexts::SetLabel(
        _view.unlockedText,
        texts.LevelRewardUnlocked(Levels()->RewardUiData->ThemesItemSetup.ItemType, !_isPortrait));
    WindowTexts::SetLabel(_view.largeCardsText, texts.LargeCards);
    Bind(_view.claim, texts.Claim, [this] { ClaimClicked(); });
    Bind(_view.close, [this] { CloseClicked(); });
    // A rebuilt window skips the opening: the badge goes straight to its final place and scale,
    // and the body keeps the visibility it was built with.
    if (IsRebuilt()) {
        _view.badge->Rect().SetPosition(_view.badgeEndPosition);
        _view.badge->Rect().SetScale(BADGE_LANDED);
        Shine();
    } else {
        Start(Open());
    }
}

Routine Popup::Open() {
    Registry().UIManager->PlaySFX(SoundableActions::REWARD_POPUP_OPENED);
    // Holds back ClaimClicked until the end of this routine. CloseClicked doesn't ask for it, so
    // the back action works during the opening too.
    _duringPopupFadeIn = true;
    _view.body->SetAlpha(0);
    _view.body->SetTakesTaps(false);
    Rectangle& badge = _view.badge->Rect();
    if (const auto* screen = Registry().EndGameUIManager.get()) {
        // The marker belongs to another window, hence the world position. Without a marker the
        // badge starts where it was built.
        if (const auto marker = screen->NextLevelMarkerPosition()) badge.SetWorldPosition(*marker);
    }
    const Vector2 start = badge.Position();
    co_await GrowBadge(1, BADGE_GROWN, 0, 0.5f);
    co_await GrowBadge(BADGE_GROWN, 1, 0.5f, 1);
    co_await Seconds(0.3);

    // Started without waiting, so the body fades in alongside the badge's flight.
    Start(CorvelCommon::FadeCanvasGroup(_view.body, BODY_FADE, 0, 1, 0.7f * BADGE_MOVE_DURATION));
    const EasingFunction ease = Easing(Ease::IN_OUT_CUBIC);
    // Shares duration and easing with the move below, so both end together.
    Start(CorvelCommon::ChangeScaleGradually(_view.badge->GetObject(), BADGE_MOVE_DURATION, BADGE_LANDED,
                                             BADGE_LANDED, ease));
    co_await CorvelCommon::MoveRTWithEasing(_view.badge->GetObject(), start, _view.badgeEndPosition - start,
                                            BADGE_MOVE_DURATION, ease);
    // Sets the exact end, whatever the last step of the move left.
    badge.SetPosition(_view.badgeEndPosition);
    // The close button works from here on, the claim button half a second later.
    _view.body->SetTakesTaps(true);
    co_await Seconds(0.5);
    _duringPopupFadeIn = false;
    Shine();
}

void Popup::Shine() {
    _view.stars->StartStarsSparkle();
    _view.slidebox->RunSlideboxAnimation(false, 1, 6);
}

Routine Popup::GrowBadge(float fromScale, float toScale, float fromAlpha, float toAlpha) {
    // Values are written before the test for the end, and progress is clamped, so the last pass
    // lands exactly on toScale and toAlpha.
    for (const Span span(BADGE_SCALE_DURATION);;) {
        const float done = Clamp01(span.Progress());
        _view.badge->Rect().SetScale(Lerp(fromScale, toScale, done));
        _view.badge->SetAlpha(Lerp(fromAlpha, toAlpha, done));
        if (span.IsOver()) co_return;
        co_await NextFrame();
    }
}

void Popup::ClaimClicked() {
    if (Levels()->RewardClaimInProcess || _duringPopupFadeIn) return;
    // Set before EndFlight, which may reach ProgressBarFadeOutFinished; that method opens this
    // popup unless it finds the flag. A popup rebuilt during the claim reads it as well.
    Levels()->RewardClaimInProcess = true;
    EndFlight();
    Registry().RewardsManager->LevelRewardClaimRequest(Levels()->NextRewardNumber,
                                                       ThemesRewardClaimOrigin::END_GAME_POPUP);
}

void Popup::CloseClicked() {
    // During a claim the window must stay, since its picture is still to be copied.
    if (Levels()->RewardClaimInProcess) return;
    const int level = Levels()->NextRewardNumber, item = Levels()->RewardUiData->ThemesItemSetup.ItemId;
    FirebaseAnalyticsManager& analytics = *Registry().AnalyticsManager;
    analytics.LogCrashlytics("RewardPopup not claimed " + std::to_string(level) + ", " +
                             std::to_string(item));
    Registry().RewardsManager->ThemesRewardsManager->WriteClaimOrSkipSnapshotData(false);
    analytics.SendPlayerAskedNotToClaimReward(level, item);
    CloseSelf();
    Registry().WindowManager->OpenWindow(WindowType::THEMES_REWARD_CAN_BE_CLAIMED_IN_THEMES, true);
}

void Popup::CloseSelf() {
    // Routines stop first so that none touches the view afterwards. EndFlight has to run before
    // the actual close: it may offer to open this popup, and refrains if the window still counts
    // as open.
    StopAll();
    EndFlight();
    AbstractUiWindow::CloseSelf();
}

// The clone gets the same parent, so it lies exactly over the original. Needs a view with a
// reward.
Object& Popup::CopyReward() { return _view.reward->Clone(*_view.reward->Parent()); }

Routine Popup::FadeOut(float duration) {
    // This is a plain function and not a coroutine, so the opening stops and the button vanishes
    // at the call itself. Badge and body fade as two groups because the badge isn't part of the
    // body.
    StopAll();
    _view.claim.object->SetActive(false);
    std::vector<Ref<Group>> groups{_view.body, _view.badge};
    return CorvelCommon::FadeCanvasGroup(std::move(groups), duration, 1, 0, 0);
}
