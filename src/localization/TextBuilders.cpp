// The texts of BaseLocalization that are built from values: which values each pattern is given.
#include "core/PlayMode.h"
#include "core/common/CorvelCommon.h"
#include "endgame/achievements/AchievementType.h"
#include "localization/BaseLocalization.h"
#include "localization/LanguagePack.h"
#include "localization/PatternKey.h"
#include "localization/Surroundings.h"
#include "runtime/base/Encoding.h"
#include "runtime/time/Clock.h"

using P = PatternKey;

namespace {

// Whether the screen is upright at this moment, whatever the caller wants the text for.
PatternValue ScreenPortrait() { return {"screenPortrait", Surroundings::Now().isPortrait}; }

// The digits in threes from the right, with the sign before the first.
std::vector<std::string> DigitGroups(int number) {
    // Widened before abs, because the lowest int, -2147483648, has no positive counterpart in 32
    // bits.
    std::string digits = std::to_string(std::abs(static_cast<int64_t>(number)));
    std::vector<std::string> groups;
    // 1234567 yields 567, then 234, and leaves 1. Stopping at three digits rather than none keeps
    // 123 whole, with no empty group in front of it.
    while (digits.size() > 3) {
        groups.insert(groups.begin(), digits.substr(digits.size() - 3));
        digits.resize(digits.size() - 3);
    }
    groups.insert(groups.begin(), (number < 0 ? "-" : "") + digits);
    return groups;
}

// Splits a count of seconds into units, so that each pattern takes those it wants: 93784 gives 1
// day, 2 hours, 3 minutes and 4 seconds, while total stays 93784. Hours stop at 23 because full
// days are counted apart.
PatternValues TimeValues(int remainingSeconds) {
    const int total = std::max(remainingSeconds, 0);  // a clock may have run a little past the end
    // % and / bind equally and run from left to right, so the remainder is taken first.
    const int hours = total % 86400 / 3600, minutes = total % 3600 / 60, seconds = total % 60;
    return {{"total", total},
            {"days", total / 86400},
            {"hours", hours},
            {"minutes", minutes},
            {"seconds", seconds},
            {"hours2", Padded(hours, 2)},
            {"minutes2", Padded(minutes, 2)},
            {"seconds2", Padded(seconds, 2)}};
}

// The month goes in both as a number and as two names, which come from MonthText and are finished
// texts by then. MonthText must not use these values itself, or the two would call each other
// without end.
PatternValues DateValues(const BaseLocalization& localization, DateTime date) {
    return {{"day", date.Day()},
            {"month", date.Month()},
            {"year", date.Year()},
            {"shortMonth", localization.MonthText(date, true)},
            {"fullMonth", localization.MonthText(date, false)}};
}

// Takes the list by value, so it can be extended and handed on without touching the caller's. The
// name in a PatternValue is only a view; a literal, as used here, lives long enough.
PatternValues With(PatternValues values, PatternValue another) {
    values.push_back(std::move(another));
    return values;
}

}  // namespace

// --- Names

std::string BaseLocalization::TheNameIsTooLongText(int maxNameLength) const {
    return Build(P::TheNameIsTooLongText, {{"length", maxNameLength}});
}

std::string BaseLocalization::TheNameIsTooShortText(int minNameLength) const {
    return Build(P::TheNameIsTooShortText, {{"length", minNameLength}});
}

// The code point is made a string first; as a number it would show up as its code.
std::string BaseLocalization::IsNotAllowedInTheNameText(char32_t notAllowedCharacter) const {
    return Build(P::IsNotAllowedInTheNameText,
                 {{"character", FromCodePoints(std::u32string(1, notAllowedCharacter))}});
}

// The first entry of the pack with this type decides. A game without an abbreviation gets its long
// name even if the short one is wanted, and a type that isn't listed gives an empty text.
std::string BaseLocalization::LongGameNameText(SolitaireType solitaireType, bool shortName) const {
    for (const GameName& game : _pack.games) {
        if (game.type == solitaireType) {
            return Fill(shortName && game.abbreviation ? game.abbreviation : game.longName);
        }
    }
    return "";
}

