// The achievements window: what is earned, how far the rest has come, and a way to play for each.
#pragma once

#include "endgame/windows/achievements/AchievementsView.h"
#include "ui/windowing/AbstractUiWindow.h"

class AchievementsUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit AchievementsUIManager(AchievementsView view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;

  private:
    void AddGroup(const AchievementGroup& group);

    AchievementsView _view;
};
