#include "localization/letters/Letters.h"

#include "localization/Language.h"
#include "runtime/base/Encoding.h"
#include "runtime/text/Arabic.h"

namespace {

// Where the markup that begins at START ends; START itself if that isn't markup.
size_t EndOfTag(const std::string& text, size_t start) {
    const size_t first = text.find_first_not_of('/', start + 1);
    if (first == std::string::npos || !std::isalpha(static_cast<unsigned char>(text[first]))) return start;
    const size_t end = text.find_first_of("<>", first);
    return end != std::string::npos && text[end] == '>' ? end : start;
}

}  // namespace

std::string CorrectLettersOf(Language language, const std::string& text, bool shouldReverse) {
    if (language != Language::ARABIC) return text;
    const std::string shaped = runtime::ShapeArabic(text);
    return shouldReverse ? runtime::ReverseText(shaped) : shaped;
}

std::string DotCapitals(const std::string& text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '<') {
            const size_t end = EndOfTag(text, i);
            result += text.substr(i, end - i + 1);
            i = end;
        } else if (text[i] == 'i') {
            result += "İ";
        } else {
            result += text[i];
        }
    }
    return result;
}