std::string BaseLocalization::ShortGameNameText(SolitaireType solitaireType) const {
    for (const GameName& game : _pack.games) {
        if (game.type == solitaireType) return Fill(game.shortName);
    }
    return "";
}

// Unlike the game names, an unknown group gets the name of the first one, so the pack must list at
// least one group. A group without a two-line form keeps its usual name.
std::string BaseLocalization::ShortGameTypeText(SolitaireUiGroupType solitaireGroupType,
                                                bool makeLongTextInTwoLines) const {
    const auto group = std::find_if(_pack.groups.begin(), _pack.groups.end(), [&](const GroupName& group) {
        return group.group == solitaireGroupType;
    });
    const GroupName& found = group == _pack.groups.end() ? _pack.groups.front() : *group;
    return Fill(makeLongTextInTwoLines && found.inTwoLines ? found.inTwoLines : found.name);
}

// A bool becomes the number 0 or 1, so a pattern tells them apart by cases: with
// {twoLines|1:a|:b}, true gives a and false gives b.
std::string BaseLocalization::MoreGames(bool makeLongTextInTwoLines) const {
    return Build(P::MoreGames, {{"twoLines", makeLongTextInTwoLines}});
}

// The mode reaches the pattern as its number, so cases there depend on the numeric values of
// PlayMode and must change along with them.
std::string BaseLocalization::GetGameMode(PlayMode mode) const {
    return Build(P::GetGameMode, {{"mode", static_cast<int>(mode)}});
}

// --- Numbers and counters

std::string BaseLocalization::NumbersFormat(int inputNumber) const {
    // The remainder comes before abs, which keeps the lowest int in range. For -1234567 it is
    // -234567, so size is 234567 and carries no sign.
    const int size = std::abs(inputNumber % 1'000'000);
    // The same number in several forms, so that a language can choose: groups is a list to be
    // joined with its own separator, while 1234567 also comes as millions 1, thousands 234 and
    // units 567.
    return Build(P::NumbersFormat, {{"number", inputNumber},
                                    {"groups", DigitGroups(inputNumber)},
                                    {"millions", inputNumber / 1'000'000},
                                    {"thousands", Padded(size / 1000, 3)},
                                    {"units", Padded(size % 1000, 3)}});
}

std::string BaseLocalization::PerformanceNumberFormat(int number) const {
    return Build(P::PerformanceNumberFormat, {{"number", number}});
}

std::string BaseLocalization::AchievementDifficultyLevelHeader(int firstNumber, int secondNumber) const {
    return Build(P::AchievementDifficultyLevelHeader, {{"first", firstNumber}, {"second", secondNumber}});
}

std::string BaseLocalization::AchievementLeftToUnlockText(int firstNumber, int secondNumber) const {
    return Build(P::AchievementLeftToUnlockText, {{"first", firstNumber}, {"second", secondNumber}});
}

std::string BaseLocalization::TotalWinsPerentage(int totalPlayed, int totalWins) const {
    // The share is rounded up in integer arithmetic: with floats, 3 of 5 could come to a little more than 60.
    // A lost game is never rounded away.
    const int64_t hundredfold = int64_t{totalWins} * 100;
    // Adding one less than the divisor rounds up: 2 of 3 gives (200 + 2) / 3 = 67. With nothing
    // played there is no division and the share is 0.
    int64_t share = totalPlayed > 0 ? (hundredfold + totalPlayed - 1) / totalPlayed : 0;
    // 199 of 200 would round up to 100, so it is held at 99.
    if (totalWins < totalPlayed) share = std::min<int64_t>(share, 99);
    return Build(P::TotalWinsPerentage,
                 {{"played", totalPlayed}, {"share", static_cast<int>(share)}, {"wins", totalWins}});
}

