// The running game; Win and Lose hand its statistics an ended game with any figures.
#pragma once

#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/StatisticsManager.h"
#include "harness/TestGame.h"

struct Ended {
    SolitaireType type = SolitaireType::KLONDIKE_3_CARDS;
    int score = 100;
    int time = 5000;  // too slow and too long for any bonus
    int moves = 5000;
    int undos = 1;
    int redeals = 1;
    bool wasPlayed = true;
    PlayMode mode = PlayMode::RANDOM;
    int number = -1;
};

class Books : public testing::Test {
  protected:
    enum class Next { NEW_GAME, OTHER_TYPE, RESTART, LOAD, ONBOARDING };

    explicit Books(TestGame::Setup setup = {}) : game(std::move(setup)) { game.Start(); }

    static StatisticsManager& Statistics() { return *Registry().StatisticsManager; }
    static GameStatisticsAfter1_0_9& Record(SolitaireType type = Ended().type) {
        return *Statistics().GetGameStatistics(type);
    }

    static EndGameStatsData Win(const Ended& ended = {}) { return Book(ended, nullptr, true); }
    static EndGameStatsData Lose(const Ended& ended = {}, Next next = Next::NEW_GAME) {
        auto data = std::make_shared<GameStartupData>();
        data->SolitaireType = next == Next::OTHER_TYPE ? SolitaireType::EASY_GOLF : ended.type;
        data->IsLoad = next == Next::RESTART || next == Next::LOAD;
        if (next == Next::RESTART) data->SaveSlot = SaveSlotType::RESTART;
        if (next == Next::ONBOARDING) data->PlayMode = PlayMode::ONBOARDING;
        return Book(ended, data, false);
    }

    TestGame game;

  private:
    static EndGameStatsData Book(const Ended& ended, GameStartupDataPtr next, bool isWon) {
        auto data = std::make_shared<GameStartupData>();
        data->SolitaireType = ended.type;
        data->PlayMode = ended.mode;
        data->NumberedGameId = ended.number;
        InGameStatistics counters(ended.type, {});
        counters.Score = ended.score;
        counters.Timer = ended.time;
        counters.Moves = ended.moves;
        counters.Undos = ended.undos;
        counters.StockRedeals = ended.redeals;
        counters.WasGamePlayed = ended.wasPlayed;
        return *Statistics().RecordEndGameStatistics(data, next, counters, isWon);
    }
};
