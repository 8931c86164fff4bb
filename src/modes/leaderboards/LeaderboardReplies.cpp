/*
 * Splits the server's "~" texts into places, boards and lines that are ready to display.
 * ReadPlaces is strict and refuses a whole reply for one bad piece, while ReadLines is lenient and
 * replaces or leaves blank what it can't read. ReadBoards only cuts the reply apart; a board is
 * parsed when ReadLines is called for its category. OwnValue formats the player's result with the
 * same ValueText as the lines, which lets ReadLines find the player by comparing texts.
 */
#include "modes/leaderboards/LeaderboardReplies.h"

#include "core/common/CorvelCommon.h"
#include "modes/leaderboards/HighScoreType.h"
#include "runtime/base/Encoding.h"

namespace {

constexpr int MAX_LEADERBOARD_LINES_TO_DISPLAY = 100;
constexpr const char* WEB_STRING_ELEMENT_GROUPS_SEPERATOR = "~~";
constexpr size_t BOARDS = 3, PIECES_A_LINE = 3;
constexpr size_t LONGEST_NAME = 40;
constexpr int PODIUM = 3;
// Below 2^24 = 16,777,216, up to which a float represents each whole number.
constexpr int LONGEST_TIME = 10'000'000;  // seconds that a float still holds exactly

// At most MOST pieces from the beginning of the text, unchanged.
std::vector<std::string> FirstPieces(std::string_view text, std::string_view separator, size_t most) {
    // An empty text gives one empty piece, not none. Whatever follows the last wanted piece is
    // dropped.
    std::vector<std::string> pieces;
    while (pieces.size() < most) {
        const size_t end = text.find(separator);
        pieces.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos) break;
        text.remove_prefix(end + separator.size());
    }
    return pieces;
}

std::string Printable(const std::string& name) {
    // Works on code points so that the cut at LONGEST_NAME can't split a multi-byte character.
    // Removed characters don't count towards the length.
    std::u32string letters = ToCodePoints(name);
    // Removes control characters, and those that break lines or turn the direction of writing.
    std::erase_if(letters, [](char32_t c) {
        return c < 0x20 || (c >= 0x7F && c < 0xA0) || (c >= 0x2028 && c <= 0x202E) ||
               (c >= 0x2066 && c <= 0x2069);
    });
    return FromCodePoints(letters.substr(0, LONGEST_NAME));
}

std::string ValueText(int value, HighScoreType category) {
    return category == HighScoreType::TIME ? CorvelCommon::ConvertTimeFromSecondsToMMSS(
                                                 static_cast<float>(std::clamp(value, 0, LONGEST_TIME)))
                                           : std::to_string(value);
}

}  // namespace

std::optional<LeaderboardPlaces> ReadPlaces(std::string_view reply) {
    // Asks for one piece more than needed so that a surplus shows: "1~2~3~4" gives four pieces and
    // is refused.
    const std::vector<std::string> pieces = FirstPieces(reply, "~", BOARDS + 1);
    if (pieces.size() != BOARDS) return std::nullopt;
    LeaderboardPlaces places{};
    for (size_t i = 0; i < BOARDS; ++i) {
        const std::optional<int> place = ParseInteger(pieces[i]);
        if (!place) return std::nullopt;
        places[i] = *place;
    }
    return places;
}

std::vector<std::string> ReadBoards(std::string_view reply) {
    return FirstPieces(reply, WEB_STRING_ELEMENT_GROUPS_SEPERATOR, BOARDS);
}

std::vector<HighscoreLine> ReadLines(const LeaderboardUiData& data, HighScoreType category) {
    const auto board = static_cast<size_t>(category);
    if (!data.AllHighscores || board >= data.AllHighscores->size()) return {};
    const auto pieces =
        FirstPieces((*data.AllHighscores)[board], "~", MAX_LEADERBOARD_LINES_TO_DISPLAY * PIECES_A_LINE);
    std::optional<std::string> ownValue = OwnValue(data, category);  // kept until the player's line is found
    std::optional<int> lastValue;
    std::vector<HighscoreLine> lines;
    // Values 50, 50, 40, 30, 20 get the places 1, 1, 2, 3, 5: after the podium, a new value takes
    // its line number.
    int place = 0;
    // An incomplete line at the end is left out.
    for (size_t i = 0; i + PIECES_A_LINE <= pieces.size(); i += PIECES_A_LINE) {
        const std::optional<int> value = ParseInteger(pieces[i + 1]);
        // An unreadable value counts as 0 here. The first line is never a tie, since lastValue is
        // still empty.
        const bool isTie = std::exchange(lastValue, value.value_or(0)) == value.value_or(0);
        HighscoreLine& line = lines.emplace_back();
        // The podium goes to the three best values, however many share them.
        if (!isTie) place = place < PODIUM ? place + 1 : static_cast<int>(lines.size());
        line.place = place;
        line.placeText = isTie ? "--" : std::to_string(place);
        line.name = Printable(pieces[i]);
        if (value) line.value = ValueText(*value, category);
        // The lower limit is applied last, so MinRank wins even if MaxRank is smaller. An
        // unreadable rank becomes 0 and is raised to MinRank.
        line.rank = std::max(data.MinRank, std::min(ParseInteger(pieces[i + 2]).value_or(0), data.MaxRank));
        // Compares the name as received, because Printable may have changed the displayed one.
        // Clearing ownValue afterwards lets only the first match be marked.
        line.isOwn = pieces[i] == data.PlayerName && line.value == ownValue;
        if (line.isOwn) ownValue.reset();
    }
    return lines;
}

std::optional<std::string> OwnValue(const LeaderboardUiData& data, HighScoreType category) {
    const SolvedDailyChallenge& own = data.DailyChallengeSolvedStats;
    const int value = category == HighScoreType::SCORE   ? own.Score
                      : category == HighScoreType::MOVES ? own.Moves
                                                         : own.Time;
    // Zero stands for no result, as in the stats of an unsolved challenge.
    return value == 0 ? std::nullopt : std::optional(ValueText(value, category));
}
