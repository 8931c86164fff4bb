// The service that asks for the player's consent to advertising. It answers once for each call, on any
// thread, and leaves what the player chose in the preferences named below.
#pragma once

#include "runtime/Standard.h"
#include "services/Service.h"
#include "services/ads/AdError.h"

class ConsentService : public Service<ConsentService> {
  public:
    using Done = std::function<void(std::optional<AdError>)>;
    static constexpr const char* TC_STRING_KEY = "IABTCF_TCString";
    static constexpr const char* PURPOSE_CONSENTS_KEY = "IABTCF_PurposeConsents";

    // Asks with a plain form where the settings name ad units; otherwise there is nothing to consent to.
    static ConsentService& Local();

    virtual void UpdateInformation(bool isUnderAgeOfConsent, Done done) = 0;
    virtual bool CanRequestAds() = 0;
    virtual bool ArePrivacyOptionsRequired() = 0;
    virtual void ShowFormIfRequired(Done done) = 0;
    virtual void ShowPrivacyOptionsForm(Done done) = 0;
    virtual void Reset() = 0;
};
