// The way from one reward level to the next, shown while the cards fly.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Object.h"

struct ThemesRewardsEndGameUiData;

class RewardProgressBar : public Component {
  public:
    static constexpr Vector2 SIZE{886, 130};

    // Fills PLACE, which is hidden until there is something to show.
    static RewardProgressBar& Build(Object& place);
    // A badge with the number of a level, in the middle of its parent; empty for level 0.
    static Object& AddLevelBadge(Object& parent, int level, bool isGolden);

    // Fades the bar in and moves it on by this win.
    Routine ShowWin(ThemesRewardsEndGameUiData levels);
    Routine FadeOut();
    void Hide();
    // The next level's point on the screen, even while the bar is hidden.
    Vector2 NextLevelPosition() const;

  private:
    void SetFill(float length);

    Ref<Group> _group;
    Ref<Text> _header, _wins;
    Ref<Object> _fill, _currentLevel, _nextLevel;
};
