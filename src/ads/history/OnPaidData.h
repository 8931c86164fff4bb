// The report that an advertisement has earned money.
#pragma once

#include "ads/AdNetwork.h"
#include "runtime/Standard.h"

enum class AdType : int;

struct OnPaidData {
    std::string OpportunityUuid;
    ::AdType AdType{};
    int64_t Value = 0;  // millionths of the currency
    std::string Currency;
    std::string Precision;
    int StartTime = 0;  // UTC epoch seconds of the request to show
    int EventTime = 0;  // UTC epoch seconds of the report
    AdNetwork source = AdNetwork::UNINITIALIZED;

    template <class V>
    void Fields(V&& visit) {
        visit("OpportunityUuid", OpportunityUuid);
        visit("AdType", AdType);
        visit("Value", Value);
        visit("Currency", Currency);
        visit("Precision", Precision);
        visit("StartTime", StartTime);
        visit("EventTime", EventTime);
        visit("source", source);
    }
};
