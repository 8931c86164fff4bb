// One of the three challenges of the focused day: its cup, its button and the way to its leaderboard.
#pragma once

#include "modes/daily/DailyChallengeData.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class SlideboxAnimationUiConnector;

class DailyChallengeCupUiConnector : public Component {
  public:
    static constexpr Vector2 CUP{230, 220};

    // The cups stand side by side on PLATE, in the order of their ids.
    static DailyChallengeCupUiConnector& Build(Object& plate, int challengeId);
    // Adds only the cup with its number, in the middle of PLACE: golden, or a silhouette until it is won.
    static Object& AddCup(Object& place, int challengeId, bool isWon);

    void Show(ChallengeState state);

    Ref<Button> button, leaderboardButton;

  private:
    Ref<Object> _won, _notWon, _spotlight, _lockIcon, _outline;
    Ref<Image> _buttonImage;
    Ref<Text> _buttonText;
    Ref<SlideboxAnimationUiConnector> _shine;
};
