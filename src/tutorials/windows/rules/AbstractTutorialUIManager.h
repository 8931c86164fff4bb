// Base of the windows that teach with a scrolling column of pages.
#pragma once

#include "tutorials/rules/TutorialPageSetup.h"
#include "ui/kit/Sheet.h"
#include "ui/windowing/AbstractUiWindow.h"

class TutorialScreenshotUiManager;

class AbstractTutorialUIManager : public AbstractUiWindow {
  public:
    struct View {
        kit::Sheet sheet;
        kit::List pages;
        Ref<Group> tutorialCanvasGroup;
        bool isPortrait = true;
    };

    explicit AbstractTutorialUIManager(View view);
    void EachFrame() override { PlayBoardsInView(); }

  protected:
    static View BuildView(Object& parent, const std::string& name, bool isPortrait);
    // Also puts the game's name in the head, and labels the button at the foot.
    void AddPagesToWindow(const std::vector<TutorialPageSetup>& pages);

    View _view;

  private:
    void AddNote(const TutorialPageSetup& page);
    void AddRule(const TutorialPageSetup& page);
    void AddBoard(Object& page, const std::string& name);
    void PlayBoardsInView();

    std::vector<Ref<TutorialScreenshotUiManager>> _boards;
};
