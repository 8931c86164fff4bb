// The events about advertisements and consent.
#include "ads/AdData.h"
#include "ads/AdEligibility.h"
#include "ads/AdType.h"
#include "ads/ConsentManager.h"
#include "ads/MediationProduct.h"
#include "runtime/base/Encoding.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleGameProps.h"

using namespace reporting;

namespace {

// Goes unchanged into each event built by AdEvent, whatever the advertisement.
constexpr int ECPM_LEVEL = 50;

// Builds the part that the opportunity and the outcome of an advertisement have in common, so a
// property changed here changes in both events. The type is sent under two names, and the reward
// is sent as 0 unless the advertisement is a rewarded one, even if the data holds another amount.
WendleEventData AdEvent(const char* eventType, const AdData& ad) {
    return WendleGameProps(ad)
        .Event(eventType)
        .Add("ad_uuid", ad.oppUuid)
        .Add("type", ad.adType)
        .Add("format", ad.adType)
        .Add("trigger", ad.trigger)
        .Add("mediation", ad.mediation)
        .Add("eligibility", ad.eligibility)
        .Add("personalized", ad.personalized)
        .Add("sound_on", ad.soundOn)
        .Add("unit_id", ad.unitId)
        .Add("interval", ad.interval)
        .Add("reward_amount", ad.adType == AdType::REWARDED ? ad.rewardAmount : 0)
        .Add("ecpm_level", ECPM_LEVEL);
}

}  // namespace

void WendleEventManager::SendAdOpportunityEvent(const AdData& adData) {
    // The data is captured by reference, so the lambda has to run while the caller's object still
    // exists.
    Report([&] { return Batch{AdEvent("ad_opportunity", adData)}; });
}

void WendleEventManager::SendAdOutcomeEvent(const AdData& adData) {
    Report([&] {
        WendleEventData event = AdEvent("ad_outcome", adData);
        // Durations are kept from going below zero, which covers an end that was never set: a load
        // that started at 40 with an end of 0 gives 0, not -40. Loading is measured in session
        // times, but running time in epoch times, so the two kinds must not be mixed.
        event.Add("status", adData.status)
            .Add("load_start_time", adData.loadStartTimeSess)
            .Add("load_duration", std::max(0, adData.loadEndTimeSess - adData.loadStartTimeSess))
            .Add("show_start_time", adData.showStartTimeSess)
            .Add("running_time", std::max(0, adData.showCloseTimeEpoch - adData.showStartTimeEpoch))
            .Add("rev_micro", static_cast<int32_t>(adData.revMicro))  // the server's column has 32 bits
            .Add("error_reason", adData.reason)
            .Add("error_message", adData.errMsg)
            .Add("source", adData.source)
            .Add("mediation_grp", adData.mediationGroup)
            .Add("instance_name", adData.instanceName)
            .Add("instance_id", adData.instanceId)
            .Add("currency_code", adData.ccy)
            .Add("precision", UpperCase(adData.precision))
            .Add("ad_response_id", adData.respId)
            .Add("late_send", adData.storedOnpaid)
            .Add("fallback", "");
        return Batch{event};
    });
}

void WendleEventManager::SendGdprConsentEvent(const std::string& errorCode, const std::string& errorMessage,
                                              int errorRetries, int openTime, int dismissTime) {
    const ConsentManager* consent = Registry().ConsentManager.get();
    // Without a consent manager there is no state to report, so no event is sent at all.
    if (!consent) return;
    Report([&] {
        // Starts from an empty event, without the game properties that the advertisement events
        // carry. The consent state is read from the manager when the lambda runs, while the times
        // and error details are those the caller passed in.
        WendleEventData event("gdpr_consent");
        event.Add("is_consent_required", consent->IsConsentRequired())
            .Add("personalized", consent->CanServePersonalizedAds())
            .Add("gdpr_purposes", consent->GdprPurposeConsents)
            .Add("cmp_open_time_since_launch", openTime)
            .Add("cmp_dismiss_time_since_launch", dismissTime)
            .Add("error_code", errorCode)
            .Add("error_message", errorMessage)
            .Add("error_retries", errorRetries);
        return Batch{event};
    });
}
