// Theme items as the themes screen and its preview picture them.
#pragma once

#include "runtime/Use.h"

struct ThemesItemUiData;

namespace theme_pictures {

// The shape of every card.
constexpr Vector2 CARD{240, 336};

// The place of a table's picture that fills WINDOW, which already has its size. Any surplus reaches beyond
// its top, since the scene is at the bottom.
Object& AddTablePlace(Object& window, const ThemesItemUiData& item);
// Fills AREA, which lies on a panel, with the table in the same way.
void AddTable(Object& area, const ThemesItemUiData& item, float radius);
// Adds a card in the middle of its parent or as a child of a group. INDEX counts the item's preview pictures.
Object& AddCard(Object& parent, const ThemesItemUiData& item, size_t index, float width);
// Covers the corners of something square that lies on a panel.
void RoundCorners(Object& area, float radius);

}  // namespace theme_pictures
