#include "services/consent/ConsentService.h"

#include "runtime/files/Preferences.h"
#include "services/ads/Placeholders.h"

using runtime::Preferences;

namespace {

constexpr int PURPOSES = 10;

class LocalConsent : public ConsentService {
  public:
    void UpdateInformation(bool, Done done) override { done(std::nullopt); }
    bool CanRequestAds() override { return !ArePrivacyOptionsRequired() || Preferences::Has(TC_STRING_KEY); }
    bool ArePrivacyOptionsRequired() override {
        return Placeholders::Current().HasAdmobUnits() || Placeholders::Current().HasLevelPlayUnits();
    }
    void ShowFormIfRequired(Done done) override {
        CanRequestAds() ? done(std::nullopt) : ShowPrivacyOptionsForm(std::move(done));
    }
    void ShowPrivacyOptionsForm(Done done) override {
        if (!ArePrivacyOptionsRequired()) return done(AdError{1, "There is no form."});
        Placeholders::Current().ShowConsentForm([done = std::move(done)](bool agrees) {
            Preferences::SetText(TC_STRING_KEY, "placeholder");
            Preferences::SetText(PURPOSE_CONSENTS_KEY, std::string(PURPOSES, agrees ? '1' : '0'));
            done(std::nullopt);
        });
    }
    void Reset() override {
        Preferences::Delete(TC_STRING_KEY);
        Preferences::Delete(PURPOSE_CONSENTS_KEY);
    }
};

}  // namespace

ConsentService& ConsentService::Local() {
    static LocalConsent local;
    return local;
}
