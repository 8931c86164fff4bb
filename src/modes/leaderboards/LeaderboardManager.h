// Connects the end of a daily challenge, the leaderboards on the server and the screens.
#pragma once

#include "core/GameStartupData.h"
#include "modes/daily/DailyChallengeData.h"
#include "runtime/Standard.h"
#include "runtime/Use.h"

struct EndGameUiData;
enum class HighScoreType : int;
enum class LeaderboardFailureReason : int;

// What a score was sent for; other games may have been played by the time of the reply.
struct SubmittedWin {
    GameStartupData game;
    std::weak_ptr<EndGameUiData> endGame;
};

class LeaderboardManager : public Referable {
  public:
    LeaderboardManager();

    // --- Sending a score

    // Moves and time are those of the game on the table.
    bool IsPerformanceHasChanceEnteringLeaderboard(int totalScore, SolitaireType solitaireType) const;
    void NotifyPlayerAboutDailyChallengeHighscores(bool wasServerRequestSuccessful, bool isUpgradeRequired,
                                                   const std::string& answer, const SubmittedWin& win);

    // --- The window

    void DisplayLeaderboard(HighScoreType startingCategory, const DailyChallengeData& challenge);
    void DisplayLeaderboardForCurrentlyEndedGame(HighScoreType startingCategory);
    void LeaderboardHighscoresReady(bool isUpgradeRequired, const std::string& highscores);
    void LeaderboardRequestFromServerFailed(LeaderboardFailureReason reason);
};