std::string BaseLocalization::PageNumber(int currentPage, int totalPages) const {
    return Build(P::PageNumber, {{"page", currentPage}, {"pages", totalPages}});
}

// --- Dates and times

std::string BaseLocalization::MonthText(DateTime date, bool isShortText) const {
    // Months count from 1 and the pack's entries from 0. A number outside the list makes at()
    // throw instead of reading past the end.
    const MonthName& month = _pack.months.at(date.Month() - 1);
    return Fill(isShortText ? month.abbreviation : month.full);
}

std::string BaseLocalization::DateWithDayAndMonth(DateTime dateTime) const {
    return Build(P::DateWithDayAndMonth, DateValues(*this, dateTime));
}

// Both ends are built by the pattern of DateWithDayAndMonth first and go in as finished texts, so
// a change to that pattern also changes the week header.
std::string BaseLocalization::DateRangeForWeekHeader(DateTime startDate, DateTime endDate) const {
    return Build(P::DateRangeForWeekHeader,
                 {{"start", DateWithDayAndMonth(startDate)}, {"end", DateWithDayAndMonth(endDate)}});
}

std::string BaseLocalization::ConvertDateTimeToDisplayableDate(DateTime dateTime) const {
    return Build(P::ConvertDateTimeToDisplayableDate, DateValues(*this, dateTime));
}

// An epoch of 0 means that there is no date, not the first day of 1970. Other values are moved to
// local time before they are taken apart, since the day can differ between time zones.
std::string BaseLocalization::ConvertEpochToDisplayableDate(int epoch) const {
    return epoch == 0 ? NoStatisticsData
                      : ConvertDateTimeToDisplayableDate(Clock::ToLocal(DateTime::FromEpochSeconds(epoch)));
}

std::string BaseLocalization::PerformanceDate(DateTime dateTime) const {
    return Build(P::PerformanceDate,
                 With(DateValues(*this, dateTime), {"date", ConvertDateTimeToDisplayableDate(dateTime)}));
}

std::string BaseLocalization::DailyChallengeMonthAndYear(DateTime date) const {
    return Build(P::DailyChallengeMonthAndYear, DateValues(*this, date));
}

std::string BaseLocalization::DailyChallengeDateEndGame(DateTime date) const {
    return Build(P::DailyChallengeDateEndGame, DateValues(*this, date));
}

std::string BaseLocalization::PerformanceTimeFormat(int seconds) const {
    return Build(P::PerformanceTimeFormat, {{"time", CorvelCommon::ConvertTimeFromSecondsToMMSS(seconds)}});
}

std::string BaseLocalization::Countdown(int remainingSeconds) const {
    return Build(P::Countdown, TimeValues(remainingSeconds));
}

// Countdown is built first and goes in as a finished text beside the units. Both start from the
// same seconds and cut negative ones to 0, so they agree.
std::string BaseLocalization::MagicWandCooldownCountdown(int remainingSeconds) const {
    return Build(P::MagicWandCooldownCountdown,
                 With(TimeValues(remainingSeconds), {"countdown", Countdown(remainingSeconds)}));
}

// --- Game screen

std::string BaseLocalization::ScoreText(int score) const {
    return Build(P::ScoreText, {{"number", score}, ScreenPortrait()});
}

// Two orientations go in: portrait is what the caller asks for, screenPortrait how the screen
// stands now. They can differ, so a pattern must use the right one.
std::string BaseLocalization::CumulativeVegasScoreText(int cumulativeScore, bool isPortrait) const {
    return Build(P::CumulativeVegasScoreText,
                 {{"number", cumulativeScore}, {"portrait", isPortrait}, ScreenPortrait()});
}

std::string BaseLocalization::MovesText(int moves, bool smallSpaceInd) const {
    return Build(P::MovesText, {{"number", moves}, {"small", smallSpaceInd}, ScreenPortrait()});
}

std::string BaseLocalization::HintNumberText(int hintNumber, int totalHintsNumber) const {
    return Build(P::HintNumberText, {{"hint", hintNumber}, {"hints", totalHintsNumber}});
}

