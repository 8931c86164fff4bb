/*
 * Carries a won reward to a button: the reward hops aside, shrinks into the button while it turns
 * and fades, and a glow flares up there. Build prepares the glow, the hidden icon and an empty
 * card group. Something has to be put into that group before the flight, either an existing
 * picture or the story card that PlayRewardedCardAnimation builds. Both kinds of flight then run
 * through FlyAndGlow, which switches the group off at the end; nothing here switches it on again,
 * so an instance serves one flight.
 */
#include "rewards/windows/albums/SolStoriesCardRewardedAnimation.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "rewards/windows/albums/SolStoriesCardUiConnector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

namespace {

struct Step {
    float duration;
    bool shouldMoveToFinalDestination;
    Vector2 distanceToMove;  // used without a final destination; in canvas units
    // The multiplier applies to the scale at the start of the step, while angle and alpha are end
    // values. A card that starts at scale 0.5 reaches 0.55 and then 0.066.
    float scaleMultiplier, zEulerAngle, alpha;
    Ease easing;
};
// clang-format off
constexpr Step STEPS[] = {
    {0.35f, false, {20, 70}, 1.1f,  -5, 1,    Ease::OUT_CUBIC},
    {0.65f, true,  {},       0.12f, 25, 0.7f, Ease::IN_CUBIC},
};
// clang-format on
constexpr float GLOW_DURATION = 0.25f;

}  // namespace

SolStoriesCardRewardedAnimation& SolStoriesCardRewardedAnimation::Build(Object& parent,
                                                                        const std::string& iconName) {
    Object& area = kit::Filling(parent, "Reward");
    area.Add<Group>().SetTakesTaps(false);
    auto& made = area.Add<SolStoriesCardRewardedAnimation>();
    made._glow = kit::AddGlow(area, 360, kit::look::GOLD.WithAlpha(0));
    Object& icon = kit::Pinned(area, "ThemesIcon", {0.5f, 0.5f}, {}, {124, 124});
    kit::AddShape(icon, "round_button");
    kit::AddIcon(icon, iconName, kit::look::ON_GOLD, kit::look::ICON);
    made._themesIcon = icon.Add<Group>();
    made._themesIcon->SetAlpha(0);
    made._card = area.CreateChild("Card").Add<Group>();
    return made;
}

void SolStoriesCardRewardedAnimation::AddRewardSpriteToAnimationGO(Object& rewardSpriteRT) {
    // The flight moves the group and not the picture, so the group has to be at the picture's
    // place first.
    _card->Rect().SetWorldPosition(rewardSpriteRT.Rect().WorldPosition());
    rewardSpriteRT.SetParent(_card->GetObject());
    rewardSpriteRT.MoveFirst();
}

Routine SolStoriesCardRewardedAnimation::PlayRewardedThemeAnimation(Vector2 destinationPosition) {
    _themesIcon->Rect().SetWorldPosition(destinationPosition);
    _themesIcon->SetAlpha(1);
    co_await FlyAndGlow(destinationPosition);
    // The icon outlasts the glow, so the button doesn't vanish before the flare on it is over.
    co_await CorvelCommon::FadeCanvasGroup(_themesIcon, GLOW_DURATION, 1, 0, 0);
}

Routine SolStoriesCardRewardedAnimation::PlayRewardedCardAnimation(Vector2 originPosition,
                                                                   Vector2 destinationPosition, float scale,
                                                                   SpritePtr cardSprite) {
    SolStoriesCardUiConnector::Build(_card->GetObject(), "FlyingCard").ShowOpen(std::move(cardSprite));
    _card->Rect().SetWorldPosition(originPosition);
    _card->Rect().SetScale(scale);
    // This isn't a coroutine: the card is built and placed during the call, and only the flight is
    // left to await.
    return PlayRewardedThemeAnimation(destinationPosition);
}

Routine SolStoriesCardRewardedAnimation::FlyAndGlow(Vector2 destinationPosition) {
    Registry().UIManager->PlaySFX(SoundableActions::SOL_STORIES_REWARDED_CARD_FLY_TO_BUTTON);
    Rectangle& card = _card->Rect();
    for (const Step& step : STEPS) {
        const Vector2 from = card.LocalPosition().Flat();
        // The card is a child of this object, so the screen point is converted to this rectangle's
        // coordinates.
        const Vector2 to = step.shouldMoveToFinalDestination ? Rect().FromWorld(destinationPosition)
                                                             : from + step.distanceToMove;
        // Each step starts from what the last one left. The remainder brings the angle near zero:
        // if -5 is read back as 355, it becomes -5 again, and the card turns 30 degrees to 25
        // instead of 330 the other way.
        const float scale = card.Scale().x, angle = std::remainder(card.Angles().z, 360.0f),
                    alpha = _card->Alpha();
        for (const Span span(step.duration); !span.IsOver();) {
            const float done = span.Progress();
            // Only the position follows the easing of the step; scale, angle and alpha change
            // evenly.
            card.SetLocalPosition(Lerp(from, to, Easing(step.easing)(0, 1, done)));
            card.SetScale(Lerp(scale, scale * step.scaleMultiplier, done));
            card.SetAngle(Lerp(angle, step.zEulerAngle, done));
            _card->SetAlpha(Lerp(alpha, step.alpha, done));
            co_await NextFrame();
        }
    }
    // The card ends at alpha 0.7, so it has to be switched off to disappear.
    _card->GetObject().SetActive(false);
    _glow->Rect().SetWorldPosition(destinationPosition);
    co_await CorvelCommon::FadeImage(_glow, GLOW_DURATION, 0, 1, 0);
    co_await CorvelCommon::FadeImage(_glow, GLOW_DURATION, 1, 0, 0);
}
