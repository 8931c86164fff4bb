// Theme items as the themes screen and its preview picture them.
#pragma once

#include "runtime/Use.h"

struct ThemesItemUiData;

namespace theme_pictures {

// The shape of every card.
constexpr Vector2 CARD{240, 336};

// The place of a table's picture that fills WINDOW, which has its size already. What doesn't fit reaches
// beyond its top, since the scene lies below.
Object& AddTablePlace(Object& window, const ThemesItemUiData& item);
// The table fills AREA in that way, which lies on a panel.
void AddTable(Object& area, const ThemesItemUiData& item, float radius);
// Adds a card in the middle of its parent or as a child of a group. INDEX counts the item's preview pictures.
Object& AddCard(Object& parent, const ThemesItemUiData& item, size_t index, float width);
// Covers the corners of something square that lies on a panel.
void RoundCorners(Object& area, float radius);

}  // namespace theme_pictures
