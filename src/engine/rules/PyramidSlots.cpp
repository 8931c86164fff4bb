/*
 * Builds the tables that say which cells lie on each cell. Ids run row by row from the top, and
 * cells with an empty list are free from the start.
 */
#include "engine/rules/PyramidSlots.h"

namespace PyramidSlots {

using Slots = std::vector<PyramidStructure::Slot>;

Structure Pyramid() {
    Slots slots;
    int cell = 0;
    for (int row = 0; row < 6; ++row) {
        // Cell 0 lies under 1 and 2, and cell 20, the last of row 5, under 26 and 27.
        for (int column = 0; column <= row; ++column, ++cell)
            slots.push_back({cell, {cell + row + 1, cell + row + 2}});
    }
    for (; cell < 28; ++cell) slots.push_back({cell, {}});
    return std::make_shared<PyramidStructure>(std::move(slots));
}

Structure Tripeaks() {
    Slots slots;
    for (int peak = 0; peak < 3; ++peak) slots.push_back({peak, {3 + 2 * peak, 4 + 2 * peak}});
    for (int cell = 3; cell < 9; ++cell) {
        // Cells 3 and 4 give 9 and 10, so they share cell 10; cell 5 starts the next peak at 12.
        const int left = 9 + (cell - 3) / 2 * 3 + (cell - 3) % 2;  // three cells below each pair
        slots.push_back({cell, {left, left + 1}});
    }
    // Cell 9 lies under 18 and 19, cell 17 under 26 and 27.
    for (int cell = 9; cell < 18; ++cell) slots.push_back({cell, {cell + 9, cell + 10}});
    for (int cell = 18; cell < 28; ++cell) slots.push_back({cell, {}});
    return std::make_shared<PyramidStructure>(std::move(slots));
}

Structure NothingCovered(int cells) {
    Slots slots;
    for (int cell = 0; cell < cells; ++cell) slots.push_back({cell, {}});
    return std::make_shared<PyramidStructure>(std::move(slots));
}

}  // namespace PyramidSlots
