// The player's consent to advertising.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class ConsentManager : public Component {
  public:
    void Woken() override;

    void ReadConsentOnStart();
    void CallGetGdprConsent();
    bool CanServePersonalizedAds() const;
    bool IsWaitingForConsent() const;
    bool IsConsentRequired() const { return false; }

    bool GdprConsentObtained = true;
    std::string GdprTcString, GdprPurposeConsents;
};
