// Leads to the privacy page and, where consent is asked for, to its form.
#pragma once

#include "ui/kit/Panels.h"
#include "ui/windowing/AbstractUiWindow.h"

class PrivacyPolicyUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> headerText, messageGeneralText;
        kit::TextButton privacyPolicy, personalizedAds, close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit PrivacyPolicyUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;

  private:
    View _view;
};
