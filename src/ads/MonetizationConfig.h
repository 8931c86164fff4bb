// The rules of advertising for a range of player days.
#pragma once

#include "runtime/Standard.h"

enum class BannerAdMode : int;
enum class MediationProduct : int;

struct MonetizationConfig {
    int dLow = 0;   // first player day
    int dHigh = 0;  // the day after the last
    int cLow = 0;
    int cHigh = 0;
    MediationProduct mediationProduct{};
    BannerAdMode bannerModeShort{};
    BannerAdMode bannerModeShortWithConsent{};  // this field and the next exist only in old records
    BannerAdMode bannerModeShortNoConsent{};
    BannerAdMode bannerModeLong{};
    std::vector<int> interIntervals;  // seconds
    std::string interUnit;

    // The rule that applies when the server has sent none for the day.
    static MonetizationConfig GetAdmobDefault();
    static MonetizationConfig GetIronsourceDefault();

    bool Covers(int playerDay) const { return dLow <= playerDay && playerDay < dHigh; }
    std::string DebugToString() const;

    template <class V>
    void Fields(V&& visit) {
        visit("dLow", dLow);
        visit("dHigh", dHigh);
        visit("cLow", cLow);
        visit("cHigh", cHigh);
        visit("mediationProduct", mediationProduct);
        visit("bannerModeShort", bannerModeShort);
        visit("bannerModeShortWithConsent", bannerModeShortWithConsent);
        visit("bannerModeShortNoConsent", bannerModeShortNoConsent);
        visit("bannerModeLong", bannerModeLong);
        visit("interIntervals", interIntervals);
        visit("interUnit", interUnit);
    }
};
