// The stored history of advertising. Every list has its oldest record first.
#pragma once

#include "ads/AdData.h"
#include "ads/AdType.h"
#include "ads/history/MonetizationSessionData.h"

struct AdHistoryData {
    std::vector<AdData> inter;
    std::vector<AdData> rewarded;
    std::vector<AdData> banner;
    std::vector<MonetizationSessionData> sessData;

    // Every type other than INTERSTITIAL and REWARDED ends up in the banner list.
    std::vector<AdData>& ListOf(AdType adType) {
        return adType == AdType::INTERSTITIAL ? inter : adType == AdType::REWARDED ? rewarded : banner;
    }
    // Appending can move the list, so don't use references to older records of this type
    // afterwards.
    AdData& CreateNewEntry(AdType adType) {
        AdData& record = ListOf(adType).emplace_back();
        record.adType = adType;
        return record;
    }

    // Passes each list by reference with its name, so a visitor can read or replace it.
    template <class V>
    void Fields(V&& visit) {
        visit("inter", inter);
        visit("rewarded", rewarded);
        visit("banner", banner);
        visit("sessData", sessData);
    }
};
