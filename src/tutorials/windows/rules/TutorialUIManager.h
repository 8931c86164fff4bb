// How to play: the rules of the game on the table.
#pragma once

#include "tutorials/windows/rules/AbstractTutorialUIManager.h"

class TutorialUIManager : public AbstractTutorialUIManager {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    using AbstractTutorialUIManager::AbstractTutorialUIManager;
    void Initialize(WindowType windowType) override;
    // Shows the way to larger cards first, when that is still to come. The back key doesn't pass here.
    void CloseSelf() override;
};
