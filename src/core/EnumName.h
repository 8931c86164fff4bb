// The names of an enumeration's members, as they are sent and logged.
//
//     EnumName(SolitaireType::MEMORY)          "MEMORY"; the number in decimal when there is no such member
//     EnumValue<SolitaireType>("MEMORY")       none when there is no such name
//     EnumMembers<SolitaireType>()             every member in rising order
//
// Members from -1 to 299 are found. Where two members share a number, the compiler chooses one.
#pragma once

#include "runtime/Standard.h"

namespace enumeration {

constexpr int FIRST = -1;
constexpr int COUNT = 301;

using Names = std::vector<std::pair<int, std::string>>;
// Reads the members out of the compiler's own description of a function.
Names ReadNames(std::string_view description);

template <class T, T... VALUES>
constexpr const char* Describe() {
    return __PRETTY_FUNCTION__;
}

template <class T, int... OFFSETS>
constexpr const char* DescribeAll(std::integer_sequence<int, OFFSETS...>) {
    return Describe<T, static_cast<T>(OFFSETS + FIRST)...>();
}

// Whether any value in such a description is a member's name instead of a cast like "(SolitaireType)39".
constexpr bool NamesMembers(std::string_view description) {
    for (size_t i = description.find_last_of("{<"); i < description.size();
         i = description.find(',', i + 1)) {
        const char first = description[description.find_first_not_of(' ', i + 1)];
        if (first != '(') return true;
    }
    return false;
}

template <class T>
const Names& NamesOf() {
    static_assert(NamesMembers(DescribeAll<T>(std::make_integer_sequence<int, COUNT>())),
                  "The enumeration is only declared here: include its header");
    static const Names names = ReadNames(DescribeAll<T>(std::make_integer_sequence<int, COUNT>()));
    return names;
}

}  // namespace enumeration

template <class T>
std::string EnumName(T value) {
    for (const auto& [number, name] : enumeration::NamesOf<T>()) {
        if (number == static_cast<int>(value)) return name;
    }
    return std::to_string(static_cast<int>(value));
}

template <class T>
std::optional<T> EnumValue(std::string_view text) {
    for (const auto& [number, name] : enumeration::NamesOf<T>()) {
        if (name == text) return static_cast<T>(number);
    }
    return std::nullopt;
}

template <class T>
std::vector<T> EnumMembers() {
    std::vector<T> members;
    for (const auto& [number, name] : enumeration::NamesOf<T>()) members.push_back(static_cast<T>(number));
    return members;
}
template <class T>
bool IsEnumMember(T value) {
    const auto& names = enumeration::NamesOf<T>();
    return std::any_of(names.begin(), names.end(),
                       [&](const auto& member) { return member.first == static_cast<int>(value); });
}
