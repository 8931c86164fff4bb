#include "rewards/windows/themes/ThemesItemUIConnector.h"

#include "ads/MonetizationManager.h"
#include "board/SoundableActions.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "rewards/themes/ThemesItemUiData.h"
#include "rewards/windows/themes/ThemePictures.h"
#include "rewards/windows/themes/ThemesView.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using namespace kit;

constexpr float RADIUS = ThemesItemUIConnector::RADIUS;
constexpr Vector2 MIDDLE{0.5f, 0.5f};
constexpr float LEVEL_BAND = 88, CLAIM_HEIGHT = 76;
constexpr Color SAND_TOP = Color::Hex(0xE9E1CC), SAND_BOTTOM = Color::Hex(0xDDD3B8);
constexpr Color FELT_TOP = Color::Hex(0x1F7A6B);
constexpr float CLAIM_FADE = 0.3f, SWEEP = 2, BETWEEN_SWEEPS = 6;  // seconds

void AddLock(Object& cell, int level) {
    Shade(AddRounded(cell, RADIUS, look::WHITE), SAND_TOP, SAND_BOTTOM);
    Object& above = Filling(cell, "Lock", {0, 0, 0, LEVEL_BAND});
    above.Add<Mask>();
    const Vector2 room = above.Rect().Size();
    AddRays(above, 1.3f * std::max(room.x, room.y), look::WHITE.WithAlpha(0.8f));
    AddDisc(Pinned(above, "Disc", MIDDLE, {}, {104, 104}), look::PANEL);
    AddIcon(above, "lock", look::GREEN, 54);

    Object& band = ReadingRow(cell, "Level", 2, {7, 3, 0, 0});
    band.Get<LayoutGroup>()->align = Align::MIDDLE_CENTER;
    band.Rect().Fill({0, 0, room.y, 0});
    AddRounded(band, RADIUS, look::GREEN, Corners::BOTTOM);
    Text& reward = AddLabel(band, "Reward", 28, look::WHITE);
    WindowTexts::SetLabel(reward, CurrentLocalization()->Reward);
    reward.SetCharacterSpacing(-3);  // the band of a card back is narrow
    AddSmallLevelBadge(band, level, false, 54);
}

void AddFan(Object& cell, const ThemesItemUiData& item) {
    Shade(AddRounded(cell, RADIUS, look::WHITE), FELT_TOP, look::GREEN);
    const float width = 0.31f * cell.Rect().Width();
    for (size_t i = 0; i < item.PreviewSprites.size(); ++i) {
        const float place = static_cast<float>(i) - 2;
        Rectangle& card = theme_pictures::AddCard(cell, item, i, width).Rect();
        card.SetPosition({place * 0.46f * width, (0.12f - 0.035f * place * place) * width});
        card.SetAngle(-7.5f * place);
    }
    const bool isFourColors = item.ThemesItemSetup.ItemId == Constants::FOUR_COLOR_CARD_DECK_ID;
    if (!isFourColors && !item.LargeCardsSet) return;
    Object& chip = Pinned(cell, "Remark", {0.5f, 0}, {0, 36}, {0.72f * cell.Rect().Width(), 48});
    AddRounded(chip, 22, look::DARK_GREEN).SetTakesTaps(false);
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(AddLabel(Filling(chip, "Words", {14, 14, 0, 0}), "Text", 27, look::GOLD),
                          isFourColors ? texts.FourColorCards : texts.LargeCards);
}

// On the picture of a table the claim button sits in the sky, leaving the scene in sight.
TextButton AddClaim(Object& cell, const std::string& name, bool isTable) {
    const float width = std::min(cell.Rect().Width() - 14, 250.0f);
    Object& place = Pinned(cell, "Claim place", {0.5f, isTable ? 0.72f : 0.24f}, {}, {width, CLAIM_HEIGHT});
    TextButton claim;
    claim.object = ReadingRow(place, name, 6, {9, 9, 4, 4});
    claim.object->Get<LayoutGroup>()->align = Align::MIDDLE_CENTER;
    Shade(AddRounded(*claim.object, 26, look::WHITE), look::GOLD, Color::Hex(0xF5A623));
    claim.object->Add<Group>();
    claim.button = claim.object->Add<Button>();
    if (const std::string icon = MonetizationManager::RewardedAdIcon(); !icon.empty())
        claim.icon = AddIcon(*claim.object, icon, look::ON_GOLD, 34);
    claim.text = AddLabel(*claim.object, "Text", 32, look::ON_GOLD);
    return claim;
}

}  // namespace

ThemesItemUIConnector& ThemesItemUIConnector::Build(Object& grid, const ThemesItemUiData& item,
                                                    Vector2 size) {
    const std::string id = std::to_string(item.ThemesItemSetup.ItemId);
    Object& cell = Pinned(grid, "Item" + id, MIDDLE, {}, size);
    auto& made = cell.Add<ThemesItemUIConnector>();
    if (item.State == ThemesRewardState::LOCKED) {
        AddLock(cell, item.RewardLevelNumber);
        return made;
    }

    const ThemesItemType type = item.ThemesItemSetup.ItemType;
    if (type == ThemesItemType::CARD_FRONT) {
        AddFan(cell, item);
    } else if (type == ThemesItemType::CARD_BACK) {
        AddRounded(cell, RADIUS, look::ROW);
        theme_pictures::AddCard(cell, item, 0, size.x);
    } else {
        AddRounded(cell, RADIUS, look::ROW);
        theme_pictures::AddTable(cell, item, RADIUS);
    }
    made.itemId = item.ThemesItemSetup.ItemId;
    made.button = cell.Add<Button>();
    if (item.State == ThemesRewardState::UNLOCKED) {
        made.button->SetPressScale(1);
        made.claim = AddClaim(cell, "Claim" + id, type == ThemesItemType::BACKGROUND);
    }
    return made;
}

Routine ThemesItemUIConnector::ShowClaimed(std::function<void()> tapped) {
    if (!claim.object || !claim.object->IsSelfActive()) co_return;
    button->RemoveHandlers();
    co_await CorvelCommon::FadeCanvasGroup(claim.object->Get<Group>(), CLAIM_FADE, 1, 0, 0);
    claim.object->SetActive(false);
    button->AddHandler(std::move(tapped));
    button->SetPressScale(0.96f);

    const Ref<Object> light = Filling(GetObject(), "Sweep");
    SlideboxAnimationUiConnector::AddShine(*light, RADIUS).RunSlideboxAnimation(true, 0, BETWEEN_SWEEPS);
    Registry().UIManager->PlaySFX(SoundableActions::SOL_STORIES_REWARDED_CARD_GROW);
    co_await Seconds(SWEEP);
    light->Destroy();
}
