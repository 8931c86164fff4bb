// One opportunity to show an advertisement, or one ad that was loaded, and what became of it. Epochs are UTC
// seconds; names that end in "Sess" stand for the seconds that the session had been open.
#pragma once

#include "ads/AdNetwork.h"
#include "ads/AdStatus.h"
#include "ads/AdTrigger.h"
#include "ads/NoAdReason.h"
#include "ads/RewardAdType.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "runtime/Standard.h"
#include "storage/Epoch.h"

enum class AdEligibility : int;
enum class AdType : int;
enum class MediationProduct : int;

struct AdData {
    Epoch creationEpoch = 0;
    AdStatus status = AdStatus::UNKNOWN;
    AdType adType{};
    int intVersion = 0;
    Epoch statusEpoch = 0;
    int loadStartTimeSess = 0;
    int loadEndTimeSess = 0;
    int showStartTimeSess = 0;
    Epoch showStartTimeEpoch = 0;
    Epoch showCloseTimeEpoch = 0;
    std::string showSessionUuid;
    int playerDay = 0;
    MediationProduct mediation{};
    AdEligibility eligibility{};
    std::string geo;
    bool personalized = false;
    bool soundOn = false;
    std::string oppUuid;  // empty until an opportunity takes the record
    NoAdReason reason = NoAdReason::UNINITIALIZED;
    std::string errMsg;
    AdNetwork source = AdNetwork::UNINITIALIZED;
    std::string mediationGroup;
    std::string instanceName;
    std::string instanceId;
    int64_t revMicro = 0;  // millionths of the currency `ccy`
    std::string precision = "PRECISE";
    std::string ccy = "USD";
    std::string respId;
    std::string unitId;
    RewardAdType rewardType = RewardAdType::NONE;
    AdTrigger trigger = AdTrigger::NO_TRIGGER;
    SolitaireType solType = SolitaireType::KLONDIKE_1_CARD;
    PlayMode playMode = PlayMode::SOLVABLE;
    std::string gameUuid;
    int seed = 0;
    bool gameLoaded = false;    // the game was loaded from the player's own save
    bool storedOnpaid = false;  // its revenue was counted only at the next start
    int interval = 0;           // seconds between interstitials at the time
    int rewardAmount = 0;

    // Sets the status and notes the moment of the change.
    void SetStatus(AdStatus newStatus);

    template <class V>
    void Fields(V&& visit) {
        visit("creationEpoch", creationEpoch);
        visit("status", status);
        visit("adType", adType);
        visit("intVersion", intVersion);
        visit("statusEpoch", statusEpoch);
        visit("loadStartTimeSess", loadStartTimeSess);
        visit("loadEndTimeSess", loadEndTimeSess);
        visit("showStartTimeSess", showStartTimeSess);
        visit("showStartTimeEpoch", showStartTimeEpoch);
        visit("showCloseTimeEpoch", showCloseTimeEpoch);
        visit("showSessionUuid", showSessionUuid);
        visit("playerDay", playerDay);
        visit("mediation", mediation);
        visit("eligibility", eligibility);
        visit("geo", geo);
        visit("personalized", personalized);
        visit("soundOn", soundOn);
        visit("oppUuid", oppUuid);
        visit("reason", reason);
        visit("errMsg", errMsg);
        visit("source", source);
        visit("mediationGroup", mediationGroup);
        visit("instanceName", instanceName);
        visit("instanceId", instanceId);
        visit("revMicro", revMicro);
        visit("precision", precision);
        visit("ccy", ccy);
        visit("respId", respId);
        visit("unitId", unitId);
        visit("rewardType", rewardType);
        visit("trigger", trigger);
        visit("solType", solType);
        visit("playMode", playMode);
        visit("gameUuid", gameUuid);
        visit("seed", seed);
        visit("gameLoaded", gameLoaded);
        visit("storedOnpaid", storedOnpaid);
        visit("interval", interval);
        visit("rewardAmount", rewardAmount);
    }
};
