// The visible side of the magic wand: buttons, counters, flights.
#pragma once

#include "assist/wand/MWButtonUiConnector.h"
#include "assist/wand/MWStage.h"

enum class MagicWandMode : int;

class MWUiManager : public Component {
  public:
    void SwitchedOn() override;
    void SwitchedOff() override { StopAllMWAnimations(); }
    void GameStarted();
    void GameEnded() { StopAllMWAnimations(); }

    // --- The buttons
    void UpdateMagicWandCounter(MagicWandMode magicWandMode, bool showOneLess);
    // A dimmed button still answers, with the window of the cooldown.
    void SetMenuBarMWButtonInteractivity(bool interactable);
    void StandaloneMWButtonClicked() { _bounce.Stop(); }
    // The seconds are counted from the last use of the menu bar's wand; 0 when the cooldown is over.
    static int SecondsOfCooldownLeft();

    // --- Animations (MWUiManagerAnimations.cpp). While one is playing, the board must not change.
    bool IsMWAnimationInProcess() const;
    void ShowNoMoreMovesMWStandaloneAppearance();
    void ShowMagicWandAppearanceAnimation(MagicWandMode magicWandMode);
    void ShowMagicWandMoveToCardAnimation(Vector3 position);
    void ShowMagicWandRewardAnimation(MagicWandMode magicWandMode);
    void ShowNoAvailableMagicWandsAnimation(MagicWandMode magicWandMode);
    void StopAllMWAnimations();

    // Where the buttons rest.
    Vector2 GetMenuBarMagicWandButtonPosition() const;
    Vector2 GetStandaloneMagicWandButtonPosition() const;
    // Waits until there is a game. The game screen runs this routine.
    Routine ShowOrHideStandaloneMWButtonAsNeeded(bool animate);

    Ref<MWButtonUiConnector> magicWandStandaloneButtonUiConnector, magicWandMenuBarButtonUiConnector;
    Ref<Object> noAvailableMWMovesMessageRT;
    Ref<Group> noAvailableMWMovesMessageCanvasGroup;
    Ref<Text> noAvailableMWMovesMessageText;

    // Set by the game screen that this manager belongs to.
    bool isLandscape = false;
    Ref<Image> menuBarBgImage;
    Ref<Object> menuBarRT;
    MWStage stage;

  private:
    MWButtonUiConnector& ButtonOf(MagicWandMode magicWandMode) const;
    static bool ShouldMWMenuBarButtonBeEnabled(int wandsLeft);
    Routine CheckMWMenuBarButtonAvailability();
    Routine FlyToCard(Vector2 target);
    Routine HandOutWands(Ref<MWButtonUiConnector> button, int count);
    Routine ShowMessage();
    Routine Enter();
    Routine BounceLater();

    Running _shake, _message, _bounce, _glowPulse, _availabilityCheck;
};
