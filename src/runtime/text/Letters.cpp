#include "runtime/text/Letters.h"

#include <string_view>

namespace runtime {

char32_t ToUpper(char32_t c) {
    const auto in = [c](char32_t first, char32_t last) { return c >= first && c <= last; };
    if (c < 0x80) return in('a', 'z') ? c - 32 : c;
    if (in(0xE0, 0xFE) && c != 0xF7) return c - 32;
    if (c == 0xFF) return 0x178;
    if (c == 0xB5) return 0x39C;
    // Latin letters that stand in pairs: capital, small.
    if (in(0x100, 0x137) || in(0x14A, 0x177) || in(0x1DE, 0x1EF) || in(0x1F8, 0x21F) || in(0x222, 0x233)) {
        return c == 0x131 ? U'I' : c == 0x130 ? c : c & ~1u;
    }
    if (in(0x139, 0x148) || in(0x179, 0x17E) || in(0x1CD, 0x1DC)) return c % 2 == 0 ? c - 1 : c;
    if (in(0x1E00, 0x1E95) || in(0x1EA0, 0x1EFF)) return c & ~1u;
    // Greek.
    if (c == 0x3AC) return 0x386;
    if (in(0x3AD, 0x3AF)) return c - 37;
    if (c == 0x3C2) return 0x3A3;
    if (in(0x3B1, 0x3CB)) return c - 32;
    if (c == 0x3CC) return 0x38C;
    if (in(0x3CD, 0x3CE)) return c - 63;
    // Cyrillic.
    if (in(0x430, 0x44F)) return c - 32;
    if (in(0x450, 0x45F)) return c - 80;
    if (in(0x460, 0x481) || in(0x48A, 0x4BF) || in(0x4D0, 0x52F)) return c & ~1u;
    return c;
}

bool IsBlank(char32_t c) {
    return c == ' ' || c == '\t' || c == 0x3000 || c == 0x200B || (c >= 0x2000 && c <= 0x2006) ||
           c == 0x2008 || c == 0x200A || c == 0x205F;
}

bool IsIdeographic(char32_t c) {
    return (c >= 0x2E80 && c <= 0x9FFF && c != 0x3000) || (c >= 0xF900 && c <= 0xFAFF) ||
           (c >= 0xFF00 && c <= 0xFFEF) || (c >= 0x20000 && c <= 0x3FFFF);
}

bool MayBreak(char32_t before, char32_t after) {
    if (IsBlank(after)) return false;  // it hangs over the end of the line
    if (IsBlank(before)) return true;
    if (before == '-' || before == 0x2010 || before == 0x2013 || before == 0x2014) {
        return after > '9' && after != 0xA0;  // a minus stays with its number
    }
    if (!IsIdeographic(before) && !IsIdeographic(after)) return false;
    // A run of katakana is one borrowed word, and hard to read in two pieces.
    const auto isKatakana = [](char32_t c) { return c >= 0x30A1 && c <= 0x30FC && c != 0x30FB; };
    if (isKatakana(before) && isKatakana(after)) return false;
    if (before >= '0' && before <= '9') return false;  // a number stays with what it counts
    constexpr char32_t GLUE[] = {0xA0, 0x2007, 0x2009, 0x202F, 0x2060, 0xFEFF};
    for (const char32_t glue : GLUE) {
        if (before == glue || after == glue) return false;
    }
    constexpr std::u32string_view NEVER_FIRST =
        U"、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝〕〉》」』】’”…‥ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵ"
        U"ヶ％~〜～,.:;?!)]}%";
    constexpr std::u32string_view NEVER_LAST = U"（［｛〔〈《「『【‘“([{$¥￥#";
    return NEVER_FIRST.find(after) == std::u32string_view::npos &&
           NEVER_LAST.find(before) == std::u32string_view::npos;
}

}  // namespace runtime
