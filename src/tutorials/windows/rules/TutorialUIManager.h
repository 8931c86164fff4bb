// How to play: the rules of the game on the table.
#pragma once

#include "tutorials/windows/rules/AbstractTutorialUIManager.h"

class TutorialUIManager : public AbstractTutorialUIManager {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    using AbstractTutorialUIManager::AbstractTutorialUIManager;
    void Initialize(WindowType windowType) override;
    // Also opens the tutorial about larger cards, if that is still to come. The back key closes the window
    // without calling this.
    void CloseSelf() override;
};
