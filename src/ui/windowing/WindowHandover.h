// What a player has typed into a window, how far they have scrolled its lists, and the chooser that they have
// unfolded, for the same window in a new layout.
#pragma once

#include "runtime/Use.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"

class AbstractUiWindow;

class WindowHandover {
  public:
    // To be made while the window is open.
    explicit WindowHandover(const AbstractUiWindow& from);
    void To(AbstractUiWindow& successor) const;

  private:
    // The state of each part and the name of its object, in order of drawing.
    template <class State>
    using States = std::vector<std::pair<std::string, State>>;

    States<TextInput::State> _fields;
    States<ScrollView::Place> _lists;
    States<bool> _choosers;
};
