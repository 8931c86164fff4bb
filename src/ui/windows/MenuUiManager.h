// The side menu over a paused game. Each entry closes it and passes the request on.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class MenuUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Object> headerBackRT;
        Ref<Object> menuRT;  // slides
        Ref<Group> panelCanvasGroup, dataAreaCanvasGroup;
        Vector2 startSlidePosition, endSlidePosition;
        Ref<Text> gamePausedText;
        kit::TextButton options, themes, howToPlay, statistics, achievements, collectibles, save, load,
            quitApp;
        Ref<Button> close, outside;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit MenuUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void CloseSelf() override;
    void BackClicked() override { CloseSelf(); }

    void OptionsClicked();
    void ThemesClicked();
    void TutorialClicked();
    void StatisticsClicked();
    void AchievementsClicked();
    void CollectibleStoriesClicked();
    void SaveGameRequested();
    void LoadGameRequested();
    void QuitAppClicked();
    // The menu slides out before it closes.
    void CloseClicked();

  private:
    void FillEntries();
    Routine SlideMenu(bool slideIn);
    // Closes the menu and does what was chosen, without the banner flashing up in between.
    void Leave(const std::function<void()>& action);

    View _view;
    Running _slide;
    bool _isClosing = false;
};
