// Where this installation came from, according to the attribution service. Texts that people chose are in
// Base64, costs in millionths.
#pragma once

#include "runtime/Standard.h"

struct AttData {
    int _lastAttChangeEpoch = 0;
    bool _isAttDataSet = false;
    bool _isOrganic = true;
    bool _isAttFailed = false;
    std::string _attMediaSource;
    std::string _attCampaign;
    std::string _attAdGroup;
    std::string _attAdGroupId;
    std::string _attAdSet;
    std::string _attNetwork;
    std::string _attChannel;
    std::string _attFailReason;
    std::string _attAd;
    std::string _attAdType;
    int _attCpi = 0;
    int _attCostValue = 0;
    int _attCostCentUsd = 0;
    std::string _attCampaignId;
    std::string _attAdSetId;
    std::string _attAdId;
    std::string _attAfId;
    std::string _attAfStatus;
    std::string _attInstallTime;
    std::string _attClickTime;
    std::string _attMessage;
    std::string _attIsFirstLaunch;
    std::string _prevOsVersion;

    void Initalize() { *this = AttData(); }

    template <class V>
    void Fields(V&& visit) {
        visit("_lastAttChangeEpoch", _lastAttChangeEpoch);
        visit("_isAttDataSet", _isAttDataSet);
        visit("_isOrganic", _isOrganic);
        visit("_isAttFailed", _isAttFailed);
        visit("_attMediaSource", _attMediaSource);
        visit("_attCampaign", _attCampaign);
        visit("_attAdGroup", _attAdGroup);
        visit("_attAdGroupId", _attAdGroupId);
        visit("_attAdSet", _attAdSet);
        visit("_attNetwork", _attNetwork);
        visit("_attChannel", _attChannel);
        visit("_attFailReason", _attFailReason);
        visit("_attAd", _attAd);
        visit("_attAdType", _attAdType);
        visit("_attCpi", _attCpi);
        visit("_attCostValue", _attCostValue);
        visit("_attCostCentUsd", _attCostCentUsd);
        visit("_attCampaignId", _attCampaignId);
        visit("_attAdSetId", _attAdSetId);
        visit("_attAdId", _attAdId);
        visit("_attAfId", _attAfId);
        visit("_attAfStatus", _attAfStatus);
        visit("_attInstallTime", _attInstallTime);
        visit("_attClickTime", _attClickTime);
        visit("_attMessage", _attMessage);
        visit("_attIsFirstLaunch", _attIsFirstLaunch);
        visit("_prevOsVersion", _prevOsVersion);
    }
};
