// Which cells lie on top of which in pyramid-shaped layouts.
#pragma once

class PyramidStructure {
  public:
    // A cell's id and the ids of the cells that lie on it.
    using Slot = std::pair<int, std::vector<int>>;

    explicit PyramidStructure(std::vector<Slot> slots) : Slots(std::move(slots)) {}

    int SlotsCount() const { return static_cast<int>(Slots.size()); }
    // The cells that lie on this one. It must be in the table.
    const std::vector<int>& OverlappingCells(int slotPosition) const;
    // The cells that this one lies on.
    std::vector<int> OverlappedCells(int slotId) const;

    std::vector<Slot> Slots;  // in the order of the cells' ids
};
