// What advertising did in one session. Revenue is in millionths of the currency.
#pragma once

#include "core/ExitReason.h"
#include "runtime/Standard.h"
#include "storage/Epoch.h"

struct MonetizationSessionData {
    int intVersion = 0;
    Epoch startEpoch = 0;
    int duration = 0;
    ExitReason exitReason = ExitReason::UNKNOWN;
    int playerDay = 0;
    std::string sessionUuid;

    int64_t interRev = 0;
    int interOpp = 0;
    int interWatched = 0;
    int interNoFillTotal = 0;  // this and the next two: loads that failed
    int interJsErrTotal = 0;
    int interNoNetworkTotal = 0;
    int interOppNoFill = 0;  // this and the next two: opportunities that found a failed load
    int interOppJsErr = 0;
    int interOppNoNetwork = 0;
    int interOppNotReady = 0;
    int interShowFailed = 0;
    int interChurn = 0;

    int64_t rewardedRev = 0;
    int rewardedOpp = 0;
    int rewardedWatched = 0;
    int rewardedChurn = 0;

    int64_t bannerRev = 0;
    int bannerOpp = 0;
    int bannerWatched = 0;

    template <class V>
    void Fields(V&& visit) {
        visit("intVersion", intVersion);
        visit("startEpoch", startEpoch);
        visit("duration", duration);
        visit("exitReason", exitReason);
        visit("playerDay", playerDay);
        visit("sessionUuid", sessionUuid);
        visit("interRev", interRev);
        visit("interOpp", interOpp);
        visit("interWatched", interWatched);
        visit("interNoFillTotal", interNoFillTotal);
        visit("interJsErrTotal", interJsErrTotal);
        visit("interNoNetworkTotal", interNoNetworkTotal);
        visit("interOppNoFill", interOppNoFill);
        visit("interOppJsErr", interOppJsErr);
        visit("interOppNoNetwork", interOppNoNetwork);
        visit("interOppNotReady", interOppNotReady);
        visit("interShowFailed", interShowFailed);
        visit("interChurn", interChurn);
        visit("rewardedRev", rewardedRev);
        visit("rewardedOpp", rewardedOpp);
        visit("rewardedWatched", rewardedWatched);
        visit("rewardedChurn", rewardedChurn);
        visit("bannerRev", bannerRev);
        visit("bannerOpp", bannerOpp);
        visit("bannerWatched", bannerWatched);
    }
};