// The full game name is wanted here, hence false. For a type the pack doesn't list, the name is
// empty.
std::string BaseLocalization::NumberedGameStarted(SolitaireType solitaireType, int gameId) const {
    return Build(P::NumberedGameStarted, {{"game", LongGameNameText(solitaireType, false)}, {"id", gameId}});
}

std::string BaseLocalization::DailyChallengeStarted(SolitaireType solitaireType, bool isPortrait) const {
    return Build(P::DailyChallengeStarted,
                 {{"game", LongGameNameText(solitaireType, false)}, {"portrait", isPortrait}});
}

std::string BaseLocalization::MastersWayGameStarted(SolitaireType solitaireType, bool isPortrait) const {
    return Build(P::MastersWayGameStarted,
                 {{"game", LongGameNameText(solitaireType, false)}, {"portrait", isPortrait}});
}

std::string BaseLocalization::YourStreakWillBeLost(int streak) const {
    return Build(P::YourStreakWillBeLost, {{"streak", streak}});
}

std::string BaseLocalization::CollectiblesTextForInGameMenu() const {
    return Build(P::CollectiblesTextForInGameMenu);
}

std::string BaseLocalization::CollectiblesButton() const { return Build(P::CollectiblesButton); }
std::string BaseLocalization::GetGamesSpriteAndText() const { return Build(P::GetGamesSpriteAndText); }

std::string BaseLocalization::GetTapGamesToSwitchGameTypeText(bool isPortrait) const {
    return Build(P::GetTapGamesToSwitchGameTypeText, {{"portrait", isPortrait}});
}

std::string BaseLocalization::LoadingAdWithDots(int numberOfDots) const {
    // The pattern joins a list with "." between its entries, so N + 1 empty entries give N dots.
    return Build(P::LoadingAdWithDots, {{"dots", std::vector<std::string>(std::max(numberOfDots, 0) + 1)}});
}

// --- FreeCell: why a group can't move

std::string BaseLocalization::FreecellExplanationGeneralYouTriedToMoveXCards(int numCards) const {
    return Build(P::FreecellExplanationGeneralYouTriedToMoveXCards, {{"cards", numCards}});
}

std::string BaseLocalization::FreecellExplanationSpecificYouTriedToMoveXCards(int numCards,
                                                                              bool movingToEmptyPile) const {
    return Build(P::FreecellExplanationSpecificYouTriedToMoveXCards,
                 {{"cards", numCards}, {"toEmptyPile", movingToEmptyPile}});
}

std::string BaseLocalization::FreecellExplanationThereAreMultipleEmptyCells(int numEmptyCells) const {
    return Build(P::FreecellExplanationThereAreMultipleEmptyCells, {{"cells", numEmptyCells}});
}

std::string BaseLocalization::FreecellExplanationAndMultipleEmptyPiles(int numEmptyPiles,
                                                                       bool movingToEmptyPile) const {
    return Build(P::FreecellExplanationAndMultipleEmptyPiles,
                 {{"piles", numEmptyPiles}, {"toEmptyPile", movingToEmptyPile}});
}

std::string BaseLocalization::FreecellExplanationYouCanMoveMultipleCards(int numMovableCards,
                                                                         bool movingToEmptyPile) const {
    return Build(P::FreecellExplanationYouCanMoveMultipleCards,
                 {{"cards", numMovableCards}, {"toEmptyPile", movingToEmptyPile}});
}

// --- Options and tutorials

std::string BaseLocalization::AutoMoveFromWasteToEmptyPileText() const {
    return Build(P::AutoMoveFromWasteToEmptyPileText);
}

std::string BaseLocalization::AutoMoveFromWasteToEmptyPileDescText() const {
    return Build(P::AutoMoveFromWasteToEmptyPileDescText);
}

std::string BaseLocalization::AddedAnOptionToChangeTheCardsSize(bool isPortrait) const {
    return Build(P::AddedAnOptionToChangeTheCardsSize, {{"portrait", isPortrait}});
}

