/*
 * Rebuilds a list of letters as capitals that keep their other properties, with GreekCapital
 * looking at both neighbours to decide about accents.
 */
#include "runtime/text/Capitals.h"

#include "runtime/text/Letters.h"

namespace runtime {

namespace {
bool IsGreek(char32_t c) { return c >= 0x386 && c <= 0x3CE; }

char32_t WithoutAccent(char32_t capital) {
    // The two strings match by position. The last two accented letters have no single capital, so
    // ToUpper leaves them small.
    constexpr std::u32string_view ACCENTED = U"ΆΈΉΊΌΎΏΐΰ", PLAIN = U"ΑΕΗΙΟΥΩΪΫ";
    const size_t at = ACCENTED.find(capital);
    return at == std::u32string_view::npos ? capital : PLAIN[at];
}

char32_t GreekCapital(char32_t before, char32_t letter, char32_t after) {
    const char32_t capital = ToUpper(letter);
    if (capital == U'Ή' && !IsGreek(before) && !IsGreek(after)) return capital;  // "or" keeps its accent
    // The lost accent kept two vowels apart; two dots on the second do that now.
    const bool isApart = std::u32string_view(U"ΆΈΌ").find(ToUpper(before)) != std::u32string_view::npos;
    // In μάιος the ά comes before ι, which gives ΜΑΪΟΣ.
    if (isApart && capital == U'Ι') return U'Ϊ';
    if (isApart && capital == U'Υ') return U'Ϋ';
    return WithoutAccent(capital);
}
}  // namespace

void Capitalize(std::vector<Letter>& letters) {
    std::vector<Letter> capitals;
    for (size_t i = 0; i < letters.size(); ++i) {
        Letter letter = letters[i];
        // The first S goes in here, the second at the end of the loop.
        if (letter.code == U'ß') {
            letter.code = 'S';
            capitals.push_back(letter);
        } else if (IsGreek(letter.code)) {
            // Neighbours come from the old list, since the new one has already lost its accents.
            letter.code = GreekCapital(i > 0 ? letters[i - 1].code : 0, letter.code,
                                       i + 1 < letters.size() ? letters[i + 1].code : 0);
        } else {
            letter.code = ToUpper(letter.code);
        }
        capitals.push_back(letter);
    }
    letters = std::move(capitals);
}

}  // namespace runtime
