/*
 * Looks up the table of cells in both directions by scanning its slots.
 */
#include "engine/rules/PyramidStructure.h"

#include "core/common/Lists.h"

const std::vector<int>& PyramidStructure::OverlappingCells(int slotPosition) const {
    for (const Slot& slot : Slots) {
        if (slot.first == slotPosition) return slot.second;
    }
    // An uncovered cell has a slot with an empty list, so only an unknown id gets here.
    throw std::out_of_range("no cell " + std::to_string(slotPosition) + " in the pyramid");
}

// In the seven-row pyramid, cell 4 yields 1 and 2; the apex yields an empty list.
std::vector<int> PyramidStructure::OverlappedCells(int slotId) const {
    std::vector<int> overlapped;
    for (const Slot& slot : Slots) {
        if (Contains(slot.second, slotId)) overlapped.push_back(slot.first);
    }
    return overlapped;
}
