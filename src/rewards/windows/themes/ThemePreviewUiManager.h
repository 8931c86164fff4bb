// A sample board that shows a theme item, or dark mode, before it is set.
#pragma once

#include "ui/kit/Sheet.h"
#include "ui/windowing/AbstractUiWindow.h"

class ThemePreviewUiManager : public AbstractUiWindow {
  public:
    struct View {
        kit::Sheet sheet;  // its Close button cancels
        Ref<Group> group;
        Ref<Object> board;
        kit::TextButton set;
    };

    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    ThemePreviewUiManager(View view, bool isPortrait) : _view(std::move(view)), _isPortrait(isPortrait) {}

    void Initialize(WindowType windowType) override;

  private:
    void SetClicked();

    View _view;
    bool _isPortrait;
};
