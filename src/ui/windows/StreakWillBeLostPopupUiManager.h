// Warns before a new game ends a winning streak.
#pragma once

#include "runtime/base/Event.h"
#include "runtime/layout/Layout.h"
#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class StreakWillBeLostPopupUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Object> dataAreaRT;
        Ref<Text> question;
        Ref<Text> dontAskMeAgainText, youCanAlwaysChangeThisFromOptionsText;
        Ref<Image> shouldShowWarningToggleImage;
        Ref<LayoutGroup> windowContainerLayoutGroup, dontAskAgainVerticalLayoutGroup;
        kit::TextButton confirm, cancel;
        Ref<Button> toggle;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit StreakWillBeLostPopupUiManager(View view) : _view(std::move(view)) {}
    void SwitchedOn() override;
    void SwitchedOff() override { _warningChanged.Reset(); }
    void Initialize(WindowType windowType) override;
    void ShouldAskBeforeStreakLostToggled();
    void SetStreakWillBeLostWarningValue(bool shouldShowWarning);

  private:
    View _view;
    Subscription _warningChanged;
};
