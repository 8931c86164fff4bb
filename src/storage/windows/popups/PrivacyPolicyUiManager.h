// Leads to the privacy page, whose address it shows when no browser opens, and to the form of consent where
// there is one.
#pragma once

#include "ui/kit/Panels.h"
#include "ui/windowing/AbstractUiWindow.h"

class PrivacyPolicyUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> headerText, messageGeneralText, address;
        kit::TextButton privacyPolicy, personalizedAds, close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit PrivacyPolicyUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

  private:
    void PrivacyPolicyClicked();
    void ShowAddress();

    View _view;
};
