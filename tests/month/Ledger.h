// What the player did, noted by the player and not by the game. It holds plain facts and a few sums over
// them; Audit.h compares them with the game's own counts.
#pragma once

#include "ads/RewardAdType.h"
#include "core/PlayMode.h"
#include "core/conductor/GameManagerSnapshotData.h"
#include "localization/Language.h"
#include "runtime/time/DateTime.h"

enum class AdType : int;
enum class SolitaireType : int;

// A "day" in the ledger is the day that a phone records things under: that of its last game start, counted
// from the installation and beginning at three in the morning.

enum class Beginning {
    DEAL,
    RESTART,
    SAVED_GAME,
    RESTART_AT_LAUNCH,  // the game was left after a restart had ended, and the next launch deals it again
};

enum class Ending {
    NONE,  // it is on the table, or was left there on the old phone
    WON,
    GIVEN_UP,
    LEVEL_LOST,  // its moves or its time ran out
    RESTARTED,
    LEFT_FOR_SAVED_GAME,
    LEFT_FOR_LESSON,
    LAST_LESSON,
};

struct PlayedGame {
    bool IsWon() const { return ending == Ending::WON; }
    bool IsPlayed() const { return dayOfFirstMove.has_value(); }
    bool IsLevel() const { return mode == PlayMode::JOURNEY; }
    bool IsLesson() const { return mode == PlayMode::ONBOARDING; }
    bool IsDeal() const { return !IsLesson() && beginning != Beginning::RESTART_AT_LAUNCH; }
    // The same deal, untouched.
    PlayedGame Again(Beginning how) const;
    // Whether the statistics know of this game, if only for their reports.
    bool IsBooked() const;
    // Whether the statistics screen counts this game.
    bool IsCounted() const;
    bool BreaksStreak() const { return IsCounted() && IsPlayed() && !IsWon(); }
    // The seconds played, without those that a saved game already had.
    int SecondsPlayed() const;

    SolitaireType type{};
    PlayMode mode{};
    Beginning beginning = Beginning::DEAL;
    int number = -1;     // of the deal or the level, or the date of the daily challenge
    int challenge = -1;  // within its day or level
    int phone = 0, dayOfDeal = 0, dayOfEnd = 0;
    std::optional<int> dayOfFirstMove{};
    Ending ending = Ending::NONE;
    runtime::DateTime endedAt{};
    int undos = 0, hints = 0, wands = 0;
    // These are read off the screen.
    int moves = 0, score = 0, scoreWithBonuses = 0, seconds = 0;
    std::map<int, int> secondsByDay{};
    bool isSentToLeaderboard = false;
    bool isOverwritten = false;  // in the statistics, by those of the old phone
};

// An advertisement that was due or asked for, or a banner that paid.
struct AdChance {
    AdType kind{};
    RewardAdType reward = RewardAdType::NONE;
    int phone = 0, day = 0;
    SolitaireType type{};  // this and the mode: of the game that it belongs to
    PlayMode mode{};
    bool isShown = false, isRewardEarned = false;
    int64_t micros = 0;
    int seconds = 0;
    bool isOverwritten = false;
};

// What stays behind on a phone when the player moves to another.
struct Phone {
    runtime::DateTime installed{};
    int64_t playerId = 0;
    int day = 0;
    std::set<int> days{0};
    int launches = 0, farewells = 0, sessions = 0, sessionsBroughtAlong = 0, turns = 0;
    bool knowsServersRules = false, hasAskedForName = false, warnsOfLostStreaks = false;
    int wands = 3, refills = 0;
    Language language = Language::ENGLISH;
    int background = 629, cardFront = 19, cardBack = 300;
    bool isDark = false;  // dark mode shows its own art in place of these three
    // The counters that follow from single presses. The audit works out the others.
    GameManagerSnapshotData usage{};
};

struct Journey {
    int id = 0;
    int levelsWon = 0;
    int phoneOfStart = 0;
    std::optional<int> phoneOfEnd{};
};

struct ThemeReward {
    int wins, item;
};

struct Ledger {
    using GameTest = std::function<bool(const PlayedGame&)>;
    using AdTest = std::function<bool(const AdChance&)>;

    int PhoneNumber() const { return static_cast<int>(phones.size()) - 1; }
    std::vector<PlayedGame> Games(const GameTest& test) const;
    std::vector<AdChance> Ads(const AdTest& test) const;
    // Those that climb the ladder of themes and uncover the albums: all but levels and lessons.
    int Wins() const;
    int WinsOnThisPhone() const;
    int ThemesUnlocked() const;

    std::vector<ThemeReward> ladder;
    std::vector<PlayedGame> games;
    std::vector<AdChance> ads;
    std::vector<Phone> phones;
    std::vector<Journey> journeys;
    std::set<int> themesClaimed;  // steps of the ladder, from 1
    int albumCards = 0;
    int albumPieces = 0;  // of the next card; 0 until the player has looked into the album
    std::string name;
};

// --- Sums over entries

template <class Entry, class Test>
int Count(const std::vector<Entry>& entries, Test test) {
    return static_cast<int>(std::ranges::count_if(entries, test));
}

template <class Entry, class Figure>
int64_t Sum(const std::vector<Entry>& entries, Figure figure) {
    int64_t sum = 0;
    for (const Entry& entry : entries) sum += std::invoke(figure, entry);
    return sum;
}

struct Streak {
    int current = 0, longest = 0;
};
Streak StreakOf(const std::vector<PlayedGame>& games);
