#include "modes/windows/journeys/map/JourneyLevelButtonUiConnector.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "modes/journeys/JourneyBadgeType.h"
#include "modes/windows/journeys/JourneyPieces.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/StarsAnimationUiConnector.h"

namespace {

using enum JourneyLevelState;
using journey::AddSprite;

constexpr Vector2 MIDDLE{0.5f, 0.5f};
constexpr Vector2 LOCK_PLACE{46, -45}, BADGE_LOCK_PLACE{66, -64};
constexpr Color GLOW = Color::Hex(0xFFF3B8, 0.75f);
// The arrows' distance from the middle, and how far they pulse outwards.
constexpr float ARROW_RADIUS = 104, BADGE_ARROW_RADIUS = 122, ARROW_BREATH = 18;
constexpr float CHANGE = 0.3f;

}  // namespace

JourneyLevelButtonUiConnector::JourneyLevelButtonUiConnector(const JourneyDesign& design,
                                                             const JourneyKeys& keys, int level)
    : _design(design), _level(level), _isKey(keys.IsKey(level)), _badge(keys.BadgeOf(level)) {}

void JourneyLevelButtonUiConnector::Show(JourneyLevelState state) {
    _state = state;
    Object& button = GetObject();
    button.DestroyChildren();
    button.Get<Button>()->SetInteractable(state != COMPLETED);
    Object& face = kit::Filling(button, "Face");
    _changing = face.Add<Group>();
    if (state == CURRENT) kit::AddGlow(face, 400, GLOW);
    const bool isBadge = _badge != JourneyBadgeType::NONE;
    isBadge ? ShowBadge(face) : ShowDisc(face);

    if (state == LOCKED) {
        _lock = AddSprite(button, "Lock", _isKey ? JourneyDesign::Shared("lock_key") : _design.Own("lock"),
                          isBadge ? BADGE_LOCK_PLACE : LOCK_PLACE)
                    .GetObject();
    } else if (state == CURRENT) {
        AddArrows();
        if (_isKey)
            StarsAnimationUiConnector::AddRound(kit::Pinned(button, "Stars", MIDDLE, {}, {250, 250}))
                .StartStarsSparkle();
    }
}

void JourneyLevelButtonUiConnector::ShowBadge(Object& face) {
    AddSprite(face, "Rosette",
              _state == LOCKED
                  ? _design.Own("rosette_locked")
                  : JourneyDesign::Shared(_state == CURRENT ? "rosette_current" : "rosette_completed"));
    AddSprite(GetObject(), "Medal", JourneyDesign::Medal(_badge));
    _icon = AddSprite(GetObject(), "Icon", _design.BadgeIcon(_badge, _state == COMPLETED));
}

void JourneyLevelButtonUiConnector::ShowDisc(Object& face) {
    AddSprite(face, "Disc",
              _state == LOCKED
                  ? _design.Own(_isKey ? "level_locked_key" : "level_locked")
                  : JourneyDesign::Shared(_state == CURRENT ? "level_current" : "level_completed"));
    if (_isKey) {
        _icon = AddSprite(face, "Icon", _design.Own(_state == LOCKED ? "key_locked" : "key"));
    } else if (_state == COMPLETED) {
        AddSprite(face, "Check", JourneyDesign::Shared("check"));
    } else {
        Text& number = kit::AddText(face, "Number", kit::Role::BADGE);
        number.SetFontSize(_state == CURRENT ? 70 : 48);
        number.SetColor(_state == CURRENT ? kit::look::ON_GOLD : _design.PaleColor());
        number.SetMargins(CorvelCommon::LevelNumberOffsetInsideBadge(_level + 1));
        number.SetText(std::to_string(_level + 1));
    }
}

void JourneyLevelButtonUiConnector::AddArrows() {
    const float radius = _badge == JourneyBadgeType::NONE ? ARROW_RADIUS : BADGE_ARROW_RADIUS;
    Object& arrows = kit::Pinned(GetObject(), "Arrows", MIDDLE, {}, {2 * radius, 2 * radius});
    float angle = 0;
    for (const Vector2 side : {Vector2{0.5f, 1}, {0, 0.5f}, {0.5f, 0}, {1, 0.5f}}) {
        AddSprite(arrows, "Arrow", JourneyDesign::Shared("arrow"), {}, side).Rect().SetAngle(angle);
        angle += 90;
    }
    // In the middle of a row the path passes on both sides; there the arrows keep clear of it.
    if (_level % 3 == 0) arrows.Rect().SetAngle(45);
    Start(BounceArrows(arrows));
}

Routine JourneyLevelButtonUiConnector::BounceArrows(Ref<Object> arrows) {
    Vector2 from = arrows->Rect().Size(), to = from + Vector2(2 * ARROW_BREATH, 2 * ARROW_BREATH);
    for (; arrows; std::swap(from, to)) {
        for (const Span span(0.5f); arrows && !span.IsOver();) {
            arrows->Rect().SetSize(CorvelCommon::SmootherStep(from, to, span.Progress()));
            co_await NextFrame();
        }
    }
}

Routine JourneyLevelButtonUiConnector::MakeButtonBecomeCurrent() {
    co_await Seconds(0.4);
    Registry().UIManager->PlaySFX(SoundableActions::JOURNEY_LEVEL_PROGRESS);
    co_await CorvelCommon::ChangeScaleGradually(_lock, CHANGE, 0, 0);
    co_await CorvelCommon::FadeCanvasGroup(_changing, CHANGE, 1, 0, 0);
    Show(CURRENT);
    co_await CorvelCommon::FadeCanvasGroup(_changing, CHANGE, 0, 1, 0);
}
