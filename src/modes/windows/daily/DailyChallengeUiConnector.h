// One day of the calendar.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class DailyChallengeUiConnector : public Component {
  public:
    enum class Look { FUTURE, OPEN, FOCUSED };

    static DailyChallengeUiConnector& Build(Object& calendar);

    // A complete day shows a cup in place of its number. Only an open day can be tapped.
    void Show(int dayOfMonth, Look look, bool isComplete, std::function<void()> tapped);

  private:
    Ref<Image> _disc;
    Ref<Object> _shadow, _ring, _cup;
    Ref<Text> _number;
    Ref<Button> _button;
};
