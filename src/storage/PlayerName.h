// The rules for the name under which a player enters the leaderboards.
#pragma once

#include <optional>
#include <string>

// Why the name is refused, in the current language; nothing for a good one. In the languages of the Far East
// two letters are enough.
std::optional<std::string> FaultOfPlayerName(const std::string& name, bool isFarEast);

// A stored name as one would type it. Only that of a Hebrew player who chose none differs: it is stored and
// sent from its last letter to its first.
std::string PlayerNameAsTyped(const std::string& storedName);
