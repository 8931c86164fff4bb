// The player's consent to advertising.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "services/ads/AdError.h"

class ConsentManager : public Component {
  public:
    void Woken() override;

    // Takes over a consent given in the last 60 days, which holds until the service has answered.
    void ReadConsentOnStart();
    // Asks the service, which shows its form if one is needed.
    void CallGetGdprConsent();
    void ShowConsentFormFromPrivacyOptions();
    void Debug_ResetConsent();

    bool CanServePersonalizedAds() const;
    // The server has placed the player in a country where no consent is asked for.
    bool IsKnownOutsideConsentCountries() const;
    bool IsConsentRequired() const;
    bool IsWaitingForConsent() const { return _isWaitingForConsent; }

    bool GdprConsentObtained = false;  // ads may be requested, personalised or not
    std::string GdprTcString;
    std::string GdprPurposeConsents;  // '1' or '0' for each purpose
    bool ShouldShowGdprSettingInOptions = false;

  private:
    void UpdateConsentInformation();
    void InformationUpdated(const std::optional<AdError>& error);
    void FormAnswered(const std::optional<AdError>& error);
    Routine Retry();
    void ConsentObtained();
    void PopulateConsentValueFromSharedPrefs();
    void SendConsentEvent(const AdError& error, int retries) const;

    int _numberOfRetries = 0;
    bool _firstCmpError = true;
    bool _firstFormError = true;
    bool _isWaitingForConsent = false;
    float _delayTimeBetweenRetries = 5;
    int _openTimeSinceLaunch = 0;  // seconds from the launch to the service's last answer
};
