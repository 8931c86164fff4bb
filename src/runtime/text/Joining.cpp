#include "runtime/text/Joining.h"

#include <glib.h>
#include <hb-ft.h>

namespace runtime {

namespace {
// The scripts of India and its neighbours as far as Cambodia, and the invisible signs that join their letters
// or keep them apart. Arabic is already joined (Arabic.h).
bool IsJoined(const Letter& letter) {
    const char32_t c = letter.code;
    return letter.sprite < 0 &&
           ((c >= 0x900 && c < 0x10A0) || (c >= 0x1780 && c < 0x1800) || c == 0x200C || c == 0x200D);
}

// An accent that was typed after its letter.
bool IsAccent(const Letter& letter) { return letter.code >= 0x300 && letter.code < 0x370; }

void Append(const Letter& letter, std::vector<Letter>& letters) {
    gunichar whole = 0;
    const bool joins = IsAccent(letter) && !letters.empty() && letters.back().joined < 0;
    if (joins && g_unichar_compose(letters.back().code, letter.code, &whole)) {
        letters.back().code = whole;
    } else {
        letters.push_back(letter);
    }
}

// Measured in the units of the face, and kept for the whole run like the face itself.
hb_font_t* FontOf(const Typeface& typeface) {
    // Kept to the very end: the order in which a program lets go of its typefaces doesn't matter then.
    static auto& fonts = *new std::unordered_map<const Typeface*, hb_font_t*>;
    hb_font_t*& font = fonts[&typeface];
    if (!font) {
        hb_face_t* face = hb_ft_face_create_referenced(typeface.Face());
        font = hb_font_create(face);
        hb_face_destroy(face);
    }
    return font;
}

// Appends the glyphs that the letters from FIRST on make together, up to a letter that their face lacks.
// Gives their end.
size_t AppendRun(const std::vector<Letter>& letters, size_t first, FontFaces& faces, MarkedText& out) {
    static hb_buffer_t* const buffer = hb_buffer_create();
    const Glyph sample = faces.Find(letters[first].code, letters[first].bold);
    hb_buffer_clear_contents(buffer);
    size_t end = first;
    for (; end < letters.size() && IsJoined(letters[end]) && sample.face->GlyphOf(letters[end].code); ++end)
        hb_buffer_add(buffer, letters[end].code, static_cast<unsigned>(end));
    hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
    hb_buffer_guess_segment_properties(buffer);
    hb_font_t* font = FontOf(*sample.face);
    hb_shape(font, buffer, nullptr, 0);

    const float unit = 1 / static_cast<float>(hb_face_get_upem(hb_font_get_face(font)));
    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    for (unsigned i = 0; i < count; ++i) {
        out.letters.push_back(letters[glyphs[i].cluster]);
        out.letters.back().joined = static_cast<int>(out.joined.size());
        Glyph glyph = sample;
        glyph.number = glyphs[i].codepoint;
        glyph.advance = static_cast<float>(places[i].x_advance) * unit;
        glyph.offset =
            Vector2{static_cast<float>(places[i].x_offset), static_cast<float>(places[i].y_offset)} * unit;
        glyph.box = sample.face->Box(glyph.number);
        out.joined.push_back(glyph);
    }
    return end;
}
}  // namespace

void JoinLetters(MarkedText& text, const FontAsset* font, bool fromTheRight) {
    const auto changes = [](const Letter& letter) { return IsJoined(letter) || IsAccent(letter); };
    if (std::ranges::none_of(text.letters, changes)) return;
    std::vector<Letter> letters = std::exchange(text.letters, {});
    if (fromTheRight) std::ranges::reverse(letters);
    for (size_t i = 0; i < letters.size();) {
        const size_t end = IsJoined(letters[i]) ? AppendRun(letters, i, FontFaces::Of(font), text) : i;
        if (end == i) Append(letters[i], text.letters);
        i = std::max(i + 1, end);
    }
    if (fromTheRight) std::ranges::reverse(text.letters);
}

}  // namespace runtime
