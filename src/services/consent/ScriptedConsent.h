// For tests: answers updates as it is told, and keeps a form open until the test answers it.
#pragma once

#include "services/consent/ConsentService.h"

class ScriptedConsent : public Scripted<ConsentService> {
  public:
    void UpdateInformation(bool, Done done) override {
        ++updates;
        done(updateError);
    }
    bool CanRequestAds() override { return canRequestAds; }
    bool ArePrivacyOptionsRequired() override { return true; }
    void ShowFormIfRequired(Done done) override { answerForm = std::move(done); }
    void ShowPrivacyOptionsForm(Done done) override { answerForm = std::move(done); }
    void Reset() override { canRequestAds = false; }

    std::optional<AdError> updateError;
    bool canRequestAds = false;
    int updates = 0;
    Done answerForm;
};
