// What may happen to a stored text.
#pragma once

#include "runtime/Standard.h"

struct Damage {
    std::string name;
    // Both texts are in clear.
    std::function<std::string(const std::string& sound)> apply;
    // What is left can still be read as a record.
    bool isWellFormed = false;
};
inline void PrintTo(const Damage& damage, std::ostream* out) { *out << damage.name; }

const std::vector<Damage>& AllDamages();
const Damage& DamageNamed(std::string_view name);

// Every number, text and flag in a JSON text, by its path. Any other text is one value.
std::map<std::string, std::string> ValuesIn(const std::string& text);
