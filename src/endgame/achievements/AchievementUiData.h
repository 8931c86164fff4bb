// What the achievements screen shows.
#pragma once

#include "runtime/Standard.h"

enum class AchievementType : int;
enum class PlayMode : int;
enum class SolitaireType : int;

enum class AchievementDifficulty : int { EASY = 0, MEDIUM = 1, HARD = 2, UNLIMATE = 3, FREECELL_GAMES = 4 };

// Achieved, or what the line's Play button does.
enum class AchievementAction : int { ACHIEVED = 0, NEW_GAME = 1, OPEN_DAILY_CHALLENGES = 2 };

struct AchievementUiData {
    ::AchievementType AchievementType{};
    std::string Header;
    std::string Info;  // a second line; usually empty
    ::AchievementAction AchievementAction{};
    // The game that Play starts
    ::SolitaireType SolitaireType{};
    ::PlayMode PlayMode{};
    int NumberedGameId = 1;
    // The progress
    int GamesCompleted = 0;
    int TotalNumberOfGamesNeeded = 1;
};

struct AchievementGroup {
    AchievementDifficulty Difficulty{};
    std::vector<AchievementUiData> Entries;
};
