// Where the local back ends of advertising and consent show what a phone's services would. The game draws it.
#pragma once

#include "runtime/Standard.h"
#include "services/Service.h"

// The base class shows nothing, which suits a game whose settings name no ad units.
class Placeholders : public Service<Placeholders> {
  public:
    static Placeholders& Local();

    // Whether the settings name units of that mediation.
    virtual bool HasAdmobUnits() const { return false; }
    virtual bool HasLevelPlayUnits() const { return false; }

    virtual void ShowInterstitial(std::function<void()> /*closed*/) {}
    // EARNED is called once the ad has been watched to its end.
    virtual void ShowRewarded(std::function<void()> /*earned*/, std::function<void()> /*closed*/) {}
    virtual bool IsAdOnScreen() const { return false; }

    virtual void ShowBanner(bool /*isAtTop*/, float /*heightInPixels*/) {}
    virtual void HideBanner() {}

    virtual void ShowConsentForm(std::function<void(bool agrees)> /*answered*/) {}

    // An ad or the form lies over the game, which should then take no keys.
    virtual bool CoversGame() const { return false; }
};
