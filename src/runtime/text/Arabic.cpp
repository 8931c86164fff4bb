/*
 * Turns text with Arabic letters into a string that can be drawn from left to right. ShapeArabic
 * takes it line by line: ShapeLine drops the vowel marks, lets Join swap letters for their joined
 * forms, then copies the line from its end, keeping the order only inside the runs that StaysInRun
 * finds. Joining comes first because it needs the letters in reading order.
 */
#include "runtime/text/Arabic.h"

#include <fribidi.h>

#include "runtime/base/Encoding.h"

namespace runtime {

namespace {
bool IsMark(char32_t c) {
    return (c >= 0x64B && c <= 0x65F) || c == 0x670 || (c >= 0x610 && c <= 0x61A) ||
           (c >= 0x6D6 && c <= 0x6DC);
}

// The ranges from 0xFB50 and 0xFE70 hold joined forms. ShapeLine asks about letters after Join,
// and without these ranges whole words would count as foreign runs and keep their order.
bool IsArabicLetter(char32_t c) {
    return (c >= 0x620 && c <= 0x64A) || (c >= 0x66E && c <= 0x6D3) || c == 0x6D5 ||
           (c >= 0x6EE && c <= 0x6EF) || (c >= 0x6FA && c <= 0x6FF) || (c >= 0x750 && c <= 0x77F) ||
           (c >= 0x8A0 && c <= 0x8C7) || (c >= 0xFB50 && c <= 0xFDFB) || (c >= 0xFE70 && c <= 0xFEFC);
}

std::u32string Join(const std::u32string& line) {
    std::vector<FriBidiChar> text(line.begin(), line.end());
    const auto length = static_cast<FriBidiStrIndex>(text.size());
    std::vector<FriBidiCharType> types(text.size());
    std::vector<FriBidiArabicProp> joining(text.size());
    const std::vector<FriBidiLevel> levels(text.size(), 1);
    fribidi_get_bidi_types(text.data(), length, types.data());
    fribidi_get_joining_types(text.data(), length, joining.data());
    fribidi_join_arabic(types.data(), length, levels.data(), joining.data());
    // Only letters are replaced; brackets turn with their runs.
    fribidi_shape(FRIBIDI_FLAGS_ARABIC, levels.data(), length, joining.data(), text.data());
    std::u32string shaped;
    for (const FriBidiChar c : text) {
        // Lam and alef merge into one character and leave a filler beside it, so the result can be
        // shorter than the line. The two invisible joiners have done their work by now.
        if (c != FRIBIDI_CHAR_FILL && c != 0x200C && c != 0x200D) shaped += static_cast<char32_t>(c);
    }
    return shaped;
}

std::u32string ShapeLine(std::u32string line) {
    std::erase_if(line, IsMark);
    if (line.empty()) return line;
    line = Join(line);
    std::u32string visual;
    // Two Arabic letters A and B, a blank and 12 come out as 12, the blank, B, A.
    for (size_t end = line.size(); end > 0;) {
        size_t start = end - 1;
        if (StaysInRun(line, start)) {
            while (start > 0 && StaysInRun(line, start - 1)) --start;
            for (size_t i = start; i < end; ++i) visual += Partner(line[i]);
        } else {
            visual += line[start];
        }
        end = start;
    }
    return visual;
}
}  // namespace

bool ReadsFromTheLeft(char32_t c) {
    const FriBidiCharType type = fribidi_get_bidi_type(c);
    // Accents, and the marks of India and its neighbours; those before them are Hebrew and Arabic.
    if (type == FRIBIDI_TYPE_NSM) return c < 0x590 || (c >= 0x900 && c < 0x2000);
    return type == FRIBIDI_TYPE_LTR || type == FRIBIDI_TYPE_EN || type == FRIBIDI_TYPE_AN;
}

char32_t Partner(char32_t c) {
    constexpr std::u32string_view BRACKETS = U"()[]<>";
    const size_t at = BRACKETS.find(c);
    // Partners stand side by side, so flipping the lowest bit finds the other one: [ at 2 gives ]
    // at 3.
    return at == std::u32string_view::npos ? c : BRACKETS[at ^ 1];
}

// The index must lie inside the line. A blank belongs to a run only between two characters read
// from the left, as in "abc 12"; next to Arabic it stands alone.
bool StaysInRun(std::u32string_view line, size_t i) {
    if (line[i] != ' ') return !IsArabicLetter(line[i]) && !IsMark(line[i]);
    return i > 0 && i + 1 < line.size() && ReadsFromTheLeft(line[i - 1]) && ReadsFromTheLeft(line[i + 1]);
}

std::string ShapeArabic(std::string_view text) {
    const std::u32string all = ToCodePoints(text);
    std::u32string shaped;
    for (size_t start = 0;;) {
        // After a final line break START equals the size, which substr accepts, so the empty last
        // line is kept.
        const size_t end = std::min(all.find(U'\n', start), all.size());
        shaped += ShapeLine(all.substr(start, end - start));
        if (end == all.size()) break;
        shaped += U'\n';
        start = end + 1;
    }
    return FromCodePoints(shaped);
}

}  // namespace runtime