std::string BaseLocalization::WhereToChangeLanguageInstructions() const {
    return Build(P::WhereToChangeLanguageInstructions);
}

std::string BaseLocalization::TipWithColon() const { return Build(P::TipWithColon); }
std::string BaseLocalization::InvalidCode() const { return Build(P::InvalidCode); }

// --- Statistics, achievements and leaderboards

std::string BaseLocalization::StatisticsWithDash() const { return Build(P::StatisticsWithDash); }

std::string BaseLocalization::GamesWonWithoutUndoStatsScreen(bool isPortrait) const {
    return Build(P::GamesWonWithoutUndoStatsScreen, {{"portrait", isPortrait}});
}

std::string BaseLocalization::LeaderboardHeader(bool isPortrait) const {
    return Build(P::LeaderboardHeader, {{"portrait", isPortrait}});
}

// Nested in three steps: GotHighscoreTypeText names the record, GotIntoHighscoresText sets it
// beside the position, and this pattern wraps the result.
std::string BaseLocalization::LeaderboardEntry(HighScoreType highScoreType, int highscorePosition) const {
    return Build(P::LeaderboardEntry, {{"place", GotIntoHighscoresText(highScoreType, highscorePosition)}});
}

std::string BaseLocalization::GotIntoHighscoresText(HighScoreType highScoreType,
                                                    int highscorePosition) const {
    // record is a finished text here and can't be matched against cases; kind gives the same type
    // as a number for that.
    return Build(P::GotIntoHighscoresText, {{"position", highscorePosition},
                                            {"record", GotHighscoreTypeText(highScoreType)},
                                            {"kind", static_cast<int>(highScoreType)}});
}

// Here record is the number of the type, unlike in GotIntoHighscoresText, where that name holds a
// text.
std::string BaseLocalization::GotHighscoreTypeText(HighScoreType highScoreType) const {
    return Build(P::GotHighscoreTypeText, {{"record", static_cast<int>(highScoreType)}});
}

std::string BaseLocalization::NewHighscore(const std::string& header, const std::string& value) const {
    return Build(P::NewHighscore, {{"header", header}, {"value", value}});
}

// Achievements.inc expands to one case for each ACHIEVEMENT entry. The text of an entry is
// evaluated inside this method, so it may use the members of the localization.
std::string BaseLocalization::AchievementDescription(AchievementType achievementsType) const {
    switch (achievementsType) {
// The parameters must match the entries of the list in number and order; only type and text are
// used here.
#define ACHIEVEMENT(type, number, group, measure, goal, game, flag, text) \
    case AchievementType::type:                                           \
        return text;
#include "endgame/achievements/Achievements.inc"
#undef ACHIEVEMENT
    }
    // Reached by a value that has no entry in the list.
    return "";
}

std::string BaseLocalization::AchievementTextWithInfo(const std::string& header,
                                                      const std::string& info) const {
    return Build(P::AchievementTextWithInfo, {{"header", header}, {"info", info}});
}

// Names at most two games but passes the full count: with five left, games is 5 and the names are
// those of the first two. The order of the list therefore decides which ones appear.
std::string BaseLocalization::LeftToUnlockText(
    const std::vector<std::pair<SolitaireType, int>>& gamesLeft) const {
    // The call of front() below needs at least one entry.
    if (gamesLeft.empty()) return "";
    const auto& first = gamesLeft.front();
    // With a single game the first stands in for the second, so name2 and wins2 hold values
    // whatever the pattern does.
    const auto& second = gamesLeft.size() > 1 ? gamesLeft[1] : first;
    return Build(P::LeftToUnlockText, {{"games", static_cast<int>(gamesLeft.size())},
                                       {"name1", LongGameNameText(first.first, false)},
                                       {"wins1", first.second},
                                       {"name2", LongGameNameText(second.first, false)},
                                       {"wins2", second.second}});
}
