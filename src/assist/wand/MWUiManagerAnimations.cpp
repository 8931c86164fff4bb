/*
 * Plays the wand's animations as coroutines: the flight to a card, the handing out of new wands,
 * and the panel, message and shake for when no move helps. Flight, reward and panel switch their
 * part of the stage on at the start and off at the end, and IsMWAnimationInProcess reads just
 * that, so a part left on would count as still playing. Tweens passed to Start run side by side,
 * while those awaited set the pace. The flight takes two calls: the first lets the wand rise and
 * hover, the second sends it to the card and hides it.
 */
#include <numbers>

#include "assist/MagicWandMode.h"
#include "assist/wand/MWUiManager.h"
#include "board/SoundableActions.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Chance.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "runtime/scene/Tween.h"
#include "runtime/widgets/Button.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using Common = CorvelCommon;

constexpr float PI = std::numbers::pi_v<float>;

// The position that puts the object's pivot on that point of the screen.
Vector2 PositionAt(Object& object, Vector2 world) {
    // Both points are converted to the parent's space and only their difference is added, so it
    // doesn't matter where Position() is measured from. An object at (10, 0) that is seen at (100,
    // 50) and wanted at (130, 90) gets (40, 40).
    const Rectangle& parent = object.Parent()->Rect();
    return object.Rect().Position() + parent.FromWorld(world) -
           parent.FromWorld(object.Rect().WorldPosition());
}

// This is a plain function that returns a routine, so the origin is read at the call. The helper
// takes the way to go, not the destination, hence the subtraction.
Routine MoveTo(Ref<Object> object, Vector2 position, float duration, Ease ease) {
    const Vector2 origin = object->Rect().Position();
    return Common::MoveRTWithEasing(object, origin, position - origin, duration, Easing(ease));
}

// The stage is captured by value because the tween runs on after this function has returned.
Routine Rise(MWStage stage, Vector2 from) {
    return Tween(1, [stage, from](float p) {
        Rectangle& wand = stage.magicWandRT->Rect();
        // The way slows down towards the end: at p = 0.5 the wand has covered 0.875 of it. The
        // sine adds an arc of 80 that is zero at both ends.
        wand.SetPosition(Lerp(from, {}, 1 - std::pow(1 - p, 3.0f)) + Vector2{0, 80 * std::sin(PI * p)});
        // The wand grows from 0 to 1.5 by p = 0.6, then shrinks to 1; both halves give 1.5 where
        // they meet.
        wand.SetScale(p < 0.6f ? 1.5f * p / 0.6f : Lerp(1.5f, 1, (p - 0.6f) / 0.4f));
        stage.wandCanvasGroup->SetAlpha(Clamp01(2 * p));
    });
}

// The duration is for one way. The factor climbs from 0 to 1 at half time and falls back to 0, so
// the object ends at the angle it had at the call.
Routine RotateAndBack(Ref<Object> object, float angle, float duration) {
    const float start = object->Rect().Angles().z;
    return Tween(2 * duration,
                 [=](float p) { object->Rect().SetAngle(start + angle * (1 - std::abs(2 * p - 1))); });
}

Routine PlayParticleSphereBurst(std::vector<Ref<Image>> particles, Vector2 origin, float duration,
                                float radius) {
    std::vector<Vector2> directions;
    for (size_t i = 0; i < particles.size(); ++i) {
        const float depth = Chance::Between(-1, 1);  // of a point on a sphere, seen from the front
        // Seen from the front, a point at depth 0.6 lies 0.8 of the radius from the middle, so
        // with a radius of 120 its particle flies 96. The directions are drawn once, which keeps
        // the paths straight.
        directions.push_back(Chance::UnitVector() * std::sqrt(1 - depth * depth));
    }
    return Tween(duration, [=](float p) {
        for (size_t i = 0; i < particles.size(); ++i) {
            particles[i]->Rect().SetPosition(origin + directions[i] * (p * radius));
            // As a float, PI is slightly too large and the sine ends just below 0, which the clamp
            // catches.
            particles[i]->SetAlpha(Clamp01(std::sin(PI * p)));
        }
    });
}

}  // namespace

// --- The wand that flies

void MWUiManager::ShowMagicWandAppearanceAnimation(MagicWandMode magicWandMode) {
    // The last flight may have left the wand turned and the glow at some size, so both are reset;
    // Rise sets position, scale and alpha itself.
    Object &wand = *stage.magicWandRT, &glow = stage.glowImage->GetObject();
    stage.flight->SetActive(true);
    wand.Rect().SetAngle(0);
    glow.Rect().SetScale(1);
    for (const Ref<Image>& particle : stage.particles) particle->SetAlpha(0);
    stage.glowImage->SetAlpha(0);
    Start(Common::FadeImage(stage.glowImage, 1, 0, 1, 0));
    _glowPulse = Start(Common::PulseRT(glow, 0.2f, 2));
    Start(Rise(stage, PositionAt(wand, ButtonOf(magicWandMode).rectTransform->Rect().WorldPosition())));
}

