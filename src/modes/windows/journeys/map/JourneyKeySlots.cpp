#include "modes/windows/journeys/map/JourneyKeySlots.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/windows/journeys/JourneyPieces.h"
#include "modes/windows/journeys/map/JourneyMapView.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace {

using journey::AddSprite;

constexpr float STEP = 167;  // from slot to slot
constexpr float KEY_SCALE = 0.88f, BADGE_SCALE = 1;
constexpr float FLIGHT = 0.8f, FADE = 0.2f;
constexpr int BADGE_SLOT = JourneyKeys::KEYS_IN_STAGE - 1;

}  // namespace

JourneyKeySlots& JourneyKeySlots::Build(Object& area, const JourneyDesign& design) {
    kit::AddRounded(kit::Filling(area, "Plate"), 44, Color::Hex(0x000000, 0.26f));
    kit::Pinned(area, "Line", {0.5f, 0.5f}, {}, {2 * STEP, 10}).Add<Image>(kit::look::WHITE.WithAlpha(0.16f));
    JourneyKeySlots& made = area.Add<JourneyKeySlots>(design);
    for (int i = 0; i <= BADGE_SLOT; ++i) {
        Object& slot = kit::AlongReading(
            kit::Pinned(area, "Slot", {0.5f, 0.5f}, {static_cast<float>(i - 1) * STEP - 4, 0}, {}));
        slot.Rect().SetScale(i == BADGE_SLOT ? BADGE_SCALE : KEY_SCALE);
        made._slots[static_cast<size_t>(i)] = slot.Add<Group>();
    }
    return made;
}

void JourneyKeySlots::Show(int keys, int stage) {
    _keys = keys;
    const auto badge = static_cast<JourneyBadgeType>(std::min(stage, JourneyKeys::STAGES - 1));
    for (int i = 0; i <= BADGE_SLOT; ++i) {
        Object& slot = _slots[static_cast<size_t>(i)]->GetObject();
        slot.DestroyChildren();
        // Until the badge is earned, only the rim of its medal shows.
        if (i == BADGE_SLOT) AddSprite(slot, "Medal", JourneyDesign::Medal(badge));
        if (i >= keys) {
            AddSprite(slot, "Disc", _design.Own("level_locked"));
            AddSprite(slot, "Icon", _design.Own("key_locked")).SetAlpha(0.7f);
            AddSprite(slot, "Lock", _design.Own("lock"), {48, -46});
        } else if (i == BADGE_SLOT) {
            AddSprite(slot, "Icon", _design.BadgeIcon(badge, true));
        } else {
            AddSprite(slot, "Disc", JourneyDesign::Shared("level_completed"));
            AddSprite(slot, "Icon", _design.Own("key"));
        }
    }
}

Routine JourneyKeySlots::Receive(int keys, int stage, Ref<Image> wonIcon, Ref<Object> map) {
    Show(keys - 1, stage);
    co_await Seconds(0.5);
    const Vector2 size = wonIcon->Rect().Size();
    const Ref<Object> key =
        kit::Pinned(*map, "FlyingKey", Vector2(0.5f, 0.5f), PlaceIn(*map, wonIcon->GetObject()), size);
    Rectangle& glow = kit::AddGlow(*key, 0, Color::Hex(0xFFE9A0)).Rect();
    glow.SetAnchors(Vector2(-0.8f, -0.8f), Vector2(1.8f, 1.8f));
    kit::Filling(*key, "Icon").Add<Image>(wonIcon->GetSprite()).SetTakesTaps(false);
    Registry().UIManager->PlaySFX(keys == JourneyKeys::KEYS_IN_STAGE
                                      ? SoundableActions::GETTING_THIRD_TOKEN
                                      : SoundableActions::GETTING_REGULAR_TOKEN);
    co_await Fly(key, FLIGHT, map->Rect().Local().Middle(), size * 3);
    co_await Seconds(1);

    const Ref<Group> slot = _slots[static_cast<size_t>(keys - 1)];
    Start(Fly(key, FLIGHT, PlaceIn(*map, slot->GetObject()), size));
    co_await Seconds(FLIGHT - FADE);
    co_await CorvelCommon::FadeCanvasGroup(slot, FADE, 1, 0, 0);
    key->Destroy();
    Show(keys, stage);
    co_await CorvelCommon::FadeCanvasGroup(slot, FADE, 0, 1, 0);
}
