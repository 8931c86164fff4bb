#include "month/Ledger.h"

namespace {

template <class Entry>
std::vector<Entry> Those(const std::vector<Entry>& all, const std::function<bool(const Entry&)>& test) {
    std::vector<Entry> those;
    std::ranges::copy_if(all, std::back_inserter(those), test);
    return those;
}

}  // namespace

PlayedGame PlayedGame::Again(Beginning how) const {
    return {.type = type, .mode = mode, .beginning = how, .number = number, .challenge = challenge};
}

bool PlayedGame::IsBooked() const {
    return !IsLesson() && !isOverwritten && ending != Ending::NONE && ending != Ending::LEFT_FOR_LESSON;
}

bool PlayedGame::IsCounted() const {
    return IsBooked() && !IsLevel() && (IsWon() || ending == Ending::GIVEN_UP);
}

int PlayedGame::SecondsPlayed() const {
    int sum = 0;
    for (const auto& [day, secondsOfDay] : secondsByDay) sum += secondsOfDay;
    return sum;
}

std::vector<PlayedGame> Ledger::Games(const GameTest& test) const { return Those(games, test); }

std::vector<AdChance> Ledger::Ads(const AdTest& test) const { return Those(ads, test); }

int Ledger::Wins() const {
    return Count(games, [](const PlayedGame& game) { return game.IsWon() && !game.IsLevel(); });
}

int Ledger::WinsOnThisPhone() const {
    return Count(games,
                 [this](const PlayedGame& game) { return game.IsWon() && game.phone == PhoneNumber(); });
}

int Ledger::ThemesUnlocked() const {
    return Count(ladder, [wins = Wins()](const ThemeReward& reward) { return reward.wins <= wins; });
}

Streak StreakOf(const std::vector<PlayedGame>& games) {
    Streak streak;
    for (const PlayedGame& game : games) {
        if (game.BreaksStreak()) streak.current = 0;
        if (game.IsCounted() && game.IsWon()) streak.longest = std::max(streak.longest, ++streak.current);
    }
    return streak;
}
