// Where things go: pinned to a point of their parent, filling it, or in columns and rows.
#pragma once

#include <string>

#include "runtime/Use.h"
#include "runtime/layout/Layout.h"
#include "runtime/scene/Object.h"

namespace kit {

// A child of that size whose middle lies at POSITION from ANCHOR, a fraction of the parent.
Object& Pinned(Object& parent, const std::string& name, Vector2 anchor, Vector2 position, Vector2 size);
// A child that fills its parent but for the margins.
Object& Filling(Object& parent, const std::string& name, Edges margins = {});

// Groups that place their children one after the other. Columns give them the full width and the height they
// need, rows the width and height they need. Rows and grids are filled in the direction of reading; their
// margins and their alignment are given as for reading from the left.
Object& Column(Object& parent, const std::string& name, float spacing = 0, Edges margins = {},
               Align align = Align::UPPER_CENTER);
Object& Row(Object& parent, const std::string& name, float spacing = 0, Edges margins = {},
            Align align = Align::MIDDLE_CENTER);
// Makes the object itself a grid.
LayoutGroup& AddGrid(Object& object, Vector2 cell, int columns, float spacing, Edges margins = {},
                     Align align = Align::UPPER_LEFT);

// Sets the size that a child asks of its layout group: -1 leaves a side to the content. A share above 0 takes
// part of the room left.
Object& Wants(Object& object, Vector2 size, Vector2 share = {0, 0});
// Keeps the layout group round the object from placing it.
Object& Outside(Object& object);
// Makes the object as large as its content.
Object& Fitted(Object& object, bool width, bool height);
// An empty stretch of a column or a row.
Object& Gap(Object& parent, float length);

}  // namespace kit
