// Distances between pairs of letters, from a font's positioning table.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace runtime {

class Kerning {
  public:
    // TABLE: the font's GPOS table, or nothing.
    explicit Kerning(std::vector<uint8_t> table);
    // What to add between two glyphs, in font units.
    int Between(unsigned left, unsigned right) const;

  private:
    // Numbers beyond the end of a damaged table read as 0.
    unsigned At(size_t offset) const {
        return offset + 1 < table_.size() ? static_cast<unsigned>(table_[offset] << 8 | table_[offset + 1])
                                          : 0;
    }
    void AddLookup(size_t lookup);
    int Search(unsigned left, unsigned right) const;
    bool InSubtable(size_t subtable, unsigned left, unsigned right, int& distance) const;
    int Covered(size_t coverage, unsigned glyph) const;  // its index, -1: not covered
    unsigned ClassOf(size_t classes, unsigned glyph) const;

    std::vector<uint8_t> table_;
    std::vector<std::vector<size_t>> lookups_;  // offsets of their subtables
    mutable std::unordered_map<uint64_t, int> known_;
};

}  // namespace runtime
