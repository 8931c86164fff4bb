// Asks for the first game, on the first run of a full edition. Only a choice closes this window.
#pragma once

#include "tutorials/windows/onboarding/WelcomeView.h"
#include "ui/windowing/AbstractUiWindow.h"

enum class SolitaireType : int;

class WelcomeUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit WelcomeUiManager(WelcomeView view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;

  private:
    void PlayClicked(SolitaireType solitaireType);

    WelcomeView _view;
    bool _wasPlayClicked = false;
};
