/*
 * Expands a text with places in braces. Fill copies the plain parts and hands the inside of each
 * place to Place, which looks for its name among the values and then asks the finder. A number
 * with cases goes on to Choose, which tests them with Fits and passes the chosen text back to
 * Fill, so nesting is handled by recursion. A Pattern only refers to its values and finder, so
 * both must outlive it.
 */
#include "localization/Pattern.h"

#include "runtime/Use.h"
#include "runtime/base/Log.h"

namespace {

// The position of CHARACTER from START on, skipping the contents of inner places.
size_t FindOutside(std::string_view text, char character, size_t start) {
    int depth = 0;
    for (size_t i = start; i < text.size(); ++i) {
        // The test comes before the counting, so a '}' sought at depth 0 is found instead of
        // lowering the depth.
        if (depth == 0 && text[i] == character) return i;
        if (text[i] == '{') ++depth;
        if (text[i] == '}') --depth;
    }
    return std::string_view::npos;
}

// Expects digits only; an empty text gives 0.
int ToNumber(std::string_view text) {
    int number = 0;
    for (const char c : text) number = number * 10 + (c - '0');
    return number;
}

}  // namespace

std::string Pattern::Fill(std::string_view pattern) const {
    std::string result;
    size_t position = 0;
    while (true) {
        const size_t open = pattern.find('{', position);
        // Without a further '{' the length is huge, and substr cuts it down to the rest of the
        // text.
        result += pattern.substr(position, open - position);
        if (open == std::string_view::npos) return result;
        const size_t close = FindOutside(pattern, '}', open + 1);
        if (close == std::string_view::npos) {
            Log::Error("[Localization] a place is not closed: " + std::string(pattern));
            return result;
        }
        result += Place(pattern.substr(open + 1, close - open - 1));
        position = close + 1;
    }
}

std::string Pattern::Place(std::string_view place) const {
    const size_t bar = place.find('|');
    std::string_view name = place.substr(0, bar);
    const std::string_view rest = bar == std::string_view::npos ? "" : place.substr(bar + 1);
    int divisor = 0;
    if (const size_t percent = name.find('%'); percent != std::string_view::npos) {
        divisor = ToNumber(name.substr(percent + 1));
        name = name.substr(0, percent);
    }
    for (const PatternValue& value : _values) {
        if (value.name != name) continue;
        if (const int* number = std::get_if<int>(&value.value)) {
            const int counted = divisor ? *number % divisor : *number;
            return bar == std::string_view::npos ? std::to_string(counted) : Choose(counted, rest);
        }
        // Text goes in as it is: braces inside a value are not expanded.
        if (const std::string* text = std::get_if<std::string>(&value.value)) return *text;
        const std::string separator = Fill(rest);
        std::string joined;
        for (const std::string& entry : std::get<std::vector<std::string>>(value.value)) {
            // Addresses are compared, not contents, since several entries may be equal, as the
            // empty ones of LoadingAdWithDots are.
            if (&entry != &std::get<std::vector<std::string>>(value.value).front()) joined += separator;
            joined += entry;
        }
        return joined;
    }
    if (std::optional<std::string> found = _finder(name, Fill(rest))) return *std::move(found);
    Log::Error("[Localization] unknown name in a pattern: " + std::string(name));
    return "";
}

std::string Pattern::Choose(int number, std::string_view cases) const {
    size_t start = 0;
    while (start <= cases.size()) {
        const size_t end = std::min(FindOutside(cases, '|', start), cases.size());
        const std::string_view one = cases.substr(start, end - start);
        const size_t colon = one.find(':');
        if (colon == std::string_view::npos) {
            Log::Error("[Localization] a case without colon: " + std::string(cases));
        } else if (Fits(number, one.substr(0, colon))) {
            return Fill(one.substr(colon + 1));
        }
        start = end + 1;
    }
    return "";
}

// For 7, the condition 0,5-9 fails at 0 and fits at 5-9; 1000- has no upper end.
bool Pattern::Fits(int number, std::string_view condition) {
    if (condition.empty()) return true;
    while (!condition.empty()) {
        const size_t comma = condition.find(',');
        const std::string_view range = condition.substr(0, comma);
        const size_t dash = range.find('-');
        const int lowest = ToNumber(range.substr(0, dash));
        const bool open = dash == range.size() - 1;
        // The test for a missing dash must come first: in an empty range size() - 1 wraps round to
        // npos as well, so open would be true.
        const int highest = dash == std::string_view::npos ? lowest
                            : open                         ? INT32_MAX
                                                           : ToNumber(range.substr(dash + 1));
        if (number >= lowest && number <= highest) return true;
        if (comma == std::string_view::npos) return false;
        condition.remove_prefix(comma + 1);
    }
    return false;
}