void MWUiManager::ShowMagicWandMoveToCardAnimation(Vector3 position) {
    stage.flight->SetActive(true);
    Start(Common::FadeImage(stage.glowImage, 0.5f, 1, 0, 0));
    Start(FlyToCard(PositionAt(*stage.magicWandRT, position.Flat())));
}

Routine MWUiManager::FlyToCard(Vector2 target) {
    const Ref<Object> wand = stage.magicWandRT;
    const float side = target.x >= 0 ? 1 : -1;
    // The wand stops half its width short of the card, on the inner side. A target of x = 200 and
    // a width of 100 give 150, with the burst at 230; x = -200 gives -150 and -230.
    target.x -= side * wand->Rect().Width() / 2;
    const Vector2 burst = target + Vector2{side * 80, -50};
    if (side > 0) Start(Common::RotateSetAmount(wand, -80, 0.7f));
    // The wand's middle goes STAR_HEIGHT below the burst, so that its star is level with it.
    const Vector2 beside{target.x, burst.y - MWStage::STAR_HEIGHT};
    co_await MoveTo(wand, beside, 0.7f, Ease::IN_OUT_SINE);
    Screen().PlaySFX(SoundableActions::MW_USE_ON_CARD);
    Start(RotateAndBack(wand, -side * 10, 0.15f));
    // The burst lasts 0.6 seconds and the flick 2 * 0.15, so the wand is still again before it
    // fades.
    co_await PlayParticleSphereBurst(stage.particles, burst, 0.6f, 120);
    co_await Common::FadeCanvasGroup(stage.wandCanvasGroup, 0.15f, 1, 0, 0);
    _glowPulse.Stop();
    stage.flight->SetActive(false);
}

// --- New wands

void MWUiManager::ShowMagicWandRewardAnimation(MagicWandMode magicWandMode) {
    StopAllMWAnimations();  // earlier wands may still be on their way
    const bool isMenuBar = magicWandMode == MagicWandMode::MENU_BAR;
    Start(HandOutWands(ButtonOf(magicWandMode),
                       isMenuBar ? Player()._mwMenuBarRefillAmount : Player()._mwStandaloneRefillAmount));
}

Routine MWUiManager::HandOutWands(Ref<MWButtonUiConnector> button, int count) {
    // HandOutWands only fades its icons out, so those of the last reward are still here.
    for (Image* old : stage.icons->GetAllBelow<Image>()) old->GetObject().Destroy();
    stage.reward->SetActive(true);
    stage.rewardGlowImage->SetAlpha(1);
    const Ref<Object> glow = stage.rewardGlowImage->GetObject();
    glow->Rect().SetScale(1);
    Running rotation = Start(Common::RotateRTContinuously(glow, 20)),
            pulse = Start(Common::PulseRT(glow, 0.1f, 1));
    std::vector<Ref<Image>> icons;
    for (int i = 0; i < count; ++i) {
        Object& icon = icons.emplace_back(stage.AddRewardIcon(i, count))->GetObject();
        icon.Rect().SetScale(0.2f);
        Start(Common::ChangeScaleGradually(icon, 0.3f, 1, 1, Easing(Ease::OUT_BACK)));
    }
    co_await Common::FadeCanvasGroup(stage.rewardCanvasGroup, 0.3f, 0, 1, 0);

    for (size_t i = 0; i < icons.size(); ++i) {
        const Ref<Object> icon = icons[i]->GetObject();
        // The glow needs 0.2 seconds and the last icon is given 0.35, so it is gone before the
        // stage is switched off.
        if (i + 1 == icons.size()) Start(Common::FadeImage(stage.rewardGlowImage, 0.2f, 1, 0, 0));
        // The menu bar's icon sets the final size for both buttons: 40 against an icon of 160
        // gives 0.25.
        const float scale = magicWandMenuBarButtonUiConnector->iconRT->Rect().Width() / icon->Rect().Width();
        Start(MoveTo(icon, PositionAt(*icon, button->iconRT->Rect().WorldPosition()), 0.4f, Ease::IN_BACK));
        Start(Common::ChangeScaleGradually(icon, 0.4f, scale, scale));
        // The flight takes 0.4 seconds, so sound and bounce come just before the icon lands, and
        // the next icon leaves at that moment.
        co_await Seconds(0.35);
        Screen().PlaySFX(SoundableActions::MW_COUNTER_INCREASE);
        Start(Common::BounceRT(button->rectTransform, 1, 0.3f, 0.15f, Ease::IN_OUT_SINE));
        Start(button->AnimateNumber(static_cast<int>(i) + 1));
        Start(Common::FadeImage(icons[i], 0.1f, 1, 0, 0));
    }
    rotation.Stop();
    pulse.Stop();
    button->rectTransform->Rect().SetScale(1);
    stage.reward->SetActive(false);
}

// --- Nothing helps

