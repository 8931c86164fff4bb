// Texts and bytes in other forms, and numbers as text, the same on every machine.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace runtime {

std::string Gzip(std::string_view data);
std::string Gunzip(std::string_view data);         // throws std::runtime_error on damaged data
std::string Md5(std::string_view data);            // lower-case hex
std::string ToBase64(std::string_view data);       // with padding
std::string FromBase64(std::string_view text);     // throws std::runtime_error on anything else
std::string PercentEncode(std::string_view text);  // letters, digits and -_.~ stay

// Converts between UTF-8 and UTF-16, in whose units lengths are counted and texts cut.
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view text);
std::u32string ToCodePoints(std::string_view text);
std::string FromCodePoints(std::u32string_view text);
int TextLength(std::string_view text);
std::string Substring(std::string_view text, int start, int length);
std::string ReverseText(std::string_view text);
// Only ASCII letters change case.
std::string UpperCase(std::string text);
std::string LowerCase(std::string text);
// The result points into TEXT, which must outlive it.
std::string_view WithoutBlanks(std::string_view text);

// Reads the whole text as a decimal number; a sign and blanks round it are allowed. None if it is anything
// else or doesn't fit the type.
std::optional<int> ParseInteger(std::string_view text);
std::optional<int64_t> ParseInteger64(std::string_view text);
std::optional<double> ParseNumber(std::string_view text);
// Halves are rounded to the even neighbour.
int RoundToInteger(double value);
// Gives "12.50" for 2 digits, or "12.5" when OPTIONAL lets trailing zeros go.
std::string FormatNumber(double value, int digits, bool optional = false);
// "007" for a width of 3.
std::string Padded(int64_t number, int width);

}  // namespace runtime
