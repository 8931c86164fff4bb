// Requests to the game's own server.
#pragma once

#include "core/SolitaireType.h"
#include "modes/DailyChallenge.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ServerCommunication : public Component {
  public:
    void Woken() override;

    void CheckIfHighscore(const std::string& deviceTypeCode, SolitaireType solitaireType, int playerId,
                          int playerRankNumber, const std::string& playerName, int score, int moves, int time,
                          std::shared_ptr<DailyChallenge> dailyChallenge);
};
