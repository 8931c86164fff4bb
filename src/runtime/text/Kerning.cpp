/*
 * Finds the kerning of two glyphs by letting HarfBuzz shape them with a font that has a
 * positioning table but no widths, so that the advance of the first glyph is the kerning itself.
 * Between keeps each answer, and Search works out the new ones. The font reads the table where it
 * lies in the Kerning object, so the table must outlive it.
 */
#include "runtime/text/Kerning.h"

#include <hb.h>

namespace runtime {

namespace {
// HarfBuzz takes characters. Glyphs go in as private ones, to which no rule of a script applies.
constexpr hb_codepoint_t FIRST_GLYPH = 0xF0000;

// Glyphs have no width here, so that only the kerning is left.
hb_font_funcs_t* BareGlyphs() {
    static hb_font_funcs_t* const functions = [] {
        hb_font_funcs_t* made = hb_font_funcs_create();
        // Glyph 5 goes in as 0xF0005 and comes back as 5.
        const auto glyph = [](hb_font_t*, void*, hb_codepoint_t character, hb_codepoint_t* found, void*) {
            *found = character - FIRST_GLYPH;
            return hb_bool_t{true};
        };
        const auto width = [](hb_font_t*, void*, hb_codepoint_t, void*) { return hb_position_t{0}; };
        hb_font_funcs_set_nominal_glyph_func(made, glyph, nullptr, nullptr);
        hb_font_funcs_set_glyph_h_advance_func(made, width, nullptr, nullptr);
        return made;
    }();
    return functions;
}

// A font that has only this table.
hb_font_t* MakeFont(const std::vector<uint8_t>& table) {
    const auto find = [](hb_face_t*, hb_tag_t tag, void* wanted) {
        const auto& data = *static_cast<const std::vector<uint8_t>*>(wanted);
        return tag == HB_TAG('G', 'P', 'O', 'S') ? hb_blob_create(reinterpret_cast<const char*>(data.data()),
                                                                  static_cast<unsigned>(data.size()),
                                                                  HB_MEMORY_MODE_READONLY, nullptr, nullptr)
                                                 : nullptr;
    };
    // The face keeps the address of TABLE, so this has to be the member and not the constructor's
    // argument.
    hb_face_t* face = hb_face_create_for_tables(find, const_cast<std::vector<uint8_t>*>(&table), nullptr);
    hb_font_t* font = hb_font_create(face);
    hb_face_destroy(face);
    hb_font_set_funcs(font, BareGlyphs(), nullptr, nullptr);
    return font;
}
}  // namespace

// The table is declared before the font, so it is filled first and freed last.
Kerning::Kerning(std::vector<uint8_t> table)
    : table_(std::move(table)), font_(MakeFont(table_), hb_font_destroy) {}

Kerning::~Kerning() = default;

int Kerning::Between(unsigned left, unsigned right) const {
    if (table_.empty()) return 0;
    // The order counts: 1 and 2 give 0x100000002, 2 and 1 give 0x200000001.
    const uint64_t pair = uint64_t{left} << 32 | right;
    const auto known = known_.find(pair);
    return known != known_.end() ? known->second : known_[pair] = Search(left, right);
}

int Kerning::Search(unsigned left, unsigned right) const {
    static hb_buffer_t* const buffer = hb_buffer_create();
    const hb_codepoint_t pair[] = {FIRST_GLYPH + left, FIRST_GLYPH + right};
    // Clearing also forgets direction and script, so they are set again each time. The buffer is
    // shared by all Kerning objects and serves one call at a time.
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_codepoints(buffer, pair, 2, 0, 2);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, HB_SCRIPT_LATIN);  // some fonts kern nothing without a script
    hb_shape(font_.get(), buffer, nullptr, 0);
    return hb_buffer_get_glyph_positions(buffer, nullptr)[0].x_advance;
}

}  // namespace runtime
