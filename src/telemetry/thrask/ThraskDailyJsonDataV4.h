// What a player did on one player day, along with the same figures since the installation. Its fields are
// listed in DailyFields.inc; their names and their order are the server's.
#pragma once

#include "runtime/Standard.h"

enum class PlayMode : int;
enum class SolitaireType : int;

// The interstitials of one group of networks.
struct ThraskNetworkBlock {
    struct Figures {
        int watched = 0, shortOnes = 0, mediumOnes = 0, longOnes = 0;
        int64_t revenue = 0;
        int time = 0;
        bool operator==(const Figures&) const = default;
        auto Values() { return std::tie(watched, shortOnes, mediumOnes, longOnes, revenue, time); }
    };
    auto Values() { return std::tuple_cat(total.Values(), today.Values()); }

    Figures total, today;
};

// The numbers 1 and 2 are unused.
enum ThraskModeGroup {
    CLASSIC_GROUP = 0,
    JOURNEY_GROUP = 3,
    MASTERS_WAY_GROUP = 4,
    DAILY_CHALLENGE_GROUP = 5
};

// One way of playing.
struct ThraskModeBlock {
    struct Figures {
        int plays = 0, wins = 0, time = 0;
        int64_t revenue = 0;
        int interstitials = 0;
        bool operator==(const Figures&) const = default;
        auto Values() { return std::tie(plays, wins, time, revenue, interstitials); }
    };
    auto Values() { return std::tuple_cat(total.Values(), today.Values()); }

    Figures total, today;
};

// One game type.
struct ThraskGameBlock {
    auto Values() { return std::tie(totalPlays, totalRevenue, playsToday, revenueToday); }

    int totalPlays = 0;
    int64_t totalRevenue = 0;
    int playsToday = 0;
    int64_t revenueToday = 0;
};

struct ThraskDailyJsonDataV4 {
    static constexpr int SECONDS_OF_A_DAY = 86'400;

#define FIELD(type, name) type name{};
#define BLOCKS(type, member, count, letter, first) std::vector<type> member = std::vector<type>(count);
#include "telemetry/thrask/DailyFields.inc"
#undef FIELD
#undef BLOCKS

    // Null for a mode or a type that has no place in the record. The onboarding counts as classic play.
    ThraskModeBlock::Figures* Today(PlayMode playMode);
    ThraskGameBlock* Game(SolitaireType solitaireType);

    template <class V>
    void Fields(V&& visit) {
#define FIELD(type, name) visit(#name, name);
#define BLOCKS(type, member, count, letter, first) VisitBlocks(visit, member, letter, first);
#include "telemetry/thrask/DailyFields.inc"
#undef FIELD
#undef BLOCKS
    }

  private:
    static size_t NumberOfGameTypes();
    static void VisitBlocks(auto& visit, auto& blocks, char letter, int number) {
        const auto visitEach = [&](auto&... values) {
            (visit((letter + std::to_string(number++)).c_str(), values), ...);
        };
        for (auto& block : blocks) std::apply(visitEach, block.Values());
    }
};

// The records that the server may not have yet, the oldest first.
struct ThraskEventsList {
    std::vector<ThraskDailyJsonDataV4> dailyList;

    template <class V>
    void Fields(V&& visit) {
        visit("dailyList", dailyList);
    }
};
