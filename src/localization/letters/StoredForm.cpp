#include "localization/letters/StoredForm.h"

#include "localization/Language.h"
#include "localization/letters/Letters.h"
#include "runtime/base/Encoding.h"
#include "runtime/text/Arabic.h"

using namespace runtime;

namespace {

// Characters of the private use area, round a piece that is to be left alone.
constexpr char32_t PIECE_BEGINS = 0xE000, PIECE_ENDS = 0xE001;
// Stands in for such a piece during the conversion. It is a rare Arabic letter, since a piece must end a
// left-to-right run as letters do.
constexpr char32_t PIECE = 0x8A0;

bool IsOneOf(char32_t c, std::u32string_view set) { return set.find(c) != std::u32string_view::npos; }
bool IsDigit(char32_t c) { return (c >= '0' && c <= '9') || (c >= 0x660 && c <= 0x669); }

// The later blocks hold the letters of further languages, and letters that arrive already joined.
bool IsInArabicBlock(char32_t c) {
    return (c >= 0x600 && c <= 0x6FF) || (c >= 0x750 && c <= 0x77F) || (c >= 0xFB50 && c <= 0xFC3F) ||
           (c >= 0xFE70 && c <= 0xFEFC);
}

std::vector<std::u32string> TakeOutPieces(std::u32string& text) {
    std::vector<std::u32string> pieces;
    std::u32string rest;
    int depth = 0;
    for (const char32_t c : text) {
        if (c == PIECE_BEGINS) {
            if (depth++ > 0) continue;
            pieces.emplace_back();
            rest += PIECE + static_cast<char32_t>(pieces.size() - 1);
        } else if (c == PIECE_ENDS) {
            --depth;
        } else {
            (depth > 0 ? pieces.back() : rest) += c;
        }
    }
    text = rest;
    return pieces;
}

// The end of the left-to-right run that begins at START: a number, an address, words of another script.
size_t EndOfRun(std::u32string_view text, size_t start) {
    const auto at = [&](size_t i) { return i < text.size() ? text[i] : U' '; };
    const bool hasMinus = text[start] == '-' && IsDigit(at(start + 1)) && IsOneOf(at(start - 1), U" >\n");
    size_t end = hasMinus ? start + 1 : start;
    bool hasWord = false;  // further words and numbers belong to it
    while (ReadsFromTheLeft(at(end))) {
        hasWord = hasWord || !IsDigit(at(end));
        size_t next = ++end;
        while (IsOneOf(at(next), U".,:/-_@?=&+#'")) ++next;
        if (at(end) == ' ' && hasWord) ++next;
        if (ReadsFromTheLeft(at(next))) end = next;
    }
    return end > start && IsOneOf(at(end), U"%٪") ? end + 1 : end;
}

// The text in the order needed by a field that draws from the right.
std::u32string InDisplayOrder(std::u32string_view text) {
    std::u32string result;
    for (size_t i = 0; i < text.size();) {
        const size_t tagEnd = text[i] == '<' ? text.find(U'>', i) : std::u32string_view::npos;
        if (tagEnd != std::u32string_view::npos) {
            result += text.substr(i, tagEnd + 1 - i);
            i = tagEnd + 1;
        } else if (const size_t end = EndOfRun(text, i); end > i) {
            for (size_t k = end; k > i; --k) result += text[k - 1];
            i = end;
        } else {
            result += Partner(text[i++]);
        }
    }
    return result;
}

// The correction reverses the order of the lines and each run of non-Arabic characters, so doing the same
// again undoes it.
std::u32string UndoArabicCorrection(std::u32string_view text) {
    const size_t lineEnd = std::min(text.find(U'\n'), text.size());
    const std::u32string_view line = text.substr(0, lineEnd);
    std::u32string result =
        lineEnd < text.size() ? UndoArabicCorrection(text.substr(lineEnd + 1)) + U'\n' : U"";
    for (size_t i = 0; i < line.size();) {
        size_t end = i;
        while (end < line.size() && StaysInRun(line, end)) ++end;
        end = std::max(end, i + 1);
        for (size_t k = end; k > i; --k) result += Partner(line[k - 1]);
        i = end;
    }
    return result;
}

}  // namespace

std::string ToStoredForm(Language language, std::string_view wording) {
    const bool isRightToLeft = language == Language::ARABIC || language == Language::HEBREW;
    std::u32string text = ToCodePoints(wording);
    const std::vector<std::u32string> pieces = TakeOutPieces(text);
    if (isRightToLeft) text = InDisplayOrder(text);
    if (language == Language::ARABIC) text = UndoArabicCorrection(text);
    std::u32string stored;
    for (const char32_t c : text) {
        stored += c >= PIECE && c - PIECE < pieces.size() ? pieces[c - PIECE] : std::u32string(1, c);
    }
    return FromCodePoints(stored);
}

std::string AlreadyStored(const std::string& piece) {
    return FromCodePoints(PIECE_BEGINS + ToCodePoints(piece) + PIECE_ENDS);
}

std::optional<std::string> FormFromTheRight(const std::string& text) {
    for (const char32_t letter : ToCodePoints(text)) {
        if (letter >= 0x0590 && letter <= 0x05FF) return ToStoredForm(Language::HEBREW, text);
        if (IsInArabicBlock(letter))
            return CorrectLettersOf(Language::ARABIC, ToStoredForm(Language::ARABIC, text), true);
    }
    return {};
}

std::string LeftOfCaret(const std::string& text, size_t caret) {
    const std::u32string letters = ToCodePoints(text);
    const size_t place = ToCodePoints(text.substr(0, caret)).size();
    for (size_t start = 0, end = 0; start < place; start = std::max(end, start + 1)) {
        end = EndOfRun(letters, start);
        if (place <= end) return FromCodePoints(letters.substr(start, place - start) + letters.substr(end));
    }
    return text.substr(caret);
}
