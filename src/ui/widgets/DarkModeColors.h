// These components colour something for day or dark mode, and follow every change. Whatever the constructor
// is given is coloured at once.
#pragma once

#include "runtime/Use.h"
#include "runtime/base/Event.h"
#include "runtime/scene/Component.h"

class DarkModeColors : public Component {
  public:
    void SwitchedOn() override;
    void SwitchedOff() override { _darkModeChanged.Reset(); }
    virtual void SetDarkModeRelatedParms(bool isDarkModeOn) = 0;

  protected:
    static Color ButtonsColor(bool isDarkModeOn);

  private:
    Subscription _darkModeChanged;
};

// The background of a button.
class ButtonUiConnector : public DarkModeColors {
  public:
    explicit ButtonUiConnector(Ref<Image> bgImage = {}) : bgImage(std::move(bgImage)) {}
    void SetDarkModeRelatedParms(bool isDarkModeOn) override;
    Ref<Image> bgImage;  // may be missing
};

class TextFieldUiConnector : public DarkModeColors {
  public:
    explicit TextFieldUiConnector(Ref<Text> text = {}) : text(std::move(text)) {}
    void SetDarkModeRelatedParms(bool isDarkModeOn) override;
    Ref<Text> text;  // may be missing
};
