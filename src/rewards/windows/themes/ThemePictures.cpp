#include "rewards/windows/themes/ThemePictures.h"

#include "rewards/themes/ThemesItemUiData.h"
#include "runtime/draw/LateImage.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace theme_pictures {
namespace {

void Show(Object& object, const ThemesItemUiData& item, size_t index) {
    if (index >= item.PreviewSprites.size()) return;
    object.Add<runtime::LateImage>(item.PreviewSprites[index], item.PreviewSpriteColor).SetTakesTaps(false);
}

}  // namespace

Object& AddTablePlace(Object& window, const ThemesItemUiData& item) {
    const Vector2 room = window.Rect().Size(), size = item.PreviewSprites.front()->Size();
    Object& table =
        kit::Pinned(window, "Table", {0.5f, 0}, {}, size * std::max(room.x / size.x, room.y / size.y));
    table.Rect().SetPivot({0.5f, 0});
    return table;
}

void AddTable(Object& area, const ThemesItemUiData& item, float radius) {
    if (item.PreviewSprites.empty()) return;
    Object& window = kit::Filling(area, "Window");
    window.Add<Mask>();
    Show(AddTablePlace(window, item), item, 0);
    RoundCorners(area, radius);
}

Object& AddCard(Object& parent, const ThemesItemUiData& item, size_t index, float width) {
    const Vector2 size = CARD * (width / CARD.x);
    Object& card = kit::Wants(kit::Pinned(parent, "Card", {0.5f, 0.5f}, {}, size), size);
    Show(card, item, index);
    return card;
}

void RoundCorners(Object& area, float radius) {
    // A square's corner reaches 0.42 radii beyond the arc that rounds it.
    const float rim = std::ceil(0.42f * radius) + 1;
    kit::AddOutline(area, radius + rim, rim, kit::look::PANEL).Rect().Fill({-rim, -rim, -rim, -rim});
}

}  // namespace theme_pictures
