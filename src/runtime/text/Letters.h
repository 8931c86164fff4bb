// What text needs to know about single characters.
#pragma once

namespace runtime {

char32_t ToUpper(char32_t letter);
// The value of a digit in any script; -1 for anything else.
int DigitOf(char32_t letter);

// Blanks at which a line may end.
bool IsBlank(char32_t letter);
// Ideographs, kana and their punctuation: they are written without blanks between words.
bool IsIdeographic(char32_t letter);
// Whether a line may end between BEFORE and AFTER, the two that follow FIRST and EARLIER.
bool MayBreak(char32_t first, char32_t earlier, char32_t before, char32_t after);

}  // namespace runtime