void MWUiManager::ShowNoAvailableMagicWandsAnimation(MagicWandMode magicWandMode) {
    _shake.Stop();
    const Ref<Object> button = ButtonOf(magicWandMode).rectTransform;
    const Vector2 rest = magicWandMode == MagicWandMode::MENU_BAR ? GetMenuBarMagicWandButtonPosition()
                                                                  : GetStandaloneMagicWandButtonPosition();
    // The swing starts from the resting place and not from where the button is now, so quick
    // presses can't push it away. It goes 18 to the right at p = 0.1, about 14 to the left at p =
    // 0.3, and ends at 0.
    _shake = Start(Tween(0.32f, [=](float p) {
        button->Rect().SetPosition(rest + Vector2{(1 - p) * 20 * std::sin(5 * PI * p), 0});
    }));
    // Another press shakes the button again but leaves a message that is already showing alone.
    if (!_message) _message = Start(ShowMessage());
}

Routine MWUiManager::ShowMessage() {
    noAvailableMWMovesMessageRT->SetActive(true);
    noAvailableMWMovesMessageRT->Rect().SetPosition(
        {0, Screen().GetBottomOffsetForAdBanner() + menuBarRT->Rect().Height() + 30});
    noAvailableMWMovesMessageCanvasGroup->SetAlpha(0);
    WindowTexts::SetText(noAvailableMWMovesMessageText, CurrentLocalization()->ThereArentAnyHelpfulMoves,
                         FontType::PRIMARY);
    co_await Common::FadeCanvasGroup(noAvailableMWMovesMessageCanvasGroup, 0.3f, 0, 1, 0);
    co_await Seconds(1.5);
    co_await Common::FadeCanvasGroup(noAvailableMWMovesMessageCanvasGroup, 0.3f, 1, 0, 0);
    co_await Seconds(0.3);
    noAvailableMWMovesMessageRT->SetActive(false);
}

// --- No move is left: the standalone button comes

void MWUiManager::ShowNoMoreMovesMWStandaloneAppearance() {
    // The panel's active flag is the guard: a second call during the entrance does nothing.
    if (!stage.noMoreMoves->IsSelfActive()) Start(Enter());
}

Routine MWUiManager::Enter() {
    const Ref<MWButtonUiConnector> wand = magicWandStandaloneButtonUiConnector;
    const Ref<Object> button = wand->rectTransform;
    stage.noMoreMoves->SetActive(true);
    button->SetActive(true);
    UpdateMagicWandCounter(MagicWandMode::STANDALONE, false);
    // The button can't be pressed until it has reached its place.
    wand->button->SetInteractable(false);
    // The panel is in both lists, as it comes and goes; the button only appears and its yellow
    // background only vanishes.
    const std::vector<Ref<Group>> appearing{stage.noMoreMovesCanvasGroup, wand->buttonCanvasGroup};
    const std::vector<Ref<Group>> vanishing{stage.noMoreMovesCanvasGroup, wand->yellowBg};
    for (const Ref<Group>& group : appearing) group->SetAlpha(0);
    const BaseLocalization& texts = *CurrentLocalization();
    Common::SetTextField(stage.noMoreMovesText,
                         {texts.NoMoreMoves, FontType::FOURTH_INSTANTIATED, FontMaterialType::BEVELED});
    Common::SetTextField(stage.mwExplanationText, {texts.TheMagicWandCanHelp, FontType::FOURTH_INSTANTIATED,
                                                   FontMaterialType::BEVELED});
    wand->yellowBg->SetAlpha(1);
    wand->counterRT->Rect().SetScale(0);
    // The button fills its area on the panel: 300 against 120 makes a scale of 2.5, which shrinks
    // to 1 on the way to its resting place.
    button->Rect().SetScale(stage.mwButtonAreaRT->Rect().Width() / button->Rect().Width());
    button->Rect().SetWorldPosition(stage.mwButtonAreaRT->Rect().WorldPosition());
    co_await Seconds(0.6);

    Screen().PlaySFX(SoundableActions::MW_NO_MORE_MOVES);
    co_await Common::FadeCanvasGroup(appearing, 0.5f, 0, 1, 0);
    // The count is read before it is raised: the panel stays 2.5 seconds the first time, 2 the
    // second and 1.5 from the third on.
    co_await Seconds(2.5 - 0.5 * std::clamp(Player()._mwTimesSeenNoMoreMovesNotification++, 0, 2));

    Start(MoveTo(button, GetStandaloneMagicWandButtonPosition(), 0.5f, Ease::IN_OUT_CUBIC));
    Start(Common::ChangeScaleGradually(button, 0.5f, 1, 1));
    Start(Common::FadeCanvasGroup(vanishing, 0.5f, 1, 0, 0));
    // These 0.3 seconds and the counter's 0.2 add up to the 0.5 of the tweens above, so the panel
    // is switched off when they are through.
    co_await Seconds(0.3);
    co_await Common::ChangeScaleGradually(wand->counterRT, 0.2f, 1, 1, Easing(Ease::OUT_BACK));
    wand->button->SetInteractable(true);
    stage.noMoreMoves->SetActive(false);
    // The handle is kept so that StandaloneMWButtonClicked can cancel the bounce during its two
    // seconds of waiting.
    _bounce = Start(BounceLater());
}

Routine MWUiManager::BounceLater() {
    co_await Seconds(2);
    Start(Common::BounceRT(magicWandStandaloneButtonUiConnector->rectTransform, 2, 1, 0.15f, Ease::LINEAR));
}
