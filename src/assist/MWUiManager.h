// The visible side of the magic wand: buttons, counters, flights.
#pragma once

#include "assist/MWButtonUiConnector.h"
#include "assist/MagicWandMode.h"

class MWUiManager : public Component {
  public:
    // While one of its animations shows, the board must not change.
    bool IsMWAnimationInProcess() const { return false; }
    void GameStarted() {}
    void GameEnded() {}
    void UpdateMagicWandCounter(MagicWandMode magicWandMode, bool showOneLess);
    void ShowNoMoreMovesMWStandaloneAppearance() {}
    void StandaloneMWButtonClicked() {}
    void ShowMagicWandAppearanceAnimation(MagicWandMode) {}
    void ShowMagicWandMoveToCardAnimation(Vector3) {}
    void ShowMagicWandRewardAnimation(MagicWandMode) {}
    void ShowNoAvailableMagicWandsAnimation(MagicWandMode) {}

    // Where the buttons rest.
    Vector2 GetMenuBarMagicWandButtonPosition() const;
    Vector2 GetStandaloneMagicWandButtonPosition() const;
    // Once there is a game; for the game screen to run.
    Routine ShowOrHideStandaloneMWButtonAsNeeded(bool animate);

    Ref<MWButtonUiConnector> magicWandStandaloneButtonUiConnector, magicWandMenuBarButtonUiConnector;
    Ref<Object> noAvailableMWMovesMessageRT;
    Ref<Group> noAvailableMWMovesMessageCanvasGroup;
    Ref<Text> noAvailableMWMovesMessageText;

    // Of the game screen that it belongs to
    bool isLandscape = false;
    Ref<Image> menuBarBgImage;
    Ref<Object> menuBarRT;
};
