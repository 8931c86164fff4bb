// Requests to the leaderboards on the game's own server, and the ways to reach its makers.
#pragma once

#include "modes/daily/DailyChallengeData.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ServerCommunication : public Component {
  public:
    void Woken() override;

    // --- Leaderboards. Both return at once and tell LeaderboardManager when the request has ended.

    // Sends the score of the game that was just won. Several scores may be on their way at once.
    void CheckIfHighscore(const std::string& deviceTypeCode, int playerId, int playerRankNumber,
                          const std::string& playerName, int score, int moves, int time,
                          const DailyChallengeData& challenge);
    // The reply to an earlier call is dropped.
    void GetHighscoreFromServer(const std::string& deviceTypeCode, const DailyChallengeData& challenge);
    // For developers: 1 to 5 choose test scripts that answer as usual, late, with no place, with one place,
    // and with a demand for an upgrade.
    void SetLeaderboardTestMode(int newMode) { _mode = newMode; }

    // --- Leaving the game

    void OpenEmailForFeedback(const std::string& emailSubject, const std::function<void()>& onFailedAction,
                              bool shouldAddDiagnosticData);
    // False when nothing on this device can open it.
    bool OpenURL(const std::string& url);
    // The number of the player's country in the makers' list.
    std::string GetCountryCode() const;

  private:
    // DONE gets the reply's text, or none when the request failed.
    void Ask(bool isAdding, const std::string& query,
             std::function<void(const std::optional<std::string>&)> done);

    int _mode = 0;
    int _fetches = 0;
};
