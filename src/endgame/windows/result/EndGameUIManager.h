// The screen after a won game: its result and the way to the next one.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class EndGameUIManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Object> screen;
        Ref<Text> title, gameName;
        Ref<Text> scoreHeader, score, timeHeader, time, movesHeader, moves;
        Ref<Text> newGameText, changeGameText;
        Ref<Button> newGame, changeGame;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit EndGameUIManager(View view);
    void Initialize(WindowType windowType) override;
    void ChangeLanguage() override;
    // The window manager closes it; here its animations end.
    void CloseSelf() override {}

    void ContinueClicked();
    void DisableSolButton() {}
    void ShowAddSolCardToAlbumAnimation() {}
    void FourCardsAnimationCompleted() {}

  private:
    void ShowResult();
    View _view;
};
