#include "runtime/text/Letters.h"

#include <glib.h>

#include <string_view>

namespace runtime {

char32_t ToUpper(char32_t letter) { return g_unichar_toupper(letter); }
int DigitOf(char32_t letter) { return g_unichar_digit_value(letter); }

bool IsBlank(char32_t c) {
    return c == ' ' || c == '\t' || c == 0x3000 || c == 0x200B || (c >= 0x2000 && c <= 0x2006) ||
           c == 0x2008 || c == 0x200A || c == 0x205F;
}

bool IsIdeographic(char32_t c) {
    return (c >= 0x2E80 && c <= 0x9FFF && c != 0x3000) || (c >= 0xF900 && c <= 0xFAFF) ||
           (c >= 0xFF00 && c <= 0xFFEF) || (c >= 0x20000 && c <= 0x3FFFF);
}

bool MayBreak(char32_t first, char32_t earlier, char32_t before, char32_t after) {
    const auto isDigit = [](char32_t c) { return c >= '0' && c <= '9'; };
    if (IsBlank(after)) return false;  // it hangs over the end of the line
    if (IsBlank(before)) return true;
    const bool isSingle = g_unichar_isalpha(earlier) && !g_unichar_isalnum(first) && first != '-';
    if (before == '-' && (isDigit(earlier) || isSingle)) return false;  // "5-game" and "e-mail" are one word
    if (before == '-' || before == 0x2010 || before == 0x2013 || before == 0x2014) {
        return after > '9' && after != 0xA0;  // a minus stays with its number
    }
    if (!IsIdeographic(before) && !IsIdeographic(after)) return false;
    // A run of katakana is one borrowed word, and hard to read in two pieces.
    const auto isKatakana = [](char32_t c) { return c >= 0x30A1 && c <= 0x30FC && c != 0x30FB; };
    if (isKatakana(before) && isKatakana(after)) return false;
    if (isDigit(before)) return false;  // a number stays with what it counts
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
