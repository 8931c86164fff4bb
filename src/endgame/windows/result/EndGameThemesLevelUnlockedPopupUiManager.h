// A win has reached a new level on the ladder of themes: its badge flies in from the progress bar, and the
// reward can be claimed now or later from the themes screen.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class SlideboxAnimationUiConnector;
class StarsAnimationUiConnector;

class EndGameThemesLevelUnlockedPopupUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Group> body;  // all but the badge
        Ref<Group> badge;
        Vector2 badgeEndPosition;
        Ref<Text> levelUpText, unlockedText, largeCardsText;
        Ref<Object> reward;  // empty when there is none to show
        kit::TextButton claim;
        kit::IconButton close;
        Ref<StarsAnimationUiConnector> stars;
        Ref<SlideboxAnimationUiConnector> slidebox;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    EndGameThemesLevelUnlockedPopupUiManager(View view, bool isPortrait)
        : _view(std::move(view)), _isPortrait(isPortrait) {}
    void Initialize(WindowType windowType) override;
    void CloseSelf() override;
    void BackClicked() override { CloseClicked(); }

    // --- The reward was earned: the end-of-game screen flies a copy of its picture away, and closes this

    Object& CopyReward();
    Routine FadeOut(float duration);

  private:
    Routine Open();
    void Shine();
    Routine GrowBadge(float fromScale, float toScale, float fromAlpha, float toAlpha);
    void ClaimClicked();
    void CloseClicked();

    View _view;
    const bool _isPortrait;
    bool _duringPopupFadeIn = false;
};
