// Content in two halves of fixed sizes, one above the other or side by side, shrunk to fit a sheet's body.
#pragma once

#include "ui/kit/Sheet.h"

namespace kit {

struct Stage {
    Ref<Object> object;  // in the middle of the body
    Ref<Object> first, second;
};
// This measures the body, so the sheet's head must be complete.
Stage AddStage(const Sheet& sheet, bool isPortrait, Vector2 firstSize, Vector2 secondSize, float gap);

}  // namespace kit
