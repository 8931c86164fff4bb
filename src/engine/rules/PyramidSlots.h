// The layouts whose cells lie on one another.
#pragma once

#include "engine/rules/PyramidStructure.h"

namespace PyramidSlots {

using Structure = std::shared_ptr<const PyramidStructure>;

Structure Pyramid();                  // seven rows, the apex first
Structure Tripeaks();                 // three peaks over a row of ten
Structure NothingCovered(int cells);  // a flat table

}  // namespace PyramidSlots
