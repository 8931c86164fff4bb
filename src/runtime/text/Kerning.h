// Distances between pairs of letters, from a font's positioning table.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

struct hb_font_t;

namespace runtime {

class Kerning {
  public:
    // TABLE: the font's GPOS table, or nothing.
    explicit Kerning(std::vector<uint8_t> table);
    ~Kerning();
    // What to add between two glyphs, in font units.
    int Between(unsigned left, unsigned right) const;

  private:
    int Search(unsigned left, unsigned right) const;

    std::vector<uint8_t> table_;
    std::unique_ptr<hb_font_t, void (*)(hb_font_t*)> font_;
    mutable std::unordered_map<uint64_t, int> known_;
};

}  // namespace runtime
