#pragma once

#include "board/layouts/BaseLayoutManager.h"
#include "core/SolitaireType.h"

// Makes the board's layout for that game type; null for a number that is none.
LayoutFactory GetLayoutFactory(SolitaireType type);
