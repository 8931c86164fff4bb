// How to play: the rules of the game on the table.
#pragma once

#include "tutorials/windows/rules/AbstractTutorialUIManager.h"

class TutorialUIManager : public AbstractTutorialUIManager {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    using AbstractTutorialUIManager::AbstractTutorialUIManager;
    void Initialize(WindowType windowType) override;
    // Also opens the tutorial about larger cards, if that is still to come; the back key leaves it for later.
    void CloseSelf() override;
    void BackClicked() override { AbstractUiWindow::CloseSelf(); }
};
