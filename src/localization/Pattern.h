// Texts with named places, so that a language is data only.
//
//     {wins}                          the value of that name
//     {wins|1:win|:wins}              by number: the first case that fits; one without a number always does
//     {days%10|1:день|2-4:дня|:дней}  by the remainder of a division; cases: 7   2-4   1000-   0,5-9
//     {cards|, }                      a list, with this between its entries
//     {reverse|{wins}}                a function of the text that follows
//
// Cases, separators and functions may contain patterns themselves. Where no case fits, the place stays empty.
#pragma once

#include "runtime/Standard.h"

struct PatternValue {
    std::string_view name;
    std::variant<int, std::string, std::vector<std::string>> value;
};
using PatternValues = std::vector<PatternValue>;

class Pattern {
  public:
    // The text for a name that isn't a value, or the result of a function; none if the name is unknown.
    using Finder = std::function<std::optional<std::string>(std::string_view name, const std::string& text)>;

    Pattern(const PatternValues& values, const Finder& finder) : _values(values), _finder(finder) {}

    // An unknown name is logged and leaves nothing in the text.
    std::string Fill(std::string_view pattern) const;

  private:
    std::string Place(std::string_view place) const;
    std::string Choose(int number, std::string_view cases) const;
    static bool Fits(int number, std::string_view condition);

    const PatternValues& _values;
    const Finder& _finder;
};
