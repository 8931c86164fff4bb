// Why no leaderboard can be shown.
#pragma once

enum class LeaderboardFailureReason : int { GENERAL_ERROR = 0, NO_INTERNET = 1, APP_UPGRADE_NEEDED = 2 };
