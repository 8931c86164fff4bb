// All servers of the game's owner in one: they answer as the real ones would, and keep what they receive.
#pragma once

#include "runtime/net/Http.h"
#include "telemetry/wendle/WendleEvent.h"

class TestGame;

class Servers : public runtime::Http {
  public:
    using Fields = std::map<std::string, std::string>;
    using DailyRecord = std::vector<std::string>;  // its columns

    // What their configuration says. The first pause between interstitials holds until one has been seen that
    // day.
    static constexpr int FIRST_AD_PAUSE = 100, LATER_AD_PAUSE = 170, WANDS_OF_A_REFILL = 2;
    static constexpr const char* MIGRATION_CODE = "K7Q2X";

    // Tells a game their addresses before it starts, or takes them away.
    static void Introduce(TestGame& game, bool areKnown);

    bool IsNetworkReachable() override { return true; }

    bool areDown = false;
    bool preferSecondMediation = false;

    int requests = 0;
    std::vector<WendleEvent> events;                             // each once, however often it came
    std::map<int64_t, std::map<int, DailyRecord>> dailyRecords;  // the newest, by player and day
    std::set<int64_t> describedPlayers;
    std::vector<Fields> scores;

  private:
    void Transmit(runtime::HttpRequest request, runtime::Ref<runtime::Referable> owner, Done done) override;
    // Nothing for an address that they don't know.
    std::optional<std::string> Answer(const runtime::HttpRequest& request);
    std::string Configuration() const;
    void KeepEvents(const std::string& body);
    void KeepRecords(const std::string& body, bool areDaily);
    std::string Leaderboard(const Fields& asked) const;

    std::set<std::string> _eventIds;
    Fields _progress;
};
