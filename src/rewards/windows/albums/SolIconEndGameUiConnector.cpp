#include "rewards/windows/albums/SolIconEndGameUiConnector.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "endgame/EndGameUiData.h"
#include "rewards/albums/SolStoriesManager.h"
#include "runtime/scene/Tween.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

namespace look = kit::look;
using enum SolStoriesPieceRevealType;

constexpr float DELAY_BEFORE_STARTING = 0.8f, FILL_RADIAL_DURATION = 0.6f;
constexpr float GROW_SCALE = 1.2f, GROW_LARGE_SCALE = 1.3f, GROW_DURATION = 0.35f;
// The frames of the glow are sizes of one picture.
constexpr float GLOW_FRAMES[] = {0.5f, 0.65f, 0.8f, 0.92f, 1.02f, 1.1f, 1.14f, 1.1f, 1.05f, 1};
constexpr float INTERVAL_BETWEEN_GLOW_FRAMES = 0.06f;
constexpr Color GREY = Color::Hex(0x5B736F, 0.7f), SIGN = Color::Hex(0xE0484E);

const SolStoriesEndGameUiData& Data() { return *Screen().EndGameUiData->SolStoriesEndGameUiData; }

float FillBefore() {
    return static_cast<float>(Data().RevealedPiecesIds.size()) / SolStoriesAlbumSetup::PIECES;
}

float FillAfter() {
    return FillBefore() + (Data().ShouldRevealPiece() ? 1.0f / SolStoriesAlbumSetup::PIECES : 0);
}

Routine Pulse(Ref<Object> rt, float growScale) {
    co_await CorvelCommon::ChangeScaleGradually(rt, GROW_DURATION, growScale, growScale,
                                                Easing(Ease::OUT_BACK));
    co_await CorvelCommon::ChangeScaleGradually(rt, GROW_DURATION, 1, 1, Easing(Ease::IN_BACK));
}

}  // namespace

SolIconEndGameUiConnector& SolIconEndGameUiConnector::Build(Object& button, Object& picture, Object& light,
                                                            Text& caption, float bubbleRise) {
    auto& made = button.Add<SolIconEndGameUiConnector>();
    made._solIconText = caption;
    made._whole = picture;
    made._bubbleRise = bubbleRise;
    made._rays = kit::AddRays(light, 250, look::GOLD);
    made._glowImage = kit::AddGlow(light, 250, look::GOLD);
    Object& icon = kit::Filling(picture, "Icon");
    made._solIcon = icon;
    constexpr Edges RING{-6, -6, -6, -6}, DISC{10, 10, 10, 10};
    const SpritePtr ring = Sprite::Load("story_cards/ring.svg");
    made._emptyBar = kit::Filling(icon, "EmptyRing", RING);
    made._emptyBar->Add<Image>(ring, look::WHITE.WithAlpha(0.22f));
    made._fillImage = kit::Filling(icon, "Fill", RING).Add<Image>(ring, look::GOLD);
    kit::AddDisc(kit::Filling(icon, "Disc", DISC), look::PANEL);
    kit::AddEmblem(icon, "framed-picture", 54);
    made._grey = kit::AddDisc(kit::Filling(icon, "Grey", DISC), GREY).GetObject();

    Object& sign = kit::Pinned(icon, "Completed", {1, 1}, {-6, -10}, {46, 46});
    kit::AddDisc(sign, SIGN);
    kit::AddIcon(sign, "check", look::WHITE, 30);
    made._signGrey = kit::AddDisc(kit::Filling(sign, "Grey"), GREY).GetObject();
    made._cardCompletedSign = sign.Add<Group>();
    // The bubble reaches over the neighbouring buttons.
    picture.Add<Group>().SetTakesTaps(false);
    button.Get<Button>()->AddHandler([&made] { made.IconClicked(); });
    return made;
}

void SolIconEndGameUiConnector::Initialize() {
    _cardCompletedSign->SetAlpha(0);
    if (_messageBubble) _messageBubble->GetObject().Destroy();
    _rays->GetObject().SetActive(false);
    _solIcon->Rect().SetScale(1);
    _glowImage->GetObject().SetActive(false);
    _emptyBar->SetActive(true);
    SetFill(0);
    StopHighlightSolIconCoroutine();
    SetGrey(_isGrey);
}

void SolIconEndGameUiConnector::ShowSolIcon() {
    const SolStoriesEndGameUiData& data = Data();
    Initialize();
    if (data.PhaseType == SolStoriesPhaseType::ALL_ALBUMS_COMPLETED) {
        SetFill(1);
    } else if (data.PhaseType == SolStoriesPhaseType::INTRODUCTION ||
               data.PhaseType == SolStoriesPhaseType::NEW_STORIES_UNLOCKED) {
        _presentation = Start(ShowIntro());
    } else if (!data.IsFirstDisplay) {
        _cardCompletedSign->SetAlpha(data.ShouldShowAddToAlbumButton ? 1 : 0);
        SetFill(FillAfter());
    } else if (data.CardDisplayType != CARD_ALREADY_WAS_REVEALED ||
               Screen().GameCanvasUiData.WasSolReminderAnimationShown) {
        _presentation = Start(ShowRegular());
    } else {
        _reminder = Start(HighlightSolIcon());
    }
}

Routine SolIconEndGameUiConnector::ShowFirstPieceProgressCoroutine() {
    // A routine that is still running would light the rays or the sign again.
    _presentation.Stop();
    _rayRotation.Stop();
    Initialize();
    co_await Seconds(4);
    _presentation = Start(ShowRegular());
}

