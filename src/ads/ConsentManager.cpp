/*
 * Obtains the player's consent to advertising and derives from it what kind of ads may be served.
 * ReadConsentOnStart can restore a recent consent; CallGetGdprConsent then asks the service, whose
 * reply reaches InformationUpdated. A failed request goes to Retry and round again, a permission
 * goes to ConsentObtained, and otherwise the form is requested and FormAnswered takes its result.
 * ConsentObtained refreshes the flag and the two stored strings before it tells the GameManager,
 * and CanServePersonalizedAds reads that same state.
 */
#include "ads/ConsentManager.h"

#include "ads/OnMainThread.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "runtime/time/Clock.h"
#include "services/CorvelAndroidUtils.h"
#include "services/consent/ConsentService.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/windowing/WindowManager.h"

namespace {

constexpr auto GDPR_COUNTRIES = std::to_array<const char*>(
    {"AT", "BE", "BG", "HR", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT", "LV",
     "LT", "NL", "PL", "PT", "RO", "SK", "SI", "ES", "SE", "GB", "CH", "CY", "MT", "LU"});
constexpr int SECONDS_THAT_CONSENT_LASTS = 60 * 86'400;
constexpr float RETRY_GROWTH = 1.2f;
constexpr float LONGEST_RETRY_DELAY = 30;

}  // namespace

void ConsentManager::Woken() { Registry().ConsentManager = this; }

void ConsentManager::ReadConsentOnStart() {
    const int obtained = Player()._cmpSuccessEpoch;
    // An epoch below 1 means that no consent was recorded. The limit is 5,184,000 seconds, and a
    // consent exactly that old has already lapsed.
    if (obtained < 1 || CorvelCommon::CurrentEpochForUtc() - obtained >= SECONDS_THAT_CONSENT_LASTS) return;
    PopulateConsentValueFromSharedPrefs();
    GdprConsentObtained = true;
}

void ConsentManager::PopulateConsentValueFromSharedPrefs() {
    try {
        GdprTcString = CorvelAndroidUtils::Current().GetSharedPref(ConsentService::TC_STRING_KEY);
        GdprPurposeConsents =
            CorvelAndroidUtils::Current().GetSharedPref(ConsentService::PURPOSE_CONSENTS_KEY);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::GET_SHARED_PREF, failure);
        Registry().AnalyticsManager->LogCrashlytics("GetConsentValue failed " +
                                                    CorvelCommon::GetExceptionData(&failure));
        // Both are emptied because the failure may come at the second read, which would leave a
        // new TC string beside old purposes.
        GdprTcString = GdprPurposeConsents = "";
    }
}

// --- The dialogue with the service

void ConsentManager::CallGetGdprConsent() { UpdateConsentInformation(); }

void ConsentManager::UpdateConsentInformation() {
    ConsentService::Current().UpdateInformation(
        false,
        OnMainThread(this, [this](const std::optional<AdError>& error) { InformationUpdated(error); }));
}

void ConsentManager::InformationUpdated(const std::optional<AdError>& error) {
    _openTimeSinceLaunch = static_cast<int>(Clock::Now());
    if (error) {
        CorvelCommon::LogError(ErrorSource::CONSENT_FORM, "subcode1 " + error->message.value_or(""));
        // Retries can fail many times, but only the first failure sends an event; the others are
        // just logged.
        if (std::exchange(_firstCmpError, false)) SendConsentEvent(*error, 0);
        Start(Retry());
    } else if (ConsentService::Current().CanRequestAds()) {
        ConsentObtained();
    } else {
        // Set before the form is requested, because FormAnswered clears it; the other order could
        // leave it set if the answer came at once.
        _isWaitingForConsent = true;
        ConsentService::Current().ShowFormIfRequired(
            OnMainThread(this, [this](const std::optional<AdError>& formError) { FormAnswered(formError); }));
    }
}

void ConsentManager::FormAnswered(const std::optional<AdError>& error) {
    _isWaitingForConsent = false;
    if (error) {
        if (std::exchange(_firstFormError, false)) SendConsentEvent(*error, 0);
        CorvelCommon::LogError(ErrorSource::CONSENT_FORM, "subcode2 " + error->message.value_or(""));
    } else if (ConsentService::Current().CanRequestAds()) {
        ConsentObtained();
        SendConsentEvent({}, _numberOfRetries);
    }
}

// The delay grows after each wait: 5, 6, 7.2, 8.64 seconds and so on, up to 30. The count rises
// before the new request, so that the event after the form tells how many retries came first.
Routine ConsentManager::Retry() {
    co_await Seconds(_delayTimeBetweenRetries);
    _delayTimeBetweenRetries = std::min(_delayTimeBetweenRetries * RETRY_GROWTH, LONGEST_RETRY_DELAY);
    ++_numberOfRetries;
    UpdateConsentInformation();
}

void ConsentManager::ConsentObtained() {
    CorvelCommon::LogInfo("Consent gathered");
    GdprConsentObtained = true;
    ShouldShowGdprSettingInOptions = IsConsentRequired();
    PopulateConsentValueFromSharedPrefs();
    Registry().GameManager->ConsentObtainedCallback();
}

// Sends two times: that of the service's last reply and the present. A reply at 4 seconds and a
// form answered at 19 give 4 and 19.
void ConsentManager::SendConsentEvent(const AdError& error, int retries) const {
    Registry().WendleEventManager->SendGdprConsentEvent(std::to_string(error.code),
                                                        error.message.value_or(""), retries,
                                                        _openTimeSinceLaunch, static_cast<int>(Clock::Now()));
}

void ConsentManager::ShowConsentFormFromPrivacyOptions() {
    Registry().WindowManager->CloseTopWindow();
    ConsentService::Current().ShowPrivacyOptionsForm(
        OnMainThread(this, [this](const std::optional<AdError>& error) {
            if (error) {
                CorvelCommon::LogInfo("Error showing privacy options form with error: " +
                                      error->message.value_or(""));
            } else {
                ConsentObtained();  // the new answer counts from now on
            }
        }));
}

void ConsentManager::Debug_ResetConsent() { ConsentService::Current().Reset(); }

// --- What follows from the consent

bool ConsentManager::CanServePersonalizedAds() const {
    if (!GdprConsentObtained) return IsKnownOutsideConsentCountries();
    const std::string& purposes = GdprPurposeConsents;
    if (GdprTcString.empty() || purposes.empty()) return true;
    // Purposes 1, 3 and 4 must all be granted, at positions 0, 2 and 3; the size check keeps the
    // reads inside the string. "1011" passes, "1101" doesn't.
    return purposes.size() > 3 && purposes[0] == '1' && purposes[2] == '1' && purposes[3] == '1';
}

bool ConsentManager::IsKnownOutsideConsentCountries() const {
    // Without a pull the cached region proves nothing, so the answer is false and consent is still
    // needed.
    return Player()._numberOfThraskPulls > 0 && !Contains(GDPR_COUNTRIES, Player()._cachedRegion);
}

bool ConsentManager::IsConsentRequired() const {
    return ConsentService::Current().ArePrivacyOptionsRequired();
}
