/*
 * Keeps the two wand buttons in step with the player's wands: the number on the counter, whether
 * the menu bar's button is dimmed, and where both of them rest. Counts and cooldown are read
 * afresh from the player's data, so what lives here is mainly the handles of running routines.
 * Dimming the menu bar's button starts a routine that looks once a second and lights it again.
 * StopAllMWAnimations uses the state it finds to put back what a half-finished animation left
 * behind.
 */
#include "assist/wand/MWUiManager.h"

#include "assist/MagicWandMode.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/SecondsLeft.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"

void MWUiManager::SwitchedOn() {
    magicWandMenuBarButtonUiConnector->ResetCounterText();
    magicWandStandaloneButtonUiConnector->ResetCounterText();
    GameStarted();
}

void MWUiManager::GameStarted() {
    SetMenuBarMWButtonInteractivity(
        ShouldMWMenuBarButtonBeEnabled(Manager().GetMenuBarMagicWandsAvailableCount()));
}

bool MWUiManager::IsMWAnimationInProcess() const {
    return stage.flight->IsSelfActive() || stage.reward->IsSelfActive() || stage.noMoreMoves->IsSelfActive();
}

void MWUiManager::StopAllMWAnimations() {
    // Both are noted before StopAll and the hiding below wipe out the signs of what was running.
    const bool wasEntering = stage.noMoreMoves && stage.noMoreMoves->IsSelfActive(),
               wasChecking(_availabilityCheck);
    StopAll();
    // SwitchedOff leads here too, when the stage may not be built or the manager may be going
    // away; then there is nothing to put back.
    if (IsGone() || !stage.flight) return;
    for (const Ref<Object>& part :
         {stage.flight, stage.reward, stage.noMoreMoves, noAvailableMWMovesMessageRT})
        part->SetActive(false);
    for (const auto& button : {magicWandMenuBarButtonUiConnector, magicWandStandaloneButtonUiConnector})
        button->Rest();
    magicWandMenuBarButtonUiConnector->rectTransform->Rect().SetPosition(GetMenuBarMagicWandButtonPosition());
    // Enter makes the standalone button transparent and moves it onto the panel, so an entrance
    // cut short must be completed by hand.
    if (wasEntering) {
        magicWandStandaloneButtonUiConnector->buttonCanvasGroup->SetAlpha(1);
        magicWandStandaloneButtonUiConnector->rectTransform->Rect().SetPosition(
            GetStandaloneMagicWandButtonPosition());
    }
    if (wasChecking && GetObject().IsActive()) _availabilityCheck = Start(CheckMWMenuBarButtonAvailability());
}

MWButtonUiConnector& MWUiManager::ButtonOf(MagicWandMode magicWandMode) const {
    return magicWandMode == MagicWandMode::MENU_BAR ? *magicWandMenuBarButtonUiConnector
                                                    : *magicWandStandaloneButtonUiConnector;
}

void MWUiManager::UpdateMagicWandCounter(MagicWandMode magicWandMode, bool showOneLess) {
    const bool isMenuBar = magicWandMode == MagicWandMode::MENU_BAR;
    // The flag counts as 0 or 1: with 3 wands the counter shows 2 while the third is flying,
    // though the player still owns it.
    const int count = (isMenuBar ? Manager().GetMenuBarMagicWandsAvailableCount()
                                 : Manager().GetStandaloneMagicWandsAvailableCount()) -
                      showOneLess;
    if (isMenuBar) SetMenuBarMWButtonInteractivity(ShouldMWMenuBarButtonBeEnabled(count));
    ButtonOf(magicWandMode).SetCounter(count);
}

int MWUiManager::SecondsOfCooldownLeft() {
    const GameManagerData& player = Manager().GameManagerData;
    return SecondsLeft(player._mwCooldownInSeconds,
                       int64_t{CorvelCommon::CurrentEpochForUtc()} - player._mwMenuBarLastUsed);
}

// One of three reasons is enough. With 0 wands, 2 of 2 refills used and 40 seconds left the answer
// is false; at 0 seconds it turns true.
bool MWUiManager::ShouldMWMenuBarButtonBeEnabled(int wandsLeft) {
    const GameManagerData& player = Manager().GameManagerData;
    return wandsLeft > 0 || player._mwMenuBarCurrentRefills < player._mwAllowedRefillTimes ||
           SecondsOfCooldownLeft() == 0;
}

void MWUiManager::SetMenuBarMWButtonInteractivity(bool interactable) {
    magicWandMenuBarButtonUiConnector->counterRT->SetActive(interactable);
    magicWandMenuBarButtonUiConnector->buttonCanvasGroup->SetAlpha(interactable ? 1 : 0.5f);
    // Only a dimmed button needs watching, so an idle table sleeps.
    _availabilityCheck.Stop();
    // An inactive object starts no routine; SwitchedOn comes through here again by way of
    // GameStarted.
    if (!interactable && GetObject().IsActive())
        _availabilityCheck = Start(CheckMWMenuBarButtonAvailability());
}

Routine MWUiManager::CheckMWMenuBarButtonAvailability() {
    do {
        // A wand in use has not been taken from the player yet, so it is subtracted here;
        // otherwise the last one would light the button during its own flight.
        co_await Seconds(1);
    } while (!ShouldMWMenuBarButtonBeEnabled(Manager().GetMenuBarMagicWandsAvailableCount() -
                                             Registry().UIManager->IsMagicWandInProcess()));
    // The handle is emptied first, because the next call stops whatever it holds, and that would
    // be this very routine.
    _availabilityCheck = {};
    SetMenuBarMWButtonInteractivity(true);
}

// Only x is reset: the shake moves the button sideways, so its y is still right.
Vector2 MWUiManager::GetMenuBarMagicWandButtonPosition() const {
    return {0, magicWandMenuBarButtonUiConnector->rectTransform->Rect().Position().y};
}

Vector2 MWUiManager::GetStandaloneMagicWandButtonPosition() const {
    const Vector2 button = magicWandStandaloneButtonUiConnector->rectTransform->Rect().Size();
    const float bar = menuBarBgImage->Rect().Width();
    const float banner = Registry().UIManager->GetBottomOffsetForAdBanner();
    // With a bar 100 wide, a button of 80 by 80 and a banner of 50, this gives (90, 90).
    if (isLandscape) return {0.5f * bar + 0.5f * button.x, banner + 0.5f * button.y};
    return {0.5f * bar - 0.25f * button.x, banner + menuBarRT->Rect().Height() + 10 + 0.5f * button.y};
}

Routine MWUiManager::ShowOrHideStandaloneMWButtonAsNeeded(bool animate) {
    const Singletons& registry = Registry();
    co_await Until([&registry] {
        return registry.Game && registry.GameManager && registry.GameManager->CurrentGameData;
    });
    const MWButtonUiConnector& button = *magicWandStandaloneButtonUiConnector;
    const bool isAvailable = registry.GameManager->IsMagicWandAvailable(MagicWandMode::STANDALONE);
    Object& object = *button.rectTransform;
    if (isAvailable) {
        object.SetActive(true);
        object.Rect().SetPosition(GetStandaloneMagicWandButtonPosition());
        object.Rect().SetScale(1);
        UpdateMagicWandCounter(MagicWandMode::STANDALONE, false);
    }
    if (animate) {
        co_await CorvelCommon::FadeCanvasGroup(button.buttonCanvasGroup, 0.2f, isAvailable ? 0 : 1,
                                               isAvailable ? 1 : 0, 0);
    }
    // Hiding comes last, since the button must stay active while it fades out.
    object.SetActive(isAvailable);
}
