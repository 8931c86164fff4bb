// The reply of the remote configuration. The names of its fields are the server's.
#pragma once

#include "ads/MonetizationConfig.h"
#include "runtime/Standard.h"

struct GameManagerData;

// The rules of advertising for the player's days from DLOW until the day before DHIGH; the first day is 0.
struct PullAdConfigRule {
    int dlow = 0, dhigh = 0;
    int clow = 0, chigh = 0;                       // revenue of a thousand advertisements
    std::optional<std::string> mediation;          // "0" AdMob, "1" LevelPlay
    std::optional<std::string> banshort, banlong;  // the banner in short and in long games
    std::string interinterval;                     // seconds between interstitials, separated by commas
    std::optional<std::string> interunit;

    template <class V>
    void Fields(V&& visit) {
        visit("dlow", dlow);
        visit("dhigh", dhigh);
        visit("clow", clow);
        visit("chigh", chigh);
        visit("mediation", mediation);
        visit("banshort", banshort);
        visit("banlong", banlong);
        visit("interinterval", interinterval);
        visit("interunit", interunit);
    }
};

struct PullResponse {
    // Stores every value that is within its range. Throws half way for a rule that names no mediation.
    void ApplyTo(GameManagerData& player) const;
    // One row for each rule, or none at all when one of them is invalid.
    static std::vector<MonetizationConfig> ParseAdConfigs(const std::vector<PullAdConfigRule>& rules);

    std::string cc, reg;    // country and sub-region
    int bi = 0, st = 0;     // 1 switches on the daily records, and the event service
    int stb = 0, stm = 0;   // the event service's buffer size, and its uploads a day
    std::string reviewDay;  // player days, separated by commas
    int mci = 0;            // identifies this advertising configuration
    std::vector<PullAdConfigRule> adConfigs, nonPerAdConfigs;  // with and without personalised advertisements
    int abTestId = 0;
    int64_t epoch = 0;  // the server's clock, in milliseconds
    int slRecord = 0;
    int mwMode = 0, mwRefillAmount = 0, mwRefillTimes = 0, mwCooldown = 0;  // the magic wand

    template <class V>
    void Fields(V&& visit) {
        visit("cc", cc);
        visit("reg", reg);
        visit("bi", bi);
        visit("st", st);
        visit("stb", stb);
        visit("stm", stm);
        visit("reviewDay", reviewDay);
        visit("mci", mci);
        visit("adConfigs", adConfigs);
        visit("nonPerAdConfigs", nonPerAdConfigs);
        visit("abTestId", abTestId);
        visit("epoch", epoch);
        visit("slRecord", slRecord);
        visit("mwMode", mwMode);
        visit("mwRefillAmount", mwRefillAmount);
        visit("mwRefillTimes", mwRefillTimes);
        visit("mwCooldown", mwCooldown);
    }
};
