// Asks before a saved game takes the place of the one on the table.
#pragma once

#include "ui/windows/QuestionPopupUiManager.h"

class LoadGamePopupUiManager : public QuestionPopupUiManager {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    LoadGamePopupUiManager(View view, Text& loadingWontAffectStreakText);
    void Initialize(WindowType windowType) override;

  private:
    Ref<Text> loadingWontAffectStreakText;
};
