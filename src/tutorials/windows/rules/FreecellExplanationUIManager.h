// Why the last group of cards was too large to move, and how the limit comes about.
#pragma once

#include "tutorials/windows/rules/AbstractTutorialUIManager.h"

class FreecellExplanationUIManager : public AbstractTutorialUIManager {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    using AbstractTutorialUIManager::AbstractTutorialUIManager;
    void Initialize(WindowType windowType) override;
};
