// Reads what the leaderboard server answers. Nothing in it is trusted.
//
// Both scripts get the challenge: its game g, day d and number l. addscore.php also gets the player's id u,
// name n and level of rewards r, the score v0, the moves v1, the seconds v2, and a signature h: the MD5 of d,
// u, v0, v1, v2 and HASH_KEY_TO_SERVER, one after another. It answers with the places that the result has
// reached by score, moves and time, 0 for none: "3~0~12". getscore.php answers with the boards in the same
// order, with "~~" between them. Each lists its players, the best first, with name, value and level of
// rewards: "Ann~4310~7~Bo~4180~3~~Bo~98~3~~Ann~168~7". Both may answer "upgrade" if the player needs a newer
// version of the game.
#pragma once

#include "modes/leaderboards/LeaderboardUiData.h"

// The places that a score has reached, by HighScoreType; a number below 1 means none.
using LeaderboardPlaces = std::array<int, 3>;
// Reads a reply like "3~0~12". None for any other text.
std::optional<LeaderboardPlaces> ReadPlaces(std::string_view reply);

// The text of each board, by HighScoreType; the last ones may be missing.
std::vector<std::string> ReadBoards(std::string_view reply);

struct HighscoreLine {
    int place = 0;          // a tie has the place of the line above
    std::string placeText;  // "--" for a tie
    std::string name;       // without control characters
    std::string value;
    int rank = 0;
    bool isOwn = false;
};
// The first hundred lines of a board, the best first.
std::vector<HighscoreLine> ReadLines(const LeaderboardUiData& data, HighScoreType category);
// The player's own result as a line would show it, if there is one.
std::optional<std::string> OwnValue(const LeaderboardUiData& data, HighScoreType category);
