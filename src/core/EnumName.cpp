#include "core/EnumName.h"

namespace enumeration {

// "... = {SolitaireType::MEMORY, (SolitaireType)39, ...}]": one entry per value, a cast where there is no
// member.
Names ReadNames(std::string_view description) {
    const size_t start = description.find_last_of("{<") + 1;
    std::string_view rest = description.substr(start, description.find_last_of("}>") - start);
    Names names;
    for (int number = FIRST; number < FIRST + COUNT; ++number) {
        const size_t end = rest.find(',');
        const std::string_view entry = rest.substr(0, end);
        if (entry.find('(') == std::string_view::npos) {
            names.emplace_back(number, entry.substr(entry.find_last_of(": ") + 1));
        }
        if (end == std::string_view::npos) break;
        rest.remove_prefix(end + 1);
    }
    return names;
}

}  // namespace enumeration
