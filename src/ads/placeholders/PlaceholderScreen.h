// Draws what the local back ends of advertising and consent show in place of a phone's services: on top of
// the whole game, and in English like anything else that isn't the game's own.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "services/ads/Placeholders.h"

class PlaceholderScreen : public Component, public Placeholders {
  public:
    static constexpr int SECONDS_OF_REWARDED_AD = 5;

    void Woken() override { SetCurrent(this); }
    ~PlaceholderScreen() override { SetCurrent(nullptr); }

    bool HasAdmobUnits() const override;
    bool HasLevelPlayUnits() const override;

    void ShowInterstitial(std::function<void()> closed) override;
    void ShowRewarded(std::function<void()> earned, std::function<void()> closed) override;
    bool IsAdOnScreen() const override { return static_cast<bool>(_ad); }
    void ShowBanner(bool isAtTop, float heightInPixels) override;
    void HideBanner() override;
    void ShowConsentForm(std::function<void(bool)> answered) override;
    bool CoversGame() const override { return _ad || _form; }

  private:
    // Returns the text field below the headline.
    Text& OpenAd(const std::string& emblem, std::function<void()> closed);
    Routine CountDown(Ref<Text> remark, std::function<void()> earned);

    Ref<Object> _ad, _banner, _form;
    Running _countdown;
};
