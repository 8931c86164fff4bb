// One message of the end-of-game screen.
#pragma once

#include "modes/daily/EndGameDailyChallengeMessageType.h"
#include "runtime/Standard.h"

// The fixed underlying type gives these enums a known size, so they can be stored by value below
// without their full definitions.
enum class AchievementType : int;
enum class HighScoreType : int;

enum class EndGameNotificationType : int {
    ACHIEVEMENT = 0,
    NEW_RANK = 1,
    LEADERBOARD_ENTRY = 2,
    LOADING_LEADERBOARD_FAILED = 3,
    APP_UPGRADE_REQUIRE = 4,
    MASTERS_WAY_GAME_SOLVED = 5,
    MASTERS_WAY_LEVEL_COMPLETED = 6,
    MASTERS_WAY_FIRST_BONUS_LEVEL_UNLOCKED = 7,
    MASTERS_WAY_ALL_LEVELS_COMPLETED = 8,
    DAILY_CHALLENGE_SOLVED = 9,
    TRY_DAILY_CHALLENGE_MODE = 10,
    LOADING_LEADERBOARD_NO_INTERNET = 11,
    // From here on the values run in threes: all time, weekly, daily, each in the order score,
    // time, moves. WEEKLY_FASTEST_TIME is 12 + 3 + 1 = 16, so a value put in between would break
    // the pattern.
    ALLTIME_HIGHEST_SCORE = 12,
    ALLTIME_FASTEST_TIME = 13,
    ALLTIME_FEWEST_MOVES = 14,
    WEEKLY_HIGHEST_SCORE = 15,
    WEEKLY_FASTEST_TIME = 16,
    WEEKLY_FEWEST_MOVES = 17,
    DAILY_HIGHEST_SCORE = 18,
    DAILY_FASTEST_TIME = 19,
    DAILY_FEWEST_MOVES = 20,
};

// A notification type with optional details. The constructor used decides which details are
// filled; the rest keep their defaults.
class EndGameNotificationData {
  public:
    // The tables in which the player got a place, and the place in each.
    using LeaderboardEntries = std::vector<std::pair<HighScoreType, int>>;

    // For messages that need no details: no achievement, no leaderboard entries.
    explicit EndGameNotificationData(EndGameNotificationType notificationType)
        : NotificationType(notificationType) {}
    EndGameNotificationData(::AchievementType achievementType, EndGameNotificationType notificationType)
        : NotificationType(notificationType), AchievementType(achievementType) {}
    // The entries are taken by value and moved in, so a caller that passes a temporary pays for no
    // copy.
    EndGameNotificationData(EndGameNotificationType notificationType,
                            ::EndGameDailyChallengeMessageType endGameDailyChallengeMessageType,
                            LeaderboardEntries leaderboardEntriesData = {})
        : NotificationType(notificationType),
          LeaderboardEntriesData(std::move(leaderboardEntriesData)),
          EndGameDailyChallengeMessageType(endGameDailyChallengeMessageType) {}

    EndGameNotificationType NotificationType;
    // Empty unless the constructor with an achievement was used, so test it before reading. The
    // leading colons are needed because the member hides the type of the same name.
    std::optional<::AchievementType> AchievementType;
    LeaderboardEntries LeaderboardEntriesData;
    ::EndGameDailyChallengeMessageType EndGameDailyChallengeMessageType =
        ::EndGameDailyChallengeMessageType::TRY_NEW_CHALLENGE;
    bool IsCurrentlyDisplayed = false;
};