void SolIconEndGameUiConnector::StopHighlightSolIconCoroutine() {
    _reminder.Stop();
    _reminderPulse.Stop();
    _glowImage->SetAlpha(1);
    _whole->Rect().SetScale(1);
}

void SolIconEndGameUiConnector::IconClicked() {
    StopHighlightSolIconCoroutine();
    Registry().SolStoriesCardsManager->SolStoriesButtonClicked();
}

void SolIconEndGameUiConnector::SetGrey(bool isGrey) {
    _isGrey = isGrey;
    _solIconText->SetColor(isGrey ? look::QUIET_TEXT : look::WHITE);
    _grey->SetActive(isGrey);
    _signGrey->SetActive(isGrey);
}

// --- The presentations

Routine SolIconEndGameUiConnector::ShowRegular() {
    SetFill(FillBefore());
    co_await Seconds(DELAY_BEFORE_STARTING);
    if (Data().ShouldRevealPiece()) co_await FillProgressCircle(FillBefore(), FillAfter());
    if (!Data().ShouldShowAddToAlbumButton) co_return;
    co_await Seconds(1);
    co_await RunGlowAnimation(true);
    co_await CorvelCommon::FadeImage(_glowImage, 0.1f, 1, 0, 0);
    _glowImage->GetObject().SetActive(false);
    co_await CorvelCommon::FadeCanvasGroup(_cardCompletedSign, 0.3f, 0, 1, 0.05f);
}

Routine SolIconEndGameUiConnector::ShowIntro() {
    _emptyBar->SetActive(false);
    co_await Seconds(DELAY_BEFORE_STARTING + 0.4f);
    co_await FillProgressCircle(0, 1);
    if (Data().PhaseType == SolStoriesPhaseType::NEW_STORIES_UNLOCKED) ShowBubble();
    co_await RunGlowAnimation(false);
    _rays->GetObject().SetActive(true);
    co_await CorvelCommon::FadeImage(_rays, 1, 0, 1, 0);
    _rayRotation = Start(RotateRays());
    while (true) {
        co_await Seconds(3);
        co_await RunGlowAnimation(false);
    }
}

void SolIconEndGameUiConnector::ShowBubble() {
    constexpr float LONGEST_LINE = 480, MARGIN = 30, DISTANCE = 84, TO_EDGE = 115;
    const kit::Tooltip tip = kit::AddTooltip(*_whole, "Bubble", 0);
    WindowTexts::SetText(tip.text, CurrentLocalization()->NewStoriesAreAvailable,
                         FontType::THIRD_INSTANSIATED);
    tip.text->SetAlign(kit::ReadingStart(), VerticalAlign::MIDDLE);
    tip.text->SetColor(look::TEXT);
    auto& column = *tip.object->Get<LayoutGroup>();
    column.margins = {MARGIN, MARGIN, 14, 14};
    column.Changed();
    tip.object->Rect().SetWidth(std::min(tip.text->PreferredSize(-1).x, LONGEST_LINE) + 2 * MARGIN);

    Object& pointer = *tip.object->Find("Arrow");
    Rectangle& arrow = pointer.Rect();
    if (_bubbleRise > 0) {
        tip.object->Rect().SetPivot({1, 0});
        tip.object->Rect().SetPosition({TO_EDGE, _bubbleRise});
        arrow.SetAnchor({1, 0});
        arrow.SetX(-TO_EDGE);
    } else {
        tip.object->Rect().SetPivot({1, 0.5f});
        tip.object->Rect().SetX(-DISTANCE);
        arrow.SetAnchor({1, 0.5f});
        arrow.SetPosition({12, 0});
        arrow.SetAngle(kit::AlongReading(90));
    }
    kit::AlongReading(*tip.object);
    kit::AlongReading(pointer);
    _messageBubble = tip.object->Add<Group>();
    _messageBubble->SetAlpha(0);
    Start(CorvelCommon::FadeCanvasGroup(_messageBubble, 0.5f, 0, 1, 0.5f));
}

Routine SolIconEndGameUiConnector::HighlightSolIcon() {
    _cardCompletedSign->SetAlpha(1);
    SetFill(1);
    co_await Seconds(1);
    Screen().GameCanvasUiData.WasSolReminderAnimationShown = true;
    while (true) {
        _reminderPulse = Start(Pulse(_whole, GROW_LARGE_SCALE));
        co_await Seconds(3);
    }
}

Routine SolIconEndGameUiConnector::RunGlowAnimation(bool shouldPlaySFX) {
    if (shouldPlaySFX) Screen().PlaySFX(SoundableActions::SOL_STORIES_ICON_GLOW);
    Start(Pulse(_solIcon, GROW_SCALE));
    _glowImage->GetObject().SetActive(true);
    _glowImage->SetAlpha(1);
    for (const float size : GLOW_FRAMES) {
        _glowImage->Rect().SetScale(size);
        co_await Seconds(INTERVAL_BETWEEN_GLOW_FRAMES);
    }
}

Routine SolIconEndGameUiConnector::RotateRays() {
    while (true) {
        _rays->Rect().SetAngle(_rays->Rect().Angles().z - 0.5f);
        co_await Seconds(0.02);
    }
}

Routine SolIconEndGameUiConnector::FillProgressCircle(float from, float to) {
    return Tween(FILL_RADIAL_DURATION, [=, this](float t) { SetFill(Lerp(from, to, t)); });
}

void SolIconEndGameUiConnector::SetFill(float amount) { _fillImage->SetFill(Image::Fill::RADIAL, amount); }
