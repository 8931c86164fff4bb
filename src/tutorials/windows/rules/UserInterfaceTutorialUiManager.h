// Tells a newcomer, or a player who has just upgraded, that the size of the cards can be changed.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class UserInterfaceTutorialUiManager : public AbstractUiWindow {
  public:
    struct View {
        bool isPortrait = true;
        Ref<Group> canvasGroup;
        Ref<Text> zoomHeader, zoomDescription;
        Ref<Button> zoom;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit UserInterfaceTutorialUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

  private:
    void ZoomButtonClicked();
    void CloseWithFade();
    Routine CloseWithFadeCoroutine();

    View _view;
    bool _startClosing = false;
};
